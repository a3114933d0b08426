// The method (kernel.h) of a complex function that is defined by a scalar routine on one element,
// in x87 extended precision, which the guard sets up. Vector methods take eight elements at once
// and leave the lanes in which they could differ from the routine by a bit; the routine computes
// those. All accuracies of a function share this kernel.
//
//   using Acos = ComplexSteps<AcosSteps>;                 for binary64 elements
//   using Acos32 = PlainFirst<PlainAcos, ComplexSteps<AcosSteps>>;    for binary32 ones
//
// AcosSteps has these members; for a function of two operands they take both:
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
// On entry `rest` names the lanes that don't count; the methods add those that they leave.
//
// The conversions of binary32 elements and the routine's binary64 steps follow the caller's
// rounding, flush-to-zero and denormals-are-zero settings.
#ifndef NUVAQ_COMPLEX_VECTOR_STEPS_LOOP_H_
#define NUVAQ_COMPLEX_VECTOR_STEPS_LOOP_H_

#include <concepts>

#include "complex/vector/scaled.h"
#include "frame/kernel.h"

namespace nuvaq {

enum class Reports {
  kNothing,
  kOverflow,  // an infinite part in the result, all parts of the operands being finite and not zero
};

template <class Steps, Reports kWhat = Reports::kNothing>
struct ComplexSteps {
  using Guard = X87PrecisionGuard;
  static constexpr Reports kReports = kWhat;

  static NUVAQ_INLINE C64x8 Compute(C64x8 z, Lanes8& rest) { return First(rest, z); }
  static NUVAQ_INLINE C64x8 Compute(C64x8 a, C64x8 b, Lanes8& rest) { return First(rest, a, b); }

  static NUVAQ_INLINE Lanes8 WorthCompute(std::same_as<C64x8> auto... x) {
    return Steps::IsModerate(x...);
  }

  static NUVAQ_INLINE C64x8 Second(C64x8 z, Lanes8& rest, Warnings& warnings) {
    return Others(rest, warnings, z);
  }
  static NUVAQ_INLINE C64x8 Second(C64x8 a, C64x8 b, Lanes8& rest, Warnings& warnings) {
    return Others(rest, warnings, a, b);
  }
  static C32x16 Second(C32x16 z, Lanes16& rest, Warnings& warnings) {
    return Others(rest, warnings, z);
  }
  static C32x16 Second(C32x16 a, C32x16 b, Lanes16& rest, Warnings& warnings) {
    return Others(rest, warnings, a, b);
  }
  static NUVAQ_INLINE Lanes8 WorthSecond(std::same_as<C64x8> auto... x) {
    return static_cast<Lanes8>(~Steps::IsModerate(x...));
  }

  static NUVAQ_INLINE Lanes16 AreOnRim(std::same_as<C32x16> auto... x) {
    return static_cast<Lanes16>(Steps::IsOnRim(C64x8{Widen(x.re).high, Widen(x.im).high}...) << 8 |
                                Steps::IsOnRim(C64x8{Widen(x.re).low, Widen(x.im).low}...));
  }

  template <class Element>
  static NuvStatus Special(const Element& z, Element& y) {
    return One(y, z);
  }
  template <class Element>
  static NuvStatus Special(const Element& a, const Element& b, Element& y) {
    return One(y, a, b);
  }

 private:
  template <class... X>
  static NUVAQ_INLINE C64x8 First(Lanes8& rest, X... x) {
    const Lanes8 moderate = Steps::IsModerate(x...);
    LeftLanes left{.lanes = static_cast<Lanes8>(~moderate)};
    const C64x8 y = Steps::Moderate(Take(moderate, x)..., left);
    rest = left.lanes;
    return y;
  }

  template <class... X>
  static NUVAQ_INLINE C64x8 Others(Lanes8& rest, Warnings& warnings, X... x) {
    const Lanes8 on_rim = Steps::IsOnRim(x...);
    C64x8 y = Steps::OnRim(x...);
    SignalSubnormal(on_rim, y);
    const Lanes8 finite = static_cast<Lanes8>(rest & ~on_rim);
    rest = finite;
    if (finite != 0) y = Select(finite, Elsewhere(rest, warnings, x...), y);
    return y;
  }

  template <class... X>
  static NUVAQ_INLINE C32x16 Others(Lanes16& rest, Warnings& warnings, X... x) {
    LeftLanes low_rest{.lanes = static_cast<Lanes8>(rest), .for_binary32 = true};
    LeftLanes high_rest{.lanes = static_cast<Lanes8>(rest >> 8), .for_binary32 = true};
    const C64x8 low = Anywhere(low_rest, C64x8{Widen(x.re).low, Widen(x.im).low}...);
    const C64x8 high = Anywhere(high_rest, C64x8{Widen(x.re).high, Widen(x.im).high}...);
    const auto left = static_cast<Lanes16>(high_rest.lanes << 8 | low_rest.lanes);
    const Lanes16 settled = rest & ~left;
    const C32x16 y = {NarrowAsCaller({low.re, high.re}, settled),
                      NarrowAsCaller({low.im, high.im}, settled)};
    SignalSubnormal(settled, y);
    Report(settled, warnings, y, x...);
    rest = left;
    return y;
  }

