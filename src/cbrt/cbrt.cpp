// Cube roots.
#include "cbrt/thirds.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"

namespace nuvaq {
namespace {

// ((1 + t)^(1/3) - 1) / t for |t| up to 1/33, to 2^-26 of the root, and up to 1/17, to 2^-59.
NUVAQ_INLINE F32x16 Series(F32x16 t) {
  // The highest power comes first. The last two coefficients lie close to 1/3 and -1/9 of the
  // binomial series, but are fitted to the range of t, so none can be changed alone.
  return Horner(t, 0x1.fa0af8p-5f, -0x1.c746c6p-4f, 0x1.555554p-2f);
}
NUVAQ_INLINE F64x8 Series(F64x8 t) {
  // Ten coefficients: the Fma joins the top two, and each step in t * t takes two more. An even
  // number must therefore follow the first argument.
  return HornerInPairs(t, t * t, Fma(-0x1.82e3b6adeca62p-7, t, 0x1.bda24bae48875p-7),
                       -0x1.036b87c71d55fp-6, 0x1.374ed9398b914p-6, -0x1.8090d77f2468ep-6,
                       0x1.ee71141dcf569p-6, -0x1.511e8d2b0363ep-5, 0x1.f9add3c0b7e31p-5,
                       -0x1.c71c71c71c741p-4, 0x1.5555555555557p-2);
}
// The same to 2^-13 and to 2^-28.
NUVAQ_INLINE F32x16 ShortSeries(F32x16) { return 0x1.556534p-2f; }
NUVAQ_INLINE F64x8 ShortSeries(F64x8 t) {
  // A constant won't do here: it would leave out t^2 / 9, about 2^-11 at t = 1/17.
  return HornerInPairs(t, t * t, Fma(-0x1.5270e22838b58p-5, t, 0x1.fae4431211e62p-5),
                       -0x1.c71c22fd7918ap-4, 0x1.55554b9ad3fadp-2);
}

// The reduction comes first, as it supplies t for the series. The sign is put on last: -8 gives
// -2, and a negative zero stays negative.
struct CbrtMedium {
  static NUVAQ_INLINE auto Compute(auto x) {
    const PowerByThirds<kCubeRoot, decltype(x)> power(x);
    return WithSignOf(x, power.Medium(Series(power.t)));
  }
};
// The series is that of the medium accuracy; only the final step differs.
struct CbrtHigh {
  static NUVAQ_INLINE auto Compute(auto x) {
    const PowerByThirds<kCubeRoot, decltype(x)> power(x);
    return WithSignOf(x, power.High(Series(power.t)));
  }
};
// The shorter series is paired with the final step for low accuracy.
struct CbrtLow {
  static NUVAQ_INLINE auto Compute(auto x) {
    const PowerByThirds<kCubeRoot, decltype(x)> power(x);
    return WithSignOf(x, power.Low(ShortSeries(power.t)));
  }
};

}  // namespace

namespace kernels {

// Every real number has a cube root, so these methods add no warnings.
NuvStatus nuvsCbrt_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<CbrtMedium>(From(src), To(dst), n);
}
NuvStatus nuvsCbrt_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<CbrtHigh>(From(src), To(dst), n);
}
NuvStatus nuvsCbrt_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<CbrtLow>(From(src), To(dst), n);
}
NuvStatus nuvsCbrt_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<CbrtMedium>(From(src), To(dst), n);
}
NuvStatus nuvsCbrt_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<CbrtHigh>(From(src), To(dst), n);
}
NuvStatus nuvsCbrt_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<CbrtLow>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
