// A sum that keeps what its roundings lose.
#ifndef NUVAQ_NUMBERS_COMPENSATED_SUM_H_
#define NUVAQ_NUMBERS_COMPENSATED_SUM_H_

namespace nuvaq {

template <typename Real>
struct CompensatedSum {
  Real value = 0;
  Real error = 0;

  void Add(Real term) {
    const Real sum = term + value;
    error = error + ((value - sum) + term);
    value = sum;
  }

  // Gives the value what the error has grown to.
  void Normalize() {
    const Real sum = error + value;
    error = error + (value - sum);
    value = sum;
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_COMPENSATED_SUM_H_
