/*
 * Evaluates sine, cosine, or the pair of them, for one extended-precision argument. The exponent
 * field picks the path: the special field gives a NaN, fields below kSeriesExponent a short
 * polynomial, and the others a reduction to an Angle. The Angle holds the reduced argument and its
 * powers in split form, its series return a Pair, and its octant tells which Pair belongs to which
 * function and with what sign. The parts of a Pair are joined only in Signed, so that nearly all
 * rounding error stays in the small low part until then.
 */
#include "complex/extended.h"
#include "complex/trig_reduction.h"
#include "complex/x87_bits.h"

namespace nuvaq {
namespace {

constexpr X87Extended kAngleSplitter = 0x1.8p52L;   // keeps 11 bits, whose fourth power is exact
constexpr X87Extended kSeriesSplitter = 0x1.8p53L;  // keeps 10 bits

// sin r = r (1 + s3 r^2 + s5 r^4 + ...) and cos r = 1 + c2 r^2 + c4 r^4 + ... for |r| <= pi/4. The
// leading coefficients are split: their short heads meet the powers' heads without rounding.
constexpr X87Extended kSine3Head = -0x1.554p-3L;
// A head and its tail make one coefficient: -0x1.554p-3 has 11 significant bits, and this tail of
// about -0.00004069 brings it to -1/6. The terms handed to Angle::Sine must use the tail, as
// Series supplies the head.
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
// Tiny because -0.5 is already the exact Taylor value. The tail kCosine4 is larger, about
// 0.00065104, and takes 0.041015625 to 1/24.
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

// Smaller arguments need no reduction and fewer terms. Limits are exponent fields: 2^-5, 2^-11,
// 2^-19 and 2^-75, below which sin x = x and cos x = 1.
constexpr uint32_t kSeriesExponent = kX87Bias - 5;
// Each of these limits is the lowest field that still uses the number of terms in its name, so
// four terms serve from here up to kSeriesExponent. They must stay in descending order for the
// chains of comparisons below to work.
constexpr uint32_t kFourTermsExponent = kX87Bias - 11;
constexpr uint32_t kTwoTermsExponent = kX87Bias - 19;
constexpr uint32_t kOneTermExponent = kX87Bias - 75;

// Lowest power first: entry i belongs to x^(2i + 2) inside the bracket that multiplies x. Four
// entries suffice below 2^-5, where the next term, about x^10/11!, is less than 2^-75 of the
// result.
constexpr X87Extended kSineFourTerms[] = {-0xaaaaaaaaaaaaaaaap-66L, 0x88888888888830e6p-70L,
                                          -0xd00d00cf1ce4a850p-76L, 0xb8ee0e12bdeada13p-82L};
constexpr X87Extended kSineTwoTerms[] = {-0xaaaaaaaaaaaaa8cap-66L, 0x88888874e04e0633p-70L};
constexpr X87Extended kSineOneTerm = -0xaaaaaaaaaa884444p-66L;
constexpr X87Extended kCosineFourTerms[] = {-0xffffffffffffffffp-65L, 0xaaaaaaaaaaa9b9adp-68L,
                                            -0xb60b60b4c13a3733p-73L, 0xd00b8c0f465d9116p-79L};
constexpr X87Extended kCosineTwoTerms[] = {-0xfffffffffffff96fp-65L, 0xaaaaaa884444473ep-68L};
constexpr X87Extended kCosineOneTerm = -0x1.ffffffffff54p-2L;

// A function value as an unevaluated sum.
struct Pair {
  // The leading part, already rounded; `low` carries what that rounding lost as well as the
  // smaller terms.
  X87Extended high;
  X87Extended low;
};

// The argument reduced to [-pi/4, pi/4], with the powers that the series need, each as a head and
// what the head leaves.
struct Angle {
  uint32_t octant;
  X87Extended high, low, sum;
  X87Extended square_high, square_low, square;
  X87Extended fourth_high, fourth_low, fourth;

  [[gnu::always_inline]] explicit Angle(X87Extended magnitude) {
    const OctantRemainder r = ReduceToOctant(magnitude);
    octant = r.octant;
    // With 11 bits in `high`, its square has at most 22 and its fourth power at most 44, so both
    // fit the 64-bit significand exactly. The 11 bits of kSine3Head times 22 bits also fit.
    high = Head(r.rest.value, kAngleSplitter);
    low = (r.rest.value - high) + r.rest.error;
    sum = high + low;
    square_high = high * high;
    // Equals r^2 - high^2, factored as low * (sum + high) to avoid subtracting two nearly equal
    // squares. fourth_low applies the same identity to square and square_high.
    square_low = low * sum + low * high;
    square = square_high + square_low;
    fourth_high = square_high * square_high;
    fourth_low = square * square_low + square_high * square_low;
    fourth = fourth_low + fourth_high;
  }

