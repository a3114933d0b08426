// Vector methods of the complex functions, eight elements at once. They compute in two binary64
// parts what the scalar functions of complex.h compute in extended precision, and leave the lanes
// in which they could differ from them by a bit.
#ifndef NUVAQ_COMPLEX_VECTOR_METHODS_H_
#define NUVAQ_COMPLEX_VECTOR_METHODS_H_

#include "complex/angle_table.h"
#include "complex/log_table.h"
#include "complex/vector_two_part.h"
#include "frame/batch.h"

namespace nuvaq {

// Leaves the lanes in which the square of a part could overflow or lose bits, and those that are
// not finite, and puts a harmless number there.
NUVAQ_INLINE C64x8 TakeSquarable(C64x8 z, auto& rest, double limit = 0x1p500) {
  const auto squarable = [=](F64x8 part) {
    const Lanes8 moderate = (Abs(part) <= limit) & (0x1p-400 <= Abs(part));
    return static_cast<Lanes8>(moderate | (Bits(Abs(part)) == uint64_t{0}));
  };
  const Lanes8 taken = squarable(z.re) & squarable(z.im);
  rest |= static_cast<Lanes8>(~taken);
  return {Select(taken, z.re, 1.0), Select(taken, z.im, 1.0)};
}

NUVAQ_INLINE TwoPart SquaredModulus(C64x8 z) {
  return ExactProduct(z.re, z.re) + ExactProduct(z.im, z.im);
}

// The same less 1, exact enough for a point on the unit circle.
NUVAQ_INLINE TwoPart FromUnitCircle(C64x8 z) {
  const TwoPart x2 = ExactProduct(z.re, z.re);
  const TwoPart y2 = ExactProduct(z.im, z.im);
  const TwoPart sum = ExactSum(x2.high, y2.high);
  return OrderedSum(sum.high - 1.0, sum.low) + ExactSum(x2.low, y2.low);
}

// ln(s) to 2^-65 of itself, s being normal. Near 1 it comes from `excess`, which is s - 1.
NUVAQ_INLINE TwoPart Ln(TwoPart s, TwoPart excess) {
  const U64x8 bits = Bits(s.high);
  const F64x8 scale = AsFloat((uint64_t{2046} << 52) - (bits & kExponentBits64));
  const F64x8 exponent = AsFloat((bits >> 52) | Bits(F64x8(0x1p52))) - (0x1p52 + 1023);
  const U64x8 index = (bits >> 44) & 0xff;
  const F64x8 reciprocal = Gather(kLogReciprocals, index);

  // f = m * r - 1, |f| < 2^-8
  const TwoPart product = ExactProduct(s.high * scale, reciprocal);
  const TwoPart reduced(product.high - 1.0, Fma(s.low * scale, reciprocal, product.low));
  const Lanes8 near_one = Abs(excess.high) <= 0x1p-8;
  const TwoPart f = Select(near_one, excess, reduced);

  // ln(1 + f) = f - f^2/2 + tail
  const F64x8 f2 = f.high * f.high;
  const F64x8 odd = Fma(Fma(1 / 7., f2, 1 / 5.), f2, 1 / 3.);
  const F64x8 even = Fma(Fma(-1 / 8., f2, -1 / 6.), f2, -1 / 4.);
  const F64x8 tail = (f2 * f.high) * Fma(even, f.high, odd);
  const TwoPart half_square = ExactProduct(f.high, -0.5 * f.high);
  const TwoPart start = OrderedSum(f.high, half_square.high);
  const F64x8 f_low = Fma(f2 - f.high, f.low, f.low);
  const F64x8 rest = (start.low + (f_low + half_square.low)) + tail;

  const TwoPart entry = Entries(kLogPairs[0], index);
  const TwoPart table = OrderedSum(exponent * kLn2High, entry.high);
  const F64x8 table_low = Fma(exponent, kLn2Low, entry.low);
  const TwoPart sum = OrderedSum(Select(near_one, 0.0, table.high), start.high);
  return {sum.high, (sum.low + Select(near_one, 0.0, table.low + table_low)) + rest};
}

// The angle of the point (x, y), y >= 0, in [0, pi], to 2^-65 of itself: that of the nearest
// tangent or cotangent j/128, and the arc tangent of the rest. A NaN's payload becomes an index:
// none may come but the processor's own, which has none.
NUVAQ_INLINE TwoPart Angle(TwoPart y, TwoPart x) {
  const Lanes8 left = IsNegative(x.high);
  const TwoPart width = FlipSign(x, Bits(x.high));
  const Lanes8 flat = y.high <= width.high;
  const TwoPart small = Select(flat, y, width), large = Select(flat, width, y);
  const F64x8 steps =
      RoundToIntegral<kToNearestEven>(small.high * ReciprocalEstimate(large.high) * 128.0);
  const F64x8 z = steps * 0x1p-7;

  // q = (small - z * large) / (large + z * small), |q| < 2^-7.9
  const TwoPart reached = ExactProduct(z, large.high);
  const TwoPart added = ExactProduct(z, small.high);
  const TwoPart below = OrderedSum(large.high, added.high);
  const TwoPart q =
      TwoPart(small.high - reached.high, Fnma(z, large.low, small.low - reached.low)) /
      TwoPart(below.high, Fma(z, small.low, below.low + (added.low + large.low)));
  const F64x8 q2 = q.high * q.high;
  const F64x8 series = Fma(Fma(Fma(1 / 9., q2, -1 / 7.), q2, 1 / 5.), q2, -1 / 3.);
  const F64x8 q_low = Fma(q.high * q2, series, q.low);

  // In two of the four eighths the angle is counted down from pi/2 or pi.
  const Lanes8 down = static_cast<Lanes8>(~(flat ^ left));
  const F64x8 origin = Select(flat, Select(left, double{kPiIndex}, 0.0), double{kHalfPiIndex});
  const F64x8 row = origin + Select(down, -steps, steps);
  const TwoPart entry = Entries(&kAngles[0].high, Bits(row + 0x1p52) & 0x3ff);
  const TwoPart sum = OrderedSum(entry.high, Select(down, -q.high, q.high));
  return {sum.high, sum.low + (entry.low + Select(down, -q_low, q_low))};
}

NUVAQ_INLINE C64x8 VectorSqrt(C64x8 z, LeftLanes& rest) {
  z = TakeSquarable(z, rest);
  const TwoPart larger = Sqrt(Scale(Sqrt(SquaredModulus(z)) + Abs(z.re), 0.5));
  const TwoPart smaller = TwoPart(Abs(z.im)) / Scale(larger, 2.0);
  // The scalar function's roundings add up to 3.5 * 2^-64 of a part, those here to 1.25 * 2^-64.
  constexpr double kError = 0x1.4p-62;
  const F64x8 u = Round(larger, larger.high * kError, rest);
  const F64x8 v = Round(smaller, smaller.high * kError, rest);
  const Lanes8 left = IsNegative(z.re);
  return {Select(left, v, u), WithSignOf(z.im, Select(left, u, v))};
}

// ln z, not rounded yet.
struct ComplexLogarithm {
  TwoPart re;
  TwoPart im;
  // The scalar function rounds the sum of squares, but near the unit circle only what is beyond 1.
  F64x8 re_error;

