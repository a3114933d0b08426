#include "divsqrt/scalar.h"

#include "numbers/exact_sum.h"
#include "numbers/number_class.h"
#include "numbers/seeded_sqrt.h"

namespace nuvaq {
namespace {

// An infinite part of the root stays beside a NaN. Otherwise that spreads, and of two each part
// keeps its own.
Nuv32fc RootWithNan(Nuv32fc z) {
  const float re = IsNan(z.re) ? z.re + z.re : z.im + z.im;
  const float im = IsNan(z.im) ? z.im + z.im : re;
  if (!IsInfinite(z.re)) return {re, im};
  return IsNegative(z.re) ? Nuv32fc{re, -z.re} : Nuv32fc{z.re, im};
}

// The root of x + iy in the first quadrant, for a finite y.
Nuv64fc FirstQuadrantRoot(double x, double y) {
  if (IsInfinite(x) || IsZero(y)) return {ScalarSqrt64f(x), 0};
  if (IsZero(x)) {
    const double part = ScalarSqrt64f(y * 0.5);
    return {part, part};
  }
  const double w = ScalarSqrt64f((x + ScalarSqrt64f(Fma(x, x, y * y))) * 0.5);
  return {w, y * 0.5 / w};
}

}  // namespace

Nuv64f ScalarSqrt64f(Nuv64f x) {
  if (IsNan(x)) return x + x;
  if (IsZero(x)) return x;
  if (IsNegative(x)) return __builtin_nan("");
  if (IsInfinite(x)) return x;

  const auto root = [](double normal) {
    return _mm512_cvtsd_f64(SeededSqrt64f<Fused>(normal, 0.0).v);
  };
  return IsSubnormal(x) ? root(x * 0x1p200) * 0x1p-100 : root(x);
}

void SqrtSpecial32fc(const Nuv32fc& z, Nuv32fc& y) {
  if (IsInfinite(z.im)) {
    y = {__builtin_inff(), z.im};
  } else if (IsNan(z.re) || IsNan(z.im)) {
    y = RootWithNan(z);
  } else {
    const Nuv64fc root = FirstQuadrantRoot(__builtin_fabsf(z.re), __builtin_fabsf(z.im));
    const float w = static_cast<float>(root.re), v = static_cast<float>(root.im);
    const bool left = IsNegative(z.re);
    y = {left ? v : w, __builtin_copysignf(left ? w : v, z.im)};
  }
}

}  // namespace nuvaq
