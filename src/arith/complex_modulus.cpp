// The modulus of complex arrays: the hypotenuse of the parts.
#include "arith/hypotenuse.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"

namespace nuvaq {
namespace {

// The derived types supply Compute, which gives a result for the whole vector and marks in `rest`
// the lanes it leaves to Second. ModulusLow32fc hides this Second with its own.
struct Modulus {
  static auto Second(auto z, auto& rest) { return HypotOfRest(z.re, z.im, rest); }
};

// Compute is generic over the vector type, so this one type serves both the binary32 and the
// binary64 kernel, as ModulusHigh does.
struct ModulusMedium : Modulus {
  static NUVAQ_INLINE auto Compute(auto z, auto& rest) {
    // The mask comes from the parts, not from the result, and overwrites whatever `rest` held.
    rest = HypotRest(z.im, z.re);
    return HypotMedium(z.im, z.re);
  }
};
struct ModulusHigh : Modulus {
  static NUVAQ_INLINE auto Compute(auto z, auto& rest) {
    rest = HypotRest(z.im, z.re);
    return HypotHigh(z.im, z.re);
  }
};
struct ModulusLow64fc : Modulus {
  static NUVAQ_INLINE F64x8 Compute(C64x8 z, Lanes8& rest) {
    rest = HypotRest(z.im, z.re);
    return HypotLow(z.im, z.re);
  }
};

// An estimate of the root is all that this accuracy needs.
struct ModulusLow32fc : Modulus {
  using Guard = FpEnvironmentGuardX87AtEntry;

  static NUVAQ_INLINE F32x16 Compute(C32x16 z, Lanes16& rest) {
    const WithFlags re(z.re), im(z.im);
    // Only im * im is rounded by itself; the square of re enters the sum exactly.
    const WithFlags sum = Fma(re, re, im * im);
    // The squares can leave the range though the modulus does not: a part of 2^70 squares to
    // 2^140, beyond binary32, and the sum is infinite. A zero sum has no finite reciprocal root to
    // multiply by.
    rest = NotNormal(sum.lanes);
    // s / sqrt(s) is sqrt(s), with no division or root taken: parts 3 and 4 give 25 times about
    // 0.2, about 5.
    return (sum * WithFlags(RsqrtCoarseEstimate(sum.lanes))).lanes;
  }
  // The imaginary part comes first where both are NaNs.
  static F32x16 Second(C32x16 z, Lanes16& rest) { return HypotOfRest<Fused>(z.im, z.re, rest); }
};

}  // namespace

namespace kernels {

NuvStatus nuvsAbs_32fc_A21(const Nuv32fc* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ModulusMedium>(From(src), To(dst), n);
}
NuvStatus nuvsAbs_32fc_A24(const Nuv32fc* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ModulusHigh>(From(src), To(dst), n);
}
NuvStatus nuvsAbs_32fc_A11(const Nuv32fc* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ModulusLow32fc>(From(src), To(dst), n);
}
NuvStatus nuvsAbs_64fc_A50(const Nuv64fc* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ModulusMedium>(From(src), To(dst), n);
}
NuvStatus nuvsAbs_64fc_A53(const Nuv64fc* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ModulusHigh>(From(src), To(dst), n);
}
// Takes a type for C64x8 alone, since the low accuracy has a separate method for each element
// size.
NuvStatus nuvsAbs_64fc_A26(const Nuv64fc* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ModulusLow64fc>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
