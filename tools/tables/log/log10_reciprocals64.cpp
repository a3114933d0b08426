// The scale is 1 / ln 10, rounded to a multiple of 2^-8.
#include "log10_reciprocals.h"

int main() {
  PrintLog10Reciprocals(exact::RoundToGrid(1 / log(exact::Real(10)), 8), 42, exact::ToDouble);
}
