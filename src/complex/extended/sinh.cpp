// Hyperbolic sine and cosine in x87 extended precision, alone and both at once.
#include <bit>

#include "complex/extended/exp_reduction.h"

namespace nuvaq {
namespace {

// --- From 1/2 on: by the exponential ------------------------------------------------------------

inline ReducedExponent Reduce(X87Extended a) { return ReduceExponent(a, Head32); }

// e^-a is below 2^-75 e^a from here on, and left out.
constexpr X87Extended kOnlyGrowingFrom = 26.166015625L;

// e^a/2, the sinh and cosh of such an a.
inline X87Extended HalfExp(X87Extended a) {
  // Infinity also ends here. A NaN would pass this test, so the callers return it before they come
  // to HalfExp.
  constexpr X87Extended kLargest = 0xb174ddc031aec0e9p-50L;  // the next value overflows
  if (a > kLargest) return kX87Infinity;

  const ReducedExponent reduced = Reduce(a);
  const ExpSeries series = SumExpSeries(reduced.head + reduced.tail);
  const X87Parts value =
      TimesEntry(Exp2(reduced.k), reduced.head, (reduced.tail + series.odd) + series.even);
  // In two steps, as 2^(m - 1) can be just out of range.
  constexpr X87Extended kScale2 = 0x1p32L;
  const X87Extended scale1 = ExtendedPowerOfTwo(reduced.m() - 33);
  // Each part is scaled before the two are added, so the low part still counts in the rounding of
  // the final sum.
  return (value.high * scale1) * kScale2 + (value.low * scale1) * kScale2;
}

// 2^(k/256) e^r, with e^r = 1 + head + odd + even.
inline X87Parts TimesExp(const Exp2Entry& entry, X87Extended head, X87Extended odd,
                         X87Extended even) {
  const X87Extended entry_head = entry.head;
  const X87Extended product = head * entry_head;  // exact
  const X87Extended sum = product + entry_head;
  // What the addition above rounded away. The formula holds because the product is smaller than
  // entry_head, the reduced head being small against 1.
  const X87Extended error = (entry_head - sum) + product;
  // What is left of (entry_head + entry.tail) * (1 + head + odd + even) once entry_head and head *
  // entry_head are taken out.
  return {sum,
          (entry.tail + error) + ((entry.tail + entry_head) * (even + odd) + head * entry.tail)};
}

// 1/2 <= a < kOnlyGrowingFrom: e^a and e^-a from one reduction.
inline SinhCoshExtended SinhCoshByExp(X87Extended a) {
  const ReducedExponent reduced = Reduce(a);
  const ExpSeries series = SumExpSeries(reduced.head + reduced.tail);
  // The tail of r changes sign with r, as the odd terms do, so it joins them and the even terms
  // can serve both signs unchanged.
  const X87Extended odd = series.odd + reduced.tail;
  const X87Parts up = TimesExp(Exp2(reduced.k), reduced.head, odd, series.even);
  // e^-a needs no second reduction or series: k, m, the head and the odd terms are negated, and
  // the even terms stay.
  const X87Parts down = TimesExp(Exp2(-reduced.k), -reduced.head, -odd, series.even);

  // 2^(m - 1) and 2^(-m - 1)
  const X87Extended up_scale = std::bit_cast<float>((126 + reduced.m()) << 23);
  // A float's exponent field is biased by 127, so 126 + m stands for 2^(m - 1): m = 3 gives 4
  // above and 2^-4 here. As a is below 26.17 and 26.17 / ln 2 is about 37.8, both fields stay well
  // inside the range of normal floats.
  const X87Extended down_scale = std::bit_cast<float>((126 - reduced.m()) << 23);
  const X87Extended a_head = up.high * up_scale;
  const X87Extended a_tail = up.low * up_scale;
  const X87Extended b_head = down.high * down_scale;
  const X87Extended b_tail = down.low * down_scale;

  // a_head is the larger for a >= 1/2 (about 0.82 against 0.30 at the lower end), as the error
  // terms below require: they recover exactly what these two operations round away.
  const X87Extended sum = a_head + b_head;
  const X87Extended difference = a_head - b_head;
  // The order is sinh, then cosh. Near a = 1/2 the subtraction cancels leading bits, and the tails
  // supply the last bits of the difference.
  return {difference + (((a_head - difference) - b_head) + (a_tail - b_tail)),
          ((a_tail + b_tail) + ((a_head - sum) + b_head)) + sum};
}

// --- Below 1/2: by series -----------------------------------------------------------------------

// cosh x = 1 + x^2/2 + x^2 (k4 x^2 + k6 x^4 + ...), sinh x = x + x (k3 x^2 + k5 x^4 + ...). The
// first coefficient in brackets is split, for an exact product with a split square.
constexpr X87Extended kCosh4High = 0x1.5554p-5;
// Together with kCosh4High this makes 1/24. The two must be changed together.
constexpr X87Extended kCosh4Low = 0xaaaaaaaaaaab3faep-84L;
// From here on the values are close to 1/6!, 1/8! and so on but part from them in the last digits:
// 1/6! would end in b60b, not b42d. They belong to this length of series and this range.
constexpr X87Extended kCosh6 = 0xb60b60b60b60b42dp-73L;
constexpr X87Extended kCosh8 = 0xd00d00d00d07750dp-79L;
constexpr X87Extended kCosh10 = 0x93f27dbbb69fd6a6p-85L;
constexpr X87Extended kCosh12 = 0x8f76c7a664af780dp-92L;
constexpr X87Extended kCosh14 = 0xc9cb26c901c2c2bap-100L;
constexpr X87Extended kCosh16 = 0xd8269151b0870ad8p-108L;

constexpr X87Extended kSinh3High = 0x1.5554p-3;
// The rest of 1/6 after kSinh3High.
constexpr X87Extended kSinh3Low = 0xaaaaaaaaaaaaaa64p-82L;
constexpr X87Extended kSinh5 = 0x8888888888888889p-70L;
constexpr X87Extended kSinh7 = 0xd00d00d00d00cc9ep-76L;
constexpr X87Extended kSinh9 = 0xb8ef1d2ab642ae79p-82L;
constexpr X87Extended kSinh11 = 0xd7322b3f8c663d3ep-89L;
constexpr X87Extended kSinh13 = 0xb09230db5a5128acp-96L;
constexpr X87Extended kSinh15 = 0xd73efe3ca397915dp-104L;
constexpr X87Extended kSinh17 = 0xcb834b6da4a406b9p-112L;

// Near 2^48 a 64-bit significand has steps of 2^-15, so adding this and taking it away again
// rounds to that grid. The factor 1.5 keeps the sum between 2^48 and 2^49 for negative values too.
// For example, 0.3 becomes 9830/32768.
constexpr X87Extended kToMultipleOf2PowerMinus15 = 0x1.8p48;

// x and x^2, each as a short head and a tail.
struct SplitArgument {
  X87Extended head;
  X87Extended tail;
  // Exact: for |x| < 1/2 the head is at most 2^14 steps of 2^-15, so its square needs no more than
  // 29 bits.
  X87Extended square_head;
  X87Extended square_tail;
};

inline SplitArgument Split(X87Extended x) {
  const X87Extended head = RoundToGrid(x, kToMultipleOf2PowerMinus15);
  const X87Extended tail = x - head;
  // The last member is (x + head) * tail, which equals x^2 - head^2 without subtracting two nearly
  // equal squares.
  return {head, tail, head * head, x * tail + tail * head};
}

// `rest` is the bracket less kCosh4High x^2.
inline X87Extended CoshFromRest(const SplitArgument& x, X87Extended square, X87Extended rest) {
  const X87Extended fourth = kCosh4High * x.square_head;
  // Every product that has a tail or `rest` as a factor is gathered here. They are small, so their
  // own roundings hardly reach the result.
  const X87Extended tail = ((rest + x.square_tail * kCosh4High) * square + fourth * x.square_tail) +
                           x.square_tail * 0.5L;
  const X87Extended half_square = 0.5L * x.square_head;
  const X87Extended fourth_power = fourth * x.square_head;
  // On the grid of 2^-15 the head can be added to 1 exactly. What the rounding moved comes back
  // through half_square - head in the return, and only the last addition rounds at the size of the
  // result.
  const X87Extended head = RoundToGrid(half_square + fourth_power, kToMultipleOf2PowerMinus15);
  return (head + 1) + (tail + ((half_square - head) + fourth_power));
}

// `rest` is the bracket less kSinh3High x^2.
inline X87Extended SinhFromRest(const SplitArgument& split, X87Extended x, X87Extended rest) {
  const X87Extended third = kSinh3High * split.square_head;
  const X87Extended tail =
      ((rest + split.square_tail * kSinh3High) * x + third * split.tail) + split.tail;
  // Exact: 15 bits of coefficient, at most 2^28 for the square and 2^14 for the head fit in 64
  // bits. It is under 1/24 of split.head, so the error term in the return is exact as well. Signs
  // carry through, so x may be negative.
  const X87Extended third_power = third * split.head;
  const X87Extended head = split.head + third_power;
  return (tail + ((split.head - head) + third_power)) + head;
}

// Shorter series, by the exponent of x from which each serves.
constexpr X87Extended kMiddleCosh2 = 0xfffffffffffffffbp-65L;  // 2^-11
constexpr X87Extended kMiddleCosh4 = 0xaaaaaaaaaaad1b8ep-68L;
constexpr X87Extended kMiddleCosh6 = 0xb60b60b3e37461b8p-73L;
constexpr X87Extended kMiddleCosh8 = 0xd00ecf278bd8e035p-79L;
constexpr X87Extended kShortCosh2 = 0xfffffffffffff3dep-65L;  // 2^-18
constexpr X87Extended kShortCosh4 = 0xaaaaaad55555596ep-68L;
constexpr X87Extended kSingleCosh2 = 0x8000000000d55555p-64L;  // 2^-75

constexpr X87Extended kMiddleSinh3 = 0xaaaaaaaaaaaaaaabp-66L;  // 2^-10
constexpr X87Extended kMiddleSinh5 = 0x888888888888dc98p-70L;
constexpr X87Extended kMiddleSinh7 = 0xd00d00cf21a11946p-76L;
constexpr X87Extended kMiddleSinh9 = 0xb8f02a2a23c7c93bp-82L;
constexpr X87Extended kShortSinh3 = 0xaaaaaaaaaaaa7333p-66L;  // 2^-17
constexpr X87Extended kShortSinh5 = 0x888888ea0ea1072ep-70L;
constexpr X87Extended kSingleSinh3 = 0xaaaaaaaaad555555p-66L;  // 2^-75

}  // namespace

X87Extended ScalarCoshExtended(X87Extended x) {
  const X87Bits bits = ToBits(x);
  const int exponent = bits.Exponent();
  const X87Extended a = x * SignFactor(bits.Negative());
  // This must come before the range tests: a NaN fails the comparison with kOnlyGrowingFrom, but
  // its exponent is the highest and would send it into the reduction.
  if (bits.IsNan()) return a;
  if (a >= kOnlyGrowingFrom) return HalfExp(a);
  if (exponent >= -1) return SinhCoshByExp(a).cosh;

  const X87Extended s = x * x;
  const X87Extended q = s * s;
  if (exponent >= -5) {
    // The bracket is summed in two interleaved chains in q = x^4: k6, k10 and k14 times x^4, and
    // the tail of k4, k8, k12 and k16 times x^2. Horner takes the highest power first.
    const X87Extended rest = Horner(q, kCosh14, kCosh10, kCosh6) * q +
                             Horner(q, kCosh16, kCosh12, kCosh8, kCosh4Low) * s;
    return CoshFromRest(Split(x), s, rest);
  }
  if (exponent >= -11) {
    return (s * (kMiddleCosh2 + kMiddleCosh6 * q) + q * (kMiddleCosh4 + kMiddleCosh8 * q)) + 1;
  }
  if (exponent >= -18) return s * (kShortCosh4 * s + kShortCosh2) + 1;
  if (exponent >= -75) return x * (kSingleCosh2 * x) + 1;
  // x^2/2 is below 2^-150 here, far under the last place of 1. Zeros and denormals end here too.
  return 1;
}

X87Extended ScalarSinhExtended(X87Extended x) {
  const X87Bits bits = ToBits(x);
  const int exponent = bits.Exponent();
  if (bits.IsNan()) return x;
  const double sign = SignFactor(bits.Negative());
  const X87Extended a = x * sign;
  // The work is done on |x| and the sign is put back at the end, which also gives infinities their
  // sign.
  if (a >= kOnlyGrowingFrom) return HalfExp(a) * sign;
  if (exponent >= -1) return SinhCoshByExp(a).sinh * sign;

  const X87Extended s = x * x;
  const X87Extended q = s * s;
  if (exponent >= -5) {
    // As in the cosh, but the tail of k3 leads the x^2 chain and k5 the x^4 chain.
    const X87Extended rest = Horner(q, kSinh15, kSinh11, kSinh7, kSinh3Low) * s +
                             Horner(q, kSinh17, kSinh13, kSinh9, kSinh5) * q;
    return SinhFromRest(Split(x), x, rest);
  }
  if (exponent >= -10) {
    return x + (s * (kMiddleSinh3 + kMiddleSinh7 * q) + q * (kMiddleSinh5 + kMiddleSinh9 * q)) * x;
  }
  if (exponent >= -17) return x + (s * (kShortSinh5 * s + kShortSinh3)) * x;
  if (exponent >= -75) return x + ((kSingleSinh3 * x) * x) * x;
  // The cubic term is below x * 2^-152. Returning x itself keeps the sign of a zero.
  return x;
}

SinhCoshExtended ScalarSinhCoshExtended(X87Extended x) {
  const X87Bits bits = ToBits(x);
  const int exponent = bits.Exponent();
  if (exponent >= -1) {
    const double sign = SignFactor(bits.Negative());
    const X87Extended a = x * sign;
    // The same pair that the two single functions return for a NaN. The test can sit inside this
    // branch because a NaN has the highest exponent.
    if (bits.IsNan()) return {x, a};
    if (a >= kOnlyGrowingFrom) {
      const X87Extended half = HalfExp(a);
      return {half * sign, half};
    }
    const SinhCoshExtended result = SinhCoshByExp(a);
    return {result.sinh * sign, result.cosh};
  }

  const X87Extended s = x * x;
  if (exponent >= -5) {
    // One chain in x^2 replaces the two in x^4 of the single functions. The roundings differ, so
    // the last bit need not agree with theirs.
    const X87Extended sinh_rest =
        s * Horner(s, kSinh17, kSinh15, kSinh13, kSinh11, kSinh9, kSinh7, kSinh5, kSinh3Low);
    const X87Extended cosh_rest =
        s * Horner(s, kCosh16, kCosh14, kCosh12, kCosh10, kCosh8, kCosh6, kCosh4Low);
    const SplitArgument split = Split(x);
    return {SinhFromRest(split, x, sinh_rest), CoshFromRest(split, s, cosh_rest)};
  }
  // The pair shares one set of limits, those of the cosh. For exponents -11 and -18 the sinh
  // therefore uses a longer series than ScalarSinhExtended does.
  if (exponent >= -11) {
    return {x + (Horner(s, kMiddleSinh9, kMiddleSinh7, kMiddleSinh5, kMiddleSinh3) * s) * x,
            Horner(s, kMiddleCosh8, kMiddleCosh6, kMiddleCosh4, kMiddleCosh2) * s + 1};
  }
  if (exponent >= -18) {
    return {x + (s * (kShortSinh5 * s + kShortSinh3)) * x, s * (kShortCosh4 * s + kShortCosh2) + 1};
  }
  if (exponent >= -75) return {x + (kSingleSinh3 * s) * x, s * kSingleCosh2 + 1};
  return {x, 1};
}

}  // namespace nuvaq
