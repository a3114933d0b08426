// Tangents of the multiples of pi/16.
#include "tan/tangents.h"

int main() { PrintTangents<double>(16, exact::ToDouble); }
