// The steps of a two-argument arc tangent around its polynomial, for both real types.
#ifndef NUVAQ_INVTRIG_QUADRANTS_H_
#define NUVAQ_INVTRIG_QUADRANTS_H_

#include "numbers/vector.h"

namespace nuvaq {

template <class Vector>
inline constexpr double kRoundedPi = 0x1.921fb54442d18p+1;
template <>
inline constexpr float kRoundedPi<F32x16> = 0x1.921fb6p+1f;

// atan(ay / ax) = base + atan(numerator / denominator), for magnitudes.
template <class Vector>
struct FoldedQuotient {
  Vector numerator;
  Vector denominator;
  Vector base;
};

// ay / ax in the lanes `flat`, elsewhere its negative inverse, counted from pi/2.
template <class Vector>
NUVAQ_INLINE FoldedQuotient<Vector> FoldQuotient(Vector ay, Vector ax, auto flat) {
  return {Select(flat, ay, -ax), Select(flat, ax, ay),
          Select(flat, Vector(0), Vector(kRoundedPi<Vector> / 2))};
}

// The angle of the point (x, y) from that of (|x|, |y|).
template <class Vector>
NUVAQ_INLINE Vector InQuadrant(Vector angle, Vector y, Vector x) {
  return WithSignOf(y, AddWhere(IsNegative(x), WithSignOf(x, angle), kRoundedPi<Vector>));
}

// The angle of a point with a zero, an infinite or a NaN coordinate. Of two NaNs it keeps y.
template <class Vector>
NUVAQ_INLINE Vector AngleOfAxis(Vector y, Vector x) {
  constexpr auto kPi = kRoundedPi<Vector>;
  const Vector ay = Abs(y), ax = Abs(x);
  const Vector steep = Select(ay == ax, Vector(kPi / 4), Vector(kPi / 2));
  const Vector acute = Select((ay < ax) | (ay == Vector(0)), Vector(0), steep);
  const Vector nan = Select(Unordered(y, y), y, x);
  return Select(Unordered(y, x), nan + nan, InQuadrant(acute, y, x));
}

}  // namespace nuvaq

#endif  // NUVAQ_INVTRIG_QUADRANTS_H_
