// The rule that the reciprocals and the logarithms of the table method share.
#ifndef NUVAQ_TOOLS_TABLES_COMPLEX_EXTENDED_LOG_RECIPROCAL_H_
#define NUVAQ_TOOLS_TABLES_COMPLEX_EXTENDED_LOG_RECIPROCAL_H_

#include "exact.h"

// The reciprocal of the middle of the j-th of 256 steps from 1 to 2, rounded to a multiple of
// 2^-11.
inline exact::Real LogReciprocal(int j) {
  return round(2048 / (1 + (j + exact::Real(0.5)) / 256)) / 2048;
}

#endif  // NUVAQ_TOOLS_TABLES_COMPLEX_EXTENDED_LOG_RECIPROCAL_H_
