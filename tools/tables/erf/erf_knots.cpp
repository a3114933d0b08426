// For x = k/128: erf(x), exp(-x^2), and in units of 2^-61 erf(x) what the first lacks of erf(x)
// rounded to 64 bits.
#include "erf/rows.h"

int main() {
  using exact::Short;
  std::printf("{0, 1, 0},\n");
  for (int k = 1; k < 768; ++k) {
    const Short x = Short(k) / 128, value = exact::RoundToBits(erf(x), 64);
    exact::PrintRow(value, exp(-x * x), floor(exact::Rest(value) / exact::RoundedDown(value)));
  }
}
