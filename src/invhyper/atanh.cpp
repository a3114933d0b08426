// The inverse hyperbolic tangent of real arrays: half of ln(1 + |x|) - ln(1 - |x|), found as one
// sum.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "invhyper/formats.h"
#include "numbers/exact_sum.h"
#include "numbers/vector.h"

namespace nuvaq {
namespace {

// With short numbers c and d near 1 / (1 + a) and 1 / (1 - a), c (1 + a) = 1 + u and
// d (1 - a) = 1 + v,
//
//   2 atanh a = ln(1 + u) - ln(1 + v) + ln(d / c)
template <class Format>
class Reduced {
 public:
  using Vector = typename Format::Vector;
  Vector u, v;

  explicit NUVAQ_INLINE Reduced(Vector a) {
    const auto reduce = [](Vector a, Vector & c, Vector & u) __attribute__((always_inline)) {
      const auto y = OrderedSum(Vector(1), a);
      c = Format::ShortReciprocal(y.value);
      u = Fma(c, y.error, Fms(c, y.value, Vector(1)));
    };
    reduce(a, c_, u);
    reduce(-a, d_, v);
  }

  // ln(d / c), with the precision of ln 2 and of the table.
  NUVAQ_INLINE Vector LnOfQuotient(Vector ln2, const auto& table) const {
    return Fma(Exponent(d_) - Exponent(c_), ln2,
               Format::Entry(c_, table) - Format::Entry(d_, table));
  }

 private:
  Vector c_, d_;
};

// --- accuracies ---------------------------------------------------------------------------------

// Ln: ln(1 + u) / u.
struct Medium32f : Binary32 {
  static constexpr SplitTable<float, 32> kTable = {
#include "invhyper/ln_coarse_table32.inc"
  };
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

template <class Numbers>
struct Low : Numbers {
  static NUVAQ_INLINE auto Twice(typename Numbers::Vector a) {
    const Reduced<Numbers> x(a);
    const auto ln = x.LnOfQuotient(Numbers::kLn2, Numbers::kRoundedTable.entry);
    return Fnma(x.v, Numbers::Ln(x.v), Fma(x.u, Numbers::Ln(x.u), ln));
  }
};

template <class Numbers>
struct Medium : Numbers {
  static NUVAQ_INLINE auto Twice(typename Numbers::Vector a) {
    const Reduced<Numbers> x(a);
    const auto head = x.LnOfQuotient(Numbers::kLn2Head, Numbers::kTable.head);  // exact
    const auto tail = x.LnOfQuotient(Numbers::kLn2Tail, Numbers::kTable.tail);
    return head + Fnma(x.v, Numbers::Ln(x.v), Fma(x.u, Numbers::Ln(x.u), tail));
  }
};

template <class Format>
struct High : Format {
  static NUVAQ_INLINE auto Twice(typename Format::Vector a) {
    const Reduced<Format> x(a);
    const auto head = x.LnOfQuotient(Format::kLn2Head, Format::kTable.head);  // exact
    const auto tail = x.LnOfQuotient(Format::kLn2Tail, Format::kTable.tail);
    const auto first = OrderedSum(head, x.u), sum = OrderedSum(first.value, -x.v);
    const auto low = Fma(Square(x.u), Format::LnTail(x.u), tail) +
                     Fnma(Square(x.v), Format::LnTail(x.v), first.error);
    return sum.value + (low + sum.error);
  }
};

template <class Accuracy>
struct Atanh {
  using Vector = typename Accuracy::Vector;

  static NUVAQ_INLINE Vector Compute(Vector x, auto& rest) {
    const Vector a = Abs(x);
    rest = NotLess(a, Vector(1));
    return Accuracy::Twice(a) * WithSignOf(x, Vector(0.5f));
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
