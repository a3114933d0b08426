// The method (kernel.h) of a complex function that is defined by a scalar routine on one element:
//
//   using Sinh = ComplexElementLoop<ComplexSinh, VectorSinh, Reports::kOverflow>;
//   RunKernel<Sinh>(From(src), To(dst), n)
//
// The routine works in x87 extended precision, which the guard sets up. The vector method takes
// eight elements at once and leaves the lanes in which it could differ from the routine by a bit;
// the routine computes those. All accuracies of a function share this kernel.
//
// The conversions of binary32 elements and the routine's binary64 steps follow the caller's
// rounding, flush-to-zero and denormals-are-zero settings.
#ifndef NUVAQ_COMPLEX_ELEMENT_LOOP_H_
#define NUVAQ_COMPLEX_ELEMENT_LOOP_H_

#include "complex/lane_classes.h"
#include "frame/kernel.h"

namespace nuvaq {

enum class Reports {
  kNothing,
  kOverflow,  // an infinite part in the result, all parts of the operands being finite and not zero
};

// The lanes that a vector method leaves.
struct LeftLanes {
  Lanes8 lanes = 0;
  bool for_binary32 = false;  // what the results will be rounded to
  NUVAQ_INLINE void operator|=(Lanes8 more) { lanes |= more; }
};

template <auto kRoutine, auto kVectorMethod, Reports kReports>
struct ComplexElementLoop {
  using Guard = X87PrecisionGuard;

  template <class Vector>
  static NUVAQ_INLINE Vector Compute(Vector z, auto& rest) {
    return MarkLeft(Lanes(rest, z), rest);
  }
  template <class Vector>
  static NUVAQ_INLINE Vector Compute(Vector a, Vector b, auto& rest) {
    return MarkLeft(Lanes(rest, a, b), rest);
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
  static NUVAQ_INLINE C64x8 Lanes(Lanes8& rest, X... x) {
    LeftLanes left;
    const C64x8 y = kVectorMethod(x..., left);
    rest = left.lanes;
    return y;
  }
  template <class... X>
  static NUVAQ_INLINE C32x16 Lanes(Lanes16& rest, X... x) {
    LeftLanes low_rest{.for_binary32 = true}, high_rest{.for_binary32 = true};
    const C64x8 low = kVectorMethod(C64x8{Widen(x.re).low, Widen(x.im).low}..., low_rest);
    const C64x8 high = kVectorMethod(C64x8{Widen(x.re).high, Widen(x.im).high}..., high_rest);
    rest = static_cast<Lanes16>(high_rest.lanes << 8 | low_rest.lanes);
    return {NarrowAsCaller({low.re, high.re}, ~rest), NarrowAsCaller({low.im, high.im}, ~rest)};
  }

  // The lanes that the method left get a NaN. Others that go to Special have their result, and only
  // an overflow to report or an underflow to signal; for binary32 that is no rare case.
  template <class Vector>
  static NUVAQ_INLINE Vector MarkLeft(Vector y, auto& rest) {
    const Vector marked = {Select(rest, __builtin_nanf(""), y.re), y.im};
    rest |= SubnormalOrNotFinite(y.re) | SubnormalOrNotFinite(y.im);
    return marked;
  }

  template <class Element, class... X>
  static NuvStatus One(Element& y, const X&... x) {
    if (IsNan(y.re)) {
      const Nuv64fc wide = kRoutine(Nuv64fc{x.re, x.im}...);
      using Part = decltype(y.re);
      y = {static_cast<Part>(wide.re), static_cast<Part>(wide.im)};
    }
    // An exact conversion to a subnormal number raises nothing by itself.
    if (IsSubnormal(y.re) || IsSubnormal(y.im)) [[unlikely]]
      SignalUnderflow();

    const bool overflow = kReports == Reports::kOverflow && (IsInfinite(y.re) || IsInfinite(y.im));
    const bool report = overflow && ((IsNonzeroFinite(x.re) && IsNonzeroFinite(x.im)) && ...);
    return report ? nuvStatusOverflow : nuvStatusOk;
  }
};

// The same for binary32 elements, with a method in plain binary64 before it: that decides nearly
// always how a result rounds. Each part of its results is off by at most 2^-43 of itself, so that a
// zero is exact; where overflows are reported, an infinity stands for what is beyond binary64. It
// leaves the lanes of which that isn't true.
template <auto kPlainMethod, class Loop>
struct PlainFirst : Loop {
  static NUVAQ_INLINE C32x16 Compute(C32x16 z, Lanes16& rest, Warnings& warnings) {
    return Lanes<RoundsSurely>(rest, warnings, z);
  }
  static NUVAQ_INLINE C32x16 Compute(C32x16 a, C32x16 b, Lanes16& rest, Warnings& warnings) {
    return Lanes<RoundsSurely>(rest, warnings, a, b);
  }

