// -ln r in two parts, for the reciprocals r of the table method: the first has 40 bits, so that its
// sum with a multiple of the head of ln 2 is exact.
#include "complex/extended/log_reciprocal.h"

int main() {
  for (int j = 0; j < 256; ++j) {
    const exact::Real value = -log(LogReciprocal(j));
    const exact::Real high = exact::RoundToBits(value, 40);
    std::printf("{");
    exact::Print(exact::ToDouble(high));
    std::printf(", ");
    exact::Print(exact::ToDouble(value - high));
    std::printf("},\n");
  }
}
