// The decimal logarithm of binary32 arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "log/log_tables32.h"
#include "log/pieces32.h"
#include "log/special.h"
#include "numbers/exact_sum.h"

namespace nuvaq {
namespace {

// The number of coefficients a piece, four here and three below, sets the degree: LogByPieces
// takes it from the size of the column array.
constexpr LogPieces32<4> kMediumPieces({
#include "log/log10_medium32.inc"
});
constexpr LogPieces32<3> kLowPieces({
#include "log/log10_low32.inc"
});
constexpr float kLog10Of2 = 0x1.344136p-2f;

// Marks in rest the lanes with zero, a negative number or infinity, which are left to the
// inherited Second. NaNs pass through the arithmetic.
struct Log10Medium32f : LogOfPositive {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    rest = ZeroNegativeOrInfinite(x);
    return LogByPieces<kMediumPieces>(x, kLog10Of2);
  }
};

struct Log10Low32f : LogOfPositive {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    rest = ZeroNegativeOrInfinite(x);
    return LogByPieces<kLowPieces>(x, kLog10Of2);
  }
};

struct Log10High32f : LogOfPositive {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    constexpr float kOf2Head = kLog10BelowOne32.head[0], kOf2Tail = kLog10BelowOne32.tail[0];
    constexpr float kLog10EHead = 0x1.bcb7b2p-2f, kLog10ETail = -0x1.71ba8p-27f;

    rest = ZeroNegativeOrInfinite(x);
    // x = m 2^(n+1) and m r = 1 + u
    const F32x16 m = Significand<kFromHalf>(x);
    // With r a multiple of 2^-5 and m one of 2^-24, m r is a multiple of 2^-29. As u stays below
    // 2^-5 in size, it fits 24 bits and is exact.
    const F32x16 r = RoundToFraction<kToNearestEven, 5>(ReciprocalEstimate(m));
    const F32x16 u = Fms(m, r, 1.0f);
    const F32x16 n = Exponent(x) - Exponent(r);
    // The top five fraction bits of r choose c = r/2, so r = 1 and r = 2 share entry 0. For x = 1,
    // m = 1/2, r = 2 and n = -1: the head is -kOf2Head + head[0] = 0.
    const U32x16 entry = Bits(r) >> 18;
    const F32x16 head = Fma(n, kOf2Head, Lookup(entry, kLog10BelowOne32.head));  // exact
    const F32x16 tail = Fma(n, kOf2Tail, Lookup(entry, kLog10BelowOne32.tail));

    // (log10(1 + u) - kLog10EHead u) / u, its lower terms first
    const F32x16 upper = Fma(u, -0x1.bcd3b6p-4f, 0x1.2885acp-3f);
    const F32x16 p = Fma(upper, u * u, Fma(u, -0x1.bcb7b2p-3f, kLog10ETail));
    const auto sum = OrderedFma(kLog10EHead, u, head);
    // The small terms are gathered first, so that sum.value meets them in one last rounding.
    return sum.value + (Fma(u, p, tail) + sum.error);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsLog10_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Log10Medium32f>(From(src), To(dst), n);
}
NuvStatus nuvsLog10_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Log10High32f>(From(src), To(dst), n);
}
NuvStatus nuvsLog10_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Log10Low32f>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
