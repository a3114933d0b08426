// Known answers of the powers of real numbers.
#include <gtest/gtest.h>

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstdint>
#include <vector>

#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

// Rows hold bit patterns as 64-bit integers for either format, so a binary32 pattern sits in the
// low half with zeros above it. A double passed here is first rounded to float, which lets one
// table of doubles serve both formats.
constexpr uint64_t Bits32(float x) { return std::bit_cast<uint32_t>(x); }
constexpr uint64_t Bits64(double x) { return std::bit_cast<uint64_t>(x); }

// All three accuracies must return the same bits for these rows. An answer on which the methods
// differ in the last place belongs in a call that names one function, as in the tests of each
// accuracy.
void ExpectPow32(const std::vector<KnownAnswer>& rows) {
  ExpectAnswers({"nuvsPow_32f_A24", "nuvsPow_32f_A21", "nuvsPow_32f_A11"}, rows);
}
void ExpectPow64(const std::vector<KnownAnswer>& rows) {
  ExpectAnswers({"nuvsPow_64f_A53", "nuvsPow_64f_A50", "nuvsPow_64f_A26"}, rows);
}

// The functions that raise to one exponent get rows of their own, because for some exponents they
// follow other rules for zeros, infinities and status than the functions above.
void ExpectPowx32(const std::vector<KnownAnswer>& rows) {
  ExpectAnswers({"nuvsPowx_32f_A24", "nuvsPowx_32f_A21", "nuvsPowx_32f_A11"}, rows);
}
void ExpectPowx64(const std::vector<KnownAnswer>& rows) {
  ExpectAnswers({"nuvsPowx_64f_A53", "nuvsPowx_64f_A50", "nuvsPowx_64f_A26"}, rows);
}

// What does not depend on the format, as binary64 numbers.
struct SpecialPower {
  double x, y, power;
  // A row without a status expects success. Overflow counts as success: 2 to the 10000 gives
  // infinity with nuvStatusOk, while 0 to the -1 gives infinity with nuvStatusDomain.
  NuvStatus status = nuvStatusOk;
};
// A row must still hold after its operands are rounded to binary32. 0x1p-140 is subnormal there
// but not zero, so infinity to that power stays infinity instead of becoming 1. 10001 stays odd,
// so -2 to it keeps its sign. The sign of a NaN counts as well, since bits are compared: -NAN has
// its sign bit set.
const SpecialPower kSpecialPowers[] = {
    {1, NAN, 1},
    {NAN, 0, 1},
    {NAN, -0.0, 1},
    {0, 0, 1},
    {INFINITY, 0, 1},
    {1, -INFINITY, 1},
    {-1, INFINITY, 1},
    {-1, -INFINITY, 1},
    {-1, 3, -1},
    {-1, 0x1p60, 1},
    {-1, 0.5, -NAN, nuvStatusDomain},
    {-8, 0.3, -NAN, nuvStatusDomain},
    {-8, 3, -512},
    {-8, -2, 0.015625},
    {0, -1, INFINITY, nuvStatusDomain},
    {-0.0, -3, -INFINITY, nuvStatusDomain},
    {-0.0, -2, INFINITY, nuvStatusDomain},
    {-0.0, -0.5, INFINITY, nuvStatusDomain},
    {-0.0, -INFINITY, INFINITY, nuvStatusDomain},
    {-0.0, 3, -0.0},
    {-0.0, 2, 0},
    {-0.0, INFINITY, 0},
    {0.5, INFINITY, 0},
    {-0.5, -INFINITY, INFINITY},
    {2, -INFINITY, 0},
    {-2, INFINITY, INFINITY},
    {INFINITY, 0x1p-140, INFINITY},
    {INFINITY, -0x1p-140, 0},
    {-INFINITY, 3, -INFINITY},
    {-INFINITY, -3, -0.0},
    {-INFINITY, 2, INFINITY},
    {-INFINITY, -0.5, 0},
    {-INFINITY, -INFINITY, 0},
    {2, 10000, INFINITY},
    {-2, 10001, -INFINITY},
    {-2, -10001, -0.0},
    {1e30, 1e30, INFINITY},
    {1e-30, 1e30, 0},
};

