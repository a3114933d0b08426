// Known answers of the error function, the complementary one and the normal distribution.
#include <gtest/gtest.h>

#include "erf/scalar.h"
#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

TEST(Erf32f, SpecialValues) {
  // The function is odd, so the sign of a zero is kept and -inf gives -1. Near zero it is 2x /
  // sqrt(pi), about 1.128x, and one unit of 2^-149 gives 1.128 units, which round back to one. A
  // NaN is made quiet and keeps its sign and payload.
  ExpectAnswers({"nuvsErf_32f_A24", "nuvsErf_32f_A21", "nuvsErf_32f_A11"},
                {
                    {{0x00000000}, {0x00000000}},
                    {{0x80000000}, {0x80000000}},
                    {{0x00000001}, {0x00000001}},
                    {{0x7f7fffff}, {0x3f800000}},
                    {{0x7f800000}, {0x3f800000}},
                    {{0xff800000}, {0xbf800000}},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                });
}

TEST(Erf32f, UpToWhereItIsOne) {
  // The largest subnormal number has 8388607 units; times 1.1283792 this is 9465529.4, so the
  // answer is 0x00906eb9, already a normal number. The last two rows are neighbouring arguments
  // near 3.8325, where the answer steps from 1 - 2^-24 to 1. They pin the limit from which this
  // variant returns 1.
  ExpectAnswers("nuvsErf_32f_A24", {
                                       {{0x007fffff}, {0x00906eb9}},
                                       {{0x0da24260}, {0x0db71709}},
                                       {{0x3f000000}, {0x3f053f7b}},
                                       {{0xbf800000}, {0xbf57bb3d}},
                                       {{0x40400000}, {0x3f7ffe8d}},
                                       {{0x407547ca}, {0x3f7fffff}},
                                       {{0x407547cb}, {0x3f800000}},
                                   });
  // This variant has its own limit, near 3.6533, and steps there from 0x3f7ffffd, three units
  // below 1, straight to 1. The limit is the same for negative arguments. Four units of 2^-149
  // give 4.51 units, which round to 5.
  ExpectAnswers("nuvsErf_32f_A21", {
                                       {{0x00000004}, {0x00000005}},
                                       {{0x00800000}, {0x00906eba}},
                                       {{0x4069d009}, {0x3f7ffffd}},
                                       {{0xc069d00a}, {0xbf800000}},
                                   });
  // The step to 1 comes as early as about 2.5938 and is 6715 units of 2^-24 high, about 4e-4.
  // These rows record the bits this method yields rather than the nearest numbers, so another
  // method or table would change them.
  ExpectAnswers("nuvsErf_32f_A11", {
                                       {{0x007fffff}, {0x009068f3}},
                                       {{0x3f000000}, {0x3f0542c6}},
                                       {{0xbf800000}, {0xbf57bc1d}},
                                       {{0x40260277}, {0x3f7fe5c5}},
                                       {{0x40260278}, {0x3f800000}},
                                   });
}

TEST(Erf64f, SpecialValues) {
  // All three variants give the same bits here. The argument 5.9 still gives 1 - 2^-53, while
  // 5.9921875 gives 1, so the limit of each lies between the two. The smallest normal number is
  // multiplied by 2 / sqrt(pi) without losing digits: the answer 0x00120dd750429b6d shows the
  // significand of that constant.
  ExpectAnswers({"nuvsErf_64f_A53", "nuvsErf_64f_A50", "nuvsErf_64f_A26"},
                {
                    {{0x0000000000000000}, {0x0000000000000000}},
                    {{0x8000000000000000}, {0x8000000000000000}},
                    {{0x0000000000000001}, {0x0000000000000001}},
                    {{0x0010000000000000}, {0x00120dd750429b6d}},
                    {{0x3ff0000000000000}, {0x3feaf767a741088b}},
                    {{0x401799999999999a}, {0x3fefffffffffffff}},
                    {{0x4017f80000000000}, {0x3ff0000000000000}},
                    {{0x7fefffffffffffff}, {0x3ff0000000000000}},
                    {{0xfff0000000000000}, {0xbff0000000000000}},
                    {{0x7ff0000000000123}, {0x7ff8000000000123}},
                    {{0xfff8000000000001}, {0xfff8000000000001}},
                });
}

