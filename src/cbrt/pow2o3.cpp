// Squares of cube roots, x^(2/3).
#include "cbrt/thirds.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"

namespace nuvaq {
namespace {

// ((1 + t)^(2/3) - 1) / t for |t| up to 1/33, to 2^-27 of the power, and up to 1/17, to 2^-60.
NUVAQ_INLINE F32x16 Series(F32x16 t) {
  return Horner(t, 0x1.951878p-5f, -0x1.c7350ap-4f, 0x1.555554p-1f);
}
NUVAQ_INLINE F64x8 Series(F64x8 t) {
  // The first Fma holds the two highest of ten terms. HornerInPairs takes the rest two at a time,
  // so coefficients are added or removed in pairs.
  return HornerInPairs(t, t * t, Fma(-0x1.77d9a85e1d9dap-8, t, 0x1.c240d84c33054p-8),
                       -0x1.12204b061f118p-7, 0x1.5a44bc5aff4fcp-7, -0x1.c67ca14562a8ap-7,
                       0x1.3aa50cb7f1091p-6, -0x1.d7f7926f812d4p-6, 0x1.948b0fcd63c5bp-5,
                       -0x1.c71c71c71c72bp-4, 0x1.5555555555556p-1);
}
// The same to 2^-13 and to 2^-29.
NUVAQ_INLINE F32x16 ShortSeries(F32x16) { return 0x1.556068p-1f; }
NUVAQ_INLINE F64x8 ShortSeries(F64x8 t) {
  return HornerInPairs(t, t * t, Fma(-0x1.d9f0034ccc20fp-6, t, 0x1.95501d69a974ap-5),
                       -0x1.c71c290bab632p-4, 0x1.55555240e2736p-1);
}

// For x = 16 the exponent 4 doubles to 8, so q = 2 and r = 2; with m = 1, t is 0 and the result is
// 2^2 2^(2/3), about 6.35. The sign of x is lost: -8 gives 4, as 8 does.
struct Pow2o3Medium {
  static NUVAQ_INLINE auto Compute(auto x) {
    const PowerByThirds<kSquaredCubeRoot, decltype(x)> power(x);
    return power.Medium(Series(power.t));
  }
};
struct Pow2o3High {
  static NUVAQ_INLINE auto Compute(auto x) {
    const PowerByThirds<kSquaredCubeRoot, decltype(x)> power(x);
    // High also recovers the rounding error of step times root and adds the small terms last.
    return power.High(Series(power.t));
  }
};
struct Pow2o3Low {
  static NUVAQ_INLINE auto Compute(auto x) {
    const PowerByThirds<kSquaredCubeRoot, decltype(x)> power(x);
    // In binary32 the series is a constant near 2/3: the term left out is about t^2/9, some 2^-13
    // at |t| = 1/33.
    return power.Low(ShortSeries(power.t));
  }
};

}  // namespace

namespace kernels {

// The type of src selects the Series overload and the tables, so one method serves both element
// types.
NuvStatus nuvsPow2o3_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Pow2o3Medium>(From(src), To(dst), n);
}
NuvStatus nuvsPow2o3_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Pow2o3High>(From(src), To(dst), n);
}
NuvStatus nuvsPow2o3_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Pow2o3Low>(From(src), To(dst), n);
}
NuvStatus nuvsPow2o3_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Pow2o3Medium>(From(src), To(dst), n);
}
NuvStatus nuvsPow2o3_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Pow2o3High>(From(src), To(dst), n);
}
NuvStatus nuvsPow2o3_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Pow2o3Low>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
