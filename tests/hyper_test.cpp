// Known answers of the hyperbolic functions of real arrays.
#include <gtest/gtest.h>

#include <bit>

#include "hyper/scalar.h"
#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

// Fixes the exact bits that sinh, cosh and tanh give for chosen arguments, first through the named
// array functions and then through the scalar routines that cover the whole domain. Rows give the
// argument's bits, the result's bits and, where a warning is due, the status. A table shared by
// several names holds where those methods agree bit for bit, and results that depend on the
// accuracy stand in tables of their own. Many arguments come in neighbouring pairs on both sides
// of a change of method, so a moved limit or a jump between two pieces shows up as a changed last
// digit.
TEST(Sinh32f, SpecialAndLargeArguments) {
  // An infinite argument gives infinity without a warning, while a finite one whose result is too
  // large gives the same infinity with the overflow status. The last finite case is near 89.416,
  // which is 129 ln 2. There e^x is already about 2^129, beyond a float, though half of it still
  // fits, so the halving can't wait until e^x has been formed as a float. A signalling NaN comes
  // back quiet with its payload: 0x7f800001 becomes 0x7fc00001.
  ExpectAnswers({"nuvsSinh_32f_A24", "nuvsSinh_32f_A21", "nuvsSinh_32f_A11"},
                {
                    {{0x00000000}, {0x00000000}},
                    {{0x80000000}, {0x80000000}},
                    {{0x00000001}, {0x00000001}},
                    {{0x7f800000}, {0x7f800000}},
                    {{0xff800000}, {0xff800000}},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                    // Around the last arguments of the fast methods, and the last of all.
                    {{0x42aeac4e}, {0x7dffff34}},
                    {{0x42aeac4f}, {0x7dffffb4}},
                    {{0xc2aeac50}, {0xfe00001a}},
                    {{0x42b2d4fc}, {0x7f7fffec}},
                    {{0x42b2d4fd}, {0x7f800000}, nuvStatusOverflow},
                    {{0xff7fffff}, {0xff800000}, nuvStatusOverflow},
                });
}

// The argument 0xbf317218 is -ln 2, where the result can be worked out by hand: (1/2 - 2) / 2 =
// -0.75, or 0xbf400000. The pair near 0.0325 gives two neighbouring results, so the step from the
// plain series to the table leaves no gap. The largest negative subnormal comes back unchanged,
// since x^3/6 is far too small to count.
TEST(Sinh32f, ModerateArguments) {
  // Rounded correctly.
  ExpectAnswers("nuvsSinh_32f_A24", {
                                        {{0x807fffff}, {0x807fffff}},
                                        // Up to here no table is needed.
                                        {{0x3d051592}, {0x3d051b91}},
                                        {{0x3d051593}, {0x3d051b92}},
                                        {{0xbf317218}, {0xbf400000}},
                                        {{0x3f800000}, {0x3f966cfe}},
                                        {{0x40000000}, {0x40681e7b}},
                                        {{0x41200000}, {0x462c14ee}},
                                    });
  // At 10 this method ends one unit above the correctly rounded value. The true sinh is about
  // 11013.232875 and the midpoint between the two floats is about 11013.232910, so the error
  // needed to tip the rounding is tiny.
  ExpectAnswers("nuvsSinh_32f_A21", {
                                        {{0x807fffff}, {0x807fffff}},
                                        {{0x41200000}, {0x462c14ef}},
                                    });
  // The low accuracy is off even where sinh x is practically x. For 1e-30 the result is 684 units
  // too small, about 6 parts in 100,000, so small arguments mustn't be expected back unchanged
  // here.
  ExpectAnswers("nuvsSinh_32f_A11", {
                                        {{0x0da24260}, {0x0da23fb4}},  // 1e-30
                                        {{0x3f800000}, {0x3f966db7}},
                                    });
}

