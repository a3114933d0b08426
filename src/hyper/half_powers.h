// What the hyperbolic sine and cosine start from: with |x| = k ln2 + r, k a multiple of 1/N,
//   e^|x| / 2 = up e^r and e^-|x| / 2 = down e^-r, where up = 2^k / 2 and down = 2^-k / 2.
// Their difference is sinh(k ln2), their sum cosh(k ln2), and
//   sinh |x| = sinh(k ln2) cosh r + cosh(k ln2) sinh r,
//   cosh |x| = cosh(k ln2) cosh r + sinh(k ln2) sinh r.
#ifndef NUVAQ_HYPER_HALF_POWERS_H_
#define NUVAQ_HYPER_HALF_POWERS_H_

#include <bit>
#include <cstdint>

#include "hyper/exp2_parts64.h"
#include "numbers/steps_of_ln2.h"
#include "numbers/vector.h"

namespace nuvaq {

// In `up` the bits of 2^(j/N) / 2 less j in the fraction's highest bits: adding N k there brings j
// back and counts the whole part of k in the exponent. In `down` it is the other way round.
template <class Real, class Pattern, int N>
struct HalfPowerTable {
  static constexpr int kShift = (sizeof(Real) == 4 ? 23 : 52) - std::countr_zero(unsigned{N});

  alignas(64) Real up[N] = {};
  alignas(64) Real down[N] = {};
  alignas(64) Real rest[N] = {};     // what 2^(j/N) / 2 lacks
  alignas(64) Real up_rest[N] = {};  // the same as `up` is

  constexpr HalfPowerTable() {
    for (int j = 0; j < N; ++j) {
      const Exp2Parts& parts = Exp2Parts64f.row[j * (64 / N)];
      const Real value = static_cast<Real>(parts.value);
      rest[j] = static_cast<Real>((parts.value - value) + parts.rest) / 2;
      up[j] = Plus(value / 2, -j);
      up_rest[j] = Plus(rest[j], -j);
      const int minus_j = (N - j) % N;
      down[minus_j] = Plus(value / (j == 0 ? 2 : 4), minus_j);
    }
  }

 private:
  static constexpr Real Plus(Real x, int j) {
    return std::bit_cast<Real>(std::bit_cast<Pattern>(x) + (static_cast<Pattern>(j) << kShift));
  }
};
template <class Vector, int N>
inline constexpr HalfPowerTable<float, uint32_t, N> kHalfPowers;
template <int N>
inline constexpr HalfPowerTable<double, uint64_t, N> kHalfPowers<F64x8, N>;

template <class Vector, int N>
class HalfPowers {
  static constexpr const auto& kTable = kHalfPowers<Vector, N>;

 public:
  template <class Steps>
  explicit NUVAQ_INLINE HalfPowers(const Steps& steps)
      : index_(steps.Count()), scale_(index_ << kTable.kShift), k_(steps.K()) {
    up = AsFloat(Bits(Lookup(index_, kTable.up)) + scale_);
    down = AsFloat(Bits(Lookup(index_, kTable.down)) - scale_);
  }

  Vector up;
  Vector down;

  // What they lack.
  NUVAQ_INLINE Vector RestOfUp() const { return TimesPowerOfTwo(Lookup(index_, kTable.rest), k_); }
  NUVAQ_INLINE Vector RestOfDown() const {
    return TimesPowerOfTwo(Lookup(0 - index_, kTable.rest), -k_);
  }
  // Quicker, but that 0 becomes a number too small to show, unless it decides between two that are
  // equally near.
  NUVAQ_INLINE Vector QuickRestOfUp() const {
    return AsFloat(Bits(Lookup(index_, kTable.up_rest)) + scale_);
  }

 private:
  decltype(Bits(Vector())) index_;
  decltype(Bits(Vector())) scale_;
  Vector k_;
};

// Of whole k: no table is needed, and |r| reaches ln2/2.
template <>
class HalfPowers<F32x16, 1> {
 public:
  template <class Steps>
  explicit NUVAQ_INLINE HalfPowers(const Steps& steps) {
    const U32x16 half = Bits(F32x16(0.5f)), scale = steps.Count() << 23;
    up = AsFloat(half + scale);
    down = AsFloat(half - scale);
  }

  F32x16 up;
  F32x16 down;
};

}  // namespace nuvaq

#endif  // NUVAQ_HYPER_HALF_POWERS_H_
