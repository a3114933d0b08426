// -log2 c for c = 1 to 3/2 in steps of 1/32, then for c = 3/4 to 1 in steps of 1/64.
#ifndef NUVAQ_TOOLS_TABLES_POW_LOG2_TABLE_H_
#define NUVAQ_TOOLS_TABLES_POW_LOG2_TABLE_H_

#include "exact.h"

inline exact::Real MinusLog2(int j) {
  return -log2(j < 16 ? 1 + exact::Real(j) / 32 : exact::Real(j + 32) / 64);
}

#endif  // NUVAQ_TOOLS_TABLES_POW_LOG2_TABLE_H_