TEST(Power, OfSpecialOperands) {
  for (const auto& [x, y, power, status] : kSpecialPowers) {
    ExpectPow32({{{Bits32(x), Bits32(y)}, {Bits32(power)}, status}});
    ExpectPow64({{{Bits64(x), Bits64(y)}, {Bits64(power)}, status}});
  }
}

TEST(PowerOfOneExponent, OfSpecialOperands) {
  for (const auto& [x, y, power, status] : kSpecialPowers) {
    // For these exponents the answers above do not carry over. Zero to the -1 reports
    // nuvStatusSingularity instead of nuvStatusDomain, a negative number to the 0.5 gives a NaN
    // without the sign bit, and -3 depends on the accuracy. ExpectFixedPowers states what holds
    // for such exponents.
    const double with_other_rules[] = {-3, -2, -1, -0.5, 0.5};
    // A NaN exponent equals nothing in the list, so the row with one is still tested.
    if (std::ranges::count(with_other_rules, y) != 0) continue;
    ExpectPowx32({{{Bits32(x), Bits32(y)}, {Bits32(power)}, status}});
    ExpectPowx64({{{Bits64(x), Bits64(y)}, {Bits64(power)}, status}});
  }
}

// The first operand's, if it is one.
TEST(Power, OfNans) {
  // A signalling NaN comes back with its quiet bit 0x00400000 set and its sign and payload kept:
  // 0x7fa00005 becomes 0x7fe00005. In the last row the base is negative, yet the NaN exponent
  // decides and no domain error is expected.
  ExpectPow32({
      {{0x7fc00005, Bits32(2)}, {0x7fc00005}},
      {{0x7fa00005, 0xffc00007}, {0x7fe00005}},
      {{Bits32(-2), 0x7fa00007}, {0x7fe00007}},
  });
  // The quiet bit is 0x0008000000000000 here. Zero to a NaN is that NaN, unlike 1 to a NaN, which
  // is 1 in the table above.
  ExpectPow64({
      {{0x7ff8000000000005, Bits64(2)}, {0x7ff8000000000005}},
      {{0xfff4000000000005, 0x7ff8000000000007}, {0xfffc000000000005}},
      {{Bits64(0), 0x7ff4000000000007}, {0x7ffc000000000007}},
  });
}

TEST(Power32f, NearTheEndsOfTheRange) {
  // The rows pass both ends of the format. 2^128 overflows to infinity, 2^-127 is the subnormal
  // 0x00400000, and 2^-150 lies halfway between zero and the smallest number and goes to the even
  // one, zero. An odd exponent keeps the sign even when the result underflows: 0x80000001 cubed is
  // -0.0. 16777215 is the largest odd number in binary32.
  ExpectPow32({
      {{Bits32(2), Bits32(125.5)}, {0x7e3504f3}},
      {{Bits32(2), Bits32(-125.5)}, {0x00b504f3}},
      {{Bits32(2), Bits32(127)}, {0x7f000000}},
      {{Bits32(2), Bits32(128)}, {0x7f800000}},
      {{Bits32(3), Bits32(80.7f)}, {0x7f6fee0c}},
      {{0x7f7fffff, Bits32(1)}, {0x7f7fffff}},
      {{0x7f7fffff, Bits32(-1)}, {0x00200000}},
      {{Bits32(2), Bits32(-126)}, {0x00800000}},
      {{Bits32(2), Bits32(-127)}, {0x00400000}},
      {{Bits32(3), Bits32(-80)}, {0x0049ab73}},
      {{Bits32(3), Bits32(-90)}, {0x00000052}},
      {{Bits32(3), Bits32(-94)}, {0x00000001}},
      {{Bits32(2), Bits32(-150)}, {0x00000000}},
      {{Bits32(-2), Bits32(-149)}, {0x80000001}},
      {{0x00000001, Bits32(1)}, {0x00000001}},
      {{0x00000001, Bits32(-1)}, {0x7f800000}},
      {{0x00000001, Bits32(0.5)}, {0x1a3504f3}},
      {{0x80000001, Bits32(3)}, {0x80000000}},
      {{0xbf800001, Bits32(16777215)}, {0xc0ec7322}},
      {{0x3f800001, Bits32(1e30f)}, {0x7f800000}},
      // ...77f.3, but binary32 steps lead to ...780.
      {{0x3fdfdeb2, 0xc31caa43}, {0x00643780}},
  });
}

