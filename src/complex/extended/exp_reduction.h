// The argument reduction that the extended exponential and hyperbolic functions share; exp2_table.h
// says what it aims at.
#ifndef NUVAQ_COMPLEX_EXTENDED_EXP_REDUCTION_H_
#define NUVAQ_COMPLEX_EXTENDED_EXP_REDUCTION_H_

#include <cstdint>

#include "complex/extended/bits.h"
#include "complex/extended/exp2_table.h"

namespace nuvaq {

struct ReducedExponent {
  int n;             // 256 m + k
  int k;             // -128 .. 127
  X87Extended head;  // of r, at most 32 bits
  X87Extended tail;

  int m() const { return (n - k) / 256; }
};

// `cut` takes the head of r from r.
template <typename Cut>
inline ReducedExponent ReduceExponent(X87Extended x, Cut cut) {
  constexpr X87Extended kToInteger = 0x1.8p63;

  const X87Extended steps = RoundToGrid(x * kExpStepsPerUnit, kToInteger);
  const X87Extended high = x - steps * kExpStepHigh;
  const X87Extended low = steps * kExpStepLow;
  const X87Extended head = cut(high - low);
  const auto n = static_cast<int32_t>(steps);
  return {n, static_cast<int8_t>(n), head, (high - head) - low};
}

// The leading 32 bits.
inline X87Extended Head32(X87Extended x) { return x * (0x1p32L + 1) - x * 0x1p32L; }

// e^r = 1 + r + r^2/2 + ..., |r| <= ln2/512.
inline constexpr X87Extended kExp3 = 0xaaaaaaaaaaa0293ep-66L;
inline constexpr X87Extended kExp4 = 0xaaaaaaaaaaa0e91p-64L;
inline constexpr X87Extended kExp5 = 0x88888b443e6bdc82p-70L;
inline constexpr X87Extended kExp6 = 0xb60b6439b9331bc1p-73L;

// e^r - 1 - r, the odd and the even powers apart: e^-r has the odd ones negated.
struct ExpSeries {
  X87Extended odd;
  X87Extended even;
};

inline ExpSeries SumExpSeries(X87Extended r) {
  const X87Extended s = r * r;
  return {r * ((kExp5 * s + kExp3) * s), ((kExp6 * s + kExp4) * s + 0.5L) * s};
}

// 2^(k/256) (1 + head + rest), as a rounded sum and what the rounding left.
inline X87Parts TimesEntry(const Exp2Entry& entry, X87Extended head, X87Extended rest) {
  const X87Extended product = head * entry.head;  // exact
  const X87Extended sum = product + entry.head;
  const X87Extended error = (entry.head - sum) + product;
  return {sum, ((head + rest) * entry.tail + rest * entry.head) + (entry.tail + error)};
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_EXTENDED_EXP_REDUCTION_H_
