// Three stages, each with the reciprocals r and the heads and tails of the logarithms in columns of
// 16. The last stage's entry 16 is its entry 0.
#include "pow/log2_stages.h"

using exact::Real;

template <class Reciprocal, class Log2>
void PrintStage(int count, Reciprocal reciprocal, Log2 log2) {
  std::printf("{");
  for (int column = 0; column < 3; ++column) {
    std::printf("{\n");
    for (int i = 0; i < count; ++i) {
      const Real r = reciprocal(i), value = log2(r), head = Head(value, 17);
      exact::Print(exact::ToFloat(column == 0 ? r : column == 1 ? head : value - head) + 0);
      std::printf(",\n");
    }
    std::printf("}, ");
  }
  std::printf("},\n");
}

int main() {
  const Real target = Real(369) / 256;
  // From 23/16 on, where r is below 0.7, a significand counts as half of it with the next exponent.
  PrintStage(
      9, [](int i) -> Real { return round(Real(1024) / (8 + i)) / 128; },
      [](const Real& r) -> Real { return -log2(r) - (r < Real(0.7) ? 1 : 0); });
  PrintStage(
      9, [](int i) -> Real { return round(64 / Middle(i, 8, Real(1) / 32)) / 64; },
      [](const Real& r) -> Real { return -log2(r); });
  PrintStage(
      16, [&](int i) -> Real { return round(512 * target / Middle(i, 16, Real(1) / 256)) / 512; },
      [&](const Real& r) -> Real { return log2(target / r); });
}
