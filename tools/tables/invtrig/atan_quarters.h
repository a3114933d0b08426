// Arc tangents of the multiples of 1/4 up to 31/4 in two parts, each rounded to the nearest number.
// Some tails were once rounded in two steps, first to `bits` of the whole angle, and results hang
// on their last bits.
#ifndef NUVAQ_TOOLS_TABLES_INVTRIG_ATAN_QUARTERS_H_
#define NUVAQ_TOOLS_TABLES_INVTRIG_ATAN_QUARTERS_H_

#include <initializer_list>

#include "exact.h"

template <class Number>
void PrintAtanQuarters(Number (*nearest)(const exact::Real&), int bits,
                       std::initializer_list<int> rounded_twice) {
  for (const bool tails : {false, true}) {
    std::printf("{\n");
    for (int k = 0; k < 32; ++k) {
      exact::Real angle = atan(exact::Real(k) / 4);
      const Number head = nearest(angle);
      for (const int twice : rounded_twice) {
        if (k == twice) angle = exact::RoundToBits(angle, bits);
      }
      exact::Print(tails ? nearest(angle - head) : head);
      std::printf(",\n");
    }
    std::printf(tails ? "}\n" : "}, ");
  }
}

#endif  // NUVAQ_TOOLS_TABLES_INVTRIG_ATAN_QUARTERS_H_
