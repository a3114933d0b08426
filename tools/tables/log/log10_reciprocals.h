// Row k: r = 1 / (1 + k/64), rounded to a multiple of 2^-7, times a scale, and -log10 r in two
// parts.
#ifndef NUVAQ_TOOLS_TABLES_LOG_LOG10_RECIPROCALS_H_
#define NUVAQ_TOOLS_TABLES_LOG_LOG10_RECIPROCALS_H_

#include "exact.h"

// The first part of a logarithm from 1/4 on is a multiple of 2^-bits; each binade below has a grid
// twice as coarse.
template <class Format>
void PrintLog10Reciprocals(const exact::Real& scale, int bits,
                           Format to_format(const exact::Real&)) {
  for (int k = 0; k <= 64; ++k) {
    const exact::Real r = exact::RoundToGrid(exact::Real(64) / (64 + k), 7), value = -log10(r);
    int exponent = 0;
    frexp(value, &exponent);
    const exact::Real head = exact::RoundToGrid(value, bits + 1 + exponent);
    const char* before = "{";
    for (const exact::Real& field : {exact::Real(scale * r), head, exact::Real(value - head)}) {
      std::printf("%s", before);
      exact::Print(to_format(field) + 0);
      before = ", ";
    }
    std::printf("},\n");
  }
}

#endif  // NUVAQ_TOOLS_TABLES_LOG_LOG10_RECIPROCALS_H_
