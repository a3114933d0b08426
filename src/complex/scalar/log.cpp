#include "complex/extended/bits.h"
#include "complex/scalar/complex.h"
#include "complex/scalar/parts.h"

namespace nuvaq {
namespace {

constexpr X87Extended kLog10E = 0xde5bd8a937287195p-65L;

// ln(x^2 + y^2). The squares neither overflow nor underflow in extended precision; near the unit
// circle their errors and that of their sum count.
X87Extended LnOfNorm(double x, double y) {
  constexpr X87Extended kNearOne = 0x1.eb851eb851eb8p-6L;
  const X87Extended x2 = X87Extended{x} * x;
  const X87Extended y2 = X87Extended{y} * y;
  const X87Extended sum = x2 + y2;
  const X87Extended excess = sum - 1;
  if (excess > kNearOne || excess < -kNearOne) return ScalarLnExtended(sum);
  const X87Extended y2_part = sum - x2;
  const X87Extended error = (x2 - (sum - y2_part)) + (y2 - y2_part);
  return ScalarLog1pExtended(excess + ((ErrorOfSquare(x, x2) + ErrorOfSquare(y, y2)) + error));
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
inline Logarithm Ln(Nuv64fc z, double first_nan) {
  if (!IsFinite(z.re) || !IsFinite(z.im)) [[unlikely]]
    return LnOfSpecial(z.re, z.im, first_nan);
  return {0.5L * LnOfNorm(z.re, z.im), ScalarAtan2Extended(z.im, z.re)};
}

}  // namespace

Nuv64fc ComplexLn(Nuv64fc z) {
  const Logarithm ln = Ln(z, z.re);
  return Finish(ln.re, ln.im);
}

Nuv64fc ComplexLog10(Nuv64fc z) {
  const Logarithm ln = Ln(z, z.im);
  return Finish(ln.re * kLog10E, ln.im * kLog10E);
}

}  // namespace nuvaq
