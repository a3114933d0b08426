/*
 * Computes sine, cosine, or both at once, for one extended-precision value. Infinities and NaNs
 * are answered first, arguments below 2^-5 in magnitude go to short polynomials, and the rest lose
 * their sign and are reduced to an Angle. The Angle's octant then decides which of its two series
 * gives the result and with which sign. Each series returns a high and a low part, which stay
 * apart until Signed adds them. The checks must keep this order, because the reduction takes only
 * finite, positive values.
 */
#include "complex/extended/bits.h"
#include "complex/extended/extended.h"
#include "complex/extended/trig_reduction.h"

namespace nuvaq {
namespace {

constexpr X87Extended kSeriesSplitter = 0x1.8p53L;  // keeps 10 or 11 bits

// sin r = r (1 + s3 r^2 + s5 r^4 + ...) and cos r = 1 + c2 r^2 + c4 r^4 + ... for |r| <= pi/4. The
// leading coefficients are split: their short heads meet the powers' heads without rounding.
constexpr X87Extended kSine3Head = -0x1.554p-3L;
// This is only the tail of the coefficient: the head is about -0.16662598 and the tail about
// -0.00004069, together -1/6. Neither may change without the other. kSine5 completes its head to
// 1/120 in the same way.
constexpr X87Extended kSine3 = -0xaaaaaaaaaaaaaaabp-78L;
constexpr X87Extended kSine5Head = 0x1.1p-7L;
constexpr X87Extended kSine5 = 0x8888888888888884p-78L;
constexpr X87Extended kSine7 = -0xd00d00d00d00cffbp-76L;
constexpr X87Extended kSine9 = 0xb8ef1d2ab6397771p-82L;
constexpr X87Extended kSine11 = -0xd7322b3fa9c82df0p-89L;
constexpr X87Extended kSine13 = 0xb092309ca8e0b798p-96L;
constexpr X87Extended kSine15 = -0xd73f9df8b7a1cef7p-104L;
constexpr X87Extended kSine17 = 0xca949fed3a4f8a69p-112L;
constexpr X87Extended kSine19 = -0x967bc63b3fe9053cp-120L;

constexpr X87Extended kCosine2Head = -0.5L;
// The head -0.5 is already the whole Taylor coefficient, so this tail is a correction below 2^-76.
// kCosine4 is a real remainder: 0.041015625 + 0.00065104 gives 1/24.
constexpr X87Extended kCosine2 = 0xabec40714050c9afp-140L;
constexpr X87Extended kCosine4Head = 0x1.5p-5L;
constexpr X87Extended kCosine4 = 0xaaaaaaaaaaaaaaa5p-74L;
constexpr X87Extended kCosine6 = -0xb60b60b60b60b5ddp-73L;
constexpr X87Extended kCosine8 = 0xd00d00d00d006edcp-79L;
constexpr X87Extended kCosine10 = -0x93f27dbbc47e5d08p-85L;
constexpr X87Extended kCosine12 = 0x8f76c77efc0fc2cap-92L;
constexpr X87Extended kCosine14 = -0xc9cba3a10e36fe20p-100L;
constexpr X87Extended kCosine16 = 0xd73d83472c35360ap-108L;
constexpr X87Extended kCosine18 = -0xb28dfb9ba5869f05p-116L;

// Smaller arguments need no reduction and fewer terms: from 2^-11, from 2^-19 and from 2^-75.
constexpr X87Extended kMiddleSine3 = -0xaaaaaaaaaaaaaaaap-66L;
constexpr X87Extended kMiddleSine5 = 0x88888888888830e6p-70L;
constexpr X87Extended kMiddleSine7 = -0xd00d00cf1ce4a850p-76L;
constexpr X87Extended kMiddleSine9 = 0xb8ee0e12bdeada13p-82L;
// Two terms are enough below 2^-11: relative to x, the first one dropped is about x^6/5040, less
// than 2^-78, while the significand has 64 bits.
constexpr X87Extended kShortSine3 = -0xaaaaaaaaaaaaa8cap-66L;
constexpr X87Extended kShortSine5 = 0x88888874e04e0633p-70L;
constexpr X87Extended kSingleSine3 = -0xaaaaaaaaaa884444p-66L;
constexpr X87Extended kMiddleCosine2 = -0xffffffffffffffffp-65L;
constexpr X87Extended kMiddleCosine4 = 0xaaaaaaaaaaa9b9adp-68L;
constexpr X87Extended kMiddleCosine6 = -0xb60b60b4c13a3733p-73L;
constexpr X87Extended kMiddleCosine8 = 0xd00b8c0f465d9116p-79L;
constexpr X87Extended kShortCosine2 = -0xfffffffffffff96fp-65L;
constexpr X87Extended kShortCosine4 = 0xaaaaaa884444473ep-68L;
constexpr X87Extended kSingleCosine2 = -0x1.ffffffffff54p-2L;

// The argument reduced to [-pi/4, pi/4], with the powers that the series need, each as a head and
// what the head leaves.
struct Angle {
  uint32_t octant;
  X87Extended high, low, sum;
  X87Extended square_high, square_low, square;
  X87Extended fourth_high, fourth_low, fourth;

