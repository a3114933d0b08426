// Square roots of real arrays.
#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "numbers/root_estimate.h"

namespace nuvaq {
namespace {

struct RootLow {
  template <class Vector>
  static NUVAQ_INLINE Vector Of(Vector x) {
    return EstimateRoot(x).root;
  }
};

// Within 1.4 units of the last place.
struct RootMedium {
  template <class Vector>
  static NUVAQ_INLINE Vector Of(Vector x) {
    return Refine(EstimateRoot(x)).root;
  }
};

// Within 0.6 units in binary32 and 0.93 in binary64. What the square of a first root leaves of the
// smallest numbers is below the normal range; they get their digits back by a power of 4.
template <class Vector>
struct SmallNumbers;
template <>
struct SmallNumbers<F32x16> {
  static constexpr float kLimit = 0x1p-78f, kScale = 0x1p78f;
  static constexpr uint32_t kRootShift = -39u << 23;
};
template <>
struct SmallNumbers<F64x8> {
  static constexpr double kLimit = 0x1p-916, kScale = 0x1p916;
  static constexpr uint64_t kRootShift = -458ull << 52;
};
struct RootHigh {
  template <class Vector>
  static NUVAQ_INLINE Vector Of(Vector x) {
    using Small = SmallNumbers<Vector>;
    const auto small = x < Small::kLimit;
    const Vector scaled = TimesWhere(small, x, Small::kScale);
    const Vector root = CorrectRoot(scaled, EstimateRoot(scaled));
    return AsFloat(AddWhere(small, Bits(root), Small::kRootShift));
  }
};

template <class Root>
struct SquareRoot {
  template <class Vector>
  static NUVAQ_INLINE Vector Compute(Vector x, auto&, Warnings& warnings) {
    const auto below = IsBelowZero(x);
    warnings.Add(nuvStatusDomain, below);
    return Select(below, __builtin_nanf(""), KeepZerosAndInfinities(x, Root::Of(x)));
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsSqrt_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<SquareRoot<RootMedium>>(From(src), To(dst), n);
}
NuvStatus nuvsSqrt_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<SquareRoot<RootHigh>>(From(src), To(dst), n);
}
NuvStatus nuvsSqrt_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<SquareRoot<RootLow>>(From(src), To(dst), n);
}
NuvStatus nuvsSqrt_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<SquareRoot<RootMedium>>(From(src), To(dst), n);
}
NuvStatus nuvsSqrt_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<SquareRoot<RootHigh>>(From(src), To(dst), n);
}
NuvStatus nuvsSqrt_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<SquareRoot<RootLow>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
