// Powers 3/2 for binary64.
#include "cbrt/three_halves.h"

int main() { PrintThreeHalves<double>(exact::ToDouble); }
