// Known answers of the logarithms.
#include <gtest/gtest.h>

#include <cstdint>
#include <vector>

#include "frame/fp_environment.h"
#include "log/scalar.h"
#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

// A row holds the bits of the operand, then those of the result, then the status if a warning is
// expected. Bits tell apart what a comparison of numbers would not: the two zeros, and one NaN
// from another.
TEST(Logarithm32f, SpecialValues) {
  // One table serves both bases, since none of these results depends on the base. Zeros of either
  // sign give minus infinity. Negative numbers, down to the subnormal 0x80000001, give the
  // positive quiet NaN 0x7fc00000, where x86 arithmetic itself would make the negative 0xffc00000.
  // A NaN operand keeps its sign and payload and names no warning: the signalling 0x7f800001 only
  // gains the quiet bit and becomes 0x7fc00001.
  const std::vector<KnownAnswer> rows = {
      {{0x3f800000}, {0x00000000}},
      {{0x00000000}, {0xff800000}, nuvStatusSingularity},
      {{0x80000000}, {0xff800000}, nuvStatusSingularity},
      {{0xbf800000}, {0x7fc00000}, nuvStatusDomain},
      {{0x80000001}, {0x7fc00000}, nuvStatusDomain},
      {{0xff800000}, {0x7fc00000}, nuvStatusDomain},
      {{0x7f800000}, {0x7f800000}},
      {{0x7f800001}, {0x7fc00001}},
      {{0xffc12345}, {0xffc12345}},
  };
  ExpectAnswers({"nuvsLn_32f_A24", "nuvsLn_32f_A21", "nuvsLn_32f_A11", "nuvsLog10_32f_A24",
                 "nuvsLog10_32f_A21", "nuvsLog10_32f_A11"},
                rows);
  // The scalar functions are also called directly with the same rows, so that they and the
  // exported functions are held to the same bits and statuses.
  ExpectSingleAnswers(LnSpecial32f, rows);
  ExpectSingleAnswers(Log10Special32f, rows);
  ExpectSingleAnswers(FusedLog10Special32f, rows);
}

// Here the singularity is at -1, and 0xbf800001, the next number below it, is already outside the
// domain. Near zero the result is x itself: zeros keep their sign, and the subnormals 0x00000001
// and 0x807fffff come back unchanged.
TEST(Log1p32f, SpecialValues) {
  // For 0x3f800001, which is 1 + 2^-23, the sum 1 + x is 2 + 2^-23 and rounds to 2. The logarithm
  // of 2 is 0x3f317218, but the lost 2^-23 adds 2^-24 to the result, one unit, hence 0x3f317219.
  // The operands 0xbf7fffff and 0x4b800000 make sums of 2^-24 and 2^24 + 1, so their results
  // differ in sign alone.
  ExpectAnswers({"nuvsLog1p_32f_A24", "nuvsLog1p_32f_A21", "nuvsLog1p_32f_A11"},
                {
                    {{0x00000000}, {0x00000000}},
                    {{0x80000000}, {0x80000000}},
                    {{0x00000001}, {0x00000001}},
                    {{0x807fffff}, {0x807fffff}},
                    {{0xbf800000}, {0xff800000}, nuvStatusSingularity},
                    {{0xbf800001}, {0x7fc00000}, nuvStatusDomain},
                    {{0xff7fffff}, {0x7fc00000}, nuvStatusDomain},
                    {{0xff800000}, {0x7fc00000}, nuvStatusDomain},
                    {{0x7f800000}, {0x7f800000}},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                    // The part of 1 + x that its rounding loses counts.
                    {{0x3f800001}, {0x3f317219}},
                    {{0xbf7fffff}, {0xc1851592}},
                    {{0x4b800000}, {0x41851592}},
                    {{0x7effffff}, {0x42b00f34}},
                    {{0x7f7fffff}, {0x42b17218}},
                });
}

