// tanh z = (sinh x cosh x + i sin y cos y) / (cos^2 y + sinh^2 x), and tan z = -i tanh(iz).
#include "complex/extended/extended.h"
#include "complex/extended/trig_reduction.h"
#include "complex/scalar/complex.h"
#include "complex/scalar/parts.h"

namespace nuvaq {
namespace {

// From here on tanh z is 1 or -1 and the imaginary part a zero.
constexpr double kLimit = 512;

// A zero with the sign of sin y cos y, for a finite y that is not zero.
double SignedZero(double y) {
  const OctantRemainder angle = ReduceToOctant(__builtin_fabs(y));
  const bool second_quadrant = (angle.octant + 1) & 2;
  return IsNegative(y) ^ second_quadrant ^ (angle.rest.value < 0) ? -0.0 : 0.0;
}

// x or y is zero, infinite or a NaN, or |x| >= kLimit.
[[gnu::noinline, gnu::cold]] Nuv64fc SpecialTanh(double x, double y) {
  const double one = IsNegative(x) ? -1 : 1;
  if (IsInfinite(x)) {
    if (IsNan(y)) return {one, 0.0};
    if (IsNonzeroFinite(y)) return {one, SignedZero(y)};
    return {one, IsNegative(y) ? -0.0 : 0.0};
  }
  if (IsNan(x)) return {x * x, IsZero(y) ? y : IsNan(y) ? y * y : x * x};
  if (IsNan(y)) return {y * y, y * y};
  if (IsZero(y)) return Finish(IsZero(x) ? x : static_cast<double>(ScalarTanhExtended(x)), y);
  if (IsInfinite(y)) return {__builtin_nan(""), __builtin_nan("")};
  if (IsZero(x)) return Finish(x, static_cast<double>(ScalarTanExtended(y)));

  // The caller's rounding mode has its say in what lies next to 1.
  double rest = -0x1p-1022;
  asm("" : "+x"(rest));
  SignalUnderflow();
  return {one + rest, SignedZero(y)};
}

}  // namespace

Nuv64fc ComplexTanh(Nuv64fc z) {
  const auto [x, y] = z;
  if (!IsNonzeroFinite(x) || !IsNonzeroFinite(y) || __builtin_fabs(x) >= kLimit) [[unlikely]]
    return SpecialTanh(x, y);
  const SinhCoshExtended hyperbolic = ScalarSinhCoshExtended(x);
  const SinCosExtended angle = ScalarSinCosExtended(y);
  const X87Extended divisor = angle.cos * angle.cos + hyperbolic.sinh * hyperbolic.sinh;
  return Finish(hyperbolic.sinh * hyperbolic.cosh / divisor, angle.cos * angle.sin / divisor);
}

Nuv64fc ComplexTan(Nuv64fc z) { return AlongImaginaryAxis<ComplexTanh>(z); }

}  // namespace nuvaq
