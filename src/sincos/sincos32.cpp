// The sine and cosine of binary32 arrays, as two arrays or as one of numbers cos x + i sin x.
//
// With n the integer nearest to |x| / (pi/2), both come from the sine and the cosine of
// r = |x| - n pi/2; n mod 4 tells which is which and their signs.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/constants.h"
#include "sincos/cis.h"
#include "sincos/large_or_not_finite.h"

namespace nuvaq {
namespace {

// r, and words that end in the two lowest bits of n.
template <class Vector, class Words = U32x16>
struct Reduced {
  Vector r;
  Words quadrant;
};

constexpr double kHalfPi = Pi<F64x8>::kHigh / 2;

// Sixteen lanes by a reduction in binary64.
NUVAQ_INLINE Reduced<F64x16> ReduceInHalves(F32x16 a, auto reduce) {
  const F64x16 wide = Widen(a);
  const Reduced<F64x8, U64x8> low = reduce(wide.low), high = reduce(wide.high);
  return {{low.r, high.r}, LowWords(low.quadrant, high.quadrant)};
}

// 2/pi in two parts, without the digits that only add whole turns to the product with an argument:
// entry 0 serves arguments below 2^31, entry k those from 2^(23 + 8k) to 2^(31 + 8k). The low parts
// from entry 12 on are not the nearest values, but good to 2^-197.
struct Tails {
  alignas(64) double high[16];
  alignas(64) double low[16];
};
constexpr Tails TwoOverPiTails32f = [] {
  constexpr double kRows[16][2] = {
#include "sincos/two_over_pi_tails32.inc"
  };
  Tails tails = {};
  for (int k = 0; k < 16; ++k) {
    tails.high[k] = kRows[k][0];
    tails.low[k] = kRows[k][1];
  }
  return tails;
}();

// For |x| from 2^19 on. The product with 2/pi is known to 2^-70.
Reduced<F64x16> ReduceLarge(F32x16 a) {
  return ReduceInHalves(a, [](F64x8 a) -> Reduced<F64x8, U64x8> {
    constexpr uint64_t kExponent23 = uint64_t{1023 + 23} << 52;
    const U64x8 entry = (Bits(Max(a, 0x1p23)) - kExponent23) >> 55;
    const F64x8 high = Lookup(entry, TwoOverPiTails32f.high),
                low = Lookup(entry, TwoOverPiTails32f.low);

    const F64x8 product = a * high;
    const F64x8 rest = Fma(a, low, Fms(a, high, product));
    const F64x8 shifted = product + kToInteger64;
    const F64x8 fraction = (product - (shifted - kToInteger64)) + rest;
    return {fraction * kHalfPi, Bits(shifted)};
  });
}

// Medium and low accuracy.
struct Single {
  static NUVAQ_INLINE Reduced<F32x16> Reduce(F32x16 a) {
    const F32x16 kTwoOverPi = 0x1.45f306p-1f;
    const F32x16 shifted = Fma(a, kTwoOverPi, kToInteger32);
    const F32x16 n = shifted - kToInteger32;
    const F32x16 rest = Fnma(n, Pi<F32x16>::kLow / 2, Fnma(n, Pi<F32x16>::kHigh / 2, a));
    return {Fnma(n, -0x1.ee59dap-50f, rest), Bits(shifted)};
  }
  static F32x16 Round(F64x16 r) { return Narrow(r); }

  static NUVAQ_INLINE Two<F32x16> SinCos(F32x16 r) {
    const F32x16 r2 = r * r;
    // r + r p and 1 + r^2 q are sine and cosine up to pi/4, to 2^-27.1 and 2^-23.5 of them.
    const F32x16 p = Horner(r2, -0x1.98fb9cp-13f, 0x1.110606p-7f, -0x1.55554p-3f, -0x1.bd0e1ap-29f);
    const F32x16 q = Horner(r2, -0x1.63f9d6p-10f, 0x1.553ba6p-5f, -0x1.ffff96p-2f);
    return {Fma(p, r, r), Fma(q, r2, 1.0f)};
  }
};

// High accuracy: the same in binary64, rounded at the end.
struct Double {
  static NUVAQ_INLINE Reduced<F64x16> Reduce(F32x16 a) {
    return ReduceInHalves(a, [](F64x8 a) -> Reduced<F64x8, U64x8> {
      const F64x8 kTwoOverPi = 0x1.45f306dc9c883p-1;
      const F64x8 shifted = Fma(a, kTwoOverPi, kToInteger64);
      const F64x8 n = shifted - kToInteger64;
      return {Fnma(n, Pi<F64x8>::kLow / 2, Fnma(n, kHalfPi, a)), Bits(shifted)};
    });
  }
  static F64x16 Round(F64x16 r) { return r; }

