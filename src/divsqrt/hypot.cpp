// The hypotenuse of two real arrays.
#include "arith/hypotenuse.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"

namespace nuvaq {
namespace {

// Compute in each derived struct fills `rest` with the lanes left over by its quick method. Second
// takes that mask with the same operands, so all accuracies share HypotOfRest for them.
struct Hypotenuse {
  static auto Second(auto a, auto b, auto& rest) { return HypotOfRest(a, b, rest); }
};

// The auto parameters let one body serve both nuvsHypot_32f_A21 and nuvsHypot_64f_A50.
struct HypotenuseMedium : Hypotenuse {
  static NUVAQ_INLINE auto Compute(auto a, auto b, auto& rest) {
    rest = HypotRest(a, b);
    return HypotMedium(a, b);
  }
};
struct HypotenuseHigh : Hypotenuse {
  static NUVAQ_INLINE auto Compute(auto a, auto b, auto& rest) {
    rest = HypotRest(a, b);
    return HypotHigh(a, b);
  }
};
struct HypotenuseLow64f : Hypotenuse {
  static NUVAQ_INLINE F64x8 Compute(F64x8 a, F64x8 b, Lanes8& rest) {
    rest = HypotRest(a, b);
    return HypotLow(a, b);
  }
};
// Where the sum of the squares is normal, whatever its terms are.
struct HypotenuseLow32f : Hypotenuse {
  static NUVAQ_INLINE F32x16 Compute(F32x16 a, F32x16 b, Lanes16& rest) {
    const F32x16 sum = Fma(b, b, a * a);
    // A sum of 0 would give 0 times infinity, a NaN. So would a = 1e20, whose square overflows
    // binary32 to infinity. Such lanes must be in `rest`.
    rest = NotNormal(sum);
    // The product is sum / sqrt(sum), the root without a division: for 3 and 4 the sum is 25, the
    // estimate about 0.2 and the result about 5.
    return sum * RsqrtEstimate(sum);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsHypot_32f_A21(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n) {
  return RunKernel<HypotenuseMedium>(From(a, b), To(dst), n);
}
NuvStatus nuvsHypot_32f_A24(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n) {
  return RunKernel<HypotenuseHigh>(From(a, b), To(dst), n);
}
NuvStatus nuvsHypot_32f_A11(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n) {
  return RunKernel<HypotenuseLow32f>(From(a, b), To(dst), n);
}
NuvStatus nuvsHypot_64f_A50(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n) {
  return RunKernel<HypotenuseMedium>(From(a, b), To(dst), n);
}
NuvStatus nuvsHypot_64f_A53(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n) {
  return RunKernel<HypotenuseHigh>(From(a, b), To(dst), n);
}
NuvStatus nuvsHypot_64f_A26(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n) {
  return RunKernel<HypotenuseLow64f>(From(a, b), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