TEST(Power64f, NearTheEndsOfTheRange) {
  // 2^-1074.5 is 0.71 of the smallest subnormal and rounds up to it, while -0.5 to the 1075 is
  // exactly half of it and goes to even, here -0.0. 2^53 is even, so the last power of -0.5 loses
  // the sign.
  ExpectPow64({
      {{Bits64(2), Bits64(1021.5)}, {0x7fc6a09e667f3bcd}},
      {{Bits64(2), Bits64(1023)}, {0x7fe0000000000000}},
      {{Bits64(-2), Bits64(1023)}, {0xffe0000000000000}},
      {{Bits64(2), Bits64(1024)}, {0x7ff0000000000000}},
      {{Bits64(-10), Bits64(401)}, {0xfff0000000000000}},
      {{Bits64(2), Bits64(-1074)}, {0x0000000000000001}},
      {{Bits64(2), Bits64(-1074.5)}, {0x0000000000000001}},
      {{Bits64(-0.5), Bits64(1075)}, {0x8000000000000000}},
      {{0x0000000000000001, Bits64(1)}, {0x0000000000000001}},
      {{0x0000000000000001, Bits64(0.5)}, {0x1e60000000000000}},
      {{0x8000000000000001, Bits64(3)}, {0x8000000000000000}},
      {{Bits64(-0.5), Bits64(0x1p53)}, {0x0000000000000000}},
      // Rounded twice: ...c54.64 becomes ...c54.5 and that ...c54.
      {{0x3ffa7f1d8b99a59b, 0xc095f2d02eb96987}, {0x000d791700eebc54}},
  });
}

TEST(Power32f, OfEachAccuracy) {
  // Exact: the logarithm of a power of two is.
  ExpectPow32({
      {{Bits32(1), Bits32(-3e38f)}, {Bits32(1)}},
      {{Bits32(10), Bits32(-0.0)}, {Bits32(1)}},
      {{Bits32(4), Bits32(0.5)}, {Bits32(2)}},
      {{Bits32(0.25), Bits32(1.5)}, {Bits32(0.125)}},
  });
  // Both long products come close to e^64, but not to the same number. With the second term of the
  // logarithm the exponents of e are 64 - 2^-18 and 64 + 2^-19, which sets the results 61 units
  // apart. A logarithm cut off after its first term would make them equal.
  ExpectAnswers("nuvsPow_32f_A24", {
                                       {{Bits32(10), Bits32(2)}, {Bits32(100)}},
                                       {{Bits32(7), Bits32(3)}, {Bits32(343)}},
                                       {{0x3f800001, Bits32(0x1p29)}, {0x6da12c99}},
                                       {{0x3f7fffff, Bits32(-0x1p30)}, {0x6da12cd6}},
                                       {{0x00000001, Bits32(-0.5)}, {0x64b504f3}},
                                   });
  // The last base is the largest subnormal, 2^-126 (1 - 2^-23). Its exponent field is zero, so the
  // field alone does not give the logarithm. The root is 2^-63 (1 - 2^-24), the number just below
  // a power of two.
  ExpectAnswers("nuvsPow_32f_A21", {
                                       {{Bits32(0.75), Bits32(0.75)}, {0x3f4e5143}},
                                       {{0x4a1cebc9, Bits32(2)}, {0x54c0606d}},
                                       {{0x7f7fffff, 0x3f666666}, {0x79130877}},
                                       {{0x3f7c750f, 0xc5ae073c}, {0x777924d1}},
                                       {{0x007fffff, Bits32(0.5)}, {0x1fffffff}},
                                   });
  // The rows fix the error of this method, not the best answer. 10 squared is expected 34 units
  // above 100, or 2.6e-6 of it. The last row comes out 54 units of 2^-24 below 1, although the
  // true power rounds to 1.
  ExpectAnswers("nuvsPow_32f_A11", {
                                       {{Bits32(0.75), Bits32(0.75)}, {0x3f4e5146}},
                                       {{Bits32(10), Bits32(2)}, {0x42c80022}},
                                       {{0x6c86bd1c, 0xb9b496f1}, {0x3f7a8de2}},
                                       {{0x1f69766a, 0x3fe5bff3}, {0x05eca0f1}},
                                       // Just below 1 the last step of the table begins.
                                       {{Bits32(2), Bits32(-1e-30f)}, {0x3f7fffca}},
                                   });
}

