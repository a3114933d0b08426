// sqrt(a^2 + b^2), for the hypotenuse of two arrays and for the modulus of a complex one.
//
// The methods of the three accuracies hold where neither square overflows and the larger one keeps
// all its digits; HypotAnywhere holds everywhere.
#ifndef NUVAQ_ARITH_HYPOTENUSE_H_
#define NUVAQ_ARITH_HYPOTENUSE_H_

#include "numbers/root_estimate.h"
#include "numbers/seeded_sqrt.h"
#include "numbers/vector.h"

namespace nuvaq {

// The lanes that these methods don't cover. A NaN in `a` alone is none of them: they pass it
// on.
NUVAQ_INLINE Lanes16 HypotRest(F32x16 a, F32x16 b) {
  return NotLess(Abs(Max(Exponent(a), Exponent(b))), 63.0f);
}
NUVAQ_INLINE Lanes8 HypotRest(F64x8 a, F64x8 b) {
  return NotLess(Abs(Max(Exponent(a), Exponent(b))), 511.0);
}

// With about half of the digits right.
template <class Vector>
NUVAQ_INLINE Vector HypotLow(Vector a, Vector b) {
  return EstimateRoot(Fma(b, b, a * a)).root;
}

// Within 1.3 units of the last place.
template <class Vector>
NUVAQ_INLINE Vector HypotMedium(Vector a, Vector b) {
  const Vector sum = Fma(b, b, a * a);
  return CorrectRoot(sum, EstimateRoot(sum));
}

// The same with the rounding errors of the squares and of their sum: within 0.8 units.
template <class Vector>
NUVAQ_INLINE Vector HypotHigh(Vector a, Vector b) {
  const Vector a2 = a * a, b2 = b * b;
  const Vector sum = a2 + b2;
  const Vector lost = (Min(a2, b2) - (sum - Max(a2, b2))) + (Fms(a, a, a2) + Fms(b, b, b2));
  return CorrectRoot(sum, lost, EstimateRoot(sum));
}

// For the lanes in `lanes`. An infinity outweighs a NaN; of two NaNs the first is kept.
template <class Form = Unfused>
F32x16 HypotAnywhere(F32x16 a, F32x16 b, Lanes16 lanes);
template <class Form = Unfused>
F64x8 HypotAnywhere(F64x8 a, F64x8 b, Lanes8 lanes);

// As a second method it leaves nothing.
template <class Form = Unfused, class Vector>
NUVAQ_INLINE Vector HypotOfRest(Vector a, Vector b, auto& rest) {
  const auto lanes = rest;
  rest = 0;
  return HypotAnywhere<Form>(a, b, lanes);
}

}  // namespace nuvaq

#endif  // NUVAQ_ARITH_HYPOTENUSE_H_
