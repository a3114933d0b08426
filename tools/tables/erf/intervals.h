// Polynomials of degree 15 for the area under a bell curve beyond a point a. Interval j holds the
// points for which (a + 1)^4 has the exponent j. From interval 6 on the polynomial stands for the
// area divided by the curve's exponential.
#ifndef NUVAQ_TOOLS_TABLES_ERF_INTERVALS_H_
#define NUVAQ_TOOLS_TABLES_ERF_INTERVALS_H_

#include <algorithm>
#include <array>
#include <cstdlib>
#include <map>
#include <vector>

#include "exact.h"

namespace exact {

constexpr int kDegree = 15, kPairs = 6, kFirstScaledInterval = 6;

// The polynomials are in powers of u = a - origin.
constexpr double kOrigins[] = {0.125, 0.3125, 0.625, 1.25, 1.5, 1.5, 2.5, 3,  3,  5,  6,
                               6,     10,     12,    12,   12,  20,  24,  24, 24, 40, 48};

// The coefficients from degree 0 on: the first ones in two parts, of which the first is rounded
// toward zero.
struct Coefficients {
  std::array<std::array<double, 2>, kPairs> pairs;
  std::array<double, kDegree + 1 - kPairs> singles;

  Real At(const Real& u) const {
    Real sum;
    for (int k = kDegree; k >= kPairs; --k) sum = sum * u + singles[k - kPairs];
    for (int k = kPairs - 1; k >= 0; --k) sum = sum * u + pairs[k][0] + pairs[k][1];
    return sum;
  }
};

// The coefficients of the polynomial that agrees with f at the Chebyshev points of [from, to].
inline std::vector<Real> Interpolate(auto f, const Real& from, const Real& to, int degree) {
  std::vector<Real> u, c;
  for (int i = 0; i <= degree; ++i) {
    u.push_back((from + to + (to - from) * cos(Pi() * (2 * i + 1) / (2 * degree + 2))) / 2);
    c.push_back(f(u[i]));
  }
  // Newton's divided differences, then his products multiplied out.
  for (int k = 1; k <= degree; ++k) {
    for (int i = degree; i >= k; --i) c[i] = (c[i] - c[i - 1]) / (u[i] - u[i - k]);
  }
  for (int k = degree - 1; k >= 0; --k) {
    for (int i = k; i < degree; ++i) c[i] -= u[k] * c[i + 1];
  }
  return c;
}

// Rounds from the top, and each time fits the lower degrees anew: they make up for the rounding.
inline Coefficients Fit(auto f, const Real& from, const Real& to) {
  Coefficients fit = {};
  const auto lacking = [&](const Real& u) { return f(u) - fit.At(u); };
  for (int k = kDegree; k >= kPairs; --k) {
    fit.singles[k - kPairs] = ToDouble(Interpolate(lacking, from, to, k)[k]);
  }
  const std::vector<Real> c = Interpolate(lacking, from, to, kPairs - 1);
  for (int k = 0; k < kPairs; ++k) {
    const Real high = RoundToBits(c[k], 53, MPFR_RNDZ);
    fit.pairs[k] = {ToDouble(high), ToDouble(c[k] - high)};
  }
  return fit;
}

inline double LargestRelativeError(const Coefficients& fit, auto f, const Real& from,
                                   const Real& to) {
  constexpr int kSteps = 256;
  double largest = 0;
  for (int i = 0; i <= kSteps; ++i) {
    const Real u = from + (to - from) * i / kSteps;
    largest = std::max(largest, ToDouble(abs(fit.At(u) / f(u) - 1)));
  }
  return largest;
}

struct BellCurve {
  double whole_area;
  double steepness;  // the curve is a multiple of exp(-steepness a^2)
  double end;        // of the last interval
  double error_bound;
  std::map<int, Coefficients> fixed;  // intervals whose coefficients are data: checked, not fitted
};

// A row for each interval: {-origin, {pairs}, {singles}}. Fails if one misses the bound.
inline int PrintIntervals(const BellCurve& curve) {
  const auto start = [](int j) { return pow(Real(2), Real(j) / 4) - 1; };
  for (int j = 0; start(j) < curve.end; ++j) {
    const auto f = [&](const Real& u) {
      const Short t(*((u + kOrigins[j]) * sqrt(Real(curve.steepness))));
      const Short area = erfc(t) * curve.whole_area / 2;
      return Real(*(j < kFirstScaledInterval ? area : area * exp(t * t)));
    };
    const Real from = start(j) - kOrigins[j];
    const Real to = std::min<Real>(start(j + 1), curve.end) - kOrigins[j];
    const Coefficients fit = curve.fixed.contains(j) ? curve.fixed.at(j) : Fit(f, from, to);

    const double error = LargestRelativeError(fit, f, from, to);
    if (error > curve.error_bound) {
      std::fprintf(stderr, "Interval %d is off by %g.\n", j, error);
      return EXIT_FAILURE;
    }
    std::printf("{%a, {", -kOrigins[j]);
    for (const auto& [high, low] : fit.pairs) std::printf("\n  {%a, %a},", high, low);
    std::printf("\n}, {");
    for (const double c : fit.singles) std::printf("\n  %a,", c);
    std::printf("\n}},\n");
  }
  return EXIT_SUCCESS;
}

}  // namespace exact

#endif  // NUVAQ_TOOLS_TABLES_ERF_INTERVALS_H_
