// The inverse complementary error function of binary64 arrays, and the inverse of the normal
// distribution.
#include "erfcinv/domains.h"
#include "erfcinv/knots64.h"
#include "erfcinv/tail64.h"
#include "frame/catalogue.h"
#include "frame/kernel.h"

namespace nuvaq {
namespace {

// Both decrease from a knot on, so their steps h are negative.
struct ErfcInv64f : ErfcInvDomain {
  static NUVAQ_INLINE F64x8 Medium(const Knots64& knot) {
    // The slope is negated because erfcinv falls where erfinv rises. With that sign in h, the
    // series of erfinv serves here too.
    const F64x8 t = knot.Value(), h = knot.distance * -knot.Slope();
    return Fma(AfterKnot<6>(kErfInvSeries64f, t, h), h, t);
  }
  static NUVAQ_INLINE F64x8 High(const Knots64& knot) {
    const F64x8 t = knot.High(), h = knot.distance * -knot.Slope();
    // The small parts are summed first and t comes last, so the errors of the earlier roundings
    // are small beside the result.
    return Fma(AfterKnot<7>(kErfInvSeries64f, t, h), h, knot.Low()) + t;
  }
  static NUVAQ_INLINE F64x8Pair Tail(F64x8Pair erfcinv) { return erfcinv; }

  // Cubics for result / factor, but for 2^-27 of it.
  static constexpr uint64_t kFirstPiece = 0x3ca0;  // the leading bits of 2^-53
  // One row for each value of the leading 16 bits from 2^-53 to 1: 0x3ff0 - 0x3ca0 + 1 = 849. The
  // last row serves u = 1 alone.
  static constexpr double kLow[849][4] = {
#include "erfcinv/erfcinv_low64.inc"
  };
};

struct CdfNormInv64f : CdfNormInvDomain {
  static NUVAQ_INLINE F64x8 Medium(const Knots64& knot) {
    const F64x8 t = knot.Value(), h = 0.5 * knot.distance * -knot.Slope();
    const F64x8 kRootOf2 = 0x1.6a09e667f3bcdp+0;
    // Only t is multiplied by the root of 2. The series has to supply that factor for the rest,
    // and a 2 for the halved h.
    return Fma(kRootOf2, t, AfterKnot<6>(kCdfNormInvSeries64f, t, h) * h);
  }
  static NUVAQ_INLINE F64x8 High(const Knots64& knot) {
    const F64x8 t = knot.High(), h = 0.5 * knot.distance * -knot.Slope();
    const F64x8 after = AfterKnot<7>(kCdfNormInvSeries64f, t, h) * h;
    // The root of 2 in two parts, the first rounded down. Tail() splits the same number with the
    // first part rounded to nearest, hence the negative second part there.
    const F64x8 kRootOf2 = 0x1.6a09e667f3bccp+0, kRootOf2Low = 0x1.21165f626cdd5p-53;
    const auto high = ExactProduct(kRootOf2, t);
    // The product of the two low parts is left out.
    const F64x8 low = Fma(kRootOf2, knot.Low(), Fma(kRootOf2Low, t, high.error));
    return high.value + (after + low);
  }
  static NUVAQ_INLINE F64x8Pair Tail(F64x8Pair erfcinv) {
    return Times({0x1.6a09e667f3bcdp+0, -0x1.bdd3413b26456p-54}, erfcinv);
  }

