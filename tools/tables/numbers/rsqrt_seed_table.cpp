// 1/sqrt(m), rounded to a multiple of 2^-11, for m = 1, 1 + 1/256, ..., 2, 2 + 2/256, ..., 4.
#include "exact.h"

int main() {
  for (int j = 0; j <= 512; ++j) {
    const exact::Real m = ldexp(1 + exact::Real(j % 256) / 256, j / 256);
    exact::Print(exact::ToDouble(round(2048 / sqrt(m)) / 2048));
    std::printf(j == 512 ? "\n" : j % 8 == 7 ? ",\n" : ", ");
  }
}
