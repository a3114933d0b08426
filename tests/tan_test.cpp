// Known answers of the tangent of real arrays.
#include <gtest/gtest.h>

#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

// Each row is the argument's bits, the result's bits and, for the infinities, the status to be
// reported. Zeros and subnormals come back unchanged, sign included. So does 0x39800000, which is
// 2^-12: the next term of the series, x^3/3, is only a sixth of a unit in its last place. A
// signalling NaN turns quiet but keeps its payload (0x7f800001 gives 0x7fc00001), while an
// infinity gives the NaN 0xffc00000.
TEST(Tan32f, SpecialValues) {
  ExpectAnswers({"nuvsTan_32f_A24", "nuvsTan_32f_A21", "nuvsTan_32f_A11"},
                {
                    {{0x00000000}, {0x00000000}},
                    {{0x80000000}, {0x80000000}},
                    {{0x00000001}, {0x00000001}},
                    {{0x807fffff}, {0x807fffff}},
                    {{0x39800000}, {0x39800000}},
                    {{0x3f490fdb}, {0x3f800000}},  // pi/4
                    {{0x7f800000}, {0xffc00000}, nuvStatusDomain},
                    {{0xff800000}, {0xffc00000}, nuvStatusDomain},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                });
}

// Rows that don't hang on the last bit of the processor's estimate.
TEST(Tan32f, ModerateAndLargeArguments) {
  // Both accuracies have to give the same bits here. 0x46010000 is 8256, and the row after its
  // negative is the next number up, 8256 + 2^-10. Rows that differ only in the argument's sign
  // expect results that differ only in the sign, as the tangent is odd.
  ExpectAnswers({"nuvsTan_32f_A24", "nuvsTan_32f_A21"},
                {
                    {{0x3f800000}, {0x3fc75923}},
                    // The last arguments of the fast method, and the first one beyond.
                    {{0x46010000}, {0xbdd8db24}},
                    {{0xc6010000}, {0x3dd8db24}},
                    {{0x46010001}, {0xbdd6d574}},
                    // Halfway between two steps of pi/32: what is left decides, up and down.
                    {{0x57350374}, {0xc18d2bcf}},
                    {{0x4f0e19ca}, {0xbe1f0414}},
                    {{0x7f7fffff}, {0xbf1c9eca}},
                    {{0xff7fffff}, {0x3f1c9eca}},
                });
  // The binary32 number nearest to pi/2 lies about 4.4e-8 above it, so the result is already past
  // the pole: -22877332, not a large positive number.
  ExpectAnswers("nuvsTan_32f_A24", {
                                       {{0x40000000}, {0xc00bd7b1}},
                                       {{0x3fc90fdb}, {0xcbae8a4a}},  // next to the pole
                                       {{0xbfc90fdb}, {0x4bae8a4a}},
                                       {{0x501502f9}, {0xbf0ef000}},
                                   });
}

// Here the number nearest to pi/2 lies below it, by about 6.1e-17, so the result is positive,
// about 1.6e16. A reduction that used pi/2 rounded to binary64 would leave zero; the rows next to
// the pole and to pi need more of its bits than that.
TEST(Tan64f, SpecialValues) {
  ExpectAnswers({"nuvsTan_64f_A53", "nuvsTan_64f_A50", "nuvsTan_64f_A26"},
                {
                    {{0x0000000000000000}, {0x0000000000000000}},
                    {{0x8000000000000000}, {0x8000000000000000}},
                    {{0x0000000000000001}, {0x0000000000000001}},
                    {{0x800fffffffffffff}, {0x800fffffffffffff}},
                    {{0x7ff0000000000000}, {0xfff8000000000000}, nuvStatusDomain},
                    {{0xfff0000000000000}, {0xfff8000000000000}, nuvStatusDomain},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0xfff8000000000123}, {0xfff8000000000123}},
                    // Next to a pole and to a zero.
                    {{0x3ff921fb54442d18}, {0x434d02967c31cdb5}},
                    {{0xbff921fb54442d18}, {0xc34d02967c31cdb5}},
                    {{0x400921fb54442d18}, {0xbca1a62633145c07}},
                    // Of all numbers the one closest to a pole.
                    {{0x7506ac5b262ca1ff}, {0xc3bd9ba9a7975636}},
                    {{0x4480f0cf064dd592}, {0xbffa0f79c1b6b257}},
                    {{0xc480f0cf064dd592}, {0x3ffa0f79c1b6b257}},
                });
}

// The second and third arguments are neighbours, 2^-36 apart. The slope there is 1 + tan^2 =
// 1.907, so the results must differ by nearly 250,000 units of the last place; a jump between two
// methods would break this.
TEST(Tan64f, LimitsOfTheFastMethods) {
  ExpectAnswers("nuvsTan_64f_A53", {
                                       {{0x3ff0000000000000}, {0x3ff8eb245cbee3a6}},
                                       {{0x40f000000e4db24c}, {0xbfee776eafca871e}},
                                       {{0x40f000000e4db24d}, {0xbfee776eafc6b703}},
                                       {{0x7fefffffffffffff}, {0xbf74530cfe729484}},
                                   });
  // 0x40ff400000000000 is 128000, followed by its upper neighbour. The largest finite number ends
  // in 83 here but in 84 for A53: the rows pin the exact bits of each accuracy, so they can't
  // share a table.
  ExpectAnswers("nuvsTan_64f_A50", {
                                       {{0x40ff400000000000}, {0xbffbf67c51e2982c}},
                                       {{0x40ff400000000001}, {0xbffbf67c51de8a41}},
                                       {{0x7fefffffffffffff}, {0xbf74530cfe729483}},
                                   });
  // At 128000 and its neighbour these results are 29 and 30 units of the last place away from
  // those of A50; at the largest number they are the same.
  ExpectAnswers("nuvsTan_64f_A26", {
                                       {{0x40ff400000000000}, {0xbffbf67c51e2980f}},
                                       {{0x40ff400000000001}, {0xbffbf67c51de8a23}},
                                       {{0x7fefffffffffffff}, {0xbf74530cfe729483}},
                                   });
}

}  // namespace
}  // namespace nuvaq
