// The inverse hyperbolic cosine and sine of real arrays: the logarithm of x + sqrt(x^2 - 1) and of
// x + sqrt(x^2 + 1), but a short series where that is close to 0.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "invhyper/formats.h"
#include "numbers/exact_sum.h"
#include "numbers/vector.h"

namespace nuvaq {
namespace {

// --- numbers ------------------------------------------------------------------------------------

// RootTail is ((1 - e)^(-1/2) - 1) / e for |e| < 2^-13. It corrects a root from the processor's
// estimate, to 2^-40 of it, 2^-27, 2^-67 and 2^-54.
//
// Series is asinh(s) / s - 1 for small z = s^2, right but for 2^-29, 2^-56, 2^-55 and 2^-37. It
// gives asinh s for s below kSmallSinh, and acosh x for z = x^2 - 1 below kSmallSquare.
struct Numbers32f : Binary32 {
  // The thresholds belong together: kSmallSquare is kSmallSinh squared, 2^-12 = (2^-6)^2, so both
  // functions leave the series at the same s. Below kHuge = 2^63 the square stays below 2^126 and
  // cannot overflow.
  static constexpr float kSmallSquare = 0x1p-12f, kSmallSinh = 0x1p-6f, kHuge = 0x1p63f;

  static NUVAQ_INLINE F32x16 RootTail(F32x16 e) { return Fma(e, 0.375f, 0.5f); }
  static NUVAQ_INLINE F32x16 Series(F32x16 z) { return z * -0x1.554bbcp-3f; }
};
struct LowNumbers32f : Numbers32f {
  static NUVAQ_INLINE F32x16 RootTail(F32x16) { return 0.5f; }
};

struct Numbers64f : Binary64 {
  static constexpr double kSmallSquare = 0x1p-16, kSmallSinh = 0x1p-8, kHuge = 0x1p511;

  static NUVAQ_INLINE F64x8 RootTail(F64x8 e) {
    return Horner(e, 0x1.1800001943612p-2, 0x1.40000013bp-2, 0.375, 0.5);
  }
  static NUVAQ_INLINE F64x8 Series(F64x8 z) {
    return Fma(z, 0x1.333220eaf02e7p-4, -0x1.5555555521e7ep-3) * z;
  }
};
struct HighNumbers64f : Numbers64f {
  // 1.4140625 / 64 squared is just below 2^-11. This wider range goes with the third term in
  // Series.
  static constexpr double kSmallSquare = 0x1p-11, kSmallSinh = 0x1.6ap-6;

  static NUVAQ_INLINE F64x8 Series(F64x8 z) {
    return Horner(z, -0x1.6d78aac4ca025p-5, 0x1.333330c569eeap-4, -0x1.555555554d8fdp-3) * z;
  }
};
struct LowNumbers64f : Numbers64f {
  static NUVAQ_INLINE F64x8 RootTail(F64x8 e) {
    return Horner(e, 0x1.40000017ap-2, 0x1.800000118p-2, 0.5);
  }
  static NUVAQ_INLINE F64x8 Series(F64x8 z) {
    return Fma(z, 0x1.3221cae352644p-4, -0x1.55552221bc89dp-3) * z;
  }
};

// --- accuracies ---------------------------------------------------------------------------------

// A result in one part, where others have an error, too.
template <class Vector>
struct Rounded {
  // It has no `error` member, and Medium's Root tells by that whether there is one to carry.
  Vector value;
};

// The root, and its sum with x, keep what their roundings lose.
template <class Numbers>
struct Medium : Numbers {
  using Vector = typename Numbers::Vector;
  using Parts = WithError<Vector>;

