// Known answers of the exponentials.
#include <gtest/gtest.h>

#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

// The rows fix the ends of the binary32 range. 0x42b17218, about 88.72284, is the first argument
// whose result passes 2^128. At the other end -100 gives 26.5 steps of 2^-149, rounded to 27 or
// 0x1b, and one step past 0xc2cff1b4 the result falls below 2^-150, half the least subnormal, and
// becomes zero.
TEST(Exp32f, SpecialValues) {
  // Infinite arguments have exact results, so their rows name no warning, while finite arguments
  // that reach infinity or zero do. A signaling NaN gains the quiet bit and keeps its payload,
  // 0x7f800001 becoming 0x7fc00001, and a quiet one passes through with its sign.
  ExpectAnswers({"nuvsExp_32f_A24", "nuvsExp_32f_A21", "nuvsExp_32f_A11"},
                {
                    {{0x00000000}, {0x3f800000}},
                    {{0x80000000}, {0x3f800000}},
                    {{0x00000001}, {0x3f800000}},
                    {{0x7f800000}, {0x7f800000}},
                    {{0xff800000}, {0x00000000}},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                    // The greatest arguments and the least ones are computed alike, on either side
                    // of infinite, subnormal and zero results.
                    {{0x42b17218}, {0x7f800000}, nuvStatusOverflow},
                    {{0x7f7fffff}, {0x7f800000}, nuvStatusOverflow},
                    {{0xc2c80000}, {0x0000001b}, nuvStatusUnderflow},
                    {{0xc2cff1b4}, {0x00000001}, nuvStatusUnderflow},
                    {{0xc2cff1b5}, {0x00000000}, nuvStatusUnderflow},
                    {{0xff7fffff}, {0x00000000}, nuvStatusUnderflow},
                });
}

// The arguments at 0x42aeac4f, about 87.33654, lie where the result crosses 2^126 or, negated,
// 2^-126. 0xc2aeac4f still gives a normal number, but one step further 0xc2aeac50 gives
// 0x007fffe6, which is subnormal and carries the warning. The accuracies differ in their last
// bits, hence the separate tables.
TEST(Exp32f, LimitsOfTheFastMethods) {
  // Rounded correctly.
  ExpectAnswers("nuvsExp_32f_A24", {
                                       {{0x80000001}, {0x3f800000}},
                                       {{0x3f800000}, {0x402df854}},
                                       {{0xbf800000}, {0x3ebc5ab2}},
                                       {{0x42aeac4f}, {0x7e7fffb4}},
                                       {{0x42b17217}, {0x7f7fff84}},
                                       {{0xc2aeac4f}, {0x00800026}},
                                       {{0xc2aeac50}, {0x007fffe6}, nuvStatusUnderflow},
                                       // Next to the middle between two numbers.
                                       {{0xbf3dcb99}, {0x3ef3f18a}},
                                       {{0x3fa32811}, {0x4064f586}},
                                   });
  // At -1 this accuracy is one unit below the correctly rounded 0x3ebc5ab2. The rows stop at
  // 0x42aeac4e on either side of zero, because from the next argument on the bits are those of the
  // table shared with A11.
  ExpectAnswers("nuvsExp_32f_A21", {
                                       {{0x80000001}, {0x3f800000}},
                                       {{0x3f800000}, {0x402df854}},
                                       {{0xbf800000}, {0x3ebc5ab1}},
                                       {{0xc1200000}, {0x383e6bce}},
                                       {{0x42aeac4e}, {0x7e7fff34}},
                                       {{0xc2aeac4e}, {0x00800066}},
                                   });
  // A tiny negative argument gives 0x3f7fffad, 83 units below one, and ln 2 gives 0x3fffffad, as
  // far below two. At 1 the result is 0x335 or 821 units above the correctly rounded 0x402df854, a
  // relative error of about 7e-5. These bits pin one particular approximation, so changing its
  // coefficients changes this table.
  ExpectAnswers("nuvsExp_32f_A11", {
                                       {{0x80000001}, {0x3f7fffad}},
                                       {{0x3f800000}, {0x402dfb89}},
                                       {{0x3f317218}, {0x3fffffad}},
                                       {{0x42aeac4e}, {0x7e7ffee2}},
                                       {{0xc2aeac4e}, {0x0080006a}},
                                   });
  // One step nearer zero these two accuracies differ by 0x52 units, 0x7e7fff34 against 0x7e7ffee2,
  // yet from 0x42aeac4f outward they must agree bit for bit. The results here are one or two units
  // above the correctly rounded ones of A24, so A24 cannot join this table.
  ExpectAnswers({"nuvsExp_32f_A21", "nuvsExp_32f_A11"},
                {
                    {{0x42aeac4f}, {0x7e7fffb6}},
                    {{0x42b17217}, {0x7f7fff86}},
                    {{0xc2aeac4f}, {0x00800027}},
                    {{0xc2aeac50}, {0x007fffe7}, nuvStatusUnderflow},
                });
}

