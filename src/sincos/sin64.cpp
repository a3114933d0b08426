// The sine of binary64 arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "sincos/any_argument64.h"
#include "sincos/large_argument64.h"
#include "sincos/large_or_not_finite.h"
#include "sincos/sincos64.h"

namespace nuvaq {
namespace {

// Gives sines in three accuracies, each with a Compute for |x| up to 2^24 that marks larger and
// NaN lanes in rest for Second. The lowest accuracy has its own Second, while the other two share
// one. Two of the fast methods keep the first half of a sine and cosine pair; the medium one
// computes the sine alone.
struct SinLow64f {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    rest = NotLessEqual(Abs(x), 0x1p24);
    return SinCosByHalfTurns64f<SineLow64f>(x).first;
  }
  static F64x8 Second(F64x8 x, Lanes8& rest, Warnings& warnings) {
    return LargeOrNotFinite(x, rest, warnings, [](F64x8 x) {
      // LargeOrNotFinite gets here only when a finite lane is left, so infinities and NaNs alone
      // do not signal inexact.
      SignalInexact();
      return SinOfAny64f(x);
    });
  }
};

struct SinLarge64f {
  static F64x8 Second(F64x8 x, Lanes8& rest, Warnings& warnings) {
    return LargeOrNotFinite(x, rest, warnings, TrigLargeArgSin64f);
  }
};

struct SinMedium64f : SinLarge64f {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    const F64x8 a = Abs(x);
    const F64x8 shifted = Fma(a, kInvPi64f, kToInteger64);
    const F64x8 n = shifted - kToInteger64;
    const F64x8 r_high = SineLow64f::Reduce(a, n);
    const F64x8 r = Fnma(n, kPiLow64f, r_high);

    // The square does without the last piece of pi. For n up to 2^24 / pi that piece moves r by
    // less than 2^-82, and the square only scales the small correction to signed_r.
    const F64x8 r2 = r_high * r_high;
    const F64x8 signed_r = AsFloat(Bits(r) ^ (Bits(shifted) << 63));
    // r + r^3 p is sin r up to pi/2, to 2^-52.2 of it.
    const F64x8 p = Horner(r2, -0x1.9f1517e9f65fp-41, 0x1.60e6bee01d83ep-33, -0x1.ae6355aaa4a53p-26,
                           0x1.71de3806add1ap-19, -0x1.a01a019a659ddp-13, 0x1.111111110a573p-7,
                           -0x1.55555555554a8p-3);
    const F64x8 y = Fma(signed_r * r2, p, signed_r);

    rest = NotLessEqual(a, 0x1p24);
    return FlipSign(y, x);
  }
};

struct SinHigh64f : SinLarge64f {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    // The method takes x with its sign, so Abs serves the limit alone.
    rest = NotLessEqual(Abs(x), 0x1p24);
    return SinCosBySixteenths64f(x).first;
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsSin_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<SinMedium64f>(From(src), To(dst), n);
}
NuvStatus nuvsSin_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<SinHigh64f>(From(src), To(dst), n);
}
NuvStatus nuvsSin_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<SinLow64f>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
