// What the fast methods of sines, cosines and tangents leave: large arguments, infinities and NaNs.
#ifndef NUVAQ_SINCOS_LARGE_OR_NOT_FINITE_H_
#define NUVAQ_SINCOS_LARGE_OR_NOT_FINITE_H_

#include "frame/kernel.h"

namespace nuvaq {

// A second method made of one for large arguments. An infinity is no angle, and a NaN stays what it
// is, but quiet.
template <class Vector>
NUVAQ_INLINE auto LargeOrNotFinite(Vector x, auto& rest, Warnings& warnings, auto large) {
  using Result = decltype(large(x));
  const auto none = NotFinite(x);
  const Vector nan = x * 0.0f;
  Result y;
  if constexpr (std::is_same_v<Result, Vector>) y = nan;
  if constexpr (!std::is_same_v<Result, Vector>) y = {nan, nan};
  if ((rest & ~none) != 0) y = Select(none, y, large(x));
  warnings.Add(nuvStatusDomain, IsInfinite(x));
  rest = 0;
  return y;
}

}  // namespace nuvaq

#endif  // NUVAQ_SINCOS_LARGE_OR_NOT_FINITE_H_
