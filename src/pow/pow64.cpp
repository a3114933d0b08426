// Powers of binary64 arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "pow/any_power.h"
#include "pow/fast_power.h"
#include "pow/positive_power.h"

namespace nuvaq {
namespace {

// Raises each element of one array to the power in the same place of another, as 2^(y log2 x), by
// three methods of rising accuracy. Each Compute splits x into an exponent, a table entry and a
// small u, sums log2 x, multiplies it by y into a pair and turns that into a step times a short
// series in r. The first method sums log2 x in plain arithmetic, the others also carry its low
// part. Lanes marked in rest are left to the shared Second.
struct PowLow64f {
  static constexpr RoundedTable<double, 16> kLog2Table{kLog2Table64};

  static NUVAQ_INLINE F64x8 Compute(F64x8 x, F64x8 y, Lanes8& rest) {
    const LogReduction<F64x8, 5> reduced(x);
    const F64x8 u = reduced.u;
    const F64x8 head = reduced.N() + reduced.Entry(kLog2Table.entry);
    // (log2(1 + u) - u / ln 2) / u^2, so that the logarithm is right but for 2^-43
    const F64x8 p = Horner(u * u, Fma(u, 0x1.a6d10104c2777p-3, -0x1.ed12fe625de19p-3),
                           Fma(u, 0x1.2776b43a8c495p-2, -0x1.71546c21a4d6p-2),
                           Fma(u, 0x1.ec709dc4a43c9p-2, -0x1.71547652e11ecp-1));
    // The polynomial leaves out u / ln 2, which joins head in a single rounding; the smaller u^2 p
    // is added last.
    const F64x8 log2 = Fma(u * u, p, Fma(u, 0x1.71547652b82f4p+0, head));

    const Exp2OfPair<F64x8, 16> power(Product(log2, y), rest);
    const F64x8 r = power.rest, step = power.Step();
    // 2^r but for 2^-28
    return power.Scale(
        Fma(step * r, Horner(r, 0x1.d0a9942a3d753p-5, 0x1.ebe2d518e7c49p-3, 0x1.62e444056bf23p-1),
            step));
  }
  static F64x8 Second(F64x8 x, F64x8 y, Lanes8& rest, Warnings& warnings) {
    return AnyPower<PositivePower64f>(x, y, rest, warnings);
  }
};

constexpr double kLog2E = Ln2<F64x8>::kInverse;

// (2^r - 1) / r, so that 2^r is right but for 2^-55.
NUVAQ_INLINE F64x8 Growth(F64x8 r) {
  // The six terms go in pairs, so that Horner steps by r * r: (c5 r + c4) r^4 + (c3 r + c2) r^2 +
  // (c1 r + c0). Callers form 2^r as 1 + r Growth(r).
  return Horner(r * r, Fma(r, 0x1.4a1d7f58c2d59p-13, 0x1.5d7472783d279p-10),
                Fma(r, 0x1.3b2ad1b14ebaap-7, 0x1.c6b08d4ad8eb9p-5),
                Fma(r, 0x1.ebfbdff84554dp-3, 0x1.62e42fefa398bp-1));
}

struct PowMedium64f : PowLow64f {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, F64x8 y, Lanes8& rest) {
    const LogReduction<F64x8, 6> reduced(x);
    const F64x8 u = reduced.u;
    const F64x8 head = reduced.N() + reduced.Entry(kLog2Table64.head);  // exact
    // The logarithm's terms but the first and the head of the second, for all of it but 2^-65.
    const auto square = ExactProduct(u, u);
    const F64x8 p = Horner(square.value, Fma(u, 0x1.48799f5374b96p-3, -0x1.717e59a559f5dp-3),
                           Fma(u, 0x1.a6175fca19d03p-3, -0x1.ec709bc8fb8dfp-3),
                           Fma(u, 0x1.2776c50f03272p-2, -0x1.71547652bc9eap-2),
                           Fma(u, 0x1.ec709dc3a03fcp-2, 0x1.36b5ddffe5b67p-57),
                           Fma(-kLog2E / 2, square.error, reduced.Entry(kLog2Table64.tail)));
    const auto linear = OrderedFma(kLog2E, u, head);
    const auto quadratic = OrderedFma(-kLog2E / 2, square.value, linear.value);
    const auto log2 = OrderedSum(quadratic.value, p);
    // The constant near 2^-56 extends the coefficient kLog2E below its last bit. With the errors
    // of the linear and quadratic steps it goes into the low part of the pair below.
    const F64x8 lost = Fma(0x1.777f3ee5e912fp-56, u, linear.error) + quadratic.error;

    const Exp2OfPair<F64x8, 16> power(Product({log2.value, log2.error + lost}, y), rest);
    const F64x8 r = power.rest, step = power.Step();
    return power.Scale(Fma(step * r, Growth(r), step));
  }
};

// The logarithm's first terms are c u - c u^2 with u half of the other methods' and c = 2/ln 2: the
// second comes from the first. With the others it is right but for 2^-68.
struct PowHigh64f : PowLow64f {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, F64x8 y, Lanes8& rest) {
    const LogReduction<F64x8, 6> reduced(x);
    // For reduced.u = 1/128, u is 1/256: linear is near 0.011271 and u * linear near 0.000044,
    // which leaves 0.011227, about log2(1 + 1/128).
    const F64x8 u = reduced.u * 0.5, u2 = u * u;
    const F64x8 head = reduced.N() + reduced.Entry(kLog2Table64.head);  // exact
    const F64x8 p = EstrinSum(u, u2, -0x1.27a394386376fp+7, 0x1.4873cf87141d1p+6,
                              -0x1.715473528efc1p+5, 0x1.a617607e55815p+4, -0x1.ec709dc3b71a1p+3,
                              0x1.2776c50effbdep+3, -0x1.71547652b82fcp+2, 0x1.ec709dc3a03fdp+1);
    const F64x8 tail = Horner(u, Fma(p, u2, Fma(-0x1.778d9c7190437p-55, u, 0x1.777df70b75d1p-55)),
                              reduced.Entry(kLog2Table64.tail));

    const F64x8 sum = Fma(2 * kLog2E, u, head), linear = sum - head;
    const F64x8 linear_lost = Fms(2 * kLog2E, u, linear);
    const F64x8 next_sum = Fnma(u, linear, sum);
    // The two terms are exactly sum + linear_lost - u linear - u linear_lost. What next_sum, the
    // rounded sum - u linear, does not hold is gathered here, its own rounding error included.
    const F64x8 lost = Fnma(u, linear_lost, linear_lost) - Fms(linear, u, sum - next_sum);
    const auto log2 = OrderedSum(next_sum, tail + lost);

    const Exp2OfPair<F64x8, 16> power(NormalProduct(log2, y), rest);
    const F64x8 r = power.rest, step = power.Step();
    // Lacking() is added before the product with step, so it corrects step in proportion to its
    // size.
    return power.Scale(Fma(Fma(Growth(r), r, power.Lacking()), step, step));
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsPow_64f_A50(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n) {
  return RunKernel<PowMedium64f>(From(a, b), To(dst), n);
}
NuvStatus nuvsPow_64f_A53(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n) {
  return RunKernel<PowHigh64f>(From(a, b), To(dst), n);
}
NuvStatus nuvsPow_64f_A26(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n) {
  return RunKernel<PowLow64f>(From(a, b), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
