// Reciprocal square roots of real arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/root_estimate.h"

namespace nuvaq {
namespace {

// Methods improve the processor's estimate y of 1/sqrt(x), which is exact for zeros and infinities.

// y (1 + e/2) with e = 1 - x y^2: twice the number of right digits.
struct OneStep {
  template <class Vector>
  static NUVAQ_INLINE Vector Improve(Vector x, Vector y) {
    const Vector half_rest = Fnma(x * y, ShiftExponent<-1>(y), 0.5f);
    return Fma(half_rest, y, y);
  }
};

// The same with what x y loses to rounding.
struct OneExactStep {
  static NUVAQ_INLINE F32x16 Improve(F32x16 x, F32x16 y) {
    const auto [product, lost] = ExactProduct(x, y);
    const F32x16 half = ShiftExponent<-1>(y);
    const F32x16 half_rest = Fnma(half, lost, Fnma(product, half, 0.5f));
    return Fma(half_rest, y, y);
  }
};

// The coefficients of e and e^2 in ((1 - e)^(-1/2) - 1) / e are somewhat above 3/8 and 5/16, for
// the terms that are left out.
constexpr double kSeries1 = 0x1.8000004600001p-2, kSeries2 = 0x1.4000005e80001p-2;
struct Series {
  static NUVAQ_INLINE F64x8 Improve(F64x8 x, F64x8 y) {
    const F64x8 e = Fnma(y, x * y, 1.0);
    return Fma(y * e, Horner(e, kSeries2, kSeries1, 0.5), y);
  }
};
struct ExactSeries {
  static NUVAQ_INLINE F64x8 Improve(F64x8 x, F64x8 y) {
    return InverseRoot(x, y, kSeries1, kSeries2);
  }
};

struct NoStep {
  static NUVAQ_INLINE F32x16 Improve(F32x16, F32x16 y) { return y; }
};

template <class Method>
struct ReciprocalRoot {
  template <class Vector>
  static NUVAQ_INLINE Vector Compute(Vector x, auto&, Warnings& warnings) {
    warnings.Add(nuvStatusSingularity, x == 0.0f);
    warnings.Add(nuvStatusDomain, IsBelowZero(x));
    const Vector estimate = RsqrtEstimate(x);
    const Vector y = KeepZerosAndInfinities(estimate, Method::Improve(x, estimate));
    // The NaN of -inf is that of an invalid operation, whose sign is set.
    return Select(IsNegativeNumber(x), __builtin_nanf(""), y);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsInvSqrt_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ReciprocalRoot<OneStep>>(From(src), To(dst), n);
}
NuvStatus nuvsInvSqrt_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ReciprocalRoot<OneExactStep>>(From(src), To(dst), n);
}
NuvStatus nuvsInvSqrt_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ReciprocalRoot<NoStep>>(From(src), To(dst), n);
}
NuvStatus nuvsInvSqrt_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ReciprocalRoot<Series>>(From(src), To(dst), n);
}
NuvStatus nuvsInvSqrt_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ReciprocalRoot<ExactSeries>>(From(src), To(dst), n);
}
NuvStatus nuvsInvSqrt_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ReciprocalRoot<OneStep>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
