// What the tangents of binary32 and binary64 arrays share. With a the nearest multiple of a step,
// pi/32 or pi/16, and x = a + r,
//   tan x = (tan a + tan r) / (1 - tan a tan r).
// The table of tan a holds -0 for the angle 0, so that the sum keeps the sign of a zero. At the
// pole it holds the largest number in place of infinity, and the quotient is -1 / tan r.
#ifndef NUVAQ_TAN_TANGENT_H_
#define NUVAQ_TAN_TANGENT_H_

#include "frame/kernel.h"
#include "numbers/angle_steps.h"
#include "numbers/exact_sum.h"
#include "numbers/vector.h"
#include "sincos/large_or_not_finite.h"

namespace nuvaq {

// An accuracy has a limit, the step for angles up to it, a reduction for those beyond, and the
// tangent of a reduced angle.
template <class Accuracy>
struct TanMethod {
  static NUVAQ_INLINE auto Compute(auto x, auto& rest) {
    rest = NotLessEqual(Abs(x), Accuracy::kLimit);
    return Accuracy::Tangent(ReduceToTable(x, Accuracy::kStep));
  }
  static auto Second(auto x, auto& rest, Warnings& warnings) {
    return LargeOrNotFinite(x, rest, warnings,
                            [](auto x) { return Accuracy::Tangent(Accuracy::ReduceLarge(x)); });
  }
};

// --- large angles -------------------------------------------------------------------------------

// Large angles come reduced to a finer table, with 2^kFiner entries for each step.
template <int kFiner, class Real>
struct FineStep {
  Real high;
  Real low;
};

NUVAQ_INLINE U32x16 SignBit(F32x16 x) { return Bits(x) >> 31; }
NUVAQ_INLINE U64x8 SignBit(F64x8 x) { return Bits(x) >> 63; }

// The nearest step, and how many fine ones are left; what lies below a fine step decides between
// two that are equally near.
template <int kFiner, class Vector>
struct WholeSteps {
  decltype(ReducedAngle<Vector>::index) index;
  Vector excess;

  explicit NUVAQ_INLINE WholeSteps(const ReducedAngle<Vector>& fine) {
    index = (fine.index + (1 << (kFiner - 1)) - SignBit(fine.high)) >> kFiner;
    excess = FromSigned(fine.index - (index << kFiner));
  }
};

template <int kFiner, class Real, class Vector>
NUVAQ_INLINE ReducedAngle<Vector> ToSteps(FineStep<kFiner, Real> step,
                                          const ReducedAngle<Vector>& fine) {
  const auto [index, excess] = WholeSteps<kFiner, Vector>(fine);
  const Vector high = Fma(excess, step.high, fine.high);
  const Vector lost = fine.high - Fnma(excess, step.high, high);
  return {index, high, Fma(excess, step.low, lost) + fine.low};
}
// Rounded to one part.
template <int kFiner, class Real, class Vector>
NUVAQ_INLINE ReducedAngle<Vector> ToStepsRounded(FineStep<kFiner, Real> step,
                                                 const ReducedAngle<Vector>& fine) {
  const auto [index, excess] = WholeSteps<kFiner, Vector>(fine);
  const Vector rest = Fma(excess, step.low, fine.low) + fine.high;
  return {index, Fma(excess, step.high, rest), 0};
}

// --- high accuracy ------------------------------------------------------------------------------

// tan(r + r_low), from r2 = r^2 and rest = (tan r - r) / r^2.
template <class Vector>
NUVAQ_INLINE WithError<Vector> TangentInParts(Vector r, Vector r_low, Vector r2, Vector rest) {
  const Vector minus_rest = Fnms(rest, r2, r_low);
  const Vector tangent = r - minus_rest;
  return {tangent, (r - tangent) - minus_rest};
}

template <class Vector>
NUVAQ_INLINE WithError<Vector> Sum(WithError<Vector> tan_a, WithError<Vector> tan_r) {
  const Vector sum = tan_r.value + tan_a.value;
  return {sum, ((tan_r.value - (sum - tan_a.value)) + tan_a.error) + tan_r.error};
}

// sum / (denominator - excess), from 1 / denominator.
template <class Vector>
NUVAQ_INLINE Vector Quotient(WithError<Vector> sum, Vector denominator, Vector excess,
                             Vector reciprocal) {
  const Vector quotient = reciprocal * sum.value;
  const Vector error = Fnma(quotient, excess, Fms(denominator, quotient, sum.value)) - sum.error;
  return Fnma(reciprocal, error, quotient);
}

}  // namespace nuvaq

#endif  // NUVAQ_TAN_TANGENT_H_
