// Known answers of the cube roots and of the fixed powers.
#include <gtest/gtest.h>

#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

// The three accuracies must agree on these to the last bit, so what is handled apart from the
// approximation can't differ between them.
TEST(Cbrt32f, SpecialValuesAndPowersOfTwo) {
  // A power of two tests how the exponent is divided by 3. For 2^-149 it splits as -149 = 3 * -50
  // + 1, so the result is 2^-50 times the cube root of 2, with the same significand bits as the
  // result for 2. For 4 the remainder is 2, and 8 and -1/8 leave none.
  ExpectAnswers({"nuvsCbrt_32f_A24", "nuvsCbrt_32f_A21", "nuvsCbrt_32f_A11"},
                {
                    {{0x00000000}, {0x00000000}},
                    {{0x80000000}, {0x80000000}},
                    {{0x7f800000}, {0x7f800000}},
                    {{0xff800000}, {0xff800000}},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                    // Every remainder of the exponent, negative ones too.
                    {{0x00000001}, {0x26a14518}},
                    {{0x41000000}, {0x40000000}},
                    {{0xbe000000}, {0xbf000000}},
                    {{0x40000000}, {0x3fa14518}},
                    {{0x40800000}, {0x3fcb2ff5}},
                });
}

// The answers include each kernel's own error, so a changed coefficient or step shows here even if
// the result stays within its bound.
TEST(Cbrt32f, AccuraciesDiffer) {
  ExpectAnswers("nuvsCbrt_32f_A24", {{{0xc1d80000}, {0xc0400000}}, {{0x7f7fffff}, {0x54cb2ff5}}});
  // For 27 the result is one unit below 3.
  ExpectAnswers("nuvsCbrt_32f_A21", {{{0x41d80000}, {0x403fffff}}, {{0x7f7fffff}, {0x54cb2ff6}}});
  // For 27 the result is 7 units above 3, and for 1000 it is 639 units above 10.
  ExpectAnswers("nuvsCbrt_32f_A11", {{{0x41d80000}, {0x40400007}}, {{0x447a0000}, {0x4120027f}}});
}

TEST(Cbrt64f, SpecialValuesAndPowersOfTwo) {
  // 2^-1074 has an exponent divisible by 3, so its root is exactly 2^-358. The largest number is
  // just under 2^1024, and 1024 = 3 * 341 + 1, so its root has the significand of the root of 2.
  ExpectAnswers({"nuvsCbrt_64f_A53", "nuvsCbrt_64f_A50", "nuvsCbrt_64f_A26"},
                {
                    {{0x8000000000000000}, {0x8000000000000000}},
                    {{0xfff0000000000000}, {0xfff0000000000000}},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0x0000000000000001}, {0x2990000000000000}},
                    {{0x4000000000000000}, {0x3ff428a2f98d728b}},
                    {{0x7fefffffffffffff}, {0x554428a2f98d728b}},
                });
}

TEST(Cbrt64f, AccuraciesDiffer) {
  // The cubes -1000 and 2197 must give exactly -10 and 13.
  ExpectAnswers("nuvsCbrt_64f_A53", {
                                        {{0xc08f400000000000}, {0xc024000000000000}},
                                        {{0x40a12a0000000000}, {0x402a000000000000}},
                                    });
  // One unit below 13, for the same 2197 as above.
  ExpectAnswers("nuvsCbrt_64f_A50", {{{0x40a12a0000000000}, {0x4029ffffffffffff}}});
  // For 27 the result is about 5.3e-9 below 3.
  ExpectAnswers("nuvsCbrt_64f_A26", {{{0x403b000000000000}, {0x4007ffffff4ac188}}});
}