  // c2 r^2 + c4 r^4 + terms, the coefficients being short.
  [[gnu::always_inline]] Pair Series(X87Extended c2, X87Extended c4, X87Extended terms) const {
    const X87Extended tails = (terms + fourth_low * c4) + square_low * c2;
    const X87Extended heads = c2 * square_high + c4 * fourth_high;
    // Cutting after the tails are added keeps the low part small. The short head matters to Sine,
    // which multiplies it by the 11 bits of `high` and needs that product exact.
    const X87Extended head = Head(heads + tails, kSeriesSplitter);
    return {head, (heads - head) + tails};
  }

  [[gnu::always_inline]] Pair Sine(X87Extended terms) const {
    const Pair series = Series(kSine3Head, kSine5Head, terms);
    const X87Extended product = series.high * high;
    const X87Extended head = high + product;
    // `high` outweighs `product`, so (high - head) + product is just the rounding error of `head`.
    // The rest are the remaining products of (1 + series) * (high + low), with `low` added last as
    // the largest of them.
    return {head, ((high - head) + product) + ((series.low * sum + series.high * low) + low)};
  }

  [[gnu::always_inline]] Pair Cosine(X87Extended terms) const {
    const Pair series = Series(kCosine2Head, kCosine4Head, terms);
    const X87Extended head = series.high + 1;
    // The series stays well below 1 in magnitude for |r| <= pi/4, so subtracting in this order
    // recovers what adding 1 rounded away.
    return {head, series.low + ((1 - head) + series.high)};
  }

  [[gnu::always_inline]] Pair Sine() const {
    // Two chains in r^4, one for r^2, r^6 and so on and one for r^4, r^8 and so on, can run side
    // by side, where a single chain in r^2 would be twice as long.
    const X87Extended odd =
        ((((kSine19 * fourth + kSine15) * fourth + kSine11) * fourth + kSine7) * fourth + kSine3) *
        square;
    const X87Extended even =
        (((kSine17 * fourth + kSine13) * fourth + kSine9) * fourth + kSine5) * fourth;
    return Sine(odd + even);
  }

  [[gnu::always_inline]] Pair Cosine() const {
    const X87Extended odd =
        ((((kCosine18 * fourth + kCosine14) * fourth + kCosine10) * fourth + kCosine6) * fourth +
         kCosine2) *
        square;
    const X87Extended even =
        (((kCosine16 * fourth + kCosine12) * fourth + kCosine8) * fourth + kCosine4) * fourth;
    return Cosine(odd + even);
  }

