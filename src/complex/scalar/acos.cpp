// Arc cosine and inverse hyperbolic cosine. Both are made of one angle in [0, pi] and one
// magnitude: above the real axis, acos z = angle - i magnitude and acosh z = magnitude + i angle.
#include "complex/extended/angles.h"
#include "complex/extended/extended.h"
#include "complex/scalar/complex.h"
#include "complex/scalar/confocal.h"
#include "complex/scalar/parts.h"

namespace nuvaq {
namespace {

// Below it u/A is far enough from 1 for the arc cosine.
constexpr X87Extended kArcCosineLimit = 0xa4467381d7dbf488p-64L;

struct AngleAndMagnitude {
  double angle;
  double magnitude;
};

AngleAndMagnitude InThePlane(double x, double y) {
  const X87Extended u = __builtin_fabs(x);
  const Confocal point(__builtin_fabs(x), __builtin_fabs(y));
  const X87Extended angle = kArcCosineLimit * point.HalfAxis() > u
                                ? ScalarAcosExtended(u / point.HalfAxis())
                                : ScalarAtan2Extended(point.OtherLeg(), u);
  return {static_cast<double>(IsNegative(x) ? kPiExtended - angle : angle),
          static_cast<double>(point.Magnitude())};
}

// On the axes and at infinity.
AngleAndMagnitude OnTheRim(double x, double y) {
  if (IsInfinite(x) && IsInfinite(y)) {
    return {IsNegative(x) ? kThreeQuarterPi : kQuarterPi, __builtin_inf()};
  }
  if (IsInfinite(y) || (IsZero(x) && !IsZero(y))) {
    return {kHalfPi, static_cast<double>(ScalarAsinhExtended(__builtin_fabs(y)))};
  }
  if (__builtin_fabs(x) < 1) return {static_cast<double>(ScalarAcosExtended(x)), 0};
  return {IsNegative(x) ? kPi : 0, static_cast<double>(ScalarAcoshExtended(__builtin_fabs(x)))};
}

AngleAndMagnitude Evaluate(Nuv64fc z) {
  return IsNonzeroFinite(z.re) && IsNonzeroFinite(z.im) ? InThePlane(z.re, z.im)
                                                        : OnTheRim(z.re, z.im);
}

}  // namespace

Nuv64fc ComplexAcos(Nuv64fc z) {
  if (IsNan(z.re) || IsNan(z.im)) [[unlikely]] {
    if (IsZero(z.re)) return {kHalfPi, Negated(Quieted(z.im))};
    if (IsInfinite(z.im)) return {Quieted(z.re), Negated(z.im)};
    if (IsInfinite(z.re)) return {Quieted(z.im), __builtin_inf()};
    return NanParts(z);
  }
  const AngleAndMagnitude result = Evaluate(z);
  return Finish(result.angle, __builtin_copysign(result.magnitude, Negated(z.im)));
}

Nuv64fc ComplexAcosh(Nuv64fc z) {
  if (IsNan(z.re) || IsNan(z.im)) [[unlikely]] {
    if (IsInfinite(z.re)) return {__builtin_inf(), Quieted(z.im)};
    if (IsInfinite(z.im)) return {__builtin_inf(), Quieted(z.re)};
    return NanParts(z);
  }
  const AngleAndMagnitude result = Evaluate(z);
  return Finish(result.magnitude, __builtin_copysign(result.angle, z.im));
}

}  // namespace nuvaq
