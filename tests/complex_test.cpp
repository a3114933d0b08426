// Known answers of the complex functions on arrays: what their kernels add to the scalar functions,
// which is the conversion of binary32 elements, the reports, and the caller's settings.
#include <gtest/gtest.h>

#include <type_traits>
#include <vector>

#include "frame/fp_environment.h"
#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

constexpr uint64_t kInfinity = 0x7ff0000000000000, kMinus = 0x8000000000000000;

// Only a result that overflows from operands without a zero, infinite or NaN part is reported.
TEST(ComplexArrays, ReportOverflow) {
  ExpectAnswers({"nuvsCos_32fc_A24", "nuvsCos_32fc_A21", "nuvsCos_32fc_A11"},
                {
                    {{0x3f000000, 0x42c80000}, {0x7f800000, 0xff800000}, nuvStatusOverflow},
                    {{0x00000000, 0x447a0000}, {0x7f800000, 0x80000000}},
                });
  ExpectAnswers("nuvsCos_64fc_A53", {{{0x3fe0000000000000, 0x4059000000000000},
                                      {0x48e0ece1801c236d, 0xc8d27e209084c212}}});
  ExpectAnswers("nuvsCosh_32fc_A24",
                {
                    {{0x42b40000, 0x3f000000}, {0x7f800000, 0x7f5c165c}, nuvStatusOverflow},
                    {{0xc53b8000, 0x40000000}, {0xff800000, 0xff800000}, nuvStatusOverflow},
                    {{0x7f800000, 0x3f800000}, {0x7f800000, 0x7f800000}},
                });
  ExpectAnswers("nuvsSinh_64fc_A53", {
                                         {{0x4086380000000000, 0x3ff921fb54442d18},
                                          {0x7c9dcf2ddad59ac7, 0x7ff0000000000000},
                                          nuvStatusOverflow},
                                         {{0xc0a7700000000000, 0x4000000000000000},
                                          {0x7ff0000000000000, 0x7ff0000000000000},
                                          nuvStatusOverflow},
                                         {{0x408f400000000000, 0}, {0x7ff0000000000000, 0}},
                                     });
  // sin(1 + 800i) and cosh(800 + i)
  ExpectAnswers(
      {"nuvsSin_64fc_A53", "nuvsSin_64fc_A50", "nuvsSin_64fc_A26"},
      {{{0x3ff0000000000000, 0x4089000000000000}, {kInfinity, kInfinity}, nuvStatusOverflow}});
  ExpectAnswers(
      {"nuvsCosh_64fc_A53", "nuvsCosh_64fc_A50", "nuvsCosh_64fc_A26"},
      {{{0x4089000000000000, 0x3ff0000000000000}, {kInfinity, kInfinity}, nuvStatusOverflow}});
  ExpectAnswers({"nuvsPow_32fc_A24", "nuvsPowx_32fc_A24"},
                {
                    {{0x7149f2ca, 0x3f000000, 0x40000000, 0x35800000},
                     {0x7f800000, 0x7f800000},
                     nuvStatusOverflow},
                    {{0, 0, 0x40000000, 0}, {0, 0}},
                });
  // A pole is no overflow.
  ExpectAnswers("nuvsAtanh_64fc_A53", {{{0xbff0000000000000, 0}, {0xfff0000000000000, 0}}});
  ExpectAnswers("nuvsLog10_32fc_A24", {{{0x80000000, 0x80000000}, {0xff800000, 0xbfaea3e2}}});
}

// In units of the least subnormal number the imaginary parts lie just below 5.5, and just above
// 0.5.
TEST(ComplexArrays, RoundSubnormalPartsNextToATie) {
  ExpectAnswers("nuvsSinh_64fc_A53", {{{0x3ff37030b8cc9355, 3}, {0x3ff895e02cc03e23, 5}}});
  ExpectAnswers("nuvsAsinh_64fc_A53", {{{0x3ffbb67ae8584caa, 1}, {0x3ff5124271980434, 1}}});
  ExpectAnswers("nuvsPow_64fc_A53",
                {{{0x3fd0000000000000, 1, 0x4000000000000000, 0}, {0x3fb0000000000000, 1}}});
}