// The numbers next to 1 show whether the second term of the series counts. For 1 + 2^-23 the
// result is 2^-23 - 2^-47, which is 0x33ffffff, one unit below 2^-23. For 1 - 2^-24 that term is
// too small to matter, and the result is -2^-24, or 0xb3800000.
TEST(Ln32f, LimitsOfTheMethods) {
  // The later rows for high accuracy lie around the limits of the reciprocal. That of 2^126,
  // 0x7e800000, is 2^-126 and still normal, while that of 2^127, 0x7f000000, is subnormal. At the
  // other end 0x00200000 is 2^-128, whose reciprocal overflows, and 0x0020aac8 is a little larger,
  // so that its reciprocal is still finite.
  ExpectAnswers({"nuvsLn_32f_A24", "nuvsLn_32f_A21", "nuvsLn_32f_A11"},
                {
                    {{0x3f800001}, {0x33ffffff}},
                    {{0x3f7fffff}, {0xb3800000}},
                    {{0x40000000}, {0x3f317218}},
                    {{0x3f000000}, {0xbf317218}},
                    {{0x7f7fffff}, {0x42b17218}},
                    {{0x00800000}, {0xc2aeac50}},
                    {{0x00000001}, {0xc2ce8ed0}},
                });
  // In high accuracy, numbers without a normal reciprocal take another method.
  ExpectAnswers("nuvsLn_32f_A24", {
                                      {{0x7e800000}, {0x42aeac50}},
                                      {{0x7f000000}, {0x42b00f34}},
                                      {{0x0020aac8}, {0xc2b16788}},
                                      {{0x00200000}, {0xc2b17218}},
                                      {{0x41200000}, {0x40135d8e}},
                                      {{0x402df854}, {0x3f7fffff}},
                                  });
}

// One argument for each piece of the lower accuracies' polynomials.
TEST(Logarithm32f, Pieces) {
  // The bits are kept in 64-bit integers, as the operands of the double functions are, so that a
  // field can go into a row of known answers as it is. Medium stands for the functions ending in
  // A21, low for those ending in A11.
  struct Row {
    uint64_t x, ln_medium, ln_low, log10_medium, log10_low;
  };
  // The four topmost fraction bits of x take each of their sixteen values once, in rising order:
  // 0x3f84c95d has 0 there and 0x3f7c7925 has 15. The first eight arguments thus fall one into
  // each sixteenth from 1 to 1.5, the others one into each thirty-second from 0.75 to 1. A new row
  // should keep this order, and a changed x must stay in its interval, or a piece goes untested.
  const Row rows[] = {
      {0x3f84c95d, 0x3d16603f, 0x3d166046, 0x3c829d69, 0x3c829d60},
      {0x3f8d8c25, 0x3dce09d1, 0x3dce09be, 0x3d32f66f, 0x3d32f65e},
      {0x3f95e3a5, 0x3e21a7b6, 0x3e21a7a9, 0x3d8c6970, 0x3d8c6964},
      {0x3f9ed4e9, 0x3e5cfe8c, 0x3e5cfe80, 0x3dbff407, 0x3dbff3fc},
      {0x3fa5890d, 0x3e83a9c2, 0x3e83a9bb, 0x3de4b8e6, 0x3de4b8d9},
      {0x3faeb3f0, 0x3e9f42cb, 0x3e9f42c3, 0x3e0a5510, 0x3e0a5509},
      {0x3fb0fc52, 0x3ea5e857, 0x3ea5e85d, 0x3e101b02, 0x3e101b06},
      {0x3fbbc7ad, 0x3ec43821, 0x3ec43821, 0x3e2a6f13, 0x3e2a6f14},
      {0x3f46d665, 0xbe81608a, 0xbe816086, 0xbde0c044, 0xbde0c03f},
      {0x3f4cf414, 0xbe63bb6d, 0xbe63bb68, 0xbdc5ce3d, 0xbdc5ce39},
      {0x3f5690d6, 0xbe34cc73, 0xbe34cc6d, 0xbd9d0a29, 0xbd9d0a26},
      {0x3f598647, 0xbe26c64f, 0xbe26c652, 0xbd90dbce, 0xbd90dbd1},
      {0x3f63cd53, 0xbdef009f, 0xbdef00a1, 0xbd4f9849, 0xbd4f984a},
      {0x3f6a60c9, 0xbdb4b833, 0xbdb4b836, 0xbd1cf894, 0xbd1cf896},
      {0x3f7447b3, 0xbd3ff267, 0xbd3ff265, 0xbca6b912, 0xbca6b912},
      {0x3f7c7925, 0xbc634877, 0xbc634872, 0xbbc56a62, 0xbbc56a61},
  };
  // Each column belongs to a function of its own, because the accuracies differ in the last
  // digits. For the first row ln gives 0x3d16603f in medium accuracy and 0x3d166046 in low, seven
  // units apart.
  for (const Row& row : rows) {
    ExpectAnswers("nuvsLn_32f_A21", {{{row.x}, {row.ln_medium}}});
    ExpectAnswers("nuvsLn_32f_A11", {{{row.x}, {row.ln_low}}});
    ExpectAnswers("nuvsLog10_32f_A21", {{{row.x}, {row.log10_medium}}});
    ExpectAnswers("nuvsLog10_32f_A11", {{{row.x}, {row.log10_low}}});
  }
}

