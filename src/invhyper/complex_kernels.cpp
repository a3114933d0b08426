// The inverse hyperbolic functions of complex numbers.
#include "complex/vector/arcs.h"
#include "complex/vector/plain_arcs.h"
#include "complex/vector/steps_loop.h"
#include "frame/catalogue.h"

namespace nuvaq::kernels {
namespace {

using Asinh = ComplexSteps<AsinhSteps>;
using Asinh32 = PlainFirst<PlainAsinh, Asinh>;
using Acosh = ComplexSteps<AcoshSteps>;
using Acosh32 = PlainFirst<PlainAcosh, Acosh>;
using Atanh = ComplexSteps<AtanhSteps>;
using Atanh32 = PlainFirst<PlainAtanh, Atanh>;

}  // namespace

// In binary32 PlainFirst pairs PlainAsinh with the same ComplexSteps kernel that the binary64
// function runs by itself, so a change to AsinhSteps concerns both functions. The other two pairs
// are built alike.
NuvStatus nuvsAsinh_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Asinh32>(From(src), To(dst), n);
}
NuvStatus nuvsAsinh_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Asinh>(From(src), To(dst), n);
}

NuvStatus nuvsAcosh_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Acosh32>(From(src), To(dst), n);
}
NuvStatus nuvsAcosh_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Acosh>(From(src), To(dst), n);
}

// Atanh32 and Atanh are the aliases above, over AtanhSteps. The real arrays' template Atanh is
// another entity in its own file's unnamed namespace, so the equal names don't clash.
NuvStatus nuvsAtanh_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Atanh32>(From(src), To(dst), n);
}
NuvStatus nuvsAtanh_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Atanh>(From(src), To(dst), n);
}

}  // namespace nuvaq::kernels