TEST(InvCbrt32f, SpecialValuesAndPowersOfTwo) {
  // A zero gives an infinity of its own sign and a singularity status, an infinity gives a zero of
  // its sign with no such status. The exponent is negated before it is split: for 2^-149 it
  // becomes 149 = 3 * 49 + 2, hence 2^49 times 2^(2/3). The largest subnormal number lies so close
  // to 2^-126 that its result rounds to 2^42.
  ExpectAnswers({"nuvsInvCbrt_32f_A24", "nuvsInvCbrt_32f_A21", "nuvsInvCbrt_32f_A11"},
                {
                    {{0x00000000}, {0x7f800000}, nuvStatusSingularity},
                    {{0x80000000}, {0xff800000}, nuvStatusSingularity},
                    {{0x7f800000}, {0x00000000}},
                    {{0xff800000}, {0x80000000}},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                    {{0x00000001}, {0x584b2ff5}},
                    {{0x007fffff}, {0x54800000}},
                    {{0xc1000000}, {0xbf000000}},
                    {{0x40000000}, {0x3f4b2ff5}},
                    {{0x7f7fffff}, {0x2a214518}},
                });
}

// Results at one argument tell the kernels apart: for 3 the third kernel is 612 units below the
// first. For 27 the second one still gives 1/3 rounded to nearest.
TEST(InvCbrt32f, AccuraciesDiffer) {
  ExpectAnswers("nuvsInvCbrt_32f_A24",
                {{{0x40400000}, {0x3f318020}}, {{0x3fea15b1}, {0x3f51570c}}});
  ExpectAnswers("nuvsInvCbrt_32f_A21",
                {{{0x41d80000}, {0x3eaaaaab}}, {{0x3f821634}, {0x3f7e9fb2}}});
  ExpectAnswers("nuvsInvCbrt_32f_A11",
                {{{0x40400000}, {0x3f317dbc}}, {{0x3ff83a24}, {0x3f4d3e92}}});
}

TEST(InvCbrt64f, SpecialValuesAndPowersOfTwo) {
  // 2^-1074 gives exactly 2^358. The least normal number is 2^-1022, and 1022 = 3 * 340 + 2, so
  // the significand is that of 2^(2/3), as it is for the largest number.
  ExpectAnswers({"nuvsInvCbrt_64f_A53", "nuvsInvCbrt_64f_A50", "nuvsInvCbrt_64f_A26"},
                {
                    {{0x0000000000000000}, {0x7ff0000000000000}, nuvStatusSingularity},
                    {{0x8000000000000000}, {0xfff0000000000000}, nuvStatusSingularity},
                    {{0xfff0000000000000}, {0x8000000000000000}},
                    {{0xfff0000000000001}, {0xfff8000000000001}},
                    {{0x0000000000000001}, {0x5650000000000000}},
                    {{0x0010000000000000}, {0x553965fea53d6e3d}},
                    {{0x7fefffffffffffff}, {0x2a9965fea53d6e3d}},
                });
}

TEST(InvCbrt64f, AccuraciesDiffer) {
  // 27 and 421875 are the cubes of 3 and 75, so the answers are 1/3 and 1/75 rounded to nearest.
  ExpectAnswers("nuvsInvCbrt_64f_A53", {
                                           {{0x403b000000000000}, {0x3fd5555555555555}},
                                           {{0x4008000000000000}, {0x3fe63003fbb4c375}},
                                           {{0x4119bfcc00000000}, {0x3f8b4e81b4e81b4e}},
                                       });
  // For 27 the result is one unit above the one that the kernel before gives.
  ExpectAnswers("nuvsInvCbrt_64f_A50", {
                                           {{0x403b000000000000}, {0x3fd5555555555556}},
                                           {{0x27fe1f8848674624}, {0x47e9ea51b8991ff6}},
                                       });
  // About 1.1e-11 below 1/3.
  ExpectAnswers("nuvsInvCbrt_64f_A26", {{{0x403b000000000000}, {0x3fd5555555523178}}});
}

TEST(Pow2o3For32f, SpecialValuesAndPowersOfTwo) {
  // The power is the square of the cube root, so the sign is lost: -8 gives 4, -0 gives +0 and
  // -infinity gives +infinity. A NaN is the exception and keeps its sign. For 2^-149 the exponent
  // is -298 / 3 = -100 + 2/3, so the result is 2^-100 times 2^(2/3).
  ExpectAnswers({"nuvsPow2o3_32f_A24", "nuvsPow2o3_32f_A21", "nuvsPow2o3_32f_A11"},
                {
                    {{0x80000000}, {0x00000000}},
                    {{0xff800000}, {0x7f800000}},
                    {{0xff812345}, {0xffc12345}},
                    {{0x00000001}, {0x0dcb2ff5}},
                    {{0x007fffff}, {0x157fffff}},
                    {{0xc1000000}, {0x40800000}},
                    {{0x40000000}, {0x3fcb2ff5}},
                    {{0x40800000}, {0x40214518}},
                });
}

