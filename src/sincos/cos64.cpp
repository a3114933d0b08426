// The cosine of binary64 arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "sincos/large_argument64.h"
#include "sincos/large_or_not_finite.h"
#include "sincos/sincos64.h"

namespace nuvaq {
namespace {

// Computes the cosine of binary64 arrays in two methods. The medium one reduces |x| by an odd
// multiple of pi/2 and sums a sine series; the high one takes the second result of a shared sine
// and cosine routine. Both mark arguments above their limit, and NaNs, in rest for Second.
struct CosLarge64f {
  static F64x8 Second(F64x8 x, Lanes8& rest, Warnings& warnings) {
    return LargeOrNotFinite(x, rest, warnings, TrigLargeArgCos64f);
  }
};

// With m = floor(|x| / pi), cos x = (-1)^m sin((m + 1/2) pi - |x|).
struct CosMedium64f : CosLarge64f {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    const F64x8 a = Abs(x);
    // At 2^52 the spacing is 1, so rounding toward zero leaves m in the low bits, and the lowest
    // one is its parity. For |x| = 5, m is 1, n is 1.5 and r = -0.288; the odd m turns the sine
    // -0.284 into 0.284.
    const F64x8 shifted = FmaTowardZero(a, kInvPi64f, 0x1p52);
    const F64x8 n = shifted - (0x1p52 - 0.5);  // m + 1/2
    const F64x8 r_high = Fma(n, kPiMiddle64f, Fms(n, kPiHigh64f, a));
    const F64x8 r = Fma(n, kPiLow64f, r_high);

    const F64x8 r2 = r_high * r_high;
    const F64x8 signed_r = AsFloat(Bits(r) ^ (Bits(shifted) << 63));
    // r + r^3 p is sin r up to pi/2, to 2^-52.1 of it.
    const F64x8 p = Horner(r2, -0x1.9f0d60811aac8p-41, 0x1.60e6857a2f22p-33, -0x1.ae63546002231p-26,
                           0x1.71de38030feap-19, -0x1.a01a019a5b87bp-13, 0x1.111111110a4a8p-7,
                           -0x1.55555555554a7p-3);
    const F64x8 y = Fma(signed_r * r2, p, signed_r);

    rest = NotLessEqual(a, 0x1.921fb2200366fp+24);  // (2^23 - 1) pi
    // Below 2^-27, x^2 / 2 is under 2^-55 and cos x rounds to 1.
    return Select(NotLess(a, 0x1p-27), y, 1.0);
  }
};

struct CosHigh64f : CosLarge64f {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    rest = NotLessEqual(Abs(x), 0x1p24);
    return SinCosBySixteenths64f(x).second;
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsCos_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<CosMedium64f>(From(src), To(dst), n);
}
NuvStatus nuvsCos_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<CosHigh64f>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
