// Shared scalar and vector routines on arguments that no exported function passes on to them.
#include <gtest/gtest.h>

#include <cmath>
#include <random>

#include "arith/hypotenuse.h"
#include "numbers/large_angle32.h"
#include "numbers/large_angle64.h"
#include "numbers/seeded_sqrt.h"
#include "pow/positive_power.h"

namespace nuvaq {
namespace {

TEST(TrigLargeArgReduce, TakesSmallAnglesAsTheyAre) {
  for (const float x : {0.0f, -0.0f, -0x1p-149f, 0x1p-126f, 0x1p-40f, -0x1p-20f}) {
    const ReducedAngle32f angle = TrigLargeArgReduce32f(x);
    // Bits tell -0.0 from 0.0, which a comparison of values would not. The comparison yields a
    // lane mask, so 0xffff asks it of all 16 lanes.
    EXPECT_EQ(Bits(angle.high) == Bits(F32x16(x)), 0xffff) << x;
    EXPECT_EQ(angle.low == 0.0f, 0xffff) << x;
    EXPECT_EQ(angle.index == 0, 0xffff) << x;
  }
  for (const double x : {0.0, -0.0, -0x1p-1074, 0x1p-1022, 0x1p-138, 0x1p-40, -0x1p-20}) {
    const ReducedAngle64f angle = TrigLargeArgReduce64f(x);
    EXPECT_EQ(Bits(angle.high) == Bits(F64x8(x)), 0xff) << x;
    EXPECT_EQ(angle.low == 0.0, 0xff) << x;
    EXPECT_EQ(angle.index == uint64_t{0}, 0xff) << x;
  }
}

TEST(TrigLargeArgReduce, TakesModerateAndLargeAngles) {
  struct Row {
    double x;
    uint64_t index;
    double high;
  };
  // The index counts steps of 2 pi / 512 within one turn and high is the rest. 3.0 is 244.46
  // steps: index 244 stands for 2.99433 and leaves 0.00567.
  const Row rows[] = {
      {0.001, 0, 0.001},
      {3.0, 244, 0.005669502047228319},
      {8388610.0, 383, -0.005508913831909955},
      {1e22, 429, -0x1.a723bb965ba47p-10},
      {0x1.fffffffffffffp1023, 256, -0.004961975150787273},
  };
  for (const auto& [x, index, high] : rows) {
    const ReducedAngle64f angle = TrigLargeArgReduce64f(x);
    EXPECT_EQ(angle.index == index, 0xff) << x;
    EXPECT_EQ(angle.high == high, 0xff) << x;
  }
}

// Against the x87 unit's root, which has eleven bits more.
TEST(Roots, OfOrdinaryOperands) {
  constexpr Lanes8 kAll = 0xff;
  std::mt19937_64 random(1);
  // The shift leaves 53 bits, which a double holds exactly; the scaling puts them in [0, 32).
  const auto next = [&] { return std::ldexp(static_cast<double>(random() >> 11), -48); };
  for (int i = 0; i < 1000; ++i) {
    // low is less than a quarter of a unit in the last place of a, so a + low in binary64 would be
    // a again. The 0.0L below makes the reference add them in extended precision.
    const double a = next(), b = next(), low = 0x1p-55 * a;
    for (const auto sqrt : {SeededSqrt64f<Unfused>, SeededSqrt64f<Fused>}) {
      EXPECT_EQ(sqrt(a, 0.0).v[0], std::sqrt(a)) << a;
      EXPECT_EQ(sqrt(a, low).v[0], static_cast<double>(std::sqrt(a + 0.0L + low))) << a;
    }
    const long double root = std::sqrt(a * (a + 0.0L) + b * (b + 0.0L));
    const double hypotenuse = HypotAnywhere(F64x8(a), F64x8(-b), kAll).v[0];
    // The bound is 0.81 to 1.63 units in the last place, depending on where the root lies between
    // two powers of two. The negated b checks that signs do not matter.
    EXPECT_LE(std::abs(hypotenuse - root), 0x1.ap-53L * root) << a << ", " << b;
    const float x = static_cast<float>(a), y = static_cast<float>(b);
    EXPECT_EQ(HypotAnywhere(F32x16(-x), F32x16(y), kAll).v[0],
              static_cast<float>(std::hypot(double{x}, y)))
        << x << ", " << y;
  }
}

// Operands that the fast methods keep: here one routine serves all accuracies.
TEST(PositivePower, OfOrdinaryOperands) {
  const auto power32 = [](float x, float y) { return Bits(PositivePower32f(x, y)); };
  EXPECT_EQ(power32(10, 2.5f) == 0x439e1d27, 0xffff);
  EXPECT_EQ(power32(2, 0.5f) == 0x3fb504f3, 0xffff);
  EXPECT_EQ(power32(0x1.000002p+0f, 1e-30f) == 0x3f800000, 0xffff);
  const auto power64 = [](double x, double y) { return Bits(PositivePower64f(x, y)); };
  // The power is close to e. The logarithm of x is about 2^-52 and the exponent multiplies its
  // error by 2^52, so the logarithm needs more bits than a double has.
  EXPECT_EQ(power64(1 + 0x1p-52, 0x1p52) == 0x4005bf0a8b145769, 0xff);
  EXPECT_EQ(power64(1e-300, 1e-300) == 0x3ff0000000000000, 0xff);
}

}  // namespace
}  // namespace nuvaq