TEST(Power64f, OfEachAccuracy) {
  ExpectPow64({
      {{Bits64(1), Bits64(-1e300)}, {Bits64(1)}},
      {{Bits64(10), Bits64(-0.0)}, {Bits64(1)}},
      {{Bits64(2), Bits64(10)}, {Bits64(1024)}},
      {{Bits64(0.25), Bits64(2.5)}, {Bits64(0.03125)}},
  });
  // At this accuracy 10 squared is exactly 100. The second row magnifies the error of the
  // logarithm by 2^52, and the third starts from the smallest subnormal.
  ExpectAnswers(
      "nuvsPow_64f_A53",
      {
          {{Bits64(10), Bits64(2)}, {Bits64(100)}},
          {{Bits64(1 + 0x1p-52), Bits64(0x1p52)}, {0x4005bf0a8b145769}},
          {{0x0000000000000001, Bits64(0.7)}, {0x10f2611186bae720}},
          {{Bits64(1.02), Bits64(-1.7)}, {0x3feef0cf9ee674db}},
          // Between two steps below 1 the exponent's rest is rounded down.
          {{Bits64(0x1.59401c3c6b08p-1), Bits64(0x1.661132d6170f8p-6)}, {0x3fefb9c0ffe01ffc}},
      });
  // The same operands as above, each one unit away from the answer of A53: the first two lower,
  // the last higher. A change that makes the two accuracies alike shows here.
  ExpectAnswers("nuvsPow_64f_A50",
                {
                    {{Bits64(1 + 0x1p-52), Bits64(0x1p52)}, {0x4005bf0a8b145768}},
                    {{0x0000000000000001, Bits64(0.7)}, {0x10f2611186bae71f}},
                    {{Bits64(1.02), Bits64(-1.7)}, {0x3feef0cf9ee674dc}},
                });
  // 10 squared is expected as 100.000000123, off by about 1.2e-9 of its value. An exact 100 would
  // mean that another method had run.
  ExpectAnswers("nuvsPow_64f_A26", {
                                       {{Bits64(10), Bits64(2)}, {0x4059000000841f30}},
                                       {{0x0000000000000001, Bits64(0.7)}, {0x10f2611187640e47}},
                                       {{Bits64(1.02), Bits64(-1.7)}, {0x3feef0cf9fed503b}},
                                   });
}

// Rows of x, y and the power, as binary64 numbers.
void ExpectFixedPowers(std::initializer_list<std::string_view> functions32,
                       std::initializer_list<std::string_view> functions64,
                       const std::vector<SpecialPower>& rows) {
  // The callers name the functions, because accuracies that agree on one exponent part on another.
  // Each row runs in both formats. 1e200 becomes infinity and 1e-200 zero in binary32, so such
  // rows fit only where that does not alter the answer.
  for (const auto& [x, y, power, status] : rows) {
    ExpectAnswers(functions32, {{{Bits32(x), Bits32(y)}, {Bits32(power)}, status}});
    ExpectAnswers(functions64, {{{Bits64(x), Bits64(y)}, {Bits64(power)}, status}});
  }
}

