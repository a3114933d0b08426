// The decimal logarithm of complex numbers.
#include "complex/plain_arcs.h"
#include "complex/steps_loop.h"
#include "complex/vector_log.h"
#include "frame/catalogue.h"

namespace nuvaq::kernels {
namespace {

using Log10 = ComplexSteps<Log10Steps>;
using Log1032 = PlainFirst<PlainLog10, Log10>;

}  // namespace

NuvStatus nuvsLog10_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Log1032>(From(src), To(dst), n);
}
NuvStatus nuvsLog10_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Log10>(From(src), To(dst), n);
}

}  // namespace nuvaq::kernels
