// The reduction that logarithms by a table of short reciprocals share.
#ifndef NUVAQ_NUMBERS_LOG_REDUCTION_H_
#define NUVAQ_NUMBERS_LOG_REDUCTION_H_

#include <type_traits>

#include "numbers/vector.h"

namespace nuvaq {

// For positive x. With r the reciprocal of its significand, rounded to kBits bits after the point,
//
//   log x = n log 2 - log c + log(1 + u)
//
// where c is r, or 2r if r < 3/4: near x = 1 the last term stands alone. For negative x, u is a
// NaN.
template <class Vector, int kBits>
struct LogReduction {
  Vector exponent;  // floor(log2 x)
  Vector r;
  Vector u;  // exact

  explicit NUVAQ_INLINE LogReduction(Vector x) : exponent(Exponent(x)) {
    const Vector m = SignificandOfPositive(x);
    r = RoundToFraction<kToNearestEven, kBits>(ReciprocalEstimate(m));
    u = Fms(m, r, 1.0f);
  }

  NUVAQ_INLINE Vector N() const { return AddWhere(r < 0.75f, exponent, 1.0f); }

  // The entry for c of a table whose first half is for c = 1 to 3/2 in steps of 2^(1 - kBits) and
  // whose second half for c = 3/4 to 1 in half such steps.
  template <class Real, int kSize>
  NUVAQ_INLINE Vector Entry(const Real (&table)[kSize]) const {
    static_assert(kSize == 1 << (kBits - 1));
    constexpr int kFractionBits = std::is_same_v<Real, float> ? 23 : 52;
    return Lookup(Bits(r) >> (kFractionBits - kBits + 1), table);
  }
  // Of the table of numbers/ln_table64.h, which has other entries between.
  NUVAQ_INLINE F64x8 Entry(const double (&table)[24]) const {
    return Lookup(Bits(r) >> 48, _mm512_load_pd(table), _mm512_load_pd(table + 16));
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_LOG_REDUCTION_H_
