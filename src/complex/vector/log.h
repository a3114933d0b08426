// The logarithm in two parts, and the vector methods of the complex logarithms.
#ifndef NUVAQ_COMPLEX_VECTOR_LOG_H_
#define NUVAQ_COMPLEX_VECTOR_LOG_H_

#include "complex/extended/angles.h"
#include "complex/extended/log_table.h"
#include "complex/scalar/complex.h"
#include "complex/vector/angle.h"
#include "complex/vector/modulus.h"
#include "complex/vector/scaled.h"
#include "complex/vector/two_part.h"

namespace nuvaq {

// ln(s) to 2^-65 of itself, s being normal. Near 1 it comes from `excess`, which is s - 1.
NUVAQ_INLINE TwoPart Ln(TwoPart s, TwoPart excess) {
  const U64x8 bits = Bits(s.value);
  const F64x8 scale = AsFloat((uint64_t{2046} << 52) - (bits & kExponentBits64));
  const F64x8 exponent = AsFloat((bits >> 52) | Bits(F64x8(0x1p52))) - (0x1p52 + 1023);
  const U64x8 index = (bits >> 44) & 0xff;
  const F64x8 reciprocal = Gather(kLogReciprocals, index);

  // f = m * r - 1, |f| < 2^-8
  const TwoPart product = ExactProduct(s.value * scale, reciprocal);
  const TwoPart reduced(product.value - 1.0, Fma(s.error * scale, reciprocal, product.error));
  const Lanes8 near_one = Abs(excess.value) <= 0x1p-8;
  const TwoPart f = Select(near_one, excess, reduced);

  // ln(1 + f) = f - f^2/2 + tail
  const F64x8 f2 = f.value * f.value;
  const F64x8 odd = Fma(Fma(1 / 7., f2, 1 / 5.), f2, 1 / 3.);
  const F64x8 even = Fma(Fma(-1 / 8., f2, -1 / 6.), f2, -1 / 4.);
  const F64x8 tail = (f2 * f.value) * Fma(even, f.value, odd);
  const TwoPart half_square = ExactProduct(f.value, -0.5 * f.value);
  const TwoPart start = OrderedSum(f.value, half_square.value);
  const F64x8 f_low = Fma(f2 - f.value, f.error, f.error);
  const F64x8 rest = (start.error + (f_low + half_square.error)) + tail;

  const TwoPart entry = Entries(kLogPairs[0], index);
  const TwoPart table = OrderedSum(exponent * kLn2High, entry.value);
  const F64x8 table_low = Fma(exponent, kLn2Low, entry.error);
  const TwoPart sum = OrderedSum(Select(near_one, 0.0, table.value), start.value);
  return {sum.value, (sum.error + Select(near_one, 0.0, table.error + table_low)) + rest};
}

// ln z, not rounded yet.
struct ComplexLogarithm {
  TwoPart re;
  TwoPart im;
  // The scalar function rounds the sum of squares, but near the unit circle only what is beyond 1.
  F64x8 re_bound;

  NUVAQ_INLINE explicit ComplexLogarithm(C64x8 z) : im(Angle(Abs(z.im), z.re)) {
    const TwoPart excess = FromUnitCircle(z);
    re = Scale(Ln(SquaredModulus(z), excess), 0.5);
    re_bound = Select(Abs(excess.value) <= 0.029, 0x1p-124, 0x1.1p-64);
  }
};

struct NaturalLogarithm {
  static constexpr double kEighthTurn = kQuarterPi, kThreeEighths = kThreeQuarterPi;

  TwoPart re;
  TwoPart im;
  F64x8 re_bound;
  F64x8 im_bound;

  NUVAQ_INLINE explicit NaturalLogarithm(const ComplexLogarithm& ln) : re(ln.re), im(ln.im) {
    re_bound = Fma(Abs(re.value), 0x1p-62, ln.re_bound);
    im_bound = im.value * 0x1p-63;
  }
  // Of two NaN parts this one counts.
  static NUVAQ_INLINE F64x8 NanPart(C64x8 z) { return NanOf(z.re, z.im); }
};

// ln z / ln 10, not rounded yet.
struct DecimalLogarithm {
  static constexpr double kEighthTurn = 0x1.5d47c4cb2fba1p-2, kThreeEighths = 0x1.05f5d39863cb9p+0;