TEST(Pow2o3For32f, AccuraciesDiffer) {
  // 27 gives exactly 9. The largest number lies just under 2^128, and its result is one unit below
  // the rounded 2^(256/3), which the next kernel gives instead.
  ExpectAnswers("nuvsPow2o3_32f_A24", {
                                          {{0x41d80000}, {0x41100000}},
                                          {{0x41200000}, {0x409487e5}},
                                          {{0x3f400000}, {0x3f5352c7}},
                                          {{0x7f7fffff}, {0x6a214517}},
                                      });
  ExpectAnswers("nuvsPow2o3_32f_A21", {
                                          {{0x41200000}, {0x409487e4}},
                                          {{0x3f400000}, {0x3f5352c6}},
                                          {{0x7f7fffff}, {0x6a214518}},
                                      });
  // For 27 the result is 6 units above 9.
  ExpectAnswers("nuvsPow2o3_32f_A11", {{{0x41d80000}, {0x41100006}}, {{0x3f400000}, {0x3f535432}}});
}

TEST(Pow2o3For64f, SpecialValuesAndPowersOfTwo) {
  // -8 gives 4, and 2^-1074 gives exactly 2^-716. The NaN 0xfff4000000000007 gets its quiet bit
  // and keeps the rest of its payload.
  ExpectAnswers({"nuvsPow2o3_64f_A53", "nuvsPow2o3_64f_A50", "nuvsPow2o3_64f_A26"},
                {
                    {{0x8000000000000000}, {0x0000000000000000}},
                    {{0xfff0000000000000}, {0x7ff0000000000000}},
                    {{0xfff4000000000007}, {0xfffc000000000007}},
                    {{0x0000000000000001}, {0x1330000000000000}},
                    {{0xc020000000000000}, {0x4010000000000000}},
                    {{0x4010000000000000}, {0x400428a2f98d728b}},
                    {{0x7fefffffffffffff}, {0x6a9965fea53d6e3c}},
                });
}

TEST(Pow2o3For64f, AccuraciesDiffer) {
  ExpectAnswers("nuvsPow2o3_64f_A53", {
                                          {{0x4008000000000000}, {0x4000a402fcc79298}},
                                          {{0x000fffffffffffff}, {0x155965fea53d6e3b}},
                                      });
  // 27 is exactly 9 here too, but just below the least normal number the result is one unit above
  // that of the kernel before.
  ExpectAnswers("nuvsPow2o3_64f_A50", {
                                          {{0x403b000000000000}, {0x4022000000000000}},
                                          {{0x000fffffffffffff}, {0x155965fea53d6e3c}},
                                      });
  ExpectAnswers("nuvsPow2o3_64f_A26", {{{0x4008000000000000}, {0x4000a402fcaad133}}});
}

TEST(Pow3o2For32f, SpecialValuesAndEndsOfTheRange) {
  // A negative number has no real root and gives a positive quiet NaN with a domain status,
  // -infinity included, while -0 gives +0 and a NaN passes through without that status. 2^-100
  // would give 2^-150, a tie that goes to the even 0, and the next number up gives the least
  // subnormal. 2^-95 gives 2^-142.5, which is 90.5 units of 2^-149 and a little more, so 0x5b. At
  // the top, 0x6a214517 is the last argument with a finite power.
  ExpectAnswers(
      {"nuvsPow3o2_32f_A24", "nuvsPow3o2_32f_A21", "nuvsPow3o2_32f_A11"},
      {
          {{0x00000000}, {0x00000000}},
          {{0x80000000}, {0x00000000}},
          {{0x7f800000}, {0x7f800000}},
          {{0x7f800001}, {0x7fc00001}},
          {{0xffc00001}, {0xffc00001}},
          {{0xff800000}, {0x7fc00000}, nuvStatusDomain},
          {{0x80000001}, {0x7fc00000}, nuvStatusDomain},
          {{0xbf800000}, {0x7fc00000}, nuvStatusDomain},
          // The least argument whose power is not 0, subnormal powers, the least normal one.
          {{0x007fffff}, {0x00000000}},
          {{0x0d800000}, {0x00000000}},
          {{0x0d800001}, {0x00000001}},
          {{0x0e800000}, {0x00000004}},
          {{0x10000000}, {0x0000005b}},
          {{0x157fffff}, {0x007fffff}},
          {{0x15800000}, {0x00800000}},
          {{0x1d7fffff}, {0x0c7ffffe}},
          {{0x69800001}, {0x7e800002}},
          {{0x6a000000}, {0x7f3504f3}},
          {{0x6a214517}, {0x7f7ffffe}},
          {{0x6a214518}, {0x7f800000}},
          {{0x7f7fffff}, {0x7f800000}},
      });
}

