// Logarithms of short numbers c for the binary32 methods. The heads have few enough bits for exact
// sums with those of whole powers of two.
#ifndef NUVAQ_LOG_LOG_TABLES32_H_
#define NUVAQ_LOG_LOG_TABLES32_H_

#include "log/ln_centers64.h"
#include "numbers/constants.h"
#include "numbers/split_table.h"

namespace nuvaq {

// -ln c for c = 1 to 2 in steps of 1/16.
inline constexpr const auto& kLnAboveOne32 = kLnTable32<16, 15>;
// -ln c for c = 1/2 to 1 in steps of 1/64.
inline constexpr auto kLnBelowOne32 = SplitTableOf<float, 32, 15>(
    [](int j) { return kLnCenters64[256][0] - kLnCenters64[8 * j][0]; });
static_assert(kLn2Head32 == kLnBelowOne32.head[0] && kLn2Tail32 == kLnBelowOne32.tail[0]);

// -log10 c for c = 1/2 to 1 in steps of 1/64.
inline constexpr SplitTable<float, 32> kLog10BelowOne32 = {
#include "log/log10_below_one32.inc"
};

}  // namespace nuvaq

#endif  // NUVAQ_LOG_LOG_TABLES32_H_
