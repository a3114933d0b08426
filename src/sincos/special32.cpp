/*
 * Sorts one element by its bits without the sign into finite, which leaves y unwritten, infinite
 * or NaN.
 */
#include "sincos/special32.h"

#include <bit>

#include "numbers/vector.h"

namespace nuvaq {

NuvStatus TrigSpecial32f(const Nuv32f& x, Nuv32f& y) {
  const uint32_t magnitude = std::bit_cast<uint32_t>(x) & ~kSignBit32;
  if (magnitude < kExponentBits32) return nuvStatusOk;
  if (magnitude == kExponentBits32) {
    // Infinity times zero is NaN.
    y = x * 0.0f;
    return nuvStatusDomain;
  }
  y = x * x;
  return nuvStatusOk;
}

}  // namespace nuvaq
