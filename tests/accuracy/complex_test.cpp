// The complex functions against MPC, over the whole plane.
#include <gtest/gtest.h>
#include <mpc.h>

#include <algorithm>
#include <boost/multiprecision/mpfr.hpp>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <limits>
#include <numbers>
#include <random>
#include <vector>

#include "nuvaq.h"
#include "tests/accuracy/ulps.h"

namespace nuvaq {
namespace {

constexpr int kSamples = 1000;

// Owns one MPC number of 100 bits, which holds binary64 parts exactly. The conversion to mpc_ptr
// lets MPC functions read it and write it in place; copies are deleted because two owners would
// clear the same number twice.
class ExactComplex {
 public:
  ExactComplex() { mpc_init2(z_, 100); }
  template <class Complex>
  explicit ExactComplex(Complex z) : ExactComplex() {
    mpc_set_d_d(z_, z.re, z.im, MPC_RNDNN);
  }
  ~ExactComplex() { mpc_clear(z_); }
  ExactComplex(const ExactComplex&) = delete;
  ExactComplex& operator=(const ExactComplex&) = delete;

  operator mpc_ptr() { return z_; }
  mpfr_srcptr Re() const { return mpc_realref(z_); }
  mpfr_srcptr Im() const { return mpc_imagref(z_); }

