// Known answers of the inverses of the error function and of the normal distribution.
#include <gtest/gtest.h>

#include <bit>
#include <type_traits>
#include <vector>

#include "erfcinv/scalar.h"
#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

// Checks inverse error, complementary error and normal distribution functions against fixed
// answers, written as IEEE 754 bit patterns so that signed zeros, NaN payloads and single units in
// the last place stay visible. A row gives the argument bits, the result bits and, at a pole or
// outside the domain, a status. Rows go to ExpectAnswers with one function name or a list of names
// that must agree, or to ExpectSingleAnswers with a function itself. For each function one test
// takes the ends of the domain and others take arguments on both sides of inner limits.
constexpr uint64_t kInfinity32 = 0x7f800000, kMinusInfinity32 = 0xff800000, kNan32 = 0xffc00000;

TEST(ErfInv32f, EndsOfTheDomain) {
  // Near zero the inverse is about 0.886 x, so the smallest subnormal maps to itself: 0.886 of one
  // step rounds back to one step. Both zeros keep their sign. Exactly 1 and -1 are poles with an
  // infinite result, while the next float beyond 1 is already a domain error. The signaling NaN
  // 0x7f800001 comes back with the quiet bit set and its payload kept, and its row carries no
  // status.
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
  // A negative NaN is where the accuracies part: A24 keeps the sign bit, the other two clear it
  // and keep the payload. That is why these rows can't join the shared list above.
  ExpectAnswers("nuvsErfInv_32f_A24", {{{0xffc00001}, {0xffc00001}}});
  ExpectAnswers({"nuvsErfInv_32f_A21", "nuvsErfInv_32f_A11"}, {{{0xffc00001}, {0x7fc00001}}});
}

TEST(ErfInv32f, LimitsOfThePieces) {
  // Arguments sit on or one step beside powers of two, or that far from 1: 0x337fffff is just
  // under 2^-24, 0x3f7f0000 is 1 - 2^-8 and 0x3f7fff00 is 1 - 2^-16. The smallest normal argument,
  // 0x00800000, must give the subnormal 0x00716fe2, so flushing subnormal results to zero would
  // fail here.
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
  // Some answers lie one unit in the last place from those of A24, for example 0x407547ca against
  // 0x407547cb at 0x3f7fffff. The rows therefore fix the exact output of this accuracy, not the
  // correctly rounded value.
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
  // The lower accuracy shows plainly: at 0x3f7fffff the answer 0x407546e9 is 226 units in the last
  // place below the 0x407547cb of A24.
  ExpectAnswers("nuvsErfInv_32f_A11", {
                                          {{0x00800000}, {0x00716bdd}},
                                          {{0x34000000}, {0x33e2d7ba}},
                                          {{0xbf000000}, {0xbef42856}},
                                          {{0x3f400000}, {0x3f503656}},
                                          {{0x3f7fffff}, {0x407546e9}},
                                      });
}