  // The magnitude must be finite and above zero, as ReduceToOctant demands.
  [[gnu::always_inline]] explicit Angle(X87Extended magnitude) {
    const OctantRemainder r = ReduceToOctant(magnitude);
    octant = r.octant;
    high = Head(r.rest.value, kSplitAt12);
    low = (r.rest.value - high) + r.rest.error;
    sum = high + low;
    square_high = high * high;
    // This is (high + low)^2 - high^2 written as low * (sum + high), so the square is never formed
    // whole and then cut, which would lose the bits below its rounding. fourth_low follows the
    // same pattern from the two squares.
    square_low = low * sum + low * high;
    square = square_high + square_low;
    fourth_high = square_high * square_high;
    fourth_low = square * square_low + square_high * square_low;
    fourth = fourth_low + fourth_high;
  }

  // c2 r^2 + c4 r^4 + terms, the coefficients being short.
  [[gnu::always_inline]] X87Parts Series(X87Extended c2, X87Extended c4, X87Extended terms) const {
    const X87Extended tails = (terms + fourth_low * c4) + square_low * c2;
    const X87Extended heads = c2 * square_high + c4 * fourth_high;
    // The head is cut from the full sum, so that it stays short enough for Sine to multiply it by
    // `high` without rounding. The low part then takes up what the cut leaves, together with the
    // tails.
    const X87Extended head = Head(heads + tails, kSeriesSplitter);
    return {head, (heads - head) + tails};
  }

  [[gnu::always_inline]] X87Parts Sine(X87Extended terms) const {
    const X87Parts series = Series(kSine3Head, kSine5Head, terms);
    const X87Extended product = series.high * high;
    const X87Extended head = high + product;
    // Expands r (1 + series) with r = high + low. The first bracket recovers what rounding took
    // from `head`, which works because `product` is smaller than `high`; the second gathers the
    // products with a low part, and `low` itself.
    return {head, ((high - head) + product) + ((series.low * sum + series.high * low) + low)};
  }

  [[gnu::always_inline]] X87Parts Cosine(X87Extended terms) const {
    const X87Parts series = Series(kCosine2Head, kCosine4Head, terms);
    const X87Extended head = series.high + 1;
    return {head, series.low + ((1 - head) + series.high)};
  }

  [[gnu::always_inline]] X87Parts Sine() const {
    // Splitting by powers of r^4 gives two shorter chains that do not wait for each other: this
    // one has r^2, r^6, r^10, r^14 and r^18, the next r^4, r^8, r^12 and r^16.
    const X87Extended odd = Horner(fourth, kSine19, kSine15, kSine11, kSine7, kSine3) * square;
    return Sine(odd + Horner(fourth, kSine17, kSine13, kSine9, kSine5) * fourth);
  }

  [[gnu::always_inline]] X87Parts Cosine() const {
    const X87Extended odd =
        Horner(fourth, kCosine18, kCosine14, kCosine10, kCosine6, kCosine2) * square;
    return Cosine(odd + Horner(fourth, kCosine16, kCosine12, kCosine8, kCosine4) * fourth);
  }

