// Known answers of the inverse trigonometric functions of real arguments and of the argument.
#include <gtest/gtest.h>

#include "invtrig/scalar.h"
#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

// Fixes the exact bits of the arctangent of one and two arguments, the angle of a complex number,
// arcsine and arccosine. The two-argument tables are written once, as y, x and angle, and
// ExpectAngles runs each of them twice: as it stands for the arctangent, and with the operands
// exchanged for the complex argument, whose real part comes first. The other tables go straight to
// the named functions, except the last, which calls the scalar arcsine directly. The constants are
// bit patterns of doubles, because values alone couldn't tell -0 from +0 or one NaN from another.
constexpr uint64_t kZero = 0, kMinusZero = 0x8000000000000000;
constexpr uint64_t kOne = 0x3ff0000000000000, kMinusOne = 0xbff0000000000000;
constexpr uint64_t kInfinity = 0x7ff0000000000000, kMinusInfinity = 0xfff0000000000000;
// Each angle is the double nearest to the true one. The true values of pi/2 and its multiples
// aren't doubles: pi/2 itself lies about 0.276 units above this pattern, which decides several
// roundings in the tables below.
constexpr uint64_t kPi = 0x400921fb54442d18, kMinusPi = 0xc00921fb54442d18;
constexpr uint64_t kHalfPi = 0x3ff921fb54442d18, kMinusHalfPi = 0xbff921fb54442d18;
constexpr uint64_t kQuarterPi = 0x3fe921fb54442d18, kThreeQuarterPi = 0x4002d97c7f3321d2;
// The least positive subnormal, 2^-1074, and the largest finite double.
constexpr uint64_t kLeast = 1, kLargest = 0x7fefffffffffffff;

// Rows of y, x and the angle, for arctangents of two arrays and, the parts in their order, for
// arguments.
void ExpectAngles(std::initializer_list<std::string_view> atan2,
                  std::initializer_list<std::string_view> arg,
                  const std::vector<KnownAnswer>& rows) {
  ExpectAnswers(atan2, rows);
  // A copy is needed because the rows are const and the exchange is done in place.
  std::vector<KnownAnswer> parts = rows;
  // Only the operands change places. Results and status stay, since the angle is the same.
  for (KnownAnswer& row : parts) std::swap(row.operands[0], row.operands[1]);
  ExpectAnswers(arg, parts);
}

TEST(Atan2, SettlesAxesInfinitiesAndExtremeSizes) {
  // The sign of y picks the side and the sign of x picks the half, also when both are zeros: y =
  // -0 with x = -0 gives -pi. Two infinities count as equal sizes and give odd multiples of pi/4.
  // A NaN wins over an infinity. The rows of extreme sizes have quotients that can't be found
  // through sums of squares: 1 over the largest double gives the subnormal 2^-1024, and 2^-1022
  // over 2^-1074 is 2^52, whose angle lies one unit below pi/2.
  ExpectAngles({"nuvsAtan2_64f_A50", "nuvsAtan2_64f_A53", "nuvsAtan2_64f_A26"},
               {"nuvsArg_64fc_A50", "nuvsArg_64fc_A53", "nuvsArg_64fc_A26"},
               {
                   {{kZero, kZero}, {kZero}},
                   {{kMinusZero, kZero}, {kMinusZero}},
                   {{kZero, kMinusZero}, {kPi}},
                   {{kMinusZero, kMinusZero}, {kMinusPi}},
                   {{kMinusZero, kInfinity}, {kMinusZero}},
                   {{kZero, kMinusInfinity}, {kPi}},
                   {{kMinusZero, kMinusOne}, {kMinusPi}},
                   {{kOne, kMinusZero}, {kHalfPi}},
                   {{kMinusInfinity, kZero}, {kMinusHalfPi}},
                   {{kMinusInfinity, kMinusOne}, {kMinusHalfPi}},
                   {{kInfinity, kInfinity}, {kQuarterPi}},
                   {{kInfinity, kMinusInfinity}, {kThreeQuarterPi}},
                   {{kMinusOne, kInfinity}, {kMinusZero}},
                   {{kMinusOne, kMinusInfinity}, {kMinusPi}},
                   {{0x7ff0000000000001, kZero}, {0x7ff8000000000001}},
                   {{kInfinity, 0xfff8000000000002}, {0xfff8000000000002}},
                   {{kLeast, kOne}, {kLeast}},
                   {{kLeast, kMinusOne}, {kPi}},
                   {{kLeast, kLeast}, {kQuarterPi}},
                   {{kLargest, kLargest}, {kQuarterPi}},
                   {{0x7feb333333333333, 0x7fe8000000000000}, {0x3feb21510fb6fcf7}},
                   {{kOne, kLargest}, {0x0004000000000000}},
                   {{kOne, 0x3c30000000000000}, {kHalfPi}},
                   {{0x0010000000000000, kLeast}, {0x3ff921fb54442d17}},
                   // A subnormal x: the last entry of the table meets a larger quotient.
                   {{0x0350000000000000, 0x8000000000000002}, {0x3ff921fb54442d19}},
               });
  // Of two NaNs, the first part.
  for (const std::string_view function : {"nuvsAtan2_64f_A50", "nuvsArg_64fc_A50"}) {
    // This row can't go through ExpectAngles. Each function returns the NaN of its own first
    // operand, y for the arctangent and the real part for the argument, so exchanging the operands
    // would also change the expected result.
    ExpectAnswers(function, {{{0x7ff8000000000001, 0xfff8000000000002}, {0x7ff8000000000001}}});
  }
}

