// Logarithms of the numbers c = 1 + k/256, and tables for binary32 methods made from them.
#ifndef NUVAQ_LOG_LN_CENTERS64_H_
#define NUVAQ_LOG_LN_CENTERS64_H_

#include "numbers/split_table.h"

namespace nuvaq {

// Row k: ln c and 1/c.
inline constexpr double kLnCenters64[257][2] = {
#include "log/ln_centers64.inc"
};

// -ln c for c = 1 to 2 in kSize steps, the heads being multiples of 2^-kFractionBits.
template <int kSize, int kFractionBits>
inline constexpr auto kLnTable32 = SplitTableOf<float, kSize, kFractionBits>(
    [](int j) { return 0 - kLnCenters64[j * (256 / kSize)][0]; });

}  // namespace nuvaq

#endif  // NUVAQ_LOG_LN_CENTERS64_H_
