// Inverse cube roots.
#include "cbrt/thirds.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"

namespace nuvaq {
namespace {

// ((1 + t)^(-1/3) - 1) / t for |t| up to 1/17, to 2^-57 of the root.
NUVAQ_INLINE F64x8 Series(F64x8 t) {
  // The last coefficients are close to -1/3, 2/9 and -14/81. At t = 1/17 the value is about
  // -0.3208.
  return HornerInPairs(t, t * t, Fma(0x1.492cbdc40dcd9p-4, t, -0x1.6053c464e0b59p-4),
                       0x1.78eb9cf4988cdp-4, -0x1.9b3079eb28ff6p-4, 0x1.c67ca1f92050ap-4,
                       -0x1.ff4c356f55a3p-4, 0x1.26fabb859141cp-3, -0x1.61f9add39f21ep-3,
                       0x1.c71c71c71c762p-3, -0x1.5555555555563p-2);
}
// For |t| up to 1/33, to 2^-25. The high accuracy needs a term more, for 2^-31.
NUVAQ_INLINE F32x16 Series(F32x16 t) {
  // Without a cubic term, some 0.144 t^4 of the root has to be absorbed by the fit, about 2^-23 at
  // t = 1/33.
  return Horner(t, -0x1.623e28p-3f, 0x1.c759fp-3f, -0x1.555554p-2f);
}
// In binary64 the series is long enough already. The second name lets InvCbrtHigh use one body for
// both widths.
NUVAQ_INLINE F64x8 LongSeries(F64x8 t) { return Series(t); }
NUVAQ_INLINE F32x16 LongSeries(F32x16 t) {
  // The additional coefficient is the first, that of t^3; the others are fitted anew and differ
  // from those of Series.
  return Horner(t, 0x1.2751c4p-3f, -0x1.6251a4p-3f, 0x1.c71c6ap-3f, -0x1.555552p-2f);
}
// To 2^-31 and to 2^-12.
NUVAQ_INLINE F64x8 ShortSeries(F64x8 t) {
  // Three of the five coefficients go into the first argument, which leaves one pair for the step
  // in t * t.
  return HornerInPairs(
      t, t * t, Horner(t, -0x1.011d13cbc14c3p-3, 0x1.2850e4d89fdf4p-3, -0x1.61f8e7db62d5ep-3),
      0x1.c71bf14da34a3p-3, -0x1.55555562c7918p-2);
}
// A constant leaves out 2/9 t^2, about 2^-12 at t = 1/33.
NUVAQ_INLINE F32x16 ShortSeries(F32x16) { return -0x1.55782p-2f; }

// The warning covers zeros of both signs, but not NaNs, which compare unequal to zero. Such lanes
// still run through the whole computation. The sign of x is put on last, so -8 gives -0.5. The
// second argument has no name because nothing is written to it.
struct InvCbrtMedium {
  static NUVAQ_INLINE auto Compute(auto x, auto&, Warnings& warnings) {
    warnings.Add(nuvStatusSingularity, x == 0);
    const PowerByThirds<kInverseCubeRoot, decltype(x)> power(x);
    return WithSignOf(x, power.Medium(Series(power.t)));
  }
};
// Only binary32 gets another polynomial than the medium accuracy; in binary64 the final step alone
// differs.
struct InvCbrtHigh {
  static NUVAQ_INLINE auto Compute(auto x, auto&, Warnings& warnings) {
    warnings.Add(nuvStatusSingularity, x == 0);
    const PowerByThirds<kInverseCubeRoot, decltype(x)> power(x);
    return WithSignOf(x, power.High(LongSeries(power.t)));
  }
};
// A zero is reported at low accuracy, too.
struct InvCbrtLow {
  static NUVAQ_INLINE auto Compute(auto x, auto&, Warnings& warnings) {
    warnings.Add(nuvStatusSingularity, x == 0);
    const PowerByThirds<kInverseCubeRoot, decltype(x)> power(x);
    return WithSignOf(x, power.Low(ShortSeries(power.t)));
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsInvCbrt_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<InvCbrtMedium>(From(src), To(dst), n);
}
NuvStatus nuvsInvCbrt_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<InvCbrtHigh>(From(src), To(dst), n);
}
NuvStatus nuvsInvCbrt_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<InvCbrtLow>(From(src), To(dst), n);
}
NuvStatus nuvsInvCbrt_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<InvCbrtMedium>(From(src), To(dst), n);
}
NuvStatus nuvsInvCbrt_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<InvCbrtHigh>(From(src), To(dst), n);
}
NuvStatus nuvsInvCbrt_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<InvCbrtLow>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
