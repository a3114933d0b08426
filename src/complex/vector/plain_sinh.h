// The complex hyperbolic functions in plain binary64, for binary32 elements (PlainFirst), and the
// trigonometric ones, which are the same of iz.
#ifndef NUVAQ_COMPLEX_VECTOR_PLAIN_SINH_H_
#define NUVAQ_COMPLEX_VECTOR_PLAIN_SINH_H_

#include <bit>

#include "complex/vector/sincos.h"
#include "frame/batch.h"
#include "numbers/constants.h"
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

// 2^(j/16) and 2^(-j/16)
struct SixteenthPowers {
  alignas(64) double up[16];
  alignas(64) double down[16];

  constexpr SixteenthPowers() : up{}, down{} {
    for (int j = 0; j < 16; ++j) {
      up[j] = Exp2Table64f[4 * j].value;
      down[j] = j == 0 ? 1 : 0.5 * Exp2Table64f[64 - 4 * j].value;
    }
  }
};
inline constexpr SixteenthPowers kSixteenthPowers;

// To 2^-47 of each, for |x| up to 2^32.
struct PlainSinCos {
  F64x8 sin;
  F64x8 cos;

  NUVAQ_INLINE PlainSinCos(F64x8 x, Lanes8& rest) {
    rest |= NotLessEqual(Abs(x), 0x1p32);
    const F64x8 shifted = Fma(x, 0x1.45f306dc9c883p+2, kToInteger64);
    const F64x8 n = shifted - kToInteger64;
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

// sinh x and cosh x divided by 2^exponent, to 2^-44.9 of each.
struct PlainSinhCosh {
  F64x8 sinh;
  F64x8 cosh;
  F64x8 exponent;

  // Beyond 1200 its values there do as well. A NaN stays one.
  explicit NUVAQ_INLINE PlainSinhCosh(F64x8 x) {
    const F64x8 magnitude = Min(1200.0, Abs(x));
    // |x| = a + r, a = k ln2 with k a multiple of 1/16
    constexpr double kToSteps = 0x1.8p48;
    const F64x8 shifted = Fma(magnitude, 0x1.71547652b82fep+0, kToSteps);
    const F64x8 k = shifted - kToSteps;
    const F64x8 r = Fnma(k, 0x1.62e42fefa39efp-1, magnitude);

    // Half of each, for |r| up to ln2/32, to 2^-50 and 2^-47.3.
    const F64x8 r2 = r * r;
    const F64x8 sinh_r = r * Horner(r2, 0x1.11122769b1d2ep-8, 0x1.55555554afd3ep-4, 0.5);
    const F64x8 cosh_r = Horner(r2, 0x1.55573c6f3c4d5p-6, 0x1.fffffffdbcbf2p-3, 0.5);

    exponent = RoundToIntegral<kDown>(k);
    const F64x8 up = Lookup(Bits(shifted), kSixteenthPowers.up);
    const F64x8 down =
        TimesPowerOfTwo(Lookup(Bits(shifted), kSixteenthPowers.down), -2.0 * exponent);
    const F64x8 sinh_a = up - down, cosh_a = up + down;
    sinh = AsFloat(Bits(Fma(sinh_a, cosh_r, cosh_a * sinh_r)) ^ (Bits(x) & kSignBit64));
    cosh = Fma(sinh_a, sinh_r, cosh_a * cosh_r);
  }
};

// The factors of sinh(x + iy) and cosh(x + iy).
struct PlainFactors {
  PlainSinhCosh h;
  PlainSinCos c;

  NUVAQ_INLINE PlainFactors(C64x8 z, Lanes8& rest) : h(z.re), c(z.im, rest) {}
};

// Where a result could be infinite or the largest number.
NUVAQ_INLINE Lanes8 NearOverflow(F64x8 x) { return IsWithin(Abs(x), 700.0, 800.0); }

NUVAQ_INLINE C64x8 PlainSinh(C64x8 z, Lanes8& rest) {
  const auto [h, c] = PlainFactors(z, rest);
  rest |= NearOverflow(z.re);
  return {TimesPowerOfTwo(h.sinh * c.cos, h.exponent), TimesPowerOfTwo(h.cosh * c.sin, h.exponent)};
}

NUVAQ_INLINE C64x8 PlainCosh(C64x8 z, Lanes8& rest) {
  const auto [h, c] = PlainFactors(z, rest);
  rest |= NearOverflow(z.re);
  return {TimesPowerOfTwo(h.cosh * c.cos, h.exponent), TimesPowerOfTwo(h.sinh * c.sin, h.exponent)};
}

NUVAQ_INLINE C64x8 PlainTanh(C64x8 z, Lanes8& rest) {
  const auto [h, c] = PlainFactors(z, rest);
  const F64x8 scale = -2.0 * h.exponent;
  const F64x8 inverse = 1.0 / Fma(h.sinh, h.sinh, TimesPowerOfTwo(c.cos * c.cos, scale));
  return {h.sinh * h.cosh * inverse, TimesPowerOfTwo(c.sin * c.cos * inverse, scale)};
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

#endif  // NUVAQ_COMPLEX_VECTOR_PLAIN_SINH_H_