// The operands 0x3eaaaaaa and 0x3eaaaaab are the neighbours on either side of 1/3, and the same
// two with a minus sign lie around -1/3. In medium accuracy the results stay just two units apart
// across that limit.
TEST(Log1p32f, LimitsOfTheMethods) {
  ExpectAnswers("nuvsLog1p_32f_A21", {
                                         {{0x3eaaaaaa}, {0x3e934b10}},
                                         {{0x3eaaaaab}, {0x3e934b12}},
                                         {{0xbeaaaaaa}, {0xbecf991e}},
                                         {{0xbeaaaaab}, {0xbecf9920}},
                                         {{0x3dcccccd}, {0x3dc331fc}},
                                         {{0x41200000}, {0x4019771e}},
                                     });
  // The first two rows lie around 2^-24 times the root of 2, where the term x^2/2 is 2^-48, half a
  // unit of x. Just below, the result rounds to x; just above, to the number before it, so both
  // give 0x33b504f3. Around 1/3 one step of x moves the result by 398 units, from 0x3e934ed6 to
  // 0x3e935064: the calculation changes there, and a shifted limit would show at once.
  ExpectAnswers("nuvsLog1p_32f_A11", {
                                         {{0x33b504f3}, {0x33b504f3}},
                                         {{0x33b504f4}, {0x33b504f3}},
                                         {{0x3eaaaaaa}, {0x3e934ed6}},
                                         {{0x3eaaaaab}, {0x3e935064}},
                                         {{0xbeaaaaaa}, {0xbecf93cc}},
                                         {{0xbeaaaaab}, {0xbecf955a}},
                                         {{0xbe628188}, {0xbe8002bb}},
                                     });
  // From 2^127 on. These lie next to the middle between two numbers, all on the same side.
  ExpectAnswers({"nuvsLog1p_32f_A21", "nuvsLog1p_32f_A11"}, {
                                                                {{0x7f000000}, {0x42b00f34}},
                                                                {{0x7f0988cf}, {0x42b033fc}},
                                                                {{0x7f28443f}, {0x42b09b3e}},
                                                                {{0x7f34a357}, {0x42b0bf91}},
                                                                {{0x7f5f5199}, {0x42b12c2a}},
                                                            });
}

// The rules are those of the single precision table, with a negative signalling NaN added:
// 0xfff0000000000001 becomes quiet and keeps its sign.
TEST(Logarithm64f, SpecialValues) {
  const std::vector<KnownAnswer> rows = {
      {{0x3ff0000000000000}, {0x0000000000000000}},
      {{0x0000000000000000}, {0xfff0000000000000}, nuvStatusSingularity},
      {{0x8000000000000000}, {0xfff0000000000000}, nuvStatusSingularity},
      {{0xbff0000000000000}, {0x7ff8000000000000}, nuvStatusDomain},
      {{0x8000000000000001}, {0x7ff8000000000000}, nuvStatusDomain},
      {{0xfff0000000000000}, {0x7ff8000000000000}, nuvStatusDomain},
      {{0x7ff0000000000000}, {0x7ff0000000000000}},
      {{0x7ff0000000000001}, {0x7ff8000000000001}},
      {{0xfff8000000000123}, {0xfff8000000000123}},
      {{0xfff0000000000001}, {0xfff8000000000001}},
  };
  ExpectAnswers({"nuvsLn_64f_A53", "nuvsLn_64f_A50", "nuvsLn_64f_A26", "nuvsLog10_64f_A53",
                 "nuvsLog10_64f_A50", "nuvsLog10_64f_A26"},
                rows);
  // There is one scalar function for each base, whatever the accuracy, so these two calls cover
  // what the six exported names share.
  ExpectSingleAnswers(LnSpecial64f, rows);
  ExpectSingleAnswers(Log10Special64f, rows);
}