  // In every second quadrant sine and cosine change places.
  bool Swapped() const { return (octant + 1) & 2; }
  // octant + 1 counts an odd octant up to the even one that the rest was measured from. Octant 3
  // gives 4, so the angle is pi + r, nothing is swapped and both signs are negative.
  bool SineNegative() const { return (octant + 1) & 4; }
  bool CosineNegative() const { return (octant + 3) & 4; }
};

X87Extended Signed(const X87Parts& value, bool negative) {
  const X87Extended sign = SignFactor(negative);
  // The sign goes onto both parts before they are added, so the one rounding here already sees the
  // final sign.
  return value.high * sign + value.low * sign;
}

// For |x| < 2^-5.
X87Extended SmallSine(X87Extended x, int exponent) {
  const X87Extended s = x * x;
  const X87Extended q = s * s;
  if (exponent >= -11) {
    return x + (s * (kMiddleSine3 + kMiddleSine7 * q) + q * (kMiddleSine5 + kMiddleSine9 * q)) * x;
  }
  if (exponent >= -19) return x + (s * (kShortSine5 * s + kShortSine3)) * x;
  if (exponent >= -75) return x + ((kSingleSine3 * x) * x) * x;
  // Zero ends here too and keeps its sign.
  return x;
}

X87Extended SmallCosine(X87Extended x, int exponent) {
  const X87Extended s = x * x;
  const X87Extended q = s * s;
  if (exponent >= -11) {
    return (s * (kMiddleCosine2 + kMiddleCosine6 * q) + q * (kMiddleCosine4 + kMiddleCosine8 * q)) +
           1;
  }
  if (exponent >= -19) return s * (kShortCosine4 * s + kShortCosine2) + 1;
  if (exponent >= -75) return x * (x * kSingleCosine2) + 1;
  return 1;
}

X87Extended NanFrom(X87Extended x, const X87Bits& bits) { return bits.IsNan() ? x : kX87QuietNan; }

}  // namespace

X87Extended ScalarSinExtended(X87Extended x) {
  const X87Bits bits = ToBits(x);
  if (bits.ExponentField() == kX87SpecialExponent) return NanFrom(x, bits);
  if (bits.Exponent() < -5) return SmallSine(x, bits.Exponent());
  const Angle angle(x * SignFactor(bits.Negative()));
  // Sine is odd, so the sign of x flips that of the octant. For x = -2 the octant is 2 and the
  // rest 2 - pi/2 = 0.4292; the octant swaps in cos 0.4292 = 0.9093 without a sign, and x makes it
  // -0.9093.
  return Signed(angle.Swapped() ? angle.Cosine() : angle.Sine(),
                angle.SineNegative() != bits.Negative());
}

X87Extended ScalarCosExtended(X87Extended x) {
  const X87Bits bits = ToBits(x);
  if (bits.ExponentField() == kX87SpecialExponent) return NanFrom(x, bits);
  if (bits.Exponent() < -5) return SmallCosine(x, bits.Exponent());
  const Angle angle(x * SignFactor(bits.Negative()));
  // Cosine is even, so the sign of x plays no part after the reduction.
  return Signed(angle.Swapped() ? angle.Sine() : angle.Cosine(), angle.CosineNegative());
}

SinCosExtended ScalarSinCosExtended(X87Extended x) {
  const X87Bits bits = ToBits(x);
  if (bits.ExponentField() == kX87SpecialExponent) return {NanFrom(x, bits), NanFrom(x, bits)};
  if (const int exponent = bits.Exponent(); exponent < -5) {
    if (exponent < -11) return {SmallSine(x, exponent), SmallCosine(x, exponent)};
    const X87Extended s = x * x;
    // Same coefficients as in SmallSine and SmallCosine but chained in s alone, so the last bit
    // may differ from theirs.
    return {x + (Horner(s, kMiddleSine9, kMiddleSine7, kMiddleSine5, kMiddleSine3) * s) * x,
            Horner(s, kMiddleCosine8, kMiddleCosine6, kMiddleCosine4, kMiddleCosine2) * s + 1};
  }

  const Angle angle(x * SignFactor(bits.Negative()));
  const X87Extended s = angle.square;
  // The terms must start with the tails kSine3 and kSine5, since Series adds only the heads.
  const X87Parts sine = angle.Sine(
      s * Horner(s, kSine19, kSine17, kSine15, kSine13, kSine11, kSine9, kSine7, kSine5, kSine3));
  const X87Parts cosine =
      angle.Cosine(s * Horner(s, kCosine18, kCosine16, kCosine14, kCosine12, kCosine10, kCosine8,
                              kCosine6, kCosine4, kCosine2));
  const bool sine_negative = angle.SineNegative() != bits.Negative();
  // The sine comes first in the result, whichever series it was taken from.
  if (angle.Swapped()) return {Signed(cosine, sine_negative), Signed(sine, angle.CosineNegative())};
  return {Signed(sine, sine_negative), Signed(cosine, angle.CosineNegative())};
}

}  // namespace nuvaq
