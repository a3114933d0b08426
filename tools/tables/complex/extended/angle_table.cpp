// The angles whose tangent is a multiple of 1/128, or its reciprocal one, in all of [0, pi]: j/128
// up to pi/4, then on from the multiples of pi/2. The high part has 32 significant bits, so that it
// adds to a short quotient without an error.
#include "exact.h"

int main() {
  using exact::Real;
  const Real half_pi = exact::Pi() / 2;
  for (int j = 0; j <= 512; ++j) {
    const int quarter_turns = (j + 128) / 256;
    const Real angle = quarter_turns * half_pi + atan(Real(j - 256 * quarter_turns) / 128);
    const Real high = exact::RoundToBits(angle, 32);
    std::printf("{");
    exact::Print(exact::ToDouble(high));
    std::printf(", ");
    exact::Print(exact::ToDouble(angle - high));
    std::printf("},\n");
  }
}
