/*
 * Computes the hyperbolic sine or cosine of one number and returns a status. Special splits the
 * range at 31 ln2. Below it OfModerate works in binary64, for binary32 input too: tiny numbers are
 * answered at once, the sine has a series for small ones, and the others are rebuilt from e^a / 2
 * and e^-a / 2, kept as pairs of a value and what it lacks. The remaining numbers fill a vector
 * and go through the code for large arguments.
 */
#include "hyper/scalar.h"

#include <cmath>

#include "hyper/exp2_parts64.h"
#include "hyper/large_argument.h"
#include "numbers/binary64.h"
#include "numbers/exact_sum.h"
#include "numbers/exp_core.h"

namespace nuvaq {
namespace {

using Pair = WithError<double>;

// e^a / 2 = up e^r and e^-a / 2 = down e^-r for a below 31 ln2. `even` is cosh r - 1 and
// `odd` sinh r - r.
struct Exponentials {
  Pair r, up, down;
  double even, odd;

  explicit Exponentials(double a) {
    const auto [shifted, n, nearest] = ExpCore::Reduce(a);
    r = ExactSum(a - n * ExpCore::kStepHigh, -(n * ExpCore::kStepLow));
    // n counts steps of ln2/64. For a = 1 it is 92, so j = 28 and m = 1: up is 2^(28/64) and down
    // 2^(36/64) / 8, which are 2^(92/64) / 2 and 2^(-92/64) / 2. Row 64 serves j = 0.
    const int steps = static_cast<int>(n), j = steps & 63, m = steps >> 6;
    up = Scaled(Exp2Parts64f.row[j], m - 1);
    down = Scaled(Exp2Parts64f.row[64 - j], -m - 2);

    const double r2 = r.value * r.value;
    even = r2 * (r2 * (r2 * ExpCore::kC6 + ExpCore::kC4) + 0.5);
    odd = r.value * (r2 * (r2 * ExpCore::kC5 + ExpCore::kC3));
  }

  static Pair Scaled(const Exp2Parts& x, int exponent) {
    return {x.value * PowerOfTwo(exponent), x.rest * PowerOfTwo(exponent)};
  }
};

double CoshByExponentials(double a) {
  const auto [r, up, down, even, odd] = Exponentials(a);
  const Pair sum = OrderedSum(up.value, down.value);
  const double difference = up.value - down.value;
  const double rest = up.error + (down.error + r.value * (up.error - down.error)) + sum.error;
  return sum.value + (r.value * difference + (even * sum.value + (odd * difference + rest)));
}

// Here the exponentials nearly cancel for small a.
double SinhByExponentials(double a) {
  const auto [r, up, down, even, odd] = Exponentials(a);
  const Pair difference = OrderedSum(up.value, -down.value);
  const Pair sum = OrderedSum(up.value, down.value);
  // The errors of the powers have to join here: where up and down nearly cancel, they are no
  // longer small against the difference.
  const Pair sinh = OrderedSum(difference.value, up.error + (difference.error - down.error));
  const Pair cosh = OrderedSum(sum.value, (up.error + down.error) + sum.error);

  // sinh (1 + even) + cosh (r + odd), the smallest terms first
  const Halves<> r_halves(r.value), cosh_halves(cosh.value);
  double rest = r.error * cosh.error + odd * cosh.error;
  rest = even * sinh.error + rest;
  rest = r.value * cosh.error + rest;
  rest = r.error * cosh.value + rest;
  const Pair tails = OrderedSum(odd * cosh.value, even * sinh.value);
  rest = (sinh.error + rest) + tails.error;
  rest = r_halves.low * cosh_halves.low + rest;
  rest = r_halves.high * cosh_halves.low + rest;
  rest = r_halves.low * cosh_halves.high + rest;
  // The product of the two high halves is taken as exact; the other three have gone into `rest`.
  const Pair grown = OrderedSum(r_halves.high * cosh_halves.high, tails.value);
  rest = rest + grown.error;
  // OrderedSum wants its larger term first. It is: the series serves up to 0.0272, 2.5 steps of
  // ln2/64, so n is at least 3 here and sinh.value at least 0.032, while |r| stays below 0.0055.
  const Pair result = OrderedSum(sinh.value, grown.value);
  return result.value + (rest + result.error);
}

struct Sinh {
  static double OfModerate(double x) {
    const double a = std::abs(x);
    if (a < 0x1p-53) return x;
    if (a >= 0x1.bdb8cdadbe12p-6) return std::copysign(SinhByExponentials(a), x);
    const double x2 = x * x;
    double q = x2 * 0x1.71de3a556c734p-19 + 0x1.a01a01a01a01ap-13;  // 1/9!, 1/7!, ...
    q = x2 * q + 0x1.1111111111111p-7;
    q = x2 * q + 0x1.5555555555555p-3;
    return x + x * (x2 * q);
  }
  static auto OfLarge(auto x, auto& rest, Warnings& warnings) {
    return SinhOfLarge(x, rest, warnings);
  }
};

struct Cosh {
  static double OfModerate(double x) {
    const double a = std::abs(x);
    return a < 0x1p-53 ? 1 : CoshByExponentials(a);
  }
  static auto OfLarge(auto x, auto& rest, Warnings& warnings) {
    return CoshOfLarge(x, rest, warnings);
  }
};

// Large arguments, infinities and NaNs take the vectors' way.
template <class Function, class Vector, class Real>
NuvStatus Special(Real x, Real& y) {
  // From there on e^-a is at most 2^-62 of e^a, too little to show in the result. A NaN fails the
  // comparison and goes on below.
  if (std::abs(x) < 0x1.57cd0e702682p+4) {  // 31 ln2
    y = static_cast<Real>(Function::OfModerate(x));
    return nuvStatusOk;
  }
  // Only the first lane is asked for, but x fills them all, so an overflow marks all lanes and
  // Last finds it.
  Lanes8 first = 1;
  Warnings warnings;
  y = Function::OfLarge(Vector(x), first, warnings).v[0];
  return warnings.Last(nuvStatusOk);
}

}  // namespace

NuvStatus SinhSpecial32f(const Nuv32f& x, Nuv32f& y) { return Special<Sinh, F32x16>(x, y); }
NuvStatus SinhSpecial64f(const Nuv64f& x, Nuv64f& y) { return Special<Sinh, F64x8>(x, y); }
NuvStatus CoshSpecial32f(const Nuv32f& x, Nuv32f& y) { return Special<Cosh, F32x16>(x, y); }
NuvStatus CoshSpecial64f(const Nuv64f& x, Nuv64f& y) { return Special<Cosh, F64x8>(x, y); }

}  // namespace nuvaq
