// The complementary error function and the normal distribution of binary64 arrays.
#include "erf/tails.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/table_rows.h"

namespace nuvaq {
namespace {

// Rows of areas and heights, the last two of them zeros.
template <class Tail>
struct NearestAreas64 {
  // A knot number of kCount or kCount + 1 finds an area and a height of 0, from which TailLow64f
  // and TailMedium64f get an area of 0. The second row matters for steps of 1/64: with an odd
  // kCount, kEnd lies halfway between two of them, and the upper one doubled is kCount + 1.
  double row[Tail::kCount + 2][2] = {};

  constexpr NearestAreas64() {
    for (int k = 0; k < Tail::kCount; ++k) {
      row[k][0] = Tail::kKnots[k].NearestValue();
      row[k][1] = Tail::kKnots[k].slope;
    }
  }
};
template <class Tail>
constexpr NearestAreas64<Tail> kNearestAreas64;

// The same with nine bits more for each area, which take the place of the height's exponent: that
// is never less than the area's by more than 1, nor more than 6 larger.
template <class Tail>
class AreasWithRest64 {
 public:
  constexpr AreasWithRest64() {
    for (int k = 0; k < Tail::kCount + 2; ++k) {
      const ErfKnot knot = k < Tail::kCount ? Tail::kKnots[k] : ErfKnot();
      const uint64_t area = std::bit_cast<uint64_t>(knot.value);
      const uint64_t height = std::bit_cast<uint64_t>(knot.slope);
      row_[k][0] = area;
      // The height's exponent is kept as its difference from the area's. One binade more turns -1
      // to 6 into 0 to 7, which takes three bits; with the 52 of the fraction these are 55, and
      // the shift by nine fills the word. An area in [1, 2) and a height in [0.5, 1), for
      // instance, give 0 in the three bits. A larger difference would lose its top in the shift,
      // and a Rest() of more than nine bits would spill into the height.
      row_[k][1] = (height - (area & kExponentBits64) + kOneBinade) << 9 | knot.Rest();
    }
  }

  // `rest` is what the area lacks, over the height, so that it can be taken off the step from the
  // knot.
  struct Row {
    F64x8 area, height, rest;
  };
  NUVAQ_INLINE Row operator[](U64x8 knot) const {
    // The second column is loaded as a double only for its bits. As a number it means nothing
    // before it is unpacked.
    const Pairs64 pair = TablePairs(reinterpret_cast<const double*>(row_), knot);
    const U64x8 area = Bits(pair.c0), packed = Bits(pair.c1);
    // The nine bits r, put below the exponent of 2^-9, whose last place is 2^-61, read as 2^-9 + r
    // 2^-61. The subtraction is exact and leaves r 2^-61, which is below 2^-52.
    return {pair.c0, AsFloat((area & kExponentBits64) + (packed >> 9) - kOneBinade),
            AsFloat((packed & 0x1ff) | Bits(F64x8(0x1p-9))) - 0x1p-9};
  }

