// The exponential in two parts, and the vector method of the complex one.
#ifndef NUVAQ_COMPLEX_VECTOR_EXP_H_
#define NUVAQ_COMPLEX_VECTOR_EXP_H_

#include "complex/extended/exp2_table.h"
#include "complex/vector/scaled.h"
#include "complex/vector/sincos.h"
#include "complex/vector/two_part.h"

namespace nuvaq {

// x = n ln2/256 + r and n = 256 m + k, |k| <= 128, for |x| <= 2^12.
class ExponentInSteps {
 public:
  explicit NUVAQ_INLINE ExponentInSteps(F64x8 x) : n_(Nearest(x * kExpStepsPerUnit)) {
    const F64x8 high = Fnma(n_.value, kExpStepHigh, x);  // exact
    rest_.value = Fnma(n_.value, kExpStepLow, high);
    rest_.error = Fnma(n_.value, kExpStepLow, high - rest_.value);
  }

  NUVAQ_INLINE TwoPart Rest() const { return rest_; }
  NUVAQ_INLINE F64x8 Exponent() const {  // m
    return RoundToIntegral<kDown>(Fma(n_.value, 0x1p-8, 0.5));
  }

  // 2^(n/256) and its inverse, both divided by 2^m; the high parts have 32 bits.
  NUVAQ_INLINE TwoPart Power() const { return Entry(n_.bits); }
  NUVAQ_INLINE TwoPart Inverse() const {
    const F64x8 exponent = Fnma(n_.value, 0x1p-8, 0.5) - Exponent();
    return TimesPowerOfTwo(Entry(U64x8(0) - n_.bits), exponent);
  }

 private:
  // The table begins with k = -128.
  static NUVAQ_INLINE TwoPart Entry(U64x8 n) {
    return Entries(&kExp2Table[0].head, (n + 128) & 255);
  }

  NearestInteger n_;
  TwoPart rest_;
};

// The functions that grow without bounds have an exponent by itself: products with their values,
// rounded, are multiplied by its power of two, which may overflow.
struct Exponential {
  TwoPart value;
  F64x8 exponent;

  // e^x for |x| <= 2^12.
  explicit NUVAQ_INLINE Exponential(F64x8 x) {
    const ExponentInSteps steps(x);
    const TwoPart a = steps.Power(), r = steps.Rest();
    // e^r = 1 + r.value + rest
    const F64x8 series =
        Fma(Fma(Fma(Fma(1 / 720., r.value, 1 / 120.), r.value, 1 / 24.), r.value, 1 / 6.), r.value,
            0.5);
    const F64x8 rest = Fma(series, r.value * r.value, r.error);
    const TwoPart step = ExactProduct(a.value, r.value);
    const TwoPart sum = OrderedSum(a.value, step.value);
    value = {sum.value,
             (sum.error + step.error) + Fma(a.value, rest, Fma(a.error, r.value + rest, a.error))};
    exponent = steps.Exponent();
  }
};

// x rounded, a zero keeping its sign. `bound` is relative.
NUVAQ_INLINE F64x8 RoundSigned(TwoPart x, double bound, LeftLanes& rest) {
  return WithSignOf(x.value, Round(x, x.value * bound, rest));
}

// The scalar function is within 1.51 * 2^-63, this one within 2^-65.
constexpr double kProductError = 0x1.cp-63;

NUVAQ_INLINE F64x8 RoundProduct(TwoPart x, F64x8 exponent, LeftLanes& rest) {
  return TimesPowerOfTwo(RoundSigned(x, kProductError, rest), exponent);
}

// Where e^z and the functions made of it have nothing to compute: x is a NaN or y no angle.
NUVAQ_INLINE Lanes8 HasNoValue(C64x8 z) {
  return static_cast<Lanes8>(IsNan(z.re) | NotFinite(z.im));
}
// The sine of an infinity or a NaN.
NUVAQ_INLINE F64x8 NanOfAngle(F64x8 y) { return Select(IsInfinite(y), __builtin_nan(""), y + y); }

// The exponential in steps (steps_loop.h), for functions that go through it.
struct ExpSteps {
  // For -200 <= x <= 709 and angles y up to 2^32 but, zeros aside, not below 2^-450: products of
  // the factors, and the errors of these products, are normal.
  static NUVAQ_INLINE C64x8 Moderate(C64x8 z, LeftLanes& rest) {
    const Exponential modulus(z.re);
    const SinCosPair angle = SinCos<ReduceModerate>(z.im, rest);
    return {RoundProduct(modulus.value * angle.cos, modulus.exponent, rest),
            RoundProduct(modulus.value * angle.sin, modulus.exponent, rest)};
  }

  static NUVAQ_INLINE C64x8 Finite(C64x8 z, LeftLanes& rest) {
    // Beyond 2^12 its values there do as well: infinities and zeros.
    const Exponential modulus(Min(0x1p12, Max(-0x1p12, z.re)));
    const Lifted y(z.im);
    const SinCosPair angle = SinCos<ReduceAny>(y.value, rest);
    // The scalar function multiplies this sine by 1 under the caller's settings for subnormal
    // numbers.
    rest |= HoldsSubnormal(z.im) & IsZero(z.re);
    return {RoundSignedScaled(modulus.value * angle.cos, modulus.exponent, kProductError, rest),
            RoundSignedScaled(modulus.value * angle.sin, modulus.exponent + y.exponent,
                              kProductError, rest)};
  }

  static NUVAQ_INLINE Lanes8 IsOnRim(C64x8 z) { return HasNoValue(z); }
  static NUVAQ_INLINE C64x8 OnRim(C64x8 z) {
    const auto [x, y] = z;
    const Lanes8 nan_x = IsNan(x), infinite_x = IsInfinite(x);
    const F64x8 nan = Select(nan_x, x + x, -0.0 * y);
    const F64x8 sine = NanOfAngle(y);
    // A modulus of zero hides that there is no angle.
    const F64x8 zero = Select(y == -kInfinity, -0.0, 0.0);
    return {
        Select(infinite_x, Max(x, 0.0), nan),
        Select(infinite_x, Select(IsNegative(x), zero, sine), Select(nan_x & IsZero(y), y, nan))};
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_EXP_H_
