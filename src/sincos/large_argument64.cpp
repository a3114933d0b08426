#include "sincos/large_argument64.h"

#include "numbers/large_angle64.h"
#include "numbers/table_rows.h"

namespace nuvaq {
namespace {

// The angle a = 2 pi j / 512 in row j: a rest and a power of two that make up cos a, then sin a and
// its low part. The power of two keeps the product with a small remainder exact.
constexpr double TrigReconstructionTable64f[512][4] = {
#include "sincos/reconstruction_table64.inc"
};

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
    // Up to pi/512, with errors below 2^-68.
    sin_r_minus_r = (Horner(r2, 0x1.1110fabb3551cp-7, -0x1.5555555554448p-3) * r2) * r;
    cos_r_minus_1 = Horner(r2, -0x1.6c16ab163b2d7p-10, 0x1.5555555554ccfp-5, -0.5) * r2;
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

F64x8 TrigLargeArgSin64f(F64x8 x) { return SineTerms(TrigLargeArgReduce64f(x)).Sum(); }

F64x8 TrigLargeArgCos64f(F64x8 x) {
  return SineTerms(TrigLargeArgReduce64f(x), kQuarterTurn).Sum();
}

Two<F64x8> TrigLargeArgSinCos64f(F64x8 x) {
  const ReducedAngle64f angle = TrigLargeArgReduce64f(x);
  return {SineTerms(angle).SumOfPair(), SineTerms(angle, kQuarterTurn).SumOfPair()};
}

}  // namespace nuvaq
