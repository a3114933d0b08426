// The tangent of complex numbers.
#include "complex/vector/plain_sinh.h"
#include "complex/vector/sinh.h"
#include "complex/vector/steps_loop.h"
#include "frame/catalogue.h"

namespace nuvaq::kernels {
namespace {

using Tan = ComplexSteps<TanSteps>;

using Tan32 = PlainFirst<PlainTan, Tan>;

}  // namespace

// The binary32 kernel names PlainTan ahead of the step method through PlainFirst, while the
// binary64 kernel below runs the step method alone, so a change to Tan reaches both.
NuvStatus nuvsTan_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Tan32>(From(src), To(dst), n);
}
NuvStatus nuvsTan_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Tan>(From(src), To(dst), n);
}

}  // namespace nuvaq::kernels
