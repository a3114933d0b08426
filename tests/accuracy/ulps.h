// The error of a result in units of its last place, against an exact value from MPFR.
#ifndef NUVAQ_TESTS_ACCURACY_ULPS_H_
#define NUVAQ_TESTS_ACCURACY_ULPS_H_

#include <mpfr.h>

#include <algorithm>
#include <cmath>
#include <limits>

namespace nuvaq {

// `exact` needs some ten bits more than the result has. A result of the wrong sign, of a zero too,
// is infinitely wrong; an infinity counts as the power of two that follows the largest number.
// With `scale` the units are those of its last place, and the sign doesn't matter.
template <class Real>
double ErrorInUlps(Real result, mpfr_srcptr exact, mpfr_srcptr scale = nullptr) {
  using Limits = std::numeric_limits<Real>;
  constexpr double kInfinity = std::numeric_limits<double>::infinity();
  if (std::isnan(result) || mpfr_nan_p(exact)) {
    return std::isnan(result) && mpfr_nan_p(exact) ? 0 : kInfinity;
  }
  if (scale == nullptr && std::signbit(result) != (mpfr_signbit(exact) != 0)) return kInfinity;
  if (mpfr_inf_p(exact)) return std::isinf(result) ? 0 : kInfinity;

  const bool overflow = mpfr_regular_p(exact) && mpfr_get_exp(exact) > Limits::max_exponent;
  if (overflow && std::isinf(result)) return 0;
  if (scale == nullptr) scale = exact;
  const long exponent = mpfr_regular_p(scale)
                            ? std::min<long>(mpfr_get_exp(scale), Limits::max_exponent)
                            : Limits::min_exponent;
  const long last_place = std::max<long>(exponent, Limits::min_exponent) - Limits::digits;

  mpfr_t error;
  mpfr_init2(error, 64);
  if (std::isinf(result)) {
    mpfr_set_si_2exp(error, std::signbit(result) ? -1 : 1, Limits::max_exponent, MPFR_RNDN);
  } else {
    mpfr_set_d(error, result, MPFR_RNDN);
  }
  mpfr_sub(error, error, exact, MPFR_RNDN);
  mpfr_mul_2si(error, error, -last_place, MPFR_RNDN);
  const double ulps = std::abs(mpfr_get_d(error, MPFR_RNDN));
  mpfr_clear(error);
  return ulps;
}

}  // namespace nuvaq

#endif  // NUVAQ_TESTS_ACCURACY_ULPS_H_
