// Row i serves the numbers 2^e m in whose bits the exponent's last one and the fraction's first
// five are i, which makes e odd in the first half of the table: the middle y of the significands
// there, 1/y, the power 3/2 of y or, where e is odd, of 2 y, and what that value lacks.
#ifndef NUVAQ_TOOLS_TABLES_CBRT_THREE_HALVES_H_
#define NUVAQ_TOOLS_TABLES_CBRT_THREE_HALVES_H_

#include "exact.h"

template <class Number>
void PrintThreeHalves(Number (*nearest)(const exact::Real&)) {
  for (int i = 0; i < 64; ++i) {
    const exact::Real y = exact::Real(65 + 2 * (i % 32)) / 64;
    const exact::Real base = i < 32 ? 2 * y : y;
    const exact::Real power = base * sqrt(base);
    const Number head = nearest(power);
    std::printf("{");
    for (const Number field : {nearest(y), nearest(1 / y), head}) {
      exact::Print(field);
      std::printf(", ");
    }
    exact::Print(nearest(power - head));
    std::printf("},\n");
  }
}

#endif  // NUVAQ_TOOLS_TABLES_CBRT_THREE_HALVES_H_
