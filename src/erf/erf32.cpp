// The error function of binary32 arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"

namespace nuvaq {
namespace {

// `within` for NaNs and up to a limit of x^2, where erf has come to 1.
NUVAQ_INLINE F32x16 ErfWithEnds(F32x16 x, float limit, F32x16 within) {
  // The negated comparison is also true for a NaN, which so takes `within` and isn't turned into 1
  // or -1. Where x * x overflows to infinity, the result is still 1 with the sign of x.
  return Select(NotLessEqual(limit, x * x), within, WithSignOf(x, 1.0f));
}

// The root of erf(x) / x, so that its square is right but for 2^-12.
struct ErfLow32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x) {
    // At x = 0 only the last coefficient is left, about 1.0622. Its square 1.1282 is near
    // 2/sqrt(pi) = 1.1284, the slope of erf there.
    const F32x16 root = Horner(x * x, -0x1.1e31fp-16f, 0x1.e00e04p-12f, -0x1.5f1abap-8f,
                               0x1.2ebffep-5f, -0x1.68e31ap-3f, 0x1.0fea4ep+0f);
    // The limit is about 6.73, so the ends begin near |x| = 2.59. The factor x comes last and
    // gives the even polynomial its sign, also for -0.
    return ErfWithEnds(x, 0x1.ae9cccp+2f, root * root * x);
  }
};

// The same but for 2^-24.
struct ErfMedium32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x) {
    const F64x16 wide = Widen(x);
    // The ratio is rounded to binary32 here and once more in the product with x.
    const F32x16 ratio = Narrow({Ratio(wide.low), Ratio(wide.high)});
    return ErfWithEnds(x, 0x1.ab18b4p+3f, ratio * x);
  }
  static NUVAQ_INLINE F64x8 Ratio(F64x8 x) {
    const F64x8 root = Horner(x * x, -0x1.c668a2871f0f1p-46, 0x1.5eadfc762d3ebp-39,
                              -0x1.dcb2653d80f03p-34, 0x1.715640470db47p-29, -0x1.5806ce17f0523p-25,
                              0x1.4b6c0b485f30fp-22, 0x1.5794b95c8e8a0p-21, -0x1.a5216b9508edep-15,
                              0x1.76df64a40e392p-11, -0x1.99309ea0c81dcp-8, 0x1.3a334ce602c6bp-5,
                              -0x1.6a948101e6367p-3, 0x1.0fefbd933b903p+0);
    // Squaring turns degree 12 in x^2 into 24 for one more multiplication.
    return root * root;
  }
};

// erf(x) / x itself but for 2^-28.
struct ErfHigh32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x) {
    const F64x16 wide = Widen(x);
    // Erf has already multiplied by x in binary64, so Narrow is the only rounding to binary32.
    return ErfWithEnds(x, 0x1.d604fep+3f, Narrow({Erf(wide.low), Erf(wide.high)}));
  }
  static NUVAQ_INLINE F64x8 Erf(F64x8 x) {
    // For x = 0.5 the sum at x^2 = 0.25 is about 1.0410, and half of it is erf(0.5) = 0.5205.
    return x * Horner(x * x, 0x1.ca6f11938c219p-59, -0x1.ec22b47d823a1p-52, 0x1.ec4f20cd1a8a2p-46,
                      -0x1.31e5d8f72439cp-40, 0x1.09fc73009abb4p-35, -0x1.5a63b2335f935p-31,
                      0x1.61e396f7c7e2bp-27, -0x1.26046742b0352p-23, 0x1.98f32f5cc465ap-20,
                      -0x1.e683ac21ba632p-17, 0x1.f51077325b817p-14, -0x1.bf24742ac5608p-11,
                      0x1.5633728782213p-8, -0x1.b8254cec9607ap-6, 0x1.ce2e5d8c9e959p-4,
                      -0x1.81273ea9280efp-2, 0x1.20dd74f5bc259p+0);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsErf_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ErfMedium32f>(From(src), To(dst), n);
}
NuvStatus nuvsErf_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ErfHigh32f>(From(src), To(dst), n);
}
// Of the three only this one stays in binary32, with all 16 lanes in one polynomial.
NuvStatus nuvsErf_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<ErfLow32f>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
