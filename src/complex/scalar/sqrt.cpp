#include "complex/extended/extended.h"
#include "complex/scalar/complex.h"
#include "complex/scalar/parts.h"

namespace nuvaq {
namespace {

constexpr double kInfinity = __builtin_inf();

// For an infinity or a NaN among the parts.
Nuv64fc SqrtOfSpecial(double x, double y) {
  if (IsInfinite(y)) return {kInfinity, y};
  if (!IsInfinite(x)) {
    const double nan = IsNan(x) ? x : y;
    return {nan * nan, nan * nan};
  }
  if (IsNegative(x)) {
    return IsNan(y) ? Nuv64fc{y * y, kInfinity} : Nuv64fc{0, __builtin_copysign(kInfinity, y)};
  }
  return {kInfinity, IsNan(y) ? y * y : __builtin_copysign(0, y)};
}

}  // namespace

// Of the parts of the root, the larger is sqrt((|z| + |x|)/2) and the smaller |y|/2 divided by it.
// The squares neither overflow nor underflow in extended precision.
Nuv64fc ComplexSqrt(Nuv64fc z) {
  if (!IsFinite(z.re) || !IsFinite(z.im)) [[unlikely]]
    return SqrtOfSpecial(z.re, z.im);
  const X87Extended x = __builtin_fabs(z.re);
  const X87Extended y = __builtin_fabs(z.im);
  X87Extended larger, smaller;
  if (IsZero(z.re)) {
    larger = smaller = ScalarSqrtExtended(0.5L * y);
  } else if (IsZero(z.im)) {
    larger = ScalarSqrtExtended(x);
    smaller = 0;
  } else {
    larger = ScalarSqrtExtended(0.5L * ScalarSqrtExtended(y * y + x * x) + 0.5L * x);
    smaller = (0.5L * y) / larger;
  }
  const auto long_part = static_cast<double>(larger);
  const auto short_part = static_cast<double>(smaller);
  const bool left = IsNegative(z.re);
  return Finish(left ? short_part : long_part,
                __builtin_copysign(left ? long_part : short_part, z.im));
}

}  // namespace nuvaq
