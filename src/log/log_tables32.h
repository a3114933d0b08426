// Logarithms of short numbers for the binary32 methods.
#ifndef NUVAQ_LOG_LOG_TABLES32_H_
#define NUVAQ_LOG_LOG_TABLES32_H_

#include "numbers/split_table.h"

namespace nuvaq {

// -ln c for c = 1 to 2 in steps of 1/16, then, from entry 16 on, for c = 1/2 to 1 in steps of 1/64.
// The heads are multiples of 2^-15 and that of ln 2 is among them, so that their sums are exact.
inline constexpr SplitTable<float, 48> kLnTable32 = {
#include "log/ln_table32.inc"
};
inline constexpr float kLn2Head32 = kLnTable32.head[16];
inline constexpr float kLn2Tail32 = kLnTable32.tail[16];
inline constexpr float kLn2_32 = 0x1.62e43p-1f;

// -log10 c for c = 1/2 to 1 in steps of 1/64; the heads are multiples of 2^-14.
inline constexpr SplitTable<float, 32> kLog10Table32 = {
#include "log/log10_table32.inc"
};

}  // namespace nuvaq

#endif  // NUVAQ_LOG_LOG_TABLES32_H_
