// -ln c for c = 1/2 to 1 in steps of 1/64.
#include "exact.h"

int main() {
  exact::PrintHeadsAndTails(32, 15, exact::ToFloat,
                            [](int j) -> exact::Real { return -log(exact::Real(j + 32) / 64); });
}
