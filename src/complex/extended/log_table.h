// The table of the logarithms, scalar and vector, which go through short reciprocals r:
//
//   ln(2^k * m) = k * ln 2 - ln r + ln(1 + f),  f = m * r - 1,  |f| < 2^-8
//
// r has 11 bits, so that f is exact but for the rounding of the low part. The heads of ln 2 and of
// -ln r are short too: only the last addition rounds a large term.
#ifndef NUVAQ_COMPLEX_EXTENDED_LOG_TABLE_H_
#define NUVAQ_COMPLEX_EXTENDED_LOG_TABLE_H_

namespace nuvaq {

// Entry j is for significands from 1 + j/256 to 1 + (j + 1)/256.
inline constexpr double kLogReciprocals[256] = {
#include "complex/extended/log_reciprocals.inc"
};

// -ln r as the term that joins the head of k * ln 2 and the one that joins its tail.
using LogPairs = double[256][2];
inline constexpr LogPairs kLogPairs = {
#include "complex/extended/log_pairs.inc"
};

inline constexpr double kLn2High = 0x1.62e42ffp-1;  // 29 bits
inline constexpr double kLn2Low = -0x1.718432a1b0e26p-35;

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_EXTENDED_LOG_TABLE_H_
