// Binary32 logarithms by a polynomial for each piece of a significand's range, for the lower
// accuracies: they need no reciprocal and no table but that of the coefficients.
#ifndef NUVAQ_LOG_PIECES32_H_
#define NUVAQ_LOG_PIECES32_H_

#include <bit>
#include <cstdint>
#include <iterator>

#include "numbers/vector.h"

namespace nuvaq {

// The coefficients of log(1 + t) / t, t = m - 1, from the constant up, a row for each piece: m from
// 1 to 3/2 in steps of 1/16, then from 3/4 to 1 in steps of 1/32.
template <int kCount>
struct LogPieces32 {
  alignas(64) float column[kCount][16] = {};

  explicit constexpr LogPieces32(const uint32_t (&rows)[16][kCount]) {
    for (int i = 0; i < kCount; ++i) {
      for (int piece = 0; piece < 16; ++piece)
        column[i][piece] = std::bit_cast<float>(rows[piece][i]);
    }
  }
};

// log x = n log 2 + log m, for positive numbers and NaNs.
template <const auto& kPieces>
NUVAQ_INLINE F32x16 LogByPieces(F32x16 x, float log2) {
  const F32x16 m = Significand<kFromThreeQuarters>(x);
  const F32x16 n = Exponent(x) - Exponent(m);
  const F32x16 t = m - 1.0f;

  const U32x16 piece = Bits(m) >> 19;
  constexpr int kCount = std::size(kPieces.column);
  F32x16 p = Lookup(piece, kPieces.column[kCount - 1]);
  for (int i = kCount - 2; i >= 0; --i) p = Fma(t, p, Lookup(piece, kPieces.column[i]));
  return Fma(t, p, n * log2);
}

}  // namespace nuvaq

#endif  // NUVAQ_LOG_PIECES32_H_
