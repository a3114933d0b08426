// -ln c for c = 1 to 2 in steps of 1/16, then for c = 3/4 to 1 in steps of 1/32.
#include "exact.h"

int main() {
  exact::PrintHeadsAndTails(24, 40, exact::ToDouble, [](int j) -> exact::Real {
    return -log(j < 16 ? 1 + exact::Real(j) / 16 : exact::Real(j + 8) / 32);
  });
}