TEST(Erf64f, NextToKnotsAndBetweenThem) {
  // The arguments are 0.02734375 and -3. The second also checks that the sign is put back after
  // the work on the absolute value.
  ExpectAnswers("nuvsErf_64f_A53", {
                                       {{0x3f9c000000000000}, {0x3f9f9634de755e4e}},
                                       {{0xc008000000000000}, {0xbfefffd1ac4135f9}},
                                   });
  // 5.91796875 already gives 1 in this variant, although the exact value is still slightly below
  // it.
  ExpectAnswers("nuvsErf_64f_A50", {
                                       {{0x3f70624dd2f1a9fc}, {0x3f727cbd717a1db3}},
                                       {{0x3f88000000000000}, {0x3f8b1471baf65980}},
                                       {{0xbfb999999999999a}, {0xbfbcca5ea24fb335}},
                                       {{0x3fe8000000000000}, {0x3fe6c1c9759d0e5f}},
                                       {{0x4017ac0000000000}, {0x3ff0000000000000}},
                                   });
  // The argument 2^-256 gives just the significand of 2 / sqrt(pi) with a lower exponent. At
  // 0.01171875 the answer differs from that of the variant above by 95976 units in the last place,
  // a relative difference of about 1.3e-11, so the rows of one variant cannot serve for another.
  ExpectAnswers("nuvsErf_64f_A26", {
                                       {{0x2ff0000000000000}, {0x2ff20dd750429b6d}},
                                       {{0x3f88000000000000}, {0x3f8b1471baf4e298}},
                                       {{0xbfb999999999999a}, {0xbfbcca5ea24f46af}},
                                       {{0x3ff0100000000000}, {0x3feb04a2f2a925da}},
                                   });
}

TEST(Erfc32f, SpecialValues) {
  // For negative arguments the value nears 2, where the numbers below are 2^-23 apart. Near
  // -3.8325 the missing part falls to 2^-24, half of that, and the answer becomes 2. For large
  // arguments the limit is half the smallest subnormal, 2^-150, near 10.0542: 0x4120ddfb still
  // rounds up to one unit, and its neighbour gives 0 with nuvStatusUnderflow. At +inf the zero is
  // exact, so no status is listed.
  ExpectAnswers({"nuvsErfc_32f_A24", "nuvsErfc_32f_A21", "nuvsErfc_32f_A11"},
                {
                    {{0x00000000}, {0x3f800000}},
                    {{0x80000000}, {0x3f800000}},
                    {{0x80000001}, {0x3f800000}},
                    {{0xc07547ca}, {0x3fffffff}},
                    {{0xc07547cb}, {0x40000000}},
                    {{0xff800000}, {0x40000000}},
                    {{0x4120ddfb}, {0x00000001}},
                    {{0x4120ddfc}, {0x00000000}, nuvStatusUnderflow},
                    {{0x7f7fffff}, {0x00000000}, nuvStatusUnderflow},
                    {{0x7f800000}, {0x00000000}},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc00001}, {0xffc00001}},
                });
}

