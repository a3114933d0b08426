// Known answers of quotients, reciprocals, square roots and hypotenuses.
#include <gtest/gtest.h>

#include <bit>
#include <cmath>
#include <complex>
#include <random>

#include "divsqrt/scalar.h"
#include "nuvaq.h"
#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

// The NaN of an invalid operation has its sign set, that of an argument outside a domain has not.
TEST(Div32f, SpecialValues) {
  // Operands and answers are bit patterns, which tell -0 from 0 and one NaN from another. The rows
  // with a zero divisor expect nuvStatusSingularity even beside -inf or a NaN, while 1 / 2^-149
  // overflows to infinity with no status listed. A signalling NaN comes back quiet with its
  // payload, 0x7f800001 as 0x7fc00001. The reciprocal of 0x7e800001 lies just below 2^-126 and is
  // subnormal, so a quotient formed through it in single precision could lose digits that the
  // answer 2 - 2^-22 needs.
  ExpectAnswers({"nuvsDiv_32f_A24", "nuvsDiv_32f_A21", "nuvsDiv_32f_A11"},
                {
                    {{0x3f800000, 0x00000000}, {0x7f800000}, nuvStatusSingularity},
                    {{0x3f800000, 0x80000000}, {0xff800000}, nuvStatusSingularity},
                    {{0xff800000, 0x00000000}, {0xff800000}, nuvStatusSingularity},
                    {{0x80000000, 0x00000000}, {0xffc00000}, nuvStatusSingularity},
                    {{0x7fc00001, 0x00000000}, {0x7fc00001}, nuvStatusSingularity},
                    {{0x80000000, 0x40400000}, {0x80000000}},
                    {{0x40400000, 0xff800000}, {0x80000000}},
                    {{0xff800000, 0x40400000}, {0xff800000}},
                    {{0x7f800000, 0x7f800000}, {0xffc00000}},
                    {{0x3f800000, 0x7f800001}, {0x7fc00001}},
                    {{0x40c00000, 0x40000000}, {0x40400000}},
                    {{0x7f000000, 0x3a800000}, {0x7f800000}},  // 2^127 / 2^-10
                    // Divisors at both ends of the range.
                    {{0x3f800000, 0x00000001}, {0x7f800000}},
                    {{0x00000003, 0x00000002}, {0x3fc00000}},
                    {{0x00400000, 0x00300000}, {0x3faaaaab}},
                    {{0x7f000000, 0x7e800001}, {0x3ffffffe}},
                });
  // 1 / 3 has no exact result, so the last bit depends on the method. 0x3eaaaaab is the nearest
  // number, and the other two variants are not held to it here.
  ExpectAnswers("nuvsDiv_32f_A24", {{{0x3f800000, 0x40400000}, {0x3eaaaaab}}});
}

TEST(Div64f, SpecialValues) {
  // Small integers such as {3, 2} are subnormal operands, 3 * 2^-1074 and 2 * 2^-1074, whose
  // quotient is still exactly 1.5. In the last row the quotient is (1 + 2^-51) / (1 - 2^-53),
  // about 1 + 2.5 units of 2^-52 and just above that middle. It must therefore round up to 1 + 3
  // units, which fails as soon as one operand loses its last digit.
  ExpectAnswers({"nuvsDiv_64f_A53", "nuvsDiv_64f_A50", "nuvsDiv_64f_A26"},
                {
                    {{0xbff0000000000000, 0}, {0xfff0000000000000}, nuvStatusSingularity},
                    {{0, 0x8000000000000000}, {0xfff8000000000000}, nuvStatusSingularity},
                    {{0x3ff0000000000000, 0xfff0000000000000}, {0x8000000000000000}},
                    {{0x7ff0000000000000, 0xfff0000000000000}, {0xfff8000000000000}},
                    {{3, 2}, {0x3ff8000000000000}},
                    {{0x7fe0000000000000, 0x7fd0000000000001}, {0x3ffffffffffffffe}},
                    // Below 2^-1021 the steps of two methods would lose a digit.
                    {{0x0020000000000002, 0x001fffffffffffff}, {0x3ff0000000000003}},
                });
}

