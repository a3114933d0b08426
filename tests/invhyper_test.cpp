// Known answers of the inverse hyperbolic functions of real arrays.
#include <gtest/gtest.h>

#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

// Fixes the exact bits of acosh, asinh and atanh over arrays, with the status that belongs to
// arguments outside the domain or at a pole. For each function and width, one table holds the
// answers on which the listed methods agree, and further tables follow the methods to the limits
// where they change or lose accuracy. Most limits lie close to 1 for acosh, close to 0 for the
// other two, and at sizes where the square of the argument would overflow. Several results are
// multiples of ln 2 or simple logarithms, so they can be checked by hand.
TEST(Acosh32f, SpecialValues) {
  // Everything below 1 gives a NaN with the domain status, both zeros and minus infinity included,
  // while a NaN argument passes through without a warning. The NaN made here has its sign bit set,
  // unlike the one for doubles. At 2^63 the result is ln(2 * 2^63) = 64 ln 2, or 0x42317218. The
  // largest float gives 129 ln 2, although twice that argument isn't a finite float.
  ExpectAnswers({"nuvsAcosh_32f_A24", "nuvsAcosh_32f_A21", "nuvsAcosh_32f_A11"},
                {
                    {{0x3f800000}, {0x00000000}},
                    {{0x3f7fffff}, {0xffc00000}, nuvStatusDomain},
                    {{0x00000000}, {0xffc00000}, nuvStatusDomain},
                    {{0x80000000}, {0xffc00000}, nuvStatusDomain},
                    {{0x00000001}, {0xffc00000}, nuvStatusDomain},
                    {{0xff7fffff}, {0xffc00000}, nuvStatusDomain},
                    {{0xff800000}, {0xffc00000}, nuvStatusDomain},
                    {{0x7f800000}, {0x7f800000}},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                    {{0x5f000000}, {0x42317218}},
                    {{0x7f7fffff}, {0x42b2d4fc}},
                });
}

TEST(Acosh32f, LimitsOfTheMethods) {
  // Just above 1, acosh(1 + e) is close to the square root of 2e. For the first float after 1, e
  // is 2^-23 and the result 2^-11, or 0x3a000000. At 1 + 2^-13, the argument 0x3f800400, it is a
  // little under 2^-6. The last row, 2^64, has a square of 2^128, which no longer fits a float, so
  // a formula with x^2 - 1 can't be used in that width. Its result is 65 ln 2.
  ExpectAnswers("nuvsAcosh_32f_A24", {
                                         {{0x3f800001}, {0x3a000000}},
                                         {{0x3f8003ff}, {0x3c7fdf54}},
                                         {{0x3f800400}, {0x3c7fff55}},
                                         {{0x40200000}, {0x3fc88ce1}},
                                         {{0x5effffff}, {0x42317218}},
                                         {{0x5f800000}, {0x423437e0}},
                                     });
  // Directly below 2^63 the result must already equal that of 2^63, so the two sides of this limit
  // join.
  ExpectAnswers("nuvsAcosh_32f_A21", {{{0x5effffff}, {0x42317218}}});
  // Up to 0x3f8003ff this method is within one unit of the correct result, but at the next
  // argument it is 27 units too high. The rows on both sides pin down where the accuracy changes.
  ExpectAnswers("nuvsAcosh_32f_A11", {
                                         {{0x3f800001}, {0x39ffffff}},
                                         {{0x3f8003ff}, {0x3c7fdf53}},
                                         {{0x3f800400}, {0x3c7fff70}},
                                     });
}

// The NaN for arguments outside the domain is positive here, 0x7ff8000000000000. At 2^511 the
// square is 2^1022 and still finite, and the result is 512 ln 2.
TEST(Acosh64f, SpecialValues) {
  ExpectAnswers({"nuvsAcosh_64f_A53", "nuvsAcosh_64f_A50", "nuvsAcosh_64f_A26"},
                {
                    {{0x3ff0000000000000}, {0x0000000000000000}},
                    {{0x3fefffffffffffff}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0x0000000000000000}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0x0000000000000001}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0xffefffffffffffff}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0xfff0000000000000}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0x7ff0000000000000}, {0x7ff0000000000000}},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0xfff8000000000123}, {0xfff8000000000123}},
                    {{0x5fe0000000000000}, {0x40762e42fefa39ef}},
                });
}

