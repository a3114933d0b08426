// The natural logarithm of binary32 complex numbers. The squares of their parts are exact in
// binary64.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "invtrig/atan2_32.h"
#include "invtrig/atan2_special.h"
#include "invtrig/quadrants.h"
#include "log/complex_special.h"
#include "log/ln_reciprocals64.h"
#include "numbers/constants.h"
#include "numbers/ln_reciprocals32.h"

namespace nuvaq {
namespace {

// ---- |z|^2 ----

struct Squares {
  F64x8 x2;
  F64x8 y2;

  // A 24-bit significand squared has at most 48 bits, and nonzero squares lie between 2^-298 and
  // 2^256, so binary64 holds them without rounding, overflow or underflow.
  NUVAQ_INLINE Squares(F64x8 x, F64x8 y) : x2(x * x), y2(y * y) {}

  NUVAQ_INLINE F64x8 Sum() const { return x2 + y2; }
  // The same less 1, without an error where that is small.
  NUVAQ_INLINE F64x8 SumBeyondOne() const { return (Max(x2, y2) - 1.0) + Min(x2, y2); }
};

struct SquaresOfParts {
  Squares low;
  Squares high;

  explicit NUVAQ_INLINE SquaresOfParts(C32x16 z)
      : low(Widen(z.re).low, Widen(z.im).low), high(Widen(z.re).high, Widen(z.im).high) {}

  NUVAQ_INLINE F64x16 Sum() const { return {low.Sum(), high.Sum()}; }
};

// |s - 1| <= 0.03
NUVAQ_INLINE Lanes8 IsNearOne(F64x8 s) {
  return IsWithin(s, 0x1.f0a3d70a3d70bp-1, 0x1.07ae147ae147bp+0);
}
NUVAQ_INLINE Lanes16 IsNearOne(F64x16 s) {
  return static_cast<Lanes16>(IsNearOne(s.high) << 8 | IsNearOne(s.low));
}

// ln s by a short reciprocal r of its significand m = m_head + m_tail: m_head r is exact.
NUVAQ_INLINE F32x16 LnByTable(F64x16 s) {
  const U32x16 words = HighWords(Bits(s.low), Bits(s.high));
  // For s = 5 the leading word is 0x40140000: n = 0x401 - 1023 = 2, and the fraction 0x40000 moved
  // up by three gives m_head = 1.25. The sign bit is 0, as s is a sum of squares.
  const F32x16 n = FromSigned((words >> 20) - 1023);
  const F32x16 m_head = AsFloat((words & 0x000ff000) << 3 | 0x3f800000);
  const auto tail = [](F64x8 s) {
    const F64x8 m = Significand(s);
    // The mask keeps eight bits after the point, the same eight as 0x000ff000 does in m_head. Both
    // masks must change together, or head and tail no longer add up to m.
    return m - AsFloat(Bits(m) & 0xfffff00000000000);
  };
  const F32x16 m_tail = Narrow({tail(s.low), tail(s.high)});
  // Adding 0x2000, half a step, rounds m to the nearest 1/64, upwards on a tie: 1.25 gives row 16,
  // and an m just below 2 gives row 64, so the table must reach that far.
  const auto [ln_head, ln_tail, r] = LnReciprocal32(((words & 0x000fe000) + 0x2000) >> 14);

  constexpr float kLn2Head = 0x1.628p-1f, kLn2Tail = 0x1.90bfbep-11f;
  const F32x16 u_head = Fms(m_head, r, 1.0f), u = Fma(m_tail, r, u_head);
  const F32x16 p = Horner(u, -0x1p-2f, 0x1.555556p-2f, -0x1p-1f);
  // The rounded u serves the small terms alone. Its two parts enter the sum separately, m_tail r
  // here and u_head below, so the rounding of u does not reach the leading term.
  const F32x16 low = Fma(m_tail, r, Fma(p, u * u, Fma(n, kLn2Tail, ln_tail)));
  return low + Fma(n, kLn2Head, u_head + ln_head);
}

// ---- Three accuracies ----

struct HighAccuracy {
  static NUVAQ_INLINE F32x16 Ln(F64x16 s) { return LnByTable(s); }
  static NUVAQ_INLINE F32x16 Log1p(F64x16 w) { return Narrow({Log1p(w.low), Log1p(w.high)}); }
  static NUVAQ_INLINE F64x8 Log1p(F64x8 w) {
    return w * Horner(w, -0x1.002f5040e29d7p-2, 0x1.5584a45eeef6fp-2, -0x1.fffffd7f0886ap-2,
                      0x1.ffffff513801bp-1);
  }

