// Logarithms of one number, wherever it lies. The kernels take no more of them than what zeros,
// negative numbers, infinities and NaNs give, in vectors: elsewhere their own methods are quicker.
#ifndef NUVAQ_LOG_SCALAR_H_
#define NUVAQ_LOG_SCALAR_H_

#include "nuvaq.h"

namespace nuvaq {

// Computed in binary64. All return 0 or the warning that x deserves.
NuvStatus LnSpecial32f(const Nuv32f& x, Nuv32f& y);
NuvStatus LnSpecial64f(const Nuv64f& x, Nuv64f& y);

// Computed in the argument's own format. In binary32 its terms cancel: results for x from 1/2 to 2
// are right to 2^-22 only, however small they are.
NuvStatus Log10Special32f(const Nuv32f& x, Nuv32f& y);
NuvStatus Log10Special64f(const Nuv64f& x, Nuv64f& y);

// Log10Special32f with fused multiply-adds, its form for the high accuracy.
NuvStatus FusedLog10Special32f(const Nuv32f& x, Nuv32f& y);

}  // namespace nuvaq

#endif  // NUVAQ_LOG_SCALAR_H_