TEST(Acosh64f, LimitsOfTheMethods) {
  // The first row shows why the term after the root counts. For e = 2^-52 the root of 2e is 2^-26
  // times the root of 2, which lies 0.565 units above the double ending in bcc and would round up
  // to bcd. The factor 1 - e/12 takes off 0.118 units, leaving 0.447, so bcc is right. Near 1 +
  // 2^-12 neighbouring arguments give results 2896 units apart, because the slope is steep there.
  ExpectAnswers("nuvsAcosh_64f_A53", {
                                         {{0x3ff0000000000001}, {0x3e56a09e667f3bcc}},
                                         {{0x3ff00068db8bac71}, {0x3f8cf67d7ec0d4e5}},
                                         {{0x3ff000fff8007ff6}, {0x3f96a025bf510ba4}},
                                         {{0x3ff000fff8007ff7}, {0x3f96a025bf5116f4}},
                                         {{0x4000000000000000}, {0x3ff5124271980435}},
                                         {{0x4024000000000000}, {0x4007f21ed1ce05d4}},
                                         {{0x5fdfffffffffffff}, {0x40762e42fefa39ef}},
                                         {{0x5ff0000000000000}, {0x4076395a2079b70c}},
                                         {{0x7fefffffffffffff}, {0x408633ce8fb9f87e}},
                                     });
  // The first row is one unit higher than in the table above, as the root alone would give. At
  // 2^27 the result is 28 ln 2: the difference between ln(2x) and acosh x is about 2^-56, far
  // below the result's last place.
  ExpectAnswers("nuvsAcosh_64f_A50", {
                                         {{0x3ff0000000000001}, {0x3e56a09e667f3bcd}},
                                         {{0x3ff00007fffe0000}, {0x3f6ffffaaaab1111}},
                                         {{0x3ff8000000000000}, {0x3feecc2caec5160a}},
                                         {{0x41a0000000000000}, {0x4033687a9f1af2b1}},
                                         {{0x5fdfffffffffffff}, {0x40762e42fefa39ef}},
                                         {{0x7fefffffffffffff}, {0x408633ce8fb9f87e}},
                                     });
  // One unit below the other two methods. Their result, ending in 87e, is 1025 ln 2 rounded up,
  // and cosh of it overflows, so the largest double can't make the round trip through them.
  ExpectAnswers("nuvsAcosh_64f_A26", {{{0x7fefffffffffffff}, {0x408633ce8fb9f87d}}});
}

// Asinh takes every real argument, so no row carries a status. The argument 0.75 gives ln(0.75 +
// 1.25) = ln 2 exactly before rounding, since the root of 1 + 0.5625 is 1.25. The negative rows
// check that the sign is restored also for results found through a logarithm.
TEST(Asinh32f, SpecialValues) {
  ExpectAnswers({"nuvsAsinh_32f_A24", "nuvsAsinh_32f_A21", "nuvsAsinh_32f_A11"},
                {
                    {{0x00000000}, {0x00000000}},
                    {{0x80000000}, {0x80000000}},
                    {{0x80000001}, {0x80000001}},
                    {{0x007fffff}, {0x007fffff}},
                    {{0x2edbe6ff}, {0x2edbe6ff}},  // 1e-10
                    {{0x7f800000}, {0x7f800000}},
                    {{0xff800000}, {0xff800000}},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                    {{0x3c7fffff}, {0x3c7ffd54}},
                    {{0x3f400000}, {0x3f317218}},
                    {{0x5effffff}, {0x42317218}},
                    {{0x5f000000}, {0x42317218}},
                    {{0x5f800000}, {0x423437e0}},
                    {{0xff7fffff}, {0xc2b2d4fc}},
                });
}

