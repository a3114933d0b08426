// What the functions should give: numbers of 120 bits from MPFR and MPC, with the C library's names
// for functions.
#ifndef NUVAQ_TESTS_ACCURACY_EXACT_H_
#define NUVAQ_TESTS_ACCURACY_EXACT_H_

#include <mpc.h>

#include "tools/exact_number.h"

namespace exact {

// More than twice the 53 bits of a double, so rounding here stays far below a unit in the last
// place of any result under test.
constexpr int kBits = 120;
using Real = Number<kBits>;

class Complex {
 public:
  Complex() { mpc_init2(z_, kBits); }
  // Delegating first gives z_ its storage before the parts are set. Both parts already have kBits
  // bits, so the rounding changes nothing.
  Complex(const Real& re, const Real& im) : Complex() { mpc_set_fr_fr(z_, *re, *im, MPC_RNDNN); }
  // A copy needs its own storage: a plain copy of mpc_t would share the limbs, and both
  // destructors would clear them.
  Complex(const Complex& z) : Complex() { mpc_set(z_, z.z_, MPC_RNDNN); }
  Complex& operator=(const Complex&) = delete;
  ~Complex() { mpc_clear(z_); }

  mpc_ptr operator*() { return z_; }
  mpc_srcptr operator*() const { return z_; }
  Real Re() const { return Real(mpc_realref(z_)); }
  Real Im() const { return Real(mpc_imagref(z_)); }

 private:
  mpc_t z_;
};

// The name is also the end of the MPC function's name. A Real result takes one MPFR rounding mode,
// a Complex one the MPC pair for both parts.
#define NUVAQ_UNARY(name, Result, rounding) \
  inline Result name(const Complex& z) {    \
    Result result;                          \
    mpc_##name(*result, *z, rounding);      \
    return result;                          \
  }
#define NUVAQ_BINARY(name, compute)                         \
  inline Complex name(const Complex& x, const Complex& y) { \
    Complex result;                                         \
    compute(*result, *x, *y, MPC_RNDNN);                    \
    return result;                                          \
  }
NUVAQ_BINARY(operator+, mpc_add)
NUVAQ_BINARY(operator-, mpc_sub)
NUVAQ_BINARY(operator*, mpc_mul)
NUVAQ_BINARY(operator/, mpc_div)
NUVAQ_BINARY(pow, mpc_pow)
NUVAQ_UNARY(abs, Real, MPFR_RNDN)
NUVAQ_UNARY(arg, Real, MPFR_RNDN)
NUVAQ_UNARY(conj, Complex, MPC_RNDNN)
NUVAQ_UNARY(sqrt, Complex, MPC_RNDNN)
NUVAQ_UNARY(exp, Complex, MPC_RNDNN)
NUVAQ_UNARY(log, Complex, MPC_RNDNN)
NUVAQ_UNARY(log10, Complex, MPC_RNDNN)
NUVAQ_UNARY(sin, Complex, MPC_RNDNN)
NUVAQ_UNARY(cos, Complex, MPC_RNDNN)
NUVAQ_UNARY(asin, Complex, MPC_RNDNN)
NUVAQ_UNARY(acos, Complex, MPC_RNDNN)
NUVAQ_UNARY(atan, Complex, MPC_RNDNN)
NUVAQ_UNARY(sinh, Complex, MPC_RNDNN)
NUVAQ_UNARY(cosh, Complex, MPC_RNDNN)
NUVAQ_UNARY(asinh, Complex, MPC_RNDNN)
NUVAQ_UNARY(acosh, Complex, MPC_RNDNN)
NUVAQ_UNARY(atanh, Complex, MPC_RNDNN)
#undef NUVAQ_UNARY
#undef NUVAQ_BINARY

// MPC takes very long for the tangents of large arguments.
inline Complex tanh(const Complex& z) {
  // At 1000 the real part is within 2^-2884 of 1 and the imaginary part is below 2^-2884, so
  // clamping changes nothing that a double could show, and the hyperbolic functions stay cheap.
  const Real re = z.Re(), y = z.Im(), x = re > 1000 ? 1000 : re < -1000 ? -1000 : re;
  // A sum of two squares, so nothing cancels. With x = 0 it is cos(y)^2, and the quotient below
  // becomes i tan y.
  const Real divisor = sinh(x) * sinh(x) + cos(y) * cos(y);
  return {sinh(x) * cosh(x) / divisor, sin(y) * cos(y) / divisor};
}
inline Complex tan(const Complex& z) {
  const Complex t = tanh(Complex(-z.Im(), z.Re()));  // tan z = -i tanh(iz)
  // Multiplying a + bi by -i gives b - ai, hence the swapped parts and the one negation.
  return {t.Im(), -t.Re()};
}

inline Complex cis(const Real& x) { return {cos(x), sin(x)}; }
// Through erfc the left tail keeps its leading bits, which 1 minus a number close to 1 would lose.
inline Real cdfnorm(const Real& x) { return erfc(-x / sqrt(Real(2))) / 2; }

}  // namespace exact

namespace nuvaq {

using Exact = exact::Real;
using ExactComplex = exact::Complex;

}  // namespace nuvaq

#endif  // NUVAQ_TESTS_ACCURACY_EXACT_H_
