// The inverse error function of binary32 arrays: x G, with G a smooth function of 1 - |x|.
#include "erfcinv/domains.h"
#include "erfcinv/erfinv_high32.h"
#include "erfcinv/pieces32.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"

namespace nuvaq {
namespace {

constexpr float kNan = -__builtin_nanf("");

// One polynomial in u = 2 - 2|x|, counted from the lower bound of its piece.
template <const auto& kTable>
struct ErfInvByPieces32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const F32x16 a = Abs(x), u = Fma(a, -2.0f, 2.0f);
    const F32x16 knot = kTable.LowerBound(Min(u, 1.5f));
    rest = NotLess(a, 1.0f);
    return kTable[knot].At(u - knot) * x;
  }
  // NaNs lose their sign.
  static F32x16 Second(F32x16 x, Lanes16& rest, Warnings& warnings) {
    rest = 0;
    return ErfInvWithEnds(x, Abs(x) + 0.0f, F32x16(kNan), warnings);
  }
};

// erfinv(x) / x, but for 2^-22 of it.
constexpr uint32_t kErfInvMediumRows[][6] = {
#include "erfcinv/erfinv_medium32.inc"
};
constexpr Pieces32<1, 6> kErfInvMedium32(kErfInvMediumRows);

// But for 2^-12 of it.
constexpr uint32_t kErfInvLowRows[][4] = {
#include "erfcinv/erfinv_low32.inc"
};
constexpr Pieces32<0, 4> kErfInvLow32(kErfInvLowRows);

struct ErfInvHigh32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const F32x16 a = Abs(x);
    rest = NotLess(a, 1.0f) | ((a < 0x1p-24f) & AnyBit(Bits(a), ~0u));

    // 1 - |x| = w + w_low
    const F32x16 magnitude = Max(a, 0x1p-24f);
    const F32x16 w = 1.0f - magnitude, w_low = (1.0f - w) - magnitude;
    const F32x16 per_binade = AsFloat(U32x16(0x7f000000) - (Bits(w) & 0x3f800000));
    const F32x16 t = Fma(w_low, per_binade, PositionInQuarter(w));
    const auto g = QuinticWithError(kErfInvHigh32[w + w], t);
    return Fma(x, g.value, g.error * x);
  }
  // Below 2^-24 the first term of the series will do.
  static F32x16 Second(F32x16 x, Lanes16& rest, Warnings& warnings) {
    const Lanes16 within = rest & NotLessEqual(1.0f, Abs(x));
    rest = 0;
    const F64x8 kHalfRootOfPi = 0x1.c5bf891b4ef6bp-1;
    const F64x16 wide = Widen(x);
    const F64x16 y = {wide.low * kHalfRootOfPi, wide.high * kHalfRootOfPi};
    return ErfInvWithEnds(x, NarrowAsCaller(y, within), F32x16(kNan), warnings);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsErfInv_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ErfInvByPieces32f<kErfInvMedium32>>(From(src), To(dst), n);
}
NuvStatus nuvsErfInv_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ErfInvHigh32f>(From(src), To(dst), n);
}
NuvStatus nuvsErfInv_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ErfInvByPieces32f<kErfInvLow32>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
