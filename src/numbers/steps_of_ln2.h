// The reduction of the fast exponentials: x = k ln2 + r with k a multiple of 1/N, and e^x = 2^k
// e^r.
#ifndef NUVAQ_NUMBERS_STEPS_OF_LN2_H_
#define NUVAQ_NUMBERS_STEPS_OF_LN2_H_

#include "numbers/exp2_steps.h"
#include "numbers/vector.h"

namespace nuvaq {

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

// The same with parts of which the first has few bits: k kHigh is exact.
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

template <class Vector, int N, class Constants = Ln2<Vector>>
class StepsOfLn2 : public Exp2Steps<Vector, N> {
  using Exp2 = Exp2Steps<Vector, N>;

 public:
  // |r| <= ln2 / 2N
  static NUVAQ_INLINE StepsOfLn2 Nearest(Vector x) {
    return {x, Fma(x, Constants::kInverse, Exp2::kToSteps)};
  }
  // 0 <= r < ln2 / N
  static NUVAQ_INLINE StepsOfLn2 Below(Vector x) {
    return {x, FmaTowardZero(x, Constants::kInverse, Exp2::kToSteps)};
  }
  // The same as Nearest, but that k is 0 where it would be 1/N.
  static NUVAQ_INLINE StepsOfLn2 NearestButFirst(Vector x) {
    constexpr auto kFirst = Exp2::kToSteps + decltype(Exp2::kToSteps){1} / N;
    const Vector shifted = Fma(x, Constants::kInverse, Exp2::kToSteps);
    return {x, Select(shifted == kFirst, Exp2::kToSteps, shifted)};
  }

  NUVAQ_INLINE Vector K() const { return this->k_; }
  NUVAQ_INLINE Vector RoughRest() const { return rough_rest_; }  // with one part of ln2
  NUVAQ_INLINE Vector Rest() const { return Fnma(this->k_, Constants::kLow, rough_rest_); }
  NUVAQ_INLINE Vector LostBy(Vector rest) const {  // what Rest() rounds away
    return Fnma(this->k_, Constants::kLow, rough_rest_ - rest);
  }

 private:
  NUVAQ_INLINE StepsOfLn2(Vector x, Vector shifted)
      : Exp2(shifted, shifted - Exp2::kToSteps), rough_rest_(Fnma(this->k_, Constants::kHigh, x)) {}

  Vector rough_rest_;
};

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_STEPS_OF_LN2_H_