// The largest finite result belongs to an argument just below 1025 ln 2, about 710.476, and the
// very next double overflows. Signs are mixed on purpose: sinh is odd, so a negative argument must
// lead to the negative infinity.
TEST(Sinh64f, SpecialAndLargeArguments) {
  ExpectAnswers({"nuvsSinh_64f_A53", "nuvsSinh_64f_A50", "nuvsSinh_64f_A26"},
                {
                    {{0x0000000000000000}, {0x0000000000000000}},
                    {{0x8000000000000000}, {0x8000000000000000}},
                    {{0x800fffffffffffff}, {0x800fffffffffffff}},
                    {{0x7ff0000000000000}, {0x7ff0000000000000}},
                    {{0xfff0000000000000}, {0xfff0000000000000}},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0xfff8000000000123}, {0xfff8000000000123}},
                    {{0x40861d9a00000000}, {0x7fafe6d6fd5d9e28}},
                    {{0xc08633ce8fb9f87d}, {0xffeffffffffffd3b}},
                    {{0x408633ce8fb9f87e}, {0x7ff0000000000000}, nuvStatusOverflow},
                    {{0xffefffffffffffff}, {0xfff0000000000000}, nuvStatusOverflow},
                });
}

// Large arguments magnify their own spacing. The two near 669.8 are neighbours, 2^-43 apart, yet
// their results lie 622 units apart: 2^-43 is 512 units of 2^-52, times the result's significand
// of about 1.216. A gap of that size is therefore no sign of a change of method.
TEST(Sinh64f, ModerateArguments) {
  // Rounded correctly.
  ExpectAnswers("nuvsSinh_64f_A53", {
                                        // Up to here no table is needed.
                                        {{0x3fb0a2b23f3bab73}, {0x3fb0a5b1b2a46d0a}},
                                        {{0x3fb0a2b23f3bab74}, {0x3fb0a5b1b2a46d0b}},
                                        {{0xbfe0000000000000}, {0xbfe0acd00fe63b97}},
                                        {{0x3ff0000000000000}, {0x3ff2cd9fc44eb982}},
                                        {{0x4024000000000000}, {0x40c5829dced69992}},
                                        {{0x4084ee33ffffffff}, {0x7c4372faeeaca08d}},
                                        {{0x4084ee3400000000}, {0x7c4372faeeaca2fb}},
                                    });
  // The second argument lies directly below 0x40861d9a00000000 of the table for special arguments.
  // Its result is one unit under the correctly rounded one, which ends in 2b as the cosh table
  // shows, because sinh and cosh are the same double at this size.
  ExpectAnswers({"nuvsSinh_64f_A50", "nuvsSinh_64f_A26"},
                {
                    {{0x3ff0000000000000}, {0x3ff2cd9fc44eb982}},
                    {{0x40861d99ffffffff}, {0x7fafe6d6fd5d9a2a}},
                });
}

// Cosh is even, so both zeros and both infinities lose their sign, and a subnormal argument gives
// exactly 1. A NaN still keeps its sign, which an absolute value taken too early would drop.
// Overflow starts at the same argument as for sinh, since e^-x no longer matters there.
TEST(Cosh32f, SpecialAndLargeArguments) {
  ExpectAnswers({"nuvsCosh_32f_A24", "nuvsCosh_32f_A21", "nuvsCosh_32f_A11"},
                {
                    {{0x00000000}, {0x3f800000}},
                    {{0x80000000}, {0x3f800000}},
                    {{0x80000001}, {0x3f800000}},
                    {{0x7f800000}, {0x7f800000}},
                    {{0xff800000}, {0x7f800000}},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                    // Around the last argument of the fast methods, and the last of all.
                    {{0xc2aeac4d}, {0x7dfffeb4}},
                    {{0xc2aeac4e}, {0x7dffff34}},
                    {{0x42b2d4fc}, {0x7f7fffec}},
                    {{0x42b2d4fd}, {0x7f800000}, nuvStatusOverflow},
                    {{0xff7fffff}, {0x7f800000}, nuvStatusOverflow},
                });
}

