// Quotients from the processor's estimate of a reciprocal: faster than a division, and as good but
// for the last place.
#ifndef NUVAQ_NUMBERS_QUOTIENT_H_
#define NUVAQ_NUMBERS_QUOTIENT_H_

#include "numbers/vector.h"

namespace nuvaq {

// n / d for numbers whose quotient and remainder stay in range.
NUVAQ_INLINE F32x16 QuotientInRange(F32x16 n, F32x16 d) {
  const F32x16 inverse = ReciprocalEstimate(d);
  const F32x16 quotient = n * inverse;
  return Fma(Fnma(quotient, d, n), inverse, quotient);
}
NUVAQ_INLINE F64x8 QuotientInRange(F64x8 n, F64x8 d) {
  const F64x8 inverse = ReciprocalEstimate(d);
  const F64x8 quotient = n * inverse;
  const F64x8 e = Fnma(inverse, d, 1.0);
  const F64x8 refined = Fma(Fma(e, e, e), inverse, inverse);
  return Fma(Fnma(quotient, d, n), refined, quotient);
}

// The same for numbers of any size, d positive.
template <class Vector>
NUVAQ_INLINE Vector Quotient(Vector n, Vector d) {
  return TimesPowerOfTwo(QuotientInRange(SignedSignificand(n), Significand(d)),
                         Exponent(n) - Exponent(d));
}

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_QUOTIENT_H_
