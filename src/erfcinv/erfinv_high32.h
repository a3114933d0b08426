// erfinv(1 - u) / (1 - u), but for 2^-28 of it, as two functions need it.
#ifndef NUVAQ_ERFCINV_ERFINV_HIGH32_H_
#define NUVAQ_ERFCINV_ERFINV_HIGH32_H_

#include "erfcinv/pieces32.h"

namespace nuvaq {

// For u from 2^-24 to 1: the rows are found by 2u.
inline constexpr uint32_t kErfInvHighRows32[][8] = {
#include "erfcinv/erfinv_high32.inc"
};
inline constexpr Pieces32<2, 8> kErfInvHigh32(kErfInvHighRows32);

}  // namespace nuvaq

#endif  // NUVAQ_ERFCINV_ERFINV_HIGH32_H_
