// The reduction of the fast exponentials: x = k ln2 + r with k a multiple of 1/N, and e^x = 2^k
// e^r.
#ifndef NUVAQ_EXP_STEPS_OF_LN2_H_
#define NUVAQ_EXP_STEPS_OF_LN2_H_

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
  static constexpr float kToInteger = 0x1.8p23f;  // leaves the rounded integer in the lowest bits
  template <int N>
  static constexpr const auto& Powers() {
    return Exp2Vectors32f<N>;
  }
};
template <>
struct Ln2<F64x8> {
  static constexpr double kInverse = 0x1.71547652b82fep+0;
  static constexpr double kHigh = 0x1.62e42fefa39efp-1;
  static constexpr double kLow = 0x1.abc9e3b39803fp-56;
  static constexpr double kToInteger = 0x1.8p52;
  template <int N>
  static constexpr const auto& Powers() {
    return Exp2Vectors64f<N>;
  }
};

template <class Vector, int N>
class StepsOfLn2 {
  using Constants = Ln2<Vector>;

 public:
  // |r| <= ln2 / 2N
  static NUVAQ_INLINE StepsOfLn2 Nearest(Vector x) {
    return {x, Fma(x, Constants::kInverse, kToSteps)};
  }
  // 0 <= r < ln2 / N
  static NUVAQ_INLINE StepsOfLn2 Below(Vector x) {
    return {x, FmaTowardZero(x, Constants::kInverse, kToSteps)};
  }

  NUVAQ_INLINE Vector RoughRest() const { return rough_rest_; }  // with one part of ln2
  NUVAQ_INLINE Vector Rest() const { return Fnma(k_, Constants::kLow, rough_rest_); }
  NUVAQ_INLINE Vector LostBy(Vector rest) const {  // what Rest() rounds away
    return Fnma(k_, Constants::kLow, rough_rest_ - rest);
  }

  // 2^k = Step() 2^floor(k), but for a part of 2^k that Lacking() tells.
  NUVAQ_INLINE Vector Step() const { return Lookup(Bits(shifted_), kPowers.value); }
  NUVAQ_INLINE Vector Lacking() const { return Lookup(Bits(shifted_), kPowers.rest); }
  NUVAQ_INLINE Vector Scale(Vector x) const { return TimesPowerOfTwo(x, k_); }  // x 2^floor(k)
  NUVAQ_INLINE Vector Power() const { return Scale(Step()); }

 private:
  static constexpr auto kToSteps = Constants::kToInteger / N;
  static constexpr const auto& kPowers = Constants::template Powers<N>();

  NUVAQ_INLINE StepsOfLn2(Vector x, Vector shifted)
      : shifted_(shifted), k_(shifted - kToSteps), rough_rest_(Fnma(k_, Constants::kHigh, x)) {}

  Vector shifted_;  // its lowest bits are those of N k
  Vector k_;
  Vector rough_rest_;
};

}  // namespace nuvaq

#endif  // NUVAQ_EXP_STEPS_OF_LN2_H_
