/*
 * Computes x^y for whole vectors, carrying the logarithm and its product with y in more than one
 * part, so that a large exponent doesn't magnify rounding errors. Tables shrink the significand,
 * Log2 finishes the logarithm with a polynomial, the product is cut into steps of 1/128 and a
 * small rest, and ScaledSum puts the power together. Both binary64 variants share one template;
 * binary32 has a path of its own and one through binary64. Nothing here tests for x that is zero,
 * negative or not finite.
 */
#include "pow/positive_power.h"

#include "numbers/binary64.h"
#include "numbers/exact_sum.h"
#include "numbers/exp2_pairs.h"
#include "numbers/table_rows.h"

namespace nuvaq {
namespace {

// x^y = 2^(y log2 x). In three stages the significand is multiplied by short reciprocals, whose
// logarithms are in tables, until it lies next to a constant c near 1/ln 2: log2(1 + v/c) is v and
// a small rest.

template <class Vector>
struct Stage {
  Vector reciprocal;
  // Minus the logarithm of the reciprocal, to undo the multiplication. Nothing else adds log2 c,
  // so the stages' terms must include it.
  Vector log2;
  Vector log2_tail;
};

// log2 x in two parts. `sum` is that of the tables' terms and v, with what it lacks; `product` the
// significand m times the stages' reciprocals r, rounded at each stage.
template <class Vector>
NUVAQ_INLINE WithError<Vector> Log2(WithError<Vector> sum, Vector tail, Vector m, Vector r,
                                    Vector product, Vector target, Vector c4, Vector c3, Vector c2,
                                    Vector c1) {
  // The stages round their products, and this brings back the difference, provided that r itself
  // is exact. It enters v and, since `sum` holds only product - target, also the last sum below.
  const Vector lost = Fms(m, r, product);
  const Vector v = (product - target) + lost;
  const auto high = OrderedSum(sum.value, v * HornerInRoundedSteps(v, c4, c3, c2, c1));
  const auto log2 = OrderedSum(high.value, tail + (lost + sum.error));
  return {log2.value, high.error + log2.error};
}

// (step + rest) 2^floor(k)
template <bool kOneRounding, class Vector>
NUVAQ_INLINE Vector ScaledSum(Vector step, Vector rest, Vector k) {
  constexpr float kLeastExponent = std::is_same_v<Vector, F32x16> ? -126 : -1022;
  const Vector sum = step + rest;
  const Vector result = TimesPowerOfTwo(sum, k);
  // Most digits of a subnormal result are left: what the sum has lost may decide.
  const Vector exponent = Exponent(sum) + RoundToIntegral<kDown>(k);
  // Example for binary32: a result with exponent -130 takes the careful way, -126 is normal, and
  // -140 has so few digits left that the plain scaling serves.
  const auto subnormal = (kLeastExponent - 10 <= exponent) & (exponent < kLeastExponent);
  if (subnormal == 0) return result;
  const Halves<Vector> halves(sum);
  // step - sum + rest is what the first addition lost. With one rounding, the scaled high half is
  // exact and only scaling the low part rounds; otherwise their sum is rounded to full digits
  // first and the scaling rounds again.
  const Vector low = (rest + (step - sum)) + halves.low;
  return Select(subnormal,
                kOneRounding ? TimesPowerOfTwo(halves.high, k) + TimesPowerOfTwo(low, k)
                             : TimesPowerOfTwo(halves.high + low, k),
                result);
}

// Columns of 16 entries.
struct Stage32 {
  alignas(64) float reciprocal[16];
  alignas(64) float log2[16];
  alignas(64) float log2_tail[16];

