// Reciprocals of real arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/quotient.h"

namespace nuvaq {
namespace {

// The processor's estimate and steps that double its digits. The estimates of zeros and infinities
// are exact, and those of the smallest numbers infinite as their reciprocals are.
template <int kSteps>
struct Reciprocal {
  template <class Vector>
  static NUVAQ_INLINE Vector Compute(Vector x, auto&, Warnings& warnings) {
    warnings.Add(nuvStatusSingularity, x == 0.0f);
    const Vector estimate = ReciprocalEstimate(x);
    if constexpr (kSteps == 0) return estimate;
    Vector y = DoubleDigits(x, estimate);
    if constexpr (kSteps == 2) y = DoubleDigits(x, y);
    return KeepZerosAndInfinities(estimate, y);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsInv_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Reciprocal<1>>(From(src), To(dst), n);
}
NuvStatus nuvsInv_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Reciprocal<0>>(From(src), To(dst), n);
}
NuvStatus nuvsInv_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Reciprocal<2>>(From(src), To(dst), n);
}
NuvStatus nuvsInv_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Reciprocal<1>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
