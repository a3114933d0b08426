/*
 * Prints the 256 reciprocals as binary64 literals, eight to a line.
 */
#include "complex/extended/log_reciprocal.h"

int main() {
  for (int j = 0; j < 256; ++j) {
    exact::Print(exact::ToDouble(LogReciprocal(j)));
    std::printf(j % 8 == 7 ? ",\n" : ", ");
  }
}
