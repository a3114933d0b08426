// The two-argument arc tangent of binary32 vectors, in three accuracies, and the parts it is made
// of.
//
// All hold for operands between 2^-125 and 2^123, which OutsideAtan2Range tells from others;
// that of high accuracy from 2^-124 on.
#ifndef NUVAQ_INVTRIG_ATAN2_32_H_
#define NUVAQ_INVTRIG_ATAN2_32_H_

#include "invtrig/quadrants.h"
#include "numbers/quotient.h"
#include "numbers/vector.h"

namespace nuvaq {

NUVAQ_INLINE Lanes16 OutsideAtan2Range(F32x16 y, F32x16 x, float least = 0x1p-125f) {
  return OutsideRange<F32x16>(Abs(y), Abs(x), least, 0x1p123f);
}

// --- medium accuracy ----------------------------------------------------------------------------

NUVAQ_INLINE F32x16 VectorAtan2Medium(F32x16 y, F32x16 x, Lanes16 flat) {
  const auto [numerator, denominator, base] = FoldQuotient(Abs(y), Abs(x), flat);
  const F32x16 t = Quotient(numerator, denominator);

  // atan t = t P(t^2) for |t| <= 1
  const F32x16 t2 = t * t, t4 = t2 * t2;
  const F32x16 even =
      Horner(t4, 0x1.64598p-9f, 0x1.578708p-5f, 0x1.b2c8e8p-4f, 0x1.996f3ep-3f, 1.0f);
  const F32x16 odd = Horner(t4, -0x1.fe4c62p-7f, -0x1.30ec52p-4f, -0x1.22c3fp-3f, -0x1.555492p-2f);
  return InQuadrant(Fma(t, Fma(t2, odd, even), base), y, x);
}
NUVAQ_INLINE F32x16 VectorAtan2Medium(F32x16 y, F32x16 x) {
  return VectorAtan2Medium(y, x, Abs(y) < Abs(x));
}

// --- low accuracy -------------------------------------------------------------------------------

// 1/a within 2^-23 of it.
NUVAQ_INLINE F32x16 ReciprocalLow(F32x16 a) {
  const F32x16 estimate = ReciprocalEstimate(a);
  return Fnma(a, estimate, 2.0f) * estimate;
}

// base + atan t for |t| <= 1, within 2^-12 of atan t.
NUVAQ_INLINE F32x16 AtanLow(F32x16 t, F32x16 base) {
  const F32x16 t2 = t * t, t4 = t2 * t2;
  const F32x16 odd = Fma(t4, -0x1.64904p-5f, -0x1.4d5146p-2f);
  const F32x16 even = Fma(t4, 0x1.3c9036p-3f, 0x1.ffe28ap-1f);
  return Fma(t, Fma(t2, odd, even), base);
}

NUVAQ_INLINE F32x16 VectorAtan2Low(F32x16 y, F32x16 x, Lanes16 flat) {
  const auto [numerator, denominator, base] = FoldQuotient(Abs(y), Abs(x), flat);
  const F32x16 t = numerator * ReciprocalLow(denominator);
  return InQuadrant(AtanLow(t, base), y, x);
}
NUVAQ_INLINE F32x16 VectorAtan2Low(F32x16 y, F32x16 x) {
  return VectorAtan2Low(y, x, Abs(y) < Abs(x));
}

// --- high accuracy ------------------------------------------------------------------------------

NUVAQ_INLINE QuotientInterval<F32x16> AtanInterval32f(F32x16 ay, F32x16 ax) {
  return {{ax * 0.375f < ay, ax * 0.72f < ay, ax * 1.75f < ay, ax * 2.6875f < ay}};
}
// The centres c of the intervals are 0, 1/2, 1, 2 and infinity. atan c in two parts:
constexpr float kAtanCentreHigh32f[5] = {0, 0x1.dac67p-2f, 0x1.921fbp-1f, 0x1.1b6e2p+0f,
                                         0x1.921fbp+0f};
constexpr float kAtanCentreLow32f[5] = {0, 0x1.586edp-28f, 0x1.5110bp-23f, -0x1.b451p-22f,
                                        0x1.5110bp-22f};
constexpr float kPiHigh32f = 0x1.921fcp+1f, kPiLow32f = -0x1.5777a6p-20f;

// atan(ay / ax) = atan c + atan(n / d) with n = ay - c ax and d = ax + c ay.
struct ReducedQuotient32f {
  F32x16 n;
  F32x16 d;

  NUVAQ_INLINE ReducedQuotient32f(F32x16 ay, F32x16 ax, const QuotientInterval<F32x16>& interval) {
    const F32x16 factor = interval.Choose({0, 0.5f, 1, 2, 1});
    const Lanes16 steep = interval.above[3];  // -ax / ay
    n = Fnma(factor, ax, Select(steep, 0.0f, ay));
    d = Fma(factor, ay, Select(steep, 0.0f, ax));
  }
};

NUVAQ_INLINE F32x16 VectorAtan2High(F32x16 y, F32x16 x) {
  const F32x16 ay = Abs(y), ax = Abs(x);
  const auto interval = AtanInterval32f(ay, ax);
  const auto [n, d] = ReducedQuotient32f(ay, ax, interval);

  // The quotient in two parts.
  const F32x16 inverse = DoubleDigits(d, ReciprocalEstimate(d));
  const F32x16 quotient = inverse * n;
  const F32x16 t = Fma(Fnma(quotient, d, n), inverse, quotient);
  const F32x16 t_low = Fnma(t, d, n) * inverse;

  // atan t = t + t P(t^2) for |t| <= 3/8
  const F32x16 t2 = t * t, t4 = t2 * t2;
  const F32x16 odd = Fma(t4, 0x1.5c2652p-4f, 0x1.995476p-3f);
  const F32x16 even = Fma(t4, -0x1.1e9c9cp-3f, -0x1.5554d8p-2f);
  const F32x16 p = Fma(t2, odd, even) * t2;

  // All low parts before the high ones.
  const F32x16 low =
      AddWhere(IsNegative(x), t_low + interval.Choose(kAtanCentreLow32f), -kPiLow32f);
  return InQuadrant<F32x16>((Fma(t, p, low) + t) + interval.Choose(kAtanCentreHigh32f), y, x,
                            kPiHigh32f);
}

}  // namespace nuvaq

#endif  // NUVAQ_INVTRIG_ATAN2_32_H_
