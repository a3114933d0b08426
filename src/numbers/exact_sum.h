// Sums and products with what their roundings lose; `Real` is one number or a vector of them.
#ifndef NUVAQ_NUMBERS_EXACT_SUM_H_
#define NUVAQ_NUMBERS_EXACT_SUM_H_

#include "numbers/vector.h"

namespace nuvaq {

NUVAQ_INLINE float Fma(float a, float b, float c) { return __builtin_fmaf(a, b, c); }
NUVAQ_INLINE double Fma(double a, double b, double c) { return __builtin_fma(a, b, c); }
NUVAQ_INLINE double Fms(double a, double b, double c) { return __builtin_fma(a, b, -c); }

// A number in two parts: value + error.
template <class Real>
struct WithError {
  Real value;
  Real error;

  WithError() = default;
  NUVAQ_INLINE constexpr WithError(Real value, Real error = 0) : value(value), error(error) {}
};

// Exact, unless a part of it leaves the range.
template <class Real>
NUVAQ_INLINE WithError<Real> ExactProduct(Real x, Real y) {
  const Real product = x * y;
  return {product, Fms(x, y, product)};
}
template <class Real>
NUVAQ_INLINE WithError<Real> ExactSum(Real a, Real b) {
  const Real sum = a + b;
  const Real minus_b = a - sum;
  return {sum, (minus_b + b) + (a - (sum + minus_b))};
}
// The same for |a| >= |b| or a = 0.
template <class Real>
NUVAQ_INLINE WithError<Real> OrderedSum(Real a, Real b) {
  const Real sum = a + b;
  return {sum, b - (sum - a)};
}
// c + a b, for |c| >= |a b| or c = 0.
template <class Real>
NUVAQ_INLINE WithError<Real> OrderedFma(std::type_identity_t<Real> a, Real b, Real c) {
  const Real sum = Fma(a, b, c);
  return {sum, Fms(a, b, sum - c)};
}

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_EXACT_SUM_H_
