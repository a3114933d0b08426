// cosh z = cosh x cos y + i sinh x sin y and sinh z = sinh x cos y + i cosh x sin y. The products
// are formed in extended precision, whose range holds sinh x and cosh x as long as |x| < 2048: they
// overflow only if the part itself does. Cosine and sine are those of iz.
#include <bit>

#include "complex/extended/extended.h"
#include "complex/scalar/complex.h"
#include "complex/scalar/parts.h"

namespace nuvaq {
namespace {

constexpr double kInfinity = __builtin_inf();

// Not a product: under denormals-are-zero that of a subnormal sine would be a NaN.
double InfinityTimes(double x) { return __builtin_copysign(kInfinity, x); }

// x is zero, infinite, a NaN or at least 2048 in magnitude, or y is zero, infinite or a NaN.
[[gnu::noinline, gnu::cold]] Nuv64fc SpecialCosh(double x, double y) {
  if (IsZero(y)) {
    const double im = IsNegative(x) && !IsNan(x) ? Negated(y) : y;
    return Finish(static_cast<double>(ScalarCoshExtended(x)), im);
  }
  const auto cosine = static_cast<double>(ScalarCosExtended(y));
  const auto sine = static_cast<double>(ScalarSinExtended(y));
  if (IsNonzeroFinite(y)) {
    if (IsNan(x)) return {x * x, x * x};
    if (IsZero(x)) return {cosine, x * sine};
    return {InfinityTimes(cosine), InfinityTimes(sine) * x};
  }
  if (IsZero(x)) {
    if (IsNan(y)) return {cosine, Negated(x)};
    return {cosine, IsNegative(x) == IsNegative(y) ? 0.0 : -0.0};
  }
  if (IsNonzeroFinite(x)) return {cosine, sine};
  return {static_cast<double>(ScalarCoshExtended(x)), sine};
}

[[gnu::noinline, gnu::cold]] Nuv64fc SpecialSinh(double x, double y) {
  if (IsZero(y)) return Finish(static_cast<double>(ScalarSinhExtended(x)), y);
  const auto cosine = static_cast<double>(ScalarCosExtended(y));
  const auto sine = static_cast<double>(ScalarSinExtended(y));
  if (IsNonzeroFinite(y)) {
    if (IsNan(x)) return {x * x, x * x};
    if (IsZero(x)) return Finish(cosine * x, sine);
    return {InfinityTimes(cosine) * x, InfinityTimes(sine)};
  }
  if (IsNonzeroFinite(x)) return {x * sine, sine};
  return {static_cast<double>(ScalarSinhExtended(x)), sine};
}

// The sign inverted; a NaN, though, becomes the positive one.
double Turned(double x) { return IsNan(x) ? std::bit_cast<double>(MagnitudeBits(x)) : Negated(x); }

}  // namespace

Nuv64fc ComplexCosh(Nuv64fc z) {
  const auto [x, y] = z;
  if (!IsNonzeroBelow2048(x) || !IsNonzeroFinite(y)) [[unlikely]]
    return SpecialCosh(x, y);
  const SinCosExtended angle = ScalarSinCosExtended(y);
  const SinhCoshExtended hyperbolic = ScalarSinhCoshExtended(x);
  return Finish(angle.cos * hyperbolic.cosh, angle.sin * hyperbolic.sinh);
}

Nuv64fc ComplexSinh(Nuv64fc z) {
  const auto [x, y] = z;
  if (!IsNonzeroBelow2048(x) || !IsNonzeroFinite(y)) [[unlikely]]
    return SpecialSinh(x, y);
  const SinCosExtended angle = ScalarSinCosExtended(y);
  const SinhCoshExtended hyperbolic = ScalarSinhCoshExtended(x);
  return Finish(hyperbolic.sinh * angle.cos, hyperbolic.cosh * angle.sin);
}

Nuv64fc ComplexCos(Nuv64fc z) { return ComplexCosh({Turned(z.im), z.re}); }

Nuv64fc ComplexSin(Nuv64fc z) {
  const Nuv64fc sinh = ComplexSinh({Turned(z.im), z.re});
  return {sinh.im, Turned(sinh.re)};
}

}  // namespace nuvaq
