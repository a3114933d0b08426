// The report of one element that produced a warning.
#ifndef NUVAQ_FRAME_ERROR_HOOK_H_
#define NUVAQ_FRAME_ERROR_HOOK_H_

#include <cstdint>

#include "nuvaq.h"

namespace nuvaq {

// Called once for each reporting element, in ascending order, with the element's result already in
// the destination; a value that the hook writes there becomes the result. The pointers are the
// arrays' bases, a single source or destination given twice. The address `tag` tells which kernel
// reports.
//
// The library's hook does nothing. A debugging build or a test links another one in its place, with
// kErrorHookListens set.
void ErrorHook(NuvStatus code, int32_t index, const void* source_a, const void* source_b,
               void* destination_a, void* destination_b, const uint32_t* tag);

// Whether the hook has to be called at all: if not, whole vectors of warnings are settled at once.
extern const bool kErrorHookListens;

// One word for each reporting kernel, of which only the address is used.
template <class Kernel>
inline uint32_t ErrorHookTag = 0;

}  // namespace nuvaq

#endif  // NUVAQ_FRAME_ERROR_HOOK_H_
