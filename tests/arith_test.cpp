// Known answers of the real arithmetic and rounding functions.
#include <gtest/gtest.h>

#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

// Operands and results are bit patterns, so signs of zero and payloads of NaNs count.
TEST(RealArithmetic, RoundsOnceAndKeepsNans) {
  // Clearing the sign isn't all: a signalling NaN also becomes quiet and keeps its payload, so
  // 0xff800001 gives 0x7fc00001. The least subnormal number isn't flushed to zero.
  ExpectAnswers("nuvsAbs_32f_A24", {
                                       {{0x80000000}, {0x00000000}},
                                       {{0x80000001}, {0x00000001}},
                                       {{0xff800000}, {0x7f800000}},
                                       {{0xff800001}, {0x7fc00001}},
                                   });
  ExpectAnswers("nuvsAbs_64f_A53", {{{0xfff0000000000001}, {0x7ff8000000000001}}});
  // The largest number doubled overflows to infinity, and 1 + 2^-30 rounds back to 1. Infinities
  // of opposite signs give the NaN 0xffc00000, with its sign set. Of two NaNs the first operand's
  // wins, made quiet.
  ExpectAnswers("nuvsAdd_32f_A24", {
                                       {{0x7f7fffff, 0x7f7fffff}, {0x7f800000}},
                                       {{0x3f800000, 0x30800000}, {0x3f800000}},
                                       {{0x7f800000, 0xff800000}, {0xffc00000}},
                                       {{0x7f800001, 0xffc00002}, {0x7fc00001}},
                                       {{0x80000000, 0x80000000}, {0x80000000}},
                                   });
  // A NaN in the second operand keeps its sign: subtraction must not be done by negating that
  // operand and adding. Equal numbers give +0.
  ExpectAnswers("nuvsSub_32f_A24", {
                                       {{0x40a00000, 0x40400000}, {0x40000000}},
                                       {{0x7f800000, 0x7f800000}, {0xffc00000}},
                                       {{0x3f800000, 0x3f800000}, {0x00000000}},
                                       {{0x3f800000, 0x7fc00002}, {0x7fc00002}},
                                   });
  // Half of 2^-149 is a tie and goes to the even 0, while half of 2^-126 is exact as the subnormal
  // 0x00400000. Zero times infinity gives the same NaN as in addition.
  ExpectAnswers("nuvsMul_32f_A24", {
                                       {{0x00000001, 0x3f000000}, {0x00000000}},
                                       {{0x00800000, 0x3f000000}, {0x00400000}},
                                       {{0x80000000, 0x7f800000}, {0xffc00000}},
                                       {{0x7f800000, 0xffc00002}, {0xffc00002}},
                                       {{0x7f800001, 0xffc00002}, {0x7fc00001}},
                                   });
  ExpectAnswers("nuvsMul_64f_A53",
                {{{0x7ff0000000000000, 0x8000000000000000}, {0xfff8000000000000}}});
  // (2^-70)^2 = 2^-140, which is 0x200 units of 2^-149. (2^64)^2 = 2^128 is just too large.
  ExpectAnswers("nuvsSqr_32f_A24", {{{0x1c800000}, {0x00000200}}, {{0x5f800000}, {0x7f800000}}});
  ExpectAnswers("nuvsSqr_64f_A53", {{{0x5ff0000000000000}, {0x7ff0000000000000}}});
}

// Unlike nuvsAbs this leaves signalling NaNs signalling: just the sign bit of the imaginary part
// changes, and the real part passes through as it is.
TEST(Conjugate, InvertsOneBit) {
  ExpectAnswers("nuvsConj_32fc_A24", {
                                         {{0x3f800000, 0x00000000}, {0x3f800000, 0x80000000}},
                                         {{0x7f800001, 0x7f800001}, {0x7f800001, 0xff800001}},
                                     });
  ExpectAnswers("nuvsConj_64fc_A53", {{{0xfff0000000000000, 0x7ff0000000000001},
                                       {0xfff0000000000000, 0xfff0000000000001}}});
}

