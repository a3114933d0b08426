// Odd functions near zero in x87 extended precision: f(x) = x + c1 x^3 + c2 x^5 + ...
#ifndef NUVAQ_COMPLEX_EXTENDED_SERIES_H_
#define NUVAQ_COMPLEX_EXTENDED_SERIES_H_

#include <cstddef>

#include "complex/extended/bits.h"

namespace nuvaq {

// For 2^-7 <= |x| < 0.5. The first two coefficients are taken apart into short heads, whose
// products with the head of x are exact, and tails, the last members of `odd` and `even`.
template <std::size_t N>
struct OddSeries {
  X87Extended c1_head;
  X87Extended c2_head;
  X87Extended odd[N];   // ..., c5, c3, c1: from the highest power down
  X87Extended even[N];  // ..., c6, c4, c2

  X87Extended operator()(X87Extended x, X87Extended splitter) const {
    const X87Extended x_high = Head(x, splitter);
    const X87Extended x_low = x - x_high;
    // x^2 and x^4
    const X87Extended z_high = x_high * x_high;
    const X87Extended z_low = x * x_low + x_low * x_high;
    const X87Extended z = z_high + z_low;
    const X87Extended w_high = z_high * z_high;
    const X87Extended w_low = z * z_low + z_high * z_low;
    const X87Extended w = w_low + w_high;
    // f(x)/x - 1, the high part a multiple of 2^-15
    const X87Extended sum = c1_head * z_high + c2_head * w_high;
    const X87Extended high = RoundToGrid(sum, 0x1.8p48L);
    const X87Extended low =
        (((w * Horner(w, even) + z * Horner(w, odd)) + c2_head * w_low) + c1_head * z_low) +
        (sum - high);
    return ((low * x + high * x_low) + x_low) + (x_high + high * x_high);
  }
};

// For |x| < 2^-7: the smaller x, the fewer terms count.
struct ShortOddSeries {
  X87Extended long_c1, long_c2, long_c3, long_c4;  // from 2^-12 up
  X87Extended short_c1, short_c2;                  // from 2^-18 up
  X87Extended cubic_c1;                            // from 2^-75 up

  // f(x) - x for |x| >= 2^-75
  X87Extended Rise(X87Extended x, int exponent) const {
    if (exponent < -18) return ((cubic_c1 * x) * x) * x;
    const X87Extended z = x * x;
    return (exponent < -12 ? ShortSeries(z) : LongSeries(z)) * x;
  }

  X87Extended operator()(X87Extended x, int exponent) const {
    return exponent < -75 ? x : x + Rise(x, exponent);
  }

  // f(x)/x - 1 from x^2
  X87Extended LongSeries(X87Extended z) const {
    const X87Extended w = z * z;
    return z * (long_c3 * w + long_c1) + w * (long_c4 * w + long_c2);
  }
  X87Extended ShortSeries(X87Extended z) const { return (short_c2 * z + short_c1) * z; }
};

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_EXTENDED_SERIES_H_