TEST(ErfcInv32f, EndsOfTheDomain) {
  // The domain runs from 0 to 2 and the function falls, so 0 gives plus infinity and 2 gives minus
  // infinity. Negative zero counts as zero and is a pole, but the smallest negative subnormal,
  // 0x80000001, is a domain error. An argument of 1 must give positive zero.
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
  // Several rows can be checked against ErfInv, since erfcinv(x) = erfinv(1 - x): 2^-8 here gives
  // 0x400296c4, as 1 - 2^-8 does there. 0x3f00001c and 0x3fbffff2 add up to exactly 2, so their
  // results differ only in sign.
  ExpectAnswers("nuvsErfcInv_32f_A24", {
                                           {{0x33800000}, {0x407547cb}},
                                           {{0x377fffff}, {0x4043b937}},
                                           {{0x3b800000}, {0x400296c4}},
                                           {{0x3f00001c}, {0x3ef430bf}},
                                           {{0x3f7fffff}, {0x3362dfc5}},
                                           {{0x3fbffff2}, {0xbef430bf}},
                                           {{0x3fffffff}, {0xc06f9c68}},
                                       });
  // 0x3fffffff is 2 - 2^-23, which mirrors erfinv at 1 - 2^-23: the answer is the 0x406f9c67 of
  // ErfInv A21 with the sign bit set. A24 ends in 68 for the same argument, so the lists can't be
  // merged.
  ExpectAnswers("nuvsErfcInv_32f_A21", {
                                           {{0x33800000}, {0x407547cb}},
                                           {{0x3b7fffff}, {0x400296c4}},
                                           {{0x3e800053}, {0x3f503bfe}},
                                           {{0x3f800001}, {0xb3e2dfc4}},
                                           {{0x3fffffff}, {0xc06f9c67}},
                                       });
  // The first row is 2^-24, one step past the last argument of the shared tail. The answer drops
  // from 0x407547cb there to 0x407546e8 here, so this row shows on which side of the limit an
  // argument is handled.
  ExpectAnswers("nuvsErfcInv_32f_A11", {
                                           {{0x33800000}, {0x407546e8}},
                                           {{0x3f400000}, {0x3e66b02e}},
                                           {{0x3f800001}, {0xb3e2d7bf}},
                                           {{0x3fffffff}, {0xc06f9b80}},
                                       });
}

TEST(CdfNormInv32f, EndsOfTheDomain) {
  // The rows are kept in a variable because two checks use them. The tail follows from
  // cdfnorminv(p) = -sqrt(2) * erfcinv(2p): for p just under 2^-24, erfcinv(2^-23) is about
  // 3.7439, and times 1.41421 that is 5.2947, which is 0xc0a96e37 with the minus sign. Here 0
  // leads to minus infinity and 1 to plus infinity, the reverse of the order in erfcinv.
  const std::vector<KnownAnswer> rows = {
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
  };
  ExpectAnswers({"nuvsCdfNormInv_32f_A24", "nuvsCdfNormInv_32f_A21", "nuvsCdfNormInv_32f_A11"},
                rows);
  // CdfNormInvSpecial32f is called directly with the same rows, so it has to handle the poles, the
  // domain errors and NaN by itself as well as the tail. A change to a row affects both checks.
  ExpectSingleAnswers(CdfNormInvSpecial32f, rows);
}

TEST(CdfNormInv32f, LimitsOfThePieces) {
  // Around 0.5 the slope is sqrt(2 pi), about 2.5066, and floats are twice as dense below 0.5 as
  // above. One step down is 2^-25 and one step up is 2^-24, so 0x34206c99 is exactly twice the
  // magnitude of 0xb3a06c99.
  ExpectAnswers("nuvsCdfNormInv_32f_A24", {
                                              {{0x33800000}, {0xc0a96e37}},
                                              {{0x3e800000}, {0xbf2cab5c}},
                                              {{0x3effffff}, {0xb3a06c99}},
                                              {{0x3f000001}, {0x34206c99}},
                                              {{0x3f7fffff}, {0x40a96e37}},
                                          });
  // The two outer rows, 2^-24 and 1 - 2^-24, are mirror images and differ only in sign. Both are
  // one unit in the last place larger in magnitude than in A24.
  ExpectAnswers("nuvsCdfNormInv_32f_A21", {
                                              {{0x33800000}, {0xc0a96e38}},
                                              {{0x3f400000}, {0x3f2cab5c}},
                                              {{0x3f7fffff}, {0x40a96e38}},
                                          });
  // The outer answers end in 6d94 instead of 6e37, which is 163 units in the last place nearer to
  // zero than A24.
  ExpectAnswers("nuvsCdfNormInv_32f_A11", {
                                              {{0x33800000}, {0xc0a96d94}},
                                              {{0x3f400000}, {0x3f2ca53d}},
                                              {{0x3f7fffff}, {0x40a96d94}},
                                          });
}

constexpr uint64_t kInfinity64 = 0x7ff0000000000000, kMinusInfinity64 = 0xfff0000000000000;
// The sign of the NaN for a domain error depends on the function: ErfInv in double expects the
// positive one, ErfcInv and CdfNormInv the negative one. The 32-bit tests expect the negative
// pattern for all three functions.
constexpr uint64_t kNan64 = 0x7ff8000000000000, kMinusNan64 = 0xfff8000000000000;

