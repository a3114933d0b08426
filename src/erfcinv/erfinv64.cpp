// The inverse error function of binary64 arrays.
#include "erfcinv/domains.h"
#include "erfcinv/knots64.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"

namespace nuvaq {
namespace {

// x sqrt(pi)/2 for |x| < 2^-35, the first term of the series. It is rounded once, even if it is
// subnormal, but may miss a near tie.
F64x8 ErfInvOfTiny(F64x8 x) {
  const auto leading17bits = [](F64x8 s) { return s * (0x1.8p36 + 1) + s * -0x1.8p36; };
  const F64x8 kHigh = 0x1.c5cp-1, kLow = -0x1.db92c4255618fp-19;
  const F64x8 s = x * 0x1p256, s_high = leading17bits(s);
  const F64x8 high = s_high * kHigh, low = (s - s_high) * kHigh + s * kLow;
  const F64x8 y = (WithFlags(high) + WithFlags(low)).lanes;

  // Beside a number whose last place is that of subnormal numbers, the sum is rounded as they are.
  const F64x8 big = WithSignOf(x, 0x1p-766), y_high = leading17bits(y + big);
  const F64x8 sum = y_high + (low + (high - (y_high - big)));
  return Select(Abs(y) < 0x1p-766, AsFloat(Bits(sum) & ~kExponentBits64), y * 0x1p-256);
}

struct ErfInvEnds64f {
  static F64x8 Second(F64x8 x, Lanes8& rest, Warnings& warnings) {
    rest = 0;
    const Lanes8 tiny = Abs(x) < 0x1p-35;
    const F64x8 within = Select(tiny, ErfInvOfTiny(Select(tiny, x, 0.0)), x + x);
    return ErfInvWithEnds(x, within, F64x8(__builtin_nan("")), warnings);
  }
};

template <int kFractionBits>
NUVAQ_INLINE Knots64 KnotOfErfInv(F64x8 x, Lanes8& rest) {
  const F64x8 a = Abs(x);
  const Lanes8 upper = F64x8(0.5) <= a;
  rest = NotLess(a, 1.0) | ((a < 0x1p-35) & AnyBit(Bits(a), ~uint64_t{0}));
  const F64x8 z = Max(Select(upper, 1.0 - a, a), 0x1p-53);
  return Knots64::Beside<kFractionBits>(z, upper, ~upper);
}

// Zeros too are below the first knot.
NUVAQ_INLINE F64x8 WithZeros(F64x8 x, F64x8 y) {
  return WithSignOf(x, Select(Abs(x) < 0x1p-35, 0.0, y));
}

struct ErfInvMedium64f : ErfInvEnds64f {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    const Knots64 knot = KnotOfErfInv<6>(x, rest);
    const F64x8 t = knot.Value(), h = knot.distance * knot.Slope();
    return WithZeros(x, Fma(AfterKnot<7>(kErfInvSeries64f, t, h), h, t));
  }
};

struct ErfInvHigh64f : ErfInvEnds64f {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    const Knots64 knot = KnotOfErfInv<7>(x, rest);
    const F64x8 t = knot.High(), h = knot.distance * knot.Slope();
    return WithZeros(x, Fma(AfterKnot<7>(kErfInvSeries64f, t, h), h, knot.Low()) + t);
  }
};

// x times a cubic in 1 - |x|, counted from the middle of its piece.
constexpr double kLowRows[][4] = {
#include "erfcinv/erfinv_low64.inc"
};
struct ErfInvLow64f : ErfInvEnds64f {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    const F64x8 a = Abs(x), u = 1.0 - Min(a, 1 - 0x1p-53);
    rest = F64x8(1.0) <= a;
    const U64x8 piece = Bits(u) >> 48;
    const F64x8 middle = AsFloat(piece << 48 | 0x0000800000000000);
    const Columns64 c = TableRows(kLowRows, piece - 0x3ca0);
    return Horner(u - middle, c.c3, c.c2, c.c1, c.c0) * x;
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsErfInv_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ErfInvMedium64f>(From(src), To(dst), n);
}
NuvStatus nuvsErfInv_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ErfInvHigh64f>(From(src), To(dst), n);
}
NuvStatus nuvsErfInv_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ErfInvLow64f>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
