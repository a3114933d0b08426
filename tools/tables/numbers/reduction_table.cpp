// floor(2^1164 / (2 pi)) as 64-bit words, lowest first.
#include "exact.h"

int main() {
  for (int k = 0; k < 19; ++k) {
    const uint64_t word = exact::InversePiBits(1163 - 64 * k, 64);
    std::printf("0x%016llx,\n", static_cast<unsigned long long>(word));
  }
}
