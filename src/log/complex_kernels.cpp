// The decimal logarithm of complex numbers.
#include "complex/vector/log.h"
#include "complex/vector/plain_arcs.h"
#include "complex/vector/steps_loop.h"
#include "frame/catalogue.h"

namespace nuvaq::kernels {
namespace {

using Log10 = ComplexSteps<Log10Steps>;
using Log1032 = PlainFirst<PlainLog10, Log10>;

}  // namespace

// The binary32 kernel puts PlainLog10 before Log10, while the binary64 kernel below runs Log10
// alone, so a change to Log10Steps reaches both and one to PlainLog10 just this one.
NuvStatus nuvsLog10_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Log1032>(From(src), To(dst), n);
}
NuvStatus nuvsLog10_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Log10>(From(src), To(dst), n);
}

}  // namespace nuvaq::kernels
