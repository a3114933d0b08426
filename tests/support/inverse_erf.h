// The inverses of the error functions, which neither the C library nor MPFR has, by Newton's
// method.
#ifndef NUVAQ_TESTS_SUPPORT_INVERSE_ERF_H_
#define NUVAQ_TESTS_SUPPORT_INVERSE_ERF_H_

#include <cmath>
#include <type_traits>

namespace nuvaq {

template <class Real>
Real erfinv(Real x);

template <class Real>
Real erfcinv(Real x) {
  using namespace std;
  if (!(x > 0)) return -log(x);
  if (x > 1.5) return -erfcinv(2 - x);
  if (x > 0.5) return erfinv(1 - x);
  const Real slope_at_0 = 1 / sqrt(atan(Real(1)));  // 2 / sqrt(pi)
  Real y;
  int steps;
  if (is_floating_point_v<Real> || x < 1e-300) {
    // S. Winitzki's approximation, good to 0.002. Steps on the logarithm, which is nearly a
    // parabola, converge from there.
    const Real log_x = log(x * (2 - x)), a = Real(0.147), b = Real(4.33) + log_x / 2;
    y = sqrt(sqrt(b * b - log_x / a) - b);
    steps = 5;
  } else {
    y = erfcinv(static_cast<double>(x));
    steps = 1;
  }
  for (; steps > 0; --steps) {
    const Real value = erfc(y);
    y = y + log(value / x) * value * exp(y * y) / slope_at_0;
  }
  return y;
}

template <class Real>
Real erfinv(Real x) {
  using namespace std;
  if (x > 0.5) return erfcinv(1 - x);
  if (x < -0.5) return -erfcinv(1 + x);
  const Real slope_at_0 = 1 / sqrt(atan(Real(1)));
  Real y = x / slope_at_0;
  int steps = 5;
  if (!is_floating_point_v<Real>) {
    y = erfinv(static_cast<double>(x));
    steps = 1;
  }
  for (; steps > 0; --steps) y = y - (erf(y) - x) * exp(y * y) / slope_at_0;
  return y;
}

template <class Real>
Real cdfnorminv(Real x) {
  using namespace std;
  return 0 - sqrt(Real(2)) * erfcinv(2 * x);  // not -0 for 1/2
}

}  // namespace nuvaq

#endif  // NUVAQ_TESTS_SUPPORT_INVERSE_ERF_H_
