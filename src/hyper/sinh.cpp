// The hyperbolic sine of real arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "hyper/half_powers.h"
#include "hyper/large_argument.h"
#include "numbers/table_rows.h"

namespace nuvaq {
namespace {

template <class Vector, int N>
using Steps = StepsOfLn2<Vector, N, SplitLn2<Vector>>;

struct SinhOfAny {
  static auto Second(auto x, auto& rest, Warnings& warnings) {
    return SinhOfLarge(x, rest, warnings);
  }
};

// --- binary32, lower accuracies -----------------------------------------------------------------

NUVAQ_INLINE Lanes16 IsLarge(F32x16 a) { return NotLessEqual(a, 0x1.5d589cp+6f); }

// k is whole here, so both powers are exact and |r| reaches ln2/2. For x = 1, k is 1 and r
// 0.30685: `sinh` is 1 - 1/4, its cosine 1 + 1/4, and 0.75 cosh r + 1.25 sinh r = 1.1752.
struct SinhLow32f : SinhOfAny {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const F32x16 a = Abs(x);
    const auto steps = Steps<F32x16, 1>::Nearest(a);
    const HalfPowers<F32x16, 1> p(steps);
    const F32x16 r = steps.Rest(), z = r * r, sinh = p.up - p.down;
    rest = IsLarge(a);
    // sinh r / r but for 2^-13 and (cosh r - 1) / r^2 but for 2^-17
    const F32x16 odd = Fma(z, 0x1.599a5cp-3f, 0x1.fff792p-1f);
    const F32x16 even = Fma(z, 0x1.59472ap-5f, 0x1.fff65ep-2f);
    // For |x| below ln2/2, k and `sinh` are 0 and p.up + p.down is 1: what remains is odd r, which
    // keeps its relative accuracy for small x.
    return WithSignOf(x, Fma(Fma(even * sinh, r, odd * (p.up + p.down)), r, sinh));
  }
};

// sinh(b + r) from sinh b, cosh b, sinh r and cosh r - 1.
template <class Vector>
NUVAQ_INLINE Vector SinhOfSum(Vector sinh, Vector cosh, Vector sinh_r, Vector cosh_r_less_1) {
  // sinh b cosh r is split into sinh b and sinh b (cosh r - 1), so that the first can be added
  // last, after the small terms.
  return Fma(cosh, sinh_r, cosh_r_less_1 * sinh) + sinh;
}

struct SinhMedium32f : SinhOfAny {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x, Lanes16& rest) {
    const F32x16 a = Abs(x);
    const auto steps = Steps<F32x16, 1>::Nearest(a);
    const HalfPowers<F32x16, 1> p(steps);
    const F32x16 r = steps.Rest(), z = r * r;
    rest = IsLarge(a);
    // But for 2^-27 and 2^-33.
    const F32x16 sinh_r = Fma(Fma(z, 0x1.1228c2p-7f, 0x1.5554aep-3f) * z, r, r);
    const F32x16 cosh_r_less_1 = Horner(z, 0x1.6d5146p-10f, 0x1.5554e4p-5f, 0.5f) * z;
    return WithSignOf(x, SinhOfSum(p.up - p.down, p.up + p.down, sinh_r, cosh_r_less_1));
  }
};

// --- binary64, lower accuracies -----------------------------------------------------------------

// sinh(j ln2/128) and 2^(-j/128) / 2.
constexpr double kSinhSteps64f[128][2] = {
#include "hyper/sinh_steps64.inc"
};

