// The method (kernel.h) of a complex function that is defined by a scalar routine on one element
// (element_loop.h) and has vector methods for operands of every size and kind:
//
//   using Acos = ComplexSteps<AcosSteps>;                 for binary64 elements
//   using Acos32 = PlainFirst<PlainAcos, ComplexSteps<AcosSteps>>;    for binary32 ones
//
// AcosSteps has these members:
//
//   kRoutine           the scalar routine
//   IsModerate(z)      the lanes that Moderate covers: nearly all that most arrays have
//   Moderate(z, rest)  the fast method
//   IsOnRim(z)         the lanes in which there is nothing to compute: NaNs, infinities, and tiny
//                      numbers
//   OnRim(z)           the values there
//   Finite(z, rest)    the method for every other number
//   kMindsNoLanes      named if the methods do no harm in other lanes; to see to that takes time
//
// `rest` gets the lanes in which a method could differ from the routine by a bit.
#ifndef NUVAQ_COMPLEX_STEPS_LOOP_H_
#define NUVAQ_COMPLEX_STEPS_LOOP_H_

#include "complex/element_loop.h"
#include "complex/vector_scaled.h"

namespace nuvaq {

template <class Steps, Reports kWhat = Reports::kNothing>
struct ComplexSteps {
  using Guard = X87PrecisionGuard;
  static constexpr Reports kReports = kWhat;

  static NUVAQ_INLINE C64x8 Compute(C64x8 z, Lanes8& rest) {
    const Lanes8 moderate = Steps::IsModerate(z);
    LeftLanes left{.lanes = static_cast<Lanes8>(~moderate)};
    const C64x8 y = Steps::Moderate(Take(moderate, z), left);
    rest = left.lanes;
    return y;
  }
  static NUVAQ_INLINE Lanes8 WorthCompute(C64x8 z) { return Steps::IsModerate(z); }

  static NUVAQ_INLINE C64x8 Second(C64x8 z, Lanes8& rest, Warnings& warnings) {
    const Lanes8 on_rim = Steps::IsOnRim(z);
    C64x8 y = Steps::OnRim(z);
    SignalSubnormal(on_rim, y);
    const Lanes8 finite = static_cast<Lanes8>(rest & ~on_rim);
    rest = finite;
    if (finite != 0) y = Select(finite, Elsewhere(z, rest, warnings), y);
    return y;
  }
  static NUVAQ_INLINE Lanes8 WorthSecond(C64x8 z) {
    return static_cast<Lanes8>(~Steps::IsModerate(z));
  }

  static C32x16 Second(C32x16 z, Lanes16& rest, Warnings& warnings) {
    LeftLanes low_rest{.lanes = static_cast<Lanes8>(rest), .for_binary32 = true};
    LeftLanes high_rest{.lanes = static_cast<Lanes8>(rest >> 8), .for_binary32 = true};
    const C64x8 low = Anywhere({Widen(z.re).low, Widen(z.im).low}, low_rest);
    const C64x8 high = Anywhere({Widen(z.re).high, Widen(z.im).high}, high_rest);
    const auto left = static_cast<Lanes16>(high_rest.lanes << 8 | low_rest.lanes);
    const Lanes16 settled = rest & ~left;
    const C32x16 y = {NarrowAsCaller({low.re, high.re}, settled),
                      NarrowAsCaller({low.im, high.im}, settled)};
    SignalSubnormal(settled, y);
    Report(z, y, settled, warnings);
    rest = left;
    return y;
  }

  static NUVAQ_INLINE Lanes16 AreOnRim(C32x16 z) {
    return static_cast<Lanes16>(Steps::IsOnRim({Widen(z.re).high, Widen(z.im).high}) << 8 |
                                Steps::IsOnRim({Widen(z.re).low, Widen(z.im).low}));
  }

  template <class Element>
  static NuvStatus Special(const Element& z, Element& y) {
    const Nuv64fc wide = Steps::kRoutine({z.re, z.im});
    using Part = decltype(y.re);
    y = {static_cast<Part>(wide.re), static_cast<Part>(wide.im)};
    if (IsSubnormal(y.re) || IsSubnormal(y.im)) [[unlikely]]
      SignalInexact();
    const bool overflow = kReports == Reports::kOverflow && HasInfinity(y) &&
                          IsNonzeroFinite(z.re) && IsNonzeroFinite(z.im);
    return overflow ? nuvStatusOverflow : nuvStatusOk;
  }

 private:
  // The others get a harmless number.
  static NUVAQ_INLINE C64x8 Take(Lanes8 lanes, C64x8 z) {
    if constexpr (requires { Steps::kMindsNoLanes; }) return z;
    return {Select(lanes, z.re, 1.0), Select(lanes, z.im, 1.0)};
  }

  static NUVAQ_INLINE C64x8 Anywhere(C64x8 z, LeftLanes& rest) {
    C64x8 y = Steps::OnRim(z);
    const Lanes8 finite = static_cast<Lanes8>(rest.lanes & ~Steps::IsOnRim(z));
    rest.lanes = finite;
    if (finite != 0) y = Select(finite, Elsewhere(z, rest), y);
    return y;
  }

  // Out of line: on the rim there is so little to do that its registers would count.
  [[gnu::noinline]] static C64x8 Elsewhere(C64x8 z, LeftLanes& rest) {
    const Lanes8 lanes = rest.lanes;
    rest.lanes = 0;
    const C64x8 y = Steps::Finite(Take(lanes, z), rest);
    rest.lanes &= lanes;
    SignalSubnormal(lanes & ~rest.lanes, y);
    return y;
  }
  [[gnu::noinline]] static C64x8 Elsewhere(C64x8 z, Lanes8& rest, Warnings& warnings) {
    LeftLanes left{.lanes = rest};
    const C64x8 y = Elsewhere(z, left);
    Report(z, y, rest & ~left.lanes, warnings);
    rest = left.lanes;
    return y;
  }

  // An exact subnormal result raises nothing by itself.
  static NUVAQ_INLINE void SignalSubnormal(auto lanes, auto y) {
    if (lanes & (HoldsSubnormal(y.re) | HoldsSubnormal(y.im))) SignalInexact();
  }

  static NUVAQ_INLINE void Report(auto z, auto y, auto lanes, Warnings& warnings) {
    if constexpr (kReports == Reports::kOverflow) {
      lanes &= IsInfinite(y.re) | IsInfinite(y.im);
      if (lanes == 0) return;
      warnings.Add(nuvStatusOverflow, lanes & IsNonzeroFinite(z.re) & IsNonzeroFinite(z.im));
    }
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_STEPS_LOOP_H_
