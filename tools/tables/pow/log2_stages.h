// The rules of reductions in stages: each multiplies by a short reciprocal, which brings a
// significand nearer to 1 and at last to the target.
#ifndef NUVAQ_TOOLS_TABLES_POW_LOG2_STAGES_H_
#define NUVAQ_TOOLS_TABLES_POW_LOG2_STAGES_H_

#include "exact.h"

// The numbers of the later stages lie around 1. Their last digits are the index: small above 1,
// below 1 near n and, as the exponent is less by one, in steps of half the size.
inline exact::Real Middle(int i, int n, const exact::Real& step) {
  return 1 + (i < 3 * n / 8 ? i * step : (i - n) * step / 2);
}

// What multiplying by r takes from the logarithm.
inline exact::Real MinusLog2(const exact::Real& r) { return -log2(r); }

// In two parts: the first is cut to a multiple of 2^-bits, for exact sums.
inline exact::Real Head(const exact::Real& x, int bits) {
  return ldexp(trunc(ldexp(x, bits)), -bits);
}

#endif  // NUVAQ_TOOLS_TABLES_POW_LOG2_STAGES_H_
