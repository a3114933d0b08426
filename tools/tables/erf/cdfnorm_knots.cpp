// For x = k/128: 2^128 Phi(-x), its slope's magnitude, and in units of 2^-61 slope what the first
// lacks.
#include "erf/rows.h"

int main() {
  using exact::Short;
  const Short root_of_2 = sqrt(Short(2)), slope_at_0 = 1 / sqrt(2 * exact::Pi<Short>());
  for (int k = 0; k < 4927; ++k) {
    const Short x = Short(k) / 128, value = ldexp(erfc(x / root_of_2), 127);
    const Short slope = exact::ToDouble(ldexp(slope_at_0 * exp(-x * x / 2), 128));
    exact::PrintRow(value, slope, rint(exact::Rest(value) / slope));
  }
}
