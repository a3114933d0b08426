#include "complex/extended/trig_reduction.h"

#include "complex/extended/bits.h"
#include "numbers/compensated_sum.h"

namespace nuvaq {
namespace {

// 4/pi in fields of 31 bits, times 2^217.
constexpr X87Extended kFourOverPiFields[] = {
#include "complex/extended/four_over_pi.inc"
};
constexpr X87Extended kFieldScale = 0x1p-217L;
constexpr int kFieldBits = 31;

constexpr X87Extended kQuarterPiHigh = 0x1.921fb544p-1L;  // 31 bits
constexpr X87Extended kQuarterPiLow = 0x1.0b4611a626331p-35L;

constexpr X87Extended kResultSplitter = 0x1.8p12L;  // keeps 51 bits, which a binary64 holds

X87Extended ClearLowBits(X87Extended x, int count) {
  const X87Bits bits = ToBits(x);
  return FromBits(bits.sign_exponent, bits.significand >> count << count);
}

}  // namespace

OctantRemainder TrigReductionExtended(X87Extended x) {
  // Both halves have 32 bits, so that their products with a field are exact.
  const X87Extended scaled = x * kFieldScale;
  const X87Extended high = ClearLowBits(scaled, 32);
  const X87Extended low = scaled - high;

  // The fields before the first one read here would only add whole turns.
  const int steps = ToBits(x).Exponent() - 34;
  const X87Extended* field = kFourOverPiFields + steps / kFieldBits;
  CompensatedSum<X87Extended> sum;
  if (steps % kFieldBits >= 17) {
    // The first terms are so large that they would crowd out the fraction. Their leading 40 bits
    // are whole turns.
    sum.value = low * field[0];
    sum.Add(high * field[1]);
    sum.value -= ClearLowBits(sum.value + sum.error, 24);
    ++field;
  }
  sum.Add(low * field[0]);
  sum.Add(high * field[1]);

  const auto octant =
      static_cast<int64_t>(((sum.value + sum.error) + low * field[1]) + high * field[2]);
  sum.value -= static_cast<X87Extended>(octant);
  sum.Normalize();
  sum.value -= static_cast<X87Extended>(octant & 1);

  sum.Add(low * field[1]);
  sum.Add(high * field[2]);
  sum.Add(low * field[2]);
  sum.Add(high * field[3]);
  sum.Add(low * field[3]);
  sum.Add(high * field[4]);
  sum.Add(high * field[5] + low * field[4]);
  sum.Add(high * field[6] + low * field[5]);

  const X87Extended last = high * field[7] + low * field[6];
  const X87Extended fraction = Head(last + sum.value, kSplitAt32);
  const X87Extended fraction_rest = sum.error + ((sum.value - fraction) + last);

  const X87Extended product = kQuarterPiHigh * fraction;  // exact
  const X87Extended product_rest =
      (fraction + fraction_rest) * kQuarterPiLow + fraction_rest * kQuarterPiHigh;
  const X87Extended result = Head(product + product_rest, kResultSplitter);
  return {static_cast<uint32_t>(octant),
          {static_cast<double>(result), static_cast<double>((product - result) + product_rest)}};
}

}  // namespace nuvaq
