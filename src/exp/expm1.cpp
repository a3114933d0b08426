// e^x - 1 of real arrays, as (2^k - 1) + 2^k (e^r - 1).
#include "exp/large_argument.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/exact_sum.h"
#include "numbers/steps_of_ln2.h"

namespace nuvaq {
namespace {

template <class Vector, int N>
NUVAQ_INLINE auto Reduce(Vector x) {
  const Vector kMinusOne = -45.0f;  // the result is -1 there and below
  return StepsOfLn2<Vector, N>::Nearest(Max(kMinusOne, x));
}

// Only the result of -0 lacks the argument's sign.
template <class Vector>
NUVAQ_INLINE Vector WithArgumentsSign(Vector x, Vector y) {
  // The OR can set the sign bit but not clear it. At x = -0 the sum ends in +0, and this turns it
  // into -0.
  return AsFloat(Bits(y) | Bits(WithSignOf(x, 0.0f)));
}

// `growth` is e^r - 1.
template <class Vector>
NUVAQ_INLINE Vector Expm1(Vector x, Vector power, Vector growth) {
  // For x = 1 and N = 32, k is 46/32, power 2.70851 and growth 0.0036074: 1.70851 + 0.00977 =
  // 1.71828.
  return WithArgumentsSign(x, Fma(power, growth, power - 1.0f));
}

// The same with what its roundings lose; q is (e^r - 1 - r) / r^2.
template <class Steps, class Vector>
NUVAQ_INLINE Vector AccurateExpm1(Vector x, const Steps& steps, Vector r, Vector q) {
  const Vector power = steps.Power(), lacking = steps.Lacking(), lost = steps.LostBy(r);
  // What is left of (1 + lacking) e^r after 1 and r: r^2 q, lacking, the part of r that Rest()
  // rounded away, and the product of r and lacking.
  const Vector small = Fma(r * r, q, Fma(r, lacking, lost + lacking));
  const auto base = ExactSum<Vector>(power, -1.0f);
  // Where k is not 0, |2^k - 1| is about twice |power r| or more, as 0.0424 against 0.0207 for k =
  // -1/16; where k is 0, base.value is 0.
  const auto sum = OrderedFma(power, r, base.value);
  // The corrections are added together first, so that the large sum.value meets a rounding once,
  // at the end.
  return WithArgumentsSign(x, sum.value + (Fma(power, small, base.error) + sum.error));
}

// The methods below differ in q, the polynomial with which r + r^2 q is e^r - 1 up to the given
// part of it, and in what they add to make up for rounded constants.

// From these limits on e^x - 1 rounds to e^x.
NUVAQ_INLINE Lanes16 IsLarge(F32x16 x) { return 0x1.5a92d6p+6f <= x; }
// The negative side needs no test, since Reduce clamps it. At 707.70 e^x is near 2^1021, so taking
// away 1 changes nothing and the second method can return e^x itself.
NUVAQ_INLINE Lanes8 IsLarge(F64x8 x) { return 0x1.61da04cbafe44p+9 <= x; }

struct Expm1Low32f : ExpOfLarge<ExpNearEnds32f> {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    rest = IsLarge(x);
    const auto steps = Reduce<F32x16, 32>(x);
    const F32x16 r = steps.RoughRest();
    // With |r| <= ln2 / 64 = 0.0108 the missing r^3 / 6 is at most 2e-5 of r, so a constant does
    // for q.
    const F32x16 q = 0x1.00029p-1f;  // 2^-15
    return Expm1(x, steps.Power(), Fma(r * r, q, r));
  }
};

struct Expm1Medium32f : ExpOfLarge<ExpNearEnds32f> {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    rest = IsLarge(x);
    const auto steps = Reduce<F32x16, 32>(x);
    const F32x16 r = steps.Rest();
    const F32x16 q = Fma(r, 0x1.5557e6p-3f, 0x1.0001ecp-1f);  // 2^-23
    // The largest term, r, is added after the smaller ones to keep their low bits.
    return Expm1(x, steps.Power(), Fma(r * r, q, steps.Lacking()) + r);
  }
};

struct Expm1High32f : ExpOfLarge<ExpNearEndsHigh32f> {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    rest = IsLarge(x);
    const auto steps = Reduce<F32x16, 16>(x);
    const F32x16 r = steps.Rest();
    const F32x16 q = Horner(r, 0x1.555d88p-5f, 0x1.555d88p-3f, 0.5f);  // 2^-27
    return AccurateExpm1(x, steps, r, q);
  }
};

struct Expm1Low64f : ExpOfLarge<ExpNearEnds64f> {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    rest = IsLarge(x);
    const auto steps = Reduce<F64x8, 16>(x);
    const F64x8 r = steps.RoughRest(), r2 = r * r;
    // The digits in c23 and its like are the powers of r in e^r, here with coefficients near 1/2
    // and 1/6. The pairs don't depend on each other and are joined by r2, which makes a shorter
    // chain of operations than Horner's.
    const F64x8 c23 = Fma(r, 0x1.55555541d276cp-3, 0x1.ffffffe5bc214p-2);
    const F64x8 c45 = Fma(r, 0x1.11168888fad6p-7, 0x1.555c2aaba6423p-5);
    const F64x8 q = Fma(r2, c45, c23);  // 2^-36
    return Expm1(x, steps.Power(), Fma(q, r2, r));
  }
};

struct Expm1Medium64f : ExpOfLarge<ExpNearEnds64f> {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    rest = IsLarge(x);
    const auto steps = Reduce<F64x8, 16>(x);
    const F64x8 r = steps.Rest(), r2 = r * r;
    const F64x8 c23 = Fma(r, 0x1.5555555555656p-3, 0x1.00000000000a2p-1);
    const F64x8 c45 = Fma(r, 0x1.1111110865214p-7, 0x1.5555554ad3d06p-5);
    const F64x8 c67 = Fma(r, 0x1.a020410303d8ap-13, 0x1.6c1c38e164a2fp-10);
    const F64x8 q = Fma(r2, Fma(r2, c67, c45), c23);  // 2^-52
    return Expm1(x, steps.Power(), Fma(r2, q, steps.Lacking()) + r);
  }
};

struct Expm1High64f : ExpOfLarge<ExpNearEnds64f> {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    rest = IsLarge(x);
    const auto steps = Reduce<F64x8, 16>(x);
    const F64x8 r = steps.Rest(), r2 = r * r;
    const F64x8 c34 = Fma(r, 0x1.555555555560ap-5, 0x1.55555555555f9p-3);
    const F64x8 c56 = Fma(r, 0x1.6c16c16304601p-10, 0x1.1111110a65711p-7);
    const F64x8 c78 = Fma(r, 0x1.a01f8f4be0bb2p-16, 0x1.a01f8f4b129c3p-13);
    const F64x8 q = Fma(Fma(Fma(r2, c78, c56), r2, c34), r, 0.5);  // 2^-60
    return AccurateExpm1(x, steps, r, q);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsExpm1_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Expm1Medium32f>(From(src), To(dst), n);
}
NuvStatus nuvsExpm1_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Expm1High32f>(From(src), To(dst), n);
}
NuvStatus nuvsExpm1_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Expm1Low32f>(From(src), To(dst), n);
}
NuvStatus nuvsExpm1_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Expm1Medium64f>(From(src), To(dst), n);
}
NuvStatus nuvsExpm1_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Expm1High64f>(From(src), To(dst), n);
}
NuvStatus nuvsExpm1_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Expm1Low64f>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
