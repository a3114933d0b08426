// The largest errors of binary32 functions of one argument, over all 2^32 arguments.
//
//   accuracy32 Sin Cos     these functions, in every accuracy they are exported with
//   accuracy32             every function that has a reference below
//
// An error is the distance from the exact value, in units of the last place of binary32. The exact
// value comes from the C library's binary64 function. Its own error, a few of its last places, is
// less than 2^-26 of a unit.
#include <algorithm>
#include <atomic>
#include <bit>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <limits>
#include <mutex>
#include <string_view>
#include <thread>
#include <vector>

#include "tests/support/linked_functions.h"
#include "tests/support/processor.h"

namespace nuvaq {
namespace {

using Function = double (*)(double);

struct Reference {
  const char* function;
  Function first;
  Function second = nullptr;  // for two destinations
};
constexpr Reference kReferences[] = {
    {"Cos", std::cos},
    {"Sin", std::sin},
    {"SinCos", std::sin, std::cos},
};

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

// All arguments, a block at a time, on a few threads. The exact values serve all functions.
std::vector<Error> LargestErrors(const std::vector<const AnyFunction*>& functions,
                                 const Reference& reference) {
  constexpr uint32_t kBlock = 1 << 16;
  std::atomic<uint32_t> next = 0;
  std::mutex mutex;
  std::vector<Error> largest(functions.size());

  const auto work = [&] {
    std::vector<Error> own(functions.size());
    std::vector<float> x(kBlock), first(kBlock), second(kBlock);
    std::vector<double> exact_first(kBlock), exact_second(kBlock);
    for (uint32_t block; (block = next++) < (uint64_t{1} << 32) / kBlock;) {
      for (uint32_t i = 0; i < kBlock; ++i) {
        x[i] = std::bit_cast<float>(block * kBlock + i);
        exact_first[i] = reference.first(x[i]);
        if (reference.second) exact_second[i] = reference.second(x[i]);
      }
      for (size_t f = 0; f < functions.size(); ++f) {
        (*functions[f])(x.data(), nullptr, first.data(), second.data(), kBlock);
        for (uint32_t i = 0; i < kBlock; ++i) {
          own[f].Include({Units(first[i], exact_first[i]), block * kBlock + i});
          if (reference.second) {
            own[f].Include({Units(second[i], exact_second[i]), block * kBlock + i});
          }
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

void Print(const Reference& reference) {
  std::vector<const AnyFunction*> functions;
  for (const AnyFunction& function : LinkedFunctions()) {
    const ExportedFunction& info = function.Info();
    if (info.type == ElementType::k32f && std::string_view(info.function) == reference.function) {
      functions.push_back(&function);
    }
  }
  const std::vector<Error> errors = LargestErrors(functions, reference);
  for (size_t f = 0; f < functions.size(); ++f) {
    const double x = std::bit_cast<float>(errors[f].argument);
    std::printf("%-20s %10.4f units at 0x%08x = %.9g\n", functions[f]->Name(), errors[f].units,
                errors[f].argument, x);
  }
  std::fflush(stdout);
}

}  // namespace
}  // namespace nuvaq

int main(int argc, char** argv) {
  if (!nuvaq::ProcessorSuffices()) return 1;
  const std::vector<std::string_view> names(argv + 1, argv + argc);
  for (const std::string_view name : names) {
    const auto is_named = [&](const auto& reference) { return name == reference.function; };
    if (std::ranges::none_of(nuvaq::kReferences, is_named)) {
      std::fprintf(stderr, "no reference for %s\n", name.data());
      return 1;
    }
  }
  for (const nuvaq::Reference& reference : nuvaq::kReferences) {
    if (names.empty() || std::ranges::count(names, reference.function)) nuvaq::Print(reference);
  }
  return 0;
}
