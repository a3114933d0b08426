#include "arith/hypotenuse.h"

#include <algorithm>
#include <limits>

#include "numbers/binary64.h"
#include "numbers/number_class.h"
#include "numbers/seeded_sqrt.h"

namespace nuvaq {
namespace {

// larger >= smaller >= 0, larger > 0.
double ScaledHypot64f(double larger, double smaller) {
  // To [4, 8), or for the smallest numbers as far as the factor has an inverse.
  const int exponent = Exponent(larger);
  const int scale = exponent >= -998 ? 2 - exponent : -21 - exponent;
  const double a = larger * PowerOfTwo(scale);
  const double b = smaller * PowerOfTwo(scale);

  const Halves x(a);
  Halves y(b);
  if (Exponent(a) - Exponent(b) > 6) y.high = 0, y.low = b;  // b * b may lose digits
  const double high = x.high * x.high + y.high * y.high;
  const double low = ((x.high + a) * x.low + b * y.low) + y.low * y.high;
  return SeededSqrt64f(high, low) * PowerOfTwo(-scale);
}

template <class Real>
Real HypotSpecial(Real a, Real b) {
  if (IsInfinite(a) || IsInfinite(b)) return std::numeric_limits<Real>::infinity();
  if (IsNan(a)) return a + a;  // made quiet
  if (IsNan(b)) return b + b;
  if (a == 0 && b == 0) return 0;
  const double x = __builtin_fabs(a), y = __builtin_fabs(b);
  return static_cast<Real>(ScaledHypot64f(std::max(x, y), std::min(x, y)));
}

}  // namespace

float HypotSpecial32f(float a, float b) { return HypotSpecial(a, b); }
double HypotSpecial64f(double a, double b) { return HypotSpecial(a, b); }

}  // namespace nuvaq
