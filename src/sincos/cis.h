// cos x + i sin x, made of a method (frame/kernel.h) that gives both as two vectors.
#ifndef NUVAQ_SINCOS_CIS_H_
#define NUVAQ_SINCOS_CIS_H_

#include "frame/kernel.h"

namespace nuvaq {

template <class SinCos>
struct CisVectors {
  template <class Vector>
  static NUVAQ_INLINE auto Compute(Vector x, auto& rest) {
    return Complex(SinCos::Compute(x, rest));
  }
  // An infinity gives a NaN here without a warning.
  template <class Vector>
  static auto Second(Vector x, auto& rest) {
    Warnings none;
    return Complex(SinCos::Second(x, rest, none));
  }

 private:
  static NUVAQ_INLINE C32x16 Complex(Two<F32x16> y) { return {y.second, y.first}; }
  static NUVAQ_INLINE C64x8 Complex(Two<F64x8> y) { return {y.second, y.first}; }
};

}  // namespace nuvaq

#endif  // NUVAQ_SINCOS_CIS_H_
