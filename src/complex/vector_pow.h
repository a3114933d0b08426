// The vector method of the complex power.
#ifndef NUVAQ_COMPLEX_VECTOR_POW_H_
#define NUVAQ_COMPLEX_VECTOR_POW_H_

#include "complex/vector_exp.h"
#include "complex/vector_log.h"

namespace nuvaq {

// e^(w ln z). As in the scalar function, the logarithm is rounded to binary64 and the product taken
// under the caller's settings.
template <AngleReduction kReduce>
NUVAQ_INLINE C64x8 VectorPow(C64x8 z, C64x8 w, LeftLanes& rest) {
  Lanes8 left = 0;
  C64x8 ln = VectorLn(z, left);
  // Lanes that are left by now must not raise flags.
  if (left != 0) [[unlikely]]
    ln = {Select(left, 0.0, ln.re), Select(left, 0.0, ln.im)};
  rest |= left;
  const WithFlags a(ln.re), b(ln.im), c(w.re), d(w.im);
  return VectorExp<kReduce>({(c * a - d * b).lanes, (c * b + d * a).lanes}, rest);
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_POW_H_
