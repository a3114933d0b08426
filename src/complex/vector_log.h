// The logarithm in two parts, and the vector methods of the complex logarithms.
#ifndef NUVAQ_COMPLEX_VECTOR_LOG_H_
#define NUVAQ_COMPLEX_VECTOR_LOG_H_

#include "complex/log_table.h"
#include "complex/vector_angle.h"
#include "complex/vector_modulus.h"
#include "complex/vector_two_part.h"

namespace nuvaq {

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

#endif  // NUVAQ_COMPLEX_VECTOR_LOG_H_
