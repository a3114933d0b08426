// Sums of two products with what their roundings lose; `Real` is one number or a vector of them.
#ifndef NUVAQ_ARITH_PRODUCT_SUM_H_
#define NUVAQ_ARITH_PRODUCT_SUM_H_

#include "frame/exact_sum.h"

namespace nuvaq {

// x1 y1 + x2 y2 from the exact products; cancellation costs nothing.
template <class Real>
NUVAQ_INLINE WithError<Real> ProductSum(Real x1, Real y1, Real x2, Real y2) {
  const auto first = ExactProduct(x1, y1), second = ExactProduct(x2, y2);
  const auto sum = ExactSum(first.value, second.value);
  const auto rest = ExactSum(first.error, second.error);
  const Real value = sum.value + rest.value;
  return {value, ((sum.value - value) + rest.value) + (sum.error + rest.error)};
}

}  // namespace nuvaq

#endif  // NUVAQ_ARITH_PRODUCT_SUM_H_
