// Vector methods of the complex power.
#ifndef NUVAQ_COMPLEX_VECTOR_POW_H_
#define NUVAQ_COMPLEX_VECTOR_POW_H_

#include "complex/scalar/complex.h"
#include "complex/vector/exp.h"
#include "complex/vector/log.h"

namespace nuvaq {

// e^(w ln z), as steps_loop.h asks for it. As in the scalar function, the logarithm is rounded to
// binary64 and the product taken under the caller's settings.
struct PowSteps {
  static constexpr auto kRoutine = ComplexPow;

  // So that w ln z is moderate for the exponential, too.
  static NUVAQ_INLINE Lanes8 IsModerate(C64x8 z, C64x8 w) {
    const F64x8 log2 = Exponent(Max(Abs(z.re), Abs(z.im)));
    const F64x8 greatest = (Abs(w.re) + Abs(w.im)) * Fma(Abs(log2), 0.7, 5.0);
    return static_cast<Lanes8>(HasPartsWithin(z, 0x1p-100, 0x1p100, 0x1p-100) &
                               (greatest <= 200.0) &
                               ~(IsNonzeroBelow(w.re, 0x1p-100) | IsNonzeroBelow(w.im, 0x1p-100)));
  }
  static NUVAQ_INLINE C64x8 Moderate(C64x8 z, C64x8 w, LeftLanes& rest) {
    LeftLanes left{.lanes = rest.lanes};
    const C64x8 ln = LnSteps::Moderate(z, left);
    rest |= left.lanes;
    return ExpSteps::Moderate(Product(w, ln, rest.lanes), rest);
  }

  static NUVAQ_INLINE C64x8 Finite(C64x8 z, C64x8 w, LeftLanes& rest) {
    LeftLanes left{.lanes = rest.lanes};
    const C64x8 ln = LnSteps::Finite(z, left);
    rest |= left.lanes;
    SignalSubnormal(~rest.lanes, ln);
    const C64x8 exponent = Product(w, ln, rest.lanes);
    const Lanes8 on_rim = ExpSteps::IsOnRim(exponent);
    left = {.for_binary32 = rest.for_binary32};
    const C64x8 y = ExpSteps::Finite(exponent, left);
    rest |= static_cast<Lanes8>(left.lanes & ~on_rim);
    return Select(on_rim, ExpSteps::OnRim(exponent), y);
  }

  // Where ln z is infinite or a NaN, the exponential has nothing to compute either.
  static NUVAQ_INLINE Lanes8 IsOnRim(C64x8 z, C64x8) { return LnSteps::IsOnRim(z); }
  static NUVAQ_INLINE C64x8 OnRim(C64x8 z, C64x8 w) {
    const Lanes8 others = static_cast<Lanes8>(~LnSteps::IsOnRim(z));
    return ExpSteps::OnRim(Product(w, LnSteps::OnRim(z), others));
  }

 private:
  // Raises no flag for the lanes `rest`, which get a zero.
  static NUVAQ_INLINE C64x8 Product(C64x8 w, C64x8 ln, Lanes8 rest) {
    if (rest != 0) [[unlikely]]
      ln = {Select(rest, 0.0, ln.re), Select(rest, 0.0, ln.im)};
    const WithFlags a(ln.re), b(ln.im), c(w.re), d(w.im);
    return {(c * a - d * b).lanes, (c * b + d * a).lanes};
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_POW_H_
