// The method (kernel.h) of the functions that a scalar routine defines, one complex element after
// another:
//
//   RunKernel<ComplexElementLoop<ComplexSinh, Reports::kOverflow, VectorSinh>>(From(src), To(dst),
//   n)
//
// The routine works in x87 extended precision, which the guard sets up. The conversions of binary32
// elements and the routine's binary64 steps follow the caller's rounding, flush-to-zero and
// denormals-are-zero settings.
//
// The vector method is optional. It takes eight elements at once and leaves the lanes in which it
// could differ from the routine by a bit; without one, that is every lane.
#ifndef NUVAQ_FRAME_COMPLEX_ELEMENT_LOOP_H_
#define NUVAQ_FRAME_COMPLEX_ELEMENT_LOOP_H_

#include <type_traits>

#include "frame/kernel.h"
#include "frame/number_class.h"

namespace nuvaq {

enum class Reports {
  kNothing,
  kOverflow,  // an infinite part in the result, all parts of the operands being finite and not zero
};

template <auto kRoutine, Reports kReports, auto kVectorMethod = nullptr>
struct ComplexElementLoop {
  using Guard = X87PrecisionGuard;

  template <class Vector>
  static NUVAQ_INLINE Vector Compute(Vector z, auto& rest) {
    return Lanes(rest, z);
  }
  template <class Vector>
  static NUVAQ_INLINE Vector Compute(Vector a, Vector b, auto& rest) {
    return Lanes(rest, a, b);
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
  template <class Element, class... X>
  static NuvStatus One(Element& y, const X&... x) {
    using Part = decltype(y.re);
    if (std::is_same_v<Part, double> || IsNan(y.re)) {
      const Nuv64fc wide = kRoutine(Nuv64fc{x.re, x.im}...);
      y = {static_cast<Part>(wide.re), static_cast<Part>(wide.im)};
    }
    // An exact conversion to a subnormal number raises nothing by itself.
    if (IsSubnormal(y.re) || IsSubnormal(y.im)) [[unlikely]]
      SignalUnderflow();

    const bool overflow = kReports == Reports::kOverflow && (IsInfinite(y.re) || IsInfinite(y.im));
    const bool report = overflow && ((IsNonzeroFinite(x.re) && IsNonzeroFinite(x.im)) && ...);
    return report ? nuvStatusOverflow : nuvStatusOk;
  }

  template <class... X>
  static NUVAQ_INLINE C64x8 Lanes(Lanes8& rest, X... x) {
    if constexpr (kVectorMethod == nullptr) {
      rest = 0xff;
      return {0.0, 0.0};
    } else {
      return kVectorMethod(x..., rest);
    }
  }
  template <class... X>
  static NUVAQ_INLINE C32x16 Lanes(Lanes16& rest, X... x) {
    Lanes8 low_rest = 0, high_rest = 0;
    const C64x8 low = Lanes(low_rest, C64x8{Widen(x.re).low, Widen(x.im).low}...);
    const C64x8 high = Lanes(high_rest, C64x8{Widen(x.re).high, Widen(x.im).high}...);
    const C32x16 y = {NarrowAsCaller({low.re, high.re}), NarrowAsCaller({low.im, high.im})};
    // The lanes that the method left bear a NaN. Others have their result and may only have to
    // report an overflow or signal an underflow: beyond binary32 that is no rare case.
    const auto left = static_cast<Lanes16>(high_rest << 8 | low_rest);
    rest = left | SubnormalOrNotFinite(y.re) | SubnormalOrNotFinite(y.im);
    return {Select(left, __builtin_nanf(""), y.re), y.im};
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
  NuvStatus Special(const Element& a, Element& y) const { return Loop::Special(a, b_, y); }

 private:
  Element b_;
};

}  // namespace nuvaq

#endif  // NUVAQ_FRAME_COMPLEX_ELEMENT_LOOP_H_
