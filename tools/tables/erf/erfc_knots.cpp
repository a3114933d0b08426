// For x = k/128: 2^128 erfc(x), its slope's magnitude, and in units of 2^-61 slope what the first
// lacks of erfc(x) rounded to 64 bits.
#include "erf/rows.h"

int main() {
  using exact::Short;
  const Short slope_at_0 = 2 / sqrt(exact::Pi<Short>());
  for (int k = 0; k < 3487; ++k) {
    const Short x = Short(k) / 128, value = exact::RoundToBits(ldexp(erfc(x), 128), 64);
    const Short slope = exact::ToDouble(ldexp(slope_at_0 * exp(-x * x), 128));
    exact::PrintRow(value, slope, rint(exact::Rest(value) / slope));
  }
}
