// The complementary error function and the normal distribution of binary32 arrays.
#include "erf/tails.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/table_rows.h"

namespace nuvaq {
namespace {

// From every second knot of the binary64 tables, as far as results go. In the end there are two
// rows of zeros.
template <class Tail>
class Areas32 {
 public:
  static constexpr int kCount = static_cast<int>(Tail::kLast32 * 64) + 1;

  constexpr Areas32() {
    for (int k = 0; k < kCount; ++k) {
      const ErfKnot& knot = Tail::kKnots[2 * k];
      const double area = knot.NearestValue() * 0x1p-64;
      const float nearest = area, height = knot.slope * 0x1p-64;
      const float down = nearest <= area ? nearest : Before(nearest);
      const double rest = (area - down) / height * 0x1p29;
      const double rounded_rest = rest + 0x1p52 - 0x1p52;
      row_[k][0] = nearest;
      row_[k][1] = height;
      row_[k][2] = down;
      row_[k][3] = rounded_rest * 0x1p-29;
    }
  }

  // The last two are the area again, in two parts: rounded down, and what that lacks, over the
  // height and as a multiple of 2^-29.
  struct Row {
    F32x16 area, height, down, rest;
  };
  NUVAQ_INLINE Row operator[](U32x16 knot) const {
    const auto [area, height, down, rest] = TableRows(row_, knot);
    return {area, height, down, rest};
  }

 private:
  static constexpr float Before(float x) {
    return std::bit_cast<float>(std::bit_cast<uint32_t>(x) - 1);
  }

  float row_[kCount + 2][4] = {};
};
template <class Tail>
constexpr Areas32<Tail> kAreas32;

template <class Tail>
struct Range32 {
  static constexpr float kLast = Tail::kLast32, kVanishes = kLast;
  static constexpr float kEnd = Areas32<Tail>::kCount / 64.0f;
  static constexpr float kUnscale = 0x1p-64f, kTiny = 0x1p-32f;
};

// I(u, v) but for 2^-23.
template <class Tail>
struct TailMedium32f : Range32<Tail> {
  static constexpr float kShifter = 0x1p17f;
  static NUVAQ_INLINE F32x16 Area(const TailStep<F32x16>& step) {
    const auto [d, w, u, knot] = step;
    const auto row = kAreas32<Tail>[knot];
    const F32x16 p0 = Horner(u, 0x1.114f94p-7f, -0x1.559e44p-5f, 0x1.55554cp-3f, -0x1.fffff8p-2f);
    const F32x16 p1 = Fma(u, 0x1.00b66cp-3f, -0x1.569db6p-3f);
    const F32x16 i = Fma(u, p0, p1 * (d * w));
    return Fnma(Fma(i, row.height, row.height), d, row.area);
  }
};

// But for 2^-28.
template <class Tail>
struct TailHigh32f : Range32<Tail> {
  static constexpr float kShifter = 0x1p17f;
  static NUVAQ_INLINE F32x16 Area(const TailStep<F32x16>& step) {
    const auto [d, w, u, knot] = step;
    const auto row = kAreas32<Tail>[knot];
    const F32x16 p0 = Horner(u, -0x1.6c5faep-10f, 0x1.114528p-7f, -0x1.55554ep-5f, 0x1.55555p-3f);
    const F32x16 p1 = Horner(u, -0x1.9a5d02p-5f, 0x1.0088cap-3f, -0x1.555516p-3f);
    const F32x16 i = Fma(Fms(p0, u * u, u * 0.5f), d, Fms(p1 * d * w, d, row.rest));
    return Descend(row.down, row.height, d, i);
  }
};
struct ErfcHigh32f : TailHigh32f<ErfcTail> {
  // The areas next to the last knot count as none.
  static constexpr float kVanishes = 0x1.414002p+3f;
};

// But for 2^-14, with every second knot.
struct CdfNormLow32f : Range32<NormalTail> {
  static constexpr float kShifter = 0x1p18f;
  static NUVAQ_INLINE F32x16 Area(const TailStep<F32x16>& step) {
    const auto [d, w, u, knot] = step;
    const auto row = kAreas32<NormalTail>[knot + knot];
    const F32x16 i = Horner(u, -0x1.56c28ep-5f, 0x1.569e06p-3f, -0x1.ffff16p-2f) * u;
    return Fnma(d, Fma(i, row.height, row.height), row.area);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsErfc_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<AreaBeyond<ErfcTail, TailMedium32f<ErfcTail>>>(From(src), To(dst), n);
}
NuvStatus nuvsErfc_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<AreaBeyond<ErfcTail, ErfcHigh32f>>(From(src), To(dst), n);
}

NuvStatus nuvsCdfNorm_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<AreaBeyond<NormalTail, TailMedium32f<NormalTail>>>(From(src), To(dst), n);
}
NuvStatus nuvsCdfNorm_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<AreaBeyond<NormalTail, TailHigh32f<NormalTail>>>(From(src), To(dst), n);
}
NuvStatus nuvsCdfNorm_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<AreaBeyond<NormalTail, CdfNormLow32f>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
