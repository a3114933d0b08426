// Exponents of binary64 numbers.
#ifndef NUVAQ_ARITH_EXPONENT64_H_
#define NUVAQ_ARITH_EXPONENT64_H_

#include <bit>
#include <cstdint>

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

}  // namespace nuvaq

#endif  // NUVAQ_ARITH_EXPONENT64_H_