TEST(Atan2, SettlesAxesInfinitiesAndExtremeSizes32f) {
  // A subnormal result is the rounded quotient in units of 2^-149. One over two is half a unit and
  // goes to the even 0, while three over two is 1.5 units and goes to the even 2. With a negative
  // x the same tiny quotient vanishes beside pi. In the last row the quotient would be 2^276, far
  // beyond a float, and the angle is pi/2.
  ExpectAngles({"nuvsAtan2_32f_A21", "nuvsAtan2_32f_A24", "nuvsAtan2_32f_A11"},
               {"nuvsArg_32fc_A21", "nuvsArg_32fc_A24", "nuvsArg_32fc_A11"},
               {
                   {{0, 0}, {0}},
                   {{0x80000000, 0x80000000}, {0xc0490fdb}},
                   {{0x80000000, 0xbf800000}, {0xc0490fdb}},
                   {{0xc0a00000, 0x80000000}, {0xbfc90fdb}},
                   {{0x7f800000, 0x7f800000}, {0x3f490fdb}},
                   {{0xff800000, 0xff800000}, {0xc016cbe4}},
                   {{0xbf800000, 0x7f800000}, {0x80000000}},
                   {{0, 0x7f800001}, {0x7fc00001}},
                   // Subnormal results: the quotient's, a half to the even one.
                   {{1, 0x3f800000}, {1}},
                   {{1, 0x40000000}, {0}},
                   {{3, 0x40000000}, {2}},
                   {{1, 0xbf800000}, {0x40490fdb}},
                   {{1, 1}, {0x3f490fdb}},
                   {{0x00080000, 0x80080000}, {0x4016cbe4}},
                   {{1, 0x0f800000}, {0x25000000}},
                   {{0x7f000000, 1}, {0x3fc90fdb}},
               });
}

