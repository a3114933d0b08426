// Tangents of the multiples of pi/32.
#include "tan/tangents.h"

int main() { PrintTangents<float>(32, exact::ToFloat); }
