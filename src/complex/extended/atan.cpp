// Arc tangents in x87 extended precision. An argument is reduced by the nearest angle of a table,
// whose tangent z is a multiple of 1/128: atan(u/w) = atan(z) + atan((u - z w) / (w + z u)). The
// table covers [0, pi], so that an entry's index also holds the quadrant.
#include "complex/extended/angle_table.h"
#include "complex/extended/angles.h"
#include "complex/extended/bits.h"
#include "complex/extended/extended.h"
#include "complex/extended/series.h"

namespace nuvaq {
namespace {

// Both functions reduce the angle to a table entry plus a small residual arc tangent, and take
// shorter routes when the quotient is very small or very large. On the table route NearestTangent
// picks z and the index, Invert gives the reciprocal of the denominator in two parts, and the
// residual quotient is carried as q_high + q_low, to which the series adds what atan(q) has beyond
// q. Signs are taken off first and multiplied back last.
constexpr AngleEntry kHalfPiAngle = kAngles[kHalfPiIndex];
constexpr AngleEntry kPiAngle = kAngles[kPiIndex];

constexpr ShortOddSeries kSeries = {
    .long_c1 = -0xaaaaaaaaaaaaaa90p-65L,
    .long_c2 = 0xcccccccccc9ba8e3p-66L,
    .long_c3 = -0x9249247c9586e873p-66L,
    .long_c4 = 0xe38521d9d93223acp-67L,
    .short_c1 = -0xaaaaaaaaaaaa5cabp-65L,
    .short_c2 = 0xcccccbba83a9592ep-66L,
    .cubic_c1 = -0xaaaaaaaaa2aaaaabp-65L,
};

constexpr X87Extended kStepsPerUnit = 128;
constexpr X87Extended kToInteger = 0x1.8p63L;

// Of the quotient of two magnitudes, the nearest tangent in the table.
struct TableTangent {
  uint32_t index;
  X87Extended value;
};

// Near 1.5 * 2^63 neighbouring values are 1 apart, so the addition rounds 128 * quotient to an
// integer, which is then found in the low 32 bits of the significand. A quotient of 0.3 gives
// 38.4, hence index 38 and z = 38/128 = 0.296875.
TableTangent NearestTangent(X87Extended quotient) {
  const X87Extended shifted = quotient * kStepsPerUnit + kToInteger;
  return {static_cast<uint32_t>(ToBits(shifted).significand), (shifted - kToInteger) * 0x1p-7L};
}

// 1/d: the rounded value, and the same with its error removed from the low part.
struct Reciprocal {
  X87Extended rounded;
  X87Parts exact;
};

// One Newton step: error is d * rounded - 1, and the result is rounded - error * rounded. The
// splitter must keep parts.high short enough for d.high * parts.high to be exact, because that
// product nearly cancels against 1.
Reciprocal Invert(X87Parts d, X87Extended splitter) {
  const X87Extended rounded = 1 / (d.high + d.low);
  const X87Parts parts = Split(rounded, splitter);
  const X87Extended error = (d.high * parts.high - 1) + (d.low * rounded + d.high * parts.low);
  return {rounded, {parts.high, parts.low - error * rounded}};
}

bool IsAxisCoordinate(X87Bits x) {
  return x.significand == 0 || x.ExponentField() == kX87SpecialExponent;
}

// The angles of points with a zero, an infinite or a NaN coordinate.
X87Extended AxisAngle(X87Extended y, X87Extended x) {
  const X87Bits y_bits = ToBits(y);
  const X87Bits x_bits = ToBits(x);
  if (y_bits.IsNan() || x_bits.IsNan()) return y * x;
  const double sign = SignFactor(y_bits.Negative());
  // Read from the sign bit, so a negative zero counts as left: y = +0 gives pi with x = -0 and 0
  // with x = +0.
  const bool left = x_bits.Negative();
  const bool infinite_x = x_bits.ExponentField() == kX87SpecialExponent;
  if (y_bits.ExponentField() == kX87SpecialExponent) {
    if (!infinite_x) return kHalfPiExtended * sign;
    return (left ? kThreeQuarterPiExtended : kQuarterPiExtended) * sign;
  }
  if (infinite_x || y_bits.significand == 0) return left ? kPiExtended * sign : 0 * sign;
  return kHalfPiExtended * sign;
}

}  // namespace

X87Extended ScalarAtanExtended(X87Extended x) {
  const X87Bits bits = ToBits(x);
  if (bits.IsNan()) return x;
  const int exponent = bits.Exponent();
  const double sign = SignFactor(bits.Negative());
  // Infinities end here too; NaNs had to leave earlier, as their exponent also passes this test.
  // 1/|x| is at most 2^-65, less than half the spacing 2^-63 of values near pi/2.
  if (exponent >= 65) return kHalfPiExtended * sign;
  if (exponent >= 11) {
    const X87Extended y = -1 / (x * sign);
    return ((y + kSeries.ShortSeries(y * y) * y + kHalfPiAngle.low) + kHalfPiAngle.high) * sign;
  }
  if (exponent >= -7) {
    const X87Extended magnitude = x * sign;
    const X87Parts a = Split(magnitude, kSplitAt16);
    uint32_t index;
    X87Parts numerator, denominator;
    // As |x| >= 2^-7, the index is at least 1 and the table angle exceeds the residual, which the
    // error term of the final sum relies on.
    if (exponent < 0) {
      const TableTangent z = NearestTangent(magnitude);
      index = z.index;
      numerator = Split(magnitude - z.value, kSplitAt16);
      denominator = {1 + a.high * z.value, a.low * z.value};
    } else {
      // From 1 up z approximates 1/|x| and the index counts down from pi/2. The numerator is |x| z
      // - 1, its sign turned so that the residual is still added: for 3, z is 43/128, the
      // numerator 0.0078125, the denominator 3.3359375 and q about 0.00234.
      const TableTangent z = NearestTangent(1 / magnitude);
      index = kHalfPiIndex - z.index;
      numerator = {a.high * z.value - 1, a.low * z.value};
      denominator.high = Head(a.high + z.value, kSplitAt16);
      denominator.low = (z.value - (denominator.high - a.high)) + a.low;
    }
    const Reciprocal r = Invert(denominator, kSplitAt16);
    const X87Extended q_low = r.rounded * numerator.low + r.exact.low * numerator.high;
    const X87Extended q_high = numerator.high * r.exact.high;
    const X87Extended q = q_low + q_high;
    const X87Extended low = q * kSeries.LongSeries(q * q) + q_low;
    const AngleEntry angle = kAngles[index];
    const X87Extended sum = Head(q_high + angle.high, kSplitAt32);
    return (sum + ((low + angle.low) + ((angle.high - sum) + q_high))) * sign;
  }
  return kSeries(x, exponent);
}

X87Extended ScalarAtan2Extended(X87Extended y, X87Extended x) {
  X87Bits y_bits = ToBits(y);
  X87Bits x_bits = ToBits(x);
  if (IsAxisCoordinate(y_bits) || IsAxisCoordinate(x_bits)) return AxisAngle(y, x);
  // Scaling both leaves the quotient unchanged. Subnormal values share the exponent -16383
  // whatever their size, so the steepness could not be read from them. A pair of the smallest is
  // still below 2^-8191 after one pass and takes a second.
  if (y_bits.Exponent() < -8191 && x_bits.Exponent() < -8191) {
    return ScalarAtan2Extended(y * 0x1p8192L, x * 0x1p8192L);
  }
  if (y_bits.Exponent() >= 8192 && x_bits.Exponent() >= 8192) {
    return ScalarAtan2Extended(y * 0x1p-8192L, x * 0x1p-8192L);
  }

  const double sign = SignFactor(y_bits.Negative());
  const bool left = x_bits.Negative();
  const X87Extended height = y * sign;
  const X87Extended width = x * SignFactor(left);
  const int steepness = y_bits.Exponent() - x_bits.Exponent();

  if (steepness < -75) return left ? kPiExtended * sign : y / x;
  if (steepness > 75) return kHalfPiExtended * sign;
  if (steepness < -12) {
    const X87Extended q = height / width;
    const X87Extended correction = q * kSeries.LongSeries(q * q);
    // Next to pi one rounded quotient is enough. On the right the quotient is the leading part of
    // the result, so it is formed again in two parts.
    if (left) return ((kPiAngle.low - (q + correction)) + kPiAngle.high) * sign;
    const X87Parts numerator = Split(height, kSplitAt32);
    const X87Parts r = Invert(Split(width, kSplitAt32), kSplitAt32).exact;
    const X87Extended q_low = r.low * height + numerator.low * r.high;
    return ((q_low + correction) + numerator.high * r.high) * sign;
  }
  if (steepness > 12) {
    const X87Extended q = width / height;
    const X87Extended angle = q + q * kSeries.LongSeries(q * q);
    return ((kHalfPiAngle.low - angle * SignFactor(left)) + kHalfPiAngle.high) * sign;
  }

  // Past pi/4 the quotient is the cotangent, and the angle is counted from pi/2.
  const bool flat = width > height;
  const X87Extended small = flat ? height : width;
  const X87Extended large = flat ? width : height;
  const TableTangent z = NearestTangent(small / large);
  // The angle grows with z when flat on the right or steep on the left, and falls otherwise. For y
  // = 1, x = -3 the quotient 1/3 gives z = 43/128 and the index kPiIndex - 43.
  const bool counted_down = flat == left;
  const uint32_t origin = flat ? (left ? kPiIndex : 0) : kHalfPiIndex;
  const AngleEntry angle = kAngles[counted_down ? origin - z.index : origin + z.index];

  const X87Parts u = Split(small, kSplitAt16);
  const X87Parts w = Split(large, kSplitAt16);
  const X87Parts numerator = {u.high - z.value * w.high, u.low - w.low * z.value};
  const X87Parts r = Invert({u.high * z.value + w.high, u.low * z.value + w.low}, kSplitAt16).exact;
  X87Extended q_low = r.low * (numerator.high + numerator.low) + numerator.low * r.high;
  X87Extended q_high = r.high * numerator.high;
  const X87Extended q = q_high + q_low;
  const X87Extended q2 = (q_low * q + q_high * q_low) + q_high * q_high;
  const double direction = SignFactor(counted_down);
  // The residual runs the same way as the index, so both its parts change sign with counted_down.
  const X87Extended low = (q_low + q * kSeries.LongSeries(q2)) * direction;
  q_high *= direction;
  const X87Extended sum = q_high + angle.high;
  return (sum + ((low + angle.low) + ((angle.high - sum) + q_high))) * sign;
}

}  // namespace nuvaq
