// The arc sine and the arc cosine of real arrays.
//
// Up to |x| = 1/2, asin x = x + x z P(z) with z = x^2. From there on half the arc cosine of |x| is
// the arc sine of sqrt z with z = (1 - |x|) / 2, and twice that is s + s z P(z) with s = 2 sqrt z.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/constants.h"
#include "numbers/exact_sum.h"
#include "numbers/vector.h"

namespace nuvaq {
namespace {

// 1 / sqrt(z) as the processor estimates it, and 0 for a zero.
NUVAQ_INLINE F32x16 RsqrtOrZero(F32x16 z) { return Select(z < 0x1p-32f, 0.0f, RsqrtEstimate(z)); }
NUVAQ_INLINE F64x8 RsqrtOrZero(F64x8 z) { return Select(z < 0x1p-255, 0.0, RsqrtEstimate(z)); }

// The first root s of 4z and e = s^2 / 2z - 2, from an estimate of 1 / sqrt(z). The root itself is
// s / sqrt(1 + e/2) = s - s e (1/4 - 3/32 e + 5/128 e^2 - ...).
template <class Vector>
struct FirstRoot {
  Vector root;
  Vector e;
};
template <class Vector>
NUVAQ_INLINE FirstRoot<Vector> EstimateTwiceRoot(Vector z) {
  const Vector inverse = RsqrtOrZero(z), twice = z + z;
  return {twice * inverse, Fms(twice, inverse * inverse, Vector(2))};
}
template <class Vector>
NUVAQ_INLINE FirstRoot<Vector> EstimateTwiceRootLow(Vector z) {
  const Vector inverse = RsqrtOrZero(z), root = (z + z) * inverse;
  return {root, Fms(root, inverse, Vector(2))};
}

// The same root in two parts, whose difference it is.
template <class Vector>
struct ExactRoot {
  Vector head;
  Vector excess;
};

// --- binary32 -----------------------------------------------------------------------------------

struct Medium32f {
  using Vector = F32x16;

  static NUVAQ_INLINE F32x16 Correction(F32x16 e) {
    return Fma(e, -0x1.800008p-4f, 0x1.000002p-2f);
  }
  // z P(z)
  static NUVAQ_INLINE F32x16 Series(F32x16 z) {
    const F32x16 p3 = Fma(z, 0x1.5db80ep-5f, 0x1.8654d6p-6f);
    const F32x16 p1 = Fma(z, 0x1.753568p-5f, 0x1.32f824p-4f);
    return Fma(Fma(z * z, p3, p1), z, 0x1.5555fep-3f) * z;
  }
  static NUVAQ_INLINE F32x16 TwiceRoot(F32x16 z) {
    const auto [root, e] = EstimateTwiceRoot(z);
    return Fnma(root * e, Correction(e), root);
  }
};

// With the processor's square root.
struct MediumByRoot32f : Medium32f {
  static NUVAQ_INLINE F32x16 TwiceRoot(F32x16 z) { return Sqrt(z) * 2.0f; }
};

struct High32f : Medium32f {
  // The head is the exact product of the estimate, cut to 13 bits, with 11 bits of 2z.
  static NUVAQ_INLINE ExactRoot<F32x16> TwiceRoot(F32x16 z) {
    const F32x16 inverse = AsFloat(Bits(RsqrtOrZero(z)) & 0xfffff800), twice = z + z;
    const F32x16 twice_head = AsFloat(Bits(twice) & 0xffffe000);
    const F32x16 head = twice_head * inverse, tail = (twice - twice_head) * inverse;
    const F32x16 e = Fms(inverse, head, 2.0f) + tail * inverse;
    return {head, Fms(Correction(e), (head + tail) * e, tail)};
  }
};

struct Low32f {
  using Vector = F32x16;

  static NUVAQ_INLINE F32x16 Series(F32x16 z) {
    return Horner(z, 0x1.898d5cp-4f, 0x1.50ed64p-3f, 0x1.0ac346p-15f);
  }
  static NUVAQ_INLINE F32x16 TwiceRoot(F32x16 z) {
    const auto [root, e] = EstimateTwiceRootLow(z);
    return Fnma(root * e, 0x1.000002p-2f, root);
  }
};

// --- binary64 -----------------------------------------------------------------------------------

struct Medium64f {
  using Vector = F64x8;

