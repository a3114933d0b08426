// The hyperbolic sine and cosine for whole vectors where e^|x| / 2 is both, rounded: for |x| from
// 31 ln2 on, infinities and NaNs included. Other lanes than `lanes` get a value without meaning.
//
// Warning: overflow, unless x is infinite.
#ifndef NUVAQ_HYPER_LARGE_ARGUMENT_H_
#define NUVAQ_HYPER_LARGE_ARGUMENT_H_

#include "frame/warnings.h"
#include "numbers/vector.h"

namespace nuvaq {

F32x16 SinhOfLarge(F32x16 x, Lanes16 lanes, Warnings& warnings);
F64x8 SinhOfLarge(F64x8 x, Lanes8 lanes, Warnings& warnings);
F32x16 CoshOfLarge(F32x16 x, Lanes16 lanes, Warnings& warnings);
F64x8 CoshOfLarge(F64x8 x, Lanes8 lanes, Warnings& warnings);

}  // namespace nuvaq

#endif  // NUVAQ_HYPER_LARGE_ARGUMENT_H_
