// x^y for the lanes that the fast methods leave: for positive finite x and any finite y with
// |y log2 x| below 2^13. Results may be infinite, subnormal or 0.
#ifndef NUVAQ_POW_POSITIVE_POWER_H_
#define NUVAQ_POW_POSITIVE_POWER_H_

#include "numbers/vector.h"

namespace nuvaq {

F32x16 PositivePower32f(F32x16 x, F32x16 y);
F64x8 PositivePower64f(F64x8 x, F64x8 y);

// Those of one exponent for all: binary32 results are rounded from binary64, and subnormal ones of
// binary64 once, where the others are rounded to the format's digits before.
F32x16 PositivePowerThrough64f(F32x16 x, F32x16 y);
F64x8 PositivePowerRoundedOnce64f(F64x8 x, F64x8 y);

}  // namespace nuvaq

#endif  // NUVAQ_POW_POSITIVE_POWER_H_
