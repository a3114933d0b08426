// The exponential in binary64 by steps of ln2/64, for the elements that fast methods leave: what
// all such routines share, for one number or a vector of them. Each multiplies by its own table of
// 2^(j/64), with the parts that its accuracy asks for.
//
// x = n ln2/64 + r, so e^x = 2^m 2^(j/64) e^r with m = floor(n/64), j = n mod 64.
#ifndef NUVAQ_NUMBERS_EXP_CORE_H_
#define NUVAQ_NUMBERS_EXP_CORE_H_

#include "numbers/constants.h"
#include "numbers/vector.h"

namespace nuvaq {

struct ExpCore {
  static constexpr double kStepsPerUnit = 64 * Ln2<F64x8>::kInverse;
  static constexpr double kStepHigh = SplitLn2<F64x8>::kHigh / 64;  // n kStepHigh is exact
  static constexpr double kStepLow = SplitLn2<F64x8>::kLow / 64;

  // e^r = 1 + r + r^2/2 + kC3 r^3 + ... + kC6 r^6 for |r| up to ln2/128, but for 2^-70.
  static constexpr double kC3 = 0x1.55555555548f8p-3;
  static constexpr double kC4 = 0x1.5555555558fccp-5;
  static constexpr double kC5 = 0x1.111123aaf20d3p-7;
  static constexpr double kC6 = 0x1.6c16a1c2a3ffdp-10;

  // The low bits of `shifted` are those of n, a two's complement integer.
  template <class Real>
  struct Reduced {
    Real shifted;
    Real n;
    Real r;
  };
  // For |n| < 2^17.
  template <class Real>
  static NUVAQ_INLINE Reduced<Real> Reduce(Real x) {
    const Real shifted = ShiftToInteger64(x * kStepsPerUnit);
    const Real n = shifted - kToInteger64;
    return {shifted, n, (x - n * kStepHigh) - n * kStepLow};
  }

  // e^r - 1 - r
  template <class Real>
  static NUVAQ_INLINE Real Tail(Real r) {
    return r * (r * (r * (r * (r * (r * kC6 + kC5) + kC4) + kC3) + 0.5));
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_EXP_CORE_H_
