// Exponentials: what all families share, and known answers of this one.
#include <gtest/gtest.h>

#include <bit>
#include <cmath>

#include "numbers/exp2_steps.h"
#include "numbers/exp_core.h"

namespace nuvaq {
namespace {

// e^x = 2^m (2^(j/64) + 2^(j/64) (e^r - 1)), as the routines that use the core compute it.
double Exponential(double x) {
  const auto [shifted, n, r] = ExpCore::Reduce(x);
  const auto& [value, rest] = Exp2Table64f[std::bit_cast<uint64_t>(shifted) & 63];
  return std::ldexp(value + value * (r + ExpCore::Tail(r) + rest),
                    static_cast<int>(std::floor(n / 64)));
}

TEST(ExpCore, GivesExponentials) {
  struct Row {
    double x;
    double y;
  };
  const Row rows[] = {
      {1, 2.718281828459045},
      {88.72283172607422, 3.4027985374118487e+38},
      {-87.33654022216797, 1.1754996739254907e-38},
      {709.782712893384, 1.7976931348622732e+308},
      {-708.3964185322641, 2.2250738585072626e-308},
  };
  for (const auto& [x, y] : rows) EXPECT_EQ(Exponential(x), y) << x;
}

}  // namespace
}  // namespace nuvaq
