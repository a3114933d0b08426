// First approximations of square roots in vectors.
#ifndef NUVAQ_NUMBERS_ROOT_ESTIMATE_H_
#define NUVAQ_NUMBERS_ROOT_ESTIMATE_H_

#include "numbers/vector.h"

namespace nuvaq {

// A square root and half its inverse, as good as the processor's estimate makes them.
template <class Vector>
struct RootEstimate {
  Vector root;
  Vector half_inverse;
};
NUVAQ_INLINE RootEstimate<F32x16> EstimateRoot(F32x16 x) {
  const F32x16 inverse = RsqrtEstimate(x);
  return {x * inverse, 0.5f * inverse};
}
NUVAQ_INLINE RootEstimate<F64x8> EstimateRoot(F64x8 x) {
  const F64x8 inverse = RsqrtEstimate(x);
  const F64x8 root = x * inverse, half_inverse = 0.5 * inverse;
  const F64x8 rest = Fnma(root, half_inverse, 0.5);
  return {Fma(root, rest, root), Fma(half_inverse, rest, half_inverse)};
}

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_ROOT_ESTIMATE_H_
