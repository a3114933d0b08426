// The vector method of the complex square root.
#ifndef NUVAQ_COMPLEX_VECTOR_SQRT_H_
#define NUVAQ_COMPLEX_VECTOR_SQRT_H_

#include "complex/vector_modulus.h"
#include "complex/vector_two_part.h"

namespace nuvaq {

// Parts may be of any size: they are scaled by 4^-k, and the smaller result by its own exponent.
NUVAQ_INLINE C64x8 VectorSqrt(C64x8 z, LeftLanes& rest) {
  const F64x8 size = Max(Abs(z.re), Abs(z.im));
  if (const Lanes8 special = ZeroOrNotFinite(size); special == 0xff) [[unlikely]] {
    rest |= special;
    return z;
  }
  const F64x8 k = RoundToIntegral<kDown>(Exponent(size) * 0.5);
  const F64x8 x = TimesPowerOfTwo(Abs(z.re), -(k + k)), y = TimesPowerOfTwo(Abs(z.im), -(k + k));
  const TwoPart larger = Sqrt(Scale(Sqrt(SquaredModulus({x, y})) + x, 0.5));
  const TwoPart smaller = TwoPart(Significand(z.im)) / Scale(larger, 2.0);
  const F64x8 smaller_exponent = Exponent(z.im) - k;
  rest |= (smaller_exponent < -1020.0) & (-1080.0 <= smaller_exponent);  // may become subnormal

  // The scalar function's roundings add up to 3.5 * 2^-64 of a part, those here to 1.25 * 2^-64.
  constexpr double kError = 0x1.4p-62;
  const F64x8 u = TimesPowerOfTwo(Round(larger, larger.high * kError, rest), k);
  const F64x8 v = TimesPowerOfTwo(Round(smaller, smaller.high * kError, rest), smaller_exponent);
  const Lanes8 left = IsNegative(z.re);
  return {Select(left, v, u), WithSignOf(z.im, Select(left, u, v))};
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_SQRT_H_
