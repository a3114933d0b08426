// Products of complex arrays: a * b and a * conj(b).
//
// Each part is a sum x1 y1 + x2 y2. The accuracies differ in how they form it:
//   low      the second product rounded, then the first added exactly; a sum that has lost too many
//            digits to cancellation is formed anew, as the others form it
//   others   from the exact products: binary32 elements in binary64, binary64 elements with what
//            each rounding loses
#include "complex/vector/lane_classes.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/product_sum.h"

namespace nuvaq {
namespace {

template <bool kConjugate, class Complex>
NUVAQ_INLINE Complex Product(Complex a, Complex b, auto sum) {
  const auto b_im = kConjugate ? -b.im : b.im;
  return {sum(a.re, b.re, a.im, -b_im), sum(a.im, b.re, a.re, b_im)};
}

// --- ways to form x1 y1 + x2 y2 -----------------------------------------------------------------

struct FusedSum {
  template <class Real>
  NUVAQ_INLINE Real operator()(Real x1, Real y1, Real x2, Real y2) const {
    return Fma(x1, y1, x2 * y2);
  }
};

struct SumOfExactProducts {
  template <class Real>
  NUVAQ_INLINE Real operator()(Real x1, Real y1, Real x2, Real y2) const {
    const WithError<Real> sum = ProductSum(x1, y1, x2, y2);
    return sum.value + sum.error;
  }
};

// For elements that leave the fast methods: their rounding shows in the precision flag.
template <class Sum>
struct RaisingFlags {
  template <class Vector>
  NUVAQ_INLINE Vector operator()(Vector x1, Vector y1, Vector x2, Vector y2) const {
    return Sum()(WithFlags(x1), WithFlags(y1), WithFlags(x2), WithFlags(y2)).lanes;
  }
};

// --- infinities and NaNs ------------------------------------------------------------------------

// The first NaN made quiet, or that of an invalid operation.
template <class Vector>
NUVAQ_INLINE Vector AnyNan(Vector first, Vector second, Vector third, Vector fourth) {
  const auto prefer = [](Vector x, Vector y) { return Select(Unordered(x, x), x, y); };
  const Vector none = -__builtin_nanf("");
  return prefer(first, prefer(second, prefer(third, prefer(fourth, none)))) + 0.0f;
}

// An infinity times anything but a zero or a NaN is infinite, in the parts whose sign is known.
// Where a.re and b.im are NaNs, `kImOfBFirst` settles which one the imaginary part takes.
template <bool kConjugate, bool kImOfBFirst = false, class Complex>
NUVAQ_INLINE Complex ProductNotFinite(Complex a, Complex b, auto lanes) {
  const Complex none = {0.0f, 0.0f};
  const auto a_infinite = HasInfinity(a), b_infinite = HasInfinity(b);
  const auto nan = IsZero(a) | IsZero(b) | (Unordered(a.re, a.im) & ~a_infinite) |
                   (Unordered(b.re, b.im) & ~b_infinite);
  const decltype(lanes) infinite = lanes & ~nan;
  Complex y = none;
  if (infinite != 0) {
    y = Product<kConjugate>(Select(infinite, Select(a_infinite, DirectionOfInfinity(a), a), none),
                            Select(infinite, Select(b_infinite, DirectionOfInfinity(b), b), none),
                            RaisingFlags<FusedSum>());
    y = {y.re * __builtin_inff(), y.im * __builtin_inff()};
  }
  if ((lanes & nan) == 0) return y;
  const auto im = kImOfBFirst ? AnyNan(a.im, b.re, b.im, a.re) : AnyNan(a.im, b.re, a.re, b.im);
  return Select(nan, Complex{AnyNan(a.re, b.re, a.im, b.im), im}, y);
}

// --- binary32 -----------------------------------------------------------------------------------

struct Wide32fc {
  F64x16 re;
  F64x16 im;
};
// The second product of each part is exact here.
template <bool kConjugate>
NUVAQ_INLINE Wide32fc WideProduct(C32x16 a, C32x16 b, auto sum) {
  const F64x16 ar = Widen(a.re), ai = Widen(a.im), br = Widen(b.re), bi = Widen(b.im);
  const C64x8 low = Product<kConjugate>(C64x8{ar.low, ai.low}, C64x8{br.low, bi.low}, sum);
  const C64x8 high = Product<kConjugate>(C64x8{ar.high, ai.high}, C64x8{br.high, bi.high}, sum);
  return {{low.re, high.re}, {low.im, high.im}};
}

template <bool kConjugate>
struct Product32fc {
  // Finite elements, within the loop.
  static NUVAQ_INLINE C32x16 Common(C32x16 a, C32x16 b, Lanes16& rest) {
    const C32x16 none = {0.0f, 0.0f};
    const Wide32fc wide = WideProduct<kConjugate>(Select(rest, a, none), Select(rest, b, none),
                                                  RaisingFlags<FusedSum>());
    const C32x16 y = {NarrowAsCaller(wide.re), NarrowAsCaller(wide.im)};
    rest = NotFinite(y);
    return y;
  }

