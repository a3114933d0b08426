// Known answers of complex sums, products and moduli.
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <random>
#include <vector>

#include "frame/catalogue.h"
#include "frame/fp_environment.h"
#include "tests/support/known_answers.h"
#include "tests/support/linked_functions.h"

namespace nuvaq {
namespace {

TEST(ComplexSum, ReportsAnOverflowUnlessAnOperandIsInfinite) {
  ExpectAnswers(
      "nuvsAdd_32fc_A24",
      {
          {{0x7f7fffff, 0, 0x7f7fffff, 0}, {0x7f800000, 0}, nuvStatusOverflow},
          {{0x7fc00001, 0x7f7fffff, 0, 0x7f7fffff}, {0x7fc00001, 0x7f800000}, nuvStatusOverflow},
          {{0x7f7fffff, 0x7f800000, 0x7f7fffff, 0}, {0x7f800000, 0x7f800000}},
          {{0x7f800000, 0x3f800000, 0xff800000, 0x40000000}, {0xffc00000, 0x40400000}},
      });
  ExpectAnswers(
      "nuvsAdd_64fc_A53",
      {
          {{0xffefffffffffffff, 0x3ff0000000000000, 0xffefffffffffffff, 0x3ff0000000000000},
           {0xfff0000000000000, 0x4000000000000000},
           nuvStatusOverflow},
          {{0x7ff0000000000001, 0x7ff0000000000000, 0xfff8000000000002, 0},
           {0x7ff8000000000001, 0x7ff0000000000000}},
      });
  ExpectAnswers(
      "nuvsSub_32fc_A24",
      {
          {{0x7f61b1e6, 0x3f800000, 0xff61b1e6, 0x3f800000}, {0x7f800000, 0}, nuvStatusOverflow},
          {{0x7fc00001, 0x7f61b1e6, 0, 0xff61b1e6}, {0x7fc00001, 0x7f800000}, nuvStatusOverflow},
          {{0x7f800000, 0, 0x3f800000, 0}, {0x7f800000, 0}},
      });
}

TEST(ComplexSum, Binary64DifferencesKeepSilentBesideZerosAndNans) {
  constexpr uint64_t kBig = 0x7fe1ccf385ebc8a0, kOne = 0x3ff0000000000000;
  constexpr uint64_t kMinusBig = kBig | uint64_t{1} << 63, kInfinity = 0x7ff0000000000000;
  constexpr uint64_t kNan = 0x7ff8000000000001;
  ExpectAnswers("nuvsSub_64fc_A53",
                {
                    {{kBig, kOne, kMinusBig, kOne}, {kInfinity, 0}, nuvStatusOverflow},
                    {{kBig, 0, kMinusBig, kOne}, {kInfinity, 0xbff0000000000000}},
                    {{kNan, kBig, kOne, kMinusBig}, {kNan, kInfinity}},
                });
  // The report is about the operands, also where the result has taken their place.
  Nuv64fc a = {1e308, 1}, b = {-1e308, 1};
  EXPECT_EQ(nuvsSub_64fc_A53(&a, &b, &a, 1), nuvStatusOverflow);
}

TEST(ComplexSum, LowSlotsComputeTheSameWithoutReports) {
  const Nuv32fc a[] = {{3e38f, 1}, {2, 3}}, b[] = {{3e38f, 1}, {4, 7}};
  Nuv32fc y[2];
  EXPECT_EQ(kernels::AddLowSlot32fc(a, b, y, 2), nuvStatusOk);
  EXPECT_EQ(y[0].re, INFINITY);
  EXPECT_EQ(y[1].im, 10);
  EXPECT_EQ(kernels::SubLowSlot32fc(a, b, y, 2), nuvStatusOk);
  EXPECT_EQ(y[1].im, -4);
  const Nuv64fc wide_a = {1e308, 1}, wide_b = {-1e308, 3};
  Nuv64fc wide;
  EXPECT_EQ(kernels::SubLowSlot64fc(&wide_a, &wide_b, &wide, 1), nuvStatusOk);
  EXPECT_EQ(wide.re, INFINITY);
  EXPECT_EQ(kernels::AddLowSlot64fc(&wide_a, &wide_b, &wide, 1), nuvStatusOk);
  EXPECT_EQ(wide.im, 4);
}

TEST(ComplexModulus, HoldsBeyondTheRangeOfSquares) {
  ExpectAnswers({"nuvsAbs_32fc_A24", "nuvsAbs_32fc_A21", "nuvsAbs_32fc_A11"},
                {
                    {{0x00000000, 0x80000000}, {0x00000000}},
                    {{0x80000001, 0x00000000}, {0x00000001}},
                    {{0x00000003, 0x80000004}, {0x00000005}},
                    {{0x7f000000, 0x7f000000}, {0x7f3504f3}},  // 2^127.5
                    {{0x7f7fffff, 0x3f800000}, {0x7f7fffff}},
                    {{0x7f7fffff, 0x7f7fffff}, {0x7f800000}},
                    {{0x7fc00001, 0xff800000}, {0x7f800000}},
                    {{0xff800001, 0x3f800000}, {0xffc00001}},
                    {{0x3f800000, 0x7f800001}, {0x7fc00001}},
                });
  ExpectAnswers({"nuvsAbs_32fc_A24", "nuvsAbs_32fc_A21"},
                {
                    {{0x40400000, 0xc0800000}, {0x40a00000}},
                    {{0x1fc00000, 0x00000000}, {0x1fc00000}},  // 1.5 * 2^-64
                    {{0x7fc00001, 0x7fc00002}, {0x7fc00001}},
                });
  ExpectAnswers("nuvsAbs_32fc_A11", {{{0x7fc00001, 0x7fc00002}, {0x7fc00002}}});
  ExpectAnswers({"nuvsAbs_64fc_A53", "nuvsAbs_64fc_A50", "nuvsAbs_64fc_A26"},
                {
                    {{0x8000000000000000, 0x8000000000000000}, {0}},
                    {{1, 1}, {1}},
                    {{2024, 2024}, {2862}},
                    {{0x7fe0000000000000, 0x7fe0000000000000}, {0x7fe6a09e667f3bcd}},  // 2^1023.5
                    {{0x7fefffffffffffff, 0x7fefffffffffffff}, {0x7ff0000000000000}},
                    {{0x7ff8000000000001, 0x7ff8000000000002}, {0x7ff8000000000001}},
                    {{0x3ff0000000000000, 0x7ff0000000000002}, {0x7ff8000000000002}},
                });
}

// The vector methods start from an estimate that differs between processors, so their last bits do.
template <class Complex, class Real>
double WorstModulus(std::string_view name, int max_exponent) {
  constexpr int kCount = 100000;
  std::mt19937_64 random(1);
  std::uniform_real_distribution<double> significand(-2, 2);
  std::uniform_int_distribution<int> exponent(-max_exponent, max_exponent), distance(-20, 20);
  std::vector<Complex> z(kCount);
  for (Complex& element : z) {
    const int e = exponent(random);
    element = {static_cast<Real>(std::ldexp(significand(random), e)),
               static_cast<Real>(std::ldexp(significand(random), e + distance(random)))};
  }
  std::vector<Real> y(kCount);
  LinkedFunction(name)(z.data(), nullptr, y.data(), nullptr, kCount);
  long double worst = 0;  // relative
  for (int i = 0; i < kCount; ++i) {
    const long double re = z[i].re, im = z[i].im, exact = std::sqrt(re * re + im * im);
    worst = std::max(worst, std::fabs(y[i] - exact) / exact);
  }
  return static_cast<double>(worst);
}

TEST(ComplexModulus, StaysWithinItsAccuracy) {
  EXPECT_LT((WorstModulus<Nuv32fc, float>("nuvsAbs_32fc_A24", 100)), 0x1.2p-24);
  EXPECT_LT((WorstModulus<Nuv32fc, float>("nuvsAbs_32fc_A21", 100)), 0x1p-23);
  EXPECT_LT((WorstModulus<Nuv32fc, float>("nuvsAbs_32fc_A11", 100)), 0x1.8p-12);
  EXPECT_LT((WorstModulus<Nuv64fc, double>("nuvsAbs_64fc_A53", 1000)), 0x1.8p-53);
  EXPECT_LT((WorstModulus<Nuv64fc, double>("nuvsAbs_64fc_A50", 1000)), 0x1p-52);
  EXPECT_LT((WorstModulus<Nuv64fc, double>("nuvsAbs_64fc_A26", 1000)), 0x1p-26);
}

}  // namespace
}  // namespace nuvaq
