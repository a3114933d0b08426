// The natural logarithm of binary64 complex numbers.
#include <algorithm>

#include "complex/extended/bits.h"
#include "complex/vector/log.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "invtrig/atan2_64.h"
#include "invtrig/atan2_special.h"
#include "invtrig/quadrants.h"
#include "log/complex_special.h"
#include "log/ln_centers64.h"
#include "log/ln_reciprocals64.h"
#include "numbers/constants.h"
#include "numbers/exact_sum.h"
#include "numbers/quotient.h"
#include "numbers/table_rows.h"
#include "numbers/unit_circle.h"

namespace nuvaq {
namespace {

// ---- ln(x^2 + y^2) ----

// The parts of a number without their signs.
struct Magnitudes {
  F64x8 larger;
  F64x8 smaller;

  explicit NUVAQ_INLINE Magnitudes(C64x8 z)
      : larger(Max(Abs(z.re), Abs(z.im))), smaller(Min(Abs(z.re), Abs(z.im))) {}

  // |x^2 + y^2 - 1| <= 1/16. The first condition decides for one number on the border.
  NUVAQ_INLINE Lanes8 NearUnitCircle() const {
    const F64x8 excess = Fma(smaller, smaller, Fms(larger, larger, 1.0));
    return (0x1.5e8add236a58fp-1 < larger) & (Abs(excess) <= 0.0625);
  }
};

// The leading 26 bits, whose square is exact.
NUVAQ_INLINE F64x8 Head26(F64x8 x) { return AsFloat(Bits(x) & 0xfffffffff8000000); }

// x^2 + y^2 in two parts, larger parts first.
NUVAQ_INLINE WithError<F64x8> SumOfSquares(Magnitudes z) {
  const F64x8 x = Head26(z.larger), y = Head26(z.smaller);
  const F64x8 x_rest = z.larger - x, y_rest = z.smaller - y;
  const auto squares = OrderedSum(x * x, y * y);
  const auto sum = OrderedSum(squares.value, Fma(x_rest, z.larger, x * x_rest));
  const auto total = OrderedSum(sum.value, Fma(y_rest, z.smaller, y * y_rest));
  return {total.value, squares.error + (sum.error + total.error)};
}

// ln s for a normal number s in two parts, with `tail`(u) = (ln(1 + u) - u) / u^2.
NUVAQ_INLINE F64x8 LnOfTwoParts(WithError<F64x8> s, auto tail) {
  const F64x8 n = Exponent(s.value);
  const F64x8 scale = AsFloat((uint64_t{2046} << 52) - (Bits(s.value) & kExponentBits64));  // 2^-n
  const ReducedSignificand64 m(Significand(s.value));
  const F64x8 m_rest = Fma(s.error, scale, m.rest);
  const F64x8 u = Fma(m_rest, m.r, m.u_head);
  const F64x8 low = Fma(tail(u), u * u, Fma(m_rest, m.r, Fma(n, m.kLn2Tail, m.ln_tail)));
  return (Fma(n, m.kLn2Head, m.ln_head) + m.u_head) + low;
}

// x^2 as a sum of terms of 53 bits, each far below the one before.
struct SquareTerms {
  F64x8 first, second, third, fourth;