TEST(Atan2, KeepsItsLastBits) {
  // At 45 degrees this method ends one unit below the rounded pi/4, yet its result for three
  // quarters of pi is exact to the last bit.
  ExpectAngles(
      {"nuvsAtan2_32f_A21"}, {"nuvsArg_32fc_A21"},
      {{{0x3f800000, 0x3f800000}, {0x3f490fda}}, {{0xbf800000, 0xbf800000}, {0xc016cbe4}}});
  // The third row divides 2^-124 by 2^10. The quotient 2^-134 is 2^15 units of 2^-149, hence
  // 0x00008000. With the sign of x changed, only pi remains.
  ExpectAngles({"nuvsAtan2_32f_A24"}, {"nuvsArg_32fc_A24"},
               {
                   {{0x3f800000, 0x3f800000}, {0x3f490fdb}},
                   {{0x3f800000, 0xbf800000}, {0x4016cbe4}},
                   {{0x01800000, 0x44800000}, {0x00008000}},
                   {{0x01800000, 0xc4800000}, {0x40490fdb}},
                   {{0x01400000, 0x3f800000}, {0x01400000}},  // below the range of the fast method
               });
  // The first result is one unit above the one in the table for the higher accuracy below.
  ExpectAngles({"nuvsAtan2_64f_A50"}, {"nuvsArg_64fc_A50"},
               {
                   {{kOne, 0x4000000000000000}, {0x3fddac670561bb50}},
                   {{0x4000000000000000, kOne}, {0x3ff1b6e192ebbe44}},
                   {{kMinusOne, kMinusOne}, {0xc002d97c7f3321d2}},
               });
  // Rows two and three share y and the size of x, so their angles add up to pi before rounding,
  // and together they check both halves. In the last row 2^-1020 over 2^992 is 2^-2012, which
  // underflows to 0 without a warning.
  ExpectAngles({"nuvsAtan2_64f_A53"}, {"nuvsArg_64fc_A53"},
               {
                   {{kOne, 0x4000000000000000}, {0x3fddac670561bb4f}},
                   {{0x4008000000000000, 0x4000000000000000}, {0x3fef730bd281f69b}},
                   {{0x4008000000000000, 0xc000000000000000}, {0x400145385fa3af72}},
                   {{0x4008000000000000, 0xc010000000000000}, {0x4003fc176b7a8560}},
                   {{0x3fdc000000000000, kOne}, {0x3fda64eec3cc23fd}},  // a bound of two intervals
                   {{0x0030000000000000, 0x7df0000000000000}, {kZero}},
               });
}

// The distance from pi/2 is about 1/x, so the result becomes the rounded pi/2 once 1/x is small
// enough. For floats this holds at 2^26: the rounded pi/2 is 0.367 units above the true one, 1/x
// adds 0.125, and 0.492 still rounds back to it. For doubles it holds at 2^53, where the true
// value lies 0.276 - 0.5 = -0.224 units from the pattern.
TEST(Atan, ReachesHalfPi) {
  ExpectAnswers({"nuvsAtan_32f_A21", "nuvsAtan_32f_A24", "nuvsAtan_32f_A11"},
                {
                    {{0x80000000}, {0x80000000}},
                    {{1}, {1}},
                    {{0x4c800000}, {0x3fc90fdb}},
                    {{0xff7fffff}, {0xbfc90fdb}},
                    {{0xff800000}, {0xbfc90fdb}},
                    {{0x7f800001}, {0x7fc00001}},
                });
  ExpectAnswers({"nuvsAtan_64f_A50", "nuvsAtan_64f_A53", "nuvsAtan_64f_A26"},
                {
                    {{kMinusZero}, {kMinusZero}},
                    {{kLeast}, {kLeast}},
                    {{0x4340000000000000}, {kHalfPi}},
                    {{kLargest}, {kHalfPi}},
                    {{kMinusInfinity}, {kMinusHalfPi}},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                });
}