  // As for real numbers, but with the quotient from binary64 and quotients on the border of two
  // intervals in the upper one.
  static NUVAQ_INLINE F32x16 Angle(F32x16 y, F32x16 x) {
    const F32x16 ay = Abs(y), ax = Abs(x);
    // Multiplying ax by the bounds places |y / x| without a division: for |y| = |x| the first two
    // conditions hold and the last two fail.
    const QuotientInterval<F32x16> interval = {
        {ax * 0.375f <= ay, ax * 0.72f <= ay, ax * 1.75f <= ay, ax * 2.6875f < ay}};
    const auto [numerator, denominator] = ReducedQuotient32f(ay, ax, interval);
    const F64x16 n = Widen(numerator), d = Widen(denominator);
    const F64x16 estimate = Widen(ReciprocalEstimate(denominator));
    const F64x16 quotient = {Quotient(n.low, d.low, estimate.low),
                             Quotient(n.high, d.high, estimate.high)};
    const F32x16 t = Narrow(quotient);
    const F64x16 rounded = Widen(t);
    const F32x16 t_low = Narrow({quotient.low - rounded.low, quotient.high - rounded.high});

    // atan t = t + t P(t^2) for |t| <= 3/8
    const F32x16 t2 = t * t, t4 = t2 * t2;
    const F32x16 p = Fma(t4, Fma(t4, 0x1.5c2652p-4f, 0x1.995476p-3f),
                         Fma(t4, -0x1.1e9c9cp-3f, -0x1.5554d8p-2f) * t2);
    // For negative x the angle is pi less this one, so pi's low part is subtracted here, among the
    // small terms, and its high part goes to InQuadrant.
    const F32x16 low =
        AddWhere(IsNegative(x), interval.Choose(kAtanCentreLow32f) + t_low, -kPiLow32f);
    const F32x16 angle = (Fma(t, p, low) + t) + interval.Choose(kAtanCentreHigh32f);
    return InQuadrant<F32x16>(angle, y, x, kPiHigh32f);
  }

