#include <array>

#include "complex/extended/bits.h"
#include "complex/extended/extended.h"
#include "complex/extended/trig_reduction.h"

namespace nuvaq {
namespace {

constexpr X87Extended kGrid = 0x1.8p48L;  // rounds to multiples of 2^-15

// tan r = r (1 + t1 r^2 + t2 r^4 + ...) for |r| < pi/64
constexpr X87Extended kTan1 = 0xaaaaaaaaaaaaaaabp-65L;
constexpr X87Extended kTan2 = 0x88888888888889bcp-66L;
constexpr X87Extended kTan3 = 0xdd0dd0dd0d75e827p-68L;
constexpr X87Extended kTan4 = 0xb327a4464a5bed85p-69L;
constexpr X87Extended kTan5 = 0x9136fbf9450380c3p-70L;
constexpr X87Extended kTan6 = 0xec1acdfa377c81f7p-72L;

// -cot r = -1/r + r (t1 + k2 r^2 + k3 r^4 + ...)
constexpr X87Extended kCot2 = 0xb60b60b60b60b60cp-69L;
constexpr X87Extended kCot3 = 0x8ab355e008aafd63p-72L;
constexpr X87Extended kCot4 = 0xddebbc99bfaa9234p-76L;
constexpr X87Extended kCot5 = 0xb35477029ef47093p-79L;
constexpr X87Extended kCot6 = 0x915b6ceadec1e375p-82L;

// Smaller arguments need no reduction and fewer terms: from 2^-12, from 2^-19 and from 2^-75.
constexpr X87Extended kMiddleTan1 = 0xaaaaaaaaaaaaaaabp-65L;
constexpr X87Extended kMiddleTan2 = 0x8888888888888889p-66L;
constexpr X87Extended kMiddleTan3 = 0xdd0dd0dd0da37ad5p-68L;
constexpr X87Extended kMiddleTan4 = 0xb327ad54e4ae415dp-69L;
constexpr X87Extended kShortTan1 = 0xaaaaaaaaaaaaa736p-65L;
constexpr X87Extended kShortTan2 = 0x888888bfcc6b5d1ap-66L;
constexpr X87Extended kSingleTan1 = 0xaaaaaaaaab333444p-65L;

// The angles a = j * pi/64, each value as a head of 24 bits and the rest. (That of -cot pi/4 is
// zero but for a trace.)
struct TanEntry {
  double tan, tan_rest;
  double sum, sum_rest;  // tan a + cot a
  double negated_cot, negated_cot_rest;

