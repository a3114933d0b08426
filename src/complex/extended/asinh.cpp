// Inverse hyperbolic sine and cosine in x87 extended precision: ln(a + sqrt(a^2 + 1)) and
// ln(a + sqrt(a^2 - 1)), the sum carried in two parts, and series near 0 and near 1.
#include "complex/extended/bits.h"
#include "complex/extended/extended.h"
#include "complex/extended/log_method.h"
#include "complex/extended/series.h"

namespace nuvaq {
namespace {

// The exponent of the argument picks the method. Small asinh arguments go to odd series, and acosh
// arguments below 1.25 to sqrt(2 t) times a series in t = a - 1. The middle range forms a +
// sqrt(a^2 + 1) or a + sqrt(a^2 - 1) as a short high part and a low part, and LogOfSum takes both.
// For huge arguments the 1 no longer counts, and the result is ln(2 a), with the doubling done on
// the exponent.
constexpr X87Extended kGrid = 0x1.8p52L;  // rounds to multiples of 2^-11

// asinh passes this table to both logarithm calls; acosh calls the same functions without it.
constexpr LogPairs kLogPairsLowFirst = {
#include "complex/extended/log_pairs_low_first.inc"
};

// asinh(x) for |x| < 0.5
constexpr OddSeries<10> kAsinhSeries = {
    .c1_head = -0x1.554p-3L,
    .c2_head = 0x1.334p-4L,
    .odd = {-0xda3c78a1ee10aeebp-74L, -0xc050eac5b7611b9fp-72L, -0x93d963226e9d4700p-71L,
            -0xbbc27127575f33f5p-71L, -0xef9b4cac46a5d68cp-71L, -0x9fef23adfcd5b9b2p-70L,
            -0xe4ccccc53b2b6dadp-70L, -0xb745d1745ab65679p-69L, -0xb6db6db6db6d7cdfp-68L,
            -0xaaaaaaaaaaaaa4f4p-78L},
    .even = {0xc9fd6fafca065956p-76L, 0xf35a46e95bc481a0p-73L, 0xfa949a9ee7d10b83p-72L,
             0xa776d37fa072b97fp-71L, 0xd332bf3bf70c20a7p-71L, 0x89777282fb20a5dcp-70L,
             0xbd43c3590b394cc2p-70L, 0x8e276275f0d8b153p-69L, 0xf8e38e38e37a660cp-69L,
             -0xccccccccccda1199p-80L},
};
constexpr ShortOddSeries kShortAsinhSeries = {
    .long_c1 = -0xaaaaaaaaaaaaaaa2p-66L,
    .long_c2 = 0x9999999999873740p-67L,
    .long_c3 = -0xb6db6da49d1129bep-68L,
    .long_c4 = 0xf8db343a637318e8p-69L,
    .short_c1 = -0xaaaaaaaaaaaa81f4p-66L,
    .short_c2 = 0x999998f9999a2624p-67L,
    .cubic_c1 = -0xaaaaaaaaa4e81b4fp-66L,
};

// acosh(1 + t)/sqrt(2 t) = 1 + c1 t + c2 t^2 + ...: six terms for t < 2^-9, and fourteen for
// t < 1/4, of which the first two have short heads.
constexpr X87Extended kAcoshOdd[] = {-0xb7459d8ab016d1dfp-74L, -0xb6db6db6daa3489ap-71L,
                                     -0xaaaaaaaaaaaaaaabp-67L};
constexpr X87Extended kAcoshEven[] = {0x8daf81641fdbbd0cp-75L, 0xf8e38e2ce9bd3dc5p-73L,
                                      0x99999999999991fcp-69L};
// These heads are short, so that their products with the 12-bit part of t are exact. The last
// entries of the two tables below are their tails: -0x1.556p-4 is about -0.0833435, and
// 0xaaaaaaaaaaaabbe2p-80 adds 0.0000102 to reach -1/12.
constexpr X87Extended kLongAcoshHead1 = -0x1.556p-4L;
constexpr X87Extended kLongAcoshHead2 = 0x1.334p-6L;
constexpr X87Extended kLongAcoshOdd[] = {-0x982dd8ff30af193dp-84L, -0xee295c159ca77461p-82L,
                                         -0x9fed354b60b23f86p-79L, -0xe4cccb455ff1265ep-77L,
                                         -0xb745d17431b06dd9p-74L, -0xb6db6db6db6c967fp-71L,
                                         0xaaaaaaaaaaaabbe2p-80L};
constexpr X87Extended kLongAcoshEven[] = {0x91554e2c4d5a887bp-86L, 0xca8f37d942ddc7f5p-83L,
                                          0x896152b0b2798ecdp-80L, 0xbd43a3967b917d2dp-78L,
                                          0x8e27626f5b60166ap-75L, 0xf8e38e38e2ccb7cap-73L,
                                          -0xccccccccccee51bbp-82L};

// u + sqrt(u^2 + one) for 0.5 <= u < 32, where `one` is 1 or -1
X87Parts SumWithRoot(X87Extended u, X87Extended one) {
  // For u < 32 the grid leaves u_high at most 16 bits, 5 before the point and 11 after it, so
  // u_high * u_high + one is exact.
  const X87Extended u_high = RoundToGrid(u, kGrid);
  const X87Extended u_low = u - u_high;
  const X87Parts square = {u_high * u_high + one, u * u_low + u_low * u_high};
  const X87Extended root = ScalarSqrtExtended(square.low + square.high);
  // RefineRoot takes one Newton step, (root + square / root) / 2, and returns it less the head.
  // The root it divides by is not 0, because acosh comes here only from 1.25 up.
  const X87Parts parts = RefineRoot(square, root, RoundToGrid(root, kGrid));
  return {parts.high + u_high, parts.low + u_low};
}

// The same from 32 up: 2 u and a small rest, which is sqrt(u^2 + one) - u.
X87Parts SumWithRootOfLarge(X87Extended u, X87Extended one, int exponent) {
  const X87Extended twice = u + u;
  const X87Parts parts = Split(twice, kSplitAt32);
  X87Extended divisor = twice;
  // The rest equals one / (sqrt(u^2 + one) + u), which avoids subtracting two nearly equal
  // numbers. The larger u, the coarser the divisor may be: at 2^18, taking 2 u alone changes the
  // rest by about 1/(8 u^3) = 2^-57, which is 2^-76 of the sum.
  if (exponent < 11) {
    const X87Extended square = one > 0 ? u * u + 1 : (u - 1) * (1 + u);
    divisor = ScalarSqrtExtended(square) + u;
  } else if (exponent < 18) {
    divisor = twice + one / twice;
  }
  return {parts.high, one / divisor + parts.low};
}

// acosh(1 + t) for 0 < t < 0.25
X87Extended AcoshNearOne(X87Extended t) {
  // With 12 bits at most in the root's head, its square is exact inside RefineRoot. t must not be
  // 0, since the root is a divisor there.
  const X87Parts parts = Split(t, kSplitAt12);
  const X87Extended first_root = ScalarSqrtExtended(t + t);
  const X87Parts root = RefineRoot({parts.high + parts.high, parts.low + parts.low}, first_root,
                                   Head(first_root, kSplitAt12));
  const X87Extended refined_root = root.high + root.low;
  if (t < 0x1p-9L) {
    const X87Extended w = t * t;
    const X87Extended rise = t * Horner(w, kAcoshOdd) + w * Horner(w, kAcoshEven);
    return root.high + (root.low + refined_root * rise);
  }
  const X87Extended square_high = parts.high * parts.high;
  const X87Extended square_low = t * parts.low + parts.high * parts.low;
  const X87Extended w = square_low + square_high;
  const X87Extended sum = kLongAcoshHead2 * square_high + kLongAcoshHead1 * parts.high;
  // high is a multiple of 2^-11 below 2^-5 in magnitude, so its product with the short root.high
  // is exact. What the rounding dropped returns in low as sum - high.
  const X87Extended high = RoundToGrid(sum, kGrid);
  const X87Extended low = (((t * Horner(w, kLongAcoshOdd) + w * Horner(w, kLongAcoshEven)) +
                            kLongAcoshHead2 * square_low) +
                           kLongAcoshHead1 * parts.low) +
                          (sum - high);
  return (root.high + high * root.high) + ((refined_root * low + high * root.low) + root.low);
}

}  // namespace

X87Extended ScalarAsinhExtended(X87Extended a) {
  const X87Bits bits = ToBits(a);
  const int exponent = bits.Exponent();
  if (exponent < -7) return kShortAsinhSeries(a, exponent);
  if (exponent < -1) return kAsinhSeries(a, 0x1.8p53L);
  if (bits.ExponentField() == kX87SpecialExponent) return a;
  const X87Extended sign = SignFactor(bits.Negative());
  // ln(2 u) differs from asinh(u) by about 1/(4 u^2), here at most 2^-78.
  if (exponent >= 38) {
    return sign * LogOfSignificand(bits.significand, exponent + 1, kGrid, kLogPairsLowFirst);
  }
  const X87Extended u = a * sign;
  const X87Parts sum = exponent < 5 ? SumWithRoot(u, 1) : SumWithRootOfLarge(u, 1, exponent);
  return sign * LogOfSum(sum.high, sum.low, kLogPairsLowFirst);
}

X87Extended ScalarAcoshExtended(X87Extended a) {
  const X87Bits bits = ToBits(a);
  const int exponent = bits.Exponent();
  // Takes out all values below 1, negative zero included, and the infinities and NaNs. NaNs and
  // +infinity are returned as they are; the others give a quiet NaN.
  if (bits.Negative() || exponent < 0 || exponent > kX87Bias) {
    return bits.IsNan() || a > 1 ? a : kX87QuietNan;
  }
  // a - 1 is exact in this range. The test for 1 keeps t = 0 out of AcoshNearOne, where 0/0 would
  // give a NaN.
  if (a < 1.25L) return a == 1 ? 0 : AcoshNearOne(a - 1);
  if (exponent >= 34) return LogOfSignificand(bits.significand, exponent + 1, kGrid);
  const X87Parts sum = exponent < 5 ? SumWithRoot(a, -1) : SumWithRootOfLarge(a, -1, exponent);
  return LogOfSum(sum.high, sum.low);
}

}  // namespace nuvaq
