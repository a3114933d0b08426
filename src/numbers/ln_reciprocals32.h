// Short reciprocals and their logarithms, for binary32 methods that look them up by six bits of a
// significand m: with x = 2^n m and m r = 1 + u, ln x = n ln 2 - ln r + ln(1 + u).
#ifndef NUVAQ_NUMBERS_LN_RECIPROCALS32_H_
#define NUVAQ_NUMBERS_LN_RECIPROCALS32_H_

#include "numbers/vector.h"

namespace nuvaq {

// Entry j is for m near 1 + j/64, 0 <= j <= 64: -ln r, whose head is a multiple of 2^-14, its tail,
// and r, which has eight bits.
struct LnReciprocalTable32 {
  alignas(64) float ln_head[65];
  alignas(64) float ln_tail[65];
  alignas(64) float r[65];
};
inline constexpr LnReciprocalTable32 kLnReciprocals32 = {
#include "numbers/ln_reciprocals32.inc"
};

struct LnReciprocal32 {
  F32x16 ln_head;
  F32x16 ln_tail;
  F32x16 r;

  explicit NUVAQ_INLINE LnReciprocal32(U32x16 index) {
    const auto lookup = [&](const float(&column)[65]) {
      const F32x16 lower = Lookup(index, _mm512_load_ps(column), _mm512_load_ps(column + 16));
      const F32x16 upper = Lookup(index, _mm512_load_ps(column + 32), _mm512_load_ps(column + 48));
      return Select(AnyBit(index, 64), column[64], Select(AnyBit(index, 32), upper, lower));
    };
    ln_head = lookup(kLnReciprocals32.ln_head);
    ln_tail = lookup(kLnReciprocals32.ln_tail);
    r = lookup(kLnReciprocals32.r);
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_LN_RECIPROCALS32_H_