  static NUVAQ_INLINE Two<F32x16> SinCos(F64x16 r) {
    const Two<F64x8> low = SinCos(r.low), high = SinCos(r.high);
    return {Narrow({low.first, high.first}), Narrow({low.second, high.second})};
  }

 private:
  static NUVAQ_INLINE Two<F64x8> SinCos(F64x8 r) {
    const F64x8 r2 = r * r;
    // The same with a fourth term in the cosine, to 2^-28.2 and 2^-33.8.
    const F64x8 p = Horner(r2, -0x1.98fb9c157ff94p-13, 0x1.110605167be08p-7, -0x1.55553f43c228bp-3,
                           -0x1.bd0e1aa962554p-29);
    const F64x8 q = Horner(r2, 0x1.9906ffd58bf6dp-16, -0x1.6c078624df59ap-10, 0x1.55553a875b0c5p-5,
                           -0x1.ffffffbdee95ep-2);
    return {Fma(p, r, r), Fma(q, r2, 0x1.ffffffff97c47p-1)};
  }
};

template <class Precision>
struct SinCos32f {
  static NUVAQ_INLINE Two<F32x16> Compute(F32x16 x, Lanes16& rest) {
    const F32x16 a = Abs(x);
    rest = NotLess(a, 0x1p19f);
    const auto [r, quadrant] = Precision::Reduce(a);
    return OfReduced(x, r, quadrant);
  }
  static Two<F32x16> Second(F32x16 x, Lanes16& rest, Warnings& warnings) {
    return LargeOrNotFinite(x, rest, warnings, [](F32x16 x) {
      const auto [r, quadrant] = ReduceLarge(Abs(x));
      return OfReduced(x, Precision::Round(r), quadrant);
    });
  }

 private:
  // An odd n exchanges sine and cosine. The sine changes its sign for n = 2 and 3, the cosine for 1
  // and 2.
  static NUVAQ_INLINE Two<F32x16> OfReduced(F32x16 x, auto r, U32x16 n) {
    const auto [sine, cosine] = Precision::SinCos(r);
    const Lanes16 odd = AnyBit(n, 1);
    const U32x16 sine_sign = ((n << 30) ^ Bits(x)) & kSignBit32;
    const U32x16 cosine_sign = ((n + 1) << 30) & kSignBit32;
    return {AsFloat(Bits(Select(odd, cosine, sine)) ^ sine_sign),
            AsFloat(Bits(Select(odd, sine, cosine)) ^ cosine_sign)};
  }
};

struct SinCosHigh32f : SinCos32f<Double> {};
struct SinCosMedium32f : SinCos32f<Single> {};
struct SinCosLow32f : SinCos32f<Single> {};

}  // namespace

namespace kernels {

NuvStatus nuvsSinCos_32f_A21(const Nuv32f* src, Nuv32f* dst_sin, Nuv32f* dst_cos, int32_t n) {
  return RunKernel<SinCosMedium32f>(From(src), To(dst_sin, dst_cos), n);
}
NuvStatus nuvsSinCos_32f_A24(const Nuv32f* src, Nuv32f* dst_sin, Nuv32f* dst_cos, int32_t n) {
  return RunKernel<SinCosHigh32f>(From(src), To(dst_sin, dst_cos), n);
}
NuvStatus nuvsSinCos_32f_A11(const Nuv32f* src, Nuv32f* dst_sin, Nuv32f* dst_cos, int32_t n) {
  return RunKernel<SinCosLow32f>(From(src), To(dst_sin, dst_cos), n);
}

NuvStatus nuvsCIS_32fc_A21(const Nuv32f* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<CisVectors<SinCosMedium32f>>(From(src), To(dst), n);
}
NuvStatus nuvsCIS_32fc_A24(const Nuv32f* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<CisVectors<SinCosHigh32f>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
