// The exported functions: each passes its arguments on to the kernel in its slot of the dispatch
// table. A definition that differs from its prototype in nuvaq.h, or has none there, does not
// compile.
#include "frame/catalogue.h"

namespace nuvaq {
namespace {

template <class Signature>
inline Signature* KernelIn(Record record, Slot slot) {
  return reinterpret_cast<Signature*>(DispatchTable[record].impl[slot]);
}

}  // namespace
}  // namespace nuvaq

#define NUVAQ_PARAMETERS_Unary(T) (const T* src, T* dst, int32_t n)
#define NUVAQ_ARGUMENTS_Unary (src, dst, n)
#define NUVAQ_PARAMETERS_Binary(T) (const T* a, const T* b, T* dst, int32_t n)
#define NUVAQ_ARGUMENTS_Binary (a, b, dst, n)
#define NUVAQ_PARAMETERS_ComplexToReal(T) (const T* src, nuvaq::PartOf<T>::Type* dst, int32_t n)
#define NUVAQ_ARGUMENTS_ComplexToReal (src, dst, n)
#define NUVAQ_PARAMETERS_RealToComplex(T) (const nuvaq::PartOf<T>::Type* src, T* dst, int32_t n)
#define NUVAQ_ARGUMENTS_RealToComplex (src, dst, n)
#define NUVAQ_PARAMETERS_TwoDestinations(T) (const T* src, T* dst_a, T* dst_b, int32_t n)
#define NUVAQ_ARGUMENTS_TwoDestinations (src, dst_a, dst_b, n)
#define NUVAQ_PARAMETERS_ArrayAndScalar(T) (const T* src, T value, T* dst, int32_t n)
#define NUVAQ_ARGUMENTS_ArrayAndScalar (src, value, dst, n)

#define NUVAQ_USE(name, function, type, shape_, slot)                                 \
  NuvStatus name NUVAQ_PARAMETERS_##shape_(Nuv##type) {                               \
    using Signature = nuvaq::shape::shape_<Nuv##type>;                                \
    return nuvaq::KernelIn<Signature>(nuvaq::kRecord##function##_##type, nuvaq::slot) \
        NUVAQ_ARGUMENTS_##shape_;                                                     \
  }
#define NUVAQ_RECORD(function, type, shape, names, ...) \
  NUVAQ_NAMES_##names(NUVAQ_USE, function, type, shape)
#include "frame/catalogue.def"
