#include "invtrig/scalar.h"

#include <bit>
#include <cstdint>

#include "numbers/binary64.h"
#include "numbers/constants.h"
#include "numbers/exact_sum.h"
#include "numbers/number_class.h"
#include "numbers/rsqrt_seed_table.h"

namespace nuvaq {
namespace {

using Pair = WithError<double>;

// The series begin with 1/6, and with 3/40 or half of that. These heads are so short that their
// products with the head of a Split are exact.
constexpr double kSixthHead = 0x1.5555558p-3, kThreeFortiethsHead = 0x1.333333p-4;

// x = head + tail. The factor says how many bits the head keeps.
constexpr double kKeep26Bits = 0x1p27, kKeep31Bits = 0x1p22 + 1;
struct Split {
  double head;
  double tail;

  explicit Split(double x, double factor = kKeep26Bits) {
    const double shifted = x * factor;
    head = shifted - (shifted - x);
    tail = x - head;
  }
};

// Up to 2^-53 the arc sine is a itself; the sum is there to raise the precision flag.
double AsinOfTiny(double a) { return a >= 0x1p-1022 ? a * (a + 1) : a + a * a; }

// Below 1/2: a + a^3 / 6 + 3/40 a^5 + a^7 Q(a^2).
double AsinBySeries(double a) {
  constexpr double kSixthTail = -0x1.5555569702859p-30, kThreeFortiethsTail = 0x1.999d1d5678e0ap-31;

  // Each power is an exact product of heads, split again, and a rest.
  const Split first(a), second(first.head * first.head);
  const double cross = (first.head + a) * first.tail;
  const double a2 = first.head * first.head + cross, rest2 = cross + second.tail;
  const Split third(first.head * second.head);
  const double rest3 = first.tail * second.head + rest2 * a;
  const double a3 = first.head * second.head + rest3;
  const Split fifth(second.head * third.head);
  const double rest5 = rest2 * a3 + second.head * (rest3 + third.tail);
  const double a5 = second.head * third.head + rest5;

  const double q = HornerInRoundedSteps(
      a2, 0x1.13996dc3edd7ep-5, -0x1.ac6672d8262e1p-6, 0x1.96bbf93f1f13fp-6, 0x1.65df0e15d97b4p-11,
      0x1.47ff9bd88016p-7, 0x1.36c4e1149074ep-7, 0x1.7ba3f46a7a74cp-7, 0x1.c980e69cfb0f6p-7,
      0x1.1c4f854d7ce2ep-6, 0x1.6e8b9af35a9fep-6, 0x1.f1c71ca831c87p-6, 0x1.6db6db6d48cp-5);
  const Pair to_third = OrderedSum(a, third.head * kSixthHead);
  const Pair to_fifth = OrderedSum(to_third.value, fifth.head * kThreeFortiethsHead);
  double rest = (a5 * kThreeFortiethsTail + a3 * kSixthTail) + q * (a2 * a5);
  rest = rest3 * kSixthHead + rest;
  rest = third.tail * kSixthHead + rest;
  rest = rest + to_third.error;
  rest = rest5 * kThreeFortiethsHead + rest;
  rest = fifth.tail * kThreeFortiethsHead + rest;
  return to_fifth.value + (rest + to_fifth.error);
}

// sqrt(w) with a head of 26 bits, for a normal w or zero. With w = v 4^k, a seed y for 1 / sqrt(v)
// and e = v y^2 - 1 it is 2^k v y (1 + e)^(-1/2).
Split RootInParts(double w) {
  // Added to a significand, it leaves the nearest number of 256ths beyond 1 in the lowest bits.
  constexpr double kToIndex = 0x1p44 + 1;

  const int exponent = Exponent(w), parity = exponent & 1;
  const double significand = w * PowerOfTwo(-exponent);
  const double v = parity ? significand + significand : significand;
  const uint64_t index = std::bit_cast<uint64_t>(significand + kToIndex) & 0x1ff;
  const double y = kRsqrtSeedTable[256 * parity + index], y2 = y * y;

  const auto [v_head, v_tail] = Split(v, kKeep31Bits);
  const double e = y2 * v_tail + (v_head * y2 - 1);
  const double binomial = HornerInRoundedSteps(e, -429.0 / 2048, 231.0 / 1024, -63.0 / 256,
                                               35.0 / 128, -5.0 / 16, 3.0 / 8, -0.5);
  const double scale = PowerOfTwo((exponent - parity) / 2);
  Split root(v_head * y * scale);
  root.tail += (y * v_tail + v * (y * (e * binomial))) * scale;
  return root;
}

// From 1/2 on, with m = 1 - a: pi/2 - sqrt(m / 2) (2 + m / 6 + 3/80 m^2 + m^3 P(m)).
double AsinByRoot(double a) {
  // The factor's coefficients, whole and as what they have beyond 2 and the heads.
  constexpr double kC1 = 0x1.5555555555551p-3, kC2 = 0x1.3333333333c21p-5;
  constexpr double kC1Head = kSixthHead, kC2Head = kThreeFortiethsHead / 2;
  constexpr double kC0Tail = 0x1.20073430af345p-63, kC1Tail = -0x1.5555574765c14p-30,
                   kC2Tail = 0x1.999e109d761bp-32;

  const double m = 1 - a;
  const Split root = RootInParts(m * 0.5);
  const double p =
      HornerInRoundedSteps(m, 0x1.156909893ac75p-18, -0x1.b2ea540703226p-18, 0x1.9bfbe359fdaabp-17,
                           0x1.15d894603528bp-21, 0x1.49906cf8ca535p-16, 0x1.366e321244193p-15,
                           0x1.7bb135a197cb3p-14, 0x1.c97f757f5a67ap-13, 0x1.1c4f937a8a022p-11,
                           0x1.6e8b9a32aa2b8p-10, 0x1.f1c71caf00453p-9, 0x1.6db6db6d35892p-7);
  const double upper_terms = m * (m * (m * p));
  const double factor = HornerInRoundedSteps(m, kC2, kC1, 2.0) + upper_terms;

  // The factor once more, as heads.head + low + tails.
  const Split first(m), second(first.head * first.head);
  const double rest2 = first.tail * (m + first.head) + second.tail;
  const Pair terms = OrderedSum(first.head * kC1Head, second.head * kC2Head);
  const Pair sum = OrderedSum(2.0, terms.value);
  const Split heads(sum.value);
  const double low =
      kC2Head * rest2 + (first.tail * kC1Head + (sum.error + (terms.error + heads.tail)));
  const double tails = HornerInRoundedSteps(m, kC2Tail, kC1Tail, kC0Tail) + upper_terms;

  const Pair angle = OrderedSum(Pi<F64x8>::kHigh / 2, root.head * -heads.head);
  const double rest = tails * root.head + (factor * root.tail + root.head * low);
  return angle.value + ((Pi<F64x8>::kLow / 2 - rest) + angle.error);
}

}  // namespace

NuvStatus AsinSpecial32f(const Nuv32f& x, Nuv32f& y) {
  if (IsNan(x)) {
    y = x / x;
    return nuvStatusOk;
  }
  const double a = __builtin_fabsf(x);
  if (a > 1) {
    y = -__builtin_nanf("");  // the processor's own, as of 0 / 0
    return nuvStatusDomain;
  }
  const double angle = a <= 0x1p-53 ? AsinOfTiny(a) : a < 0.5 ? AsinBySeries(a) : AsinByRoot(a);
  y = static_cast<Nuv32f>(__builtin_copysign(angle, x));
  return nuvStatusOk;
}

}  // namespace nuvaq
