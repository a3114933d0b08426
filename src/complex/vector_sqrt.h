// The vector method of the complex square root.
#ifndef NUVAQ_COMPLEX_VECTOR_SQRT_H_
#define NUVAQ_COMPLEX_VECTOR_SQRT_H_

#include "complex/vector_modulus.h"
#include "complex/vector_two_part.h"

namespace nuvaq {

NUVAQ_INLINE C64x8 VectorSqrt(C64x8 z, LeftLanes& rest) {
  z = TakeSquarable(z, rest);
  const TwoPart larger = Sqrt(Scale(Sqrt(SquaredModulus(z)) + Abs(z.re), 0.5));
  const TwoPart smaller = TwoPart(Abs(z.im)) / Scale(larger, 2.0);
  // The scalar function's roundings add up to 3.5 * 2^-64 of a part, those here to 1.25 * 2^-64.
  constexpr double kError = 0x1.4p-62;
  const F64x8 u = Round(larger, larger.high * kError, rest);
  const F64x8 v = Round(smaller, smaller.high * kError, rest);
  const Lanes8 left = IsNegative(z.re);
  return {Select(left, v, u), WithSignOf(z.im, Select(left, u, v))};
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_SQRT_H_
