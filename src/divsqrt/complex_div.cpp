// Quotients of complex arrays: a conj(b) / |b|^2.
//
//   low      from the rounded products and an estimate of the reciprocal of |b|^2; for operands of
//            which the squares are within the range
//   others   binary32 elements in binary64, binary64 elements with what each rounding loses
#include "complex/vector/lane_classes.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/product_sum.h"
#include "numbers/quotient.h"

namespace nuvaq {
namespace {

// a conj(b)
template <class Complex>
NUVAQ_INLINE Complex Numerator(Complex a, Complex b) {
  return {Fma(a.re, b.re, a.im * b.im), Fms(a.im, b.re, a.re * b.im)};
}

// The last step of the methods without an own treatment of special elements. Like nearly every
// quotient it is inexact, and the precision flag tells so.
template <class Complex>
NUVAQ_INLINE Complex TimesRaisingFlags(Complex n, auto x) {
  return {(WithFlags(n.re) * WithFlags(x)).lanes, (WithFlags(n.im) * WithFlags(x)).lanes};
}

// --- infinities, NaNs and divisions by zero -----------------------------------------------------

template <class Complex>
auto IsSpecial(Complex a, Complex b) {
  return NotFinite(a) | NotFinite(b) | IsZero(b);
}

// An infinite number over a finite one is infinite, a finite one over an infinite one is zero, in
// the parts whose sign is known. A divisor of zero has the sign of its real part.
template <class Complex>
Complex SpecialQuotient(Complex a, Complex b) {
  using Vector = decltype(a.re);
  const Vector infinity = __builtin_inff(), nan = -__builtin_nanf("");
  const auto from_infinity = HasInfinity(a), to_infinity = HasInfinity(b);
  const auto by_zero = IsZero(b) & (~Unordered(a.re, a.im) | from_infinity);
  const Complex n = Numerator(Select(from_infinity, DirectionOfInfinity(a), a),
                              Select(to_infinity, DirectionOfInfinity(b), b));

  const auto part = [&](Vector n, Vector a) {
    Vector y = Select(from_infinity, n * infinity, n);
    y = Select(to_infinity & (n == n), WithSignOf(n, 0.0f), y);
    y = Select(from_infinity & to_infinity, nan, y);
    return Select(by_zero, a * WithSignOf(b.re, infinity), y);
  };
  return {part(n.re, a.re), part(n.im, a.im)};
}

// --- binary32 -----------------------------------------------------------------------------------

struct DivHigh32fc {
  using Guard = FpEnvironmentGuardX87AtEntry;

  static NUVAQ_INLINE C32x16 Compute(C32x16 a, C32x16 b, Lanes16& rest) {
    const C32x16 y = InBinary64(a, b, [](C64x8 n, F64x8 modulus2) -> C64x8 {
      const F64x8 inverse = 1.0 / modulus2;
      return {n.re * inverse, n.im * inverse};
    });
    rest = NotFinite(y);
    return y;
  }

  static C32x16 Second(C32x16 a, C32x16 b, Lanes16& rest, Warnings& warnings) {
    const Lanes16 special = IsSpecial(a, b), finite = rest & ~special;
    rest = 0;
    const C32x16 y = SpecialQuotient(a, b);
    if (finite == 0) return y;

    const C32x16 quotient = InBinary64(
        a, b, [](C64x8 n, F64x8 modulus2) -> C64x8 { return {n.re / modulus2, n.im / modulus2}; });
    warnings.Add(nuvStatusOverflow, finite & HasInfinity(quotient));
    return Select(special, y, quotient);
  }

 private:
  // `quotient` gets a conj(b) and |b|^2, each rounded once.
  static NUVAQ_INLINE C32x16 InBinary64(C32x16 a, C32x16 b, auto quotient) {
    const F64x16 ar = Widen(a.re), ai = Widen(a.im), br = Widen(b.re), bi = Widen(b.im);
    const auto half = [&](C64x8 a, C64x8 b) __attribute__((always_inline)) {
      return quotient(Numerator(a, b), Fma(b.re, b.re, b.im * b.im));
    };
    const C64x8 low = half({ar.low, ai.low}, {br.low, bi.low});
    const C64x8 high = half({ar.high, ai.high}, {br.high, bi.high});
    return {NarrowAsCaller({low.re, high.re}), NarrowAsCaller({low.im, high.im})};
  }
};

struct DivLow32fc {
  using Guard = FpEnvironmentGuardX87AtEntry;

