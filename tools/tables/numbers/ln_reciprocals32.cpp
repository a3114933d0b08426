// For j = 0 to 64 the reciprocal r = 1 / (1 + j/64), rounded to a multiple of 2^-8. Three columns:
// -ln r cut to a multiple of 2^-14, what that lacks, and r.
#include "exact.h"

int main() {
  for (int column = 0; column < 3; ++column) {
    std::printf(column == 0 ? "{\n" : "}, {\n");
    for (int j = 0; j <= 64; ++j) {
      const exact::Real r = round(exact::Real(1 << 14) / (64 + j)) / 256, value = -log(r);
      const exact::Real head = ldexp(floor(ldexp(value, 14)), -14);
      exact::Print(exact::ToFloat(column == 0 ? head : column == 1 ? value - head : r) + 0);
      std::printf(",\n");
    }
  }
  std::printf("}\n");
}