// An infinite operand counts as one even beside a NaN, and a zero divisor has the sign of its real
// part.
TEST(Div32fc, OperandsOfAnyKind) {
  // Each row holds re and im of the dividend, then re and im of the divisor. With an infinite
  // dividend its infinite part counts as 1 with its sign and the other as 0: (inf + NaN i) / (3 +
  // 4i) has the signs of 1 * 3 and -1 * 4, hence inf and -inf. No status is listed for a zero
  // divisor, unlike in the real division, but finite operands whose quotient overflows give
  // nuvStatusOverflow. In the last row the real numerator is 1 + 2^-11 + 2^-24 less 1 + 2^-11, and
  // products rounded to single precision would leave 0 instead of 2^-24.
  ExpectAnswers({"nuvsDiv_32fc_A24", "nuvsDiv_32fc_A21"},
                {
                    {{0x3f800000, 0x40000000, 0x00000000, 0x00000000}, {0x7f800000, 0x7f800000}},
                    {{0x3f800000, 0x40000000, 0x80000000, 0x00000000}, {0xff800000, 0xff800000}},
                    {{0x3f800000, 0x00000000, 0x00000000, 0x80000000}, {0x7f800000, 0xffc00000}},
                    {{0x00000000, 0x00000000, 0x00000000, 0x00000000}, {0xffc00000, 0xffc00000}},
                    {{0x7f800000, 0x7fc00001, 0x40400000, 0x40800000}, {0x7f800000, 0xff800000}},
                    {{0x7fc00001, 0x7f800000, 0x40400000, 0x40800000}, {0x7f800000, 0x7f800000}},
                    {{0xff800000, 0x3f800000, 0x40000000, 0x00000000}, {0xff800000, 0xffc00000}},
                    {{0x7f800000, 0x00000000, 0x00000000, 0x3f800000}, {0xffc00000, 0xff800000}},
                    {{0x3f800000, 0xc0000000, 0x7f800000, 0x40800000}, {0x00000000, 0x80000000}},
                    {{0x3f800000, 0x3f800000, 0x7fc00001, 0x7f800000}, {0x00000000, 0x80000000}},
                    {{0x7f000000, 0xff000000, 0x7f800000, 0x7f800000}, {0x00000000, 0x80000000}},
                    {{0x7f800000, 0x7f800000, 0x7f800000, 0x7f800000}, {0xffc00000, 0xffc00000}},
                    {{0x7fc00001, 0x3f800000, 0x00000000, 0x00000000}, {0x7fc00001, 0x7fc00001}},
                    {{0x3f800000, 0x40000000, 0x40400000, 0x40800000}, {0x3ee147ae, 0x3da3d70a}},
                    {{0x7f000000, 0x3f800000, 0x3a800000, 0x00000000},
                     {0x7f800000, 0x44800000},
                     nuvStatusOverflow},
                    {{0x3f800000, 0x7f61b1e6, 0x3a83126f, 0x00000000},
                     {0x4479ffff, 0x7f800000},
                     nuvStatusOverflow},
                    {{0x3f800000, 0x3f800000, 0x00000001, 0x00000000},
                     {0x7f800000, 0x7f800000},
                     nuvStatusOverflow},
                    {{0x3f800000, 0x00000000, 0x17800000, 0x00000000}, {0x67800000, 0x00000000}},
                    {{0x00000200, 0x00000000, 0x40800000, 0x00000000}, {0x00000080, 0x00000000}},
                    {{0x3f800800, 0xbf800000, 0x3f800800, 0x3f801000}, {0x32ffd006, 0xbf7ff001}},
                });
  // These answers are those of the textbook formula with the squared modulus held in single
  // precision, so the range of the divisor is narrower. For 1 / 2^64 the square 2^128 overflows
  // and the answer is 0; for 1 / 2^-80 it vanishes, which leaves inf and 0 / 0. No status is
  // listed for either, so a change of method that widens the range must change these rows too.
  ExpectAnswers("nuvsDiv_32fc_A11",
                {
                    {{0x3f800000, 0x40000000, 0x3f800000, 0x3f800000}, {0x3fc00000, 0x3f000000}},
                    {{0x3f800000, 0x00000000, 0x5f800000, 0x00000000}, {0x00000000, 0x00000000}},
                    {{0x3f800000, 0x00000000, 0x17800000, 0x00000000}, {0x7f800000, 0xffc00000}},
                    // 2^100 / 2^30: their product overflows.
                    {{0x71800000, 0x00000000, 0x4e800000, 0x00000000}, {0x7f800000, 0x00000000}},
                });
}

