// Steps that improve a reciprocal y of x, such as the processor's estimate.
#ifndef NUVAQ_NUMBERS_RECIPROCAL_H_
#define NUVAQ_NUMBERS_RECIPROCAL_H_

#include "numbers/vector.h"

namespace nuvaq {

// y (1 + e) with e = 1 - x y: twice the number of right digits.
template <class Vector>
NUVAQ_INLINE Vector DoubleDigits(Vector x, Vector y) {
  return Fma(Fnma(x, y, 1.0f), y, y);
}
// y (1 + e + e^2): three times.
template <class Vector>
NUVAQ_INLINE Vector TripleDigits(Vector x, Vector y) {
  const Vector e = Fnma(x, y, 1.0f);
  return Fma(Fma(e, e, e), y, y);
}

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_RECIPROCAL_H_