  explicit NUVAQ_INLINE SquareTerms(F64x8 x) {
    const F64x8 a = Head26(x), b = Head26(x - a), c = (x - a) - b;
    first = a * a;
    second = 2.0 * (a * b);
    third = Fma(b, b, 2.0 * (a * c));
    fourth = Fma(c, c, 2.0 * (b * c));
  }
};

// x^2 + y^2 - 1 in two parts, for numbers near the unit circle.
NUVAQ_INLINE WithError<F64x8> SquaresBeyondOne(Magnitudes z) {
  const SquareTerms x(z.larger), y(z.smaller);
  const auto first = OrderedSum(x.first, y.first);
  const auto x_rest = OrderedSum(x.second, x.third), y_rest = OrderedSum(y.second, y.third);
  const auto a = ExactSum(first.value - 1.0, first.error);
  const auto b = ExactSum(a.value, x_rest.value);
  const auto c = ExactSum(b.value, y_rest.value);
  return {c.value, (((a.error + b.error) + c.error) + (x_rest.error + x.fourth)) +
                       (y_rest.error + y.fourth)};
}

// ln(1 + w) for |w| <= 1/16, with `tail`(w) = (ln(1 + w) - w) / w^2.
NUVAQ_INLINE F64x8 Log1pOfTwoParts(WithError<F64x8> w, auto tail) {
  return w.value + Fma(w.value * w.value, tail(w.value), w.error);
}

// ln(x^2 + y^2) in `lanes`, which are near the unit circle.
NUVAQ_INLINE F64x8 LnNearUnitCircle(Magnitudes z, Lanes8 lanes, auto tail) {
  const WithError<F64x8> w = SquaresBeyondOne(z);
  const F64x8 ln = Log1pOfTwoParts(w, tail);
  const Lanes8 tiny = lanes & (Abs(w.value + w.error) < kTinyExcess);
  if (tiny == 0) [[likely]]
    return ln;
  // There ln(1 + w) is w.
  const auto x2 = ExactProduct(z.larger, z.larger), y2 = ExactProduct(z.smaller, z.smaller);
  return Select(tiny, TinyExcess(x2, y2), ln);
}

// ---- Three accuracies ----

struct HighAccuracy {
  static NUVAQ_INLINE F64x8 LnOfNorm(Magnitudes z) {
    return LnOfTwoParts(SumOfSquares(z), ReducedSignificand64::Tail);
  }
  static NUVAQ_INLINE F64x8 Tail(F64x8 w) {
    return Horner(w, 0x1.7820e9766e2bp-4, -0x1.9d5cf64c0cd03p-4, 0x1.c71826ba0ddf7p-4,
                  -0x1.fffc27495ce53p-4, 0x1.24924a446d63p-3, -0x1.555556314a98ep-3,
                  0x1.9999999955b1dp-3, -0x1.ffffffffd7e87p-3, 0x1.5555555555584p-2,
                  -0x1.0000000000008p-1);
  }
  static NUVAQ_INLINE F64x8 Angle(F64x8 y, F64x8 x) {
    // The leading words of |y| and of the bounds decide about the interval.
    const F64x8 ay = AsFloat(Bits(y) & 0x7fffffff00000000);
    return VectorAtan2High(y, x, AtanInterval64f(ay, Abs(x)));
  }
};

struct MediumAccuracy {
  static NUVAQ_INLINE F64x8 LnOfNorm(Magnitudes z) {
    return LnOfTwoParts(SumOfSquares(z), [](F64x8 u) {
      return Horner(u, 0x1.1c14b148dc8dcp-3, -0x1.5538cce361ae5p-3, 0x1.99996a49acec3p-3,
                    -0x1.ffffffd84a062p-3, 0x1.555555554daabp-2, -0x1.ffffffffffffp-2);
    });
  }
  static NUVAQ_INLINE F64x8 Tail(F64x8 w) {
    return Horner(w, -0x1.9d43ee94fe2fcp-4, 0x1.cac65688071e1p-4, -0x1.fffc5bb8bc335p-4,
                  0x1.2490ad3e330cbp-3, -0x1.5555561f1e3e6p-3, 0x1.99999a2d22d18p-3,
                  -0x1.ffffffffdc885p-3, 0x1.555555554c16cp-2, -0x1.0000000000007p-1);
  }
  static NUVAQ_INLINE F64x8 Angle(F64x8 y, F64x8 x) {
    const F64x8 ay = Abs(y), ax = Abs(x);
    const auto [numerator, denominator, base] = FoldQuotient(ay, ax, ay < ax);
    return InQuadrant(AtanMedium64f(QuotientInRange(numerator, denominator)) + base, y, x);
  }
};

struct LowAccuracy {
  static NUVAQ_INLINE F64x8 LnOfNorm(Magnitudes z) {
    const F64x8 s = Fma(z.smaller, z.smaller, z.larger * z.larger);
    const F64x8 n = Exponent(s), m = Significand(s);
    // The nearest c, the upper one of two: with these bits set m never lies in their middle.
    constexpr double kShifter = 0x1p44 + 255;
    const F64x8 shifted = AsFloat(Bits(m) | 0x000003ff000003ff) + kShifter;
    const auto [ln_c, inverse_c] = TablePairs(kLnCenters64[0], Bits(shifted) & 0x1ff);
    const F64x8 u = (m - (shifted - kShifter)) * inverse_c;
    const F64x8 p = Horner(u, 0x1.5555856df3d52p-2, -0x1.0000180c4e9adp-1, 0x1.ffffffffff65dp-1);
    return Fma(u, p, Fma(n, Ln2<F64x8>::kHigh, ln_c));
  }
  static NUVAQ_INLINE F64x8 Tail(F64x8 w) {
    return Horner(w, -0x1.570ed54c3decep-3, 0x1.9b52e67c4d001p-3, -0x1.ffff296d2991fp-3,
                  0x1.5555025388a5ep-2, -0x1.000000065cc63p-1);
  }
  static NUVAQ_INLINE F64x8 Angle(F64x8 y, F64x8 x) {
    const F64x8 ay = Abs(y), ax = Abs(x);
    const auto [numerator, denominator, base] = FoldQuotient(ay, ax, ay < ax);
    // An estimate for 20 bits after the point is as good.
    const F64x8 estimate = ReciprocalEstimate(AsFloat(Bits(denominator) & 0xffffffff00000000));
    const F64x8 t = numerator * TripleDigits(denominator, estimate);
    return InQuadrant(AtanLow(t, base), y, x);
  }
};

// ---- Every other number ----

// ln |z| in extended precision, for finite parts. With a part beyond the range of the squares,
// x^2 + y^2 - 1 is tiny only beside a 1, where nothing cancels.
double LnOfModulus(double x, double y) {
  constexpr X87Extended kNearOne = 0x1.eb851eb851eb8p-6L;
  const double larger = std::max(x, y), smaller = std::min(x, y);
  const X87Extended x2 = X87Extended{larger} * larger, y2 = X87Extended{smaller} * smaller;
  const X87Extended sum = x2 + y2, excess = sum - 1;
  if (excess > kNearOne || excess < -kNearOne) {
    return static_cast<double>(0.5L * ScalarLnExtended(sum));
  }
  // What all roundings lost, without an error.
  const X87Extended y2_part = sum - x2;
  const X87Extended sum_error = (x2 - (sum - y2_part)) + (y2 - y2_part);
  const X87Extended w =
      excess + ((sum_error + ErrorOfSquare(larger, x2)) + ErrorOfSquare(smaller, y2));
  // ln(1 + w) / w, to 2^-56.8 of it
  const X87Extended p =
      Horner(w, 0xe3f8bc84117de984p-67L, -0x80354062efde2951p-66L, 0x924919f2d4991d50p-66L,
             -0xaaaaa1715f801c1bp-66L, 0xcccccccda9224723p-66L, -0x800000004bba21f4p-65L,
             0xaaaaaaaaaaa7910ap-65L, -0xfffffffffffeb04cp-65L, 0x8000000000000001p-63L);
  return static_cast<double>((p * 0.5L) * w);
}

// The same for finite parts, not both zero, but for the lanes where a bit could differ.
NUVAQ_INLINE F64x8 VectorLnOfModulus(Magnitudes z, Lanes8& rest) {
  // Very large and very small numbers are scaled, ln 2^n being added later.
  const F64x8 exponent = Exponent(z.larger);
  const F64x8 n = Select(Abs(exponent) < 100.0, 0.0, exponent);
  const F64x8 x = TimesPowerOfTwo(z.larger, -n), y = TimesPowerOfTwo(z.smaller, -n);
  // A part whose square is out of range counts beside a 1 alone, if at all.
  const Lanes8 tiny = y < 0x1p-400;
  rest = tiny & (z.larger == 1.0) & (0x1p-540 <= y);
  const C64x8 scaled = {x, Select(tiny, 0.0, y)};

  const TwoPart excess = FromUnitCircle(scaled);
  const TwoPart ln_power = ExactSum(n * kLn2High, n * kLn2Low);
  const TwoPart ln = Scale(Ln(SquaredModulus(scaled), excess), 0.5) + ln_power;
  // That function's polynomial near the unit circle; elsewhere it rounds the sum of squares.
  const F64x8 factor = Select(Abs(excess.value) <= 0.031, 0x1.4p-57, 0x1p-61);
  const F64x8 constant = Select(Abs(excess.value) <= 0.029, 0.0, 0x1.1p-64);
  return Round(ln, Fma(Abs(ln.value), factor, constant), rest);
}

// ln z in the lanes `rest`, for parts of every size and kind.
C64x8 VectorLnSpecial(C64x8 z, Lanes8& rest) {
  const Lanes8 special = IsSpecialForLn(z);
  const F64x8 im = Atan2Special(OrdinateOf(z), z.re, rest);
  Lanes8 left = 0;
  const F64x8 re = VectorLnOfModulus(Magnitudes(z), left);
  rest &= left & ~special;
  return {Select(special, LnOfSpecialModulus(z), re), im};
}

// The lanes in which the square of a part could leave the range.
NUVAQ_INLINE Lanes8 BeyondSquares(C64x8 z) {
  return OutsideRange<F64x8>(Abs(z.re), Abs(z.im), 0x1p-500, 0x1p500);
}

template <class Accuracy>
struct Ln64fc {
  using Guard = FpEnvironmentGuardX87Extended;

