// The elements that no vector method of the binary32 trigonometric functions covers.
#ifndef NUVAQ_SINCOS_SPECIAL32_H_
#define NUVAQ_SINCOS_SPECIAL32_H_

#include "nuvaq.h"

namespace nuvaq {

// Infinities have no sine; a NaN stays what it is, but quiet. A finite element keeps its result.
NuvStatus TrigSpecial32f(const Nuv32f& x, Nuv32f& y);

}  // namespace nuvaq

#endif  // NUVAQ_SINCOS_SPECIAL32_H_