// A square root keeps -0.0, where the general power would give 0. An exponent of 1.5 takes minus
// infinity for a domain error, where the general rules for the powers of minus infinity report
// none. With the products, 1e-200 to the -2 reports a singularity even in binary64, because the
// square underflows to zero before the reciprocal is taken.
TEST(PowerOfOneExponent, OfExponentsWithTheirOwnKernels) {
  ExpectFixedPowers({"nuvsPowx_32f_A24", "nuvsPowx_32f_A21", "nuvsPowx_32f_A11"},
                    {"nuvsPowx_64f_A53", "nuvsPowx_64f_A50", "nuvsPowx_64f_A26"},
                    {
                        {NAN, -0.0, 1},
                        {-0.0, 1, -0.0},
                        {-3, 2, 9},
                        {-0.0, -1, -INFINITY, nuvStatusSingularity},
                        {-4, -1, -0.25},
                        {-0.0, 0.5, -0.0},
                        {-4, 0.5, NAN, nuvStatusDomain},
                        {0, -0.5, INFINITY, nuvStatusSingularity},
                        {-INFINITY, 1.5, NAN, nuvStatusDomain},
                        {-0.0, 1.5, 0},
                    });
  // Products and reciprocals of products, where high accuracy has its general method.
  ExpectFixedPowers({"nuvsPowx_32f_A21", "nuvsPowx_32f_A11"},
                    {"nuvsPowx_64f_A50", "nuvsPowx_64f_A26"},
                    {
                        {-2, 9, -512},
                        {-3, 7, -2187},
                        {-1e200, 3, -INFINITY},
                        {-2, -3, -0.125},
                        {2, -4, 0.0625},
                        {-0.0, -3, -INFINITY, nuvStatusSingularity},
                        {1e-200, -2, INFINITY, nuvStatusSingularity},
                        {1e200, -2, 0},
                    });
  // High accuracy reports nuvStatusDomain for -0.0 to the -3, where the products above report
  // nuvStatusSingularity. 1 / 3. is not exactly a third: 8 to it still rounds to 2, but for -8 it
  // is just an exponent that is not whole.
  ExpectFixedPowers({"nuvsPowx_32f_A24"}, {"nuvsPowx_64f_A53"},
                    {
                        {-2, 9, -512},
                        {-0.0, -3, -INFINITY, nuvStatusDomain},
                        {8, 1 / 3., 2},
                        {-8, 1 / 3., -NAN, nuvStatusDomain},
                    });
  // Low accuracy treats -0.0 and minus infinity to the 1 / 3. as an odd root does, with the sign
  // kept, and squares that sign away for 2 / 3. A finite negative base to the -2 / 3. is still a
  // domain error.
  ExpectFixedPowers({"nuvsPowx_32f_A11"}, {"nuvsPowx_64f_A26"},
                    {
                        {-0.0, 1 / 3., -0.0},
                        {-INFINITY, 1 / 3., -INFINITY},
                        {-0.0, -1 / 3., -INFINITY, nuvStatusSingularity},
                        {-INFINITY, 2 / 3., INFINITY},
                        {-8, -2 / 3., -NAN, nuvStatusDomain},
                    });
  // From the left: x (x (x x)) is not the square's square. A copy keeps a signalling NaN.
  ExpectAnswers("nuvsPowx_32f_A21", {
                                        {{Bits32(1.3f), Bits32(4)}, {0x4036ca56}},
                                        {{0x7fa00005, Bits32(1)}, {0x7fa00005}},
                                        {{0x7fa00005, Bits32(2)}, {0x7fe00005}},
                                        {{Bits32(0x1p64), Bits32(-2)}, {0}},  // for 2^-128
                                    });
  // The square of 2^512 overflows to infinity, so its reciprocal is 0, although 2^-1024 itself is
  // a subnormal number. The power -1 of -3 must equal a plain division.
  ExpectAnswers("nuvsPowx_64f_A50", {
                                        {{Bits64(1.1), Bits64(4)}, {0x3ff76cf41f212d7a}},
                                        {{Bits64(-3), Bits64(-1)}, {Bits64(-1 / 3.)}},
                                        {{Bits64(0x1p512), Bits64(-2)}, {0}},  // for 2^-1024
                                    });
}