 private:
  mpc_t z_;
};

double Modulus(const ExactComplex& z) {
  return std::hypot(mpfr_get_d(z.Re(), MPFR_RNDN), mpfr_get_d(z.Im(), MPFR_RNDN));
}

// MPC takes very long for the tangents of large arguments.
int ExactTanh(mpc_ptr result, mpc_srcptr z, mpc_rnd_t rounding) {
  using Real = boost::multiprecision::number<boost::multiprecision::mpfr_float_backend<40>,
                                             boost::multiprecision::et_off>;
  // Beyond 1000 the real part is 1 to all 40 digits and the imaginary one, below 4 e^-2000, is far
  // under the smallest binary64 number. The clamp keeps sinh and cosh within bounds without
  // changing what a result is compared with.
  const Real x = std::clamp(mpfr_get_d(mpc_realref(z), MPFR_RNDN), -1000.0, 1000.0);
  const Real y(mpc_imagref(z));
  // A sum of squares, so nothing cancels in it, even near the poles at x = 0, y = pi/2.
  const Real divisor = sinh(x) * sinh(x) + cos(y) * cos(y);
  const Real re = sinh(x) * cosh(x) / divisor, im = sin(y) * cos(y) / divisor;
  return mpc_set_fr_fr(result, re.backend().data(), im.backend().data(), rounding);
}
// Uses tan z = -i tanh(iz). Multiplying by i only swaps the parts and changes a sign, so it rounds
// nothing. For z = i, iz is -1, tanh gives -0.7616, and times -i that is 0.7616 i.
int ExactTan(mpc_ptr result, mpc_srcptr z, mpc_rnd_t rounding) {
  ExactComplex iz;
  mpc_mul_i(iz, z, 1, rounding);
  ExactTanh(result, iz, rounding);
  return mpc_mul_i(result, result, -1, rounding);
}

// Parts from everywhere that a method might change: zeros of both signs, subnormal numbers, every
// magnitude, the neighbours of 1 and of the multiples of pi/2.
template <class Real>
Real RandomPart(std::mt19937_64& random) {
  using Limits = std::numeric_limits<Real>;
  const auto below = [&](int n) { return static_cast<int>(random() % n); };
  const Real sign = below(2) == 0 ? 1 : -1;
  // 24 random bits: a multiple of 2^-24 below 1, which binary32 holds exactly.
  const Real fraction = static_cast<Real>(random() >> 40) * static_cast<Real>(0x1p-24);
  // With fraction 0.5 and an exponent of -10 this is 1 + 2^-11 or 1 - 2^-11. An exponent of 0
  // spreads it from near 0 to 2.
  const Real near_one = 1 + (below(2) == 0 ? 1 : -1) * std::ldexp(fraction, -below(Limits::digits));
  switch (below(8)) {
    case 0:
      // A floating-point product, so that sign -1 gives -0.
      return sign * 0;
    case 1:
      // Less than the smallest normal number, hence subnormal or zero.
      return sign * fraction * Limits::min();
    case 2:
    case 3:
      // near_one / 2 is at most 1 and the exponent at most max_exponent - 1, so nothing overflows.
      // For binary32 the exponent runs from -128 to 127.
      return sign *
             std::ldexp(near_one / 2, below(2 * Limits::max_exponent) - Limits::max_exponent);
    case 4:
      return sign * near_one;
    case 5:
      // 0 to 19 times pi/2, moved off by as much, relatively, as near_one is from 1.
      return sign * below(20) * static_cast<Real>(std::numbers::pi / 2) * near_one;
    default:
      // Cases 6 and 7, moderate numbers below 8.
      return sign * 8 * fraction;
  }
}

template <class Complex>
std::vector<Complex> RandomElements(uint64_t seed) {
  using Real = decltype(Complex::re);
  // The seed fixes the sequence, so a failure comes back with the same elements. Two operands need
  // different seeds, or both would be equal.
  std::mt19937_64 random(seed);
  std::vector<Complex> z(kSamples);
  for (Complex& element : z) {
    element.re = RandomPart<Real>(random);
    element.im = RandomPart<Real>(random);
  }
  return z;
}

template <class Complex>
using Function = NuvStatus(const Complex* src, Complex* dst, int32_t n);
using ExactFunction = int(mpc_ptr result, mpc_srcptr z, mpc_rnd_t rounding);

template <class Complex>
void ExpectUlps(double bound, const char* name, Function<Complex>* function,
                ExactFunction* exact_function) {
  const std::vector<Complex> z = RandomElements<Complex>(1);
  std::vector<Complex> y(z.size());
  function(z.data(), y.data(), kSamples);

  double worst = 0;
  Complex where{};
  for (size_t i = 0; i < z.size(); ++i) {
    ExactComplex argument(z[i]), exact;
    exact_function(exact, argument, MPC_RNDNN);
    // The worse of the two parts counts, each measured against its own exact value.
    const double error =
        std::max(ErrorInUlps(y[i].re, exact.Re()), ErrorInUlps(y[i].im, exact.Im()));
    if (error > worst) {
      worst = error;
      where = z[i];
    }
  }
  std::printf("%-5s binary%zu  %.5f ulps at %a + %a i\n", name, 8 * sizeof where.re, worst,
              double{where.re}, double{where.im});
  EXPECT_LE(worst, bound) << name;
}

// One rounding from extended precision, whose own errors add up to a few thousandths. Only in atanh
// and atan a rounded quotient counts up to 33 times, that is where its logarithm is as small as
// 0.03.
constexpr double kOneRounding = 0.503;
constexpr double kOneRoundingAndQuotient = 0.55;

TEST(ComplexAccuracy, Unary) {
  struct {
    const char* name;
    Function<Nuv64fc>* function64;
    Function<Nuv32fc>* function32;
    ExactFunction* exact;
    // Rows that give no bound keep this one; the macro fills only the three members above exact.
    double bound = kOneRounding;
  } const functions[] = {
#define NUVAQ_KERNELS(function) #function, nuvs##function##_64fc_A53, nuvs##function##_32fc_A24
      {NUVAQ_KERNELS(Sin), mpc_sin},     {NUVAQ_KERNELS(Cos), mpc_cos},
      {NUVAQ_KERNELS(Tan), ExactTan},    {NUVAQ_KERNELS(Asin), mpc_asin},
      {NUVAQ_KERNELS(Acos), mpc_acos},   {NUVAQ_KERNELS(Atan), mpc_atan, kOneRoundingAndQuotient},
      {NUVAQ_KERNELS(Sinh), mpc_sinh},   {NUVAQ_KERNELS(Cosh), mpc_cosh},
      {NUVAQ_KERNELS(Tanh), ExactTanh},  {NUVAQ_KERNELS(Asinh), mpc_asinh},
      {NUVAQ_KERNELS(Acosh), mpc_acosh}, {NUVAQ_KERNELS(Atanh), mpc_atanh, kOneRoundingAndQuotient},
      {NUVAQ_KERNELS(Log10), mpc_log10},
  };
  for (const auto& f : functions) {
    ExpectUlps(f.bound, f.name, f.function64, f.exact);
    // The bound of the row serves binary64 alone. Here nearly every result must be the correctly
    // rounded one, as perfect rounding already errs by up to 0.5.
    ExpectUlps(0.50001, f.name, f.function32, f.exact);
  }
  ExpectUlps(kOneRounding, "Sqrt", nuvsSqrt_64fc_A53, mpc_sqrt);
}

template <class Complex>
using Product = NuvStatus(const Complex* a, const Complex* b, Complex* dst, int32_t n);

// Each part by itself, however much its two products cancel.
template <class Complex>
void ExpectUlpsOfProducts(double bound, Product<Complex>* mul, Product<Complex>* mul_by_conj) {
  const std::vector<Complex> a = RandomElements<Complex>(1), b = RandomElements<Complex>(2);
  std::vector<Complex> product(a.size()), by_conj(a.size());
  mul(a.data(), b.data(), product.data(), kSamples);
  mul_by_conj(a.data(), b.data(), by_conj.data(), kSamples);

  double worst = 0;
  for (int i = 0; i < kSamples; ++i) {
    ExactComplex x(a[i]), y(b[i]), exact;
    // Called twice with the same y, which is b at first and is then conjugated in place, so the
    // two calls must keep their order. Both functions share one worst error.
    const auto add = [&](const Complex& z) {
      // MPC rounds each part once, after its two products are combined, so cancellation costs the
      // reference nothing.
      mpc_mul(exact, x, y, MPC_RNDNN);
      worst = std::max({worst, ErrorInUlps(z.re, exact.Re()), ErrorInUlps(z.im, exact.Im())});
    };
    add(product[i]);
    mpc_conj(y, y, MPC_RNDNN);
    add(by_conj[i]);
  }
  std::printf("%-10s %.5f ulps\n", "Mul", worst);
  EXPECT_LE(worst, bound);
}

TEST(ComplexAccuracy, Mul) {
  ExpectUlpsOfProducts(0.50001, nuvsMul_64fc_A53, nuvsMulByConj_64fc_A53);
  ExpectUlpsOfProducts(0.50001, nuvsMul_32fc_A24, nuvsMulByConj_32fc_A24);
  // 2^20 ulps of binary64 leave about 53 - 20 = 33 good bits, and 2^10 ulps of binary32 about 24 -
  // 10 = 14.
  ExpectUlpsOfProducts(0x1p20, nuvsMul_64fc_A26, nuvsMulByConj_64fc_A26);
  ExpectUlpsOfProducts(0x1p10, nuvsMul_32fc_A11, nuvsMulByConj_32fc_A11);
}

template <class Complex, class Real>
void ExpectUlpsOfModulus(double bound, NuvStatus (*abs)(const Complex*, Real*, int32_t)) {
  const std::vector<Complex> z = RandomElements<Complex>(1);
  std::vector<Real> y(z.size());
  abs(z.data(), y.data(), kSamples);

  double worst = 0;
  for (int i = 0; i < kSamples; ++i) {
    ExactComplex argument(z[i]), exact;
    // The modulus is real and goes to the real part of exact; the imaginary part stays unset and
    // is not read. The cast is needed because mpc_realref expects a pointer, not a class that
    // converts to one.
    mpc_abs(mpc_realref(static_cast<mpc_ptr>(exact)), argument, MPFR_RNDN);
    worst = std::max(worst, ErrorInUlps(y[i], exact.Re()));
  }
  std::printf("%-10s %.5f ulps\n", "Abs", worst);
  EXPECT_LE(worst, bound);
}

TEST(ComplexAccuracy, Abs) {
  ExpectUlpsOfModulus(0.8, nuvsAbs_64fc_A53);
  ExpectUlpsOfModulus(1.5, nuvsAbs_64fc_A50);
  ExpectUlpsOfModulus(0x1p26, nuvsAbs_64fc_A26);
  ExpectUlpsOfModulus(0.6, nuvsAbs_32fc_A24);
  ExpectUlpsOfModulus(1.5, nuvsAbs_32fc_A21);
  ExpectUlpsOfModulus(0x1.8p12, nuvsAbs_32fc_A11);
}

// w ln z is rounded to binary64 before its exponential is taken, so the error grows with it: five
// roundings, 3 sqrt(2) |w ln z| units of the last place of |z^w| at most.
TEST(ComplexAccuracy, Pow) {
  const std::vector<Nuv64fc> z = RandomElements<Nuv64fc>(1), w = RandomElements<Nuv64fc>(2);
  std::vector<Nuv64fc> y(z.size());
  nuvsPow_64fc_A53(z.data(), w.data(), y.data(), kSamples);

  double worst = 0;
  for (int i = 0; i < kSamples; ++i) {
    // These are reused in place: log becomes w ln z, and error starts as the computed power and
    // ends as its relative error.
    ExactComplex log(z[i]), exponent(w[i]), exact, error(y[i]);
    mpc_log(log, log, MPC_RNDNN);
    mpc_mul(log, log, exponent, MPC_RNDNN);
    // The negation leaves out NaN too, such as from 0 times the infinite logarithm of 0. Within
    // 700 the modulus of the power stays between about 1e-304 and 1e304, in the normal range of
    // binary64.
    if (!(std::abs(mpfr_get_d(log.Re(), MPFR_RNDN)) < 700)) continue;
    mpc_exp(exact, log, MPC_RNDNN);
    mpc_sub(error, error, exact, MPC_RNDNN);
    mpc_div(error, error, exact, MPC_RNDNN);
    // The relative error in units of 2^-53, divided by 1 + |w ln z|: 200 units where |w ln z| is
    // 99 count as 2.
    worst = std::max(worst, Modulus(error) * 0x1p53 / (1 + Modulus(log)));
  }
  std::printf("%-10s %.5f (1 + |w ln z|) ulps\n", "Pow", worst);
  EXPECT_LE(worst, 3 * std::numbers::sqrt2);
}

}  // namespace
}  // namespace nuvaq
