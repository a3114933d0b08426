// The arc sine of one number, wherever it lies. The kernels leave nothing to it: what it gives
// outside [-1, 1] they find in vectors.
#ifndef NUVAQ_INVTRIG_SCALAR_H_
#define NUVAQ_INVTRIG_SCALAR_H_

#include "nuvaq.h"

namespace nuvaq {

// Computed in binary64 and rounded to nearest. It returns 0, or beyond 1 in magnitude the domain's
// warning with a NaN.
NuvStatus AsinSpecial32f(const Nuv32f& x, Nuv32f& y);

}  // namespace nuvaq

#endif  // NUVAQ_INVTRIG_SCALAR_H_