TEST(PowerOfOneExponent32f, OfEachAccuracy) {
  // The row of 0x007fffff shows the effect of one bit in x. The square root of 2 is 11863283.20
  // units in the last place. As x falls short of 2^-126 by 2^-23 of it, the power -0.25 adds 0.35
  // unit, and 11863283.56 rounds up to end in f4 rather than f3.
  ExpectPowx32({
      {{Bits32(1), Bits32(-1e30f)}, {Bits32(1)}},
      {{Bits32(7), 0x80000001}, {Bits32(1)}},
      {{Bits32(16), Bits32(0.25)}, {Bits32(2)}},
      {{Bits32(2), Bits32(127)}, {0x7f000000}},
      {{Bits32(-2), Bits32(151)}, {0xff800000}},
      {{Bits32(2), Bits32(-149)}, {0x00000001}},
      {{0x7f7fffff, Bits32(0.25)}, {0x4f800000}},
      {{0x007fffff, Bits32(-0.25)}, {0x4f3504f4}},
      {{Bits32(-0.5), Bits32(1075)}, {0x80000000}},
  });
  ExpectAnswers("nuvsPowx_32f_A24", {
                                        {{Bits32(10), Bits32(0.3f)}, {0x3fff64c2}},
                                        {{Bits32(1.01f), Bits32(1000)}, {0x46a3bdea}},
                                        // Medium accuracy is two units off.
                                        {{0x3fc9194d, Bits32(1.5)}, {0x3ffc102a}},
                                    });
  ExpectAnswers("nuvsPowx_32f_A21", {
                                        {{Bits32(0.995f), Bits32(30.5)}, {0x3f5bb500}},
                                        {{Bits32(2), Bits32(93.4f)}, {0x6e28e5b0}},
                                        {{Bits32(1.01f), Bits32(1000)}, {0x46a3bdeb}},
                                    });
  // 0x42fbe595 is about 125.95, and the two signs of it take the power of 2 close to the largest
  // and the smallest normal number.
  ExpectAnswers("nuvsPowx_32f_A11", {
                                        {{Bits32(10), Bits32(0.3f)}, {0x3fff64be}},
                                        {{Bits32(2), 0x42fbe595}, {0x7e7701a3}},
                                        {{Bits32(2), 0xc2fbe595}, {0x0084a967}},
                                    });
}

TEST(PowerOfOneExponent64f, OfEachAccuracy) {
  // -2 to the -1031 is subnormal and keeps its sign: 2^43 times the smallest number. An exponent
  // of -2^-1074 must give exactly 1.
  ExpectPowx64({
      {{Bits64(1), Bits64(-1e300)}, {Bits64(1)}},
      {{Bits64(7), 0x8000000000000001}, {Bits64(1)}},
      {{Bits64(0.25), Bits64(2.5)}, {Bits64(0.03125)}},
      {{Bits64(-2), Bits64(1025)}, {0xfff0000000000000}},
      {{Bits64(2), Bits64(-1074)}, {0x0000000000000001}},
      {{Bits64(-2), Bits64(-1031)}, {0x8000080000000000}},
      {{0x0000000000000001, Bits64(0.25)}, {0x2f26a09e667f3bcd}},
      // Rounded once, unlike the power of two arrays.
      {{0x3ffa7f1d8b99a59b, 0xc095f2d02eb96987}, {0x000d791700eebc55}},
  });
  ExpectAnswers("nuvsPowx_64f_A53", {
                                        {{Bits64(10), Bits64(3)}, {Bits64(1000)}},
                                        {{Bits64(2), Bits64(1021.9)}, {0x7fcddb680117aa8e}},
                                        {{Bits64(3), Bits64(2.5)}, {0x402f2d4a45635640}},
                                    });
  ExpectAnswers("nuvsPowx_64f_A50", {
                                        {{Bits64(2), Bits64(1021.9)}, {0x7fcddb680117aa8d}},
                                        {{Bits64(3), Bits64(2.5)}, {0x402f2d4a4563563f}},
                                    });
  // 8 to the 11 is 2^33, but this method does not find it exactly. The expected number is 61.5
  // below 8589934592, about 2^-27 of it.
  ExpectAnswers("nuvsPowx_64f_A26", {
                                        {{Bits64(8), Bits64(11)}, {0x41fffffffc27dd72}},
                                        {{Bits64(3), Bits64(2.5)}, {0x402f2d4a41e169f0}},
                                    });
}

}  // namespace
}  // namespace nuvaq
