// The sine and cosine of complex numbers.
#include "complex/vector/plain_sinh.h"
#include "complex/vector/sinh.h"
#include "complex/vector/steps_loop.h"
#include "frame/catalogue.h"

namespace nuvaq::kernels {
namespace {

using Sin = ComplexSteps<SinSteps, Reports::kOverflow>;
using Cos = ComplexSteps<CosSteps, Reports::kOverflow>;

using Sin32 = PlainFirst<PlainSin, Sin>;
using Cos32 = PlainFirst<PlainCos, Cos>;

}  // namespace

// Binary32 numbers go through PlainFirst, which joins a plain method with the same steps that
// binary64 numbers use directly.
NuvStatus nuvsSin_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Sin32>(From(src), To(dst), n);
}
NuvStatus nuvsSin_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Sin>(From(src), To(dst), n);
}

// The cosine is built like the sine, with CosSteps and PlainCos in place of SinSteps and PlainSin;
// both are set to report overflow.
NuvStatus nuvsCos_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Cos32>(From(src), To(dst), n);
}
NuvStatus nuvsCos_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Cos>(From(src), To(dst), n);
}

}  // namespace nuvaq::kernels
