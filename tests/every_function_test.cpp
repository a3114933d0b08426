// What all functions share, tested for each exported name of the catalogue.
//
// The yardstick is the function itself, called for one element at a time: an element's result and
// report depend on nothing but its operands.
#include <gtest/gtest.h>

#include <algorithm>
#include <cstring>
#include <map>
#include <string>

#include "frame/fp_environment.h"
#include "tests/support/guarded_pages.h"
#include "tests/support/linked_functions.h"
#include "tests/support/operands.h"
#include "tests/support/recording_hook.h"

namespace nuvaq {
namespace {

using Bytes = std::vector<char>;

// Enough for the frame to begin with a part of a vector, where an array begins off a cache line.
constexpr int kElements = 270;

class EveryFunction : public testing::TestWithParam<AnyFunction> {
 protected:
  const AnyFunction& function_ = GetParam();
  const size_t source_bytes_ = function_.SourceBytes();
  const size_t result_bytes_ = function_.ResultBytes();
  const size_t parts_ = kElements * function_.SourceParts();
  const Bytes a_ = MakeOperands(parts_, function_.PartBytes(), 1);
  const Bytes b_ = MakeOperands(parts_, function_.PartBytes(), 2);

  struct Results {
    Bytes d, e;
    std::vector<NuvStatus> codes;
  };

  Results OneByOne() const {
    Results all{Bytes(kElements * result_bytes_), Bytes(kElements * result_bytes_), {}};
    for (int i = 0; i < kElements; ++i) {
      all.codes.push_back(function_(&a_[i * source_bytes_], SecondOperand(i),
                                    &all.d[i * result_bytes_], &all.e[i * result_bytes_], 1));
    }
    return all;
  }

  // The second source from element i on, or the scalar, which is the same for all elements.
  const char* SecondOperand(int i) const {
    return function_.HasScalar() ? b_.data() : &b_[i * source_bytes_];
  }

  static NuvStatus LastWarning(const std::vector<NuvStatus>& codes, int n) {
    NuvStatus last = nuvStatusOk;
    for (int i = 0; i < n; ++i) last = codes[i] != nuvStatusOk ? codes[i] : last;
    return last;
  }

  void TearDown() override {
    g_reports.clear();
    g_on_report = nullptr;
  }
};

// The control and status registers as a caller may have set them.
struct FpState {
  uint32_t mxcsr;
  uint16_t x87_control;
  uint16_t x87_flags = 0;  // an unmasked one traps at the next x87 instruction that looks for it

