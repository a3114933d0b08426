#include "numbers/large_angle64.h"

#include "numbers/reduction_table.h"

namespace nuvaq {
namespace {

U64x8 Low32(U64x8 x) { return x & 0xffffffff; }
U64x8 High32(U64x8 x) { return x >> 32; }

}  // namespace

ReducedAngle64f TrigLargeArgReduce64f(F64x8 x) {
  const U64x8 bits = Bits(x);
  const U64x8 sign = bits & kSignBit64;

  // |x| = m 2^(e - 1075). The fraction of a turn that m 2^(e - 1075) / (2 pi) is depends on 192
  // bits of 1 / (2 pi): floor(2^1164 / (2 pi)) without its last 2047 - e bits, modulo 2^192.
  const U64x8 digits0 = _mm512_load_si512(&TrigReductionTable[0]);
  const U64x8 digits8 = _mm512_load_si512(&TrigReductionTable[8]);
  const U64x8 digits16 = _mm512_load_si512(&TrigReductionTable[16]);
  const U64x8 skip = U64x8(2047) - ((bits >> 52) & 0x7ff);
  const U64x8 skip_bits = skip & 63, back = U64x8(64) - skip_bits;
  const auto word = [&](uint64_t k) {
    const U64x8 index = (skip >> 6) + k;
    return (Lookup(index, digits0, digits8, digits16) >> skip_bits) |
           (Lookup(index + 1, digits0, digits8, digits16) << back);
  };
  const U64x8 w0 = word(0), w1 = High32(w0);
  const U64x8 w2 = word(1), w3 = High32(w2);
  const U64x8 w4 = word(2), w5 = High32(w4);
  const U64x8 m1 = (High32(bits) & 0xfffff) | 0x100000;
  const U64x8 m0 = Low32(bits);

  // Columns of the product, by the weight of their lowest bit. Whole turns are left out, and so are
  // bits too low to matter.
  const U64x8 p1 = MulLow32(w1, m0), p2 = MulLow32(w2, m0), p3 = MulLow32(w3, m0);
  const U64x8 c64 = MulLow32(w1, m1) + Low32(p2) + High32(p1) + High32(MulLow32(w0, m1));
  const U64x8 c96 = MulLow32(w2, m1) + Low32(p3) + High32(p2) + High32(c64);
  const U64x8 c128 = MulLow32(w3, m1) + MulLow32(w4, m0) + High32(p3) + High32(c96);
  const U64x8 top = c128 + ((MulLow32(w4, m1) + MulLow32(w5, m0)) << 32);

  // The fraction of a turn, 128 bits, as three exact binary64 numbers: 52, 52 and 24 bits of it,
  // each put behind the leading bit of a power of two that is then taken off again.
  const auto piece = [&](uint64_t power, U64x8 field) {
    const U64x8 base = sign | power;
    return AsFloat(base | field) - AsFloat(base);
  };
  const F64x8 turn = AsFloat(sign | 0x3ff0000000000000 | (top >> 12));  // +-(1 + first piece)
  const F64x8 second =
      piece(0x3cb0000000000000, ((top & 0xfff) << 40) | (Low32(c96) << 8) | (Low32(c64) >> 24));
  const F64x8 third = piece(0x3970000000000000, (c64 & 0xffffff) << 28);

  // 1.5 * 2^43 rounds to a multiple of 1/512.
  const auto [index, high, low] = AngleOfTurn(turn, second, third, 0x1.8p43);

  // Small angles, for which there are no digits, are reduced already.
  const Lanes8 small = Abs(x) <= 0x1p-20;
  return {Bits(Select(small, 0.0, AsFloat(index & 511))), Select(small, x, high),
          Select(small, 0.0, low)};
}

}  // namespace nuvaq