  static NUVAQ_INLINE F64x8 Correction(F64x8 e) {
    return Horner(e, -0x1.18000993b24c3p-6, 0x1.400006f70d42dp-5, -0x1.7fffffffffe97p-4,
                  0x1.fffffffffff9dp-3);
  }
  static constexpr double kP1 = 0x1.333333337e0dep-4, kP0 = 0x1.555555555529cp-3;
  // The coefficients of P from the third on.
  static NUVAQ_INLINE F64x8 UpperSeries(F64x8 z) {
    const F64x8 p10 = Fma(z, 0x1.07520c70eb909p-5, -0x1.0fb17f7dbb0edp-6);
    const F64x8 p8 = Fma(z, 0x1.43f44bfbc3baep-6, 0x1.a583395d45ed5p-8);
    const F64x8 p6 = Fma(z, 0x1.8f8dc2afccad6p-7, 0x1.c6dbbcb88bd57p-7);
    const F64x8 p4 = Fma(z, 0x1.1c6dcf538ad2ep-6, 0x1.6e89cebdefaddp-6);
    const F64x8 p2 = Fma(z, 0x1.f1c72e13ad8bep-6, 0x1.6db6db3b445f8p-5);
    const F64x8 z2 = z * z, z4 = z2 * z2;
    return Fma(z2, Fma(z4, Fma(z2, p10, p8), Fma(z2, p6, p4)), p2);
  }
  static NUVAQ_INLINE F64x8 Series(F64x8 z) {
    return Fma(z * z, UpperSeries(z), Fma(z, kP1, kP0)) * z;
  }
  static NUVAQ_INLINE F64x8 TwiceRoot(F64x8 z) {
    const auto [root, e] = EstimateTwiceRoot(z);
    return Fnma(root * e, Correction(e), root);
  }
};

struct High64f : Medium64f {
  static NUVAQ_INLINE F64x8 Series(F64x8 z) { return Horner(z, UpperSeries(z), kP1, kP0) * z; }
  static NUVAQ_INLINE ExactRoot<F64x8> TwiceRoot(F64x8 z) {
    const F64x8 inverse = RsqrtOrZero(z), twice = z + z;
    const F64x8 head = twice * inverse, tail = Fms(twice, inverse, head);
    const F64x8 e = Fms(twice, inverse * inverse, 2.0);
    return {head, Fms(Correction(e), head * e, tail)};
  }
};

struct Low64f {
  using Vector = F64x8;

  static NUVAQ_INLINE F64x8 Series(F64x8 z) {
    const F64x8 p4 = Fma(z, 0x1.36c5af645a11ep-5, 0x1.ce147ea9e9282p-7);
    const F64x8 p2 = Fma(z, 0x1.056b4151fa155p-5, 0x1.6c8ed2a4cce54p-5);
    const F64x8 p0 = Fma(z, 0x1.33399ebf85b6ap-4, 0x1.5555480c83a45p-3);
    return Horner(z * z, p4, p2, p0) * z;
  }
  static NUVAQ_INLINE F64x8 TwiceRoot(F64x8 z) {
    const auto [root, e] = EstimateTwiceRootLow(z);
    return Fnma(root * e, Fma(e, -0x1.7fffffffffe97p-4, 0x1.fffffffffff9dp-3), root);
  }
};

// --- both types ---------------------------------------------------------------------------------

template <class Vector>
struct Reduced {
  Vector a;     // |x|
  Vector half;  // (1 - |x|) / 2
  Vector z;
  decltype(Vector() < Vector()) beyond;  // from 1/2 on

  explicit NUVAQ_INLINE Reduced(Vector x) {
    a = Abs(x);
    half = Fnma(a, Vector(0.5f), Vector(0.5f));
    z = Min(a * a, half);
    beyond = NotLess(a, Vector(0.5f));
  }
};

// NaNs stay, but quiet, and outside [-1, 1] there is no angle.
template <class Vector>
NUVAQ_INLINE Vector OutsideDomain(Vector x, auto& rest, Warnings& warnings) {
  warnings.Add(nuvStatusDomain, rest & ~Unordered(x, x));
  rest = 0;
  return (x - x) / (x - x);
}

template <class Accuracy>
struct Asin {
  using Vector = typename Accuracy::Vector;

  static NUVAQ_INLINE Vector Compute(Vector x, auto& rest) {
    const Reduced r(x);
    const Vector v = Select(r.beyond, -Accuracy::TwiceRoot(r.half), r.a);
    const Vector y = Fma(Accuracy::Series(r.z), v, v);
    rest = NotLessEqual(r.a, Vector(1));
    return WithSignOf(x, AddWhere(r.beyond, y, Vector(Pi<Vector>::kHigh / 2)));
  }
  static Vector Second(Vector x, auto& rest, Warnings& warnings) {
    return OutsideDomain(x, rest, warnings);
  }
};

// The same with the low parts of pi/2 and of the root.
template <class Accuracy>
struct AsinInParts : Asin<Accuracy> {
  using Vector = typename Accuracy::Vector;

