#include "complex/extended/extended.h"
#include "complex/scalar/complex.h"
#include "complex/scalar/parts.h"

namespace nuvaq {

// e^x (cos y + i sin y). The product is formed in extended precision, whose range holds e^x as long
// as |x| < 2048: it overflows only if the part itself does.
Nuv64fc ComplexExp(Nuv64fc z) {
  const auto [x, y] = z;
  const X87Extended exp = ScalarExpExtended(x);
  if (IsNonzeroBelow2048(x) && IsNonzeroFinite(y)) [[likely]] {
    const SinCosExtended angle = ScalarSinCosExtended(y);
    return Finish(exp * angle.cos, angle.sin * exp);
  }

  // e^x is 1, infinite, zero or a NaN in binary64.
  const auto modulus = static_cast<double>(exp);
  if (IsZero(y)) return Finish(modulus, y);
  if (IsNonzeroFinite(y)) {
    const auto cosine = static_cast<double>(ScalarCosExtended(y));
    const auto sine = static_cast<double>(ScalarSinExtended(y));
    // Under denormals-are-zero its product with a subnormal sine would be a NaN.
    if (IsInfinite(modulus)) return {modulus * cosine, __builtin_copysign(modulus, sine)};
    return Finish(modulus * cosine, modulus * sine);
  }
  if (IsNan(x)) return {x * x, x * x};
  if (!IsInfinite(x)) return {-0.0 * y, y * -0.0};
  if (!IsNegative(x)) return {modulus, static_cast<double>(ScalarSinExtended(y))};
  return {0, IsInfinite(y) && IsNegative(y) ? -0.0 : 0.0};
}

namespace {

// Of two NaNs the processor keeps the first, but compilers swap operands as they like.
double Times(double a, double b) {
  asm("vmulsd %1, %0, %0" : "+x"(a) : "x"(b));
  return a;
}
double Plus(double a, double b) {
  asm("vaddsd %1, %0, %0" : "+x"(a) : "x"(b));
  return a;
}

}  // namespace

// e^(w ln z)
Nuv64fc ComplexPow(Nuv64fc z, Nuv64fc w) {
  const Nuv64fc ln = ComplexLn(z);
  return ComplexExp(
      {Times(w.re, ln.re) - Times(w.im, ln.im), Plus(Times(w.re, ln.im), Times(w.im, ln.re))});
}

}  // namespace nuvaq