TEST(ErfInv64f, EndsOfTheDomain) {
  // Unlike in the 32-bit tests, negative NaNs fit in the shared list: 0xfff4000000000000 gains the
  // quiet bit and keeps its sign at all three accuracies.
  ExpectAnswers({"nuvsErfInv_64f_A53", "nuvsErfInv_64f_A50", "nuvsErfInv_64f_A26"},
                {
                    {{0x0000000000000000}, {0x0000000000000000}},
                    {{0x8000000000000000}, {0x8000000000000000}},
                    {{0x0000000000000001}, {0x0000000000000001}},
                    {{0x3ff0000000000000}, {kInfinity64}, nuvStatusSingularity},
                    {{0xbff0000000000000}, {kMinusInfinity64}, nuvStatusSingularity},
                    {{0x3ff0000000000001}, {kNan64}, nuvStatusDomain},
                    {{0xffefffffffffffff}, {kNan64}, nuvStatusDomain},
                    {{kInfinity64}, {kNan64}, nuvStatusDomain},
                    {{kMinusInfinity64}, {kNan64}, nuvStatusDomain},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0xfff4000000000000}, {0xfffc000000000000}},
                });
}

TEST(ErfInv64f, TinyArguments) {
  // Here the result is in effect the argument times sqrt(pi)/2, about 0.886227, and the difficulty
  // is rounding it once when it is subnormal. The result leaves the subnormal range where the
  // argument reaches about 1.12838 times the smallest normal number, hence the neighbours ending
  // in 9b6c and 9b6d. The last two rows stand on either side of 2^-35.
  ExpectAnswers({"nuvsErfInv_64f_A53", "nuvsErfInv_64f_A50"},
                {
                    {{0x8000000000000001}, {0x8000000000000001}},
                    {{0x0010000000000000}, {0x000e2dfc48da77b5}},
                    // The last argument with a subnormal result and the one after it.
                    {{0x00120dd750429b6c}, {0x000fffffffffffff}},
                    {{0x00120dd750429b6d}, {0x0010000000000000}},
                    // Too near to a tie for the digits that are kept.
                    {{0x1a76fc41b585c4d6}, {0x1a745ec965578018}},
                    {{0x00045fadd62b7318}, {0x0003e04a2b2c92b2}},
                    {{0x3dbfffffffffffff}, {0x3dbc5bf891b4ef6a}},
                    {{0x3dc0000000000000}, {0x3dbc5bf891b4ef6b}},
                });
}

TEST(ErfInv64f, LimitsOfTheKnots) {
  // The neighbours of 0.5 show how steps carry over. The slope there is about 1.11 and the result
  // has a spacing of 2^-54, so one step down (2^-54) moves the answer by one unit, from 0a to 09,
  // and one step up (2^-53) moves it by two, to 0c.
  ExpectAnswers({"nuvsErfInv_64f_A53", "nuvsErfInv_64f_A50"},
                {
                    {{0xbfe0000000000000}, {0xbfde861fbb24c00a}},
                    {{0x3fdfffffffffffff}, {0x3fde861fbb24c009}},
                    {{0x3fe0000000000001}, {0x3fde861fbb24c00c}},
                    {{0x3fe8000000000000}, {0x3fea07890f6b2ba1}},
                    {{0x3fefffffffffffff}, {0x4017744f8f74e94a}},
                });
  // At 2^-54 even A26 must give the full mantissa c5bf891b4ef6b, the same that the other two give
  // at 2^-35. Elsewhere its answers differ from theirs in the lower digits.
  ExpectAnswers("nuvsErfInv_64f_A26", {
                                          {{0x3c90000000000000}, {0x3c8c5bf891b4ef6b}},
                                      });
}

