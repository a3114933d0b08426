// Taking binary64 numbers apart and putting them together.
#ifndef NUVAQ_NUMBERS_BINARY64_H_
#define NUVAQ_NUMBERS_BINARY64_H_

#include <algorithm>
#include <bit>
#include <cstdint>
#include <type_traits>

#include "numbers/vector.h"

namespace nuvaq {

// floor(log2 |x|) of a normal number; -1023 for zeros and subnormal numbers.
inline int Exponent(double x) {
  return static_cast<int>(std::bit_cast<uint64_t>(x) >> 52 & 0x7ff) - 1023;
}

// x with another exponent, which must be that of a normal number.
inline double WithExponent(double x, int exponent) {
  constexpr uint64_t kExponentField = 0x7ff0000000000000;
  const uint64_t field = static_cast<uint64_t>(exponent + 1023) << 52;
  return std::bit_cast<double>((std::bit_cast<uint64_t>(x) & ~kExponentField) | field);
}

inline double PowerOfTwo(int exponent) { return WithExponent(0.0, exponent); }

// x * 2^exponent, rounded once, for x of moderate size and any exponent.
inline double TimesPowerOfTwo(double x, int exponent) {
  const int within = std::clamp(exponent, -2000, 2000), half = within / 2;
  return x * PowerOfTwo(half) * PowerOfTwo(within - half);
}

// x = high + low, each with half of the bits: products of such parts are exact. `Real` is one
// number or a vector of them, binary32 ones too.
template <class Real = double>
struct Halves {
  Real high;
  Real low;

  explicit Halves(Real x) {
    const Real shifted = x * (std::is_same_v<Real, F32x16> ? 0x1p12 + 1 : 0x1p27 + 1);
    high = shifted - (shifted - x);
    low = x - high;
  }
};

// (high + low) * 2^exponent.
inline double TimesPowerOfTwo(const Halves<>& x, int exponent) {
  const double sum = x.high + x.low;
  const int result_exponent = Exponent(sum) + exponent;
  // Most digits of a subnormal result are left: the sum must not be rounded before.
  if (result_exponent < -1022 && result_exponent >= -1035) {
    return TimesPowerOfTwo(x.high, exponent) + TimesPowerOfTwo(x.low, exponent);
  }
  return TimesPowerOfTwo(sum, exponent);
}

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_BINARY64_H_
