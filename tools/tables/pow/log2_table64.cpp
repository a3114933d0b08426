// -log2 c for c = 1 to 3/2 in steps of 1/32, then for c = 3/4 to 1 in steps of 1/64.
#include "exact.h"

int main() {
  exact::PrintHeadsAndTails(32, 40, exact::ToDouble, [](int j) -> exact::Real {
    return -log2(j < 16 ? 1 + exact::Real(j) / 32 : exact::Real(j + 32) / 64);
  });
}