TEST(ErfcInv64f, EndsOfTheDomain) {
  // These rows serve both the named functions and ErfcInvSpecial64f. They reach from the smallest
  // subnormal, with a result of about 27.2, to the last double below 2^-53, whose answer equals
  // that of erfinv at 1 - 2^-53.
  const std::vector<KnownAnswer> rows = {
      {{0x0000000000000000}, {kInfinity64}, nuvStatusSingularity},
      {{0x8000000000000000}, {kInfinity64}, nuvStatusSingularity},
      {{0x4000000000000000}, {kMinusInfinity64}, nuvStatusSingularity},
      {{0x4000000000000001}, {kMinusNan64}, nuvStatusDomain},
      {{0x8000000000000001}, {kMinusNan64}, nuvStatusDomain},
      {{kInfinity64}, {kMinusNan64}, nuvStatusDomain},
      {{kMinusInfinity64}, {kMinusNan64}, nuvStatusDomain},
      {{0x7ff0000000000001}, {0x7ff8000000000001}},
      {{0xffffffffffffffff}, {0xffffffffffffffff}},
      {{0x3ff0000000000000}, {0x0000000000000000}},
      // The tail, where all accuracies share one method.
      {{0x0000000000000001}, {0x403b369a6244e684}},
      {{0x000fffffffffffff}, {0x403a8b12fc6e4892}},
      {{0x01a56e1fc2f8f359}, {0x403a359fd2c5e942}},
      {{0x3c9fffffffffffff}, {0x4017744f8f74e94a}},
  };
  ExpectAnswers({"nuvsErfcInv_64f_A53", "nuvsErfcInv_64f_A50", "nuvsErfcInv_64f_A26"}, rows);
  // ErfcInvSpecial64f has to give the whole range of special results alone: poles, domain errors,
  // NaN with its payload kept, and the tail.
  ExpectSingleAnswers(ErfcInvSpecial64f, rows);
  // A26 is left out because from 2^-53 on it has its own answers: the next test expects
  // 0x4017744f8f4fba5b from it for the first of these arguments. The middle rows lie just outside
  // 2^-35 and 2 - 2^-35, whose own answers are in the next test.
  ExpectAnswers({"nuvsErfcInv_64f_A53", "nuvsErfcInv_64f_A50"},
                {
                    {{0x3ca0000000000000}, {0x4017744f8f74e94a}},
                    {{0x3dbfffffffffffff}, {0x4012cfdd31385fb6}},
                    {{0x3ffffffffffe0001}, {0xc012cfdd667fa39a}},
                    {{0x3fffffffffffffff}, {0xc0173856d153f081}},
                });
}

TEST(ErfcInv64f, LimitsOfTheKnots) {
  // 2^-35 and 2 - 2^-35 are mirror images, so their answers differ only in sign. Around 0.5 the
  // last digits move the opposite way from ErfInv, to 0b below and 08 above, because this function
  // falls. Around 1 the spacing doubles from 2^-53 to 2^-52, and so does the size of the result.
  ExpectAnswers({"nuvsErfcInv_64f_A53", "nuvsErfcInv_64f_A50"},
                {
                    {{0x3dc0000000000000}, {0x4012cfdd31385fb6}},
                    {{0x3ffffffffffe0000}, {0xc012cfdd31385fb6}},
                    {{0x3fdfffffffffffff}, {0x3fde861fbb24c00b}},
                    {{0x3fe0000000000001}, {0x3fde861fbb24c008}},
                    {{0x3ff8000000000000}, {0xbfde861fbb24c00a}},
                    {{0x3fefffffffffffff}, {0x3c9c5bf891b4ef6b}},
                    {{0x3ff0000000000001}, {0xbcac5bf891b4ef6b}},
                });
  // At 0.5 the A26 answer is just under 2^26 units in the last place away from the
  // 0x3fde861fbb24c00a that ErfcInvSpecial64f gives, so these rows hold for this accuracy alone.
  ExpectAnswers("nuvsErfcInv_64f_A26", {
                                           {{0x3ca0000000000000}, {0x4017744f8f4fba5b}},
                                           {{0x3fe0000000000000}, {0x3fde861fb76935fc}},
                                           {{0x3fefffffffffffff}, {0x3c9c5bf89131f907}},
                                           {{0x3fffffffffffffff}, {0xc0173856d12e68b7}},
                                       });
}

