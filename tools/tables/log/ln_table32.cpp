// -ln c for c = 1 to 2 in steps of 1/16, then for c = 1/2 to 1 in steps of 1/64.
#include "exact.h"

int main() {
  exact::PrintHeadsAndTails(48, 15, exact::ToFloat, [](int j) -> exact::Real {
    return -log(j < 16 ? 1 + exact::Real(j) / 16 : exact::Real(j + 16) / 64);
  });
}
