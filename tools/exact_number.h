// Real numbers of kBits bits and any exponent, from MPFR, with the C library's names for functions.
// Each operation is rounded to the nearest.
#ifndef NUVAQ_TOOLS_EXACT_NUMBER_H_
#define NUVAQ_TOOLS_EXACT_NUMBER_H_

#include <mpfr.h>

#include <compare>
#include <type_traits>

namespace exact {

// Each object owns its MPFR storage and behaves like a value. The operators and functions are
// friends defined in the class, so they are found through their arguments and convert a plain
// number on either side, as in 1 / y.
template <int kBits>
class Number {
 public:
  // The other constructors delegate to this one, because MPFR may only set a variable that has
  // been initialised. The value is +0 rather than the NaN that mpfr_init2 leaves.
  Number() {
    mpfr_init2(x_, kBits);
    mpfr_set_zero(x_, 1);
  }
  template <class T>
    requires std::is_arithmetic_v<T>
  Number(T x) : Number() {
    // A long double has its own branch, since going through double would drop bits. A float widens
    // to double exactly.
    if constexpr (std::is_same_v<T, long double>) {
      mpfr_set_ld(x_, x, MPFR_RNDN);
    } else if constexpr (std::is_floating_point_v<T>) {
      mpfr_set_d(x_, x, MPFR_RNDN);
    } else if constexpr (std::is_signed_v<T>) {
      mpfr_set_si(x_, x, MPFR_RNDN);
    } else {
      mpfr_set_ui(x_, x, MPFR_RNDN);
    }
  }
  // A source of another precision is rounded to kBits here; it still belongs to the caller.
  explicit Number(mpfr_srcptr x) : Number() { mpfr_set(x_, x, MPFR_RNDN); }
  // A memberwise copy would share the pointer to the digits, and both destructors would free it.
  // Temporaries are copied this way too, as there is no move constructor.
  Number(const Number& x) : Number(x.x_) {}
  Number& operator=(const Number& x) {
    mpfr_set(x_, x.x_, MPFR_RNDN);
    return *this;
  }
  ~Number() { mpfr_clear(x_); }

  // What MPFR's functions take.
  mpfr_ptr operator*() { return x_; }
  mpfr_srcptr operator*() const { return x_; }

  // Rounded to a floating-point type, or without what stands after the point.
  template <class T>
    requires std::is_arithmetic_v<T>
  explicit operator T() const {
    if constexpr (std::is_same_v<T, long double>) return mpfr_get_ld(x_, MPFR_RNDN);
    if constexpr (std::is_same_v<T, double>) return mpfr_get_d(x_, MPFR_RNDN);
    // Straight to float: a detour through double would round twice.
    if constexpr (std::is_same_v<T, float>) return mpfr_get_flt(x_, MPFR_RNDN);
    // Floating-point types count as signed too, so they must have returned before this test.
    // Integers are cut towards zero: -2.7 becomes -2.
    if constexpr (std::is_signed_v<T>) return static_cast<T>(mpfr_get_si(x_, MPFR_RNDZ));
    return static_cast<T>(mpfr_get_ui(x_, MPFR_RNDZ));
  }

// The functions that take no rounding mode pass none, and __VA_OPT__ then drops the comma as well.
#define NUVAQ_UNARY(name, ...)                           \
  friend Number name(const Number& x) {                  \
    Number result;                                       \
    mpfr_##name(*result, *x __VA_OPT__(, ) __VA_ARGS__); \
    return result;                                       \
  }
// MPFR lets the result be one of the operands, so this needs no temporary, and x -= x works.
#define NUVAQ_ASSIGN(name, compute)   \
  Number& name(const Number& y) {     \
    compute(x_, x_, y.x_, MPFR_RNDN); \
    return *this;                     \
  }
#define NUVAQ_BINARY(name, compute)                      \
  friend Number name(const Number& x, const Number& y) { \
    Number result;                                       \
    compute(*result, *x, *y, MPFR_RNDN);                 \
    return result;                                       \
  }
  NUVAQ_BINARY(operator+, mpfr_add)
  NUVAQ_BINARY(operator-, mpfr_sub)
  NUVAQ_BINARY(operator*, mpfr_mul)
  NUVAQ_BINARY(operator/, mpfr_div)
  friend Number operator-(const Number& x) {
    Number result;
    mpfr_neg(*result, *x, MPFR_RNDN);
    return result;
  }
  NUVAQ_ASSIGN(operator+=, mpfr_add)
  NUVAQ_ASSIGN(operator-=, mpfr_sub)
  NUVAQ_ASSIGN(operator*=, mpfr_mul)
  NUVAQ_ASSIGN(operator/=, mpfr_div)
  friend bool operator==(const Number& x, const Number& y) { return mpfr_equal_p(*x, *y) != 0; }
  // mpfr_cmp returns 0 if an operand is NaN, which would read as equal, so NaN is sorted out
  // first.
  friend std::partial_ordering operator<=>(const Number& x, const Number& y) {
    if (mpfr_unordered_p(*x, *y)) return std::partial_ordering::unordered;
    return mpfr_cmp(*x, *y) <=> 0;
  }

