// Vector methods (steps_loop.h) of the complex hyperbolic functions, and of the trigonometric ones,
// which are the same of iz.
#ifndef NUVAQ_COMPLEX_VECTOR_SINH_H_
#define NUVAQ_COMPLEX_VECTOR_SINH_H_

#include <bit>
#include <concepts>

#include "complex/scalar/complex.h"
#include "complex/vector/exp.h"
#include "complex/vector/scaled.h"
#include "complex/vector/sincos.h"
#include "complex/vector/steps_loop.h"
#include "complex/vector/two_part.h"

namespace nuvaq {

// sinh x and cosh x divided by 2^exponent.
struct SinhCosh {
  SinCosPair value;
  F64x8 exponent;

  // Beyond 2^12 its value there does as well. A NaN stays one.
  explicit NUVAQ_INLINE SinhCosh(F64x8 x) {
    // At 2^12 both functions are about 2^5908, so even beside a sine of 2^-1074 the product
    // overflows, and tanh is long 1.
    const ExponentInSteps steps(Min(0x1p12, Abs(x)));
    const TwoPart up = steps.Power(), down = steps.Inverse();
    // Taking Abs(x) first keeps down from exceeding up, the order that OrderedSum needs. The sums
    // leave out the halving of (e^a -+ e^-a)/2, which the exponent makes up for below.
    const TwoPart sinh = OrderedSum(up.value, -down.value);
    const TwoPart cosh = OrderedSum(up.value, down.value);
    value =
        Advance<Curve::kHyperbola>({OrderedSum(sinh.value, sinh.error + (up.error - down.error)),
                                    OrderedSum(cosh.value, cosh.error + (up.error + down.error))},
                                   steps.Rest());
    // All of this was found for |x|. As sinh is odd and cosh even, only sinh takes the sign of x
    // back.
    value.sin = FlipSign(value.sin, Bits(x));
    exponent = steps.Exponent() - 1.0;
  }
};

// The factors of sinh(x + iy) and cosh(x + iy) for numbers whose products, and the errors of these
// products, are normal.
struct ModerateFactors {
  SinhCosh hyperbolic;
  SinCosPair circular;
  // Value hands these to Round, which ignores them here. They let one Value serve both kinds of
  // factors.
  F64x8 x, y;

  NUVAQ_INLINE ModerateFactors(C64x8 z, LeftLanes& rest)
      : hyperbolic(z.re), circular(SinCos<ReduceModerate>(z.im, rest)), x(z.re), y(z.im) {}

  // product 2^exponent; `bound` is relative.
  static NUVAQ_INLINE F64x8 Round(TwoPart product, F64x8 exponent, double bound, LeftLanes& rest,
                                  std::same_as<F64x8> auto...) {
    // Rounding before scaling is right only while the scaled result is normal and finite, which
    // the bounds in IsModerate ensure.
    return TimesPowerOfTwo(RoundSigned(product, bound, rest), exponent);
  }
};

// The same for all finite numbers.
struct AllFactors {
  // These must stay declared before the factors, which are initialized from their values. For x =
  // 2^-500 the value is 2^-100 and the exponent -400: sinh gives about 2^-100, and Round brings
  // back the 2^-400.
  Lifted x, y;
  SinhCosh hyperbolic;
  SinCosPair circular;

  NUVAQ_INLINE AllFactors(C64x8 z, LeftLanes& rest)
      : x(z.re), y(z.im), hyperbolic(x.value), circular(SinCos<ReduceAny>(y.value, rest)) {}

  // Adds the exponents of the parts that the product is proportional to.
  static NUVAQ_INLINE F64x8 Round(TwoPart product, F64x8 exponent, double bound, LeftLanes& rest,
                                  std::same_as<Lifted> auto... part) {
    ((exponent = exponent + part.exponent), ...);
    // Unlike the moderate factors, these can lead to a subnormal result, so the scaling has to be
    // part of the rounding, lest it round twice.
    return RoundSignedScaled(product, exponent, bound, rest);
  }
};

// This is 4.5 * 2^-63, relative to the quotient.
constexpr double kTanhError = 0x1.2p-61;  // 4 * 2^-63 for the scalar function

// Function::Value makes a function of its factors.
template <class Function>
struct StepsOfFactors {
  static constexpr bool kMindsNoLanes = true;

  static NUVAQ_INLINE C64x8 Moderate(C64x8 z, LeftLanes& rest) {
    return Function::Value(ModerateFactors(z, rest), rest);
  }
  static NUVAQ_INLINE C64x8 Finite(C64x8 z, LeftLanes& rest) {
    return Function::Value(AllFactors(z, rest), rest);
  }