  static NUVAQ_INLINE C32x16 Compute(C32x16 a, C32x16 b) {
    const F32x16 modulus2 = b.re * b.re + b.im * b.im;
    // The order of two factors decides which one's NaN is kept.
    const C32x16 n = {Fma(b.im, a.im, a.re * b.re), Fms(a.im, b.re, a.re * b.im)};
    return TimesRaisingFlags(n, ReciprocalEstimate(modulus2));
  }
};

// --- binary64 -----------------------------------------------------------------------------------

NUVAQ_INLINE WithError<F64x8> SquaredModulus(F64x8 re, F64x8 im) {
  const WithError<F64x8> re2 = ExactProduct(re, re), im2 = ExactProduct(im, im);
  const WithError<F64x8> sum = ExactSum(re2.value, im2.value);
  return {sum.value, sum.error + (re2.error + im2.error)};
}

// The reciprocal of x, of whose value it gets the reciprocal.
NUVAQ_INLINE WithError<F64x8> Reciprocal(WithError<F64x8> x, F64x8 of_value) {
  const F64x8 rest = Fnma(of_value, x.error, Fnma(x.value, of_value, 1.0));
  return {of_value, rest * of_value};
}

struct DivHigh64fc {
  // Within 2^-53 of each part.
  static NUVAQ_INLINE C64x8 Compute(C64x8 a, C64x8 b, Lanes8& rest) {
    constexpr double kLimit = 0x1.306fep471;  // below it a squared modulus has a normal reciprocal
    rest =
        ElementsWith(~(AreModerate(a.re, a.im, kLimit) & AreModerate(b.re, b.im, kLimit)) & 0xffff);
    // Products below the range take long, even those that are thrown away.
    if (rest == 0xff) [[unlikely]]
      return {0.0, 0.0};
    const WithError<F64x8> modulus2 = SquaredModulus(b.re, b.im);
    const F64x8 m = Significand(modulus2.value), estimate = ReciprocalEstimate(m);
    const F64x8 inverse_of_m = Fma(Fnma(m, estimate, 1.0), TripleDigits(m, estimate), estimate);
    const WithError<F64x8> inverse =
        Reciprocal(modulus2, TimesPowerOfTwo(inverse_of_m, 0.0 - Exponent(modulus2.value)));

    const auto part = [&](WithError<F64x8> n) __attribute__((always_inline)) {
      return Fma(inverse.value, n.value, Fma(inverse.value, n.error, n.value * inverse.error));
    };
    return {part(ProductSum(a.re, b.re, a.im, b.im)), part(ProductSum(a.im, b.re, a.re, -b.im))};
  }

  static C64x8 Second(C64x8 a, C64x8 b, Lanes8& rest, Warnings& warnings) {
    const Lanes8 special = IsSpecial(a, b), finite = rest & ~special;
    const Lanes8 simple = IsZero(a) | (b.re == 0.0) | (b.im == 0.0);
    C64x8 y = {0.0, 0.0};
    if (rest & special) y = SpecialQuotient(a, b);
    if (finite & simple) y = Select(special, y, SimpleQuotient(a, b));
    if (finite & ~simple) y = Select(special | simple, y, ScaledQuotient(a, b));
    warnings.Add(nuvStatusOverflow, finite & HasInfinity(y));
    rest = 0;
    return y;
  }

 private:
  // For a divisor with one part. A part of the dividend that is zero leaves a sum of two zeros.
  static C64x8 SimpleQuotient(C64x8 a, C64x8 b) {
    const Lanes8 real = b.im == 0.0;
    const F64x8 divisor = Select(real, b.re, b.im);
    const C64x8 dividend = Select(real, a, {a.im, -a.re});
    const C64x8 zeros = Numerator(C64x8{WithSignOf(a.re, 0.0), WithSignOf(a.im, 0.0)},
                                  C64x8{WithSignOf(b.re, 1.0), WithSignOf(b.im, 1.0)});
    return {Select(dividend.re == 0.0, zeros.re, dividend.re / divisor),
            Select(dividend.im == 0.0, zeros.im, dividend.im / divisor)};
  }

  // For numbers of any size, both parts of b not zero.
  [[gnu::noinline]] static C64x8 ScaledQuotient(C64x8 a, C64x8 b) {
    const Factors ar(a.re), ai(a.im), br(b.re), bi(b.im);
    // The smaller part of b is left out where its square is below the last digit.
    const F64x8 distance = br.exponent - bi.exponent;
    const Lanes8 only_re = 40.0 <= distance, only_im = distance <= -40.0;
    const F64x8 exponent = Select(only_im, bi.exponent, br.exponent);
    const WithError<F64x8> modulus2 =
        SquaredModulus(Select(only_im, 0.0, br.x),
                       Select(only_re, 0.0, TimesPowerOfTwo(bi.x, bi.exponent - exponent)));
    const WithError<F64x8> inverse = Reciprocal(modulus2, 1.0 / modulus2.value);
    return {Part(inverse, exponent, ar, br, ai, bi), Part(inverse, exponent, ai, br, ar, -bi)};
  }

  // (x1 y1 + x2 y2) * inverse / 4^exponent
  static NUVAQ_INLINE F64x8 Part(WithError<F64x8> inverse, F64x8 exponent, Factors x1, Factors y1,
                                 Factors x2, Factors y2) {
    const auto [n, base] = ScaledProductSum<F64x8>(x1, y1, x2, y2);
    const F64x8 product = inverse.value * n.value;
    Halves<F64x8> y(product);
    y.low =
        Fma(inverse.value, n.error, inverse.error * n.value) + Fms(inverse.value, n.value, y.high);
    return Select(n.value == 0.0, product, TimesPowerOfTwo(y, base - (exponent + exponent)));
  }
};

struct DivLow64fc {
  using Guard = FpEnvironmentGuardX87AtEntry;

  static NUVAQ_INLINE C64x8 Compute(C64x8 a, C64x8 b) {
    const F64x8 modulus2 = Fma(b.re, b.re, b.im * b.im);
    return TimesRaisingFlags(Numerator(a, b), TripleDigits(modulus2, ReciprocalEstimate(modulus2)));
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsDiv_32fc_A21(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n) {
  return RunKernel<DivHigh32fc>(From(a, b), To(dst), n);
}
NuvStatus nuvsDiv_32fc_A11(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n) {
  return RunKernel<DivLow32fc>(From(a, b), To(dst), n);
}
NuvStatus nuvsDiv_64fc_A50(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n) {
  return RunKernel<DivHigh64fc>(From(a, b), To(dst), n);
}
NuvStatus nuvsDiv_64fc_A26(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n) {
  return RunKernel<DivLow64fc>(From(a, b), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
