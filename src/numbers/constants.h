// Numbers that many methods compute with.
#ifndef NUVAQ_NUMBERS_CONSTANTS_H_
#define NUVAQ_NUMBERS_CONSTANTS_H_

#include "numbers/vector.h"

namespace nuvaq {

// Added to a number, it leaves the nearest integer in the sum's lowest bits; taken off again, that
// integer as a number.
constexpr float kToInteger32 = 0x1.8p23f;
constexpr double kToInteger64 = 0x1.8p52;

// That sum, to nearest even where other steps round as the caller says: a reduction must find the
// nearest step, since from the next one a small argument would be lost in the remainder.
NUVAQ_INLINE auto ShiftToInteger64(auto x) { return x + kToInteger64; }
NUVAQ_INLINE WithFlags<F64x8> ShiftToInteger64(WithFlags<F64x8> x) {
  return WithFlags(x.lanes + kToInteger64);
}

// Pi in two parts: the nearest number, and what it lacks.
template <class Vector>
struct Pi;
template <>
struct Pi<F32x16> {
  static constexpr float kHigh = 0x1.921fb6p+1f;
  static constexpr float kLow = -0x1.777a5cp-24f;
};
template <>
struct Pi<F64x8> {
  static constexpr double kHigh = 0x1.921fb54442d18p+1;
  static constexpr double kLow = 0x1.1a62633145c07p-53;
};

// The same for ln 2.
template <class Vector>
struct Ln2;
template <>
struct Ln2<F32x16> {
  static constexpr float kInverse = 0x1.715476p+0f;
  static constexpr float kHigh = 0x1.62e43p-1f;
  static constexpr float kLow = -0x1.05c61p-29f;
};
template <>
struct Ln2<F64x8> {
  static constexpr double kInverse = 0x1.71547652b82fep+0;
  static constexpr double kHigh = 0x1.62e42fefa39efp-1;
  static constexpr double kLow = 0x1.abc9e3b39803fp-56;
};

// With a first part of few bits, 12 or 36: its products with whole numbers are exact.
template <class Vector>
struct SplitLn2;
template <>
struct SplitLn2<F32x16> : Ln2<F32x16> {
  static constexpr float kHigh = 0x1.62ep-1f;
  static constexpr float kLow = 0x1.0bfbe8p-15f;
};
template <>
struct SplitLn2<F64x8> : Ln2<F64x8> {
  static constexpr double kHigh = 0x1.62e42fefap-1;
  static constexpr double kLow = 0x1.cf79abc9e3b3ap-40;
};

// For logarithms by tables: sums of a multiple of the head and a table's head are exact.
constexpr float kLn2Head32 = 0x1.62e4p-1f, kLn2Tail32 = 0x1.7f7d1cp-20f;
constexpr double kLn2Head64 = SplitLn2<F64x8>::kHigh, kLn2Tail64 = 0x1.cf79abc9ep-40;

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_CONSTANTS_H_
