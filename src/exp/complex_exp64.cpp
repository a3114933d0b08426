// The exponential of binary64 complex arrays: e^x (cos y + i sin y).
#include "complex/scalar/complex.h"
#include "complex/vector/exp.h"
#include "exp/complex_special.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/exp2_steps.h"
#include "numbers/exp_core.h"
#include "numbers/steps_of_ln2.h"
#include "numbers/trig_core.h"
#include "sincos/sincos64.h"

namespace nuvaq {
namespace {

// Out of line: both accuracies use it, and rarely.
[[gnu::noinline]] C64x8 ExpOfFinite(C64x8 z, Lanes8& rest) {
  LeftLanes left{.lanes = rest};
  const C64x8 exp = ExpSteps::Finite(z, left);
  SignalSubnormal(~left.lanes, exp);
  rest = left.lanes;
  return exp;
}

// What the fast methods leave. The scalar function defines it; the vector method leaves to that the
// few lanes in which it could differ by a bit.
struct ExpExtended64fc {
  static C64x8 Second(C64x8 z, Lanes8& rest, Warnings& warnings) {
    return ExpOfAny(z, rest, warnings, ExpOfFinite);
  }
  static NuvStatus Special(const Nuv64fc& z, Nuv64fc& y) {
    y = ComplexExp(z);
    return StatusOfExp(z, y);
  }
};

struct ExpMedium64fc : ExpExtended64fc {
  using Guard = EnvironmentGuard<MxcsrRule::kStandard, X87Rule::kExtendedPrecision>;

  static NUVAQ_INLINE C64x8 Compute(C64x8 z, Lanes8& rest) {
    // Below -746 e^x is zero, that of an infinity, too.
    const auto steps = StepsOfLn2<F64x8, 16>::Below(Max(-800.0, z.re));
    const F64x8 r = steps.Rest(), r2 = r * r, step = steps.Step();
    // (e^r - 1) / r, so that e^r is right but for 2^-57
    const F64x8 c01 = Fma(r, 0x1.000000000d008p-1, 0x1.fffffffffff7p-1);
    const F64x8 c23 = Fma(r, 0x1.55557242d68fep-5, 0x1.5555553939732p-3);
    const F64x8 c45 = Fma(r, 0x1.7411836940c04p-10, 0x1.1101cbbc265cp-7);
    const F64x8 growth = Fma(r, Fma(r2, Fma(r2, c45, c23), c01), steps.Lacking());
    const F64x8 modulus = steps.Scale(Fma(step, growth, step));

    const auto [sine, cosine] = SinCosBySixteenths64f(z.im);
    rest = NotLessEqual(z.re, 0x1.62e42fefa39efp+9) | NotLessEqual(Abs(z.im), 0x1p24);
    return {modulus * cosine, modulus * sine};
  }
};

// The sum of a large number and a small one as 26 leading bits and the rest.
struct Halved {
  using Real = WithFlags<F64x8>;

  Real high;
  Real low;

  NUVAQ_INLINE Halved(Real large, Real small) : high(large + small), low(small - (high - large)) {
    const Real leading = Leading(high, 27);
    low = low + (high - leading);
    high = leading;
  }
  // Without the lowest bits of its pattern.
  static NUVAQ_INLINE Real Leading(Real x, int dropped) {
    return Real(AsFloat((Bits(x.lanes) >> dropped) << dropped));
  }
};

// Two parts make up for fused operations: every step here rounds by itself, as the caller says.
struct ExpHigh64fc : ExpExtended64fc {
  using Guard = X87PrecisionGuard;
  using Real = WithFlags<F64x8>;

  static C64x8 Second(C64x8 z, Lanes8& rest, Warnings& warnings) {
    const C64x8 y = ExpExtended64fc::Second(z, rest, warnings);
    // Here the NaN of two infinities is positive.
    return {y.re, Select(IsInfinite(y.re) & IsInfinite(z.im), Abs(y.im), y.im)};
  }

  static NUVAQ_INLINE Real Exponent2(U64x8 exponent) {
    return Real(AsFloat(((exponent + 1023) << 52) & kExponentBits64));
  }
  static NUVAQ_INLINE WithError<Real> Sine(const TrigCore::Remainder<Real>& r, uint64_t quarter) {
    const auto [cos_rest, sin_high, sin_low, cos_power] =
        TableRows(TrigCore::kTable, (Bits(r.shifted.lanes) + 16 * quarter) & 63);
    return TrigCore::Sine<Real>({Real(cos_rest), Real(sin_high), Real(sin_low), Real(cos_power)},
                                r);
  }

  static NUVAQ_INLINE C64x8 Compute(C64x8 z, Lanes8& rest) {
    const Lanes8 x_moderate = Abs(z.re) < 512.0, y_moderate = Abs(z.im) < 512.0;
    const Real x(Select(x_moderate, z.re, 0.0)), y(Select(y_moderate, z.im, 0.0));
    rest = static_cast<Lanes8>(~(x_moderate & y_moderate));
    if (rest == 0xff) [[unlikely]]
      return z;  // What follows takes longer than the second method.

    const auto [shifted, n, r] = ExpCore::Reduce(x);
    const U64x8 steps = Bits(shifted.lanes);
    const auto entry = TablePairs(&Exp2Table64f[0].value, steps & 63);
    const Real step(entry.c0), lacking(entry.c1);
    const Halved exp(step, step * ((r + ExpCore::Tail(r)) + lacking));
    const Real power = Exponent2(steps >> 6);

    const auto remainder = TrigCore::Reduce(y);
    const auto [cos_value, cos_error] = Sine(remainder, 1);
    const Halved cos(cos_value, cos_error);
    const Real re =
        exp.high * cos.high + (exp.high * cos.low + (exp.low * cos.low + exp.low * cos.high));

    // The sine may be subnormal.
    constexpr double kScale = 0x1p100;
    const auto [sin_value, sin_error] = Sine(remainder, 0);
    const Halved sin(sin_value * kScale, sin_error * kScale);
    const Real im = exp.high * sin.high;
    const Real im_low = exp.high * sin.low + (exp.low * sin.low + exp.low * sin.high);
    // Its 21 leading bits stay exact down to 2^-1054: so far a subnormal part is rounded once.
    const Real im_leading = Halved::Leading(im, 32);
    const Real scale = power * (1 / kScale);
    const Real im_scaled = scale * im_leading + scale * (im_low - (im_leading - im));

    // The sums above lose the sign of a zero.
    return {(power * re).lanes, Select(IsZero(z.im), z.im, im_scaled.lanes)};
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsExp_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<ExpMedium64fc>(From(src), To(dst), n);
}
NuvStatus nuvsExp_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<ExpHigh64fc>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
