// sinh(j ln2/128) and 2^(-j/128) / 2 for j = 0 .. 127.
#include "exact.h"

int main() {
  for (int j = 0; j < 128; ++j) {
    // The difference is taken in 400 bits and rounded once, so cancellation at small j costs
    // nothing. For j = 64: 0.7071 - 0.3536 = 0.3536.
    const exact::Real up = pow(exact::Real(2), exact::Real(j) / 128) / 2;
    const exact::Real down = pow(exact::Real(2), exact::Real(-j) / 128) / 2;
    std::printf("{");
    exact::Print(exact::ToDouble(up - down));
    std::printf(", ");
    exact::Print(exact::ToDouble(down));
    std::printf("},\n");
  }
}