// At -ln 2 the result is (1/2 + 2) / 2 = 1.25, or 0x3fa00000. At 10 the rounded result is one unit
// above that of sinh: the two true values differ by only e^-10, about 0.000045, but the midpoint
// between two floats falls between them.
TEST(Cosh32f, ModerateArguments) {
  // Rounded correctly.
  ExpectAnswers("nuvsCosh_32f_A24", {
                                        {{0x3f000000}, {0x3f90560c}},
                                        {{0xbf317218}, {0x3fa00000}},
                                        {{0x3f800000}, {0x3fc583ab}},
                                        {{0x41200000}, {0x462c14ef}},
                                        // The sum lies halfway but for a table's last part.
                                        {{0x3f2f95c8}, {0x3f9f4e77}},
                                    });
  // One unit above the correctly rounded 0x3f90560c.
  ExpectAnswers("nuvsCosh_32f_A21", {{{0x3f000000}, {0x3f90560d}}});
  // 84 units below the correctly rounded 0x3fc583ab.
  ExpectAnswers("nuvsCosh_32f_A11", {{{0x3f800000}, {0x3fc58357}}});
}

// At -707.7 the bits equal those of sinh for the positive argument, as e^-|x| is far below the
// last place. The negative arguments near the end of the range must still give positive results,
// including the infinity that comes with the overflow status.
TEST(Cosh64f, SpecialAndLargeArguments) {
  ExpectAnswers({"nuvsCosh_64f_A53", "nuvsCosh_64f_A50", "nuvsCosh_64f_A26"},
                {
                    {{0x8000000000000000}, {0x3ff0000000000000}},
                    {{0x0000000000000001}, {0x3ff0000000000000}},
                    {{0x7ff0000000000000}, {0x7ff0000000000000}},
                    {{0xfff0000000000000}, {0x7ff0000000000000}},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0xfff8000000000123}, {0xfff8000000000123}},
                    {{0xc0861d9a00000000}, {0x7fafe6d6fd5d9e28}},
                    {{0xc08633ce8fb9f87d}, {0x7feffffffffffd3b}},
                    {{0x408633ce8fb9f87e}, {0x7ff0000000000000}, nuvStatusOverflow},
                    {{0xffefffffffffffff}, {0x7ff0000000000000}, nuvStatusOverflow},
                });
}

// At 10 the double still tells sinh from cosh: the results end in ced69992 and d053712d. Dropping
// e^-x at this size would be visible here, although the float results are only one unit apart.
TEST(Cosh64f, ModerateArguments) {
  // Rounded correctly.
  ExpectAnswers("nuvsCosh_64f_A53", {
                                        {{0xbfe0000000000000}, {0x3ff20ac1862ae8d0}},
                                        {{0x3ff0000000000000}, {0x3ff8b07551d9f550}},
                                        {{0x4024000000000000}, {0x40c5829dd053712d}},
                                        {{0x40861d99ffffffff}, {0x7fafe6d6fd5d9a2b}},
                                        // The sum lies halfway but for a table's last part.
                                        {{0x3fe5e9bb85048e6a}, {0x3ff3e67afb51ff89}},
                                    });
  // One unit below the correctly rounded result for the same argument, which ends in 2b.
  ExpectAnswers("nuvsCosh_64f_A50", {{{0x40861d99ffffffff}, {0x7fafe6d6fd5d9a2a}}});
  // The error here is 436 units, so only the leading digits agree with the correctly rounded
  // table.
  ExpectAnswers("nuvsCosh_64f_A26", {{{0xbfe0000000000000}, {0x3ff20ac1862ae71c}}});
}

