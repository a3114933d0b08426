// Powers of two between 1 and 2 as sums of two numbers.
#ifndef NUVAQ_NUMBERS_EXP2_PAIRS_H_
#define NUVAQ_NUMBERS_EXP2_PAIRS_H_

#include <cstdint>

#include "numbers/constants.h"

namespace nuvaq {

// 2^(j/128): the nearest number, and what that lacks, cut to 53 bits.
inline constexpr double kExp2Pairs64[128][2] = {
#include "numbers/exp2_pairs64.inc"
};

// The same in binary32. The first number is the nearest multiple of 2^-kFractionBits.
template <int kFractionBits>
struct Exp2Pairs32 {
  float row[128][2] = {};

  constexpr Exp2Pairs32() {
    constexpr double kToFraction = kToInteger64 / (uint64_t{1} << kFractionBits);
    for (int j = 0; j < 128; ++j) {
      const auto [value, lacking] = kExp2Pairs64[j];
      const double head = (value + kToFraction) - kToFraction;
      row[j][0] = static_cast<float>(head);
      row[j][1] = static_cast<float>((value - head) + lacking);
    }
  }
};
template <int kFractionBits>
inline constexpr Exp2Pairs32<kFractionBits> kExp2Pairs32;

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_EXP2_PAIRS_H_