  template <class... X>
  static NUVAQ_INLINE C64x8 Anywhere(LeftLanes& rest, X... x) {
    C64x8 y = Steps::OnRim(x...);
    const Lanes8 finite = static_cast<Lanes8>(rest.lanes & ~Steps::IsOnRim(x...));
    rest.lanes = finite;
    if (finite != 0) y = Select(finite, Elsewhere(rest, x...), y);
    return y;
  }

  // Out of line: on the rim there is so little to do that its registers would count.
  template <class... X>
  [[gnu::noinline]] static C64x8 Elsewhere(LeftLanes& rest, X... x) {
    const Lanes8 lanes = rest.lanes;
    rest.lanes = static_cast<Lanes8>(~lanes);
    const C64x8 y = Steps::Finite(Take(lanes, x)..., rest);
    rest.lanes &= lanes;
    SignalSubnormal(lanes & ~rest.lanes, y);
    return y;
  }
  template <class... X>
  [[gnu::noinline]] static C64x8 Elsewhere(Lanes8& rest, Warnings& warnings, X... x) {
    LeftLanes left{.lanes = rest};
    const C64x8 y = Elsewhere(left, x...);
    Report(rest & ~left.lanes, warnings, y, x...);
    rest = left.lanes;
    return y;
  }

  template <class Element, class... X>
  static NuvStatus One(Element& y, const X&... x) {
    const Nuv64fc wide = Steps::kRoutine(Nuv64fc{x.re, x.im}...);
    using Part = decltype(y.re);
    y = {static_cast<Part>(wide.re), static_cast<Part>(wide.im)};
    if (IsSubnormal(y.re) || IsSubnormal(y.im)) [[unlikely]]
      SignalInexact();
    const bool overflow = kReports == Reports::kOverflow && HasInfinity(y) &&
                          ((IsNonzeroFinite(x.re) && IsNonzeroFinite(x.im)) && ...);
    return overflow ? nuvStatusOverflow : nuvStatusOk;
  }

  // The others get a harmless number.
  static NUVAQ_INLINE C64x8 Take(Lanes8 lanes, C64x8 z) {
    if constexpr (requires { Steps::kMindsNoLanes; }) return z;
    return {Select(lanes, z.re, 1.0), Select(lanes, z.im, 1.0)};
  }

  static NUVAQ_INLINE void Report(auto lanes, Warnings& warnings, auto y, auto... x) {
    if constexpr (kReports == Reports::kOverflow) {
      lanes &= HasInfinity(y);
      if (lanes == 0) return;
      warnings.Add(nuvStatusOverflow,
                   lanes & (... & (IsNonzeroFinite(x.re) & IsNonzeroFinite(x.im))));
    }
  }
};

// What a plain method may return if its results are off by more than a part of themselves.
struct WithErrorBounds {
  C64x8 value;
  C64x8 bound;
};

// The same for binary32 elements, with a method in plain binary64 before it: that decides nearly
// always how a result rounds. Each part of its results is off by at most 2^-43 of itself, so that a
// zero is exact; where overflows are reported, an infinity stands for what is beyond binary64. It
// leaves the lanes of which that isn't true.
template <auto kPlainMethod, class Loop>
struct PlainFirst : Loop {
  static NUVAQ_INLINE C32x16 Compute(C32x16 z, Lanes16& rest, Warnings& warnings) {
    return Plain<kInAnyMode>(rest, warnings, z);
  }
  static NUVAQ_INLINE C32x16 Compute(C32x16 a, C32x16 b, Lanes16& rest, Warnings& warnings) {
    return Plain<kInAnyMode>(rest, warnings, a, b);
  }
  static C32x16 Second(C32x16 z, Lanes16& rest, Warnings& warnings) {
    return PlainAgain(rest, warnings, z);
  }
  static C32x16 Second(C32x16 a, C32x16 b, Lanes16& rest, Warnings& warnings) {
    return PlainAgain(rest, warnings, a, b);
  }

 private:
  enum Rounding { kInAnyMode, kToNearest };

  // A result next to a binary32 number, as small operands have, rounds to that. Whether it was that
  // number to the last bit shows in the precision flag alone, and not even there once that is up.
  template <class... X>
  static NUVAQ_INLINE C32x16 PlainAgain(Lanes16& rest, Warnings& warnings, X... x) {
    constexpr uint32_t kRounding = 0x6000, kPrecision = 0x20;
    const Lanes16 not_finite = rest & (... | NotFinite(x));
    const Lanes16 ordinary = rest & ~Loop::AreOnRim(x...);
    if (not_finite == 0 && ordinary != 0 &&
        (ReadMxcsr() & (kRounding | kPrecision)) == kPrecision) {
      Lanes16 left = 0;
      Warnings plain_warnings;
      const C32x16 y = Plain<kToNearest>(left, plain_warnings, x...);
      if ((rest & (left | plain_warnings.Lanes())) == 0) {
        rest = 0;
        return y;
      }
    }
    return Loop::Second(x..., rest, warnings);
  }

