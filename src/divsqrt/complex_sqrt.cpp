// Square roots of complex arrays: of z = x + iy the root is
//
//   w + iv  in the right half-plane,  v + iw  in the left one,
//   with w = sqrt((|x| + |z|) / 2), v = |y| / 2w, and the imaginary part with the sign of y
//
//   binary32   low and medium   in binary32, from numbers scaled by a power of 4
//              high             in binary64, without a division or a square root
//   binary64   low and medium   in binary64, scaled likewise
//              high             in extended precision, as the scalar function
//
// The others leave zeros, subnormal numbers, infinities and NaNs to second methods.
#include "complex/scalar/complex.h"
#include "complex/vector/sqrt.h"
#include "complex/vector/steps_loop.h"
#include "frame/catalogue.h"
#include "numbers/quotient.h"
#include "numbers/root_estimate.h"

namespace nuvaq {
namespace {

template <class Complex>
auto IsSpecial(Complex z) {
  return NotFinite(z) | IsZero(z);
}

// With squares that are normal, or zeros.
NUVAQ_INLINE Lanes8 IsModerate(C64x8 z) { return HasPartsWithin(z, 0x1p-400, 0x1p500, 0x1p-400); }

// For infinities, NaNs and zeros. An infinite imaginary part outweighs a NaN. Beside an infinite
// real part a NaN stays alone, otherwise it spreads. Of two NaNs each part keeps its own, or both
// get that of the real part.
template <bool kOneNan = false, class Complex>
NUVAQ_INLINE Complex SpecialRoot(Complex z) {
  using Vector = decltype(z.re);
  const Vector infinity = __builtin_inff(), zero = 0.0f;
  const auto re_nan = Unordered(z.re, z.re), im_nan = Unordered(z.im, z.im);
  const auto re_infinite = IsInfinite(z.re), left = IsNegative(z.re);

  Complex root = RootOf(z, Abs(z.re), zero);
  const Vector re = Select(re_nan, z.re, z.im) + zero;
  const Vector im = kOneNan ? re : Select(im_nan, z.im, z.re) + zero;
  root = Select(
      re_nan | im_nan,
      Complex{Select(re_infinite & ~left, infinity, re), Select(re_infinite & left, infinity, im)},
      root);
  return Select(IsInfinite(z.im), Complex{infinity, z.im}, root);
}

// --- low and medium accuracy --------------------------------------------------------------------

struct Roots32 {
  // Exponents so far apart that the smaller part doesn't count in the modulus.
  static constexpr float kFar = 18;
  static NUVAQ_INLINE F32x16 Root(F32x16 x) { return Sqrt(x); }
  // Like nearly every root it is inexact, and the precision flag tells so.
  static NUVAQ_INLINE F32x16 InverseRoot(F32x16 x) {
    return (WithFlags<F32x16>(1.0f) / WithFlags(Sqrt(x))).lanes;
  }
};
struct Roots64 {
  static constexpr double kFar = 32;
  static NUVAQ_INLINE F64x8 Root(F64x8 x) { return CorrectRoot(x, EstimateRoot(x)); }
  static NUVAQ_INLINE F64x8 InverseRoot(F64x8 x) {
    return nuvaq::InverseRoot(x, RsqrtEstimate(x), 0x1.80000046p-2, 0x1.4000005e80013p-2);
  }
};

// For normal parts. 4^k is the scale.
template <class Roots, class Complex>
NUVAQ_INLINE Complex ScaledRoot(Complex z) {
  const auto half_exponent = [](auto part) {
    return RoundToIntegral<kDown>(Exponent(part) * 0.5f);
  };
  const auto re_k = half_exponent(z.re), im_k = half_exponent(z.im), distance = re_k - im_k;
  const auto only_im = distance <= -Roots::kFar, only_re = Roots::kFar <= distance;
  const auto k = Select(only_im, im_k, re_k), minus_2k = -(k + k);
  const auto x = Select(only_im, 0.0f, TimesPowerOfTwo(Abs(z.re), minus_2k));
  const auto y = Select(only_re, 0.0f, TimesPowerOfTwo(Abs(z.im), minus_2k));

  const auto w2 = (Roots::Root(Fma(y, y, x * x)) + x) * 0.5f;
  const auto inverse = Roots::InverseRoot(w2);
  return RootOf(z, TimesPowerOfTwo(w2 * inverse, k),
                Abs(z.im) * TimesPowerOfTwo(inverse * 0.5f, -k));
}

// Calls `roots`(x, |y|) for binary32 elements in binary64. It returns w and v.
NUVAQ_INLINE C32x16 InBinary64(C32x16 z, auto roots) {
  const F64x16 x = Widen(z.re), y = Widen(Abs(z.im));
  const C64x8 low = roots(x.low, y.low), high = roots(x.high, y.high);
  return RootOf(z, Narrow({low.re, high.re}), Narrow({low.im, high.im}));
}

struct SqrtMedium32fc {
  using Guard = FpEnvironmentGuardX87AtEntry;