  // Rounds once: x^2 rounded before the subtraction would lose the low digits when x is close to
  // 1.
  static NUVAQ_INLINE Rounded<Vector> SquareLess1(Vector x) { return {Fms(x, x, Vector(1))}; }
  // Either of 1 and x^2 may be the larger, so they are ordered before the sum's rounding error is
  // taken; Fms adds what `square` itself lacks of x^2.
  static NUVAQ_INLINE Parts SquarePlus1(Vector square, Vector x) {
    const Vector sum = square + Vector(1);
    const Vector larger = Max(Vector(1), square), smaller = Min(Vector(1), square);
    return {sum, (smaller - (sum - larger)) + Fms(x, x, square)};
  }

  // With r near 1 / sqrt(z), root = z r and e = 1 - z r^2, sqrt(z) is root (1 - e)^(-1/2) = root +
  // root e RootTail(e). For z = 4 and r = 0.50002, root is 2.00008 and e -0.00008, and the
  // correction of -0.00008 gives 2.
  static NUVAQ_INLINE Parts Root(auto z) {
    const Vector r = RsqrtEstimate(z.value);
    Parts root = ExactProduct(z.value, r);
    if constexpr (requires { z.error; }) root.error = Fma(r, z.error, root.error);
    const Vector e = Fnma(root.error, r, Fnma(root.value, r, Vector(1)));
    return {root.value, Fma(root.value * e, Numbers::RootTail(e), root.error)};
  }
  // acosh x is asinh(sqrt(x^2 - 1)), so the root is the s of Series.
  static NUVAQ_INLINE Vector AsinhOfRoot(Vector z, Parts root) {
    const Vector s = root.value + root.error;
    return Fma(Numbers::Series(z), s, s);
  }
  // Sum wants its larger term first: sqrt(x^2 - 1) is below x, while in RootPlus sqrt(a^2 + 1) is
  // above a.
  static NUVAQ_INLINE Parts PlusRoot(Vector x, Parts root) {
    return Sum(x, root.value, root.error);
  }
  static NUVAQ_INLINE Parts RootPlus(Parts z, Vector a) {
    const Parts root = Root(z);
    return Sum(root.value, a, root.error);
  }

  // With a short reciprocal c of y, and its exponent.
  static NUVAQ_INLINE Vector Ln(Parts y, Vector c, Vector n) {
    // With c y = 1 + u, ln y is ln(1 + u) - ln c. n ln2 is subtracted because n is the exponent of
    // c, not of y: were c exactly 1/8 for y = 8, u would be 0 and n -3, and the result 3 ln2 =
    // 2.0794.
    const Vector u = Fma(c, y.error, Fms(c, y.value, Vector(1)));
    const Vector head = Fnma(n, Numbers::kLn2Head, Numbers::Entry(c, Numbers::kTable.head));
    const Vector tail = Fnma(n, Numbers::kLn2Tail, Numbers::Entry(c, Numbers::kTable.tail));
    return head + (Fma(Square(u), Numbers::LnTail(u), tail) + u);
  }

 private:
  static NUVAQ_INLINE Parts Sum(Vector larger, Vector smaller, Vector rest) {
    const Parts first = OrderedSum(larger, smaller), second = OrderedSum(first.value, rest);
    return {second.value, second.error + first.error};
  }
};

// So do x^2 - 1 and the logarithm's sum.
template <class Numbers>
struct High : Medium<Numbers> {
  using typename Medium<Numbers>::Vector;
  using typename Medium<Numbers>::Parts;

  // The square and the difference both keep their errors. The last sum moves these into the value
  // as far as they fit, since near x = 1 the difference is no longer large against them.
  static NUVAQ_INLINE Parts SquareLess1(Vector x) {
    const Parts square = ExactProduct(x, x), sum = OrderedSum(square.value, Vector(-1));
    return OrderedSum(sum.value, square.error + sum.error);
  }
  static NUVAQ_INLINE Vector AsinhOfRoot(Vector z, Parts root) {
    return Fma(Numbers::Series(z), root.value + root.error, root.error) + root.value;
  }

