// Every function of the catalogue against exact values, all its accuracies at once. Its row in
// tests/support/references.def tells what it should give, where to look and what to expect.
#include <gtest/gtest.h>

#include <algorithm>
#include <atomic>
#include <cmath>
#include <cstdio>
#include <mutex>
#include <span>
#include <string>
#include <thread>
#include <vector>

#include "tests/accuracy/exact_functions.h"
#include "tests/accuracy/random_operands.h"
#include "tests/accuracy/ulps.h"
#include "tests/support/linked_functions.h"
#include "tests/support/references.h"

namespace nuvaq {
namespace {

constexpr int kBlock = 250;  // elements a call: a scalar operand is another one in each
// 50000 real or 4000 complex elements for each function.
constexpr int kRealBlocks = 200, kComplexBlocks = 16;

// A slot that shares its implementation with the high one is held to the high bound. Medium has
// one bound for both precisions, low and high have one for each.
double BoundOf(const AnyFunction& function, const Bounds& bounds) {
  const auto& impl = DispatchTable[function.Info().record].impl;
  const Slot slot = function.Info().slot;
  const bool binary32 = function.IsBinary32();
  if (impl[slot] == impl[kHigh]) return binary32 ? bounds.high : bounds.high64;
  if (slot == kMedium) return bounds.medium;
  return binary32 ? bounds.low : bounds.low64;
}

// What the unit of an error is multiplied by. Powers that overflow or vanish are not measured.
double Growth(const Bounds& bounds, const double* x, const double* y) {
  if (bounds.unit != Bounds::kLastOfPower) return 1;
  const ExactComplex exponent = ExactComplex(y[0], y[1]) * log(ExactComplex(x[0], x[1]));
  const double re = mpfr_get_d(*exponent.Re(), MPFR_RNDN);
  // Errors are divided by this: with |y log x| = 99, 50 units count as 0.5. Infinity turns a
  // finite error into 0, which displaces no worst error; a NaN or infinite exponent ends there
  // too.
  return std::abs(re) < 700 ? 1 + mpfr_get_d(*abs(exponent), MPFR_RNDN) : INFINITY;
}

struct Error {
  double units = 0;
  int element = 0;

  // Of equal errors the first counts, so that every run prints the same.
  void Include(const Error& other) {
    if (other.units > units || (other.units == units && other.element < element)) *this = other;
  }
};

// Holds one set of operands for all accuracies of a function. The constructor runs each kernel
// over all of them and keeps the results; Run then computes each exact value once and compares the
// kernels with it, so its threads call no kernel.
template <class Real>
class Measurement {
 public:
  Measurement(const std::vector<AnyFunction>& accuracies, const Reference& reference,
              const ExactFunction& exact)
      : like_(accuracies[0]),
        bounds_(reference.traits.bounds),
        exceptions_(reference.traits.exceptions),
        exact_(exact),
        source_parts_(like_.SourceParts()),
        result_parts_(like_.HasTwoDestinations() ? 2 : like_.ResultParts()),
        blocks_(like_.IsComplex() ? kComplexBlocks : kRealBlocks),
        x_(RandomOperands<Real>(blocks_ * kBlock * source_parts_, 1, reference.traits.x)),
        y_(RandomOperands<Real>(blocks_ * kBlock * source_parts_, 2,
                                reference.traits.y.value_or(reference.traits.x))) {
    // Must come before the calls of Compute, which store results for the operands as they are
    // then.
    if (like_.HasScalar() && !like_.IsComplex()) PairHardOperands(reference.traits);
    for (const AnyFunction& function : accuracies) {
      // Each function gets one kernel for ordinary operands and one more for each exception under
      // its name. All run over the whole operands; Compare picks the elements that count.
      Compute(function, nullptr);
      for (const Exception& exception : exceptions_) {
        if (exception.function == function.Name()) Compute(function, &exception);
      }
    }
  }

  void Run() {
    std::atomic<int> next = 0;
    std::mutex mutex;
    const auto work = [&] {
      std::vector<Error> worst(kernels_.size());
      // The counter hands each block to one thread, which keeps its own worst errors and takes the
      // lock only once, at the end.
      for (int block; (block = next++) < blocks_;) {
        for (int i = block * kBlock; i < (block + 1) * kBlock; ++i) Compare(i, worst);
      }
      // MPFR can cache its constants per thread, so each thread frees its own before it ends.
      mpfr_free_cache();
      const std::lock_guard lock(mutex);
      for (size_t k = 0; k < kernels_.size(); ++k) kernels_[k].worst.Include(worst[k]);
    };
    std::vector<std::thread> threads(std::thread::hardware_concurrency());
    for (std::thread& thread : threads) thread = std::thread(work);
    for (std::thread& thread : threads) thread.join();

    for (const Kernel& kernel : kernels_) {
      const std::string where =
          Operand(x_, kernel.worst.element) +
          (TakesTwo() ? ", " + Operand(y_, SecondOperand(kernel.worst.element)) : "");
      std::printf("%-24s %10.5g ulps at %s%s\n", kernel.function.Name(), kernel.worst.units,
                  where.c_str(), kernel.exception ? " (an exception)" : "");
      // EXPECT rather than ASSERT, so that one kernel out of bounds does not keep the others from
      // being checked.
      EXPECT_LE(kernel.worst.units,
                kernel.exception ? kernel.exception->bound : BoundOf(kernel.function, bounds_))
          << kernel.function.Name() << " at " << where;
    }
  }

 private:
  // Measured on the operands of one exception, or on those of none.
  struct Kernel {
    AnyFunction function;
    const Exception* exception;
    std::vector<Real> results[2];  // parts, or destinations
    Error worst = {};
  };

