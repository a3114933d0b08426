#include "complex/extended/bits.h"
#include "complex/scalar/complex.h"
#include "complex/scalar/parts.h"
#include "numbers/unit_circle.h"

namespace nuvaq {
namespace {

constexpr X87Extended kLog10E = 0xde5bd8a937287195p-65L;

// ln(x^2 + y^2). The squares neither overflow nor underflow in extended precision; near the unit
// circle their errors and that of their sum count, and where |x^2 + y^2 - 1| < `tiny_excess` every
// bit of them.
X87Extended LnOfNorm(double x, double y, double tiny_excess) {
  constexpr X87Extended kNearOne = 0x1.eb851eb851eb8p-6L;
  const X87Extended x2 = X87Extended{x} * x;
  const X87Extended y2 = X87Extended{y} * y;
  const X87Extended sum = x2 + y2;
  const X87Extended excess = sum - 1;
  if (excess > kNearOne || excess < -kNearOne) return ScalarLnExtended(sum);
  const X87Extended y2_part = sum - x2;
  const X87Extended error = (x2 - (sum - y2_part)) + (y2 - y2_part);
  const WithError<X87Extended> a{x2, ErrorOfSquare(x, x2)}, b{y2, ErrorOfSquare(y, y2)};
  const X87Extended w = excess + ((a.error + b.error) + error);
  // There ln(1 + w) is w.
  if (__builtin_fabsl(w) < tiny_excess) [[unlikely]]
    return x2 >= y2 ? TinyExcess(a, b) : TinyExcess(b, a);
  return ScalarLog1pExtended(w);
}

struct Logarithm {
  X87Extended re;
  X87Extended im;
};

// For an infinity or a NaN among the parts.
Logarithm LnOfSpecial(double x, double y, double first_nan) {
  const bool infinite = IsInfinite(x) || IsInfinite(y);
  if (!IsNan(x) && !IsNan(y)) return {__builtin_infl(), ScalarAtan2Extended(y, x)};
  const X87Extended nan = IsNan(first_nan) ? first_nan : x + y;
  return {infinite ? __builtin_infl() : nan, nan};
}

// ln z; of two NaN parts the result takes `first_nan`.
inline Logarithm Ln(Nuv64fc z, double first_nan, double tiny_excess) {
  if (!IsFinite(z.re) || !IsFinite(z.im)) [[unlikely]]
    return LnOfSpecial(z.re, z.im, first_nan);
  return {0.5L * LnOfNorm(z.re, z.im, tiny_excess), ScalarAtan2Extended(z.im, z.re)};
}

}  // namespace

Nuv64fc ComplexLn(Nuv64fc z) {
  const Logarithm ln = Ln(z, z.re, kTinyExcess);
  return Finish(ln.re, ln.im);
}

Nuv64fc ComplexLog10(Nuv64fc z) {
  // The factor can make 0.65 of a unit out of 3/8, which with the rounding would be too much.
  const Logarithm ln = Ln(z, z.im, 2 * kTinyExcess);
  return Finish(ln.re * kLog10E, ln.im * kLog10E);
}

}  // namespace nuvaq
