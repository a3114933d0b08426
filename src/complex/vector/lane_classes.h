// The classes of numbers and of complex numbers lane by lane, read from their bits: a caller's
// denormals-are-zero setting shows in comparisons and in the processor's own classes.
#ifndef NUVAQ_COMPLEX_VECTOR_LANE_CLASSES_H_
#define NUVAQ_COMPLEX_VECTOR_LANE_CLASSES_H_

#include "frame/batch.h"
#include "numbers/number_class.h"
#include "numbers/vector.h"

namespace nuvaq {

NUVAQ_INLINE Lanes8 IsNan(F64x8 x) { return Unordered(x, x); }

NUVAQ_INLINE Lanes8 IsZero(F64x8 x) { return Bits(Abs(x)) == uint64_t{0}; }

// Where x is not zero, but below `end` in magnitude.
NUVAQ_INLINE Lanes8 IsNonzeroBelow(F64x8 x, double end) { return IsWithin(Abs(x), 0x1p-1074, end); }
NUVAQ_INLINE Lanes16 IsNonzeroBelow(F32x16 x, float end) {
  return IsWithin(Abs(x), 0x1p-149f, end);
}

NUVAQ_INLINE Lanes8 HoldsSubnormal(F64x8 x) { return IsNonzeroBelow(x, 0x1p-1022); }
NUVAQ_INLINE Lanes16 HoldsSubnormal(F32x16 x) { return IsNonzeroBelow(x, 0x1p-126f); }

NUVAQ_INLINE Lanes8 IsNonzeroFinite(F64x8 x) { return IsNonzeroBelow(x, __builtin_inf()); }
NUVAQ_INLINE Lanes16 IsNonzeroFinite(F32x16 x) { return IsNonzeroBelow(x, __builtin_inff()); }

// --- complex numbers ----------------------------------------------------------------------------

NUVAQ_INLINE Lanes8 IsZero(C64x8 z) { return IsZero(AsFloat(Bits(z.re) | Bits(z.im))); }
NUVAQ_INLINE Lanes16 IsZero(C32x16 z) {
  return Bits(Abs(AsFloat(Bits(z.re) | Bits(z.im)))) == uint32_t{0};
}

// With an infinite or a NaN part.
NUVAQ_INLINE Lanes8 NotFinite(C64x8 z) { return NotFinite(z.re) | NotFinite(z.im); }
NUVAQ_INLINE Lanes16 NotFinite(C32x16 z) { return NotFinite(z.re) | NotFinite(z.im); }

NUVAQ_INLINE Lanes8 HasInfinity(C64x8 z) { return IsInfinite(z.re) | IsInfinite(z.im); }
NUVAQ_INLINE Lanes16 HasInfinity(C32x16 z) { return IsInfinite(z.re) | IsInfinite(z.im); }

// The direction of an infinite number: what isn't infinite counts as a zero, NaNs too.
template <class Complex>
NUVAQ_INLINE Complex DirectionOfInfinity(Complex z) {
  const auto part = [](auto x) {
    using Vector = decltype(x);
    return WithSignOf(x, Select(IsInfinite(x), Vector(1.0f), Vector(0.0f)));
  };
  return {part(z.re), part(z.im)};
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_LANE_CLASSES_H_
