// Where no error hook listens, a call's status is made of whole vectors' warnings.
#include <gtest/gtest.h>

#include <vector>

#include "nuvaq.h"

namespace {

TEST(SilentHook, TheLastWarningWins) {
  const struct {
    int zero, negative;
    NuvStatus status;
  } rows[] = {
      {3, 20, nuvStatusDomain},  // in the two vectors of a pair
      {20, 3, nuvStatusSingularity},
      {3, 4, nuvStatusDomain},  // in one vector
      {4, 3, nuvStatusSingularity},
  };
  for (const auto& [zero, negative, status] : rows) {
    std::vector<float> x(32, 1), y(32);
    x[zero] = 0;
    x[negative] = -1;
    EXPECT_EQ(nuvsInvSqrt_32f_A24(x.data(), y.data(), 32), status) << zero << ", " << negative;
  }
}

}  // namespace
