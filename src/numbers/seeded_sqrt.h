// A scalar square root of binary64 numbers that takes a second part of its argument into account.
#ifndef NUVAQ_NUMBERS_SEEDED_SQRT_H_
#define NUVAQ_NUMBERS_SEEDED_SQRT_H_

namespace nuvaq {

// sqrt(high + low), but for rare cases correctly rounded. high + low must round to a positive
// normal number; rounding must be to nearest, without flushing of subnormals.
double SeededSqrt64f(double high, double low);

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_SEEDED_SQRT_H_
