// Powers by thirds for binary64.
#include "cbrt/thirds.h"

int main() { PrintThirds<double>(8, exact::ToDouble); }
