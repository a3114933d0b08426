// 2^(j/32) for j = 0 .. 31 as the nearest binary32 number, and what that lacks, relative to itself.
#include "exact.h"

int main() {
  for (int j = 0; j < 32; ++j) {
    const exact::Real power = pow(exact::Real(2), exact::Real(j) / 32);
    const float value = exact::ToFloat(power);
    std::printf("{");
    exact::Print(value);
    std::printf(", ");
    exact::Print(exact::ToFloat(power / value - 1));
    std::printf("},\n");
  }
}
