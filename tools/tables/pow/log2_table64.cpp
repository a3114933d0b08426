#include "pow/log2_table.h"

int main() { exact::PrintHeadsAndTails(32, 40, exact::ToDouble, MinusLog2); }