TEST(Atan, KeepsItsLastBits) {
  // Halves of the table's steps, and around the last entry.
  ExpectAnswers("nuvsAtan_32f_A21", {
                                        {{0x3a000000}, {0x39ffffff}},
                                        {{0x3e000000}, {0x3dfeadd5}},
                                        {{0x3e005070}, {0x3dff4c3c}},
                                        {{0x3ec00000}, {0x3eb7b0ca}},
                                        {{0x40f66666}, {0x3fb887f4}},
                                        {{0x40f7ffff}, {0x3fb8a2f5}},
                                        {{0x40f80000}, {0x3fb8a2f6}},
                                        {{0x4c000000}, {0x3fc90fdb}},
                                    });
  // The last row is the other side of that limit. At 2^25, 1/x is 0.25 units, and with the 0.367
  // units of pi/2 the true angle lies 0.617 units below 0x3fc90fdb, so the float below it is
  // right. The method tested before this one still gives the rounded pi/2.
  ExpectAnswers("nuvsAtan_32f_A24", {
                                        {{0x3e005070}, {0x3dff4c3a}},
                                        {{0x40f66666}, {0x3fb887f5}},
                                        {{0x40f80000}, {0x3fb8a2f5}},
                                        {{0x4c000000}, {0x3fc90fda}},
                                    });
  // The slope at 0 is a little under 1. For 1e-30 the result is 2390 units too small, about
  // 0.000225 of its size. The subnormal of 4096 units loses 0.92 of a unit by the same factor and
  // becomes 4095, while the least subnormal still comes back unchanged.
  ExpectAnswers("nuvsAtan_32f_A11", {
                                        {{0x00001000}, {0x00000fff}},
                                        {{0x0da24260}, {0x0da2390a}},
                                        {{0x3f800000}, {0x3f490a78}},
                                        {{0xc0000000}, {0xbf8db5ab}},
                                    });
  // Around 7.875 the result falls by one unit while the argument rises, because the two sides
  // round differently. Callers can't count on a strictly rising result across this limit.
  ExpectAnswers("nuvsAtan_64f_A50", {
                                        {{0x3e50000000000000}, {0x3e4fffffffffffff}},
                                        {{0x3fc0000000000000}, {0x3fbfd5ba9aac2f6e}},
                                        {{0x3fc010db6766dbcf}, {0x3fbff6ec1773c805}},
                                        {{0x4001000000000000}, {0x3ff21862f3fade36}},
                                        {{0x401e800000000000}, {0x3ff70bd98cd96433}},
                                        {{0x401f7fffffffffff}, {0x3ff71c9fab4414b3}},
                                        {{0x401f800000000000}, {0x3ff71c9fab4414b2}},
                                        {{0x4330000000000000}, {0x3ff921fb54442d17}},
                                    });
  // Both sides of 7.875 give the same bits here, without the step down seen above. At 2^52 the
  // angle is one unit below the rounded pi/2, since 1/x is exactly that unit.
  ExpectAnswers("nuvsAtan_64f_A53", {
                                        {{0x3fbffebca12a75f2}, {0x3fbfd47c353a2826}},
                                        {{0x401f7fffffffffff}, {0x3ff71c9fab4414b2}},
                                        {{0x401f800000000000}, {0x3ff71c9fab4414b2}},
                                        {{0x4330000000000000}, {0x3ff921fb54442d17}},
                                    });
  // The least normal double gives a subnormal result, as the slope at 0 is short of 1 by about 2.4
  // parts in a billion.
  ExpectAnswers("nuvsAtan_64f_A26", {
                                        {{0x0010000000000000}, {0x000fffffff5ad422}},
                                        {{0x3fe0000000000000}, {0x3fddac6705cbbce7}},
                                        {{kMinusOne}, {0xbfe921fb539eb362}},
                                        {{0x4000000000000000}, {0x3ff1b6e192d13dde}},
                                    });
}

