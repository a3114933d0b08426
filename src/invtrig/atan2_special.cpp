#include "invtrig/atan2_special.h"

#include "invtrig/atan2_64.h"
#include "invtrig/quadrants.h"
#include "numbers/binary64.h"
#include "numbers/constants.h"
#include "numbers/exact_sum.h"
#include "numbers/table_rows.h"

namespace nuvaq {
namespace {

// atan(b) in two parts for the middles b of the halves of binades from 1/8 on: 1.25/8, 1.75/8,
// 1.25/4 and so on.
constexpr double AtanMidpointTable[114][2] = {
#include "invtrig/atan_midpoint_table.inc"
};
constexpr uint64_t kLastMidpoint = 113;
constexpr double kFirstTabulated = 0.125;

using Pair = WithError<F64x8>;

// a + factor * b for a factor of three bits. The value has 26, as a quotient needs it.
Pair Combine(F64x8 a, F64x8 factor, F64x8 b) {
  const Pair product = ExactProduct(factor, b);
  const Pair sum = ExactSum(a, product.value);
  const Halves halves(sum.value);
  return {halves.high, (product.error + sum.error) + halves.low};
}

Pair Quotient(Pair n, Pair d) {
  const F64x8 inverse = Halves(1.0 / d.value).high;
  const F64x8 rest = Fnma(d.value, inverse, 1.0) - d.error * inverse;
  const F64x8 inverse_low = ((1.0 + rest) * rest) * inverse;
  return OrderedSum(n.value * inverse,
                    Fma(n.error, inverse, Fma(n.value, inverse_low, n.error * inverse_low)));
}

// atan(t) for |t| <= 1/8, with t2 = t^2.
Pair Atan(Pair t, F64x8 t2) {
  const F64x8 p = Horner(t2, -0x1.029bd34239994p-4, 0x1.3ab7c1048afd1p-4, -0x1.745be69cca475p-4,
                         0x1.c71c6f9b157d3p-4, -0x1.2492492382a27p-3, 0x1.99999999991bbp-3,
                         -0x1.5555555555555p-2);
  const Halves head(t.value), factor(t2 * p);
  const F64x8 tail = t.error + head.low;
  const F64x8 low = Fma(head.high, factor.low, Fma(tail, factor.high, tail * factor.low));
  const Pair sum = ExactSum(head.high, head.high * factor.high);
  return {sum.value, low + (tail + sum.error)};
}

// atan(y / x) for y, x > 0 and their rounded quotient, 2^-105 to 2^105.
Pair AcuteAngle(F64x8 y, F64x8 x, F64x8 quotient) {
  // A common power of two changes nothing but keeps all steps in range.
  const F64x8 exponent = Exponent(y);
  y = Significand(y);
  x = TimesPowerOfTwo(x, -exponent);

  // atan(q) = atan(b) + atan((q - b) / (1 + q b)), with b = 0 for small q.
  const Lanes8 tabulated = kFirstTabulated <= quotient;
  constexpr uint64_t kLeadingBits = 0xfff8000000000000, kMiddle = 0x0004000000000000;
  const F64x8 middle = AsFloat((Bits(quotient) & kLeadingBits) | kMiddle);
  const F64x8 b = Select(tabulated, middle, 0.0);
  const Pair t = Quotient(Combine(y, -b, x), Combine(x, b, y));
  const F64x8 root = Select(tabulated, t.value, quotient);
  const Pair rest = Atan(t, root * root);

  const U64x8 index = (Bits(quotient) - Bits(F64x8(kFirstTabulated))) >> 51;
  const auto [high, low] = TablePairs(AtanMidpointTable[0], Min(index, kLastMidpoint));
  const Pair sum = ExactSum(rest.value, Select(tabulated, high, 0.0));
  return {sum.value, (rest.error + sum.error) + Select(tabulated, low, 0.0)};
}

// The angle of the point (x, y) for finite x and y other than zero.
F64x8 FiniteAngle(F64x8 y, F64x8 x) {
  const F64x8 ay = Abs(y), ax = Abs(x);
  const Lanes8 left = IsNegative(x);
  const F64x8 pi = Select(left, Pi<F64x8>::kHigh, 0.0), pi_low = Select(left, Pi<F64x8>::kLow, 0.0);

  // Where the exponents are further apart than this, the smaller quotient alone gives the angle.
  constexpr uint64_t kApart = 53;
  const U64x8 y_exponent = Bits(ay) >> 52, x_exponent = Bits(ax) >> 52;
  const Lanes8 flat = y_exponent + kApart < x_exponent, steep = x_exponent + kApart < y_exponent;
  const F64x8 quotient = Select(steep, ax, ay) / Select(steep, ay, ax);

  const Pair acute = AcuteAngle(ay, ax, quotient);
  const Pair sum = ExactSum(FlipSign(acute.value, x), pi);
  F64x8 angle = sum.value + (pi_low + (FlipSign(acute.error, x) + sum.error));
  angle = Select(flat, Select(left, pi, quotient), angle);
  angle =
      Select(steep, (Pi<F64x8>::kLow / 2 - FlipSign(quotient, x)) + Pi<F64x8>::kHigh / 2, angle);
  return WithSignOf(y, angle);
}

}  // namespace

F64x8 Atan2Special(F64x8 y, F64x8 x, Lanes8 lanes) {
  const Lanes8 axis = ZeroOrNotFinite(y) | ZeroOrNotFinite(x);
  const F64x8 angle = AngleOfAxis(y, x);
  return (lanes & ~axis) == 0 ? angle : Select(axis, angle, FiniteAngle(y, x));
}

double Atan2Special(double y, double x) {
  return _mm512_cvtsd_f64(Atan2Special(F64x8(y), F64x8(x)).v);
}

F32x16 Atan2Special(F32x16 y, F32x16 x, Lanes16 lanes) {
  const F32x16 axis_angle = AngleOfAxis(y, x);
  lanes &= ~(ZeroOrNotFinite(y) | ZeroOrNotFinite(x));
  if (lanes == 0) return axis_angle;

  // The medium accuracy of binary64 does unless its error can turn the rounding.
  const F64x16 wide_y = Widen(y), wide_x = Widen(x);
  const F64x16 a = {VectorAtan2Medium(wide_y.low, wide_x.low),
                    VectorAtan2Medium(wide_y.high, wide_x.high)};
  Lanes16 open = 0;
  F32x16 angle = Narrow(a, 0x1p-48, open);
  if ((lanes & open) != 0) [[unlikely]] {
    angle = Narrow({Atan2Special(wide_y.low, wide_x.low), Atan2Special(wide_y.high, wide_x.high)});
  }
  return Select(lanes, angle, axis_angle);
}

}  // namespace nuvaq
