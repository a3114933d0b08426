// For m the middle of a 256th of [1, 2), then of [2, 4): 1/m, and in two parts each ln m and
// sqrt(m). The last two are those of the rounded 1/m, so that its rounding does no harm. 1/m and
// the first parts have 21 bits: their products with as short numbers are exact.
#include "exact.h"

namespace {

using exact::Real;

void PrintParts(const Real& x) {
  const Real first = exact::RoundToBits(x, 21);
  exact::Print(exact::ToDouble(first));
  std::printf(", ");
  exact::Print(exact::ToDouble(x - first));
}

template <class Function>
void PrintTable(int count, Function function) {
  std::printf("{\n");
  for (int i = 0; i < count; ++i) {
    const Real reciprocal = exact::RoundToBits(Real(512) / ((513 + 2 * (i % 256)) << i / 256), 21);
    std::printf("{");
    exact::Print(exact::ToDouble(reciprocal));
    std::printf(", ");
    PrintParts(function(reciprocal));
    std::printf("},\n");
  }
  std::printf("},\n");
}

}  // namespace

int main() {
  PrintTable(256, [](const Real& reciprocal) -> Real { return -log(reciprocal); });
  PrintTable(512, [](const Real& reciprocal) -> Real { return 1 / sqrt(reciprocal); });
}
