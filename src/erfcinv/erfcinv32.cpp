// The inverse complementary error function of binary32 arrays, and the inverse of the normal
// distribution.
#include "erfcinv/domains.h"
#include "erfcinv/erfinv_high32.h"
#include "erfcinv/pieces32.h"
#include "erfcinv/tail32.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"

namespace nuvaq {
namespace {

// Result / factor for u = min(v, 2 - v). The relative error is below 2^-22 in the medium tables,
// 2^-12 in the low ones and 2^-28 in the high ones.
constexpr uint32_t kErfcInvMediumRows[][6] = {
#include "erfcinv/erfcinv_medium32.inc"
};
constexpr uint32_t kErfcInvLowRows[][4] = {
#include "erfcinv/erfcinv_low32.inc"
};
struct ErfcInv32f : ErfcInvDomain {
  static NUVAQ_INLINE F32x16 FactorRest(F32x16 v, F32x16 high) { return (1.0f - high) - v; }
  static NUVAQ_INLINE F64x8 Tail(F64x8 x) {
    const Quotient64x8 y = ErfcInvTail32f(x);
    return y.numerator / y.denominator;
  }

  static NUVAQ_INLINE F32x16 InTables(F32x16 u) { return u + u; }
  static constexpr Pieces32<1, 6> kMedium{kErfcInvMediumRows};
  static constexpr Pieces32<0, 4> kLow{kErfcInvLowRows};
  static constexpr const Pieces32<2, 8>& kHigh = kErfInvHigh32;
};

constexpr uint32_t kCdfNormInvMediumRows[][5] = {
#include "erfcinv/cdfnorminv_medium32.inc"
};
constexpr uint32_t kCdfNormInvLowRows[][4] = {
#include "erfcinv/cdfnorminv_low32.inc"
};
constexpr uint32_t kCdfNormInvHighRows[][8] = {
#include "erfcinv/cdfnorminv_high32.inc"
};
struct CdfNormInv32f : CdfNormInvDomain {
  static NUVAQ_INLINE F32x16 FactorRest(F32x16 v, F32x16 high) { return v - (high + 1.0f); }
  static NUVAQ_INLINE F64x8 Tail(F64x8 x) {
    const Quotient64x8 y = ErfcInvTail32f(x + x);
    const F64x8 kMinusRootOf2 = -0x1.6a09e667f3bcdp+0;
    return y.numerator * kMinusRootOf2 / y.denominator;
  }

  static NUVAQ_INLINE F32x16 InTables(F32x16 u) { return u; }
  static constexpr Pieces32<2, 5> kMedium{kCdfNormInvMediumRows};
  static constexpr Pieces32<0, 4> kLow{kCdfNormInvLowRows};
  static constexpr Pieces32<2, 8> kHigh{kCdfNormInvHighRows};
};

// The pieces begin with x = 2^-24. Below, and outside the domain, all accuracies are alike.
template <class Function>
struct Ends32f {
  static NUVAQ_INLINE Lanes16 Rest(F32x16 x) {
    return (x < 0x1p-24f) | (F32x16(Function::kEnd) <= x);
  }
  static F32x16 Second(F32x16 x, Lanes16& rest, Warnings& warnings) {
    Lanes16 tail = rest;
    rest = 0;
    const F32x16 y = Outside<Function>(x, tail, warnings);
    if (tail == 0) return y;

    const F64x16 wide = Widen(Select(tail, x, 0x1p-24f));
    const F64x16 wide_y = {Function::Tail(wide.low), Function::Tail(wide.high)};
    return Select(tail, NarrowAsCaller(wide_y, tail), y);
  }
};

// One polynomial in u = min(v, 2 - v), counted from the lower bound of its piece.
template <class Function, const auto& kTable>
struct ByPieces32f : Ends32f<Function> {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    rest = ByPieces32f::Rest(x);
    const F32x16 v = Function::Argument(x), u = Min(v, 2.0f - v);
    const F32x16 knot = kTable.LowerBound(u);
    return kTable[Function::InTables(knot)].At(u - knot) * Function::Factor(v);
  }
};

// With what the roundings of the factor and of the polynomial lose.
template <class Function>
struct High32f : Ends32f<Function> {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    rest = High32f::Rest(x);
    const F32x16 v = Function::Argument(x), u = Min(v, 2.0f - v);
    const auto g = QuinticWithError(Function::kHigh[Function::InTables(u)], PositionInQuarter(u));

    const F32x16 factor = Function::Factor(v);
    const F32x16 high = AsFloat(Bits(factor) & 0xfffff000);
    const F32x16 low = Function::FactorRest(v, high);
    const F32x16 y = Fma(high, g.value, Fma(factor, g.error, g.value * low));
    return Select(x == x, y, factor);  // a NaN keeps all its bits
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsErfcInv_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ByPieces32f<ErfcInv32f, ErfcInv32f::kMedium>>(From(src), To(dst), n);
}
NuvStatus nuvsErfcInv_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<High32f<ErfcInv32f>>(From(src), To(dst), n);
}
NuvStatus nuvsErfcInv_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ByPieces32f<ErfcInv32f, ErfcInv32f::kLow>>(From(src), To(dst), n);
}

NuvStatus nuvsCdfNormInv_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ByPieces32f<CdfNormInv32f, CdfNormInv32f::kMedium>>(From(src), To(dst), n);
}
NuvStatus nuvsCdfNormInv_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<High32f<CdfNormInv32f>>(From(src), To(dst), n);
}
NuvStatus nuvsCdfNormInv_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ByPieces32f<CdfNormInv32f, CdfNormInv32f::kLow>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
