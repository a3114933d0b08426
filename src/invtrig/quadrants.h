// The steps of a two-argument arc tangent around its polynomial, for both real types.
#ifndef NUVAQ_INVTRIG_QUADRANTS_H_
#define NUVAQ_INVTRIG_QUADRANTS_H_

#include "numbers/constants.h"
#include "numbers/vector.h"

namespace nuvaq {

// The lanes in which one of two magnitudes is not in [least, end).
template <class Vector>
NUVAQ_INLINE auto OutsideRange(Vector a, Vector b, Vector least, Vector end) {
  const auto first = Bits(least), range = Bits(end) - first;
  const auto inside = Max(Bits(a) - first, Bits(b) - first) < range;
  return static_cast<decltype(inside)>(~inside);
}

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
          Select(flat, Vector(0), Vector(Pi<Vector>::kHigh / 2))};
}

// The interval that ay / ax lies in: for each of four bounds whether it lies above.
template <class Vector>
struct QuotientInterval {
  decltype(Vector() < Vector()) above[4];

  // One value an interval.
  NUVAQ_INLINE Vector Choose(const decltype(Pi<Vector>::kHigh) (&values)[5]) const {
    const auto value = [&](int i) { return Vector(values[i]); };
    return Select(above[2], Select(above[3], value(4), value(3)),
                  Select(above[1], value(2), Select(above[0], value(1), value(0))));
  }
};

// The angle of the point (x, y) from that of (|x|, |y|).
template <class Vector>
NUVAQ_INLINE Vector InQuadrant(Vector angle, Vector y, Vector x, Vector pi = Pi<Vector>::kHigh) {
  return WithSignOf(y, AddWhere(IsNegative(x), WithSignOf(x, angle), pi));
}

// The angle of a point with a zero, an infinite or a NaN coordinate. Of two NaNs it keeps y.
template <class Vector>
NUVAQ_INLINE Vector AngleOfAxis(Vector y, Vector x) {
  constexpr auto kPi = Pi<Vector>::kHigh;
  const Vector ay = Abs(y), ax = Abs(x);
  const Vector steep = Select(ay == ax, Vector(kPi / 4), Vector(kPi / 2));
  const Vector acute = Select((ay < ax) | (ay == Vector(0)), Vector(0), steep);
  const Vector nan = Select(Unordered(y, y), y, x);
  return Select(Unordered(y, x), nan + nan, InQuadrant(acute, y, x));
}

// What arc tangents are to take for the imaginary part of a complex number: of two NaNs the angle
// keeps the real part.
NUVAQ_INLINE auto OrdinateOf(auto z) { return Select(Unordered(z.re, z.re), z.re, z.im); }

}  // namespace nuvaq

#endif  // NUVAQ_INVTRIG_QUADRANTS_H_