  NUVAQ_INLINE explicit ComplexLogarithm(C64x8 z) : im(Angle(Abs(z.im), z.re)) {
    const TwoPart excess = FromUnitCircle(z);
    re = Scale(Ln(SquaredModulus(z), excess), 0.5);
    re_error = Select(Abs(excess.high) <= 0.029, 0x1p-124, 0x1.1p-64);
  }
};

NUVAQ_INLINE C64x8 VectorLn(C64x8 z, Lanes8& rest) {
  z = TakeSquarable(z, rest);
  const ComplexLogarithm ln(z);
  return {Round(ln.re, Fma(Abs(ln.re.high), 0x1p-62, ln.re_error), rest),
          WithSignOf(z.im, Round(ln.im, ln.im.high * 0x1p-63, rest))};
}

NUVAQ_INLINE C64x8 VectorLog10(C64x8 z, LeftLanes& rest) {
  z = TakeSquarable(z, rest);
  const ComplexLogarithm ln(z);
  const TwoPart log10_e(0x1.bcb7b1526e50ep-2, 0x1.95355baaafad3p-57);
  const TwoPart re = ln.re * log10_e, im = ln.im * log10_e;
  // Otherwise the scalar function's roundings add up to 2.7 * 2^-64 of a part, and those here to
  // 0.5 * 2^-64.
  const F64x8 re_error = Fma(Abs(re.high), 0x1.1p-62, ln.re_error * log10_e.high);
  return {Round(re, re_error, rest), WithSignOf(z.im, Round(im, im.high * 0x1p-62, rest))};
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_METHODS_H_
