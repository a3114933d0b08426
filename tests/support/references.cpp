#include "tests/support/references.h"

#include <array>
#include <cmath>
#include <complex>
#include <limits>
#include <utility>

#include "tests/support/inverse_erf.h"

namespace nuvaq {
namespace {

// ---- What the C library lacks ----

template <class Real>
Real frac(Real x) {
  Real whole;
  return std::modf(x, &whole);
}
template <class Real>
std::complex<Real> cis(Real x) {
  return std::polar(Real(1), x);
}
template <class Real>
Real cdfnorm(Real x) {
  return std::erfc(x * Real(-0.70710678118654752440)) / 2;
}

// ---- Traits ----

// The neighbours of multiples of pi/2, and of all numbers those that lie closest to one, below the
// limits of the fast methods and beyond, so that the smaller result has the fewest bits left:
// convergents of 2^k / pi, first for binary32, then for binary64.
constexpr double kPi = 3.14159265358979323846;
constexpr auto kAngles = [] {
  std::array<double, 31> angles = {
      0x1.315c4p+17,         0x1.9716ep+18,          0x1.47d0fep+34,        0x1.f37c8ap+95,
      0x1.6c6cbc45dc8dep+5,  0x1.6c6cbc45dc8dep+6,   0x1.b951f1572eba5p+23, 0x1.b951f1572eba5p+24,
      0x1.782b7a20df6d4p+67, 0x1.6ac5b262ca1ffp+849, 0x1.6ac5b262ca1ffp+850};
  for (int i = 1; i <= 20; ++i) angles[10 + i] = i * kPi / 2;
  return angles;
}();
constexpr double kQuarterTurns[] = {1, kPi / 2, kPi, 3 * kPi / 2, 2 * kPi};
constexpr Domain kPlane = {-10, 10, kQuarterTurns};

// Where a result overflows, becomes subnormal or vanishes, for binary32 and binary64.
constexpr double kExponents[] = {88.722839,          87.336545,          103.97208,
                                 709.78271289338397, 708.39641853226408, 745.13321910194122};
constexpr double kErfcVanishes[] = {9.19, 10.05, 26.5, 27.2};
constexpr double kCdfNormVanishes[] = {13.0, 14.2, 37.5, 38.5};

constexpr double kHalfAndOne[] = {0.5, 1};
// The powers with kernels of their own, but not the thirds: low accuracy gives them to negative
// numbers, too. Then those of the largest errors found in the general methods.
constexpr double kHardPowers[] = {
    1, 2, 3, 4, 5, 6, 7, 8, 9, 0.5, 1.5, 0x1.3cd01p+12, 0x1.605a2accf3069p+20};
// The bases of the largest errors found, for binary32 and binary64 each: in the general methods, of
// the power 9, and of the power -4 next to overflow.
constexpr double kHardBases[] = {1,
                                 0x1.f97f68p-1,
                                 0x1.002004bb7fa51p+0,
                                 0x1.b6dbcp+0,
                                 0x1.d999db1484fe7p+0,
                                 0x1.010082p-32,
                                 0x1.00019fae44474p-256};

constexpr Bounds kExact = {0, 0, 0};
constexpr Bounds kRounded = {0.5};
// Each part by itself, however much its two products cancel.
constexpr Bounds kComplexProduct = {0.50001, 0.50001, 0x1p10, 0.50001, 0x1p20};
// One rounding from extended precision, whose own errors add up to a few thousandths. Only in atanh
// and atan a rounded quotient counts up to 33 times, that is where its logarithm is as small as
// 0.03.
constexpr Bounds kExtended = {.high = 0.50001, .high64 = 0.503};
constexpr Bounds kExtendedQuotient = {.high = 0.50001, .high64 = 0.55};
// y ln x is rounded to binary64 before its exponential is taken, so the error grows with it: five
// roundings, 3 sqrt(2) |y ln x| units of the last place of |x^y| at most.
constexpr Bounds kComplexPower = {.high = 4.25, .unit = Bounds::kLastOfPower};

bool IsIntegerWithin(double y, int low, int high) {
  return y == std::rint(y) && low <= y && y <= high;
}
bool IsLongProduct(double, double y) { return IsIntegerWithin(y, 7, 9) || y == -4; }
template <class Real>
bool InvertsSubnormal(double x, double y) {
  return IsIntegerWithin(y, -4, -2) && std::abs(std::pow(x, -y)) < std::numeric_limits<Real>::min();
}
// The exact power is subnormal then, or less. tests/pow_test.cpp has the zeros.
template <class Real>
bool InvertsInfinity(double x, double y) {
  return IsIntegerWithin(y, -4, -2) && std::abs(std::pow(x, -y)) > std::numeric_limits<Real>::max();
}
bool IsFarFromOne(double x, double y) {
  return !IsIntegerWithin(y, -4, 9) && std::abs(y * std::log(std::abs(x))) > 8;
}
constexpr Exception kPowxExceptions[] = {
    {"nuvsPowx_32f_A21", InvertsInfinity<float>, HUGE_VAL},
    {"nuvsPowx_32f_A21", InvertsSubnormal<float>, 7.5},
    {"nuvsPowx_32f_A21", IsLongProduct, 6},
    {"nuvsPowx_32f_A21", IsFarFromOne, 11},
    {"nuvsPowx_32f_A11", InvertsInfinity<float>, HUGE_VAL},
    {"nuvsPowx_64f_A53", [](double, double y) { return std::abs(y) > 0x1p19; }, 1.3},
    {"nuvsPowx_64f_A50", InvertsInfinity<double>, HUGE_VAL},
    {"nuvsPowx_64f_A50", InvertsSubnormal<double>, 7.5},
    {"nuvsPowx_64f_A50", IsLongProduct, 6},
    {"nuvsPowx_64f_A26", InvertsInfinity<double>, HUGE_VAL},
};

// ---- Loops ----

template <class T, class Result>
void Store(const Result& result, int i, void* d, void*) {
  static_cast<Result*>(d)[i] = result;
}
template <class T>
void Store(const std::pair<T, T>& results, int i, void* d, void* e) {
  static_cast<T*>(d)[i] = results.first;
  static_cast<T*>(e)[i] = results.second;
}

template <class T, class Value>
Reference::Loop LoopOver(Value value) {
  return [=](const void* a, const void* b, bool single_b, void* d, void* e, int n) {
    const T* const x = static_cast<const T*>(a);
    const T* const y = static_cast<const T*>(b);
    // Two loops, as a user would write them: the compiler can vectorise each.
    if (single_b) {
      const T scalar = *y;
      for (int i = 0; i < n; ++i) Store<T>(value(x[i], scalar), i, d, e);
    } else {
      for (int i = 0; i < n; ++i) Store<T>(value(x[i], y[i]), i, d, e);
    }
  };
}

}  // namespace

const std::vector<Reference>& References() {
#define NUVAQ_VALUE(value)                                   \
  [](auto x, [[maybe_unused]] auto y) {                      \
    using namespace std; /* not ::sin(double) for a float */ \
    return value;                                            \
  }
#define NUVAQ_ROW(function, complex, Type32, Type64, value, ...) \
  all.push_back({#function,                                      \
                 complex,                                        \
                 LoopOver<Type32>(NUVAQ_VALUE(value)),           \
                 LoopOver<Type64>(NUVAQ_VALUE(value)),           \
                 {__VA_ARGS__}});
#define NUVAQ_REAL(function, value, ...) \
  NUVAQ_ROW(function, false, float, double, value, __VA_ARGS__)
#define NUVAQ_COMPLEX(function, value, ...) \
  NUVAQ_ROW(function, true, std::complex<float>, std::complex<double>, value, __VA_ARGS__)
#define NUVAQ_REAL_TO_COMPLEX(function, value, ...) \
  NUVAQ_ROW(function, true, float, double, value, __VA_ARGS__)
  static const std::vector<Reference> references = [] {
    std::vector<Reference> all;
#include "tests/support/references.def"
    return all;
  }();
  return references;
}

const Reference* FindReference(const AnyFunction& function) {
  for (const Reference& reference : References()) {
    if (reference.function == function.Info().function &&
        reference.complex == function.IsComplex()) {
      return &reference;
    }
  }
  return nullptr;
}

}  // namespace nuvaq
