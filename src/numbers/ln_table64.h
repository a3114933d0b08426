// Logarithms of short numbers. A method that multiplies x by a short reciprocal r = c 2^-n of it,
// so that x r = 1 + u, has ln x = n ln 2 - ln c + ln(1 + u) with a small u.
#ifndef NUVAQ_NUMBERS_LN_TABLE64_H_
#define NUVAQ_NUMBERS_LN_TABLE64_H_

#include "numbers/split_table.h"

namespace nuvaq {

// -ln c. Entries 0 to 15 are for c = 1 to 2 in steps of 1/16. The last eight, for c = 3/4 to 1 in
// steps of 1/32, can take the place of entries 8 to 15: then no terms of ln x cancel near x = 1.
// The heads are multiples of 2^-40, so that their sums with n kLn2Head64
// (numbers/constants.h) are exact.
inline constexpr SplitTable<double, 24> kLnTable64 = {
#include "numbers/ln_table64.inc"
};
inline constexpr RoundedTable kRoundedLnTable64(kLnTable64);

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_LN_TABLE64_H_
