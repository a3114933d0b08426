// Both functions are areas under a bell curve, beyond a point a = |x| or on its other side. The
// area beyond a is a polynomial, for larger a times the curve's exponential. All is computed in
// sums of two binary64 numbers.
#include "erf/scalar.h"

#include <bit>
#include <cmath>
#include <cstdint>

#include "numbers/binary64.h"
#include "numbers/exact_sum.h"
#include "numbers/exp2_pairs.h"
#include "numbers/exp_core.h"
#include "numbers/number_class.h"

namespace nuvaq {
namespace {

using Pair = WithError<double>;

// high + low, with no more than 26 bits in `high`: the product of two such parts is exact.
struct SplitPair {
  double high, low;
};

SplitPair Split(Pair x) {
  const Halves<> halves(x.value);
  return {halves.high, x.error + halves.low};
}

Pair operator*(SplitPair a, SplitPair b) {
  return {a.high * b.high, a.high * b.low + (a.low * b.high + a.low * b.low)};
}

// 2^(j/64), the high part rounded toward zero.
struct Exp2By64Split {
  SplitPair row[64] = {};

  constexpr Exp2By64Split() {
    for (int j = 0; j < 64; ++j) {
      const auto [value, lacking] = kExp2Pairs64[2 * j];
      const double high = std::bit_cast<double>(std::bit_cast<uint64_t>(value) >> 27 << 27);
      row[j] = {high, (value - high) + lacking};
    }
  }
};
constexpr Exp2By64Split Exp2By64SplitTable;

// Row j of a table is for the a where (a + 1)^4 has the exponent j: a polynomial in u = a + shift.
struct ScalarInterval {
  double shift;
  Pair pairs[6];       // the coefficients of 1 to u^5
  double singles[10];  // of u^6 to u^15
};
// From this row on the polynomial is the area divided by the exponential.
constexpr int kFirstScaledInterval = 6;

// Phi(-a) but for 2^-65.
constexpr ScalarInterval CdfNormScalarTables[22] = {
#include "erf/cdfnorm_intervals.inc"
};
// erfc(a) but for 2^-51.
constexpr ScalarInterval ErfcScalarTables32f[14] = {
#include "erf/erfc_intervals.inc"
};

Pair Polynomial(const ScalarInterval& row, double a) {
  const Pair u = ExactSum(a, row.shift);
  double q = row.singles[9];
  for (int k = 8; k >= 0; --k) q = u.value * q + row.singles[k];

  Pair sum = OrderedSum(row.pairs[5].value, u.value * q);
  sum.error += row.pairs[5].error;
  const SplitPair split_u = Split(u);
  for (int k = 4; k >= 0; --k) {
    const Pair product = split_u * Split(sum);
    sum = OrderedSum(row.pairs[k].value, product.value);
    sum.error = (product.error + sum.error) + row.pairs[k].error;
  }
  return OrderedSum(sum.value, sum.error);
}

// significand 2^exponent
struct Scaled {
  Pair significand;
  int exponent;
};

// e^x = 2^m 2^(j/64) (1 + (e^r - 1))
Scaled Exponential(Pair x) {
  const double n = ExpCore::Reduce(x.value).n;
  const Pair rough = ExactSum(x.value - n * ExpCore::kStepHigh, -(n * ExpCore::kStepLow));
  const Pair r = ExactSum(rough.value, x.error);

  // With the smaller term first what the sum loses, up to 2^-61, is hardly ever caught. The
  // results' last bits rest on this order.
  SplitPair growth = Split(OrderedSum(ExpCore::Tail(r.value), r.value));
  growth.low += rough.error + r.error;

  const int steps = static_cast<int>(n);
  const SplitPair power = Exp2By64SplitTable.row[steps & 63];
  const Pair product = growth * power, sum = ExactSum(product.value, power.high);
  return {{sum.value, product.error + (power.low + sum.error)}, steps >> 6};
}

// Beyond a, under a multiple of exp(-steepness a^2). The steepness is a power of two.
Scaled Area(const ScalarInterval* table, double steepness, double a) {
  const double square = (a + 1) * (a + 1);
  const int j = Exponent(square * square);
  const Pair polynomial = Polynomial(table[j], a);
  if (j < kFirstScaledInterval) return {polynomial, 0};

  const SplitPair split_a = Split({a, 0});
  const Pair a2 = split_a * split_a;
  const auto [factor, exponent] = Exponential({-steepness * a2.value, -steepness * a2.error});
  return {Split(factor) * Split(polynomial), exponent};
}

// For an exponent of normal numbers.
double Rounded(const Scaled& x) {
  return PowerOfTwo(x.exponent) * (x.significand.error + x.significand.value);
}

// whole - x
double Complement(double whole, const Scaled& x) {
  const double scale = -PowerOfTwo(x.exponent);
  const Pair rough = OrderedSum(whole, x.significand.value * scale);
  const Pair fine = ExactSum(rough.value, x.significand.error * scale);
  return fine.value + (rough.error + fine.error);
}

// Below it a function differs from its value at 0 by far less than a rounding.
constexpr double kTiny = 0x1p-70;

// Phi(x) for x between its saturations.
double NormalDistribution(double x) {
  constexpr double kSubnormalBelow = -0x1.2c27b05bf1a0bp+5;  // Phi is 2^-1022
  constexpr double kCoarseBelow = -0x1.2dec104973ddcp+5;     // Phi is 2^-1034
  constexpr int kLift = 200;

  const Scaled area = Area(CdfNormScalarTables, 0.5, std::abs(x));
  if (x > 0) return Complement(1, area);
  if (x >= kSubnormalBelow) return Rounded(area);

  const double up = PowerOfTwo(area.exponent + kLift), down = PowerOfTwo(-kLift);
  const Pair lifted = OrderedSum(area.significand.value * up, area.significand.error * up);
  if (x >= kCoarseBelow) {
    // Most digits are left, so the sum must not be rounded before. Its high part comes down
    // exactly.
    const auto [high, low] = Split(lifted);
    return down * high + low * down;
  }
  const double y = lifted.value * down;
  return y + y * y;  // the square raises the underflow flag, even if y is exact
}

// Phi(x) is rounded to 0 below `first` and to 1 above `last`.
template <class Real>
NuvStatus CdfNorm(Real x, Real first, Real last, Real& y) {
  if (!IsFinite(x)) {
    y = IsNan(x) ? x * x : IsNegative(x) ? 0 : 1;
  } else if (std::abs(x) < kTiny) {
    y = x + Real{0.5};
  } else if (x > last) {
    y = 1;
  } else if (x < first) {
    y = 0;
    return nuvStatusUnderflow;
  } else {
    y = static_cast<Real>(NormalDistribution(x));
  }
  return nuvStatusOk;
}

}  // namespace

NuvStatus CdfNormSpecial32f(const Nuv32f& x, Nuv32f& y) {
  constexpr float kLastBelowOne = 0x1.5ae1p+2f;
  return CdfNorm(x, -kLastOfNormal32, kLastBelowOne, y);
}

NuvStatus CdfNormSpecial64f(const Nuv64f& x, Nuv64f& y) {
  constexpr double kLastBelowOne = 0x1.095b059d67c4cp+3;
  return CdfNorm(x, -kLastOfNormal64, kLastBelowOne, y);
}

NuvStatus ErfcSpecial32f(const Nuv32f& x, Nuv32f& y) {
  constexpr float kFirstBelowTwo = -0x1.ea8f94p+1f;
  if (!IsFinite(x)) {
    y = IsNan(x) ? x * x : IsNegative(x) ? 2 : 0;
  } else if (std::abs(x) < kTiny) {
    y = x + 1;
  } else if (x < kFirstBelowTwo) {
    y = 2;
  } else if (x > kLastOfErfc32) {
    y = 0;
    return nuvStatusUnderflow;
  } else {
    const Scaled area = Area(ErfcScalarTables32f, 1, std::abs(x));
    y = static_cast<float>(x > 0 ? Rounded(area) : Complement(2, area));
  }
  return nuvStatusOk;
}

NuvStatus ErfcSpecial64f(const Nuv64f& x, Nuv64f& y) {
  const NuvStatus status = IsFinite(x) ? nuvStatusUnderflow : nuvStatusOk;
  y = IsNan(x) ? x * x : 0;
  return status;
}

}  // namespace nuvaq