// The first rows repeat the cases of the single precision test. The later ones mix parts near
// 1e300 and 1e-300, where the squared modulus of the divisor leaves the range of double precision
// although the quotient may not.
TEST(Div64fc, OperandsOfAnyKind) {
  // Each part can overflow alone: (1e300 + 5i) / (1e-300 i) has the real part 5e300 and the
  // imaginary part -inf, with nuvStatusOverflow. Subnormal parts must keep their digits: 6072
  // units of 2^-1074 divided by 1.5 + 1e-300 i give 4048 units, 0xfd0, and an imaginary part that
  // vanishes but keeps its minus sign. The last row has only zeros in the dividend, and both sums
  // of signed zeros come out as +0.
  ExpectAnswers(
      {"nuvsDiv_64fc_A53", "nuvsDiv_64fc_A50"},
      {
          {{0x3ff0000000000000, 0x4000000000000000, 0x0000000000000000, 0x0000000000000000},
           {0x7ff0000000000000, 0x7ff0000000000000}},
          {{0x3ff0000000000000, 0x4000000000000000, 0x8000000000000000, 0x0000000000000000},
           {0xfff0000000000000, 0xfff0000000000000}},
          {{0x3ff0000000000000, 0x0000000000000000, 0x0000000000000000, 0x8000000000000000},
           {0x7ff0000000000000, 0xfff8000000000000}},
          {{0x0000000000000000, 0x0000000000000000, 0x0000000000000000, 0x0000000000000000},
           {0xfff8000000000000, 0xfff8000000000000}},
          {{0x7ff0000000000000, 0x7ff8000000000001, 0x4008000000000000, 0x4010000000000000},
           {0x7ff0000000000000, 0xfff0000000000000}},
          {{0x7ff8000000000001, 0x7ff0000000000000, 0x4008000000000000, 0x4010000000000000},
           {0x7ff0000000000000, 0x7ff0000000000000}},
          {{0xfff0000000000000, 0x3ff0000000000000, 0x4000000000000000, 0x0000000000000000},
           {0xfff0000000000000, 0xfff8000000000000}},
          {{0x7ff0000000000000, 0x0000000000000000, 0x0000000000000000, 0x3ff0000000000000},
           {0xfff8000000000000, 0xfff0000000000000}},
          {{0x3ff0000000000000, 0xc000000000000000, 0x7ff0000000000000, 0x4010000000000000},
           {0x0000000000000000, 0x8000000000000000}},
          {{0x3ff0000000000000, 0x3ff0000000000000, 0x7ff8000000000001, 0x7ff0000000000000},
           {0x0000000000000000, 0x8000000000000000}},
          {{0x7feab36d48e1acf0, 0xffeab36d48e1acf0, 0x7ff0000000000000, 0x7ff0000000000000},
           {0x0000000000000000, 0x8000000000000000}},
          {{0x7ff0000000000000, 0x7ff0000000000000, 0x7ff0000000000000, 0x7ff0000000000000},
           {0xfff8000000000000, 0xfff8000000000000}},
          {{0x7ff8000000000001, 0x3ff0000000000000, 0x0000000000000000, 0x0000000000000000},
           {0x7ff8000000000001, 0x7ff8000000000001}},
          {{0x3ff0000000000000, 0x4000000000000000, 0x4008000000000000, 0x4010000000000000},
           {0x3fdc28f5c28f5c29, 0x3fb47ae147ae147b}},
          {{0x7e37e43c8800759c, 0x0000000000000000, 0x01a56e1fc2f8f359, 0x0000000000000000},
           {0x7ff0000000000000, 0x0000000000000000},
           nuvStatusOverflow},
          {{0x7e37e43c8800759c, 0x4014000000000000, 0x0000000000000000, 0x01a56e1fc2f8f359},
           {0x7e5ddd4baa009302, 0xfff0000000000000},
           nuvStatusOverflow},
          {{0x4008000000000000, 0x01a56e1fc2f8f359, 0x0000000000000000, 0x4000000000000000},
           {0x01956e1fc2f8f359, 0xbff8000000000000}},
          {{0x7e37e43c8800759c, 0x7e37e43c8800759c, 0x01a56e1fc2f8f359, 0x01a56e1fc2f8f359},
           {0x7ff0000000000000, 0x0000000000000000},
           nuvStatusOverflow},
          {{0x01a56e1fc2f8f359, 0x01a56e1fc2f8f359, 0x4202a05f20000000, 0x4202a05f20000000},
           {0x000012688b70e62b, 0x0000000000000000}},
          {{0x000012688b70e62b, 0x000012688b70e62b, 0x4008000000000000, 0x4010000000000000},
           {0x000005278334177d, 0x800000bc807527ed}},
          {{0x00000000000017b8, 0x0000000000000000, 0x3ff8000000000000, 0x01a56e1fc2f8f359},
           {0x0000000000000fd0, 0x8000000000000000}},
          {{0x01a56e1fc2f8f359, 0x01a56e1fc2f8f359, 0x3ff0000000000000, 0xbff0000000000000},
           {0x0000000000000000, 0x01a56e1fc2f8f359}},
          {{0x8000000000000000, 0x0000000000000000, 0x01a56e1fc2f8f359, 0x4000000000000000},
           {0x0000000000000000, 0x0000000000000000}},
      });
  // A zero divisor gives NaN in both parts here, where the other two variants give infinities,
  // because the formula ends in 0 / 0. The row has no status either.
  ExpectAnswers(
      "nuvsDiv_64fc_A26",
      {
          {{0x3ff0000000000000, 0x4000000000000000, 0x3ff0000000000000, 0x3ff0000000000000},
           {0x3ff8000000000000, 0x3fe0000000000000}},
          {{0x3ff0000000000000, 0x4000000000000000, 0x0000000000000000, 0x0000000000000000},
           {0xfff8000000000000, 0xfff8000000000000}},
          // 2^1000 / 2^30: their product overflows.
          {{0x7e70000000000000, 0x0000000000000000, 0x41d0000000000000, 0x0000000000000000},
           {0x7ff0000000000000, 0x0000000000000000}},
      });
}

