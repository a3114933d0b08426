// Numbers in two binary64 parts, for vector methods that must round as a scalar function does: the
// method is right wherever the number lies far enough from the middle between two binary64 values.
//
// Sums, differences and products are good to 2^-100 of their operands, roots and quotients to
// 2^-65.
#ifndef NUVAQ_COMPLEX_VECTOR_TWO_PART_H_
#define NUVAQ_COMPLEX_VECTOR_TWO_PART_H_

#include "numbers/exact_sum.h"
#include "numbers/table_rows.h"
#include "numbers/vector.h"

namespace nuvaq {

// Here the error is at most a few units of the last place of the value.
using TwoPart = WithError<F64x8>;

NUVAQ_INLINE TwoPart Select(Lanes8 lanes, TwoPart yes, TwoPart no) {
  return {Select(lanes, yes.value, no.value), Select(lanes, yes.error, no.error)};
}

NUVAQ_INLINE TwoPart operator+(TwoPart a, TwoPart b) {
  const TwoPart sum = ExactSum(a.value, b.value);
  return OrderedSum(sum.value, sum.error + (a.error + b.error));
}
NUVAQ_INLINE TwoPart operator-(TwoPart a, TwoPart b) { return a + TwoPart(-b.value, -b.error); }

// a + b for numbers of one sign, which leave little in the low part.
NUVAQ_INLINE TwoPart SumOfLikeSigns(TwoPart a, TwoPart b) {
  const TwoPart sum = ExactSum(a.value, b.value);
  return {sum.value, sum.error + (a.error + b.error)};
}

NUVAQ_INLINE TwoPart operator*(TwoPart a, TwoPart b) {
  const TwoPart product = ExactProduct(a.value, b.value);
  return {product.value, Fma(a.value, b.error, Fma(a.error, b.value, product.error))};
}

// Its sign inverted where the sign bit of `sign` is set.
NUVAQ_INLINE TwoPart FlipSign(TwoPart a, U64x8 sign) {
  const U64x8 bit = sign & kSignBit64;
  return {AsFloat(Bits(a.value) ^ bit), AsFloat(Bits(a.error) ^ bit)};
}

// a 2^floor(n)
NUVAQ_INLINE TwoPart TimesPowerOfTwo(TwoPart a, F64x8 n) {
  return {TimesPowerOfTwo(a.value, n), TimesPowerOfTwo(a.error, n)};
}

// For a power of two.
NUVAQ_INLINE TwoPart Scale(TwoPart a, F64x8 power) { return {a.value * power, a.error * power}; }

NUVAQ_INLINE TwoPart operator/(TwoPart a, TwoPart b) {
  const F64x8 quotient = a.value / b.value;
  const F64x8 rest = Fnma(quotient, b.value, a.value) + Fnma(quotient, b.error, a.error);
  return {quotient, rest * ReciprocalEstimate(b.value)};
}

NUVAQ_INLINE TwoPart Sqrt(TwoPart a) {
  const F64x8 root = Sqrt(a.value);
  const F64x8 rest = Fnma(root, root, a.value) + a.error;
  return {root, rest * ReciprocalEstimate(root + root)};
}

// Lane by lane entry `index` of a table whose entries are a high and a low part.
NUVAQ_INLINE TwoPart Entries(const double* table, U64x8 index) {
  const auto [high, low] = TablePairs(table, index);
  return {high, low};
}

// The lanes that a vector method leaves.
struct LeftLanes {
  Lanes8 lanes = 0;
  bool for_binary32 = false;  // what the results will be rounded to
  NUVAQ_INLINE void operator|=(Lanes8 more) { lanes |= more; }
};

// x rounded to binary64. Leaves the lanes in which a number within `bound` of x, or x itself if it
// is a NaN, could round to something else.
NUVAQ_INLINE F64x8 Round(TwoPart x, F64x8 bound, Lanes8& rest) {
  const F64x8 least = x.value + (x.error - bound);
  const F64x8 most = x.value + (x.error + bound);
  rest |= static_cast<Lanes8>(~(least == most));
  return most;
}

// The same for a result. If that is to be rounded to binary32, neighbours will do as well, unless a
// binary32 number or the middle of two is among them: a multiple of 2^28 units.
NUVAQ_INLINE F64x8 Round(TwoPart x, F64x8 bound, LeftLanes& rest) {
  Lanes8 doubtful = 0;
  const F64x8 most = Round(x, bound, doubtful);
  if (rest.for_binary32) {
    const U64x8 least = Bits(x.value + (x.error - bound));
    doubtful &= ~(((least ^ Bits(most)) < uint64_t{1 << 28}) & AnyBit(least, (1 << 28) - 1) &
                  AnyBit(Bits(most), (1 << 28) - 1));
  }
  rest |= doubtful;
  return most;
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_VECTOR_TWO_PART_H_
