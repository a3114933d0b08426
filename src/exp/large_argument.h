// The exponential for whole vectors where its results near the ends of the range of normal numbers
// or leave it: for |x| from 86 on in binary32 and from 707 on in binary64, infinities included.
// Other lanes get a value without meaning.
#ifndef NUVAQ_EXP_LARGE_ARGUMENT_H_
#define NUVAQ_EXP_LARGE_ARGUMENT_H_

#include "frame/warnings.h"
#include "numbers/vector.h"

namespace nuvaq {

// e^x where it is neither infinite nor zero.
F32x16 ExpNearEnds32f(F32x16 x);
F32x16 ExpNearEndsHigh32f(F32x16 x);
F64x8 ExpNearEnds64f(F64x8 x);

// Beyond the first e^x is infinite, below the second subnormal, below the third zero.
template <class Vector>
struct ExpEnds;
template <>
struct ExpEnds<F32x16> {
  static constexpr float kInfinite = 0x1.62e42ep+6f;
  static constexpr float kSubnormal = -0x1.5d589ep+6f;
  static constexpr float kZero = -0x1.9fe368p+6f;
  static constexpr float kLarge = 86;
};
template <>
struct ExpEnds<F64x8> {
  static constexpr double kInfinite = 0x1.62e42fefa39efp+9;
  static constexpr double kSubnormal = -0x1.6232bdd7abcd2p+9;
  static constexpr double kZero = -0x1.74910d52d3051p+9;
  static constexpr double kLarge = 707;
};

// With warnings: overflow and, for zeros and subnormal results, underflow, unless x is infinite.
template <auto kNearEnds, class Vector>
NUVAQ_INLINE Vector ExpLargeArg(Vector x, Warnings& warnings) {
  using Ends = ExpEnds<Vector>;
  const auto infinite = Ends::kInfinite < x, zero = x < Ends::kZero;
  const auto finite_x = ~IsInfinite(x);
  warnings.Add(nuvStatusOverflow, infinite & finite_x);
  warnings.Add(nuvStatusUnderflow, (x < Ends::kSubnormal) & finite_x);

  const Vector beyond = Select(infinite, __builtin_inff(), 0.0f);
  // Few arguments lie between the ends.
  const auto within = (Ends::kLarge <= Abs(x)) & ~(infinite | zero);
  return within == 0 ? beyond : Select(within, kNearEnds(x), beyond);
}

// For methods that leave such lanes alone.
template <auto kNearEnds>
struct ExpOfLarge {
  static auto Second(auto x, auto& rest, Warnings& warnings) {
    rest = 0;
    return ExpLargeArg<kNearEnds>(x, warnings);
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_EXP_LARGE_ARGUMENT_H_
