// A square root of binary64 numbers that takes a second part of its argument into account.
#ifndef NUVAQ_NUMBERS_SEEDED_SQRT_H_
#define NUVAQ_NUMBERS_SEEDED_SQRT_H_

#include "numbers/vector.h"

namespace nuvaq {

// sqrt(high + low), but for rare cases correctly rounded, where high + low rounds to a positive
// normal number.
F64x8 SeededSqrt64f(F64x8 high, F64x8 low);

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_SEEDED_SQRT_H_