  void Load() const {
    struct {
      uint32_t control, status, others[5];
    } x87;
    asm volatile("fnstenv %0" : "=m"(x87));
    x87.control = x87_control;
    x87.status = x87_flags;
    asm volatile("fldenv %0" ::"m"(x87));
    WriteMxcsr(mxcsr);
  }
};
constexpr FpState kUsual = {0x1f80, 0x037f};

uint16_t X87Flags() {
  uint16_t status;
  asm volatile("fnstsw %0" : "=a"(status));
  return status & 0x3f;
}

TEST_P(EveryFunction, ChecksItsArgumentsInOrderAndTouchesNothingOnError) {
  Bytes d(result_bytes_, 0x5a), e = d;
  const Bytes untouched = d;
  // Exceptions unmasked and a flag raised: an error must not even look at the environment.
  const FpState odd = {0x6021, 0x0240, 0x04};
  const auto expect = [&](NuvStatus expected, const char* a, const char* b, char* to_d, char* to_e,
                          int32_t n) {
    odd.Load();
    const NuvStatus status = function_(a, b, to_d, to_e, n);
    const uint32_t mxcsr = ReadMxcsr();
    const uint16_t control = ReadX87Control(), x87_flags = X87Flags();
    kUsual.Load();
    EXPECT_EQ(status, expected);
    EXPECT_EQ(mxcsr, odd.mxcsr);
    EXPECT_EQ(control, odd.x87_control);
    EXPECT_EQ(x87_flags, odd.x87_flags);
    EXPECT_EQ(d, untouched);
    EXPECT_EQ(e, untouched);
  };
  const char* const a = a_.data();
  const char* const b = b_.data();
  const char* const no_b = function_.HasScalar() ? b : nullptr;
  for (const int32_t n : {0, -1, INT32_MIN}) expect(-6, nullptr, no_b, nullptr, nullptr, n);
  expect(-8, nullptr, b, d.data(), e.data(), 1);
  if (function_.HasTwoSources()) expect(-8, a, nullptr, d.data(), e.data(), 1);
  expect(-8, a, b, nullptr, e.data(), 1);
  if (function_.HasTwoDestinations()) expect(-8, a, b, d.data(), nullptr, 1);
}

TEST_P(EveryFunction, AnyLengthAtAnyAddress) {
  const Results expected = OneByOne();
  constexpr size_t kGuard = 64;
  int shift = 0;
  for (int n = 1; n <= kElements; n += n < 70 ? 1 : 13) {
    shift = (shift + 3) % 8;
    Bytes a(shift + n * source_bytes_), b(shift + n * source_bytes_);
    std::copy_n(a_.begin(), n * source_bytes_, a.begin() + shift);
    std::copy_n(b_.begin(), n * source_bytes_, b.begin() + shift);
    Bytes d(2 * kGuard + shift + n * result_bytes_, 0x5a), e = d;
    const auto place = kGuard + shift;

    const NuvStatus status = function_(&a[shift], &b[shift], &d[place], &e[place], n);

    const auto check = [&](const Bytes& got, const Bytes& results) {
      Bytes wanted(got.size(), 0x5a);
      std::copy_n(results.begin(), n * result_bytes_, wanted.begin() + place);
      ASSERT_EQ(got, wanted) << "n = " << n;
    };
    ASSERT_EQ(status, LastWarning(expected.codes, n)) << "n = " << n;
    check(d, expected.d);
    if (function_.HasTwoDestinations()) check(e, expected.e);
  }
}

TEST_P(EveryFunction, StaysWithinItsArrays) {
  const GuardedPages a(a_.size()), b(b_.size()), d(a_.size()), e(a_.size());
  for (const int n : {1, 5, 8, 15, 16, 31, 33, 77}) {
    char* const last_a = a.Last(n * source_bytes_);
    char* const last_b = function_.HasScalar() ? b.Last(source_bytes_) : b.Last(n * source_bytes_);
    std::copy_n(a_.begin(), n * source_bytes_, last_a);
    std::copy_n(b_.begin(), function_.HasScalar() ? source_bytes_ : n * source_bytes_, last_b);
    function_(last_a, last_b, d.Last(n * result_bytes_), e.Last(n * result_bytes_), n);
  }
}

TEST_P(EveryFunction, WorksInPlace) {
  if (source_bytes_ < result_bytes_) return;  // no room for the results
  const Results expected = OneByOne();
  const NuvStatus status = LastWarning(expected.codes, kElements);
  Bytes a = a_, other(a_.size());
  EXPECT_EQ(function_(a.data(), b_.data(), a.data(), other.data(), kElements), status);
  a.resize(expected.d.size());
  EXPECT_EQ(a, expected.d);
  if (function_.HasTwoSources()) {
    Bytes b = b_;
    EXPECT_EQ(function_(a_.data(), b.data(), b.data(), nullptr, kElements), status);
    EXPECT_EQ(b, expected.d);
  }
  if (function_.HasTwoDestinations()) {
    a = a_;
    EXPECT_EQ(function_(a.data(), nullptr, other.data(), a.data(), kElements), status);
    EXPECT_EQ(other, expected.d);
    EXPECT_EQ(a, expected.e);
  }
}

// Complex functions that compute one element at a time do so under the caller's rounding. They are
// the ones whose accuracies share a kernel, and one more.
bool KeepsCallersRounding(const AnyFunction& function) {
  const auto& impl = DispatchTable[function.Info().record].impl;
  const std::string name = function.Name();
  return (function.IsComplex() && name.find("_A") != std::string::npos &&
          name.find("Add") == std::string::npos && name.find("Sub") == std::string::npos &&
          impl[kMedium] == impl[kHigh] && impl[kHigh] == impl[kLow]) ||
         name == "nuvsSqrt_64fc_A53" || name == "nuvsExp_64fc_A53";
}

bool KeepsCallersSettings(const AnyFunction& function) {
  return KeepsCallersRounding(function) || function.Info().function == std::string("Conj");
}

TEST_P(EveryFunction, GivesTheEnvironmentBack) {
  constexpr uint32_t kControl = 0xffc0, kExceptionMasks = 0x1f80, kPrecisionFlag = 0x20;
  const Results expected = OneByOne();
  const FpState callers[] = {
      kUsual,
      {0x1fa1, 0x037f},        // flags raised
      {0x9fc0, 0x037f},        // subnormals flushed and taken as zero
      {0x7f80, 0x0f7f},        // toward zero
      {0x5fa1, 0x027f},        // up, flags raised; 53-bit x87 precision
      {0x1f80, 0x027f},        // 53-bit x87 precision
      {0x1f80, 0x0f7f},        // x87 toward zero
      {0x1f80, 0x0340, 0x04},  // x87 exceptions unmasked, a division by zero waiting
      {0x0000, 0x0340},        // all exceptions unmasked
      {0x003f, 0x137e},        // the same with flags raised
  };
  for (const FpState& caller : callers) {
    SCOPED_TRACE(testing::Message() << std::hex << caller.mxcsr << " " << caller.x87_control);
    Bytes d(expected.d.size()), e(d.size());
    caller.Load();
    const NuvStatus status = function_(a_.data(), b_.data(), d.data(), e.data(), kElements);
    const uint32_t mxcsr = ReadMxcsr();
    const uint16_t x87_control = ReadX87Control(), x87_flags = X87Flags();
    kUsual.Load();

    EXPECT_EQ(x87_control, caller.x87_control);
    EXPECT_EQ(x87_flags, 0);
    EXPECT_EQ(mxcsr & kControl, caller.mxcsr & kControl);
    // Only a call that had to change the settings brings the flags back.
    const uint32_t decisive = KeepsCallersSettings(function_) ? kExceptionMasks : kControl;
    const uint32_t flags = mxcsr & ~kControl, before = caller.mxcsr & ~kControl;
    if ((caller.mxcsr & decisive) == kExceptionMasks) {
      EXPECT_EQ(flags & ~kPrecisionFlag, 0);
      EXPECT_GE(flags, before & kPrecisionFlag);
    } else {
      EXPECT_EQ(flags, before);
    }
    if (!KeepsCallersRounding(function_) || (caller.mxcsr & kControl) == kExceptionMasks) {
      EXPECT_EQ(status, LastWarning(expected.codes, kElements));
      EXPECT_EQ(d, expected.d);
      if (function_.HasTwoDestinations()) {
        EXPECT_EQ(e, expected.e);
      }
    }
  }
}

// Of each magnitude, so that results underflow and overflow on every way that elements can take.
TEST_P(EveryFunction, LeavesNoFlagButPrecision) {
  const int exponents = function_.IsBinary32() ? 255 : 2047;
  for (int exponent = 0; exponent < exponents; ++exponent) {
    Bytes part(function_.PartBytes());
    if (function_.IsBinary32()) {
      const uint32_t bits = exponent << 23 | 0x123456;
      std::memcpy(part.data(), &bits, sizeof bits);
    } else {
      const uint64_t bits = uint64_t(exponent) << 52 | 0x123456789abcd;
      std::memcpy(part.data(), &bits, sizeof bits);
    }
    Bytes a = part, d(result_bytes_), e = d;
    a.insert(a.end(), part.begin(), part.end());
    kUsual.Load();
    function_(a.data(), a.data(), d.data(), e.data(), 1);
    EXPECT_EQ(ReadMxcsr() | 0x20, 0x1fa0) << "exponent " << exponent;
  }
}

// The lanes beside a single element must not raise the flag for it.
TEST_P(EveryFunction, RaisesPrecisionForItsElementsAlone) {
  constexpr int kCopies = 64;
  const auto copies = [](const char* element, size_t bytes) {
    Bytes all;
    for (int i = 0; i < kCopies; ++i) all.insert(all.end(), element, element + bytes);
    return all;
  };
  Bytes d(kCopies * result_bytes_), e(d.size());
  for (int i = 0; i < kElements; ++i) {
    const Bytes a = copies(&a_[i * source_bytes_], source_bytes_);
    const Bytes b = copies(&b_[i * source_bytes_], source_bytes_);
    const auto mxcsr_after = [&](int n) {
      kUsual.Load();
      function_(a.data(), b.data(), d.data(), e.data(), n);
      const uint32_t mxcsr = ReadMxcsr();
      kUsual.Load();
      return mxcsr;
    };
    EXPECT_EQ(mxcsr_after(1), mxcsr_after(kCopies)) << "element " << i;
  }
}

TEST_P(EveryFunction, ReportsEachWarningToTheHook) {
  Results expected = OneByOne();
  g_reports.clear();
  Bytes d(expected.d.size()), e(d.size());
  // What the hook writes into the reported element is its result.
  g_on_report = [&](const Report& report) {
    std::fill_n(static_cast<char*>(report.destinations[0]) + report.index * result_bytes_,
                result_bytes_, 0x11);
    std::fill_n(static_cast<char*>(report.destinations[1]) + report.index * result_bytes_,
                result_bytes_, 0x11);
  };
  function_(a_.data(), b_.data(), d.data(), e.data(), kElements);

  size_t k = 0;
  for (int i = 0; i < kElements; ++i) {
    if (expected.codes[i] == nuvStatusOk) continue;
    ASSERT_LT(k, g_reports.size()) << "element " << i << " is not reported";
    const Report& report = g_reports[k++];
    EXPECT_EQ(report.code, expected.codes[i]);
    EXPECT_EQ(report.index, i);
    EXPECT_EQ(report.sources[0], a_.data());
    EXPECT_EQ(report.sources[1], function_.HasTwoSources() ? b_.data() : a_.data());
    EXPECT_EQ(report.destinations[0], d.data());
    EXPECT_EQ(report.destinations[1], function_.HasTwoDestinations() ? e.data() : d.data());
    EXPECT_EQ(report.tag, g_reports[0].tag);
    std::fill_n(expected.d.begin() + i * result_bytes_, result_bytes_, 0x11);
    std::fill_n(expected.e.begin() + i * result_bytes_, result_bytes_, 0x11);
  }
  EXPECT_EQ(k, g_reports.size());
  EXPECT_EQ(d, expected.d);
  if (function_.HasTwoDestinations()) {
    EXPECT_EQ(e, expected.e);
  }
}

INSTANTIATE_TEST_SUITE_P(Catalogue, EveryFunction, testing::ValuesIn(LinkedFunctions()),
                         [](const auto& info) { return std::string(info.param.Name()); });

TEST(Reports, ATagBelongsToOneKernel) {
  std::map<const uint32_t*, AnyFunction::Address> kernels;
  for (const AnyFunction& function : LinkedFunctions()) {
    const Bytes a = MakeOperands(2 * kElements, function.PartBytes(), 1);
    const Bytes b = MakeOperands(2 * kElements, function.PartBytes(), 2);
    Bytes d(a.size()), e(a.size());
    g_reports.clear();
    function(a.data(), b.data(), d.data(), e.data(), kElements);
    if (g_reports.empty()) continue;
    const auto kernel = DispatchTable[function.Info().record].impl[function.Info().slot];
    const auto [entry, is_new] = kernels.emplace(g_reports[0].tag, kernel);
    EXPECT_EQ(entry->second, kernel) << function.Name();
  }
}

}  // namespace
}  // namespace nuvaq
