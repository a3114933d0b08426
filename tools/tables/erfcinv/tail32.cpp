// For m the middle of a sixteenth of [1, 2), then of [2, 4): 1/m, sqrt(m), and ln m for the first
// half. The last two are those of the rounded 1/m, so that its rounding does no harm.
#include <algorithm>
#include <cmath>
#include <iterator>

#include "exact.h"

namespace {

// These reciprocals are the next larger number, not the nearest.
constexpr int kRoundedUp[] = {1, 17, 22, 23, 24, 26, 29, 30};

double Reciprocal(int i) {
  const double nearest = 32.0 / ((33 + 2 * (i % 16)) << i / 16);
  const bool up = std::count(std::begin(kRoundedUp), std::end(kRoundedUp), i) != 0;
  return up ? std::nextafter(nearest, 1) : nearest;
}

template <class Entry>
void PrintColumn(int count, Entry entry) {
  std::printf("{\n");
  for (int i = 0; i < count; ++i) {
    exact::Print(entry(i));
    std::printf(i % 4 == 3 ? ",\n" : ", ");
  }
  std::printf("},\n");
}

}  // namespace

int main() {
  PrintColumn(32, Reciprocal);
  PrintColumn(32, [](int i) { return exact::ToDouble(1 / sqrt(exact::Real(Reciprocal(i)))); });
  PrintColumn(16, [](int i) { return exact::ToDouble(-log(exact::Real(Reciprocal(i)))); });
}
