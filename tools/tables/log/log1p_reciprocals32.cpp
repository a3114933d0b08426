// Row k: r = 1 / (1 + k/64), rounded to a multiple of 1/128, and -ln r in two parts. The first is a
// multiple of 2^-18 or, for smaller logarithms, of a larger power of two.
#include "exact.h"

int main() {
  for (int k = 0; k <= 64; ++k) {
    const exact::Real r = round(exact::Real(8192) / (64 + k)) / 128, value = -log(r);
    int exponent = 0;
    frexp(value, &exponent);
    const exact::Real head = exact::RoundToGrid(value, 18 + exponent);
    std::printf("{");
    exact::Print(exact::ToFloat(r));
    std::printf(", ");
    exact::Print(exact::ToFloat(head) + 0);
    std::printf(", ");
    exact::Print(exact::ToFloat(value - head) + 0);
    std::printf("},\n");
  }
}
