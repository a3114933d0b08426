// The frame with a method made for the test: what the library's own functions don't show.
#include "frame/kernel.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace nuvaq {
namespace {

uint16_t g_x87_control;

// Warns of zeros and of negative numbers, each in its way.
struct Root {
  static F32x16 Compute(F32x16 x, Lanes16& rest) {
    rest = x <= 0.0f;
    return x;
  }
  static NuvStatus Special(const float& x, float&) {
    g_x87_control = ReadX87Control();
    return x == 0 ? nuvStatusSingularity : x == -1 ? nuvStatusDomain : nuvStatusOk;
  }
};

// Ones, but for the elements 3 and 37: in the main loop and among the last.
NuvStatus StatusOf(float early, float late) {
  float x[40], y[40];
  std::fill_n(x, 40, 1.0f);
  x[3] = early;
  x[37] = late;
  return RunKernel<Root>(From(x), To(y), 40);
}

TEST(Kernel, ReturnsTheLastWarning) {
  EXPECT_EQ(StatusOf(0, -1), nuvStatusDomain);
  EXPECT_EQ(StatusOf(-1, 0), nuvStatusSingularity);
  EXPECT_EQ(StatusOf(-1, -2), nuvStatusDomain);
}

TEST(Kernel, MasksX87ExceptionsForSpecialElements) {
  constexpr uint16_t kUsual = 0x037f, kUnmasked = 0x0340;
  WriteX87Control(kUnmasked);
  StatusOf(1, 0);
  const uint16_t after = ReadX87Control();
  WriteX87Control(kUsual);
  EXPECT_EQ(g_x87_control, kUsual);
  EXPECT_EQ(after, kUnmasked);
}

// Doubles positive numbers and squares others.
struct DoubleOrSquare {
  static F32x16 Compute(F32x16 x, Lanes16& rest) {
    rest = x <= 0.0f;
    ++calls;
    return x + x;
  }
  static Lanes16 WorthCompute(F32x16 x) { return 0.0f < x; }
  static F32x16 Second(F32x16 x, Lanes16& rest) {
    rest = 0;
    return x * x;
  }
  static inline int calls;
};

TEST(Kernel, PassesOverWhatIsNotWorthComputing) {
  alignas(64) float x[64], y[64];
  std::fill_n(x, 64, -3.0f);
  x[50] = 3;
  DoubleOrSquare::calls = 0;
  RunKernel<DoubleOrSquare>(From(x), To(y), 64);
  EXPECT_EQ(DoubleOrSquare::calls, 2);
  for (int i = 0; i < 64; ++i) EXPECT_EQ(y[i], i == 50 ? 6 : 9) << i;
}

}  // namespace
}  // namespace nuvaq
