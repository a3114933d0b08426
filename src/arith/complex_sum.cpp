// Sums and differences of complex arrays.
//
// The two parts have nothing to do with each other, so the arrays are taken as they lie in memory.
// What the dispatch table holds in its low slots computes the same without a look at the results.
#include "frame/catalogue.h"
#include "frame/kernel.h"

namespace nuvaq {
namespace {

struct Sum {
  static NUVAQ_INLINE auto Of(auto a, auto b) { return a + b; }
};
struct Difference {
  static NUVAQ_INLINE auto Of(auto a, auto b) { return a - b; }
};

template <class Operation>
struct Unreported {
  static constexpr Layout kLayout = Layout::kInterleaved;
  static NUVAQ_INLINE auto Compute(auto a, auto b) { return Operation::Of(a, b); }
};

// Reports an element that has become infinite, unless a part of an operand was. Such an operand
// doesn't leave the loop: there is little else to a sum.
template <class Operation>
struct Reported {
  using Guard = FpEnvironmentGuardX87AtEntry;
  static constexpr Layout kLayout = Layout::kInterleaved;

  template <class Vector>
  static NUVAQ_INLINE Vector Compute(Vector a, Vector b, Lanes8& rest) {
    const Vector y = Operation::Of(WithFlags(a), WithFlags(b)).lanes;
    const uint32_t infinite = IsInfinite(y);
    if (infinite != 0) [[unlikely]]
      rest = Overflowing(infinite, IsInfinite(a) | IsInfinite(b));
    return y;
  }
  template <class Element>
  static NuvStatus Special(const Element&, const Element&, const Element&) {
    return nuvStatusOverflow;
  }

 protected:
  static NUVAQ_INLINE Lanes8 Overflowing(uint32_t infinite, uint32_t silent) {
    // The lanes of the real parts tell for the elements: nearly always none of them is left.
    return ElementsOf((infinite | infinite >> 1) & ~(silent | silent >> 1) & 0x5555);
  }
};

// Raises flags for those elements alone that are not finite.
struct Sum64fc : Reported<Sum> {
  static NUVAQ_INLINE F64x8 Compute(F64x8 a, F64x8 b, Lanes8& rest) {
    const F64x8 y = a + b;
    const uint32_t parts = NotFinite(y);
    if (parts != 0) [[unlikely]] {
      const auto both = static_cast<Lanes8>(parts | (parts & 0x55) << 1 | (parts & 0xaa) >> 1);
      Sum::Of(WithFlags(Select(both, a, 0.0)), WithFlags(Select(both, b, 0.0)));
      rest = Overflowing(IsInfinite(y), IsInfinite(a) | IsInfinite(b));
    }
    return y;
  }
};

// An overflow beside a zero or a NaN gives no warning here.
struct Difference64fc : Reported<Difference> {
  using Guard = X87DoublePrecisionGuard;

  static NUVAQ_INLINE F64x8 Compute(F64x8 a, F64x8 b, Lanes8& rest) {
    const F64x8 y = Difference::Of(WithFlags(a), WithFlags(b)).lanes;
    const uint32_t infinite = IsInfinite(y);
    if (infinite != 0) [[unlikely]]
      rest = Overflowing(infinite, ZeroOrNotFinite(a) | ZeroOrNotFinite(b));
    return y;
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsAdd_32fc_A24(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n) {
  return RunKernel<Reported<Sum>>(From(a, b), To(dst), n);
}
NuvStatus AddLowSlot32fc(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n) {
  return RunKernel<Unreported<Sum>>(From(a, b), To(dst), n);
}
NuvStatus nuvsAdd_64fc_A53(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n) {
  return RunKernel<Sum64fc>(From(a, b), To(dst), n);
}
NuvStatus AddLowSlot64fc(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n) {
  return RunKernel<Unreported<Sum>>(From(a, b), To(dst), n);
}

NuvStatus nuvsSub_32fc_A24(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n) {
  return RunKernel<Reported<Difference>>(From(a, b), To(dst), n);
}
NuvStatus SubLowSlot32fc(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n) {
  return RunKernel<Unreported<Difference>>(From(a, b), To(dst), n);
}
NuvStatus nuvsSub_64fc_A53(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n) {
  return RunKernel<Difference64fc>(From(a, b), To(dst), n);
}
NuvStatus SubLowSlot64fc(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n) {
  return RunKernel<Unreported<Difference>>(From(a, b), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