TEST(AsinAcos, WarnOutsideTheirDomain) {
  // Shared by arcsine and arccosine. Both NaN arguments have their low 13 bits clear, so they come
  // back unchanged even from the method that drops the lowest payload bits. NaNs carry no status,
  // unlike numbers and infinities beyond ±1.
  const std::vector<KnownAnswer> outside = {
      {{0x3f800001}, {0xffc00000}, nuvStatusDomain},
      {{0xc0000000}, {0xffc00000}, nuvStatusDomain},
      {{0x7f800000}, {0xffc00000}, nuvStatusDomain},
      {{0xff800000}, {0xffc00000}, nuvStatusDomain},
      {{0xffc00000}, {0xffc00000}},
      {{0x7fffe000}, {0x7fffe000}},
  };
  ExpectAnswers({"nuvsAsin_32f_A21", "nuvsAsin_32f_A24", "nuvsAsin_32f_A11"}, outside);
  ExpectAnswers({"nuvsAcos_32f_A21", "nuvsAcos_32f_A24", "nuvsAcos_32f_A11"}, outside);
  ExpectAnswers("nuvsAsin_32f_A21", {{{0xff812345}, {0xffc12345}}});
  // The signalling NaN is made quiet, but its payload bits 0x345 are lost, so this method needs a
  // row of its own.
  ExpectAnswers("nuvsAsin_32f_A24", {{{0xff812345}, {0xffc12000}}});
  ExpectAnswers("nuvsAcos_32f_A24", {{{0xff812345}, {0xffc12345}}});

  // The NaN for doubles has its sign bit set here too, unlike the one made by acosh and atanh.
  const std::vector<KnownAnswer> outside64 = {
      {{0x3ff0000000000001}, {0xfff8000000000000}, nuvStatusDomain},
      {{0xbff0000000000001}, {0xfff8000000000000}, nuvStatusDomain},
      {{kInfinity}, {0xfff8000000000000}, nuvStatusDomain},
      {{kMinusInfinity}, {0xfff8000000000000}, nuvStatusDomain},
  };
  ExpectAnswers({"nuvsAsin_64f_A50", "nuvsAsin_64f_A53", "nuvsAsin_64f_A26"}, outside64);
  ExpectAnswers({"nuvsAsin_64f_A50", "nuvsAsin_64f_A53", "nuvsAsin_64f_A26"},
                {{{0x7ff0000000000001}, {0x7ff8000000000001}}});
  ExpectAnswers({"nuvsAcos_64f_A50", "nuvsAcos_64f_A53", "nuvsAcos_64f_A26"}, outside64);
  // For doubles the arccosine returns a NaN with its sign reversed, besides making it quiet:
  // 0x7ff0000000000001 becomes 0xfff8000000000001. The arcsine keeps the sign, so the two can't
  // share these rows.
  ExpectAnswers(
      {"nuvsAcos_64f_A50", "nuvsAcos_64f_A53", "nuvsAcos_64f_A26"},
      {{{0x7ff0000000000001}, {0xfff8000000000001}}, {{0xfff4000000000000}, {0x7ffc000000000000}}});
}

TEST(AsinAcos, ReachTheEndsOfTheirDomain) {
  // -0 and the least subnormal return as they are. The ends of the domain are valid and carry no
  // status.
  ExpectAnswers({"nuvsAsin_32f_A21", "nuvsAsin_32f_A24", "nuvsAsin_32f_A11"},
                {{{0x80000000}, {0x80000000}}, {{1}, {1}}, {{0xbf800000}, {0xbfc90fdb}}});
  // A tiny argument of either sign vanishes beside pi/2, and at 1 the arccosine is exactly +0.
  ExpectAnswers({"nuvsAcos_32f_A21", "nuvsAcos_32f_A24", "nuvsAcos_32f_A11"},
                {{{0x80000001}, {0x3fc90fdb}}, {{0x3f800000}, {0}}, {{0xbf800000}, {0x40490fdb}}});
  ExpectAnswers(
      {"nuvsAsin_64f_A50", "nuvsAsin_64f_A53", "nuvsAsin_64f_A26"},
      {{{kMinusZero}, {kMinusZero}}, {{kLeast}, {kLeast}}, {{kMinusOne}, {kMinusHalfPi}}});
  ExpectAnswers({"nuvsAcos_64f_A50", "nuvsAcos_64f_A53", "nuvsAcos_64f_A26"},
                {{{kMinusZero}, {kHalfPi}}, {{kOne}, {kZero}}, {{kMinusOne}, {kPi}}});
}

