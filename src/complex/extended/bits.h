// Taking x87 extended values apart and putting them together. The parts are moved as the unit
// itself stores and loads them, eight bytes and two, so that a value just stored is not waited for.
#ifndef NUVAQ_COMPLEX_EXTENDED_BITS_H_
#define NUVAQ_COMPLEX_EXTENDED_BITS_H_

#include <bit>
#include <cstddef>
#include <cstdint>
#include <cstring>
#include <utility>

#include "complex/extended/extended.h"

namespace nuvaq {

inline constexpr int kX87Bias = 16383;
inline constexpr uint32_t kX87SpecialExponent = 0x7fff;  // infinities and NaNs
inline constexpr uint64_t kX87IntegerBit = uint64_t{1} << 63;

inline constexpr X87Extended kX87Infinity = __builtin_infl();
inline constexpr X87Extended kX87QuietNan = __builtin_nanl("");  // its sign bit is clear

struct X87Bits {
  uint64_t significand;    // the integer bit is explicit
  uint32_t sign_exponent;  // 16 bits; the exponent is biased by kX87Bias

  bool Negative() const { return sign_exponent >> 15 != 0; }
  uint32_t ExponentField() const { return sign_exponent & 0x7fffu; }
  int Exponent() const { return static_cast<int>(ExponentField()) - kX87Bias; }

  // Sign, exponent and the 16 leading significand bits in one number. Among values of one sign it
  // grows with the magnitude, so one comparison places a value between limits.
  uint32_t Key() const { return sign_exponent << 16 | static_cast<uint32_t>(significand >> 48); }

  bool IsNan() const {
    return ExponentField() == kX87SpecialExponent && significand != kX87IntegerBit;
  }
};

inline X87Bits ToBits(const X87Extended& x) {
  X87Bits bits;
  // Written out, because the compilers would read the exponent with its neighbours.
  asm("movq %2, %0\n\tmovzwl %H2, %1" : "=&r"(bits.significand), "=r"(bits.sign_exponent) : "m"(x));
  return bits;
}

inline X87Extended FromBits(uint32_t sign_exponent, uint64_t significand) {
  const auto word = static_cast<uint16_t>(sign_exponent);
  X87Extended x;
  std::memcpy(&x, &significand, 8);
  std::memcpy(reinterpret_cast<char*>(&x) + 8, &word, 2);
  return x;
}

// 2^exponent; the result must be a normal value.
inline X87Extended ExtendedPowerOfTwo(int exponent) {
  return FromBits(static_cast<uint32_t>(exponent + kX87Bias), kX87IntegerBit);
}

// The factor that gives a magnitude its sign, or takes it away, without a branch.
inline double SignFactor(bool negative) {
  static constexpr double kFactor[] = {1.0, -1.0};
  return kFactor[negative];
}

// The leading bits of a value: with a splitter of 1.5 * 2^n, all but its last n or n + 1 bits.
inline X87Extended Head(X87Extended x, X87Extended splitter) {
  const X87Extended shifted = x * splitter;
  return (x + shifted) - shifted;
}

// Splitters, and how many leading bits they keep.
inline constexpr X87Extended kSplitAt12 = 0x1.8p52L;  // 11 or 12
inline constexpr X87Extended kSplitAt16 = 0x1.8p48L;  // 15 or 16
inline constexpr X87Extended kSplitAt32 = 0x1.8p32L;  // 31 or 32

// A value as an unevaluated sum. The high part may be short, for exact products.
struct X87Parts {
  X87Extended high;
  X87Extended low;

  X87Extended Sum() const { return high + low; }
};
inline X87Parts Split(X87Extended x, X87Extended splitter) {
  const X87Extended high = Head(x, splitter);
  return {high, x - high};
}

// The rounding error of x^2. Each step is exact.
inline X87Extended ErrorOfSquare(double x, X87Extended square) {
  const X87Extended high = std::bit_cast<double>(std::bit_cast<uint64_t>(x) >> 27 << 27);
  const X87Extended low = x - high;
  return ((high * high - square) + (2 * low) * high) + low * low;
}

// The root of a sum in two parts, from its rounded value and the head of that.
inline X87Parts RefineRoot(X87Parts square, X87Extended root, X87Extended head) {
  const X87Extended rest = root - head;
  const X87Extended residual = ((square.high - head * head) - head * rest) + square.low;
  return {head, (rest + residual / root) * 0.5L};
}

// The nearest multiple of 2^(n - 63), with a shifter of 1.5 * 2^n and |x| well below it.
inline X87Extended RoundToGrid(X87Extended x, X87Extended shifter) {
  return (x + shifter) - shifter;
}

// A polynomial in x, its coefficients from the highest power down.
template <typename... Lower>
inline X87Extended Horner(X87Extended x, X87Extended leading, Lower... lower) {
  ((leading = leading * x + lower), ...);
  return leading;
}
template <std::size_t N>
inline X87Extended Horner(X87Extended x, const X87Extended (&coefficients)[N]) {
  return [&]<std::size_t... I>(std::index_sequence<I...>) {
    return Horner(x, coefficients[I]...);
  }(std::make_index_sequence<N>());
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_EXTENDED_BITS_H_
