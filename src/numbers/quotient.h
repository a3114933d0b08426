// Quotients from the processor's estimate of a reciprocal: faster than a division, and as good but
// for the last place.
#ifndef NUVAQ_NUMBERS_QUOTIENT_H_
#define NUVAQ_NUMBERS_QUOTIENT_H_

#include "numbers/vector.h"

namespace nuvaq {

// Steps that improve a reciprocal y of d.
//
// y (1 + e) with e = 1 - d y: twice the number of right digits.
template <class Vector>
NUVAQ_INLINE Vector DoubleDigits(Vector d, Vector y) {
  return Fma(Fnma(d, y, 1.0f), y, y);
}
// y (1 + e + e^2): three times.
template <class Vector>
NUVAQ_INLINE Vector TripleDigits(Vector d, Vector y) {
  const Vector e = Fnma(d, y, 1.0f);
  return Fma(Fma(e, e, e), y, y);
}

// n / d for numbers whose quotient and remainder stay in range. Of two NaNs d's is kept, which
// hangs on the order of the factors.
NUVAQ_INLINE F32x16 QuotientInRange(F32x16 n, F32x16 d) {
  const F32x16 inverse = ReciprocalEstimate(d);
  const F32x16 quotient = n * inverse;
  return Fma(Fnma(quotient, d, n), inverse, quotient);
}
NUVAQ_INLINE F64x8 QuotientInRange(F64x8 n, F64x8 d) {
  const F64x8 inverse = ReciprocalEstimate(d);
  const F64x8 quotient = n * inverse, better_inverse = TripleDigits(d, inverse);
  return Fma(better_inverse, Fnma(quotient, d, n), quotient);
}

// The same for numbers of any size.
template <class Vector>
NUVAQ_INLINE Vector Quotient(Vector n, Vector d) {
  return TimesPowerOfTwo(QuotientInRange(SignedSignificand(n), SignedSignificand(d)),
                         Exponent(n) - Exponent(d));
}

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_QUOTIENT_H_
