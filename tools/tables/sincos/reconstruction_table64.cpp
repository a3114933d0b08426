// Row j serves the angle a = 2 pi j / 512: cos a without its power of two, the power of two nearest
// to cos a, sin a, and the low part of sin a, cut off after 24 bits.
#include <cmath>

#include "exact.h"

using exact::Real;

int main() {
  for (int j = 0; j < 512; ++j) {
    const Real angle = 2 * exact::Pi() * j / 512;
    const Real sine = j % 256 == 0 ? Real(0) : sin(angle);
    const Real cosine = j % 256 == 128 ? Real(0) : cos(angle);
    const double power = exact::ToDouble(exact::RoundToBits(cosine, 1));
    const double head = exact::ToDouble(sine);
    const Real tail = exact::RoundToBits(sine - head, 24, MPFR_RNDZ);
    std::printf("{");
    for (const double field : {exact::ToDouble(cosine - power), power, head}) {
      exact::Print(field);
      std::printf(", ");
    }
    exact::Print(exact::ToDouble(tail));
    std::printf("},\n");
  }
}