struct SinhMedium64f : SinhOfAny {
  static NUVAQ_INLINE F64x8 Compute(F64x8 x, Lanes8& rest) {
    const F64x8 a = Abs(x);
    const auto steps = Steps<F64x8, 128>::Nearest(a);
    const F64x8 r = steps.Rest(), z = r * r;
    // Just below 1021 ln2, so that `down` stays a normal number. A NaN counts as not less and is
    // left to Second.
    rest = NotLess(a, 0x1.61d9ap+9);

    // With k = n + j/128, e^(k ln2) / 2 = 2^n sinh(j ln2/128) + 2^n half.
    const auto [sinh_j, half] = TablePairs(kSinhSteps64f[0], steps.Count() & 127);
    // Adding n to the exponent of `half` multiplies it by 2^n; subtracting it divides, which gives
    // e^(-k ln2) / 2.
    const U64x8 scale = steps.Count() >> 7 << 52;
    const F64x8 up = AsFloat(Bits(half) + scale), down = AsFloat(Bits(half) - scale);
    // Not by adding to the exponent's bits as above: sinh_j is 0 for j = 0, and its bits would
    // turn into another number.
    const F64x8 more = steps.Scale(sinh_j);

    // But for 2^-76 and 2^-65.
    const F64x8 sinh_r = Fma(Fma(z, 0x1.111115712f425p-7, 0x1.55555555554adp-3) * z, r, r);
    const F64x8 cosh_r_less_1 = Fma(z, 0x1.55555cf16d299p-5, 0x1.ffffffffffdbdp-2) * z;
    // sinh(k ln2) is more + (up - down). With n = 0 the two powers are equal and cancel exactly,
    // leaving the table's own sinh_j, where a difference of rounded exponentials would lose
    // digits. For k = 1.5 it is 0.70711 + (0.70711 - 0.17678) = 1.23744.
    return WithSignOf(x, SinhOfSum(more + (up - down), more + (up + down), sinh_r, cosh_r_less_1));
  }
};

// --- high accuracy ------------------------------------------------------------------------------

struct Format32f {
  using Vector = F32x16;
  static constexpr int kSteps = 32;
  static constexpr float kLarge = 0x1.5d58ap+6f;

  // cosh r - 1 but for 2^-24 and sinh r but for 2^-26 of it, for |r| <= 3 ln2/64; z = r^2.
  static NUVAQ_INLINE F32x16 CoshLess1(F32x16 z) { return z * 0x1.000088p-1f; }
  static NUVAQ_INLINE F32x16 Sinh(F32x16 r, F32x16 z) { return Fma(z * 0x1.55556ap-3f, r, r); }
};

struct Format64f {
  using Vector = F64x8;
  static constexpr int kSteps = 16;
  static constexpr double kLarge = 0x1.4ee34p+9;

  // The same but for 2^-65 and 2^-56, for |r| <= 3 ln2/32.
  static NUVAQ_INLINE F64x8 CoshLess1(F64x8 z) {
    return Horner(z, 0x1.a01ac1b806259p-16, 0x1.6c16c1902580bp-10, 0x1.5555555554b4cp-5, 0.5) * z;
  }
  static NUVAQ_INLINE F64x8 Sinh(F64x8 r, F64x8 z) {
    const F64x8 p = Horner(z, 0x1.a026d06015ec6p-13, 0x1.111110edc6edap-7, 0x1.5555555555ca6p-3);
    return Fma(p * z, r, r);
  }
};

// The first step is passed over: up to 1.5 steps k stays 0, `sinh` is 0, its cosine 1, and the
// result is sinh r alone. That is why the formats' polynomials must hold for |r| up to 1.5 steps,
// three times what the nearest step would leave.
template <class Format>
struct SinhHigh : SinhOfAny {
  using Vector = typename Format::Vector;

  static NUVAQ_INLINE Vector Compute(Vector x, auto& rest) {
    const Vector a = Abs(x);
    // The first step's powers would nearly cancel.
    const auto steps = Steps<Vector, Format::kSteps>::NearestButFirst(a);
    const HalfPowers<Vector, Format::kSteps> p(steps);
    const Vector r = steps.Rest(), z = r * r;
    rest = NotLess(a, Format::kLarge);

    // `lost` is what rounding added to `sinh`, which is up - down + lost. Taking it this way needs
    // up to be at least down, as it is for k >= 0.
    const Vector sinh = p.up - p.down, lost = p.down + (sinh - p.up);
    // What `sinh` lacks of the true sinh(k ln2): the rests of both powers and the rounding just
    // found, each with its sign.
    const Vector lacking = (p.RestOfUp() - lost) - p.RestOfDown();
    const Vector even = Fma(Format::CoshLess1(z), sinh, lacking);
    return WithSignOf(x, Fma(p.up + p.down, Format::Sinh(r, z), even) + sinh);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsSinh_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<SinhMedium32f>(From(src), To(dst), n);
}
NuvStatus nuvsSinh_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<SinhHigh<Format32f>>(From(src), To(dst), n);
}
NuvStatus nuvsSinh_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<SinhLow32f>(From(src), To(dst), n);
}
NuvStatus nuvsSinh_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<SinhMedium64f>(From(src), To(dst), n);
}
// The same method as the A24 one, but Format64f takes 16 steps instead of 32, and longer
// polynomials.
NuvStatus nuvsSinh_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<SinhHigh<Format64f>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