  // A result next to a binary32 number, as small operands have, rounds to that. Whether it was that
  // number to the last bit shows in the precision flag alone, and not even there once that is up.
  static C32x16 Second(C32x16 z, Lanes16& rest, Warnings& warnings) {
    constexpr uint32_t kRounding = 0x6000, kPrecision = 0x20;
    const Lanes16 not_finite = rest & (NotFinite(z.re) | NotFinite(z.im));
    const Lanes16 ordinary = rest & ~Loop::AreOnRim(z);
    if (not_finite == 0 && ordinary != 0 &&
        (ReadMxcsr() & (kRounding | kPrecision)) == kPrecision) {
      Lanes16 left = 0;
      Warnings plain_warnings;
      const C32x16 y = Lanes<RoundsSurelyToNearest>(left, plain_warnings, z);
      if ((rest & (left | plain_warnings.Lanes())) == 0) {
        rest = 0;
        return y;
      }
    }
    return Loop::Second(z, rest, warnings);
  }

 private:
  template <auto kRoundsSurely, class... X>
  static NUVAQ_INLINE C32x16 Lanes(Lanes16& rest, Warnings& warnings, X... x) {
    Lanes8 low_rest = 0, high_rest = 0;
    const C64x8 low = kPlainMethod(C64x8{Widen(x.re).low, Widen(x.im).low}..., low_rest);
    const C64x8 high = kPlainMethod(C64x8{Widen(x.re).high, Widen(x.im).high}..., high_rest);
    low_rest |= static_cast<Lanes8>(~(kRoundsSurely(low.re) & kRoundsSurely(low.im)));
    high_rest |= static_cast<Lanes8>(~(kRoundsSurely(high.re) & kRoundsSurely(high.im)));
    rest = static_cast<Lanes16>(high_rest << 8 | low_rest);
    const C32x16 y = {NarrowAsCaller({low.re, high.re}, ~rest),
                      NarrowAsCaller({low.im, high.im}, ~rest)};
    if constexpr (Loop::kReports == Reports::kOverflow) {
      const Lanes16 infinite = IsInfinite(y.re) | IsInfinite(y.im);
      warnings.Add(nuvStatusOverflow,
                   infinite & (... & (IsNonzeroFinite(x.re) & IsNonzeroFinite(x.im))));
    }
    return y;
  }

  // Whether no number within 2^-43 of x is a binary32 number or the middle of two: a multiple of
  // 2^28 units.
  static NUVAQ_INLINE Lanes8 RoundsSurely(F64x8 x) {
    constexpr uint64_t kError = 1 << 10, kMultiple = 1 << 28;
    constexpr int kExact = Loop::kReports == Reports::kOverflow ? 0x06 | 0x18 : 0x06;  // classes
    return AnyBit(Bits(x) + kError, kMultiple - 2 * kError) | _mm512_fpclass_pd_mask(x.v, kExact);
  }
  // The same for the middles alone, where these are odd multiples: among normal numbers.
  static NUVAQ_INLINE Lanes8 RoundsSurelyToNearest(F64x8 x) {
    constexpr uint64_t kError = 1 << 10, kMultiple = 1 << 28;
    const Lanes8 normal = (0x1p-126 <= Abs(x)) & (Abs(x) <= 0x1p127);
    return (normal & AnyBit(Bits(x) + (kMultiple + kError), 2 * kMultiple - 2 * kError)) |
           (x == 0.0);
  }
};

// A rarely used vector method as a function of its own, which the kernels of both types call.
template <auto kMethod>
struct OutOfLine;
template <class... X, C64x8 (*kMethod)(X...)>
struct OutOfLine<kMethod> {
  [[gnu::noinline]] static C64x8 Call(X... x) { return kMethod(x...); }
};

// The same with a second vector method for large angles, which is worth its time only there.
template <auto kRoutine, auto kVectorMethod, auto kLargeMethod, Reports kReports>
struct ComplexAngleLoop : ComplexElementLoop<kRoutine, kVectorMethod, kReports> {
  using SecondLoop = ComplexElementLoop<kRoutine, OutOfLine<kLargeMethod>::Call, kReports>;

  template <class Vector>
  static Vector Second(Vector z, auto& rest) {
    return SecondLoop::Compute(z, rest = 0);
  }
  template <class Vector>
  static Vector Second(Vector a, Vector b, auto& rest) {
    return SecondLoop::Compute(a, b, rest = 0);
  }

  // Smaller operands don't make an angle beyond 2^32, not even in a power.
  template <class... Vector>
  static auto WorthSecond(Vector... x) {
    return (((0x1p22f <= Abs(x.re)) | (0x1p22f <= Abs(x.im))) | ...);
  }
};

// The same with one second operand for all elements.
template <class Loop, class Element>
class WithSecondOperand : public Loop {
 public:
  explicit WithSecondOperand(Element b) : b_(b) {}

  template <class Vector>
  NUVAQ_INLINE Vector Compute(Vector a, auto& rest) const {
    return Loop::Compute(a, Vector{b_.re, b_.im}, rest);
  }
  template <class Vector>
  Vector Second(Vector a, auto& rest) const {
    return Loop::Second(a, Vector{b_.re, b_.im}, rest);
  }
  template <class Vector>
  auto WorthSecond(Vector a) const {
    return Loop::WorthSecond(a, Vector{b_.re, b_.im});
  }
  NuvStatus Special(const Element& a, Element& y) const { return Loop::Special(a, b_, y); }

 private:
  Element b_;
};

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_ELEMENT_LOOP_H_