  constexpr TanEntry operator-() const {
    return {-tan, -tan_rest, -sum, -sum_rest, -negated_cot, -negated_cot_rest};
  }
};
constexpr int kTanAngles = 16;
constexpr TanEntry kPositiveAngles[kTanAngles] = {
#include "complex/extended/tan_table.inc"
};
constexpr auto kTanTable = [] {  // j = -16 to 16
  std::array<TanEntry, 2 * kTanAngles + 1> table{};
  for (int j = 1; j <= kTanAngles; ++j) {
    table[kTanAngles + j] = kPositiveAngles[j - 1];
    table[kTanAngles - j] = -kPositiveAngles[j - 1];
  }
  return table;
}();
constexpr X87Extended k64OverPi = 0xa2f9836e4e44152ap-59L;
constexpr double kPi64High = 0x1.921fb544p-5L;  // 31 bits
constexpr double kPi64Low = 0x1.0b4611a626331p-39L;

// The series of tan r / r - 1 in z = r^2, its odd and its even powers.
X87Extended OddTerms(X87Extended z) {
  const X87Extended w = z * z;
  return z * (kTan1 + w * (kTan3 + kTan5 * w));
}
X87Extended EvenTerms(X87Extended z) {
  const X87Extended w = z * z;
  return w * (kTan2 + w * (kTan4 + kTan6 * w));
}

// -1/d, the error of the quotient made good.
X87Parts NegatedReciprocal(const X87Parts& d) {
  const X87Extended quotient = -1 / d.Sum();
  const X87Parts q = Split(quotient, kSplitAt16);
  const X87Extended error = (d.low * quotient + d.high * q.low) + (d.high * q.high + 1);
  return {q.high, q.low + error * quotient};
}

X87Extended TanNearZero(const X87Parts& r) {
  const X87Extended sum = r.Sum();
  const X87Extended z = sum * sum;
  const X87Parts series = Split(OddTerms(z) + EvenTerms(z), kSplitAt16);
  const X87Extended product = series.high * r.high;
  const X87Extended head = r.high + product;
  return head + (((r.high - head) + product) + ((series.low * sum + series.high * r.low) + r.low));
}

X87Extended NegatedCotNearZero(const X87Parts& r) {
  const X87Extended sum = r.Sum();
  const X87Extended z = (r.low * sum + r.high * r.low) + r.high * r.high;
  const X87Extended w = z * z;
  const X87Extended series =
      sum * (kTan1 + w * (kCot3 + kCot5 * w)) + sum * z * (kCot2 + w * (kCot4 + kCot6 * w));
  const X87Parts reciprocal = NegatedReciprocal(r);
  return (series + reciprocal.low) + reciprocal.high;
}

// tan(a + s) = tan a - (tan a + cot a) t / (t - cot a) with t = tan s
X87Extended TanFromTable(const TanEntry& a, const X87Parts& s) {
  const X87Extended sum = s.Sum();
  const X87Extended z = sum * sum;
  const X87Parts series = Split(OddTerms(z) + EvenTerms(z), kSplitAt16);
  const X87Extended rest = (series.low * sum + series.high * s.low) + s.low;
  const X87Extended head = s.high + series.high * s.high;
  const X87Extended t_high = Head(head + rest, kSplitAt16);
  const X87Extended t_low = (head - t_high) + rest;

  const X87Extended numerator_low = (t_high + t_low) * a.sum_rest + a.sum * t_low;
  const X87Extended numerator = a.sum * t_high;
  const X87Parts q = NegatedReciprocal({t_high + a.negated_cot, t_low + a.negated_cot_rest});
  const X87Extended product = q.high * numerator;
  const X87Extended result = product + a.tan;
  return (((q.low * (numerator + numerator_low) + numerator_low * q.high) + a.tan_rest) +
          (product - (result - a.tan))) +
         result;
}

// -cot(a + s) = -cot a + (tan a + cot a) t / (tan a + t) with t = tan s
X87Extended NegatedCotFromTable(const TanEntry& a, const X87Parts& s) {
  const X87Extended sum = s.Sum();
  const X87Extended z = (s.low * sum + s.high * s.low) + s.high * s.high;
  const X87Extended t_low = s.low + (EvenTerms(z) * sum + OddTerms(z) * sum);
  const X87Extended t = s.high + t_low;

  const X87Extended product_low = t * a.sum_rest + a.sum * t_low;
  const X87Extended product = a.sum * s.high;
  const X87Extended numerator = RoundToGrid(product + product_low, kGrid);
  const X87Extended numerator_low = (product - numerator) + product_low;

  const X87Extended d_low = t_low + a.tan_rest;
  const X87Extended d = s.high + a.tan;
  const X87Extended quotient = 1 / (d + d_low);
  const X87Extended q = RoundToGrid(quotient, kGrid);
  const X87Extended error = (d_low * quotient + d * (quotient - q)) + (d * q - 1);
  const X87Extended q_low = (quotient - q) - quotient * error;
  return ((q_low * (numerator + numerator_low) + numerator_low * q) + a.negated_cot_rest) +
         (q * numerator + a.negated_cot);
}

// For |x| < 2^-10.
X87Extended SmallTan(X87Extended x, int exponent) {
  const X87Extended z = x * x;
  const X87Extended w = z * z;
  if (exponent >= -12) {
    return x + x * (z * (kMiddleTan1 + kMiddleTan3 * w) + w * (kMiddleTan2 + kMiddleTan4 * w));
  }
  if (exponent >= -19) return x + ((kShortTan1 + kShortTan2 * z) * z) * x;
  if (exponent >= -75) return x + (kSingleTan1 * z) * x;
  return x;
}

}  // namespace

X87Extended ScalarTanExtended(X87Extended x) {
  const X87Bits bits = ToBits(x);
  if (bits.ExponentField() == kX87SpecialExponent) return bits.IsNan() ? x : kX87QuietNan;
  if (bits.Exponent() < -10) return SmallTan(x, bits.Exponent());

  const X87Extended sign = SignFactor(bits.Negative());
  const OctantRemainder reduced = ReduceToOctant(x * sign);
  const X87Extended head = Head(reduced.rest.value, kSplitAt16);
  const X87Parts r = {head, (reduced.rest.value - head) + reduced.rest.error};
  const bool cotangent = (reduced.octant + 1) & 2;

  const int j = static_cast<int>(r.Sum() * k64OverPi);
  if (j == 0) return sign * (cotangent ? NegatedCotNearZero(r) : TanNearZero(r));
  // The products are binary64 ones; the first is exact.
  const X87Parts s = {r.high - j * kPi64High, r.low - j * kPi64Low};
  const TanEntry& entry = kTanTable[kTanAngles + j];
  return sign * (cotangent ? NegatedCotFromTable(entry, s) : TanFromTable(entry, s));
}

}  // namespace nuvaq
