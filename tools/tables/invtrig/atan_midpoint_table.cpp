// Arc tangents of the middles of the halves of binades, 1.25 2^e and 1.75 2^e, from 2^-3 on. The
// high part has 26 significant bits.
#include "exact.h"

int main() {
  using exact::Real;
  for (int k = 0; k < 114; ++k) {
    const Real angle = atan(ldexp(Real(k % 2 ? 1.75 : 1.25), k / 2 - 3));
    const Real high = exact::RoundToBits(angle, 26);
    std::printf("{");
    exact::Print(exact::ToDouble(high));
    std::printf(", ");
    exact::Print(exact::ToDouble(angle - high));
    std::printf("},\n");
  }
}
