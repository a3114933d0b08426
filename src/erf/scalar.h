// The complementary error function and the normal distribution of one number. The kernels take no
// more of them than the last argument whose result isn't 0: elsewhere their tables are quicker, and
// what lies beyond they settle in vectors.
#ifndef NUVAQ_ERF_SCALAR_H_
#define NUVAQ_ERF_SCALAR_H_

#include "nuvaq.h"

namespace nuvaq {

// All of them return 0, or the underflow's warning where a finite x gives 0.

// Phi(x) for any x, rounded to binary64 from 60 right bits, and from there to binary32.
NuvStatus CdfNormSpecial32f(const Nuv32f& x, Nuv32f& y);
NuvStatus CdfNormSpecial64f(const Nuv64f& x, Nuv64f& y);

// erfc(x) for any x, rounded in the same way from 51 right bits.
NuvStatus ErfcSpecial32f(const Nuv32f& x, Nuv32f& y);

// erfc(x) only where that is 0 or a NaN: the kernels' own methods reach all the way there.
NuvStatus ErfcSpecial64f(const Nuv64f& x, Nuv64f& y);

// The last points t for which erfc(t) and Phi(-t) aren't rounded to 0.
constexpr float kLastOfErfc32 = 0x1.41bbf6p+3f, kLastOfNormal32 = 0x1.c57228p+3f;
constexpr double kLastOfErfc64 = 0x1.b39dc41e48bfcp+4, kLastOfNormal64 = 0x1.33e21dc3f3bd7p+5;

}  // namespace nuvaq

#endif  // NUVAQ_ERF_SCALAR_H_
