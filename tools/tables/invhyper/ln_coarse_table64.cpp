// -ln c for c = 1 to 2 in steps of 1/16, with heads of one bit less than the usual table's.
#include "exact.h"

int main() {
  exact::PrintHeadsAndTails(16, 39, exact::ToDouble,
                            [](int j) -> exact::Real { return -log(1 + exact::Real(j) / 16); });
}
