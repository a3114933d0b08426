// The vector method of the complex power; see vector_methods.h.
#ifndef NUVAQ_COMPLEX_VECTOR_POW_H_
#define NUVAQ_COMPLEX_VECTOR_POW_H_

#include "complex/vector_methods.h"
#include "complex/vector_sinh.h"

namespace nuvaq {

template <AngleReduction kReduce>
NUVAQ_INLINE C64x8 VectorExp(C64x8 z, LeftLanes& rest) {
  // Beyond 2^12 its values there do as well: infinities and zeros. A NaN stays one.
  const Exponential modulus(Min(0x1p12, Max(-0x1p12, z.re)));
  const SinCosPair angle = SinCos<kReduce>(z.im, rest);
  // In between, a part could be subnormal.
  rest |= (NotLessEqual(z.re, -746.0) & NotLessEqual(-630.0, z.re)) | Below(z.im, 0x1p-100);
  return {RoundProduct(modulus.value * angle.cos, modulus.exponent, rest),
          RoundProduct(modulus.value * angle.sin, modulus.exponent, rest)};
}

// e^(w ln z). As in the scalar function, the logarithm is rounded to binary64 and the product taken
// under the caller's settings.
template <AngleReduction kReduce>
NUVAQ_INLINE C64x8 VectorPow(C64x8 z, C64x8 w, LeftLanes& rest) {
  Lanes8 left = 0;
  C64x8 ln = VectorLn(z, left);
  // Lanes that are left by now must not raise flags.
  if (left != 0) [[unlikely]]
    ln = {Select(left, 0.0, ln.re), Select(left, 0.0, ln.im)};
  rest |= left;
  const WithFlags a(ln.re), b(ln.im), c(w.re), d(w.im);
  return VectorExp<kReduce>({(c * a - d * b).lanes, (c * b + d * a).lanes}, rest);
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_POW_H_