TEST(Log1p64f, SpecialValues) {
  // For 0x3cb59e05f1e2674d, about 1.35 times 2^-52, the sum 1 + x keeps hardly a digit of x. The
  // term x^2/2 is 0.91 of a unit of x, so the result is the number just below x, ending in 4c. The
  // sums for 0xbfefffffffffffff and 0x4340000000000000 are 2^-53 and 2^53 + 1, hence two results
  // that differ in sign alone.
  ExpectAnswers({"nuvsLog1p_64f_A53", "nuvsLog1p_64f_A50", "nuvsLog1p_64f_A26"},
                {
                    {{0x0000000000000000}, {0x0000000000000000}},
                    {{0x8000000000000000}, {0x8000000000000000}},
                    {{0x8000000000000001}, {0x8000000000000001}},
                    {{0xbff0000000000000}, {0xfff0000000000000}, nuvStatusSingularity},
                    {{0xbff0000000000001}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0xfff0000000000000}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0x7ff0000000000000}, {0x7ff0000000000000}},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0xfff8000000000123}, {0xfff8000000000123}},
                    // The part of 1 + x that its rounding loses counts.
                    {{0x3cb59e05f1e2674d}, {0x3cb59e05f1e2674c}},
                    {{0x3ddb7cdfd9d7bdbb}, {0x3ddb7cdfd9d1d693}},
                    {{0xbfefffffffffffff}, {0xc0425e4f7b2737fa}},
                    {{0x4340000000000000}, {0x40425e4f7b2737fa}},
                    {{0x7fefffffffffffff}, {0x40862e42fefa39ef}},
                });
}

TEST(Logarithm64f, LimitsOfTheMethods) {
  // Even the lowest accuracy must give these bits. The largest number is nearly 2^1024, so its
  // logarithm has the fraction of ln 2 with an exponent higher by 10: 0x3fe62e42fefa39ef becomes
  // 0x40862e42fefa39ef. The last row is the least subnormal, 2^-1074, with the result -1074 ln 2.
  ExpectAnswers({"nuvsLn_64f_A53", "nuvsLn_64f_A50", "nuvsLn_64f_A26"},
                {
                    {{0x3ff0000000000001}, {0x3cafffffffffffff}},
                    {{0x3fefffffffffffff}, {0xbca0000000000000}},
                    {{0x3fe0000000000000}, {0xbfe62e42fefa39ef}},
                    {{0x7fefffffffffffff}, {0x40862e42fefa39ef}},
                    {{0x0010000000000000}, {0xc086232bdd7abcd2}},
                    {{0x0000000000000001}, {0xc0874385446d71c3}},
                });
  ExpectAnswers({"nuvsLog10_64f_A53", "nuvsLog10_64f_A50", "nuvsLog10_64f_A26"},
                {
                    {{0x3fe0000000000000}, {0xbfd34413509f79ff}},
                    {{0x7fefffffffffffff}, {0x40734413509f79ff}},
                    {{0x0000000000000001}, {0xc07434e6420f4374}},
                });
  // The operands are 10 and 0.75 for ln, then 0.015, -0.03 and 0.03 for log1p.
  ExpectAnswers("nuvsLn_64f_A53", {{{0x4024000000000000}, {0x40026bb1bbb55516}},
                                   {{0x3fe8000000000000}, {0xbfd269621134db92}}});
  ExpectAnswers("nuvsLog1p_64f_A53", {{{0x3f8eb851eb851eb8}, {0x3f8e7debbdf2a394}},
                                      {{0xbf9eb851eb851eb8}, {0xbf9f30b2d0091d82}},
                                      {{0x3f9eb851eb851eb8}, {0x3f9e44a9a3bed663}}});
  // These are the method's own results, not the nearest numbers. The logarithm of 1.5 is nearest
  // to 0x3fd9f323ecbf984c, while the row has 0x3fd9f323ecc0533d. A change to the low accuracy's
  // coefficients or order of operations may therefore need new bits here though the error stays
  // within bounds.
  ExpectAnswers("nuvsLog1p_64f_A26", {{{0x3fe0000000000000}, {0x3fd9f323ecc0533d}},
                                      {{0x3f90000000000000}, {0x3f8fc0a8b10f607f}},
                                      {{0xbf80000000000000}, {0xbf80101575741bd3}}});
}

TEST(LnSpecial32f, LimitsOfTheMethods) {
  // The range around 1 reaches from 1 - 5/512 to 1 + 5/512, both ends included. The two methods
  // have to meet there: one step of 2^-23 beyond the upper end should add 2^-23 / 1.0098, about
  // 127 units of 2^-30, and 0x3c1f39ca - 0x3c1f394b is 127.
  const std::vector<KnownAnswer> rows = {
      // The ends of the range around 1, and their neighbours outside.
      {{0x3f814000}, {0x3c1f394b}}, {{0x3f814001}, {0x3c1f39ca}}, {{0x3f7d8000}, {0xbc20c950}},
      {{0x3f7d7fff}, {0xbc20c990}}, {{0x3f830000}, {0x3cbdc8d8}},  // midway between two rows
      {{0x3fffffff}, {0x3f317217}},                                // the last row
      {{0x00000001}, {0xc2ce8ed0}}, {{0x7f7fffff}, {0x42b17218}},
  };
  ExpectSingleAnswers(LnSpecial32f, rows);
}

