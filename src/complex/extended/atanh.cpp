// Inverse hyperbolic tangent in x87 extended precision: from 1/4 up the logarithm of
// (1 + |x|)/(1 - |x|), the quotient carried in two parts, and below that a series.
#include "complex/extended/bits.h"
#include "complex/extended/extended.h"
#include "complex/extended/log_method.h"
#include "complex/extended/series.h"

namespace nuvaq {
namespace {

// The exponent selects a short series below 2^-7, a longer one below 1/4, and from there to 1 half
// of ln((1 + a)/(1 - a)). LnOfQuotient takes magnitudes only; its caller removes the sign and
// multiplies it back.
constexpr OddSeries<6> kSeries = {
    .c1_head = 0x1.554p-2L,
    .c2_head = 0x1.998p-3L,
    .odd = {0xa2f3033683474af2p-68L, 0xd7768b6ef27933b4p-68L, 0x888882c89f673ca2p-67L,
            0xba2e8ba26c10fbd1p-67L, 0x924924924923a689p-66L, 0xaaaaaaaaaaaaa85dp-77L},
    .even = {0xf19fc1302505c9a7p-68L, 0xc4b4d8b7d8ac035bp-68L, 0xf0f2559e1c27ac5cp-68L,
             0x9d89d8be20131b39p-67L, 0xe38e38e38f6f2bd7p-67L, 0xccccccccccd91231p-78L},
};
constexpr ShortOddSeries kShortSeries = {
    .long_c1 = 0xaaaaaaaaaaaaaaa6p-65L,
    .long_c2 = 0xccccccccccdf148ap-66L,
    .long_c3 = 0x92492485866528c7p-66L,
    .long_c4 = 0xe39580afc2e762a5p-67L,
    .short_c1 = 0xaaaaaaaaaaaa8164p-65L,
    .short_c2 = 0xcccccda8715fe46ep-66L,
    .cubic_c1 = 0xaaaaaaaab112aaabp-65L,
};

// ln((1 + a)/(1 - a)) for 0.25 <= a < 1
X87Extended LnOfQuotient(X87Extended a) {
  const X87Extended above_high = Head(1 + a, kSplitAt16);
  // Worked out from 1 and a themselves, so the rounding of 1 + a inside Head does no harm.
  const X87Extended above_low = (1 - above_high) + a;
  const X87Extended below_high = Head(1 - a, kSplitAt16);
  const X87Extended below_low = (1 - below_high) - a;
  const X87Extended below = below_high + below_low;

  const X87Extended reciprocal = 1 / below;
  const X87Extended r_high = Head(reciprocal, kSplitAt16);
  const X87Extended r_rest = reciprocal - r_high;
  // This is 1 - below * reciprocal in pieces. The heads have at most 16 bits each, so their
  // product is exact and survives the cancellation against 1.
  const X87Extended error = (1 - below_high * r_high) - (below * r_rest + below_low * r_high);
  const X87Extended r_low = r_rest + error * reciprocal;

  return LogOfSum(r_high * above_high, r_low * (above_high + above_low) + above_low * r_high);
}

}  // namespace

X87Extended ScalarAtanhExtended(X87Extended x) {
  const X87Bits bits = ToBits(x);
  const int exponent = bits.Exponent();
  if (exponent < -7) return kShortSeries(x, exponent);
  if (exponent < -2) return kSeries(x, 0x1.8p52L);
  const X87Extended sign = SignFactor(bits.Negative());
  const X87Extended magnitude = x * sign;
  if (exponent < 0) return LnOfQuotient(magnitude) * (0.5L * sign);
  // NaNs have the exponent 16384 and so get past the tests above. Of the others, 1 and -1 give
  // infinities, and larger magnitudes, infinity included, a quiet NaN.
  if (bits.IsNan()) return x;
  return magnitude == 1 ? kX87Infinity * sign : kX87QuietNan;
}

}  // namespace nuvaq
