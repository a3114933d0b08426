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
#include <cmath>
#include <complex>
#include <cstring>
#include <functional>
#include <map>
#include <random>
#include <string>
#include <type_traits>
#include <vector>

#include "tests/support/linked_functions.h"
#include "tests/support/processor.h"

namespace nuvaq {
namespace {

// Source, second source or scalar, destinations, count.
using Loop = std::function<void(const void*, const void*, void*, void*, int)>;

// f gives a result for one or two elements, or stores two results for one.
template <class T, class Function>
Loop PlainLoop(Function f, bool second_is_scalar = false) {
  return [=](const void* a, const void* b, void* d, void* e, int n) {
    const T* const x = static_cast<const T*>(a);
    [[maybe_unused]] const T* const y = static_cast<const T*>(b);
    [[maybe_unused]] const int step = second_is_scalar ? 0 : 1;
    for (int i = 0; i < n; ++i) {
      if constexpr (std::is_invocable_v<Function, T>) {
        static_cast<decltype(f(x[i]))*>(d)[i] = f(x[i]);
      } else if constexpr (std::is_invocable_v<Function, T, T>) {
        static_cast<T*>(d)[i] = f(x[i], y[i * step]);
      } else {
        f(x[i], static_cast<T*>(d) + i, static_cast<T*>(e) + i);
      }
    }
  };
}

// By function and type.
std::map<std::string, Loop> PlainLoops() {
  std::map<std::string, Loop> loops;
  const auto real = [&](const std::string& name, auto f) {
    loops[name + "_32f"] = PlainLoop<float>(f);
    loops[name + "_64f"] = PlainLoop<double>(f);
  };
  const auto complex = [&](const std::string& name, auto f, bool second_is_scalar = false) {
    loops[name + "_32fc"] = PlainLoop<std::complex<float>>(f, second_is_scalar);
    loops[name + "_64fc"] = PlainLoop<std::complex<double>>(f, second_is_scalar);
  };
  const auto both = [&](const std::string& name, auto f) {
    real(name, f);
    complex(name, f);
  };

  both("Abs", [](auto x) { return std::abs(x); });
  both("Add", [](auto a, auto b) { return a + b; });
  both("Sub", [](auto a, auto b) { return a - b; });
  both("Mul", [](auto a, auto b) { return a * b; });
  both("Sin", [](auto x) { return std::sin(x); });
  both("Cos", [](auto x) { return std::cos(x); });

  real("Sqr", [](auto x) { return x * x; });
  real("Ceil", [](auto x) { return std::ceil(x); });
  real("Floor", [](auto x) { return std::floor(x); });
  real("Trunc", [](auto x) { return std::trunc(x); });
  real("Rint", [](auto x) { return std::rint(x); });
  real("NearbyInt", [](auto x) { return std::nearbyint(x); });
  real("Round", [](auto x) { return std::round(x); });
  real("Frac", [](auto x) { return x - std::trunc(x); });
  real("Modf", [](auto x, auto* whole, auto* rest) { *rest = std::modf(x, whole); });
  const auto sin_cos = [](auto x, auto* sine, auto* cosine) {
    *sine = std::sin(x);  // the compiler makes one call of the two
    *cosine = std::cos(x);
  };
  real("SinCos", sin_cos);
  const auto cis = [](auto x) { return std::polar(decltype(x)(1), x); };
  loops["CIS_32fc"] = PlainLoop<float>(cis);
  loops["CIS_64fc"] = PlainLoop<double>(cis);

  complex("Conj", [](auto z) { return std::conj(z); });
  complex("MulByConj", [](auto a, auto b) { return a * std::conj(b); });
  complex("Acos", [](auto z) { return std::acos(z); });
  complex("Acosh", [](auto z) { return std::acosh(z); });
  complex("Asin", [](auto z) { return std::asin(z); });
  complex("Asinh", [](auto z) { return std::asinh(z); });
  complex("Atan", [](auto z) { return std::atan(z); });
  complex("Atanh", [](auto z) { return std::atanh(z); });
  complex("Cosh", [](auto z) { return std::cosh(z); });
  complex("Log10", [](auto z) { return std::log10(z); });
  complex("Sinh", [](auto z) { return std::sinh(z); });
  complex("Sqrt", [](auto z) { return std::sqrt(z); });
  complex("Tan", [](auto z) { return std::tan(z); });
  complex("Tanh", [](auto z) { return std::tanh(z); });
  const auto power = [](auto a, auto b) { return std::pow(a, b); };
  complex("Pow", power);
  complex("Powx", power, true);
  return loops;
}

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

void Time(benchmark::State& state, const AnyFunction& function, const Loop* plain) {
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

  if (plain == nullptr) return;
  const int plain_calls = 1 + 2000000 / n;
  const double plain_seconds = Seconds([&] {
    for (int i = 0; i < plain_calls; ++i) run(*plain);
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
  const auto loops = nuvaq::PlainLoops();
  for (const nuvaq::AnyFunction& function : nuvaq::LinkedFunctions()) {
    constexpr const char* kTypes[] = {"_32f", "_32fc", "_64f", "_64fc"};
    const auto plain =
        loops.find(function.Info().function + std::string(kTypes[int(function.Info().type)]));
    benchmark::RegisterBenchmark(function.Name(), nuvaq::Time, function,
                                 plain == loops.end() ? nullptr : &plain->second)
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
