// Exponentials: what all families share, and known answers of this one.
#include <gtest/gtest.h>

#include <bit>
#include <cmath>

#include "numbers/exp2_steps.h"
#include "numbers/exp_core.h"
#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

// e^x = 2^m (2^(j/64) + 2^(j/64) (e^r - 1)), as the routines that use the core compute it.
double Exponential(double x) {
  const auto [shifted, n, r] = ExpCore::Reduce(x);
  const auto& [value, rest] = Exp2Table64f[std::bit_cast<uint64_t>(shifted) & 63];
  return std::ldexp(value + value * (r + ExpCore::Tail(r) + rest),
                    static_cast<int>(std::floor(n / 64)));
}

TEST(ExpCore, GivesExponentials) {
  struct Row {
    double x;
    double y;
  };
  const Row rows[] = {
      {1, 2.718281828459045},
      {88.72283172607422, 3.4027985374118487e+38},
      {-87.33654022216797, 1.1754996739254907e-38},
      {709.782712893384, 1.7976931348622732e+308},
      {-708.3964185322641, 2.2250738585072626e-308},
  };
  for (const auto& [x, y] : rows) EXPECT_EQ(Exponential(x), y) << x;
}

TEST(Exp32f, SpecialValues) {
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
                                   });
  ExpectAnswers("nuvsExp_32f_A21", {
                                       {{0x80000001}, {0x3f800000}},
                                       {{0x3f800000}, {0x402df854}},
                                       {{0xbf800000}, {0x3ebc5ab1}},
                                       {{0xc1200000}, {0x383e6bce}},
                                       {{0x42aeac4e}, {0x7e7fff34}},
                                       {{0xc2aeac4e}, {0x00800066}},
                                   });
  ExpectAnswers("nuvsExp_32f_A11", {
                                       {{0x80000001}, {0x3f7fffad}},
                                       {{0x3f800000}, {0x402dfb89}},
                                       {{0x3f317218}, {0x3fffffad}},
                                       {{0x42aeac4e}, {0x7e7ffee2}},
                                       {{0xc2aeac4e}, {0x0080006a}},
                                   });
  ExpectAnswers({"nuvsExp_32f_A21", "nuvsExp_32f_A11"},
                {
                    {{0x42aeac4f}, {0x7e7fffb6}},
                    {{0x42b17217}, {0x7f7fff86}},
                    {{0xc2aeac4f}, {0x00800027}},
                    {{0xc2aeac50}, {0x007fffe7}, nuvStatusUnderflow},
                });
}

TEST(Exp64f, SpecialValues) {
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

TEST(Exp64f, LimitsOfTheFastMethods) {
  // Rounded correctly.
  ExpectAnswers("nuvsExp_64f_A53", {
                                       {{0x8000000000000001}, {0x3ff0000000000000}},
                                       {{0x3ff0000000000000}, {0x4005bf0a8b145769}},
                                       {{0x3fe0000000000000}, {0x3ffa61298e1e069c}},
                                       {{0x4024000000000000}, {0x40d5829dcf950560}},
                                       {{0x40861da04cbafe43}, {0x7fbffffffffffcf8}},
                                       {{0xc0861da04cbafe43}, {0x0020000000000184}},
                                   });
  ExpectAnswers("nuvsExp_64f_A50", {
                                       {{0x8000000000000001}, {0x3ff0000000000000}},
                                       {{0x3ff0000000000000}, {0x4005bf0a8b145769}},
                                       {{0x3fe0000000000000}, {0x3ffa61298e1e069b}},
                                       {{0x4024000000000000}, {0x40d5829dcf95055f}},
                                       {{0x40861da04cbafe43}, {0x7fbffffffffffcf8}},
                                   });
  ExpectAnswers("nuvsExp_64f_A26", {
                                       {{0x3ff0000000000000}, {0x4005bf0a8b0a0461}},
                                       {{0x40861da04cbafe43}, {0x7fbfffffffeb0dba}},
                                       {{0x40861da04cbafe44}, {0x7fc000000000007c}},
                                   });
}

}  // namespace
}  // namespace nuvaq
