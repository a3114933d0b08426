/*
 * Prints MinusLog2 as binary32 heads and tails through the shared printer.
 */
#include "pow/log2_table.h"

int main() { exact::PrintHeadsAndTails(32, 16, exact::ToFloat, MinusLog2); }
