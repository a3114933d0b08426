// The binary64 logarithm by a table of short reciprocals r = 1 / (1 + k/64) for significands m:
// with m r = 1 + u, |u| < 2^-6.9, ln(2^n m) = n ln 2 - ln r + ln(1 + u).
#ifndef NUVAQ_LOG_LN_RECIPROCALS64_H_
#define NUVAQ_LOG_LN_RECIPROCALS64_H_

#include <bit>
#include <cstdint>
#include <type_traits>

#include "numbers/exact_sum.h"
#include "numbers/table_rows.h"
#include "numbers/vector.h"

namespace nuvaq {

// Row k: r, which has eleven bits, and -ln r in two parts, the head a multiple of 2^-42.
inline constexpr double kLnReciprocals64[65][4] = {
#include "log/ln_reciprocals64.inc"
};

// The k for which 1 + k/64 is nearest to m, the even one of two: the sum's last place is 1/64.
inline constexpr double kToSixtyFourths = 0x1p46 + 1;
NUVAQ_INLINE U64x8 NearestSixtyFourth(F64x8 m) { return Bits(m + kToSixtyFourths) & 0x7f; }
NUVAQ_INLINE uint64_t NearestSixtyFourth(double m) {
  return std::bit_cast<uint64_t>(m + kToSixtyFourths) & 0x7f;
}

// `Real` is one binary64 number or a vector of them.
template <class Real>
struct ReducedSignificand {
  static constexpr double kLn2Head = kLnReciprocals64[64][1];
  static constexpr double kLn2Tail = kLnReciprocals64[64][2];

  Real r;
  Real ln_head;  // -ln r
  Real ln_tail;
  Real rest;    // m = head + rest, and the product of r and the head is exact
  Real u_head;  // that product less 1

  explicit NUVAQ_INLINE ReducedSignificand(Real m) {
    if constexpr (std::is_same_v<Real, double>) {
      const double* row = kLnReciprocals64[NearestSixtyFourth(m)];
      r = row[0], ln_head = row[1], ln_tail = row[2];
    } else {
      const auto row = TableRows(kLnReciprocals64, NearestSixtyFourth(m));
      r = row.c0, ln_head = row.c1, ln_tail = row.c2;
    }
    const Real head = (m + 0x1p21) - 0x1p21;
    rest = m - head;
    u_head = Fms(head, r, 1.0);
  }

  // (ln(1 + u) - u) / u^2: in fused steps for vectors, in rounded ones for one number.
  static NUVAQ_INLINE Real Tail(Real u) {
    constexpr double kC2 = -0x1p-1, kC3 = 0x1.5555555555613p-2, kC4 = -0x1.0000000000262p-2;
    constexpr double kC5 = 0x1.9999997b36c81p-3, kC6 = -0x1.555555228b38fp-3;
    constexpr double kC7 = 0x1.249c02481059dp-3, kC8 = -0x1.000b405a2836dp-3;
    if constexpr (std::is_same_v<Real, double>) {
      return HornerInRoundedSteps(u, kC8, kC7, kC6, kC5, kC4, kC3, kC2);
    } else {
      return Horner(u, kC8, kC7, kC6, kC5, kC4, kC3, kC2);
    }
  }
};
using ReducedSignificand64 = ReducedSignificand<F64x8>;

}  // namespace nuvaq

#endif  // NUVAQ_LOG_LN_RECIPROCALS64_H_
