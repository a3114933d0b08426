// The bits of 1 / (2 pi), for the reduction of large arguments.
//
// An argument m 2^k, m an integer, is a fraction of a turn that depends on a short window of these
// bits alone: those above it only add whole turns, those below are too small to matter.
#ifndef NUVAQ_SINCOS_REDUCTION_TABLE_H_
#define NUVAQ_SINCOS_REDUCTION_TABLE_H_

#include <cstdint>

#include "frame/vector.h"

namespace nuvaq {

// Row s holds floor(2^(1164 - s) / (2 pi)), lowest word first, with room for the longest window
// above the highest bit (tools/tables/sincos/reduction_table.cpp).
alignas(64) inline constexpr uint64_t TrigReductionTable[8][64] = {
#include "sincos/reduction_table.inc"
};

// The byte of the table at which floor(2^k / (2 pi)) begins, for k from -883 to 1164.
template <class Lanes>
NUVAQ_INLINE Lanes ReductionWindow(Lanes k) {
  const Lanes shift = Lanes(1164) - k;
  return ((shift & 7) << 9) | (shift >> 3);
}

}  // namespace nuvaq

#endif  // NUVAQ_SINCOS_REDUCTION_TABLE_H_
