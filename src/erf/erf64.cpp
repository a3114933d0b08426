// The error function of binary64 arrays. From the nearest knot k of a table it is
//   erf(k + d) = erf(k) + erf'(k) d I(k d, d^2),  I(t, v) = int_0^1 exp(-2 t s - v s^2) ds.
#include "erf/tails.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/table_rows.h"

namespace nuvaq {
namespace {

// erf(k) and exp(-k^2). What the first lacks is counted in 2^-61 of it.
constexpr ErfKnot kKnots[] = {
#include "erf/erf_knots.inc"
};
constexpr int kCount = std::size(kKnots);

// Rows of erf(k) and erf'(k), which but for its sign is that of erfc.
struct ErfRows {
  double row[kCount][2] = {};

  constexpr ErfRows() {
    for (int k = 0; k < kCount; ++k) {
      row[k][0] = kKnots[k].NearestValue();
      row[k][1] = ErfcTail::kKnots[k].slope * 0x1p-128;
    }
  }
};
constexpr ErfRows kErfRows;

// Rows of erf(k), what that lacks, and exp(-k^2), the last two times 2^32. For k = 0 to 3 they are
// those of k = 0.
struct ErfRowsWithRest {
  double row[kCount][4] = {};

  constexpr ErfRowsWithRest() {
    for (int k = 0; k < kCount; ++k) {
      const ErfKnot& knot = kKnots[k < kFirstKnot ? 0 : k];
      row[k][0] = knot.value;
      row[k][1] = knot.value * (FactorOfRest(knot) * 0x1p-52);
      row[k][2] = knot.slope * 0x1p32;
    }
  }

  static constexpr int kFirstKnot = 4;

 private:
  // Below the rest's nine bits there are, where its next ones would be, 23 of the value itself.
  // They are worth less than the last bit of the rest, and yet change a result now and then.
  static constexpr double FactorOfRest(const ErfKnot& knot) {
    const uint64_t value = std::bit_cast<uint64_t>(knot.value) - std::bit_cast<uint64_t>(0x1p-7);
    return knot.value == 0 ? 0 : knot.Rest() << 23 | value >> 32;
  }
};
constexpr ErfRowsWithRest kErfRowsWithRest;

// |x|, or the last knot, where erf has come to 1. In the sum with 2^45 the last places are the
// number of the nearest knot.
NUVAQ_INLINE F64x8 UpToLastKnot(F64x8 magnitude) { return Min(magnitude, (kCount - 1) / 128.0); }
constexpr double kShifter = 0x1p45;

// d^2, or d where x is so small that neither counts: squares of such numbers take time.
NUVAQ_INLINE F64x8 SquareUnlessTiny(F64x8 a, F64x8 d) {
  return TimesWhere(F64x8(0x1p-256) < a, d, d);
}

template <F64x8 (*kIntegral)(F64x8 t, F64x8 v)>
struct ErfByKnots64f {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x) {
    const F64x8 magnitude = Abs(x), a = UpToLastKnot(magnitude);
    const F64x8 shifted = a + kShifter, knot = shifted - kShifter, d = a - knot;
    const auto [erf, slope] = TablePairs(kErfRows.row[0], Bits(shifted));
    const F64x8 i = kIntegral(knot * d, SquareUnlessTiny(a, d));
    const F64x8 line = slope * Min(d, magnitude);  // that is d, or a NaN
    return WithSignOf(x, erf + Fma(i, line, line));
  }
};

// I(t, v) - 1, so well that erf is right but for 2^-34.
NUVAQ_INLINE F64x8 IntegralLow(F64x8 t, F64x8 v) {
  const F64x8 p0 = Fma(t, 0x1.55557bbbbdca6p-1, -0x1.0000180001429p+0);
  const F64x8 p1 = Fma(t, 0x1.0000400005666p-1, -0x1.5555c88892f64p-2);
  return Fma(p1, v, p0 * t);
}

// But for 2^-52.
NUVAQ_INLINE F64x8 IntegralMedium(F64x8 t, F64x8 v) {
  const F64x8 p0 = Horner(t, -0x1.6c16db05bdea5p-5, 0x1.1111235a363b1p-3, -0x1.55555555547f6p-2,
                          0x1.5555555554b0cp-1);
  const F64x8 p1 = Horner(t, 0x1.c71ca1c71eb57p-3, -0x1.9999c2be2dda8p-2, 0x1.fffffffffd4cdp-2);
  const F64x8 p2 = Fma(t, -0x1.5555800001b4fp-3, 0x1.9999e2be2f122p-4);
  const F64x8 q = Fma(t, p1, Fma(p2, v, -0x1.5555555555555p-2));
  return Fma(v, q, Fms(p0, t * t, t));
}

struct ErfHigh64f {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x) {
    const F64x8 magnitude = Abs(x), a = UpToLastKnot(magnitude), shifted = a + kShifter;
    const Columns64 row = TableRows(kErfRowsWithRest.row, Bits(shifted) & 0x3ff);
    constexpr double kFirst = (ErfRowsWithRest::kFirstKnot - 0.5) / 128;
    const F64x8 knot = Select(a < kFirst, 0.0, shifted - kShifter), d = a - knot;

    // 2/sqrt(pi) I(t, v) - 1, so well that erf is right but for 2^-60, and up to the first knot but
    // for 2^-56.
    const F64x8 t = knot * d, v = SquareUnlessTiny(a, d);
    const F64x8 p0 = Horner(t, -0x1.9ad4ac8de7654p-5, 0x1.341f806247cecp-3, -0x1.812746b036ad0p-2,
                            0x1.812746b036e4cp-1, -0x1.20dd750429b6dp+0, 0x1.06eba8214db69p-3);
    const F64x8 p1 = Horner(t, 0x1.00c4f4df93fe6p-2, -0x1.ce2f500d00e98p-2, 0x1.20dd75042830ep-1,
                            -0x1.812746b0379e7p-2);
    const F64x8 p2 = Horner(t, 0x1.4a21da72d2522p-3, -0x1.81277cd9c0edfp-3, 0x1.ce2f21a042be2p-4);
    const F64x8 p3 = Fma(v, 0x1.565bcd0e6a53fp-8, -0x1.b82ce31288b51p-6);
    const F64x8 i = Fma(Fma(Fma(p3, v, p2), v, p1), v, p0);

    const F64x8 line = row.c2 * Min(d, magnitude);
    return WithSignOf(x, Fma(Fma(line, i, row.c1) + line, 0x1p-32, row.c0));
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsErf_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ErfByKnots64f<IntegralMedium>>(From(src), To(dst), n);
}
NuvStatus nuvsErf_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ErfHigh64f>(From(src), To(dst), n);
}
NuvStatus nuvsErf_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ErfByKnots64f<IntegralLow>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
