// The classes of numbers lane by lane, read from their bits: a caller's denormals-are-zero setting
// shows in comparisons and in the processor's own classes.
#ifndef NUVAQ_COMPLEX_LANE_CLASSES_H_
#define NUVAQ_COMPLEX_LANE_CLASSES_H_

#include "numbers/number_class.h"
#include "numbers/vector.h"

namespace nuvaq {

NUVAQ_INLINE Lanes8 IsNan(F64x8 x) { return Unordered(x, x); }

NUVAQ_INLINE Lanes8 IsZero(F64x8 x) { return Bits(Abs(x)) == uint64_t{0}; }

NUVAQ_INLINE Lanes8 HoldsSubnormal(F64x8 x) {
  return Bits(Abs(x)) - 1 < kMinNormalBits<double> - 1;
}
NUVAQ_INLINE Lanes16 HoldsSubnormal(F32x16 x) {
  return Bits(Abs(x)) - 1 < kMinNormalBits<float> - 1;
}

NUVAQ_INLINE Lanes8 IsNonzeroFinite(F64x8 x) {
  return Bits(Abs(x)) - 1 < kInfinityBits<double> - 1;
}
NUVAQ_INLINE Lanes16 IsNonzeroFinite(F32x16 x) {
  return Bits(Abs(x)) - 1 < kInfinityBits<float> - 1;
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_LANE_CLASSES_H_
