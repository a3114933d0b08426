// What the inverse hyperbolic functions know of each format. They are logarithms, found with a
// short number c = 2^n (1 + j/N) near 1/y. With c y = 1 + u,
//
//   ln y = ln(1 + u) - ln(1 + j/N) - n ln 2
//
// where u is small and a table has the second term.
#ifndef NUVAQ_INVHYPER_FORMATS_H_
#define NUVAQ_INVHYPER_FORMATS_H_

#include "log/ln_centers64.h"
#include "numbers/constants.h"
#include "numbers/ln_table64.h"
#include "numbers/split_table.h"
#include "numbers/vector.h"

namespace nuvaq {

// Products that underflow are slow, but for those that a sum follows.
template <class Vector>
NUVAQ_INLINE Vector Square(Vector u) {
  return Fma(u, u, 0.0f);
}

struct Binary32 {
  using Vector = F32x16;
  static constexpr float kOutsideDomain = -__builtin_nanf("");

  // c, with five bits after the point: |u| < 2^-6 + 2^-14.
  static NUVAQ_INLINE F32x16 ShortReciprocal(F32x16 y) {
    return AsFloat((Bits(ReciprocalEstimate(y)) + 0x00020000) & 0xfffc0000);
  }
  static NUVAQ_INLINE F32x16 Entry(F32x16 c, const float (&table)[32]) {
    return Lookup(Bits(c) >> 18, table);
  }

  // -ln(1 + j/32). The heads, like that of ln 2, are multiples of 2^-13: their sums are exact.
  static constexpr const auto& kTable = kLnTable32<32, 13>;
  static constexpr RoundedTable<float, 32> kRoundedTable{kTable};
  static constexpr float kLn2Head = SplitLn2<F32x16>::kHigh, kLn2Tail = SplitLn2<F32x16>::kLow;
  static constexpr float kLn2 = Ln2<F32x16>::kHigh;

  // (ln(1 + u) - u) / u^2. The logarithm is right but for 2^-34, in low accuracy for 2^-19.
  static NUVAQ_INLINE F32x16 LnTail(F32x16 u) {
    return Horner(u, -0x1.00102p-2f, 0x1.55623cp-2f, -0x1p-1f);
  }
  static NUVAQ_INLINE F32x16 LowLnTail(F32x16) { return -0x1.00081p-1f; }
};

struct Binary64 {
  using Vector = F64x8;
  static constexpr double kOutsideDomain = __builtin_nan("");

  // With four bits after the point: |u| < 2^-5 + 2^-14.
  static NUVAQ_INLINE F64x8 ShortReciprocal(F64x8 y) {
    return AsFloat((Bits(ReciprocalEstimate(y)) + 0x0000800000000000) & 0xffff000000000000);
  }
  template <int kSize>
  static NUVAQ_INLINE F64x8 Entry(F64x8 c, const double (&table)[kSize]) {
    return Lookup(Bits(c) >> 48, _mm512_load_pd(table), _mm512_load_pd(table + 8));
  }

  static constexpr const auto& kTable = kLnTable64;
  static constexpr const auto& kRoundedTable = kRoundedLnTable64;
  static constexpr double kLn2Head = kLn2Head64, kLn2Tail = kLn2Tail64;
  static constexpr double kLn2 = Ln2<F64x8>::kHigh;

  // Right but for 2^-66, in low accuracy for 2^-36.
  static NUVAQ_INLINE F64x8 LnTail(F64x8 u) {
    return Horner(u, -0x1.9a9b040214368p-4, 0x1.c80666e249778p-4, -0x1.ffffb8a054bc9p-4,
                  0x1.24922f71256f1p-3, -0x1.55555559ba736p-3, 0x1.9999999be77afp-3,
                  -0x1.ffffffffffc65p-3, 0x1.55555555554c1p-2, -0x1p-1);
  }
  static NUVAQ_INLINE F64x8 LowLnTail(F64x8 u) {
    return Horner(u, 0x1.9a1a3ae2fcf04p-3, -0x1.00359551d29c9p-2, 0x1.55554dd621e7ap-2,
                  -0x1.fffffca317a9p-2);
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_INVHYPER_FORMATS_H_
