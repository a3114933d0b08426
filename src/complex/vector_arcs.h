// Vector methods of the inverse trigonometric and hyperbolic functions.
#ifndef NUVAQ_COMPLEX_VECTOR_ARCS_H_
#define NUVAQ_COMPLEX_VECTOR_ARCS_H_

#include "complex/vector_angle.h"
#include "complex/vector_log.h"
#include "complex/vector_modulus.h"
#include "complex/vector_two_part.h"

namespace nuvaq {

// The fourth powers of the parts must be in range.
constexpr double kArcLimit = 0x1p250;

// What a part may differ by from the scalar function's before that is rounded: the errors there add
// up to 7.5 * 2^-64 of it at most, those here to 2^-64.
constexpr double kArcError = 0x1.1p-61;

// acosh z = ln w with w = z + sqrt(z^2 - 1), for z = x + iy in the first quadrant.
struct ArcExponential {
  TwoPart re;
  TwoPart im;
  TwoPart ln_modulus;
};

NUVAQ_INLINE ArcExponential ExponentialOfAcosh(F64x8 x, F64x8 y) {
  // sqrt(z^2 - 1) = p + iq: the larger part from its modulus, the smaller from pq = xy. `half` is
  // the half of p^2 - q^2 = x^2 - y^2 - 1.
  const TwoPart x2 = ExactProduct(x, x);
  const TwoPart y2 = ExactProduct(y, y);
  const TwoPart x2_1 = ExactSum(x2.high, F64x8(-1.0));
  const TwoPart d = ExactSum(x2_1.high, -y2.high);
  const TwoPart half = Scale(OrderedSum(d.high, (x2.low - y2.low) + (x2_1.low + d.low)), 0.5);
  const TwoPart xy = ExactProduct(x, y);
  const TwoPart modulus = Sqrt(SumOfLikeSigns(half * half, xy * xy));
  const TwoPart larger = Sqrt(SumOfLikeSigns(modulus, FlipSign(half, Bits(half.high))));
  const TwoPart smaller = xy / larger;

  const Lanes8 steep = IsNegative(half.high);
  const TwoPart first = SumOfLikeSigns(larger, Select(steep, y, x));
  const TwoPart second = SumOfLikeSigns(smaller, Select(steep, x, y));

  // |w|^2 - 1 = 2 |w|^2 p/(x + p) = 2 |w|^2 y/(y + q) loses nothing where |w| is nearly 1.
  const TwoPart ratio = Select(steep, y, larger) / first;
  const TwoPart w2 = SumOfLikeSigns(first * first, second * second);
  const TwoPart excess = Scale(w2 * ratio, 2.0);
  return {Select(steep, second, first), Select(steep, first, second),
          Scale(Ln(SumOfLikeSigns(excess, TwoPart(1.0)), excess), 0.5)};
}

NUVAQ_INLINE F64x8 RoundArc(TwoPart x, LeftLanes& rest) {
  return Round(x, x.high * kArcError, rest);
}

NUVAQ_INLINE C64x8 VectorAcosh(C64x8 z, LeftLanes& rest) {
  z = TakeSquarable(z, rest, kArcLimit);
  const ArcExponential w = ExponentialOfAcosh(Abs(z.re), Abs(z.im));
  const TwoPart angle = Angle(w.im, FlipSign(w.re, Bits(z.re)));
  return {RoundArc(w.ln_modulus, rest), WithSignOf(z.im, RoundArc(angle, rest))};
}

NUVAQ_INLINE C64x8 VectorAcos(C64x8 z, LeftLanes& rest) {
  const C64x8 acosh = VectorAcosh(z, rest);
  return {Abs(acosh.im), WithSignOf(-z.im, acosh.re)};
}

// The modulus is that of acosh(iz), the angle the one to its right angle.
NUVAQ_INLINE C64x8 VectorAsinh(C64x8 z, LeftLanes& rest) {
  z = TakeSquarable(z, rest, kArcLimit);
  const ArcExponential w = ExponentialOfAcosh(Abs(z.im), Abs(z.re));
  return {WithSignOf(z.re, RoundArc(w.ln_modulus, rest)),
          WithSignOf(z.im, RoundArc(Angle(w.re, w.im), rest))};
}

NUVAQ_INLINE C64x8 VectorAsin(C64x8 z, LeftLanes& rest) {
  const C64x8 asinh = VectorAsinh({-z.im, z.re}, rest);
  return {asinh.im, -asinh.re};
}

// atanh z = ln(1 + 4x / |1 - z|^2) / 4 + i arg(1 - |z|^2 + 2iy) / 2, for x >= 0.
NUVAQ_INLINE C64x8 VectorAtanh(C64x8 z, LeftLanes& rest) {
  z = TakeSquarable(z, rest, kArcLimit);
  const F64x8 x = Abs(z.re);
  const TwoPart y2 = ExactProduct(z.im, z.im);
  const TwoPart to_right = ExactSum(x, F64x8(-1.0));
  const TwoPart excess = TwoPart(4.0 * x) / SumOfLikeSigns(to_right * to_right, y2);
  const TwoPart re = Scale(Ln(SumOfLikeSigns(excess, TwoPart(1.0)), excess), 0.25);
  // The errors of the scalar function add up to 5 * 2^-64 of this part, those here to 0.5 * 2^-64.
  // But from an excess of 0.03 on, its own roundings aside, it takes the logarithm of
  // |1 + z|^2 / |1 - z|^2, and five roundings of that show in full.
  const F64x8 re_error =
      Select(excess.high <= 0.029, re.high * 0x1.6p-62, Fma(re.high, 0x1.8p-64, 0x1.4p-64));

  const TwoPart x2 = ExactProduct(x, x);
  const TwoPart inside = (ExactSum(F64x8(1.0), -x2.high) - x2.low) - y2;
  const F64x8 twice_y = Abs(z.im + z.im);
  const TwoPart im = Scale(Angle(twice_y, inside), 0.5);
  // It rounds |z|^2 too, by up to 3 * 2^-64 of the larger of 1 and |z|^2, which turns the angle.
  const F64x8 distance2 = Fma(twice_y, twice_y, inside.high * inside.high);
  const F64x8 turned = Fma(twice_y, Abs(inside.high), twice_y) * ReciprocalEstimate(distance2);
  const F64x8 im_error = Fma(im.high, 0x1.cp-63, turned * 0x1.8p-64);
  return {WithSignOf(z.re, Round(re, re_error, rest)), WithSignOf(z.im, Round(im, im_error, rest))};
}

NUVAQ_INLINE C64x8 VectorAtan(C64x8 z, LeftLanes& rest) {
  const C64x8 atanh = VectorAtanh({-z.im, z.re}, rest);
  return {atanh.im, -atanh.re};
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_ARCS_H_
