// The inverse hyperbolic functions of complex numbers.
#include "complex/complex.h"
#include "complex/element_loop.h"
#include "complex/vector_arcs.h"
#include "frame/catalogue.h"

namespace nuvaq::kernels {
namespace {

using Asinh = ComplexElementLoop<ComplexAsinh, VectorAsinh, Reports::kNothing>;
using Acosh = ComplexElementLoop<ComplexAcosh, VectorAcosh, Reports::kNothing>;
using Atanh = ComplexElementLoop<ComplexAtanh, VectorAtanh, Reports::kNothing>;

}  // namespace

NuvStatus nuvsAsinh_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Asinh>(From(src), To(dst), n);
}
NuvStatus nuvsAsinh_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Asinh>(From(src), To(dst), n);
}

NuvStatus nuvsAcosh_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Acosh>(From(src), To(dst), n);
}
NuvStatus nuvsAcosh_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Acosh>(From(src), To(dst), n);
}

NuvStatus nuvsAtanh_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Atanh>(From(src), To(dst), n);
}
NuvStatus nuvsAtanh_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Atanh>(From(src), To(dst), n);
}

}  // namespace nuvaq::kernels
