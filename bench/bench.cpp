// Times the exported functions, and beside them the plain loop over the C library's function.
//
//   nuvaq_bench                                          everything, in a few minutes
//   nuvaq_bench --benchmark_filter='Cos_32f.*/1000$'     the benchmarks whose names match
//
// Each function is timed on ordinary operands, a hundred, a thousand and a million a call, and on
// other ones that people have. `cycles` are the processor's for an element, `stated` the cost that
// the catalogue states, `C` the plain loop's cycles; `ns` is the time for an element.
#include <benchmark/benchmark.h>
#include <x86intrin.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <limits>
#include <random>
#include <string>
#include <vector>

#include "tests/support/linked_functions.h"
#include "tests/support/processor.h"
#include "tests/support/references.h"

namespace nuvaq {
namespace {

// ---- Operands ----

struct Random {
  std::mt19937_64 bits{1};
  bool OneIn(int n) { return bits() % n == 0; }
  double Between(double low, double high) {
    return std::uniform_real_distribution<double>(low, high)(bits);
  }
  // 2^low to 2^high, either sign.
  double Magnitude(double low, double high) {
    return std::copysign(std::exp2(Between(low, high)), OneIn(2) ? -1.0 : 1.0);
  }
};

// An ordinary operand, which a set makes a harder one. Reals have no `im`.
struct Operand {
  double re;
  double im;
  int max_exponent;
  double& AnyPart(bool complex, Random& random) { return complex && random.OneIn(2) ? im : re; }
};
struct OperandSet {
  const char* name;
  bool complex_only;
  void (*change)(Operand& z, bool complex, Random& random);
};
constexpr OperandSet kSets[] = {
    {"ordinary", false, [](Operand&, bool, Random&) {}},
    {"large", false,
     [](Operand& z, bool, Random& random) {
       z.re = random.Magnitude(10, z.max_exponent);
       z.im = random.Magnitude(10, z.max_exponent);
     }},
    {"small_and_subnormal", false,
     [](Operand& z, bool, Random& random) {
       z.re = random.Magnitude(-z.max_exponent - 10, -10);
       z.im = random.Magnitude(-z.max_exponent - 10, -10);
     }},
    {"a_zero_in_ten", false,
     [](Operand& z, bool complex, Random& random) {
       if (random.OneIn(10)) z.AnyPart(complex, random) = 0;
     }},
    {"an_infinity_or_NaN_in_ten", false,
     [](Operand& z, bool complex, Random& random) {
       if (random.OneIn(10)) z.AnyPart(complex, random) = random.OneIn(2) ? INFINITY : NAN;
     }},
    {"on_the_axes", true,
     [](Operand& z, bool, Random& random) {
       z.AnyPart(true, random) = random.OneIn(2) ? 0.0 : -0.0;
     }},
    {"near_the_axes", true,
     [](Operand& z, bool, Random& random) {
       z.AnyPart(true, random) = random.Magnitude(-80, -20);
     }},
};

template <class Real>
void Fill(std::vector<char>& array, size_t count, bool complex, const Domain& domain,
          const OperandSet& set, Random& random) {
  Real* part = reinterpret_cast<Real*>(array.data());
  for (size_t i = 0; i < count; ++i) {
    Operand z = {random.Between(domain.low, domain.high), random.Between(domain.low, domain.high),
                 std::numeric_limits<Real>::max_exponent};
    set.change(z, complex, random);
    if (domain.low >= 0 && !complex) z.re = std::abs(z.re);
    *part++ = static_cast<Real>(z.re);
    if (complex) *part++ = static_cast<Real>(z.im);
  }
}

// ---- Time ----

uint64_t Ticks() {
  unsigned core;
  _mm_lfence();
  const uint64_t ticks = __rdtscp(&core);
  _mm_lfence();
  return ticks;
}

// The counter ticks steadily; the processor's own pace changes. A chain of multiplications tells
// it: each takes three cycles.
double CyclesPerTick() {
  constexpr int kMultiplications = 20000;
  uint64_t least = UINT64_MAX;
  for (int repeat = 0; repeat < 5; ++repeat) {
    uint64_t x = 3;
    const uint64_t start = Ticks();
    for (int i = 0; i < kMultiplications; ++i) asm volatile("imul %0, %0" : "+r"(x));
    least = std::min(least, Ticks() - start);
  }
  return 3.0 * kMultiplications / static_cast<double>(least);
}

double NanosecondsPerTick() {
  using Clock = std::chrono::steady_clock;
  const auto start = Clock::now();
  const uint64_t start_ticks = Ticks();
  while (Clock::now() - start < std::chrono::milliseconds(20)) {
  }
  const std::chrono::duration<double, std::nano> passed = Clock::now() - start;
  return passed.count() / static_cast<double>(Ticks() - start_ticks);
}

double Median(std::vector<double>& values) {
  std::ranges::nth_element(values, values.begin() + values.size() / 2);
  return values[values.size() / 2];
}

// Operands for many calls, which each call gets a part of, copied to where the last ones were: they
// are in the cache if they fit there. With the same ones again the processor would know every
// branch of a plain loop.
class Calls {
 public:
  template <class Real>
  static Calls Make(const AnyFunction& function, const Reference& reference, const OperandSet& set,
                    int n) {
    Calls calls(function, n);
    const bool complex = function.SourceParts() == 2;
    const size_t elements = calls.rounds_ * calls.count_;
    const Domain& x = reference.traits.x;
    Random random;
    Fill<Real>(calls.all_a_, elements, complex, x, set, random);
    Fill<Real>(calls.all_b_, elements, complex, reference.traits.y.value_or(x), set, random);
    return calls;
  }

