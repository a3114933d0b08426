// Operands from all over the domain of a function.
#ifndef NUVAQ_TESTS_ACCURACY_RANDOM_OPERANDS_H_
#define NUVAQ_TESTS_ACCURACY_RANDOM_OPERANDS_H_

#include <cmath>
#include <limits>
#include <random>
#include <vector>

#include "tests/support/references.h"

namespace nuvaq {

// Ordinary and hard operands, and some from everywhere that a method might change: zeros of both
// signs, subnormal numbers, every magnitude, halves.
template <class Real>
Real RandomOperand(std::mt19937_64& random, const Domain& operands) {
  using Limits = std::numeric_limits<Real>;
  const auto below = [&](int n) { return static_cast<int>(random() % n); };
  const Real sign = below(2) == 0 ? 1 : -1;
  const Real fraction =
      std::ldexp(static_cast<Real>(random() >> (64 - Limits::digits)), -Limits::digits);
  const Real near_one = 1 + (below(2) == 0 ? 1 : -1) * std::ldexp(fraction, -below(Limits::digits));
  switch (below(16)) {
    case 0:
      return sign * 0;
    case 1:
      return sign * fraction * Limits::min();
    case 2:
      return sign * below(40) / 2;
    case 3:
    case 4:
      return sign *
             std::ldexp(near_one / 2, below(2 * Limits::max_exponent) - Limits::max_exponent);
    case 5:
    case 6:
      return sign * std::ldexp(near_one, below(64) - 32);
    case 7:
    case 8:
    case 9:
    case 10:
      return sign * static_cast<Real>(operands.hard[below(operands.hard.size())]) * near_one;
    default:
      return static_cast<Real>(operands.low + (operands.high - operands.low) * fraction);
  }
}

template <class Real>
std::vector<Real> RandomOperands(int parts, int seed, const Domain& operands) {
  std::mt19937_64 random(seed);
  std::vector<Real> all(parts);
  for (Real& x : all) x = RandomOperand<Real>(random, operands);
  return all;
}

}  // namespace nuvaq

#endif  // NUVAQ_TESTS_ACCURACY_RANDOM_OPERANDS_H_
