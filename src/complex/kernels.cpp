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

#define NUVAQ_UNARY(function, reports)                                                        \
  using function = ComplexElementLoop<Complex##function, Vector##function, Reports::reports>; \
  NuvStatus nuvs##function##_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {          \
    return RunKernel<function>(From(src), To(dst), n);                                        \
  }                                                                                           \
  NuvStatus nuvs##function##_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {          \
    return RunKernel<function>(From(src), To(dst), n);                                        \
  }

NUVAQ_UNARY(Acos, kNothing)
NUVAQ_UNARY(Acosh, kNothing)
NUVAQ_UNARY(Asin, kNothing)
NUVAQ_UNARY(Asinh, kNothing)
NUVAQ_UNARY(Atan, kNothing)
NUVAQ_UNARY(Atanh, kNothing)
NUVAQ_UNARY(Cos, kOverflow)
NUVAQ_UNARY(Cosh, kOverflow)
NUVAQ_UNARY(Log10, kNothing)
NUVAQ_UNARY(Sin, kOverflow)
NUVAQ_UNARY(Sinh, kOverflow)
NUVAQ_UNARY(Tan, kNothing)
NUVAQ_UNARY(Tanh, kNothing)

using Pow = ComplexElementLoop<ComplexPow, VectorPow, Reports::kOverflow>;
NuvStatus nuvsPow_32fc_A21(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n) {
  return RunKernel<Pow>(From(a, b), To(dst), n);
}
NuvStatus nuvsPow_64fc_A50(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n) {
  return RunKernel<Pow>(From(a, b), To(dst), n);
}
NuvStatus nuvsPowx_32fc_A21(const Nuv32fc* a, Nuv32fc b, Nuv32fc* dst, int32_t n) {
  return RunKernel<WithSecondOperand<Pow, Nuv32fc>>(From(a), To(dst), n, b);
}
NuvStatus nuvsPowx_64fc_A50(const Nuv64fc* a, Nuv64fc b, Nuv64fc* dst, int32_t n) {
  return RunKernel<WithSecondOperand<Pow, Nuv64fc>>(From(a), To(dst), n, b);
}

NuvStatus nuvsSqrt_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  using Sqrt = ComplexElementLoop<ComplexSqrt, VectorSqrt, Reports::kNothing>;
  return RunKernel<Sqrt>(From(src), To(dst), n);
}

}  // namespace nuvaq::kernels
