// Powers by thirds for binary32.
#include "cbrt/thirds.h"

int main() { PrintThirds<float>(16, exact::ToFloat); }
