// The two-argument arc tangent of binary64 vectors, in three accuracies, and the parts it is made
// of.
//
// All hold for operands between 2^-1020 and 2^993, which OutsideAtan2Range tells from others.
#ifndef NUVAQ_INVTRIG_ATAN2_64_H_
#define NUVAQ_INVTRIG_ATAN2_64_H_

#include "invtrig/quadrants.h"
#include "numbers/quotient.h"
#include "numbers/vector.h"

namespace nuvaq {

NUVAQ_INLINE Lanes8 OutsideAtan2Range(F64x8 y, F64x8 x) {
  return OutsideRange<F64x8>(Abs(y), Abs(x), 0x1p-1020, 0x1p993);
}

// --- medium accuracy ----------------------------------------------------------------------------

// atan t = t + t P(t^2) for |t| <= 1, within 2^-54 of itself.
NUVAQ_INLINE F64x8 AtanMedium64f(F64x8 t) {
  const F64x8 t2 = t * t, t4 = t2 * t2, t8 = t4 * t4;
  // Four chains that don't wait for each other.
  const F64x8 p3 = Horner(t8, -0x1.4fdb537abc7a3p-16, -0x1.2b2ec618e4badp-7, -0x1.4efa2e563c1bcp-5,
                          -0x1.11084009435ep-4, -0x1.2492491ee55c7p-3);
  const F64x8 p2 = Horner(t8, 0x1.ced0a36665209p-13, 0x1.14f4c661116a5p-6, 0x1.7ec0fbc50683bp-5,
                          0x1.3b12a49295651p-4, 0x1.999999997ee34p-3);
  const F64x8 p1 = Horner(t8, -0x1.2e67c93954c23p-10, -0x1.a5e83b081f69cp-6, -0x1.ad261eaa09954p-5,
                          -0x1.745d009bada94p-4, -0x1.55555555553c5p-2);
  const F64x8 p0 = Horner(t8, 0x1.f5a1dae82afb3p-9, 0x1.169980cb6ad4fp-5, 0x1.e1749bd612dcfp-5,
                          0x1.c71c707f7d5b5p-4);
  const F64x8 p = Fma(t4, Fma(t2, p3, p2), Fma(t2, p1, p0 * t8));
  return Fma(t, p, t);
}

NUVAQ_INLINE F64x8 VectorAtan2Medium(F64x8 y, F64x8 x) {
  const F64x8 ay = Abs(y), ax = Abs(x);
  const auto [numerator, denominator, base] = FoldQuotient(ay, ax, ay < ax);
  return InQuadrant(AtanMedium64f(numerator / denominator) + base, y, x);
}

// --- low accuracy -------------------------------------------------------------------------------

// 1/a within 2^-42 of it.
NUVAQ_INLINE F64x8 ReciprocalLow(F64x8 a) { return TripleDigits(a, ReciprocalEstimate(a)); }

// base + atan t for |t| <= 1, within 2^-28 of atan t.
NUVAQ_INLINE F64x8 AtanLow(F64x8 t, F64x8 base) {
  const F64x8 t2 = t * t, t4 = t2 * t2;
  const F64x8 odd = Horner(t4, -0x1.c95b5ab286a02p-10, -0x1.f791909cb44c4p-6, -0x1.56fcd7489159ap-4,
                           -0x1.2414862594647p-3, -0x1.55553391ce4c9p-2);
  const F64x8 even = Horner(t4, 0x1.5e36a8ced7474p-7, 0x1.d6ee2dace07afp-5, 0x1.c0236e7018ba7p-4,
                            0x1.999069c08617cp-3, 0x1.ffffffeb5a845p-1);
  return Fma(t, Fma(t2, odd, even), base);
}

NUVAQ_INLINE F64x8 VectorAtan2Low(F64x8 y, F64x8 x) {
  const F64x8 ay = Abs(y), ax = Abs(x);
  const auto [numerator, denominator, base] = FoldQuotient(ay, ax, ay < ax);
  const F64x8 t = numerator * ReciprocalLow(denominator);
  return InQuadrant(AtanLow(t, base), y, x);
}

// --- high accuracy ------------------------------------------------------------------------------

NUVAQ_INLINE QuotientInterval<F64x8> AtanInterval64f(F64x8 ay, F64x8 ax) {
  return {{ax * 0.4375 < ay, ax * 0.6875 < ay, ax * 1.1875 < ay, ax * 2.4375 < ay}};
}
// The centres c of the intervals are 0, 1/2, 1, 3/2 and infinity. atan c in two parts:
constexpr double kAtanCentreHigh64f[5] = {0, 0x1.dac670561bb4fp-2, 0x1.921fb54442d18p-1,
                                          0x1.f730bd281f69bp-1, 0x1.921fb54442d18p+0};
constexpr double kAtanCentreLow64f[5] = {0, 0x1.a2b7f222f65e2p-56, 0x1.1a62633145c07p-55,
                                         0x1.007887af0cbbdp-56, 0x1.1a62633145c07p-54};

// atan(ay / ax) = atan c + atan((ay - c ax) / (ax + c ay))
NUVAQ_INLINE F64x8 VectorAtan2High(F64x8 y, F64x8 x, const QuotientInterval<F64x8>& interval) {
  const F64x8 ay = Abs(y), ax = Abs(x);
  const F64x8 factor = interval.Choose({0, 0.5, 1, 1.5, 1});
  const Lanes8 steep = interval.above[3];  // -ax / ay
  const F64x8 numerator = Fnma(factor, ax, Select(steep, 0.0, ay));
  const F64x8 denominator = Fma(factor, ay, Select(steep, 0.0, ax));

  // The quotient in two parts.
  F64x8 inverse = ReciprocalEstimate(denominator);
  inverse = DoubleDigits(denominator, DoubleDigits(denominator, inverse));
  const F64x8 t = numerator * inverse;
  const F64x8 t_low = Fnma(denominator, t, numerator) * inverse;

  // atan t = t + t P(t^2) for |t| <= 7/16
  const F64x8 t2 = t * t, t4 = t2 * t2;
  const F64x8 odd = Horner(t4, 0x1.be4fbe6733718p-7, 0x1.6ad5558fe19c9p-5, 0x1.e12f1edf7c393p-5,
                           0x1.3b132b731e73ap-4, 0x1.c71c719f99f96p-4, 0x1.9999999998f43p-3);
  const F64x8 even = Horner(t4, -0x1.04cd71f92185ep-5, -0x1.a9e755ca13d23p-5, -0x1.1108d326c68edp-4,
                            -0x1.745d119677a4fp-4, -0x1.2492492441a21p-3, -0x1.5555555555552p-2);
  const F64x8 p = Fma(t2, odd, even) * t2;

  // All low parts before the high ones. That of pi has 15 bits.
  constexpr double kPiLow = 0x1.1a64p-53;
  const F64x8 low = AddWhere(IsNegative(x), t_low + interval.Choose(kAtanCentreLow64f), -kPiLow);
  return InQuadrant((t + Fma(t, p, low)) + interval.Choose(kAtanCentreHigh64f), y, x);
}
NUVAQ_INLINE F64x8 VectorAtan2High(F64x8 y, F64x8 x) {
  return VectorAtan2High(y, x, AtanInterval64f(Abs(y), Abs(x)));
}

}  // namespace nuvaq

#endif  // NUVAQ_INVTRIG_ATAN2_64_H_