 protected:
  // An infinite x needs no method of its own.
  static NUVAQ_INLINE Lanes8 HasParts(C64x8 z, double greatest_x, double least) {
    // SinhCosh takes an infinite x as 2^12, from which scaling gives the infinity, or the 1 of
    // tanh. A NaN fails both comparisons. Zeros pass, since the lower bound concerns nonzero parts
    // only.
    const Lanes8 moderate_x = (Abs(z.re) <= greatest_x) | IsInfinite(z.re);
    return static_cast<Lanes8>(moderate_x & (Abs(z.im) <= kModerateAngle) &
                               ~(IsNonzeroBelow(z.re, least) | IsNonzeroBelow(z.im, least)));
  }
  // Numbers that are their own sines and tangents.
  static NUVAQ_INLINE Lanes8 IsTiny(C64x8 z) {
    // Compared as integers, infinities and NaNs lie above every finite number and drop out. The
    // next term of the series, z^3/6 or z^3/3, changes neither part by more than 2^-56 of itself,
    // less than half a unit in the last place.
    return Max(Bits(Abs(z.re)), Bits(Abs(z.im))) < std::bit_cast<uint64_t>(0x1p-28);
  }
};

struct SinhSteps : StepsOfFactors<SinhSteps> {
  static constexpr auto kRoutine = ComplexSinh;
  static constexpr bool kOdd = true;
  // What TurnedSteps::OnRim puts in place of a negated NaN.
  static NUVAQ_INLINE F64x8 TurnedNan(F64x8 nan) { return Abs(nan); }

  // sinh(x + iy) = sinh x cos y + i cosh x sin y. For tiny parts the first product is proportional
  // to x and the second to y, so each passes just that one to Round.
  static NUVAQ_INLINE C64x8 Value(const auto& f, LeftLanes& rest) {
    const auto& [h, exponent] = f.hyperbolic;
    const SinCosPair& c = f.circular;
    return {f.Round(h.sin * c.cos, exponent, kProductError, rest, f.x),
            f.Round(h.cos * c.sin, exponent, kProductError, rest, f.y)};
  }

  // cosh 709 is just below 2^1022, so nothing overflows. Tiny lanes are left out because they
  // belong to OnRim.
  static NUVAQ_INLINE Lanes8 IsModerate(C64x8 z) { return HasParts(z, 709, 0x1p-450) & ~IsTiny(z); }
  static NUVAQ_INLINE Lanes8 IsOnRim(C64x8 z) { return HasNoValue(z) | IsTiny(z); }
  // Tiny numbers come back unchanged. Zeros and infinities of x outlast an angle without a sine,
  // and a zero y outlasts a NaN in x: NaN + 0i gives NaN + 0i.
  static NUVAQ_INLINE C64x8 OnRim(C64x8 z) {
    const auto [x, y] = z;
    const Lanes8 nan_x = IsNan(x), no_angle = NotFinite(y);
    const F64x8 sine = NanOfAngle(y);
    return {Select(no_angle & IsNonzeroFinite(x), sine, Select(nan_x, x + x, x)),
            Select(no_angle, sine, Select(nan_x & ~IsZero(y), x + x, y))};
  }
};

struct CoshSteps : StepsOfFactors<CoshSteps> {
  static constexpr auto kRoutine = ComplexCosh;
  static constexpr bool kOdd = false;
  static NUVAQ_INLINE F64x8 TurnedNan(F64x8 nan) { return Abs(nan); }

  // cosh(x + iy) = cosh x cos y + i sinh x sin y. The real part tends to 1 for tiny parts and
  // takes no exponent back; the imaginary one is near xy and takes both.
  static NUVAQ_INLINE C64x8 Value(const auto& f, LeftLanes& rest) {
    const auto& [h, exponent] = f.hyperbolic;
    const SinCosPair& c = f.circular;
    return {f.Round(h.cos * c.cos, exponent, kProductError, rest),
            f.Round(h.sin * c.sin, exponent, kProductError, rest, f.x, f.y)};
  }

  // With both parts at 2^-450 the imaginary part is about 2^-900, and the error of that product is
  // still normal.
  static NUVAQ_INLINE Lanes8 IsModerate(C64x8 z) { return HasParts(z, 709, 0x1p-450); }
  static NUVAQ_INLINE Lanes8 IsOnRim(C64x8 z) { return HasNoValue(z); }
  // For x = -0 and y = +inf the real part is a NaN and the imaginary one -0. An infinite x beside
  // a NaN gives +inf and a NaN.
  static NUVAQ_INLINE C64x8 OnRim(C64x8 z) {
    const auto [x, y] = z;
    const Lanes8 nan_x = IsNan(x);
    const F64x8 cosine = NanOfAngle(y);
    // Nothing is left of an angle but its sign, if x is a zero.
    const F64x8 zero = Select(IsInfinite(y), AsFloat((Bits(x) ^ Bits(y)) & kSignBit64), -x);
    return {Select(nan_x, x + x, Select(IsInfinite(x), Abs(x), cosine)),
            Select(NotFinite(y), Select(IsZero(x), zero, cosine), Select(IsZero(y), y, x + x))};
  }
};

struct TanhSteps : StepsOfFactors<TanhSteps> {
  static constexpr auto kRoutine = ComplexTanh;
  static constexpr bool kOdd = true;
  static NUVAQ_INLINE F64x8 TurnedNan(F64x8 nan) { return nan; }

