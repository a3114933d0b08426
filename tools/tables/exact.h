// What the table generators share: numbers of 400 bits and their printing. A generator computes
// each entry from the rule that defines the table and prints the rows of one .inc file.
#ifndef NUVAQ_TOOLS_TABLES_EXACT_H_
#define NUVAQ_TOOLS_TABLES_EXACT_H_

#include <cstdint>
#include <cstdio>
#include <initializer_list>

#include "tools/exact_number.h"

namespace exact {

using Real = Number<400>;
// For tables of thousands of entries: 40 digits are plenty for their near ties and quick.
using Short = Number<136>;

template <class Number = Real>
Number Pi() {
  Number pi;
  mpfr_const_pi(*pi, MPFR_RNDN);
  return pi;
}

// floor(2^shift / pi) mod 2^bits, for any shift: the digits that the reductions of large arguments
// are made of, far beyond the precision of Real.
inline uint64_t InversePiBits(int shift, int bits) {
  mpfr_t value;
  mpfr_init2(value, (shift > 0 ? shift : 0) + 64);
  mpfr_const_pi(value, MPFR_RNDN);
  mpfr_ui_div(value, 1, value, MPFR_RNDN);
  mpfr_mul_2si(value, value, shift - bits, MPFR_RNDN);
  mpfr_frac(value, value, MPFR_RNDN);
  mpfr_mul_2si(value, value, bits, MPFR_RNDN);
  const uint64_t result = mpfr_get_ui(value, MPFR_RNDD);
  mpfr_clear(value);
  return result;
}

// The nearest value with `bits` significant bits, ties to even or toward zero.
template <int kBits>
Number<kBits> RoundToBits(Number<kBits> x, int bits, mpfr_rnd_t rounding = MPFR_RNDN) {
  mpfr_prec_round(*x, bits, rounding);
  mpfr_prec_round(*x, kBits, MPFR_RNDN);
  return x;
}

// The nearest multiple of 2^-bits.
inline Real RoundToGrid(const Real& x, int bits) { return ldexp(round(ldexp(x, bits)), -bits); }

inline double ToDouble(const Real& x) { return static_cast<double>(x); }
inline double ToDouble(const Short& x) { return static_cast<double>(x); }
inline float ToFloat(const Real& x) { return static_cast<float>(x); }
inline long double ToExtended(const Real& x) { return static_cast<long double>(x); }

// Literals that read back to the same bits.
inline void Print(double x) { std::printf("%a", x); }
inline void Print(float x) { std::printf("%af", static_cast<double>(x)); }
inline void Print(long double x) { std::printf("%LaL", x); }

// Two arrays: first the heads of the values, multiples of 2^-bits, then their tails. Zeros get no
// sign.
template <class Format, class Value>
void PrintHeadsAndTails(int count, int bits, Format to_format(const Real&), Value value) {
  for (const bool tails : {false, true}) {
    std::printf("{\n");
    for (int j = 0; j < count; ++j) {
      const Real exact = value(j), head = RoundToGrid(exact, bits);
      Print(to_format(tails ? exact - head : head) + 0);
      std::printf(",\n");
    }
    std::printf(tails ? "}\n" : "}, ");
  }
}

}  // namespace exact

#endif  // NUVAQ_TOOLS_TABLES_EXACT_H_
