// Loads a built library and prints digests of what each exported function gives for a fixed set of
// operands; digests.sh tells what they are compared with. The same functions linked with an error
// hook that listens, for whose sake the frame takes other ways, must have the same.
//
//   digest LIBRARY          a line for each kind of the processor's estimates, then one a function
//   digest                  the names that a library must export, no more and no fewer
#include <cinttypes>
#include <cmath>
#include <cstdio>
#include <limits>
#include <vector>

#ifdef _WIN32
#include <windows.h>
#else
#include <dlfcn.h>
#endif

#include "tests/library/estimates.h"
#include "tests/support/linked_functions.h"
#include "tests/support/operands.h"
#include "tests/support/processor.h"
#include "tests/support/recording_hook.h"

namespace nuvaq {
namespace {

#ifdef _WIN32
void* Open(const char* path) { return reinterpret_cast<void*>(LoadLibraryA(path)); }
AnyFunction::Address Find(void* library, const char* name) {
  return reinterpret_cast<AnyFunction::Address>(
      GetProcAddress(static_cast<HMODULE>(library), name));
}
#else
void* Open(const char* path) { return dlopen(path, RTLD_NOW); }
AnyFunction::Address Find(void* library, const char* name) {
  return reinterpret_cast<AnyFunction::Address>(dlsym(library, name));
}
#endif

// FNV-1a
struct Hash {
  uint64_t value = 0xcbf29ce484222325;

  void Add(const void* data, size_t bytes) {
    for (size_t i = 0; i < bytes; ++i) {
      value = (value ^ static_cast<const unsigned char*>(data)[i]) * 0x100000001b3;
    }
  }
  bool operator==(const Hash&) const = default;
};

struct Digests {
  Hash values;  // takes all NaNs for one: which of two an operation keeps is up to the compiler
  Hash bits;

  void Add(NuvStatus status) {
    values.Add(&status, sizeof status);
    bits.Add(&status, sizeof status);
  }
  template <class Real>
  void Add(const std::vector<Real>& results) {
    for (Real y : results) {
      bits.Add(&y, sizeof y);
      if (std::isnan(y)) y = std::numeric_limits<Real>::quiet_NaN();
      values.Add(&y, sizeof y);
    }
  }
  bool operator==(const Digests&) const = default;
};

template <class Real>
Digests DigestsOver(const AnyFunction& function) {
  Digests digests;
  uint64_t seed = 0;
  const auto operands = [&](int n) {
    return MakeOperands(n * function.SourceParts(), sizeof(Real), seed++);
  };
  const auto call = [&](int n, const void* b) {
    std::vector<Real> d(n * function.ResultParts()), e(d.size());
    digests.Add(function(operands(n).data(), b, d.data(), e.data(), n));
    digests.Add(d);
    digests.Add(e);
    g_reports.clear();
  };
  constexpr int kMany = 1021;
  for (int i = 0; i < 40; ++i) call(kMany, operands(kMany).data());
  // A status tells of the last warning alone, so that most of them show in short calls only. These
  // fill a pair of vectors.
  for (int i = 0; i < 400; ++i) call(32, operands(32).data());
  // The exponents that have methods of their own, and their neighbours.
  if (function.HasScalar()) {
    for (const int denominator : {2, 3}) {
      for (int numerator = -20; numerator <= 20; ++numerator) {
        const Real exponent[2] = {static_cast<Real>(numerator) / denominator, 0};
        call(kMany, exponent);
      }
    }
  }
  return digests;
}

Digests DigestsOf(const AnyFunction& function) {
  return function.IsBinary32() ? DigestsOver<float>(function) : DigestsOver<double>(function);
}

void Print(const char* name, const Digests& digests) {
  std::printf("%s %016" PRIx64 " %016" PRIx64 "\n", name, digests.values.value, digests.bits.value);
}

void PrintEstimates(const char* name, const std::vector<double>& estimates) {
  Digests digests;
  digests.Add(estimates);
  Print(name, digests);
}

int Run(const char* path) {
  if (!ProcessorSuffices()) return 1;
  void* const library = Open(path);
  if (library == nullptr) {
    std::fprintf(stderr, "cannot load %s\n", path);
    return 1;
  }
  PrintEstimates("estimates12", EstimatesOf12Bits());
  PrintEstimates("estimates14", EstimatesOf14Bits());
  for (const ExportedFunction& info : kExportedFunctions) {
    const AnyFunction::Address address = Find(library, info.name);
    if (address == nullptr) {
      std::fprintf(stderr, "%s does not export %s\n", path, info.name);
      return 1;
    }
    const Digests digests = DigestsOf(AnyFunction(info, address));
    if (DigestsOf(LinkedFunction(info.name)) != digests) {
      std::fprintf(stderr, "%s differs if an error hook listens\n", info.name);
      return 1;
    }
    Print(info.name, digests);
  }
  return 0;
}

}  // namespace
}  // namespace nuvaq

int main(int argc, char** argv) {
  if (argc > 1) return nuvaq::Run(argv[1]);
  std::puts("nuvaqGetLibVersion");
  for (const nuvaq::ExportedFunction& info : nuvaq::kExportedFunctions) std::puts(info.name);
  return 0;
}