 private:
  static constexpr uint64_t kOneBinade = 0x0010000000000000;
  uint64_t row_[Tail::kCount + 2][2] = {};
};
template <class Tail>
constexpr AreasWithRest64<Tail> kAreasWithRest64;

template <class Tail>
struct Range64 {
  static constexpr double kLast = Tail::kLast64, kVanishes = Tail::kVanishes64;
  // The place of the first row of zeros, as knots are 1/128 apart.
  static constexpr double kEnd = Tail::kCount / 128.0;
  static constexpr double kUnscale = 0x1p-128, kTiny = 0x1p-128;
};

// I(u, v) but for 2^-28, with every second knot.
template <class Tail>
struct TailLow64f : Range64<Tail> {
  // Binary64 numbers from 2^46 on are 1/64 apart, those from 2^45 on 1/128, so the shifter has to
  // agree with how Area() turns a knot into a row.
  static constexpr double kShifter = 0x1p46;
  static NUVAQ_INLINE F64x8 Area(const TailStep<F64x8>& step) {
    const auto [d, w, u, knot] = step;
    // Knot 5, at 5/64, is row 10.
    const auto [area, height] = TablePairs(kNearestAreas64<Tail>.row[0], knot + knot);
    // The constants lie near those of the integral of exp(-us - vs^2/2) for s from 0 to 1, which
    // is 1 - u/2 + u^2/6 - u^3/24 ... - v/6 + uv/8 ... Here p0 has the powers from u^2 on, p1
    // those that go with v = d w, and i is the integral less 1.
    const F64x8 p0 =
        Horner(u, -0x1.a1fdd30652ea1p-16, 0x1.a1f05f5094fb6p-13, -0x1.6c15c3da087d4p-10,
               0x1.111066671a484p-7, -0x1.555555adc4ea0p-5, 0x1.555555933bc54p-3);
    const F64x8 p1 = Horner(u, 0x1.cbc5887df9127p-7, -0x1.9e0a0fbe743d2p-5, 0x1.fff6f976a22c5p-4,
                            -0x1.554ee2f28f34dp-3);
    const F64x8 i = Fma(u * u, p0, Fma(-0x1.ffffffffeb794p-2, u, p1 * (d * w)));
    const F64x8 line = height * d;
    // The area falls by line (1 + i). The fused operation adds the small part i line to line
    // without rounding 1 + i first.
    return area - Fma(i, line, line);
  }
};

// But for 2^-51.
template <class Tail>
struct TailMedium64f : Range64<Tail> {
  static constexpr double kShifter = 0x1p45;
  static NUVAQ_INLINE F64x8 Area(const TailStep<F64x8>& step) {
    const auto [d, w, u, knot] = step;
    const auto [area, height] = TablePairs(kNearestAreas64<Tail>.row[0], knot);
    const F64x8 p0 = Horner(u, -0x1.282c89a04c65fp-22, 0x1.72360bac04e70p-19,
                            -0x1.a019f4f234617p-16, 0x1.a019f5aeed25fp-13, -0x1.6c16c16d06420p-10,
                            0x1.11111111ab082p-7, -0x1.555555555548ap-5, 0x1.55555555554cfp-3);
    const F64x8 p1 = Horner(u, -0x1.441df86900a46p-14, 0x1.117abf1fea28cp-11, -0x1.8618412bc79ecp-9,
                            0x1.c71c4b73b20b6p-7, -0x1.9999999f3d838p-5, 0x1.0000000379730p-3);
    const F64x8 p2 = Horner(u, -0x1.56433674ba5c2p-9, 0x1.256e8e6045cdfp-7, -0x1.5554e249ff4a7p-6,
                            0x1.9998f9d0729dap-6);
    // This accuracy needs v^2 as well, whose constant in p2 is near 1/40.
    const F64x8 v = d * w, q = Fma(u, p1, Fma(p2, v, -0x1.5555555554addp-3));
    // Halving u is exact, so the first-order term brings no error of its own.
    const F64x8 i = Fma(u * u, p0, Fms(v, q, u * 0.5));
    const F64x8 line = height * d;
    return area - Fma(i, line, line);
  }
};

// But for 2^-57.
template <class Tail>
struct TailHigh64f : Range64<Tail> {
  static constexpr double kShifter = 0x1p45;
  static NUVAQ_INLINE F64x8 Area(const TailStep<F64x8>& step) {
    const auto [d, w, u, knot] = step;
    const auto [area, height, rest] = kAreasWithRest64<Tail>[knot];
    const F64x8 p0 = Horner(u, 0x1.aec468d02a083p-26, -0x1.282607c399dbfp-22, 0x1.71de30b781626p-19,
                            -0x1.a019f74e36970p-16, 0x1.a01a01a0f4f8cp-13, -0x1.6c16c16cc1d1dp-10,
                            0x1.111111111108fp-7, -0x1.55555555554d9p-5, 0x1.5555555555555p-3);
    const F64x8 p1 = Horner(u, 0x1.4d516d3db4588p-17, -0x1.44103d0fa9378p-14, 0x1.1110ffd4fa97fp-11,
                            -0x1.861848a3ac063p-9, 0x1.c71c71cb27ab6p-7, -0x1.9999999d359a6p-5,
                            0x1.ffffffffff778p-4);
    const F64x8 p2 = Horner(u, 0x1.30107685fc1efp-11, -0x1.561b8921c8bc7p-9, 0x1.24921081babf0p-7,
                            -0x1.55550d7299c73p-6, 0x1.999999b2e0d33p-6);
    const F64x8 p3 = Fma(u, 0x1.5766603986421p-9, -0x1.898a47706cfa8p-9);
    // One power of v more than in TailMedium64f: p3 begins near -1/336, the constant of v^3.
    const F64x8 v = d * w, q = Fma(u, p1, Fma(Fma(v, p3, p2), v, -0x1.5555555555019p-3));
    // Unlike in the other two kernels, i has the factor d already. The rest belongs to the area at
    // the knot and must not be scaled by d, so it joins the sum only after that product.
    const F64x8 i = Fma(Fms(u * u, p0, u * 0.5), d, Fms(q, v * d, rest));
    return Descend(area, height, d, i);
  }
};

}  // namespace

namespace kernels {

// The accuracies differ in the kernel alone: all three take their limits from Range64.
NuvStatus nuvsErfc_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<AreaBeyond<ErfcTail, TailMedium64f<ErfcTail>>>(From(src), To(dst), n);
}
NuvStatus nuvsErfc_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<AreaBeyond<ErfcTail, TailHigh64f<ErfcTail>>>(From(src), To(dst), n);
}
NuvStatus nuvsErfc_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<AreaBeyond<ErfcTail, TailLow64f<ErfcTail>>>(From(src), To(dst), n);
}

NuvStatus nuvsCdfNorm_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<AreaBeyond<NormalTail, TailMedium64f<NormalTail>>>(From(src), To(dst), n);
}
NuvStatus nuvsCdfNorm_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<AreaBeyond<NormalTail, TailHigh64f<NormalTail>>>(From(src), To(dst), n);
}
NuvStatus nuvsCdfNorm_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<AreaBeyond<NormalTail, TailLow64f<NormalTail>>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
