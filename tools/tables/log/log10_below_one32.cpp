// -log10 c for c = 1/2 to 1 in steps of 1/64.
#include "exact.h"

int main() {
  exact::PrintHeadsAndTails(32, 14, exact::ToFloat,
                            [](int j) -> exact::Real { return -log10(exact::Real(j + 32) / 64); });
}
