// Complex logarithms where a part is infinite or a NaN, or both are zero.
#ifndef NUVAQ_LOG_COMPLEX_SPECIAL_H_
#define NUVAQ_LOG_COMPLEX_SPECIAL_H_

#include "complex/vector/lane_classes.h"

namespace nuvaq {

NUVAQ_INLINE auto IsSpecialForLn(auto z) { return NotFinite(z) | IsZero(z); }

// ln |z|. Of two NaNs it keeps the imaginary part.
NUVAQ_INLINE auto LnOfSpecialModulus(auto z) {
  const auto infinite = HasInfinity(z);
  const auto nan = Unordered(z.re, z.im);
  const auto part = Select(Unordered(z.im, z.im), z.im, z.re);
  return Select(infinite, __builtin_inff(), Select(nan, part + part, -__builtin_inff()));
}

}  // namespace nuvaq

#endif  // NUVAQ_LOG_COMPLEX_SPECIAL_H_
