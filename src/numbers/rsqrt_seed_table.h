// First approximations, of at most 11 bits, of the reciprocal square root.
#ifndef NUVAQ_NUMBERS_RSQRT_SEED_TABLE_H_
#define NUVAQ_NUMBERS_RSQRT_SEED_TABLE_H_

namespace nuvaq {

// Entry 256 * p + i is for 2^p * (1 + i / 256), with p the parity of an exponent and i the leading
// eight bits of a significand. The last entry, for 4, serves significands that are rounded up to 2.
inline constexpr double kRsqrtSeedTable[513] = {
#include "numbers/rsqrt_seed_table.inc"
};

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_RSQRT_SEED_TABLE_H_