TEST(Erfc32f, LastBits) {
  // The first argument is just under sqrt(pi) * 2^-26, so 2x / sqrt(pi) is just under 2^-25, half
  // the distance from 1 to the number below, and the answer stays 1. The second is about -1.3293 *
  // 2^-24 and adds 1.5 * 2^-24, three quarters of the distance 2^-23 above 1, so it rounds up. The
  // zeros at the end list no status: nuvStatusUnderflow starts only at 0x4120ddfc.
  ExpectAnswers("nuvsErfc_32f_A24", {
                                        {{0x32e2dfc4}, {0x3f800000}},
                                        {{0xb3aa27d3}, {0x3f800001}},
                                        {{0xbf000000}, {0x3fc29fbe}},
                                        {{0x40a00000}, {0x2bd860d4}},
                                        {{0x41100000}, {0x030cc6a1}},
                                        // Too small by one unit from here on.
                                        {{0x4120a000}, {0x00000001}},
                                        {{0x4120a001}, {0x00000000}},
                                        {{0x4120ddfa}, {0x00000000}},
                                    });
  // These two variants step down from 1 at 0x32e2dfc4, an argument for which the variant above
  // still gives 1. In exchange they keep the last unit of 2^-149 up to the limit of underflow.
  ExpectAnswers({"nuvsErfc_32f_A21", "nuvsErfc_32f_A11"}, {
                                                              {{0x32e2dfc3}, {0x3f800000}},
                                                              {{0x32e2dfc4}, {0x3f7fffff}},
                                                              {{0xbf000000}, {0x3fc29fbe}},
                                                              {{0x41069e90}, {0x0a7966ee}},
                                                              {{0x4120ddfa}, {0x00000001}},
                                                          });
}

TEST(Erfc32f, OneNumber) {
  // The routine already takes a number, a reference for the result and returns a status, so it
  // needs no wrapper. The first two rows lie on either side of zero at about 2^-70, where 1 is all
  // that remains. At 0x3fea09e6 the method changes: the answers of the two neighbours are 5 units
  // apart, which is just the slope of the function there, so the change makes no jump. The limits
  // at both ends are those of the tables above.
  ExpectSingleAnswers(ErfcSpecial32f,
                      {
                          {{0x1c7fffff}, {0x3f800000}},
                          {{0x9c800000}, {0x3f800000}},
                          {{0x3f000000}, {0x3ef5810a}},
                          {{0xbf800000}, {0x3febdd9f}},
                          {{0x3fea09e6}, {0x3c1f2ea7}},  // the last without the exponential
                          {{0x3fea09e7}, {0x3c1f2ea2}},
                          {{0xc0400000}, {0x3fffff47}},
                          {{0x41000000}, {0x0f63a7e2}},
                          {{0x41131ce0}, {0x007fffef}},
                          {{0x4120ddfb}, {0x00000001}},
                          {{0x4120ddfc}, {0x00000000}, nuvStatusUnderflow},
                          {{0xc07547ca}, {0x3fffffff}},
                          {{0xc07547cb}, {0x40000000}},
                          {{0x7f800000}, {0x00000000}},
                          {{0xff800000}, {0x40000000}},
                          {{0x7f800001}, {0x7fc00001}},
                      });
}

TEST(Erfc64f, SpecialValues) {
  // The limit of underflow is pinned by two neighbours near 27.226, as the value passes 2^-1075,
  // half the smallest subnormal. At -inf and at the finite -27.2265625 the answer is exactly 2.
  // Only finite arguments list nuvStatusUnderflow; +inf gives a zero without it.
  ExpectAnswers({"nuvsErfc_64f_A53", "nuvsErfc_64f_A50", "nuvsErfc_64f_A26"},
                {
                    {{0x0000000000000000}, {0x3ff0000000000000}},
                    {{0x8000000000000001}, {0x3ff0000000000000}},
                    {{0xc03b3a0000000000}, {0x4000000000000000}},
                    {{0xfff0000000000000}, {0x4000000000000000}},
                    {{0x403b39dc41e48bfc}, {0x0000000000000001}},
                    {{0x403b39dc41e48bfd}, {0x0000000000000000}, nuvStatusUnderflow},
                    {{0x403b3d0000000000}, {0x0000000000000000}, nuvStatusUnderflow},
                    {{0x7fefffffffffffff}, {0x0000000000000000}, nuvStatusUnderflow},
                    {{0x7ff0000000000000}, {0x0000000000000000}},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0xfff8000000000001}, {0xfff8000000000001}},
                });
}

