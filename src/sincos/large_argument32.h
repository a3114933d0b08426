// Reduction of binary32 arguments of any size modulo 2 pi, and the sine and cosine from it; sixteen
// lanes at once. Arguments below about 2^-20 need no reduction and find too few bits here; infinite
// and NaN lanes give a value without meaning.
#ifndef NUVAQ_SINCOS_LARGE_ARGUMENT32_H_
#define NUVAQ_SINCOS_LARGE_ARGUMENT32_H_

#include "frame/vector.h"

namespace nuvaq {

// x = 2 pi index / 256 + high + low, modulo 2 pi, with |high| up to about 2 pi / 512. For -x the
// index is 256 - index, and the other two change their sign.
struct ReducedAngle32f {
  U32x16 index;
  F32x16 high;
  F32x16 low;
};
ReducedAngle32f TrigLargeArgReduce32f(F32x16 x);

F32x16 TrigLargeArgSin32f(F32x16 x);
F32x16 TrigLargeArgCos32f(F32x16 x);

}  // namespace nuvaq

#endif  // NUVAQ_SINCOS_LARGE_ARGUMENT32_H_
