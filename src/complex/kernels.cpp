// The kernels of the complex functions that a scalar function defines. Its accuracy is the high one
// for all three names of a type, which share a kernel.
#include "complex/complex.h"
#include "complex/vector_arcs.h"
#include "complex/vector_methods.h"
#include "complex/vector_pow.h"
#include "complex/vector_sinh.h"
#include "frame/catalogue.h"
#include "frame/complex_element_loop.h"

namespace nuvaq::kernels {

template <auto kRoutine, auto kVectorMethod = nullptr>
using Quiet = ComplexElementLoop<kRoutine, Reports::kNothing, kVectorMethod>;
template <auto kRoutine, auto kVectorMethod = nullptr>
using ReportingOverflow = ComplexElementLoop<kRoutine, Reports::kOverflow, kVectorMethod>;

#define NUVAQ_UNARY(function, Loop, ...)                                                         \
  NuvStatus nuvs##function##_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {             \
    return RunKernel<Loop<Complex##function __VA_OPT__(, ) __VA_ARGS__>>(From(src), To(dst), n); \
  }                                                                                              \
  NuvStatus nuvs##function##_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {             \
    return RunKernel<Loop<Complex##function __VA_OPT__(, ) __VA_ARGS__>>(From(src), To(dst), n); \
  }

NUVAQ_UNARY(Acos, Quiet, VectorAcos)
NUVAQ_UNARY(Acosh, Quiet, VectorAcosh)
NUVAQ_UNARY(Asin, Quiet, VectorAsin)
NUVAQ_UNARY(Asinh, Quiet, VectorAsinh)
NUVAQ_UNARY(Atan, Quiet, VectorAtan)
NUVAQ_UNARY(Atanh, Quiet, VectorAtanh)
NUVAQ_UNARY(Cos, ReportingOverflow, VectorCos)
NUVAQ_UNARY(Cosh, ReportingOverflow, VectorCosh)
NUVAQ_UNARY(Log10, Quiet, VectorLog10)
NUVAQ_UNARY(Sin, ReportingOverflow, VectorSin)
NUVAQ_UNARY(Sinh, ReportingOverflow, VectorSinh)
NUVAQ_UNARY(Tan, Quiet, VectorTan)
NUVAQ_UNARY(Tanh, Quiet, VectorTanh)

NuvStatus nuvsPow_32fc_A21(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n) {
  return RunKernel<ReportingOverflow<ComplexPow, VectorPow>>(From(a, b), To(dst), n);
}
NuvStatus nuvsPow_64fc_A50(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n) {
  return RunKernel<ReportingOverflow<ComplexPow, VectorPow>>(From(a, b), To(dst), n);
}
NuvStatus nuvsPowx_32fc_A21(const Nuv32fc* a, Nuv32fc b, Nuv32fc* dst, int32_t n) {
  return RunKernel<WithSecondOperand<ReportingOverflow<ComplexPow, VectorPow>, Nuv32fc>>(
      From(a), To(dst), n, b);
}
NuvStatus nuvsPowx_64fc_A50(const Nuv64fc* a, Nuv64fc b, Nuv64fc* dst, int32_t n) {
  return RunKernel<WithSecondOperand<ReportingOverflow<ComplexPow, VectorPow>, Nuv64fc>>(
      From(a), To(dst), n, b);
}

NuvStatus nuvsSqrt_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Quiet<ComplexSqrt, VectorSqrt>>(From(src), To(dst), n);
}

}  // namespace nuvaq::kernels
