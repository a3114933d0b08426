// The exponential for whole vectors where its results near the ends of the range of normal numbers
// or leave it: for |x| from 86 on in binary32 and from 707 on in binary64, infinities included.
// Other lanes get a value without meaning.
//
// Warnings: overflow and, for zeros and subnormal results, underflow, unless x is infinite.
#ifndef NUVAQ_EXP_LARGE_ARGUMENT_H_
#define NUVAQ_EXP_LARGE_ARGUMENT_H_

#include "frame/warnings.h"
#include "numbers/vector.h"

namespace nuvaq {

F32x16 ExpLargeArg32f(F32x16 x, Warnings& warnings);
F32x16 ExpLargeArgHigh32f(F32x16 x, Warnings& warnings);
F64x8 ExpLargeArg64f(F64x8 x, Warnings& warnings);

}  // namespace nuvaq

#endif  // NUVAQ_EXP_LARGE_ARGUMENT_H_
