// Powers of binary32 arrays to one exponent.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/binary64.h"
#include "numbers/constants.h"
#include "numbers/ln_reciprocals32.h"
#include "numbers/near_one32.h"
#include "numbers/steps_of_ln2.h"
#include "pow/any_power.h"
#include "pow/chord_power.h"
#include "pow/fixed_powers.h"
#include "pow/positive_power.h"

namespace nuvaq {
namespace {

// The methods hold for positive normal numbers but the largest.
NUVAQ_INLINE Lanes16 IsOutside(F32x16 x) { return uint32_t{0x7efffffe} < Bits(x) - 0x00800000; }

// Raises an array to one exponent y as e^(y ln x). This method stays in single binary32 numbers,
// the medium one carries ln x and its product with y in two parts, and the high one goes through
// binary64. Compute marks in rest the lanes it leaves to Second, which all three share. The lists
// further down name exponents that have kernels of their own.
struct PowxLow32f {
  float y;

  explicit PowxLow32f(float y) : y(NotTiny(y)) {}

  NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) const {
    const NearOne32 split(x);
    const F32x16 n = split.n, u = split.m - 1.0f;
    // (ln(1 + u) - u) / u^2, so that the logarithm is right but for 2^-19
    const F32x16 p = Horner(u, 0x1.566a18p-3f, -0x1.84968cp-3f, 0x1.96c58p-3f, -0x1.fe1e1ep-3f,
                            0x1.555a06p-2f, -0x1p-1f);
    // The parts with ln 2 vanish for n = 0, so next to x = 1 the logarithm is u + p u^2 alone and
    // nothing cancels.
    const F32x16 ln = n * kLn2Head32 + Fma(n, kLn2Tail32, Fma(p * u, u, u));

    const F32x16 t = ln * y;
    // The bound is about 87.3, just below 126 ln 2, so that e^t stays a normal number. The negated
    // comparison marks a NaN in t as well.
    rest = IsOutside(x) | NotLessEqual(Abs(t), 0x1.5d34p+6f);
    const auto steps = StepsOfLn2<F32x16, 1>::Nearest(t);
    // e^r but for 2^-12
    return steps.Scale(
        Horner(steps.RoughRest(), 0x1.52c758p-3f, 0x1.01e5acp-1f, 0x1.0007bcp+0f, 1.0f));
  }
  F32x16 Second(F32x16 x, Lanes16& rest, Warnings& warnings) const {
    return AnyPower<PositivePowerThrough64f>(x, F32x16(y), rest, warnings);
  }
};

struct PowxMedium32f : PowxLow32f {
  using PowxLow32f::PowxLow32f;

  NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) const {
    constexpr float kLn2Head = kLnReciprocals32.ln_head[64],
                    kLn2Tail = kLnReciprocals32.ln_tail[64];

    // ln x in two parts, by a short reciprocal r of the significand m = m_head + m_tail
    const F32x16 m = Significand(x), n = Exponent(x);
    // Clearing 14 of the 23 fraction bits leaves m_head within 2^-9 of m; u_tail brings back the
    // difference, times r.
    const F32x16 m_head = AsFloat(Bits(m) & ~0x3fffu);
    const auto [ln_head, ln_tail, r] = LnReciprocal32(RoundedDigits<0, 7>(x));
    const F32x16 u_head = Fms(m_head, r, 1.0f), u_tail = (m - m_head) * r, u = u_head + u_tail;
    const F32x16 p = Horner(u, -0x1p-2f, 0x1.555556p-2f, -0x1p-1f) * (u * u);  // ln(1 + u) - u
    const F32x16 head = Fma(n, kLn2Head, u_head + ln_head);                    // exact
    const F32x16 tail = p + (n * kLn2Tail + ln_tail);
    // Next to x = 1 the head is too small to take the tail of u.
    const Lanes16 near_one = IsWithin(x, 0x1.fc0002p-1f, 0x1.04p+0f);
    // Each lane takes u_tail once, in high or in low. Where r is 1, x = 1 + 2^-10 has m_head = 1
    // and u_head = 0, so that u_tail is nearly the whole logarithm and belongs in high.
    const F32x16 high = AddWhere(near_one, head, u_tail);
    const F32x16 low = AddWhere(~near_one, tail, u_tail);

    // its product with y
    const F32x16 ln = high + low, shifted = ln * (0x1p12f + 1);
    // Adding and taking away about 4097 ln rounds ln to some 12 bits. The product t of the two
    // high halves must be exact, because t_low collects only the other three products and no
    // rounding error of t.
    const F32x16 a_high = (ln + shifted) - shifted, a_low = low + (high - a_high);
    const Halves<F32x16> b(y);
    const F32x16 t = a_high * b.high;
    const F32x16 t_low = Fma(b.high, a_low, Fma(b.low, a_high, a_low * b.low));
    rest = IsOutside(x) | NotLessEqual(Abs(t), 0x1.033ep+6f);

    const F32x16 k = Fma(t, Ln2<F32x16>::kInverse, kToInteger32) - kToInteger32;
    // For t = 1, k is 1 and z about 0.3069, and 2 e^0.3069 is e. The small t_low comes in after
    // the large parts have cancelled.
    const F32x16 z = Fnma(k, kLn2Tail32, Fnma(k, kLn2Head32, t)) + t_low;
    // e^z but for 2^-22
    return TimesPowerOfTwo(Horner(z, 0x1.0fb3fcp-7f, 0x1.570724p-5f, 0x1.555958p-3f, 0x1.fffe68p-2f,
                                  0x1.fffffcp-1f, 1.0f),
                           k);
  }
};

