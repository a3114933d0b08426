// The exponential of binary32 arrays.
#include "exp/large_argument.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/exp2_steps.h"

namespace nuvaq {
namespace {

// x = k ln2 + r with k the multiple of 1/16 at or below x / ln2, so that r is in [0, ln2/16), and
// e^x = 2^k e^r.
struct Reduced32f {
  static constexpr float kLn2High = 0x1.62e43p-1f;
  static constexpr float kLn2Low = -0x1.05c61p-29f;

  U32x16 index;  // its low four bits are those of 16 k
  F32x16 k;
  F32x16 r;

  explicit NUVAQ_INLINE Reduced32f(F32x16 x) {
    const F32x16 kToSixteenths = 0x1.8p19f;
    const F32x16 shifted = FmaTowardZero(x, 0x1.715476p+0f, kToSixteenths);
    index = Bits(shifted);
    k = shifted - kToSixteenths;
    r = Fnma(k, kLn2High, x);
  }
  NUVAQ_INLINE F32x16 Power() const {
    return TimesPowerOfTwo(Lookup(index, Exp2Vectors32f<16>.value), k);
  }
};

NUVAQ_INLINE Lanes16 NearEnds(F32x16 x) { return 0x1.5d589ep+6f <= Abs(x); }

struct ExpLow32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const Reduced32f reduced(x);
    rest = NearEnds(x);
    // e^r but for 2^-12
    return Fma(reduced.r, 0x1.05986ep+0f, 1.0f) * reduced.Power();
  }
  static F32x16 Second(F32x16 x, Lanes16& rest, Warnings& warnings) {
    rest = 0;
    return ExpLargeArg32f(x, warnings);
  }
};

// e^r - 1 = r + r^2 (c2 + c3 r) but for 2^-26.
constexpr float kC3 = 0x1.5aefe2p-3f, kC2 = 0x1.fff44ep-2f;

struct ExpMedium32f : ExpLow32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const Reduced32f reduced(x);
    const F32x16 r = Fnma(reduced.k, Reduced32f::kLn2Low, reduced.r);
    const F32x16 power = reduced.Power();
    rest = NearEnds(x);
    return Fma(power, Fma(r * r, Fma(r, kC3, kC2), r), power);
  }
};

struct ExpHigh32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const Reduced32f reduced(x);
    const F32x16 r = Fnma(reduced.k, Reduced32f::kLn2Low, reduced.r);
    const F32x16 power = reduced.Power();
    const F32x16 lacking = Lookup(reduced.index, Exp2Vectors32f<16>.rest);
    rest = NearEnds(x);
    return Fma(power, Fma(Fma(r, kC3, kC2), r * r, lacking + r), power);
  }
  static F32x16 Second(F32x16 x, Lanes16& rest, Warnings& warnings) {
    rest = 0;
    return ExpLargeArgHigh32f(x, warnings);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsExp_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ExpMedium32f>(From(src), To(dst), n);
}
NuvStatus nuvsExp_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ExpHigh32f>(From(src), To(dst), n);
}
NuvStatus nuvsExp_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ExpLow32f>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
