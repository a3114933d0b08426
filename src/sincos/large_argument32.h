// The sine and cosine of binary32 arguments of any size, sixteen lanes at once. Arguments below
// about 2^-20 need no reduction and find too few bits here; infinite and NaN lanes give a value
// without meaning.
#ifndef NUVAQ_SINCOS_LARGE_ARGUMENT32_H_
#define NUVAQ_SINCOS_LARGE_ARGUMENT32_H_

#include "numbers/vector.h"

namespace nuvaq {

F32x16 TrigLargeArgSin32f(F32x16 x);
F32x16 TrigLargeArgCos32f(F32x16 x);

}  // namespace nuvaq

#endif  // NUVAQ_SINCOS_LARGE_ARGUMENT32_H_
