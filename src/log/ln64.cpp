// The natural logarithm of binary64 arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "log/special.h"
#include "numbers/constants.h"
#include "numbers/exact_sum.h"
#include "numbers/ln_table64.h"
#include "numbers/log_reduction.h"

namespace nuvaq {
namespace {

// (ln(1 + u) - u) / u^2, to 2^-30 of the logarithm and to 2^-51.
NUVAQ_INLINE F64x8 LowTail(F64x8 u) {
  // The coefficients go from that of u^4 down to the constant and lie close to the series' own
  // -1/6, 1/5, -1/4, 1/3 and -1/2.
  return Horner(u, -0x1.570fad80a4b64p-3, 0x1.9b53be7ead47dp-3, -0x1.ffff289b15435p-3,
                0x1.555502024aab1p-2, -0x1.00000006661efp-1);
}
NUVAQ_INLINE F64x8 MediumTail(F64x8 u) {
  return Horner(u, -0x1.9d45bafa806c9p-4, 0x1.cac8227f9f69ep-4, -0x1.fffc5826cf903p-4,
                0x1.2490abaa89cdep-3, -0x1.5555562046f41p-3, 0x1.99999a2dfbb47p-3,
                -0x1.ffffffffdc42cp-3, 0x1.555555554c04ap-2, -0x1.0000000000007p-1);
}

// kTail is fixed at compile time, so one body serves two accuracies: ln x = N ln 2 + entry + (u +
// u^2 kTail(u)).
template <F64x8 (*kTail)(F64x8)>
struct LnByTable64f : LogOfPositive {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    rest = ZeroNegativeOrInfinite(x);
    const LogReduction<F64x8, 4> reduced(x);
    const F64x8 u = reduced.u;
    // ln 2 and the table entry have one part each here, so their own rounding stays in the result,
    // unlike in LnHigh64f.
    return Fma(reduced.N(), Ln2<F64x8>::kHigh, reduced.Entry(kRoundedLnTable64.entry)) +
           Fma(kTail(u), u * u, u);
  }
};

struct LnHigh64f : LogOfPositive {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    rest = ZeroNegativeOrInfinite(x);
    const LogReduction<F64x8, 4> reduced(x);
    const F64x8 u = reduced.u, n = reduced.N();
    const F64x8 p = Horner(u, 0x1.7811843796acap-4, -0x1.9d4d94c6a34bdp-4, 0x1.c718497bdd31fp-4,
                           -0x1.fffc466af551dp-4, 0x1.24924a36e51ffp-3, -0x1.55555626f41e5p-3,
                           0x1.9999999959ea2p-3, -0x1.ffffffffda662p-3, 0x1.555555555558p-2,
                           -0x1.0000000000008p-1);

    // This holds while kLn2Head64 and the head table leave enough low bits zero for n times the
    // one plus the other; new constants must keep that.
    const F64x8 head = Fma(n, kLn2Head64, reduced.Entry(kLnTable64.head));  // exact
    const F64x8 tail = Fma(n, kLn2Tail64, reduced.Entry(kLnTable64.tail));
    const auto sum = OrderedSum(head, u);
    // The small terms are added together first and meet sum.value last, so they are rounded at
    // their own small size, and sum.error returns what head + u lost.
    return sum.value + (Fma(u * u, p, sum.error) + tail);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsLn_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<LnByTable64f<MediumTail>>(From(src), To(dst), n);
}
NuvStatus nuvsLn_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<LnHigh64f>(From(src), To(dst), n);
}
NuvStatus nuvsLn_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<LnByTable64f<LowTail>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
