// Sums of two products with what their roundings lose; `Real` is one number or a vector of them.
#ifndef NUVAQ_NUMBERS_PRODUCT_SUM_H_
#define NUVAQ_NUMBERS_PRODUCT_SUM_H_

#include "numbers/binary64.h"
#include "numbers/exact_sum.h"
#include "numbers/vector.h"

namespace nuvaq {

// Parts of complex elements from 2^-459 up to a limit below 2^510.5: neither a sum of two products
// of such parts nor the error of one leaves the range. The real parts' lanes come first, then the
// imaginary ones'. The low words of the limits are zeros, so that the high words tell.
NUVAQ_INLINE Lanes16 AreModerate(F64x8 re, F64x8 im, double limit) {
  const auto high_word = [](double x) {
    return static_cast<uint32_t>(std::bit_cast<uint64_t>(x) >> 32);
  };
  const U32x16 words = HighWords(Bits(re), Bits(im)) & ~kSignBit32;
  return words - high_word(0x1p-459) < high_word(limit) - high_word(0x1p-459);
}
// The elements of which one of these parts is marked.
NUVAQ_INLINE Lanes8 ElementsWith(uint32_t parts) { return static_cast<Lanes8>(parts | parts >> 8); }

// ExactSum with a step less, since a processor finds the larger of two magnitudes at once.
NUVAQ_INLINE WithError<F64x8> ExactSumBySize(F64x8 a, F64x8 b) {
  constexpr int kSmaller = 6, kLarger = 7;
  const F64x8 larger = _mm512_range_round_pd(a.v, b.v, kLarger, _MM_FROUND_NO_EXC);
  const F64x8 smaller = _mm512_range_round_pd(a.v, b.v, kSmaller, _MM_FROUND_NO_EXC);
  const F64x8 sum = a + b;
  return {sum, smaller - (sum - larger)};
}
template <class Real>
NUVAQ_INLINE WithError<Real> ExactSumBySize(Real a, Real b) {
  return ExactSum(a, b);
}

// x1 y1 + x2 y2 from the exact products; cancellation costs nothing.
template <class Real>
NUVAQ_INLINE WithError<Real> ProductSum(Real x1, Real y1, Real x2, Real y2) {
  const auto first = ExactProduct(x1, y1), second = ExactProduct(x2, y2);
  const auto sum = ExactSumBySize(first.value, second.value);
  const auto rest = ExactSumBySize(first.error, second.error);
  const Real value = sum.value + rest.value;
  return {value, ((sum.value - value) + rest.value) + (sum.error + rest.error)};
}

// --- numbers of any size ------------------------------------------------------------------------

// A finite number in two factors: x 2^exponent with 1 <= |x| < 2, or a zero.
struct Factors {
  F64x8 x;
  F64x8 exponent;

  explicit NUVAQ_INLINE Factors(F64x8 a)
      : x(Select(a == 0.0, a, SignedSignificand(a))),
        exponent(Select(a == 0.0, 0.0, Exponent(a))) {}
  NUVAQ_INLINE Factors operator-() const {
    Factors result = *this;
    result.x = -x;
    return result;
  }
};

// sum 2^exponent
template <class Real>
struct ScaledSum {
  WithError<Real> sum;
  F64x8 exponent;
};

// x1 y1 + x2 y2 for finite numbers. A product too small to count in the other one's error is left
// out. `Real` may be a vector whose operators raise flags.
template <class Real>
NUVAQ_INLINE ScaledSum<Real> ScaledProductSum(Factors x1, Factors y1, Factors x2, Factors y2) {
  constexpr double kNegligible = 79;  // bits below the other product
  const F64x8 first = x1.exponent + y1.exponent, second = x2.exponent + y2.exponent;
  const Lanes8 zero1 = x1.x == 0.0, zero2 = x2.x == 0.0;
  const Lanes8 only_first = zero2 | (~zero1 & (kNegligible < first - second));
  const Lanes8 only_second = ~only_first & (zero1 | (kNegligible < second - first));
  const F64x8 exponent = Select(only_second, second, first);
  const F64x8 scaled = Select(only_first, 0.0, TimesPowerOfTwo(y2.x, second - exponent));
  return {ProductSum(Real(Select(only_second, 0.0, x1.x)), Real(y1.x), Real(scaled), Real(x2.x)),
          exponent};
}

// (high + low) 2^exponent
NUVAQ_INLINE F64x8 TimesPowerOfTwo(const Halves<F64x8>& x, F64x8 exponent) {
  const F64x8 sum = x.high + x.low, result_exponent = Exponent(sum) + exponent;
  // Most digits of a subnormal result are left: the sum must not be rounded before.
  const Lanes8 subnormal = (result_exponent < -1022.0) & (-1035.0 <= result_exponent);
  return Select(subnormal, TimesPowerOfTwo(x.high, exponent) + TimesPowerOfTwo(x.low, exponent),
                TimesPowerOfTwo(sum, exponent));
}

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_PRODUCT_SUM_H_
