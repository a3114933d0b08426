// Powers of two between 1 and 2 in two parts: 2^(j/64) is value + rest. The exponentials' own table
// has the rest relative to the value.
#ifndef NUVAQ_HYPER_EXP2_PARTS64_H_
#define NUVAQ_HYPER_EXP2_PARTS64_H_

#include "numbers/exp2_steps.h"

namespace nuvaq {

struct Exp2Parts {
  double value;
  double rest;
};

struct Exp2PartsTable64f {
  Exp2Parts row[65] = {};  // up to 2

  constexpr Exp2PartsTable64f() {
    constexpr double kRests[64] = {
#include "hyper/exp2_rests64.inc"
    };
    for (int j = 0; j < 64; ++j) row[j] = {Exp2Table64f[j].value, kRests[j]};
    row[64] = {2, 0};
  }
};
inline constexpr Exp2PartsTable64f Exp2Parts64f;

}  // namespace nuvaq

#endif  // NUVAQ_HYPER_EXP2_PARTS64_H_