TEST(Erfc64f, NextToKnotsAndBetweenThem) {
  // The answers for 0.3 and -0.3 add up to exactly 2, as erfc(x) + erfc(-x) = 2 demands. At 26.6
  // the result is subnormal and has fewer digits, so the last step, the scaling, must round only
  // once to reach these bits.
  ExpectAnswers("nuvsErfc_64f_A53", {
                                        {{0x3fd3333333333333}, {0x3fe57be3bbf10af8}},
                                        {{0xbfd3333333333333}, {0x3ff5420e22077a84}},
                                        {{0x403a99999999999a}, {0x0000c860a467b1a5}},
                                    });
  // At 0x403a8b12fc6e4892 the answer lies 32 units below 2^-1022, just inside the subnormal
  // numbers. The last two rows are neighbours near -5.8636, where the missing part falls to 2^-53,
  // half the distance between numbers below 2, and the answer turns into 2.
  ExpectAnswers("nuvsErfc_64f_A50", {
                                        {{0x3f70000000000000}, {0x3fefdbe45d68b162}},
                                        {{0x3f88000000000000}, {0x3fef93ae3914269a}},
                                        {{0x4024000000000000}, {0x36a7d8a7f2a8a2d0}},
                                        {{0x403a8b12fc6e4892}, {0x000fffffffffffe0}},
                                        {{0xc017744f8f74e94a}, {0x3fffffffffffffff}},
                                        {{0xc017744f8f74e94b}, {0x4000000000000000}},
                                    });
  // For 26.6 the subnormal answer shares its leading digits 0xc860a46 with the one of the first
  // table and differs after them, as fits a coarser method.
  ExpectAnswers("nuvsErfc_64f_A26", {
                                        {{0x3f80000000000000}, {0x3fefb7c90306f5ae}},
                                        {{0x3ff0000000000000}, {0x3fc4226162fbddd5}},
                                        {{0x403a99999999999a}, {0x0000c860a469338b}},
                                    });
}

TEST(Erfc64f, OneNumber) {
  // Only the ends are listed: the first finite argument that underflows, +inf with its exact zero,
  // and a signalling NaN with its sign set, which comes back quiet. The limit has to be the same
  // as in the table of the array functions.
  ExpectSingleAnswers(ErfcSpecial64f,
                      {
                          {{0x403b39dc41e48bfd}, {0x0000000000000000}, nuvStatusUnderflow},
                          {{0x7ff0000000000000}, {0x0000000000000000}},
                          {{0xfff0000000000001}, {0xfff8000000000001}},
                      });
}

TEST(CdfNorm32f, SpecialValues) {
  // The answer at 0 is 0.5, whatever the sign of the zero. Here the small results lie on the
  // negative side: 0xc162b914, about -14.17, gives one unit of 2^-149, and the next argument gives
  // 0 with nuvStatusUnderflow. At -inf the zero is exact and has no status.
  ExpectAnswers({"nuvsCdfNorm_32f_A24", "nuvsCdfNorm_32f_A21", "nuvsCdfNorm_32f_A11"},
                {
                    {{0x00000000}, {0x3f000000}},
                    {{0x80000000}, {0x3f000000}},
                    {{0x80000001}, {0x3f000000}},
                    {{0x7f7fffff}, {0x3f800000}},
                    {{0x7f800000}, {0x3f800000}},
                    {{0xc162b914}, {0x00000001}},
                    {{0xc162b915}, {0x00000000}, nuvStatusUnderflow},
                    {{0xff7fffff}, {0x00000000}, nuvStatusUnderflow},
                    {{0xff800000}, {0x00000000}},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc00001}, {0xffc00001}},
                });
}

