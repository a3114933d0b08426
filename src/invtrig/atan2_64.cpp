// The two-argument arc tangent of binary64 arrays, and the argument of complex ones.
#include "invtrig/atan2_64.h"

#include <utility>

#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "invtrig/atan2_special.h"

namespace nuvaq {
namespace {

// Computes binary64 angles of coordinate pairs or complex numbers, with the vector formula as a
// template argument. Compute applies it to all lanes and stores in rest the mask from
// Atan2Rest64f; Second hands that mask to Atan2Special64f and clears it. Both structs follow this
// order and differ only in where y and x come from.
template <F64x8 (*kAtan2)(F64x8 y, F64x8 x)>
struct Atan2 {
  static NUVAQ_INLINE F64x8 Compute(F64x8 y, F64x8 x, Lanes8& rest) {
    rest = Atan2Rest64f(y, x);
    return kAtan2(y, x);
  }
  static F64x8 Second(F64x8 y, F64x8 x, Lanes8& rest) {
    return Atan2Special64f(y, x, std::exchange(rest, 0));
  }
};

template <F64x8 (*kAtan2)(F64x8 y, F64x8 x)>
struct Argument {
  // The imaginary part goes first, as y: for z = 0 + 2i the point is x = 0, y = 2.
  static NUVAQ_INLINE F64x8 Compute(C64x8 z, Lanes8& rest) {
    rest = Atan2Rest64f(z.im, z.re);
    return kAtan2(z.im, z.re);
  }
  // Of two NaNs it keeps the real part.
  static F64x8 Second(C64x8 z, Lanes8& rest) {
    // Only a NaN is unordered with itself. Where the real part is one, it stands in for both
    // operands, so the imaginary part can't reach the result.
    return Atan2Special64f(Select(Unordered(z.re, z.re), z.re, z.im), z.re, std::exchange(rest, 0));
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsAtan2_64f_A50(const Nuv64f* y, const Nuv64f* x, Nuv64f* dst, int32_t n) {
  return RunKernel<Atan2<VectorAtan2Medium64f>>(From(y, x), To(dst), n);
}
// Accuracy is chosen by the template argument alone; the mask and the second stage are those of
// the other two kernels.
NuvStatus nuvsAtan2_64f_A53(const Nuv64f* y, const Nuv64f* x, Nuv64f* dst, int32_t n) {
  return RunKernel<Atan2<VectorAtan2High64f>>(From(y, x), To(dst), n);
}
NuvStatus nuvsAtan2_64f_A26(const Nuv64f* y, const Nuv64f* x, Nuv64f* dst, int32_t n) {
  return RunKernel<Atan2<VectorAtan2Low64f>>(From(y, x), To(dst), n);
}
NuvStatus nuvsArg_64fc_A50(const Nuv64fc* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Argument<VectorAtan2Medium64f>>(From(src), To(dst), n);
}
NuvStatus nuvsArg_64fc_A53(const Nuv64fc* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Argument<VectorAtan2High64f>>(From(src), To(dst), n);
}
NuvStatus nuvsArg_64fc_A26(const Nuv64fc* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Argument<VectorAtan2Low64f>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
