// The square root of one number, wherever it lies. The kernels find the same bits in vectors.
#ifndef NUVAQ_DIVSQRT_SCALAR_H_
#define NUVAQ_DIVSQRT_SCALAR_H_

#include "nuvaq.h"

namespace nuvaq {

// Without a division or the processor's root, and yet correctly rounded: its last sum is within
// 2^-45 units of the root, and each of the few hundred roots that lie so near the middle of two
// numbers comes out right. So Sqrt is its form for vectors. Below zero it gives a NaN.
Nuv64f ScalarSqrt64f(Nuv64f x);

// The root in the right half-plane, computed in binary64 and rounded to nearest.
void SqrtSpecial32fc(const Nuv32fc& z, Nuv32fc& y);

}  // namespace nuvaq

#endif  // NUVAQ_DIVSQRT_SCALAR_H_
