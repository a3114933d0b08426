#include "arith/hypotenuse.h"

#include "numbers/binary64.h"

namespace nuvaq {
namespace {

// The root of the sum of the squares, taken of significands and put back into place.
template <class Form>
[[gnu::noinline]] F64x8 ScaledHypot(F64x8 larger, F64x8 smaller) {
  const F64x8 exponent = Exponent(larger);
  const F64x8 a = Significand(larger), b = TimesPowerOfTwo(smaller, 0.0 - exponent);

  const Halves<F64x8> x(a);
  Halves<F64x8> y(b);
  const Lanes8 small = b < 0x1p-6;  // b * b may lose digits
  y.high = Select(small, 0.0, y.high);
  y.low = Select(small, b, y.low);
  const F64x8 high = Form::Fma(x.high, x.high, y.high * y.high);
  const F64x8 low = Form::Fma(y.low, y.high, Form::Fma(x.high + a, x.low, b * y.low));
  return TimesPowerOfTwo(SeededSqrt64f<Form>(high, low), exponent);
}

// The result where an operand is infinite or a NaN, which is made quiet; `root` elsewhere.
template <class Vector>
Vector WithSpecialValues(Vector a, Vector b, Vector root) {
  const Vector finite_or_nan = Select(Unordered(a, b), a + b, root);
  return Select(IsInfinite(a) | IsInfinite(b), __builtin_inff(), finite_or_nan);
}

}  // namespace

template <class Form>
F64x8 HypotAnywhere(F64x8 a, F64x8 b, Lanes8 lanes) {
  const F64x8 x = Abs(a), y = Abs(b), larger = Max(x, y);
  const Lanes8 ordinary = lanes & ~(ZeroOrNotFinite(larger) | Unordered(x, y));
  const F64x8 root =
      ordinary == 0 ? larger : Select(ordinary, ScaledHypot<Form>(larger, Min(x, y)), larger);
  return WithSpecialValues(a, b, root);
}

template <class Form>
F32x16 HypotAnywhere(F32x16 a, F32x16 b, Lanes16 lanes) {
  const F64x16 x = Widen(a), y = Widen(b);
  const F64x8 low = Sqrt(Fma(x.low, x.low, y.low * y.low));
  const F64x8 high = Sqrt(Fma(x.high, x.high, y.high * y.high));
  // The roots are within 2^-52 of the exact ones. Where that leaves the rounding open, it is up to
  // the other method.
  Lanes16 open = 0;
  F32x16 root = Narrow({low, high}, 0x1p-51, open);
  open &= lanes & (root == root);
  if (open != 0) [[unlikely]] {
    const F32x16 exact =
        Narrow({HypotAnywhere<Form>(x.low, y.low, static_cast<Lanes8>(open)),
                HypotAnywhere<Form>(x.high, y.high, static_cast<Lanes8>(open >> 8))});
    root = Select(open, exact, root);
  }
  return WithSpecialValues(a, b, root);
}

template F64x8 HypotAnywhere<Unfused>(F64x8 a, F64x8 b, Lanes8 lanes);
template F32x16 HypotAnywhere<Unfused>(F32x16 a, F32x16 b, Lanes16 lanes);
template F32x16 HypotAnywhere<Fused>(F32x16 a, F32x16 b, Lanes16 lanes);

}  // namespace nuvaq
