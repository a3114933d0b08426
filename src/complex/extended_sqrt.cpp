#include "complex/extended.h"
#include "complex/x87_bits.h"
#include "frame/rsqrt_seed_table.h"

namespace nuvaq {
namespace {

constexpr X87Extended kSplitter = 0x1p22L + 1;  // leaves 42 bits in the high part

// (1 + e)^(-1/2) = 1 + e * (c1 + c2 * e + ...)
constexpr X87Extended kC1 = -0.5L;
constexpr X87Extended kC2 = 0.375L;
constexpr X87Extended kC3 = -0.3125L;
constexpr X87Extended kC4 = 0.2734375L;
constexpr X87Extended kC5 = -0.24609375L;
constexpr X87Extended kC6 = 0.2255859375L;
constexpr X87Extended kC7 = -0.20947265625L;

// The root of zeros, of negative values and of what is not finite.
X87Extended SqrtOfSpecial(X87Extended x, const X87Bits& bits) {
  if (bits.ExponentField() == kX87SpecialExponent) return x + kX87Infinity;
  return x == 0 ? x : kX87QuietNan;
}

}  // namespace

X87Extended ScalarSqrtExtended(X87Extended x) {
  X87Bits bits = ToBits(x);
  int exponent = bits.Exponent();
  if (bits.sign_exponent - 1 >= kX87SpecialExponent - 1) [[unlikely]] {
    if (bits.sign_exponent != 0 || bits.significand == 0) return SqrtOfSpecial(x, bits);
    bits = ToBits(x * 0x1p200L);  // a denormal
    exponent = bits.Exponent() - 200;
  }

  // x = a * 4^half_exponent with a in [1, 4)
  const int parity = exponent & 1;
  const int half_exponent = exponent >> 1;
  const X87Extended a = FromBits(kX87Bias + parity, bits.significand);
  const X87Extended scaled = a * kSplitter;
  const X87Extended a_high = scaled - (scaled - a);
  const X87Extended a_low = a - a_high;

  // The seed is that of the nearest of the table's significands, the even one of two.
  const uint64_t fraction = bits.significand & ~kX87IntegerBit;
  const uint64_t odd = fraction >> 55 & 1;
  const uint64_t index = (fraction + (uint64_t{1} << 54) - 1 + odd) >> 55;
  const X87Extended seed = kRsqrtSeedTable[256 * parity + index];

  const X87Extended seed_squared = seed * seed;
  const X87Extended e = (seed_squared * a_high - 1) + seed_squared * a_low;
  const X87Extended series =
      (((((kC7 * e + kC6) * e + kC5) * e + kC4) * e + kC3) * e + kC2) * e + kC1;
  // sqrt(a) = a * seed * (1 + e * series), of which a_high * seed is exact
  const X87Extended scale = PowerOfTwo(half_exponent);
  return (a_high * seed) * scale + (a_low * seed + ((e * series) * seed) * a) * scale;
}

}  // namespace nuvaq
