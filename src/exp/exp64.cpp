// The exponential of binary64 arrays.
#include "exp/large_argument.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/steps_of_ln2.h"

namespace nuvaq {
namespace {

using Steps = StepsOfLn2<F64x8, 8>;

// The limit, 707.70, lies between kLarge = 707 and 708.40, where results become subnormal. It must
// not fall below kLarge: ExpLargeArg would return 0 for a marked lane such as x = 700.
NUVAQ_INLINE Lanes8 NearEnds(F64x8 x) { return 0x1.61da04cbafe44p+9 <= Abs(x); }

struct ExpLow64f : ExpOfLarge<ExpNearEnds64f> {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    const Steps steps = Steps::Below(x);
    // One part of ln2 is enough here: its error of 2.3e-17 times a |k| of about 1021 is 2.4e-14,
    // far under 2^-32.
    const F64x8 r = steps.RoughRest(), step = steps.Step();
    // (e^r - 1) / r, so that e^r is right but for 2^-32
    const F64x8 p = Horner(r, 0x1.646ae66c82c5dp-5, 0x1.550bf0b8c5804p-3, 0x1.000090ee70bf8p-1,
                           0x1.fffffe7109a3p-1);
    rest = NearEnds(x);
    return steps.Scale(Fma(step * r, p, step));
  }
};

// (e^r - 1) / r, so that e^r is right but for 2^-57.
NUVAQ_INLINE F64x8 Growth(F64x8 r) {
  return Horner(r, 0x1.b28056ea3d8b9p-13, 0x1.6bc377afab2ep-10, 0x1.1111d488f67bep-7,
                0x1.5555535a28874p-5, 0x1.555555581ecfp-3, 0x1.fffffffffc27cp-2,
                0x1.000000000001p+0);
}

struct ExpMedium64f : ExpOfLarge<ExpNearEnds64f> {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    const Steps steps = Steps::Below(x);
    const F64x8 r = steps.Rest(), step = steps.Step();
    rest = NearEnds(x);
    // For x = -1, k is -1.5, step 2^0.5 = 1.41421 and r 0.03972; step e^r is 1.47152, and Scale
    // multiplies it by 2^-2 to give 0.36788.
    return steps.Scale(Fma(step * r, Growth(r), step));
  }
};

struct ExpHigh64f : ExpOfLarge<ExpNearEnds64f> {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    const Steps steps = Steps::Below(x);
    const F64x8 r = steps.Rest(), step = steps.Step();
    rest = NearEnds(x);
    // The step is multiplied in the last Fma, so no rounded step * r enters as in the medium
    // method, and Lacking() restores what the table's rounding of 2^k dropped.
    return steps.Scale(Fma(step, Fma(Growth(r), r, steps.Lacking()), step));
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
