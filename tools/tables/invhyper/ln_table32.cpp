// -ln c for c = 1 to 2 in steps of 1/32.
#include "exact.h"

int main() {
  exact::PrintHeadsAndTails(32, 13, exact::ToFloat,
                            [](int j) -> exact::Real { return -log(1 + exact::Real(j) / 32); });
}
