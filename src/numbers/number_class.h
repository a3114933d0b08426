// The class of a number, read from its bits: under a caller's denormals-are-zero setting a
// comparison takes subnormal numbers for zeros.
#ifndef NUVAQ_NUMBERS_NUMBER_CLASS_H_
#define NUVAQ_NUMBERS_NUMBER_CLASS_H_

#include <bit>
#include <cstdint>

namespace nuvaq {

inline bool IsNegative(float x) { return std::bit_cast<uint32_t>(x) >> 31; }
inline bool IsNegative(double x) { return std::bit_cast<uint64_t>(x) >> 63; }

inline uint32_t MagnitudeBits(float x) { return std::bit_cast<uint32_t>(x) & 0x7fffffff; }
inline uint64_t MagnitudeBits(double x) { return std::bit_cast<uint64_t>(x) & 0x7fffffffffffffff; }

// The magnitudes at which a class begins. Subnormal numbers lie between zero and the least normal
// number, NaNs above infinity.
template <class Real>
inline constexpr uint32_t kMinNormalBits = 0x00800000;
template <>
inline constexpr uint64_t kMinNormalBits<double> = 0x0010000000000000;
template <class Real>
inline constexpr uint32_t kInfinityBits = 0x7f800000;
template <>
inline constexpr uint64_t kInfinityBits<double> = 0x7ff0000000000000;

template <class Real>
bool IsZero(Real x) {
  return MagnitudeBits(x) == 0;
}
template <class Real>
bool IsSubnormal(Real x) {
  return MagnitudeBits(x) - 1 < kMinNormalBits<Real> - 1;
}
template <class Real>
bool IsFinite(Real x) {
  return MagnitudeBits(x) < kInfinityBits<Real>;
}
template <class Real>
bool IsNonzeroFinite(Real x) {
  return MagnitudeBits(x) - 1 < kInfinityBits<Real> - 1;
}
template <class Real>
bool IsInfinite(Real x) {
  return MagnitudeBits(x) == kInfinityBits<Real>;
}
template <class Real>
bool IsNan(Real x) {
  return MagnitudeBits(x) > kInfinityBits<Real>;
}

template <class Complex>
bool HasInfinity(const Complex& z) {
  return IsInfinite(z.re) || IsInfinite(z.im);
}

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_NUMBER_CLASS_H_
