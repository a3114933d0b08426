// Inverse hyperbolic tangent and arc tangent, atan z = -i atanh(iz).
#include "complex/extended/angles.h"
#include "complex/extended/extended.h"
#include "complex/scalar/complex.h"
#include "complex/scalar/parts.h"

namespace nuvaq {
namespace {

// A difference below this part of its terms has lost too much.
constexpr double kCancellation = 0x1.eb851eb851eb8p-6;

// atanh z = ln(|1 + z|^2 / |1 - z|^2) / 4 + i arg((1 + z) (1 - conj z)) / 2.
Nuv64fc InThePlane(X87Extended x, X87Extended y) {
  const X87Extended x2 = x * x;
  const X87Extended y2 = y * y;
  const X87Extended from_circle = (1 - x2) - y2;
  // Near the unit circle the real part 1 - |z|^2 cancels, so the argument of 1 - z is taken from
  // that of 1 + z instead; for z = 0.01 + i it is only -0.0001.
  const X87Extended twice_angle =
      __builtin_fabsl(from_circle) >= kCancellation
          ? ScalarAtan2Extended(y + y, from_circle)
          : ScalarAtan2Extended(y, x + 1) - ScalarAtan2Extended(-y, 1 - x);

  const X87Extended to_left = (x + 1) * (x + 1) + y2;
  const X87Extended to_right = y2 + (x - 1) * (x - 1);
  // The difference is 4x, and a quotient near 1 would cost the logarithm its digits. For z = 0.01
  // + i, 0.04 is below 0.03 * 1.98, so half of atanh(0.02 / 2.0001) is taken.
  const X87Extended magnitude = __builtin_fabsl(to_left - to_right) <= kCancellation * to_right
                                    ? ScalarAtanhExtended((x + x) / ((x2 + y2) + 1)) * 0.5f
                                    : ScalarLnExtended(to_left / to_right) * 0.25f;
  return Finish(static_cast<double>(magnitude), static_cast<double>(twice_angle * 0.5f));
}

}  // namespace

Nuv64fc ComplexAtanh(Nuv64fc z) {
  const double zero = __builtin_copysign(0.0, z.re);
  if (IsNan(z.re) || IsNan(z.im)) [[unlikely]] {
    if (IsInfinite(z.im)) return {0, __builtin_copysign(kHalfPi, z.im)};
    if (IsZero(z.re) || IsInfinite(z.re)) return {zero, Quieted(z.im)};
    return NanParts(z);
  }
  if (IsInfinite(z.re) || IsInfinite(z.im)) return {zero, __builtin_copysign(kHalfPi, z.im)};
  if (IsZero(z.re)) return Finish(z.re, static_cast<double>(ScalarAtanExtended(z.im)));
  // Beyond 1 the general formula serves, and the sign of a zero z.im picks pi/2 or -pi/2; at 1
  // itself it would divide by zero.
  if (IsZero(z.im) && __builtin_fabs(z.re) <= 1) {
    return Finish(static_cast<double>(ScalarAtanhExtended(z.re)), z.im);
  }
  return InThePlane(z.re, z.im);
}

// An infinite z.re beside a NaN z.im thus gives pi/2 with the sign of z.re, and -0.
Nuv64fc ComplexAtan(Nuv64fc z) { return AlongImaginaryAxis<ComplexAtanh>(z); }

}  // namespace nuvaq
