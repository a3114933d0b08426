// What the sine and the cosine of binary32 arrays share. Both are +-sin(|x| - n pi), with n the
// whole number nearest to |x| / pi for the sine, and the nearest half of an odd one for the cosine.
#ifndef NUVAQ_SINCOS_HALF_TURNS32_H_
#define NUVAQ_SINCOS_HALF_TURNS32_H_

#include "numbers/constants.h"
#include "numbers/vector.h"

namespace nuvaq {

// The integer nearest to x / pi, and its parity at the place of a sign bit.
struct HalfTurns32f {
  F32x16 count;
  U32x16 odd;
};
NUVAQ_INLINE HalfTurns32f NearestHalfTurns32f(F32x16 x) {
  const F32x16 kInvPi = 0x1.45f306p-2f;
  const F32x16 shifted = Fma(x, kInvPi, kToInteger32);
  return {shifted - kToInteger32, Bits(shifted) << 31};
}

// a - n pi, with pi in two pieces or in three.
NUVAQ_INLINE F32x16 ReduceLow32f(F32x16 a, F32x16 n) {
  return Fnma(n, Pi<F32x16>::kLow, Fnma(n, Pi<F32x16>::kHigh, a));
}
NUVAQ_INLINE F32x16 ReduceMedium32f(F32x16 a, F32x16 n) {
  const F32x16 kThirdPart = -0x1.ee59dap-49f;
  return Fnma(n, kThirdPart, ReduceLow32f(a, n));
}

// The same in binary64.
NUVAQ_INLINE F64x8 ReduceHigh32f(F64x8 a, F64x8 n) {
  return Fnma(n, 0x1.68c234c4c6629p-38, Fnma(n, 0x1.921fb5444p+1, a));
}
NUVAQ_INLINE F64x8 SineHigh32f(F64x8 r) {
  const F64x8 r2 = r * r;
  // r + r^3 p is sin r up to pi/2, to 2^-27.2 of it.
  const F64x8 p = Horner(r2, 0x1.5dbdf0e4c7deep-19, -0x1.9f6ffeea73463p-13, 0x1.110ed3804ca96p-7,
                         -0x1.55554bc836587p-3);
  return Fma(p * r2, r, r);
}
// sin(a - n pi), rounded once.
NUVAQ_INLINE F32x16 SineHigh32f(F32x16 a, F32x16 n) {
  const F64x16 wide_a = Widen(a), wide_n = Widen(n);
  return Narrow({SineHigh32f(ReduceHigh32f(wide_a.low, wide_n.low)),
                 SineHigh32f(ReduceHigh32f(wide_a.high, wide_n.high))});
}

}  // namespace nuvaq

#endif  // NUVAQ_SINCOS_HALF_TURNS32_H_
