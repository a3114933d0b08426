// Where a logarithm has no finite value.
#ifndef NUVAQ_LOG_SPECIAL_H_
#define NUVAQ_LOG_SPECIAL_H_

#include "frame/warnings.h"
#include "numbers/vector.h"

namespace nuvaq {

// The logarithms of zeros, negative numbers, infinities and NaNs, to any base, with their warnings.
template <class Vector>
NUVAQ_INLINE Vector LogOfSpecial(Vector x, auto& rest, Warnings& warnings) {
  const auto zero = x == 0.0f, negative = x < 0.0f;
  warnings.Add(nuvStatusSingularity, zero);
  warnings.Add(nuvStatusDomain, negative);
  rest = 0;
  return Select(zero, -__builtin_inff(), Select(negative, __builtin_nanf(""), x + x));
}

// For methods that hold for all positive numbers and pass NaNs on.
struct LogOfPositive {
  static auto Second(auto x, auto& rest, Warnings& warnings) {
    return LogOfSpecial(x, rest, warnings);
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_LOG_SPECIAL_H_
