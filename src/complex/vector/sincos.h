// Sine and cosine in two parts, with their reductions of the angle.
#ifndef NUVAQ_COMPLEX_VECTOR_SINCOS_H_
#define NUVAQ_COMPLEX_VECTOR_SINCOS_H_

#include "complex/vector/two_part.h"
#include "numbers/constants.h"
#include "numbers/large_angle64.h"

namespace nuvaq {

// The sine and cosine of an argument, or the hyperbolic ones.
struct SinCosPair {
  TwoPart sin;
  TwoPart cos;
};

// The sine and cosine of j pi/256, each as a high and a low part
// (tools/tables/complex/vector/half_circle.cpp).
alignas(64) inline constexpr double kHalfCircle[256][4] = {
#include "complex/vector/half_circle.inc"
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
  // sin r = r.value + odd and cos r = 1 + even, from their series in t = r^2, on the circle -r^2.
  const F64x8 t = turned(r.value, r.value, 0.0);
  const F64x8 odd = Fma(Fma(Fma(1 / 5040., t, 1 / 120.), t, 1 / 6.), t * r.value, r.error);
  const F64x8 even = turned(r.value, r.error, Fma(Fma(1 / 720., t, 1 / 24.), t, 0.5) * t);

  const TwoPart sin_step = ExactProduct(a.cos.value, r.value);
  const TwoPart sin = OrderedSum(a.sin.value, sin_step.value);
  F64x8 sin_rest = Fma(a.cos.error, r.value, a.sin.error);
  sin_rest = Fma(a.sin.value, even, Fma(a.cos.value, odd, sin_rest));

  const TwoPart cos_step = ExactProduct(a.sin.value, kCurve == Curve::kCircle ? -r.value : r.value);
  const TwoPart cos = OrderedSum(a.cos.value, cos_step.value);
  F64x8 cos_rest = turned(a.sin.error, r.value, a.cos.error);
  cos_rest = Fma(a.cos.value, even, turned(a.sin.value, odd, cos_rest));

  return {OrderedSum(sin.value, (sin.error + sin_step.error) + sin_rest),
          OrderedSum(cos.value, (cos.error + cos_step.error) + cos_rest)};
}

// The integer nearest to x, and a number whose lowest bits are its.
struct NearestInteger {
  F64x8 value;
  U64x8 bits;
};
NUVAQ_INLINE NearestInteger Nearest(F64x8 x) {
  const F64x8 shifted = x + kToInteger64;
  return {shifted - kToInteger64, Bits(shifted)};
}

// Makes of an angle index pi/256 + high + low, modulo 2 pi. Of an index the lowest nine bits count.
// Leaves the lanes that it doesn't cover.
using AngleReduction = ReducedAngle64f(F64x8 y, LeftLanes& rest);

constexpr double kModerateAngle = 0x1p32;

NUVAQ_INLINE ReducedAngle64f ReduceModerate(F64x8 y, LeftLanes& rest) {
  rest |= NotLessEqual(Abs(y), kModerateAngle);
  const NearestInteger n = Nearest(y * 0x1.45f306dc9c883p+6);
  const F64x8 first = Fnma(n.value, 0x1.921fb54442d18p-7, y);  // exact
  const TwoPart second = ExactProduct(n.value, F64x8(0x1.1a62633145c07p-61));
  const TwoPart r = ExactSum(first, -second.value);
  return {n.bits, r.value, Fma(n.value, 0x1.f1976b7ed8fbcp-117, r.error - second.error)};
}

// For every finite angle.
NUVAQ_INLINE ReducedAngle64f ReduceAny(F64x8 y, LeftLanes& rest) {
  rest |= NotFinite(y);
  LeftLanes beyond;
  const ReducedAngle64f a = ReduceModerate(y, beyond);
  if (beyond.lanes == 0) return a;
  const ReducedAngle64f b = TrigLargeArgReduce64f(y);
  // Next to a multiple of pi/2 this would need more of pi.
  rest |= beyond.lanes & (Abs(b.high) <= 0x1p-50);
  return {Bits(Select(beyond.lanes, AsFloat(b.index), AsFloat(a.index))),
          Select(beyond.lanes, b.high, a.high), Select(beyond.lanes, b.low, a.low)};
}

template <AngleReduction kReduce>
NUVAQ_INLINE SinCosPair SinCos(F64x8 y, LeftLanes& rest) {
  const auto [n, high, low] = kReduce(y, rest);
  const auto [sin, sin_low, cos, cos_low] = TableRows(kHalfCircle, n & 255);
  SinCosPair result = Advance<Curve::kCircle>({{sin, sin_low}, {cos, cos_low}}, {high, low});
  const U64x8 second_half = n << 55;
  result.sin = FlipSign(result.sin, second_half);
  result.cos = FlipSign(result.cos, second_half);
  result.sin.value = Select(y == 0.0, y, result.sin.value);  // a zero keeps its sign
  return result;
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_SINCOS_H_
