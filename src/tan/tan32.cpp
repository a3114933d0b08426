// The tangent of binary32 arrays.
#include "frame/catalogue.h"
#include "numbers/constants.h"
#include "numbers/large_angle32.h"
#include "tan/tangent.h"

namespace nuvaq {
namespace {

// Tangents of the multiples of pi/32 (tools/tables/tan/tangents32.cpp), and what they lack.
struct Tangents32f {
  // 32 steps of pi/32 span pi, one whole period of the tangent.
  alignas(64) float high[32];
  alignas(64) float low[32];
};
constexpr Tangents32f kTangents = {
#include "tan/tangents32.inc"
};

// Four fine steps of pi/128 make one of pi/32. Fine index 7 becomes (7 + 2) >> 2 = 2 with excess 7
// - 8 = -1. At the tie 6 the sign of fine.high picks index 2 with excess -2 or index 1 with excess
// 2, which keeps r within pi/64.
constexpr FineStep<2, float> kFineStep = {Pi<F32x16>::kHigh / 128, Pi<F32x16>::kLow / 128};

// (tan r - r) / r^2 for |r| up to pi/64, to 2^-34 of tan r.
NUVAQ_INLINE F32x16 Rest(F32x16 r, F32x16 r2) { return Fma(r2, 0x1.11711p-3f, 0x1.55554cp-2f) * r; }

struct TanMedium32f {
  static constexpr float kLimit = 8256;
  static constexpr AngleStep<float> kStep = {0x1.45f306p+3f, 0x1.921fb4p-4f, 0x1.4442dp-28f,
                                             0x1.84698ap-52f};
  static NUVAQ_INLINE auto ReduceLarge(F32x16 x) {
    return ToStepsRounded(kFineStep, TrigLargeArgReduce32f(x));
  }

  // Reads only angle.high, which is why ReduceLarge rounds the angle to one part.
  static NUVAQ_INLINE F32x16 Tangent(ReducedAngle32f angle) {
    const F32x16 r = angle.high, r2 = r * r;
    const F32x16 tan_r = Fma(Rest(r, r2), r2, r);
    const F32x16 tan_a = Lookup(angle.index, kTangents.high);

    const F32x16 sum = tan_a + tan_r;
    const F32x16 product = tan_a * tan_r;
    const F32x16 denominator = 1.0f - product;
    // The first correction is what the sum lost of tan_r, the second what rounding 1 - product
    // added to the denominator.
    return Quotient({sum, tan_r - (sum - tan_a)}, denominator, (denominator - 1.0f) + product,
                    ReciprocalEstimate(denominator));
  }
};

// Takes the limit, step and reduction of TanMedium32f and hides only its Tangent; TanMethod picks
// by type.
struct TanLow32f : TanMedium32f {
  static NUVAQ_INLINE F32x16 Tangent(ReducedAngle32f angle) {
    const F32x16 r = angle.high;
    const F32x16 tan_r = Fma(0x1.55554cp-2f * r, r * r, r);  // to 2^-20
    const F32x16 tan_a = Lookup(angle.index, kTangents.high);
    // Without the correction of Quotient the error of the estimate passes straight into the
    // result.
    return ReciprocalEstimate(1.0f - tan_a * tan_r) * (tan_r + tan_a);
  }
};

struct TanHigh32f : TanMedium32f {
  static constexpr AngleStep<float> kStep = {0x1.45f306p+3f, 0x1.921fb4p-4f, 0x1.444p-28f,
                                             0x1.68c234p-43f};
  static NUVAQ_INLINE auto ReduceLarge(F32x16 x) {
    // Keeps the low part of the angle, which TangentInParts needs.
    return ToSteps(kFineStep, TrigLargeArgReduce32f(x));
  }

  static NUVAQ_INLINE F32x16 Tangent(ReducedAngle32f angle) {
    const F32x16 r = angle.high, r2 = r * r;
    const WithError<F32x16> tan_r = TangentInParts(r, angle.low, r2, Rest(r, r2));
    const WithError<F32x16> tan_a = {Lookup(angle.index, kTangents.high),
                                     Lookup(angle.index, kTangents.low)};

    const F32x16 product = tan_a.value * tan_r.value;
    const F32x16 denominator = 1.0f - product;
    // In all this is denominator - (1 - tan_a tan_r), since the Fnma takes out the rounding of
    // product too. The next two lines add each low part times the other tangent; the product of
    // both low parts is left out.
    F32x16 excess = ((denominator - 1.0f) + product) - Fnma(tan_a.value, tan_r.value, product);
    excess = Fma(tan_r.error, tan_a.value, excess);
    excess = Fma(tan_r.value, tan_a.error, excess);
    return Quotient(Sum(tan_a, tan_r), denominator, excess, ReciprocalEstimate(denominator));
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsTan_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<TanMethod<TanMedium32f>>(From(src), To(dst), n);
}
NuvStatus nuvsTan_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<TanMethod<TanHigh32f>>(From(src), To(dst), n);
}
NuvStatus nuvsTan_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<TanMethod<TanLow32f>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
