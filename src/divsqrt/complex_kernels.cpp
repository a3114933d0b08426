// The square root of complex numbers.
#include "complex/complex.h"
#include "complex/element_loop.h"
#include "complex/vector_sqrt.h"
#include "frame/catalogue.h"

namespace nuvaq::kernels {
namespace {

using Sqrt = ComplexElementLoop<ComplexSqrt, VectorSqrt, Reports::kNothing>;

}  // namespace

NuvStatus nuvsSqrt_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Sqrt>(From(src), To(dst), n);
}

}  // namespace nuvaq::kernels
