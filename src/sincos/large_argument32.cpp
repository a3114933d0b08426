#include "sincos/large_argument32.h"

#include "numbers/large_angle32.h"
#include "numbers/table_rows.h"

namespace nuvaq {
namespace {

// The angle a = 2 pi j / 256 in row j: a rest and, last, a power of two that make up -sin a, and
// between them cos a and its low part. The power of two keeps the product with a small remainder
// exact.
constexpr float TrigReconstructionTable32f[256][4] = {
#include "sincos/reconstruction_table32.inc"
};

// The cosine of a reduced argument. With a the angle of the table and r + low the rest,
//   cos(a + r + low) = cos a - r sin a + cos a (cos r - 1) - sin a (sin r - r)
//                      - low (sin a + r cos a).
NUVAQ_INLINE F32x16 Cosine(U32x16 index, F32x16 r, F32x16 low) {
  const auto [sin_rest, cos_head, cos_tail, sin_power] =
      TableRows(TrigReconstructionTable32f, index);

  const F32x16 r2 = r * r;
  // Up to pi/256, with errors below 2^-46.
  const F32x16 cos_r_minus_1 = Horner(r2, 0x1.5554f8p-5f, -0.5f) * r2;
  const F32x16 sin_r_minus_r = (Horner(r2, 0x1.1110b8p-7f, -0x1.555556p-3f) * r2) * r;

  // cos a - r sin a, the sum kept with its rounding errors.
  const F32x16 sum1 = Fma(r, sin_power, cos_head);
  const F32x16 error1 = Fma(r, sin_power, cos_head - sum1);
  const F32x16 sum2 = Fma(r, sin_rest, sum1);
  const F32x16 error2 = Fma(sin_rest, r, sum1 - sum2);

  const F32x16 slope = Fnma(cos_head, r, sin_rest + sin_power);
  const F32x16 small = Fma(cos_head, cos_r_minus_1, Fma(slope, low, cos_tail));
  return sum2 + (small + Fma(slope, sin_r_minus_r, error2 + error1));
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
