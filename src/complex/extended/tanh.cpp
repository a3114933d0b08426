// Hyperbolic tangent in x87 extended precision.
#include <bit>

#include "complex/extended/exp_reduction.h"

namespace nuvaq {
namespace {

// 1/2 <= a < 32: tanh a = 1 - 2/(e^2a + 1), with the sign given.
inline X87Extended TanhByExp(X87Extended a, double sign) {
  const ReducedExponent reduced = ReduceExponent(2 * a, Head32);
  const ExpSeries series = SumExpSeries(reduced.head + reduced.tail);
  const X87Extended rest = (reduced.tail + series.odd) + series.even;
  // 2^m as a float. 2a is below 64, so m stays under 93 and the exponent field under 220, within
  // the normal range.
  const X87Extended scale = std::bit_cast<float>((127 + reduced.m()) << 23);

  const Exp2Entry& entry = Exp2(reduced.k);
  const X87Extended high = reduced.head * entry.head;  // exact
  // With `high`, this is the table entry times e^r - 1. The entry itself is added later, so that
  // its size does not swallow these bits.
  const X87Extended low = (reduced.head + rest) * entry.tail + rest * entry.head;

  constexpr X87Extended kPlainQuotientFrom = 4.699951171875L;
  if (a >= kPlainQuotientFrom) {
    const X87Extended exp = (((entry.tail + low) + high) + entry.head) * scale;
    // From about 4.7 on the quotient is below 2^-12, so its rounding error lies some 12 bits under
    // the last place of the result. For a = 5, e^10 + 1 is about 22027.47 and the result 1 -
    // 0.0000908.
    return sign - 2 * sign / (exp + 1);
  }

  // The quotient would lose its last bits to the subtraction: it is carried on in two parts.
  constexpr X87Extended kSumToGrid = 0x1p32;
  // Both shifters round to multiples of 2^-31. The one for the sum can be a plain power of two
  // because that sum is positive.
  constexpr X87Extended kQuotientToGrid = 0x1.8p32;
  const X87Extended exp_head = RoundToGrid(entry.head + high, kSumToGrid);
  const X87Extended exp_tail = low + (entry.tail + ((entry.head - exp_head) + high));
  const X87Extended divisor_head = exp_head * scale + 1;
  const X87Extended divisor_tail = exp_tail * scale;
  const X87Extended quotient = 1 / (divisor_head + divisor_tail);
  const X87Extended quotient_head = RoundToGrid(quotient, kQuotientToGrid);
  const X87Extended quotient_rest = quotient - quotient_head;
  // The divisor times the quotient, less 1. Both heads are short enough for an exact product, so
  // subtracting 1 leaves the true error of the quotient.
  const X87Extended excess =
      (divisor_tail * quotient + divisor_head * quotient_rest) + (divisor_head * quotient_head - 1);
  // One correction step: a quotient too large by the relative amount `excess` is lowered by that
  // share of itself.
  const X87Extended quotient_tail = quotient_rest - quotient * excess;
  // The first difference is exact, both terms being short. For a = 1/2 the quotient is about
  // 0.26894 and the result 1 - 0.53788 = 0.46212.
  return (sign - 2 * sign * quotient_head) - 2 * sign * quotient_tail;
}

// 2^-7 <= |x| < 1/2: tanh x = x + x (k1 x^2 + k2 x^4 + ...). The first two coefficients are split,
// for exact products with powers of the head of x.
inline X87Extended TanhBySeries(X87Extended x) {
  constexpr X87Extended k1High = -0x1.554p-2;
  // Completes k1High to -1/3, as k2Low completes k2High to 2/15. Each pair must be changed
  // together.
  constexpr X87Extended k1Low = -0xaaaaaaaaaaaaa9f1p-77L;
  constexpr X87Extended k2High = 0x1.11p-3;
  constexpr X87Extended k2Low = 0x888888888887ca38p-78L;
  constexpr X87Extended k3 = -0xdd0dd0dd0dd0d1d3p-68L;
  constexpr X87Extended k4 = 0xb327a4416084919ap-69L;
  constexpr X87Extended k5 = -0x91371aaf356dc816p-70L;
  constexpr X87Extended k6 = 0xeb69e8707cc9b389p-72L;
  constexpr X87Extended k7 = -0xbed1b22444291754p-73L;
  constexpr X87Extended k8 = 0x9aac11d40b82803p-70L;
  constexpr X87Extended k9 = -0xfabeadb1084039c2p-76L;
  constexpr X87Extended k10 = 0xcb3e598441cc0bd7p-77L;
  constexpr X87Extended k11 = -0xa4b7c8ec7e0eb97dp-78L;
  constexpr X87Extended k12 = 0x855375e938080bffp-79L;
  constexpr X87Extended k13 = -0xd5fdcff2d4b661a4p-81L;
  constexpr X87Extended k14 = 0xa493946060059919p-82L;
  constexpr X87Extended k15 = -0xd863baf96ddf1719p-84L;
  constexpr X87Extended k16 = 0xaf03544ed6a6656p-82L;
  constexpr X87Extended kTo12Bits = 0x1.8p52;
  constexpr X87Extended kToMultipleOf2PowerMinus15 = 0x1.8p48;

  const X87Extended head = Head(x, kTo12Bits);
  const X87Extended tail = x - head;
  const X87Extended square_head = head * head;
  const X87Extended s = x * x;
  const X87Extended q = s * s;

  // The even-numbered coefficients go with x^4 and the odd-numbered with x^2, both chains running
  // in x^4. Only the tails of k1 and k2 enter here; their heads are in `leading`.
  const X87Extended series = Horner(q, k16, k14, k12, k10, k8, k6, k4, k2Low) * q +
                             Horner(q, k15, k13, k11, k9, k7, k5, k3, k1Low) * s;
  const X87Extended square_tail = x * tail + head * tail;
  // x^4 - head^4, as (x^2 + head^2) * (x^2 - head^2).
  const X87Extended fourth_tail = s * square_tail + square_head * square_tail;
  const X87Extended leading = k2High * (square_head * square_head) + k1High * square_head;  // exact
  // At most about 1/12 in size, this has 12 bits or so on the grid, so its product with the head
  // of x below is exact.
  const X87Extended leading_head = RoundToGrid(leading, kToMultipleOf2PowerMinus15);
  const X87Extended rest =
      ((series + fourth_tail * k2High) + square_tail * k1High) + (leading - leading_head);
  return (leading_head * head + head) + ((rest * x + leading_head * tail) + tail);
}

}  // namespace

X87Extended ScalarTanhExtended(X87Extended x) {
  const X87Bits bits = ToBits(x);
  const int exponent = bits.Exponent();
  // A NaN has the highest exponent and would otherwise come back as 1 or -1 two lines on.
  if (bits.IsNan()) return x;
  const double sign = SignFactor(bits.Negative());
  // From 32 on, tanh differs from 1 by less than 2^-91, far below the last place. Infinities end
  // here as well.
  if (exponent >= 5) return sign;
  if (exponent >= -1) return TanhByExp(x * sign, sign);
  if (exponent >= -7) return TanhBySeries(x);

  const X87Extended s = x * x;
  if (exponent >= -12) {
    constexpr X87Extended k1 = -0xaaaaaaaaaaaaaaa8p-65L;
    constexpr X87Extended k2 = 0x888888888883bdf3p-66L;
    // Written with fifteen hexadecimal digits, hence p-64 where the k3 of TanhBySeries has p-68.
    // Both are close to -17/315.
    constexpr X87Extended k3 = -0xdd0dd0d497125d4p-64L;
    constexpr X87Extended k4 = 0xb32418b43454818p-65L;
    const X87Extended q = s * s;
    return x + x * (s * (k1 + k3 * q) + q * (k2 + k4 * q));
  }
  if (exponent >= -18) {
    constexpr X87Extended k1 = -0xaaaaaaaaaaaa8d33p-65L;
    constexpr X87Extended k2 = 0x88888820ea0ed956p-66L;
    return x + ((k1 + k2 * s) * s) * x;
  }
  if (exponent >= -75) {
    constexpr X87Extended k1 = -0xaaaaaaaaa5555555p-65L;
    return x + ((k1 * x) * x) * x;
  }
  // Below 2^-75 the cubic term is too small to count. Zeros keep their sign.
  return x;
}

}  // namespace nuvaq
