// Powers of binary32 arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "pow/any_power.h"
#include "pow/fast_power.h"
#include "pow/positive_power.h"

namespace nuvaq {
namespace {

// Compute is the fast method and names in `rest` the lanes it can't serve; Second answers those.
// The more accurate methods derive from this one to share Second and replace only Compute.
struct PowLow32f {
  static constexpr RoundedTable<float, 16> kLog2Table{kLog2Table32};

  static NUVAQ_INLINE F32x16 Compute(F32x16 x, F32x16 y, Lanes16& rest) {
    const LogReduction<F32x16, 5> reduced(x);
    const F32x16 u = reduced.u;
    // log2(1 + u) / u, but for 2^-24
    const F32x16 p = Horner(u, -0x1.71b13cp-2f, 0x1.ecbad2p-2f, -0x1.715472p-1f, 0x1.715476p+0f);
    const F32x16 log2 = FmaTowardZero(p, u, reduced.N() + reduced.Entry(kLog2Table.entry));

    // Sets `rest` where the product exceeds 125.5 or is a NaN. 2^127 is finite, yet its lane goes
    // to Second.
    const Exp2OfPair<F32x16, 16> power(Product(log2, y), rest);
    // The product is cut downward to sixteenths, so r runs from 0 to about 1/16. For 3.3 the cut
    // is at 3.25: step is 2^(4/16), r is 0.05, and Scale supplies 2^3.
    const F32x16 r = power.rest, step = power.Step();
    // 2^r but for 2^-18
    return power.Scale(Fma(step * r, Fma(r, 0x1.ec148p-3f, 0x1.62f98p-1f), step));
  }
  static F32x16 Second(F32x16 x, F32x16 y, Lanes16& rest, Warnings& warnings) {
    return AnyPower<PositivePower32f>(x, y, rest, warnings);
  }
};

// log2(1 + u) is u (kLog2E + kLog2ETail) - u^2 kLog2E/2 and these terms, u^5 first, but for 2^-33.
constexpr float kLog2E = Ln2<F32x16>::kInverse, kLog2ETail = 0x1.4ae198p-26f;
constexpr float kC5 = 0x1.278e0ap-2f, kC4 = -0x1.7167dap-2f, kC3 = 0x1.ec709ep-2f;

struct PowMedium32f : PowLow32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, F32x16 y, Lanes16& rest) {
    const LogReduction<F32x16, 6> reduced(x);
    const F32x16 u = reduced.u;
    // N is below 2^8 and the heads are multiples of 2^-16, which together fit the 24 digits.
    const F32x16 head = reduced.N() + reduced.Entry(kLog2Table32.head);  // exact
    // Everything but the leading term kLog2E u, with the table's tail as the constant term.
    const F32x16 p =
        Horner(u, kC5, kC4, kC3, -kLog2E / 2, kLog2ETail, reduced.Entry(kLog2Table32.tail));
    const auto linear = OrderedFma(kLog2E, u, head);
    const auto log2 = OrderedSum(linear.value, p);

    // Both errors are needed: the second sum starts from linear.value and knows nothing of what
    // the first one lost.
    const Exp2OfPair<F32x16, 16> power(NormalProduct({log2.value, log2.error + linear.error}, y),
                                       rest);
    const F32x16 r = power.rest, step = power.Step();
    // 2^r but for 2^-28
    return power.Scale(
        Fma(step * r, Horner(r, 0x1.d0a996p-5f, 0x1.ebe2d8p-3f, 0x1.62e444p-1f), step));
  }
};

// With the square of u, too, in two parts.
struct PowHigh32f : PowLow32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, F32x16 y, Lanes16& rest) {
    const LogReduction<F32x16, 6> reduced(x);
    const F32x16 u = reduced.u;
    const F32x16 head = reduced.N() + reduced.Entry(kLog2Table32.head);  // exact
    const auto square = ExactProduct(u, u);
    // The main part of the square's term is added on its own below, so its coefficient here is
    // only a correction near 2^-28. The constant term takes in the rounding error of u^2.
    const F32x16 p = Horner(u, kC5, kC4, kC3, -0x1.5d100ep-28f, kLog2ETail,
                            Fma(-kLog2E / 2, square.error, reduced.Entry(kLog2Table32.tail)));
    const auto linear = OrderedFma(kLog2E, u, head);
    // Follows the linear term, which is larger, and keeps its own error for the product.
    const auto quadratic = OrderedFma(-kLog2E / 2, square.value, linear.value);
    const auto log2 = OrderedSum(quadratic.value, p);

    const Exp2OfPair<F32x16, 32> power(
        NormalProduct({log2.value, log2.error + (linear.error + quadratic.error)}, y), rest);
    const F32x16 r = power.rest, step = power.Step();
    // 2^r - 1, but for 2^-31
    const F32x16 growth =
        Horner(r, 0x1.cba51cp-5f, 0x1.ebf5acp-3f, 0x1.62e432p-1f, power.Lacking());
    // Lacking() is the constant term of growth and so counts relative to step: what the table's
    // value lacks is added in this single last rounding.
    return power.Scale(Fma(step, growth, step));
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsPow_32f_A21(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n) {
  return RunKernel<PowMedium32f>(From(a, b), To(dst), n);
}
NuvStatus nuvsPow_32f_A24(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n) {
  return RunKernel<PowHigh32f>(From(a, b), To(dst), n);
}
// The logarithm is one rounded number here, and only its product with y has two parts.
NuvStatus nuvsPow_32f_A11(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n) {
  return RunKernel<PowLow32f>(From(a, b), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
