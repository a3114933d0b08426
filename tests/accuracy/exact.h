// What the functions should give: numbers of 120 bits from MPFR and MPC, with the C library's names
// for functions.
#ifndef NUVAQ_TESTS_ACCURACY_EXACT_H_
#define NUVAQ_TESTS_ACCURACY_EXACT_H_

#include <mpc.h>

#include "tools/exact_number.h"

namespace nuvaq {

constexpr int kExactBits = 120;
using Exact = exact::Number<kExactBits>;

class ExactComplex {
 public:
  ExactComplex() { mpc_init2(z_, kExactBits); }
  ExactComplex(const Exact& re, const Exact& im) : ExactComplex() {
    mpc_set_fr_fr(z_, *re, *im, MPC_RNDNN);
  }
  ExactComplex(const ExactComplex& z) : ExactComplex() { mpc_set(z_, z.z_, MPC_RNDNN); }
  ExactComplex& operator=(const ExactComplex&) = delete;
  ~ExactComplex() { mpc_clear(z_); }

  mpc_ptr operator*() { return z_; }
  mpc_srcptr operator*() const { return z_; }
  Exact Re() const { return Exact(mpc_realref(z_)); }
  Exact Im() const { return Exact(mpc_imagref(z_)); }

 private:
  mpc_t z_;
};

#define NUVAQ_UNARY(name, Result, rounding)   \
  inline Result name(const ExactComplex& z) { \
    Result result;                            \
    mpc_##name(*result, *z, rounding);        \
    return result;                            \
  }
#define NUVAQ_BINARY(name, compute)                                        \
  inline ExactComplex name(const ExactComplex& x, const ExactComplex& y) { \
    ExactComplex result;                                                   \
    compute(*result, *x, *y, MPC_RNDNN);                                   \
    return result;                                                         \
  }
NUVAQ_BINARY(operator+, mpc_add)
NUVAQ_BINARY(operator-, mpc_sub)
NUVAQ_BINARY(operator*, mpc_mul)
NUVAQ_BINARY(operator/, mpc_div)
NUVAQ_BINARY(pow, mpc_pow)
NUVAQ_UNARY(abs, Exact, MPFR_RNDN)
NUVAQ_UNARY(arg, Exact, MPFR_RNDN)
NUVAQ_UNARY(conj, ExactComplex, MPC_RNDNN)
NUVAQ_UNARY(sqrt, ExactComplex, MPC_RNDNN)
NUVAQ_UNARY(exp, ExactComplex, MPC_RNDNN)
NUVAQ_UNARY(log, ExactComplex, MPC_RNDNN)
NUVAQ_UNARY(log10, ExactComplex, MPC_RNDNN)
NUVAQ_UNARY(sin, ExactComplex, MPC_RNDNN)
NUVAQ_UNARY(cos, ExactComplex, MPC_RNDNN)
NUVAQ_UNARY(asin, ExactComplex, MPC_RNDNN)
NUVAQ_UNARY(acos, ExactComplex, MPC_RNDNN)
NUVAQ_UNARY(atan, ExactComplex, MPC_RNDNN)
NUVAQ_UNARY(sinh, ExactComplex, MPC_RNDNN)
NUVAQ_UNARY(cosh, ExactComplex, MPC_RNDNN)
NUVAQ_UNARY(asinh, ExactComplex, MPC_RNDNN)
NUVAQ_UNARY(acosh, ExactComplex, MPC_RNDNN)
NUVAQ_UNARY(atanh, ExactComplex, MPC_RNDNN)
#undef NUVAQ_UNARY
#undef NUVAQ_BINARY

// MPC takes very long for the tangents of large arguments.
inline ExactComplex tanh(const ExactComplex& z) {
  const Exact re = z.Re(), y = z.Im(), x = re > 1000 ? 1000 : re < -1000 ? -1000 : re;
  const Exact divisor = sinh(x) * sinh(x) + cos(y) * cos(y);
  return {sinh(x) * cosh(x) / divisor, sin(y) * cos(y) / divisor};
}
inline ExactComplex tan(const ExactComplex& z) {
  const ExactComplex t = tanh(ExactComplex(-z.Im(), z.Re()));  // tan z = -i tanh(iz)
  return {t.Im(), -t.Re()};
}

inline ExactComplex cis(const Exact& x) { return {cos(x), sin(x)}; }
inline Exact cdfnorm(const Exact& x) { return erfc(-x / sqrt(Exact(2))) / 2; }

}  // namespace nuvaq

#endif  // NUVAQ_TESTS_ACCURACY_EXACT_H_
