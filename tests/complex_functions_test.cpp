// Known answers of the scalar complex functions and of the extended real functions beneath them.
// The finite ones were computed with some hundred bits.
#include <gtest/gtest.h>

#include <bit>
#include <cmath>
#include <limits>

#include "complex/complex.h"
#include "complex/extended.h"

namespace nuvaq {
namespace {

constexpr double kInf = std::numeric_limits<double>::infinity();
constexpr double kNan = std::numeric_limits<double>::quiet_NaN();

// Equal as a value and in the sign of a zero; any NaN equals any other.
bool Same(double a, double b) {
  return (std::isnan(a) && std::isnan(b)) ||
         std::bit_cast<uint64_t>(a) == std::bit_cast<uint64_t>(b);
}

struct ComplexAnswer {
  Nuv64fc z;
  Nuv64fc result;
};

void ExpectAnswers(const char* name, Nuv64fc (*function)(Nuv64fc),
                   std::initializer_list<ComplexAnswer> rows) {
  for (const auto& [z, expected] : rows) {
    const Nuv64fc y = function(z);
    EXPECT_TRUE(Same(y.re, expected.re) && Same(y.im, expected.im))
        << std::hexfloat << name << "(" << z.re << ", " << z.im << ") gives (" << y.re << ", "
        << y.im << "), not (" << expected.re << ", " << expected.im << ")";
  }
}

TEST(ComplexFunctions, Exp) {
  ExpectAnswers("exp", ComplexExp,
                {
                    {{1, 0}, {0x1.5bf0a8b145769p+1, 0}},
                    {{-7.25, 1000000.5}, {0x1.7090b8f182a61p-11, 0x1.a6d6b22c9f68fp-14}},
                    // e^x is out of range, the parts are not.
                    {{709.9, 0.5}, {0x1.f93ca790ae2c1p+1023, 0x1.14031f2273d8cp+1023}},
                    {{-740, 1}, {0x0.000000000002ep-1022, 0x0.0000000000047p-1022}},
                    {{3000, 2}, {-kInf, kInf}},
                    {{-3000, 2}, {-0.0, 0.0}},
                    {{3000, 1e-310}, {kInf, kInf}},
                    {{0, -0.0}, {1, -0.0}},
                    {{kInf, -0.0}, {kInf, -0.0}},
                    {{kInf, 2}, {-kInf, kInf}},
                    {{-kInf, 2}, {-0.0, 0.0}},
                    {{kInf, kInf}, {kInf, kNan}},
                    {{-kInf, -kInf}, {0.0, -0.0}},
                    {{-kInf, kNan}, {0.0, 0.0}},
                    {{1, kInf}, {kNan, kNan}},
                    {{kNan, 0.0}, {kNan, 0.0}},
                    {{kNan, 1}, {kNan, kNan}},
                });
}

TEST(ComplexFunctions, Cosh) {
  ExpectAnswers("cosh", ComplexCosh,
                {
                    {{0.25, -3}, {-0x1.05663c1e1f024p+0, -0x1.2408a468dadf9p-5}},
                    {{-26.5, 100}, {0x1.03298b2916a77p+37, 0x1.305e0d855b2f1p+36}},
                    // cosh x is out of range, the real part is not.
                    {{711, 0x1.921fb54442d18p+0}, {0x1.dcf2ddad59ac7p+970, kInf}},
                    {{-2048, 0.5}, {kInf, -kInf}},
                    {{3000, 0x1p-1070}, {kInf, kInf}},
                    {{-0.0, 0.0}, {1, -0.0}},
                    {{0.0, kInf}, {kNan, 0.0}},
                    {{-0.0, kInf}, {kNan, -0.0}},
                    {{0.0, kNan}, {kNan, -0.0}},
                    {{-kInf, 0.0}, {kInf, -0.0}},
                    {{-kInf, 2}, {-kInf, -kInf}},
                    {{kInf, kInf}, {kInf, kNan}},
                    {{kNan, -0.0}, {kNan, -0.0}},
                    {{kNan, 1}, {kNan, kNan}},
                    {{2, kInf}, {kNan, kNan}},
                });
}

TEST(ComplexFunctions, Sinh) {
  ExpectAnswers("sinh", ComplexSinh,
                {
                    {{0.25, -3}, {-0x1.00161927dbc3fp-2, -0x1.2a17b45092cd4p-3}},
                    {{1, 0x1p-1070}, {0x1.2cd9fc44eb982p+0, 0x0.0000000000019p-1022}},
                    {{-2048, -2}, {kInf, -kInf}},
                    {{-0.0, 0.0}, {-0.0, 0.0}},
                    {{0.0, 2}, {-0.0, 0x1.d18f6ead1b446p-1}},
                    {{0.0, kInf}, {0.0, kNan}},
                    {{kInf, -0.0}, {kInf, -0.0}},
                    {{-kInf, 2}, {kInf, kInf}},
                    {{-kInf, kInf}, {-kInf, kNan}},
                    {{kNan, 0.0}, {kNan, 0.0}},
                    {{kNan, 2}, {kNan, kNan}},
                    {{2, kNan}, {kNan, kNan}},
                });
}

TEST(ComplexFunctions, SinAndCos) {
  ExpectAnswers("sin", ComplexSin,
                {
                    {{0.7, -2}, {0x1.363aeac6baad6p+1, -0x1.6311a3fc0d564p+1}},
                    {{0.0, -0.0}, {0.0, -0.0}},
                    {{2, kInf}, {kInf, -kInf}},
                });
  ExpectAnswers("cos", ComplexCos,
                {
                    {{0.7, -2}, {0x1.705175ec52409p+1, 0x1.2b1206c607d32p+1}},
                    {{0.0, 0.0}, {1, -0.0}},
                    {{2, kInf}, {-kInf, -kInf}},
                });
}

// The product w ln z is rounded to binary64, and the result shows it.
TEST(ComplexFunctions, Pow) {
  struct Row {
    Nuv64fc base;
    Nuv64fc exponent;
    Nuv64fc result;
  };
  const Row rows[] = {
      {{2, 0.0}, {1000, 0.0}, {0x1.ffffffffffd97p+999, 0.0}},
      {{2, 0.0}, {1100, 0.0}, {kInf, 0.0}},
      {{-1, 0.0}, {0.5, 0.0}, {0x1.1a62633145c07p-54, 1}},
      // One rounding less in the product changes half the digits of the real part.
      {{0x1.55da65ef517c7p-3, 0x1.11c98080ce258p-1},
       {-0x1.f5f7023be95c1p+3, 0x1.12c4e6a12fadp+4},
       {0x1.18050ac2d15eap-30, 0x1.9de5f1cd18379p-19}},
      {{0.0, 0.0}, {2, 0.0}, {0.0, 0.0}},
      {{0.0, 0.0}, {-1, 0.0}, {kInf, kNan}},
      {{0.0, 0.0}, {0.0, 0.0}, {kNan, kNan}},
      {{1, 0.0}, {kInf, 0.0}, {kNan, kNan}},
  };
  for (const Row& row : rows) {
    const Nuv64fc y = ComplexPow(row.base, row.exponent);
    EXPECT_TRUE(Same(y.re, row.result.re) && Same(y.im, row.result.im))
        << std::hexfloat << "(" << row.base.re << ", " << row.base.im << ")^(" << row.exponent.re
        << ", " << row.exponent.im << ") gives (" << y.re << ", " << y.im << ")";
  }
}

// At the limits of the methods, and of the format.
TEST(ExtendedFunctions, ExponentialAndHyperbolic) {
  struct Row {
    const char* name;
    X87Extended (*function)(X87Extended);
    X87Extended x;
    X87Extended result;
  };
  constexpr X87Extended kExpLimit = 0xb17217f7d1cf79acp-50L;
  constexpr X87Extended kCoshLimit = 0xb174ddc031aec0e9p-50L;
  const auto sinh_of_both = [](X87Extended x) { return ScalarSinhCoshExtended(x).sinh; };
  const auto cosh_of_both = [](X87Extended x) { return ScalarSinhCoshExtended(x).cosh; };
  const Row rows[] = {
      {"exp", ScalarExpExtended, 1, 0xadf85458a2bb4a9bp-62L},
      {"exp", ScalarExpExtended, 0x1p-5L, 0x84102b00893f64c7p-63L},
      {"exp", ScalarExpExtended, -0x1p-12L, 0xfff0007ffd556000p-64L},
      {"exp", ScalarExpExtended, kExpLimit, __builtin_infl()},
      {"exp", ScalarExpExtended, std::nextafter(kExpLimit, 0.0L), 0xffffffffffffcd87p+16320L},
      {"exp", ScalarExpExtended, -11360, 0xfd3c45ac0e26c5p-16445L},
      {"exp", ScalarExpExtended, -11390, 0x1a0ep-16445L},
      {"exp", ScalarExpExtended, -11401, 0},
      {"sinh", ScalarSinhExtended, std::nextafter(0.5L, 0.0L), 0x8566807f31dcb651p-64L},
      {"sinh", ScalarSinhExtended, -12, -0x9ef0b2a6821f853ap-47L},
      {"sinh", ScalarSinhExtended, -std::nextafter(kCoshLimit, 12000.0L), -__builtin_infl()},
      {"cosh", ScalarCoshExtended, kCoshLimit, 0xffffffffffffd3dbp+16320L},
      {"cosh", ScalarCoshExtended, 26.166015625L, 0xd734fbdf604b3a7cp-27L},
      {"cosh", ScalarCoshExtended, 0x1p-5L, 0x80100055560b6186p-63L},
      {"sinh of both", sinh_of_both, std::nextafter(0.5L, 0.0L), 0x8566807f31dcb651p-64L},
      {"sinh of both", sinh_of_both, -12, -0x9ef0b2a6821f853ap-47L},
      {"cosh of both", cosh_of_both, kCoshLimit, 0xffffffffffffd3dbp+16320L},
      {"cosh of both", cosh_of_both, 0x1p-5L, 0x80100055560b6186p-63L},
      {"tanh", ScalarTanhExtended, 4.699951171875L, 0xfff52833148740c8p-64L},
      {"tanh", ScalarTanhExtended, -0.4375L, -0xd2b94f724401b9c4p-65L},
      {"tanh", ScalarTanhExtended, 0x1p-7L, 0xfffeaaacccc9589bp-71L},
  };
  for (const auto& [name, function, x, result] : rows) {
    EXPECT_EQ(function(x), result) << std::hexfloat << name << "(" << x << ")";
  }
}

}  // namespace
}  // namespace nuvaq