TEST(Rounding, DirectionsAndSignsOfZero) {
  // -0.5 goes to -0 and not +0, and the least subnormal number goes up to 1. 0x4afffffd is
  // 8388606.5, from the last binade of binary32 that still has halves.
  ExpectAnswers("nuvsCeil_32f", {
                                    {{0xbf000000}, {0x80000000}},
                                    {{0x00000001}, {0x3f800000}},
                                    {{0x4afffffd}, {0x4afffffe}},
                                });
  ExpectAnswers("nuvsFloor_32f", {{{0x3f000000}, {0x00000000}}, {{0x80000001}, {0xbf800000}}});
  // -0.7 keeps its sign as -0, and 8388607.5 drops to 8388607.
  ExpectAnswers("nuvsTrunc_32f", {{{0xbf333333}, {0x80000000}}, {{0x4affffff}, {0x4afffffe}}});
  // Ties go to the even neighbour: 0.5 to 0, 1.5 to 2, -2.5 to -2, and 8388607.5 to 2^23, where
  // the exponent changes. The signalling NaN becomes quiet.
  ExpectAnswers({"nuvsRint_32f", "nuvsNearbyInt_32f"}, {
                                                           {{0x3f000000}, {0x00000000}},
                                                           {{0x3fc00000}, {0x40000000}},
                                                           {{0xc0200000}, {0xc0000000}},
                                                           {{0x4affffff}, {0x4b000000}},
                                                           {{0xffa00000}, {0xffe00000}},
                                                       });
  // 2^52 - 0.5 goes up to 2^52 for each of the four: it is the even neighbour, the one away from
  // zero and the ceiling.
  ExpectAnswers({"nuvsRint_64f", "nuvsNearbyInt_64f", "nuvsRound_64f", "nuvsCeil_64f"},
                {{{0x432fffffffffffff}, {0x4330000000000000}}});
}

TEST(Rounding, HalfGoesAwayFromZero) {
  // Adding 1/2 and truncating would fail at 0x3effffff: the sum 1 - 2^-25 rounds to 1, yet the
  // answer is 0. 8388606.5 tells this rule from ties to even, which would give 8388606 and not
  // 8388607.
  ExpectAnswers("nuvsRound_32f", {
                                     {{0x3f000000}, {0x3f800000}},
                                     {{0xc0200000}, {0xc0400000}},
                                     {{0x3effffff}, {0x00000000}},  // 0.49999997
                                     {{0xbeffffff}, {0x80000000}},
                                     {{0x4afffffd}, {0x4afffffe}},
                                     {{0xff800000}, {0xff800000}},
                                     {{0xff800001}, {0xffc00001}},
                                 });
  // The same trap in binary64, at 1/2 - 2^-54.
  ExpectAnswers("nuvsRound_64f", {{{0x3fdfffffffffffff}, {0x0000000000000000}}});
}

TEST(Rounding, FractionHasTheSignOfItsArgument) {
  // -3 leaves -0. An infinity leaves a zero of its sign, where subtracting the integer part from
  // it would give a NaN.
  ExpectAnswers("nuvsFrac_32f", {
                                    {{0xc0200000}, {0xbf000000}},
                                    {{0xc0400000}, {0x80000000}},
                                    {{0x80000001}, {0x80000001}},
                                    {{0xff800000}, {0x80000000}},
                                    {{0xff800001}, {0xffc00001}},
                                });
  // The integer part comes first, then the fraction, and each has the argument's sign even when it
  // is zero: -0.25 gives -0 and -0.25. A NaN goes to both.
  ExpectAnswers("nuvsModf_32f", {
                                    {{0xc0200000}, {0xc0000000, 0xbf000000}},
                                    {{0xbe800000}, {0x80000000, 0xbe800000}},
                                    {{0xff800000}, {0xff800000, 0x80000000}},
                                    {{0x7f800001}, {0x7fc00001, 0x7fc00001}},
                                });
  ExpectAnswers("nuvsModf_64f", {{{0xc004000000000000}, {0xc000000000000000, 0xbfe0000000000000}},
                                 {{0x7ff0000000000000}, {0x7ff0000000000000, 0x0000000000000000}}});
}

}  // namespace
}  // namespace nuvaq
