// The inverse hyperbolic tangent of real arrays: half of ln(1 + |x|) - ln(1 - |x|), where the terms
// of both logarithms are subtracted one by one.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "invhyper/formats.h"
#include "numbers/exact_sum.h"
#include "numbers/vector.h"

namespace nuvaq {
namespace {

// A short number c near 1 / (1 + a), and u with c (1 + a) = 1 + u.
template <class Format>
struct Reduced {
  using Vector = typename Format::Vector;
  Vector c;
  Vector u;

  explicit NUVAQ_INLINE Reduced(Vector a) {
    const auto sum = OrderedSum(Vector(1), a);
    c = Format::ShortReciprocal(sum.value);
    u = Fma(c, sum.error, Fms(c, sum.value, Vector(1)));
  }

  // ln(other.c / c), with the precision of ln 2 and of the table.
  NUVAQ_INLINE Vector LnQuotient(Reduced other, Vector ln2, const auto& table) const {
    return Fma(Exponent(other.c) - Exponent(c), ln2,
               Format::Entry(c, table) - Format::Entry(other.c, table));
  }
};

// --- accuracies ---------------------------------------------------------------------------------

// Ln is ln(1 + u) / u but for 2^-28 of it, 2^-56, 2^-14 and 2^-31.
struct Medium32f : Binary32 {
  static constexpr const auto& kTable = kLnTable32<32, 12>;
  static NUVAQ_INLINE F32x16 Ln(F32x16 u) { return Fma(LnTail(u), u, 1.0f); }
};
struct Medium64f : Binary64 {
  static constexpr SplitTable<double, 16> kTable = {
#include "invhyper/ln_coarse_table64.inc"
  };
  static NUVAQ_INLINE F64x8 Ln(F64x8 u) {
    return Horner(u, 0x1.c81dd40d38142p-4, -0x1.0073cb82e8b7p-3, 0x1.2492298ffdae8p-3,
                  -0x1.55553f871e5c5p-3, 0x1.9999999cd394ap-3, -0x1.00000000c2a01p-2,
                  0x1.5555555555462p-2, -0x1.fffffffffffc5p-2, 1.0);
  }
};
struct Low32f : Binary32 {
  static NUVAQ_INLINE F32x16 Ln(F32x16 u) { return Fma(u, -0x1.00081p-1f, 0x1.0002bp+0f); }
};
struct Low64f : Binary64 {
  static NUVAQ_INLINE F64x8 Ln(F64x8 u) { return Fma(LowLnTail(u), u, 1.0); }
};

// Difference is ln(1 + a) - ln(1 - a), of these sums reduced.
template <class Numbers>
struct Low : Numbers {
  static NUVAQ_INLINE auto Difference(auto plus, auto minus) {
    const auto ln = plus.LnQuotient(minus, Numbers::kLn2, Numbers::kRoundedTable.entry);
    const auto u = plus.u, v = minus.u;
    return Fnma(v, Numbers::Ln(v), Fma(u, Numbers::Ln(u), ln));
  }
};

template <class Numbers>
struct Medium : Numbers {
  static NUVAQ_INLINE auto Difference(auto plus, auto minus) {
    const auto head = plus.LnQuotient(minus, Numbers::kLn2Head, Numbers::kTable.head);  // exact
    const auto tail = plus.LnQuotient(minus, Numbers::kLn2Tail, Numbers::kTable.tail);
    const auto u = plus.u, v = minus.u;
    return head + Fnma(v, Numbers::Ln(v), Fma(u, Numbers::Ln(u), tail));
  }
};

template <class Format>
struct High : Format {
  static NUVAQ_INLINE auto Difference(auto plus, auto minus) {
    const auto head = plus.LnQuotient(minus, Format::kLn2Head, Format::kTable.head);  // exact
    const auto tail = plus.LnQuotient(minus, Format::kLn2Tail, Format::kTable.tail);
    const auto u = plus.u, v = minus.u;
    const auto first = OrderedSum(head, u), sum = OrderedSum(first.value, -v);
    const auto rest =
        Fma(Square(u), Format::LnTail(u), tail) + Fnma(Square(v), Format::LnTail(v), first.error);
    return sum.value + (rest + sum.error);
  }
};

template <class Accuracy>
struct Atanh {
  using Vector = typename Accuracy::Vector;

  static NUVAQ_INLINE Vector Compute(Vector x, auto& rest) {
    const Vector a = Abs(x);
    rest = NotLess(a, Vector(1));
    const Vector twice = Accuracy::Difference(Reduced<Accuracy>(a), Reduced<Accuracy>(-a));
    // Products that underflow are slow, but for those that a sum follows: here with a zero.
    const auto sign = Bits(x) ^ Bits(a);
    return Fma(twice, AsFloat(sign | Bits(Vector(0.5f))), AsFloat(sign));
  }

  static Vector Second(Vector x, auto& rest, Warnings& warnings) {
    const auto pole = Abs(x) == Vector(1), nan = Unordered(x, x);
    warnings.Add(nuvStatusDomain, rest & ~nan);
    warnings.Add(nuvStatusSingularity, pole);
    rest = 0;
    return Select(pole, WithSignOf(x, Vector(__builtin_inff())),
                  Select(nan, x + x, Accuracy::kOutsideDomain));
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsAtanh_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Atanh<Medium<Medium32f>>>(From(src), To(dst), n);
}
NuvStatus nuvsAtanh_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Atanh<High<Binary32>>>(From(src), To(dst), n);
}
NuvStatus nuvsAtanh_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Atanh<Low<Low32f>>>(From(src), To(dst), n);
}
NuvStatus nuvsAtanh_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Atanh<Medium<Medium64f>>>(From(src), To(dst), n);
}
NuvStatus nuvsAtanh_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Atanh<High<Binary64>>>(From(src), To(dst), n);
}
NuvStatus nuvsAtanh_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Atanh<Low<Low64f>>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