  static NUVAQ_INLINE C32x16 Compute(C32x16 z, Lanes16& rest) {
    rest = NotNormal(z.re) | NotNormal(z.im);
    return ScaledRoot<Roots32>(z);
  }
  // SqrtSpecial32fc in vectors. Sqrt gives the bits of ScalarSqrt64f, several times as fast as the
  // steps from a seed.
  static C32x16 Second(C32x16 z, Lanes16& rest) {
    rest = 0;
    const C32x16 root = InBinary64(z, [](F64x8 x, F64x8 y) -> C64x8 {
      const F64x8 w = Sqrt((Sqrt(Fma(x, x, y * y)) + Abs(x)) * 0.5);
      return {w, y * 0.5 / w};
    });
    return Select(IsSpecial(z), SpecialRoot(z), root);
  }
};

struct SqrtMedium64fc {
  using Guard = EnvironmentGuard<MxcsrRule::kStandard, X87Rule::kExtendedPrecision>;

  static NUVAQ_INLINE C64x8 Compute(C64x8 z, Lanes8& rest) {
    rest = NotNormal(z.re) | NotNormal(z.im);
    if (rest == 0xff) [[unlikely]]
      return z;
    return ScaledRoot<Roots64>(z);
  }
  // Beside a zero or a subnormal part the digits are those of the high accuracy.
  static C64x8 Second(C64x8 z, Lanes8& rest) {
    const Lanes8 special = IsSpecial(z);
    const C64x8 root = SpecialRoot(z);
    rest &= ~special;
    if (rest == 0) return root;

    LeftLanes left;
    const C64x8 ordinary_root = OrdinaryRoot(z, rest, left);
    rest &= left.lanes;
    return Select(special, root, ordinary_root);
  }
  static void Special(const Nuv64fc& z, Nuv64fc& y) { y = ComplexSqrt(z); }

 private:
  // By the fastest method that covers these lanes.
  static NUVAQ_INLINE C64x8 OrdinaryRoot(C64x8 z, Lanes8 lanes, LeftLanes& rest) {
    if (lanes & ~IsModerate(z)) return VectorSqrt(z, rest);
    return lanes & ~(z.re == 0.0) ? VectorModerateSqrt(z, rest) : VectorImaginarySqrt(z, rest);
  }
};

// --- high accuracy ------------------------------------------------------------------------------

struct SqrtHigh32fc {
  static NUVAQ_INLINE C32x16 Compute(C32x16 z, Lanes16& rest) {
    rest = NotFinite(z.im) | ((z.re == 0.0f) & (z.im == 0.0f));
    const auto root = [](F64x8 x) __attribute__((always_inline)) {
      return KeepZerosAndInfinities(x, CorrectRoot(x, EstimateRoot(x)));
    };
    return InBinary64(z, [&](F64x8 x, F64x8 y) __attribute__((always_inline)) -> C64x8 {
      const F64x8 w = root((root(Fma(y, y, x * x)) + Abs(x)) * 0.5);
      return {w, Quotient(y * 0.5, w)};
    });
  }
  static C32x16 Second(C32x16 z, Lanes16& rest) {
    rest = 0;
    return SpecialRoot(z);
  }
};

struct SqrtSteps {
  static constexpr auto kRoutine = ComplexSqrt;

  static NUVAQ_INLINE Lanes8 IsModerate(C64x8 z) { return nuvaq::IsModerate(z); }
  static NUVAQ_INLINE C64x8 Moderate(C64x8 z, LeftLanes& rest) {
    return VectorModerateSqrt(z, rest);
  }
  // But for subnormal parts, of which the caller's settings may make zeros.
  static NUVAQ_INLINE C64x8 Finite(C64x8 z, LeftLanes& rest) {
    rest |= HoldsSubnormal(z.re) | HoldsSubnormal(z.im);
    return VectorSqrt(z, rest);
  }
  static NUVAQ_INLINE Lanes8 IsOnRim(C64x8 z) { return IsSpecial(z); }
  static NUVAQ_INLINE C64x8 OnRim(C64x8 z) { return SpecialRoot<true>(z); }
};
struct SqrtHigh64fc : ComplexSteps<SqrtSteps> {};

}  // namespace

namespace kernels {

NuvStatus nuvsSqrt_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<SqrtMedium32fc>(From(src), To(dst), n);
}
NuvStatus nuvsSqrt_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<SqrtHigh32fc>(From(src), To(dst), n);
}
NuvStatus nuvsSqrt_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<SqrtMedium64fc>(From(src), To(dst), n);
}
NuvStatus nuvsSqrt_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<SqrtHigh64fc>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
