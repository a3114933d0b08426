// The sine of binary32 arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "sincos/half_turns32.h"
#include "sincos/large_argument32.h"
#include "sincos/large_or_not_finite.h"

namespace nuvaq {
namespace {

// Computes sines in three accuracies, each a struct handed to RunKernel. Compute takes the nearest
// multiple of pi from |x|, evaluates a polynomial on the remainder, and restores the sign from the
// parity of that multiple and from x. Lanes past its limit, and NaNs, are marked in rest for the
// shared Second, which clears rest.
struct SinLarge32f {
  static F32x16 Second(F32x16 x, Lanes16& rest, Warnings& warnings) {
    return LargeOrNotFinite(x, rest, warnings, TrigLargeArgSin32f);
  }
};

struct SinMedium32f : SinLarge32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const F32x16 a = Abs(x);
    const HalfTurns32f n = NearestHalfTurns32f(a);
    const F32x16 r = ReduceMedium32f(a, n.count);

    const F32x16 r2 = r * r;
    // Both terms of y are odd in r, so this flips the whole result. For x = 4, n is 1 and r = 4 -
    // pi = 0.8584, which makes y -0.7568.
    const F32x16 signed_r = AsFloat(Bits(r) ^ n.odd);
    // r + r^3 p is sin r up to pi/2, to 2^-24.6 of it.
    const F32x16 p = Horner(r2, 0x1.5dbdfp-19f, -0x1.9f6ffep-13f, 0x1.110eccp-7f, -0x1.55554cp-3f);
    const F32x16 y = Fma(p * r2, signed_r, signed_r);

    rest = NotLessEqual(a, 0x1p19f);
    return FlipSign(y, x);
  }
};

struct SinLow32f : SinLarge32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const F32x16 a = Abs(x);
    const HalfTurns32f n = NearestHalfTurns32f(a);
    const F32x16 r = ReduceLow32f(a, n.count);

    const F32x16 r2 = r * r;
    const F32x16 signed_r = AsFloat(Bits(r) ^ n.odd);
    // 0.99988 r + r^3 p is sin r up to pi/2, to 2^-12.6 of it.
    const F32x16 p = Horner(r2, 0x1.f08a48p-8f, -0x1.53ce5ep-3f);
    const F32x16 y = Fma(p * r2, signed_r, signed_r * 0x1.fff0f8p-1f);

    // With pi in two pieces the error of r grows with n, so the limit is far below that of three
    // pieces.
    rest = NotLessEqual(a, 10000.0f);
    return FlipSign(y, x);
  }
};

struct SinHigh32f : SinLarge32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const F32x16 a = Abs(x);
    const HalfTurns32f n = NearestHalfTurns32f(a);
    rest = NotLessEqual(a, 0x1p19f);
    // Only sign bits change after the rounding to binary32, so the result is still rounded once.
    return AsFloat(Bits(SineHigh32f(a, n.count)) ^ n.odd ^ (Bits(x) & kSignBit32));
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsSin_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<SinMedium32f>(From(src), To(dst), n);
}
NuvStatus nuvsSin_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<SinHigh32f>(From(src), To(dst), n);
}
NuvStatus nuvsSin_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<SinLow32f>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