  static NUVAQ_INLINE Vector Ln(Parts y, Vector c, Vector n) {
    const Vector u_head = Fms(c, y.value, Vector(1)), u = Fma(c, y.error, u_head);
    const Vector head = Fnma(n, Numbers::kLn2Head, Numbers::Entry(c, Numbers::kTable.head));
    // y.error enters here and not in u_head, which is added to `head` with the sum's error kept.
    // The u that includes it serves only the terms from the square on.
    const Vector tail =
        Fnma(n, Numbers::kLn2Tail, Fma(c, y.error, Numbers::Entry(c, Numbers::kTable.tail)));
    const Parts sum = OrderedSum(head, u_head);
    return sum.value + (Fma(Square(u), Numbers::LnTail(u), tail) + sum.error);
  }
};

template <class Numbers>
struct Low : Numbers {
  using Vector = typename Numbers::Vector;
  using Parts = Rounded<Vector>;

  static NUVAQ_INLINE Parts SquareLess1(Vector x) { return {Fms(x, x, Vector(1))}; }
  static NUVAQ_INLINE Parts SquarePlus1(Vector square, Vector) { return {square + Vector(1)}; }

  static NUVAQ_INLINE Parts Root(Parts z) { return RootPlus(z); }
  static NUVAQ_INLINE Vector AsinhOfRoot(Vector z, Parts root) {
    return Fma(Numbers::Series(z), root.value, root.value);
  }
  static NUVAQ_INLINE Parts PlusRoot(Vector x, Parts root) { return {x + root.value}; }
  // Without an `a` this is the root itself. With one, the correction is added to root + a, so the
  // corrected root is not rounded on its own first.
  static NUVAQ_INLINE Parts RootPlus(Parts z, auto... a) {
    const Vector r = RsqrtEstimate(z.value), root = z.value * r, e = Fnma(root, r, Vector(1));
    return {Fma(root * e, Numbers::RootTail(e), (root + ... + a))};
  }

  static NUVAQ_INLINE Vector Ln(Parts y, Vector c, Vector n) {
    const Vector u = Fms(c, y.value, Vector(1));
    const Vector head = Fnma(n, Numbers::kLn2, Numbers::Entry(c, Numbers::kRoundedTable.entry));
    return head + Fma(Square(u), Numbers::LowLnTail(u), u);
  }
};

// --- functions ----------------------------------------------------------------------------------

// The logarithm of a sum.
template <class Accuracy>
NUVAQ_INLINE auto Ln(typename Accuracy::Parts y) {
  const auto c = Accuracy::ShortReciprocal(y.value);
  return Accuracy::Ln(y, c, Exponent(c));
}
// ln 2x = ln(x/8) + 4 ln 2: the reciprocals of the largest x are not normal numbers.
template <class Accuracy>
NUVAQ_INLINE auto LnOfTwice(typename Accuracy::Vector x) {
  typename Accuracy::Parts y = {};
  y.value = x * 0.125f;
  const auto c = Accuracy::ShortReciprocal(y.value);
  // Ln subtracts n ln2, so 4 less in n adds the 4 ln2. From kHuge on, the 1 under the root is at
  // most 2^-126 of x^2 and does not show.
  return Accuracy::Ln(y, c, Exponent(c) - 4.0f);
}

template <class Accuracy>
struct Acosh {
  using Vector = typename Accuracy::Vector;

  static NUVAQ_INLINE Vector Compute(Vector x, auto& rest) {
    rest = ~IsCovered(x);
    const auto z = Accuracy::SquareLess1(x);
    const auto root = Accuracy::Root(z);
    // Both ways are computed and each lane picks one. In binary32 x = 1.0001 has z = 0.0002, below
    // 2^-12: s = 0.0141425 gives s (1 - z/6) = 0.0141420.
    return Select(z.value < Accuracy::kSmallSquare, Accuracy::AsinhOfRoot(z.value, root),
                  Ln<Accuracy>(Accuracy::PlusRoot(x, root)));
  }
  // In binary32 the question costs more than it saves.
  static NUVAQ_INLINE Lanes8 WorthCompute(F64x8 x) { return IsCovered(x); }

