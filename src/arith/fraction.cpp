// The parts of a real number before and after the point.
#include "frame/catalogue.h"
#include "frame/kernel.h"

namespace nuvaq {
namespace {

// Both parts have the sign of x, zeros included: x - trunc(x) is +0 for any integral x.
NUVAQ_INLINE F32x16 Fraction(F32x16 x, F32x16 integral) {
  return AsFloat(Bits(x - integral) | (Bits(x) & kSignBit32));
}
NUVAQ_INLINE F64x8 Fraction(F64x8 x, F64x8 integral) {
  return AsFloat(Bits(x - integral) | (Bits(x) & kSignBit64));
}

struct IntegralAndFraction {
  template <class Vector>
  static NUVAQ_INLINE Two<Vector> Compute(Vector x, auto& rest) {
    const Vector integral = RoundTowardZero(x);
    rest = NotFinite(x);
    return {integral, Fraction(x, integral)};
  }
  template <class Vector>
  static Two<Vector> Large(Vector x, auto& rest) {
    // An infinity is integral; a NaN is both parts.
    rest = 0;
    const Vector quiet = x + x;
    return {quiet, Select(x == quiet, AsFloat(Bits(x) ^ Bits(Abs(x))), quiet)};
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsModf_32f(const Nuv32f* src, Nuv32f* dst_int, Nuv32f* dst_frac, int32_t n) {
  return RunKernel<IntegralAndFraction>(From(src), To(dst_int, dst_frac), n);
}
NuvStatus nuvsModf_64f(const Nuv64f* src, Nuv64f* dst_int, Nuv64f* dst_frac, int32_t n) {
  return RunKernel<IntegralAndFraction>(From(src), To(dst_int, dst_frac), n);
}

}  // namespace kernels
}  // namespace nuvaq
