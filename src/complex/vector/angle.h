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

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_ANGLE_H_
