// 4/pi in consecutive fields of 31 bits, each an extended value: field k holds the bits of weights
// 2^(1 - 31 k) to 2^(31 - 31 k), times 2^217 so that the last fields are normal values too. Field 0
// is the zero above the leading bit. For the largest extended value the last field read is 534.
#include <cmath>

#include "exact.h"

int main() {
  constexpr int kFields = 534;
  std::printf("0,\n");
  for (int k = 1; k <= kFields; ++k) {
    const auto field = static_cast<long double>(exact::InversePiBits(31 * k + 1, 31));
    exact::Print(std::ldexp(field, 218 - 31 * k));
    std::printf(",\n");
  }
}
