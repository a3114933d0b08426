// 4/pi in consecutive fields of 25 bits: field k holds the bits of weights 2^(1 - 25 k) to
// 2^(25 - 25 k), times 2^200 so that no field underflows. Field 0 is the zero above the leading
// bit. For the largest argument the last field read is 47.
#include <cmath>

#include "exact.h"

int main() {
  constexpr int kFields = 47;
  std::printf("0,\n");
  for (int k = 1; k <= kFields; ++k) {
    const auto field = static_cast<double>(exact::InversePiBits(25 * k + 1, 25));
    exact::Print(std::ldexp(field, 201 - 25 * k));
    std::printf(",\n");
  }
}
