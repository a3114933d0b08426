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

struct HalfAwayFromZero {
  // Nearest even is right but where it went down from a half. Adding a half first would send the
  // number just below one half to 1.
  template <class Vector>
  static NUVAQ_INLINE Vector Compute(Vector x) {
    const Vector a = Abs(x);
    const Vector nearest = RoundToIntegral<kToNearestEven>(a);
    return WithSignOf(x, Select(a - nearest == 0.5f, nearest + 1.0f, nearest));
  }
};

// An integral x has the fraction zero, infinities included; zeros have the sign of x.
template <class Vector>
NUVAQ_INLINE Vector FractionOf(Vector x, Vector integral) {
  return WithSignOf(x, Select(x == integral, 0.0f, x - integral));
}

struct Fraction {
  static NUVAQ_INLINE auto Compute(auto x) {
    return FractionOf(x, RoundToIntegral<kTowardZero>(x));
  }
};

struct IntegralAndFraction {
  template <class Vector>
  static NUVAQ_INLINE Two<Vector> Compute(Vector x) {
    const Vector integral = RoundToIntegral<kTowardZero>(x);
    return {integral, FractionOf(x, integral)};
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
