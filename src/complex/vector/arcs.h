// Vector methods of the inverse trigonometric and hyperbolic functions.
#ifndef NUVAQ_COMPLEX_VECTOR_ARCS_H_
#define NUVAQ_COMPLEX_VECTOR_ARCS_H_

#include "complex/extended/angles.h"
#include "complex/scalar/complex.h"
#include "complex/vector/angle.h"
#include "complex/vector/log.h"
#include "complex/vector/modulus.h"
#include "complex/vector/scaled.h"
#include "complex/vector/two_part.h"

namespace nuvaq {

// What a part may differ by from the scalar function's before that is rounded: the errors there add
// up to 7.5 * 2^-64 of it at most, those here to 2^-64.
constexpr double kArcError = 0x1.1p-61;

// acosh z = ln w with w = z + sqrt(z^2 - 1), for z = x + iy in the first quadrant.
struct ArcExponential {
  TwoPart re;
  TwoPart im;
  TwoPart excess;  // |w|^2 - 1

  NUVAQ_INLINE TwoPart LnOfModulus() const {
    return Scale(Ln(SumOfLikeSigns(excess, TwoPart(1.0)), excess), 0.5);
  }
};

NUVAQ_INLINE ArcExponential ExponentialOfAcosh(F64x8 x, F64x8 y) {
  // sqrt(z^2 - 1) = p + iq: the larger part from its modulus, the smaller from pq = xy. `half` is
  // the half of p^2 - q^2 = x^2 - y^2 - 1.
  const TwoPart x2 = ExactProduct(x, x);
  const TwoPart y2 = ExactProduct(y, y);
  const TwoPart x2_1 = ExactSum(x2.value, F64x8(-1.0));
  const TwoPart d = ExactSum(x2_1.value, -y2.value);
  const TwoPart half =
      Scale(OrderedSum(d.value, (x2.error - y2.error) + (x2_1.error + d.error)), 0.5);
  const TwoPart xy = ExactProduct(x, y);
  const TwoPart modulus = Sqrt(SumOfLikeSigns(half * half, xy * xy));
  const TwoPart larger = Sqrt(SumOfLikeSigns(modulus, FlipSign(half, Bits(half.value))));
  const TwoPart smaller = xy / larger;

  const Lanes8 steep = IsNegative(half.value);
  const TwoPart first = SumOfLikeSigns(larger, Select(steep, y, x));
  const TwoPart second = SumOfLikeSigns(smaller, Select(steep, x, y));

  // |w|^2 - 1 = 2 |w|^2 p/(x + p) = 2 |w|^2 y/(y + q) loses nothing where |w| is nearly 1.
  const TwoPart ratio = Select(steep, y, larger) / first;
  const TwoPart w2 = SumOfLikeSigns(first * first, second * second);
  return {Select(steep, second, first), Select(steep, first, second), Scale(w2 * ratio, 2.0)};
}

// The same for the parts of every finite number. Far out 2z takes the place of w.
struct ScaledAcosh {
  ScaledParts z;
  ArcExponential w;
  Lanes8 far;

  explicit NUVAQ_INLINE ScaledAcosh(C64x8 parts)
      : z(parts), w(ExponentialOfAcosh(z.re, z.im)), far(0.0 < z.exponent) {
    const TwoPart excess = SquaredModulus({z.re, z.im}) - TwoPart(1.0);
    w = {Select(far, z.re, w.re), Select(far, z.im, w.im), Select(far, excess, w.excess)};
  }

  NUVAQ_INLINE F64x8 Magnitude(LeftLanes& rest) const {
    const F64x8 n = Select(far, z.exponent + 1.0, 0.0);
    const TwoPart ln = w.LnOfModulus() + ExactSum(n * kLn2High, n * kLn2Low);
    return RoundScaled(ln, Lift(static_cast<Lanes8>(~far & (z.re < 1.0))), ln.value * kArcError,
                       rest);
  }
  // The angle of w, with its real part's sign from x.
  NUVAQ_INLINE F64x8 Angle(F64x8 x, LeftLanes& rest) const {
    const TwoPart angle = nuvaq::Angle(w.im, FlipSign(w.re, Bits(x)));
    const F64x8 lift = Select(IsNegative(x), 0.0, Lift(far | (1.0 < z.re)));
    return RoundScaled(angle, lift, angle.value * kArcError, rest);
  }
  // What that angle lacks to the right one.
  NUVAQ_INLINE F64x8 Complement(LeftLanes& rest) const {
    const TwoPart angle = nuvaq::Angle(w.re, w.im);
    return RoundScaled(angle, z.re_lift, angle.value * kArcError, rest);
  }