struct PowxHigh32f : PowxLow32f {
  using PowxLow32f::PowxLow32f;

  NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) const {
    const F64x8 wide_y = Widen(F32x16(y)).low;
    const auto power = [&](F64x8 x, Lanes8& large) {
      const F64x8 t = ShortLn(x, 0x1.55555555543c5p-2, -0x1.ffffffffff81fp-2) * wide_y;
      // This bound is near 150 ln 2, beyond the 88.7 where binary32 overflows: results that are
      // too large or subnormal in binary32 are still formed in binary64 and rounded once, by
      // Narrow.
      large = NotLess(Abs(t), 0x1.9fe37p+6);
      return ChordExp(t, kChords);
    };
    const F64x16 wide_x = Widen(x);
    Lanes8 low = 0, high = 0;
    const F64x16 result = {power(wide_x.low, low), power(wide_x.high, high)};
    // The calls that make result also fill low and high, so the two masks can be joined only after
    // it.
    rest = IsOutside(x) | low | high << 8;
    return Narrow(result);
  }
};

constexpr FixedPower<Nuv32f> kMediumPowers[] = {{0.5, kernels::nuvsSqrt_32f_A21},
                                                {-0.5, kernels::nuvsInvSqrt_32f_A21},
                                                {1.5, kernels::nuvsPow3o2_32f_A21}};
constexpr FixedPower<Nuv32f> kHighPowers[] = {{-1, kernels::nuvsInv_32f_A21},
                                              {0.5, kernels::nuvsSqrt_32f_A24},
                                              {-0.5, kernels::nuvsInvSqrt_32f_A24},
                                              {1.5, kernels::nuvsPow3o2_32f_A24}};
// Thirds are not exact in binary32. Dividing as Nuv32f gives the nearest number, which is also
// what 1.0f / 3 gives a caller.
constexpr FixedPower<Nuv32f> kLowPowers[] = {{0.5, kernels::nuvsSqrt_32f_A11},
                                             {-0.5, kernels::nuvsInvSqrt_32f_A11},
                                             {1.5, kernels::nuvsPow3o2_32f_A11},
                                             {Nuv32f{1} / 3, kernels::nuvsCbrt_32f_A11},
                                             {-Nuv32f{1} / 3, kernels::nuvsInvCbrt_32f_A11},
                                             {Nuv32f{2} / 3, kernels::nuvsPow2o3_32f_A11}};

}  // namespace

namespace kernels {

NuvStatus nuvsPowx_32f_A21(const Nuv32f* src, Nuv32f y, Nuv32f* dst, int32_t n) {
  return Powx<PowxMedium32f>(src, y, dst, n, kTrivialPowers<Nuv32f>,
                             kProducts<Nuv32f, Run<PowxReciprocal>>, kMediumPowers);
}
NuvStatus nuvsPowx_32f_A24(const Nuv32f* src, Nuv32f y, Nuv32f* dst, int32_t n) {
  return Powx<PowxHigh32f>(src, y, dst, n, kTrivialPowers<Nuv32f>, kHighPowers);
}
NuvStatus nuvsPowx_32f_A11(const Nuv32f* src, Nuv32f y, Nuv32f* dst, int32_t n) {
  return Powx<PowxLow32f>(src, y, dst, n, kTrivialPowers<Nuv32f>,
                          kProducts<Nuv32f, nuvsInv_32f_A11>, kLowPowers);
}

}  // namespace kernels
}  // namespace nuvaq
