// A square root of binary64 numbers that takes a second part of its argument into account.
#ifndef NUVAQ_NUMBERS_SEEDED_SQRT_H_
#define NUVAQ_NUMBERS_SEEDED_SQRT_H_

#include "numbers/vector.h"

namespace nuvaq {

// The two forms of a method: a product is rounded before it is added, or only with the sum. Their
// results differ in rare last bits.
struct Unfused {
  static NUVAQ_INLINE F64x8 Fma(F64x8 a, F64x8 b, F64x8 c) { return a * b + c; }
  static NUVAQ_INLINE F64x8 Fnma(F64x8 a, F64x8 b, F64x8 c) { return c - a * b; }
};
struct Fused {
  static NUVAQ_INLINE F64x8 Fma(F64x8 a, F64x8 b, F64x8 c) { return nuvaq::Fma(a, b, c); }
  static NUVAQ_INLINE F64x8 Fnma(F64x8 a, F64x8 b, F64x8 c) { return nuvaq::Fnma(a, b, c); }
};

// sqrt(high + low), but for rare cases correctly rounded, where high + low rounds to a positive
// normal number.
template <class Form>
F64x8 SeededSqrt64f(F64x8 high, F64x8 low);

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_SEEDED_SQRT_H_
