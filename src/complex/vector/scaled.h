// What vector methods in two parts need for operands of every size and kind: their products must
// neither overflow nor lose bits.
#ifndef NUVAQ_COMPLEX_VECTOR_SCALED_H_
#define NUVAQ_COMPLEX_VECTOR_SCALED_H_

#include "complex/vector/lane_classes.h"
#include "complex/vector/two_part.h"
#include "frame/batch.h"
#include "frame/fp_environment.h"

namespace nuvaq {

constexpr double kInfinity = __builtin_inf();

// The first of the two that is a NaN, quiet.
NUVAQ_INLINE F64x8 NanOf(F64x8 a, F64x8 b) {
  const F64x8 nan = Select(IsNan(a), a, b);
  return nan + nan;
}

// The lanes in which the larger part is at least `least` and below `end`, and the smaller one a
// zero or at least `least_part`.
NUVAQ_INLINE Lanes8 HasPartsWithin(C64x8 z, double least, double end, double least_part = 0) {
  const U64x8 x = Bits(Abs(z.re)), y = Bits(Abs(z.im));
  const Lanes8 within = IsWithin(AsFloat(Max(x, y)), least, end);
  if (least_part == 0) return within;
  return static_cast<Lanes8>(within & ~IsWithin(AsFloat(Min(x, y)), 0x1p-1074, least_part));
}

// For an exact subnormal result, which raises nothing by itself.
NUVAQ_INLINE void SignalSubnormal(auto lanes, auto y) {
  if (lanes & (HoldsSubnormal(y.re) | HoldsSubnormal(y.im))) SignalInexact();
}

// |x| = value 2^shift, the value being normal or a zero.
struct Normalized {
  F64x8 value;
  F64x8 shift;
  F64x8 exponent;  // floor(log2 |x|), -inf for a zero

  explicit NUVAQ_INLINE Normalized(F64x8 x) {
    const Lanes8 subnormal = HoldsSubnormal(x);
    const F64x8 beyond_one = AsFloat(Bits(Abs(x)) | Bits(F64x8(1.0))) - 1.0;
    value = Select(subnormal, beyond_one, Abs(x));
    shift = Select(subnormal, -1022.0, 0.0);
    exponent = Exponent(value) + shift;
  }
};

// x = value 2^exponent, |value| >= 2^-100 but for a zero: functions that are proportional to a tiny
// x are found from `value`.
struct Lifted {
  F64x8 value;
  F64x8 exponent;

  explicit NUVAQ_INLINE Lifted(F64x8 x) : value(x), exponent(0.0) {
    const Normalized normal(x);
    const Lanes8 tiny = (normal.exponent < -100.0) & ~IsZero(x);
    if (tiny == 0) return;
    const F64x8 lift = normal.exponent + 100.0;
    value = Select(tiny, WithSignOf(x, TimesPowerOfTwo(normal.value, normal.shift - lift)), x);
    exponent = Select(tiny, lift, 0.0);
  }
};

// The parts of z without their signs:
//
//   |re z| = re 2^(exponent + re_lift),  |im z| = im 2^(exponent + im_lift)
//
// `exponent` is even, and 0 for a moderate z. A part so small beside the other one that functions
// of it are constant or a power has been lifted to 2^-250 of that, by an even exponent, too.
struct ScaledParts {
  F64x8 re;
  F64x8 im;
  F64x8 re_lift;
  F64x8 im_lift;
  F64x8 exponent;

  // For finite parts, not both zero.
  explicit NUVAQ_INLINE ScaledParts(C64x8 z) {
    const Normalized x(z.re), y(z.im);
    const F64x8 larger = Max(x.exponent, y.exponent);
    exponent = Select(Abs(larger) < 100.0, 0.0, Even(larger));
    re_lift = Lift(x, exponent);
    im_lift = Lift(y, exponent);
    re = TimesPowerOfTwo(x.value, x.shift - exponent - re_lift);
    im = TimesPowerOfTwo(y.value, y.shift - exponent - im_lift);
  }

 private:
  static NUVAQ_INLINE F64x8 Even(F64x8 n) { return 2.0 * RoundToIntegral<kDown>(0.5 * n); }

  // What brings a part far below 2^common near 2^(common - 250).
  static NUVAQ_INLINE F64x8 Lift(const Normalized& x, F64x8 common) {
    const F64x8 distance = x.exponent - common;
    const Lanes8 far_below = (distance < -300.0) & ~(distance == -kInfinity);
    return Select(far_below, Even(distance + 250.0), 0.0);
  }
};

// x 2^n rounded to binary64, a subnormal number too, for x = 0 and 2^-300 < x < 2^300. Leaves the
// lanes in which a number within `bound` of x could round to something else.
NUVAQ_INLINE F64x8 RoundScaled(TwoPart x, F64x8 n, F64x8 bound, LeftLanes& rest) {
  LeftLanes left{.for_binary32 = rest.for_binary32};
  const F64x8 rounded = Round(x, bound, left);
  const Lanes8 subnormal = (Exponent(rounded) + n < -1022.0) & ~(rounded == 0.0);
  F64x8 y = TimesPowerOfTwo(rounded, Select(subnormal, 0.0, n));
  if (subnormal != 0) [[unlikely]] {
    // Beside this power of two x is rounded to multiples of the least subnormal number.
    const F64x8 shifter = TimesPowerOfTwo(1.0, -1022.0 - Max(n, -1900.0));
    const TwoPart sum = OrderedSum(shifter, x.value);
    // Near a tie sum.error is half such a number, and its own roundings may exceed `bound` by far.
    const F64x8 margin = bound + Abs(sum.error) * 0x1p-51;
    Lanes8 doubtful = 0;
    const F64x8 shifted = Round(TwoPart(sum.value, sum.error + x.error), margin, doubtful);
    y = Select(subnormal, AsFloat(Bits(shifted) - Bits(shifter)), y);
    left.lanes = static_cast<Lanes8>((left.lanes & ~subnormal) | (doubtful & subnormal));
  }
  rest |= left.lanes;
  return y;
}

// The same for x of either sign, and a relative error.
NUVAQ_INLINE F64x8 RoundSignedScaled(TwoPart x, F64x8 n, double bound, LeftLanes& rest) {
  const TwoPart magnitude = FlipSign(x, Bits(x.value));
  return WithSignOf(x.value, RoundScaled(magnitude, n, magnitude.value * bound, rest));
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_SCALED_H_
