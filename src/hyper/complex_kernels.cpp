// The hyperbolic functions of complex numbers.
#include "complex/vector/plain_sinh.h"
#include "complex/vector/sinh.h"
#include "complex/vector/steps_loop.h"
#include "frame/catalogue.h"

namespace nuvaq::kernels {
namespace {

using Sinh = ComplexSteps<SinhSteps, Reports::kOverflow>;
using Cosh = ComplexSteps<CoshSteps, Reports::kOverflow>;
using Tanh = ComplexSteps<TanhSteps>;

using Sinh32 = PlainFirst<PlainSinh, Sinh>;
using Cosh32 = PlainFirst<PlainCosh, Cosh>;
using Tanh32 = PlainFirst<PlainTanh, Tanh>;

}  // namespace

// The binary32 entries wrap the steps of their function in PlainFirst, the binary64 ones run
// ComplexSteps directly, so a change to the steps reaches both formats.
NuvStatus nuvsSinh_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Sinh32>(From(src), To(dst), n);
}
NuvStatus nuvsSinh_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Sinh>(From(src), To(dst), n);
}

NuvStatus nuvsCosh_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Cosh32>(From(src), To(dst), n);
}
NuvStatus nuvsCosh_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Cosh>(From(src), To(dst), n);
}

// Tanh is built without Reports::kOverflow, unlike the other two: sinh and cosh grow like e^|re| /
// 2, but the poles of tanh, odd multiples of i pi/2, are irrational, so no binary number lies on
// one.
NuvStatus nuvsTanh_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Tanh32>(From(src), To(dst), n);
}
NuvStatus nuvsTanh_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Tanh>(From(src), To(dst), n);
}

}  // namespace nuvaq::kernels
