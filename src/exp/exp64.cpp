// The exponential of binary64 arrays.
#include "exp/large_argument.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/exp2_steps.h"

namespace nuvaq {
namespace {

// x = k ln2 + r with k the multiple of 1/8 at or below x / ln2, so that r is in [0, ln2/8), and
// e^x = 2^k e^r.
struct Reduced64f {
  static constexpr double kLn2High = 0x1.62e42fefa39efp-1;
  static constexpr double kLn2Low = 0x1.abc9e3b39803fp-56;

  U64x8 index;  // its low three bits are those of 8 k
  F64x8 k;
  F64x8 r;

  explicit NUVAQ_INLINE Reduced64f(F64x8 x) {
    const F64x8 kToEighths = 0x1.8p49;
    const F64x8 shifted = FmaTowardZero(x, 0x1.71547652b82fep+0, kToEighths);
    index = Bits(shifted);
    k = shifted - kToEighths;
    r = Fnma(k, kLn2High, x);
  }
  NUVAQ_INLINE F64x8 Step() const { return Lookup(index, Exp2Vectors64f<8>.value); }
};

struct ExpLarge64f {
  static NUVAQ_INLINE Lanes8 NearEnds(F64x8 x) { return 0x1.61da04cbafe44p+9 <= Abs(x); }

  static F64x8 Second(F64x8 x, Lanes8& rest, Warnings& warnings) {
    rest = 0;
    return ExpLargeArg64f(x, warnings);
  }
};

struct ExpLow64f : ExpLarge64f {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    const Reduced64f reduced(x);
    const F64x8 r = reduced.r, step = reduced.Step();
    // (e^r - 1) / r, so that e^r is right but for 2^-32
    const F64x8 p = Horner(r, 0x1.646ae66c82c5dp-5, 0x1.550bf0b8c5804p-3, 0x1.000090ee70bf8p-1,
                           0x1.fffffe7109a3p-1);
    rest = NearEnds(x);
    return TimesPowerOfTwo(Fma(step * r, p, step), reduced.k);
  }
};

// (e^r - 1) / r, so that e^r is right but for 2^-57.
NUVAQ_INLINE F64x8 Growth(F64x8 r) {
  return Horner(r, 0x1.b28056ea3d8b9p-13, 0x1.6bc377afab2ep-10, 0x1.1111d488f67bep-7,
                0x1.5555535a28874p-5, 0x1.555555581ecfp-3, 0x1.fffffffffc27cp-2,
                0x1.000000000001p+0);
}

struct ExpMedium64f : ExpLarge64f {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    const Reduced64f reduced(x);
    const F64x8 r = Fnma(reduced.k, Reduced64f::kLn2Low, reduced.r), step = reduced.Step();
    rest = NearEnds(x);
    return TimesPowerOfTwo(Fma(step * r, Growth(r), step), reduced.k);
  }
};

struct ExpHigh64f : ExpLarge64f {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    const Reduced64f reduced(x);
    const F64x8 r = Fnma(reduced.k, Reduced64f::kLn2Low, reduced.r), step = reduced.Step();
    const F64x8 lacking = Lookup(reduced.index, Exp2Vectors64f<8>.rest);
    rest = NearEnds(x);
    return TimesPowerOfTwo(Fma(step, Fma(Growth(r), r, lacking), step), reduced.k);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsExp_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ExpMedium64f>(From(src), To(dst), n);
}
NuvStatus nuvsExp_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ExpHigh64f>(From(src), To(dst), n);
}
NuvStatus nuvsExp_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ExpLow64f>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
