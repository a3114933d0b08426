// Numbers of 120 bits and any exponent, from MPFR and MPC, with the C library's names for
// functions.
#ifndef NUVAQ_TESTS_ACCURACY_EXACT_H_
#define NUVAQ_TESTS_ACCURACY_EXACT_H_

#include <mpc.h>
#include <mpfr.h>

namespace nuvaq {

class Exact {
 public:
  static constexpr int kBits = 120;

  Exact() { mpfr_init2(x_, kBits); }
  Exact(double x) : Exact() { mpfr_set_d(x_, x, MPFR_RNDN); }
  explicit Exact(mpfr_srcptr x) : Exact() { mpfr_set(x_, x, MPFR_RNDN); }
  Exact(const Exact& x) : Exact(x.x_) {}
  Exact& operator=(const Exact& x) {
    mpfr_set(x_, x.x_, MPFR_RNDN);
    return *this;
  }
  ~Exact() { mpfr_clear(x_); }

  mpfr_ptr operator*() { return x_; }
  mpfr_srcptr operator*() const { return x_; }

 private:
  mpfr_t x_;
};

class ExactComplex {
 public:
  ExactComplex() { mpc_init2(z_, Exact::kBits); }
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

#define NUVAQ_UNARY(function, Result, Operand, compute, ...) \
  inline Result function(const Operand& x) {                 \
    Result result;                                           \
    compute(*result, *x __VA_OPT__(, ) __VA_ARGS__);         \
    return result;                                           \
  }
#define NUVAQ_BINARY(function, Operand, compute, rounding)      \
  inline Operand function(const Operand& x, const Operand& y) { \
    Operand result;                                             \
    compute(*result, *x, *y, rounding);                         \
    return result;                                              \
  }

#define NUVAQ_REAL(function) NUVAQ_UNARY(function, Exact, Exact, mpfr_##function, MPFR_RNDN)
NUVAQ_REAL(abs)
NUVAQ_REAL(acos)
NUVAQ_REAL(acosh)
NUVAQ_REAL(asin)
NUVAQ_REAL(asinh)
NUVAQ_REAL(atan)
NUVAQ_REAL(atanh)
NUVAQ_REAL(cbrt)
NUVAQ_REAL(cos)
NUVAQ_REAL(cosh)
NUVAQ_REAL(erf)
NUVAQ_REAL(erfc)
NUVAQ_REAL(exp)
NUVAQ_REAL(expm1)
NUVAQ_REAL(frac)
NUVAQ_REAL(log)
NUVAQ_REAL(log10)
NUVAQ_REAL(log1p)
NUVAQ_REAL(rint)
NUVAQ_REAL(sin)
NUVAQ_REAL(sinh)
NUVAQ_REAL(sqrt)
NUVAQ_REAL(tan)
NUVAQ_REAL(tanh)
#undef NUVAQ_REAL
NUVAQ_UNARY(ceil, Exact, Exact, mpfr_ceil)
NUVAQ_UNARY(floor, Exact, Exact, mpfr_floor)
NUVAQ_UNARY(nearbyint, Exact, Exact, mpfr_rint, MPFR_RNDN)
NUVAQ_UNARY(round, Exact, Exact, mpfr_round)
NUVAQ_UNARY(trunc, Exact, Exact, mpfr_trunc)
NUVAQ_UNARY(operator-, Exact, Exact, mpfr_neg, MPFR_RNDN)
NUVAQ_BINARY(operator+, Exact, mpfr_add, MPFR_RNDN)
NUVAQ_BINARY(operator-, Exact, mpfr_sub, MPFR_RNDN)
NUVAQ_BINARY(operator*, Exact, mpfr_mul, MPFR_RNDN)
NUVAQ_BINARY(operator/, Exact, mpfr_div, MPFR_RNDN)
NUVAQ_BINARY(atan2, Exact, mpfr_atan2, MPFR_RNDN)
NUVAQ_BINARY(hypot, Exact, mpfr_hypot, MPFR_RNDN)
NUVAQ_BINARY(pow, Exact, mpfr_pow, MPFR_RNDN)
inline bool operator<(const Exact& x, double y) { return mpfr_cmp_d(*x, y) < 0; }
inline bool operator>(const Exact& x, double y) { return mpfr_cmp_d(*x, y) > 0; }

inline Exact cdfnorm(const Exact& x) { return erfc(-x / sqrt(Exact(2))) / 2; }
inline ExactComplex cis(const Exact& x) { return {cos(x), sin(x)}; }

#define NUVAQ_COMPLEX(function) \
  NUVAQ_UNARY(function, ExactComplex, ExactComplex, mpc_##function, MPC_RNDNN)
NUVAQ_COMPLEX(acos)
NUVAQ_COMPLEX(acosh)
NUVAQ_COMPLEX(asin)
NUVAQ_COMPLEX(asinh)
NUVAQ_COMPLEX(atan)
NUVAQ_COMPLEX(atanh)
NUVAQ_COMPLEX(conj)
NUVAQ_COMPLEX(cos)
NUVAQ_COMPLEX(cosh)
NUVAQ_COMPLEX(exp)
NUVAQ_COMPLEX(log)
NUVAQ_COMPLEX(log10)
NUVAQ_COMPLEX(sin)
NUVAQ_COMPLEX(sinh)
NUVAQ_COMPLEX(sqrt)
#undef NUVAQ_COMPLEX
NUVAQ_UNARY(abs, Exact, ExactComplex, mpc_abs, MPFR_RNDN)
NUVAQ_UNARY(arg, Exact, ExactComplex, mpc_arg, MPFR_RNDN)
NUVAQ_BINARY(operator+, ExactComplex, mpc_add, MPC_RNDNN)
NUVAQ_BINARY(operator-, ExactComplex, mpc_sub, MPC_RNDNN)
NUVAQ_BINARY(operator*, ExactComplex, mpc_mul, MPC_RNDNN)
NUVAQ_BINARY(operator/, ExactComplex, mpc_div, MPC_RNDNN)
NUVAQ_BINARY(pow, ExactComplex, mpc_pow, MPC_RNDNN)
#undef NUVAQ_UNARY
#undef NUVAQ_BINARY

// MPC takes very long for the tangents of large arguments.
inline ExactComplex tanh(const ExactComplex& z) {
  const Exact re = z.Re(), y = z.Im(), x = re > 1000 ? Exact(1000) : re < -1000 ? Exact(-1000) : re;
  const Exact divisor = sinh(x) * sinh(x) + cos(y) * cos(y);
  return {sinh(x) * cosh(x) / divisor, sin(y) * cos(y) / divisor};
}
inline ExactComplex tan(const ExactComplex& z) {
  const ExactComplex t = tanh(ExactComplex(-z.Im(), z.Re()));  // tan z = -i tanh(iz)
  return {t.Im(), -t.Re()};
}

}  // namespace nuvaq

#endif  // NUVAQ_TESTS_ACCURACY_EXACT_H_
