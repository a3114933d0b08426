// -log10 c for c = 1 to 3/2 in steps of 1/16, then for c = 3/4 to 1 in steps of 1/32.
#include "exact.h"

int main() {
  exact::PrintHeadsAndTails(16, 40, exact::ToDouble, [](int j) -> exact::Real {
    return -log10(j < 8 ? 1 + exact::Real(j) / 16 : exact::Real(j + 16) / 32);
  });
}
