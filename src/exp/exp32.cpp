// The exponential of binary32 arrays.
#include "exp/large_argument.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/steps_of_ln2.h"

namespace nuvaq {
namespace {

using Steps = StepsOfLn2<F32x16, 16>;

// The limit, 87.34, is the magnitude of ExpEnds::kSubnormal, where results stop being normal. Abs
// applies it to both signs, so arguments from there up to overflow at 88.72 go to the second
// method too.
NUVAQ_INLINE Lanes16 NearEnds(F32x16 x) { return 0x1.5d589ep+6f <= Abs(x); }

struct ExpLow32f : ExpOfLarge<ExpNearEnds32f> {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const Steps steps = Steps::Below(x);
    rest = NearEnds(x);
    // e^r but for 2^-12
    return Fma(steps.RoughRest(), 0x1.05986ep+0f, 1.0f) * steps.Power();
  }
};

// e^r - 1 = r + r^2 (c2 + c3 r) but for 2^-26.
constexpr float kC3 = 0x1.5aefe2p-3f, kC2 = 0x1.fff44ep-2f;

struct ExpMedium32f : ExpOfLarge<ExpNearEnds32f> {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const Steps steps = Steps::Below(x);
    const F32x16 r = steps.Rest(), power = steps.Power();
    rest = NearEnds(x);
    // Adding power last keeps the rounding errors of the other term, at most 0.045 of power, small
    // in the result.
    return Fma(power, Fma(r * r, Fma(r, kC3, kC2), r), power);
  }
};

struct ExpHigh32f : ExpOfLarge<ExpNearEndsHigh32f> {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const Steps steps = Steps::Below(x);
    const F32x16 r = steps.Rest(), power = steps.Power();
    rest = NearEnds(x);
    // Lacking() joins r, the largest term of the growth, to make up for the rounding of 2^k.
    return Fma(power, Fma(Fma(r, kC3, kC2), r * r, steps.Lacking() + r), power);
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
