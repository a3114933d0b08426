// Square roots in vectors, from the processor's estimate of 1/sqrt(x).
//
// Two steps improve it: Refine gives a root and its inverse together, CorrectRoot the root alone,
// from what its square leaves of x, and better.
#ifndef NUVAQ_NUMBERS_ROOT_ESTIMATE_H_
#define NUVAQ_NUMBERS_ROOT_ESTIMATE_H_

#include "numbers/exact_sum.h"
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

// The square root of x, or of x + `low`. Of an estimate's relative error e the step leaves 1.5 e^2.
// With e below 2^-14 in binary32 and 1.5 * 2^-28 in binary64, the rounded root is within 0.6 and
// 0.93 units of the last place on any processor.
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

// 1 / sqrt(x) from an estimate y: y (1 - e)^(-1/2) with e = 1 - x y^2, which takes in what x y
// loses to rounding. The series is 1/2 + 3/8 e + 5/16 e^2; its last two coefficients are the
// caller's, who has them make up for the terms left out.
NUVAQ_INLINE F64x8 InverseRoot(F64x8 x, F64x8 y, double c1, double c2) {
  const auto [product, lost] = ExactProduct(x, y);
  const F64x8 e = Fnma(y, lost, Fnma(product, y, 1.0));
  return Fma(y * e, Horner(e, c2, c1, 0.5), y);
}

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_ROOT_ESTIMATE_H_
