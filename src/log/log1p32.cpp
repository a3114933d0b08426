// ln(1 + x) of binary32 arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "log/log_tables32.h"
#include "log/one_plus.h"
#include "numbers/constants.h"
#include "numbers/exact_sum.h"
#include "numbers/near_one32.h"

namespace nuvaq {
namespace {

// Short reciprocals r of the numbers 1 to 2 in steps of 1/64, and -ln r in two parts.
constexpr float kLog1pReciprocals[65][3] = {
#include "log/log1p_reciprocals32.inc"
};

// ln x for x from 2^127 on, where adding 1 changes nothing.
F32x16 LnOfLarge(F32x16 x) {
  constexpr float kLn2To127Head = 127 * kLn2Head32, kLn2To127Tail = 127 * kLn2Tail32;
  const F32x16 m = Significand(x);
  const U32x16 row = Bits(m + (0x1p17f + 1)) & 127;  // the nearest
  const auto column = [&](int i) { return Gather(&kLog1pReciprocals[0][i], row * 3); };
  const F32x16 r = column(0), ln_head = column(1), ln_tail = column(2);

  // m r = 1 + u in two parts
  const F32x16 m_head = (m + 0x1p13f) - 0x1p13f;
  const F32x16 u_head = Fms(r, m_head, 1.0f), u_tail = r * (m - m_head);
  const F32x16 u = u_head + u_tail;
  const F32x16 p = u * (u * Horner(u, 0x1.99999ap-3f, -0x1p-2f, 0x1.555556p-2f, -0x1p-1f));

  const auto table = OrderedSum(F32x16(kLn2To127Head), ln_head);
  const auto tail = OrderedSum((kLn2To127Tail + ln_tail) + table.error, u_tail);
  const auto sum = OrderedSum(table.value + u_head, tail.value);
  return sum.value + ((p + tail.error) + sum.error);
}

// For 1 + x = 2^n (1 + f) between the least normal number and 2^127, by a polynomial in f alone.
template <class Polynomial>
struct Log1pByPolynomial {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const OnePlus y(x);
    rest = uint32_t{0x7e7fffff} < Bits(y.sum) - 0x00800000;

    const auto [n, m, scale] = NearOne32(y.sum);
    const F32x16 f = (m - 1.0f) + y.lost * scale;
    return WithSignOf(x, Fma(n, Ln2<F32x16>::kHigh, Fma(Polynomial::Tail(f) * f, f, f)));
  }

  static F32x16 Second(F32x16 x, Lanes16& rest, Warnings& warnings) {
    const Lanes16 large = (0x1p127f <= x) & (x < __builtin_inff());
    const F32x16 y = LogOfSpecial(x + 1.0f, rest, warnings);
    return large == 0 ? y : Select(large, LnOfLarge(x), y);
  }
};

// (ln(1 + f) - f) / f^2
struct MediumTail {
  static NUVAQ_INLINE F32x16 Tail(F32x16 f) {
    return Horner(f, 0x1.1b09dap-3f, -0x1.35b3c6p-3f, 0x1.1f9624p-3f, -0x1.515a6ep-3f,
                  0x1.99c32p-3f, -0x1.000b1cp-2f, 0x1.555528p-2f, -0x1p-1f);
  }
};
struct LowTail {
  static NUVAQ_INLINE F32x16 Tail(F32x16 f) {
    return Horner(f, 0x1.c25266p-3f, -0x1.11d1fcp-2f, 0x1.54e2cp-2f, -0x1p-1f);
  }
};

// By a short reciprocal r of the significand of 1 + x, with whose product 1 + u comes in two parts.
struct Log1pHigh32f : Log1pOfPositive {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const OnePlus y(x);
    rest = ZeroNegativeOrInfinite(y.sum);
    const F32x16 m = Significand(y.sum), exponent = Exponent(y.sum);
    const F32x16 r = RoundToFraction<kToNearestEven, 6>(ReciprocalEstimate(m));
    const F32x16 n = (exponent - 1.0f) - Exponent(r);
    const auto [u, u_tail] = OrderedSum(Fms(r, m, 1.0f), r * TimesPowerOfTwo(y.lost, -exponent));

    const U32x16 entry = Bits(r) >> 18;
    const F32x16 head = Fma(n, kLn2Head32, Lookup(entry, kLnBelowOne32.head));  // exact
    const F32x16 tail = Fma(n, kLn2Tail32, Lookup(entry, kLnBelowOne32.tail) + u_tail);
    const F32x16 p = Horner(u, -0x1.00102p-2f, 0x1.55623cp-2f, -0x1p-1f);
    const auto sum = OrderedSum(head, u);
    return WithSignOf(x, sum.value + (Fma(u * u, p, tail) + sum.error));
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsLog1p_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Log1pByPolynomial<MediumTail>>(From(src), To(dst), n);
}
NuvStatus nuvsLog1p_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Log1pHigh32f>(From(src), To(dst), n);
}
NuvStatus nuvsLog1p_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Log1pByPolynomial<LowTail>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
