// The sine and cosine functions of real arguments against MPFR, at arguments of every size.
#include <gtest/gtest.h>
#include <mpfr.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <limits>
#include <random>
#include <string_view>
#include <vector>

#include "tests/accuracy/ulps.h"
#include "tests/support/linked_functions.h"

namespace nuvaq {
namespace {

// Of all numbers these lie closest to a multiple of pi/2, below the limits of the fast methods and
// beyond, so that the smaller result has the fewest bits left: convergents of 2^k / pi.
template <class Real>
constexpr double kNearZeros[] = {0x1.315c4p+17, 0x1.9716ep+18, 0x1.47d0fep+34, 0x1.f37c8ap+95};
template <>
constexpr double kNearZeros<double>[] = {
    0x1.6c6cbc45dc8dep+5,  0x1.6c6cbc45dc8dep+6,   0x1.b951f1572eba5p+23, 0x1.b951f1572eba5p+24,
    0x1.782b7a20df6d4p+67, 0x1.6ac5b262ca1ffp+849, 0x1.6ac5b262ca1ffp+850};

template <class Real>
std::vector<Real> Arguments() {
  using Limits = std::numeric_limits<Real>;
  std::vector<Real> x(std::begin(kNearZeros<Real>), std::end(kNearZeros<Real>));
  std::mt19937_64 random(1);
  const auto add = [&](int low_exponent, int high_exponent) {
    const int exponent = low_exponent + static_cast<int>(random() % (high_exponent - low_exponent));
    const double fraction = std::ldexp(static_cast<double>(random() >> 12), -52);
    const Real significand = std::min<Real>(1 + static_cast<Real>(fraction), 2 - Limits::epsilon());
    x.push_back(std::ldexp(random() % 2 ? significand : -significand, exponent));
  };
  for (int i = 0; i < 100000; ++i) {
    add(-8, 8);
    add(8, 32);
    add(Limits::min_exponent - Limits::digits, Limits::max_exponent);
  }
  return x;
}

// The results of one function, and its largest error in units of the last place.
template <class Real>
struct Measured {
  const AnyFunction& function;
  std::vector<Real> first, second;
  double worst = 0;
  double where = 0;

  Measured(const AnyFunction& f, const std::vector<Real>& x)
      : function(f), first(2 * x.size()), second(x.size()) {
    f(x.data(), nullptr, first.data(), second.data(), static_cast<int>(x.size()));
  }

  void Compare(size_t i, double x, mpfr_srcptr sine, mpfr_srcptr cosine) {
    const std::string_view name = function.Info().function;
    const auto compare = [&](Real result, mpfr_srcptr exact) {
      const double error = ErrorInUlps(result, exact);
      if (error <= worst) return;
      worst = error;
      where = x;
    };
    if (name == "Sin" || name == "SinCos") compare(first[i], sine);
    if (name == "SinCos") compare(second[i], cosine);
    if (name == "Cos") compare(first[i], cosine);
    if (name == "CIS") {
      compare(first[2 * i], cosine);
      compare(first[2 * i + 1], sine);
    }
  }
};

// `low_bound` is what the low accuracy may be off by, in units of the last place.
template <class Real>
void ExpectAccuracy(double low_bound) {
  const std::vector<Real> x = Arguments<Real>();
  std::vector<Measured<Real>> all;
  for (const AnyFunction& function : LinkedFunctions()) {
    const std::string_view name = function.Info().function;
    const bool ours = name == "Sin" || name == "Cos" || name == "SinCos" || name == "CIS";
    if (ours && function.SourceParts() == 1 && function.PartBytes() == sizeof(Real)) {
      all.emplace_back(function, x);
    }
  }

  mpfr_t argument, sine, cosine;
  mpfr_inits2(80, argument, sine, cosine, nullptr);
  for (size_t i = 0; i < x.size(); ++i) {
    mpfr_set_d(argument, x[i], MPFR_RNDN);
    mpfr_sin_cos(sine, cosine, argument, MPFR_RNDN);
    for (Measured<Real>& measured : all) measured.Compare(i, x[i], sine, cosine);
  }
  mpfr_clears(argument, sine, cosine, nullptr);

  for (const Measured<Real>& measured : all) {
    const Slot slot = measured.function.Info().slot;
    const double bound = slot == kHigh ? 1 : slot == kMedium ? 4 : low_bound;
    std::printf("%-20s %.5g ulps at %a\n", measured.function.Name(), measured.worst,
                measured.where);
    EXPECT_LE(measured.worst, bound) << measured.function.Name() << " at " << measured.where;
  }
}

// One in 11 bits, and one in 26.
TEST(Accuracy, SineAndCosine32f) { ExpectAccuracy<float>(0x1p13); }
TEST(Accuracy, SineAndCosine64f) { ExpectAccuracy<double>(0x1p27); }

}  // namespace
}  // namespace nuvaq
