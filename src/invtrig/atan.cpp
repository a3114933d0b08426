// The arc tangent of real arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "invtrig/atan2_32.h"
#include "invtrig/atan2_64.h"
#include "numbers/constants.h"
#include "numbers/exact_sum.h"
#include "numbers/quotient.h"
#include "numbers/split_table.h"

namespace nuvaq {
namespace {

// atan a = atan(k/4) + atan((a - k/4) / (1 + a k/4)) with k = 4a to the nearest integer. From
// kSteep on it is pi/2 + atan(-1/a). Past kHuge 1/a doesn't show.
struct Format32f {
  using Vector = F32x16;
  // Below kSteep 4a is under 31, so k is at most 31 and fits the 32 entries; in binary64 4a stays
  // under 31.5, which gives the same limit. A larger kSteep needs a longer table, a smaller one
  // lets 1/a grow past the polynomial's range.
  static constexpr float kSteep = 7.75f, kHuge = 0x1p32f;
  // Floats from 2^21 to 2^22 are 1/4 apart, so adding this rounds a to quarters and leaves k in
  // the lowest bits of the sum, ready as a table index.
  static constexpr float kToQuarters = 0x1p21f;
  // atan(k/4)
  static constexpr SplitTable<float, 32> kAtanQuarters = {
#include "invtrig/atan_quarters32.inc"
  };

  static NUVAQ_INLINE F32x16 Reciprocal(F32x16 d) { return DoubleDigits(d, ReciprocalEstimate(d)); }
  // atan t = t + t^3 P(t^2) for |t| <= 0.13
  static NUVAQ_INLINE F32x16 Polynomial(F32x16 t2) {
    return Horner(t2, -0x1.1f51bcp-3f, 0x1.9991c4p-3f, -0x1.555554p-2f);
  }
};

struct Format64f {
  using Vector = F64x8;
  static constexpr double kSteep = 7.875, kHuge = 0x1p128;
  static constexpr double kToQuarters = 0x1.8p50;
  static constexpr SplitTable<double, 32> kAtanQuarters = {
#include "invtrig/atan_quarters64.inc"
  };

  static NUVAQ_INLINE F64x8 Reciprocal(F64x8 d) {
    const F64x8 estimate = ReciprocalEstimate(d);
    // With e = 1 - estimate d, the two steps give estimate (1 + e)(1 + e^2), which is (1 - e^4) /
    // d: an e of 2^-14 would leave 2^-56, before rounding.
    const F64x8 e = Fnma(estimate, d, 1.0);
    const F64x8 refined = Fma(e, estimate, estimate);
    return Fma(e * e, refined, refined);
  }
  static NUVAQ_INLINE F64x8 Polynomial(F64x8 t2) {
    const F64x8 t4 = t2 * t2;
    const F64x8 p5 = Fma(t2, 0x1.2e9b9f5c4fe97p-4, -0x1.74257c46790ccp-4);
    const F64x8 p3 = Fma(t2, 0x1.c71bfeff916ap-4, -0x1.249248eef04dap-3);
    const F64x8 p1 = Fma(t2, 0x1.999999998741ep-3, -0x1.555555555554dp-2);
    return Horner(t4, p5, p3, p1);
  }
};

template <class Format>
struct AtanMedium : Format {
  using Vector = typename Format::Vector;