// On both sides of 1/2, where the method changes, and beyond it only where each estimate of a root
// leads to the same result.
TEST(AsinAcos, KeepTheirLastBits) {
  // The neighbours around 1/2 give neighbouring results, the second being pi/6. A jump here would
  // show that the series and the root no longer fit together.
  ExpectAnswers(
      "nuvsAsin_32f_A21",
      {{{0x3e800000}, {0x3e815f4e}}, {{0x3effffff}, {0x3f060a91}}, {{0x3f000000}, {0x3f060a92}}});
  // For 1 - 2^-24 the result is pi/2 less the root of 2^-23, about 0.000345, so it depends mostly
  // on how well the root is found.
  ExpectAnswers(
      "nuvsAsin_32f_A24",
      {{{0xbf000000}, {0xbf060a92}}, {{0x3f400000}, {0x3f591a99}}, {{0x3f7fffff}, {0x3fc9048a}}});
  // The results for 0.25 and -0.25 add up to pi before rounding. At 1/2 the angle is pi/3, and
  // just above -1/2 it rounds to two thirds of pi.
  ExpectAnswers("nuvsAcos_32f_A21", {{{0x3e800000}, {0x3fa8b808}},
                                     {{0xbe800000}, {0x3fe967ae}},
                                     {{0xbeffffff}, {0x40060a92}},
                                     {{0x3f000000}, {0x3f860a92}}});
  // The first two arguments put the angle almost exactly halfway between floats. The true pi/2
  // lies 0.36668 units below 0x3fc90fdb. Taking 0.13332 units away reaches the midpoint below, and
  // adding 0.86668 reaches the one above. The results fda and fdc are therefore right only if pi/2
  // is carried in more digits than a float holds.
  ExpectAnswers("nuvsAcos_32f_A24", {{{0x328885a3}, {0x3fc90fda}},
                                     {{0xb3ddde97}, {0x3fc90fdc}},
                                     {{0xbf400000}, {0x401ace94}},
                                     {{0x3f7fffff}, {0x39b504f3}}});
  ExpectAnswers("nuvsAcos_32f_A11", {{{0x3e800000}, {0x3fa8b84a}}, {{0x3effffff}, {0x3f860b18}}});
  // In the last row 1 - x is 2^-53, and the root of twice that is 2^-26, or 0x3e50000000000000.
  // The small result has full accuracy only because the method doesn't subtract two angles near
  // pi/2.
  ExpectAnswers("nuvsAcos_64f_A50", {{{0x3fd0000000000000}, {0x3ff51700e0c14b25}},
                                     {{0xbfd0000000000000}, {0x3ffd2cf5c7c70f0b}},
                                     {{0x3fe0000000000000}, {0x3ff0c152382d7365}},
                                     {{0x3fefffffffffffff}, {0x3e50000000000000}}});
  // The first argument is -2^-54, a quarter of a unit of the result. Added to the 0.276 units by
  // which the true pi/2 exceeds its double, it gives 0.526, so the result rounds up to the next
  // double.
  ExpectAnswers("nuvsAcos_64f_A53", {{{0xbc90000000000000}, {0x3ff921fb54442d19}},
                                     {{0xbfd0000000000000}, {0x3ffd2cf5c7c70f0c}},
                                     {{0x3fdfffffffffffff}, {0x3ff0c152382d7366}},
                                     {{0xbfe0000000000000}, {0x4000c152382d7366}}});
  // Both rows stay on the near side of ±1/2, where no root is taken.
  ExpectAnswers("nuvsAcos_64f_A26", {{{0x3fd0000000000000}, {0x3ff51700e0c328b0}},
                                     {{0xbfdfffffffffffff}, {0x4000c15238247dda}}});
}

TEST(AsinSpecial32f, LimitsOfThePieces) {
  // Calls the scalar routine itself, which has limits of its own: 2^-53 is returned unchanged and
  // the next float is the first to use the series. At 0.25 and on both sides of 1/2 the results
  // have the same bits as the first arcsine table above, and at 0.75 and 1 - 2^-24 those of the
  // second. An infinity counts as outside the domain, while a signalling NaN only becomes quiet.
  ExpectSingleAnswers(AsinSpecial32f, {
                                          {{0x80000000}, {0x80000000}},
                                          {{0x00000001}, {0x00000001}},
                                          {{0xa5000000}, {0xa5000000}},
                                          {{0x25000001}, {0x25000001}},  // the first of the series
                                          {{0x3dcccccd}, {0x3dcd2494}},
                                          {{0x3e800000}, {0x3e815f4e}},
                                          {{0x3effffff}, {0x3f060a91}},
                                          {{0xbf000000}, {0xbf060a92}},  // the first of the root
                                          {{0x3f002000}, {0x3f062f87}},  // the last seed
                                          {{0x3f400000}, {0x3f591a99}},
                                          {{0x3f666666}, {0x3f8f549b}},
                                          {{0x3f7fffff}, {0x3fc9048a}},
                                          {{0xbf800000}, {0xbfc90fdb}},
                                          {{0x3f800001}, {0xffc00000}, nuvStatusDomain},
                                          {{0xff800000}, {0xffc00000}, nuvStatusDomain},
                                          {{0x7f800001}, {0x7fc00001}},
                                      });
}

}  // namespace
}  // namespace nuvaq
