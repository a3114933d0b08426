// The sine and cosine of binary64 arrays, as two arrays or as one of numbers cos x + i sin x.
#include "sincos/sincos64.h"

#include "frame/catalogue.h"
#include "frame/kernel.h"
#include "sincos/any_argument64.h"
#include "sincos/cis.h"
#include "sincos/large_argument64.h"
#include "sincos/large_or_not_finite.h"

namespace nuvaq {
namespace {

// Gives sine and cosine together in three accuracies, as two arrays or as complex numbers from the
// same structs. Compute returns the pair with the sine first and marks in rest the lanes beyond
// its limit, which Second then takes from a method for large arguments.
struct SinCosLow64f {
  static NUVAQ_INLINE Two<F64x8> Compute(F64x8 x, Lanes8& rest) {
    rest = NotLessEqual(Abs(x), 0x1p23);
    // For x = 1, n is 0 and r is 1, so the cosine comes from 1 - pi/2 = -0.5708, whose sine
    // -0.5403 has its sign flipped.
    return SinCosByHalfTurns64f<SineLow64f>(x);
  }
  static Two<F64x8> Second(F64x8 x, Lanes8& rest, Warnings& warnings) {
    return LargeOrNotFinite(x, rest, warnings, [](F64x8 x) {
      SignalInexact();
      return SinCosOfAny64f(x);
    });
  }
};

struct SinCosLarge64f {
  static Two<F64x8> Second(F64x8 x, Lanes8& rest, Warnings& warnings) {
    // One reduction serves both results.
    return LargeOrNotFinite(x, rest, warnings, TrigLargeArgSinCos64f);
  }
};

struct SinCosMedium64f : SinCosLarge64f {
  static NUVAQ_INLINE Two<F64x8> Compute(F64x8 x, Lanes8& rest) {
    // The limit is half that of the medium sine alone, so between 2^23 and 2^24 the two functions
    // take different methods.
    rest = NotLessEqual(Abs(x), 0x1p23);
    return SinCosByHalfTurns64f<SineMedium64f>(x);
  }
};

struct SinCosHigh64f : SinCosLarge64f {
  static NUVAQ_INLINE Two<F64x8> Compute(F64x8 x, Lanes8& rest) {
    rest = NotLessEqual(Abs(x), 0x1p24);
    return SinCosBySixteenths64f(x);
  }
};

}  // namespace

namespace kernels {

NuvStatus nuvsSinCos_64f_A50(const Nuv64f* src, Nuv64f* dst_sin, Nuv64f* dst_cos, int32_t n) {
  return RunKernel<SinCosMedium64f>(From(src), To(dst_sin, dst_cos), n);
}
NuvStatus nuvsSinCos_64f_A53(const Nuv64f* src, Nuv64f* dst_sin, Nuv64f* dst_cos, int32_t n) {
  return RunKernel<SinCosHigh64f>(From(src), To(dst_sin, dst_cos), n);
}
NuvStatus nuvsSinCos_64f_A26(const Nuv64f* src, Nuv64f* dst_sin, Nuv64f* dst_cos, int32_t n) {
  return RunKernel<SinCosLow64f>(From(src), To(dst_sin, dst_cos), n);
}

// The method's pair starts with the sine, but the cosine is the real part here, so CisVectors has
// to exchange them.
NuvStatus nuvsCIS_64fc_A50(const Nuv64f* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<CisVectors<SinCosMedium64f>>(From(src), To(dst), n);
}
NuvStatus nuvsCIS_64fc_A53(const Nuv64f* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<CisVectors<SinCosHigh64f>>(From(src), To(dst), n);
}
NuvStatus nuvsCIS_64fc_A26(const Nuv64f* src, Nuv64fc* dst, int32_t n) {
  return RunKernel<CisVectors<SinCosLow64f>>(From(src), To(dst), n);
}

}  // namespace kernels
}  // namespace nuvaq
