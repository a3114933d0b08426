#include "complex/extended/bits.h"
#include "complex/extended/extended.h"
#include "numbers/rsqrt_seed_table.h"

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

// The root by a seed and a series. Not always the nearest value, but within 0.511 units of the last
// place, and what defines the last bit here.
X87Extended SqrtBySeries(X87Bits bits, int exponent) {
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

  // a * seed * (1 + e * series), of which a_high * seed is exact
  const X87Extended seed2 = seed * seed;
  const X87Extended e = (seed2 * a_high - 1) + seed2 * a_low;
  const X87Extended series = Horner(e, kC7, kC6, kC5, kC4, kC3, kC2, kC1);
  const X87Extended root = a_high * seed + (a_low * seed + ((e * series) * seed) * a);
  return root * ExtendedPowerOfTwo(half_exponent);
}

// Zeros, denormals, negative values and what is not finite.
X87Extended SqrtOfSpecial(X87Extended x, X87Bits bits) {
  if (bits.ExponentField() == kX87SpecialExponent) return x + kX87Infinity;
  if (x == 0) return x;
  if (bits.Negative()) return kX87QuietNan;
  bits = ToBits(x * 0x1p200L);
  return SqrtBySeries(bits, bits.Exponent() - 200);
}

}  // namespace

// The processor's root is the nearest value. The series gives the same one unless the exact root
// lies near the middle between two values, which the remainder tells.
X87Extended ScalarSqrtExtended(X87Extended x) {
  const X87Bits bits = ToBits(x);
  if (bits.sign_exponent - 1 >= kX87SpecialExponent - 1) [[unlikely]]
    return SqrtOfSpecial(x, bits);

  X87Extended root = x;
  asm("fsqrt" : "+t"(root));
  // With the significands as integers, remainder = (exact - root) * (exact + root). Its magnitude
  // is at most `root`, and nearly that near the middle between two values.
  const uint64_t r = ToBits(root).significand;
  const int exponent = bits.Exponent();
  const auto remainder = static_cast<__int128>(
      (static_cast<unsigned __int128>(bits.significand) << (63 + (exponent & 1))) -
      static_cast<unsigned __int128>(r) * r);
  const uint64_t limit = (r - (r >> 5)) >> 2;
  if (static_cast<uint64_t>(remainder >> 2) + limit < 2 * limit) [[likely]]
    return root;
  return SqrtBySeries(bits, exponent);
}

}  // namespace nuvaq
