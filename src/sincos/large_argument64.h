// Reduction of binary64 arguments of any size modulo 2 pi, and the sine and cosine from it; eight
// lanes at once. Arguments below about 2^-20 need no reduction and find too few bits here; infinite
// and NaN lanes give a value without meaning.
#ifndef NUVAQ_SINCOS_LARGE_ARGUMENT64_H_
#define NUVAQ_SINCOS_LARGE_ARGUMENT64_H_

#include "frame/kernel.h"
#include "frame/vector.h"

namespace nuvaq {

// x = 2 pi index / 512 + high + low, modulo 2 pi, with |high| up to about 2 pi / 1024. For -x the
// index is 512 - index, and the other two change their sign.
struct ReducedAngle64f {
  U64x8 index;
  F64x8 high;
  F64x8 low;
};
ReducedAngle64f TrigLargeArgReduce64f(F64x8 x);

F64x8 TrigLargeArgSin64f(F64x8 x);
F64x8 TrigLargeArgCos64f(F64x8 x);

// Sine and cosine. In rare cases they differ from the two functions above in the last bit.
Two<F64x8> TrigLargeArgSinCos64f(F64x8 x);

}  // namespace nuvaq

#endif  // NUVAQ_SINCOS_LARGE_ARGUMENT64_H_
