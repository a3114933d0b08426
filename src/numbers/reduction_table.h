// The bits of 1 / (2 pi), for the reduction of large arguments.
//
// An argument m 2^k, m an integer, is a fraction of a turn that depends on a short window of these
// bits alone: those above it only add whole turns, those below are too small to matter.
#ifndef NUVAQ_NUMBERS_REDUCTION_TABLE_H_
#define NUVAQ_NUMBERS_REDUCTION_TABLE_H_

#include <cstdint>

namespace nuvaq {

// floor(2^1164 / (2 pi)), lowest word first (tools/tables/numbers/reduction_table.cpp), in three
// vectors.
alignas(64) inline constexpr uint64_t TrigReductionTable[24] = {
#include "numbers/reduction_table.inc"
};

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_REDUCTION_TABLE_H_
