// The rows of this family's tables: a value with some bits more than a binary64 number has.
#ifndef NUVAQ_TOOLS_TABLES_ERF_ROWS_H_
#define NUVAQ_TOOLS_TABLES_ERF_ROWS_H_

#include "exact.h"

namespace exact {

inline Short RoundedDown(const Short& value) { return RoundToBits(value, 53, MPFR_RNDD); }

// 2^61 times what the rounded value lacks.
inline Short Rest(const Short& value) { return ldexp(value - RoundedDown(value), 61); }

// {value rounded down, slope, rest}. A minus before the rest tells that the next number above the
// rounded value is the nearest one.
inline void PrintRow(const Short& value, const Short& slope, const Short& rest) {
  const bool above = ToDouble(value) > ToDouble(RoundedDown(value));
  std::printf("{%a, %a, %s%.0f},\n", ToDouble(RoundedDown(value)), ToDouble(slope),
              above ? "-" : "", ToDouble(rest));
}

}  // namespace exact

#endif  // NUVAQ_TOOLS_TABLES_ERF_ROWS_H_
