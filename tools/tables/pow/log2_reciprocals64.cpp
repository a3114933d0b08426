// Row j: r = c / (1 + j/1024) rounded to 23 bits, c being 1/ln 2 cut to as many, and log2(c/r) in
// two parts, the first cut to 21 bits. From j = 512 on a significand counts as half of it with the
// next exponent.
#include "exact.h"

int main() {
  const exact::Real c = exact::Real(6051101) / (1 << 22);
  for (int j = 0; j <= 1024; ++j) {
    const exact::Real r = exact::RoundToBits(c * 1024 / (1024 + j), 23);
    const exact::Real log = log2(c / r) - (j >= 512 ? 1 : 0);
    const exact::Real head = exact::RoundToBits(exact::Real(exact::ToDouble(log)), 21, MPFR_RNDZ);
    std::printf("{");
    for (const exact::Real& field : {r, head, exact::Real(log - head)}) {
      exact::Print(exact::ToDouble(field) + 0);
      std::printf(", ");
    }
    std::printf("0},\n");
  }
}
