// The angles j * pi/32 of one period, j = 0 to 63, as {cos_rest, sin_high, sin_low, cos_power}. The
// cosine is a power of two, the nearest one, and the rest, so that the power times any argument is
// exact; where the cosine is zero, the power is -0. The low part of the sine has 24 bits.
#include <cmath>

#include "exact.h"

using exact::Real;

namespace {

Real SignedPowerNear(const Real& x) {
  int exponent;
  const Real fraction = frexp(abs(x), &exponent);  // in [1/2, 1)
  return copysign(ldexp(Real(1), fraction < 0.75 ? exponent - 1 : exponent), x);
}

}  // namespace

int main() {
  for (int j = 0; j < 64; ++j) {
    const bool whole = j % 16 == 0;  // sine and cosine are 0, 1 or -1
    const Real angle = exact::Pi() * j / 32;
    const Real sine = whole ? Real((j == 16) - (j == 48)) : sin(angle);
    const Real cosine = whole ? Real((j == 0) - (j == 32)) : cos(angle);
    const double power = cosine == 0 ? -0.0 : exact::ToDouble(SignedPowerNear(cosine));
    const double rest = j == 48 ? -0.0 : exact::ToDouble(cosine - power);
    const double high = exact::ToDouble(sine);
    const double low = exact::ToDouble(exact::RoundToBits(sine - high, 24));
    std::printf("{");
    exact::Print(rest);
    std::printf(", ");
    exact::Print(high);
    std::printf(", ");
    exact::Print(low);
    std::printf(", ");
    exact::Print(power);
    std::printf("},\n");
  }
}
