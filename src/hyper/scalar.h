// The hyperbolic sine and cosine of one number, wherever it lies. The kernels take no more of them
// than large arguments, in vectors: elsewhere their own methods are quicker.
#ifndef NUVAQ_HYPER_SCALAR_H_
#define NUVAQ_HYPER_SCALAR_H_

#include "nuvaq.h"

namespace nuvaq {

// Computed in binary64 and rounded to nearest. They return 0 or the overflow's warning.
NuvStatus SinhSpecial32f(const Nuv32f& x, Nuv32f& y);
NuvStatus SinhSpecial64f(const Nuv64f& x, Nuv64f& y);
NuvStatus CoshSpecial32f(const Nuv32f& x, Nuv32f& y);
NuvStatus CoshSpecial64f(const Nuv64f& x, Nuv64f& y);

}  // namespace nuvaq

#endif  // NUVAQ_HYPER_SCALAR_H_
