// Powers of two in steps of 1/128.
#ifndef NUVAQ_POW_EXP2_TABLE64_H_
#define NUVAQ_POW_EXP2_TABLE64_H_

namespace nuvaq {

// 2^(i/128) in two parts.
inline constexpr double kExp2Table64[128][2] = {
#include "pow/exp2_table64.inc"
};

}  // namespace nuvaq

#endif  // NUVAQ_POW_EXP2_TABLE64_H_