// Small results are up to hundreds of units off, so they show every rounding on the way.
TEST(Log10Special32f, BothForms) {
  // The forms with and without fused operations round differently, so each has its own column of
  // expected bits.
  struct Row {
    uint64_t x, unfused, fused;
  };
  // Powers of ten come out exact in both forms. The range around 1 is narrower than that of ln,
  // 3/512 to either side. At 0x3f80c008, just outside, the forms give 0x3b264f00 and 0x3b265000,
  // which are 256 units or 2^-24 apart: a single different rounding of a larger intermediate value
  // shows that strongly in a small result.
  const Row rows[] = {
      {0x41200000, 0x3f800000, 0x3f800000},  // 10, 100 and 0.1
      {0x42c80000, 0x40000000, 0x40000000},
      {0x3dcccccd, 0xbf800000, 0xbf800000},
      // The ends of the range around 1, and numbers just outside.
      {0x3f80c000, 0x3b264900, 0x3b264900},
      {0x3f80c008, 0x3b264f00, 0x3b265000},
      {0x3f7e8000, 0xbb274300, 0xbb274300},
      {0x3f7e7fff, 0xbb274400, 0xbb274200},
      {0x3f830000, 0x3c24d840, 0x3c24d800},  // midway between two rows
      {0x3fa1234d, 0x3dccc660, 0x3dccc658},
      {0x3fffffff, 0x3e9a209a, 0x3e9a209a},  // the last row
      {0x00000001, 0xc23369f4, 0xc23369f4},
      {0x7f7fffff, 0x421a209b, 0x421a209b},
  };
  for (const Row& row : rows) {
    ExpectSingleAnswers(Log10Special32f, {{{row.x}, {row.unfused}}});
    ExpectSingleAnswers(FusedLog10Special32f, {{{row.x}, {row.fused}}});
  }
}

// All are the numbers nearest to the exact values.
TEST(Logarithm64f, OfOneNumber) {
  struct Row {
    uint64_t x, ln, log10;
  };
  // The ranges are as wide as in single precision: 5/512 to either side for ln and 3/512 for
  // log10. The neighbours 0x3fffffffffffffff and 0x4000000000000000 have different exponents, yet
  // their logarithms must be just one unit apart, as 0x3fe62e42fefa39ee and 0x3fe62e42fefa39ef
  // are.
  const Row rows[] = {
      // The ends of the ranges around 1, first of ln, then of log10, and neighbours outside.
      {0x3ff0280000000000, 0x3f83e7295d25a7d9, 0x3f714999e2ad8ea6},
      {0x3ff0280000000001, 0x3f83e7295d25a858, 0x3f714999e2ad8f14},
      {0x3fefb00000000000, 0xbf841929f96832f0, 0xbf7175085ab85ff0},
      {0x3ff0180000000000, 0x3f77ee11ebd82e94, 0x3f64c9096b94befd},
      {0x3fefd00000000000, 0xbf78121214586b54, 0xbf64e84e793a474a},
      {0x3fefcfffffffffff, 0xbf78121214586bd5, 0xbf64e84e793a47ba},
      {0x3ff0600000000000, 0x3f97b91b07d5b11b, 0x3f849b0851443684},  // midway between two rows
      {0x3fffffffffffffff, 0x3fe62e42fefa39ee, 0x3fd34413509f79fe},  // the last row
      {0x4000000000000000, 0x3fe62e42fefa39ef, 0x3fd34413509f79ff},
      {0x400921fb54442d18, 0x3ff250d048e7a1bd, 0x3fdfd14db31ba3bb},
      {0x4024000000000000, 0x40026bb1bbb55516, 0x3ff0000000000000},
      {0x0000000000000001, 0xc0874385446d71c3, 0xc07434e6420f4374},
      {0x0010000000000000, 0xc086232bdd7abcd2, 0xc0733a7146f72a42},
      {0x7fefffffffffffff, 0x40862e42fefa39ef, 0x40734413509f79ff},
  };
  // Both functions get each x, so an end of one function's range is also an ordinary argument for
  // the other.
  for (const Row& row : rows) {
    ExpectSingleAnswers(LnSpecial64f, {{{row.x}, {row.ln}}});
    ExpectSingleAnswers(Log10Special64f, {{{row.x}, {row.log10}}});
  }
}

