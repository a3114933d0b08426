// Angles reduced to a table of equal steps, and the reduction of those of moderate size.
#ifndef NUVAQ_NUMBERS_ANGLE_STEPS_H_
#define NUVAQ_NUMBERS_ANGLE_STEPS_H_

#include <limits>
#include <type_traits>
#include <utility>

#include "numbers/constants.h"
#include "numbers/vector.h"

namespace nuvaq {

// x = index step + high + low, modulo the table's period.
template <class Vector>
struct ReducedAngle {
  decltype(Bits(std::declval<Vector>())) index;
  Vector high;
  Vector low;
};

// A step in three pieces, and how many of it make 1.
template <class Real>
struct AngleStep {
  Real inverse;
  Real high;
  Real middle;
  Real low;
};

// The lowest bits of the index count.
template <class Vector, class Real>
NUVAQ_INLINE ReducedAngle<Vector> ReduceToTable(Vector x, const AngleStep<Real>& step) {
  // Leaves the rounded integer in the lowest bits.
  const Vector kToInteger = Real(1.5) / std::numeric_limits<Real>::epsilon();
  const Vector shifted = Fma(x, step.inverse, kToInteger);
  const Vector n = shifted - kToInteger;
  const Vector r1 = Fnma(n, step.high, x);
  const Vector r2 = Fnma(n, step.middle, r1);
  const Vector r = Fnma(n, step.low, r2);
  return {Bits(shifted), r, Fnma(n, step.middle, r1 - r2) - Fma(n, step.low, r - r2)};
}

// The angle that a fraction of a turn is, reduced to a table. The fraction is the sum of `turn`,
// less 1 with the sign of it, and two parts that are far smaller; kToTable leaves the number of a
// table's step in the sum's lowest bits.
template <class Vector>
NUVAQ_INLINE ReducedAngle<Vector> AngleOfTurn(Vector turn, Vector second, Vector third,
                                              std::type_identity_t<Vector> kToTable) {
  const Vector shifted = turn + kToTable;
  const Vector first = turn - (shifted - kToTable);
  const Vector turns_high = first + second;
  const Vector turns_low = (second + (first - turns_high)) + third;

  const Vector kTwoPiHigh = 2 * Pi<Vector>::kHigh, kTwoPiLow = 2 * Pi<Vector>::kLow;
  const Vector high = turns_high * kTwoPiHigh;
  Vector low = Fms(kTwoPiHigh, turns_high, high);
  low = Fma(kTwoPiLow, turns_high, low);
  return {Bits(shifted), high, Fma(kTwoPiHigh, turns_low, low)};
}

// pi/16, for |x| up to 2^24.
constexpr AngleStep<double> kSixteenthOfPi64f = {0x1.45f306dc9c883p+2, 0x1.921fb54442d18p-3,
                                                 0x1.1a62633p-57, 0x1.45c06e0e68948p-89};

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_ANGLE_STEPS_H_