  // These four have their direction in the name. Ties tell round from rint: 2.5 becomes 3 with
  // round, away from zero, but 2 with rint, to even.
  NUVAQ_UNARY(ceil)
  NUVAQ_UNARY(floor)
  NUVAQ_UNARY(round)
  NUVAQ_UNARY(trunc)
  NUVAQ_UNARY(frac, MPFR_RNDN)
  NUVAQ_UNARY(rint, MPFR_RNDN)
  NUVAQ_UNARY(abs, MPFR_RNDN)
  NUVAQ_UNARY(sqrt, MPFR_RNDN)
  NUVAQ_UNARY(cbrt, MPFR_RNDN)
  NUVAQ_UNARY(exp, MPFR_RNDN)
  NUVAQ_UNARY(expm1, MPFR_RNDN)
  NUVAQ_UNARY(log, MPFR_RNDN)
  NUVAQ_UNARY(log10, MPFR_RNDN)
  NUVAQ_UNARY(log1p, MPFR_RNDN)
  NUVAQ_UNARY(log2, MPFR_RNDN)
  NUVAQ_UNARY(sin, MPFR_RNDN)
  NUVAQ_UNARY(cos, MPFR_RNDN)
  NUVAQ_UNARY(tan, MPFR_RNDN)
  NUVAQ_UNARY(asin, MPFR_RNDN)
  NUVAQ_UNARY(acos, MPFR_RNDN)
  NUVAQ_UNARY(atan, MPFR_RNDN)
  NUVAQ_UNARY(sinh, MPFR_RNDN)
  NUVAQ_UNARY(cosh, MPFR_RNDN)
  NUVAQ_UNARY(tanh, MPFR_RNDN)
  NUVAQ_UNARY(asinh, MPFR_RNDN)
  NUVAQ_UNARY(acosh, MPFR_RNDN)
  NUVAQ_UNARY(atanh, MPFR_RNDN)
  NUVAQ_UNARY(erf, MPFR_RNDN)
  NUVAQ_UNARY(erfc, MPFR_RNDN)
  NUVAQ_BINARY(atan2, mpfr_atan2)
  NUVAQ_BINARY(copysign, mpfr_copysign)
  NUVAQ_BINARY(hypot, mpfr_hypot)
  NUVAQ_BINARY(pow, mpfr_pow)
#undef NUVAQ_UNARY
#undef NUVAQ_ASSIGN
#undef NUVAQ_BINARY
  friend Number nearbyint(const Number& x) { return rint(x); }
  // Only the exponent changes, so nothing is rounded unless the result leaves MPFR's exponent
  // range.
  friend Number ldexp(const Number& x, int exponent) {
    Number result;
    mpfr_mul_2si(*result, *x, exponent, MPFR_RNDN);
    return result;
  }
  // MPFR's exponent is that of a significand in [1/2, 1), as in C: 8 gives 0.5 and the exponent 4.
  // The number must be finite and not zero, for others have no such exponent.
  friend Number frexp(const Number& x, int* exponent) {
    *exponent = static_cast<int>(mpfr_get_exp(*x));
    return ldexp(x, -*exponent);
  }

 private:
  mpfr_t x_;
};

}  // namespace exact

#endif  // NUVAQ_TOOLS_EXACT_NUMBER_H_
