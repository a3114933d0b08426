// The binary64 exponential by steps of ln2/64, each operation rounded by itself, for arguments that
// the fast methods leave.
#ifndef NUVAQ_EXP_TABLE_EXP64_H_
#define NUVAQ_EXP_TABLE_EXP64_H_

#include "numbers/exp2_steps.h"
#include "numbers/exp_core.h"
#include "numbers/table_rows.h"

namespace nuvaq {

// e^x = 2^floor(exponent) (step + rest), |rest| < step / 64.
struct TableExp64f {
  F64x8 step;
  F64x8 rest;
  F64x8 exponent;

  explicit NUVAQ_INLINE TableExp64f(F64x8 x) {
    const auto [shifted, n, r] = ExpCore::Reduce(x);
    const auto [value, lacking] = TablePairs(&Exp2Table64f[0].value, Bits(shifted) & 63);
    step = value;
    rest = value * ((r + ExpCore::Tail(r)) + lacking);
    exponent = n * 0x1p-6;
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_EXP_TABLE_EXP64_H_