// Compares quotients of random operands with those of std::complex<double>, one element per call.
// The bound is relative to the modulus of the exact quotient. The type of the operands is deduced
// from the function passed in, so one template serves both precisions.
template <class Complex>
void ExpectQuotients(NuvStatus (*divide)(const Complex*, const Complex*, Complex*, int32_t),
                     double bound) {
  using Real = decltype(Complex::re);
  // The fixed seed makes each run draw the same operands, so a failure can be repeated.
  std::mt19937_64 random(1);
  // The shift leaves 53 random bits, which a double holds exactly. Scaling by 2^-52 gives a number
  // from 0 to just under 2, and taking off 1 moves it to [-1, 1): 0 becomes -1 and 2^52 becomes 0.
  // The cast to single precision may round the largest values up to 1.
  const auto part = [&] { return static_cast<Real>(std::ldexp(random() >> 11, -52) - 1); };
  for (int i = 0; i < 1000; ++i) {
    // The elements of a braced list are evaluated from left to right, so the order of the draws is
    // fixed: a.re, a.im, b.re, b.im.
    const Complex a = {part(), part()}, b = {part(), part()};
    Complex y;
    // The returned status is not looked at; only the value is judged.
    divide(&a, &b, &y, 1);
    // The operands convert to double without loss. For the double precision routine the reference
    // has rounding errors of its own, but they are far below the bound of 2^-40.
    const std::complex<double> exact =
        std::complex<double>(a.re, a.im) / std::complex<double>(b.re, b.im);
    // The error is measured as the modulus of the complex difference, not part by part. When one
    // part nearly cancels, its own relative error can be much larger than the bound and the
    // quotient still passes. A NaN in the quotient fails, since the comparison is then false.
    EXPECT_LE(std::abs(std::complex<double>(y.re, y.im) - exact), bound * std::abs(exact));
  }
}
TEST(ComplexDiv, LowAccuracy) {
  // 2^-13 is about 1.2e-4.
  ExpectQuotients(nuvsDiv_32fc_A11, 0x1p-13);
  // 2^-40 is about 9.1e-13.
  ExpectQuotients(nuvsDiv_64fc_A26, 0x1p-40);
}

TEST(Inv, SpecialValues) {
  // The limit of overflow lies between two subnormal arguments: 2^-127 still has the reciprocal
  // 2^127, but that of -2^-128 would be -2^128 and becomes -inf. Only a true zero is a
  // singularity, so the row of -2^-128 lists no status.
  ExpectAnswers({"nuvsInv_32f_A24", "nuvsInv_32f_A11"},
                {
                    {{0x00000000}, {0x7f800000}, nuvStatusSingularity},
                    {{0x80000000}, {0xff800000}, nuvStatusSingularity},
                    {{0xff800000}, {0x80000000}},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0x80200000}, {0xff800000}},  // -2^-128
                    {{0x00400000}, {0x7f000000}},  // 2^-127
                    {{0xc0800000}, {0xbe800000}},
                });
  // The reciprocal of the largest number is 2^-128 * (1 + 2^-24), which rounds to the subnormal
  // 2^-128, 0x00200000. It must not be flushed to zero.
  ExpectAnswers("nuvsInv_32f_A24", {{{0x7f7fffff}, {0x00200000}}, {{0x40400000}, {0x3eaaaaab}}});
  // The same limit as in single precision: 2^-1023 has the reciprocal 2^1023, while that of
  // 2^-1024 overflows without a status.
  ExpectAnswers({"nuvsInv_64f_A53", "nuvsInv_64f_A26"},
                {
                    {{0x8000000000000000}, {0xfff0000000000000}, nuvStatusSingularity},
                    {{0x7ff0000000000000}, {0}},
                    {{0x0004000000000000}, {0x7ff0000000000000}},  // 2^-1024
                    {{0x0008000000000000}, {0x7fe0000000000000}},
                });
  // The largest number is 2^1024 * (1 - 2^-53), and its reciprocal rounds to the subnormal
  // 2^-1024.
  ExpectAnswers("nuvsInv_64f_A53", {{{0x7fefffffffffffff}, {0x0004000000000000}}});
}

