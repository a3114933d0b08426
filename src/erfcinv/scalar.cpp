/*
 * Computes single values of erfcinv in binary64 and of the inverse normal distribution in
 * binary32. Both entry points first send NaN, the ends of the domain and all beyond them to
 * OutsideOf. They then form t, the argument of erfinv, and choose by |t|: a polynomial below 1/8,
 * a quotient of polynomials below 7/8, and otherwise the vector tail, which works from the
 * distance to the nearer end of the domain. The binary64 path carries value and error pairs to a
 * single last addition; the binary32 path carries a numerator and denominator in double to a
 * single division.
 */
#include "erfcinv/scalar.h"

#include <cmath>

#include "erfcinv/double_double.h"
#include "erfcinv/tail32.h"
#include "erfcinv/tail64.h"
#include "numbers/number_class.h"

namespace nuvaq {
namespace {

using Pair = WithError<double>;

// The tails are written for vectors.
double First(F64x8 x) { return _mm512_cvtsd_f64(x.v); }

// erfinv(t) for |t| < 1/8: t times a polynomial in t^2. Each coefficient is a sum of two numbers.
Pair ErfInvCentral64f(double t) {
  // From the highest power, t^16, down to the constant term, the order in which Horner's scheme
  // takes them.
  constexpr Pair kCoefficients[] = {
      {0x1.1453877604fe5p-5, -0x1.ed8760d890367p-59},
      {0x1.2a3b8effe372bp-5, -0x1.c9179048b7813p-61},
      {0x1.5eed224d0de5dp-5, -0x1.d901d2d53f24ap-59},
      {0x1.a7c857c26535cp-5, -0x1.483dd5f32ca5cp-59},
      {0x1.0a13189fc0194p-4, 0x1.238e461c8d1f8p-64},
      {0x1.62847c47db0ecp-4, 0x1.8d304e354bc8bp-58},
      {0x1.053c2c0ab91cdp-3, 0x1.8d7557eaf826bp-59},
      {0x1.db29fb2fee5e4p-3, -0x1.656a7e5ae189dp-60},
      {0x1.c5bf891b4ef6bp-1, -0x1.618f0c4045ef1p-55},
  };
  const Pair t2 = ExactProduct(t, t);
  Pair p = kCoefficients[0];
  for (int i = 1; i < 9; ++i) p = Plus(Times(t2, p), kCoefficients[i]);
  return Times({t, 0}, p);
}

// erfinv(t) for |t| from 1/8 to 7/8: t times a quotient of polynomials in t^2 - (7/8)^2.
Pair ErfInvMiddle64f(Pair t) {
  constexpr struct {
    Pair numerator, denominator;
  } kCoefficients[] = {
      {{0x1.8220b8b203c29p-5, 0x1.c6dc9f5e71917p-59},
       {0x1.6c3e088408f61p-2, 0x1.89de06e902d94p-57}},
      {{-0x1.278bbe9284837p+2, -0x1.1228cca79e297p-52},
       {-0x1.c38506933b00dp+3, 0x1.eead255786aabp-51}},
      {{0x1.1c1f63cc5afp+6, 0x1.a2d2521ca3856p-48}, {0x1.2261acf1b5caep+7, 0x1.301a04e7e2609p-49}},
      {{-0x1.85b5a2cc9556cp+8, -0x1.ca585db17334cp-46},
       {-0x1.35f60847c9795p+9, -0x1.b64e8fd95167ep-45}},
      {{0x1.f692eb6797941p+9, 0x1.f714b1467c0e3p-45},
       {0x1.4ee807bcd9592p+10, -0x1.e80a6679dcd6dp-45}},
      {{-0x1.5c18a27cec8e8p+10, -0x1.0e2b852779012p-46},
       {-0x1.96078973d022cp+10, 0x1.3077f31b19ca5p-44}},
      {{0x1.1532e970b7749p+10, 0x1.b6cca93966491p-46},
       {0x1.23317b686f4b8p+10, 0x1.4e20075e803acp-45}},
      {{-0x1.04473b3396b5p+9, -0x1.556514aedeef8p-45},
       {-0x1.f670568746fc6p+8, 0x1.ae0b0daf6481cp-48}},
      {{0x1.1b7aa8884c3c7p+7, -0x1.b43000ab13bcap-48},
       {0x1.fe35180f24c72p+6, -0x1.92f5c3653a3ep-50}},
      {{-0x1.4a2e2f8af851cp+4, -0x1.5c3927a1580b3p-50},
       {-0x1.181b77d2e77eep+4, 0x1.539f49d174003p-51}},
      {{0x1.3d60b08df7decp+0, 0x1.af4d4bfd5c4cp-54}, {0x1p+0, 0x0p+0}},
  };
  // Factored, so that the difference keeps its accuracy near |t| = 7/8, where z goes to 0; at |t|
  // = 1/8 it is -3/4.
  const Pair z = Times(Plus(t, {0.875, 0}), Plus(t, {-0.875, 0}));
  auto [n, d] = kCoefficients[0];
  for (int i = 1; i < 11; ++i) {
    n = Plus(Times(n, z), kCoefficients[i].numerator);
    d = Plus(Times(d, z), kCoefficients[i].denominator);
  }
  return Over(Times(n, t), d);
}

// The same for results in binary32, before the division.
struct Quotient {
  double numerator, denominator;
};
Quotient ErfInvCentral32f(double t) {
  const double p =
      HornerInRoundedSteps(t * t, 0x1.12885a83a1f16p-4, 0x1.6266aa6eb3c65p-4, 0x1.053c416c1708ep-3,
                           0x1.db29fb2537066p-3, 0x1.c5bf891b4f2dap-1);
  return {t * p, 1};
}
Quotient ErfInvMiddle32f(double t) {
  // For example, a = 0.5 gives 1.375 * -0.375 = -0.515625, which is 0.25 - 0.765625.
  const double a = std::abs(t), z = (a + 0.875) * (a - 0.875);
  const double n = HornerInRoundedSteps(
      z, 0x1.6fd9bb64dd69dp-3, -0x1.a2a295cc269b1p+2, 0x1.132f01e77675bp+5, -0x1.d21f51f0be243p+5,
      0x1.427831e786ff2p+5, -0x1.7c83385d06be7p+3, 0x1.3d60b08df7cdcp+0);
  const double d =
      HornerInRoundedSteps(z, 0x1.d28ef24d12a8cp-1, -0x1.b9410b0b3c252p+3, 0x1.8d186d5bbfb91p+5,
                           -0x1.0bbe7645434d3p+6, 0x1.3d4a28193e342p+5, -0x1.4e7c78d63ffa1p+3, 1.0);
  return {t * n, d};
}

// The results outside the open interval from 0 to `end`, with infinities of the signs of `at_0` and
// -`at_0` at its ends.
template <class Real>
NuvStatus OutsideOf(Real end, Real at_0, Real x, Real& y) {
  // NaN comes here because the callers negate their range test. It is passed on without a warning.
  if (IsNan(x)) {
    y = x + x;
    return nuvStatusOk;
  }
  // Negative zero counts as 0 too, so the infinity's sign comes from at_0 and not from x.
  const bool pole = x == 0 || x == end;
  y = pole ? std::copysign(Real(INFINITY), x == 0 ? at_0 : -at_0)
           : -std::copysign(Real(NAN), Real(1));
  return pole ? nuvStatusSingularity : nuvStatusDomain;
}

}  // namespace

NuvStatus ErfcInvSpecial64f(const Nuv64f& x, Nuv64f& y) {
  if (!(0 < x && x < 2)) return OutsideOf(2.0, 1.0, x, y);
  // Exact for x from 1/2 to 2, so the central case needs no error term.
  const double t = 1 - x, a = std::abs(t);
  Pair result;
  if (a < 0.125) {
    result = ErfInvCentral64f(t);
  } else if (a < 0.875) {
    // For x below 1/2 the subtraction can round; (1 - t) - x is exactly what t lost.
    result = ErfInvMiddle64f({t, (1 - t) - x});
  } else {
    // 1 - a would not do: at x = 2^-60, t has rounded to 1 and the distance would be 0. 2 - x is
    // exact here.
    const F64x8Pair tail = ErfcInvTail64f(x > 1 ? 2 - x : x);
    const double sign = x > 1 ? -1 : 1;
    result = {sign * First(tail.value), sign * First(tail.error)};
  }
  y = result.value + result.error;
  return nuvStatusOk;
}

NuvStatus CdfNormInvSpecial32f(const Nuv32f& x, Nuv32f& y) {
  if (!(0 < x && x < 1)) return OutsideOf(1.0f, -1.0f, x, y);
  // The result is sqrt(2) erfinv(2x - 1). Doubling is exact, and t rounds only where the tail is
  // used, which takes v instead.
  const double v = 2 * double{x}, t = v - 1, a = std::abs(t);
  Quotient result;
  if (a < 0.125) {
    result = ErfInvCentral32f(t);
  } else if (a < 0.875) {
    result = ErfInvMiddle32f(t);
  } else {
    const Quotient64x8 tail = ErfcInvTail32f(v > 1 ? 2 - v : v);
    // The tail gives erfcinv of the smaller side, a positive number; x below 1/2 has a negative t
    // and so a negative result.
    result = {std::copysign(First(tail.numerator), t), First(tail.denominator)};
  }
  const double kRootOf2 = 0x1.6a09e667f3bcdp+0;
  y = static_cast<float>(result.numerator * kRootOf2 / result.denominator);
  return nuvStatusOk;
}

}  // namespace nuvaq