// The limits mirror the binary32 ones. 0x40862e42fefa39ef, about 709.78, is the last argument with
// a finite result, and 0xc0874910d52d3051, about -745.13, the last that does not round to zero,
// since beyond it e^x is less than 2^-1075.
TEST(Exp64f, SpecialValues) {
  // Even the lowest accuracy must give the same bits as the others near overflow and among the
  // subnormals. 0xc086232bdd7abcd2 gives a result just above 2^-1022, still normal and therefore
  // without a warning.
  ExpectAnswers({"nuvsExp_64f_A53", "nuvsExp_64f_A50", "nuvsExp_64f_A26"},
                {
                    {{0x0000000000000000}, {0x3ff0000000000000}},
                    {{0x8000000000000000}, {0x3ff0000000000000}},
                    {{0x0000000000000001}, {0x3ff0000000000000}},
                    {{0x7ff0000000000000}, {0x7ff0000000000000}},
                    {{0xfff0000000000000}, {0x0000000000000000}},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0xfff8000000000123}, {0xfff8000000000123}},
                    {{0x40862e42fefa39ef}, {0x7fefffffffffff2a}},
                    {{0x40862e42fefa39f0}, {0x7ff0000000000000}, nuvStatusOverflow},
                    {{0xc086232bdd7abcd2}, {0x001000000000007c}},
                    // Rounded twice it would end in a.
                    {{0xc08629a000000000}, {0x0007242659a229e9}, nuvStatusUnderflow},
                    {{0xc086800000000000}, {0x0000000993b4dc95}, nuvStatusUnderflow},
                    {{0xc0874910d52d3051}, {0x0000000000000001}, nuvStatusUnderflow},
                    {{0xc0874910d52d3052}, {0x0000000000000000}, nuvStatusUnderflow},
                });
}

// 0x40861da04cbafe43, about 707.7, is the last argument whose result stays below 2^1021. Its
// negative gives 0x0020000000000184, just above 2^-1021, so both signs are tried at the same
// distance from zero.
TEST(Exp64f, LimitsOfTheFastMethods) {
  // Rounded correctly.
  ExpectAnswers("nuvsExp_64f_A53", {
                                       {{0x8000000000000001}, {0x3ff0000000000000}},
                                       {{0x3ff0000000000000}, {0x4005bf0a8b145769}},
                                       {{0x3fe0000000000000}, {0x3ffa61298e1e069c}},
                                       {{0x4024000000000000}, {0x40d5829dcf950560}},
                                       {{0x40861da04cbafe43}, {0x7fbffffffffffcf8}},
                                       {{0xc0861da04cbafe43}, {0x0020000000000184}},
                                       // Next to the middle between two numbers.
                                       {{0xbffd3d7816ce6def}, {0x3fc4958d47920a29}},
                                       {{0x40040746a7ecaf00}, {0x402873a2e2e6b8bc}},
                                   });
  // At 0.5 and at 10 the results are one unit below those of A53, while at 1 and at the limit they
  // are equal. The rows record these exact bits, not a tolerance.
  ExpectAnswers("nuvsExp_64f_A50", {
                                       {{0x8000000000000001}, {0x3ff0000000000000}},
                                       {{0x3ff0000000000000}, {0x4005bf0a8b145769}},
                                       {{0x3fe0000000000000}, {0x3ffa61298e1e069b}},
                                       {{0x4024000000000000}, {0x40d5829dcf95055f}},
                                       {{0x40861da04cbafe43}, {0x7fbffffffffffcf8}},
                                   });
  // At 1 the relative error is about 1e-10. At 0x40861da04cbafe43 the result is 0x14ef3e units
  // below that of A53, but one argument later it is 0x7fc000000000007c, the same bits that all
  // three accuracies of Expm1 must give there. The pair thus marks the step at which the coarse
  // result ends.
  ExpectAnswers("nuvsExp_64f_A26", {
                                       {{0x3ff0000000000000}, {0x4005bf0a8b0a0461}},
                                       {{0x40861da04cbafe43}, {0x7fbfffffffeb0dba}},
                                       {{0x40861da04cbafe44}, {0x7fc000000000007c}},
                                   });
}