TEST(CdfNormInv64f, EndsOfTheDomain) {
  // The pairs in the tail surround places where 2p crosses a limit: 0x0008000000000000 doubled is
  // the smallest normal number, and 2^-54 doubled is 2^-53. The function is so flat in relative
  // terms there that both members of a pair round to the same answer, so any jump between them
  // would show.
  ExpectAnswers({"nuvsCdfNormInv_64f_A53", "nuvsCdfNormInv_64f_A50", "nuvsCdfNormInv_64f_A26"},
                {
                    {{0x0000000000000000}, {kMinusInfinity64}, nuvStatusSingularity},
                    {{0x8000000000000000}, {kMinusInfinity64}, nuvStatusSingularity},
                    {{0x3ff0000000000000}, {kInfinity64}, nuvStatusSingularity},
                    {{0x3ff0000000000001}, {kMinusNan64}, nuvStatusDomain},
                    {{0x8000000000000001}, {kMinusNan64}, nuvStatusDomain},
                    {{kInfinity64}, {kMinusNan64}, nuvStatusDomain},
                    {{kMinusInfinity64}, {kMinusNan64}, nuvStatusDomain},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0xfff4000000000000}, {0xfffc000000000000}},
                    {{0x3fe0000000000000}, {0x0000000000000000}},
                    // The tail, where all accuracies share one method.
                    {{0x0000000000000001}, {0xc0433bd3f27fcd03}},
                    {{0x0007ffffffffffff}, {0xc042c4d7d02c8dc2}},
                    {{0x0008000000000000}, {0xc042c4d7d02c8dc2}},
                    {{0x3bc79ca10c924223}, {0xc022865170b43a4c}},
                    {{0x3c8fffffffffffff}, {0xc02095b059d67c4c}},
                    {{0x3c90000000000000}, {0xc02095b059d67c4c}},
                    {{0x3c9fffffffffffff}, {0xc0206b48528cea52}},
                });
  // The last row is 1 - 2^-53 and must mirror the last tail row above, 0xc0206b48528cea52. A26
  // can't share it, as it gives 0x40206b4852726096 for that argument.
  ExpectAnswers({"nuvsCdfNormInv_64f_A53", "nuvsCdfNormInv_64f_A50"},
                {
                    {{0x3dbfffffffffffff}, {0xc01a316d8670f18a}},
                    {{0x3feffffffffc0001}, {0x401a316dacae62e9}},
                    {{0x3fefffffffffffff}, {0x40206b48528cea52}},
                });
}

TEST(CdfNormInv64f, LimitsOfTheKnots) {
  // 2^-35 and 1 - 2^-35 must give opposite values. The neighbours of 0.5 differ by a factor of two
  // in size, because the step above 0.5 is twice the step below it. The last row is the double
  // nearest to 0.1, with a result of about -1.28155.
  ExpectAnswers({"nuvsCdfNormInv_64f_A53", "nuvsCdfNormInv_64f_A50"},
                {
                    {{0x3dc0000000000000}, {0xc01a316d8670f18a}},
                    {{0x3feffffffffc0000}, {0x401a316d8670f18a}},
                    {{0x3fdfffffffffffff}, {0xbca40d931ff62706}},
                    {{0x3fe0000000000001}, {0x3cb40d931ff62706}},
                    {{0x3fb999999999999a}, {0xbff4813c36e26d32}},
                });
  // The first argument is one step below 1 - 2^-35, where A53 ends in 84 and A50 in 85, so each
  // has its own list. The next two rows are 0.25 and its predecessor, one unit apart in the
  // result. The last argument is one step above 0.5 - 2^-10.
  ExpectAnswers("nuvsCdfNormInv_64f_A53", {
                                              {{0x3feffffffffbffff}, {0x401a316d60338984}},
                                              {{0x3fd0000000000000}, {0xbfe5956b87528a49}},
                                              {{0x3fcfffffffffffff}, {0xbfe5956b87528a4a}},
                                              {{0x3fdff00000000001}, {0xbf640d946ff4329d}},
                                          });
  ExpectAnswers("nuvsCdfNormInv_64f_A50", {
                                              {{0x3feffffffffbffff}, {0x401a316d60338985}},
                                          });
  // The first and last rows are 2^-53 and 1 - 2^-53, and their answers are exact opposites
  // although they differ from those of A53 in the lower digits.
  ExpectAnswers("nuvsCdfNormInv_64f_A26", {
                                              {{0x3ca0000000000000}, {0xc0206b4852726096}},
                                              {{0x3fe8000000000000}, {0x3fe5956b84aedf35}},
                                              {{0x3fe0000000000001}, {0x3cb40d931f998c48}},
                                              {{0x3fefffffffffffff}, {0x40206b4852726096}},
                                          });
}

