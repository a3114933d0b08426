/*
 * Computes the natural or decimal logarithm of one number and returns a status with it. Each entry
 * point hands Logarithm a function for positive finite numbers; Logarithm itself settles zeros,
 * negative numbers, infinities and NaNs. That function writes x as 2^n m, takes a short reciprocal
 * r of m from a table, and adds n log 2, -log r and log(m r) in large and small parts. Numbers
 * close to 1 go straight to a polynomial in x - 1, since there those terms would cancel.
 */
#include "log/scalar.h"

#include <bit>
#include <cmath>
#include <cstdint>
#include <limits>

#include "log/ln_reciprocals64.h"
#include "numbers/binary64.h"
#include "numbers/exact_sum.h"
#include "numbers/number_class.h"

namespace nuvaq {
namespace {

// x = 2^n m with m from 1 to 2, for a positive finite x.
template <class Real>
struct Normalized {
  // Callers unpack these by position, so n must stay first.
  Real n, m;

  explicit Normalized(double x) {
    // 2^60 lifts even the smallest subnormal number, 2^-1074, to 2^-1014, which is normal; the
    // shift is taken off n again. Subnormal binary32 numbers are normal as doubles and need none.
    const int shift = IsSubnormal(x) ? 60 : 0;
    const double normal = x * PowerOfTwo(shift);
    n = static_cast<Real>(Exponent(normal) - shift);
    m = static_cast<Real>(WithExponent(normal, 0));
  }
};

// --- the natural logarithm ----------------------------------------------------------------------

// ln(1 + u) - u
double LnBeyondLinear(double u) { return u * (u * ReducedSignificand<double>::Tail(u)); }

double Ln(double x) {
  constexpr double kNearOne = 0x1.4p-7;
  // So close to 1 the subtraction is exact, and t, the leading term, is added last.
  if (const double t = x - 1; std::abs(t) <= kNearOne) return t + LnBeyondLinear(t);

  const auto [n, significand] = Normalized<double>(x);
  const ReducedSignificand m(significand);
  const double u_rest = m.r * m.rest;
  const double head = (n * m.kLn2Head + m.ln_head) + m.u_head;
  const double tail = (n * m.kLn2Tail + m.ln_tail) + u_rest;
  return head + (tail + LnBeyondLinear(m.u_head + u_rest));
}

// --- the decimal logarithm ----------------------------------------------------------------------
//
// With a reciprocal r of seven bits and u = kScale (m r - 1),
// log10(2^n m) = n log10 2 - log10 r + u + u Q(u).

// Row k: kScale r for r near 1 / (1 + k/64), and -log10 r in two parts.
template <class Real>
struct Log10Row {
  Real scaled_r, head, tail;
};

// There are 65 rows because m may round up to 2: m = 1.995 is nearest to 1 + 64/64.
constexpr Log10Row<float> Log10SpecialTable32f[65] = {
#include "log/log10_reciprocals32.inc"
};
constexpr Log10Row<double> Log10SpecialTable64f[65] = {
#include "log/log10_reciprocals64.inc"
};

template <class Real>
struct Decimal;

template <>
struct Decimal<float> {
  static constexpr auto& kRows = Log10SpecialTable32f;
  // The factor 256 is undone by the last coefficient of kQ, -255/256: u + u Q(u) begins with
  // u/256.
  static constexpr float kScale = kRows[0].scaled_r;  // near 256 / ln 10
  // The head has seven significant bits, so its product with n, from -149 to 127, is exact.
  static constexpr float kOf2Head = 0x1.34p-2f, kOf2Tail = 0x1.04d428p-12f;
  // From the highest power down.
  static constexpr float kQ[] = {-0x1.56bb5cp-59f, 0x1.54b7fap-52f,  -0x1.593316p-45f,
                                 0x1.67ce02p-38f,  -0x1.86a772p-31f, 0x1.c46cccp-24f,
                                 -0x1.26bab4p-16f, -0x1.fep-1f};

