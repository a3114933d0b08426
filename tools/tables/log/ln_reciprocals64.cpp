// Row k: r = 1 / (1 + k/64), rounded to a multiple of 2^-11, and -ln r in two parts. The first is a
// multiple of 2^-42 or, for smaller logarithms, of a larger power of two.
#include "exact.h"

int main() {
  for (int k = 0; k <= 64; ++k) {
    const exact::Real r = round(exact::Real(1 << 17) / (64 + k)) / 2048, value = -log(r);
    int exponent = 0;
    frexp(value, &exponent);
    const exact::Real head = exact::RoundToGrid(value, 42 + exponent);
    std::printf("{");
    for (const exact::Real& field : {r, head, exact::Real(value - head)}) {
      exact::Print(exact::ToDouble(field) + 0);
      std::printf(", ");
    }
    std::printf("0},\n");
  }
}
