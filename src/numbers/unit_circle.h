// x^2 + y^2 - 1 for the points so near to the unit circle that a sum in two parts loses it.
#ifndef NUVAQ_NUMBERS_UNIT_CIRCLE_H_
#define NUVAQ_NUMBERS_UNIT_CIRCLE_H_

#include "numbers/exact_sum.h"

namespace nuvaq {

// The logarithms' usual sums for x^2 + y^2 - 1 are off by up to 3 * 2^-130: from here on that is
// at most 3/8 of a unit.
inline constexpr double kTinyExcess = 0x1p-75;

// x^2 + y^2 - 1, where that is below 2^-60 in magnitude, from the squares of binary64 numbers
// |x| >= |y|, taken in binary64 or in extended precision. Only the last addition rounds:
// for |x| = 1 the others add zeros. Otherwise the first two take numbers within a factor of two
// from each other, and as y^2 > 2^-53, the third gives a multiple of 2^-106 (in extended precision
// 2^-116) that is below 2^-53.
template <class Real>
NUVAQ_INLINE Real TinyExcess(WithError<Real> x2, WithError<Real> y2) {
  return (((x2.value - 1.0) + y2.value) + x2.error) + y2.error;
}

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_UNIT_CIRCLE_H_