TEST(InvSqrt, SpecialValuesAndPowersOfFour) {
  // Arguments with an even exponent have a power of 2 as their answer, so all three variants can
  // agree to the last bit: 2^-148 gives 2^74. The sign of a zero passes to the infinity, and -0 is
  // a singularity, not a domain error. Among the negative arguments -inf gives the NaN with the
  // sign set and the subnormal 0x80000001 the one without, both with nuvStatusDomain.
  ExpectAnswers({"nuvsInvSqrt_32f_A24", "nuvsInvSqrt_32f_A21", "nuvsInvSqrt_32f_A11"},
                {
                    {{0x00000000}, {0x7f800000}, nuvStatusSingularity},
                    {{0x80000000}, {0xff800000}, nuvStatusSingularity},
                    {{0x7f800000}, {0x00000000}},
                    {{0xff800000}, {0xffc00000}, nuvStatusDomain},
                    {{0x80000001}, {0x7fc00000}, nuvStatusDomain},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0x3e800000}, {0x40000000}},
                    {{0x00800000}, {0x5f000000}},  // 2^-126
                    {{0x00000002}, {0x64800000}},  // 2^-148
                });
  // The smallest subnormal, 2^-1074, gives 2^537. It has a single significant bit, so a method
  // that scales subnormal arguments must do so before it takes the exponent apart. The two NaNs of
  // the domain error differ in sign as in single precision.
  ExpectAnswers({"nuvsInvSqrt_64f_A53", "nuvsInvSqrt_64f_A50", "nuvsInvSqrt_64f_A26"},
                {
                    {{0x8000000000000000}, {0xfff0000000000000}, nuvStatusSingularity},
                    {{0x7ff0000000000000}, {0}},
                    {{0xfff0000000000000}, {0xfff8000000000000}, nuvStatusDomain},
                    {{0xbff0000000000000}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0x0000000000000001}, {0x6180000000000000}},  // 2^-1074
                });
}

TEST(Hypot32f, OperandsOfAnySize) {
  // An infinity wins over a NaN, and of two NaNs the first is returned. With 2^64 twice, each
  // square is already 2^128 and beyond single precision, yet the answer 2^64.5 is not. In the last
  // row the significands are 3 * 3355445 and 4 * 3355445, so the exact result is 5 * 3355445 =
  // 16777225. Above 2^24 the numbers are 2 apart, so this is a tie between 16777224 and 16777226,
  // and it goes to the first, whose last bit is even.
  ExpectAnswers({"nuvsHypot_32f_A24", "nuvsHypot_32f_A21", "nuvsHypot_32f_A11"},
                {
                    {{0x80000000, 0x00000000}, {0x00000000}},
                    {{0x7fc00001, 0xff800000}, {0x7f800000}},
                    {{0xff800001, 0x3f800000}, {0xffc00001}},
                    {{0x3f800000, 0x7f800001}, {0x7fc00001}},
                    {{0x7fc00001, 0x7fc00002}, {0x7fc00001}},
                    {{0x7f7fffff, 0x80000000}, {0x7f7fffff}},
                    {{0x7f7fffff, 0x7f7fffff}, {0x7f800000}},
                    {{0x5f800000, 0x5f800000}, {0x5fb504f3}},  // 2^64.5
                    {{0x00000001, 0x80000001}, {0x00000001}},
                    {{0x6919999f, 0x694cccd4}, {0x69800004}},  // halfway between two numbers
                });
  // The signs of the operands do not matter, so 3 and -4 give 5. The third variant is not held to
  // these rows, even though 5 is exact.
  ExpectAnswers(
      {"nuvsHypot_32f_A24", "nuvsHypot_32f_A21"},
      {{{0x40400000, 0xc0800000}, {0x40a00000}}, {{0x5f000000, 0x5f000000}, {0x5f3504f3}}});
}

TEST(Hypot64f, OperandsOfAnySize) {
  // The row {3, 4} holds subnormal numbers of 3 and 4 units of 2^-1074, and the answer is 5 units;
  // their squares would vanish without scaling. At the other end the squares of 3e200 and 4e200
  // would overflow, although the answer 5e200 is well inside the range. An operand too small to
  // count leaves the larger one unchanged to the last bit.
  ExpectAnswers({"nuvsHypot_64f_A53", "nuvsHypot_64f_A50", "nuvsHypot_64f_A26"},
                {
                    {{0x8000000000000000, 0x8000000000000000}, {0}},
                    {{0x7ff0000000000000, 0x7ff8000000000001}, {0x7ff0000000000000}},
                    {{0x7ff8000000000001, 0}, {0x7ff8000000000001}},
                    {{0x7fefffffffffffff, 0x3ff0000000000000}, {0x7fefffffffffffff}},
                    {{0x7fefffffffffffff, 0x7fefffffffffffff}, {0x7ff0000000000000}},
                    {{3, 4}, {5}},
                    {{0x698f5aa543c31387, 0x6994e718d7d7625a}, {0x699a20df0dcd3af1}},  // 5e200
                });
}

