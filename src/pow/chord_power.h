// x^y = e^(y ln x) in binary64, but for 2^-26 of it: a fine table and a short polynomial give the
// logarithm, chords between the entries of another table the exponential.
#ifndef NUVAQ_POW_CHORD_POWER_H_
#define NUVAQ_POW_CHORD_POWER_H_

#include "numbers/constants.h"
#include "numbers/table_rows.h"

namespace nuvaq {

inline constexpr double kLnOfReciprocals[1024] = {
#include "pow/ln_reciprocals.inc"
};

// For positive normal numbers. `c` are the coefficients of (ln(1 + u) - u) / u^2, |u| < 0.0011: two
// are good for 2^-31, three for 2^-41.
template <class... Coefficients>
NUVAQ_INLINE F64x8 ShortLn(F64x8 x, Coefficients... c) {
  // Any number has such a significand, so that its row is within the table.
  const F64x8 m = Significand(x);
  const F64x8 r = RoundToFraction<kToNearestEven, 10>(ReciprocalEstimate(m));
  const F64x8 u = Fms(m, r, 1.0);
  const F64x8 ln = TableEntries(kLnOfReciprocals, (Bits(r) >> 43) & 1023);
  const F64x8 n = AddWhere(r <= 724 / 1024., Exponent(x), 1.0);
  return ((u + Horner(u, c...) * (u * u)) + ln) + n * Ln2<F64x8>::kHigh;
}

// The ends of the chords, near 2^(i/2048).
struct ChordTable {
  double end[2048];
};
inline constexpr ChordTable kChords = {{
#include "pow/exp2_chords.inc"
}};

// e^t where that is a normal number.
NUVAQ_INLINE F64x8 ChordExp(F64x8 t, const ChordTable& chords) {
  constexpr double kStepsPerUnit = 2048 * Ln2<F64x8>::kInverse;
  constexpr double kSlope = 0x1.62f3904051fa1p-12;  // 2^(1/2048) - 1

  const F64x8 steps = t * kStepsPerUnit;
  const F64x8 shifted = (steps - 0.5) + kToInteger64, n = shifted - kToInteger64;
  const F64x8 start = TableEntries(chords.end, Bits(shifted) & 2047);
  const F64x8 step = Fma((steps - n) * kSlope, start, start);
  return AsFloat(Bits(step) + ((Bits(shifted) << 41) & 0xfff0000000000000));
}

}  // namespace nuvaq

#endif  // NUVAQ_POW_CHORD_POWER_H_
