// The complex logarithm and the inverse functions in plain binary64, for binary32 elements
// (PlainFirst).
#ifndef NUVAQ_COMPLEX_VECTOR_PLAIN_ARCS_H_
#define NUVAQ_COMPLEX_VECTOR_PLAIN_ARCS_H_

#include "complex/extended/angle_table.h"
#include "frame/batch.h"
#include "numbers/constants.h"
#include "numbers/ln_table64.h"
#include "numbers/log_reduction.h"
#include "numbers/vector.h"

namespace nuvaq {

// ln s to 2^-49 of itself, s being positive. Near 1 it comes from `excess`, which is s - 1.
NUVAQ_INLINE F64x8 PlainLn(F64x8 s, F64x8 excess) {
  const LogReduction<F64x8, 5> reduced(s);
  const F64x8 u = Select(Abs(excess) < 0x1p-7, excess, reduced.u);
  // ln(1 + u)/u for |u| up to 1/32
  const F64x8 p = Horner(u, -0x1.006e60c38ddccp-3, 0x1.24ffbc8776ad5p-3, -0x1.555541fe8b04cp-3,
                         0x1.999989b98deaep-3, -0x1.000000009824ep-2, 0x1.55555555a91a0p-2,
                         -0x1.fffffffffffdep-2, 1.0);
  return Fma(reduced.N(), Ln2<F64x8>::kHigh, Fma(p, u, reduced.Entry(kRoundedLnTable64.entry)));
}

// atan(j/16)
struct AnglesOfSixteenths {
  alignas(64) double value[16];

  constexpr AnglesOfSixteenths() : value{} {
    for (int j = 0; j < 16; ++j) value[j] = kAngles[8 * j].high + kAngles[8 * j].low;
  }
};
inline constexpr AnglesOfSixteenths kAnglesOfSixteenths;

// The angle of the point (x, y), y >= 0, in [0, pi], to 2^-49 of itself.
NUVAQ_INLINE F64x8 PlainAngle(F64x8 y, F64x8 x) {
  const F64x8 width = Abs(x), small = Min(y, width), large = Max(y, width);
  // The nearest tangent j/16, but not 1.
  constexpr double kToSixteenths = kToInteger64 / 16;
  const F64x8 shifted = Min(small * ReciprocalEstimate(large), 15 / 16.) + kToSixteenths;
  const F64x8 z = shifted - kToSixteenths;
  const F64x8 q = Fnma(z, large, small) / Fma(z, small, large), q2 = q * q;
  // atan(q)/q for |q| up to 1/31
  const F64x8 p =
      Horner(q2, -0x1.24175c167e1a6p-3, 0x1.999984d4f6855p-3, -0x1.55555554c596dp-2, 1.0);
  const F64x8 angle = Fma(p, q, Lookup(Bits(shifted), kAnglesOfSixteenths.value));

  const Lanes8 flat = y <= width, left = IsNegative(x);
  constexpr double kPi = Pi<F64x8>::kHigh;
  const F64x8 origin = Select(flat, Select(left, kPi, 0.0), kPi / 2);
  return origin + Select(static_cast<Lanes8>(flat ^ left), angle, -angle);
}

// acosh z = magnitude + i angle for z = x + iy in the first quadrant. With
//
//   d = |z|^2 - 1,  cosh 2m + cos 2a = 2 |z|^2,
//   cosh 2m - cos 2a = 2 |z^2 - 1| = 2 sqrt(d^2 + 4 y^2)
//
// the product of cosh 2m - 1 and 1 - cos 2a is 4 y^2: the larger comes from a sum, the other from
// that.
struct PlainAcoshParts {
  F64x8 magnitude;
  F64x8 leg;  // tan a = leg / 2x

  NUVAQ_INLINE PlainAcoshParts(F64x8 x, F64x8 y) {
    const F64x8 d = Fma(y, y, Fms(x, x, 1.0)), twice_y = y + y;
    const F64x8 sum = Abs(d) + Sqrt(Fma(d, d, twice_y * twice_y));
    const F64x8 ratio = twice_y / Max(0x1p-200, sum);  // 0 at the foci
    const Lanes8 inside = IsNegative(d);
    const F64x8 beyond_one = Select(inside, twice_y * ratio, sum);  // cosh 2m - 1
    const F64x8 root = Sqrt(sum * (beyond_one + 2.0)), other = root * ratio;
    const F64x8 excess = beyond_one + Select(inside, other, root);  // e^2m - 1
    magnitude = 0.5 * PlainLn(excess + 1.0, excess);
    leg = Select(inside, root, other);
  }
};

NUVAQ_INLINE C64x8 PlainAcosh(C64x8 z, Lanes8&) {
  const PlainAcoshParts w(Abs(z.re), Abs(z.im));
  return {w.magnitude, WithSignOf(z.im, PlainAngle(w.leg, z.re + z.re))};
}
NUVAQ_INLINE C64x8 PlainAcos(C64x8 z, Lanes8&) {
  const PlainAcoshParts w(Abs(z.re), Abs(z.im));
  return {PlainAngle(w.leg, z.re + z.re), WithSignOf(-z.im, w.magnitude)};
}

NUVAQ_INLINE C64x8 PlainAsin(C64x8 z, Lanes8&) {
  const F64x8 x = Abs(z.re);
  const PlainAcoshParts w(x, Abs(z.im));
  return {WithSignOf(z.re, PlainAngle(x + x, w.leg)), WithSignOf(z.im, w.magnitude)};
}
NUVAQ_INLINE C64x8 PlainAsinh(C64x8 z, Lanes8& rest) {
  const C64x8 asin = PlainAsin({z.im, z.re}, rest);
  return {asin.im, asin.re};
}

NUVAQ_INLINE C64x8 PlainAtanh(C64x8 z, Lanes8&) {
  const F64x8 x = Abs(z.re), y = Abs(z.im), to_right = x - 1.0;
  const F64x8 excess = 4.0 * x / Fma(to_right, to_right, y * y);
  const F64x8 inside = Fnma(y, y, Fnma(x, x, 1.0));
  return {WithSignOf(z.re, 0.25 * PlainLn(excess + 1.0, excess)),
          WithSignOf(z.im, 0.5 * PlainAngle(y + y, inside))};
}
NUVAQ_INLINE C64x8 PlainAtan(C64x8 z, Lanes8& rest) {
  const C64x8 atanh = PlainAtanh({z.im, z.re}, rest);
  return {atanh.im, atanh.re};
}

NUVAQ_INLINE C64x8 PlainLog10(C64x8 z, Lanes8&) {
  constexpr double kLog10E = 0x1.bcb7b1526e50ep-2;
  const F64x8 x2 = z.re * z.re, y2 = z.im * z.im;
  const F64x8 excess = (Max(x2, y2) - 1.0) + Min(x2, y2);
  return {0.5 * kLog10E * PlainLn(x2 + y2, excess),
          WithSignOf(z.im, kLog10E * PlainAngle(Abs(z.im), z.re))};
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_PLAIN_ARCS_H_
