// Binary32 significands around 1, for logarithms by one polynomial.
#ifndef NUVAQ_NUMBERS_NEAR_ONE32_H_
#define NUVAQ_NUMBERS_NEAR_ONE32_H_

#include "numbers/vector.h"

namespace nuvaq {

// A positive normal number as 2^n m with m from 2/3 to 4/3.
struct NearOne32 {
  F32x16 n;
  F32x16 m;
  F32x16 scale;  // 2^-n, for n below 127

  explicit NUVAQ_INLINE NearOne32(F32x16 x) {
    constexpr uint32_t kTwoThirds = 0x3f2aaaab;
    const U32x16 distance = Bits(x) - kTwoThirds;
    n = FromSigned(ShiftRightSigned(distance, 23));
    m = AsFloat((distance & 0x007fffff) + kTwoThirds);
    scale = AsFloat(Bits(F32x16(1.0f)) - (distance & 0xff800000));
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_NEAR_ONE32_H_