// A subnormal argument needs care with the parity of its exponent. The argument 0x00000012 is 18 *
// 2^-149 = 9 * 2^-148 and has the exact root 3 * 2^-74, while 0x00000009 has an odd exponent and
// the root 3 * 2^-74.5, which must be rounded.
TEST(Sqrt32f, SpecialValuesAndSquares) {
  // The root of -0 is -0 without a status, but the smallest negative number is already outside the
  // domain. Unlike the inverse root, -inf gives the NaN with a clear sign here. A NaN argument
  // keeps its own sign and payload: 0xffc12345 comes back as it is.
  ExpectAnswers({"nuvsSqrt_32f_A24", "nuvsSqrt_32f_A21", "nuvsSqrt_32f_A11"},
                {
                    {{0x00000000}, {0x00000000}},
                    {{0x80000000}, {0x80000000}},
                    {{0x7f800000}, {0x7f800000}},
                    {{0xff800000}, {0x7fc00000}, nuvStatusDomain},
                    {{0xbf800000}, {0x7fc00000}, nuvStatusDomain},
                    {{0x80000001}, {0x7fc00000}, nuvStatusDomain},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                    {{0x40800000}, {0x40000000}},
                    {{0x00800000}, {0x20000000}},  // 2^-126
                });
  // The smallest and the largest numbers, and squares of numbers that are no powers of 2.
  ExpectAnswers("nuvsSqrt_32f_A24", {
                                        {{0x00000001}, {0x1a3504f3}},
                                        {{0x00000002}, {0x1a800000}},
                                        {{0x00000009}, {0x1b07c3b6}},
                                        {{0x00000012}, {0x1b400000}},
                                        {{0x7f7fffff}, {0x5f7fffff}},
                                        {{0x41100000}, {0x40400000}},
                                    });
}

TEST(Sqrt64f, SpecialValuesAndSquares) {
  // The argument 0xfff0000000000001 is a NaN with its sign set, not a negative number. It must be
  // made quiet and returned without nuvStatusDomain, so a test of the sign bit alone is not
  // enough.
  ExpectAnswers({"nuvsSqrt_64f_A53", "nuvsSqrt_64f_A50", "nuvsSqrt_64f_A26"},
                {
                    {{0x8000000000000000}, {0x8000000000000000}},
                    {{0x7ff0000000000000}, {0x7ff0000000000000}},
                    {{0xfff0000000000000}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0x8000000000000001}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0xfff0000000000001}, {0xfff8000000000001}},
                    {{0x4010000000000000}, {0x4000000000000000}},
                    {{0x0010000000000000}, {0x2000000000000000}},  // 2^-1022
                });
  // The largest number is 2^1024 * (1 - 2^-53). Its root lies a little below 2^512 * (1 - 2^-54),
  // the middle between 2^512 and the number before it, so it must round down to
  // 0x5fefffffffffffff. The root of 9 units of 2^-1074 is exactly 3 * 2^-537.
  ExpectAnswers("nuvsSqrt_64f_A53", {
                                        {{0x0000000000000001}, {0x1e60000000000000}},
                                        {{0x0000000000000009}, {0x1e78000000000000}},
                                        {{0x7fefffffffffffff}, {0x5fefffffffffffff}},
                                        {{0x4022000000000000}, {0x4008000000000000}},
                                    });
}

TEST(ScalarSqrt64f, RoundsAsTheProcessorDoes) {
  // ScalarSqrt64f returns its value directly, so this wrapper gives it the form with a reference
  // for the result and a status. The status is a constant, which is why the negative arguments
  // below have none in their rows.
  const auto routine = [](const Nuv64f& x, Nuv64f& y) -> NuvStatus {
    y = ScalarSqrt64f(x);
    return nuvStatusOk;
  };
  ExpectSingleAnswers(routine, {
                                   {{0x8000000000000000}, {0x8000000000000000}},
                                   {{0x7ff0000000000000}, {0x7ff0000000000000}},
                                   {{0xfff0000000000000}, {0x7ff8000000000000}},
                                   {{0x8000000000000001}, {0x7ff8000000000000}},
                                   {{0xfff0000000000001}, {0xfff8000000000001}},
                                   {{0x0000000000000001}, {0x1e60000000000000}},
                                   {{0x0010000000000000}, {0x2000000000000000}},
                                   {{0x3fe0000000000000}, {0x3fe6a09e667f3bcd}},
                                   {{0x7fefffffffffffff}, {0x5fefffffffffffff}},
                               });
  // The roots that lie nearest to the middle of two numbers.
  for (const double x :
       {0x1.0000000000001p0, 0x1.fffffffffffffp1, 0x1.d407bb3641da5p0, 0x1.5b95344972fe2p1,
        0x1.0000000000003p0, 0x1.ffffffffffffdp1, 0x1.2b035c1197f48p0, 0x1.256565cadcbf4p0}) {
    // Equality is asked for, not closeness, because std::sqrt rounds correctly on processors with
    // IEEE 754 square roots. For x = 1 + 2^-52 the root is just under 1 + 2^-53, the middle
    // between 1 and the next number, so an error far below one unit would already turn the answer
    // 1 into 1 + 2^-52.
    EXPECT_EQ(ScalarSqrt64f(x), std::sqrt(x)) << x;
  }
}

