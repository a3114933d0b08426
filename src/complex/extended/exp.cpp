// The exponential in x87 extended precision: by a table, below 2^-5 by a series.
#include "complex/extended/exp_reduction.h"

namespace nuvaq {
namespace {

// Arguments from 2^-5 on; the scale 2^m is still to be applied.
inline X87Parts ExpByTable(const ReducedExponent& reduced) {
  const X87Extended r = reduced.tail + reduced.head;
  const X87Extended s = r * r;
  const X87Extended even = (kExp6 * s + kExp4) * s * s;
  const X87Extended odd = (kExp5 * s + kExp3) * s * r;
  const X87Extended rest = reduced.tail + ((even + odd) + s * 0.5L);
  return TimesEntry(Exp2(reduced.k), reduced.head, rest);
}

inline ReducedExponent Reduce(X87Extended x) {
  constexpr X87Extended kToMultipleOf2PowerMinus31 = 0x1.8p32;
  return ReduceExponent(x,
                        [](X87Extended r) { return RoundToGrid(r, kToMultipleOf2PowerMinus31); });
}

// |x| >= 8192, where the result can leave the range of the format.
[[gnu::noinline, gnu::cold]] X87Extended ExpOfLarge(X87Extended x) {
  constexpr X87Extended kOverflow = 0xb17217f7d1cf79acp-50L;    // 16384 ln2
  constexpr X87Extended kSubnormal = -0xb16c8c671210eb2fp-50L;  // -16382 ln2
  constexpr X87Extended kUnderflow = -0xb220c44769c201e8p-50L;  // -16447 ln2
  if (ToBits(x).IsNan()) return x;
  if (x >= kOverflow) return kX87Infinity;
  if (x <= kUnderflow) return 0;

  // In two steps, as 2^m may be no normal value.
  const ReducedExponent reduced = Reduce(x);
  const int half = x > 0 ? 8192 : -8192;
  const X87Extended scale1 = ExtendedPowerOfTwo(reduced.m() - half);
  const X87Extended scale2 = ExtendedPowerOfTwo(half);

  const X87Parts value = ExpByTable(reduced);
  const X87Extended sum = value.Sum();
  constexpr int kLastSplit = -4196735;  // x is about -16393.5 ln2
  if (x < kSubnormal && reduced.n >= kLastSplit) {
    // 51 bits survive the scaling, so that the result is rounded once, by the last addition.
    constexpr X87Extended kTo51Bits = 0x1.8p12;
    const X87Extended head = Head(sum, kTo51Bits);
    const X87Extended tail = value.low + (value.high - head);
    return (head * scale1) * scale2 + (tail * scale1) * scale2;
  }
  return (sum * scale1) * scale2;
}

// 1 + x + rest with the rounding error of 1 + x.
inline X87Extended OnePlus(X87Extended x, X87Extended rest) {
  const X87Extended sum = x + 1;
  return sum + (rest + (x - (sum - 1)));
}

}  // namespace

X87Extended ScalarExpExtended(X87Extended x) {
  const int exponent = ToBits(x).Exponent();
  if (exponent >= 13) return ExpOfLarge(x);
  if (exponent >= -5) {
    const ReducedExponent reduced = Reduce(x);
    const X87Parts value = ExpByTable(reduced);
    return value.Sum() * ExtendedPowerOfTwo(reduced.m());
  }

  const X87Extended s = x * x;
  if (exponent >= -11) {
    constexpr X87Extended k3 = 0xaaaaaaaaaaaaaaabp-66L;
    constexpr X87Extended k4 = 0xaaaaaaaaaaaaf4a4p-68L;
    constexpr X87Extended k5 = 0x888888888888d282p-70L;
    constexpr X87Extended k6 = 0xb60b60b55270f231p-73L;
    constexpr X87Extended k7 = 0xd00d00cf285a5521p-76L;
    constexpr X87Extended k8 = 0xd00e28b5d143466bp-79L;
    constexpr X87Extended k9 = 0xb8f02a2a5cbbd47ap-82L;
    const X87Extended even = Horner(s, k8, k6, k4, 0.5L) * s;
    const X87Extended odd = Horner(s, k9, k7, k5, k3) * s;
    return OnePlus(x, even + odd * x);
  }
  if (exponent >= -18) {
    constexpr X87Extended k2 = 0xfffffffffffffe94p-65L;
    constexpr X87Extended k3 = 0xaaaaaaaaaaaaa90bp-66L;
    constexpr X87Extended k4 = 0xaaaaaac16c16c2eep-68L;
    constexpr X87Extended k5 = 0x8888889c09c09c28p-70L;
    return OnePlus(x, ((k5 * s + k3) * s + (k4 * s + k2) * x) * x);
  }
  if (exponent >= -26) {
    constexpr X87Extended k2 = 0x8000000000555555p-64L;
    constexpr X87Extended k3 = 0xaaaaaaaaab333333p-66L;
    return (x + ((k3 * x + k2) * x) * x) + 1;
  }
  if (exponent >= -67) {
    constexpr X87Extended k2 = 0x8000000000000001p-64L;
    return (x + (k2 * x) * x) + 1;
  }
  return x + 1;
}

}  // namespace nuvaq
