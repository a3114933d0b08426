// -ln r for r = 1/2 to 1 in steps of 1/1024; up to r = 724/1024, next to the root of 1/2, -ln 2r.
#include "exact.h"

int main() {
  for (int i = 512; i <= 1024; ++i) {
    exact::Print(exact::ToDouble(-log(exact::Real(i) / (i <= 724 ? 512 : 1024))) + 0);
    std::printf(",\n");
  }
}