// Rounded correctly.
TEST(HyperbolicScalars, WholeDomain) {
  // Bit patterns of both widths share the 64-bit members, so one type serves both tables. The
  // status applies to sinh and cosh alike, because they overflow at the same arguments.
  struct Row {
    uint64_t x, sinh, cosh;
    NuvStatus status = nuvStatusOk;
  };
  // The pair near 21.4876 lies around 31 ln 2, where e^x/2 is about 2^30 and e^-x/2 about 2^-32.
  // Doubles just below 2^30 are 2^-23 apart, so the smaller term is lost and both columns hold the
  // same bits. At 2^-53, sinh returns its argument and cosh is exactly 1.
  const Row rows64[] = {
      {0x8000000000000000, 0x8000000000000000, 0x3ff0000000000000},
      {0x0000000000000001, 0x0000000000000001, 0x3ff0000000000000},
      {0x3ca0000000000000, 0x3ca0000000000000, 0x3ff0000000000000},
      {0x3f9bdb8cdadbe11f, 0x3f9bdc6e0f2c2d71, 0x3ff001840c20a040},
      {0x3f9bdb8cdadbe120, 0x3f9bdc6e0f2c2d72, 0x3ff001840c20a040},
      {0x3fb999999999999a, 0x3fb9a487337b59b3, 0x3ff0147f40224b38},
      {0xbff0000000000000, 0xbff2cd9fc44eb982, 0x3ff8b07551d9f550},
      {0x4014000000000000, 0x40528d0166f07374, 0x40528d6fcbeff3aa},
      {0x40357cd0e702681f, 0x41cfffffffffffe9, 0x41cfffffffffffe9},
      {0x40357cd0e7026820, 0x41d0000000000004, 0x41d0000000000004},
      {0xc059000000000000, 0xc8e3494a9b171bf5, 0x48e3494a9b171bf5},
      {0xc08633ce8fb9f87e, 0xfff0000000000000, 0x7ff0000000000000, nuvStatusOverflow},
  };
  for (const auto& [x, sinh, cosh, status] : rows64) {
    // Left without a value on purpose or not, it is read after each call, so the routines must
    // store a result even when they report overflow.
    double y;
    EXPECT_EQ(SinhSpecial64f(std::bit_cast<double>(x), y), status) << std::hex << x;
    // Comparing bits rather than values tells -0 from +0. This has to happen before the call for
    // cosh, which writes to the same variable.
    EXPECT_EQ(std::bit_cast<uint64_t>(y), sinh) << std::hex << x;
    EXPECT_EQ(CoshSpecial64f(std::bit_cast<double>(x), y), status) << std::hex << x;
    EXPECT_EQ(std::bit_cast<uint64_t>(y), cosh) << std::hex << x;
  }
  const Row rows32[] = {
      {0x80000001, 0x80000001, 0x3f800000}, {0x3cdedc67, 0x3cdee371, 0x3f800c20},
      {0xc0a00000, 0xc294680b, 0x42946b7e}, {0x41abe687, 0x4e7ffff9, 0x4e7ffff9},
      {0x42b2d4fc, 0x7f7fffec, 0x7f7fffec}, {0x42b2d4fd, 0x7f800000, 0x7f800000, nuvStatusOverflow},
  };
  for (const auto& [x, sinh, cosh, status] : rows32) {
    // The pattern must be narrowed first, since std::bit_cast accepts only types of equal size.
    const float x32 = std::bit_cast<float>(static_cast<uint32_t>(x));
    float y;
    EXPECT_EQ(SinhSpecial32f(x32, y), status) << std::hex << x;
    EXPECT_EQ(std::bit_cast<uint32_t>(y), sinh) << std::hex << x;
    EXPECT_EQ(CoshSpecial32f(x32, y), status) << std::hex << x;
    EXPECT_EQ(std::bit_cast<uint32_t>(y), cosh) << std::hex << x;
  }
}

// Tanh has no overflow: every large argument, infinities included, gives 1 with the argument's
// sign and no warning.
TEST(Tanh32f, SpecialValues) {
  ExpectAnswers({"nuvsTanh_32f_A24", "nuvsTanh_32f_A21", "nuvsTanh_32f_A11"},
                {
                    {{0x00000000}, {0x00000000}},
                    {{0x80000000}, {0x80000000}},
                    {{0x41200000}, {0x3f800000}},
                    {{0xff7fffff}, {0xbf800000}},
                    {{0x7f800000}, {0x3f800000}},
                    {{0xff800000}, {0xbf800000}},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                });
  // At 2^-12 the cubic term takes away 2^-36/3. That is less than 2^-37, half the spacing of the
  // floats just below, so the argument itself is the rounded result.
  ExpectAnswers({"nuvsTanh_32f_A24", "nuvsTanh_32f_A21"}, {
                                                              {{0x80000001}, {0x80000001}},
                                                              {{0x007fffff}, {0x007fffff}},
                                                              {{0x39800000}, {0x39800000}},
                                                          });
  // From here on the low accuracy gives 1.
  ExpectAnswers("nuvsTanh_32f_A11", {{{0x40a00000}, {0x3f800000}}, {{0xc0a00000}, {0xbf800000}}});
}

