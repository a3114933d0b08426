// The angle of a point of the plane, in two parts.
#ifndef NUVAQ_COMPLEX_VECTOR_ANGLE_H_
#define NUVAQ_COMPLEX_VECTOR_ANGLE_H_

#include "complex/extended/angle_table.h"
#include "complex/vector/two_part.h"

namespace nuvaq {

// The angle of the point (x, y), y >= 0, in [0, pi], to 2^-65 of itself: that of the nearest
// tangent or cotangent j/128, and the arc tangent of the rest. A NaN's payload becomes an index:
// none may come but the processor's own, which has none.
NUVAQ_INLINE TwoPart Angle(TwoPart y, TwoPart x) {
  const Lanes8 left = IsNegative(x.value);
  const TwoPart width = FlipSign(x, Bits(x.value));
  const Lanes8 flat = y.value <= width.value;
  const TwoPart small = Select(flat, y, width), large = Select(flat, width, y);
  const F64x8 steps =
      RoundToIntegral<kToNearestEven>(small.value * ReciprocalEstimate(large.value) * 128.0);
  const F64x8 z = steps * 0x1p-7;

  // q = (small - z * large) / (large + z * small), |q| < 2^-7.9
  const TwoPart reached = ExactProduct(z, large.value);
  const TwoPart added = ExactProduct(z, small.value);
  const TwoPart below = OrderedSum(large.value, added.value);
  const TwoPart q =
      TwoPart(small.value - reached.value, Fnma(z, large.error, small.error - reached.error)) /
      TwoPart(below.value, Fma(z, small.error, below.error + (added.error + large.error)));
  const F64x8 q2 = q.value * q.value;
  const F64x8 series = Fma(Fma(Fma(1 / 9., q2, -1 / 7.), q2, 1 / 5.), q2, -1 / 3.);
  const F64x8 q_low = Fma(q.value * q2, series, q.error);

  // In two of the four eighths the angle is counted down from pi/2 or pi.
  const Lanes8 down = static_cast<Lanes8>(~(flat ^ left));
  const F64x8 origin = Select(flat, Select(left, double{kPiIndex}, 0.0), double{kHalfPiIndex});
  const F64x8 row = origin + Select(down, -steps, steps);
  const TwoPart entry = Entries(&kAngles[0].high, Bits(row + 0x1p52) & 0x3ff);
  const TwoPart sum = OrderedSum(entry.value, Select(down, -q.value, q.value));
  return {sum.value, sum.error + (entry.error + Select(down, -q_low, q_low))};
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_ANGLE_H_
