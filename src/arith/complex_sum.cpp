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

// Reports an element that has become infinite, unless a part of an operand was.
template <class Operation>
struct Reported {
  using Guard = FpEnvironmentGuardX87AtEntry;
  static constexpr Layout kLayout = Layout::kInterleaved;

  template <class Vector>
  static NUVAQ_INLINE Vector Compute(Vector a, Vector b, Lanes8& rest) {
    const Vector y = Operation::Of(WithFlags(a), WithFlags(b)).lanes;
    rest = ElementsOf(IsInfinite(y));
    return y;
  }
  template <class Vector>
  static Vector Second(Vector a, Vector b, Lanes8& rest, Warnings& warnings) {
    warnings.Add(nuvStatusOverflow, rest & ~ElementsOf(IsInfinite(a) | IsInfinite(b)));
    rest = 0;
    return Operation::Of(a, b);
  }
};

// Raises flags for those elements alone that are not finite.
struct Sum64fc : Reported<Sum> {
  using Guard = FpEnvironmentGuard;

  static NUVAQ_INLINE F64x8 Compute(F64x8 a, F64x8 b, Lanes8& rest) {
    const F64x8 y = a + b;
    rest = ElementsOf(NotFinite(y));
    return y;
  }
  static F64x8 Second(F64x8 a, F64x8 b, Lanes8& rest, Warnings& warnings) {
    const auto parts = static_cast<Lanes8>(_pdep_u32(rest, 0x55) * 3);
    const F64x8 y =
        Sum::Of(WithFlags(Select(parts, a, 0.0)), WithFlags(Select(parts, b, 0.0))).lanes;
    rest = ElementsOf(IsInfinite(y));
    return Reported::Second(a, b, rest, warnings);
  }
};

// An overflow beside a zero or a NaN gives no warning here.
struct Difference64fc : Reported<Difference> {
  using Guard = X87DoublePrecisionGuard;

  static F64x8 Second(F64x8 a, F64x8 b, Lanes8& rest, Warnings& warnings) {
    warnings.Add(nuvStatusOverflow, rest & ~ElementsOf(ZeroOrNotFinite(a) | ZeroOrNotFinite(b)));
    rest = 0;
    return a - b;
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