// Operands are the real and the imaginary part, results the logarithm of the modulus and the
// angle. Unlike the real logarithms, zero names no warning here, and the signs of its parts still
// choose the angle: -0 - 0i gives minus pi.
TEST(Ln32fc, PartsOfEverySizeAndKind) {
  // These are bit patterns, so a sign is set by joining kMinus with an or, not by negation.
  constexpr uint64_t kOne = 0x3f800000, kMinus = 0x80000000, kPi = 0x40490fdb;
  constexpr uint64_t kInfinity = 0x7f800000, kNan = 0x7fc00001, kOtherNan = 0xffc00002;
  // The modulus of the largest parts exceeds the range of a float, but its logarithm, about 89.07,
  // must not become infinite. For 0x3f7e0000 and 0x00080000 the angle is the subnormal quotient
  // 524288 / 0.9921875 = 528416.3 units, or 0x00081020. An infinite part makes the real result
  // infinite even beside a NaN. With two NaNs the real result takes that of the imaginary part,
  // and the angle that of the real part.
  ExpectAnswers({"nuvsLn_32fc_A24", "nuvsLn_32fc_A21", "nuvsLn_32fc_A11"},
                {
                    {{0, 0}, {kInfinity | kMinus, 0}},
                    {{kMinus, kMinus}, {kInfinity | kMinus, kPi | kMinus}},
                    {{kOne, 0}, {0, 0}},
                    {{kOne | kMinus, kMinus}, {0, kPi | kMinus}},
                    {{kOne, 0x00800000}, {0, 0x00800000}},
                    {{0x00000001, 0}, {0xc2ce8ed0, 0}},
                    {{0x7d000000, 0}, {0x42aa83a3, 0}},
                    {{0x7f7fffff, 0x7f7fffff}, {0x42b2238a, 0x3f490fdb}},
                    {{0x3f7c0000, 0}, {0xbc8102b3, 0}},
                    {{0x3f7e0000, 0x00080000}, {0xbc0080ac, 0x00081020}},
                    {{kInfinity, kOne | kMinus}, {kInfinity, kMinus}},
                    {{kInfinity | kMinus, kInfinity}, {kInfinity, 0x4016cbe4}},
                    {{kOne, kInfinity}, {kInfinity, 0x3fc90fdb}},
                    {{kNan, kInfinity}, {kInfinity, kNan}},
                    {{0x7f800001, kOne}, {kNan, kNan}},
                    {{kNan, kOtherNan}, {kOtherNan, kNan}},
                });
}

TEST(Ln32fc, LimitsOfTheMethods) {
  // kLeast is 2^-125, whose square is far below the range of a float.
  constexpr uint64_t kLeast = 0x01000000, kThree = 0x40400000, kFour = 0x40800000;
  constexpr uint64_t kOne = 0x3f800000, kMinus = 0x80000000;
  // With an imaginary part of 2^-70 the real result is its square halved, 2^-141, which is 0x100
  // units of the least subnormal. The floats nearest to 0.6 and 0.8 are too large by 2.38e-8 and
  // 1.19e-8, so the logarithm is 0.6 * 2.38e-8 + 0.8 * 1.19e-8 = 2.38e-8, or 0x32cccccc. A squared
  // modulus rounded to a float before 1 is subtracted could not give these digits.
  ExpectAnswers("nuvsLn_32fc_A24", {
                                       {{kOne, 0x1c800000}, {0x00000100, 0x1c800000}},
                                       {{kOne, kOne}, {0x3eb17218, 0x3f490fdb}},
                                       {{kLeast, kLeast}, {0xc2ac97f9, 0x3f490fdb}},
                                       {{kThree, kFour}, {0x3fce0210, 0x3f6d6338}},
                                       {{0x3f19999a, 0x3f4ccccd}, {0x32cccccc, 0x3f6d6338}},
                                       // On the border of two intervals of the arc tangent.
                                       {{kOne, 0x3ec00000}, {0x3d86bbf4, 0x3eb7b0ca}},
                                   });
  // Some results are one unit from those of high accuracy, such as the angle 0x3f490fdc of 1 + i.
  // The operand -3 - 4i tests the third quadrant, where the angle is 0.9273 less pi.
  ExpectAnswers("nuvsLn_32fc_A21",
                {
                    {{kOne, 0x1c800000}, {0x00000100, 0x1c800000}},
                    {{kOne, kOne}, {0x3eb17218, 0x3f490fdc}},
                    {{kLeast, kLeast}, {0xc2ac97f9, 0x3f490fdc}},
                    {{kThree | kMinus, kFour | kMinus}, {0x3fce0210, 0xc00db70d}},
                    {{0x3f19999a, 0x3f4ccccd}, {0x32cccccd, 0x3f6d6338}},
                });
  // The real parts for 1 + i equal those of the higher accuracies, but its angle is 1379 units
  // below pi/4. The last operand is the one before it times i: the same modulus, so the same real
  // part, and an angle larger by a quarter turn.
  ExpectAnswers("nuvsLn_32fc_A11", {
                                       {{kOne, kOne}, {0x3eb17218, 0x3f490a78}},
                                       {{kLeast, kLeast}, {0xc2ac97f9, 0x3f490a78}},
                                       {{kOne, kFour}, {0x3fb55360, 0x3fa9b37f}},
                                       {{kFour | kMinus, kOne}, {0x3fb55360, 0x403961ad}},
                                   });
}

