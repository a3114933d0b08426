// Short reciprocals and their logarithms, for binary32 methods that look them up by six bits of a
// significand m: with x = 2^n m and m r = 1 + u, ln x = n ln 2 - ln r + ln(1 + u).
#ifndef NUVAQ_NUMBERS_LN_RECIPROCALS32_H_
#define NUVAQ_NUMBERS_LN_RECIPROCALS32_H_

namespace nuvaq {

// Row j, for m near 1 + j/64: -ln r, whose head is a multiple of 2^-14, its tail, and r, which has
// eight bits. The fourth column makes rows of sixteen bytes (table_rows.h).
inline constexpr float kLnReciprocals32[65][4] = {
#include "numbers/ln_reciprocals32.inc"
};

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_LN_RECIPROCALS32_H_
