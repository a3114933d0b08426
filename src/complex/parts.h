// What the scalar complex functions share: the classes of the binary64 parts, and the step that
// ends each of them. The classes are read from the bits, since a caller's denormals-are-zero
// setting makes subnormal values compare equal to zero.
#ifndef NUVAQ_COMPLEX_PARTS_H_
#define NUVAQ_COMPLEX_PARTS_H_

#include <bit>
#include <cstdint>

#include "nuvaq.h"

namespace nuvaq {

inline constexpr uint64_t kSign64 = 0x8000000000000000;
inline constexpr uint64_t kInfinity64 = 0x7ff0000000000000;   // its bits; NaNs lie above
inline constexpr uint64_t kMinNormal64 = 0x0010000000000000;  // the bits of 2^-1022

inline uint64_t MagnitudeBits(double x) { return std::bit_cast<uint64_t>(x) & ~kSign64; }
inline bool IsNegative(double x) { return std::bit_cast<uint64_t>(x) >> 63; }
inline double Negated(double x) {
  return std::bit_cast<double>(std::bit_cast<uint64_t>(x) ^ kSign64);
}

inline bool IsZero(double x) { return MagnitudeBits(x) == 0; }
inline bool IsSubnormal(double x) { return MagnitudeBits(x) - 1 < kMinNormal64 - 1; }
inline bool IsFinite(double x) { return MagnitudeBits(x) < kInfinity64; }
inline bool IsNonzeroFinite(double x) { return MagnitudeBits(x) - 1 < kInfinity64 - 1; }
// Where e^x is within the range of the extended format.
inline bool IsNonzeroBelow2048(double x) { return MagnitudeBits(x) - 1 < 0x40a0000000000000 - 1; }
inline bool IsInfinite(double x) { return MagnitudeBits(x) == kInfinity64; }
inline bool IsNan(double x) { return MagnitudeBits(x) > kInfinity64; }

inline double Quieted(double nan) { return nan * nan; }

// What a NaN part leaves of an operand without an infinite one: a NaN spreads to the other part.
inline Nuv64fc NanParts(Nuv64fc z) {
  return {Quieted(IsNan(z.re) ? z.re : z.im), Quieted(IsNan(z.im) ? z.im : z.re)};
}

// -i f(iz): asin from asinh, atan from atanh. NaNs keep their sign.
template <Nuv64fc Function(Nuv64fc)>
Nuv64fc AlongImaginaryAxis(Nuv64fc z) {
  const Nuv64fc result = Function({IsNan(z.im) ? z.im : Negated(z.im), z.re});
  return {result.im, IsNan(result.re) ? result.re : Negated(result.re)};
}

// Raises the underflow and precision flags of MXCSR, which the x87 stores leave alone.
inline void SignalUnderflow() {
  double tiny = std::bit_cast<double>(kMinNormal64);
  asm volatile("vmulsd %0, %0, %0" : "+x"(tiny));
}

// The last step of every complex function.
inline Nuv64fc Finish(double re, double im) {
  if (IsSubnormal(re) || IsSubnormal(im)) [[unlikely]]
    SignalUnderflow();
  return {re, im};
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_PARTS_H_