// Elements beyond the fast methods: all accuracies give the same.
TEST(Ln64fc, PartsOfEverySizeAndKind) {
  constexpr uint64_t kOne = 0x3ff0000000000000, kMinus = 0x8000000000000000;
  constexpr uint64_t kPi = 0x400921fb54442d18, kInfinity = 0x7ff0000000000000;
  // The squares of these, 2^1200 and 2^-1200, overflow and underflow a double, so a plain sum of
  // squares fails for them.
  constexpr uint64_t kLarge = 0x6570000000000000, kSmall = 0x1a70000000000000;  // 2^600, 2^-600
  constexpr uint64_t kNan = 0x7ff8000000000001, kOtherNan = 0xfff8000000000002;
  // With an imaginary part of 0x1ed0000000000000, or 2^-530, the real result is 2^-1061, which is
  // 0x2000 units of the least subnormal.
  ExpectAnswers(
      {"nuvsLn_64fc_A53", "nuvsLn_64fc_A50", "nuvsLn_64fc_A26"},
      {
          {{0, 0}, {kInfinity | kMinus, 0}},
          {{kMinus, 0}, {kInfinity | kMinus, kPi}},
          {{0, kMinus}, {kInfinity | kMinus, kMinus}},
          {{kMinus, kMinus}, {kInfinity | kMinus, kPi | kMinus}},
          {{kOne, 0}, {0, 0}},
          {{kOne, kSmall}, {0, kSmall}},
          {{kOne, 0x1ed0000000000000}, {0x0000000000002000, 0x1ed0000000000000}},
          {{kOne | kMinus, kSmall | kMinus}, {0, kPi | kMinus}},
          {{kLarge | kMinus, 0}, {0x4079fe3682cd3be4, kPi}},
          {{kSmall, 0}, {0xc079fe3682cd3be4, 0}},
          {{kLarge, kLarge}, {0x407a03c2138cfa73, 0x3fe921fb54442d18}},
          {{0x0000000000000001, 0x0000000000000001}, {0xc08740bf7c0d927c, 0x3fe921fb54442d18}},
          {{0x7fefffffffffffff, 0x7fefffffffffffff}, {0x40863108c75a1936, 0x3fe921fb54442d18}},
          {{0x3ff03f7ced916873, kSmall}, {0x3f8f802091d8fb1d, 0x1a6f82f64b602c5e}},
          {{0x3feff7ced916872b, kSmall}, {0xbf5064670d979b73, 0x1a700419a0290042}},
          {{kInfinity, kOne}, {kInfinity, 0}},
          {{kInfinity | kMinus, kInfinity | kMinus}, {kInfinity, 0xc002d97c7f3321d2}},
          {{kOne, kInfinity}, {kInfinity, 0x3ff921fb54442d18}},
          {{kNan, kInfinity}, {kInfinity, kNan}},
          {{kInfinity, kNan}, {kInfinity, kNan}},
          {{0x7ff0000000000001, kOne}, {kNan, kNan}},
          {{kNan, kOtherNan}, {kOtherNan, kNan}},
      });
}

