// Known answers of quotients, reciprocals, square roots and hypotenuses.
#include <gtest/gtest.h>

#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

TEST(Sqrt32f, SpecialValuesAndSquares) {
  ExpectAnswers({"nuvsSqrt_32f_A24", "nuvsSqrt_32f_A21", "nuvsSqrt_32f_A11"},
                {
                    {{0x00000000}, {0x00000000}},
                    {{0x80000000}, {0x80000000}},
                    {{0x7f800000}, {0x7f800000}},
                    {{0xff800000}, {0x7fc00000}, nuvStatusDomain},
                    {{0xbf800000}, {0x7fc00000}, nuvStatusDomain},
                    {{0x80000001}, {0x7fc00000}, nuvStatusDomain},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                    {{0x40800000}, {0x40000000}},
                    {{0x00800000}, {0x20000000}},  // 2^-126
                });
  // The smallest and the largest numbers, and squares of numbers that are no powers of 2.
  ExpectAnswers("nuvsSqrt_32f_A24", {
                                        {{0x00000001}, {0x1a3504f3}},
                                        {{0x00000002}, {0x1a800000}},
                                        {{0x00000009}, {0x1b07c3b6}},
                                        {{0x00000012}, {0x1b400000}},
                                        {{0x7f7fffff}, {0x5f7fffff}},
                                        {{0x41100000}, {0x40400000}},
                                    });
}

TEST(Sqrt64f, SpecialValuesAndSquares) {
  ExpectAnswers({"nuvsSqrt_64f_A53", "nuvsSqrt_64f_A50", "nuvsSqrt_64f_A26"},
                {
                    {{0x8000000000000000}, {0x8000000000000000}},
                    {{0x7ff0000000000000}, {0x7ff0000000000000}},
                    {{0xfff0000000000000}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0x8000000000000001}, {0x7ff8000000000000}, nuvStatusDomain},
                    {{0xfff0000000000001}, {0xfff8000000000001}},
                    {{0x4010000000000000}, {0x4000000000000000}},
                    {{0x0010000000000000}, {0x2000000000000000}},  // 2^-1022
                });
  ExpectAnswers("nuvsSqrt_64f_A53", {
                                        {{0x0000000000000001}, {0x1e60000000000000}},
                                        {{0x0000000000000009}, {0x1e78000000000000}},
                                        {{0x7fefffffffffffff}, {0x5fefffffffffffff}},
                                        {{0x4022000000000000}, {0x4008000000000000}},
                                    });
}

}  // namespace
}  // namespace nuvaq
