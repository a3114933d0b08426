// Row k: ln c and 1/c for c = 1 + k/256.
#include "exact.h"

int main() {
  for (int k = 0; k <= 256; ++k) {
    const exact::Real c = 1 + exact::Real(k) / 256;
    std::printf("{");
    exact::Print(exact::ToDouble(log(c)));
    std::printf(", ");
    exact::Print(exact::ToDouble(1 / c));
    std::printf("},\n");
  }
}
