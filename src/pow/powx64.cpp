// Powers of binary64 arrays to one exponent.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/exact_sum.h"
#include "numbers/exp2_pairs.h"
#include "pow/any_power.h"
#include "pow/chord_power.h"
#include "pow/fixed_powers.h"
#include "pow/positive_power.h"

namespace nuvaq {
namespace {

// Raises an array of binary64 numbers to one exponent y. The low method takes e^(y ln x) from a
// short logarithm and a table of chords. The medium and high ones share PowxExponent, which splits
// y log2 x into a multiple k of 1/128 and a small rest; they differ in how they sum the series of
// 2^rest. Compute marks the lanes it leaves to Second, and lists of exponents with their own
// kernels go to Powx beside the method.
struct PowxLow64f {
  double y;

  explicit PowxLow64f(double y) : y(NotTiny(y)) {}

  NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) const {
    // The chord at t = 0 begins at 1, and not below.
    static constexpr ChordTable kChordsFromOne = [] {
      // The change is made to a copy at compile time; kChords itself stays as PowxHigh32f uses it.
      ChordTable chords = kChords;
      chords.end[0] = 1;
      return chords;
    }();

    const F64x8 t =
        ShortLn(x, -0x1.0000148058ee1p-2, 0x1.55555555543c5p-2, -0x1.ffffffffff81fp-2) * y;
    // The bound is just below 1022 ln 2, about 708.396, which keeps e^t normal. A NaN in t is
    // marked too, as it is not less.
    rest = NotPositiveNormal(x) | NotLess(Abs(t), 0x1.6232bp+9);
    return ChordExp(t, kChordsFromOne);
  }
  F64x8 Second(F64x8 x, Lanes8& rest, Warnings& warnings) const {
    return AnyPower<PositivePowerRoundedOnce64f>(x, F64x8(y), rest, warnings);
  }
};

// Row j, for significands near 1 + j/1024: a reciprocal r with 23 bits, and what it takes from a
// logarithm in two parts.
constexpr double kLog2Reciprocals64[1025][4] = {
#include "pow/log2_reciprocals64.inc"
};

// y log2 x = k + rest, where k is a multiple of 1/128.
struct PowxExponent {
  F64x8 shifted;  // its lowest bits are those of 128 k
  F64x8 k;
  F64x8 rest;

  // Clearing 27 of the 52 fraction bits leaves 26 significant bits, so the product of two heads
  // fits into 53.
  static NUVAQ_INLINE F64x8 Head(F64x8 x) { return AsFloat(Bits(x) & ~uint64_t{0x7ffffff}); }

  NUVAQ_INLINE PowxExponent(F64x8 x, F64x8 y, Lanes8& left) {
    // Every row's r brings its significand near this one target. It is close to 1 / ln 2, so that
    // the linear term of log2 is v itself, without a multiplication.
    constexpr double kTarget = kLog2Reciprocals64[0][0];

    const U64x8 row = RoundedDigits<0, 11>(x);
    const auto [r, table_head, table_tail, none] = TableRows(kLog2Reciprocals64, row);
    // Rows from 512 on count as significands below 1, with the exponent one higher; row 1024 needs
    // its own bit in the test. For x = 0.999 the exponent is -1 and the row 1022, so n is 0 and no
    // large parts cancel next to x = 1.
    const F64x8 n = AddWhere(AnyBit(row, 512 | 1024), Exponent(x), 1.0);
    const auto product = ExactProduct(Significand(x), r);
    const F64x8 v = product.value - kTarget;

    // log2(1 + v / kTarget) is v and a small rest, which the series gives but for 2^-65 of it all.
    const auto sum = OrderedSum(n + table_head, v), next = OrderedSum(sum.value, product.error);
    const F64x8 tail = (next.error + sum.error) + table_tail;
    const F64x8 p = Horner(v + product.error, -0x1.b4ea0e9419f52p-6, 0x1.7a334ddfc9f86p-5,
                           -0x1.550472a8bb463p-4, 0x1.47fd462b3b816p-3, -0x1.62e4346694107p-2,
                           0x1.9c3a6966457eep-24, tail);
    const auto log2 = OrderedSum(next.value, p);

    const F64x8 y_head = Head(y), y_tail = y - y_head;
    const F64x8 log2_head = Head(log2.value), log2_tail = log2.value - log2_head;
    const F64x8 t = y_head * log2_head;  // exact
    const F64x8 t_tail = Fma(y_tail, log2_head, Fma(y_head, log2_tail, y_tail * log2_tail));
    // Only the product of the heads is tested, so the bound lies a little below 1022, where 2^t is
    // still normal.
    left = NotPositiveNormal(x) | NotLess(Abs(t), 0x1.fefffp+9);

    // Numbers from 2^45 to 2^46 are 1/128 apart, so the sum rounds t to that grid. The factor 1.5
    // keeps negative t in the same range. For t = -0.25 the low seven bits are 96, since -32 + 128
    // = 96.
    const F64x8 kToSteps = 0x1.8p45;
    shifted = t + kToSteps, k = shifted - kToSteps;
    rest = (t_tail + y * log2.error) + (t - k);
  }
};

// The series of 2^r, r^5 first: |r| is below 1/250, and the terms left out are below 2^-60.
constexpr double kE5 = 0x1.5d87fe78a6731p-10, kE4 = 0x1.3b2ab6fba4e77p-7,
                 kE3 = 0x1.c6b08d704a0bfp-5, kE2 = 0x1.ebfbdff82c58ep-3, kE1 = 0x1.62e42fefa39efp-1;

struct PowxMedium64f : PowxLow64f {
  using PowxLow64f::PowxLow64f;

  NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) const {
    const PowxExponent t(x, y, rest);
    const F64x8 r = t.rest, step = TablePairs(kExp2Pairs64[0], Bits(t.shifted) & 127).c0;
    // The step holds the fraction of k, so only k rounded down may count here: k = -0.25 takes
    // 2^(96/128) and the power 2^-1.
    const F64x8 power = TimesPowerOfTwo(step, t.k);
    return Fma(Horner(r, kE5, kE4, kE3, kE2, kE1), power * r, power);
  }
};

struct PowxHigh64f : PowxLow64f {
  using PowxLow64f::PowxLow64f;

  // The terms are added from the smallest to the largest.
  NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) const {
    const PowxExponent t(x, y, rest);
    const F64x8 r = t.rest, r2 = r * r;
    const auto [step, step_tail] = TablePairs(kExp2Pairs64[0], Bits(t.shifted) & 127);
    // The table's step_tail, what step lacks, is of the size of the smallest terms and joins them
    // before step itself is added.
    const F64x8 smallest = Fma(r, kE5, kE4) * (r2 * r2) * step + step_tail;
    const F64x8 middle = Fma(r, kE3, kE2) * r2 * step;
    return TimesPowerOfTwo(((smallest + middle) + kE1 * r * step) + step, t.k);
  }
};

constexpr FixedPower<Nuv64f> kMediumPowers[] = {{0.5, kernels::nuvsSqrt_64f_A50},
                                                {-0.5, kernels::nuvsInvSqrt_64f_A50},
                                                {1.5, kernels::nuvsPow3o2_64f_A50}};
constexpr FixedPower<Nuv64f> kHighPowers[] = {{-1, kernels::nuvsInv_64f_A50},
                                              {0.5, kernels::nuvsSqrt_64f_A53},
                                              {-0.5, kernels::nuvsInvSqrt_64f_A53},
                                              {1.5, kernels::nuvsPow3o2_64f_A53}};
constexpr FixedPower<Nuv64f> kLowPowers[] = {{0.5, kernels::nuvsSqrt_64f_A26},
                                             {-0.5, kernels::nuvsInvSqrt_64f_A26},
                                             {1.5, kernels::nuvsPow3o2_64f_A26},
                                             {Nuv64f{1} / 3, kernels::nuvsCbrt_64f_A26},
                                             {-Nuv64f{1} / 3, kernels::nuvsInvCbrt_64f_A26},
                                             {Nuv64f{2} / 3, kernels::nuvsPow2o3_64f_A26}};

}  // namespace

namespace kernels {

NuvStatus nuvsPowx_64f_A50(const Nuv64f* src, Nuv64f y, Nuv64f* dst, int32_t n) {
  return Powx<PowxMedium64f>(src, y, dst, n, kTrivialPowers<Nuv64f>,
                             kProducts<Nuv64f, Run<PowxReciprocal>>, kMediumPowers);
}
// No products are passed here; the exponent -1 stands in kHighPowers instead.
NuvStatus nuvsPowx_64f_A53(const Nuv64f* src, Nuv64f y, Nuv64f* dst, int32_t n) {
  return Powx<PowxHigh64f>(src, y, dst, n, kTrivialPowers<Nuv64f>, kHighPowers);
}
NuvStatus nuvsPowx_64f_A26(const Nuv64f* src, Nuv64f y, Nuv64f* dst, int32_t n) {
  return Powx<PowxLow64f>(src, y, dst, n, kTrivialPowers<Nuv64f>,
                          kProducts<Nuv64f, nuvsInv_64f_A26>, kLowPowers);
}

}  // namespace kernels
}  // namespace nuvaq