TEST(Asinh32f, LimitsOfTheMethods) {
  // The first row can be traced by hand. At 2^-6 the cubic term x^3/6 is 682.67 units of 2^-30,
  // the spacing below 2^-6, and taking 683 from 0x3c800000 gives 0x3c7ffd55. The next argument is
  // 2^-29 larger, so its result moves by two units.
  ExpectAnswers("nuvsAsinh_32f_A24", {
                                         {{0x3c800000}, {0x3c7ffd55}},
                                         {{0x3c800001}, {0x3c7ffd57}},
                                         {{0xbf000000}, {0xbef66165}},
                                         {{0x7149f2ca}, {0x428b8a99}},
                                     });
  // At 2^-11 the cubic term is two thirds of a unit, which rounds the result down to the float
  // below the argument. Small arguments therefore can't simply be returned from this size on.
  ExpectAnswers("nuvsAsinh_32f_A21", {
                                         {{0x3a000000}, {0x39ffffff}},
                                         {{0xbc800000}, {0xbc7ffd55}},
                                         {{0x3f800000}, {0x3f61a1b3}},
                                         {{0x40000000}, {0x3fb8c90c}},
                                         {{0x41200000}, {0x403fe2e3}},
                                     });
  // Both neighbours at 2^-6 give the same result, 35 and 33 units above the correct ones. The
  // error changes sign elsewhere: at -0.5 the size of the result is 15 units too small.
  ExpectAnswers("nuvsAsinh_32f_A11", {
                                         {{0x3c800000}, {0x3c7ffd78}},
                                         {{0x3c800001}, {0x3c7ffd78}},
                                         {{0xbf000000}, {0xbef66156}},
                                         {{0x40400000}, {0x3fe8c2d7}},
                                         {{0x42c80000}, {0x40a98c05}},
                                         {{0x7149f2ca}, {0x428b8a9a}},
                                     });
}

// The argument 2^-30 is returned as it is, since its cubic term is smaller by a factor of about
// 2^-62. The pair at 2^511 and its negative must differ in the sign bit alone.
TEST(Asinh64f, SpecialValues) {
  ExpectAnswers({"nuvsAsinh_64f_A53", "nuvsAsinh_64f_A50", "nuvsAsinh_64f_A26"},
                {
                    {{0x0000000000000000}, {0x0000000000000000}},
                    {{0x8000000000000000}, {0x8000000000000000}},
                    {{0x8000000000000001}, {0x8000000000000001}},
                    {{0x000fffffffffffff}, {0x000fffffffffffff}},
                    {{0x3e10000000000000}, {0x3e10000000000000}},
                    {{0x7ff0000000000000}, {0x7ff0000000000000}},
                    {{0xfff0000000000000}, {0xfff0000000000000}},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0xfff8000000000123}, {0xfff8000000000123}},
                    {{0x5fe0000000000000}, {0x40762e42fefa39ef}},
                    {{0xdfe0000000000000}, {0xc0762e42fefa39ef}},
                });
}

TEST(Asinh64f, LimitsOfTheMethods) {
  // The first two rows are neighbours near 0.0221 and so are their results, which shows that the
  // change of method leaves no gap. The last row lies just below 2^511 and gives 512 ln 2, as
  // 2^511 itself does.
  ExpectAnswers("nuvsAsinh_64f_A53", {
                                         {{0x3f969fffffffffff}, {0x3f969f8762b70513}},
                                         {{0x3f96a00000000000}, {0x3f969f8762b70514}},
                                         {{0x3fe8000000000000}, {0x3fe62e42fefa39ef}},
                                         {{0xbff0000000000000}, {0xbfec34366179d427}},
                                         {{0x5fdfffffffffffff}, {0x40762e42fefa39ef}},
                                     });
  // Both methods agree at the largest double, where squaring the argument would overflow: the
  // result is -1025 ln 2.
  ExpectAnswers({"nuvsAsinh_64f_A53", "nuvsAsinh_64f_A50"},
                {{{0xffefffffffffffff}, {0xc08633ce8fb9f87e}}});
  // The first argument lies just below 2^-8. At the largest double the result is one unit smaller
  // in size than that of the other methods.
  ExpectAnswers("nuvsAsinh_64f_A26", {
                                         {{0x3f6fffffffffffff}, {0x3f6ffffaaaaddbbc}},
                                         {{0xffefffffffffffff}, {0xc08633ce8fb9f87d}},
                                     });
}

