// Sine and cosine of j pi/256 for j = 0 .. 255, each as the nearest binary64 value and what it
// leaves.
#include "exact.h"

int main() {
  const auto print = [](const exact::Real& x) {
    const double head = exact::ToDouble(x);
    exact::Print(head);
    std::printf(", ");
    exact::Print(exact::ToDouble(x - head));
  };
  const auto sine = [](int j) { return sin(j * exact::Pi() / 256); };
  for (int j = 0; j < 256; ++j) {
    std::printf("{");
    print(sine(j));
    std::printf(", ");
    print(sine(128 - j));
    std::printf("},\n");
  }
}
