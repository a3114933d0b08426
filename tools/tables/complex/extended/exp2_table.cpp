// 2^(j/256) for j = -128 .. 128 as a head of 32 significant bits and a binary64 tail.
#include "exact.h"

int main() {
  for (int j = -128; j <= 128; ++j) {
    const exact::Real value = pow(exact::Real(2), exact::Real(j) / 256);
    const exact::Real head = exact::RoundToBits(value, 32);
    std::printf("{");
    exact::Print(exact::ToDouble(head));
    std::printf(", ");
    exact::Print(exact::ToDouble(value - head));
    std::printf("},\n");
  }
}
