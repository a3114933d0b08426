// The arc sine of a single number.
#ifndef NUVAQ_INVTRIG_ASIN_SPECIAL_H_
#define NUVAQ_INVTRIG_ASIN_SPECIAL_H_

#include "nuvaq.h"

namespace nuvaq {

// asin x, correctly rounded, for each x in [-1, 1]; elsewhere a NaN and the warning of the arrays'
// functions.
NuvStatus AsinSpecial32f(Nuv32f x, Nuv32f& y);

}  // namespace nuvaq

#endif  // NUVAQ_INVTRIG_ASIN_SPECIAL_H_