 private:
  // Of z next to the real axis the magnitude is proportional to the imaginary part between the foci
  // -1 and 1, the angle beyond them, and both to its root next to a focus.
  NUVAQ_INLINE F64x8 Lift(Lanes8 proportional) const {
    const F64x8 of_root = Select(~far & (z.re == 1.0), 0.5 * z.im_lift, 0.0);
    return Select(proportional, z.im_lift, of_root);
  }
};

NUVAQ_INLINE F64x8 RoundArc(TwoPart x, LeftLanes& rest) {
  return Round(x, x.value * kArcError, rest);
}

// atanh z = ln(1 + 4x / |1 - z|^2) / 4 + i arg(1 - |z|^2 + 2iy) / 2, for z = x + iy in the first
// quadrant, not rounded yet.
struct AtanhParts {
  TwoPart re;
  TwoPart im;
  F64x8 re_bound;
  F64x8 im_bound;

  NUVAQ_INLINE AtanhParts(F64x8 x, F64x8 y) {
    const TwoPart y2 = ExactProduct(y, y);
    const TwoPart to_right = ExactSum(x, F64x8(-1.0));
    const TwoPart excess = TwoPart(4.0 * x) / SumOfLikeSigns(to_right * to_right, y2);
    re = Scale(Ln(SumOfLikeSigns(excess, TwoPart(1.0)), excess), 0.25);
    // The errors of the scalar function add up to 5 * 2^-64 of this part, those here to
    // 0.5 * 2^-64. But from an excess of 0.03 on, its own roundings aside, it takes the logarithm
    // of |1 + z|^2 / |1 - z|^2, and five roundings of that show in full.
    re_bound =
        Select(excess.value <= 0.029, re.value * 0x1.6p-62, Fma(re.value, 0x1.8p-64, 0x1.4p-64));

    const TwoPart x2 = ExactProduct(x, x);
    const TwoPart inside = (ExactSum(F64x8(1.0), -x2.value) - x2.error) - y2;
    const F64x8 twice_y = y + y;
    im = Scale(Angle(twice_y, inside), 0.5);
    // It rounds |z|^2 too, by up to 3 * 2^-64 of the larger of 1 and |z|^2, which turns the angle.
    // Near the unit circle it doesn't go by |z|^2.
    const F64x8 distance2 = Fma(twice_y, twice_y, inside.value * inside.value);
    const F64x8 turned = Fma(twice_y, Abs(inside.value), twice_y) * ReciprocalEstimate(distance2);
    im_bound =
        Fma(im.value, 0x1.cp-63, Select(Abs(inside.value) <= 0.029, 0.0, turned * 0x1.8p-64));
  }
};

// ---- The functions, as steps_loop.h asks for them ----

// Numbers with parts below `kLeast` are on the rim.
template <const double& kLeast>
struct InverseSteps {
  static NUVAQ_INLINE Lanes8 IsModerate(C64x8 z) {
    // The fourth powers of the parts must be in range.
    return HasPartsWithin(z, kLeast, 0x1p250, 0x1p-400);
  }
  static NUVAQ_INLINE Lanes8 IsOnRim(C64x8 z) {
    return static_cast<Lanes8>(~HasPartsWithin(z, kLeast, kInfinity));
  }
};
inline constexpr double kLeastOfAcos = 0x1p-60;  // the real part of a smaller one's is pi/2
inline constexpr double kLeastOfAsin = 0x1p-28;  // a smaller one is its own, or its own arc tangent

struct AcoshSteps : InverseSteps<kLeastOfAcos> {
  static constexpr auto kRoutine = ComplexAcosh;

