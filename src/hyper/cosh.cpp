// The hyperbolic cosine of real arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "hyper/half_powers.h"
#include "hyper/large_argument.h"

namespace nuvaq {
namespace {

struct Format32f {
  using Vector = F32x16;
  using Ln2 = SplitLn2<Vector>;
  static constexpr int kSteps = 32;
  // About 126 ln2. For whole k the exponent field of `down` is 126 - k: it reaches 0 here, and a
  // greater k would borrow from the sign bit.
  static constexpr float kLarge = 0x1.5d589cp+6f;

  // cosh r - 1 but for 2^-29 and sinh r but for 2^-40, for |r| <= ln2/64; z = r^2.
  static NUVAQ_INLINE F32x16 CoshLess1(F32x16 z) { return z * 0x1.00021ep-1f; }
  static NUVAQ_INLINE F32x16 Sinh(F32x16 r, F32x16 z) { return Fma(z * 0x1.55559ap-3f, r, r); }
};

struct Format64f {
  using Vector = F64x8;
  using Ln2 = SplitLn2<Vector>;
  static constexpr int kSteps = 16;
  // Just below 1021 ln2 = 707.703, so that `down`, 2^-k / 2, does not fall below 2^-1022, the
  // least normal number.
  static constexpr double kLarge = 0x1.61d9ap+9;

  // The same but for 2^-66 and 2^-71, for |r| <= ln2/32.
  static constexpr double kC2 = 0x1.0000000000004p-1, kC3 = 0x1.5555555555543p-3,
                          kC4 = 0x1.5555555484f37p-5, kC5 = 0x1.1111111286a0cp-7;
  static NUVAQ_INLINE F64x8 CoshLess1(F64x8 z) {
    return Horner(z, 0x1.6c183da08f116p-10, kC4, kC2) * z;
  }
  static NUVAQ_INLINE F64x8 Sinh(F64x8 r, F64x8 z) {
    return Fma(Horner(z, 0x1.a018d76da03dap-13, kC5, kC3) * z, r, r);
  }
};

// The lower accuracies have their own parts of ln2, whose first is a bit shorter.
struct MediumFormat64f : Format64f {
  // These two hide the inherited ones and must add up to ln2: kHigh lies above it, so kLow is
  // negative.
  struct Ln2 : Format64f::Ln2 {
    static constexpr double kHigh = 0x1.62e42fefcp-1;
    static constexpr double kLow = -0x1.c610ca86c3899p-37;
  };
};

// Without the highest terms: but for 2^-42 and 2^-51.
struct LowFormat64f : MediumFormat64f {
  static NUVAQ_INLINE F64x8 CoshLess1(F64x8 z) { return Horner(z, kC4, kC2) * z; }
  static NUVAQ_INLINE F64x8 Sinh(F64x8 r, F64x8 z) { return Fma(Horner(z, kC5, kC3) * z, r, r); }
};

// What the methods below share. Their Compute marks in `rest` the lanes from kLarge on, where its
// own value has no meaning, and Second gives these their results.
template <class Format>
struct CoshMethod {
  using Vector = typename Format::Vector;
  using Steps = StepsOfLn2<Vector, Format::kSteps, typename Format::Ln2>;
  using Powers = HalfPowers<Vector, Format::kSteps>;

  // Also true of a NaN, so that Second takes it.
  static NUVAQ_INLINE auto IsLarge(Vector x) { return NotLess(Abs(x), Format::kLarge); }
  static Vector Second(Vector x, auto& rest, Warnings& warnings) {
    return CoshOfLarge(x, rest, warnings);
  }
};

// Takes cosh r for 1 and sinh r for r, which leaves an error of about r^2 / 2, at most 2^-14. For
// x = 1, k is 46/32 and r 0.0036: 1.53886 + 0.0036 * 1.16965 = 1.54307, where cosh 1 is 1.54308.
struct CoshLow32f : CoshMethod<Format32f> {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const auto steps = Steps::Nearest(Abs(x));
    const Powers p(steps);
    rest = IsLarge(x);
    return Fma(steps.Rest(), p.up - p.down, p.up + p.down);
  }
};

template <class Format>
struct CoshMedium : CoshMethod<Format> {
  using Base = CoshMethod<Format>;

  static NUVAQ_INLINE auto Compute(auto x, auto& rest) {
    const auto steps = Base::Steps::Nearest(Abs(x));
    const typename Base::Powers p(steps);
    const auto r = steps.Rest(), z = r * r, cosh = p.up + p.down;
    rest = Base::IsLarge(x);
    // cosh(k ln2) cosh r is split into `cosh` and cosh (cosh r - 1), so errors of the short
    // polynomials touch only the small terms.
    return Fma(p.up - p.down, Format::Sinh(r, z), Fma(Format::CoshLess1(z), cosh, cosh));
  }
};

// With what the greatest power lacks, and that power itself added last.
template <class Format>
struct CoshHigh : CoshMethod<Format> {
  using Base = CoshMethod<Format>;

  static NUVAQ_INLINE auto Compute(auto x, auto& rest) {
    const auto steps = Base::Steps::Nearest(Abs(x));
    const typename Base::Powers p(steps);
    const auto r = steps.Rest(), z = r * r;
    const auto even = Fma(p.up + p.down, Format::CoshLess1(z), p.QuickRestOfUp());
    rest = Base::IsLarge(x);
    // `up` is at least `down`, so it goes in last and only that sum rounds at the result's size.
    // For x = 0 both are 1/2 and the other terms 0, which gives exactly 1.
    return (Fma(p.up - p.down, Format::Sinh(r, z), even) + p.down) + p.up;
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsCosh_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<CoshMedium<Format32f>>(From(src), To(dst), n);
}
NuvStatus nuvsCosh_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<CoshHigh<Format32f>>(From(src), To(dst), n);
}
NuvStatus nuvsCosh_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<CoshLow32f>(From(src), To(dst), n);
}
NuvStatus nuvsCosh_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<CoshMedium<MediumFormat64f>>(From(src), To(dst), n);
}
NuvStatus nuvsCosh_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<CoshHigh<Format64f>>(From(src), To(dst), n);
}
// Differs from the A50 method only in LowFormat64f's shorter polynomials: the steps, the parts of
// ln2 and the threshold are the same.
NuvStatus nuvsCosh_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<CoshMedium<LowFormat64f>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
