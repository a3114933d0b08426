#include "sincos/large_argument32.h"

#include "sincos/reduction_table.h"

namespace nuvaq {
namespace {

// The angle 2 pi j / 256 in row j. The sine is kept as a power of two and a rest, so that its
// product with the small remainder is exact in the leading part.
struct Reconstruction {
  float neg_sin_rest;
  float cos_head;
  float cos_tail;
  float neg_sin_power;
};
constexpr Reconstruction TrigReconstructionTable32f[256] = {
#include "sincos/reconstruction_table32.inc"
};

U32x16 Low16(U32x16 x) { return x & 0xffff; }
U32x16 High16(U32x16 x) { return x >> 16; }

}  // namespace

ReducedAngle32f TrigLargeArgReduce32f(F32x16 x) {
  const U32x16 bits = Bits(x);
  const U32x16 sign = bits & kSignBit32;

  // |x| = m 2^(e - 150) with m = m1 2^16 + m0, and the first 96 bits of 2^(e - 150) / (2 pi) behind
  // the point.
  const U32x16 window = ReductionWindow(((bits >> 23) & 0xff) - 54);
  const auto word = [&](int k) -> U32x16 {
    return _mm512_i32gather_epi32(window.v,
                                  reinterpret_cast<const char*>(TrigReductionTable) + 4 * k, 1);
  };
  const U32x16 m1 = ((bits >> 16) & 0x7f) | 0x80;
  const U32x16 m0 = Low16(bits);
  const U32x16 w0 = word(2), w1 = word(1), w2 = word(0);
  const U32x16 w0h = High16(w0), w0l = Low16(w0);
  const U32x16 w1h = High16(w1), w1l = Low16(w1);
  const U32x16 w2h = High16(w2), w2l = Low16(w2);

  // Columns of the product, by the weight of their lowest bit. Whole turns are left out, and so are
  // bits too low to matter.
  const U32x16 c32 = m1 * w2h + Low16(m0 * w1l) + High16(m1 * w2l) + High16(m0 * w2h);
  const U32x16 c48 = m1 * w1l + High16(m0 * w1l) + Low16(m0 * w1h) + High16(c32);
  const U32x16 c64 = m1 * w1h + Low16(m0 * w0l) + High16(m0 * w1h) + High16(c48);
  const U32x16 top = c64 + ((m1 * w0l + m0 * w0h + High16(m0 * w0l)) << 16);
  const U32x16 mid = (c48 << 16) | Low16(c32);

  // The fraction of a turn, 64 bits, as three exact binary32 numbers: 23, 23 and 18 bits of it,
  // each put behind the leading bit of a power of two that is then taken off again.
  const auto piece = [&](uint32_t power, U32x16 field) {
    const U32x16 base = sign | power;
    return AsFloat(base | field) - AsFloat(base);
  };
  const F32x16 turn = AsFloat(sign | 0x3f800000 | (top >> 9));  // +-(1 + first piece)
  const F32x16 second = piece(0x34000000, ((top & 0x1ff) << 14) | (mid >> 18));
  const F32x16 third = piece(0x28800000, (mid & 0x3ffff) << 5);

  // Adding 1.5 * 2^15 rounds to a multiple of 1/256 and leaves its number in the lowest bits.
  const F32x16 kToTable = 0x1.8p15f;
  const F32x16 shifted = turn + kToTable;
  const F32x16 first = turn - (shifted - kToTable);
  const F32x16 turns_high = first + second;
  const F32x16 turns_low = (second + (first - turns_high)) + third;

  const F32x16 kTwoPiHigh = 0x1.921fb6p+2f, kTwoPiLow = -0x1.777a5cp-23f;
  const F32x16 high = turns_high * kTwoPiHigh;
  F32x16 low = Fms(kTwoPiHigh, turns_high, high);
  low = Fma(kTwoPiLow, turns_high, low);
  low = Fma(kTwoPiHigh, turns_low, low);

  // The window holds too few bits of a tiny argument, which needs no reduction.
  const Lanes16 tiny = Abs(x) <= 0x1p-20f;
  return {Bits(shifted) & 0xff, Select(tiny, x, high), Select(tiny, 0.0f, low)};
}

F32x16 TrigLargeArgCos32f(F32x16 x) {
  const ReducedAngle32f angle = TrigLargeArgReduce32f(x);
  const F32x16 r = angle.high;
  const U32x16 row = angle.index * 4;
  const auto field = [&](const float& first) -> F32x16 {
    return _mm512_i32gather_ps(row.v, &first, 4);
  };
  const F32x16 sin_rest = field(TrigReconstructionTable32f[0].neg_sin_rest);
  const F32x16 cos_head = field(TrigReconstructionTable32f[0].cos_head);
  const F32x16 cos_tail = field(TrigReconstructionTable32f[0].cos_tail);
  const F32x16 sin_power = field(TrigReconstructionTable32f[0].neg_sin_power);

  const F32x16 r2 = r * r;
  const F32x16 cos_r_minus_1 = Fma(r2, 0x1.5554f8p-5f, -0.5f) * r2;
  const F32x16 sin_r_minus_r = (Fma(r2, 0x1.1110b8p-7f, -0x1.555556p-3f) * r2) * r;

  // cos a - r sin a, the sum kept with its rounding errors.
  const F32x16 sum1 = Fma(r, sin_power, cos_head);
  const F32x16 error1 = Fma(r, sin_power, cos_head - sum1);
  const F32x16 sum2 = Fma(r, sin_rest, sum1);
  const F32x16 error2 = Fma(sin_rest, r, sum1 - sum2);

  const F32x16 slope = Fnma(cos_head, r, sin_rest + sin_power);
  const F32x16 small = Fma(cos_head, cos_r_minus_1, Fma(slope, angle.low, cos_tail));
  return sum2 + (small + Fma(slope, sin_r_minus_r, error2 + error1));
}

}  // namespace nuvaq
