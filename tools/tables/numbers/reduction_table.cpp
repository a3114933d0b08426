// floor(2^1164 / (2 pi)) as 64-bit words, lowest first.
#include "exact.h"

int main() {
  constexpr int kWords = 19;
  const exact::Integer bits = exact::InversePiBits(1163, 64 * kWords);
  for (int k = 0; k < kWords; ++k) {
    const exact::Integer word = (bits >> (64 * k)) & ~uint64_t{0};
    std::printf("0x%016llx,\n", word.convert_to<unsigned long long>());
  }
}
