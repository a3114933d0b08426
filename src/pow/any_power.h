// x^y of any two numbers in whole vectors, for the lanes that the fast methods leave: those beside
// the domain or the range, negative x, and results near the ends of the range or beyond.
//
// Warnings: domain for a negative x with a y that is no integer, and for a zero with a negative y.
// Overflow and underflow give none.
#ifndef NUVAQ_POW_ANY_POWER_H_
#define NUVAQ_POW_ANY_POWER_H_

#include "frame/warnings.h"
#include "numbers/vector.h"

namespace nuvaq {

F32x16 AnyPower32f(F32x16 x, F32x16 y, Lanes16 lanes, Warnings& warnings);
F64x8 AnyPower64f(F64x8 x, F64x8 y, Lanes8 lanes, Warnings& warnings);

// The same with another last rounding: binary32 results are rounded from binary64, and subnormal
// ones of binary64 once, where the other functions round them to the format's digits before.
F32x16 AnyPowerRoundedOnce32f(F32x16 x, F32x16 y, Lanes16 lanes, Warnings& warnings);
F64x8 AnyPowerRoundedOnce64f(F64x8 x, F64x8 y, Lanes8 lanes, Warnings& warnings);

}  // namespace nuvaq

#endif  // NUVAQ_POW_ANY_POWER_H_
