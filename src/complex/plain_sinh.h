// The complex hyperbolic functions in plain binary64, for binary32 elements (PlainFirst), and the
// trigonometric ones, which are the same of iz.
#ifndef NUVAQ_COMPLEX_PLAIN_SINH_H_
#define NUVAQ_COMPLEX_PLAIN_SINH_H_

#include "complex/vector_sincos.h"
#include "frame/batch.h"
#include "numbers/exp2_steps.h"
#include "numbers/vector.h"

namespace nuvaq {

// The angles a = j pi/16, for sines of a + r: -(-sin a cos r) + cos a sin r. So the sum is -0 where
// r is, which it would not be with sin 0 = 0.
struct SixteenthsOfPi {
  alignas(64) double minus_sine[16];
  alignas(64) double cosine[16];

  constexpr SixteenthsOfPi() : minus_sine{}, cosine{} {
    for (int j = 0; j < 16; ++j) {
      minus_sine[j] = 0 - kHalfCircle[16 * j][0];
      cosine[j] = kHalfCircle[16 * j][2];
    }
  }
};
inline constexpr SixteenthsOfPi kSixteenthsOfPi;

// To 2^-47 of each, for |x| up to 2^32.
struct PlainSinCos {
  F64x8 sin;
  F64x8 cos;

  NUVAQ_INLINE PlainSinCos(F64x8 x, Lanes8& rest) {
    rest |= NotLessEqual(Abs(x), 0x1p32);
    const F64x8 kToInteger = 0x1.8p52;
    const F64x8 shifted = Fma(x, 0x1.45f306dc9c883p+2, kToInteger);
    const F64x8 n = shifted - kToInteger;
    const F64x8 r = Fnma(n, 0x1.1a62633145c07p-57, Fnma(n, 0x1.921fb54442d18p-3, x));

    // For |r| up to pi/32, to 2^-52 and 2^-48.9 of each.
    const F64x8 r2 = r * r;
    const F64x8 sin_r =
        r * Horner(r2, -0x1.9ffe9dc2a600bp-13, 0x1.1111107459659p-7, -0x1.555555555159ap-3, 1.0);
    const F64x8 cos_r =
        Horner(r2, -0x1.6bf7efc5a40c8p-10, 0x1.555553f491a7cp-5, -0x1.ffffffffee0f9p-2, 1.0);

    const F64x8 minus_sin_a = Lookup(Bits(shifted), kSixteenthsOfPi.minus_sine);
    const F64x8 cos_a = Lookup(Bits(shifted), kSixteenthsOfPi.cosine);
    const U64x8 half_turn = (Bits(shifted) << 59) & kSignBit64;
    sin = AsFloat(Bits(Fnma(minus_sin_a, cos_r, cos_a * sin_r)) ^ half_turn);
    cos = AsFloat(Bits(Fma(minus_sin_a, sin_r, cos_a * cos_r)) ^ half_turn);
  }
};

// To 2^-44.9 of each, for |x| up to 350.
struct PlainSinhCosh {
  F64x8 sinh;
  F64x8 cosh;

  NUVAQ_INLINE PlainSinhCosh(F64x8 x, Lanes8& rest) {
    rest |= NotLessEqual(Abs(x), 350.0);
    // x = a + r, a = k ln2 with k a multiple of 1/16
    constexpr double kToSteps = 0x1.8p48;
    const F64x8 shifted = Fma(x, 0x1.71547652b82fep+0, kToSteps);
    const F64x8 r = Fnma(shifted - kToSteps, 0x1.62e42fefa39efp-1, x);

    // For |r| up to ln2/32, to 2^-50 and 2^-47.3 of each.
    const F64x8 r2 = r * r;
    const F64x8 sinh_r = r * Horner(r2, 0x1.11122769b1d2ep-7, 0x1.55555554afd3ep-3, 1.0);
    const F64x8 cosh_r = Horner(r2, 0x1.55573c6f3c4d5p-5, 0x1.fffffffdbcbf2p-2, 1.0);

    const auto half_power = [](F64x8 shifted) {  // 2^(k - 1)
      const F64x8 step = Lookup(Bits(shifted), Exp2Vectors64f<16>.value);
      return TimesPowerOfTwo(step, shifted - (kToSteps + 1));
    };
    const F64x8 up = half_power(shifted), down = half_power(2 * kToSteps - shifted);
    const F64x8 minus_sinh_a = down - up, cosh_a = down + up;
    sinh = Fnma(minus_sinh_a, cosh_r, cosh_a * sinh_r);
    cosh = Fnma(minus_sinh_a, sinh_r, cosh_a * cosh_r);
  }
};

NUVAQ_INLINE C64x8 PlainSinh(C64x8 z, Lanes8& rest) {
  const PlainSinhCosh h(z.re, rest);
  const PlainSinCos c(z.im, rest);
  return {h.sinh * c.cos, h.cosh * c.sin};
}

NUVAQ_INLINE C64x8 PlainCosh(C64x8 z, Lanes8& rest) {
  const PlainSinhCosh h(z.re, rest);
  const PlainSinCos c(z.im, rest);
  return {h.cosh * c.cos, h.sinh * c.sin};
}

NUVAQ_INLINE C64x8 PlainTanh(C64x8 z, Lanes8& rest) {
  const PlainSinhCosh h(z.re, rest);
  const PlainSinCos c(z.im, rest);
  const F64x8 inverse = 1.0 / Fma(c.cos, c.cos, h.sinh * h.sinh);
  return {h.sinh * h.cosh * inverse, c.sin * c.cos * inverse};
}

// The functions of iz, turned back.
NUVAQ_INLINE C64x8 PlainSin(C64x8 z, Lanes8& rest) {
  const C64x8 sinh = PlainSinh({-z.im, z.re}, rest);
  return {sinh.im, -sinh.re};
}
NUVAQ_INLINE C64x8 PlainCos(C64x8 z, Lanes8& rest) { return PlainCosh({-z.im, z.re}, rest); }
NUVAQ_INLINE C64x8 PlainTan(C64x8 z, Lanes8& rest) {
  const C64x8 tanh = PlainTanh({-z.im, z.re}, rest);
  return {tanh.im, -tanh.re};
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_PLAIN_SINH_H_
