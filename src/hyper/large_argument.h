// The hyperbolic sine and cosine for whole vectors where e^|x| / 2 is both, rounded: for |x| from
// 31 ln2 on, infinities and NaNs included.
#ifndef NUVAQ_HYPER_LARGE_ARGUMENT_H_
#define NUVAQ_HYPER_LARGE_ARGUMENT_H_

#include "frame/warnings.h"
#include "numbers/vector.h"

namespace nuvaq {

// e^a / 2 where it is not infinite.
F32x16 HalfExp(F32x16 a);
F64x8 HalfExp(F64x8 a);

// From the first on the results are infinite; the second is the greatest number.
template <class Vector>
struct HyperbolicEnds;
template <>
struct HyperbolicEnds<F32x16> {
  static constexpr float kInfinite = 0x1.65a9fap+6f, kGreatest = 0x1.fffffep+127f;
};
template <>
struct HyperbolicEnds<F64x8> {
  static constexpr double kInfinite = 0x1.633ce8fb9f87ep+9, kGreatest = 0x1.fffffffffffffp+1023;
};

// For the lanes in `rest`; the others get a value without meaning. `factor` is a number of at least
// 1 with the result's sign. Warns of overflow, unless x is infinite.
template <class Vector>
NUVAQ_INLINE Vector HyperbolicOfLarge(Vector x, Vector factor, auto& rest, Warnings& warnings) {
  using Ends = HyperbolicEnds<Vector>;
  const Vector a = Abs(x), infinite = factor * Ends::kGreatest;  // or a NaN
  warnings.Add(nuvStatusOverflow, (Vector(Ends::kInfinite) <= a) & ~IsInfinite(x));
  const auto finite = rest & (a < Ends::kInfinite);
  rest = 0;
  // Few arguments lie there.
  return finite == 0 ? infinite : Select(finite, WithSignOf(factor, HalfExp(a)), infinite);
}

NUVAQ_INLINE auto SinhOfLarge(auto x, auto& rest, Warnings& warnings) {
  return HyperbolicOfLarge(x, x, rest, warnings);
}
NUVAQ_INLINE auto CoshOfLarge(auto x, auto& rest, Warnings& warnings) {
  return HyperbolicOfLarge(x, x * x, rest, warnings);
}

}  // namespace nuvaq

#endif  // NUVAQ_HYPER_LARGE_ARGUMENT_H_
