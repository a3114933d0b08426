#include "sincos/large_argument64.h"

#include "frame/table_rows.h"
#include "sincos/reduction_table.h"

namespace nuvaq {
namespace {

// The angle a = 2 pi j / 512 in row j: a rest and a power of two that make up cos a, then sin a and
// its low part. The power of two keeps the product with a small remainder exact.
constexpr double TrigReconstructionTable64f[512][4] = {
#include "sincos/reconstruction_table64.inc"
};

U64x8 Low32(U64x8 x) { return x & 0xffffffff; }
U64x8 High32(U64x8 x) { return x >> 32; }

constexpr uint64_t kQuarterTurn = 128;

// The sine of a reduced argument, or of the angle `further` 512ths of a turn on, as terms that wait
// to be added. With a the angle of the table and r + low the rest, sin(a + r + low) is
//   sin a + r cos a + cos a (sin r - r) + sin a (cos r - 1) + low (cos a - r sin a).
struct SineTerms {
  F64x8 leading;  // sin a + r cos a in two steps, and what their roundings lost
  F64x8 error1;
  F64x8 error2;
  F64x8 low_parts;
  F64x8 sin_a;
  F64x8 cos_a;
  F64x8 sin_r_minus_r;
  F64x8 cos_r_minus_1;

  explicit SineTerms(const ReducedAngle64f& angle, uint64_t further = 0) {
    const auto [cos_rest, cos_power, sin_head, sin_tail] =
        TableRows(TrigReconstructionTable64f, (angle.index + further) & 511);
    sin_a = sin_head;
    cos_a = cos_rest + cos_power;

    const F64x8 r = angle.high;
    const F64x8 step1 = Fma(cos_power, r, sin_a);
    leading = Fma(cos_rest, r, step1);
    error1 = Fma(cos_power, r, sin_a - step1);
    error2 = Fma(cos_rest, r, step1 - leading);
    low_parts = Fma(angle.low, Fnma(r, sin_a, cos_a), sin_tail);

    const F64x8 r2 = r * r;
    sin_r_minus_r = (Fma(r2, 0x1.1110fabb3551cp-7, -0x1.5555555554448p-3) * r2) * r;
    cos_r_minus_1 = Fma(Fma(r2, -0x1.6c16ab163b2d7p-10, 0x1.5555555554ccfp-5), r2, -0.5) * r2;
  }

  F64x8 Sum() const {
    const F64x8 small = Fma(sin_r_minus_r, cos_a, error2 + error1);
    return leading + (Fma(cos_r_minus_1, sin_a, small) + low_parts);
  }
  // The order of the functions that give sine and cosine together. It can change the last bit.
  F64x8 SumOfPair() const {
    const F64x8 small = Fma(sin_r_minus_r, cos_a, low_parts) + error2;
    return leading + (Fma(cos_r_minus_1, sin_a, small) + error1);
  }
};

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

  // Adding 1.5 * 2^43 rounds to a multiple of 1/512 and leaves its number in the lowest bits.
  const F64x8 kToTable = 0x1.8p43;
  const F64x8 shifted = turn + kToTable;
  const F64x8 first = turn - (shifted - kToTable);
  const F64x8 turns_high = first + second;
  const F64x8 turns_low = (second + (first - turns_high)) + third;

  const F64x8 kTwoPiHigh = 0x1.921fb54442d18p+2, kTwoPiLow = 0x1.1a62633145c07p-52;
  const F64x8 high = turns_high * kTwoPiHigh;
  F64x8 low = Fms(kTwoPiHigh, turns_high, high);
  low = Fma(kTwoPiLow, turns_high, low);
  low = Fma(kTwoPiHigh, turns_low, low);
  return {Bits(shifted) & 511, high, low};
}

F64x8 TrigLargeArgSin64f(F64x8 x) { return SineTerms(TrigLargeArgReduce64f(x)).Sum(); }

F64x8 TrigLargeArgCos64f(F64x8 x) {
  return SineTerms(TrigLargeArgReduce64f(x), kQuarterTurn).Sum();
}

Two<F64x8> TrigLargeArgSinCos64f(F64x8 x) {
  const ReducedAngle64f angle = TrigLargeArgReduce64f(x);
  return {SineTerms(angle).SumOfPair(), SineTerms(angle, kQuarterTurn).SumOfPair()};
}

}  // namespace nuvaq
