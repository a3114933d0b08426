// -ln r in two parts, the low one first, for the reciprocals r of the table method. The high part
// is the nearest binary64 value cut to 21 bits.
#include <bit>
#include <cstdint>

#include "complex/extended/log_reciprocal.h"

int main() {
  for (int j = 0; j < 256; ++j) {
    const exact::Real value = -log(LogReciprocal(j));
    const auto bits = std::bit_cast<uint64_t>(exact::ToDouble(value));
    const auto high = std::bit_cast<double>(bits >> 32 << 32);
    std::printf("{");
    exact::Print(exact::ToDouble(value - high));
    std::printf(", ");
    exact::Print(high);
    std::printf("},\n");
  }
}
