// The complex power in plain binary64, for binary32 elements (PlainFirst).
#ifndef NUVAQ_COMPLEX_PLAIN_POW_H_
#define NUVAQ_COMPLEX_PLAIN_POW_H_

#include "complex/plain_arcs.h"
#include "complex/plain_sinh.h"
#include "numbers/exp2_steps.h"

namespace nuvaq {

// e^x to 2^-47 of itself.
NUVAQ_INLINE F64x8 PlainExp(F64x8 x) {
  constexpr double kToSteps = 0x1.8p48;
  const F64x8 shifted = Fma(x, 0x1.71547652b82fep+0, kToSteps);
  const F64x8 k = shifted - kToSteps;
  const F64x8 r = Fnma(k, 0x1.62e42fefa39efp-1, x);
  const F64x8 p = Horner(r, 0x1.11129269e4afap-7, 0x1.55573c732d4cap-5, 0x1.55555553ba654p-3,
                         0x1.fffffffdbcb26p-2, 1.0, 1.0);
  return TimesPowerOfTwo(Lookup(Bits(shifted), kSixteenthPowers.up) * p, k);
}

// Whether no number within `error`, and 2^-45 of x, is a binary32 number or the middle of two.
NUVAQ_INLINE Lanes8 RoundsSurely(F64x8 x, F64x8 error) {
  const U64x8 least = Bits(Fms(Abs(x), 1 - 0x1p-45, error));
  const U64x8 most = Bits(Fma(Abs(x), 1 + 0x1p-45, error));
  return ((least - 1) ^ most) < uint64_t{1 << 28};
}

// e^(w ln z)
NUVAQ_INLINE C64x8 PlainPow(C64x8 z, C64x8 w, Lanes8& rest) {
  const F64x8 x2 = z.re * z.re, y2 = z.im * z.im;
  const F64x8 ln = 0.5 * PlainLn(x2 + y2, (Max(x2, y2) - 1.0) + Min(x2, y2));
  const F64x8 angle = PlainAngle(Abs(z.im), z.re), signed_angle = WithSignOf(z.im, angle);

  const F64x8 x = Fnma(w.im, signed_angle, w.re * ln);
  const F64x8 a = w.re * signed_angle, b = w.im * ln, sum = a + b;
  // The sign of a zero follows the caller's rounding.
  const Lanes8 zero = sum == 0.0;
  const F64x8 y = _mm512_mask_add_pd(sum.v, zero, a.v, b.v);
  const F64x8 modulus = PlainExp(x);
  const PlainSinCos c(y, rest);
  const C64x8 power = {modulus * c.cos, modulus * c.sin};

  // Both logarithms are good to 2^-49 of each part, and so are the exponents to that of their
  // terms.
  const F64x8 terms = (Abs(w.re) + Abs(w.im)) * (Abs(ln) + angle);
  const F64x8 error = modulus * (terms * 0x1p-47);
  const Lanes8 sure = RoundsSurely(power.re, error) &
                      (RoundsSurely(power.im, error) | (zero & (a == 0.0))) & (terms <= 200.0);
  rest |= static_cast<Lanes8>(~sure);
  return power;
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_PLAIN_POW_H_
