// The inverse complementary error function near 0, for results in binary32.
#ifndef NUVAQ_ERFCINV_TAIL32_H_
#define NUVAQ_ERFCINV_TAIL32_H_

#include "numbers/constants.h"
#include "numbers/vector.h"

namespace nuvaq {

// The binades [1, 2) and [2, 4) in sixteen pieces each, m the middle of one.
struct ErfcInvTailTable32f {
  alignas(64) double reciprocal[32];  // 1/m
  double root[32];                    // sqrt(m)
  double log[16];                     // ln m
};
inline constexpr ErfcInvTailTable32f kErfcInvTail32f = {
#include "erfcinv/tail32.inc"
};

// sqrt(-ln w) for w = 2^-149 to 1/8, but for 2^-40 of it.
NUVAQ_INLINE F64x8 RootOfMinusLog32f(F64x8 w) {
  const ErfcInvTailTable32f& table = kErfcInvTail32f;
  const auto of16 = [](const double* column, U64x8 piece) {
    return Lookup(piece, _mm512_load_pd(column), _mm512_load_pd(column + 8));
  };

  const U64x8 piece = Bits(w) >> 48;
  const F64x8 r = Significand(w) * of16(table.reciprocal, piece) - 1.0;
  // (ln(1 + r) - r) / r^2
  const F64x8 p = HornerInRoundedSteps(r, -0x1.55b1e471daaddp-3, 0x1.99f951aac2647p-3,
                                       -0x1.fffff815eef03p-3, 0x1.555551dbfc1ddp-2, -0.5);
  const F64x8 v = -((Exponent(w) * Ln2<F64x8>::kHigh + of16(table.log, piece)) + (r + r * (r * p)));

  // v = 4^n y with 1 <= y < 4
  const F64x8 n = RoundToIntegral<kDown>(Exponent(v) * 0.5);
  const F64x8 y = TimesPowerOfTwo(v, n * -2.0);
  const Lanes8 second_binade = F64x8(2.0) <= y;
  const U64x8 v_piece = Bits(v) >> 48;
  const auto of32 = [&](const double* column) {
    return Select(second_binade, of16(column + 16, v_piece), of16(column, v_piece));
  };
  const F64x8 z = y * of32(table.reciprocal) - 1.0;
  // sqrt(1 + z)
  const F64x8 q = HornerInRoundedSteps(z, 0x1.c07909e448b69p-6, -0x1.4036cad71ed67p-5,
                                       0x1.fffff941190dp-5, -0x1.fffffe05c4ffbp-4, 0.5, 1.0);
  return TimesPowerOfTwo(of32(table.root), n) * q;
}

// erfcinv(w), for w as small, as a quotient.
struct Quotient64x8 {
  F64x8 numerator;
  F64x8 denominator;
};
NUVAQ_INLINE Quotient64x8 ErfcInvTail32f(F64x8 w) {
  const F64x8 s = RootOfMinusLog32f(w);
  const F64x8 n = HornerInRoundedSteps(
      s, 0x1.00030858a3e1fp+0, 0x1.8e4d27c5ea7c2p+4, 0x1.fc271651a35cdp+6, 0x1.48acb938984efp+7,
      0x1.73b9fa8902aacp+6, 0x1.6587c5f919f2cp+5, -0x1.4a4387d25dbbap-1);
  const F64x8 d =
      HornerInRoundedSteps(s, 1.0, 0x1.8e6f1de947e93p+4, 0x1.02df4ff643849p+7, 0x1.91bc57a32a049p+7,
                           0x1.85a49e4b657d3p+7, 0x1.d1e6a5778b0d8p+6, 0x1.6f5a7fffc17fbp+5);
  return {n * s, d};
}

}  // namespace nuvaq

#endif  // NUVAQ_ERFCINV_TAIL32_H_
