// The largest errors of binary32 functions of one argument, over all 2^32 arguments.
//
//   accuracy32 Sin Cos     these functions, in every accuracy they are exported with
//   accuracy32             every one that there is
//
// An error is the distance from the exact value, in units of the last place of binary32. The exact
// value comes from the C library's binary64 function (tests/support/references.def). Its own error,
// a few of its last places, is less than 2^-26 of a unit.
#include <algorithm>
#include <atomic>
#include <bit>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <limits>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "tests/support/linked_functions.h"
#include "tests/support/processor.h"
#include "tests/support/references.h"

namespace nuvaq {
namespace {

struct Error {
  double units = 0;
  uint32_t argument = 0;

  // Of equal errors the one at the first argument counts, so that every run prints the same.
  void Include(const Error& other) {
    if (other.units > units || (other.units == units && other.argument < argument)) *this = other;
  }
};

double Units(float result, double exact) {
  const float rounded = static_cast<float>(exact);
  if (std::isnan(exact) || std::isinf(rounded)) {
    const bool same = std::isnan(exact) ? std::isnan(result) : result == rounded;
    return same ? 0 : std::numeric_limits<double>::infinity();
  }
  if (std::isnan(result)) return std::numeric_limits<double>::infinity();
  // A binary32 number of this size, or a subnormal one, has its last place 23 below this exponent.
  const uint64_t exponent =
      std::max<uint64_t>(std::bit_cast<uint64_t>(exact) >> 52 & 0x7ff, 1023 - 126);
  const auto units_per_one = std::bit_cast<double>((2 * 1023 + 23 - exponent) << 52);
  return std::abs(result - exact) * units_per_one;
}

// All arguments, a block at a time, on a few threads. The exact values serve all accuracies.
std::vector<Error> LargestErrors(const std::vector<AnyFunction>& functions,
                                 const Reference& reference) {
  constexpr uint32_t kBlock = 1 << 16;
  const bool two_results = functions[0].HasTwoDestinations();
  std::atomic<uint32_t> next = 0;
  std::mutex mutex;
  std::vector<Error> largest(functions.size());

  const auto work = [&] {
    std::vector<Error> own(functions.size());
    std::vector<float> x(kBlock), first(kBlock), second(kBlock);
    std::vector<double> exact_x(kBlock), exact_first(kBlock), exact_second(kBlock);
    for (uint32_t block; (block = next++) < (uint64_t{1} << 32) / kBlock;) {
      for (uint32_t i = 0; i < kBlock; ++i) {
        exact_x[i] = x[i] = std::bit_cast<float>(block * kBlock + i);
      }
      reference.loop64(exact_x.data(), exact_x.data(), false, exact_first.data(),
                       exact_second.data(), kBlock);
      for (size_t f = 0; f < functions.size(); ++f) {
        functions[f](x.data(), nullptr, first.data(), second.data(), kBlock);
        for (uint32_t i = 0; i < kBlock; ++i) {
          own[f].Include({Units(first[i], exact_first[i]), block * kBlock + i});
          if (two_results) own[f].Include({Units(second[i], exact_second[i]), block * kBlock + i});
        }
      }
    }
    const std::lock_guard lock(mutex);
    for (size_t f = 0; f < functions.size(); ++f) largest[f].Include(own[f]);
  };

  std::vector<std::thread> threads;
  for (int i = 0; i < 4; ++i) threads.emplace_back(work);
  for (std::thread& thread : threads) thread.join();
  return largest;
}

void Print(const std::vector<AnyFunction>& functions) {
  const Reference* const reference = FindReference(functions[0]);
  if (reference == nullptr) return;  // the accuracy tests complain
  const std::vector<Error> errors = LargestErrors(functions, *reference);
  for (size_t f = 0; f < functions.size(); ++f) {
    const double x = std::bit_cast<float>(errors[f].argument);
    std::printf("%-20s %10.4f units at 0x%08x = %.9g\n", functions[f].Name(), errors[f].units,
                errors[f].argument, x);
  }
  std::fflush(stdout);
}

}  // namespace
}  // namespace nuvaq

int main(int argc, char** argv) {
  using namespace nuvaq;
  if (!ProcessorSuffices()) return 1;
  // The accuracies of each function of one binary32 argument.
  std::map<std::string, std::vector<AnyFunction>> functions;
  for (const AnyFunction& function : LinkedFunctions()) {
    if (function.Info().type != ElementType::k32f) continue;
    if (function.HasTwoSources() || function.HasScalar()) continue;
    functions[function.Info().function].push_back(function);
  }
  const std::vector<std::string> names(argv + 1, argv + argc);
  for (const std::string& name : names) {
    if (functions.count(name)) continue;
    std::fprintf(stderr, "no function %s of one binary32 argument\n", name.c_str());
    return 1;
  }
  for (const auto& [name, accuracies] : functions) {
    if (names.empty() || std::ranges::count(names, name)) Print(accuracies);
  }
  return 0;
}
