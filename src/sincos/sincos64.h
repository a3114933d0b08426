// Sine and cosine of binary64 arguments of moderate size, in three accuracies. A function that
// needs only one of the two takes its half, and the compiler leaves out the other.
#ifndef NUVAQ_SINCOS_SINCOS64_H_
#define NUVAQ_SINCOS_SINCOS64_H_

#include <cstdint>

#include "frame/kernel.h"
#include "numbers/angle_steps.h"
#include "numbers/constants.h"
#include "numbers/vector.h"

namespace nuvaq {

constexpr double kInvPi64f = 0x1.45f306dc9c883p-2;
constexpr double kPiHigh64f = Pi<F64x8>::kHigh;
constexpr double kPiMiddle64f = 0x1.1a62633145c06p-53;  // cut off, not rounded
constexpr double kPiLow64f = 0x1.c1cd129024e09p-106;

// The accuracies differ in how a - n pi is reduced and in the polynomial of the sine up to pi/2:
// here the sine has 27 bits, below 52.
struct SineLow64f {
  static NUVAQ_INLINE F64x8 Reduce(F64x8 a, F64x8 n) {
    return Fnma(n, kPiMiddle64f, Fnma(n, kPiHigh64f, a));
  }
  static NUVAQ_INLINE F64x8 Sine(F64x8 r) {
    const F64x8 r2 = r * r;
    // r + r^3 p is sin r up to pi/2, to 2^-27.1 of it.
    const F64x8 p = Horner(r2, 0x1.5d4567512bbd5p-19, -0x1.9f67d9395d587p-13, 0x1.110ea968a0185p-7,
                           -0x1.55554ad3eaf1fp-3);
    return Fma(p * r2, r, r);
  }
};
struct SineMedium64f {
  static NUVAQ_INLINE F64x8 Reduce(F64x8 a, F64x8 n) {
    return Fnma(n, kPiLow64f, SineLow64f::Reduce(a, n));
  }
  static NUVAQ_INLINE F64x8 Sine(F64x8 r) {
    const F64x8 r2 = r * r;
    // r + r^3 p is sin r up to pi/2, to 2^-52.2 of it.
    const F64x8 p = Horner(r2, -0x1.9f0d60811aac8p-41, 0x1.60e6857a2f22p-33, -0x1.ae63546002231p-26,
                           0x1.71de38030feap-19, -0x1.a01a019a5b86dp-13, 0x1.111111110a4a6p-7,
                           -0x1.55555555554a7p-3);
    return Fma(p * r2, r, r);
  }
};

// For |x| up to 2^24. With n the integer nearest to |x| / pi, sin |x| = (-1)^n sin(|x| - n pi). The
// cosine is the sine of an angle a quarter turn away, but for the sign; of the two such angles the
// one nearer to 0 is taken.
template <class Accuracy>
NUVAQ_INLINE Two<F64x8> SinCosByHalfTurns64f(F64x8 x) {
  const F64x8 a = Abs(x);
  const F64x8 shifted = Fma(a, kInvPi64f, kToInteger64);
  const F64x8 n = shifted - kToInteger64;
  const U64x8 odd = Bits(shifted) << 63;

  const F64x8 r = Accuracy::Reduce(a, n);
  const U64x8 side = Bits(r) & kSignBit64;
  const F64x8 half = WithSignOf(r, 0.5);
  const F64x8 r_cos = Accuracy::Reduce(a, n + half);

  const U64x8 sine = Bits(Accuracy::Sine(r)) ^ odd ^ (Bits(x) & kSignBit64);
  const U64x8 cosine = Bits(Accuracy::Sine(r_cos)) ^ odd ^ side ^ kSignBit64;
  // The polynomial falls short of 1, the cosine of 0.
  return {AsFloat(sine), Select(x == 0.0, 1.0, AsFloat(cosine))};
}

// Sines of the angles j pi/16 (tools/tables/sincos/pi16_table64.cpp). The cosine of entry j is the
// sine of entry j + 8. A word of `tails` holds what both lack: the cosine's part in the upper half,
// and the sine's below, where it is too small to matter to the cosine.
struct SinCosPi16 {
  alignas(64) double sine[24];
  uint64_t tails[16];
};
inline constexpr SinCosPi16 SinCosPi16Tables64f = {
#include "sincos/pi16_table64.inc"
};

// For |x| up to 2^24, to 0.52 units in the last place: x = n pi/16 + r, and the results are kept in
// two parts until the last addition.
NUVAQ_INLINE Two<F64x8> SinCosBySixteenths64f(F64x8 x) {
  const auto [n, r, r_low] = ReduceToTable(x, kSixteenthOfPi64f);

  const auto lookup = [index = n](const auto* table) {
    return Lookup(index, _mm512_load_pd(table), _mm512_load_pd(table + 8));
  };
  const F64x8 sin_a = lookup(SinCosPi16Tables64f.sine);
  const F64x8 cos_a = lookup(SinCosPi16Tables64f.sine + 8);
  const F64x8 cos_tail = lookup(SinCosPi16Tables64f.tails);
  const F64x8 sin_tail = AsFloat(Bits(cos_tail) << 32);

  // (sin r - r) / r^3 and (cos r - 1) / r^2 up to pi/32: sine and cosine are good to 2^-63.
  const F64x8 z = r * r;
  const F64x8 p_sin = Horner(z, 0x1.71c97d22a73ddp-19, -0x1.a01a00ed01edep-13, 0x1.111111110e99dp-7,
                             -0x1.5555555555555p-3);
  const F64x8 p_cos = Horner(z, 0x1.9ffd7d9d749bcp-16, -0x1.6c16c075d73f8p-10, 0x1.555555554e8d6p-5,
                             -0x1.ffffffffffffcp-2);

  // sin(a + r) = sin a + r cos a + ..., cos(a + r) = cos a - r sin a - ...: these sums, what they
  // lose by rounding, and the tails.
  const F64x8 sin_head = Fma(r, cos_a, sin_a);
  const F64x8 cos_head = Fnma(r, sin_a, cos_a);
  const F64x8 sin_lost = Fma(r, cos_tail, Fms(r, cos_a, sin_head - sin_a));
  const F64x8 cos_lost = Fma(r, sin_tail, Fms(r, sin_a, cos_a - cos_head));
  const F64x8 sin_low = sin_lost + Fma(cos_head, r_low, sin_tail);
  const F64x8 cos_low = Fnma(sin_head, r_low, cos_tail) - cos_lost;

  const F64x8 sin_rest = Fma(p_sin, r * cos_a, p_cos * sin_a);
  const F64x8 cos_rest = Fnma(p_sin, r * sin_a, p_cos * cos_a);
  const F64x8 sine = sin_head + Fma(sin_rest, z, sin_low);
  const F64x8 cosine = cos_head + Fma(cos_rest, z, cos_low);

  const U64x8 half_turn = (n << 59) & kSignBit64;
  // A zero keeps its sign.
  return {Select(x == 0.0, x, AsFloat(Bits(sine) ^ half_turn)), AsFloat(Bits(cosine) ^ half_turn)};
}

}  // namespace nuvaq

#endif  // NUVAQ_SINCOS_SINCOS64_H_