TEST(ErfcInvSpecial64f, BetweenTheTails) {
  // The rows meet at 0.125, 0.875, 1.125 and 1.875, each with a close neighbour. At 0.875 one step
  // of 2^-53 times a slope of about 0.897 is 7 units of the result, from b0 to a9. For 1 - 2^-25
  // the leading term alone would end in 6b; the cubic term of the series adds two units, which
  // gives 6d.
  ExpectSingleAnswers(ErfcInvSpecial64f, {
                                             {{0x3fc0000000000000}, {0x3ff15b49a7c38e2f}},
                                             {{0x3fc0000000000003}, {0x3ff15b49a7c38e2e}},
                                             {{0x3fd31cb79ad6f305}, {0x3fe784bc50410a47}},
                                             {{0x3fe0000000000000}, {0x3fde861fbb24c00a}},
                                             {{0x3fec000000000000}, {0x3fbc79ed33d00ab0}},
                                             {{0x3fec000000000001}, {0x3fbc79ed33d00aa9}},
                                             {{0x3feccccccccccccd}, {0x3fb6bf442539fd73}},
                                             {{0x3feffffff0000000}, {0x3e5c5bf891b4ef6d}},
                                             {{0x3ff0000000000000}, {0x0000000000000000}},
                                             {{0x3ff0000000000001}, {0xbcac5bf891b4ef6b}},
                                             {{0x3ff1ffffffffffff}, {0xbfbc79ed33d00aa1}},
                                             {{0x3ff2000000000000}, {0xbfbc79ed33d00ab0}},
                                             {{0x3ff5bdb079b9c25f}, {0xbfd51725caf598ad}},
                                             {{0x3ffdffffffffffff}, {0xbff15b49a7c38e2c}},
                                             {{0x3ffe000000000000}, {0xbff15b49a7c38e2f}},
                                         });
}

TEST(CdfNormInvSpecial32f, BetweenTheTails) {
  // With 2p in place of x these are the same limits as for ErfcInvSpecial64f: 1/16 and 0.4375
  // stand for 0.125 and 0.875, and 0.5625 and 0.9375 are their mirror images with the opposite
  // sign. At 0.4375 one step moves the result by five units, from 0d to 12 or 08. The answers at
  // 0.25 and at 0x3f7fffff are the ones A24 gives.
  ExpectSingleAnswers(CdfNormInvSpecial32f, {
                                                {{0x3d800000}, {0xbfc45e10}},
                                                {{0x3d800001}, {0xbfc45e0f}},
                                                {{0x3e800000}, {0xbf2cab5c}},
                                                {{0x3edfffff}, {0xbe211612}},
                                                {{0x3ee00000}, {0xbe21160d}},
                                                {{0x3ee00001}, {0xbe211608}},
                                                {{0x3f000000}, {0x00000000}},
                                                {{0x3f100000}, {0x3e21160d}},
                                                {{0x3f700000}, {0x3fc45e10}},
                                                {{0x3f7fffff}, {0x40a96e37}},
                                            });
}

}  // namespace
}  // namespace nuvaq
