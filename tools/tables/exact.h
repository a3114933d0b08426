// What the table generators share: numbers of 400 bits and their printing. A generator computes
// each entry from the rule that defines the table and prints the rows of one .inc file.
#ifndef NUVAQ_TOOLS_TABLES_EXACT_H_
#define NUVAQ_TOOLS_TABLES_EXACT_H_

#include <boost/math/constants/constants.hpp>
#include <boost/multiprecision/gmp.hpp>
#include <boost/multiprecision/mpfr.hpp>
#include <cstdio>

namespace exact {

using Real = boost::multiprecision::number<boost::multiprecision::mpfr_float_backend<120>,
                                           boost::multiprecision::et_off>;

using Integer = boost::multiprecision::mpz_int;

inline Real Pi() { return boost::math::constants::pi<Real>(); }

// floor(2^shift / pi) mod 2^bits, for any shift: the digits that the reductions of large arguments
// are made of, far beyond the precision of Real.
inline Integer InversePiBits(int shift, int bits) {
  mpfr_t value;
  mpfr_init2(value, (shift > 0 ? shift : 0) + 64);
  mpfr_const_pi(value, MPFR_RNDN);
  mpfr_ui_div(value, 1, value, MPFR_RNDN);
  mpfr_mul_2si(value, value, shift, MPFR_RNDN);
  Integer result;
  mpfr_get_z(result.backend().data(), value, MPFR_RNDD);
  mpfr_clear(value);
  return result % (Integer(1) << bits);
}

// The nearest value with `bits` significant bits, ties to even.
inline Real RoundToBits(Real x, int bits) {
  mpfr_prec_round(x.backend().data(), bits, MPFR_RNDN);
  mpfr_prec_round(x.backend().data(), 400, MPFR_RNDN);
  return x;
}

// The nearest multiple of 2^-bits.
inline Real RoundToGrid(const Real& x, int bits) { return ldexp(round(ldexp(x, bits)), -bits); }

inline double ToDouble(const Real& x) { return mpfr_get_d(x.backend().data(), MPFR_RNDN); }
inline float ToFloat(const Real& x) { return mpfr_get_flt(x.backend().data(), MPFR_RNDN); }
inline long double ToExtended(const Real& x) { return mpfr_get_ld(x.backend().data(), MPFR_RNDN); }

// Literals that read back to the same bits.
inline void Print(double x) { std::printf("%a", x); }
inline void Print(float x) { std::printf("%af", static_cast<double>(x)); }
inline void Print(long double x) { std::printf("%LaL", x); }

// Two arrays: first the heads of the values, multiples of 2^-bits, then their tails. Zeros get no
// sign.
template <class Round, class Value>
void PrintHeadsAndTails(int count, int bits, Round to_format, Value value) {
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
