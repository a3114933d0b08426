// Reduction of binary32 angles of any size modulo 2 pi, sixteen lanes at once. Infinite and NaN
// lanes give a value without meaning.
#ifndef NUVAQ_NUMBERS_LARGE_ANGLE32_H_
#define NUVAQ_NUMBERS_LARGE_ANGLE32_H_

#include "numbers/angle_steps.h"
#include "numbers/reduction_table.h"
#include "numbers/vector.h"

namespace nuvaq {

// x = 2 pi index / 256 + high + low, modulo 2 pi, with |high| up to about 2 pi / 512. For -x the
// index is 256 - index, and the other two change their sign.
using ReducedAngle32f = ReducedAngle<F32x16>;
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
  const U32x16 m1 = m >> 16, m0 = m & 0xffff;
  const U32x16 w0h = w0 >> 16, w0l = w0 & 0xffff;
  const U32x16 lowest = m1 * w0h + (m1 * w0l >> 16) + (m0 * w0h >> 16);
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

  // 1.5 * 2^15 rounds to a multiple of 1/256.
  const auto [index, high, low] = AngleOfTurn(turn, second, third, 0x1.8p15f);

  // Small angles, whose fraction has few bits, are reduced already. Their index is 0.
  const Lanes16 small = Abs(x) <= 0x1p-20f;
  return {index & 0xff, Select(small, x, high), Select(small, 0.0f, low)};
}

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_LARGE_ANGLE32_H_