  static Vector Second(Vector x, auto& rest, Warnings& warnings) {
    const auto below = x < Vector(1);
    warnings.Add(nuvStatusDomain, below);
    // Lanes that Compute has done get other values here, 2 for example the logarithm of 2 kHuge,
    // so only those that were in `rest` may be taken.
    rest = 0;
    // Small numbers, whose products underflow, would be slow.
    const Vector y = Select(x == Vector(1), 0.0f, LnOfTwice<Accuracy>(Max(Accuracy::kHuge, x)));
    // A NaN is not below 1, so it gets no warning and passes through x + x. Minus infinity is,
    // which is why `below` decides last.
    return Select(below, Accuracy::kOutsideDomain, Select(NotFinite(x), x + x, y));
  }

 private:
  // 1 is left out because its root would start from the reciprocal root of 0, and a NaN because it
  // compares false; both go to Second.
  static NUVAQ_INLINE auto IsCovered(Vector x) { return (Vector(1) < x) & (x < Accuracy::kHuge); }
};

template <class Accuracy>
struct Asinh {
  using Vector = typename Accuracy::Vector;

  static NUVAQ_INLINE Vector Compute(Vector x, auto& rest) {
    rest = ~IsCovered(x);
    const Vector a = Abs(x), square = Square(x);
    const auto z = Accuracy::SquarePlus1(square, x);
    // The series takes a itself, not the root. WithSignOf brings back the sign, that of a zero
    // too.
    return WithSignOf(x, Select(a < Accuracy::kSmallSinh, Fma(Accuracy::Series(square), a, a),
                                Ln<Accuracy>(Accuracy::RootPlus(z, a))));
  }
  // In binary32 the question costs more than it saves.
  static NUVAQ_INLINE Lanes8 WorthCompute(F64x8 x) { return IsCovered(x); }

  // Gives no warnings, as asinh has a value for any number. Infinities, NaNs and |x| from kHuge on
  // are left to it.
  static Vector Second(Vector x, auto& rest) {
    rest = 0;
    return Select(NotFinite(x), x + x, WithSignOf(x, LnOfTwice<Accuracy>(Abs(x))));
  }

 private:
  static NUVAQ_INLINE auto IsCovered(Vector x) { return Abs(x) < Accuracy::kHuge; }
};

}  // namespace

namespace kernels {

NuvStatus nuvsAcosh_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Acosh<Medium<Numbers32f>>>(From(src), To(dst), n);
}
NuvStatus nuvsAcosh_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Acosh<High<Numbers32f>>>(From(src), To(dst), n);
}
NuvStatus nuvsAcosh_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Acosh<Low<LowNumbers32f>>>(From(src), To(dst), n);
}
NuvStatus nuvsAcosh_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Acosh<Medium<Numbers64f>>>(From(src), To(dst), n);
}
// Takes HighNumbers64f where A50 has Numbers64f, so the series serves up to a larger s here.
NuvStatus nuvsAcosh_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Acosh<High<HighNumbers64f>>>(From(src), To(dst), n);
}
NuvStatus nuvsAcosh_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Acosh<Low<LowNumbers64f>>>(From(src), To(dst), n);
}

// The asinh kernels pair the same accuracies and numbers as the acosh kernels with the same
// ending.
NuvStatus nuvsAsinh_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Asinh<Medium<Numbers32f>>>(From(src), To(dst), n);
}
NuvStatus nuvsAsinh_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Asinh<High<Numbers32f>>>(From(src), To(dst), n);
}
NuvStatus nuvsAsinh_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Asinh<Low<LowNumbers32f>>>(From(src), To(dst), n);
}
NuvStatus nuvsAsinh_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Asinh<Medium<Numbers64f>>>(From(src), To(dst), n);
}
NuvStatus nuvsAsinh_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Asinh<High<HighNumbers64f>>>(From(src), To(dst), n);
}
NuvStatus nuvsAsinh_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Asinh<Low<LowNumbers64f>>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
