// Arc sine and arc cosine in x87 extended precision. The leading terms of the series are formed
// from a short head of the argument, so that their products are exact; from 0.5 up the arc sine
// comes from that of the half angle, asin(a) = pi/2 - 2 asin(sqrt((1 - a) / 2)).
#include "complex/extended/angles.h"
#include "complex/extended/bits.h"
#include "complex/extended/extended.h"
#include "complex/extended/series.h"

namespace nuvaq {
namespace {

constexpr double kHalfPiHigh = 0x1.921fb544p+0;
constexpr X87Extended kHalfPiLow = 0x85a308d313198a2ep-97L;
constexpr double kPiHigh = 0x1.921fb544p+1;
constexpr X87Extended kPiLow = 0x85a308d313198a2ep-96L;

// asin(t)/t = 1 + t^2/6 + 3/40 t^4 + ...; the heads of the two coefficients.
constexpr float kSixthHigh = 0x1.554p-3f;
constexpr float kFortiethsHigh = 0x1.334p-4f;

// The series in t^2 with the heads taken off, highest power first: terms in t^4, t^8, ... and in
// t^2, t^6, ... The short one serves |t| < 0.25 and keeps 3/40 whole.
constexpr X87Extended kLongEven[] = {
    0xa709abab5c15445bp-68L, 0xcad73e22f028f11fp-68L, 0xd9b7d893a2485751p-70L,
    0xe0cbaf278fe185abp-71L, 0x8994f84cb3d7c8e9p-70L, 0xbd43eec0a130d62cp-70L,
    0x8e27627fc31e0c15p-69L, 0xf8e38e38e4928d22p-69L, -0xccccccccccb010ddp-80L};
constexpr X87Extended kLongOdd[] = {
    -0xda62fbbb5a2c344ap-68L, -0x95c394cb1b7e3a64p-69L, 0xeda04d0965eb32d5p-72L,
    0xed9a644b9976ebf2p-71L,  0x9fec9b2505d12803p-70L,  0xe4cccab15f6c53fbp-70L,
    0xb745d1741fb15458p-69L,  0xb6db6db6db6c665ep-68L,  0xaaaaaaaaaaaaa6c3p-78L};
constexpr X87Extended kShortEven[] = {0x9910a6d3c4a1c288p-70L, 0x8a750b5f4defa97bp-70L,
                                      0xbd4492fcc966a166p-70L, 0x8e276288523d9b65p-69L,
                                      0xf8e38e38e42eb98dp-69L, 0x99999999999999c4p-67L};
constexpr X87Extended kShortOdd[] = {0xdd5a2bebe7917f3cp-71L, 0x9fddab5a1ed5d6f2p-70L,
                                     0xe4ccc63d185bb5e8p-70L, 0xb745d17419b769c6p-69L,
                                     0xb6db6db6db6d44c2p-68L, 0xaaaaaaaaaaaaaa45p-78L};

constexpr ShortOddSeries kSmallArguments = {
    .long_c1 = 0xaaaaaaaaaaaaaaa8p-66L,
    .long_c2 = 0x9999999999a35123p-67L,
    .long_c3 = 0xb6db6da9d2265cffp-68L,
    .long_c4 = 0xf8ead3bc1d5c897ep-69L,
    .short_c1 = 0xaaaaaaaaaaaa8f9bp-66L,
    .short_c2 = 0x99999a24e2be9f00p-67L,
    .cubic_c1 = 0xaaaaaaaaaf8aaaabp-66L,
};

// (head + rise) + low
struct ArcSine {
  X87Extended head;
  X87Extended rise;
  X87Extended low;

  X87Extended High() const { return head + rise; }
};

// asin(t) for 2^-7 <= |t| <= 0.5, the high part of t having 12 bits.
ArcSine ArcSineSeries(X87Parts t) {
  const X87Extended whole = t.high + t.low;
  const X87Extended z_high = t.high * t.high;
  const X87Extended z_low = whole * t.low + t.low * t.high;
  const X87Extended z = z_high + z_low;
  const X87Extended w_high = z_high * z_high;
  const X87Extended w_low = z * z_low + z_high * z_low;
  const X87Extended w = w_high + w_low;
  X87Extended high, low;
  if (__builtin_fabsl(whole) >= 0.25f) {
    const X87Extended sum = kFortiethsHigh * w_high + kSixthHigh * z_high;
    high = Head(sum, kSplitAt12);
    low = (((w * Horner(w, kLongEven) + z * Horner(w, kLongOdd)) + kFortiethsHigh * w_low) +
           kSixthHigh * z_low) +
          (sum - high);
  } else {
    high = kSixthHigh * z_high;
    low = (w * Horner(w, kShortEven) + z * Horner(w, kShortOdd)) + kSixthHigh * z_low;
  }
  return {t.high, high * t.high, (whole * low + high * t.low) + t.low};
}

// asin(sqrt((1 - a) / 2)) for 0.5 <= a < 1
ArcSine HalfAngle(X87Extended a) {
  const X87Extended square = (1 - a) * 0.5f;
  const X87Extended root = ScalarSqrtExtended(square);
  return ArcSineSeries(RefineRoot(Split(square, kSplitAt32), root, Head(root, kSplitAt12)));
}

// base - 2 asin, in the parts that keep it exact.
X87Extended MinusTwice(ArcSine arc, double base_high, X87Extended base_low) {
  const X87Extended twice = -2 * arc.High();
  const X87Extended sum = twice + base_high;
  return sum + ((twice - (sum - base_high)) + (base_low - (arc.low + arc.low)));
}

}  // namespace

X87Extended ScalarAsinExtended(X87Extended a) {
  const X87Bits bits = ToBits(a);
  const int exponent = bits.Exponent();
  if (exponent < -7) return kSmallArguments(a, exponent);
  if (exponent < -1) {
    const ArcSine arc = ArcSineSeries(Split(a, kSplitAt12));
    return arc.low + arc.High();
  }
  const double sign = SignFactor(bits.Negative());
  if (exponent < 0) return MinusTwice(HalfAngle(a * sign), kHalfPiHigh, kHalfPiLow) * sign;
  if (bits.IsNan()) return a;
  return a * sign == 1 ? kHalfPiExtended * sign : kX87QuietNan;
}

X87Extended ScalarAcosExtended(X87Extended a) {
  const X87Bits bits = ToBits(a);
  const int exponent = bits.Exponent();
  if (exponent < -12) return kHalfPiHigh + (kHalfPiLow - kSmallArguments(a, exponent));
  if (exponent < -7) {
    const X87Extended high = Head(a, kSplitAt32);
    return (kHalfPiLow - (kSmallArguments.Rise(a, exponent) + (a - high))) + (kHalfPiHigh - high);
  }
  if (exponent < -1) {
    const ArcSine arc = ArcSineSeries(Split(a, kSplitAt12));
    const X87Extended sum = kHalfPiHigh - arc.High();
    return sum + ((kHalfPiLow - arc.low) - (arc.High() + (sum - kHalfPiHigh)));
  }
  if (exponent < 0) {
    if (bits.Negative()) return MinusTwice(HalfAngle(-a), kPiHigh, kPiLow);
    const ArcSine arc = HalfAngle(a);
    return 2 * (arc.High() + ((arc.rise - (arc.High() - arc.head)) + arc.low));
  }
  if (bits.IsNan()) return a;
  if (a == 1) return 0;
  return a == -1 ? kPiExtended : kX87QuietNan;
}

}  // namespace nuvaq
