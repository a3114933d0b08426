// Quotients from the processor's estimate y of a reciprocal of x, and steps that improve it.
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

// a / b for numbers of any size, from their significands: the rounded quotient corrected by its
// remainder times `improve`(d, y), with y the estimate of the reciprocal of the divisor's, d.
template <class Vector>
NUVAQ_INLINE Vector QuotientBySignificands(Vector a, Vector b, auto improve) {
  const Vector n = SignedSignificand(a), d = SignedSignificand(b);
  const Vector inverse = ReciprocalEstimate(d);
  const Vector quotient = n * inverse;
  const Vector corrected = Fma(Fnma(d, quotient, n), improve(d, inverse), quotient);
  return TimesPowerOfTwo(corrected, Exponent(a) - Exponent(b));
}

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_RECIPROCAL_H_
