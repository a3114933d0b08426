// Square roots in vectors, from the processor's estimate of 1/sqrt(x).
//
// Two steps improve it: Refine gives a root and its inverse together, CorrectRoot the root alone,
// from what its square leaves of x, and better.
#ifndef NUVAQ_NUMBERS_ROOT_ESTIMATE_H_
#define NUVAQ_NUMBERS_ROOT_ESTIMATE_H_

#include "numbers/vector.h"

namespace nuvaq {

// A square root and half its inverse.
template <class Vector>
struct RootEstimate {
  Vector root;
  Vector half_inverse;
};

// Twice the number of right digits.
template <class Vector>
NUVAQ_INLINE RootEstimate<Vector> Refine(RootEstimate<Vector> x) {
  const Vector rest = Fnma(x.root, x.half_inverse, 0.5f);
  return {Fma(x.root, rest, x.root), Fma(x.half_inverse, rest, x.half_inverse)};
}

// With about half of the digits right: for binary32 that is the processor's estimate itself. Zeros
// and infinities have none.
NUVAQ_INLINE RootEstimate<F32x16> EstimateRoot(F32x16 x) {
  const F32x16 inverse = RsqrtEstimate(x);
  return {x * inverse, ShiftExponent<-1>(inverse)};
}
NUVAQ_INLINE RootEstimate<F64x8> EstimateRoot(F64x8 x) {
  const F64x8 inverse = RsqrtEstimate(x);
  return Refine(RootEstimate<F64x8>{x * inverse, ShiftExponent<-1>(inverse)});
}

// The square root of x, or of x + `low`, within 0.7 units of the last place.
template <class Vector>
NUVAQ_INLINE Vector CorrectRoot(Vector x, RootEstimate<Vector> estimate) {
  const auto [root, half_inverse] = estimate;
  return Fma(half_inverse, Fnma(root, root, x), root);
}
template <class Vector>
NUVAQ_INLINE Vector CorrectRoot(Vector x, Vector low, RootEstimate<Vector> estimate) {
  const auto [root, half_inverse] = estimate;
  return Fma(half_inverse, Fnma(root, root, x) + low, root);
}

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_ROOT_ESTIMATE_H_
