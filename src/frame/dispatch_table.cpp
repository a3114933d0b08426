/*
 * Expands the catalogue into one table of type-erased kernel pointers, which the exported
 * functions index by record and slot.
 */
#include "frame/catalogue.h"

namespace nuvaq {

// The casts erase each kernel's type; an export must restore it before calling.
#define NUVAQ_RECORD(function, type, shape, names, medium, high, low, ...)                      \
  {{reinterpret_cast<void (*)()>(kernels::medium), reinterpret_cast<void (*)()>(kernels::high), \
    reinterpret_cast<void (*)()>(kernels::low)},                                                \
   {__VA_ARGS__}},
const DispatchEntry DispatchTable[] = {
#include "frame/catalogue.def"
};
#undef NUVAQ_RECORD

}  // namespace nuvaq
