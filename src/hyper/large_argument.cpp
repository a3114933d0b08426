#include "hyper/large_argument.h"

#include "hyper/exp2_parts64.h"
#include "numbers/exp_core.h"
#include "numbers/table_rows.h"

namespace nuvaq {
namespace {

// e^a / 2
NUVAQ_INLINE F64x8 HalfExp(F64x8 a) {
  const auto [shifted, n, r] = ExpCore::Reduce(a);
  const auto [value, rest] = TablePairs(&Exp2Parts64f.row[0].value, Bits(shifted) & 63);
  const F64x8 y = value + (value * (r + ExpCore::Tail(r)) + rest);
  return TimesPowerOfTwo(y, n * 0x1p-6 - 1.0);
}
NUVAQ_INLINE F32x16 HalfExp(F32x16 a) {
  const F64x16 wide = Widen(a);
  return Narrow({HalfExp(wide.low), HalfExp(wide.high)});
}

// From the first on the results are infinite; the second is the greatest number.
template <class Vector>
struct Ends;
template <>
struct Ends<F32x16> {
  static constexpr float kInfinite = 0x1.65a9fap+6f, kGreatest = 0x1.fffffep+127f;
};
template <>
struct Ends<F64x8> {
  static constexpr double kInfinite = 0x1.633ce8fb9f87ep+9, kGreatest = 0x1.fffffffffffffp+1023;
};

// `factor` is a number with the result's sign, not below 1. A NaN keeps its own.
template <class Vector>
NUVAQ_INLINE Vector OfLarge(Vector x, Vector factor, auto lanes, Warnings& warnings) {
  using E = Ends<Vector>;
  const Vector a = Abs(x), infinite = factor * E::kGreatest;
  warnings.Add(nuvStatusOverflow, (Vector(E::kInfinite) <= a) & ~IsInfinite(x));
  // Few arguments lie below.
  const auto finite = static_cast<decltype(lanes)>(lanes & (a < E::kInfinite));
  return finite == 0 ? infinite : Select(finite, WithSignOf(factor, HalfExp(a)), infinite);
}

}  // namespace

F32x16 SinhOfLarge(F32x16 x, Lanes16 lanes, Warnings& warnings) {
  return OfLarge(x, x, lanes, warnings);
}
F64x8 SinhOfLarge(F64x8 x, Lanes8 lanes, Warnings& warnings) {
  return OfLarge(x, x, lanes, warnings);
}
F32x16 CoshOfLarge(F32x16 x, Lanes16 lanes, Warnings& warnings) {
  return OfLarge(x, x * x, lanes, warnings);
}
F64x8 CoshOfLarge(F64x8 x, Lanes8 lanes, Warnings& warnings) {
  return OfLarge(x, x * x, lanes, warnings);
}

}  // namespace nuvaq
