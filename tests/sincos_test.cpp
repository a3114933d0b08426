// Known answers of the sine and cosine family.
#include <gtest/gtest.h>

#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

TEST(Cos32f, SpecialValues) {
  ExpectAnswers({"nuvsCos_32f_A24", "nuvsCos_32f_A21", "nuvsCos_32f_A11"},
                {
                    {{0x00000000}, {0x3f800000}},
                    {{0x80000000}, {0x3f800000}},
                    {{0x807fffff}, {0x3f800000}},
                    {{0x7f800000}, {0xffc00000}, nuvStatusDomain},
                    {{0xff800000}, {0xffc00000}, nuvStatusDomain},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                    // Far beyond the fast methods, where all accuracies share one.
                    {{0x49800000}, {0x3f719d6d}},
                    {{0x7f7fffff}, {0x3f5a5f96}},
                    {{0xff7fffff}, {0x3f5a5f96}},
                    // Halfway between two rows of the table: the even one is taken.
                    {{0x55b50ceb}, {0xbc4910c1}},
                    {{0x5558f927}, {0xbf4bbbfe}},
                });
}

TEST(Cos32f, LimitsOfTheFastMethods) {
  ExpectAnswers("nuvsCos_32f_A24", {
                                       {{0x3a000000}, {0x3f7ffffe}},
                                       {{0x3fc90fdb}, {0xb33bbd2e}},
                                       {{0x49000000}, {0x3f7c60cc}},
                                       {{0x49000001}, {0x3f793489}},
                                   });
  ExpectAnswers("nuvsCos_32f_A11", {
                                       {{0x337fffff}, {0x3f800000}},
                                       {{0x33800000}, {0x3f7fffd3}},
                                       {{0x461c4000}, {0xbf73bb58}},
                                       {{0x461c4001}, {0xbf73acdd}},
                                   });
}

}  // namespace
}  // namespace nuvaq