// As e^x - 1 tends to -1, large negative arguments bring no underflow, unlike those of Exp. At -17
// the term e^x is about 4.1e-8, more than half of the step 2^-24 below one, so the result is
// 0xbf7fffff. At -20 it is too small to matter and the result is -1.
TEST(Expm1For32f, SpecialValues) {
  // Zeros keep their sign and subnormal arguments come back unchanged without a warning, because
  // x^2/2 is far too small to alter them. The row for 1 also tells a true e^x - 1 from a
  // subtraction after rounding: 0x402df854 less one is 0x3fdbf0a8, a unit short of the expected
  // 0x3fdbf0a9.
  ExpectAnswers({"nuvsExpm1_32f_A24", "nuvsExpm1_32f_A21", "nuvsExpm1_32f_A11"},
                {
                    {{0x00000000}, {0x00000000}},
                    {{0x80000000}, {0x80000000}},
                    {{0x00000001}, {0x00000001}},
                    {{0x807fffff}, {0x807fffff}},
                    {{0x3f800000}, {0x3fdbf0a9}},
                    {{0xbf800000}, {0xbf21d2a7}},
                    {{0xc1880000}, {0xbf7fffff}},
                    {{0xc1a00000}, {0xbf800000}},
                    {{0xff7fffff}, {0xbf800000}},
                    {{0xff800000}, {0xbf800000}},
                    {{0x7f800000}, {0x7f800000}},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                    {{0x42b17218}, {0x7f800000}, nuvStatusOverflow},
                    {{0x7f7fffff}, {0x7f800000}, nuvStatusOverflow},
                });
}

// Here the arguments of interest lie one binade lower than for Exp, at 0x42ad496b or about 86.64,
// where the result nears 2^125. At 0x42b17217 the bits equal those of Exp, since the one
// subtracted lies far below the last bit.
TEST(Expm1For32f, LimitsOfTheFastMethods) {
  // Rounded correctly.
  ExpectAnswers("nuvsExpm1_32f_A24", {
                                         {{0x42ad496a}, {0x7dffff4c}},
                                         {{0x42ad496b}, {0x7dffffcc}},
                                         {{0x42b17217}, {0x7f7fff84}},
                                         {{0x40157991}, {0x41155c86}},
                                         {{0xc00c6a8b}, {0xbf6376ba}},
                                         {{0xbef096b5}, {0xbebff77f}},
                                     });
  // Both results are two units above those of A24 for the same arguments, and the two accuracies
  // must agree with each other.
  ExpectAnswers({"nuvsExpm1_32f_A21", "nuvsExpm1_32f_A11"}, {
                                                                {{0x42ad496b}, {0x7dffffce}},
                                                                {{0x42b17217}, {0x7f7fff86}},
                                                            });
}

// At -37.5 the term e^x is about 5.2e-17, less than 2^-54, which is half the step below one, so
// every accuracy must give exactly -1.
TEST(Expm1For64f, SpecialValues) {
  // Between the neighbours 0x40862e37e7d8ba71 and 0x40862e37e7d8ba72 the result moves by 0x3fb
  // units. Arguments near 709 are 2^-43 apart, so a single step already shows in the third
  // hexadecimal digit from the end.
  ExpectAnswers({"nuvsExpm1_64f_A53", "nuvsExpm1_64f_A50", "nuvsExpm1_64f_A26"},
                {
                    {{0x0000000000000000}, {0x0000000000000000}},
                    {{0x8000000000000000}, {0x8000000000000000}},
                    {{0x0000000000000001}, {0x0000000000000001}},
                    {{0x8000000000000001}, {0x8000000000000001}},
                    {{0xc042c00000000000}, {0xbff0000000000000}},
                    {{0xffefffffffffffff}, {0xbff0000000000000}},
                    {{0xfff0000000000000}, {0xbff0000000000000}},
                    {{0x7ff0000000000000}, {0x7ff0000000000000}},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0xfff8000000000123}, {0xfff8000000000123}},
                    // The exponent's last steps.
                    {{0x40861da04cbafe44}, {0x7fc000000000007c}},
                    {{0x40862e37e7d8ba71}, {0x7fefd3c22b8f6d95}},
                    {{0x40862e37e7d8ba72}, {0x7fefd3c22b8f7190}},
                    {{0x40862e42fefa39ef}, {0x7fefffffffffff2a}},
                    {{0x40862e42fefa39f0}, {0x7ff0000000000000}, nuvStatusOverflow},
                    {{0x7fefffffffffffff}, {0x7ff0000000000000}, nuvStatusOverflow},
                });
}

