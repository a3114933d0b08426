// The squared modulus of eight complex numbers, for vector methods that go through it.
#ifndef NUVAQ_COMPLEX_VECTOR_MODULUS_H_
#define NUVAQ_COMPLEX_VECTOR_MODULUS_H_

#include "complex/vector/two_part.h"
#include "frame/batch.h"

namespace nuvaq {

NUVAQ_INLINE TwoPart SquaredModulus(C64x8 z) {
  return ExactProduct(z.re, z.re) + ExactProduct(z.im, z.im);
}

// The same less 1, exact enough for a point on the unit circle.
NUVAQ_INLINE TwoPart FromUnitCircle(C64x8 z) {
  const TwoPart x2 = ExactProduct(z.re, z.re);
  const TwoPart y2 = ExactProduct(z.im, z.im);
  const TwoPart sum = ExactSum(x2.value, y2.value);
  return OrderedSum(sum.value - 1.0, sum.error) + ExactSum(x2.error, y2.error);
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_MODULUS_H_