  // tanh(x + iy) = (sinh x cosh x + i sin y cos y) / (sinh^2 x + cos^2 y). Numerator and divisor
  // are divided by 4^exponent. In the real part this cancels; the sines and cosines lack it, so
  // cos^2 y and the imaginary part are multiplied by 2^scale.
  static NUVAQ_INLINE C64x8 Value(const auto& f, LeftLanes& rest) {
    const auto& [h, exponent] = f.hyperbolic;
    const SinCosPair& c = f.circular;
    const F64x8 scale = -2.0 * exponent;
    const TwoPart divisor = TimesPowerOfTwo(c.cos * c.cos, scale) + h.sin * h.sin;
    return {f.Round(h.sin * h.cos / divisor, 0.0, kTanhError, rest, f.x),
            f.Round(c.sin * c.cos / divisor, scale, kTanhError, rest, f.y)};
  }
  // Hides the method of the base, for TanSteps as well.
  static NUVAQ_INLINE C64x8 Finite(C64x8 z, LeftLanes& rest) {
    C64x8 tanh = StepsOfFactors::Finite(z, rest);
    // The scalar function lets the caller's rounding mode see how near to 1 this is.
    const Lanes8 far = (512.0 <= Abs(z.re)) & ~IsInfinite(z.re) & ~IsZero(z.im) & ~rest.lanes;
    // Here tanh x is within about 2^-1476 of 1 or -1. Other lanes add to a plain 1, and their sums
    // are dropped.
    if (far != 0) {
      const WithFlags<F64x8> one(Select(far, tanh.re, 1.0)), rest_of_one(-0x1p-1022);
      tanh.re = Select(far, (one + rest_of_one).lanes, tanh.re);
    }
    return tanh;
  }

  // At x = 200 and y = 2^-200 the imaginary part is about 4 * 2^-200 * e^-400, or 2^-775, far from
  // subnormal.
  static NUVAQ_INLINE Lanes8 IsModerate(C64x8 z) { return HasParts(z, 200, 0x1p-200) & ~IsTiny(z); }
  static NUVAQ_INLINE Lanes8 IsOnRim(C64x8 z) { return HasNoValue(z) | IsTiny(z); }
  // An infinite x decides first: 1 with its sign, and a zero with the sign of y, or +0 for a NaN.
  // Otherwise an angle that isn't finite makes both parts NaNs, even beside x = 0.
  static NUVAQ_INLINE C64x8 OnRim(C64x8 z) {
    const auto [x, y] = z;
    const Lanes8 nan_x = IsNan(x), nan_y = IsNan(y), flat = IsInfinite(x);
    const F64x8 nan = NanOfAngle(y);
    return {Select(flat, WithSignOf(x, 1.0), Select(nan_x, x + x, Select(NotFinite(y), nan, x))),
            Select(flat, Select(nan_y, 0.0, WithSignOf(y, 0.0)),
                   Select(nan_x & ~nan_y & ~IsZero(y), x + x, Select(NotFinite(y), nan, y)))};
  }
};

// f(z) = F(iz), or -i F(iz) for an odd F.
template <class F, auto kScalar>
struct TurnedSteps {
  static constexpr bool kMindsNoLanes = true;
  static constexpr auto kRoutine = kScalar;

  static NUVAQ_INLINE C64x8 Moderate(C64x8 z, LeftLanes& rest) {
    return Back(F::Moderate(Turned(z), rest));
  }
  static NUVAQ_INLINE C64x8 Finite(C64x8 z, LeftLanes& rest) {
    return Back(F::Finite(Turned(z), rest));
  }
  // Being asked about iz, F applies its limit on x to the imaginary part of z, and the one on the
  // angle to the real part.
  static NUVAQ_INLINE Lanes8 IsModerate(C64x8 z) { return F::IsModerate(Turned(z)); }
  static NUVAQ_INLINE Lanes8 IsOnRim(C64x8 z) { return F::IsOnRim(Turned(z)); }
  static NUVAQ_INLINE C64x8 OnRim(C64x8 z) {
    // A plain minus would flip the sign bit of a NaN, too.
    const auto minus = [](F64x8 x) { return Select(IsNan(x), F::TurnedNan(x), -x); };
    const C64x8 y = F::OnRim({minus(z.im), z.re});
    return F::kOdd ? C64x8{y.im, minus(y.re)} : y;
  }

 private:
  static NUVAQ_INLINE C64x8 Turned(C64x8 z) { return {-z.im, z.re}; }
  // For z = 1 + 2i, sinh(-2 + i) = -sinh 2 cos 1 + i cosh 2 sin 1 becomes cosh 2 sin 1 + i sinh 2
  // cos 1, which is sin z.
  static NUVAQ_INLINE C64x8 Back(C64x8 y) { return F::kOdd ? C64x8{y.im, -y.re} : y; }
};
using SinSteps = TurnedSteps<SinhSteps, ComplexSin>;
using CosSteps = TurnedSteps<CoshSteps, ComplexCos>;
using TanSteps = TurnedSteps<TanhSteps, ComplexTan>;

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_SINH_H_