 private:
  // n / d from an estimate of 1 / d that is off by e: within e^4.
  static NUVAQ_INLINE F64x8 Quotient(F64x8 n, F64x8 d, F64x8 estimate) {
    // With e = 1 - d estimate the steps form (1 + e^2)(1 + e) estimate n. For n = 1, d = 4 and an
    // estimate of 0.2475, e is 0.01, the factors are 1.0001 and 1.01, and the result is
    // 0.2499999975.
    const F64x8 product = estimate * d;
    const F64x8 one_plus_e = Fnma(d, estimate, 2.0);
    const F64x8 one_plus_e2 = Fma(product, product, Fnma(d, estimate, one_plus_e));
    return ((one_plus_e2 * one_plus_e) * estimate) * n;
  }
};

struct MediumAccuracy {
  static NUVAQ_INLINE F32x16 Ln(F64x16 s) { return LnByTable(s); }
  static NUVAQ_INLINE F32x16 Log1p(F64x16 w) {
    // Narrowing waits until the 1 has been taken away in binary64, so v keeps 24 bits of w itself.
    const F32x16 v = Narrow(w);
    return v * Horner(v, -0x1.002f5p-2f, 0x1.5584a4p-2f, -0x1.fffffep-2f, 1.0f);
  }
  static NUVAQ_INLINE F32x16 Angle(F32x16 y, F32x16 x) {
    return VectorAtan2Medium(y, x, Abs(y) <= Abs(x));
  }
};

struct LowAccuracy {
  // Twenty bits after the point are enough. m lies between the roots of 1/2 and 2.
  static NUVAQ_INLINE F32x16 Ln(F64x16 s) {
    constexpr uint32_t kRootOfHalf = 0x3fe6a09f;  // the leading word
    // Measured from the root, the exponent field steps there instead of at 1. For s = 1.5 the
    // distance is 0x00115f61, so n = 1 and m = 0.75; below the root the signed shift gives a
    // negative n.
    const U32x16 distance = HighWords(Bits(s.low), Bits(s.high)) - kRootOfHalf;
    const F32x16 n = FromSigned(ShiftRightSigned(distance, 20));
    const F32x16 m = AsFloat(((distance & 0x000fffff) << 3) + ((kRootOfHalf - 0x38000000) << 3));
    const F32x16 f = m - 1.0f;
    const F32x16 p =
        Horner(f, 0x1.6c478p-3f, -0x1.172256p-2f, 0x1.589e54p-2f, -0x1.ff59fp-2f, 0x1.fffb06p-1f);
    return Fma(p, f, n * Ln2<F32x16>::kHigh);
  }
  static NUVAQ_INLINE F32x16 Log1p(F64x16 w) {
    const F32x16 v = Narrow(w);
    return Fma(v, -0x1.0013b6p-1f, 0x1.0009dap+0f) * v;
  }
  static NUVAQ_INLINE F32x16 Angle(F32x16 y, F32x16 x) {
    return VectorAtan2Low(y, x, Abs(y) <= Abs(x));
  }
};

// ---- Every other number ----

// ln |z| for finite parts, not both zero.
NUVAQ_INLINE F64x8 LnOfModulus(Squares z) {
  const F64x8 s = z.Sum(), n = Exponent(s);
  const ReducedSignificand64 m(Significand(s));
  const F64x8 u_rest = m.r * m.rest, u = m.u_head + u_rest;
  const F64x8 head = Fma(n, m.kLn2Head, m.ln_head) + m.u_head;  // exact
  const F64x8 tail = ((n * m.kLn2Tail + m.ln_tail) + u_rest) + u * (u * m.Tail(u));
  return 0.5 * Select(IsNearOne(s), HighAccuracy::Log1p(z.SumBeyondOne()), head + tail);
}

// ln z in `lanes`, for parts of every size and kind.
C32x16 VectorLnSpecial(C32x16 z, Lanes16 lanes) {
  const Lanes16 special = IsSpecialForLn(z);
  const F32x16 im = Atan2Special(OrdinateOf(z), z.re, lanes);
  const F32x16 re = LnOfSpecialModulus(z);
  // With none but special lanes asked for, the squares are not needed.
  if ((lanes & ~special) == 0) return {re, im};
  const SquaresOfParts squares(z);
  return {Select(special, re, Narrow({LnOfModulus(squares.low), LnOfModulus(squares.high)})), im};
}

template <class Accuracy>
struct Ln32fc {
  static NUVAQ_INLINE C32x16 Compute(C32x16 z, Lanes16& rest) {
    const F64x16 s = SquaresOfParts(z).Sum();
    // Near 1 the sum may have lost what the logarithm consists of: for z = 1 + 2^-30 i it rounds
    // to 1 and Ln would see nothing of 2^-60, which SumBeyondOne keeps.
    rest = OutsideAtan2Range(z.im, z.re) | IsNearOne(s);
    return {0.5f * Accuracy::Ln(s), Accuracy::Angle(z.im, z.re)};
  }

  static C32x16 Second(C32x16 z, Lanes16& rest) {
    // A lane both near 1 and outside the range counts as special; VectorLnSpecial deals with
    // nearness to 1 itself, through LnOfModulus.
    const Lanes16 special = rest & OutsideAtan2Range(z.im, z.re);
    C32x16 y = z;
    if (rest != special) {
      const SquaresOfParts squares(z);
      const F64x16 w = {squares.low.SumBeyondOne(), squares.high.SumBeyondOne()};
      y = {0.5f * Accuracy::Log1p(w), Accuracy::Angle(z.im, z.re)};
    }
    rest = 0;
    return special == 0 ? y : Select(special, VectorLnSpecial(z, special), y);
  }
};

}  // namespace

namespace kernels {

// A21 and A24 share LnByTable and differ in Log1p and Angle; A11 has its own version of all three.
NuvStatus nuvsLn_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Ln32fc<MediumAccuracy>>(From(src), To(dst), n);
}
NuvStatus nuvsLn_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Ln32fc<HighAccuracy>>(From(src), To(dst), n);
}
NuvStatus nuvsLn_32fc_A11(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Ln32fc<LowAccuracy>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
