// The tangent of complex numbers.
#include "complex/complex.h"
#include "complex/element_loop.h"
#include "complex/plain_sinh.h"
#include "complex/vector_sinh.h"
#include "frame/catalogue.h"

namespace nuvaq::kernels {
namespace {

using Tan = ComplexAngleLoop<ComplexTan, VectorTan<ReduceModerate>, VectorTan<ReduceAny>,
                             Reports::kNothing>;

using Tan32 =
    PlainFirst<PlainTan, ComplexElementLoop<ComplexTan, VectorTan<ReduceAny>, Reports::kNothing>>;

}  // namespace

NuvStatus nuvsTan_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Tan32>(From(src), To(dst), n);
}
NuvStatus nuvsTan_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Tan>(From(src), To(dst), n);
}

}  // namespace nuvaq::kernels