  static NUVAQ_INLINE Vector Compute(Vector x) {
    const Vector a = Abs(x);
    // For a = 1.3, k = 5 and quarters = 1.25: n = 0.05, d = 2.625 and t = 0.01905, and atan 1.25 =
    // 0.89606 brings the sum to 0.91510.
    const Vector shifted = a + Format::kToQuarters, quarters = shifted - Format::kToQuarters;
    // A NaN compares false and goes the way of the table, where n is NaN and carries it to the
    // result.
    const auto steep = Vector(Format::kSteep) <= a;
    const Vector n = Select(steep, Vector(-1), a - quarters);
    const Vector d = Select(steep, Min(Format::kHuge, a), Fma(a, quarters, Vector(1)));
    const Vector base = Select(steep, Vector(Pi<Vector>::kHigh / 2),
                               Lookup(Bits(shifted), Format::kAtanQuarters.head));

    const Vector t = Quotient(n, d), t2 = t * t;
    return WithSignOf(x, Fma(t2 * t, Format::Polynomial(t2), t) + base);
  }
};

// The same with what the quotient, its divisor, the tables and the last sum lose.
template <class Format>
struct AtanHigh : Format {
  using Vector = typename Format::Vector;

  static NUVAQ_INLINE Vector Compute(Vector x) {
    const Vector a = Abs(x), one = Vector(1), zero = Vector(0);
    const Vector shifted = a + Format::kToQuarters, quarters = shifted - Format::kToQuarters;
    const auto steep = Vector(Format::kSteep) <= a;
    const Vector n = Select(steep, Vector(-1), a - quarters);
    // The cap also keeps infinity out of Reciprocal, where an estimate of 0 times infinity would
    // make a NaN.
    const Vector d = Select(steep, Min(Format::kHuge, a), Fma(a, quarters, one));
    // As d is at least 1, d - 1 is exact, and the fused operation finds what rounding 1 + a k/4
    // dropped.
    const Vector d_low = Select(steep, zero, Fms(a, quarters, d - one));

    const Vector inverse = Format::Reciprocal(d);
    const Vector t = inverse * n;
    // Three first-order corrections of t: for the divisor's lost part, for the error left in
    // inverse, and for the rounding of inverse times n.
    const Vector t_low =
        Fnma(d_low * inverse, t, Fma(t, Fnma(d, inverse, one), Fms(inverse, n, t)));

    const Vector base = Select(steep, Vector(Pi<Vector>::kHigh / 2),
                               Lookup(Bits(shifted), Format::kAtanQuarters.head));
    const Vector base_low = Select(steep, Vector(Pi<Vector>::kLow / 2),
                                   Lookup(Bits(shifted), Format::kAtanQuarters.tail));
    // The larger term must come first. Only for k = 0 is base the smaller, and 0 + t is exact.
    const auto sum = OrderedSum(base, t);
    const Vector t2 = t * t;
    const Vector low = Fma(t2 * t, Format::Polynomial(t2), (t_low + base_low) + sum.error);
    return WithSignOf(x, low + sum.value);
  }
};

// atan a = pi/2 + atan(-1/a) from 1 on, with the polynomials of the two-argument arc tangents.
template <class Format>
struct AtanByInverse {
  using Vector = typename Format::Vector;

  static NUVAQ_INLINE Vector Compute(Vector x) {
    const Vector a = Abs(x);
    // At a = 1 itself t is still a. Beyond it, a = 4 gives t = -0.25 and is counted from pi/2.
    const auto steep = Vector(1) < a;
    const Vector t = Select(steep, -ReciprocalLow(Min(Format::kHuge, a)), a);
    return WithSignOf(x, AtanLow(t, Select(steep, Vector(Pi<Vector>::kHigh / 2), Vector(0))));
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsAtan_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<AtanMedium<Format32f>>(From(src), To(dst), n);
}
NuvStatus nuvsAtan_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<AtanHigh<Format32f>>(From(src), To(dst), n);
}
// Of Format this kernel reads only Vector and kHuge, so the tables of quarters don't affect A11
// and A26.
NuvStatus nuvsAtan_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<AtanByInverse<Format32f>>(From(src), To(dst), n);
}
NuvStatus nuvsAtan_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<AtanMedium<Format64f>>(From(src), To(dst), n);
}
NuvStatus nuvsAtan_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<AtanHigh<Format64f>>(From(src), To(dst), n);
}
NuvStatus nuvsAtan_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<AtanByInverse<Format64f>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
