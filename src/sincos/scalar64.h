// Sine and cosine of one binary64 value of any magnitude: what the vector methods leave out, and
// what other families need now and then. One method, three shapes of its result.
//
// The error stays below 0.53 units in the last place. An infinity gives the default NaN, a NaN its
// quiet form. Rounding must be to nearest, without flushing of subnormals.
#ifndef NUVAQ_SINCOS_SCALAR64_H_
#define NUVAQ_SINCOS_SCALAR64_H_

#include "nuvaq.h"

namespace nuvaq {

struct SinCos64f {
  double sin;
  double cos;
};

double ScalarSin64f(double x);
SinCos64f ScalarSinCos64f(double x);
Nuv64fc ScalarCis64f(double x);  // cos x + i sin x

}  // namespace nuvaq

#endif  // NUVAQ_SINCOS_SCALAR64_H_
