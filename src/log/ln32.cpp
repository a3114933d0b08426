// The natural logarithm of binary32 arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "log/log_tables32.h"
#include "log/pieces32.h"
#include "log/special.h"
#include "numbers/constants.h"
#include "numbers/exact_sum.h"

namespace nuvaq {
namespace {

constexpr LogPieces32<4> kMediumPieces({
#include "log/ln_medium32.inc"
});
constexpr LogPieces32<3> kLowPieces({
#include "log/ln_low32.inc"
});

struct LnMedium32f : LogOfPositive {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    rest = ZeroNegativeOrInfinite(x);
    return LogByPieces<kMediumPieces>(x, Ln2<F32x16>::kHigh);
  }
};

struct LnLow32f : LogOfPositive {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    rest = ZeroNegativeOrInfinite(x);
    return LogByPieces<kLowPieces>(x, Ln2<F32x16>::kHigh);
  }
};

// Of a short reciprocal r of the argument, so that x r = 1 + u, within a unit of the last place:
// ln x = -ln r + ln(1 + u).
struct LnHigh32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    // with four bits after the point
    const F32x16 r = AsFloat((Bits(ReciprocalEstimate(x)) + 0x00040000) & 0xfff80000);
    rest = NotPositiveNormal(r);
    const F32x16 n = Exponent(r);
    const U32x16 entry = Bits(r) >> 19;
    return Sum(Fms(x, r, 1.0f), Fnma(n, kLn2Head32, Lookup(entry, kLnAboveOne32.head)),
               Fnma(n, kLn2Tail32, Lookup(entry, kLnAboveOne32.tail)));
  }

  // The reciprocals of very large and of subnormal numbers are out of range; here only that of the
  // significand is taken.
  static F32x16 Second(F32x16 x, Lanes16& rest, Warnings& warnings) {
    const F32x16 m = Significand<kFromHalf>(x);
    const F32x16 r = RoundToFraction<kToNearestEven, 4>(ReciprocalEstimate(m));
    const F32x16 n = Exponent(x) - Exponent(r);
    const U32x16 entry = Bits(r) >> 18;
    const F32x16 y = Sum(Fms(m, r, 1.0f), Fma(n, kLn2Head32, Lookup(entry, kLnBelowOne32.head)),
                         Fma(n, kLn2Tail32, Lookup(entry, kLnBelowOne32.tail)));
    return Select(ZeroNegativeOrInfinite(x), LogOfSpecial(x, rest, warnings), y);
  }

 private:
  // ln(1 + u) + head + tail
  static NUVAQ_INLINE F32x16 Sum(F32x16 u, F32x16 head, F32x16 tail) {
    const F32x16 p = Horner(u, 0x1.9b4774p-3f, -0x1.00d6d4p-2f, 0x1.555508p-2f, -0x1.ffffcap-2f);
    const auto sum = OrderedSum(head, u);
    return sum.value + (Fma(u * u, p, tail) + sum.error);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsLn_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<LnMedium32f>(From(src), To(dst), n);
}
NuvStatus nuvsLn_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<LnHigh32f>(From(src), To(dst), n);
}
NuvStatus nuvsLn_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<LnLow32f>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