  static NUVAQ_INLINE Vector Compute(Vector x, auto& rest) {
    const Reduced r(x);
    const auto [root, excess] = Accuracy::TwiceRoot(r.half);
    const auto difference = OrderedSum(Vector(Pi<Vector>::kHigh / 2), -root);
    const Vector low = (Vector(Pi<Vector>::kLow / 2) + excess) + difference.error;
    const Vector v = Select(r.beyond, excess - root, r.a);
    const Vector sum = Fma(Accuracy::Series(r.z), v, Select(r.beyond, low, Vector(0)));
    rest = NotLessEqual(r.a, Vector(1));
    return WithSignOf(x, Select(r.beyond, difference.value, r.a) + sum);
  }
};

// A NaN loses the bits of its payload that the root's factors lose.
struct AsinHigh32f : AsinInParts<High32f> {
  static F32x16 Second(F32x16 x, Lanes16& rest, Warnings& warnings) {
    return AsFloat(Bits(OutsideDomain(x, rest, warnings)) & 0xffffe000);
  }
};

template <class Accuracy>
struct Acos {
  using Vector = typename Accuracy::Vector;

  static NUVAQ_INLINE Vector Compute(Vector x, auto& rest) {
    const Reduced r(x);
    const Vector v = FlipSign(Select(r.beyond, Accuracy::TwiceRoot(r.half), -r.a), x);
    rest = NotLessEqual(r.a, Vector(1));
    return Base(r, x, Pi<Vector>::kHigh) + Fma(Accuracy::Series(r.z), v, v);
  }
  static Vector Second(Vector x, auto& rest, Warnings& warnings) {
    const Vector y = OutsideDomain(x, rest, warnings);
    // In binary64 a NaN's sign changes, as that of a number would on the way.
    if constexpr (std::same_as<Vector, F64x8>) return Select(Unordered(x, x), -y, y);
    return y;
  }

 protected:
  // What the angle is counted from: pi, 0 or pi/2.
  static NUVAQ_INLINE Vector Base(const Reduced<Vector>& r, Vector x, auto pi) {
    return Select(r.beyond, Select(IsNegative(x), Vector(pi), Vector(0)), Vector(pi / 2));
  }
};

template <class Accuracy>
struct AcosInParts : Acos<Accuracy> {
  using Vector = typename Accuracy::Vector;

  static NUVAQ_INLINE Vector Compute(Vector x, auto& rest) {
    const Reduced r(x);
    const auto [root, root_excess] = Accuracy::TwiceRoot(r.half);
    const Vector v = Select(r.beyond, root, -r.a);
    const Vector excess = Select(r.beyond, root_excess, Vector(0));
    const Vector low = FlipSign(Acos<Accuracy>::Base(r, x, Pi<Vector>::kLow), x) - excess;
    const Vector sum = Fma(Accuracy::Series(r.z), v - excess, low) + v;
    rest = NotLessEqual(r.a, Vector(1));
    return FlipSign(sum, x) + Acos<Accuracy>::Base(r, x, Pi<Vector>::kHigh);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsAsin_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Asin<MediumByRoot32f>>(From(src), To(dst), n);
}
NuvStatus nuvsAsin_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<AsinHigh32f>(From(src), To(dst), n);
}
NuvStatus nuvsAsin_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Asin<Low32f>>(From(src), To(dst), n);
}
NuvStatus nuvsAsin_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Asin<Medium64f>>(From(src), To(dst), n);
}
NuvStatus nuvsAsin_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<AsinInParts<High64f>>(From(src), To(dst), n);
}
NuvStatus nuvsAsin_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Asin<Low64f>>(From(src), To(dst), n);
}

NuvStatus nuvsAcos_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Acos<Medium32f>>(From(src), To(dst), n);
}
NuvStatus nuvsAcos_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<AcosInParts<High32f>>(From(src), To(dst), n);
}
NuvStatus nuvsAcos_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Acos<Low32f>>(From(src), To(dst), n);
}
NuvStatus nuvsAcos_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Acos<Medium64f>>(From(src), To(dst), n);
}
NuvStatus nuvsAcos_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<AcosInParts<High64f>>(From(src), To(dst), n);
}
NuvStatus nuvsAcos_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Acos<Low64f>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
