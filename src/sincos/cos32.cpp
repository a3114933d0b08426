// The cosine of binary32 arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/constants.h"
#include "sincos/half_turns32.h"
#include "sincos/large_argument32.h"
#include "sincos/large_or_not_finite.h"

namespace nuvaq {
namespace {

// Takes cos x as the sine of |x| + pi/2, in three methods of different accuracy. Each finds the
// nearest count n of half turns in that sum, reduces |x| by (n - 1/2) pi to r, and flips the sign
// of sin r for odd n. Arguments above a method's limit, and NaNs, are marked in rest for the
// shared Second.
constexpr float kHalfPi = Pi<F32x16>::kHigh / 2;

struct CosLarge32f {
  static F32x16 Second(F32x16 x, Lanes16& rest, Warnings& warnings) {
    return LargeOrNotFinite(x, rest, warnings, TrigLargeArgCos32f);
  }
};

struct CosMedium32f : CosLarge32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const F32x16 a = Abs(x);
    const F32x16 t = a + kHalfPi;
    const HalfTurns32f n = NearestHalfTurns32f(t);
    // For a = 3, t is 4.571 and the count 1, so r = 3 - pi/2 = 1.429; its sine 0.98999 changes
    // sign, as the count is odd. The half is taken from the count, not added to a, so the rounding
    // of t does not reach r.
    const F32x16 r = ReduceMedium32f(a, n.count - 0.5f);

    const F32x16 r2 = r * r;
    const F32x16 signed_r = AsFloat(Bits(r) ^ n.odd);
    // r + r^3 p is sin r up to pi/2, to 2^-24.4 of it.
    const F32x16 p = Horner(r2, 0x1.5d866ap-19f, -0x1.9f6d9ep-13f, 0x1.110ec8p-7f, -0x1.55554cp-3f);
    const F32x16 y = Fma(r2 * signed_r, p, signed_r);

    rest = NotLessEqual(a, 0x1p19f);
    return Select(t == kHalfPi, 1.0f, y);  // |x| < 2^-24
  }
};

struct CosLow32f : CosLarge32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const F32x16 a = Abs(x);
    const F32x16 t = a + kHalfPi;
    const HalfTurns32f n = NearestHalfTurns32f(t);
    const F32x16 r = ReduceLow32f(a, n.count - 0.5f);

    const F32x16 r2 = r * r;
    // The series is odd in r, so a sign put on r carries over to the whole result.
    const F32x16 signed_r = AsFloat(Bits(r) ^ n.odd);
    // 0.99988 r + r^3 p is sin r up to pi/2, to 2^-12.6 of it.
    const F32x16 p = Horner(r2, 0x1.f08a48p-8f, -0x1.53ce7ep-3f);
    const F32x16 y = Fma(p, signed_r * r2, signed_r * 0x1.fff0f8p-1f);

    rest = NotLessEqual(a, 10000.0f);
    // So near pi/2 the short polynomial need not give 1 exactly, hence the choice by t.
    return Select(t == kHalfPi, 1.0f, y);  // |x| < 2^-24
  }
};

struct CosHigh32f : CosLarge32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const F32x16 a = Abs(x);
    const HalfTurns32f n = NearestHalfTurns32f(a + kHalfPi);
    rest = NotLessEqual(a, 0x1p19f);
    return AsFloat(Bits(SineHigh32f(a, n.count - 0.5f)) ^ n.odd);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsCos_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<CosMedium32f>(From(src), To(dst), n);
}
NuvStatus nuvsCos_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<CosHigh32f>(From(src), To(dst), n);
}
NuvStatus nuvsCos_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<CosLow32f>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
