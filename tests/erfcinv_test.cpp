// Known answers of the inverses of the error function and of the normal distribution.
#include <gtest/gtest.h>

#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

constexpr uint64_t kInfinity32 = 0x7f800000, kMinusInfinity32 = 0xff800000, kNan32 = 0xffc00000;

TEST(ErfInv32f, EndsOfTheDomain) {
  ExpectAnswers({"nuvsErfInv_32f_A24", "nuvsErfInv_32f_A21", "nuvsErfInv_32f_A11"},
                {
                    {{0x00000000}, {0x00000000}},
                    {{0x80000000}, {0x80000000}},
                    {{0x00000001}, {0x00000001}},
                    {{0x3f800000}, {kInfinity32}, nuvStatusSingularity},
                    {{0xbf800000}, {kMinusInfinity32}, nuvStatusSingularity},
                    {{0x3f800001}, {kNan32}, nuvStatusDomain},
                    {{0xff7fffff}, {kNan32}, nuvStatusDomain},
                    {{kInfinity32}, {kNan32}, nuvStatusDomain},
                    {{kMinusInfinity32}, {kNan32}, nuvStatusDomain},
                    {{0x7f800001}, {0x7fc00001}},
                });
  ExpectAnswers("nuvsErfInv_32f_A24", {{{0xffc00001}, {0xffc00001}}});
  ExpectAnswers({"nuvsErfInv_32f_A21", "nuvsErfInv_32f_A11"}, {{{0xffc00001}, {0x7fc00001}}});
}

TEST(ErfInv32f, LimitsOfThePieces) {
  ExpectAnswers("nuvsErfInv_32f_A24", {
                                          {{0x00800000}, {0x00716fe2}},
                                          {{0x337fffff}, {0x3362dfc4}},
                                          {{0xb3800000}, {0xb362dfc5}},
                                          {{0x3dcccccd}, {0x3db5fa21}},
                                          {{0x3e000000}, {0x3de3cf6a}},
                                          {{0x3f7f0000}, {0x400296c4}},
                                          {{0x3f7f0001}, {0x400296d2}},
                                          {{0x3f7fff00}, {0x4043b937}},
                                          {{0xbf7fff01}, {0xc043c336}},
                                          {{0x3f7fffff}, {0x407547cb}},
                                      });
  ExpectAnswers("nuvsErfInv_32f_A21", {
                                          {{0x00800000}, {0x00716fe2}},
                                          {{0x337fffff}, {0x3362dfc3}},
                                          {{0x3e800001}, {0x3e66b836}},
                                          {{0xbf000000}, {0xbef430fc}},
                                          {{0x3f7f0000}, {0x400296c4}},
                                          {{0x3f7f0001}, {0x400296d3}},
                                          {{0x3f7ffffe}, {0x406f9c67}},
                                          {{0x3f7fffff}, {0x407547ca}},
                                      });
  ExpectAnswers("nuvsErfInv_32f_A11", {
                                          {{0x00800000}, {0x00716bdd}},
                                          {{0x34000000}, {0x33e2d7ba}},
                                          {{0xbf000000}, {0xbef42856}},
                                          {{0x3f400000}, {0x3f503656}},
                                          {{0x3f7fffff}, {0x407546e9}},
                                      });
}

TEST(ErfcInv32f, EndsOfTheDomain) {
  ExpectAnswers({"nuvsErfcInv_32f_A24", "nuvsErfcInv_32f_A21", "nuvsErfcInv_32f_A11"},
                {
                    {{0x00000000}, {kInfinity32}, nuvStatusSingularity},
                    {{0x80000000}, {kInfinity32}, nuvStatusSingularity},
                    {{0x40000000}, {kMinusInfinity32}, nuvStatusSingularity},
                    {{0x40000001}, {kNan32}, nuvStatusDomain},
                    {{0x80000001}, {kNan32}, nuvStatusDomain},
                    {{kInfinity32}, {kNan32}, nuvStatusDomain},
                    {{kMinusInfinity32}, {kNan32}, nuvStatusDomain},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffffffff}, {0xffffffff}},
                    {{0x3f800000}, {0x00000000}},
                    // The tail, where all accuracies share one method.
                    {{0x00000001}, {0x4120513e}},
                    {{0x007fffff}, {0x41131ce0}},
                    {{0x06a21966}, {0x410b8510}},
                    {{0x2f800000}, {0x408f695f}},
                    {{0x337fffff}, {0x407547cb}},
                });
}

