// Row j: r = 1 / (1 + j/64), rounded to a multiple of 2^-8, and before it -ln r in two parts, the
// first cut to a multiple of 2^-14.
#include "exact.h"

int main() {
  for (int j = 0; j <= 64; ++j) {
    const exact::Real r = round(exact::Real(1 << 14) / (64 + j)) / 256, value = -log(r);
    const exact::Real head = ldexp(floor(ldexp(value, 14)), -14);
    std::printf("{");
    for (const exact::Real& field : {head, exact::Real(value - head), r}) {
      exact::Print(exact::ToFloat(field) + 0);
      std::printf(", ");
    }
    std::printf("0},\n");
  }
}
