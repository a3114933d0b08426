// Products of complex arrays: a * b and a * conj(b).
//
// Each part is a sum x1 y1 + x2 y2. The accuracies differ in how they form it:
//   low      the second product rounded, then the first added exactly; a sum that has lost too many
//            digits to cancellation is formed anew, as the others form it
//   others   from the exact products: binary32 elements in binary64, binary64 elements with what
//            each rounding loses
#include <initializer_list>
#include <limits>

#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/binary64.h"
#include "numbers/number_class.h"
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

struct CompensatedSum {
  template <class Real>
  NUVAQ_INLINE Real operator()(Real x1, Real y1, Real x2, Real y2) const {
    const WithError<Real> sum = ProductSum(x1, y1, x2, y2);
    return sum.value + sum.error;
  }
};

// For elements that leave the fast methods: their rounding shows in the precision flag.
template <class Sum>
struct RaisingFlags {
  NUVAQ_INLINE F64x8 operator()(F64x8 x1, F64x8 y1, F64x8 x2, F64x8 y2) const {
    return Sum()(WithFlags(x1), WithFlags(y1), WithFlags(x2), WithFlags(y2)).lanes;
  }
};

// --- infinities and NaNs ------------------------------------------------------------------------

template <class Complex>
bool AllZero(const Complex& z) {
  return IsZero(z.re) && IsZero(z.im);
}
template <class Complex>
bool AllFinite(const Complex& z) {
  return IsFinite(z.re) && IsFinite(z.im);
}
template <class Complex>
bool HasNan(const Complex& z) {
  return IsNan(z.re) || IsNan(z.im);
}

// The first NaN made quiet, or that of an invalid operation.
template <class Real>
Real AnyNan(std::initializer_list<Real> numbers) {
  for (const Real x : numbers) {
    if (IsNan(x)) return x + x;
  }
  return -std::numeric_limits<Real>::quiet_NaN();
}

// The direction of an infinite number: what isn't infinite counts as a zero, NaNs too.
template <class Complex>
Complex Direction(const Complex& z) {
  const auto part = [](auto x) {
    const decltype(x) size = IsInfinite(x);
    return IsNegative(x) ? -size : size;
  };
  return {part(z.re), part(z.im)};
}

// An infinity times anything but a zero or a NaN is infinite, in the parts whose sign is known.
// Where a.re and b.im are NaNs, `b_im_first` settles which one the imaginary part takes.
template <bool kConjugate, class Complex>
Complex ProductNotFinite(Complex a, Complex b, bool b_im_first = false) {
  const bool a_infinite = HasInfinity(a), b_infinite = HasInfinity(b);
  if (AllZero(a) || AllZero(b) || (HasNan(a) && !a_infinite) || (HasNan(b) && !b_infinite)) {
    const auto im =
        b_im_first ? AnyNan({a.im, b.re, b.im, a.re}) : AnyNan({a.im, b.re, a.re, b.im});
    return {AnyNan({a.re, b.re, a.im, b.im}), im};
  }
  if (a_infinite) a = Direction(a);
  if (b_infinite) b = Direction(b);
  const Complex y = Product<kConjugate>(a, b, FusedSum());
  constexpr auto kInfinity = std::numeric_limits<decltype(y.re)>::infinity();
  return {y.re * kInfinity, y.im * kInfinity};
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
  static NUVAQ_INLINE C32x16 Second(C32x16 a, C32x16 b, Lanes16& rest) {
    const C32x16 none = {0.0f, 0.0f};
    const Wide32fc wide = WideProduct<kConjugate>(Select(rest, a, none), Select(rest, b, none),
                                                  RaisingFlags<FusedSum>());
    const C32x16 y = {NarrowAsCaller(wide.re), NarrowAsCaller(wide.im)};
    rest = NotFinite(y.re) | NotFinite(y.im);
    return y;
  }

  static NuvStatus Special(const Nuv32fc& a, const Nuv32fc& b, Nuv32fc& y) {
    if (AllFinite(a) && AllFinite(b)) return nuvStatusOverflow;
    constexpr bool kImOfBFirst = !kConjugate;
    y = ProductNotFinite<kConjugate>(a, b, kImOfBFirst);
    return nuvStatusOk;
  }
};

template <bool kConjugate>
struct ProductHigh32fc : Product32fc<kConjugate> {
  static NUVAQ_INLINE C32x16 Compute(C32x16 a, C32x16 b, Lanes16& rest) {
    const Wide32fc wide = WideProduct<kConjugate>(a, b, FusedSum());
    const C32x16 y = {Narrow(wide.re), Narrow(wide.im)};
    rest = NotFinite(y.re) | NotFinite(y.im);
    return y;
  }
};

// --- binary64 -----------------------------------------------------------------------------------

template <bool kConjugate>
struct Product64fc {
  // Elements with parts of moderate size or zeros. From 2^510 on ScaledSum settles the last bit.
  static NUVAQ_INLINE C64x8 Second(C64x8 a, C64x8 b, Lanes8& rest) {
    const Lanes8 vanishing = (a.re == 0.0) | (a.im == 0.0) | (b.re == 0.0) | (b.im == 0.0);
    const auto fits = [](F64x8 x) { return IsModerate(x, 0x1p510) | (x == 0.0); };
    const Lanes8 covered = rest & fits(a.re) & fits(a.im) & fits(b.re) & fits(b.im);
    rest &= ~covered;

    const C64x8 none = {0.0, 0.0};
    a = Select(covered, a, none);
    b = Select(covered, b, none);
    const C64x8 y = Product<kConjugate>(a, b, RaisingFlags<FusedSum>());
    if ((covered & ~vanishing) == 0) return y;
    return Select(vanishing, y, Product<kConjugate>(a, b, RaisingFlags<CompensatedSum>()));
  }

  static NuvStatus Special(const Nuv64fc& a, const Nuv64fc& b, Nuv64fc& y) {
    if (!AllFinite(a) || !AllFinite(b)) {
      y = ProductNotFinite<kConjugate>(a, b);
      return nuvStatusOk;
    }
    y = Product<kConjugate>(a, b, ScaledSum());
    return HasInfinity(y) ? nuvStatusOverflow : nuvStatusOk;
  }
};

template <bool kConjugate>
struct ProductHigh64fc : Product64fc<kConjugate> {
  static NUVAQ_INLINE C64x8 Compute(C64x8 a, C64x8 b, Lanes8& rest) {
    constexpr double kLimit = 0x1.6a09ep510;
    rest = ~(IsModerate(a.re, kLimit) & IsModerate(a.im, kLimit) & IsModerate(b.re, kLimit) &
             IsModerate(b.im, kLimit));
    return Product<kConjugate>(a, b, CompensatedSum());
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
  template <class Complex>
  static NUVAQ_INLINE Complex Compute(Complex a, Complex b, auto& rest) {
    const auto sum = [&](auto x1, auto y1, auto x2, auto y2) __attribute__((always_inline)) {
      const auto second = x2 * y2, both = Fma(x1, y1, second);
      rest |= Cancels(second, both);
      return both;
    };
    return Product<kConjugate>(a, b, sum);
  }
  template <class Element>
  static void Special(const Element& a, const Element& b, Element& y) {
    Rest<kConjugate>::Special(a, b, y);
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