// Each accuracy has rows of its own besides the shared ones, as only A53 and A50 agree on the
// ordinary arguments listed first.
TEST(Expm1For64f, LimitsOfTheFastMethods) {
  // The row for 1 again excludes a subtraction after rounding: 0x4005bf0a8b145769 less one would
  // end in aed2, not aed3.
  ExpectAnswers({"nuvsExpm1_64f_A53", "nuvsExpm1_64f_A50"},
                {
                    {{0x3ff0000000000000}, {0x3ffb7e151628aed3}},
                    {{0xbff0000000000000}, {0xbfe43a54e4e98864}},
                    {{0x3fe0000000000000}, {0x3fe4c2531c3c0d38}},
                    {{0x40861da04cbafe43}, {0x7fbffffffffffcf8}},
                });
  // The first argument is 2^-30, whose result is x + x^2/2 = 2^-30 + 2^-61, hence the single bit
  // 0x200000 in the fraction. Taking one from a rounded e^x would lose it, as numbers just above
  // one are 2^-52 apart. At -37 the result is still one step short of -1.
  ExpectAnswers("nuvsExpm1_64f_A53", {
                                         {{0x3e10000000000000}, {0x3e10000000200000}},
                                         {{0xc042800000000000}, {0xbfefffffffffffff}},
                                         {{0x3ff7c56a942ef828}, {0x400b58281a2b565b}},
                                         {{0xc0030c67083a2c72}, {0xbfed0aa0344689d7}},
                                         {{0xbff1c2fb23fb4862}, {0xbfe57487cd56da1f}},
                                     });
  // At 1 the result is 0xec units below that of the higher accuracies, and at -1 it is 0x40 units
  // further from zero. The neighbours near -37.41 pin the argument at which this accuracy turns to
  // exactly -1.
  ExpectAnswers("nuvsExpm1_64f_A26", {
                                         {{0x3ff0000000000000}, {0x3ffb7e151628ade7}},
                                         {{0xbff0000000000000}, {0xbfe43a54e4e988a4}},
                                         {{0x4024000000000000}, {0x40d5825dcf9503a8}},
                                         {{0xc042b442bec3419a}, {0xbfefffffffffffff}},
                                         {{0xc042b442bec3419b}, {0xbff0000000000000}},
                                         {{0x40861da04cbafe43}, {0x7fbffffffffffdcd}},
                                     });
}

// Operands and results are pairs of real and imaginary part. With an infinite real part the signs
// of the results come from the cosine and sine of the imaginary one: 1 makes both positive, 2
// makes the cosine negative. An imaginary zero must stay a zero with its sign and not become the
// NaN of infinity times zero.
TEST(Exp32fc, SpecialValues) {
  // The payload 5 tells a NaN handed on from an operand from the one the processor makes for an
  // invalid operation, which has the sign set and no payload.
  const uint64_t infinity = 0x7f800000, nan = 0x7fc00005, invalid = 0xffc00000;
  // The sign bit alone is also negative zero, and it is combined with other patterns by a bitwise
  // or.
  const uint64_t negative = 0x80000000, one = 0x3f800000;
  // With two NaNs the real operand's payload wins: 0x7f800005 is quieted to 0x7fc00005 and the
  // imaginary payload 6 disappears. Unlike Exp32f, an argument of -100 here yields subnormal parts
  // without a warning.
  ExpectAnswers({"nuvsExp_32fc_A24", "nuvsExp_32fc_A21"},
                {
                    {{0, 0}, {one, 0}},
                    {{0, negative}, {one, negative}},
                    {{one, negative}, {0x402df854, negative}},
                    {{infinity, one}, {infinity, infinity}},
                    {{infinity, 0x40000000}, {negative | infinity, infinity}},
                    {{infinity, negative}, {infinity, negative}},
                    {{negative | infinity, one}, {0, 0}},
                    {{negative | infinity, 0x40000000}, {negative, 0}},
                    {{infinity, infinity}, {infinity, invalid}},
                    {{infinity, nan}, {infinity, nan}},
                    {{negative | infinity, infinity}, {0, 0}},
                    {{negative | infinity, negative | infinity}, {0, negative}},
                    {{negative | infinity, nan}, {0, 0}},
                    {{one, infinity}, {invalid, invalid}},
                    {{one, nan}, {nan, nan}},
                    {{nan, 0}, {nan, 0}},
                    {{nan, negative}, {nan, negative}},
                    {{nan, one}, {nan, nan}},
                    {{nan, infinity}, {nan, nan}},
                    {{0x7f800005, nan + 1}, {nan, nan}},
                    // Only finite parts that are not zero can overflow with a warning.
                    {{0x447a0000, one}, {infinity, infinity}, nuvStatusOverflow},
                    {{0x42c80000, 0}, {infinity, 0}},
                    {{0x44960000, negative}, {infinity, negative}},
                    {{0xc4160000, 0x40000000}, {negative, 0}},
                    {{0xc2c80000, one}, {0x0000000e, 0x00000016}},
                });
}

