// The inverses of the error functions from the nearest knot of a table, with a Taylor series.
#ifndef NUVAQ_ERFCINV_KNOTS64_H_
#define NUVAQ_ERFCINV_KNOTS64_H_

#include "numbers/table_rows.h"
#include "numbers/vector.h"

namespace nuvaq {

// erfcinv(y) and exp(erfcinv(y)^2) at y = 2^-53 and on to 1/2, 128 knots a binade, and then at
// 1 - z for the same z from 1/2 back to 2^-53. Knots64 reads the rows.
inline constexpr uint64_t kErfcInvKnots64f[13313][2] = {
#include "erfcinv/knots.inc"
};

// For each lane a knot beside z, which lies between 2^-53 and 1/2, and the function there.
class Knots64 {
 public:
  // The knot is the next one below z, or above it in the lanes `up`; 2^kFractionBits of a binade
  // count. The function is erfinv in the lanes `erfinv`, erfcinv elsewhere.
  template <int kFractionBits>
  static NUVAQ_INLINE Knots64 Beside(F64x8 z, Lanes8 up, Lanes8 erfinv) {
    constexpr uint64_t kStep = uint64_t{1} << (52 - kFractionBits);
    const U64x8 bits = AddWhere(up, Bits(z), kStep - 1) & ~(kStep - 1);
    const U64x8 row = (bits - 0x3ca0000000000000) >> 45;
    const Pairs64 words =
        TablePairs<true>(reinterpret_cast<const double*>(kErfcInvKnots64f),
                         Bits(Select(erfinv, AsFloat(U64x8(13312) - row), AsFloat(row))));
    return {Abs(z - AsFloat(bits)), Bits(words.c0), Bits(words.c1)};
  }

  F64x8 distance;  // |z - knot|

  // The function's value, rounded.
  NUVAQ_INLINE F64x8 Value() const { return AsFloat(Bits(High()) + (slope_ >> 63)); }
  // The value with six bits more, as a sum of two that are not negative.
  NUVAQ_INLINE F64x8 High() const {
    return AsFloat((value_ & 0x03ffffffffffffff) + 0x3c9c000000000000);
  }
  NUVAQ_INLINE F64x8 Low() const {
    const F64x8 last_place = AsFloat(Bits(High()) & kExponentBits64) * 0x1p-52;
    return AsFloat((value_ & 0xfc00000000000000) >> 12 | Bits(last_place)) - last_place;
  }
  // exp(value^2)
  NUVAQ_INLINE F64x8 Slope() const { return Abs(AsFloat(slope_)); }

 private:
  NUVAQ_INLINE Knots64(F64x8 d, U64x8 value, U64x8 slope)
      : distance(d), value_(value), slope_(slope) {}
  U64x8 value_, slope_;
};

// The Taylor series about a knot, erfinv(x + d) = t + w1 h + w2 h^2 + ..., with t = erfinv(x) and
// h = d exp(t^2). Its coefficients are polynomials in t, here from the lowest power up: even ones
// and odd ones in turn.
struct KnotSeries64 {
  double w1[1], w2[1], w3[2], w4[2], w5[3], w6[3], w7[4];
};
inline constexpr KnotSeries64 kErfInvSeries64f = {
    {0x1.c5bf891b4ef6bp-1},
    {0x1.921fb54442d18p-1},
    {0x1.db29fb2fee5e4p-3, 0x1.db29fb2fee5e4p-1},
    {0x1.707719608a6d9p-1, 0x1.3bd3cc9be45dep+0},
    {0x1.053c2c0ab91c5p-3, 0x1.ad2bff36301c4p+0, 0x1.bfd4ddc93d552p+0},
    {0x1.5e06c2f4e585cp-1, 0x1.c13f1a78cde41p+1, 0x1.4abbce625be53p+1},
    {0x1.62847c47dda48p-4, 0x1.2f92b50110f12p+1, 0x1.bdf0398ecebc4p+2, 0x1.f6773d3f8eccep+1},
};
// That of sqrt(2) erfinv(2x), with h = d exp(t^2) as well.
inline constexpr KnotSeries64 kCdfNormInvSeries64f = {
    {0x1.40d931ff62706p+1},
    {0x1.1c5831add62e4p+2},
    {0x1.4ffddeaa22dc8p+1, 0x1.4ffddeaa22dc8p+3},
    {0x1.048b54d983d64p+4, 0x1.bea5b6072b262p+4},
    {0x1.71713082d9a2bp+2, 0x1.2f7867d932c5ap+6, 0x1.3caa2994ba8b7p+6},
    {0x1.ef0318f35c4e3p+5, 0x1.3daa4d7defa51p+8, 0x1.d3ba5c1c5f47ep+7},
    {0x1.f55d0d78fa712p+3, 0x1.ad513154f2ac8p+8, 0x1.3b5378186f266p+10, 0x1.634c058418482p+9},
};

template <int kTerms>
NUVAQ_INLINE F64x8 PowersOf(F64x8 x, const double (&from_lowest)[kTerms]) {
  F64x8 p = from_lowest[kTerms - 1];
#pragma GCC unroll 4
  for (int i = kTerms - 2; i >= 0; --i) p = Fma(p, x, from_lowest[i]);
  return p;
}

// w1 + w2 h + ... + wn h^(n - 1) with n = kDegree.
template <int kDegree>
NUVAQ_INLINE F64x8 AfterKnot(const KnotSeries64& k, F64x8 t, F64x8 h) {
  const F64x8 s = t * t;
  F64x8 p = t * PowersOf(s, k.w6);
  if constexpr (kDegree == 7) p = Fma(PowersOf(s, k.w7), h, p);
  return Horner(h, p, PowersOf(s, k.w5), t * PowersOf(s, k.w4), PowersOf(s, k.w3),
                t * F64x8(k.w2[0]), F64x8(k.w1[0]));
}

}  // namespace nuvaq

#endif  // NUVAQ_ERFCINV_KNOTS64_H_
