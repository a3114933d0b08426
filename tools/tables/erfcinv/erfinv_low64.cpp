// Cubics P(d) = c0 + c1 d + c2 d^2 + c3 d^3 with the least largest relative error for
// g(u) = erfinv(1 - u) / (1 - u), d being u less the middle of a piece. The pieces are sixteenths
// of the binades from 2^-53 to 1. The last row, for u = 1, is the constant g(1).
#include <array>
#include <cmath>
#include <utility>

#include "erfcinv/inverse_erf.h"

namespace {

using exact::Short;

// A power series, for |x| <= 1; its terms fall by a factor of 33 or more.
constexpr int kTerms = 27;
using Series = std::array<Short, kTerms>;
using Cubic = std::array<Short, 4>;

// The value at x, the slope, and half of the second derivative.
template <size_t kSize>
std::array<Short, 3> ExpandAt(const Short& x, const std::array<Short, kSize>& a) {
  std::array<Short, 3> y;
  for (size_t k = kSize; k-- > 0;) {
    (y[2] *= x) += y[1];
    (y[1] *= x) += y[0];
    (y[0] *= x) += a[k];
  }
  return y;
}

// g(middle + half_width x). With t = erfcinv(u) the slope s of t satisfies s' = 2 t s^2.
Series ExpandG(const Short& middle, const Short& half_width, const Short& t_at_middle) {
  Series t{t_at_middle}, s, s2, g;
  const Short root_of_pi = sqrt(exact::Pi<Short>());
  s[0] = -root_of_pi / 2 * exp(t[0] * t[0]) * half_width;
  for (int k = 0; k < kTerms; ++k) {
    Short s2_t = 0;
    for (int i = 0; i <= k; ++i) s2[k] += s[i] * s[k - i];
    for (int i = 0; i <= k; ++i) s2_t += s2[i] * t[k - i];
    if (k + 1 < kTerms) {
      t[k + 1] = s[k] / (k + 1);
      s[k + 1] = 2 * s2_t / (k + 1);
    }
    g[k] = (t[k] + (k > 0 ? half_width * g[k - 1] : Short(0))) / (1 - middle);
  }
  return g;
}

// The cubic whose relative error has the same size and alternating signs at the five points.
Cubic Level(const Series& g, const std::array<Short, 5>& x) {
  Short a[5][6];
  for (int i = 0; i < 5; ++i) {
    const Short value = ExpandAt(x[i], g)[0];
    for (int k = 0; k < 4; ++k) a[i][k] = pow(x[i], k);
    a[i][4] = i % 2 ? value : -value;
    a[i][5] = value;
  }
  for (int k = 0; k < 5; ++k) {
    for (int i = k + 1; abs(a[k][k]) < ldexp(Short(1), -60); ++i) std::swap(a[k], a[i]);
    for (int i = 0; i < 5; ++i) {
      const Short factor = i == k ? Short(0) : Short(a[i][k] / a[k][k]);
      for (int j = k; j < 6; ++j) a[i][j] -= factor * a[k][j];
    }
  }
  Cubic cubic;
  for (int k = 0; k < 4; ++k) cubic[k] = a[k][5] / a[k][k];
  return cubic;
}

// Remez: the five points move to the extrema of the error, until they stay.
Cubic BestCubic(const Series& g, const Short& end) {
  std::array<Short, 5> x = {-1, Short(-0.7071), 0, Short(0.7071), end};
  Cubic cubic;
  for (int round = 0; round < 6; ++round) {
    cubic = Level(g, x);
    for (int i = 1; i < 4; ++i) {
      for (int step = 0; step < 3; ++step) {
        const auto p = ExpandAt(x[i], cubic), q = ExpandAt(x[i], g);
        x[i] -= (p[1] * q[0] - p[0] * q[1]) / (2 * (p[2] * q[0] - p[0] * q[2]));
      }
    }
  }
  return cubic;
}

}  // namespace

int main() {
  constexpr int kRows = 53 * 16;
  Short t = 5.8635847487551676;
  for (int row = 0; row < kRows; ++row) {
    const Short half_width = ldexp(Short(1), row / 16 - 58);
    const Short middle = half_width * (32 + 2 * (row % 16) + 1);
    t = exact::ErfcInv(middle, t);
    // x = 0 is left out, where the last row's cubic has nothing to give.
    const Short end = row == kRows - 1 ? Short(1 - 0x1p-26) : Short(1);
    const Cubic cubic = BestCubic(ExpandG(middle, half_width, t), end);
    std::printf("{");
    for (int k = 0; k < 4; ++k) {
      double c = exact::ToDouble(Short(cubic[k] / pow(half_width, k)));
      if (row == 147 && k == 3) c = std::nextafter(c, 0.0);  // a tie but for 0.0015 of a unit
      exact::Print(c);
      std::printf(k == 3 ? "},\n" : ", ");
    }
  }
  std::printf("{%a, 0, 0, 0},\n", exact::ToDouble(Short(sqrt(exact::Pi<Short>()) / 2)));
}
