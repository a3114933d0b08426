// x^(3/2): x times its square root, and from a table where the steps to the root could leave the
// range.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/root_estimate.h"

namespace nuvaq {
namespace {

// Positive numbers from `first` on and below `end`.
template <class Element>
struct Range {
  Element first;
  Element end;

  NUVAQ_INLINE auto Holds(auto x) const { return IsWithin(x, first, end); }
};

// For 32 intervals of [1, 2) the middle y, 1/y, the powers of 2y and of y, and what each of them
// lacks (tools/tables/cbrt/three_halves32.cpp, three_halves64.cpp). By columns: looking up in
// registers is faster than in memory.
template <class Element>
struct ThreeHalves {
  Element y[32], inverse[32], power[2][32], low[2][32];

  explicit constexpr ThreeHalves(const Element (&rows)[64][4]) {
    for (int i = 0; i < 64; ++i) {
      y[i % 32] = rows[i][0];
      inverse[i % 32] = rows[i][1];
      power[i / 32][i % 32] = rows[i][2];
      low[i / 32][i % 32] = rows[i][3];
    }
  }
};

// What the table's method needs for an element type. The number of an interval begins at
// kIntervalPlace among the bits of x. Series(u) is ((1 + u)^(3/2) - 1) / u for |u| up to 1/65, to
// 2^-29 or 2^-70 of the power.
template <class Vector>
struct Pow3o2Type;
template <>
struct Pow3o2Type<F32x16> {
  static constexpr Range<float> kRootServes = {0x1p-68f, 0x1.000002p+84f};
  static constexpr Range<float> kPowerInRange = {0x1p-101f, 0x1.428a3p+85f};
  alignas(64) static constexpr ThreeHalves<float> kTable{{
#include "cbrt/three_halves32.inc"
  }};
  static constexpr int kIntervalPlace = 18;
  static F32x16 Series(F32x16 u) {
    return HornerInRoundedSteps(u, -0x1.8008cap+0f, 0x1.8006ccp-6f, -0x1p-4f, 0x1.8p-2f, 0x1.8p+0f);
  }
};
template <>
struct Pow3o2Type<F64x8> {
  static constexpr Range<double> kRootServes = {0x1p-646, 0x1.00001p+681};
  static constexpr Range<double> kPowerInRange = {0x1.ffp-717, 0x1.965fea53d6e3dp+682};
  alignas(64) static constexpr ThreeHalves<double> kTable{{
#include "cbrt/three_halves64.inc"
  }};
  static constexpr int kIntervalPlace = 47;
  static F64x8 Series(F64x8 u) {
    return HornerInRoundedSteps(u, 0x1.8c275dde58ddep-9, -0x1.20126fdb2336dp-8,
                                0x1.bffffed69dbfdp-8, -0x1.7fffffa12d892p-7, 0x1.80000000016f2p-6,
                                -0x1.000000000024ep-4, 0x1.8p-2, 0x1.8p+0);
  }
};

// With x = 4^h y (1 + u) the power is 8^h y^(3/2) (1 + u)^(3/2).
template <class Vector>
NUVAQ_INLINE Vector PowerFromTable(Vector x) {
  using Type = Pow3o2Type<Vector>;
  const auto interval = Bits(x) >> Type::kIntervalPlace;
  const auto even = AnyBit(interval, 32);  // exponents: the bias is odd
  const auto look_up = [&](const auto(&columns)[2][32]) {
    return Select(even, Lookup(interval, columns[1]), Lookup(interval, columns[0]));
  };
  const Vector power = look_up(Type::kTable.power), low = look_up(Type::kTable.low);
  const Vector u =
      (Significand(x) - Lookup(interval, Type::kTable.y)) * Lookup(interval, Type::kTable.inverse);
  const Vector h = RoundToIntegral<kDown>(Exponent(x) * 0.5f);
  return TimesPowerOfTwo(power + (power * (Type::Series(u) * u) + low), h * 3);
}

// x times a root, which Method gives. It is taken of x, but of 1 where x is a zero, +inf or a NaN:
// x times the root is the power then, too.
template <class Method>
struct Pow3o2 {
  template <class Vector>
  static NUVAQ_INLINE Vector Compute(Vector x, auto& rest) {
    const Vector radicand = OneForZeroInfinityNan(x);
    // The root begins with this. GCC 12 would make its constant anew for each vector if nothing in
    // front of the branch used it; products of subnormal numbers must stay behind.
    const Vector half_inverse = ShiftExponent<-1>(RsqrtEstimate(radicand));
    asm("" : : "v"(half_inverse.v));

    rest = ~Pow3o2Type<Vector>::kRootServes.Holds(radicand);
    if (rest == 0) [[likely]]
      return Method::Power(x, radicand, Method::Root(radicand));
    rest = x < 0;
    return PowerBeyond(x, radicand);
  }

  // Negative numbers.
  template <class Vector>
  static Vector Second(Vector, auto& rest, Warnings& warnings) {
    warnings.Add(nuvStatusDomain, rest);
    rest = 0;
    return __builtin_nanf("");
  }

 private:
  // For vectors with lanes that the root doesn't serve. Neither method sees the other's lanes, nor
  // those whose power is 0 or infinite: products below the normal range are slow.
  template <class Vector>
  [[gnu::noinline]] static Vector PowerBeyond(Vector x, Vector radicand) {
    using Type = Pow3o2Type<Vector>;
    const auto served = Type::kRootServes.Holds(radicand);
    const decltype(served) from_table = Type::kPowerInRange.Holds(x) & ~served;

    Vector y = Select(NotLess(x, 1), __builtin_inff(), 0);
    if (from_table != 0) y = Select(from_table, PowerFromTable(Select(from_table, x, 1)), y);
    if (served == 0) return y;
    radicand = Select(served, radicand, 1);
    return Select(served, Method::Power(Select(served, x, 1), radicand, Method::Root(radicand)), y);
  }
};

struct Medium {
  static NUVAQ_INLINE auto Root(auto radicand) { return Refine(EstimateRoot(radicand)); }
  template <class Vector>
  static NUVAQ_INLINE Vector Power(Vector x, Vector, RootEstimate<Vector> estimate) {
    return Fma(x, estimate.root, 0);  // adding 0 turns -0 into 0
  }
};
struct High : Medium {
  template <class Vector>
  static NUVAQ_INLINE Vector Power(Vector x, Vector radicand, RootEstimate<Vector> estimate) {
    const auto [root, half_inverse] = estimate;
    return Fma(x, root, Fnma(root, root, radicand) * (half_inverse * radicand));
  }
};
struct Low : Medium {
  static NUVAQ_INLINE auto Root(auto radicand) { return EstimateRoot(radicand); }
};

}  // namespace

namespace kernels {

NuvStatus nuvsPow3o2_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Pow3o2<Medium>>(From(src), To(dst), n);
}
NuvStatus nuvsPow3o2_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Pow3o2<High>>(From(src), To(dst), n);
}
NuvStatus nuvsPow3o2_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Pow3o2<Low>>(From(src), To(dst), n);
}
NuvStatus nuvsPow3o2_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Pow3o2<Medium>>(From(src), To(dst), n);
}
NuvStatus nuvsPow3o2_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Pow3o2<High>>(From(src), To(dst), n);
}
NuvStatus nuvsPow3o2_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Pow3o2<Low>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
