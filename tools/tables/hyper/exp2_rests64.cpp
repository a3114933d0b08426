// What the nearest binary64 number to 2^(j/64) lacks, for j = 0 .. 63.
#include "exact.h"

int main() {
  for (int j = 0; j < 64; ++j) {
    const exact::Real power = pow(exact::Real(2), exact::Real(j) / 64);
    exact::Print(exact::ToDouble(power - exact::ToDouble(power)));
    std::printf(",\n");
  }
}
