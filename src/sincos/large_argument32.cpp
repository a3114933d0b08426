#include "sincos/large_argument32.h"

#include "frame/reduction_table.h"
#include "frame/table_rows.h"

namespace nuvaq {
namespace {

// The angle a = 2 pi j / 256 in row j: a rest and, last, a power of two that make up -sin a, and
// between them cos a and its low part. The power of two keeps the product with a small remainder
// exact.
constexpr float TrigReconstructionTable32f[256][4] = {
#include "sincos/reconstruction_table32.inc"
};

U32x16 Low16(U32x16 x) { return x & 0xffff; }
U32x16 High16(U32x16 x) { return x >> 16; }

// The cosine of a reduced argument. With a the angle of the table and r + low the rest,
//   cos(a + r + low) = cos a - r sin a + cos a (cos r - 1) - sin a (sin r - r)
//                      - low (sin a + r cos a).
NUVAQ_INLINE F32x16 Cosine(U32x16 index, F32x16 r, F32x16 low) {
  const auto [sin_rest, cos_head, cos_tail, sin_power] =
      TableRows(TrigReconstructionTable32f, index);

  const F32x16 r2 = r * r;
  const F32x16 cos_r_minus_1 = Fma(r2, 0x1.5554f8p-5f, -0.5f) * r2;
  const F32x16 sin_r_minus_r = (Fma(r2, 0x1.1110b8p-7f, -0x1.555556p-3f) * r2) * r;

  // cos a - r sin a, the sum kept with its rounding errors.
  const F32x16 sum1 = Fma(r, sin_power, cos_head);
  const F32x16 error1 = Fma(r, sin_power, cos_head - sum1);
  const F32x16 sum2 = Fma(r, sin_rest, sum1);
  const F32x16 error2 = Fma(sin_rest, r, sum1 - sum2);

  const F32x16 slope = Fnma(cos_head, r, sin_rest + sin_power);
  const F32x16 small = Fma(cos_head, cos_r_minus_1, Fma(slope, low, cos_tail));
  return sum2 + (small + Fma(slope, sin_r_minus_r, error2 + error1));
}

// x = 2 pi index / 256 + high + low, modulo 2 pi, with |high| up to about 2 pi / 512. For -x the
// index is 256 - index, and the other two change their sign.
struct ReducedAngle32f {
  U32x16 index;
  F32x16 high;
  F32x16 low;
};
NUVAQ_INLINE ReducedAngle32f TrigLargeArgReduce32f(F32x16 x) {
  const U32x16 bits = Bits(x);
  const U32x16 sign = bits & kSignBit32;

  // |x| = m 2^(e - 150). The fraction of a turn that m 2^(e - 150) / (2 pi) is depends on 96 bits
  // of 1 / (2 pi), and all that any exponent can need fit in one vector, lowest word first:
  // floor(2^204 / (2 pi)) without its last 258 - e bits, modulo 2^96.
  const U32x16 digits = _mm512_loadu_si512(&TrigReductionTable[15]);
  const U32x16 skip = U32x16(258) - ((bits >> 23) & 0xff);
  const U32x16 skip_words = skip >> 5, skip_bits = skip & 31, back = U32x16(32) - skip_bits;
  const U32x16 d0 = Lookup(skip_words, digits), d1 = Lookup(skip_words + 1, digits),
               d2 = Lookup(skip_words + 2, digits), d3 = Lookup(skip_words + 3, digits);
  const U32x16 w0 = (d0 >> skip_bits) | (d1 << back);
  const U32x16 w1 = (d1 >> skip_bits) | (d2 << back);
  const U32x16 w2 = (d2 >> skip_bits) | (d3 << back);

  // Bits 32 to 95 of the product with m. Whole turns are left out, and so are the halves of the
  // lowest word's products that are too low to matter.
  const U32x16 m = (bits & 0x7fffff) | 0x800000;
  const U32x16 m1 = High16(m), m0 = Low16(m);
  const U32x16 w0h = High16(w0), w0l = Low16(w0);
  const U32x16 lowest = m1 * w0h + High16(m1 * w0l) + High16(m0 * w0h);
  const U32x16 mid = m * w1 + lowest;
  const U32x16 top = AddWhere(mid < lowest, MulHigh(m, w1) + m * w2, 1);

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
  return {Bits(shifted) & 0xff, high, low};
}

}  // namespace

F32x16 TrigLargeArgCos32f(F32x16 x) {
  const ReducedAngle32f angle = TrigLargeArgReduce32f(x);
  return Cosine(angle.index, angle.high, angle.low);
}

F32x16 TrigLargeArgSin32f(F32x16 x) {
  const ReducedAngle32f angle = TrigLargeArgReduce32f(x);
  return Cosine((angle.index + 192) & 0xff, angle.high, angle.low);  // a quarter turn back
}

}  // namespace nuvaq
