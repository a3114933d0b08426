// Quotients of real arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/quotient.h"

namespace nuvaq {
namespace {

// For the divisors that a method leaves: the processor's quotient, correctly rounded.
struct RoundedQuotient {
  template <class Vector>
  static Vector Second(Vector a, Vector b, auto& rest) {
    const WithFlags<Vector> dividend(Select(rest, a, 1.0f)), divisor(Select(rest, b, 1.0f));
    rest = 0;
    return (dividend / divisor).lanes;
  }
};

// --- the dividend times the divisor's reciprocal ------------------------------------------------

// Steps from the processor's estimate y of 1/b.
struct NoStep {
  static NUVAQ_INLINE F32x16 Improve(F32x16, F32x16 y) { return y; }
};
struct ToDoubleDigits {
  static NUVAQ_INLINE F32x16 Improve(F32x16 b, F32x16 y) {
    return KeepZerosAndInfinities(y, DoubleDigits(b, y));
  }
};
struct ToTripleDigits {
  static NUVAQ_INLINE F64x8 Improve(F64x8 b, F64x8 y) {
    return KeepZerosAndInfinities(y, TripleDigits(b, y));
  }
};
// y (1 + e + e^2 + e^3 + e^4) with e = 1 - b y
struct ToAllDigits {
  static NUVAQ_INLINE F64x8 Improve(F64x8 b, F64x8 y) {
    const F64x8 e = Fnma(b, y, 1.0);
    const F64x8 series = Fma(Fma(Fma(e, e, e), e, e), e, e);
    return KeepZerosAndInfinities(y, Fma(series, y, y));
  }
};

// Divisors that are too small or too large for these steps. Zeros, +inf and NaNs are not; -inf
// counts as too large.
NUVAQ_INLINE Lanes16 IsExtreme(F32x16 b) {
  return ~IsWithin(Abs(OneForZeroInfinityNan(b)), 0x1p-126f, 0x1p126f);
}
NUVAQ_INLINE Lanes8 IsExtreme(F64x8 b) {
  return ~IsWithin(Abs(OneForZeroInfinityNan(b)), 0x1p-1021, 0x1p1022);
}

template <class Step>
struct TimesReciprocal : RoundedQuotient {
  template <class Vector>
  static NUVAQ_INLINE Vector Compute(Vector a, Vector b, auto& rest, Warnings& warnings) {
    rest = IsExtreme(b);
    warnings.Add(nuvStatusSingularity, b == 0.0f);
    return a * Step::Improve(b, ReciprocalEstimate(b));
  }
};

// --- the quotient of the significands, corrected by its remainder -------------------------------

struct DivHigh32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 a, F32x16 b, Lanes16&, Warnings& warnings) {
    warnings.Add(nuvStatusSingularity, b == 0.0f);
    return Quotient(a, b);
  }
};
struct DivHigh64f : RoundedQuotient {
  static NUVAQ_INLINE F64x8 Compute(F64x8 a, F64x8 b, Lanes8& rest, Warnings& warnings) {
    rest = IsSubnormal(b);
    warnings.Add(nuvStatusSingularity, b == 0.0);
    return Quotient(a, b);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsDiv_32f_A21(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n) {
  return RunKernel<TimesReciprocal<ToDoubleDigits>>(From(a, b), To(dst), n);
}
NuvStatus nuvsDiv_32f_A24(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n) {
  return RunKernel<DivHigh32f>(From(a, b), To(dst), n);
}
NuvStatus nuvsDiv_32f_A11(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n) {
  return RunKernel<TimesReciprocal<NoStep>>(From(a, b), To(dst), n);
}
NuvStatus nuvsDiv_64f_A50(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n) {
  return RunKernel<TimesReciprocal<ToAllDigits>>(From(a, b), To(dst), n);
}
NuvStatus nuvsDiv_64f_A53(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n) {
  return RunKernel<DivHigh64f>(From(a, b), To(dst), n);
}
NuvStatus nuvsDiv_64f_A26(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n) {
  return RunKernel<TimesReciprocal<ToTripleDigits>>(From(a, b), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
