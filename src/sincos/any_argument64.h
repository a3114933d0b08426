// Sine and cosine of binary64 arguments of any size, by steps of pi/32: for large arguments of the
// low accuracy, and what other families need now and then.
//
// The error stays below 0.53 units in the last place. An infinity gives the default NaN, a NaN its
// quiet form.
#ifndef NUVAQ_SINCOS_ANY_ARGUMENT64_H_
#define NUVAQ_SINCOS_ANY_ARGUMENT64_H_

#include "frame/kernel.h"
#include "numbers/vector.h"

namespace nuvaq {

F64x8 SinOfAny64f(F64x8 x);
Two<F64x8> SinCosOfAny64f(F64x8 x);

// Of one number. This raises the precision flag, unless it is a zero, an infinity or a NaN.
struct SinCos64f {
  double sin;
  double cos;
};
SinCos64f ScalarSinCos64f(double x);

}  // namespace nuvaq

#endif  // NUVAQ_SINCOS_ANY_ARGUMENT64_H_