  static NUVAQ_INLINE C64x8 Compute(C64x8 z, Lanes8& rest) {
    const Magnitudes magnitudes(z);
    rest = BeyondSquares(z) | magnitudes.NearUnitCircle();
    return {0.5 * Accuracy::LnOfNorm(magnitudes), Accuracy::Angle(z.im, z.re)};
  }

  static NUVAQ_INLINE Lanes8 WorthCompute(C64x8 z) {
    return static_cast<Lanes8>(~BeyondSquares(z));
  }
  static C64x8 Second(C64x8 z, Lanes8& rest) {
    if ((rest & ~IsSpecialForLn(z)) == 0) {
      rest = 0;
      return {LnOfSpecialModulus(z), AngleOfAxis(OrdinateOf(z), z.re)};
    }
    const Lanes8 special = rest & BeyondSquares(z), near_unit_circle = rest & ~special;
    C64x8 y = z;
    if (near_unit_circle != 0) {
      const F64x8 ln = LnNearUnitCircle(Magnitudes(z), near_unit_circle, Accuracy::Tail);
      y = {0.5 * ln, Accuracy::Angle(z.im, z.re)};
    }
    rest = special;
    return special == 0 ? y : Select(special, VectorLnSpecial(z, rest), y);
  }

  static void Special(const Nuv64fc& z, Nuv64fc& y) {
    y = {LnOfModulus(__builtin_fabs(z.re), __builtin_fabs(z.im)), Atan2Special(z.im, z.re)};
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsLn_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Ln64fc<MediumAccuracy>>(From(src), To(dst), n);
}
NuvStatus nuvsLn_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Ln64fc<HighAccuracy>>(From(src), To(dst), n);
}
NuvStatus nuvsLn_64fc_A26(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Ln64fc<LowAccuracy>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
