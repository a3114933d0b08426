// What the complex exponentials of z = x + iy share where a part is infinite or a NaN.
#ifndef NUVAQ_EXP_COMPLEX_SPECIAL_H_
#define NUVAQ_EXP_COMPLEX_SPECIAL_H_

#include "complex/vector/lane_classes.h"
#include "frame/warnings.h"
#include "numbers/number_class.h"

namespace nuvaq {

// An infinite part is an overflow only if both parts of z are finite and not zero.
template <class Complex>
NuvStatus StatusOfExp(const Complex& z, const Complex& exp) {
  const bool overflow = IsNonzeroFinite(z.re) && IsNonzeroFinite(z.im) && HasInfinity(exp);
  return overflow ? nuvStatusOverflow : nuvStatusOk;
}

// A second method (frame/kernel.h) for all lanes: `exp` computes those where y is finite and x is
// not a NaN, and it may leave some; it finds those in `rest` that don't count.
template <class Complex, class Lanes>
NUVAQ_INLINE Complex ExpOfAny(Complex z, Lanes& rest, Warnings& warnings, auto exp) {
  const auto [x, y] = z;
  using Part = decltype(z.re);
  const Part kInfinity = __builtin_inff();
  const Lanes nan_x = NotLessEqual(x, kInfinity), special = nan_x | NotFinite(y);
  const Lanes zero_y = Bits(Abs(y)) == uint32_t{0};

  const Part nan = Select(nan_x, x + x, 0.0f * y);
  // A modulus of zero hides that there is no angle.
  const Part zero = Select(y == -kInfinity, -0.0f, 0.0f);
  Complex result = {Select(IsInfinite(x), Max(x, 0.0f), nan),
                    Select(x == -kInfinity, zero, Select(zero_y, y, nan))};

  rest &= ~special;
  if (rest != 0) {
    const Lanes ordinary = rest;
    const Complex computed = exp(z, rest = static_cast<Lanes>(~ordinary));
    rest &= ordinary;
    result = Select(special, result, computed);
    warnings.Add(nuvStatusOverflow, ordinary & HasInfinity(result) & ~(IsInfinite(x) | zero_y));
  }
  return result;
}

}  // namespace nuvaq

#endif  // NUVAQ_EXP_COMPLEX_SPECIAL_H_