// The real part is never negative; the imaginary part has the sign of the argument's, zeros too.
TEST(Sqrt32fc, OperandsOfAnyKind) {
  // The sign of a zero imaginary part chooses the side of the cut: -4 + 0i gives 2i, and -4 - 0i
  // gives -2i. An infinite imaginary part makes the real part +inf even beside a NaN. With a NaN
  // imaginary part, +inf stays in the real part, but -inf moves to the imaginary part as +inf.
  // None of the rows lists a status, since a negative real part is inside the domain.
  ExpectAnswers({"nuvsSqrt_32fc_A24", "nuvsSqrt_32fc_A21"},
                {
                    {{0x40400000, 0x40800000}, {0x40000000, 0x3f800000}},
                    {{0xc0400000, 0x40800000}, {0x3f800000, 0x40000000}},
                    {{0x40400000, 0xc0800000}, {0x40000000, 0xbf800000}},
                    {{0xc0400000, 0xc0800000}, {0x3f800000, 0xc0000000}},
                    {{0x40800000, 0x80000000}, {0x40000000, 0x80000000}},
                    {{0xc0800000, 0x00000000}, {0x00000000, 0x40000000}},
                    {{0xc0800000, 0x80000000}, {0x00000000, 0xc0000000}},
                    {{0x00000000, 0x40000000}, {0x3f800000, 0x3f800000}},
                    {{0x80000000, 0xc0000000}, {0x3f800000, 0xbf800000}},
                    {{0x80000000, 0x00000000}, {0x00000000, 0x00000000}},
                    {{0x00000000, 0x80000000}, {0x00000000, 0x80000000}},
                    {{0x7f800000, 0x3f800000}, {0x7f800000, 0x00000000}},
                    {{0xff800000, 0xbf800000}, {0x00000000, 0xff800000}},
                    {{0x3f800000, 0x7f800000}, {0x7f800000, 0x7f800000}},
                    {{0x7fc00001, 0xff800000}, {0x7f800000, 0xff800000}},
                    {{0x7f800000, 0x7fc00001}, {0x7f800000, 0x7fc00001}},
                    {{0xff800000, 0x7fc00001}, {0x7fc00001, 0x7f800000}},
                    {{0x3f800000, 0x7fc00001}, {0x7fc00001, 0x7fc00001}},
                    {{0x7f800001, 0x3f800000}, {0x7fc00001, 0x7fc00001}},
                    {{0x00000001, 0x00000000}, {0x1a3504f3, 0x00000000}},
                });
  // In the first row the real part is about -3e38, so the modulus plus |re| would be 6e38 and
  // overflow in single precision. The real part of the root is about 3e-50 and becomes 0. In the
  // second row each part keeps the NaN that stood in its place.
  ExpectAnswers("nuvsSqrt_32fc_A24", {
                                         {{0xff61b1e6, 0x0da24260}, {0x00000000, 0x5f705ece}},
                                         {{0x7fc00001, 0x7fc00002}, {0x7fc00001, 0x7fc00002}},
                                     });
}

TEST(Sqrt32fc, SpecialElementsAreThoseOfTheScalarRoutine) {
  // Twelve values give 144 pairs: zeros, subnormal and normal numbers, infinities, and a
  // signalling and a quiet NaN. Four of them are normal, so 16 pairs are skipped below and 128 are
  // compared.
  constexpr uint32_t kParts[] = {0,          0x80000000, 0x00000003, 0x8068a3d7,
                                 0x00c90fdb, 0x3f800000, 0xc0490fdb, 0x7f7fffff,
                                 0x7f800000, 0xff800000, 0x7f800001, 0xffc00002};
  for (const uint32_t re : kParts) {
    for (const uint32_t im : kParts) {
      const Nuv32fc z = {std::bit_cast<float>(re), std::bit_cast<float>(im)};
      // Zeros, subnormal numbers, infinities and NaNs all fail isnormal, so a pair stays in the
      // test as soon as one part is special.
      if (std::isnormal(z.re) && std::isnormal(z.im)) continue;
      Nuv32fc y;
      // The expected answer is computed here and not listed, so this test shows that the routines
      // agree, not that they are right. The tables of the test before it fix the values.
      SqrtSpecial32fc(z, y);
      // The row is built from bits, so that the signs of zeros and the payloads of NaNs take part
      // in the comparison.
      const KnownAnswer row = {{re, im},
                               {std::bit_cast<uint32_t>(y.re), std::bit_cast<uint32_t>(y.im)}};
      ExpectAnswers("nuvsSqrt_32fc_A21", {row});
      // This variant is held to the scalar routine only where the imaginary part is infinite or
      // NaN, or where both parts are zero, 52 of the 128 pairs. For the others, such as those with
      // a subnormal part, no agreement is asked for.
      if (!std::isfinite(z.im) || (z.re == 0 && z.im == 0))
        ExpectAnswers("nuvsSqrt_32fc_A24", {row});
    }
  }
}

