// What the scalar complex functions share beyond the classes of their binary64 parts.
#ifndef NUVAQ_COMPLEX_SCALAR_PARTS_H_
#define NUVAQ_COMPLEX_SCALAR_PARTS_H_

#include <bit>
#include <cstdint>

#include "frame/fp_environment.h"
#include "numbers/number_class.h"
#include "nuvaq.h"

namespace nuvaq {

inline double Negated(double x) {
  return std::bit_cast<double>(std::bit_cast<uint64_t>(x) ^ 0x8000000000000000);
}

// Where e^x is within the range of the extended format.
inline bool IsNonzeroBelow2048(double x) { return MagnitudeBits(x) - 1 < 0x40a0000000000000 - 1; }

inline double Quieted(double nan) { return nan * nan; }

// What a NaN part leaves of an operand without an infinite one: a NaN spreads to the other part.
inline Nuv64fc NanParts(Nuv64fc z) {
  return {Quieted(IsNan(z.re) ? z.re : z.im), Quieted(IsNan(z.im) ? z.im : z.re)};
}

// -i f(iz): asin from asinh, atan from atanh, tan from tanh. NaNs keep their sign.
template <Nuv64fc Function(Nuv64fc)>
Nuv64fc AlongImaginaryAxis(Nuv64fc z) {
  const Nuv64fc result = Function({IsNan(z.im) ? z.im : Negated(z.im), z.re});
  return {result.im, IsNan(result.re) ? result.re : Negated(result.re)};
}

// The last step of every complex function.
inline Nuv64fc Finish(double re, double im) {
  if (IsSubnormal(re) || IsSubnormal(im)) [[unlikely]]
    SignalUnderflow();
  return {re, im};
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_SCALAR_PARTS_H_
