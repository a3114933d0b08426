// 2^(j/128) for j = 0 .. 127 as the nearest binary32 number and the rest.
#include "exact.h"

int main() {
  for (int j = 0; j < 128; ++j) {
    const exact::Real power = pow(exact::Real(2), exact::Real(j) / 128);
    const float high = exact::ToFloat(power);
    std::printf("{");
    exact::Print(high);
    std::printf(", ");
    exact::Print(exact::ToFloat(power - high));
    std::printf("},\n");
  }
}
