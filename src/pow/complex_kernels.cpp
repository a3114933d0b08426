// The power of complex numbers.
#include "complex/vector/plain_pow.h"
#include "complex/vector/pow.h"
#include "complex/vector/steps_loop.h"
#include "frame/catalogue.h"

namespace nuvaq::kernels {
namespace {

using Pow = ComplexSteps<PowSteps, Reports::kOverflow>;
using Pow32 = PlainFirst<PlainPow, Pow>;

}  // namespace

// Pow32 runs PlainPow before the general Pow, which the binary64 kernels use alone.
NuvStatus nuvsPow_32fc_A21(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n) {
  return RunKernel<Pow32>(From(a, b), To(dst), n);
}
NuvStatus nuvsPow_64fc_A50(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n) {
  return RunKernel<Pow>(From(a, b), To(dst), n);
}
// The exponent is one number for the whole call, so it goes to RunKernel as an argument and not
// through From; WithSecondOperand lets the method of the two-array kernel serve here unchanged.
NuvStatus nuvsPowx_32fc_A21(const Nuv32fc* a, Nuv32fc b, Nuv32fc* dst, int32_t n) {
  return RunKernel<WithSecondOperand<Pow32, Nuv32fc>>(From(a), To(dst), n, b);
}
NuvStatus nuvsPowx_64fc_A50(const Nuv64fc* a, Nuv64fc b, Nuv64fc* dst, int32_t n) {
  return RunKernel<WithSecondOperand<Pow, Nuv64fc>>(From(a), To(dst), n, b);
}

}  // namespace nuvaq::kernels
