// Known answers of the hyperbolic functions of real arrays.
#include <gtest/gtest.h>

#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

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
  ExpectAnswers({"nuvsTanh_32f_A24", "nuvsTanh_32f_A21"}, {
                                                              {{0x80000001}, {0x80000001}},
                                                              {{0x007fffff}, {0x007fffff}},
                                                              {{0x39800000}, {0x39800000}},
                                                          });
  // From here on the low accuracy gives 1.
  ExpectAnswers("nuvsTanh_32f_A11", {{{0x40a00000}, {0x3f800000}}, {{0xc0a00000}, {0xbf800000}}});
}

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
  ExpectAnswers("nuvsTanh_64f_A50", {{{0x3fc7ffffffffffff}, {0x3fc7b8ff903bf776}}});
  // The terms left out show at the pieces' ends.
  ExpectAnswers("nuvsTanh_64f_A26", {
                                        {{0x3fc7ffffffffffff}, {0x3fc7b8ff906c543b}},
                                        {{0x3fc8000000000000}, {0x3fc7b8ff903bf781}},
                                    });
}

}  // namespace
}  // namespace nuvaq
