// The cosine of binary32 arrays.
//
// With n the integer nearest to (|x| + pi/2) / pi, cos x = (-1)^n sin r for r = |x| - (n - 1/2) pi.
// The three accuracies differ in how pi and the polynomial of the sine are held. Arguments beyond a
// method's limit are reduced with as many bits of 1/(2 pi) as they need.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "sincos/large_argument32.h"
#include "sincos/special32.h"

namespace nuvaq {
namespace {

constexpr float kHalfPi = 0x1.921fb6p+0f;
constexpr float kInvPi = 0x1.45f306p-2f;
constexpr float kPiHigh = 0x1.921fb6p+1f;
constexpr float kPiMiddle = -0x1.777a5cp-24f;
constexpr float kPiLow = -0x1.ee59dap-49f;

// n - 1/2, and the parity of n at the place of a sign bit.
struct HalfTurns {
  F32x16 count;
  U32x16 sign;
};
NUVAQ_INLINE HalfTurns NearestHalfTurns(F32x16 x_plus_half_pi) {
  const F32x16 kToInteger = 0x1.8p23f;  // leaves the rounded integer in the lowest bits
  const F32x16 shifted = Fma(x_plus_half_pi, kInvPi, kToInteger);
  return {(shifted - kToInteger) - 0.5f, Bits(shifted) << 31};
}

struct CosLarge32f {
  static F32x16 Large(F32x16 x, Lanes16& rest) {
    rest = NotFinite(x);
    return TrigLargeArgCos32f(x);
  }
  static NuvStatus Special(const Nuv32f& x, Nuv32f& y) { return TrigSpecial32f(x, y); }
};

struct CosMedium32f : CosLarge32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const F32x16 a = Abs(x);
    const F32x16 t = a + kHalfPi;
    const HalfTurns n = NearestHalfTurns(t);
    F32x16 r = Fnma(n.count, kPiHigh, a);
    r = Fnma(n.count, kPiMiddle, r);
    r = Fnma(kPiLow, n.count, r);

    const F32x16 r2 = r * r;
    const F32x16 signed_r = AsFloat(Bits(r) ^ n.sign);
    F32x16 p = Fma(r2, 0x1.5d866ap-19f, -0x1.9f6d9ep-13f);
    p = Fma(p, r2, 0x1.110ec8p-7f);
    p = Fma(p, r2, -0x1.55554cp-3f);
    const F32x16 y = Fma(r2 * signed_r, p, signed_r);

    rest = NotLessEqual(a, 0x1p19f);
    return Select(t == kHalfPi, 1.0f, y);  // |x| < 2^-24
  }
};

struct CosLow32f : CosLarge32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const F32x16 a = Abs(x);
    const F32x16 t = a + kHalfPi;
    const HalfTurns n = NearestHalfTurns(t);
    F32x16 r = Fnma(kPiHigh, n.count, a);
    r = Fnma(kPiMiddle, n.count, r);

    const F32x16 r2 = r * r;
    const F32x16 signed_r = AsFloat(Bits(r) ^ n.sign);
    const F32x16 p = Fma(r2, 0x1.f08a48p-8f, -0x1.53ce7ep-3f);
    const F32x16 y = Fma(p, signed_r * r2, signed_r * 0x1.fff0f8p-1f);

    rest = NotLessEqual(a, 10000.0f);
    return Select(t == kHalfPi, 1.0f, y);  // |x| < 2^-24
  }
};

struct CosHigh32f : CosLarge32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const F32x16 a = Abs(x);
    const HalfTurns n = NearestHalfTurns(a + kHalfPi);
    const F64x16 wide_a = Widen(a), wide_n = Widen(n.count);
    const F32x16 y = Narrow({Sine(wide_a.low, wide_n.low), Sine(wide_a.high, wide_n.high)});

    rest = NotLessEqual(a, 0x1p19f);
    return AsFloat(Bits(y) ^ n.sign);
  }

 private:
  // sin(a - n pi)
  static NUVAQ_INLINE F64x8 Sine(F64x8 a, F64x8 n) {
    F64x8 r = Fnma(n, 0x1.921fb5444p+1, a);
    r = Fnma(n, 0x1.68c234c4c6629p-38, r);

    const F64x8 r2 = r * r;
    F64x8 p = Fma(0x1.5dbdf0e4c7deep-19, r2, -0x1.9f6ffeea73463p-13);
    p = Fma(p, r2, 0x1.110ed3804ca96p-7);
    p = Fma(p, r2, -0x1.55554bc836587p-3);
    return Fma(r, p * r2, r);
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
