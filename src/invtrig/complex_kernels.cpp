// The arc sine, arc cosine and arc tangent of complex numbers.
#include "complex/complex.h"
#include "complex/element_loop.h"
#include "complex/vector_arcs.h"
#include "frame/catalogue.h"

namespace nuvaq::kernels {
namespace {

using Asin = ComplexElementLoop<ComplexAsin, VectorAsin, Reports::kNothing>;
using Acos = ComplexElementLoop<ComplexAcos, VectorAcos, Reports::kNothing>;
using Atan = ComplexElementLoop<ComplexAtan, VectorAtan, Reports::kNothing>;

}  // namespace

NuvStatus nuvsAsin_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Asin>(From(src), To(dst), n);
}
NuvStatus nuvsAsin_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Asin>(From(src), To(dst), n);
}

NuvStatus nuvsAcos_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Acos>(From(src), To(dst), n);
}
NuvStatus nuvsAcos_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Acos>(From(src), To(dst), n);
}

NuvStatus nuvsAtan_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Atan>(From(src), To(dst), n);
}
NuvStatus nuvsAtan_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Atan>(From(src), To(dst), n);
}

}  // namespace nuvaq::kernels