  // u in two parts, the first exact: a product of two heads of eleven bits, less the scale.
  static WithError<float> Reduce(float m, float scaled_r) {
    // Floats near 2^13 are 2^-10 apart, so this rounds m to a multiple of 2^-10: 1.3 becomes
    // 1331/1024.
    const float m_head = (m + 0x1p13f) - 0x1p13f;
    const float r_head = std::bit_cast<float>(std::bit_cast<uint32_t>(scaled_r) & 0xffffe000);
    return {m_head * r_head - kScale, (scaled_r - r_head) * m_head + scaled_r * (m - m_head)};
  }
};

template <>
struct Decimal<double> {
  static constexpr auto& kRows = Log10SpecialTable64f;
  static constexpr double kScale = kRows[0].scaled_r;  // near 1 / ln 10
  // Row 64 belongs to r = 1/2, whose -log10 r is log10 2 itself.
  static constexpr double kOf2Head = kRows[64].head, kOf2Tail = kRows[64].tail;
  static constexpr double kQ[] = {
      -0x1.5b3214e75eea2p+5, 0x1.58992e1b1aa78p+4, -0x1.5c90e698cfb68p+3, 0x1.6ab9f7b1efe5cp+2,
      -0x1.8930964d42479p+1, 0x1.c6a02dc963a31p+0, -0x1.27af2dc77b115p+0, 0x1.a7a6cbf2e4107p-10};

  // Here both parts are exact.
  static WithError<double> Reduce(double m, double scaled_r) {
    // This leaves m_head at most 30 bits, so scaled_r may have no more than 23 if their product is
    // to be exact.
    const double m_head = (m + 0x1p23) - 0x1p23;
    return {scaled_r * m_head - kScale, scaled_r * (m - m_head)};
  }
};

template <class Real>
Real UnfusedMultiplyAdd(Real a, Real b, Real c) {
  return a * b + c;
}
float FusedMultiplyAdd(float a, float b, float c) { return Fma(a, b, c); }

template <class Real, Real kMultiplyAdd(Real, Real, Real) = UnfusedMultiplyAdd<Real>>
Real Log10(Real x) {
  using Format = Decimal<Real>;
  constexpr Real kNearOne = 0x1.8p-8;
  const auto polynomial = [](Real u) {
    Real q = 0;
    for (const Real c : Format::kQ) q = kMultiplyAdd(q, u, c);
    return q;
  };

  if (const Real t = x - 1; std::abs(t) <= kNearOne) {
    // For x = 1 this gives u = 0 and the result 0.
    const Real u = t * Format::kScale;
    return u + u * polynomial(u);
  }

  const auto [n, m] = Normalized<Real>(x);
  const Log10Row<Real>& row = Format::kRows[NearestSixtyFourth(m)];
  const Real head = n * Format::kOf2Head + row.head, tail = n * Format::kOf2Tail + row.tail;
  const auto [u_head, u_rest] = Format::Reduce(m, row.scaled_r);
  const Real q = polynomial(u_head + u_rest);
  // This is u + u q multiplied out for u = u_head + u_rest, with the small terms gathered before
  // they meet the large ones.
  return (head + u_head) + kMultiplyAdd(u_head, q, u_rest + kMultiplyAdd(u_rest, q, tail));
}

// --- what all bases share -----------------------------------------------------------------------

template <class Real>
NuvStatus Logarithm(auto of_positive, Real x, Real& y) {
  // Tested before the sign, so that -0 also gives -infinity and the singularity warning.
  if (IsZero(x)) {
    y = -std::numeric_limits<Real>::infinity();
    return nuvStatusSingularity;
  }
  // Takes in -infinity, but not a NaN whose sign bit is set.
  if (IsNegative(x) && !IsNan(x)) {
    y = std::numeric_limits<Real>::quiet_NaN();
    return nuvStatusDomain;
  }
  // Only +infinity and NaNs reach the square, which gives them back without a warning.
  y = IsFinite(x) ? static_cast<Real>(of_positive(x)) : x * x;
  return nuvStatusOk;
}

}  // namespace

NuvStatus LnSpecial32f(const Nuv32f& x, Nuv32f& y) { return Logarithm(Ln, x, y); }
NuvStatus LnSpecial64f(const Nuv64f& x, Nuv64f& y) { return Logarithm(Ln, x, y); }
NuvStatus Log10Special32f(const Nuv32f& x, Nuv32f& y) { return Logarithm(Log10<float>, x, y); }
NuvStatus Log10Special64f(const Nuv64f& x, Nuv64f& y) { return Logarithm(Log10<double>, x, y); }
// Fuses the steps of the polynomial and of the last sum; the reduction is the same as in
// Log10Special32f.
NuvStatus FusedLog10Special32f(const Nuv32f& x, Nuv32f& y) {
  return Logarithm(Log10<float, FusedMultiplyAdd>, x, y);
}

}  // namespace nuvaq
