// The complex power in plain binary64, for binary32 elements (PlainFirst).
#ifndef NUVAQ_COMPLEX_VECTOR_PLAIN_POW_H_
#define NUVAQ_COMPLEX_VECTOR_PLAIN_POW_H_

#include "complex/vector/plain_arcs.h"
#include "complex/vector/plain_sinh.h"
#include "complex/vector/steps_loop.h"
#include "numbers/constants.h"
#include "numbers/exp2_steps.h"

namespace nuvaq {

// e^x to 2^-47 of itself.
NUVAQ_INLINE F64x8 PlainExp(F64x8 x) {
  constexpr double kToSteps = kToInteger64 / 16;
  const F64x8 shifted = Fma(x, Ln2<F64x8>::kInverse, kToSteps);
  const F64x8 k = shifted - kToSteps;
  const F64x8 r = Fnma(k, Ln2<F64x8>::kHigh, x);
  // For |r| up to ln2/32.
  const F64x8 p = Horner(r, 0x1.11129269e4afap-7, 0x1.55573c732d4cap-5, 0x1.55555553ba654p-3,
                         0x1.fffffffdbcb26p-2, 1.0, 1.0);
  return TimesPowerOfTwo(Lookup(Bits(shifted), kSixteenthPowers.up) * p, k);
}

// e^(w ln z)
NUVAQ_INLINE WithErrorBounds PlainPow(C64x8 z, C64x8 w, Lanes8& rest) {
  const F64x8 x2 = z.re * z.re, y2 = z.im * z.im;
  const F64x8 ln = 0.5 * PlainLn(x2 + y2, (Max(x2, y2) - 1.0) + Min(x2, y2));
  const F64x8 angle = WithSignOf(z.im, PlainAngle(Abs(z.im), z.re));

  // w ln z, the terms of which are good to 2^-48 of each.
  const F64x8 a = w.re * ln, b = w.im * angle, c = w.re * angle, d = w.im * ln;
  const F64x8 x = a - b, sum = c + d;
  // The sign of a zero follows the caller's rounding. A compiler might add all lanes, and raise
  // flags for them.
  F64x8 y = sum;
  asm("vaddpd %2, %1, %0%{%3%}" : "+v"(y.v) : "v"(c.v), "v"(d.v), "Yk"(sum == 0.0));
  const F64x8 x_error = (Abs(a) + Abs(b)) * 0x1p-47, y_error = (Abs(c) + Abs(d)) * 0x1p-47;
  rest |= NotLessEqual(x_error + y_error, 200 * 0x1p-47);

  const F64x8 modulus = PlainExp(x);
  const PlainSinCos direction(y, rest);
  const C64x8 power = {modulus * direction.cos, modulus * direction.sin};
  const F64x8 re = Abs(power.re), im = Abs(power.im);
  return {power, {Fma(re, x_error, im * y_error), Fma(im, x_error, re * y_error)}};
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_PLAIN_POW_H_