  Stage<F32x16> operator[](U32x16 i) const {
    return {Lookup(i, reciprocal), Lookup(i, log2), Lookup(i, log2_tail)};
  }
};
constexpr Stage32 kStages32[3] = {
#include "pow/log2_stages32.inc"
};

// Rows of a reciprocal and its logarithm in two parts.
constexpr struct {
  // Rounding may carry a significand just below 2 up to index 32, hence 33 rows and not 32;
  // likewise 129.
  double first[33][4], second[33][4], third[129][4];
} kStages64 = {
#include "pow/log2_stages64.inc"
};

template <bool kOneRounding>
NUVAQ_INLINE F64x8 Power64f(F64x8 x, F64x8 y) {
  constexpr double kTarget = 0x1.715474p+0;

  const F64x8 m = Significand(x);
  const U64x8 i = RoundedDigits<0, 6>(m);
  const auto first = TableRows(kStages64.first, i);
  const F64x8 m1 = first.c0 * m;
  const auto second = TableRows(kStages64.second, RoundedDigits<4, 6>(m1));
  const F64x8 m2 = m1 * second.c0;
  const auto third = TableRows(kStages64.third, RoundedDigits<8, 8>(m2));
  const F64x8 m3 = m2 * third.c0;

  // From index 16, about m = 1.5, the number counts as m/2 with the next exponent. For x = 0.99
  // the exponent -1 becomes 0, so that no -1 has to cancel a logarithm near 1.
  const F64x8 n = AddWhere(AnyBit(i, 16 | 32), Exponent(x), 1.0);
  // No error is kept for the sum of n and the three table terms, so these must be short enough to
  // add exactly.
  const auto sum = OrderedSum(n + first.c1 + second.c1 + third.c1, m3 - kTarget);
  const F64x8 tail = second.c2 + third.c2 + first.c2;
  const F64x8 r = first.c0 * second.c0 * third.c0;
  const auto log2 = Log2<F64x8>(sum, tail, m, r, m3, kTarget, -0x1.550472a9012d8p-4,
                                0x1.47fd462b6dee1p-3, -0x1.62e4346694107p-2, 0x1.9c3a6966457e8p-24);

  const Halves<F64x8> a(log2.value), b(y);
  // Exact, as each factor has about half the digits.
  const F64x8 product = a.high * b.high;
  const F64x8 rest = a.high * b.low + (a.low * b.high + a.low * b.low);

  // Numbers of this size are spaced 1/128 apart, so the addition rounds to steps and leaves their
  // count in the low bits. For a product of 3.3 it is 422: k = 3.296875, the table index is 422 &
  // 127 = 38, floor(k) = 3 and z is about 0.003.
  const F64x8 kToSteps = 0x1.8p45, shifted = product + kToSteps;
  const F64x8 k = shifted - kToSteps;
  const F64x8 z = (y * log2.error + rest) + (product - k);
  const F64x8 growth =
      z * HornerInRoundedSteps(z, 0x1.5d87fe78a6731p-10, 0x1.3b2ab6fba4e77p-7, 0x1.c6b08d704a0cp-5,
                               0x1.ebfbdff82c58fp-3, 0x1.62e42fefa39efp-1);
  const auto step = TablePairs(kExp2Pairs64[0], Bits(shifted) & 127);
  return ScaledSum<kOneRounding>(step.c0, step.c0 * growth + step.c1, k);
}

}  // namespace

F32x16 PositivePower32f(F32x16 x, F32x16 y) {
  // The last coefficient depends on this constant: it is 1/(c ln 2) - 1, here 1.442695 / 1.441406
  // - 1 = 0.000894. Change both together.
  constexpr float kTarget = 0x1.71p+0f;

  const F32x16 m = Significand(x);
  const U32x16 i = RoundedDigits<0, 4>(m);
  const auto first = kStages32[0][i];
  const F32x16 m1 = first.reciprocal * m;
  const auto second = kStages32[1][RoundedDigits<2, 4>(m1)];
  const F32x16 m2 = m1 * second.reciprocal;
  const auto third = kStages32[2][RoundedDigits<4, 5>(m2)];
  const F32x16 m3 = m2 * third.reciprocal;

  const F32x16 n = AddWhere(AnyBit(i, 4 | 8), Exponent(x), 1.0f);
  // Binary32 has too few digits for exact sums here, so each addition's error is kept for the
  // tail.
  const auto s1 = OrderedSum(n, first.log2), s2 = OrderedSum(s1.value, second.log2),
             s3 = OrderedSum(s2.value, third.log2), sum = OrderedSum(s3.value, m3 - kTarget);
  const F32x16 tail =
      (((s1.error + s2.error) + s3.error) + first.log2_tail + second.log2_tail) + third.log2_tail;
  const F32x16 r = first.reciprocal * second.reciprocal * third.reciprocal;
  const auto log2 = Log2<F32x16>(sum, tail, m, r, m3, kTarget, -0x1.563d42p-4f, 0x1.48ded2p-3f,
                                 -0x1.6386bap-2f, 0x1.d4c6d2p-11f);

  const Halves<F32x16> a(log2.value), b(y);
  // The cross terms must join the product before k is chosen: near 2^8 they can reach some 2^-4,
  // which is eight steps, and z would leave the polynomial's range.
  const auto product = OrderedSum(a.high * b.high, a.low * b.high + a.high * b.low);
  const F32x16 rest = a.low * b.low + product.error;

  const F32x16 kToSteps = 0x1.8p16f, shifted = product.value + kToSteps;
  const F32x16 k = shifted - kToSteps;
  const F32x16 z = (y * log2.error + rest) + (product.value - k);
  // 2^z - 1
  const F32x16 growth = z * HornerInRoundedSteps(z, 0x1.c6b08ep-5f, 0x1.ebfbep-3f, 0x1.62e43p-1f);
  const auto step = TablePairs(kExp2Pairs32<22>.row, Bits(shifted) & 127);
  return ScaledSum<false>(step.c0, step.c0 * growth + step.c1, k);
}

F64x8 PositivePower64f(F64x8 x, F64x8 y) { return Power64f<false>(x, y); }
F64x8 PositivePowerRoundedOnce64f(F64x8 x, F64x8 y) { return Power64f<true>(x, y); }
// Overflow and the rounding of subnormal results are left to Narrow. While |y log2 x| is below
// 2^8, the binary64 power is a normal number.
F32x16 PositivePowerThrough64f(F32x16 x, F32x16 y) {
  const F64x16 a = Widen(x), b = Widen(y);
  return Narrow({PositivePower64f(a.low, b.low), PositivePower64f(a.high, b.high)});
}

}  // namespace nuvaq
