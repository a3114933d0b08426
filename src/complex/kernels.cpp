// The kernels of the complex functions that have no vector method: each hands its elements to the
// scalar function. Its accuracy is the high one for all three names of a type, which share a
// kernel.
#include "complex/complex.h"
#include "frame/catalogue.h"
#include "frame/complex_element_loop.h"

namespace nuvaq::kernels {

template <auto kRoutine>
using Quiet = ComplexElementLoop<kRoutine, Reports::kNothing>;
template <auto kRoutine>
using ReportingOverflow = ComplexElementLoop<kRoutine, Reports::kOverflow>;

#define NUVAQ_UNARY(function, Loop)                                                  \
  NuvStatus nuvs##function##_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) { \
    return RunKernel<Loop<Complex##function>>(From(src), To(dst), n);                \
  }                                                                                  \
  NuvStatus nuvs##function##_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) { \
    return RunKernel<Loop<Complex##function>>(From(src), To(dst), n);                \
  }

NUVAQ_UNARY(Cos, ReportingOverflow)
NUVAQ_UNARY(Cosh, ReportingOverflow)
NUVAQ_UNARY(Log10, Quiet)
NUVAQ_UNARY(Sin, ReportingOverflow)
NUVAQ_UNARY(Sinh, ReportingOverflow)
NUVAQ_UNARY(Tan, Quiet)
NUVAQ_UNARY(Tanh, Quiet)

NuvStatus nuvsPow_32fc_A21(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n) {
  return RunKernel<ReportingOverflow<ComplexPow>>(From(a, b), To(dst), n);
}
NuvStatus nuvsPow_64fc_A50(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n) {
  return RunKernel<ReportingOverflow<ComplexPow>>(From(a, b), To(dst), n);
}
NuvStatus nuvsPowx_32fc_A21(const Nuv32fc* a, Nuv32fc b, Nuv32fc* dst, int32_t n) {
  return RunKernel<WithSecondOperand<ReportingOverflow<ComplexPow>, Nuv32fc>>(From(a), To(dst), n,
                                                                              b);
}
NuvStatus nuvsPowx_64fc_A50(const Nuv64fc* a, Nuv64fc b, Nuv64fc* dst, int32_t n) {
  return RunKernel<WithSecondOperand<ReportingOverflow<ComplexPow>, Nuv64fc>>(From(a), To(dst), n,
                                                                              b);
}

NuvStatus nuvsSqrt_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Quiet<ComplexSqrt>>(From(src), To(dst), n);
}

}  // namespace nuvaq::kernels
