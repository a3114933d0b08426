// Row j serves the angle a = 2 pi j / 256: -sin a without its power of two, cos a, the low part of
// cos a, and the power of two nearest in ratio to -sin a.
#include <cmath>

#include "exact.h"

int main() {
  for (int j = 0; j < 256; ++j) {
    const exact::Real angle = 2 * exact::Pi() * j / 256;
    const exact::Real sine = j % 128 == 0 ? exact::Real(0) : sin(angle);
    const exact::Real cosine = j % 128 == 64 ? exact::Real(0) : cos(angle);
    float power = 0;
    if (sine != 0) {
      // sqrt(1/2) itself, at the odd multiples of pi/4, takes the larger power.
      const exact::Real ratio = abs(sine) * sqrt(exact::Real(2));
      power = std::ldexp(1.0f, j % 64 == 32 ? 0 : static_cast<int>(floor(log2(ratio))));
      if (sine > 0) power = -power;
    }
    const float head = exact::ToFloat(cosine);
    std::printf("{");
    for (const float field : {exact::ToFloat(-sine - power), head, exact::ToFloat(cosine - head)}) {
      exact::Print(field + 0.0f);
      std::printf(", ");
    }
    exact::Print(power);
    std::printf("},\n");
  }
}
