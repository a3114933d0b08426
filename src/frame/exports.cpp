// The exported functions: each passes its arguments on to the kernel in its slot of the dispatch
// table. A definition that differs from its prototype in nuvaq.h, or has none there, does not
// compile.
#include "frame/catalogue.h"

#define NUVAQ_ARGUMENTS_Unary (src, dst, n)
#define NUVAQ_ARGUMENTS_Binary (a, b, dst, n)
#define NUVAQ_ARGUMENTS_ComplexToReal (src, dst, n)
#define NUVAQ_ARGUMENTS_RealToComplex (src, dst, n)
#define NUVAQ_ARGUMENTS_TwoDestinations (src, dst_a, dst_b, n)
#define NUVAQ_ARGUMENTS_ArrayAndScalar (src, value, dst, n)

#define NUVAQ_USE(name, function, type, shape, slot)                                    \
  NuvStatus name NUVAQ_PARAMETERS_##shape(Nuv##type) {                                  \
    using Kernel = NuvStatus NUVAQ_PARAMETERS_##shape(Nuv##type);                       \
    const auto& record = nuvaq::DispatchTable[nuvaq::kRecord##function##_##type];       \
    return reinterpret_cast<Kernel*>(record.impl[nuvaq::slot]) NUVAQ_ARGUMENTS_##shape; \
  }
#define NUVAQ_RECORD(function, type, shape, names, ...) \
  NUVAQ_NAMES_##names(NUVAQ_USE, function, type, shape)
#include "frame/catalogue.def"
