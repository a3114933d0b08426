/*
 * Supplies a hook that ignores each report.
 */
#include "frame/error_hook.h"

namespace nuvaq {

// The header's extern declaration gives this const external linkage.
const bool kErrorHookListens = false;

void ErrorHook(NuvStatus, int32_t, const void*, const void*, void*, void*, const uint32_t*) {}

}  // namespace nuvaq
