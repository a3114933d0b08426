// Exponents with kernels of their own, which serve whole calls with one exponent.
#ifndef NUVAQ_POW_FIXED_POWERS_H_
#define NUVAQ_POW_FIXED_POWERS_H_

#include <bit>
#include <cmath>
#include <type_traits>

#include "frame/kernel.h"
#include "numbers/number_class.h"
#include "numbers/quotient.h"

namespace nuvaq {

template <class Real>
struct FixedPower {
  using Kernel = NuvStatus(const Real* src, Real* dst, int32_t n);

  Real exponent;
  Kernel* kernel;

  // By its bits: zeros have signs, and comparing a NaN may trap before the call has begun.
  bool Is(Real y) const {
    using Word = std::conditional_t<std::is_same_v<Real, float>, uint32_t, uint64_t>;
    return std::bit_cast<Word>(y) == std::bit_cast<Word>(exponent);
  }
};

template <class Method, class Real>
NuvStatus Run(const Real* src, Real* dst, int32_t n) {
  return RunKernel<Method>(From(src), To(dst), n);
}

struct ZerothPower {
  template <class Vector>
  static NUVAQ_INLINE Vector Compute(Vector) {
    return 1.0f;
  }
};
struct FirstPower {
  static NUVAQ_INLINE auto Compute(auto x) { return x; }
};
// x (x (x ...)): each product is rounded.
template <int kExponent>
struct RepeatedProduct {
  template <class Vector>
  static NUVAQ_INLINE Vector Compute(Vector x) {
    Vector power = x * x;
    for (int i = 2; i < kExponent; ++i) power = x * power;
    return power;
  }
};

// The reciprocals of medium accuracy.
struct PowxReciprocal {
  template <class Vector>
  static NUVAQ_INLINE Vector Compute(Vector x, auto&, Warnings& warnings) {
    warnings.Add(nuvStatusSingularity, x == 0.0f);
    const Vector estimate = ReciprocalEstimate(x);
    return KeepZerosAndInfinities(estimate, Improve(x, estimate));
  }

 private:
  static NUVAQ_INLINE F32x16 Improve(F32x16 x, F32x16 y) { return DoubleDigits(x, y); }
  // y (1 + e) (1 + e^2)
  static NUVAQ_INLINE F64x8 Improve(F64x8 x, F64x8 y) {
    const F64x8 e = Fnma(x, y, 1.0), better = Fma(e, y, y);
    return Fma(e * e, better, better);
  }
};

// The reciprocal of the rounded power.
template <int kExponent, auto* kReciprocal, class Real>
NuvStatus InverseProduct(const Real* src, Real* dst, int32_t n) {
  const NuvStatus status = Run<RepeatedProduct<kExponent>>(src, dst, n);
  return status == nuvStatusOk ? kReciprocal(dst, dst, n) : status;
}

template <class Real>
inline constexpr FixedPower<Real> kTrivialPowers[] = {{0, Run<ZerothPower>},
                                                      {-Real{0}, Run<ZerothPower>},
                                                      {1, Run<FirstPower>},
                                                      {2, Run<RepeatedProduct<2>>}};

// Those that high accuracy doesn't allow.
template <class Real, typename FixedPower<Real>::Kernel* kReciprocal>
inline constexpr FixedPower<Real> kProducts[] = {
    {3, Run<RepeatedProduct<3>>},         {4, Run<RepeatedProduct<4>>},
    {5, Run<RepeatedProduct<5>>},         {6, Run<RepeatedProduct<6>>},
    {7, Run<RepeatedProduct<7>>},         {8, Run<RepeatedProduct<8>>},
    {9, Run<RepeatedProduct<9>>},         {-1, kReciprocal},
    {-2, InverseProduct<2, kReciprocal>}, {-3, InverseProduct<3, kReciprocal>},
    {-4, InverseProduct<4, kReciprocal>}};

// An exponent for a general method. Every number to the power of a tiny one is 1; it is replaced,
// so that its products are no subnormal numbers, which are slow.
template <class Real>
Real NotTiny(Real y) {
  constexpr Real kLeast = std::is_same_v<Real, float> ? 0x1p-70 : 0x1p-100;
  return MagnitudeBits(y) < MagnitudeBits(kLeast) ? std::copysign(kLeast, y) : y;
}

// x^y by the kernel for y in one of the lists, or else by the method General.
template <class General, class Real, int... kCounts>
NuvStatus Powx(const Real* src, Real y, Real* dst, int32_t n,
               const FixedPower<Real> (&... lists)[kCounts]) {
  typename FixedPower<Real>::Kernel* kernel = nullptr;
  const auto look_up = [&](const auto& list) {
    for (const FixedPower<Real>& power : list) {
      if (power.Is(y)) kernel = power.kernel;
    }
  };
  (look_up(lists), ...);
  return kernel != nullptr ? kernel(src, dst, n) : RunKernel<General>(From(src), To(dst), n, y);
}

}  // namespace nuvaq

#endif  // NUVAQ_POW_FIXED_POWERS_H_
