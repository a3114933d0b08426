// Known answers of the scalar complex functions and of the extended real functions beneath them.
// The finite ones were computed with some hundred bits.
#include <gtest/gtest.h>
#include <immintrin.h>

#include <bit>
#include <cmath>
#include <limits>

#include "complex/extended/extended.h"
#include "complex/scalar/complex.h"

namespace nuvaq {
namespace {

// Compares complex functions on Nuv64fc and real functions on X87Extended with tabulated results,
// with no tolerance. Tables go to one of two ExpectAnswers overloads; the complex one decides
// through Same, where the sign of a zero counts and NaNs are alike, and the extended one uses
// plain equality. Functions with two arguments, the circular ones and the special values have
// loops of their own. Some expected values are not the nearest ones, so the tables also pin the
// method, and a change of algorithm can show in the last digits. One test changes MXCSR and
// restores it at its end.
constexpr double kInf = std::numeric_limits<double>::infinity();
// The sign and payload do not matter, because the comparisons accept any NaN where one is
// expected.
constexpr double kNan = std::numeric_limits<double>::quiet_NaN();
// Pi rounded to binary64, slightly below the true value. Halving is exact, so kPi / 2 and kPi / 4
// are the rounded values of those angles too.
constexpr double kPi = 0x1.921fb54442d18p+1;

// Equal as a value and in the sign of a zero; any NaN equals any other.
bool Same(double a, double b) {
  // NaNs are handled first because their bits may differ. The comparison of bits then separates
  // 0.0 from -0.0, which == would take for equal.
  return (std::isnan(a) && std::isnan(b)) ||
         std::bit_cast<uint64_t>(a) == std::bit_cast<uint64_t>(b);
}

// One row: the argument and the exact result wanted for it.
struct ComplexAnswer {
  Nuv64fc z;
  Nuv64fc result;
};

// The tables serve functions of one argument, passed as a pointer. A mismatch is recorded and the
// loop goes on, so one run shows the failing rows of the whole table.
void ExpectAnswers(const char* name, Nuv64fc (*function)(Nuv64fc),
                   std::initializer_list<ComplexAnswer> rows) {
  for (const auto& [z, expected] : rows) {
    const Nuv64fc y = function(z);
    // Both parts are judged together, and hexfloat prints them without rounding, so a difference
    // in the last bit is visible and can be compared with the table.
    EXPECT_TRUE(Same(y.re, expected.re) && Same(y.im, expected.im))
        << std::hexfloat << name << "(" << z.re << ", " << z.im << ") gives (" << y.re << ", "
        << y.im << "), not (" << expected.re << ", " << expected.im << ")";
  }
}

// The name and the function stand in the row, so that one table can mix several functions.
struct ExtendedAnswer {
  const char* name;
  X87Extended (*function)(X87Extended);
  X87Extended x;
  X87Extended result;
};

// Plain equality takes 0 and -0 for equal and fails on an expected NaN, so rows that depend on
// either belong in SpecialValues, which has a stricter comparison.
void ExpectAnswers(std::initializer_list<ExtendedAnswer> rows) {
  for (const auto& [name, function, x, result] : rows) {
    EXPECT_EQ(function(x), result) << std::hexfloat << name << "(" << x << ")";
  }
}

TEST(ComplexFunctions, Exp) {
  // The parts are e^x cos y and e^x sin y. In the third row e^709.9 exceeds the binary64 range,
  // but times cos 0.5 = 0.878 it fits again, so the factor must not be rounded to binary64 first.
  // In {3000, 1e-310} the sine is tiny, yet e^3000 is about 10^1303 and the product still
  // overflows. With x at minus infinity both parts are zeros, whose signs follow cos y and sin y
  // for a finite y.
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
  // The parts are cosh x cos y and sinh x sin y. At x = 711 both hyperbolic factors overflow, but
  // the cosine of the rounded pi / 2 is about 6e-17 and brings the real part back into range.
  // Where x is zero and y is not finite, the imaginary part stays a zero while the real part is
  // NaN; the table fixes its sign as well, for instance -0.0 for x = 0.0 and a NaN.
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
  // The parts are sinh x cos y and cosh x sin y. In the second row the imaginary part is 1.543 *
  // 2^-1070, or 24.7 units of 2^-1074, which rounds to 25, written 0x19. A zero x keeps a zero
  // real part, with the sign of the cosine applied: {0.0, 2} gives -0.0.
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
  // The real part is sin x cosh y and the imaginary part cos x sinh y. At x = 2 the sine is
  // positive and the cosine negative, hence the signs of the two infinities.
  ExpectAnswers("sin", ComplexSin,
                {
                    {{0.7, -2}, {0x1.363aeac6baad6p+1, -0x1.6311a3fc0d564p+1}},
                    {{0.0, -0.0}, {0.0, -0.0}},
                    {{2, kInf}, {kInf, -kInf}},
                });
  // The imaginary part is -sin x sinh y, and that minus sign turns the zero at the origin into
  // -0.0.
  ExpectAnswers("cos", ComplexCos,
                {
                    {{0.7, -2}, {0x1.705175ec52409p+1, 0x1.2b1206c607d32p+1}},
                    {{0.0, 0.0}, {1, -0.0}},
                    {{2, kInf}, {-kInf, -kInf}},
                });
}

TEST(ComplexFunctions, Sqrt) {
  // (1 + 2i)^2 = -3 + 4i gives the first row. On the negative real axis the sign of the zero
  // imaginary part picks the root: {-4, -0.0} gives -2i. The row with -3e-310 and 4e-310 has the
  // modulus 5e-310, so its root is 1e-155 + 2e-155 i, a normal number made from subnormal parts.
  // For {4, 4e-310} the imaginary part is 4e-310 / (2 * 2) = 1e-310. An infinite imaginary part
  // makes both parts infinite, even beside a NaN.
  ExpectAnswers("sqrt", ComplexSqrt,
                {
                    {{-3, 4}, {1, 2}},
                    {{-2, 0.5}, {0x1.6748ec06731e6p-3, 0x1.6cd04812ead31p+0}},
                    {{-4, -0.0}, {0.0, -2}},
                    {{4, 0.0}, {2, 0.0}},
                    {{-0.0, -2}, {1, -1}},
                    {{-0.0, -0.0}, {0.0, -0.0}},
                    // The squares are out of range.
                    {{1e300, -1e300}, {0x1.57b2468f15c93p+498, -0x1.1cba37a2eacf6p+497}},
                    {{-3e-310, 4e-310}, {0x1.1297872d9cbaep-515, 0x1.1297872d9cbaep-514}},
                    {{4, 4e-310}, {2, 1e-310}},
                    {{kNan, -kInf}, {kInf, -kInf}},
                    {{-kInf, kNan}, {kNan, kInf}},
                    {{kInf, kNan}, {kInf, kNan}},
                    {{-kInf, -1}, {0.0, -kInf}},
                    {{kInf, -1}, {kInf, -0.0}},
                    {{1, kNan}, {kNan, kNan}},
                });
}

TEST(ComplexFunctions, Logarithms) {
  // Pi times log10 e, about 1.3644: the imaginary part of log10 on the upper side of the negative
  // real axis.
  constexpr double kPiLog10E = 0x1.5d47c4cb2fba1p+0;
  // The real part is half the logarithm of |z|^2. Near the unit circle it is about (|z|^2 - 1) /
  // 2, so the excess has to be kept apart from the 1: for {1, 2^-400} it is 2^-800 and the answer
  // 2^-801, which a rounded sum would turn into 0. The angle follows the signs of zeros, so {-1,
  // -0.0} gives -pi, and even {-0.0, 0.0} gives pi beside minus infinity.
  ExpectAnswers(
      "ln", ComplexLn,
      {
          // |z|^2 is 1 + 4e-17 and rounds to 1.
          {{0.6, 0.8}, {0x1.999999999999ap-56, 0x1.dac670561bb5p-1}},
          // It is 1 + 2^-156 and about 1 + 2^-122.
          {{0x1.ffffffffffffcp-1, 0x1.fffffffffffffp-26}, {0x1p-157, 0x1p-25}},
          {{-0x1.9fffffffff76bp-20, 0x1.fffffffffd5cp-1}, {0x1.269ae4p-123, 0x1.921fcf4442d18p+0}},
          {{1.02, -0x1.0624dd2f1a9fcp-10}, {0x1.4474412d2248dp-6, -0x1.0100fb9b8baa4p-10}},
          {{1, 0x1p-400}, {0x1p-801, 0x1p-400}},
          {{1e-310, -2e-310}, {-0x1.647f928cf99a5p+9, -0x1.1b6e192ebbe44p+0}},
          {{-1, -0.0}, {0.0, -kPi}},
          {{-0.0, 0.0}, {-kInf, kPi}},
          {{0.0, -0.0}, {-kInf, -0.0}},
          {{-kInf, kInf}, {kInf, 0x1.2d97c7f3321d2p+1}},
          {{kNan, kInf}, {kInf, kNan}},
          {{1, kNan}, {kNan, kNan}},
      });
  // The results are those of ln times log10 e = 0.4343, the angle included, so {3, infinity} gives
  // half of kPiLog10E. The row for 10 must give exactly 1.
  ExpectAnswers("log10", ComplexLog10,
                {
                    {{0.6, 0.8}, {0x1.63c62775250d8p-57, 0x1.9c626bc5dcb74p-2}},
                    // |z|^2 is just below 1 - 2^-75, where the usual sum is at its worst.
                    {{0x1.812e029046837p-15, -0x1.fffffff6f1d25p-1},
                     {-0x1.e85e0db540e0cp-78, -0x1.5d4527ab00933p-1}},
                    // Very near to the middle between two numbers.
                    {{0x1.699fdb55f47f9p-1, 0x1.55046c0c2de0cp-1},
                     {-0x1.a589d8aba897ep-7, 0x1.503dc9255d30fp-2}},
                    {{-1e300, 1e300}, {0x1.2c268826a13efp+8, 0x1.05f5d39863cb9p+0}},
                    {{10, 0.0}, {1, 0.0}},
                    {{-0.0, -0.0}, {-kInf, -kPiLog10E}},
                    {{-kInf, 1}, {kInf, kPiLog10E}},
                    {{3, kInf}, {kInf, kPiLog10E / 2}},
                    {{kInf, kNan}, {kInf, kNan}},
                });
}

TEST(ComplexFunctions, ArcCosine) {
  // On the real axis beyond 1 the sign of the zero imaginary part decides the sign of the result,
  // as the pair for 2 shows. Near 1 the function behaves like a root: an offset of 2^-30 gives
  // parts of about 2^-15. For {1e300, 1e-20} the real part is the angle 1e-320, a subnormal
  // number, and the imaginary part is -ln(2e300).
  ExpectAnswers("acos", ComplexAcos,
                {
                    {{0.3, -0.4}, {0x1.4a485e7bed49ep+0, 0x1.9ed5c4bd8b06bp-2}},
                    {{-0.9, 0.05}, {0x1.56c6e7397f5aep+1, -0x1.c8ff7c79a9a23p-4}},
                    {{1, -0x1p-30}, {0x1.ffffffff55555p-16, 0x1.0000000055555p-15}},
                    {{-20, 3}, {0x1.7f0afed08597fp+1, -0x1.d98697c5895bep+1}},
                    {{1e300, 1e-20}, {0x0.00000000007e8p-1022, -0x1.59bbfd8b83e44p+9}},
                    // The cuts have two sides.
                    {{2, 0.0}, {0.0, -0x1.5124271980435p+0}},
                    {{2, -0.0}, {0.0, 0x1.5124271980435p+0}},
                    {{-2, 0.0}, {kPi, -0x1.5124271980435p+0}},
                    {{0.5, 0.0}, {0x1.0c152382d7366p+0, -0.0}},
                    {{-0.0, -kInf}, {kPi / 2, kInf}},
                    {{0.0, kNan}, {kPi / 2, kNan}},
                    {{-kInf, kInf}, {0x1.2d97c7f3321d2p+1, -kInf}},
                    {{-kInf, -1}, {kPi, kInf}},
                    {{kInf, kNan}, {kNan, kInf}},
                    {{kNan, -kInf}, {kNan, kInf}},
                    {{kNan, 0.0}, {kNan, kNan}},
                });
  // The results are those of acos turned by a quarter circle, with the sign chosen so that the
  // real part is not negative. Special values need their own rows: for {0.0, NaN} acos still knows
  // the real part pi / 2, whereas acosh gives NaN twice.
  ExpectAnswers("acosh", ComplexAcosh,
                {
                    {{1.3, -0.7}, {0x1.087b441a98146p+0, -0x1.36d8ccf896518p-1}},
                    // The exact real part lies 0.5003 units above this.
                    {{0x1.2425bb11432e8p+0, 0x1.bd4e9b3a77e5p-3},
                     {0x1.430b02afe128ap-1, 0x1.508bc00afc30fp-2}},
                    {{-2, -0.0}, {0x1.5124271980435p+0, -kPi}},
                    {{-0.0, -0.0}, {0.0, -kPi / 2}},
                    {{0.0, 2}, {0x1.719218313d087p+0, kPi / 2}},
                    {{0.0, kNan}, {kNan, kNan}},
                    {{-kInf, -kInf}, {kInf, -0x1.2d97c7f3321d2p+1}},
                    {{kNan, kInf}, {kInf, kNan}},
                });
}

TEST(ComplexFunctions, ArcSine) {
  // asinh z is asin turned by a quarter circle, so values recur: {0.7, -1.3} has the same real
  // part as acosh of {1.3, -0.7}. The cuts lie on the imaginary axis beyond 1, where the sign of
  // the zero real part chooses the side: {-0.0, 3} gives a negative real part.
  ExpectAnswers("asinh", ComplexAsinh,
                {
                    {{0.3, -0.4}, {0x1.469e168ec97fbp-2, -0x1.8faf0d1615711p-2}},
                    {{-0.05, 0.9}, {-0x1.c8ff7c79a9a23p-4, 0x1.1b6e192ebbe45p+0}},
                    {{0.7, -1.3}, {0x1.087b441a98146p+0, -0x1.ed669d8fef519p-1}},
                    {{-1.5, -0.0}, {-0x1.31dc0090b63d8p+0, -0.0}},
                    {{-0.0, 0.5}, {-0.0, 0x1.0c152382d7366p-1}},
                    {{-0.0, 3}, {-0x1.c34366179d427p+0, kPi / 2}},
                    {{-0.5, -kInf}, {-kInf, -kPi / 2}},
                    {{kInf, -kInf}, {kInf, -kPi / 4}},
                    {{-kInf, -1}, {-kInf, -0.0}},
                    {{-kInf, kNan}, {-kInf, kNan}},
                    {{-0.0, kNan}, {kNan, kNan}},
                });
  // asin and acos of the same argument add up to pi / 2. For {0.3, -0.4} the imaginary parts are
  // therefore the same digits with opposite signs in the two tables.
  ExpectAnswers("asin", ComplexAsin,
                {
                    {{0.3, -0.4}, {0x1.1f5d5b21561e8p-2, -0x1.9ed5c4bd8b06bp-2}},
                    {{2, -0.0}, {kPi / 2, -0x1.5124271980435p+0}},
                    {{-0.0, kNan}, {-0.0, kNan}},
                });
}

TEST(ComplexFunctions, ArcTangent) {
  // The real part is a quarter of ln(|1 + z|^2 / |1 - z|^2). For {0.6, 0.8} the quotient is 3.2 /
  // 0.8 = 4, which gives ln(2) / 2. For {1, 1e-300} the lower square would be 1e-600, out of the
  // binary64 range, yet the answer is an ordinary number near 346. At -1 itself the result is
  // minus infinity, and on the cuts the sign of the zero imaginary part selects pi / 2 or -pi / 2.
  ExpectAnswers("atanh", ComplexAtanh,
                {
                    {{0.3, -0.4}, {0x1.0bc49861276d8p-2, -0x1.a2a25f172cfe4p-2}},
                    {{0.6, 0.8}, {0x1.62e42fefa39efp-2, kPi / 4}},
                    {{0.0001, 3}, {0x1.4f8b5889558f8p-17, 0x1.3fc176b8f2308p+0}},
                    // ln(2e300)/2
                    {{1, 1e-300}, {0x1.59bbfd8b83e44p+8, kPi / 4}},
                    {{3, 0.0}, {0x1.62e42fefa39efp-2, kPi / 2}},
                    {{-3, -0.0}, {-0x1.62e42fefa39efp-2, -kPi / 2}},
                    {{0.5, -0.0}, {0x1.193ea7aad030bp-1, -0.0}},
                    {{-1, 0.0}, {-kInf, 0.0}},
                    {{-2, kInf}, {-0.0, kPi / 2}},
                    {{-kInf, kNan}, {-0.0, kNan}},
                    {{kNan, -kInf}, {0.0, -kPi / 2}},
                    {{0.5, kNan}, {kNan, kNan}},
                });
  // atan z is atanh turned by a quarter circle, so its poles lie at i and -i. The row {0.0, -1}
  // hits the lower one.
  ExpectAnswers("atan", ComplexAtan,
                {
                    {{0.3, -0.4}, {0x1.5977a5103ea92p-2, -0x1.842f595c35287p-2}},
                    {{0.0, -1}, {0.0, -kInf}},
                    {{kNan, 0.0}, {kNan, 0.0}},
                });
}

TEST(ComplexFunctions, SubnormalPartsCountWhateverTheCallerSet) {
  // Kept so that the control bits of the surrounding run can be put back unchanged.
  const unsigned settings = _mm_getcsr();
  // With flush-to-zero, SSE instructions replace subnormal results by zeros; with
  // denormals-are-zero they read subnormal operands as zeros. The functions have to give their
  // usual answers with both bits set.
  constexpr unsigned kFlushToZero = 0x8000, kDenormalsAreZero = 0x0040;
  _mm_setcsr(settings | kFlushToZero | kDenormalsAreZero);
  // 4e-310 is subnormal. Read as zero, it would give the root 2 with a zero imaginary part instead
  // of 1e-310.
  ExpectAnswers("sqrt", ComplexSqrt, {{{4, 4e-310}, {2, 1e-310}}});
  // Both parts are subnormal here, so reading them as zeros would turn the finite logarithm into
  // minus infinity.
  ExpectAnswers("log10", ComplexLog10,
                {{{1e-310, -2e-310}, {-0x1.35a68826a13efp+8, -0x1.ec5e53b371188p-2}}});
  // The real part is about 1e-310 / sqrt(3) = 5.8e-311, so the argument and the result are both
  // subnormal.
  ExpectAnswers("acos", ComplexAcos,
                {{{2, 1e-310}, {0x0.00aa0c9f86074p-1022, -0x1.5124271980435p+0}}});
  ExpectAnswers("asinh", ComplexAsinh, {{{-1e-310, 3}, {-0x1.c34366179d427p+0, kPi / 2}}});
  // e^2048 is about 10^889, so even times 1e-310 it overflows. A sine flushed to zero would lose
  // that infinity. At x = infinity the difference is as large: a true zero gives a zero imaginary
  // part in the Exp test, while 1e-310 gives infinity.
  ExpectAnswers("exp", ComplexExp,
                {{{2048, -1e-310}, {kInf, -kInf}}, {{kInf, 1e-310}, {kInf, kInf}}});
  ExpectAnswers("sinh", ComplexSinh,
                {{{-2048, 1e-310}, {-kInf, kInf}}, {{kInf, -1e-310}, {kInf, -kInf}}});
  ExpectAnswers("cosh", ComplexCosh,
                {{{-2048, 1e-310}, {kInf, -kInf}}, {{-kInf, -1e-310}, {kInf, kInf}}});
  // Later tests and the framework share this register, so it must be put back. The checks above do
  // not leave the function when they fail, so this line is reached in that case too.
  _mm_setcsr(settings);
}

TEST(ComplexFunctions, Tanh) {
  // At y near pi / 2 the function turns into 1 / tanh x, so 2^-20 gives about 2^20. For large |x|
  // the real part is 1 or -1 and the imaginary part about 2 sin(2y) e^(-2|x|): at {370, 2} that is
  // -128 units of 2^-1074, and from there it fades to a zero that keeps the sign of sin(2y). The
  // row {511.75, 3} ends in -0.0 because sin 6 is negative.
  ExpectAnswers(
      "tanh", ComplexTanh,
      {
          {{0.5, -3}, {0x1.e0bcbdf0debbbp-2, 0x1.c93327a9bee67p-4}},
          {{0x1p-20, 0x1.921fb54442d18p+0}, {0x1.0000000000555p+20, 0x1.1a62633145625p-14}},
          {{-200, 1}, {-1, 0x1.b90d8962512e2p-577}},
          {{370, 2}, {1, -0x0.000000000008p-1022}},
          {{1, 0.0}, {0x1.85efab514f394p-1, 0.0}},
          {{0.0, 0x1.921fb54442d18p-1}, {0.0, 0x1.fffffffffffffp-1}},
          {{511.75, 3}, {1, -0.0}},
          {{-512, 2}, {-1, -0.0}},
          {{600, 1e-310}, {1, 0.0}},
          {{-600, 0.0}, {-1, 0.0}},
          {{-0.0, 0.0}, {-0.0, 0.0}},
          {{kInf, 2}, {1, -0.0}},
          {{-kInf, -0.5}, {-1, -0.0}},
          {{kInf, -kInf}, {1, -0.0}},
          {{kInf, kNan}, {1, 0.0}},
          {{kNan, -0.0}, {kNan, -0.0}},
          {{kNan, 1}, {kNan, kNan}},
          {{1, kInf}, {kNan, kNan}},
          {{0.0, kNan}, {kNan, kNan}},
      });
}

TEST(ComplexFunctions, Tan) {
  // tan z is tanh turned by a quarter circle, so {0.0, 1} repeats the digits of tanh 1 in the
  // imaginary part. The argument 1e22 spans very many periods and has to be reduced with far more
  // digits of pi than binary64 holds. Next to the pole, the small distance of the rounded pi / 2
  // from the true one decides the result, about 1.6e16.
  ExpectAnswers(
      "tan", ComplexTan,
      {
          {{0.7, -2}, {0x1.25ca16d76bcb7p-5, -0x1.fc7de26656185p-1}},
          {{1e22, 0x1p-30}, {-0x1.a0f79c1b6b257p+0, 0x1.d392d56bdc2ap-29}},
          {{0x1.921fb54442d18p+0, 0x1p-60}, {0x1.d011915bb9ffap+53, 0x1.a4b5732fa5fe9p+47}},
          {{3, 0.0}, {-0x1.23ef71254b86fp-3, 0.0}},
          {{0.0, 1}, {0.0, 0x1.85efab514f394p-1}},
          {{0.0, -0.0}, {0.0, -0.0}},
          {{2, kInf}, {-0.0, 1}},
          {{kNan, -kInf}, {0.0, -1}},
      });
}

// The product w ln z is rounded to binary64, and the result shows it.
TEST(ComplexFunctions, Pow) {
  // ComplexPow takes two arguments and so does not fit the table helper; hence this row type and
  // the loop below.
  struct Row {
    Nuv64fc base;
    Nuv64fc exponent;
    Nuv64fc result;
  };
  // The exact value of the first row is 2^1000, but the expected one lies 617 units of the last
  // place below it. The exponent 1000 ln 2 is about 693, where binary64 numbers are 2^-43 apart,
  // and an error of that order becomes a relative error of the power. Likewise the root of -1 has
  // the real part 6.1e-17, the cosine of the rounded pi / 2. A zero base with a zero exponent
  // gives NaN, since 0 times ln 0 is undefined.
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
  // 16384 ln 2 rounded to the format, about 11356.5. The exponential is infinite from this
  // argument on, and the number just below it still gives a finite result.
  constexpr X87Extended kExpLimit = 0xb17217f7d1cf79acp-50L;
  // 16385 ln 2: cosh x and sinh x are close to e^x / 2 here, so their range reaches ln 2 further.
  // The limit itself still has a finite cosh.
  constexpr X87Extended kCoshLimit = 0xb174ddc031aec0e9p-50L;
  // The wrappers pick one half of the combined result and convert to plain function pointers,
  // because they capture nothing.
  const auto sinh_of_both = [](X87Extended x) { return ScalarSinhCoshExtended(x).sinh; };
  const auto cosh_of_both = [](X87Extended x) { return ScalarSinhCoshExtended(x).cosh; };
  // The rows "of both" repeat arguments and digits of the single functions, so the combined
  // function has to agree with them to the last bit. At the lower end, e^-11390 is 0x1a0e units of
  // the smallest number 2^-16445, and e^-11401 is about 2^-16448, less than half a unit, and
  // becomes 0.
  ExpectAnswers({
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
  });
}

// One argument for each method, most of them at its limit.
TEST(ExtendedFunctions, RootsAndLogarithms) {
  // 2^-16445 is the smallest positive number of the format, and its root 2^-8222.5 must still have
  // full precision. The logarithm of 1 + 2^40 is 40 ln 2 + 2^-40, and that last term shows as the
  // 0x80000 by which its digits exceed those for 2^80. For 2^-39 the result is x - x^2 / 2, which
  // leaves forty one bits followed by zeros.
  ExpectAnswers({
      {"sqrt", ScalarSqrtExtended, 0x1p-16445L, 0xb504f333f9de6484p-8286L},
      {"sqrt", ScalarSqrtExtended, 0x1.ffcp+1L, 0xffefff7ff7ff5ff2p-63L},
      // The series ends one unit above the nearest value.
      {"sqrt", ScalarSqrtExtended, 0x95d928b066625ac7p-62L, 0xc3dc2c3227bedc10p-63L},
      {"ln", ScalarLnExtended, 2, 0xb17217f7d1cf79acp-64L},
      {"ln", ScalarLnExtended, 0x1.fp-1L, -0x820aec4f3a222381p-68L},
      {"ln", ScalarLnExtended, 0x1.ffffp-1L, -0x800020000aaaaeabp-80L},
      {"ln", ScalarLnExtended, 0x1.0002p+0L, 0xffff000155535559p-79L},
      {"ln", ScalarLnExtended, 0x1.1002p+0L, 0xf86fa40250c21237p-68L},
      {"ln", ScalarLnExtended, 0x1p-16445L, -0xb21b38b6aa03736cp-50L},
      {"log1p", ScalarLog1pExtended, -0.75L, -0xb17217f7d1cf79acp-63L},
      {"log1p", ScalarLog1pExtended, -0.25L, -0x934b1089a6dc93c2p-65L},
      {"log1p", ScalarLog1pExtended, 0x1p40L, 0xddce9df5c64b5817p-59L},
      {"log1p", ScalarLog1pExtended, 0x1p80L, 0xddce9df5c6435817p-58L},
      {"log1p", ScalarLog1pExtended, -0x1.8p-5L, -0xc4a550a4fd9a19a9p-68L},
      {"log1p", ScalarLog1pExtended, 0x1.8p-15L, 0xbffee0023ffaf00cp-78L},
      {"log1p", ScalarLog1pExtended, 0x1.8p-26L, 0xbfffffdc00000900p-89L},
      {"log1p", ScalarLog1pExtended, 0x1p-39L, 0xffffffffff000000p-103L},
  });
}

TEST(ExtendedFunctions, InverseHyperbolic) {
  // For the first number above 1, 1 + 2^-63, acosh is nearly sqrt(2 * 2^-63) = 2^-31, so the small
  // difference from 1 must not be lost. acosh 1.25 is ln(1.25 + 0.75) = ln 2. At large arguments
  // asinh and acosh both approach ln 2x, lying just above and just below it, which is why the
  // pairs for 32, 2048 and 2^18 share most of their digits.
  ExpectAnswers({
      {"atanh", ScalarAtanhExtended, -0.5L, -0x8c9f53d5681854bbp-64L},
      {"atanh", ScalarAtanhExtended, 0x1.ffffffffffffffep-1L, 0xa920bed833f9bff8p-59L},
      {"atanh", ScalarAtanhExtended, 0.1875L, 0xc24c76b4c9b6dcdep-66L},
      {"atanh", ScalarAtanhExtended, 0x1.8p-8L, 0xc0009000c2679ed6p-71L},
      {"atanh", ScalarAtanhExtended, 0x1.8p-13L, 0xc000002400000c26p-76L},
      {"atanh", ScalarAtanhExtended, 0x1.8p-19L, 0xc000000002400000p-82L},
      {"asinh", ScalarAsinhExtended, 0x1.8p-8L, 0xbfffb80048e604c5p-71L},
      {"asinh", ScalarAsinhExtended, -0.375L, -0xbbc353cb9d2c91ddp-65L},
      {"asinh", ScalarAsinhExtended, 0.5L, 0xf661657628b04ca6p-65L},
      {"asinh", ScalarAsinhExtended, 32, 0x851791c9e4052e1ep-61L},
      {"asinh", ScalarAsinhExtended, 2048, 0x85159209dd5b8341p-60L},
      {"asinh", ScalarAsinhExtended, 0x1p18L, 0xd2b77c764966607cp-60L},
      // A table with short heads costs a unit of the last place.
      {"asinh", ScalarAsinhExtended, 0x945d00c19f6d8534p+9L, 0xcafd509f6d5b0a83p-58L},
      {"acosh", ScalarAcoshExtended, 0x1.0000000000000002p+0L, 0x1p-31L},
      {"acosh", ScalarAcoshExtended, 0x1.008p+0L, 0xfff556885ad972c9p-68L},
      {"acosh", ScalarAcoshExtended, 1.25L, 0xb17217f7d1cf79acp-64L},
      {"acosh", ScalarAcoshExtended, 32, 0x851391c9d6afd864p-61L},
      {"acosh", ScalarAcoshExtended, 2048, 0x851591e9dd5b8341p-60L},
      {"acosh", ScalarAcoshExtended, 0x1p18L, 0xd2b77c7648e6607cp-60L},
      {"acosh", ScalarAcoshExtended, 0x1p34L, 0xc214ca370d7aed14p-59L},
  });
}

TEST(ExtendedFunctions, Arcs) {
  // Several rows are fractions of pi and check one another: asin(-0.5), acos 0.5 and acos(-0.5)
  // are -pi / 6, pi / 3 and 2 pi / 3, with the same digits and different powers of two. From large
  // arguments atan settles at pi / 2, as for 2^70.
  ExpectAnswers({
      {"atan", ScalarAtanExtended, 0x1.8p-19L, 0xbffffffffdc00000p-82L},
      {"atan", ScalarAtanExtended, 0x1.8p-13L, 0xbfffffdc00000c26p-76L},
      {"atan", ScalarAtanExtended, -0x1.8p-8L, -0xbfff7000c2652dfbp-71L},
      {"atan", ScalarAtanExtended, 0.3L, 0x9539d330f5782f19p-65L},
      {"atan", ScalarAtanExtended, 1, 0xc90fdaa22168c235p-64L},
      {"atan", ScalarAtanExtended, -7, -0xb6e62bddab2fe5acp-63L},
      {"atan", ScalarAtanExtended, 2048, 0xc8ffdaa236be1757p-63L},
      {"atan", ScalarAtanExtended, 0x1p70L, 0xc90fdaa22168c235p-63L},
      {"asin", ScalarAsinExtended, 0x1.8p-19L, 0xc000000001200000p-82L},
      {"asin", ScalarAsinExtended, 0x1.8p-13L, 0xc00000120000048ep-76L},
      {"asin", ScalarAsinExtended, -0x1.8p-8L, -0xc000480048e6c809p-71L},
      {"asin", ScalarAsinExtended, 0.2L, 0xce30c5525711e685p-66L},
      {"asin", ScalarAsinExtended, -0.5L, -0x860a91c16b9b2c23p-64L},
      {"asin", ScalarAsinExtended, 0.875L, 0x88603369f3498dbbp-63L},
      {"acos", ScalarAcosExtended, -0x1.8p-8L, 0xc9cfdaea21b1a8fdp-63L},
      {"acos", ScalarAcosExtended, 0.2L, 0xaf49c1f7d6868564p-63L},
      {"acos", ScalarAcosExtended, 0.25L, 0xa8b807060a5927f8p-63L},
      {"acos", ScalarAcosExtended, -0.5L, 0x860a91c16b9b2c23p-62L},
      {"acos", ScalarAcosExtended, 0.5L, 0x860a91c16b9b2c23p-63L},
      {"acos", ScalarAcosExtended, 0.875L, 0x815f4e705c3e68f3p-64L},
  });
}

TEST(ExtendedFunctions, AngleOfPoint) {
  // The order is y before x, as the function takes them.
  struct Row {
    X87Extended y, x;
    X87Extended result;
  };
  // The signs of both coordinates choose the quadrant: {1, -1} gives 3 pi / 4, not the -pi / 4 of
  // the bare quotient. In the last two rows a product of the coordinates would be near 2^-18000 or
  // 2^18000, outside the format, while the quotient is a plain 3 / 4.
  const Row rows[] = {
      {1, -1, 0x96cbe3f9990e91a8p-62L},
      {-3, 8, -0xb7b0ca0f26f78474p-65L},
      // A flat or steep one, on both sides.
      {5, 0x1p14L, 0x9fffffacaaaaf8cbp-75L},
      {5, -0x1p14L, 0xc90adaa224036cddp-62L},
      {0x1p14L, -5, 0xc919daa21c336ce4p-63L},
      {0x1p-100L, -1, 0xc90fdaa22168c235p-62L},
      // The products of the coordinates are out of range.
      {0x3p-9000L, -0x4p-9000L, 0x9fe0bb5bd42affecp-62L},
      {0x3p9000L, 0x4p9000L, 0xa4bc7d1934f70924p-64L},
  };
  for (const auto& [y, x, result] : rows) {
    EXPECT_EQ(ScalarAtan2Extended(y, x), result) << std::hexfloat << "(" << y << ", " << x << ")";
  }
}

// Arguments on both sides of each method's limits.
TEST(ExtendedFunctions, Circular) {
  // One argument with its three results, since sine, cosine and tangent are checked together
  // below.
  struct Row {
    X87Extended x;
    X87Extended sin;
    X87Extended cos;
    X87Extended tan;
  };
  constexpr X87Extended kQuarterPi = 0xc90fdaa22168c235p-64L;  // rounded up
  // The largest finite number, just below 2^16384. Its reduction has to find the remainder of a
  // number whose last bit is worth far more than a period.
  constexpr X87Extended kLargest = std::numeric_limits<X87Extended>::max();
  // Pairs made with nextafter stand just below and exactly at 2^17 and 2^30, so a changed limit or
  // a jump between methods shows up. The binary64 value of pi / 2 tests cancellation: its cosine,
  // about 6e-17, is the part of pi / 2 that binary64 cut off, and it must come out with 64 good
  // bits.
  const Row rows[] = {
      {0x1p-76L, 0x1p-76L, 1, 0x1p-76L},
      {0x1.8p-19L, 0xbffffffffeep-62L, 0xfffffffffb8p-44L, 0xc0000000024p-62L},
      {0x1.8p-11L, 0xbffffee00000819ap-74L, 0xfffffb8000036p-52L, 0xc00002400008199ap-74L},
      {0x1.8p-6L, 0xbffb80081992a83ep-69L, 0xffee0035ffbf335dp-64L, 0xc0090081a0fa7a44p-69L},
      {0.7L, 0xa4eb734a30cdc2a7p-64L, 0xc3ccb294fcec930cp-64L, 0xd7a03617e3c572a6p-64L},
      {kQuarterPi, 0xb504f333f9de6485p-64L, 0xb504f333f9de6484p-64L, 1},
      {-10, 0x8b44f7af9a7a92cep-64L, -0xd6cd64486358f905p-64L, -0xa5faf9a5f1bc12fp-60L},
      {0x1.921fb54442d18p+0L, 1, 0x8d313198a2e03707p-117L, 0xe814b3e18e6da706p-10L},
      {std::nextafter(0x1p17L, 0.0L), -0xffc5ebd886b593a5p-64L, 0xac676b2f643a8792p-68L,
       -0xbde5936aecfaecaep-59L},
      {0x1p17L, -0xffc5ebd886b57e18p-64L, 0xac676b2f645a805p-64L, -0xbde5936aecd7a57cp-59L},
      {std::nextafter(0x1p30L, 0.0L), -0x9e091a9bc6bee3a4p-64L, 0xc965a3546887d629p-64L,
       -0xc8e1e093e45101c2p-64L},
      {0x1p30L, -0x9e091a9b94657acfp-64L, 0xc965a354900a1cdp-60L, -0xc8e1e0937ce89436p-64L},
      {1.7L * 0x1p50L, -0xff8c825ef4677a7ep-64L, -0xf30fe1f8efd6c2d1p-68L, 0x869363d3fd06bac5p-59L},
      {1.3L * 0x1p51L, 0xbfdac802c1640d45p-67L, 0xfedfcd6430fb6b0fp-64L, 0xc0b3b84a77cebb46p-67L},
      {-kLargest, -0xfdfd9d4b6d0e5f7cp-64L, -0x800bbd0061d4f543p-66L, 0xfde654994ce86fdbp-61L},
  };
  for (const Row& row : rows) {
    // Sine and cosine from one call must equal those of the separate functions exactly, so both
    // routes are held to the same expected numbers.
    const SinCosExtended both = ScalarSinCosExtended(row.x);
    EXPECT_EQ(ScalarSinExtended(row.x), row.sin) << row.x;
    EXPECT_EQ(both.sin, row.sin) << row.x;
    EXPECT_EQ(ScalarCosExtended(row.x), row.cos) << row.x;
    EXPECT_EQ(both.cos, row.cos) << row.x;
    EXPECT_EQ(ScalarTanExtended(row.x), row.tan) << row.x;
  }
}

// Infinities, NaNs, and the ends of the domains.
TEST(ExtendedFunctions, SpecialValues) {
  constexpr X87Extended kInfinity = __builtin_infl(), kQuietNan = __builtin_nanl("");
  // Pi rounded to the 64-bit significand. The halves used below are exact, because halving changes
  // only the exponent.
  constexpr X87Extended kPiExtended = 0xc90fdaa22168c235p-62L;
  // The rows look like those of ExtendedAnswer, but are checked with regard to NaNs and to the
  // signs of zeros.
  struct {
    const char* name;
    X87Extended (*function)(X87Extended);
    X87Extended x;
    // Arguments just outside a domain stand beside its end: log1p gives minus infinity at -1 and
    // NaN at the next number below. For ln even the smallest negative number, -2^-16445, is
    // outside and must not be treated as a zero, whose logarithm is minus infinity.
    X87Extended result;
  } const rows[] = {
      {"sqrt", ScalarSqrtExtended, -0.0L, -0.0L},
      {"sqrt", ScalarSqrtExtended, kInfinity, kInfinity},
      {"sqrt", ScalarSqrtExtended, -1, kQuietNan},
      {"ln", ScalarLnExtended, 1, 0},
      {"ln", ScalarLnExtended, -0.0L, -kInfinity},
      {"ln", ScalarLnExtended, -0x1p-16445L, kQuietNan},
      {"ln", ScalarLnExtended, kInfinity, kInfinity},
      {"ln", ScalarLnExtended, -kInfinity, kQuietNan},
      {"log1p", ScalarLog1pExtended, -0.0L, -0.0L},
      {"log1p", ScalarLog1pExtended, -1, -kInfinity},
      {"log1p", ScalarLog1pExtended, std::nextafter(-1.0L, -2.0L), kQuietNan},
      {"log1p", ScalarLog1pExtended, kInfinity, kInfinity},
      {"atan", ScalarAtanExtended, -0.0L, -0.0L},
      {"atan", ScalarAtanExtended, -kInfinity, -kPiExtended / 2},
      {"asin", ScalarAsinExtended, -0.0L, -0.0L},
      {"asin", ScalarAsinExtended, -1, -kPiExtended / 2},
      {"asin", ScalarAsinExtended, std::nextafter(1.0L, 2.0L), kQuietNan},
      {"asin", ScalarAsinExtended, kInfinity, kQuietNan},
      {"acos", ScalarAcosExtended, 0, kPiExtended / 2},
      {"acos", ScalarAcosExtended, 1, 0},
      {"acos", ScalarAcosExtended, -1, kPiExtended},
      {"acos", ScalarAcosExtended, -2, kQuietNan},
      {"exp", ScalarExpExtended, -0.0L, 1},
      {"exp", ScalarExpExtended, kInfinity, kInfinity},
      {"exp", ScalarExpExtended, -kInfinity, 0},
      {"sinh", ScalarSinhExtended, -0.0L, -0.0L},
      {"sinh", ScalarSinhExtended, -kInfinity, -kInfinity},
      {"cosh", ScalarCoshExtended, -0.0L, 1},
      {"cosh", ScalarCoshExtended, -kInfinity, kInfinity},
      {"tanh", ScalarTanhExtended, -0.0L, -0.0L},
      {"tanh", ScalarTanhExtended, -kInfinity, -1},
      {"asinh", ScalarAsinhExtended, -0.0L, -0.0L},
      {"asinh", ScalarAsinhExtended, -kInfinity, -kInfinity},
      {"acosh", ScalarAcoshExtended, 1, 0},
      {"acosh", ScalarAcoshExtended, kInfinity, kInfinity},
      {"acosh", ScalarAcoshExtended, std::nextafter(1.0L, 0.0L), kQuietNan},
      {"atanh", ScalarAtanhExtended, -0.0L, -0.0L},
      {"atanh", ScalarAtanhExtended, -1, -kInfinity},
      {"atanh", ScalarAtanhExtended, 2, kQuietNan},
  };
  // A NaN equals nothing, itself included, so it needs a test of its own. For other values the
  // sign bit is compared as well, because -0.0 == 0.0 holds and an odd function has to keep the
  // sign of a zero.
  const auto expect = [](const char* name, X87Extended x, X87Extended y, X87Extended expected) {
    const bool same = std::isnan(expected)
                          ? std::isnan(y)
                          : y == expected && std::signbit(y) == std::signbit(expected);
    EXPECT_TRUE(same) << name << "(" << x << ") gives " << y;
  };
  for (const auto& [name, function, x, result] : rows) {
    expect(name, x, function(x), result);
    // Every function in the table also has to pass a NaN through. This runs once per row, so
    // functions with several rows are simply asked again.
    expect(name, kQuietNan, function(kQuietNan), kQuietNan);
  }
}

}  // namespace
}  // namespace nuvaq
