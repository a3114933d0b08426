// Powers 3/2 for binary32.
#include "cbrt/three_halves.h"

int main() { PrintThreeHalves<float>(exact::ToFloat); }