// The two ends and the outside differ: ±1 are poles and give an infinity of the same sign with the
// singularity status, while anything larger, infinities included, gives a NaN with the domain
// status. The results next to 1 follow from ln((1+x)/(1-x))/2. For 1 - 2^-23 this is 12 ln 2, or
// 0x41051592, and for 1 - 2^-24 it is 12.5 ln 2. At 0.75 the quotient is 7.
TEST(Atanh32f, SpecialValues) {
  ExpectAnswers({"nuvsAtanh_32f_A24", "nuvsAtanh_32f_A21", "nuvsAtanh_32f_A11"},
                {
                    {{0x00000000}, {0x00000000}},
                    {{0x80000000}, {0x80000000}},
                    {{0x3f800000}, {0x7f800000}, nuvStatusSingularity},
                    {{0xbf800000}, {0xff800000}, nuvStatusSingularity},
                    {{0x3f800001}, {0xffc00000}, nuvStatusDomain},
                    {{0xff7fffff}, {0xffc00000}, nuvStatusDomain},
                    {{0x7f800000}, {0xffc00000}, nuvStatusDomain},
                    {{0xff800000}, {0xffc00000}, nuvStatusDomain},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                    {{0xbf400000}, {0xbf791395}},
                    {{0x3f7ffffe}, {0x41051592}},
                    {{0xbf7fffff}, {0xc10aa123}},
                });
}

TEST(Atanh32f, SmallArguments) {
  // From 2^-24 down the argument is its own result, subnormals included. At 0.5 the quotient
  // (1+x)/(1-x) is 3 and at 0.9 it is 19, so the results are half of ln 3 and of ln 19.
  ExpectAnswers({"nuvsAtanh_32f_A24", "nuvsAtanh_32f_A21"}, {
                                                                {{0x80000001}, {0x80000001}},
                                                                {{0x007fffff}, {0x007fffff}},
                                                                {{0x33800000}, {0x33800000}},
                                                                {{0x3f000000}, {0x3f0c9f54}},
                                                                {{0x3f666666}, {0x3fbc71af}},
                                                            });
  // The cubic term x^3/3 is two thirds of a unit at 2^-11, so the correct result is the next
  // float.
  ExpectAnswers("nuvsAtanh_32f_A24", {{{0x3a000000}, {0x3a000001}}});
  // The first argument loses its last bit, so the result is one unit smaller than the argument,
  // although atanh x is never below a positive x.
  ExpectAnswers("nuvsAtanh_32f_A21", {
                                         {{0x33800001}, {0x33800000}},
                                         {{0x3c207487}, {0x3c2075d8}},
                                     });
  // The low accuracy's linear term isn't quite 1.
  ExpectAnswers("nuvsAtanh_32f_A11", {
                                         {{0x00002fa0}, {0x00002fa0}},
                                         {{0x80002fa1}, {0x80002fa2}},
                                         {{0x007fffff}, {0x00800157}},
                                         {{0x30000000}, {0x30000158}},
                                         {{0x3dcccccd}, {0x3dcd7c9f}},
                                         {{0x3f000000}, {0x3f0c9f55}},
                                     });
}

// A NaN made here is positive, whereas the float functions make a negative one. In the table after
// this one, the argument next to -1 leaves 2^-53 for 1 + x, and the result is -ln(2^54)/2 = -27 ln
// 2.
TEST(Atanh64f, SpecialValues) {
  ExpectAnswers({"nuvsAtanh_64f_A53", "nuvsAtanh_64f_A50", "nuvsAtanh_64f_A26"},
                {
                    {{0x0000000000000000}, {0x0000000000000000}},
                    {{0x8000000000000000}, {0x8000000000000000}},
                    {{0x8000000000000001}, {0x8000000000000001}},
                    {{0x3ca0000000000000}, {0x3ca0000000000000}},
                    {{0x3ff0000000000000}, {0x7ff0000000000000}, nuvStatusSingularity},
                    {{0xbff0000000000000}, {0xfff0000000000000}, nuvStatusSingularity},
                    {{0xbff0000000000001}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0x7fefffffffffffff}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0x7ff0000000000000}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0xfff0000000000000}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0xfff8000000000123}, {0xfff8000000000123}},
                });
  // Rounded correctly.
  ExpectAnswers({"nuvsAtanh_64f_A53", "nuvsAtanh_64f_A50"},
                {{{0xbfefffffffffffff}, {0xc032b708872320e2}}});
  // Half of ln 3, rounded correctly. The highest accuracy stands alone in this table.
  ExpectAnswers("nuvsAtanh_64f_A53", {{{0x3fe0000000000000}, {0x3fe193ea7aad030b}}});
}

}  // namespace
}  // namespace nuvaq
