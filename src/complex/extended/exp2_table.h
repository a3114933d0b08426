// The table of the exponentials, scalar and vector: x = (256 m + k) ln2/256 + r, so that
// e^x = 2^m 2^(k/256) e^r.
#ifndef NUVAQ_COMPLEX_EXTENDED_EXP2_TABLE_H_
#define NUVAQ_COMPLEX_EXTENDED_EXP2_TABLE_H_

namespace nuvaq {

// 2^(k/256) in two parts. The head has 32 bits: its product with the head of r is exact.
struct Exp2Entry {
  double head;
  double tail;
};

inline constexpr Exp2Entry kExp2Table[] = {
#include "complex/extended/exp2_table.inc"
};

// For -128 <= k <= 128.
inline const Exp2Entry& Exp2(int k) { return kExp2Table[128 + k]; }

inline constexpr double kExpStepsPerUnit = 0x1.71547652b82fep+8;  // 256/ln2
inline constexpr double kExpStepHigh = 0x1.62e42ffp-9;  // ln2/256 to 29 bits, for an exact product
inline constexpr double kExpStepLow = -0x1.718432a1b0e26p-43;

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_EXTENDED_EXP2_TABLE_H_
