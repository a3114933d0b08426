// The scale is 256 / ln 10, rounded to a multiple of 2^-7.
#include "log10_reciprocals.h"

int main() {
  PrintLog10Reciprocals(exact::RoundToGrid(256 / log(exact::Real(10)), 7), 18, exact::ToFloat);
}
