// c 2^(j/1024) for j = 0 .. 1023, with the coefficient of r^3 that the complex exponential of high
// accuracy takes out of its polynomial.
#include "exact.h"

int main() {
  const exact::Real c = 0x1.5555556e68764p-3;
  for (int j = 0; j < 1024; ++j) {
    exact::Print(exact::ToDouble(c * pow(exact::Real(2), exact::Real(j) / 1024)));
    std::printf(",\n");
  }
}
