// What the fast methods of x^y = 2^(y log2 x) share. They hold for positive x and finite y where
// the result is a normal number, not too near the ends of their range.
#ifndef NUVAQ_POW_FAST_POWER_H_
#define NUVAQ_POW_FAST_POWER_H_

#include <bit>
#include <type_traits>

#include "numbers/constants.h"
#include "numbers/exact_sum.h"
#include "numbers/exp2_steps.h"
#include "numbers/log_reduction.h"
#include "numbers/split_table.h"

namespace nuvaq {

// -log2 c for c = 1 to 3/2 in steps of 1/32, then for c = 3/4 to 1 in steps of 1/64. The heads are
// multiples of 2^-40 and 2^-16, so that their sums with whole numbers are exact.
inline constexpr SplitTable<double, 32> kLog2Table64 = {
#include "pow/log2_table64.inc"
};
inline constexpr auto kLog2Table32 =
    SplitTableOf<float, 32, 16>([](int j) { return kLog2Table64.head[j] + kLog2Table64.tail[j]; });

// a b, rounded toward zero: it stays finite, however large b is.
template <class Vector>
NUVAQ_INLINE WithError<Vector> Product(Vector a, Vector b) {
  const Vector product = TimesTowardZero(a, b);
  return {product, Fms(a, b, product)};
}
template <class Vector>
NUVAQ_INLINE WithError<Vector> Product(WithError<Vector> a, Vector b) {
  const auto product = Product(a.value, b);
  return {product.value, FmaTowardZero(a.error, b, product.error)};
}
// The same with a value as near as can be.
template <class Vector>
NUVAQ_INLINE WithError<Vector> NormalProduct(WithError<Vector> a, Vector b) {
  const auto product = Product(a, b);
  const Vector sum = PlusTowardZero(product.value, product.error);
  return {sum, product.error - (sum - product.value)};
}

// 2^t by steps of 1/N. `left` names the lanes where t is too large, infinite or a NaN: for x that
// is not positive and finite its logarithm is, too.
template <class Vector, int N>
struct Exp2OfPair : Exp2Steps<Vector, N> {
  using Steps = Exp2Steps<Vector, N>;
  static constexpr float kLargest = std::is_same_v<Vector, F32x16> ? 125.5f : 1021.5f;

  Vector rest;  // the power is 2^rest Power()

  NUVAQ_INLINE Exp2OfPair(WithError<Vector> t, auto& left)
      : Steps(PlusDown(t.value, Steps::kToSteps), t.value),
        rest(BeyondFraction<kDown, std::countr_zero(unsigned{N})>(t.value) + t.error) {
    left = NotLessEqual(Abs(t.value), kLargest);
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_POW_FAST_POWER_H_