  static NUVAQ_INLINE C32x16 Second(C32x16 a, C32x16 b, Lanes16& rest, Warnings& warnings) {
    Lanes16 finite = rest & ~(NotFinite(a) | NotFinite(b));
    const Lanes16 special = rest & ~finite;
    rest = 0;
    C32x16 y = {0.0f, 0.0f};
    if (special != 0) y = ProductNotFinite<kConjugate, !kConjugate>(a, b, special);
    if (finite != 0) {
      y = Select(special, y, Common(a, b, finite));
      warnings.Add(nuvStatusOverflow, finite);
    }
    return y;
  }
};

template <bool kConjugate>
struct ProductHigh32fc : Product32fc<kConjugate> {
  static NUVAQ_INLINE C32x16 Compute(C32x16 a, C32x16 b, Lanes16& rest) {
    const Wide32fc wide = WideProduct<kConjugate>(a, b, FusedSum());
    const C32x16 y = {Narrow(wide.re), Narrow(wide.im)};
    rest = NotFinite(y);
    return y;
  }
};

// --- binary64 -----------------------------------------------------------------------------------

// Where one of the products is a zero. The other one keeps its sign when it underflows.
struct SumWithZero {
  NUVAQ_INLINE F64x8 operator()(F64x8 x1, F64x8 y1, F64x8 x2, F64x8 y2) const {
    const Lanes8 first = (x1 == 0.0) | (y1 == 0.0), second = (x2 == 0.0) | (y2 == 0.0);
    const WithFlags product = WithFlags(x2) * WithFlags(y2);
    return Select(first & ~second, product.lanes, Fma(WithFlags(x1), WithFlags(y1), product).lanes);
  }
};

// For numbers of any size that are not zero.
struct SumOfAnySize {
  NUVAQ_INLINE F64x8 operator()(F64x8 x1, F64x8 y1, F64x8 x2, F64x8 y2) const {
    const auto [sum, exponent] =
        ScaledProductSum<WithFlags<F64x8>>(Factors(x1), Factors(y1), Factors(x2), Factors(y2));
    Halves<F64x8> halves(sum.value.lanes);
    halves.low = halves.low + sum.error.lanes;
    const F64x8 y = TimesPowerOfTwo(halves, exponent);

    // The precision flag tells of a sum with more digits than a half has, and of digits lost at the
    // ends of the range.
    static_cast<void>(sum.value * WithFlags<F64x8>(0x1p27 + 1));
    const F64x8 back = TimesPowerOfTwo(y, 0.0 - exponent);
    if ((back == halves.high + halves.low) != 0xff) SignalInexact();
    return Select(sum.value.lanes == 0.0, sum.value.lanes, y);
  }
};

// The product in the lanes of which `sum` may raise flags; others get zeros.
template <bool kConjugate>
NUVAQ_INLINE C64x8 ProductWithin(Lanes8 lanes, C64x8 a, C64x8 b, auto sum) {
  const C64x8 none = {0.0, 0.0};
  return Product<kConjugate>(Select(lanes, a, none), Select(lanes, b, none), sum);
}

// The real parts' lanes, then the imaginary ones'.
NUVAQ_INLINE uint32_t ZeroParts(C64x8 z) { return (z.re == 0.0) | (z.im == 0.0) << 8; }
NUVAQ_INLINE uint32_t NotFiniteParts(C64x8 z) {
  constexpr uint32_t kExponentBits = 0x7ff00000;
  return (HighWords(Bits(z.re), Bits(z.im)) & kExponentBits) == kExponentBits;
}

template <bool kConjugate>
struct Product64fc {
  // Elements with zeros, infinities, NaNs and parts of moderate size, within the loop: of all flags
  // they raise only that of precision. From 2^510 on SumOfAnySize settles the last bit.
  static NUVAQ_INLINE C64x8 Common(C64x8 a, C64x8 b, Lanes8& rest, double limit = 0x1p510) {
    const uint32_t zeros_of_a = ZeroParts(a), zeros_of_b = ZeroParts(b);
    const uint32_t fits_of_a = AreModerate(a.re, a.im, limit) | zeros_of_a;
    const uint32_t fits_of_b = AreModerate(b.re, b.im, limit) | zeros_of_b;
    const Lanes8 common = rest & ~ElementsWith(~(fits_of_a & fits_of_b));
    const Lanes8 vanishing = common & ElementsWith(zeros_of_a | zeros_of_b);
    rest &= ~common;
    C64x8 y = {0.0, 0.0};
    if (vanishing != 0) y = ProductWithin<kConjugate>(vanishing, a, b, RaisingFlags<FusedSum>());
    if (vanishing != common) {
      const Lanes8 others = common & ~vanishing;
      y = Select(others,
                 ProductWithin<kConjugate>(others, a, b, RaisingFlags<SumOfExactProducts>()), y);
    }
    if (rest != 0) {
      const uint32_t known = (fits_of_a | NotFiniteParts(a)) & (fits_of_b | NotFiniteParts(b));
      const Lanes8 special = rest & ~ElementsWith(~known);
      rest &= ~special;
      if (special != 0) y = Select(special, ProductNotFinite<kConjugate>(a, b, special), y);
    }
    return y;
  }

