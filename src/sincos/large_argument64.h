// Sine and cosine of binary64 arguments of any size that numbers/large_angle64.h reduces, eight
// lanes at once. Infinite and NaN lanes give a value without meaning.
#ifndef NUVAQ_SINCOS_LARGE_ARGUMENT64_H_
#define NUVAQ_SINCOS_LARGE_ARGUMENT64_H_

#include "frame/kernel.h"
#include "numbers/vector.h"

namespace nuvaq {

F64x8 TrigLargeArgSin64f(F64x8 x);
F64x8 TrigLargeArgCos64f(F64x8 x);

// Sine and cosine. In rare cases they differ from the two functions above in the last bit.
Two<F64x8> TrigLargeArgSinCos64f(F64x8 x);

}  // namespace nuvaq

#endif  // NUVAQ_SINCOS_LARGE_ARGUMENT64_H_
