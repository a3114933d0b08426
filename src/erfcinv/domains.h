// The domains of this family's functions, in both formats: what an argument means, and the results
// at the ends and beyond.
#ifndef NUVAQ_ERFCINV_DOMAINS_H_
#define NUVAQ_ERFCINV_DOMAINS_H_

#include "frame/warnings.h"
#include "numbers/vector.h"

namespace nuvaq {

// The inverse of the normal distribution is -sqrt(2) erfcinv(2x). So both functions start from an
// argument v of erfcinv, from 0 to 2, and are a factor, 1 - v or v - 1, times a positive function
// of min(v, 2 - v).
struct ErfcInvDomain {
  static constexpr float kEnd = 2;
  static NUVAQ_INLINE auto Argument(auto x) { return x; }
  static NUVAQ_INLINE auto Factor(auto v) { return 1.0f - v; }
};
struct CdfNormInvDomain {
  static constexpr float kEnd = 1;
  static NUVAQ_INLINE auto Argument(auto x) { return x + x; }
  static NUVAQ_INLINE auto Factor(auto v) { return v - 1.0f; }
};

// The results for x = 0 and x = kEnd, outside and for NaNs. Leaves the lanes between in `rest`.
template <class Domain, class Vector, class Lanes>
NUVAQ_INLINE Vector Outside(Vector x, Lanes& rest, Warnings& warnings) {
  const Vector zero = 0.0f, end = Domain::kEnd;
  const Lanes pole = (x == zero) | (x == end), outside = (x < zero) | (end < x);
  rest &= (zero < x) & (x < end);
  warnings.Add(nuvStatusSingularity, pole);
  warnings.Add(nuvStatusDomain, outside);
  const Vector infinity = WithSignOf(Domain::Factor(Domain::Argument(x)), __builtin_inff());
  return Select(outside, -__builtin_nanf(""), Select(pole, infinity, x + x));
}

// erfinv, which is `within` for |x| < 1 and for NaNs.
template <class Vector>
NUVAQ_INLINE Vector ErfInvWithEnds(Vector x, Vector within, Vector nan, Warnings& warnings) {
  const Vector a = Abs(x), one = 1.0f;
  const auto pole = a == one, outside = one < a;
  warnings.Add(nuvStatusSingularity, pole);
  warnings.Add(nuvStatusDomain, outside);
  return Select(outside, nan, Select(pole, WithSignOf(x, __builtin_inff()), within));
}

}  // namespace nuvaq

#endif  // NUVAQ_ERFCINV_DOMAINS_H_
