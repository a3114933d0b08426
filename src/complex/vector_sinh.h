// Vector methods of the complex functions made of sines, cosines and exponentials; see
// vector_methods.h.
#ifndef NUVAQ_COMPLEX_VECTOR_SINH_H_
#define NUVAQ_COMPLEX_VECTOR_SINH_H_

#include <bit>

#include "complex/exp2_table.h"
#include "complex/vector_methods.h"
#include "complex/vector_two_part.h"
#include "frame/batch.h"
#include "numbers/large_angle64.h"

namespace nuvaq {

// The sine and cosine of an argument, or the hyperbolic ones.
struct SinCosPair {
  TwoPart sin;
  TwoPart cos;
};

enum class Curve { kCircle, kHyperbola };

// From the pair at a point a to that at a + r, |r| < 2^-7:
//   sin(a + r) = sin a cos r + cos a sin r,  cos(a + r) = cos a cos r -+ sin a sin r.
template <Curve kCurve>
NUVAQ_INLINE SinCosPair Advance(const SinCosPair& a, TwoPart r) {
  // z + xy, on the circle z - xy
  const auto turned = [](F64x8 x, F64x8 y, F64x8 z) {
    return kCurve == Curve::kCircle ? Fnma(x, y, z) : Fma(x, y, z);
  };
  // sin r = r.high + odd and cos r = 1 + even, from their series in t = r^2, on the circle -r^2.
  const F64x8 t = turned(r.high, r.high, 0.0);
  const F64x8 odd = Fma(Fma(Fma(1 / 5040., t, 1 / 120.), t, 1 / 6.), t * r.high, r.low);
  const F64x8 even = turned(r.high, r.low, Fma(Fma(1 / 720., t, 1 / 24.), t, 0.5) * t);

  const TwoPart sin_step = ExactProduct(a.cos.high, r.high);
  const TwoPart sin = OrderedSum(a.sin.high, sin_step.high);
  F64x8 sin_rest = Fma(a.cos.low, r.high, a.sin.low);
  sin_rest = Fma(a.sin.high, even, Fma(a.cos.high, odd, sin_rest));

  const TwoPart cos_step = ExactProduct(a.sin.high, kCurve == Curve::kCircle ? -r.high : r.high);
  const TwoPart cos = OrderedSum(a.cos.high, cos_step.high);
  F64x8 cos_rest = turned(a.sin.low, r.high, a.cos.low);
  cos_rest = Fma(a.cos.high, even, turned(a.sin.high, odd, cos_rest));

  return {OrderedSum(sin.high, (sin.low + sin_step.low) + sin_rest),
          OrderedSum(cos.high, (cos.low + cos_step.low) + cos_rest)};
}

// The integer nearest to x, and a number whose lowest bits are its.
struct NearestInteger {
  F64x8 value;
  U64x8 bits;
};
NUVAQ_INLINE NearestInteger Nearest(F64x8 x) {
  const F64x8 shifted = x + 0x1.8p52;
  return {shifted - 0x1.8p52, Bits(shifted)};
}

// x = n ln2/256 + r and n = 256 m + k, |k| <= 128, for |x| <= 2^12.
class ExponentInSteps {
 public:
  explicit NUVAQ_INLINE ExponentInSteps(F64x8 x) : n_(Nearest(x * kExpStepsPerUnit)) {
    const F64x8 high = Fnma(n_.value, kExpStepHigh, x);  // exact
    rest_.high = Fnma(n_.value, kExpStepLow, high);
    rest_.low = Fnma(n_.value, kExpStepLow, high - rest_.high);
  }

  NUVAQ_INLINE TwoPart Rest() const { return rest_; }
  NUVAQ_INLINE F64x8 Exponent() const {  // m
    return RoundToIntegral<kDown>(Fma(n_.value, 0x1p-8, 0.5));
  }

  // 2^(n/256) and its inverse, both divided by 2^m; the high parts have 32 bits.
  NUVAQ_INLINE TwoPart Power() const { return Entry(n_.bits); }
  NUVAQ_INLINE TwoPart Inverse() const {
    const F64x8 exponent = Fnma(n_.value, 0x1p-8, 0.5) - Exponent();
    return TimesPowerOfTwo(Entry(U64x8(0) - n_.bits), exponent);
  }

 private:
  // The table begins with k = -128.
  static NUVAQ_INLINE TwoPart Entry(U64x8 n) {
    return Entries(&kExp2Table[0].head, (n + 128) & 255);
  }

