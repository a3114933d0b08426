// Three stages with rows of a reciprocal r and its logarithm in two parts.
#include "pow/log2_stages.h"

using exact::Real;

template <class Reciprocal, class Log2>
void PrintStage(int count, Reciprocal reciprocal, Log2 log2) {
  std::printf("{\n");
  for (int i = 0; i < count; ++i) {
    const Real r = reciprocal(i), value = log2(r), head = Head(value, 42);
    std::printf("{");
    for (const Real& field : {r, head, Real(value - head)}) {
      exact::Print(exact::ToDouble(field) + 0);
      std::printf(", ");
    }
    std::printf("0},\n");
  }
  std::printf("},\n");
}

int main() {
  const Real target = Real(6051101) / (1 << 22);  // 1/ln 2 cut to 23 bits
  // From 95/64 on, where r is below 0.68, a significand counts as half of it with the next
  // exponent.
  PrintStage(
      33, [](int i) -> Real { return round(Real(1 << 20) / (32 + i)) / (1 << 15); },
      [](const Real& r) -> Real { return -log2(r) - (r < Real(0.68) ? 1 : 0); });
  PrintStage(
      33, [](int i) -> Real { return exact::RoundToBits(1 / Middle(i, 32, Real(1) / 512), 15); },
      [](const Real& r) -> Real { return -log2(r); });
  PrintStage(
      129,
      [&](int i) -> Real {
        return exact::RoundToBits(target / Middle(i, 128, ldexp(Real(1), -15)), 23);
      },
      [&](const Real& r) -> Real { return log2(target / r); });
}