  int Rounds() const { return rounds_; }
  int Count() const { return count_; }

  // The ticks of some calls, of Count() elements together.
  double Time(const auto& call) {
    std::copy_n(&all_a_[next_ * a_.size()], a_.size(), a_.begin());
    std::copy_n(&all_b_[next_ * b_.size()], b_.size(), b_.begin());
    next_ = (next_ + 1) % rounds_;
    const uint64_t start = Ticks(), end_of_nothing = Ticks();
    for (size_t i = 0; i < a_.size(); i += stride_) {
      call(&a_[i], &b_[i], d_.data(), e_.data(), n_);
    }
    const uint64_t end = Ticks();
    return static_cast<double>(end - end_of_nothing) - static_cast<double>(end_of_nothing - start);
  }

 private:
  Calls(const AnyFunction& function, int n)
      : n_(n),
        count_(n * std::max(1, 1000 / n)),
        rounds_(std::clamp(100000 / count_, 4, 100)),
        stride_(n * function.SourceBytes()),
        all_a_(rounds_ * count_ * function.SourceBytes()),
        all_b_(all_a_.size()),
        a_(count_ * function.SourceBytes()),
        b_(a_.size()),
        d_(n * function.ResultBytes()),
        e_(d_.size()) {}

  int n_, count_, rounds_, next_ = 0;
  size_t stride_;
  std::vector<char> all_a_, all_b_, a_, b_, d_, e_;
};

float StatedCost(const ExportedFunction& function) {
  constexpr float kCosts[][3] = {
#define NUVAQ_RECORD(function, type, shape, names, medium, high, low, ...) {__VA_ARGS__},
#include "frame/catalogue.def"
#undef NUVAQ_RECORD
  };
  return kCosts[function.record][function.slot];
}

void Time(benchmark::State& state, const AnyFunction& function, const Reference& reference,
          const OperandSet& set) {
  static const double ns_per_tick = NanosecondsPerTick();
  const int n = static_cast<int>(state.range(0));
  Calls calls = function.IsBinary32() ? Calls::Make<float>(function, reference, set, n)
                                      : Calls::Make<double>(function, reference, set, n);
  std::vector<double> ticks, plain_ticks;
  for (auto _ : state) {
    ticks.push_back(calls.Time(function));
    state.SetIterationTime(std::max(1.0, ticks.back()) * ns_per_tick * 1e-9);
  }
  const Reference::Loop& loop = function.IsBinary32() ? reference.loop32 : reference.loop64;
  for (int round = 0; round < calls.Rounds(); ++round) {
    plain_ticks.push_back(
        calls.Time([&](const char* a, const char* b, char* d, char* e, int count) {
          loop(a, b, function.HasScalar(), d, e, count);
        }));
  }
  const double own = Median(ticks) / calls.Count(), plain = Median(plain_ticks) / calls.Count();
  const double cycles_per_tick = CyclesPerTick();
  state.counters["ns"] = own * ns_per_tick;
  state.counters["cycles"] = own * cycles_per_tick;
  state.counters["stated"] = StatedCost(function.Info());
  state.counters["C"] = plain * cycles_per_tick;
}

}  // namespace
}  // namespace nuvaq

int main(int argc, char** argv) {
  if (!nuvaq::ProcessorSuffices()) return 1;
  for (const nuvaq::AnyFunction& function : nuvaq::LinkedFunctions()) {
    const nuvaq::Reference* const reference = nuvaq::FindReference(function);
    if (reference == nullptr) continue;  // the accuracy tests complain
    for (const nuvaq::OperandSet& set : nuvaq::kSets) {
      if (set.complex_only && function.SourceParts() == 1) continue;
      const std::string name = std::string(function.Name()) + "/" + set.name;
      auto* const timed = benchmark::RegisterBenchmark(
          name.c_str(), [=, &set](auto& state) { nuvaq::Time(state, function, *reference, set); });
      timed->UseManualTime()->MinTime(0.005)->Arg(1000);
      if (&set == nuvaq::kSets) timed->Arg(100)->Arg(1000000);
    }
  }
  benchmark::Initialize(&argc, argv);
  if (benchmark::ReportUnrecognizedArguments(argc, argv)) return 1;
  benchmark::RunSpecifiedBenchmarks();
  return 0;
}
