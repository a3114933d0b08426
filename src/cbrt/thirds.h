// Powers k/3 of whole vectors: cube roots, their inverses, and squares of cube roots.
//
// The exponent of x^k is divided by three, x^k = 2^(3q + r) m^k, and the significand m comes close
// to 1 by a factor y, its inverse rounded to a few bits:
//   |x|^(k/3) = 2^q 2^(r/3) y^(-k/3) (1 + t)^(k/3),  t = m y - 1.
// The second and the third factor come from small tables, and t is exact. Zeros, infinities and
// NaNs need nothing of their own.
#ifndef NUVAQ_CBRT_THIRDS_H_
#define NUVAQ_CBRT_THIRDS_H_

#include <limits>

#include "numbers/vector.h"

namespace nuvaq {

enum ThirdsPower { kCubeRoot, kInverseCubeRoot, kSquaredCubeRoot };

// The nearest values of the two factors, and what they lack
// (tools/tables/cbrt/thirds32.cpp, thirds64.cpp).
template <class Real>
struct ThirdsTable {
  static constexpr int kLanes = 64 / sizeof(Real);
  alignas(64) Real step[kLanes];  // by r, or by -r for the inverse cube root, where it is negative
  alignas(64) Real step_low[kLanes];
  alignas(64) Real root[2 * kLanes];  // by the number of y in [1/2, 1]
  alignas(64) Real root_low[2 * kLanes];
};
inline constexpr ThirdsTable<float> kThirdsTables32f[] = {
#include "cbrt/thirds32.inc"
};
inline constexpr ThirdsTable<double> kThirdsTables64f[] = {
#include "cbrt/thirds64.inc"
};

// What differs between the types: the bits that y has after the point, and the place of its number
// among its bits.
template <class Vector>
struct ThirdsFormat;
template <>
struct ThirdsFormat<F32x16> {
  using Real = float;
  static constexpr int kFractionBits = 5, kNumberPlace = 19;
  static constexpr float kThird = 0x1.555556p-2f;
  static constexpr const auto& kTables = kThirdsTables32f;
};
template <>
struct ThirdsFormat<F64x8> {
  using Real = double;
  static constexpr int kFractionBits = 4, kNumberPlace = 49;
  static constexpr double kThird = 0x1.5555555555556p-2;
  static constexpr const auto& kTables = kThirdsTables64f;
};

template <ThirdsPower kPower, class Vector>
class PowerByThirds {
  using Format = ThirdsFormat<Vector>;
  using Real = typename Format::Real;
  static constexpr const ThirdsTable<Real>& kTable = Format::kTables[kPower];

 public:
  Vector t;

  explicit NUVAQ_INLINE PowerByThirds(Vector x) {
    Vector exponent = Exponent(x);
    if constexpr (kPower == kSquaredCubeRoot) exponent = exponent + exponent;

    // This leaves the exponent in the lowest bits. A third of the sum is an eighth or a quarter too
    // large, since kThird lies above 1/3, so that no multiple of three falls short of its quotient.
    constexpr Real kToInteger = Real(1.5) / std::numeric_limits<Real>::epsilon();
    constexpr Real kSign = kPower == kInverseCubeRoot ? -1 : 1;
    constexpr int kDirection = kPower == kInverseCubeRoot ? kUp : kDown;
    const Vector shifted = exponent + kToInteger;
    q_ = RoundToIntegral<kDirection>(Fma(shifted, kSign * Format::kThird, -kSign * kToInteger / 3));
    r_ = Bits(Fma(q_, -3 * kSign, shifted));

    const Vector m = Significand(x);
    const Vector y = RoundToFraction<kToNearestEven, Format::kFractionBits>(ReciprocalEstimate(m));
    t = Fma(m, y, -1);
    y_ = Bits(y) >> Format::kNumberPlace;
  }

  // The power from `series`, ((1 + t)^(k/3) - 1) / t, with the low parts of both tables, of the
  // steps alone, and of none.
  NUVAQ_INLINE Vector High(Vector series) const {
    const Vector step = Lookup(r_, kTable.step), root = Lookup(y_, kTable.root);
    const Vector product = step * root;
    Vector low = Fms(step, root, product);
    low = Fma(step, Lookup(y_, kTable.root_low), low);
    low = Fma(Lookup(r_, kTable.step_low), root, low);
    return TimesPowerOfTwo(product + Fma(series, product * t, low), q_);
  }
  NUVAQ_INLINE Vector Medium(Vector series) const {
    const Vector step = Lookup(r_, kTable.step);
    return (step + Fma(series, step * t, Lookup(r_, kTable.step_low))) * ScaledRoot();
  }
  NUVAQ_INLINE Vector Low(Vector series) const {
    const Vector step = Lookup(r_, kTable.step);
    return Fma(series, step * t, step) * ScaledRoot();
  }

 private:
  NUVAQ_INLINE Vector ScaledRoot() const { return TimesPowerOfTwo(Lookup(y_, kTable.root), q_); }

  Vector q_;
  decltype(Bits(Vector())) r_, y_;  // in their lowest bits
};

// Goes on from `sum`, the highest terms of a polynomial, with the lower coefficients in pairs: half
// as many steps wait for each other.
template <class... Lower>
NUVAQ_INLINE F64x8 HornerInPairs(F64x8 x, F64x8 x2, F64x8 sum, double odd, double even,
                                 Lower... lower) {
  sum = Fma(sum, x2, Fma(odd, x, even));
  if constexpr (sizeof...(lower) == 0) return sum;
  if constexpr (sizeof...(lower) != 0) return HornerInPairs(x, x2, sum, lower...);
}

}  // namespace nuvaq

#endif  // NUVAQ_CBRT_THIRDS_H_
