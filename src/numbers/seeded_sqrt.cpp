#include "numbers/seeded_sqrt.h"

#include "numbers/binary64.h"
#include "numbers/rsqrt_seed_table.h"

namespace nuvaq {

double SeededSqrt64f(double high, double low) {
  // high + low = m * 4^k with m in [1, 4)
  const double sum = high + low;
  const int exponent = Exponent(sum);
  const int parity = exponent & 1;
  const int k = exponent >> 1;
  const double m = WithExponent(sum, parity);
  const uint64_t leading_bits = std::bit_cast<uint64_t>(sum) >> 44 & 0xff;

  // Each step doubles the number of right digits in both.
  const double seed = kRsqrtSeedTable[256 * parity + leading_bits];
  double half_inverse = 0.5 * seed;
  double root = seed * m;
  for (int step = 0; step < 3; ++step) {
    const double rest = 0.5 - root * half_inverse;
    half_inverse += half_inverse * rest;
    root += root * rest;
  }

  const double scale = PowerOfTwo(-2 * k);
  const Halves r(root);
  double rest = high * scale - r.high * r.high;
  rest -= (r.high + r.high) * r.low;
  rest -= r.low * r.low;
  rest += low * scale;
  return (root + half_inverse * rest) * PowerOfTwo(k);
}

}  // namespace nuvaq
