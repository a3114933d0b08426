// Row s holds floor(2^(1164 - s) / (2 pi)) as 64-bit words, lowest first. The rows differ by a
// shift of one bit, so that each window of these bits begins with a whole byte of one of them.
#include "exact.h"

int main() {
  constexpr int kWords = 19;
  for (int s = 0; s < 8; ++s) {
    const exact::Integer row = exact::InversePiBits(1163 - s, 64 * kWords);
    std::printf("{");
    for (int k = 0; k < kWords; ++k) {
      const exact::Integer word = (row >> (64 * k)) & ~uint64_t{0};
      std::printf("%s0x%016llx", k == 0 ? "" : ", ", word.convert_to<unsigned long long>());
    }
    std::printf("},\n");
  }
}
