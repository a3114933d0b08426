// The tangent of binary64 arrays.
#include "frame/catalogue.h"
#include "numbers/constants.h"
#include "numbers/large_angle64.h"
#include "numbers/quotient.h"
#include "tan/tangent.h"

namespace nuvaq {
namespace {

// Tangents of the multiples of pi/16 (tools/tables/tan/tangents64.cpp), and what they lack.
struct Tangents64f {
  alignas(64) double high[16];
  alignas(64) double low[16];
};
constexpr Tangents64f kTangents = {
#include "tan/tangents64.inc"
};

// Sixteen fine steps of pi/256 make one of pi/16: fine index 43 becomes (43 + 8) >> 4 = 3 with
// excess 43 - 48 = -5.
constexpr FineStep<4, double> kFineStep = {Pi<F64x8>::kHigh / 256, Pi<F64x8>::kLow / 256};

// (tan r - r) / r^2 for |r| up to pi/32, to 2^-59 of tan r.
NUVAQ_INLINE F64x8 Rest(F64x8 r, F64x8 r2) {
  // The highest coefficient comes first; the last, close to 1/3, belongs to r^3. The factor r
  // stands outside, so that r2 * Rest + r is tan r.
  return Horner(r2, 0x1.25cccc7c9fa5dp-7, 0x1.664ab664efba9p-6, 0x1.ba1ba489d25cap-5,
                0x1.11111110b0802p-3, 0x1.55555555555dcp-2) *
         r;
}

struct TanMedium64f {
  static constexpr double kLimit = 128000;
  static constexpr AngleStep<double> kStep = {0x1.45f306dc9c883p+2, 0x1.921fb54442d18p-3,
                                              0x1.1a62633145c06p-57, 0x1.c1cd129024e09p-110};
  static NUVAQ_INLINE auto ReduceLarge(F64x8 x) {
    return ToStepsRounded(kFineStep, TrigLargeArgReduce64f(x));
  }

  static NUVAQ_INLINE F64x8 Tangent(ReducedAngle64f angle) {
    const F64x8 r = angle.high, r2 = r * r;
    return AtAngle(angle.index, Fma(r2, Rest(r, r2), r));
  }

 protected:
  // Shared by TanMedium64f and TanLow64f, which differ only in how they get tan r.
  static NUVAQ_INLINE F64x8 AtAngle(U64x8 index, F64x8 tan_r) {
    const F64x8 tan_a = Lookup(index, kTangents.high);
    const F64x8 sum = tan_r + tan_a;
    // One rounding for 1 - tan_a tan_r, where a separate product would bring a second.
    const F64x8 denominator = Fnma(tan_a, tan_r, 1.0);

    const F64x8 reciprocal = DoubleDigits(denominator, ReciprocalEstimate(denominator));
    const F64x8 quotient = reciprocal * sum;
    // The Fms is how far quotient * denominator misses sum, with one rounding; times the
    // reciprocal it corrects the quotient. What sum and denominator lost themselves is not made up
    // for.
    return Fnma(reciprocal, Fms(quotient, denominator, sum), quotient);
  }
};

struct TanLow64f : TanMedium64f {
  static NUVAQ_INLINE F64x8 Tangent(ReducedAngle64f angle) {
    const F64x8 r = angle.high, r2 = r * r;
    // (tan r - r) / r^3, to 2^-40 of tan r.
    const F64x8 p = Horner(r2, 0x1.664ab664efba9p-6, 0x1.ba1ba489d25cap-5, 0x1.11111110b0802p-3,
                           0x1.55555555555dcp-2);
    // The polynomial is that of Rest without its first coefficient.
    return AtAngle(angle.index, Fma(p * r, r2, r));
  }
};

// Does not derive from TanMedium64f, so it has to supply all four members that TanMethod uses,
// among them its own limit just above 65536.
struct TanHigh64f {
  static constexpr double kLimit = 0x1.000000e4db24cp+16;
  static constexpr AngleStep<double> kStep = kSixteenthOfPi64f;
  static NUVAQ_INLINE auto ReduceLarge(F64x8 x) {
    return ToSteps(kFineStep, TrigLargeArgReduce64f(x));
  }

  static NUVAQ_INLINE F64x8 Tangent(ReducedAngle64f angle) {
    const F64x8 r = angle.high, r2 = r * r;
    const WithError<F64x8> tan_r = TangentInParts(r, angle.low, r2, Rest(r, r2));
    const WithError<F64x8> tan_a = {Lookup(angle.index, kTangents.high),
                                    Lookup(angle.index, kTangents.low)};

    const F64x8 denominator = Fnma(tan_a.value, tan_r.value, 1.0);
    // How far the rounded denominator lies above 1 - tan_a tan_r. The low parts then join in, each
    // times the other tangent.
    F64x8 excess = Fma(tan_a.value, tan_r.value, denominator - 1.0);
    excess = Fma(tan_r.error, tan_a.value, excess);
    excess = Fma(tan_r.value, tan_a.error, excess);

    const F64x8 estimate = ReciprocalEstimate(denominator);
    // This is 1 - estimate * (denominator - excess), so the next line is a Newton step towards the
    // reciprocal of the corrected denominator. With denominator 2, excess 0 and estimate 0.49 the
    // error is 0.02 and the reciprocal 0.4998.
    const F64x8 error = Fma(estimate, excess, Fnma(denominator, estimate, 1.0));
    const F64x8 reciprocal = Fma(error, estimate, estimate);
    return Quotient(Sum(tan_a, tan_r), denominator, excess, reciprocal);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsTan_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<TanMethod<TanMedium64f>>(From(src), To(dst), n);
}
NuvStatus nuvsTan_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<TanMethod<TanHigh64f>>(From(src), To(dst), n);
}
NuvStatus nuvsTan_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<TanMethod<TanLow64f>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