  // In every second quadrant sine and cosine change places.
  bool Swapped() const { return (octant + 1) & 2; }
  // Adding 1 puts an odd octant with the even one above it. Octants 5 and 6 become 6 and 7, with
  // the bits 2 and 4 set: the angle is 3 pi/2 + r, whose sine is -cos r and whose cosine is +sin
  // r. Only the low three bits matter, so wrapping of the count does no harm.
  bool SineNegative() const { return (octant + 1) & 4; }
  bool CosineNegative() const { return (octant + 3) & 4; }
};

X87Extended Signed(const Pair& value, bool negative) {
  const X87Extended sign = SignFactor(negative);
  // Both parts get the sign before the addition, which is the only step here that rounds.
  return value.high * sign + value.low * sign;
}

// For exponent fields below kSeriesExponent.
X87Extended SmallSine(X87Extended x, uint32_t exponent) {
  // Zeros and denormals have the field 0 and leave here, so -0 stays -0 and no tiny value is
  // squared into underflow.
  if (exponent < kOneTermExponent) return x;
  const X87Extended square = x * x;
  if (exponent < kTwoTermsExponent) return x + ((kSineOneTerm * x) * x) * x;
  if (exponent < kFourTermsExponent)
    return x + (square * (kSineTwoTerms[1] * square + kSineTwoTerms[0])) * x;
  const X87Extended fourth = square * square;
  return x + (square * (kSineFourTerms[0] + kSineFourTerms[2] * fourth) +
              fourth * (kSineFourTerms[1] + kSineFourTerms[3] * fourth)) *
                 x;
}

X87Extended SmallCosine(X87Extended x, uint32_t exponent) {
  if (exponent < kOneTermExponent) return 1;
  const X87Extended square = x * x;
  if (exponent < kTwoTermsExponent) return x * (x * kCosineOneTerm) + 1;
  if (exponent < kFourTermsExponent)
    return square * (kCosineTwoTerms[1] * square + kCosineTwoTerms[0]) + 1;
  const X87Extended fourth = square * square;
  // The 1 is added last: the sum before it is below 2^-10, so its own rounding errors lie far
  // beneath the last bit of the result.
  return (square * (kCosineFourTerms[0] + kCosineFourTerms[2] * fourth) +
          fourth * (kCosineFourTerms[1] + kCosineFourTerms[3] * fourth)) +
         1;
}

}  // namespace

X87Extended ScalarSinExtended(X87Extended x) {
  const X87Bits bits = ToBits(x);
  const uint32_t exponent = bits.ExponentField();
  // Infinity shares this exponent field with the NaNs and has no sine, so it gives a quiet NaN,
  // while a NaN is passed on.
  if (exponent == kX87SpecialExponent) return bits.IsNan() ? x : kX87QuietNan;
  if (exponent < kSeriesExponent) return SmallSine(x, exponent);
  const Angle angle(x * SignFactor(bits.Negative()));
  // The reduction saw only the magnitude. As sin(-x) = -sin x, a negative x reverses the octant's
  // sign, and two negatives cancel.
  return Signed(angle.Swapped() ? angle.Cosine() : angle.Sine(),
                angle.SineNegative() != bits.Negative());
}

X87Extended ScalarCosExtended(X87Extended x) {
  const X87Bits bits = ToBits(x);
  const uint32_t exponent = bits.ExponentField();
  if (exponent == kX87SpecialExponent) return bits.IsNan() ? x : kX87QuietNan;
  if (exponent < kSeriesExponent) return SmallCosine(x, exponent);
  const Angle angle(x * SignFactor(bits.Negative()));
  // cos(-x) = cos x, so only the octant sets the sign.
  return Signed(angle.Swapped() ? angle.Sine() : angle.Cosine(), angle.CosineNegative());
}

SinCosExtended ScalarSinCosExtended(X87Extended x) {
  const X87Bits bits = ToBits(x);
  const uint32_t exponent = bits.ExponentField();
  if (exponent == kX87SpecialExponent) {
    const X87Extended nan = bits.IsNan() ? x : kX87QuietNan;
    return {nan, nan};
  }
  if (exponent < kSeriesExponent) {
    // Only the four-term range is worked out here, where both functions share one square.
    if (exponent < kFourTermsExponent) return {SmallSine(x, exponent), SmallCosine(x, exponent)};
    const X87Extended s = x * x;
    const X87Extended sine =
        (((kSineFourTerms[3] * s + kSineFourTerms[2]) * s + kSineFourTerms[1]) * s +
         kSineFourTerms[0]) *
        s;
    const X87Extended cosine =
        (((kCosineFourTerms[3] * s + kCosineFourTerms[2]) * s + kCosineFourTerms[1]) * s +
         kCosineFourTerms[0]) *
        s;
    return {x + sine * x, cosine + 1};
  }

  const Angle angle(x * SignFactor(bits.Negative()));
  const X87Extended s = angle.square;
  // One chain in r^2 replaces the two chains of Angle::Sine(), so results may differ from
  // ScalarSinExtended in the last bit. The cosine terms are built alike.
  const X87Extended sine_terms =
      ((((((((kSine19 * s + kSine17) * s + kSine15) * s + kSine13) * s + kSine11) * s + kSine9) *
             s +
         kSine7) *
            s +
        kSine5) *
           s +
       kSine3) *
      s;
  const X87Extended cosine_terms =
      ((((((((kCosine18 * s + kCosine16) * s + kCosine14) * s + kCosine12) * s + kCosine10) * s +
          kCosine8) *
             s +
         kCosine6) *
            s +
        kCosine4) *
           s +
       kCosine2) *
      s;
  const Pair sine = angle.Sine(sine_terms);
  const Pair cosine = angle.Cosine(cosine_terms);
  const bool sine_negative = angle.SineNegative() != bits.Negative();
  // The signs belong to the functions and not to the series: the first value is the sine and takes
  // sine_negative, even when the cosine series supplies it.
  if (angle.Swapped()) return {Signed(cosine, sine_negative), Signed(sine, angle.CosineNegative())};
  return {Signed(sine, sine_negative), Signed(cosine, angle.CosineNegative())};
}

}  // namespace nuvaq
