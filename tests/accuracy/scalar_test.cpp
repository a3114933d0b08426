// The families' routines for one number: each against exact values over its whole domain, and
// against the function's kernels on the elements that those take for special.
#include "divsqrt/scalar.h"

#include <gtest/gtest.h>

#include <bit>
#include <cmath>
#include <limits>
#include <random>
#include <string>
#include <type_traits>
#include <variant>
#include <vector>

#include "erf/scalar.h"
#include "erfcinv/scalar.h"
#include "hyper/scalar.h"
#include "invtrig/scalar.h"
#include "log/scalar.h"
#include "tests/accuracy/exact_functions.h"
#include "tests/accuracy/random_operands.h"
#include "tests/accuracy/ulps.h"
#include "tests/support/linked_functions.h"
#include "tests/support/recording_hook.h"

namespace nuvaq {
namespace {

template <class Real>
using Routine = NuvStatus (*)(const Real& x, Real& y);
template <class Real>
using BitsOf = std::conditional_t<sizeof(Real) == 4, uint32_t, uint64_t>;

// Numbers of one sign, both ends included.
struct Range {
  // Ordered by magnitude, because the bit patterns of one sign rise with it. From -0.0 to
  // -infinity, binary32 patterns run from 0x80000000 to 0xff800000, so SpecialElements can count
  // through a range as integers.
  double nearest_zero;
  double farthest;
};

// Where the bound holds.
enum Reach {
  kEverywhere,
  kCancels,      // but from 1/2 to 2, where results are within 2^-22
  kSpecialOnly,  // the routine is for nothing else
};

struct Row {
  std::string function;
  std::variant<Routine<float>, Routine<double>> routine;
  double bound;                // in units of the last place
  std::vector<Range> special;  // in all accuracies; NaNs are so everywhere
  Reach reach = kEverywhere;
};

// Gives a routine that returns its value the signature that Row holds.
NuvStatus SqrtWithoutStatus(const Nuv64f& x, Nuv64f& y) {
  y = ScalarSqrt64f(x);
  return nuvStatusOk;
}

constexpr double kEnd = INFINITY;
// Half a unit for the last rounding, and slack for the error before it. A binary64 unit is 2^-29
// of a binary32 one, so 0.000001 leaves room for some 500 of them.
constexpr double kThrough64f = 0.500001;  // binary32 results that are rounded from binary64
// All negative numbers with -0, then +0 alone, then +infinity alone.
const std::vector<Range> kNoLogarithm = {{-0.0, -kEnd}, {0.0, 0.0}, {kEnd, kEnd}};
// A special range may begin before the results overflow: that of Sinh in binary32 starts near
// 87.3, where the result is still finite, so the bound is tested on ordinary results there too. A
// function can have several rows for one type, as Log10 has. The empty list of Sqrt leaves just
// the NaNs as special.
const Row kRows[] = {
    {"Sqrt", SqrtWithoutStatus, 0.5, {}},
    {"Asin", AsinSpecial32f, kThrough64f, {{0x1.000002p0, kEnd}, {-0x1.000002p0, -kEnd}}},
    {"Ln", LnSpecial32f, kThrough64f, kNoLogarithm},
    {"Ln", LnSpecial64f, 0.51, kNoLogarithm},
    {"Log10", Log10Special32f, 6, kNoLogarithm, kCancels},
    {"Log10", FusedLog10Special32f, 4, kNoLogarithm, kCancels},
    {"Log10", Log10Special64f, 0.52, kNoLogarithm},
    {"Sinh", SinhSpecial32f, kThrough64f, {{0x1.5d58ap+6, kEnd}, {-0x1.5d58ap+6, -kEnd}}},
    {"Sinh", SinhSpecial64f, 0.6, {{0x1.61d9ap+9, kEnd}, {-0x1.61d9ap+9, -kEnd}}},
    {"Cosh", CoshSpecial32f, kThrough64f, {{0x1.5d58ap+6, kEnd}, {-0x1.5d58ap+6, -kEnd}}},
    {"Cosh", CoshSpecial64f, 0.6, {{0x1.61d9ap+9, kEnd}, {-0x1.61d9ap+9, -kEnd}}},
    {"Erfc", ErfcSpecial32f, kThrough64f, {{0x1.41bbf6p+3, kEnd}}},
    {"Erfc", ErfcSpecial64f, 0.5, {{0x1.b39dc41e48bfdp+4, kEnd}}, kSpecialOnly},
    {"CdfNorm", CdfNormSpecial32f, kThrough64f, {{-0x1.c57228p+3, -kEnd}}},
    {"CdfNorm", CdfNormSpecial64f, 0.51, {{-0x1.33e21dc3f3bd7p+5, -kEnd}}},
    {"ErfcInv", ErfcInvSpecial64f, 0.501, {{0.0, 0x1.fffffffffffffp-54}, {2, kEnd}, {-0.0, -kEnd}}},
    {"CdfNormInv", CdfNormInvSpecial32f, 0.501, {{0.0, 0x1.fffffep-25}, {1, kEnd}, {-0.0, -kEnd}}},
};

// Of each range the ends with their neighbours, and numbers of every magnitude between.
template <class Real>
std::vector<Real> SpecialElements(const Row& row) {
  using Bits = BitsOf<Real>;
  const Real quiet = std::numeric_limits<Real>::quiet_NaN();
  const Real signalling = std::numeric_limits<Real>::signaling_NaN();
  std::vector<Real> elements = {quiet, -quiet, signalling, -signalling};
  std::mt19937_64 random(1);
  for (const Range& range : row.special) {
    const auto first = std::bit_cast<Bits>(static_cast<Real>(range.nearest_zero));
    const auto last = std::bit_cast<Bits>(static_cast<Real>(range.farthest));
    // Up to 500 elements from each end and as many random ones between. The second condition keeps
    // short ranges inside their ends: for {0.0, 0.0} the difference is 0, so one pass adds that
    // element three times.
    for (Bits i = 0; i < 500 && i <= last - first; ++i) {
      const Bits any = first + random() % (last - first + 1);
      for (const Bits x : {first + i, last - i, any}) elements.push_back(std::bit_cast<Real>(x));
    }
  }
  return elements;
}

// The kernels of all accuracies for this function and type, as the accuracy isn't compared.
template <class Real>
std::vector<AnyFunction> KernelsOf(const Row& row) {
  std::vector<AnyFunction> kernels;
  for (const AnyFunction& function : LinkedFunctions()) {
    if (function.Info().function == row.function && !function.IsComplex() &&
        function.PartBytes() == sizeof(Real)) {
      kernels.push_back(function);
    }
  }
  return kernels;
}

template <class Real>
void ExpectBound(const Row& row, Routine<Real> routine) {
  // With no kernel for the row, at() throws and the test fails instead of passing with nothing
  // tested. Any of the kernels will do, since they share the function.
  const Reference& reference = *FindReference(KernelsOf<Real>(row).at(0));
  std::vector<Real> operands = SpecialElements<Real>(row);
  if (row.reach != kSpecialOnly) {
    for (const Real x : RandomOperands<Real>(30000, 1, reference.traits.x)) operands.push_back(x);
  }
  const ExactFunction& exact = ExactFunctionOf(reference);
  for (const Real x : operands) {
    Real y;
    routine(x, y);
    // Widening is exact, so the exact value belongs to the very operand that the routine got. It
    // is passed as the second operand too, which these functions of one argument don't need.
    const double wide = x;
    const Exact wanted = exact.compute(&wide, &wide)[0];
    // Near 1 the logarithm approaches 0 and its units shrink with it. Just above 1, at 1 + 2^-23,
    // the result is about 2^-24.2 and its unit 2^-48, so the absolute bound of 2^-22 is 2^26 units
    // there. A NaN fails the comparison and goes to ErrorInUlps, which accepts a NaN for a NaN.
    if (row.reach == kCancels && 0.5 < x && x < 2) {
      ASSERT_NEAR(y, mpfr_get_d(*wanted, MPFR_RNDN), 0x1p-22) << std::hexfloat << x;
    } else {
      ASSERT_LE(ErrorInUlps(y, *wanted), row.bound) << std::hexfloat << x;
    }
  }
}

template <class Real>
void ExpectKernelsAgree(const Row& row, Routine<Real> routine) {
  for (const AnyFunction& kernel : KernelsOf<Real>(row)) {
    for (const Real x : SpecialElements<Real>(row)) {
      Real defined, quick;
      const NuvStatus status = routine(x, defined);
      // One element for each call, so that the status is that of this element alone.
      ASSERT_EQ(kernel(&x, nullptr, &quick, nullptr, 1), status)
          << kernel.Name() << " at " << std::hexfloat << x;
      // Compared as bits, because == would reject equal NaNs and let a zero of the wrong sign
      // pass.
      ASSERT_EQ(std::bit_cast<BitsOf<Real>>(quick), std::bit_cast<BitsOf<Real>>(defined))
          << kernel.Name() << " at " << std::hexfloat << x;
    }
    g_reports.clear();
  }
}

class ScalarRoutine : public testing::TestWithParam<Row> {};

// The variant's alternative fixes Real, so one test body serves both types.
TEST_P(ScalarRoutine, StaysWithinItsBound) {
  std::visit([](auto routine) { ExpectBound(GetParam(), routine); }, GetParam().routine);
}

TEST_P(ScalarRoutine, DefinesTheKernelsSpecialElements) {
  std::visit([](auto routine) { ExpectKernelsAgree(GetParam(), routine); }, GetParam().routine);
}

// The index keeps names unique where function and type repeat, as in the two binary32 rows of
// Log10.
std::string RowName(const testing::TestParamInfo<Row>& info) {
  const bool binary32 = std::holds_alternative<Routine<float>>(info.param.routine);
  return info.param.function + (binary32 ? "_32f_" : "_64f_") + std::to_string(info.index);
}
INSTANTIATE_TEST_SUITE_P(Families, ScalarRoutine, testing::ValuesIn(kRows), RowName);

}  // namespace
}  // namespace nuvaq
