// Powers of two between 1 and 2, for exponentials: where x = (m + j/N) ln2 + r, e^x is
// 2^m 2^(j/N) e^r.
//
// What an entry lacks is kept relative to it: 2^(j/N) is value (1 + rest), and a method adds `rest`
// to its e^r - 1.
#ifndef NUVAQ_NUMBERS_EXP2_STEPS_H_
#define NUVAQ_NUMBERS_EXP2_STEPS_H_

#include "numbers/constants.h"
#include "numbers/vector.h"

namespace nuvaq {

template <class Real>
struct Exp2Row {
  Real value;
  Real rest;
};

// 2^(j/64).
inline constexpr Exp2Row<double> Exp2Table64f[64] = {
#include "numbers/exp2_table64.inc"
};

// Every few rows of them in columns that lane permutations read:
// Lookup(j, Exp2Vectors64f<16>.value) is 2^(j/16), j being the index's low four bits.
template <class Real, int N>
struct Exp2Columns {
  alignas(64) Real value[N];
  alignas(64) Real rest[N];

  constexpr Exp2Columns() : value{}, rest{} {
    for (int j = 0; j < N; ++j) {
      const Exp2Row<double>& row = Exp2Table64f[j * (64 / N)];
      value[j] = static_cast<Real>(row.value);
      rest[j] = static_cast<Real>((row.value - value[j]) / value[j] + row.rest);
    }
  }
};
template <int N>
inline constexpr Exp2Columns<float, N> Exp2Vectors32f;
template <int N>
inline constexpr Exp2Columns<double, N> Exp2Vectors64f;

// 2^k for multiples k of 1/N.
template <class Vector, int N>
class Exp2Steps {
 public:
  // 2^k = Step() 2^floor(k), but for a part of 2^k that Lacking() tells.
  NUVAQ_INLINE Vector Step() const { return Lookup(Bits(shifted_), kPowers.value); }
  NUVAQ_INLINE Vector Lacking() const { return Lookup(Bits(shifted_), kPowers.rest); }
  NUVAQ_INLINE Vector Scale(Vector x) const { return TimesPowerOfTwo(x, k_); }  // x 2^floor(k)
  NUVAQ_INLINE Vector Power() const { return Scale(Step()); }

  NUVAQ_INLINE auto Count() const { return Bits(shifted_); }  // its lowest bits are those of N k

 protected:
  // Added to a number it leaves a multiple of 1/N, and N times that in the lowest bits.
  static constexpr auto kToSteps = [] {
    if constexpr (std::is_same_v<Vector, F32x16>) return kToInteger32 / N;
    if constexpr (std::is_same_v<Vector, F64x8>) return kToInteger64 / N;
  }();

  // `shifted` is the sum of kToSteps and k. For k any number below the next multiple will do.
  NUVAQ_INLINE Exp2Steps(Vector shifted, Vector k) : shifted_(shifted), k_(k) {}

  Vector shifted_;
  Vector k_;

 private:
  static constexpr const auto& kPowers = []() -> const auto& {
    if constexpr (std::is_same_v<Vector, F32x16>) return Exp2Vectors32f<N>;
    if constexpr (std::is_same_v<Vector, F64x8>) return Exp2Vectors64f<N>;
  }();
};

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_EXP2_STEPS_H_