  static NUVAQ_INLINE C64x8 Moderate(C64x8 z, LeftLanes& rest) {
    const ArcExponential w = ExponentialOfAcosh(Abs(z.re), Abs(z.im));
    const TwoPart angle = Angle(w.im, FlipSign(w.re, Bits(z.re)));
    return {RoundArc(w.LnOfModulus(), rest), WithSignOf(z.im, RoundArc(angle, rest))};
  }
  static NUVAQ_INLINE C64x8 Finite(C64x8 z, LeftLanes& rest) {
    const ScaledAcosh acosh(z);
    return {acosh.Magnitude(rest), WithSignOf(z.im, acosh.Angle(z.re, rest))};
  }
  static NUVAQ_INLINE C64x8 OnRim(C64x8 z) {
    const Lanes8 infinite = HasInfinity(z), nan = Unordered(z.re, z.im);
    const F64x8 finite = Select(nan, NanOf(z.re, z.im), Abs(z.im));
    return {Select(infinite, kInfinity, finite),
            Select(nan, NanOf(z.im, z.re), WithSignOf(z.im, AngleOnRim(z)))};
  }

  // Without NaNs.
  static NUVAQ_INLINE F64x8 AngleOnRim(C64x8 z) {
    const Lanes8 left = IsNegative(z.re), flat = IsInfinite(z.re), steep = IsInfinite(z.im);
    const F64x8 level = Select(left, kPi, 0.0);
    const F64x8 diagonal = Select(left, kThreeQuarterPi, kQuarterPi);
    return Select(flat, Select(steep, diagonal, level), kHalfPi);
  }
};

struct AcosSteps : InverseSteps<kLeastOfAcos> {
  static constexpr auto kRoutine = ComplexAcos;

  static NUVAQ_INLINE C64x8 Moderate(C64x8 z, LeftLanes& rest) {
    return Turned(z, AcoshSteps::Moderate(z, rest));
  }
  static NUVAQ_INLINE C64x8 Finite(C64x8 z, LeftLanes& rest) {
    return Turned(z, AcoshSteps::Finite(z, rest));
  }
  static NUVAQ_INLINE C64x8 OnRim(C64x8 z) {
    const Lanes8 infinite = HasInfinity(z), nan = Unordered(z.re, z.im);
    const Lanes8 upright = IsZero(z.re);
    const F64x8 im_nan = NanOf(z.im, z.re);
    const F64x8 im = Select(nan, Select(upright, -im_nan, im_nan), -z.im);
    const F64x8 infinity = Select(IsNan(z.im), kInfinity, WithSignOf(-z.im, kInfinity));
    return {Select(nan & ~upright, NanOf(z.re, z.im), AcoshSteps::AngleOnRim(z)),
            Select(infinite, infinity, im)};
  }

 private:
  static NUVAQ_INLINE C64x8 Turned(C64x8 z, C64x8 acosh) {
    return {Abs(acosh.im), WithSignOf(-z.im, acosh.re)};
  }
};

// The modulus is that of acosh(iz), the angle the one to its right angle.
struct AsinhSteps : InverseSteps<kLeastOfAsin> {
  static constexpr auto kRoutine = ComplexAsinh;

  static NUVAQ_INLINE C64x8 Moderate(C64x8 z, LeftLanes& rest) {
    const ArcExponential w = ExponentialOfAcosh(Abs(z.im), Abs(z.re));
    return {WithSignOf(z.re, RoundArc(w.LnOfModulus(), rest)),
            WithSignOf(z.im, RoundArc(Angle(w.re, w.im), rest))};
  }
  static NUVAQ_INLINE C64x8 Finite(C64x8 z, LeftLanes& rest) {
    const ScaledAcosh acosh({z.im, z.re});
    return {WithSignOf(z.re, acosh.Magnitude(rest)), WithSignOf(z.im, acosh.Complement(rest))};
  }
  static NUVAQ_INLINE C64x8 OnRim(C64x8 z) {
    const Lanes8 flat = IsInfinite(z.re), steep = IsInfinite(z.im), infinite = flat | steep;
    const Lanes8 nan = Unordered(z.re, z.im);
    const F64x8 infinity = Select(IsNan(z.re), kInfinity, WithSignOf(z.re, kInfinity));
    const F64x8 angle = WithSignOf(z.im, Select(steep, Select(flat, kQuarterPi, kHalfPi), 0.0));
    return {Select(infinite, infinity, Select(nan, NanOf(z.re, z.im), z.re)),
            Select(nan & ~IsZero(z.im), NanOf(z.im, z.re), Select(infinite, angle, z.im))};
  }
};

struct AtanhSteps : InverseSteps<kLeastOfAsin> {
  static constexpr auto kRoutine = ComplexAtanh;