  static NUVAQ_INLINE C64x8 Second(C64x8 a, C64x8 b, Lanes8& rest, Warnings& warnings) {
    const Lanes8 finite = rest & ~(NotFinite(a) | NotFinite(b)), special = rest & ~finite;
    rest = 0;
    C64x8 y = {0.0, 0.0};
    if (special != 0) y = ProductNotFinite<kConjugate>(a, b, special);
    const Lanes8 vanishing = finite & ElementsWith(ZeroParts(a) | ZeroParts(b)),
                 others = finite & ~vanishing;
    if (vanishing != 0) {
      y = Select(vanishing, ProductWithin<kConjugate>(vanishing, a, b, SumWithZero()), y);
    }
    if (others != 0) {
      y = Select(others, ProductWithin<kConjugate>(others, a, b, SumOfAnySize()), y);
    }
    warnings.Add(nuvStatusOverflow, finite & HasInfinity(y));
    return y;
  }
};

template <bool kConjugate>
struct ProductHigh64fc : Product64fc<kConjugate> {
  static NUVAQ_INLINE C64x8 Compute(C64x8 a, C64x8 b, Lanes8& rest) {
    constexpr double kLimit = 0x1.6a09ep510;
    const uint32_t outside =
        0xffff ^ (AreModerate(a.re, a.im, kLimit) & AreModerate(b.re, b.im, kLimit));
    if (outside == 0) [[likely]]
      return Product<kConjugate>(a, b, SumOfExactProducts());

    rest = ElementsWith(outside);
    const Lanes8 moderate = ~rest;
    const C64x8 y = Product64fc<kConjugate>::Common(a, b, rest, kLimit);
    // Products below the range take long, even those that are thrown away.
    if (moderate == 0) return y;
    return Select(moderate, Product<kConjugate>(a, b, SumOfExactProducts()), y);
  }
};

// --- low accuracy -------------------------------------------------------------------------------

// A rounded product that outweighs the sum it enters by this much may spoil it.
NUVAQ_INLINE Lanes16 Cancels(F32x16 product, F32x16 sum) {
  return NotLess(Abs(product) * 0x1p-10f, Abs(sum));
}
NUVAQ_INLINE Lanes8 Cancels(F64x8 product, F64x8 sum) {
  return NotLess(Abs(product) * 0x1p-20, Abs(sum));
}

template <bool kConjugate, template <bool> class Rest>
struct ProductLow : Rest<kConjugate> {
  using Guard = FpEnvironmentGuardX87AtEntry;

  template <class Complex>
  static NUVAQ_INLINE Complex Compute(Complex a, Complex b, auto& rest) {
    const auto sum = [&](auto x1, auto y1, auto x2, auto y2) __attribute__((always_inline)) {
      const auto second = x2 * y2, both = Fma(x1, y1, second);
      rest |= Cancels(second, both);
      return both;
    };
    const Complex y = Product<kConjugate>(a, b, sum);
    if (rest == 0) [[likely]]
      return y;
    const auto cancelling = rest;
    return Select(cancelling, Rest<kConjugate>::Common(a, b, rest), y);
  }
  // Overflows give no warning here.
  template <class Complex>
  static Complex Second(Complex a, Complex b, auto& rest) {
    Warnings none;
    return Rest<kConjugate>::Second(a, b, rest, none);
  }
};

// A type of its own, since each kernel reports under its own name.
struct MulByConjHigh32fc : ProductHigh32fc<true> {};

}  // namespace

namespace kernels {

NuvStatus nuvsMul_32fc_A21(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n) {
  return RunKernel<ProductHigh32fc<false>>(From(a, b), To(dst), n);
}
NuvStatus nuvsMul_32fc_A11(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n) {
  return RunKernel<ProductLow<false, Product32fc>>(From(a, b), To(dst), n);
}
NuvStatus nuvsMul_64fc_A50(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n) {
  return RunKernel<ProductHigh64fc<false>>(From(a, b), To(dst), n);
}
NuvStatus nuvsMul_64fc_A26(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n) {
  return RunKernel<ProductLow<false, Product64fc>>(From(a, b), To(dst), n);
}

NuvStatus nuvsMulByConj_32fc_A21(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n) {
  return RunKernel<ProductHigh32fc<true>>(From(a, b), To(dst), n);
}
NuvStatus nuvsMulByConj_32fc_A24(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n) {
  return RunKernel<MulByConjHigh32fc>(From(a, b), To(dst), n);
}
NuvStatus nuvsMulByConj_32fc_A11(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n) {
  return RunKernel<ProductLow<true, Product32fc>>(From(a, b), To(dst), n);
}
NuvStatus nuvsMulByConj_64fc_A50(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n) {
  return RunKernel<ProductHigh64fc<true>>(From(a, b), To(dst), n);
}
NuvStatus nuvsMulByConj_64fc_A26(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n) {
  return RunKernel<ProductLow<true, Product64fc>>(From(a, b), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
