// The logarithm of an extended value, or of one in two parts, by the method of log_table.h.
#ifndef NUVAQ_COMPLEX_EXTENDED_LOG_METHOD_H_
#define NUVAQ_COMPLEX_EXTENDED_LOG_METHOD_H_

#include <bit>
#include <cstdint>

#include "complex/extended/bits.h"
#include "complex/extended/log_table.h"

namespace nuvaq {

// ln(1 + f) - f for |f| < 2^-8
inline X87Extended Log1pTail(X87Extended f) {
  constexpr X87Extended kC2 = -0x8000000000000041p-64L;
  constexpr X87Extended kC3 = 0xaaaaaaaaaaaaabeap-65L;
  constexpr X87Extended kC4 = -0xffffffffefe6e52ep-66L;
  constexpr X87Extended kC5 = 0xccccccccb4796149p-66L;
  constexpr X87Extended kC6 = -0xaaaafbde6bc3deddp-66L;
  constexpr X87Extended kC7 = 0x92497ecbbf12a224p-66L;
  const X87Extended w = f * f;
  const X87Extended odd = ((kC7 * w + kC5) * w + kC3) * w;
  const X87Extended even = (kC6 * w + kC4) * w + kC2;
  return w * even + f * odd;
}

// ln(1 + f) + exponent * ln 2 - ln r
inline X87Extended SumLogTerms(X87Extended f_high, X87Extended f_low, int exponent,
                               const double (&log_pair)[2]) {
  const X87Extended k = exponent;
  const X87Extended low = (Log1pTail(f_high + f_low) + f_low) + (k * kLn2Low + log_pair[1]);
  const X87Extended high = (k * kLn2High + log_pair[0]) + f_high;
  return high + low;
}

inline uint64_t LogTableIndex(uint64_t significand) { return significand >> 55 & 0xff; }

// ln(high + low), for a sum between 2^-1000 and 2^1000.
inline X87Extended LogOfSum(X87Extended high, X87Extended low,
                            const LogPairs& log_pairs = kLogPairs) {
  const X87Bits sum = ToBits(high + low);
  const uint64_t index = LogTableIndex(sum.significand);
  const double scale = std::bit_cast<double>(static_cast<uint64_t>(1023 - sum.Exponent()) << 52);
  const X87Extended reciprocal = kLogReciprocals[index] * scale;
  return SumLogTerms(high * reciprocal - 1, low * reciprocal, sum.Exponent(), log_pairs[index]);
}

// ln(2^exponent * m), m being the value in [1, 2) with this significand. The shifter, 1.5 * 2^n,
// decides where m is cut in two.
inline X87Extended LogOfSignificand(uint64_t significand, int exponent, X87Extended shifter,
                                    const LogPairs& log_pairs = kLogPairs) {
  const X87Extended m = FromBits(kX87Bias, significand);
  const X87Extended high = RoundToGrid(m, shifter);
  const X87Extended low = m - high;
  const uint64_t index = LogTableIndex(significand);
  const X87Extended reciprocal = kLogReciprocals[index];
  return SumLogTerms(high * reciprocal - 1, low * reciprocal, exponent, log_pairs[index]);
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_EXTENDED_LOG_METHOD_H_
