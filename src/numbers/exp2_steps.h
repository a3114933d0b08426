// Powers of two between 1 and 2, for exponentials: where x = (m + j/N) ln2 + r, e^x is
// 2^m 2^(j/N) e^r.
//
// What an entry lacks is kept relative to it: 2^(j/N) is value (1 + rest), and a method adds `rest`
// to its e^r - 1.
#ifndef NUVAQ_NUMBERS_EXP2_STEPS_H_
#define NUVAQ_NUMBERS_EXP2_STEPS_H_

namespace nuvaq {

template <class Real>
struct Exp2Row {
  Real value;
  Real rest;
};

// 2^(j/32) and 2^(j/64) (tools/tables/numbers/exp2_table32.cpp, exp2_table64.cpp).
inline constexpr Exp2Row<float> Exp2Table32f[32] = {
#include "numbers/exp2_table32.inc"
};
inline constexpr Exp2Row<double> Exp2Table64f[64] = {
#include "numbers/exp2_table64.inc"
};

// Every few rows of them in columns that lane permutations read:
// Lookup(j, Exp2Vectors64f<16>.value) is 2^(j/16), j being the index's low four bits.
template <class Real, int N>
struct Exp2Columns {
  alignas(64) Real value[N];
  alignas(64) Real rest[N];

  template <int kRows>
  constexpr explicit Exp2Columns(const Exp2Row<Real> (&rows)[kRows]) : value{}, rest{} {
    for (int j = 0; j < N; ++j) {
      value[j] = rows[j * (kRows / N)].value;
      rest[j] = rows[j * (kRows / N)].rest;
    }
  }
};
template <int N>
inline constexpr Exp2Columns<float, N> Exp2Vectors32f{Exp2Table32f};
template <int N>
inline constexpr Exp2Columns<double, N> Exp2Vectors64f{Exp2Table64f};

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_EXP2_STEPS_H_
