// Sums of two binary64 numbers that carry a value to twice their digits. `Real` is one number or a
// vector of them.
//
// What an operation leaves in the second number may be larger than half of the first one's last
// place: nothing is normalised between operations.
#ifndef NUVAQ_ERFCINV_DOUBLE_DOUBLE_H_
#define NUVAQ_ERFCINV_DOUBLE_DOUBLE_H_

#include "numbers/exact_sum.h"

namespace nuvaq {

template <class Real>
NUVAQ_INLINE WithError<Real> Times(WithError<Real> a, WithError<Real> b) {
  const auto p = ExactProduct(a.value, b.value);
  return {p.value, p.error + (a.error * b.value + a.value * b.error)};
}

template <class Real>
NUVAQ_INLINE WithError<Real> Plus(WithError<Real> a, WithError<Real> b) {
  const auto s = ExactSum(a.value, b.value);
  return {s.value, s.error + (a.error + b.error)};
}

template <class Real>
NUVAQ_INLINE WithError<Real> Over(WithError<Real> a, WithError<Real> b) {
  const Real inverse = 1.0 / b.value;
  const auto one = ExactProduct(b.value, inverse);
  const Real residual = (one.error + inverse * b.error) + (one.value - 1.0);
  return Times(a, {inverse, residual * -inverse});
}

}  // namespace nuvaq

#endif  // NUVAQ_ERFCINV_DOUBLE_DOUBLE_H_
