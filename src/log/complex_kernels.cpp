// The decimal logarithm of complex numbers.
#include "complex/complex.h"
#include "complex/element_loop.h"
#include "complex/vector_log.h"
#include "frame/catalogue.h"

namespace nuvaq::kernels {
namespace {

using Log10 = ComplexElementLoop<ComplexLog10, VectorLog10, Reports::kNothing>;

}  // namespace

NuvStatus nuvsLog10_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Log10>(From(src), To(dst), n);
}
NuvStatus nuvsLog10_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Log10>(From(src), To(dst), n);
}

}  // namespace nuvaq::kernels
