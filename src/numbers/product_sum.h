// Sums of two products with what their roundings lose; `Real` is one number or a vector of them.
#ifndef NUVAQ_NUMBERS_PRODUCT_SUM_H_
#define NUVAQ_NUMBERS_PRODUCT_SUM_H_

#include "numbers/binary64.h"
#include "numbers/exact_sum.h"
#include "numbers/vector.h"

namespace nuvaq {

// From 2^-459 up to a limit below 2^510.5: neither a sum of two products of such parts nor the
// error of one leaves the range.
NUVAQ_INLINE Lanes8 IsModerate(F64x8 x, double limit) {
  const uint64_t least = std::bit_cast<uint64_t>(0x1p-459);
  return Bits(Abs(x)) - least < std::bit_cast<uint64_t>(limit) - least;
}

// x1 y1 + x2 y2 from the exact products; cancellation costs nothing.
template <class Real>
NUVAQ_INLINE WithError<Real> ProductSum(Real x1, Real y1, Real x2, Real y2) {
  const auto first = ExactProduct(x1, y1), second = ExactProduct(x2, y2);
  const auto sum = ExactSum(first.value, second.value);
  const auto rest = ExactSum(first.error, second.error);
  const Real value = sum.value + rest.value;
  return {value, ((sum.value - value) + rest.value) + (sum.error + rest.error)};
}

// The same, rounded, for finite numbers of any size.
struct ScaledSum {
  double operator()(double x1, double y1, double x2, double y2) const {
    const bool first = x1 != 0 && y1 != 0, second = x2 != 0 && y2 != 0;
    if (!first && second) return x2 * y2;
    if (!second) return Fma(x1, y1, x2 * y2);

    int exponent = Normalize(x1) + Normalize(y1);
    const int distance = Normalize(x2) + Normalize(y2) - exponent;
    constexpr int kNegligible = 79;  // bits below the other product
    if (distance < -kNegligible) {
      x2 = y2 = 0;
    } else if (distance > kNegligible) {
      x1 = y1 = 0;
      exponent += distance;
    } else {
      y2 *= PowerOfTwo(distance);
    }
    const WithError<double> sum = ProductSum(x1, y1, x2, y2);
    if (sum.value == 0) return sum.value;
    Halves result(sum.value);
    result.low += sum.error;
    return TimesPowerOfTwo(result, exponent);
  }

 private:
  // Leaves 1 <= |x| < 2 and returns the exponent taken off.
  static int Normalize(double& x) {
    const int subnormal = Exponent(x) < -1022 ? 53 : 0;
    x *= PowerOfTwo(subnormal);
    const int exponent = Exponent(x);
    x = WithExponent(x, 0);
    return exponent - subnormal;
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_PRODUCT_SUM_H_
