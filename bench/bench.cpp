// Times every exported function, and in the same run the plain loop over the C library's function.
//
//   nuvaq_bench                                      everything
//   nuvaq_bench --benchmark_filter=Cos_32f_.*/1000$
//
// `ns` is the function's time for an element, `plain` that of the plain loop, `faster` their ratio.
// Operands lie within +-100. "copy" copies as many elements: what reading and writing them costs.
#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <cstring>
#include <random>
#include <string>
#include <vector>

#include "tests/support/linked_functions.h"
#include "tests/support/processor.h"
#include "tests/support/references.h"

namespace nuvaq {
namespace {

std::vector<char> Operands(const AnyFunction& function, int n, unsigned seed) {
  std::mt19937 random(seed);
  std::uniform_real_distribution<float> within(-100, 100);
  std::vector<char> operands;
  const auto append = [&](auto x) {
    const char* const bytes = reinterpret_cast<const char*>(&x);
    operands.insert(operands.end(), bytes, bytes + sizeof x);
  };
  for (size_t i = 0; i < n * function.SourceParts(); ++i) {
    if (function.IsBinary32()) {
      append(within(random));
    } else {
      append(static_cast<double>(within(random)));
    }
  }
  return operands;
}

double Seconds(const auto& run) {
  const auto start = std::chrono::steady_clock::now();
  run();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

void Time(benchmark::State& state, const AnyFunction& function) {
  const int n = static_cast<int>(state.range(0));
  // Each call gets other elements. With the same thousand again and again the processor learns
  // every branch of a plain loop by heart, which no real data lets it do.
  const int calls = std::max(1, 200000 / n);
  const std::vector<char> a = Operands(function, n * calls, 1),
                          b = Operands(function, n * calls, 2);
  std::vector<char> d(n * function.ResultBytes()), e(d.size());
  int call = 0;
  const auto run = [&](const auto& loop) {
    const size_t start = call * n * function.SourceBytes();
    loop(&a[start], &b[start], d.data(), e.data(), n);
    benchmark::ClobberMemory();
    call = (call + 1) % calls;
  };

  const double seconds = Seconds([&] {
    for (auto _ : state) run(function);
  });
  const double ns = 1e9 * seconds / (static_cast<double>(state.iterations()) * n);
  state.counters["ns"] = ns;

  const Reference* const reference = FindReference(function);
  if (reference == nullptr) return;
  const Reference::Loop& loop = function.IsBinary32() ? reference->loop32 : reference->loop64;
  const auto plain = [&](const void* a, const void* b, void* d, void* e, int n) {
    loop(a, b, function.HasScalar(), d, e, n);
  };
  const int plain_calls = 1 + 2000000 / n;
  const double plain_seconds = Seconds([&] {
    for (int i = 0; i < plain_calls; ++i) run(plain);
  });
  const double plain_ns = 1e9 * plain_seconds / (static_cast<double>(plain_calls) * n);
  state.counters["plain"] = plain_ns;
  state.counters["faster"] = plain_ns / ns;
}

void Copy(benchmark::State& state, int64_t element_bytes) {
  const int64_t n = state.range(0);
  const std::vector<char> from(n * element_bytes, 1);
  std::vector<char> to(from.size());
  const double seconds = Seconds([&] {
    for (auto _ : state) {
      std::memcpy(to.data(), from.data(), from.size());
      benchmark::ClobberMemory();
    }
  });
  state.counters["ns"] = 1e9 * seconds / static_cast<double>(state.iterations() * n);
}

}  // namespace
}  // namespace nuvaq

int main(int argc, char** argv) {
  if (!nuvaq::ProcessorSuffices()) return 1;
  for (const nuvaq::AnyFunction& function : nuvaq::LinkedFunctions()) {
    benchmark::RegisterBenchmark(function.Name(), nuvaq::Time, function)
        ->Arg(1)
        ->Arg(100)
        ->Arg(1000)
        ->Arg(1000000);
  }
  for (const int64_t bytes : {4, 8, 16}) {
    const std::string name = "copy_" + std::to_string(bytes) + "_bytes";
    benchmark::RegisterBenchmark(name.c_str(), nuvaq::Copy, bytes)->Arg(1000)->Arg(1000000);
  }
  benchmark::Initialize(&argc, argv);
  if (benchmark::ReportUnrecognizedArguments(argc, argv)) return 1;
  benchmark::RunSpecifiedBenchmarks();
  return 0;
}
