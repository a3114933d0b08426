// Scalar complex functions on one binary64 value, computed in x87 extended precision, in the
// environment that ../extended/extended.h asks for; the binary64 steps keep the caller's rounding
// and flush-to-zero settings.
//
// They define the results of the complex kernels: the methods in ../vector/ give the same bits for
// eight or sixteen elements at once.
#ifndef NUVAQ_COMPLEX_SCALAR_COMPLEX_H_
#define NUVAQ_COMPLEX_SCALAR_COMPLEX_H_

#include "nuvaq.h"

namespace nuvaq {

Nuv64fc ComplexSqrt(Nuv64fc z);

Nuv64fc ComplexExp(Nuv64fc z);
Nuv64fc ComplexLn(Nuv64fc z);
Nuv64fc ComplexLog10(Nuv64fc z);
Nuv64fc ComplexPow(Nuv64fc base, Nuv64fc exponent);

Nuv64fc ComplexSin(Nuv64fc z);
Nuv64fc ComplexCos(Nuv64fc z);
Nuv64fc ComplexTan(Nuv64fc z);
Nuv64fc ComplexAsin(Nuv64fc z);
Nuv64fc ComplexAcos(Nuv64fc z);
Nuv64fc ComplexAtan(Nuv64fc z);

Nuv64fc ComplexSinh(Nuv64fc z);
Nuv64fc ComplexCosh(Nuv64fc z);
Nuv64fc ComplexTanh(Nuv64fc z);
Nuv64fc ComplexAsinh(Nuv64fc z);
Nuv64fc ComplexAcosh(Nuv64fc z);
Nuv64fc ComplexAtanh(Nuv64fc z);

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_SCALAR_COMPLEX_H_