TEST(ComplexArrays, FollowTheCallersSettings) {
  constexpr uint32_t kStandard = 0x1f80, kTowardZero = 0x7f80, kFlushToZero = 0x9f80,
                     kDenormalsAreZero = 0x1fc0;
  struct Row {
    uint32_t mxcsr;
    const char* function;
    KnownAnswer answer;
  };
  const Row rows[] = {
      {kStandard, "nuvsAcos_32fc_A24", {{0, 0}, {0x3fc90fdb, 0x80000000}}},
      {kTowardZero, "nuvsAcos_32fc_A24", {{0, 0}, {0x3fc90fda, 0x80000000}}},
      // Toward zero nothing overflows.
      {kStandard,
       "nuvsCosh_32fc_A24",
       {{0x42b30000, 0x3dcccccd}, {0x7f800000, 0x7dde60de}, nuvStatusOverflow}},
      {kTowardZero, "nuvsCosh_32fc_A24", {{0x42b30000, 0x3dcccccd}, {0x7f7fffff, 0x7dde60de}}},
      // What lies next to 1.
      {kStandard,
       "nuvsTanh_64fc_A53",
       {{0x4082c00000000000, 0x3ff0000000000000}, {0x3ff0000000000000, 0}}},
      {kTowardZero,
       "nuvsTanh_64fc_A53",
       {{0x4082c00000000000, 0x3ff0000000000000}, {0x3fefffffffffffff, 0}}},
      {kStandard, "nuvsCosh_32fc_A24", {{0x3f800000, 0x000ae398}, {0x3fc583ab, 0x000ccbfc}}},
      {kFlushToZero, "nuvsCosh_32fc_A24", {{0x3f800000, 0x000ae398}, {0x3fc583ab, 0}}},
      {kStandard, "nuvsAcos_32fc_A24", {{0, 0x00000200}, {0x3fc90fdb, 0x80000200}}},
      {kDenormalsAreZero, "nuvsAcos_32fc_A24", {{0, 0x00000200}, {0x3fc90fdb, 0x80000000}}},
      // Subnormal binary64 parts always count: here they give a sign or a part of the result.
      {kDenormalsAreZero,
       "nuvsAsinh_64fc_A53",
       {{0x800012688b70e62b, 0x4008000000000000}, {0xbffc34366179d427, 0x3ff921fb54442d18}}},
      {kDenormalsAreZero,
       "nuvsAcos_64fc_A53",
       {{0x4000000000000000, 0x000012688b70e62b}, {0x00000aa0c9f86074, 0xbff5124271980435}}},
      {kDenormalsAreZero,
       "nuvsSqrt_64fc_A53",
       {{0x4010000000000000, 0x000049a22dc398ac}, {0x4000000000000000, 0x000012688b70e62b}}},
      // Beside 2048 or an infinity they give an infinity its sign.
      {kDenormalsAreZero,
       "nuvsSinh_64fc_A53",
       {{0x40a0000000000000, 1}, {kInfinity, kInfinity}, nuvStatusOverflow}},
      {kDenormalsAreZero, "nuvsCos_64fc_A53", {{1, kInfinity}, {kInfinity, kMinus | kInfinity}}},
      {kDenormalsAreZero,
       "nuvsExp_64fc_A53",
       {{0x40a0000000000000, kMinus | 1}, {kInfinity, kMinus | kInfinity}, nuvStatusOverflow}},
      // The two terms of this power's angle leave a subnormal number.
      {kDenormalsAreZero,
       "nuvsPow_64fc_A53",
       {{0x4000000000000000, 0x0030000000000000, 0x40b0000000000000, 0x80e7155000000000},
        {kInfinity, kMinus | kInfinity},
        nuvStatusOverflow}},
  };
  for (const Row& row : rows) {
    const uint32_t usual = ReadMxcsr();
    WriteMxcsr(row.mxcsr);
    ExpectAnswers(row.function, {row.answer});
    WriteMxcsr(usual);
  }
}

// A small angle must not be taken for the difference of two larger ones.
TEST(ComplexArrays, ExpKeepsSmallAnglesUnderDirectedRounding) {
  const uint32_t usual = ReadMxcsr();
  for (const uint32_t mxcsr : {0x3f80, 0x5f80, 0x7f80}) {
    for (const double angle : {1e-300, -1e-300, 1e-10, -1e-10}) {
      const Nuv64fc z = {0, angle};
      Nuv64fc exp;
      WriteMxcsr(mxcsr);
      nuvsExp_64fc_A53(&z, &exp, 1);
      WriteMxcsr(usual);
      EXPECT_DOUBLE_EQ(exp.re, 1) << angle << " under " << std::hex << mxcsr;
      EXPECT_DOUBLE_EQ(exp.im, angle) << "under " << std::hex << mxcsr;
    }
  }
}

// The precision flag tells what the scalar functions' binary64 steps raised, and nothing else.
TEST(ComplexArrays, RaiseThePrecisionFlagAsTheScalarFunctionsDo) {
  const double infinity = __builtin_inf();
  const auto raised = [](auto function, auto... operand) {
    std::common_type_t<decltype(operand)...> results[8];
    WriteMxcsr(0x1f80);
    function(std::vector(8, operand).data()..., results, 8);
    const uint32_t mxcsr = ReadMxcsr();
    WriteMxcsr(0x1f80);
    return mxcsr & 0x3f;
  };
  EXPECT_EQ(raised(nuvsTanh_64fc_A53, Nuv64fc{600, infinity}), 0u);
  EXPECT_EQ(raised(nuvsPow_64fc_A53, Nuv64fc{0, 0}, Nuv64fc{0, 3000}), 0u);
  EXPECT_EQ(raised(nuvsAcos_64fc_A53, Nuv64fc{1, 0x1p-1040}), 0u);
  EXPECT_EQ(raised(nuvsSin_64fc_A53, Nuv64fc{1, 1}), 0u);
  EXPECT_EQ(raised(nuvsSin_32fc_A24, Nuv32fc{0, 0}), 0u);
  EXPECT_EQ(raised(nuvsLog10_32fc_A24, Nuv32fc{0, 0}), 0u);
  EXPECT_EQ(raised(nuvsTanh_64fc_A53, Nuv64fc{600, 1}), 0x20u);  // next to 1
  // A binary32 number's own arc sine is exact.
  EXPECT_EQ(raised(nuvsAsin_32fc_A24, Nuv32fc{0x1p-40f, 0x1p-50f}), 0u);
  // A subnormal result raises it, exact or not.
  EXPECT_EQ(raised(nuvsSin_64fc_A53, Nuv64fc{0x1p-1074, 0}), 0x20u);
  EXPECT_EQ(raised(nuvsSin_32fc_A24, Nuv32fc{0x1p-149f, 0}), 0x20u);
  EXPECT_EQ(raised(nuvsAsinh_64fc_A53, Nuv64fc{0x1p-1040, 0}), 0x20u);
  EXPECT_EQ(raised(nuvsAcos_64fc_A53, Nuv64fc{2, 0x1p-1040}), 0x20u);
  EXPECT_EQ(raised(nuvsPow_64fc_A53, Nuv64fc{2, 0}, Nuv64fc{0.1, 0}), 0x20u);
}

}  // namespace
}  // namespace nuvaq