  TwoPart re;
  TwoPart im;
  F64x8 re_bound;
  F64x8 im_bound;

  NUVAQ_INLINE explicit DecimalLogarithm(const ComplexLogarithm& ln) {
    const TwoPart log10_e(0x1.bcb7b1526e50ep-2, 0x1.95355baaafad3p-57);
    re = ln.re * log10_e;
    im = ln.im * log10_e;
    // Otherwise the scalar function's roundings add up to 2.7 * 2^-64 of a part, and those here to
    // 0.5 * 2^-64.
    re_bound = Fma(Abs(re.value), 0x1.1p-62, ln.re_bound * log10_e.value);
    im_bound = im.value * 0x1p-62;
  }
  static NUVAQ_INLINE F64x8 NanPart(C64x8 z) { return NanOf(z.im, z.re); }
};

// The logarithms, as steps_loop.h asks for them.
template <class Logarithm, auto kScalar>
struct LogSteps {
  static constexpr auto kRoutine = kScalar;

  static NUVAQ_INLINE Lanes8 IsModerate(C64x8 z) {
    return HasPartsWithin(z, 0x1p-400, 0x1p500, 0x1p-400);
  }
  static NUVAQ_INLINE C64x8 Moderate(C64x8 z, LeftLanes& rest) {
    const Logarithm log{ComplexLogarithm(z)};
    return {Round(log.re, log.re_bound, rest), WithSignOf(z.im, Round(log.im, log.im_bound, rest))};
  }

  static NUVAQ_INLINE C64x8 Finite(C64x8 z, LeftLanes& rest) {
    const ScaledParts s(z);
    ComplexLogarithm ln({WithSignOf(z.re, s.re), s.im});
    ln.re = ln.re + ExactSum(s.exponent * kLn2High, s.exponent * kLn2Low);
    const Logarithm log(ln);
    // Next to the unit circle the real part depends on how near.
    const Lanes8 next_to_one =
        ((s.re == 1.0) & ~(s.im_lift == 0.0)) | ((s.im == 1.0) & ~(s.re_lift == 0.0));
    rest |= static_cast<Lanes8>(next_to_one & (s.exponent == 0.0));
    // Next to the positive real axis the angle is proportional to the imaginary part.
    const F64x8 lift = Select(IsNegative(z.re), 0.0, s.im_lift);
    return {Round(log.re, log.re_bound, rest),
            WithSignOf(z.im, RoundScaled(log.im, lift, log.im_bound, rest))};
  }

  // Infinities, NaNs and zero.
  static NUVAQ_INLINE Lanes8 IsOnRim(C64x8 z) {
    return static_cast<Lanes8>(~HasPartsWithin(z, 0x1p-1074, kInfinity));
  }
  static NUVAQ_INLINE C64x8 OnRim(C64x8 z) {
    const Lanes8 left = IsNegative(z.re), flat = IsInfinite(z.re), steep = IsInfinite(z.im);
    const F64x8 level = Select(left, 4 * Logarithm::kEighthTurn, 0.0);
    const F64x8 diagonal = Select(left, Logarithm::kThreeEighths, Logarithm::kEighthTurn);
    const F64x8 angle = Select(steep, Select(flat, diagonal, 2 * Logarithm::kEighthTurn), level);
    const Lanes8 nan = Unordered(z.re, z.im);
    const F64x8 part = Logarithm::NanPart(z);
    return {Select(flat | steep, kInfinity, Select(nan, part, -kInfinity)),
            Select(nan, part, WithSignOf(z.im, angle))};
  }
};

using LnSteps = LogSteps<NaturalLogarithm, ComplexLn>;
using Log10Steps = LogSteps<DecimalLogarithm, ComplexLog10>;

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_LOG_H_