TEST(ErfcInv32f, LimitsOfThePieces) {
  ExpectAnswers("nuvsErfcInv_32f_A24", {
                                           {{0x33800000}, {0x407547cb}},
                                           {{0x377fffff}, {0x4043b937}},
                                           {{0x3b800000}, {0x400296c4}},
                                           {{0x3f00001c}, {0x3ef430bf}},
                                           {{0x3f7fffff}, {0x3362dfc5}},
                                           {{0x3fbffff2}, {0xbef430bf}},
                                           {{0x3fffffff}, {0xc06f9c68}},
                                       });
  ExpectAnswers("nuvsErfcInv_32f_A21", {
                                           {{0x33800000}, {0x407547cb}},
                                           {{0x3b7fffff}, {0x400296c4}},
                                           {{0x3e800053}, {0x3f503bfe}},
                                           {{0x3f800001}, {0xb3e2dfc4}},
                                           {{0x3fffffff}, {0xc06f9c67}},
                                       });
  ExpectAnswers("nuvsErfcInv_32f_A11", {
                                           {{0x33800000}, {0x407546e8}},
                                           {{0x3f400000}, {0x3e66b02e}},
                                           {{0x3f800001}, {0xb3e2d7bf}},
                                           {{0x3fffffff}, {0xc06f9b80}},
                                       });
}

TEST(CdfNormInv32f, EndsOfTheDomain) {
  ExpectAnswers({"nuvsCdfNormInv_32f_A24", "nuvsCdfNormInv_32f_A21", "nuvsCdfNormInv_32f_A11"},
                {
                    {{0x00000000}, {kMinusInfinity32}, nuvStatusSingularity},
                    {{0x80000000}, {kMinusInfinity32}, nuvStatusSingularity},
                    {{0x3f800000}, {kInfinity32}, nuvStatusSingularity},
                    {{0x3f800001}, {kNan32}, nuvStatusDomain},
                    {{0x80000001}, {kNan32}, nuvStatusDomain},
                    {{kInfinity32}, {kNan32}, nuvStatusDomain},
                    {{kMinusInfinity32}, {kNan32}, nuvStatusDomain},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffffffff}, {0xffffffff}},
                    {{0x3f000000}, {0x00000000}},
                    // The tail, where all accuracies share one method.
                    {{0x00000001}, {0xc161f15d}},
                    {{0x00800000}, {0xc14f3302}},
                    {{0x33000000}, {0xc0ad7081}},
                    {{0x337fffff}, {0xc0a96e37}},
                });
}

TEST(CdfNormInv32f, LimitsOfThePieces) {
  ExpectAnswers("nuvsCdfNormInv_32f_A24", {
                                              {{0x33800000}, {0xc0a96e37}},
                                              {{0x3e800000}, {0xbf2cab5c}},
                                              {{0x3effffff}, {0xb3a06c99}},
                                              {{0x3f000001}, {0x34206c99}},
                                              {{0x3f7fffff}, {0x40a96e37}},
                                          });
  ExpectAnswers("nuvsCdfNormInv_32f_A21", {
                                              {{0x33800000}, {0xc0a96e38}},
                                              {{0x3f400000}, {0x3f2cab5c}},
                                              {{0x3f7fffff}, {0x40a96e38}},
                                          });
  ExpectAnswers("nuvsCdfNormInv_32f_A11", {
                                              {{0x33800000}, {0xc0a96d94}},
                                              {{0x3f400000}, {0x3f2ca53d}},
                                              {{0x3f7fffff}, {0x40a96d94}},
                                          });
}

}  // namespace
}  // namespace nuvaq