TEST(CdfNorm32f, LastBits) {
  // Near 5.42 the part missing from 1 falls to 2^-25, half the distance to the number below, so
  // 0x40ad7080 and its neighbour stand on both sides of the step to 1. The last unit is given up
  // at 0xc162a001, before the limit of underflow, and those zeros list no status. The answer at
  // -13 is subnormal, 0x00429c2a units of 2^-149.
  ExpectAnswers("nuvsCdfNorm_32f_A24", {
                                           {{0x3f800000}, {0x3f57625e}},
                                           {{0x40ad7080}, {0x3f7fffff}},
                                           {{0x40ad7081}, {0x3f800000}},
                                           {{0xbe9eb852}, {0x3ec1adfb}},
                                           {{0xc0033333}, {0x3ca5552e}},
                                           {{0xc10f3333}, {0x2051d711}},
                                           {{0xc1500000}, {0x00429c2a}},
                                           {{0xc162a000}, {0x00000001}},
                                           {{0xc162a001}, {0x00000000}},
                                           {{0xc162b913}, {0x00000000}},
                                       });
  // The limit 0xc162a000 for the last unit is the same as in the variant above.
  ExpectAnswers("nuvsCdfNorm_32f_A21", {
                                           {{0x3f000000}, {0x3f3103af}},
                                           {{0xc0400000}, {0x3ab0ef10}},
                                           {{0xc1500000}, {0x00429c2a}},
                                           {{0xc162a000}, {0x00000001}},
                                           {{0xc162a001}, {0x00000000}},
                                       });
  // The step to 1 comes one argument earlier than in the first variant. At 0xc14f3301 and its
  // neighbour the answer passes from normal to subnormal numbers; the two are 104 units apart,
  // which is the slope near -12.95, so nothing is lost at the border. This variant also keeps the
  // last unit at 0xc162b913, where the first one gives 0.
  ExpectAnswers("nuvsCdfNorm_32f_A11", {
                                           {{0x40ad707f}, {0x3f7fffff}},
                                           {{0x40ad7080}, {0x3f800000}},
                                           {{0xc1000000}, {0x26334e96}},
                                           {{0xc14f3301}, {0x00800009}},
                                           {{0xc14f3302}, {0x007fffa1}},
                                           {{0xc162b913}, {0x00000001}},
                                       });
}

TEST(CdfNorm32f, OneNumber) {
  // The scalar routine gives 0x3f57625f at 1, one unit more than the first variant above, so the
  // two must not share rows without care. Its answers at 1 and -1 add up to 1 within half a unit
  // of 2^-24. The limits at 5.42 and -14.17 do agree with those of the first variant.
  ExpectSingleAnswers(CdfNormSpecial32f, {
                                             {{0x80000001}, {0x3f000000}},
                                             {{0x3f800000}, {0x3f57625f}},
                                             {{0xbf800000}, {0x3e227686}},
                                             {{0xc0a00000}, {0x3499e518}},
                                             {{0xc1500000}, {0x00429c2a}},
                                             {{0x40ad7080}, {0x3f7fffff}},
                                             {{0x40ad7081}, {0x3f800000}},
                                             {{0xc162b914}, {0x00000001}},
                                             {{0xc162b915}, {0x00000000}, nuvStatusUnderflow},
                                             {{0x7f800000}, {0x3f800000}},
                                             {{0xff800000}, {0x00000000}},
                                             {{0xff800001}, {0xffc00001}},
                                         });
}

TEST(CdfNorm64f, SpecialValues) {
  // Neighbours near -38.485 pin the limit of underflow at 2^-1075, as for erfc. The argument 38.5
  // is already far beyond the point, near 8.29, from which the answer is 1.
  ExpectAnswers({"nuvsCdfNorm_64f_A53", "nuvsCdfNorm_64f_A50", "nuvsCdfNorm_64f_A26"},
                {
                    {{0x0000000000000000}, {0x3fe0000000000000}},
                    {{0x8000000000000001}, {0x3fe0000000000000}},
                    {{0x4043400000000000}, {0x3ff0000000000000}},
                    {{0x7ff0000000000000}, {0x3ff0000000000000}},
                    {{0xc0433e21dc3f3bd7}, {0x0000000000000001}},
                    {{0xc0433e21dc3f3bd8}, {0x0000000000000000}, nuvStatusUnderflow},
                    {{0xc0433f8000000000}, {0x0000000000000000}, nuvStatusUnderflow},
                    {{0xffefffffffffffff}, {0x0000000000000000}, nuvStatusUnderflow},
                    {{0xfff0000000000000}, {0x0000000000000000}},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0xfff8000000000001}, {0xfff8000000000001}},
                });
}

