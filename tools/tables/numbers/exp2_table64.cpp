// 2^(j/64) for j = 0 .. 63 as the nearest binary64 number, and what that lacks, relative to itself.
#include "exact.h"

int main() {
  for (int j = 0; j < 64; ++j) {
    const exact::Real power = pow(exact::Real(2), exact::Real(j) / 64);
    const double value = exact::ToDouble(power);
    std::printf("{");
    exact::Print(value);
    std::printf(", ");
    exact::Print(exact::ToDouble(power / value - 1));
    std::printf("},\n");
  }
}
