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
                                       // Next to the middle between two numbers.
                                       {{0xbf3dcb99}, {0x3ef3f18a}},
                                       {{0x3fa32811}, {0x4064f586}},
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
                                       // Next to the middle between two numbers.
                                       {{0xbffd3d7816ce6def}, {0x3fc4958d47920a29}},
                                       {{0x40040746a7ecaf00}, {0x402873a2e2e6b8bc}},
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

TEST(Expm132f, SpecialValues) {
  ExpectAnswers({"nuvsExpm1_32f_A24", "nuvsExpm1_32f_A21", "nuvsExpm1_32f_A11"},
                {
                    {{0x00000000}, {0x00000000}},
                    {{0x80000000}, {0x80000000}},
                    {{0x00000001}, {0x00000001}},
                    {{0x807fffff}, {0x807fffff}},
                    {{0x3f800000}, {0x3fdbf0a9}},
                    {{0xbf800000}, {0xbf21d2a7}},
                    {{0xc1880000}, {0xbf7fffff}},
                    {{0xc1a00000}, {0xbf800000}},
                    {{0xff7fffff}, {0xbf800000}},
                    {{0xff800000}, {0xbf800000}},
                    {{0x7f800000}, {0x7f800000}},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                    {{0x42b17218}, {0x7f800000}, nuvStatusOverflow},
                    {{0x7f7fffff}, {0x7f800000}, nuvStatusOverflow},
                });
}

TEST(Expm132f, LimitsOfTheFastMethods) {
  // Rounded correctly.
  ExpectAnswers("nuvsExpm1_32f_A24", {
                                         {{0x42ad496a}, {0x7dffff4c}},
                                         {{0x42ad496b}, {0x7dffffcc}},
                                         {{0x42b17217}, {0x7f7fff84}},
                                         {{0x40157991}, {0x41155c86}},
                                         {{0xc00c6a8b}, {0xbf6376ba}},
                                         {{0xbef096b5}, {0xbebff77f}},
                                     });
  ExpectAnswers({"nuvsExpm1_32f_A21", "nuvsExpm1_32f_A11"}, {
                                                                {{0x42ad496b}, {0x7dffffce}},
                                                                {{0x42b17217}, {0x7f7fff86}},
                                                            });
}

TEST(Expm164f, SpecialValues) {
  ExpectAnswers({"nuvsExpm1_64f_A53", "nuvsExpm1_64f_A50", "nuvsExpm1_64f_A26"},
                {
                    {{0x0000000000000000}, {0x0000000000000000}},
                    {{0x8000000000000000}, {0x8000000000000000}},
                    {{0x0000000000000001}, {0x0000000000000001}},
                    {{0x8000000000000001}, {0x8000000000000001}},
                    {{0xc042c00000000000}, {0xbff0000000000000}},
                    {{0xffefffffffffffff}, {0xbff0000000000000}},
                    {{0xfff0000000000000}, {0xbff0000000000000}},
                    {{0x7ff0000000000000}, {0x7ff0000000000000}},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0xfff8000000000123}, {0xfff8000000000123}},
                    // The exponent's last steps.
                    {{0x40861da04cbafe44}, {0x7fc000000000007c}},
                    {{0x40862e37e7d8ba71}, {0x7fefd3c22b8f6d95}},
                    {{0x40862e37e7d8ba72}, {0x7fefd3c22b8f7190}},
                    {{0x40862e42fefa39ef}, {0x7fefffffffffff2a}},
                    {{0x40862e42fefa39f0}, {0x7ff0000000000000}, nuvStatusOverflow},
                    {{0x7fefffffffffffff}, {0x7ff0000000000000}, nuvStatusOverflow},
                });
}

TEST(Expm164f, LimitsOfTheFastMethods) {
  ExpectAnswers({"nuvsExpm1_64f_A53", "nuvsExpm1_64f_A50"},
                {
                    {{0x3ff0000000000000}, {0x3ffb7e151628aed3}},
                    {{0xbff0000000000000}, {0xbfe43a54e4e98864}},
                    {{0x3fe0000000000000}, {0x3fe4c2531c3c0d38}},
                    {{0x40861da04cbafe43}, {0x7fbffffffffffcf8}},
                });
  ExpectAnswers("nuvsExpm1_64f_A53", {
                                         {{0x3e10000000000000}, {0x3e10000000200000}},
                                         {{0xc042800000000000}, {0xbfefffffffffffff}},
                                         {{0x3ff7c56a942ef828}, {0x400b58281a2b565b}},
                                         {{0xc0030c67083a2c72}, {0xbfed0aa0344689d7}},
                                         {{0xbff1c2fb23fb4862}, {0xbfe57487cd56da1f}},
                                     });
  ExpectAnswers("nuvsExpm1_64f_A26", {
                                         {{0x3ff0000000000000}, {0x3ffb7e151628ade7}},
                                         {{0xbff0000000000000}, {0xbfe43a54e4e988a4}},
                                         {{0x4024000000000000}, {0x40d5825dcf9503a8}},
                                         {{0xc042b442bec3419a}, {0xbfefffffffffffff}},
                                         {{0xc042b442bec3419b}, {0xbff0000000000000}},
                                         {{0x40861da04cbafe43}, {0x7fbffffffffffdcd}},
                                     });
}

}  // namespace
}  // namespace nuvaq
