/*
 * Prints the binary32 table; the tails for 27/4 and 29/4 are rounded twice.
 */
#include "invtrig/atan_quarters.h"

int main() { PrintAtanQuarters(exact::ToFloat, 53, {27, 29}); }