// Below 10 the fast path must already have reached 1, or the results would jump there. It has: 1 -
// tanh 10 is about 4e-9, well under the 3e-8 that rounding to 1 allows. At 5 the distance from 1
// is still 1523 units of 2^-24.
TEST(Tanh32f, Pieces) {
  // Rounded correctly.
  ExpectAnswers("nuvsTanh_32f_A24", {
                                        {{0x3d5fffff}, {0x3d5fc6e6}},
                                        {{0x3d600000}, {0x3d5fc6e7}},
                                        {{0x3f000000}, {0x3eec9a9f}},
                                        {{0xbf800000}, {0xbf42f7d6}},
                                        {{0x40a00000}, {0x3f7ffa0d}},
                                        {{0x411fffff}, {0x3f800000}},
                                    });
  ExpectAnswers("nuvsTanh_32f_A21", {{{0x3f000000}, {0x3eec9aa0}}});
}

// From 24 on the result is 1 in all three methods. Unlike for floats, even the lowest accuracy
// returns small arguments such as 1e-9 unchanged.
TEST(Tanh64f, SpecialValues) {
  ExpectAnswers({"nuvsTanh_64f_A53", "nuvsTanh_64f_A50", "nuvsTanh_64f_A26"},
                {
                    {{0x0000000000000000}, {0x0000000000000000}},
                    {{0x8000000000000000}, {0x8000000000000000}},
                    {{0x8000000000000001}, {0x8000000000000001}},
                    {{0x000fffffffffffff}, {0x000fffffffffffff}},
                    {{0x3e112e0be826d695}, {0x3e112e0be826d695}},  // 1e-9
                    {{0x4038000000000000}, {0x3ff0000000000000}},
                    {{0xffefffffffffffff}, {0xbff0000000000000}},
                    {{0x7ff0000000000000}, {0x3ff0000000000000}},
                    {{0xfff0000000000000}, {0xbff0000000000000}},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0xfff8000000000123}, {0xfff8000000000123}},
                });
}

// The pieces meet at 0.1875, where neighbouring arguments give neighbouring results. At 16 the
// result is 228 units of 2^-53 below 1, which matches 2e^-32.
TEST(Tanh64f, Pieces) {
  // Rounded correctly.
  ExpectAnswers("nuvsTanh_64f_A53", {
                                        {{0x3fc7ffffffffffff}, {0x3fc7b8ff903bf775}},
                                        {{0x3fc8000000000000}, {0x3fc7b8ff903bf776}},
                                        {{0xbfc0000000000000}, {0xbfbfd5992bc4b835}},
                                        {{0x3fd0000000000000}, {0x3fcf597ea69a1c86}},
                                        {{0x4000000000000000}, {0x3feed9505e1bc3d4}},
                                        {{0x4008000000000000}, {0x3fefd77d111a0b00}},
                                        {{0x4030000000000000}, {0x3fefffffffffff1c}},
                                        {{0x4037ffffffffffff}, {0x3ff0000000000000}},
                                    });
  // One unit too high just below 0.1875. The lowest accuracy is about 3.2 million units too high
  // there but only 11 at 0.1875 itself, so its result falls although the argument rises.
  ExpectAnswers("nuvsTanh_64f_A50", {{{0x3fc7ffffffffffff}, {0x3fc7b8ff903bf776}}});
  // The terms left out show at the pieces' ends.
  ExpectAnswers("nuvsTanh_64f_A26", {
                                        {{0x3fc7ffffffffffff}, {0x3fc7b8ff906c543b}},
                                        {{0x3fc8000000000000}, {0x3fc7b8ff903bf781}},
                                    });
}

}  // namespace
}  // namespace nuvaq
