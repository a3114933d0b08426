// x^(3/2): x times its square root, and from a table where the steps to the root could leave the
// range.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/root_estimate.h"
#include "numbers/table_rows.h"

namespace nuvaq {
namespace {

// Positive numbers, from the bits of the first one to those of the last.
template <class Word>
struct Range {
  Word first;
  Word last;

  NUVAQ_INLINE auto Holds(auto x) const { return Bits(x) - first < last - first + 1; }
};

// What the table's method needs for an element type. Rows of the table are the middle y of an
// interval, 1/y, y^(3/2), and what that lacks (tools/tables/cbrt/three_halves32.cpp,
// three_halves64.cpp); their number begins at kRowPlace among the bits of x. Series(u) is
// ((1 + u)^(3/2) - 1) / u for |u| up to 1/65, to 2^-29 or 2^-70 of the power.
template <class Vector>
struct Pow3o2Type;
template <>
struct Pow3o2Type<F32x16> {
  static constexpr Range<uint32_t> kRootServes = {0x1d800000, 0x69800000};  // 2^-68 to 2^84
  static constexpr Range<uint32_t> kPowerInRange = {0x0d000000, 0x6a214517};
  static constexpr float kTable[64][4] = {
#include "cbrt/three_halves32.inc"
  };
  static constexpr int kRowPlace = 18;
  static F32x16 Series(F32x16 u) {
    return HornerInRoundedSteps(u, -0x1.8008cap+0f, 0x1.8006ccp-6f, -0x1p-4f, 0x1.8p-2f, 0x1.8p+0f);
  }
};
template <>
struct Pow3o2Type<F64x8> {
  static constexpr Range<uint64_t> kRootServes = {0x1790000000000000, 0x6a800000ffffffff};
  static constexpr Range<uint64_t> kPowerInRange = {0x132ff00000000000, 0x6a9965fea53d6e3c};
  static constexpr double kTable[64][4] = {
#include "cbrt/three_halves64.inc"
  };
  static constexpr int kRowPlace = 47;
  static F64x8 Series(F64x8 u) {
    return HornerInRoundedSteps(u, 0x1.8c275dde58ddep-9, -0x1.20126fdb2336dp-8,
                                0x1.bffffed69dbfdp-8, -0x1.7fffffa12d892p-7, 0x1.80000000016f2p-6,
                                -0x1.000000000024ep-4, 0x1.8p-2, 0x1.8p+0);
  }
};

// With x = 4^h y (1 + u) the power is 8^h y^(3/2) (1 + u)^(3/2).
template <class Vector>
Vector PowerFromTable(Vector x) {
  using Type = Pow3o2Type<Vector>;
  const auto [y, inverse, power, low] = TableRows(Type::kTable, (Bits(x) >> Type::kRowPlace) & 63);
  const Vector u = (Significand(x) - y) * inverse;
  const Vector h = RoundToIntegral<kDown>(Exponent(x) * 0.5f);
  return TimesPowerOfTwo(power + (power * (Type::Series(u) * u) + low), h * 3);
}

// The root is taken of x, but of 1 where x is a zero, +inf or a NaN: x times the root is the power
// then, too.
struct Pow3o2 {
  template <class Vector>
  static NUVAQ_INLINE Vector Radicand(Vector x, auto& rest) {
    const Vector radicand = OneForZeroInfinityNan(x);
    rest = ~Pow3o2Type<Vector>::kRootServes.Holds(radicand);
    return radicand;
  }

  template <class Vector>
  static Vector Second(Vector x, auto& rest, Warnings& warnings) {
    // Beyond the range the power is 0 or infinite. The table's method sees no lanes from there:
    // what it makes of them would be slow.
    Vector y = Select(NotLess(x, 1), x * __builtin_inff(), 0);
    const auto from_table = Pow3o2Type<Vector>::kPowerInRange.Holds(x);
    if ((rest & from_table) != 0) {
      y = Select(from_table, PowerFromTable(Select(from_table, x, 1)), y);
    }

    const auto negative = x < 0;
    warnings.Add(nuvStatusDomain, negative);
    rest = 0;
    return Select(negative, __builtin_nanf(""), y);
  }
};

struct Pow3o2Medium : Pow3o2 {
  static NUVAQ_INLINE auto Compute(auto x, auto& rest) {
    const auto root = Refine(EstimateRoot(Radicand(x, rest))).root;
    return Fma(x, root, 0);  // adding 0 turns -0 into 0
  }
};
struct Pow3o2High : Pow3o2 {
  static NUVAQ_INLINE auto Compute(auto x, auto& rest) {
    const auto radicand = Radicand(x, rest);
    const auto [root, half_inverse] = Refine(EstimateRoot(radicand));
    return Fma(x, root, Fnma(root, root, radicand) * (half_inverse * radicand));
  }
};
struct Pow3o2Low : Pow3o2 {
  static NUVAQ_INLINE auto Compute(auto x, auto& rest) {
    return Fma(x, EstimateRoot(Radicand(x, rest)).root, 0);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsPow3o2_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Pow3o2Medium>(From(src), To(dst), n);
}
NuvStatus nuvsPow3o2_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Pow3o2High>(From(src), To(dst), n);
}
NuvStatus nuvsPow3o2_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Pow3o2Low>(From(src), To(dst), n);
}
NuvStatus nuvsPow3o2_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Pow3o2Medium>(From(src), To(dst), n);
}
NuvStatus nuvsPow3o2_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Pow3o2High>(From(src), To(dst), n);
}
NuvStatus nuvsPow3o2_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Pow3o2Low>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
