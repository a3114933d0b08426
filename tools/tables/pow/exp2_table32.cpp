// 2^(i/128) in two parts, the first a multiple of 2^-22.
#include "exact.h"

int main() {
  for (int i = 0; i < 128; ++i) {
    const exact::Real value = pow(exact::Real(2), exact::Real(i) / 128);
    const exact::Real head = exact::RoundToGrid(value, 22);
    std::printf("{");
    exact::Print(exact::ToFloat(head));
    std::printf(", ");
    exact::Print(exact::ToFloat(value - head) + 0);
    std::printf("},\n");
  }
}
