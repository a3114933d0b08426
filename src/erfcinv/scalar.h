// Inverses of one number, wherever in the domain it lies. The kernels take no more of them than the
// tails, in vectors: elsewhere their tables are quicker.
#ifndef NUVAQ_ERFCINV_SCALAR_H_
#define NUVAQ_ERFCINV_SCALAR_H_

#include "nuvaq.h"

namespace nuvaq {

// y = erfcinv(x), rounded from 71 right bits. Returns 0 or the warning that x deserves.
NuvStatus ErfcInvSpecial64f(const Nuv64f& x, Nuv64f& y);

// The inverse of the normal distribution, rounded from 38 right bits.
NuvStatus CdfNormInvSpecial32f(const Nuv32f& x, Nuv32f& y);

}  // namespace nuvaq

#endif  // NUVAQ_ERFCINV_SCALAR_H_
