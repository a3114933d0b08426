// 1 + x for ln(1 + x).
#ifndef NUVAQ_LOG_ONE_PLUS_H_
#define NUVAQ_LOG_ONE_PLUS_H_

#include "log/special.h"
#include "numbers/vector.h"

namespace nuvaq {

// The sum and, for x > -1, what its rounding lost.
template <class Vector>
struct OnePlus {
  Vector sum;
  Vector lost;

  explicit NUVAQ_INLINE OnePlus(Vector x) : sum(x + 1.0f) {
    lost = Min(1.0f, x) - (sum - Max(1.0f, x));
  }
};

// For methods that hold wherever 1 + x is positive and pass NaNs on.
struct Log1pOfPositive {
  static auto Second(auto x, auto& rest, Warnings& warnings) {
    return LogOfSpecial(x + 1.0f, rest, warnings);
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_LOG_ONE_PLUS_H_