  template <Rounding kRounding, class... X>
  static NUVAQ_INLINE C32x16 Plain(Lanes16& rest, Warnings& warnings, X... x) {
    Lanes8 low_rest = 0, high_rest = 0;
    const C64x8 low = Surely<kRounding>(
        kPlainMethod(C64x8{Widen(x.re).low, Widen(x.im).low}..., low_rest), low_rest);
    const C64x8 high = Surely<kRounding>(
        kPlainMethod(C64x8{Widen(x.re).high, Widen(x.im).high}..., high_rest), high_rest);
    rest = static_cast<Lanes16>(high_rest << 8 | low_rest);
    const C32x16 y = {NarrowAsCaller({low.re, high.re}, ~rest),
                      NarrowAsCaller({low.im, high.im}, ~rest)};
    if constexpr (Loop::kReports == Reports::kOverflow) {
      warnings.Add(nuvStatusOverflow,
                   HasInfinity(y) & (... & (IsNonzeroFinite(x.re) & IsNonzeroFinite(x.im))));
    }
    return y;
  }

  // Leaves the lanes in which a number that near could round to something else.
  template <Rounding kRounding>
  static NUVAQ_INLINE C64x8 Surely(C64x8 y, Lanes8& rest) {
    rest |= static_cast<Lanes8>(~(Rounds<kRounding>(y.re) & Rounds<kRounding>(y.im)));
    return y;
  }
  template <Rounding kRounding>
  static NUVAQ_INLINE C64x8 Surely(const WithErrorBounds& y, Lanes8& rest) {
    rest |= static_cast<Lanes8>(
        ~(Rounds<kRounding>(y.value.re, y.bound.re) & Rounds<kRounding>(y.value.im, y.bound.im)));
    return y.value;
  }

  // The binary32 numbers, and the middles of two, are multiples of this many units. Among normal
  // ones the middles are the odd multiples; to nearest only they matter.
  static constexpr uint64_t kMultiple = 1 << 28;
  static constexpr double kLeastNormal = 0x1p-126, kLarge = 0x1p127, kRoundsToZero = 0x1p-151;

  template <Rounding kRounding>
  static NUVAQ_INLINE Lanes8 Rounds(F64x8 x) {
    constexpr uint64_t kError = 1 << 10;
    if constexpr (kRounding == kToNearest) {
      const Lanes8 sure = AnyBit(Bits(x) + (kMultiple + kError), 2 * kMultiple - 2 * kError);
      return (sure & (kLeastNormal <= Abs(x)) & (Abs(x) <= kLarge)) | (Abs(x) < kRoundsToZero);
    }
    constexpr int kExact = Loop::kReports == Reports::kOverflow ? 0x06 | 0x18 : 0x06;  // classes
    return AnyBit(Bits(x) + kError, kMultiple - 2 * kError) | _mm512_fpclass_pd_mask(x.v, kExact);
  }
  template <Rounding kRounding>
  static NUVAQ_INLINE Lanes8 Rounds(F64x8 x, F64x8 bound) {
    const F64x8 least = Fms(Abs(x), 1 - 0x1p-43, bound), most = Fma(Abs(x), 1 + 0x1p-43, bound);
    if constexpr (kRounding == kToNearest) {
      const Lanes8 sure =
          ((Bits(least) + (kMultiple - 1)) ^ (Bits(most) + kMultiple)) < 2 * kMultiple;
      // Of a zero the sign must be sure.
      return (sure & (kLeastNormal <= least) & (most <= kLarge)) |
             ((0.0 <= least) & (most < kRoundsToZero));
    }
    return (((Bits(least) - 1) ^ Bits(most)) < kMultiple) | (most == 0.0);
  }
};

// The same with one second operand for all elements.
template <class Loop, class Element>
class WithSecondOperand : public Loop {
 public:
  explicit WithSecondOperand(Element b) : b_(b) {}

  template <class Vector, class... Remark>
    requires requires(Vector a, Remark&... remark) { Loop::Compute(a, a, remark...); }
  NUVAQ_INLINE Vector Compute(Vector a, Remark&... remark) const {
    return Loop::Compute(a, Vector{b_.re, b_.im}, remark...);
  }
  template <class Vector>
    requires requires(Vector a) { Loop::WorthCompute(a, a); }
  NUVAQ_INLINE auto WorthCompute(Vector a) const {
    return Loop::WorthCompute(a, Vector{b_.re, b_.im});
  }
  template <class Vector>
  NUVAQ_INLINE Vector Second(Vector a, auto& rest, Warnings& warnings) const {
    return Loop::Second(a, Vector{b_.re, b_.im}, rest, warnings);
  }
  template <class Vector>
    requires requires(Vector a) { Loop::WorthSecond(a, a); }
  NUVAQ_INLINE auto WorthSecond(Vector a) const {
    return Loop::WorthSecond(a, Vector{b_.re, b_.im});
  }
  NuvStatus Special(const Element& a, Element& y) const { return Loop::Special(a, b_, y); }

 private:
  Element b_;
};

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_STEPS_LOOP_H_