  static NUVAQ_INLINE C64x8 Moderate(C64x8 z, LeftLanes& rest) {
    const AtanhParts atanh(Abs(z.re), Abs(z.im));
    return {WithSignOf(z.re, Round(atanh.re, atanh.re_bound, rest)),
            WithSignOf(z.im, Round(atanh.im, atanh.im_bound, rest))};
  }
  static NUVAQ_INLINE C64x8 Finite(C64x8 z, LeftLanes& rest) {
    const ScaledParts s(z);
    AtanhParts atanh(s.re, s.im);
    // Far out atanh z = x / |z|^2 + i pi/2.
    const Lanes8 far = 0.0 < s.exponent, near = static_cast<Lanes8>(~far);
    atanh.re = Select(far, TwoPart(s.re) / SquaredModulus({s.re, s.im}), atanh.re);
    atanh.re_bound = Select(far, atanh.re.value * 0x1.6p-62, atanh.re_bound);
    const F64x8 re = RoundScaled(atanh.re, s.re_lift - s.exponent, atanh.re_bound, rest);
    // Next to the real axis the imaginary part is proportional to that of z between -1 and 1. Next
    // to these themselves the real part depends on how near.
    const F64x8 lift = Select(near & (s.re < 1.0), s.im_lift, 0.0);
    rest |= static_cast<Lanes8>(near & (s.re == 1.0) & ~(s.im_lift == 0.0));
    const F64x8 im = RoundScaled(atanh.im, lift, atanh.im_bound, rest);
    return {WithSignOf(z.re, re), WithSignOf(z.im, Select(far, kHalfPi, im))};
  }
  static NUVAQ_INLINE C64x8 OnRim(C64x8 z) {
    const Lanes8 steep = IsInfinite(z.im), infinite = IsInfinite(z.re) | steep;
    const Lanes8 nan = Unordered(z.re, z.im);
    const F64x8 zero = Select(IsNan(z.re), 0.0, WithSignOf(z.re, 0.0));
    const F64x8 re = Select(nan & ~IsZero(z.re), NanOf(z.re, z.im), z.re);
    const F64x8 im = Select(infinite, WithSignOf(z.im, kHalfPi), z.im);
    return {Select(infinite, zero, re), Select(nan & ~steep, NanOf(z.im, z.re), im)};
  }
};

// -i f(iz). NaNs keep their signs.
template <class Steps, auto kScalar>
struct AlongImaginaryAxisSteps : InverseSteps<kLeastOfAsin> {
  static constexpr auto kRoutine = kScalar;

  static NUVAQ_INLINE C64x8 Moderate(C64x8 z, LeftLanes& rest) {
    const C64x8 y = Steps::Moderate({-z.im, z.re}, rest);
    return {y.im, -y.re};
  }
  static NUVAQ_INLINE C64x8 Finite(C64x8 z, LeftLanes& rest) {
    const C64x8 y = Steps::Finite({-z.im, z.re}, rest);
    return {y.im, -y.re};
  }
  static NUVAQ_INLINE C64x8 OnRim(C64x8 z) {
    const C64x8 y = Steps::OnRim({MinusNumber(z.im), z.re});
    return {y.im, MinusNumber(y.re)};
  }

 private:
  static NUVAQ_INLINE F64x8 MinusNumber(F64x8 x) { return Select(IsNan(x), x, -x); }
};
using AsinSteps = AlongImaginaryAxisSteps<AsinhSteps, ComplexAsin>;
using AtanSteps = AlongImaginaryAxisSteps<AtanhSteps, ComplexAtan>;

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_ARCS_H_