// Real part 88.8 shows why e^x cannot be formed alone in binary32: it is about 3.7e38, beyond the
// greatest number, yet its products with the cosine and sine of 1, about 2.0e38 and 3.1e38, are
// finite and must come out so.
TEST(Exp32fc, LimitsOfTheFastMethods) {
  // A real part of zero leaves the cosine and sine bare, so the rows with 10000 and 20000 test the
  // reduction of large angles. Negating the imaginary part must change nothing but the sign of the
  // imaginary result.
  ExpectAnswers({"nuvsExp_32fc_A24", "nuvsExp_32fc_A21"},
                {
                    {{0x3f800000, 0x3f800000}, {0x3fbbfe2a, 0x40126407}},
                    {{0x3f800000, 0xbf800000}, {0x3fbbfe2a, 0xc0126407}},
                    {{0x3f000000, 0xc61c4000}, {0xbfc8f07a, 0x3f00fdd1}},
                    {{0x00000000, 0x461c4000}, {0xbf73c074, 0xbe9c797d}},
                    {{0x00000000, 0x469c4000}, {0x3f502ddb, 0x3f14fcf4}},
                    {{0x42aeac4f, 0x00000000}, {0x7e7fffb4, 0x00000000}},
                    {{0xc2aeac4f, 0x3f800000}, {0x004528b5, 0x006bb572}},
                    {{0x42b1999a, 0x3f800000}, {0x7f1569c1, 0x7f68b276}},
                });
  // From 88.7 on the high accuracy warns no sooner than beyond 708.
  ExpectAnswers("nuvsExp_32fc_A24", {
                                        {{0xbf800000, 0x40000000}, {0xbe1cc41d, 0x3eab4522}},
                                        {{0x41200000, 0x40400000}, {0xc6aa5c12, 0x45424600}},
                                        {{0x42b20000, 0x3f000000}, {0x7f800000, 0x7f21ee64}},
                                        {{0x42b20000, 0x3f800000}, {0x7f367e36, 0x7f800000}},
                                        {{0x44311957, 0x3f800000}, {0x7f800000, 0x7f800000}},
                                        {{0x44311958, 0x3f800000}, {0x7f800000, 0x7f800000}, 12},
                                    });
  // At a real part of 89 the result bits equal those of A24, but here the status 12 is expected as
  // well. The rows for -1 + 2i and 10 + 3i each differ from A24 by one unit in one part only.
  ExpectAnswers("nuvsExp_32fc_A21", {
                                        {{0xbf800000, 0x40000000}, {0xbe1cc41e, 0x3eab4522}},
                                        {{0x41200000, 0x40400000}, {0xc6aa5c12, 0x454245ff}},
                                        {{0xc2aeac4f, 0x00000000}, {0x00800026, 0x00000000}},
                                        {{0x42b20000, 0x3f000000}, {0x7f800000, 0x7f21ee64}, 12},
                                        {{0x42b20000, 0x3f800000}, {0x7f367e36, 0x7f800000}, 12},
                                    });
}