TEST(Ln64fc, LimitsOfTheMethods) {
  constexpr uint64_t kOne = 0x3ff0000000000000, kLeast = 0x20b0000000000000;  // 2^-500
  constexpr uint64_t kThree = 0x4008000000000000, kFour = 0x4010000000000000;
  // On these operands the larger part is 1 in size, and the real result is half the square of
  // 2^-500: 2^-1001, or 0x0160000000000000, still a normal number.
  ExpectAnswers({"nuvsLn_64fc_A53", "nuvsLn_64fc_A50", "nuvsLn_64fc_A26"},
                {
                    {{kLeast, kOne}, {0x0160000000000000, 0x3ff921fb54442d18}},
                    {{kOne | 1ull << 63, kLeast}, {0x0160000000000000, 0x400921fb54442d18}},
                });
  // The doubles nearest to 0.6 and 0.8 are off by -2.22e-17 and 4.44e-17, which leaves a logarithm
  // of 2.22e-17 instead of zero. The last pair has a squared modulus of 15/16 but for rounding, so
  // its real result is half of ln 0.9375, about -0.0323.
  ExpectAnswers(
      "nuvsLn_64fc_A53",
      {
          {{kOne, kLeast}, {0x0160000000000000, kLeast}},
          {{kThree, kFour}, {0x3ff9c041f7ed8d33, 0x3fedac670561bb4f}},
          {{kThree | 1ull << 63, kFour | 1ull << 63}, {0x3ff9c041f7ed8d33, 0xc001b6e192ebbe44}},
          // Near the unit circle, and on the border of that region.
          {{0x3fe3333333333333, 0x3fe999999999999a}, {0x3c7999999999999a, 0x3fedac670561bb50}},
          {{0x3fe5e8add236a58f, 0x3fe5e8add236a58f}, {0xbfa08598b59e3a05, 0x3fe921fb54442d18}},
      });
  // There the low accuracy's methods differ most.
  ExpectAnswers("nuvsLn_64fc_A26", {{{0x3fe5e8add236a58f, 0x3fe5e8add236a58f},
                                     {0xbfa08598b59e3a08, 0x3fe921fb54e9a67a}}});
}

// |z|^2 - 1 is between 2^-156 and 2^-79: the real part keeps all its digits.
TEST(Logarithm64fc, NextToTheUnitCircle) {
  // In the first row the parts are 2^-25 (1 - 2^-53) and 1 - 2^-51. Their squares are 2^-50 -
  // 2^-102 + 2^-156 and 1 - 2^-50 + 2^-102, so everything but 1 and 2^-156 cancels, and the real
  // result is 2^-157, or 0x3620000000000000. Even two doubles for the sum would lose that term if
  // either square were rounded first.
  ExpectAnswers(
      {"nuvsLn_64fc_A53", "nuvsLn_64fc_A50", "nuvsLn_64fc_A26"},
      {
          {{0x3e5fffffffffffff, 0x3feffffffffffffc}, {0x3620000000000000, 0x3ff921fb4c442d18}},
          {{0xbff0000000000000, 0x3d723456789abcde}, {0x3ae4b66dc33f6acc, 0x400921fb544423fe}},
      });
  ExpectAnswers(
      {"nuvsLn_64fc_A53", "nuvsLn_64fc_A50"},
      {{{0xbeb9fffffffff76b, 0x3fefffffffffd5c0}, {0x384269ae40000000, 0x3ff921fcf4442d18}}});
  // The first row is the pair from above with its parts exchanged. The real result is 2^-157 times
  // log10(e), so it has the fraction of 0x3fdbcb7b1526e50e with the exponent lowered by 157.
  ExpectAnswers(
      "nuvsLog10_64fc_A53",
      {
          {{0x3feffffffffffffc, 0x3e5fffffffffffff}, {0x360bcb7b1526e50e, 0x3e4bcb7b1526e50e}},
          {{0x3eb9fffffffff76b, 0x3fefffffffffd5c0}, {0x382ffc80838f034b, 0x3fe5d47ae35dbb8e}},
      });
}

// An element that the vector methods leave, for a caller whose x87 unit rounds to 53 bits.
TEST(Ln64fc, SetsExtendedPrecision) {
  // The control word belongs to the thread and outlives the test, so it is saved here and put back
  // at the end.
  const uint16_t usual = ReadX87Control();
  // Bits 8 and 9 of the word choose the precision: 2, as here, rounds to 53 bits, and 3, as in
  // 0x37f, to 64. The exceptions stay masked.
  WriteX87Control(0x27f);
  ExpectAnswers("nuvsLn_64fc_A53", {{{0x3ff03e1eeaed5a32, 0x0725b11267f64544},
                                     {0x3f8ed3c3d1764b0d, 0x07255e1c6f933f22}}});
  // Without this the tests that run later in this thread would start with the x87 unit at 53 bits.
  WriteX87Control(usual);
}

}  // namespace
}  // namespace nuvaq
