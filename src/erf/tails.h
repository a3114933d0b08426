// The complementary error function and the normal distribution are areas under bell curves:
//   erfc(t) = 2/sqrt(pi)   int_t^inf exp(-s^2) ds
//   Phi(-t) = 1/sqrt(2 pi) int_t^inf exp(-s^2/2) ds
// With the area A beyond the nearest knot k of a table and the curve's height H there, that beyond
// t = k + d is
//   A - H d I(u, v),  I(u, v) = int_0^1 exp(-u s - v s^2/2) ds,
// u = k w and v = d w, where w is d, or 2d for the steeper curve of erfc.
#ifndef NUVAQ_ERF_TAILS_H_
#define NUVAQ_ERF_TAILS_H_

#include <bit>
#include <cstdint>
#include <iterator>

#include "erf/scalar.h"
#include "frame/warnings.h"
#include "numbers/vector.h"

namespace nuvaq {

// What the tables of this family hold for the knots 0, 1/128, 2/128 and so on.
struct ErfKnot {
  double value;  // of a function, rounded down
  double slope;  // the size of its derivative, or that but for a factor
  int rest;      // what the value lacks, in units that each table has for itself; with a minus if
                 // the next number above the value is the nearest one

  constexpr uint64_t Rest() const { return rest < 0 ? -rest : rest; }
  constexpr double NearestValue() const {
    return std::bit_cast<double>(std::bit_cast<uint64_t>(value) + (rest < 0));
  }
};

// Areas and heights times 2^128, so that none is subnormal. What an area lacks is counted in 2^-61
// of the height.
struct ErfcTail {
  static constexpr ErfKnot kKnots[] = {
#include "erf/erfc_knots.inc"
  };
  static constexpr int kCount = std::size(kKnots), kWholeArea = 2;
  static constexpr float kLast32 = kLastOfErfc32;
  static constexpr double kLast64 = kLastOfErfc64;
  // The binary64 methods hold up to the last point and for it.
  static constexpr double kVanishes64 = std::bit_cast<double>(std::bit_cast<uint64_t>(kLast64) + 1);

  static NUVAQ_INLINE auto PointOf(auto x) { return x; }
  static NUVAQ_INLINE auto Weigh(auto d) { return d + d; }
  static NuvStatus Special(const Nuv32f& x, Nuv32f& y) { return ErfcSpecial32f(x, y); }
  static NuvStatus Special(const Nuv64f& x, Nuv64f& y) { return ErfcSpecial64f(x, y); }
};

struct NormalTail {
  static constexpr ErfKnot kKnots[] = {
#include "erf/cdfnorm_knots.inc"
  };
  static constexpr int kCount = std::size(kKnots), kWholeArea = 1;
  static constexpr float kLast32 = kLastOfNormal32;
  static constexpr double kLast64 = kLastOfNormal64, kVanishes64 = kLast64;

  static NUVAQ_INLINE auto PointOf(auto x) { return -x; }
  static NUVAQ_INLINE auto Weigh(auto d) { return d; }
  static NuvStatus Special(const Nuv32f& x, Nuv32f& y) { return CdfNormSpecial32f(x, y); }
  static NuvStatus Special(const Nuv64f& x, Nuv64f& y) { return CdfNormSpecial64f(x, y); }
};

// The way from the nearest knot to a point. Of `knot` the low 16 bits are the knot's number.
template <class Vector>
struct TailStep {
  Vector d, w, u;
  decltype(Bits(Vector())) knot;
};

// A - H (d + i) for an i that is small beside d: what the rounding of A - H d loses is made up for.
template <class Vector>
NUVAQ_INLINE Vector Descend(Vector area, Vector height, Vector d, Vector i) {
  const Vector line = Fnma(d, height, area), error = Fms(d, height, area - line);
  return line - Fma(i, height, error);
}

// The area beyond t as a function of x. A method has
//   Area(step)        the area beyond |t|, divided by kUnscale
//   kShifter          the number whose last place is the distance of the method's knots
//   kEnd              a point from which on its tables have no area
//   kLast             the last point whose area isn't rounded to 0
//   kVanishes         where the method ends: from there areas are 0, but for that of kLast, which
//                     is then left to the routine for one number
//   kTiny             what smaller |t| are taken for
template <class Tail, class Method>
struct AreaBeyond {
  template <class Vector, class Lanes>
  static NUVAQ_INLINE Vector Compute(Vector x, Lanes& rest, Warnings& warnings) {
    const Vector t = Tail::PointOf(x), a = Min(Abs(t), Method::kEnd);
    const Vector shifted = a + Method::kShifter, knot = shifted - Method::kShifter;
    const Vector d = Max(a, Method::kTiny) - knot;  // the squares of smaller ones take time
    const Vector area = Method::Area({d, Tail::Weigh(d), Tail::Weigh(knot) * d, Bits(shifted)});
    const Vector whole = Tail::kWholeArea, zero = 0.0f;
    const Vector y = Fma(area, WithSignOf(t, Method::kUnscale), Select(IsNegative(t), whole, zero));

    const Lanes vanishes = NotLess(t, Method::kVanishes);  // or a NaN
    // With [[likely]] GCC 12 keeps the masks of what follows in memory, and the main loop pays.
    if (__builtin_expect_with_probability(vanishes == 0, true, 0.75)) return y;
    const Vector last = Method::kLast, infinity = __builtin_inff();
    warnings.Add(nuvStatusUnderflow, (last < t) & (t < infinity));
    if constexpr (Method::kVanishes <= Method::kLast) rest = t == last;
    return KeepNan(x, Select(vanishes, zero, y));
  }

  template <class Real>
  static NuvStatus Special(const Real& x, Real& y) {
    return Tail::Special(x, y);
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_ERF_TAILS_H_
