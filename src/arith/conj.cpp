// The complex conjugate. It works on bits alone, so it leaves the caller's rounding as it is.
#include "frame/catalogue.h"
#include "frame/kernel.h"

namespace nuvaq {
namespace {

struct Conjugate {
  using Guard = ExceptionMaskGuard;
  static constexpr Layout kLayout = Layout::kInterleaved;

  static NUVAQ_INLINE F32x16 Compute(F32x16 x) {
    const U64x8 sign_of_im = uint64_t{kSignBit32} << 32;
    return AsFloat(Bits(x) ^ U32x16(sign_of_im.v));
  }
  static NUVAQ_INLINE F64x8 Compute(F64x8 x) {
    const U64x8 sign_of_im = _mm512_set4_epi64(int64_t{1} << 63, 0, int64_t{1} << 63, 0);
    return AsFloat(Bits(x) ^ sign_of_im);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsConj_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Conjugate>(From(src), To(dst), n);
}
NuvStatus nuvsConj_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Conjugate>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
