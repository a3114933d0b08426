// The arc sine, arc cosine and arc tangent of complex numbers.
#include "complex/vector/arcs.h"
#include "complex/vector/plain_arcs.h"
#include "complex/vector/steps_loop.h"
#include "frame/catalogue.h"

namespace nuvaq::kernels {
namespace {

using Asin = ComplexSteps<AsinSteps>;
using Asin32 = PlainFirst<PlainAsin, Asin>;
using Acos = ComplexSteps<AcosSteps>;
using Acos32 = PlainFirst<PlainAcos, Acos>;
using Atan = ComplexSteps<AtanSteps>;
using Atan32 = PlainFirst<PlainAtan, Atan>;

}  // namespace

// Asin32 is built from PlainAsin and the same Asin that the binary64 kernel runs, so a change to
// AsinSteps reaches both kernels.
NuvStatus nuvsAsin_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Asin32>(From(src), To(dst), n);
}
NuvStatus nuvsAsin_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Asin>(From(src), To(dst), n);
}

NuvStatus nuvsAcos_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Acos32>(From(src), To(dst), n);
}
// Binary64 uses the ComplexSteps type directly, with no plain variant before it; a change to
// PlainAcos therefore affects binary32 only.
NuvStatus nuvsAcos_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Acos>(From(src), To(dst), n);
}

// Source and destination are both complex here, unlike in the argument kernels, which write one
// real number for each complex one.
NuvStatus nuvsAtan_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n) {
  return RunKernel<Atan32>(From(src), To(dst), n);
}
NuvStatus nuvsAtan_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<Atan>(From(src), To(dst), n);
}

}  // namespace nuvaq::kernels
