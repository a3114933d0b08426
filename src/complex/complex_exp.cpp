#include <immintrin.h>

#include "complex/complex.h"
#include "complex/extended.h"
#include "complex/parts.h"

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
    return Finish(modulus * static_cast<double>(ScalarCosExtended(y)),
                  modulus * static_cast<double>(ScalarSinExtended(y)));
  }
  if (IsNan(x)) return {x * x, x * x};
  if (!IsInfinite(x)) return {-0.0 * y, y * -0.0};
  if (!IsNegative(x)) return {modulus, static_cast<double>(ScalarSinExtended(y))};
  return {0, IsInfinite(y) && IsNegative(y) ? -0.0 : 0.0};
}

// e^(w ln z)
Nuv64fc ComplexPow(Nuv64fc base, Nuv64fc exponent) {
  // Of two NaNs the first operand's is kept. As vectors, the operands stay in their order.
  const auto vector = [](double x) { return _mm_set_sd(x); };
  const Nuv64fc ln = ComplexLn(base);
  const __m128d a = vector(ln.re), b = vector(ln.im);
  const __m128d c = vector(exponent.re), d = vector(exponent.im);
  return ComplexExp({_mm_cvtsd_f64(_mm_sub_sd(_mm_mul_sd(c, a), _mm_mul_sd(d, b))),
                     _mm_cvtsd_f64(_mm_add_sd(_mm_mul_sd(c, b), _mm_mul_sd(d, a)))});
}

}  // namespace nuvaq
