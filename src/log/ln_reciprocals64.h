// The binary64 logarithm by a table of short reciprocals r = 1 / (1 + k/64) for significands m:
// with m r = 1 + u, |u| < 2^-6.9, ln(2^n m) = n ln 2 - ln r + ln(1 + u).
#ifndef NUVAQ_LOG_LN_RECIPROCALS64_H_
#define NUVAQ_LOG_LN_RECIPROCALS64_H_

#include "numbers/table_rows.h"
#include "numbers/vector.h"

namespace nuvaq {

// Row k: r, which has eleven bits, and -ln r in two parts, the head a multiple of 2^-42.
inline constexpr double kLnReciprocals64[65][4] = {
#include "log/ln_reciprocals64.inc"
};

struct ReducedSignificand64 {
  static constexpr double kLn2Head = kLnReciprocals64[64][1];
  static constexpr double kLn2Tail = kLnReciprocals64[64][2];

  F64x8 r;
  F64x8 ln_head;  // -ln r
  F64x8 ln_tail;
  F64x8 rest;    // m = head + rest, and the product of r and the head is exact
  F64x8 u_head;  // that product less 1

  explicit NUVAQ_INLINE ReducedSignificand64(F64x8 m) {
    const auto row = TableRows(kLnReciprocals64, Bits(m + (0x1p46 + 1)) & 0x7f);
    r = row.c0, ln_head = row.c1, ln_tail = row.c2;
    const F64x8 head = (m + 0x1p21) - 0x1p21;
    rest = m - head;
    u_head = Fms(head, r, 1.0);
  }

  // (ln(1 + u) - u) / u^2
  static NUVAQ_INLINE F64x8 Tail(F64x8 u) {
    return Horner(u, -0x1.000b405a2836dp-3, 0x1.249c02481059dp-3, -0x1.555555228b38fp-3,
                  0x1.9999997b36c81p-3, -0x1.0000000000262p-2, 0x1.5555555555613p-2, -0x1p-1);
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_LOG_LN_RECIPROCALS64_H_