  NearestInteger n_;
  TwoPart rest_;
};

// The functions that grow without bounds have an exponent by itself: products with their values,
// rounded, are multiplied by its power of two, which may overflow.
struct Exponential {
  TwoPart value;
  F64x8 exponent;

  // e^x for |x| <= 2^12.
  explicit NUVAQ_INLINE Exponential(F64x8 x) {
    const ExponentInSteps steps(x);
    const TwoPart a = steps.Power(), r = steps.Rest();
    // e^r = 1 + r.high + rest
    const F64x8 series = Fma(
        Fma(Fma(Fma(1 / 720., r.high, 1 / 120.), r.high, 1 / 24.), r.high, 1 / 6.), r.high, 0.5);
    const F64x8 rest = Fma(series, r.high * r.high, r.low);
    const TwoPart step = ExactProduct(a.high, r.high);
    const TwoPart sum = OrderedSum(a.high, step.high);
    value = {sum.high, (sum.low + step.low) + Fma(a.high, rest, Fma(a.low, r.high + rest, a.low))};
    exponent = steps.Exponent();
  }
};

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

// Makes of an angle index pi/256 + high + low, modulo 2 pi. Of an index the lowest nine bits count.
// Leaves the lanes that it doesn't cover.
using AngleReduction = ReducedAngle64f(F64x8 y, LeftLanes& rest);

constexpr double kModerateAngle = 0x1p32;

NUVAQ_INLINE ReducedAngle64f ReduceModerate(F64x8 y, LeftLanes& rest) {
  rest |= NotLessEqual(Abs(y), kModerateAngle);
  const NearestInteger n = Nearest(y * 0x1.45f306dc9c883p+6);
  const F64x8 first = Fnma(n.value, 0x1.921fb54442d18p-7, y);  // exact
  const TwoPart second = ExactProduct(n.value, F64x8(0x1.1a62633145c07p-61));
  const TwoPart r = OrderedSum(first, -second.high);
  return {n.bits, r.high, Fma(n.value, 0x1.f1976b7ed8fbcp-117, r.low - second.low)};
}

// For every finite angle.
NUVAQ_INLINE ReducedAngle64f ReduceAny(F64x8 y, LeftLanes& rest) {
  rest |= NotFinite(y);
  LeftLanes beyond;
  const ReducedAngle64f a = ReduceModerate(y, beyond), b = TrigLargeArgReduce64f(y);
  return {Bits(Select(beyond.lanes, AsFloat(b.index), AsFloat(a.index))),
          Select(beyond.lanes, b.high, a.high), Select(beyond.lanes, b.low, a.low)};
}

template <AngleReduction kReduce>
NUVAQ_INLINE SinCosPair SinCos(F64x8 y, LeftLanes& rest) {
  alignas(64) static constexpr double kHalfCircle[][4] = {
#include "complex/half_circle.inc"
  };
  const auto [n, high, low] = kReduce(y, rest);
  // That near to a multiple of pi/2 other than 0, a moderate angle would need more of pi.
  rest |= (Abs(high) <= 0x1p-20) & ((n & 127) == uint64_t{0}) & ~(high == y);

  const U64x8 index = (n & 255) << 1;
  SinCosPair result = Advance<Curve::kCircle>(
      {Entries(kHalfCircle[0], index), Entries(kHalfCircle[0], index + 1)}, {high, low});
  const U64x8 second_half = n << 55;
  result.sin = FlipSign(result.sin, second_half);
  result.cos = FlipSign(result.cos, second_half);
  result.sin.high = Select(y == 0.0, y, result.sin.high);  // a zero keeps its sign
  return result;
}

// Where x is not zero, but below `least` in magnitude.
NUVAQ_INLINE Lanes8 Below(F64x8 x, double least) {
  return Bits(Abs(x)) - 1 < std::bit_cast<uint64_t>(least) - 1;
}

// x rounded, a zero keeping its sign. `error` is relative.
NUVAQ_INLINE F64x8 RoundSigned(TwoPart x, double error, LeftLanes& rest) {
  return WithSignOf(x.high, Round(x, x.high * error, rest));
}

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

// The scalar function is within 1.51 * 2^-63, this one within 2^-65.
constexpr double kProductError = 0x1.cp-63;

NUVAQ_INLINE F64x8 RoundProduct(TwoPart x, F64x8 exponent, LeftLanes& rest) {
  return TimesPowerOfTwo(RoundSigned(x, kProductError, rest), exponent);
}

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
