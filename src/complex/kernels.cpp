// The kernels of the complex functions that a scalar function defines. Its accuracy is the high one
// for all three names of a type, which share a kernel.
#include "complex/complex.h"
#include "complex/element_loop.h"
#include "complex/vector_arcs.h"
#include "complex/vector_methods.h"
#include "complex/vector_pow.h"
#include "complex/vector_sinh.h"
#include "frame/catalogue.h"

namespace nuvaq::kernels {

// Defines the two entry points of a function: NUVAQ_UNARY(Acos) makes nuvsAcos_32fc_A21 and
// nuvsAcos_64fc_A50. The argument is both a part of these names and the loop type given to
// RunKernel, so a type of that name must be declared first.
#define NUVAQ_UNARY(function)                                                        \
  NuvStatus nuvs##function##_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) { \
    return RunKernel<function>(From(src), To(dst), n);                               \
  }                                                                                  \
  NuvStatus nuvs##function##_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) { \
    return RunKernel<function>(From(src), To(dst), n);                               \
  }

// Declares the loop type and then the entry points that use it. The scalar and vector types are
// found by pasting, so Acos needs ComplexAcos and VectorAcos. It suits functions with a single
// vector version, and therefore Log10 too.
#define NUVAQ_INVERSE(function)                                                                \
  using function = ComplexElementLoop<Complex##function, Vector##function, Reports::kNothing>; \
  NUVAQ_UNARY(function)

NUVAQ_INVERSE(Acos)
NUVAQ_INVERSE(Acosh)
NUVAQ_INVERSE(Asin)
NUVAQ_INVERSE(Asinh)
NUVAQ_INVERSE(Atan)
NUVAQ_INVERSE(Atanh)
NUVAQ_INVERSE(Log10)

#define NUVAQ_OF_ANGLE(function, reports)                                                \
  using function = ComplexAngleLoop<Complex##function, Vector##function<ReduceModerate>, \
                                    Vector##function<ReduceAny>, Reports::reports>;      \
  NUVAQ_UNARY(function)

NUVAQ_OF_ANGLE(Cos, kOverflow)
NUVAQ_OF_ANGLE(Cosh, kOverflow)
NUVAQ_OF_ANGLE(Sin, kOverflow)
NUVAQ_OF_ANGLE(Sinh, kOverflow)
NUVAQ_OF_ANGLE(Tan, kNothing)
NUVAQ_OF_ANGLE(Tanh, kNothing)

using Pow = ComplexAngleLoop<ComplexPow, VectorPow<ReduceModerate>, VectorPow<ReduceAny>,
                             Reports::kOverflow>;
// Written out because the macro's signature has room for one source only.
NuvStatus nuvsPow_32fc_A21(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n) {
  return RunKernel<Pow>(From(a, b), To(dst), n);
}
NuvStatus nuvsPow_64fc_A50(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n) {
  return RunKernel<Pow>(From(a, b), To(dst), n);
}
// Here b is one value for the whole call. WithSecondOperand wraps the same Pow loop, so a change
// to Pow also reaches this form.
NuvStatus nuvsPowx_32fc_A21(const Nuv32fc* a, Nuv32fc b, Nuv32fc* dst, int32_t n) {
  return RunKernel<WithSecondOperand<Pow, Nuv32fc>>(From(a), To(dst), n, b);
}
NuvStatus nuvsPowx_64fc_A50(const Nuv64fc* a, Nuv64fc b, Nuv64fc* dst, int32_t n) {
  return RunKernel<WithSecondOperand<Pow, Nuv64fc>>(From(a), To(dst), n, b);
}

// NUVAQ_UNARY does not fit: it would add a Nuv32fc entry point and end this name in A50.
NuvStatus nuvsSqrt_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  using Sqrt = ComplexElementLoop<ComplexSqrt, VectorSqrt, Reports::kNothing>;
  return RunKernel<Sqrt>(From(src), To(dst), n);
}

}  // namespace nuvaq::kernels
