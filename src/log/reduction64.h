// The reduction that the binary64 logarithms share.
#ifndef NUVAQ_LOG_REDUCTION64_H_
#define NUVAQ_LOG_REDUCTION64_H_

#include "numbers/vector.h"

namespace nuvaq {

// For positive x. With r the reciprocal of its significand, rounded to `kBits` bits after the
// point,
//
//   log x = n log 2 - log c + log(1 + u)
//
// where c is r, or 2r if r < 3/4: near x = 1 the last term stands alone.
template <int kBits>
struct LogReduction64 {
  F64x8 exponent;  // floor(log2 x)
  F64x8 r;
  F64x8 u;  // exact

  explicit NUVAQ_INLINE LogReduction64(F64x8 x) : exponent(Exponent(x)) {
    const F64x8 m = Significand(x);
    r = RoundToFraction<kToNearestEven, kBits>(ReciprocalEstimate(m));
    u = Fms(m, r, 1.0);
  }

  NUVAQ_INLINE F64x8 N() const { return AddWhere(r < 0.75, exponent, 1.0); }

  // The entry for c of a table that begins with c = 1 to 3/2 in steps of 1/16 and ends with c = 3/4
  // to 1 in steps of 1/32.
  template <int kSize>
  NUVAQ_INLINE F64x8 Entry(const double (&table)[kSize]) const {
    return Lookup(Bits(r) >> 48, _mm512_load_pd(table), _mm512_load_pd(table + kSize - 8));
  }
};

// A polynomial with eight coefficients, as a tree: its steps depend on fewer others than Horner's.
NUVAQ_INLINE F64x8 EstrinSum(F64x8 x, F64x8 x2, F64x8 c7, F64x8 c6, F64x8 c5, F64x8 c4, F64x8 c3,
                             F64x8 c2, F64x8 c1, F64x8 c0) {
  const F64x8 upper = Fma(x2, Fma(x, c7, c6), Fma(x, c5, c4));
  const F64x8 lower = Fma(x2, Fma(x, c3, c2), Fma(x, c1, c0));
  return Fma(upper, x2 * x2, lower);
}

}  // namespace nuvaq

#endif  // NUVAQ_LOG_REDUCTION64_H_
