// The ends of chords that come nearest to 2^x, x from 0 to 1 in 2048 steps. A chord lies above the
// curve, at most by 1.43e-8 of it; lowered by half of that it lies as far below at the ends.
#include <cmath>

#include "exact.h"

int main() {
  constexpr double kLowered = 0x1.ffffffc27dd9ep-1;
  for (int i = 0; i < 2048; ++i) {
    double end = kLowered * exact::ToDouble(pow(exact::Real(2), exact::Real(i) / 2048));
    if (i == 1242) end = std::nextafter(end, 2.0);  // the only one that is not rounded like that
    exact::Print(end);
    std::printf(",\n");
  }
}
