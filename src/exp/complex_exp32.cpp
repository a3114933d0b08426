// The exponential of binary32 complex arrays: e^x (cos y + i sin y).
#include <algorithm>
#include <bit>

#include "exp/complex_special.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/binary64.h"
#include "numbers/constants.h"
#include "numbers/exact_sum.h"
#include "numbers/exp2_pairs.h"
#include "numbers/exp2_steps.h"
#include "numbers/exp_core.h"
#include "numbers/number_class.h"
#include "numbers/table_rows.h"
#include "sincos/any_argument64.h"
#include "sincos/half_turns32.h"
#include "sincos/large_argument64.h"

namespace nuvaq {
namespace {

// c 2^(j/1024), c being the coefficient of r^3 (tools/tables/exp/scaled_powers64.cpp).
constexpr double kScaledPowers[1024] = {
#include "exp/scaled_powers64.inc"
};

// Parts with the signs that their angle's half turns and y give them.
NUVAQ_INLINE C32x16 WithSigns(F32x16 re, F32x16 im, U32x16 odd, F32x16 y) {
  return {AsFloat(Bits(re) ^ odd), AsFloat(Bits(im) ^ odd ^ (Bits(y) & kSignBit32))};
}

// |cos y| and |sin y|, but for the sign of odd half turns.
struct Direction {
  F64x16 cos;
  F64x16 sin;
  U32x16 odd;

  // For |y| up to 10000.
  explicit NUVAQ_INLINE Direction(F32x16 y) {
    const F32x16 a = Abs(y);
    const HalfTurns32f n = NearestHalfTurns32f(a);
    const F64x16 wide_a = Widen(a), wide_n = Widen(n.count);
    const F64x8 r_low = ReduceHigh32f(wide_a.low, wide_n.low);
    const F64x8 r_high = ReduceHigh32f(wide_a.high, wide_n.high);
    const F64x8 kHalfPi = Pi<F64x8>::kHigh / 2;
    cos = {SineHigh32f(kHalfPi - Abs(r_low)), SineHigh32f(kHalfPi - Abs(r_high))};
    sin = {SineHigh32f(r_low), SineHigh32f(r_high)};
    odd = n.odd;
  }
  static NUVAQ_INLINE Lanes16 IsFar(F32x16 y) { return NotLessEqual(Abs(y), 10000.0f); }
};

// The elements that the fast methods leave.
struct ExpLarge32fc {
  // Sine and cosine can differ from those of Special in the last bit, which matters only where it
  // changes the result's rounding.
  static C32x16 Second(C32x16 z, Lanes16& rest, Warnings& warnings) {
    return ExpOfAny(z, rest, warnings, [](C32x16 z, Lanes16& rest) {
      const F64x16 x = Widen(Max(-kBeyond, Min(kBeyond, z.re))), y = Widen(z.im);
      const C64x8 low = Exp(x.low, y.low), high = Exp(x.high, y.high);
      // A zero keeps its sign.
      return C32x16{Narrow({low.re, high.re}, 0x1p-50, rest),
                    Select(z.im == 0.0f, z.im, Narrow({low.im, high.im}, 0x1p-50, rest))};
    });
  }

  static NuvStatus Special(const Nuv32fc& z, Nuv32fc& y) {
    const auto reduced = ExpCore::Reduce<double>(std::clamp(z.re, -kBeyond, kBeyond));
    const auto [step, lacking] = Exp2Table64f[std::bit_cast<uint64_t>(reduced.shifted) & 63];
    const int exponent = static_cast<int>(reduced.n) >> 6;
    const double modulus = TimesPowerOfTwo(Significand(step, lacking, reduced.r), exponent);
    const SinCos64f angle = ScalarSinCos64f(z.im);
    y = {static_cast<float>(modulus * angle.cos), static_cast<float>(modulus * angle.sin)};
    return StatusOfExp(z, y);
  }

 private:
  // All results of binary32 lie between the exponentials of these numbers.
  static constexpr float kBeyond = 700;

  static C64x8 Exp(F64x8 x, F64x8 y) {
    const auto [shifted, n, r] = ExpCore::Reduce(x);
    const auto [step, lacking] = TablePairs(&Exp2Table64f[0].value, Bits(shifted) & 63);
    const F64x8 modulus = TimesPowerOfTwo(Significand(step, lacking, r), n * 0x1p-6);
    const auto [sine, cosine] = TrigLargeArgSinCos64f(y);
    return {modulus * cosine, modulus * sine};
  }

  // 2^(j/64) e^r
  template <class Real>
  static NUVAQ_INLINE Real Significand(Real step, Real lacking, Real r) {
    Real q = Fma(r, ExpCore::kC6, ExpCore::kC5);
    q = Fma(q, r, ExpCore::kC4);
    q = Fma(q, r, ExpCore::kC3);
    q = Fma(q, r, 0.5);
    return step + step * (Fma(q * r, r, r) + lacking);
  }
};

struct ExpMedium32fc : ExpLarge32fc {
  static NUVAQ_INLINE C32x16 Compute(C32x16 z, Lanes16& rest) {
    // x = k ln2 + r with k a multiple of 1/128
    const F32x16 kToSteps = 0x1.8p16f;
    const F32x16 shifted = Fma(z.re, Ln2<F32x16>::kInverse, kToSteps);
    const F32x16 k = shifted - kToSteps;
    const F32x16 r = Fnma(k, -0x1.bd0106p-13f, Fnma(k, 0x1.63p-1f, z.re));
    const auto [high, low] = TablePairs(kExp2Pairs32<23>.row, Bits(shifted) & 127);
    const F32x16 growth = Fma(r * r, 0.5f, r);
    const F32x16 modulus = TimesPowerOfTwo(high + Fma(high, growth, low), k);

    const Direction direction(z.im);
    rest = NotLessEqual(Abs(z.re), 0x1.5d589ep+6f) | Direction::IsFar(z.im);
    return WithSigns(Narrow(direction.cos) * modulus, Narrow(direction.sin) * modulus,
                     direction.odd, z.im);
  }
};

struct ExpHigh32fc : ExpLarge32fc {
  static NUVAQ_INLINE C32x16 Compute(C32x16 z, Lanes16& rest) {
    const F64x16 x = Widen(z.re);
    const F64x8 low = Modulus(x.low), high = Modulus(x.high);
    const Direction direction(z.im);
    rest = NotLess(Abs(z.re), 0x1.6232bp+9f) | Direction::IsFar(z.im);
    return WithSigns(Narrow({direction.cos.low * low, direction.cos.high * high}),
                     Narrow({direction.sin.low * low, direction.sin.high * high}), direction.odd,
                     z.im);
  }

 private:
  static NUVAQ_INLINE F64x8 Modulus(F64x8 x) {
    // x = k ln2 + r with k a multiple of 1/1024
    const F64x8 kToSteps = 0x1.8p42;
    const F64x8 shifted = Fma(x, Ln2<F64x8>::kInverse, kToSteps);
    const F64x8 k = shifted - kToSteps;
    const F64x8 r = Fnma(k, 0x1.d1cf79abc9e3bp-32, Fnma(k, 0x1.62e42fecp-1, x));
    // e^r / c
    const F64x8 p =
        Fma(Fma(r + 0x1.8000002503ecdp+1, r, 0x1.7fffffe3ca7bp+2), r, 0x1.7fffffe3ca7afp+2);
    return TimesPowerOfTwo(TableEntries(kScaledPowers, Bits(shifted) & 1023) * p, k);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsExp_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<ExpMedium32fc>(From(src), To(dst), n);
}
NuvStatus nuvsExp_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<ExpHigh32fc>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
