// Tangents of the angles j pi / n, j = 0 to n - 1, in two parts: the nearest values, then what they
// lack. Entry 0 holds negative zeros. The pole, entry n / 2, is the power of two that follows the
// largest number, so that no part of it is infinite.
#ifndef NUVAQ_TOOLS_TABLES_TAN_TANGENTS_H_
#define NUVAQ_TOOLS_TABLES_TAN_TANGENTS_H_

#include <limits>

#include "exact.h"

template <class Number>
void PrintTangents(int n, Number (*nearest)(const exact::Real&)) {
  using Limits = std::numeric_limits<Number>;
  const auto tangent = [n](int j) {
    if (j == 0) return exact::Real(-0.0);
    if (j == n / 2) return exact::Real(-ldexp(exact::Real(1), Limits::max_exponent));
    if (2 * j % n == n / 2) return exact::Real(j < n / 2 ? 1 : -1);
    return exact::Real(tan(exact::Pi() * j / n));
  };
  const auto head = [&](int j) { return j == n / 2 ? Limits::lowest() : nearest(tangent(j)); };
  std::printf("{\n");
  for (int j = 0; j < n; ++j) {
    exact::Print(head(j));
    std::printf(",\n");
  }
  std::printf("}, {\n");
  for (int j = 0; j < n; ++j) {
    exact::Print(j == 0 ? head(j) : nearest(tangent(j) - head(j)));
    std::printf(",\n");
  }
  std::printf("}\n");
}

#endif  // NUVAQ_TOOLS_TABLES_TAN_TANGENTS_H_
