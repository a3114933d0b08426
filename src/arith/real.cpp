// Sums, differences, products, squares and absolute values of real arrays: one operation a vector,
// correctly rounded.
#include "frame/catalogue.h"
#include "frame/kernel.h"

namespace nuvaq {
namespace {

// The zero is written in binary32 but converts exactly, so this one body serves both widths.
// Negative zero comes out as positive zero.
struct AbsoluteValue {
  // The sum with zero makes a signalling NaN quiet and changes nothing else.
  static NUVAQ_INLINE auto Compute(auto x) { return Abs(x) + 0.0f; }
};
// There is no argument for leftover lanes or warnings here, so an overflow shows only as an
// infinity in the result.
struct Sum {
  static NUVAQ_INLINE auto Compute(auto a, auto b) { return a + b; }
};
// The order counts: the second array is taken from the first.
struct Difference {
  static NUVAQ_INLINE auto Compute(auto a, auto b) { return a - b; }
};
// Zero times an infinity gives a NaN.
struct Product {
  static NUVAQ_INLINE auto Compute(auto a, auto b) { return a * b; }
};
// The square overflows long before x does: in binary32, 2^64 already gives 2^128, which is an
// infinity. At the other end 2^-76 gives 2^-152, which rounds to zero.
struct Square {
  static NUVAQ_INLINE auto Compute(auto x) { return x * x; }
};

}  // namespace

namespace kernels {

// The element type of the pointers picks the vector width, so both widths name the same operation.
NuvStatus nuvsAbs_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<AbsoluteValue>(From(src), To(dst), n);
}
NuvStatus nuvsAbs_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<AbsoluteValue>(From(src), To(dst), n);
}
NuvStatus nuvsAdd_32f_A24(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n) {
  return RunKernel<Sum>(From(a, b), To(dst), n);
}
NuvStatus nuvsAdd_64f_A53(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n) {
  return RunKernel<Sum>(From(a, b), To(dst), n);
}
NuvStatus nuvsSub_32f_A24(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n) {
  return RunKernel<Difference>(From(a, b), To(dst), n);
}
NuvStatus nuvsSub_64f_A53(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n) {
  return RunKernel<Difference>(From(a, b), To(dst), n);
}
NuvStatus nuvsMul_32f_A24(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n) {
  return RunKernel<Product>(From(a, b), To(dst), n);
}
NuvStatus nuvsMul_64f_A53(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n) {
  return RunKernel<Product>(From(a, b), To(dst), n);
}
NuvStatus nuvsSqr_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n) {
  return RunKernel<Square>(From(src), To(dst), n);
}
NuvStatus nuvsSqr_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n) {
  return RunKernel<Square>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