TEST(CdfNorm64f, NextToKnotsAndBetweenThem) {
  // Near 0 the function is 0.5 + x / sqrt(2 pi): at 2^-8 this adds about 0.001558. At -38 only
  // 0x037b23b8 units of 2^-1074 are left, so the answer has 26 significant bits and not 53.
  ExpectAnswers("nuvsCdfNorm_64f_A53", {
                                           {{0x3f70000000000000}, {0x3fe00cc4207939fe}},
                                           {{0x3f90000000000000}, {0x3fe03310023cd37c}},
                                           {{0xc000a00000000000}, {0x3f934d21dd25674f}},
                                           {{0xc024000000000000}, {0x3b226c75e84fb10d}},
                                           {{0xc043000000000000}, {0x00000000037b23b8}},
                                       });
  // At -37.5 the answer 0x00208eda98086fd1 is still a normal number, close above the subnormal
  // ones. The last row shows that this variant keeps one unit at the argument before the limit.
  ExpectAnswers("nuvsCdfNorm_64f_A50", {
                                           {{0x3ff4cccccccccccd}, {0x3fece702ab8ef8a4}},
                                           {{0x402095b059d67c4c}, {0x3fefffffffffffff}},
                                           {{0xbf88000000000000}, {0x3fdfb367a3491fab}},
                                           {{0xc042c00000000000}, {0x00208eda98086fd1}},
                                           {{0xc0433e21dc3f3bd6}, {0x0000000000000001}},
                                       });
  // The step to 1 comes 570 arguments later than in the scalar routine, whose first 1 is at
  // 0x402095b059d67c4d. In the last row the answer is 0 two arguments before the limit of
  // underflow and lists no status.
  ExpectAnswers("nuvsCdfNorm_64f_A26", {
                                           {{0x3f98000000000000}, {0x3fe04c9704100881}},
                                           {{0x402095b059d67e86}, {0x3fefffffffffffff}},
                                           {{0x402095b059d67e87}, {0x3ff0000000000000}},
                                           {{0xc007333333333333}, {0x3f5e91c9c6c32443}},
                                           {{0xc0433e21dc3f3bd5}, {0x0000000000000001}},
                                           {{0xc0433e21dc3f3bd6}, {0x0000000000000000}},
                                       });
}

TEST(CdfNorm64f, OneNumber) {
  // The pairs of neighbours stand where the routine changes its method, and each must show no more
  // than the slope. At -1.8284 the answers differ by 3 units, where the slope is about 2.4. At the
  // largest subnormal results they differ by 1202 units, again the slope, and near 2^40 units the
  // slope is below one unit, so both neighbours give 0xffffffffff. At -2^-70 the answer is simply
  // 0.5.
  ExpectSingleAnswers(
      CdfNormSpecial64f,
      {
          {{0xbb90000000000000}, {0x3fe0000000000000}},
          {{0x3ff0000000000000}, {0x3feaec4bd120d37d}},
          {{0xbffd413cccfe7799}, {0x3fa146ba5dea327d}},  // the last without the exponential
          {{0xbffd413cccfe779a}, {0x3fa146ba5dea327a}},
          {{0xc000000000000000}, {0x3f974bcf82c9d860}},
          {{0x4008000000000000}, {0x3feff4f10f033d25}},
          {{0x402095b059d67c4c}, {0x3fefffffffffffff}},
          {{0x402095b059d67c4d}, {0x3ff0000000000000}},
          {{0xc042c27b05bf1a0b}, {0x000fffffffffff8b}},  // the three ways to subnormal numbers
          {{0xc042c27b05bf1a0c}, {0x000ffffffffffad9}},
          {{0xc042dec104973ddc}, {0x000000ffffffffff}},
          {{0xc042dec104973ddd}, {0x000000ffffffffff}},
          {{0xc0433e21dc3f3bd7}, {0x0000000000000001}},
          {{0xc0433e21dc3f3bd8}, {0x0000000000000000}, nuvStatusUnderflow},
          {{0xfff0000000000000}, {0x0000000000000000}},
          {{0xfff0000000000001}, {0xfff8000000000001}},
      });
}

}  // namespace
}  // namespace nuvaq
