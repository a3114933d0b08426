// ln(1 + x) of binary64 arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "log/one_plus.h"
#include "numbers/constants.h"
#include "numbers/exact_sum.h"
#include "numbers/ln_table64.h"
#include "numbers/log_reduction.h"

namespace nuvaq {
namespace {

// (ln(1 + u) - u) / u^2; the second to 2^-31 of the logarithm.
NUVAQ_INLINE F64x8 LnTail(F64x8 u, F64x8 u2) {
  return EstrinSum(u, u2, 0x1.c81cd309d7c7p-4, -0x1.007357e93af62p-3, 0x1.249229cee81efp-3,
                   -0x1.55553fb28db06p-3, 0x1.9999999cc9f5cp-3, -0x1.00000000c05bdp-2,
                   0x1.5555555555466p-2, -0x1.fffffffffffc6p-2);
}
NUVAQ_INLINE F64x8 ShortLnTail(F64x8 u, F64x8 u2) {
  const F64x8 upper = Fma(u, 0x1.9a19ba80f61abp-3, -0x1.00355fda0c953p-2);
  const F64x8 lower = Fma(u, 0x1.55554de51032ap-2, -0x1.fffffca9c9fafp-2);
  return Fma(u2, upper, lower);
}

// Takes the logarithm of the rounded sum 1 + x, with what the rounding lost carried into u.
template <F64x8 (*kTail)(F64x8, F64x8)>
struct Log1pByTable64f : Log1pOfPositive {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    const OnePlus y(x);
    // The test is on the sum, as in Second: x = -1 gives 0 and x = -3 gives -2, and both are left
    // to Second.
    rest = ZeroNegativeOrInfinite(y.sum);
    const LogReduction<F64x8, 5> reduced(y.sum);
    // Scaled as the significand is, so that r times it can be added to u. For x = 2^-60 the sum is
    // 1 and lost is 2^-60: u becomes 2^-60, where the sum alone would give 0.
    const F64x8 lost = TimesPowerOfTwo(y.lost, -reduced.exponent);
    const F64x8 u = Fma(reduced.r, lost, reduced.u), u2 = u * u;
    const F64x8 ln = reduced.Entry(kRoundedLnTable64.entry) + Fma(u2, kTail(u, u2), u);
    // ln(1 + x) has the sign of x. This matters for x = -0, which the additions turn into +0.
    return WithSignOf(x, Fma(reduced.N(), Ln2<F64x8>::kHigh, ln));
  }
};

struct Log1pHigh64f : Log1pOfPositive {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    const OnePlus y(x);
    rest = ZeroNegativeOrInfinite(y.sum);
    const LogReduction<F64x8, 5> reduced(y.sum);
    const F64x8 n = reduced.N();
    const F64x8 lost = reduced.r * TimesPowerOfTwo(y.lost, -reduced.exponent);
    // What u loses in rounding goes to u_tail and joins the tail of the table's entry below.
    const auto [u, u_tail] = OrderedSum(reduced.u, lost);
    const F64x8 u2 = u * u;

    // The sum lies between 2^-53 and 2^1024, so n has at most eleven bits; its product with the 36
    // bits of kLn2Head64 fits in 53.
    const F64x8 head = Fma(n, kLn2Head64, reduced.Entry(kLnTable64.head));  // exact
    const F64x8 tail = Fma(n, kLn2Tail64, reduced.Entry(kLnTable64.tail) + u_tail);
    const auto sum = OrderedSum(head, u);
    // u itself is already in sum, with the exact factor 1, so the polynomial brings only the terms
    // from u^2 on.
    return WithSignOf(x, sum.value + (Fma(LnTail(u, u2), u2, sum.error) + tail));
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsLog1p_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Log1pByTable64f<LnTail>>(From(src), To(dst), n);
}
NuvStatus nuvsLog1p_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Log1pHigh64f>(From(src), To(dst), n);
}
// The reduction and table of the first kernel, with four coefficients in place of eight.
NuvStatus nuvsLog1p_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Log1pByTable64f<ShortLnTail>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
