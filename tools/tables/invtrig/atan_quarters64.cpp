/*
 * Prints the binary64 table; only the tail for 12/4 = 3 is rounded twice.
 */
#include "invtrig/atan_quarters.h"

int main() { PrintAtanQuarters(exact::ToDouble, 113, {12}); }
