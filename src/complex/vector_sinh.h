// Vector methods of the complex hyperbolic functions, and of the trigonometric ones, which are the
// same of iz.
#ifndef NUVAQ_COMPLEX_VECTOR_SINH_H_
#define NUVAQ_COMPLEX_VECTOR_SINH_H_

#include "complex/vector_exp.h"
#include "complex/vector_sincos.h"
#include "complex/vector_two_part.h"

namespace nuvaq {

struct SinhCosh {
  SinCosPair value;
  F64x8 exponent;

  // Beyond 2^12 its value there does as well. A NaN stays one.
  explicit NUVAQ_INLINE SinhCosh(F64x8 x) {
    const ExponentInSteps steps(Min(0x1p12, Abs(x)));
    const TwoPart up = steps.Power(), down = steps.Inverse();
    const TwoPart sinh = OrderedSum(up.high, -down.high);
    const TwoPart cosh = OrderedSum(up.high, down.high);
    value = Advance<Curve::kHyperbola>({OrderedSum(sinh.high, sinh.low + (up.low - down.low)),
                                        OrderedSum(cosh.high, cosh.low + (up.low + down.low))},
                                       steps.Rest());
    value.sin = FlipSign(value.sin, Bits(x));
    exponent = steps.Exponent() - 1.0;
  }
};

// The factors of sinh(x + iy) and cosh(x + iy).
template <AngleReduction kReduce>
struct SinhFactors {
  SinhCosh hyperbolic;
  SinCosPair circular;

  NUVAQ_INLINE SinhFactors(F64x8 x, F64x8 y, LeftLanes& rest)
      : hyperbolic(x), circular(SinCos<kReduce>(y, rest)) {
    // Products of two factors, and the errors of these products, are normal.
    rest |= Below(x, 0x1p-450) | Below(y, 0x1p-450);
  }
};

template <AngleReduction kReduce>
NUVAQ_INLINE C64x8 VectorSinh(C64x8 z, LeftLanes& rest) {
  const auto [h, c] = SinhFactors<kReduce>(z.re, z.im, rest);
  return {RoundProduct(h.value.sin * c.cos, h.exponent, rest),
          RoundProduct(h.value.cos * c.sin, h.exponent, rest)};
}

template <AngleReduction kReduce>
NUVAQ_INLINE C64x8 VectorCosh(C64x8 z, LeftLanes& rest) {
  const auto [h, c] = SinhFactors<kReduce>(z.re, z.im, rest);
  return {RoundProduct(h.value.cos * c.cos, h.exponent, rest),
          RoundProduct(h.value.sin * c.sin, h.exponent, rest)};
}

template <AngleReduction kReduce>
NUVAQ_INLINE C64x8 VectorTanh(C64x8 z, LeftLanes& rest) {
  constexpr double kError = 0x1.2p-61;  // 4 * 2^-63 for the scalar function
  // From 380 on the imaginary part is a zero. The real part has long been 1 or -1 by then.
  const Lanes8 saturated = (380.0 <= Abs(z.re)) & ~NotFinite(z.re);
  const F64x8 x = Select(saturated, WithSignOf(z.re, 40.0), z.re);
  const auto [scaled, c] = SinhFactors<kReduce>(x, z.im, rest);
  const SinCosPair h = {TimesPowerOfTwo(scaled.value.sin, scaled.exponent),
                        TimesPowerOfTwo(scaled.value.cos, scaled.exponent)};
  const TwoPart divisor = c.cos * c.cos + h.sin * h.sin;
  // The imaginary part can be so small that its low part would be lost.
  constexpr double kScale = 0x1p500;
  const F64x8 im = RoundSigned(Scale(c.cos * c.sin, kScale) / divisor, kError, rest);
  rest |=
      NotLessEqual(Abs(x), 350.0) | Below(im, 0x1p-1022 * kScale) | NotLessEqual(Abs(im), 0x1p1000);
  F64x8 re = RoundSigned(h.sin * h.cos / divisor, kError, rest);
  // The scalar function lets the caller's rounding mode see how near to 1 this is.
  if (const Lanes8 far = (512.0 <= Abs(z.re)) & ~(z.im == 0.0) & ~rest.lanes) {
    re = Select(far, (WithFlags<F64x8>(re) + WithFlags<F64x8>(-0x1p-1022)).lanes, re);
  }
  return {re, Select(saturated, WithSignOf(im, 0.0), im * (1 / kScale))};
}

// The functions of iz, turned back.
template <AngleReduction kReduce>
NUVAQ_INLINE C64x8 VectorSin(C64x8 z, LeftLanes& rest) {
  const C64x8 sinh = VectorSinh<kReduce>({-z.im, z.re}, rest);
  return {sinh.im, -sinh.re};
}
template <AngleReduction kReduce>
NUVAQ_INLINE C64x8 VectorCos(C64x8 z, LeftLanes& rest) {
  return VectorCosh<kReduce>({-z.im, z.re}, rest);
}
template <AngleReduction kReduce>
NUVAQ_INLINE C64x8 VectorTan(C64x8 z, LeftLanes& rest) {
  const C64x8 tanh = VectorTanh<kReduce>({-z.im, z.re}, rest);
  return {tanh.im, -tanh.re};
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_SINH_H_
