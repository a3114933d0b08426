// Rounding to integral values, and what rounding toward zero cuts off.
//
// No special path: the processor's rounding passes infinities and NaNs on as these functions need
// them.
#include "frame/catalogue.h"
#include "frame/kernel.h"

namespace nuvaq {
namespace {

template <int kDirection>
struct ToIntegral {
  static NUVAQ_INLINE auto Compute(auto x) { return RoundToIntegral<kDirection>(x); }
};

// One half would send the number just below one half to 1. The number just below it doesn't, and
// where x ends in a half, the sum is rounded up to the next integer.
NUVAQ_INLINE F32x16 JustBelowHalf(F32x16 x) { return WithSignOf(x, 0x1.fffffep-2f); }
NUVAQ_INLINE F64x8 JustBelowHalf(F64x8 x) { return WithSignOf(x, 0x1.fffffffffffffp-2); }

struct HalfAwayFromZero {
  static NUVAQ_INLINE auto Compute(auto x) {
    return RoundToIntegral<kTowardZero>(x + JustBelowHalf(x));
  }
};

// Zeros have the sign of x, too.
struct Fraction {
  static NUVAQ_INLINE auto Compute(auto x) {
    return WithSignOf(x, BeyondFraction<kTowardZero, 0>(x));
  }
};

struct IntegralAndFraction {
  template <class Vector>
  static NUVAQ_INLINE Two<Vector> Compute(Vector x) {
    return {RoundToIntegral<kTowardZero>(x), Fraction::Compute(x)};
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsCeil_32f(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ToIntegral<kUp>>(From(src), To(dst), n);
}
NuvStatus nuvsCeil_64f(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ToIntegral<kUp>>(From(src), To(dst), n);
}
NuvStatus nuvsFloor_32f(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ToIntegral<kDown>>(From(src), To(dst), n);
}
NuvStatus nuvsFloor_64f(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ToIntegral<kDown>>(From(src), To(dst), n);
}
NuvStatus nuvsTrunc_32f(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ToIntegral<kTowardZero>>(From(src), To(dst), n);
}
NuvStatus nuvsTrunc_64f(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ToIntegral<kTowardZero>>(From(src), To(dst), n);
}

// The environment of a call rounds to nearest even, so these two are the same function.
NuvStatus nuvsRint_32f(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ToIntegral<kToNearestEven>>(From(src), To(dst), n);
}
NuvStatus nuvsRint_64f(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ToIntegral<kToNearestEven>>(From(src), To(dst), n);
}
NuvStatus nuvsNearbyInt_32f(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return nuvsRint_32f(src, dst, n);
}
NuvStatus nuvsNearbyInt_64f(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return nuvsRint_64f(src, dst, n);
}

NuvStatus nuvsRound_32f(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<HalfAwayFromZero>(From(src), To(dst), n);
}
NuvStatus nuvsRound_64f(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<HalfAwayFromZero>(From(src), To(dst), n);
}
NuvStatus RoundOtherSlots64f(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return nuvsRound_64f(src, dst, n);
}

NuvStatus nuvsFrac_32f(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Fraction>(From(src), To(dst), n);
}
NuvStatus nuvsFrac_64f(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Fraction>(From(src), To(dst), n);
}
NuvStatus nuvsModf_32f(const Nuv32f* src, Nuv32f* dst_int, Nuv32f* dst_frac, int32_t n) {
  return RunKernel<IntegralAndFraction>(From(src), To(dst_int, dst_frac), n);
}
NuvStatus nuvsModf_64f(const Nuv64f* src, Nuv64f* dst_int, Nuv64f* dst_frac, int32_t n) {
  return RunKernel<IntegralAndFraction>(From(src), To(dst_int, dst_frac), n);
}

}  // namespace kernels
}  // namespace nuvaq
