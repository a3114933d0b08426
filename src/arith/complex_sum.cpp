// Sums and differences of complex arrays.
//
// The two parts have nothing to do with each other, so the arrays are taken as they lie in memory.
// What the dispatch table holds in its low slots computes the same without a look at the results.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/number_class.h"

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
  template <class Element>
  static NuvStatus Special(const Element& a, const Element& b, const Element&) {
    return HasInfinity(a) || HasInfinity(b) ? nuvStatusOk : nuvStatusOverflow;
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
  static NuvStatus Special(const Nuv64fc& a, const Nuv64fc& b, Nuv64fc& y) {
    const auto sum = [](double x1, double x2) {
      return (WithFlags<F64x8>(x1) + WithFlags<F64x8>(x2)).lanes.v[0];
    };
    y = {sum(a.re, b.re), sum(a.im, b.im)};
    return HasInfinity(y) ? Reported::Special(a, b, y) : nuvStatusOk;
  }
};

// An overflow beside a zero or a NaN gives no warning here.
struct Difference64fc : Reported<Difference> {
  using Guard = X87DoublePrecisionGuard;

  static NuvStatus Special(const Nuv64fc& a, const Nuv64fc& b, const Nuv64fc&) {
    const bool all = IsNonzeroFinite(a.re) && IsNonzeroFinite(a.im) && IsNonzeroFinite(b.re) &&
                     IsNonzeroFinite(b.im);
    return all ? nuvStatusOverflow : nuvStatusOk;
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
