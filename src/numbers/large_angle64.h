// Reduction of binary64 angles of any size modulo 2 pi, eight lanes at once. Infinite and NaN
// lanes give a value without meaning.
#ifndef NUVAQ_NUMBERS_LARGE_ANGLE64_H_
#define NUVAQ_NUMBERS_LARGE_ANGLE64_H_

#include "numbers/angle_steps.h"
#include "numbers/vector.h"

namespace nuvaq {

// x = 2 pi index / 512 + high + low, modulo 2 pi, with |high| up to about 2 pi / 1024. For -x the
// index is 512 - index, and the other two change their sign. Their sum is off by at most 2^-123 and
// 2^-104 of itself.
using ReducedAngle64f = ReducedAngle<F64x8>;
ReducedAngle64f TrigLargeArgReduce64f(F64x8 x);

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_LARGE_ANGLE64_H_
