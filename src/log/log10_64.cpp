// The decimal logarithm of binary64 arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "log/special.h"
#include "numbers/exact_sum.h"
#include "numbers/log_reduction.h"
#include "numbers/split_table.h"

namespace nuvaq {
namespace {

// -log10 c for the numbers c of the reduction; the heads are multiples of 2^-40.
constexpr SplitTable<double, 16> kLog10Table64 = {
#include "log/log10_table64.inc"
};
// One number for each c, for the methods that do not carry a head and a tail.
constexpr RoundedTable kRoundedLog10Table64(kLog10Table64);

constexpr double kLog10Of2 = 0x1.34413509f79ffp-2;
constexpr double kLog10E = 0x1.bcb7b1526e50ep-2;

// (log10(1 + u) - kLog10E u) / u^2
NUVAQ_INLINE F64x8 Log10Tail(F64x8 u) {
  return EstrinSum(u, u * u, 0x1.8c2d82848037p-5, -0x1.bd80d96029814p-5, 0x1.fc3f6f38b58a2p-5,
                   -0x1.287a63464dc8p-4, 0x1.63c62777f27d9p-4, -0x1.bcb7b153c06a3p-4,
                   0x1.287a7636f428cp-3, -0x1.bcb7b1526e4dbp-3);
}

// log10(1 + u) / u
NUVAQ_INLINE F64x8 MediumRatio(F64x8 u) { return Fma(Log10Tail(u), u, kLog10E); }
// Of degree 4, where MediumRatio has 8. Its constant term is fitted with the others and so is not
// quite kLog10E.
NUVAQ_INLINE F64x8 LowRatio(F64x8 u) {
  const F64x8 upper = Fma(u, 0x1.6435e178fb651p-4, -0x1.bd14c6bf32947p-4);
  const F64x8 lower = Fma(u, 0x1.287a6fb3f50d4p-3, -0x1.bcb7ae66a7f64p-3);
  return Fma(Fma(upper, u * u, lower), u, 0x1.bcb7b1527e69p-2);
}

// log10 x = n log10 2 - log10 c + u kRatio(u). With the ratio as a template argument, both
// accuracies share the reduction and the table.
template <F64x8 (*kRatio)(F64x8)>
struct Log10ByTable64f : LogOfPositive {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    rest = ZeroNegativeOrInfinite(x);
    const LogReduction<F64x8, 5> reduced(x);
    const F64x8 u = reduced.u, table = reduced.Entry(kRoundedLog10Table64.entry);
    // The small product joins the table's entry before the multiple of log10 2 does. Where n and
    // the entry are both 0, u kRatio(u) stands alone and keeps its relative accuracy.
    return Fma(reduced.N(), kLog10Of2, Fma(kRatio(u), u, table));
  }
};

struct Log10High64f : LogOfPositive {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    constexpr double kLog10Of2Head = 0x1.34413509fp-2;  // a multiple of 2^-38
    constexpr double kLog10Of2Tail = 0x1.e7fbcc47c4acdp-40;
    constexpr double kLog10ETail = 0x1.9a5fdaaf11825p-57;  // fitted with the polynomial

    rest = ZeroNegativeOrInfinite(x);
    const LogReduction<F64x8, 5> reduced(x);
    const F64x8 u = reduced.u, n = reduced.N();
    // Both heads are multiples of 2^-40, and the sum stays below 2^9 in size, as 1074 log10 2 is
    // about 323. It thus needs at most 49 of the 53 bits.
    const F64x8 head = Fma(n, kLog10Of2Head, reduced.Entry(kLog10Table64.head));  // exact
    const F64x8 tail = Fma(n, kLog10Of2Tail, reduced.Entry(kLog10Table64.tail));
    const auto sum = OrderedFma(kLog10E, u, head);
    // kLog10ETail continues kLog10E, whose product with u is already in sum. The polynomial, the
    // tails and the error of that sum are small and are added up before they meet sum.value.
    return sum.value + Fma(u, Fma(Log10Tail(u), u, kLog10ETail), tail + sum.error);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsLog10_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Log10ByTable64f<MediumRatio>>(From(src), To(dst), n);
}
NuvStatus nuvsLog10_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Log10High64f>(From(src), To(dst), n);
}
NuvStatus nuvsLog10_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Log10ByTable64f<LowRatio>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
