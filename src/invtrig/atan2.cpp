// The two-argument arc tangent of real arrays, and the argument of complex ones.
#include <utility>

#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "invtrig/atan2_32.h"
#include "invtrig/atan2_64.h"
#include "invtrig/atan2_special.h"
#include "invtrig/quadrants.h"

namespace nuvaq {
namespace {

// Computes angles in two stages, supplied to RunKernel as a policy type. Compute runs a fast
// vector formula on all lanes and marks in rest those whose operands lie outside its range; Second
// needs that mask and works such lanes out with Atan2Special. The accuracies differ in Compute
// alone, and Argument adapts each of them to complex input.
struct Atan2Rest {
  static auto Second(auto y, auto x, auto& rest) {
    // Atan2Special gets the old mask as its lanes while rest becomes zero, so no lane stays
    // marked.
    return Atan2Special(y, x, std::exchange(rest, 0));
  }
};
struct Atan2Medium : Atan2Rest {
  static NUVAQ_INLINE auto Compute(auto y, auto x, auto& rest) {
    // One operand out of range marks the lane, so zeros, subnormals, infinities and NaNs are all
    // left to Second.
    rest = OutsideAtan2Range(y, x);
    return VectorAtan2Medium(y, x);
  }
};
struct Atan2High : Atan2Rest {
  static NUVAQ_INLINE F32x16 Compute(F32x16 y, F32x16 x, Lanes16& rest) {
    // The first interval bound takes 0.375 x: 2^-124 * 0.375 = 1.5 * 2^-126 is still a normal
    // float, 2^-125 * 0.375 is not.
    rest = OutsideAtan2Range(y, x, 0x1p-124f);
    return VectorAtan2High(y, x);
  }
  static NUVAQ_INLINE F64x8 Compute(F64x8 y, F64x8 x, Lanes8& rest) {
    rest = OutsideAtan2Range(y, x);
    return VectorAtan2High(y, x);
  }
};
struct Atan2Low : Atan2Rest {
  static NUVAQ_INLINE auto Compute(auto y, auto x, auto& rest) {
    rest = OutsideAtan2Range(y, x);
    return VectorAtan2Low(y, x);
  }
};

template <class Atan2>
struct Argument {
  static NUVAQ_INLINE auto Compute(auto z, auto& rest) { return Atan2::Compute(z.im, z.re, rest); }
  // Atan2Special keeps y of two NaNs, so the real part has to be put there first.
  static auto Second(auto z, auto& rest) { return Atan2::Second(OrdinateOf(z), z.re, rest); }
};

}  // namespace

namespace kernels {

NuvStatus nuvsAtan2_32f_A21(const Nuv32f* y, const Nuv32f* x, Nuv32f* dst, int32_t n) {
  return RunKernel<Atan2Medium>(From(y, x), To(dst), n);
}
NuvStatus nuvsAtan2_32f_A24(const Nuv32f* y, const Nuv32f* x, Nuv32f* dst, int32_t n) {
  return RunKernel<Atan2High>(From(y, x), To(dst), n);
}
// Low accuracy holds for operands in range only; marked lanes get the same Atan2Special as in the
// other kernels.
NuvStatus nuvsAtan2_32f_A11(const Nuv32f* y, const Nuv32f* x, Nuv32f* dst, int32_t n) {
  return RunKernel<Atan2Low>(From(y, x), To(dst), n);
}
NuvStatus nuvsAtan2_64f_A50(const Nuv64f* y, const Nuv64f* x, Nuv64f* dst, int32_t n) {
  return RunKernel<Atan2Medium>(From(y, x), To(dst), n);
}
NuvStatus nuvsAtan2_64f_A53(const Nuv64f* y, const Nuv64f* x, Nuv64f* dst, int32_t n) {
  return RunKernel<Atan2High>(From(y, x), To(dst), n);
}
NuvStatus nuvsAtan2_64f_A26(const Nuv64f* y, const Nuv64f* x, Nuv64f* dst, int32_t n) {
  return RunKernel<Atan2Low>(From(y, x), To(dst), n);
}

// -1 + 0i has a zero coordinate, so its angle, pi, comes from Second; -1 - 0i gives -pi.
NuvStatus nuvsArg_32fc_A21(const Nuv32fc* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Argument<Atan2Medium>>(From(src), To(dst), n);
}
NuvStatus nuvsArg_32fc_A24(const Nuv32fc* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Argument<Atan2High>>(From(src), To(dst), n);
}
NuvStatus nuvsArg_32fc_A11(const Nuv32fc* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Argument<Atan2Low>>(From(src), To(dst), n);
}
NuvStatus nuvsArg_64fc_A50(const Nuv64fc* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Argument<Atan2Medium>>(From(src), To(dst), n);
}
NuvStatus nuvsArg_64fc_A53(const Nuv64fc* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Argument<Atan2High>>(From(src), To(dst), n);
}
NuvStatus nuvsArg_64fc_A26(const Nuv64fc* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Argument<Atan2Low>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