// Both accuracies must agree on all of these rows, including the finite ones.
TEST(Exp64fc, SpecialValues) {
  // As the payload is 5, nan - 5 is the quiet NaN without payload. With the sign set it is what an
  // infinite imaginary part gives beside a finite real one.
  const uint64_t infinity = 0x7ff0000000000000, nan = 0x7ff8000000000005;
  // As an imaginary part, two has a negative cosine and a positive sine, so a result that mixes up
  // the signs of its parts shows at once.
  const uint64_t negative = 0x8000000000000000, one = 0x3ff0000000000000, two = 0x4000000000000000;
  // The rows with negative zero cover real parts of 1, -1, about -2^-69 and ln 2, the last giving
  // exactly two. A least subnormal imaginary part beside a real zero must come back as it is.
  ExpectAnswers({"nuvsExp_64fc_A53", "nuvsExp_64fc_A50"},
                {
                    {{0, 0}, {one, 0}},
                    {{0, negative}, {one, negative}},
                    // A zero keeps its sign.
                    {{one, negative}, {0x4005bf0a8b145769, negative}},
                    {{negative | one, negative}, {0x3fd78b56362cef38, negative}},
                    {{0xbba0000000000000, negative}, {one, negative}},
                    {{0x3fe62e42fefa39ef, negative}, {two, negative}},
                    {{0, 1}, {one, 1}},
                    {{infinity, one}, {infinity, infinity}},
                    {{infinity, two}, {negative | infinity, infinity}},
                    {{infinity, negative}, {infinity, negative}},
                    {{negative | infinity, one}, {0, 0}},
                    {{negative | infinity, two}, {negative, 0}},
                    {{infinity, nan}, {infinity, nan}},
                    {{negative | infinity, infinity}, {0, 0}},
                    {{negative | infinity, negative | infinity}, {0, negative}},
                    {{one, infinity}, {negative | (nan - 5), negative | (nan - 5)}},
                    {{one, nan}, {nan, nan}},
                    {{nan, negative}, {nan, negative}},
                    {{nan, one}, {nan, nan}},
                    {{nan, infinity}, {nan, nan}},
                    // x = 720, 800 and -800
                    {{0x4086800000000000, two}, {negative | infinity, infinity}, nuvStatusOverflow},
                    {{0x4089000000000000, negative}, {infinity, negative}},
                    {{0xc089000000000000, 0x4008000000000000}, {negative, 0}},
                });
}

// The results are the correctly rounded ones.
TEST(Exp64fc, LimitsOfTheFastMethods) {
  // For 1000 and 1e-300, e^x is about 2e434 but its product with the sine about 2e134, so the
  // scale must be applied in parts. For 710 + i, e^x is about 2.2e308: the cosine brings it down
  // to 1.2e308, while the sine leaves 1.9e308, beyond the greatest number. At -720 both parts are
  // subnormal and no status is named.
  ExpectAnswers(
      {"nuvsExp_64fc_A53", "nuvsExp_64fc_A50"},
      {
          {{0x3ff0000000000000, 0x3ff0000000000000}, {0x3ff77fc5377c5a96, 0x40024c80edc62064}},
          {{0x3fe0000000000000, 0xc0c3880000000000}, {0xbff91e0f4c72fa3d, 0x3fe01fba26c226e1}},
          {{0x4080000000000000, 0x3ff0000000000000}, {0x6e0b5104d38988ae, 0x6e15457da469efc2}},
          {{0x0000000000000000, 0x4202a05f20000000}, {0x3febf098901c931a, 0xbfdf334c7896a4e3}},
          {{0xc086800000000000, 0x3ff0000000000000}, {0x000000052ca9a4c3, 0x000000080f0a3544}},
          // e^x, but not its product with the sine, is infinite, and the other way round.
          {{0x408f400000000000, 0x01a56e1fc2f8f359}, {0x7ff0000000000000, 0x5bd158d3878a2f84}, 12},
          {{0x4086300000000000, 0x3ff0000000000000}, {0x7fe57c636cf4f5f8, 0x7ff0000000000000}, 12},
      });
  // The last two rows multiply e^-30 and e^-511 by a sine of 1e-300. The first product, about
  // 9.4e-314, is still a subnormal number, the second is far below the least one and becomes a
  // positive zero, and neither row names a warning.
  ExpectAnswers(
      "nuvsExp_64fc_A53",
      {
          {{0xbff0000000000000, 0x4000000000000000}, {0xbfc39883a62d5ddc, 0x3fd568a44dad4c12}},
          {{0x407ff00000000000, 0x3ff0000000000000}, {0x6df4192cfcfdc3e9, 0x6dff4d22ed6639e0}},
          {{0x3ff0000000000000, 0x4080000000000000}, {0xc005ad699c4b7bce, 0x3fcbaaec7775d7a5}},
          // A subnormal part, and one that vanishes.
          {{0xc03e000000000000, 0x01a56e1fc2f8f359}, {0x3d3a56e0c2ac7f75, 0x0000000468ea1241}},
          {{0xc07ff00000000000, 0x01a56e1fc2f8f359}, {0x11db8732c7342422, 0x0000000000000000}},
      });
}

}  // namespace
}  // namespace nuvaq