TEST(Sqrt64fc, OperandsOfAnyKind) {
  // A tiny imaginary part must not be lost beside a large real one: the root has im / (2 *
  // sqrt(re)) there. For 4 + 4e-310 i this is 4e-310 / 4 = 1e-310, still subnormal and exact to
  // the last bit, and for 1 + 2^-100 i it is 2^-101. In the last row the real part 2^-1074 adds
  // nothing, and both parts are sqrt(0.5).
  ExpectAnswers(
      {"nuvsSqrt_64fc_A53", "nuvsSqrt_64fc_A50"},
      {
          {{0x4008000000000000, 0x4010000000000000}, {0x4000000000000000, 0x3ff0000000000000}},
          {{0xc008000000000000, 0x4010000000000000}, {0x3ff0000000000000, 0x4000000000000000}},
          {{0x4008000000000000, 0xc010000000000000}, {0x4000000000000000, 0xbff0000000000000}},
          {{0xc008000000000000, 0xc010000000000000}, {0x3ff0000000000000, 0xc000000000000000}},
          {{0x4010000000000000, 0x8000000000000000}, {0x4000000000000000, 0x8000000000000000}},
          {{0xc010000000000000, 0x0000000000000000}, {0x0000000000000000, 0x4000000000000000}},
          {{0xc010000000000000, 0x8000000000000000}, {0x0000000000000000, 0xc000000000000000}},
          {{0x0000000000000000, 0x4000000000000000}, {0x3ff0000000000000, 0x3ff0000000000000}},
          {{0x8000000000000000, 0xc000000000000000}, {0x3ff0000000000000, 0xbff0000000000000}},
          {{0x0000000000000000, 0xc008000000000000}, {0x3ff3988e1409212e, 0xbff3988e1409212e}},
          {{0x8000000000000000, 0x0000000000000000}, {0x0000000000000000, 0x0000000000000000}},
          {{0x0000000000000000, 0x8000000000000000}, {0x0000000000000000, 0x8000000000000000}},
          {{0x7ff0000000000000, 0x3ff0000000000000}, {0x7ff0000000000000, 0x0000000000000000}},
          {{0xfff0000000000000, 0xbff0000000000000}, {0x0000000000000000, 0xfff0000000000000}},
          {{0x3ff0000000000000, 0x7ff0000000000000}, {0x7ff0000000000000, 0x7ff0000000000000}},
          {{0x7ff8000000000001, 0xfff0000000000000}, {0x7ff0000000000000, 0xfff0000000000000}},
          {{0x7ff0000000000000, 0x7ff8000000000001}, {0x7ff0000000000000, 0x7ff8000000000001}},
          {{0xfff0000000000000, 0x7ff8000000000001}, {0x7ff8000000000001, 0x7ff0000000000000}},
          {{0x3ff0000000000000, 0x7ff8000000000001}, {0x7ff8000000000001, 0x7ff8000000000001}},
          {{0x7ff0000000000001, 0x3ff0000000000000}, {0x7ff8000000000001, 0x7ff8000000000001}},
          {{0x0000000000000001, 0x0000000000000000}, {0x1e60000000000000, 0x0000000000000000}},
          {{0x4010000000000000, 0x000049a22dc398ac}, {0x4000000000000000, 0x000012688b70e62b}},
          {{0x3ff0000000000000, 0x39b0000000000000}, {0x3ff0000000000000, 0x39a0000000000000}},
          {{0x0000000000000001, 0x3ff0000000000000}, {0x3fe6a09e667f3bcd, 0x3fe6a09e667f3bcd}},
      });
  // Of two NaNs the high accuracy keeps one.
  ExpectAnswers("nuvsSqrt_64fc_A50", {
                                         {{0x7ff8000000000001, 0x7ff8000000000002},
                                          {0x7ff8000000000001, 0x7ff8000000000002}},
                                     });
  // The NaN of the real part goes to both parts here, so the payload 2 of the imaginary part is
  // lost. Single precision has no such rule: nuvsSqrt_32fc_A24 returns both payloads.
  ExpectAnswers("nuvsSqrt_64fc_A53", {
                                         {{0x7ff8000000000001, 0x7ff8000000000002},
                                          {0x7ff8000000000001, 0x7ff8000000000001}},
                                     });
}

}  // namespace
}  // namespace nuvaq
