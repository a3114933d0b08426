// The vector method of the complex square root.
#ifndef NUVAQ_COMPLEX_VECTOR_SQRT_H_
#define NUVAQ_COMPLEX_VECTOR_SQRT_H_

#include "complex/vector/modulus.h"
#include "complex/vector/two_part.h"

namespace nuvaq {

// The parts of the root of x + iy, x and y not being negative.
struct SquareRoot {
  TwoPart larger;
  TwoPart smaller;
  // The scalar function's roundings add up to 3.5 * 2^-64 of a part, those here to 1.25 * 2^-64.
  static constexpr double kError = 0x1.4p-62;

  // y may have another scale in the smaller part.
  NUVAQ_INLINE SquareRoot(F64x8 x, F64x8 y, F64x8 scaled_y)
      : larger(Sqrt(Scale(Sqrt(SquaredModulus({x, y})) + x, 0.5))),
        smaller(TwoPart(scaled_y) / Scale(larger, 2.0)) {}

  NUVAQ_INLINE F64x8 Larger(LeftLanes& rest) const {
    return Round(larger, larger.value * kError, rest);
  }
  NUVAQ_INLINE F64x8 Smaller(LeftLanes& rest) const {
    return Round(smaller, smaller.value * kError, rest);
  }
};

// Left of the imaginary axis the real part of a root is the smaller one.
template <class Complex, class Vector>
NUVAQ_INLINE Complex RootOf(Complex z, Vector larger, Vector smaller) {
  const auto left = IsNegative(z.re);
  return {Select(left, smaller, larger), WithSignOf(z.im, Select(left, larger, smaller))};
}

// For parts whose squares are normal, or zeros.
NUVAQ_INLINE C64x8 VectorModerateSqrt(C64x8 z, LeftLanes& rest) {
  const SquareRoot root(Abs(z.re), Abs(z.im), Abs(z.im));
  return RootOf(z, root.Larger(rest), root.Smaller(rest));
}

// For imaginary numbers among these: both parts are the root of |y| / 2.
NUVAQ_INLINE C64x8 VectorImaginarySqrt(C64x8 z, LeftLanes& rest) {
  const TwoPart root = Sqrt(TwoPart(Abs(z.im) * 0.5));
  const F64x8 part = Round(root, root.value * SquareRoot::kError, rest);
  return {part, WithSignOf(z.im, part)};
}

// Parts may be of any size: they are scaled by 4^-k, and the smaller result by its own exponent.
NUVAQ_INLINE C64x8 VectorSqrt(C64x8 z, LeftLanes& rest) {
  const F64x8 size = Max(Abs(z.re), Abs(z.im));
  if (const Lanes8 special = ZeroOrNotFinite(size); special == 0xff) [[unlikely]] {
    rest |= special;
    return z;
  }
  const F64x8 k = RoundToIntegral<kDown>(Exponent(size) * 0.5);
  const F64x8 x = TimesPowerOfTwo(Abs(z.re), -(k + k)), y = TimesPowerOfTwo(Abs(z.im), -(k + k));
  const SquareRoot root(x, y, Significand(z.im));
  const F64x8 smaller_exponent = Exponent(z.im) - k;
  rest |= (smaller_exponent < -1020.0) & (-1080.0 <= smaller_exponent);  // may become subnormal
  return RootOf(z, TimesPowerOfTwo(root.Larger(rest), k),
                TimesPowerOfTwo(root.Smaller(rest), smaller_exponent));
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_SQRT_H_
