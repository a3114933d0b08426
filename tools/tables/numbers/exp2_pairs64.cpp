// 2^(i/128) in two parts: the nearest number, and what it lacks, cut to 53 bits.
#include "exact.h"

int main() {
  for (int i = 0; i < 128; ++i) {
    const exact::Real value = pow(exact::Real(2), exact::Real(i) / 128);
    const double head = exact::ToDouble(value);
    std::printf("{");
    exact::Print(head);
    std::printf(", ");
    exact::Print(exact::ToDouble(exact::RoundToBits(value - head, 53, MPFR_RNDZ)) + 0);
    std::printf("},\n");
  }
}
