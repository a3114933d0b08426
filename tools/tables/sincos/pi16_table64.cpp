// Sines of the angles j * pi/16. First come the nearest values for j = 0 to 23, whose last sixteen
// are the cosines for j = 0 to 15. Then a word for each j = 0 to 15 with what these values lack,
// cut to the upper half of a binary64 number: the cosine's part above that of the sine.
#include <bit>

#include "exact.h"

namespace {

exact::Real Sine(int j) { return j % 16 == 0 ? exact::Real(0) : sin(exact::Pi() * j / 16); }

uint64_t UpperHalfOfTail(int j) {
  const exact::Real sine = Sine(j);
  return std::bit_cast<uint64_t>(exact::ToDouble(sine - exact::ToDouble(sine))) >> 32;
}

}  // namespace

int main() {
  std::printf("{\n");
  for (int j = 0; j < 24; ++j) {
    exact::Print(exact::ToDouble(Sine(j)));
    std::printf(",\n");
  }
  std::printf("}, {\n");
  for (int j = 0; j < 16; ++j) {
    const uint64_t word = UpperHalfOfTail(j + 8) << 32 | UpperHalfOfTail(j);
    std::printf("0x%016llx,\n", static_cast<unsigned long long>(word));
  }
  std::printf("}\n");
}
