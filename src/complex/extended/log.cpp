// Natural logarithms of x and 1 + x in x87 extended precision: by a table, and near the zero of the
// logarithm by series whose leading terms are formed without an error.
#include "complex/extended/bits.h"
#include "complex/extended/extended.h"
#include "complex/extended/log_method.h"

namespace nuvaq {
namespace {

constexpr X87Extended kSignificandShifter = 0x1.8p32L;  // cuts a significand to 32 bits

// The series t - t^2/2 + t^3/3 - ... + a15 * t^15 of ln(1 + t). The first two coefficients are
// exact in short heads (-1/2 and kThirdHigh) and the tails a2 and a3.
struct LogSeries {
  X87Extended a2, a3, a4, a5, a6, a7, a8, a9, a10, a11, a12, a13, a14, a15;
};

constexpr X87Extended kThirdHigh = 0x1.554p-2L;

// For t from -2^-5 to 2^-4.
constexpr LogSeries kLnSeries = {
    -0x9f28ea2d2df7e646p-138L, 0xaaaaaaaaaaaaadc6p-77L,  -0xffffffffffffffeap-66L,
    0xccccccccccccc236p-66L,   -0xaaaaaaaaaaab8f55p-66L, 0x9249249249a4a0c4p-66L,
    -0xffffffffff0a3715p-67L,  0xe38e38ddbc1754f0p-67L,  -0xcccccc8103d7e06ep-67L,
    0xba2e9a1ce811d305p-67L,   -0xaaac2bce12338b18p-67L, 0x9d86222d7a648ac4p-67L,
    -0x9033450a5189d630p-67L,  0xda3eb73f2509bdb7p-68L,
};

// For |t| < 2^-4.
constexpr LogSeries kLog1pSeries = {
    -0xf3556bedf347381bp-134L, 0xaaaaaaaaaaaaae0bp-77L,  -0xfffffffffffffdc8p-66L,
    0xccccccccccccc4dbp-66L,   -0xaaaaaaaaaac29aa6p-66L, 0x92492492495e3d85p-66L,
    -0xffffffff1c24ee70p-67L,  0xe38e38e1eef728d6p-67L,  -0xcccccef9579ee1abp-67L,
    0xba2e8ed53dd41b7cp-67L,   -0xaaa7d30eb78f432ap-67L, 0x9d8655962e9bf835p-67L,
    -0x942cf1c706a18e69p-67L,  0x8a8d17883eebffaep-67L,
};

template <const LogSeries& a>
X87Extended SumLogSeries(X87Extended t) {
  const X87Extended t_high = Head(t, 0x1.8p52L);
  const X87Extended t_low = t - t_high;
  const X87Extended square_high = t_high * t_high;
  const X87Extended square_low = t * t_low + t_high * t_low;
  const X87Extended u = square_high + square_low;

  const X87Extended odd =
      (((((a.a15 * u + a.a13) * u + a.a11) * u + a.a9) * u + a.a7) * u + a.a5) * u + a.a3;
  const X87Extended even =
      (((((a.a14 * u + a.a12) * u + a.a10) * u + a.a8) * u + a.a6) * u + a.a4) * u + a.a2;
  const X87Extended tail = ((t * even + u * odd) + kThirdHigh * square_low) + -0.5L * t_low;
  const X87Extended head = kThirdHigh * square_high + -0.5L * t_high;

  // t + t * (head + tail); the two functions add the small terms in different orders
  const X87Extended rest =
      &a == &kLnSeries ? (head + tail) * t_low + tail * t_high : tail * t + head * t_low;
  const X87Extended sum = t_high + head * t_high;
  const X87Extended error = (t_high - sum) + head * t_high;
  return sum + ((rest + t_low) + error);
}

// ln(1 + t) for |t| < 2^-15, t != 0
X87Extended LnVeryNearOne(X87Extended t) {
  constexpr X87Extended kB3 = 0xaaaaaaaaaaac1552p-65L;
  constexpr X87Extended kB4 = -0xffffffffc004ae8ap-66L;
  constexpr X87Extended kB5 = 0xcccaccd25f7ef9aap-66L;
  const X87Extended w = t * t;
  return t + (w * (kB4 * w - 0.5L) + ((kB5 * w + kB3) * w) * t);
}

// ln of negative values, infinities and NaNs
X87Extended LnOfSpecial(X87Extended x, const X87Bits& bits) {
  if (!bits.Negative() || bits.IsNan()) return x;
  return x == 0 ? -kX87Infinity : kX87QuietNan;
}

// ln(1 + x) for infinities, NaNs and x <= -1
X87Extended Log1pOfSpecial(X87Extended x, const X87Bits& bits) {
  if (!bits.Negative() || bits.IsNan()) return x;
  return x == -1 ? -kX87Infinity : kX87QuietNan;
}

// ln(1 + x) for |x| < 2^-14. The smaller x, the fewer terms count.
X87Extended Log1pOfSmall(X87Extended x, int exponent) {
  if (exponent >= -25) {
    constexpr X87Extended kD2 = -0xffffffffffffffe5p-65L;
    constexpr X87Extended kD3 = 0xaaaaaaaaaaaaaa6fp-65L;
    constexpr X87Extended kD4 = -0x80000006aaaaaaa0p-65L;
    constexpr X87Extended kD5 = 0xccccccdccd38edd5p-66L;
    const X87Extended w = x * x;
    return x + ((kD4 * w + kD2) * x + (kD5 * w + kD3) * w) * x;
  }
  if (exponent >= -38) {
    constexpr X87Extended kE2 = -0x1.0000000000002p-1L;
    constexpr X87Extended kE3 = 0xaaaaaaaaaaaad111p-65L;
    return x + ((kE3 * x + kE2) * x) * x;
  }
  if (exponent >= -75) return x + (-0.5L * x) * x;
  return x;
}

}  // namespace

X87Extended ScalarLnExtended(X87Extended x) {
  const X87Bits bits = ToBits(x);
  const uint32_t key = bits.Key();
  if (key > 0x7fff7fff) [[unlikely]]
    return LnOfSpecial(x, bits);

  // from 0.96875 to 1.0625 the logarithm is small
  if (key >= 0x3ffef800 && key <= 0x3fff8800) {
    const X87Extended t = x - 1;
    if (key < 0x3ffeffff || key > 0x3fff8000) return SumLogSeries<kLnSeries>(t);
    return t == 0 ? 0 : LnVeryNearOne(t);
  }

  if (bits.sign_exponent == 0) [[unlikely]] {
    if (bits.significand == 0) return -kX87Infinity;
    const X87Bits scaled = ToBits(x * 0x1p75L);
    return LogOfSignificand(scaled.significand, scaled.Exponent() - 75, kSignificandShifter);
  }
  return LogOfSignificand(bits.significand, bits.Exponent(), kSignificandShifter);
}

X87Extended ScalarLog1pExtended(X87Extended x) {
  const X87Bits bits = ToBits(x);
  const uint32_t key = bits.Key();
  const int exponent = bits.Exponent();
  if (exponent == kX87Bias + 1 || key > 0xbfff7fff) [[unlikely]]
    return Log1pOfSpecial(x, bits);
  if (exponent < -14) return Log1pOfSmall(x, exponent);
  if (exponent < -4) return SumLogSeries<kLog1pSeries>(x);

  // Below -1/2 the sum 1 + x is exact, and from 2^74 on it is x.
  if (key >= (bits.Negative() ? 0xbffe8000 : 0x40498000)) {
    const X87Bits sum = ToBits(bits.Negative() ? x + 1 : x);
    return LogOfSignificand(sum.significand, sum.Exponent(), kSignificandShifter);
  }
  // Elsewhere the 1 joins the part of x where it fits.
  const bool large = exponent >= 32;
  const X87Extended x_high = Head(x, large ? 0x1.8p24L : 0x1.8p48L);
  const X87Extended x_low = x - x_high;
  return large ? LogOfSum(x_high, x_low + 1) : LogOfSum(x_high + 1, x_low);
}

}  // namespace nuvaq
