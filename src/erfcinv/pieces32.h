// Polynomials that each hold for one piece of a range. Every binade is cut into as many pieces, so
// they get narrower towards zero, where this family's functions grow without bound.
#ifndef NUVAQ_ERFCINV_PIECES32_H_
#define NUVAQ_ERFCINV_PIECES32_H_

#include <cstddef>

#include "numbers/exact_sum.h"
#include "numbers/vector.h"

namespace nuvaq {

// Coefficients for the 24 binades below 2, each in 2^kFractionBits pieces. They are held by
// columns, sixteen to a vector, and looked up in registers.
template <int kFractionBits, int kTerms>
class Pieces32 {
 public:
  // A row for each piece, from the constant term up. At the end rows may be missing.
  template <size_t kCount>
  constexpr explicit Pieces32(const uint32_t (&rows)[kCount][kTerms]) {
    for (size_t i = 0; i < kCount; ++i) {
      for (int k = 0; k < kTerms; ++k) columns_[k][kRows - kPieces + i] = rows[i][k];
    }
  }

  // The lower bound of the piece in which u lies.
  static NUVAQ_INLINE F32x16 LowerBound(F32x16 u) {
    constexpr uint32_t kLast = 0x3fffffff >> kShift << kShift;
    return AsFloat(Bits(u) & kLast);
  }

  // A polynomial in each lane.
  struct Polynomial {
    F32x16 c[kTerms];

    // Without the terms below the power kLowest, and divided by it.
    template <int kLowest = 0>
    NUVAQ_INLINE F32x16 At(F32x16 d) const {
      F32x16 p = c[kTerms - 1];
#pragma GCC unroll 8
      for (int k = kTerms - 2; k >= kLowest; --k) p = Fma(p, d, c[k]);
      return p;
    }
  };
  // That of the piece in which u, below 2, lies.
  NUVAQ_INLINE Polynomial operator[](F32x16 u) const {
    const U32x16 piece = Bits(u) >> kShift;
    Polynomial r;
    if constexpr (kFractionBits == 0) {
#pragma GCC unroll 8
      for (int k = 0; k < kTerms; ++k) r.c[k] = Lookup(piece, Rows(k, 0), Rows(k, 16));
    } else {
#pragma GCC unroll 8
      for (int k = 0; k < kTerms; ++k) {
        r.c[k] = kFractionBits == 1 ? Lookup(piece, Rows(k, 32))
                                    : Lookup(piece, Rows(k, 64), Rows(k, 80));
      }
      // Few arguments lie below the last eight binades, or nearly all.
      const Lanes16 below = u < 0x1p-7f;
      if (below != 0) [[unlikely]] {
        const Lanes16 far_below = u < 0x1p-15f;
#pragma GCC unroll 8
        for (int k = 0; k < kTerms; ++k) {
          if constexpr (kFractionBits == 1) {
            r.c[k] = Select(below, Lookup(piece, Rows(k, 16), Rows(k, 0)), r.c[k]);
          } else {
            r.c[k] = Select(below, Lookup(piece, Rows(k, 32), Rows(k, 48)), r.c[k]);
            r.c[k] = Select(far_below, Lookup(piece, Rows(k, 0), Rows(k, 16)), r.c[k]);
          }
        }
      }
    }
    return r;
  }

 private:
  static constexpr int kShift = 23 - kFractionBits;
  static constexpr int kPieces = 24 << kFractionBits, kRows = (kPieces + 15) / 16 * 16;
  alignas(64) uint32_t columns_[kTerms][kRows] = {};

  NUVAQ_INLINE F32x16 Rows(int k, int first) const {
    return AsFloat(U32x16(_mm512_load_si512(&columns_[k][first])));
  }
};

// Where u lies in its quarter of a binade: from -1/8 to 1/8, in units of the binade's lower bound.
NUVAQ_INLINE F32x16 PositionInQuarter(F32x16 u) {
  return AsFloat((Bits(u) & 0x001fffff) | 0x3f800000) - 1.125f;
}

// A polynomial of the fifth degree with the error of its rounding. Its two lowest coefficients are
// sums, c[0] + c[2] and c[1] + c[3], and the line c[0] + c[1] t has nearly all of the value.
NUVAQ_INLINE WithError<F32x16> QuinticWithError(const Pieces32<2, 8>::Polynomial& a, F32x16 t) {
  const F32x16 line = Fma(a.c[1], t, a.c[0]);
  return {line, Fma(a.c[1], t, a.c[0] - line) + a.At<2>(t)};
}

}  // namespace nuvaq

#endif  // NUVAQ_ERFCINV_PIECES32_H_
