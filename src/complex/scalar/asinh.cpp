// Inverse hyperbolic sine and arc sine, asin z = -i asinh(iz).
#include "complex/extended/angles.h"
#include "complex/extended/extended.h"
#include "complex/scalar/complex.h"
#include "complex/scalar/confocal.h"
#include "complex/scalar/parts.h"

namespace nuvaq {
namespace {

// Up to here u/A is far enough from 1 for the arc sine.
constexpr X87Extended kArcSineLimit = 0xe666666666666666p-64L;

// The parts of asinh in the first quadrant.
Nuv64fc InThePlane(double x, double y) {
  const X87Extended u = y;
  const Confocal point(y, x);
  const X87Extended angle = kArcSineLimit * point.HalfAxis() >= u
                                ? ScalarAsinExtended(u / point.HalfAxis())
                                : ScalarAtan2Extended(u, point.OtherLeg());
  return {static_cast<double>(point.Magnitude()), static_cast<double>(angle)};
}

// The same on the imaginary axis and at infinity.
Nuv64fc OnTheRim(double x, double y) {
  if (IsInfinite(x)) return {x, IsInfinite(y) ? kQuarterPi : 0};
  if (IsInfinite(y)) return {y, kHalfPi};
  if (y < 1) return {0, static_cast<double>(ScalarAsinExtended(y))};
  return {static_cast<double>(ScalarAcoshExtended(y)), kHalfPi};
}

}  // namespace

Nuv64fc ComplexAsinh(Nuv64fc z) {
  if (IsZero(z.im)) return Finish(static_cast<double>(ScalarAsinhExtended(z.re)), z.im);
  if (IsNan(z.re) || IsNan(z.im)) [[unlikely]] {
    if (IsInfinite(z.re)) return {z.re, Quieted(z.im)};
    if (IsInfinite(z.im)) return {__builtin_inf(), Quieted(z.re)};
    return NanParts(z);
  }
  const double x = __builtin_fabs(z.re);
  const double y = __builtin_fabs(z.im);
  const Nuv64fc result =
      IsNonzeroFinite(x) && IsNonzeroFinite(y) ? InThePlane(x, y) : OnTheRim(x, y);
  return Finish(__builtin_copysign(result.re, z.re), __builtin_copysign(result.im, z.im));
}

Nuv64fc ComplexAsin(Nuv64fc z) { return AlongImaginaryAxis<ComplexAsinh>(z); }

}  // namespace nuvaq
