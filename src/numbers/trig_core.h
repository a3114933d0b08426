// Sines and cosines in binary64 by steps of pi/32, for one number or a vector of them: what the
// routines for elements that fast methods leave share. Each operation rounds by itself.
#ifndef NUVAQ_NUMBERS_TRIG_CORE_H_
#define NUVAQ_NUMBERS_TRIG_CORE_H_

#include "numbers/constants.h"
#include "numbers/exact_sum.h"

namespace nuvaq {

struct TrigCore {
  // The angles j pi/32 of a turn (tools/tables/numbers/trig_angles.cpp), as rows of an `Angle`.
  static constexpr int kAngles = 64;
  static constexpr double kTable[kAngles][4] = {
#include "numbers/trig_angles.inc"
  };

  template <class Real>
  struct Angle {
    Real cos_rest;
    Real sin_high;
    Real sin_low;
    Real cos_power;  // the power of two nearest to the cosine
  };

  // x = n pi/32 + u + low, |u| <= pi/64, with sin u = u + sin_rest and cos u = 1 + cos_rest. The
  // low bits of `shifted` are those of n, a two's complement integer.
  template <class Real>
  struct Remainder {
    Real shifted;
    Real u;
    Real low;
    Real sin_rest;
    Real cos_rest;
  };

  // For |x| up to 2^17; `low` is a part of x by itself.
  template <class Real>
  static NUVAQ_INLINE Remainder<Real> Reduce(Real x, Real low = 0.0) {
    const Real shifted = ShiftToInteger64(x * 0x1.45f306dc9c883p3);
    const Real n = shifted - kToInteger64;
    const Real first = x - n * 0x1.921fb544p-4;  // exact
    const Real second = n * 0x1.0b4611a6p-38;
    const Real u = first - second;
    const Real z = u * u;
    // Their Taylor series.
    const Real sine =
        ((z * 0x1.71de3a556c734p-19 + -0x1.a01a01a01a01ap-13) * z + 0x1.1111111111111p-7) * z +
        -0x1.5555555555555p-3;
    const Real cosine =
        ((z * 0x1.a01a01a01a01ap-16 + -0x1.6c16c16c16c17p-10) * z + 0x1.5555555555555p-5) * z +
        -0.5;
    return {shifted, u, low + (((first - u) - second) - n * 0x1.3198a2e037073p-73), u * (z * sine),
            z * cosine};
  }

  // sin(a + u + low) = sin a cos(u + low) + cos a sin(u + low) for an angle a of the table, as a
  // value and what it lacks.
  template <class Real>
  static NUVAQ_INLINE WithError<Real> Sine(const Angle<Real>& a, const Remainder<Real>& r) {
    const Real cos_a = a.cos_rest + a.cos_power;
    const Real power_u = a.cos_power * r.u;  // exact
    const Real rest_u = a.cos_rest * r.u;
    const Real partial = a.sin_high + power_u;
    const Real head = rest_u + partial;
    const Real partial_error = power_u + (a.sin_high - partial);
    const Real head_error = rest_u + (partial - head);
    const Real tail = r.low * (cos_a - r.u * a.sin_high) + a.sin_low;
    return {head,
            a.sin_high * r.cos_rest + (cos_a * r.sin_rest + (head_error + (partial_error + tail)))};
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_TRIG_CORE_H_