TEST(Pow3o2For32f, FromTheRoot) {
  // Even powers of two have exact roots, so 4 gives 8 and 2^-68 gives 2^-102 without rounding. The
  // third accuracy isn't held to these.
  ExpectAnswers({"nuvsPow3o2_32f_A24", "nuvsPow3o2_32f_A21"}, {
                                                                  {{0x3f800000}, {0x3f800000}},
                                                                  {{0x40800000}, {0x41000000}},
                                                                  {{0x1d800000}, {0x0c800000}},
                                                                  {{0x69800000}, {0x7e800000}},
                                                              });
  ExpectAnswers("nuvsPow3o2_32f_A24", {
                                          {{0x40000000}, {0x403504f3}},
                                          {{0x41100000}, {0x41d80000}},
                                          {{0x3f7fffff}, {0x3f7ffffe}},  // a tie before rounding
                                      });
}

TEST(Pow3o2For64f, SpecialValuesAndEndsOfTheRange) {
  // Neighbouring arguments fix both ends of the range: between 0x132fefffffffffff and
  // 0x132ff00000000000 the result steps from 0 to 2^-1074, and between the last two rows from the
  // largest number to infinity. 0x6a9965fea53d6e3c is also what nuvsPow2o3_64f gives for the
  // largest number, so the two powers undo each other there.
  ExpectAnswers({"nuvsPow3o2_64f_A53", "nuvsPow3o2_64f_A50", "nuvsPow3o2_64f_A26"},
                {
                    {{0x8000000000000000}, {0x0000000000000000}},
                    {{0x7ff0000000000000}, {0x7ff0000000000000}},
                    {{0xfff0000000000001}, {0xfff8000000000001}},
                    {{0xfff0000000000000}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0x8000000000000001}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0x132fefffffffffff}, {0x0000000000000000}},
                    {{0x132ff00000000000}, {0x0000000000000001}},
                    {{0x1570000000000000}, {0x0030000000000000}},
                    {{0x156fffffffffffff}, {0x002ffffffffffffe}},
                    {{0x6a9965fea53d6e3c}, {0x7fefffffffffffff}},
                    {{0x6a9965fea53d6e3d}, {0x7ff0000000000000}},
                });
}

TEST(Pow3o2For64f, FromTheRoot) {
  // 2^-646 has the exact root 2^-323, so its power is exactly 2^-969.
  ExpectAnswers({"nuvsPow3o2_64f_A53", "nuvsPow3o2_64f_A50"},
                {
                    {{0x3ff0000000000000}, {0x3ff0000000000000}},
                    {{0x1790000000000000}, {0x0360000000000000}},
                });
  // An odd exponent leaves a factor of the root of 2: 2^681 gives 2^1021 times that root, with the
  // same significand as the result for 2.
  ExpectAnswers("nuvsPow3o2_64f_A53", {
                                          {{0x4000000000000000}, {0x4006a09e667f3bcd}},
                                          {{0x4008000000000000}, {0x4014c8dc2e423980}},
                                          {{0x6a80000000000000}, {0x7fc6a09e667f3bcd}},
                                          {{0x3fefffffffffffff}, {0x3feffffffffffffe}},
                                      });
}

}  // namespace
}  // namespace nuvaq
