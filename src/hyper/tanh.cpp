// The hyperbolic tangent of real arrays.
#include <bit>
#include <cstddef>
#include <cstdint>
#include <type_traits>

#include "frame/catalogue.h"
#include "frame/kernel.h"

namespace nuvaq {
namespace {

// tanh |x| = c0 + c1 r + c2 r^2 + ... in each piece of the range, r being the distance from its
// center. Binades are cut into as many pieces each; the first one reaches down to zero, and in the
// last one the result is 1. c0 is the tanh of the center, rounded; its rest and the other
// coefficients are fitted to the piece, so they are near those of the series but not the same.
template <class Real, size_t kPieces, size_t kTerms>
struct TanhPieces {
  alignas(64) Real center[kPieces] = {};
  alignas(64) Real c0_rest[kPieces] = {};  // what c0 lacks
  alignas(64) Real c[kTerms][kPieces] = {};

  // A row for each piece, first center, c0 and its rest. In the arrays the lowest bits of `first`,
  // which belong to the first piece, are its index.
  using Pattern = std::conditional_t<sizeof(Real) == 4, uint32_t, uint64_t>;
  constexpr TanhPieces(const Pattern (&rows)[kPieces][kTerms + 2], Pattern first) {
    for (size_t i = 0; i < kPieces; ++i) {
      const size_t index = (first + i) % kPieces;
      const auto entry = [&](size_t column) { return std::bit_cast<Real>(rows[i][column]); };
      center[index] = entry(0);
      c[0][index] = entry(1);
      c0_rest[index] = entry(2);
      for (size_t k = 1; k < kTerms; ++k) c[k][index] = entry(k + 2);
    }
  }
};

struct Format32f {
  using Vector = F32x16;
  // Smaller numbers share the first one's piece, greater ones the last one's.
  static constexpr float kFirst = 0x1.8p-5f, kLast = 10.0f;
  static constexpr int kPieceShift = 21, kDegree = 6;
  static constexpr TanhPieces<float, 32, kDegree + 1> kPieces = {
      {
#include "hyper/tanh32.inc"
      },
      std::bit_cast<uint32_t>(kFirst) >> kPieceShift};
};

struct Format64f {
  using Vector = F64x8;
  static constexpr double kFirst = 0.125, kLast = 24.0;
  static constexpr int kPieceShift = 51, kDegree = 16;
  static constexpr TanhPieces<double, 16, kDegree + 1> kPieces = {
      {
#include "hyper/tanh64.inc"
      },
      std::bit_cast<uint64_t>(kFirst) >> kPieceShift};
};

template <class Format>
class Piece {
  using Vector = typename Format::Vector;

 public:
  explicit NUVAQ_INLINE Piece(Vector x) {
    const Vector a = Min(Format::kLast, Abs(x));  // infinities too give 1, and NaNs stay
    index_ = Bits(Max(Format::kFirst, a)) >> Format::kPieceShift;
    r = a - Lookup(index_, Format::kPieces.center);
  }

  NUVAQ_INLINE Vector C(int k) const { return Lookup(index_, Format::kPieces.c[k]); }
  NUVAQ_INLINE Vector RestOfC0() const { return Lookup(index_, Format::kPieces.c0_rest); }

  // The terms from the power kLowest up to kHighest, divided by that of kLowest.
  template <int kHighest, int kLowest>
  NUVAQ_INLINE Vector Terms() const {
    Vector p = C(kHighest);
#pragma GCC unroll 16
    for (int k = kHighest - 1; k >= kLowest; --k) p = Fma(p, r, C(k));
    return p;
  }

  Vector r;

 private:
  decltype(Bits(Vector())) index_;
};

template <class Format, int kDegree = Format::kDegree>
struct TanhMedium {
  static NUVAQ_INLINE auto Compute(auto x) {
    return WithSignOf(x, Piece<Format>(x).template Terms<kDegree, 0>());
  }
};

// Only the last sum rounds in the result's last place.
template <class Format>
struct TanhHigh {
  static NUVAQ_INLINE auto Compute(auto x) {
    const Piece<Format> piece(x);
    const auto r = piece.r, p = piece.template Terms<Format::kDegree, 2>();
    // Products that underflow are slow, but for those that a sum follows.
    const auto pr = Fma(p, r, 0.0f);
    return WithSignOf(x, Fma(piece.C(1), r, Fma(pr, r, piece.RestOfC0())) + piece.C(0));
  }
};

// tanh a = a (1 + c0 + c1 a^2 + c2 a^4) / (1 + d1 a^2 + d2 a^4) but for 2^-14 of it, for a < 5.
struct TanhLow32f {
  static NUVAQ_INLINE F32x16 Compute(F32x16 x) {
    const F32x16 a = Abs(x), a2 = a * a;
    const F32x16 n = Horner(a2, 0x1.5f91ccp-11f, 0x1.a380cp-4f, -0x1.b3c32ap-15f);
    const F32x16 d = Horner(a2, 0x1.a41508p-7f, 0x1.bde204p-2f, 1.0f);
    return WithSignOf(x, Select(5.0f <= a, 1.0f, ReciprocalEstimate(d) * Fma(n, a, a)));
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsTanh_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<TanhMedium<Format32f>>(From(src), To(dst), n);
}
NuvStatus nuvsTanh_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<TanhHigh<Format32f>>(From(src), To(dst), n);
}
NuvStatus nuvsTanh_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<TanhLow32f>(From(src), To(dst), n);
}
NuvStatus nuvsTanh_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<TanhMedium<Format64f>>(From(src), To(dst), n);
}
NuvStatus nuvsTanh_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<TanhHigh<Format64f>>(From(src), To(dst), n);
}
NuvStatus nuvsTanh_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<TanhMedium<Format64f, 10>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
