// The inverse complementary error function near 0, for results in binary64. Products are rounded
// before they are added, but for those that are exact.
#ifndef NUVAQ_ERFCINV_TAIL64_H_
#define NUVAQ_ERFCINV_TAIL64_H_

#include "erfcinv/double_double.h"
#include "numbers/table_rows.h"
#include "numbers/vector.h"

namespace nuvaq {

using F64x8Pair = WithError<F64x8>;

// The binades [1, 2) and [2, 4) in 256 pieces each, m the middle of one.
struct ErfcInvTailTable64f {
  alignas(64) double log[256][4];  // 1/m, ln m
  double root[512][4];             // 1/m, sqrt(m)
};
inline constexpr ErfcInvTailTable64f kErfcInvTail64f = {
#include "erfcinv/tail64.inc"
};

// x with 21 bits, so that products of two such numbers are exact.
NUVAQ_INLINE F64x8 Leading21Bits(F64x8 x) {
  const F64x8 shifted = x * (0x1p32 + 1);
  return shifted - (shifted - x);
}

// -ln w for w < 1/2, subnormal too.
NUVAQ_INLINE F64x8Pair MinusLog64f(F64x8 w) {
  const F64x8 m = Significand(w), exponent = Exponent(w);
  const Columns64 row = TableRows(kErfcInvTail64f.log, Bits(m) >> 44 & 0xff);

  // m times the reciprocal is 1 + u + u_rest, exactly.
  const auto product = ExactProduct(m, row.c0);
  const F64x8 u = (product.value - 1.0) + product.error;
  const F64x8 u_rest = ((product.value - 1.0) - u) + product.error;
  const F64x8 u_high = Leading21Bits(u), u_low = (u - u_high) + u_rest;
  // ln(1 + u) = u + u^2 p
  const F64x8 u2 = u * u;
  const F64x8 p =
      u2 * (u * (u * -0x1.5555b76ad7fa4p-3 + 0x1.9999ff151cd6bp-3) + -0x1.fffffffff71abp-3) +
      (u * 0x1.55555555516c2p-2 + -0.5);

  const F64x8 kLn2High = 0x1.62e43p-1, kLn2Low = -0x1.05c610ca86c39p-29;
  const F64x8 high = exponent * kLn2High + row.c1, low = exponent * kLn2Low + row.c2;
  const F64x8 sum = high + u_high, sum_error = u_high + (high - sum);
  return {-sum, -(sum_error + ((u_low + u2 * p) + low))};
}

// sqrt(y) for y as the logarithm leaves it, not normalised.
NUVAQ_INLINE F64x8Pair Root64f(F64x8Pair y) {
  // y = 4^n (x + x_low) with 1 <= x < 4
  const F64x8 n = RoundToIntegral<kDown>(Exponent(y.value) * 0.5);
  const F64x8 x = TimesPowerOfTwo(y.value, n * -2.0), x_low = TimesPowerOfTwo(y.error, n * -2.0);
  const Columns64 row = TableRows(kErfcInvTail64f.root, (Bits(x) >> 44 & 0x1ff) ^ 0x100);

  // x + x_low times the reciprocal is 1 + v, or 1 + v_high + v_low.
  const F64x8 x_high = Leading21Bits(x + x_low), x_rest = x_low + (x - x_high);
  const F64x8 rest_high = Leading21Bits(x_rest), rest_low = x_rest - rest_high;
  const F64x8 a = x_high * row.c0 - 1.0, b = rest_high * row.c0, c = rest_low * row.c0;
  const F64x8 ab = a + b, ab_error = b + (a - ab), v = ab + c;
  const F64x8 v_high = Leading21Bits(ab), v_low = (ab_error + c) + (ab - v_high);
  // sqrt(1 + v) = 1 + v/2 + v q
  const F64x8 q =
      v *
      ((v * v) * (v * (v * -0x1.5000812c497d6p-6 + 0x1.c00061eb82f5cp-6) + -0x1.3ffffffff44cdp-5) +
       (v * 0x1.fffffffffbc81p-5 + -0x1p-3));
  const F64x8 q_high = Leading21Bits(q), q_low = q - q_high;

  const F64x8 half = v_high * 0.5, line = half + 1.0, line_error = half + (1.0 - line);
  const F64x8 curve = v_high * q_high, sum = curve + line, sum_error = curve + (line - sum);
  const F64x8 sum_low = sum_error + ((v_low * q_high + v * q_low) + (v_low * 0.5 + line_error));

  // Times sqrt(m).
  const F64x8 sum_high = Leading21Bits(sum);
  const F64x8 high = row.c1 * sum_high;
  const F64x8 low = row.c1 * (sum_low + (sum - sum_high)) + (sum + sum_low) * row.c2;
  const F64x8 root = high + low;
  return {TimesPowerOfTwo(root, n), TimesPowerOfTwo(low + (high - root), n)};
}

// Coefficients of the polynomials N and D from the highest power down, each in two parts: for w
// from 2^-53 up, then for smaller ones.
inline constexpr double kErfcInvTailQuotient64f[2][12][4] = {
#include "erfcinv/tail_quotient64.inc"
};

// erfcinv(w) for w up to 1/8, but for 2^-71 of it: s N(s)/D(s) with s = sqrt(-ln w).
NUVAQ_INLINE F64x8Pair ErfcInvTail64f(F64x8 w) {
  const F64x8Pair s = Root64f(MinusLog64f(w));
  const Lanes8 far = w < 0x1p-53;
  const auto coefficient = [&](int i, int column) {
    const auto& rows = kErfcInvTailQuotient64f;
    return F64x8Pair{Select(far, rows[1][i][column], rows[0][i][column]),
                     Select(far, rows[1][i][column + 1], rows[0][i][column + 1])};
  };
  F64x8Pair n = coefficient(0, 0), d = coefficient(0, 2);
#pragma GCC unroll 11
  for (int i = 1; i < 12; ++i) {
    n = Plus(Times(s, n), coefficient(i, 0));
    d = Plus(Times(s, d), coefficient(i, 2));
  }
  return Over(Times(s, n), d);
}

}  // namespace nuvaq

#endif  // NUVAQ_ERFCINV_TAIL64_H_