  // Chance gives too few scalars: the first blocks take the hard ones, with both signs, and begin
  // with the hard elements.
  void PairHardOperands(const Traits& traits) {
    // Runs only for real operands, so start counts elements. The third hard scalar with a minus
    // sign gets block 5, that is y_[1250], and the hard elements go from x_[1250] on. This allows
    // at most 100 hard scalars, for 200 blocks, and 250 hard elements.
    int start = 0;
    for (const double y : traits.y.value_or(traits.x).hard) {
      for (const double sign : {1, -1}) {
        y_[start] = static_cast<Real>(sign * y);
        std::ranges::copy(traits.x.hard, &x_[start]);
        start += kBlock;
      }
    }
  }

  const Exception* ExceptionFor(const AnyFunction& function, const double* x,
                                const double* y) const {
    // The first match wins, so an element counts for one exception at most, even where several
    // apply.
    for (const Exception& exception : exceptions_) {
      if (exception.function == function.Name() && exception.applies(*x, *y)) return &exception;
    }
    return nullptr;
  }

  // A scalar is that of the element's block.
  int SecondOperand(int i) const { return like_.HasScalar() ? i / kBlock * kBlock : i; }
  bool TakesTwo() const { return like_.HasTwoSources() || like_.HasScalar(); }

  void Compute(const AnyFunction& function, const Exception* exception) {
    Kernel& kernel = kernels_.emplace_back(Kernel{function, exception, {}});
    std::vector<Real> d(2 * kBlock), e(kBlock);
    for (int block = 0; block < blocks_; ++block) {
      const int start = block * kBlock * source_parts_;
      function(&x_[start], &y_[start], d.data(), e.data(), kBlock);
      for (int i = 0; i < kBlock; ++i) {
        const bool two = function.HasTwoDestinations();
        // Two destinations arrive apart, but complex results are interleaved: element 3 has its
        // parts in d[6] and d[7].
        kernel.results[0].push_back(two ? d[i] : d[i * result_parts_]);
        if (result_parts_ == 2) kernel.results[1].push_back(two ? e[i] : d[2 * i + 1]);
      }
    }
  }

  void Compare(int i, std::vector<Error>& worst) const {
    double x[2], y[2];
    for (int part = 0; part < source_parts_; ++part) {
      x[part] = x_[i * source_parts_ + part];
      // With a scalar, element 620 reads operand 500, the one at the start of its block, which the
      // call got.
      y[part] = y_[SecondOperand(i) * source_parts_ + part];
    }
    const Results exact = exact_.compute(x, y);
    const mpfr_srcptr larger = mpfr_cmpabs(*exact[0], *exact[1]) > 0 ? *exact[0] : *exact[1];
    // Unless the unit is the last place, the larger part is the scale for both, so that a part
    // that nearly cancels is not held to its own size.
    const mpfr_srcptr scale = bounds_.unit == Bounds::kLastPlace ? nullptr : larger;
    const double growth = Growth(bounds_, x, y);
    for (size_t k = 0; k < kernels_.size(); ++k) {
      // Both are pointers into exceptions_, or null for ordinary operands. An element under an
      // exception is thus kept out of the ordinary kernel.
      if (ExceptionFor(kernels_[k].function, x, y) != kernels_[k].exception) continue;
      for (int part = 0; part < result_parts_; ++part) {
        const Real result = kernels_[k].results[part][i];
        worst[k].Include({ErrorInUlps(result, *exact[part], scale) / growth, i});
      }
    }
  }

  std::string Operand(const std::vector<Real>& operands, int i) const {
    // %a takes at most 24 characters for a binary64 number, so two of them with the text between
    // and the final null need 54.
    char text[80];
    const Real* const parts = &operands[i * source_parts_];
    if (source_parts_ == 1) std::snprintf(text, sizeof text, "%a", double{parts[0]});
    if (source_parts_ == 2)
      std::snprintf(text, sizeof text, "%a + %a i", double{parts[0]}, double{parts[1]});
    return text;
  }

  // Members are initialized in this order: x_ and y_ are sized from source_parts_ and blocks_ and
  // must stay below them. exact_ is a reference, so its object must outlive the measurement.
  const AnyFunction like_;
  const Bounds bounds_;
  const std::span<const Exception> exceptions_;
  const ExactFunction& exact_;
  const int source_parts_, result_parts_, blocks_;
  std::vector<Real> x_, y_;
  std::vector<Kernel> kernels_;
};

class Accuracy : public testing::TestWithParam<int> {};

TEST_P(Accuracy, StaysWithinItsBounds) {
  std::vector<AnyFunction> accuracies;
  for (const AnyFunction& function : LinkedFunctions()) {
    if (function.Info().record == GetParam()) accuracies.push_back(function);
  }
  // The first function stands for the whole record in type, parts and reference, so each record
  // needs at least one linked function.
  const AnyFunction& like = accuracies[0];
  const Reference* const reference = FindReference(like);
  ASSERT_NE(reference, nullptr) << like.Name() << " has no row in tests/support/references.def";
  const ExactFunction& exact = ExactFunctionOf(*reference);
  if (like.IsBinary32()) {
    Measurement<float>(accuracies, *reference, exact).Run();
  } else {
    Measurement<double>(accuracies, *reference, exact).Run();
  }
}

std::string RecordName(const testing::TestParamInfo<int>& info) {
  const char* const names[] = {
#define NUVAQ_RECORD(function, type, ...) #function "_" #type,
#include "frame/catalogue.def"
#undef NUVAQ_RECORD
  };
  // Relies on record numbers following the order of the rows in the catalogue.
  return names[info.param];
}
INSTANTIATE_TEST_SUITE_P(Catalogue, Accuracy, testing::Range(0, int{kRecordCount}), RecordName);

}  // namespace
}  // namespace nuvaq
