// The reduction of the fast exponentials: x = k ln2 + r with k a multiple of 1/N, and
// e^x = 2^k e^r.
#ifndef NUVAQ_NUMBERS_STEPS_OF_LN2_H_
#define NUVAQ_NUMBERS_STEPS_OF_LN2_H_

#include "numbers/constants.h"
#include "numbers/exp2_steps.h"
#include "numbers/vector.h"

namespace nuvaq {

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