  static constexpr uint64_t kFirstPiece = 0x3cb0;  // the leading bits of 2^-52
  // 0x3ff0 - 0x3cb0 + 1 = 833 rows.
  static constexpr double kLow[833][4] = {
#include "erfcinv/cdfnorminv_low64.inc"
  };
};

// In the tails and outside the domain all accuracies are alike.
template <class Function>
struct Ends64f {
  static F64x8 Second(F64x8 x, Lanes8& rest, Warnings& warnings) {
    Lanes8 tail = rest;
    // All lanes are settled here. Outside() then narrows `tail` to arguments strictly inside the
    // domain.
    rest = 0;
    const F64x8 y = Outside<Function>(x, tail, warnings);
    if (tail == 0) return y;

    // Lanes outside the tail get 2^-60, an argument ErfcInvTail64f can work on; their results are
    // dropped below.
    const F64x8 v = Function::Argument(x), u = Select(tail, Min(v, 2.0 - v), 0x1p-60);
    const F64x8Pair t = Function::Tail(ErfcInvTail64f(u));
    // In the other lanes this adds 0 to 0, which is exact and so raises no flag.
    const WithFlags high(Select(tail, t.value, 0.0)), low(Select(tail, t.error, 0.0));
    return Select(tail, WithSignOf(Function::Factor(v), (high + low).lanes), y);
  }
};

// From the knot beside u = min(v, 2 - v).
template <class Function, F64x8 (*kFromKnot)(const Knots64&)>
struct ByKnots64f : Ends64f<Function> {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    const F64x8 v = Function::Argument(x), u = Min(v, 2.0 - v);
    // The limit is 2^-35 for erfcinv and 2^-34 for the normal distribution, where u = 2x, so x =
    // 2^-35 in both. The negated comparison also catches NaNs, and arguments at the ends or
    // outside, for which u is 0 or negative.
    rest = NotLessEqual(0x1p-34 / Function::kEnd, u);
    const Lanes8 upper = F64x8(0.5) <= u;
    // From 1/2 on, 1 - u is exact and at least 2^-53 unless u = 1. The bound keeps z positive
    // there, and the result for that lane is replaced by 0 below.
    const F64x8 z = Max(Select(upper, 1.0 - u, u), 0x1p-53);
    const F64x8 y = kFromKnot(Knots64::Beside<7>(z, upper, upper));
    return WithSignOf(Function::Factor(v), Select(v == 1.0, 0.0, y));
  }
};

// A cubic in u = min(v, 2 - v) for each sixteenth of a binade, counted from its lower bound.
template <class Function>
struct Low64f : Ends64f<Function> {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    // NaNs fail both comparisons, stay here and come out through the factor.
    rest = (x < 0x1p-53) | (F64x8(Function::kEnd) <= x);
    const F64x8 v = Function::Argument(x), u = Min(v, 2.0 - v);
    const F64x8 kLeast = AsFloat(U64x8(Function::kFirstPiece << 48));
    // Lanes left to Second() look up a row too, so u is clamped to the table. The 16 bits are
    // sign, exponent and four bits of the fraction: u = 0.8 gives 0x3fe9, row 841 for erfcinv,
    // with the lower bound 0.78125.
    const U64x8 piece = Bits(Max(Min(u, 1.0), kLeast)) >> 48;
    const Columns64 c = TableRows(Function::kLow, piece - Function::kFirstPiece);
    // The factor gives the sign and makes the result exactly 0 at v = 1.
    return Horner(u - AsFloat(piece << 48), c.c3, c.c2, c.c1, c.c0) * Function::Factor(v);
  }
};

}  // namespace

namespace kernels {

// A50 and A53 share the choice of knots and differ in how they go on from one; A26 uses the
// cubics.
NuvStatus nuvsErfcInv_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ByKnots64f<ErfcInv64f, ErfcInv64f::Medium>>(From(src), To(dst), n);
}
NuvStatus nuvsErfcInv_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ByKnots64f<ErfcInv64f, ErfcInv64f::High>>(From(src), To(dst), n);
}
NuvStatus nuvsErfcInv_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Low64f<ErfcInv64f>>(From(src), To(dst), n);
}

NuvStatus nuvsCdfNormInv_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ByKnots64f<CdfNormInv64f, CdfNormInv64f::Medium>>(From(src), To(dst), n);
}
NuvStatus nuvsCdfNormInv_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<ByKnots64f<CdfNormInv64f, CdfNormInv64f::High>>(From(src), To(dst), n);
}
NuvStatus nuvsCdfNormInv_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Low64f<CdfNormInv64f>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
