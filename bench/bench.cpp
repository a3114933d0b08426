// Times the exported functions, and beside them the plain loop over the C library's function.
//
//   nuvaq_bench                   everything, in a few minutes
//   nuvaq_bench Cos_32f           the functions whose names this regular expression matches
//   nuvaq_bench Cos_32f 1000000   the same with a million elements a call, not a thousand
//
// For each function a line on ordinary operands, and one for each set of others that people have:
// nanoseconds and processor cycles an element, in brackets the cost that the catalogue states, and
// the plain loop's cycles, with an exclamation mark where it is the faster one.
#include <x86intrin.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <limits>
#include <random>
#include <regex>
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
    {"small and subnormal", false,
     [](Operand& z, bool, Random& random) {
       z.re = random.Magnitude(-z.max_exponent - 10, -10);
       z.im = random.Magnitude(-z.max_exponent - 10, -10);
     }},
    {"a zero in ten", false,
     [](Operand& z, bool complex, Random& random) {
       if (random.OneIn(10)) z.AnyPart(complex, random) = 0;
     }},
    {"an infinity or NaN in ten", false,
     [](Operand& z, bool complex, Random& random) {
       if (random.OneIn(10)) z.AnyPart(complex, random) = random.OneIn(2) ? INFINITY : NAN;
     }},
    {"on the axes", true,
     [](Operand& z, bool, Random& random) {
       z.AnyPart(true, random) = random.OneIn(2) ? 0.0 : -0.0;
     }},
    {"near the axes", true,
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

struct Measured {
  double library;  // ticks an element
  double plain;
};

// Each call gets other elements, copied to where the last ones were: they are in the cache if they
// fit there. With the same ones again the processor would know every branch of a plain loop.
template <class Real>
Measured Measure(const AnyFunction& function, const Reference& reference, const OperandSet& set,
                 int n) {
  const int calls = std::max(1, 1000 / n), count = n * calls;
  const int rounds = std::clamp(100000 / count, 4, 100);
  const bool complex = function.SourceParts() == 2;
  const Domain& x = reference.traits.x;
  const size_t stride = n * function.SourceBytes(), bytes = calls * stride;
  std::vector<char> all_a(rounds * bytes), all_b(rounds * bytes), a(bytes), b(bytes);
  std::vector<char> d(n * function.ResultBytes()), e(d.size());
  Random random;
  Fill<Real>(all_a, rounds * count, complex, x, set, random);
  Fill<Real>(all_b, rounds * count, complex, reference.traits.y.value_or(x), set, random);

  const auto median_time = [&](const auto& call) {
    std::vector<double> ticks;
    for (int round = 0; round < rounds; ++round) {
      std::copy_n(&all_a[round * bytes], bytes, a.begin());
      std::copy_n(&all_b[round * bytes], bytes, b.begin());
      const uint64_t start = Ticks(), end_of_nothing = Ticks();
      for (int i = 0; i < calls; ++i) call(&a[i * stride], &b[i * stride]);
      const uint64_t end = Ticks();
      ticks.push_back(static_cast<double>(end - end_of_nothing) -
                      static_cast<double>(end_of_nothing - start));
    }
    return Median(ticks) / count;
  };
  const Reference::Loop& loop = sizeof(Real) == 4 ? reference.loop32 : reference.loop64;
  return {median_time([&](const char* a, const char* b) { function(a, b, d.data(), e.data(), n); }),
          median_time([&](const char* a, const char* b) {
            loop(a, b, function.HasScalar(), d.data(), e.data(), n);
          })};
}

float StatedCost(const ExportedFunction& function) {
  constexpr float kCosts[][3] = {
#define NUVAQ_RECORD(function, type, shape, names, medium, high, low, ...) {__VA_ARGS__},
#include "frame/catalogue.def"
#undef NUVAQ_RECORD
  };
  return kCosts[function.record][function.slot];
}

void Print(const AnyFunction& function, int n) {
  const Reference* const reference = FindReference(function);
  if (reference == nullptr) return;  // the accuracy tests complain
  static const double ns_per_tick = NanosecondsPerTick();
  std::printf("%s\n", function.Name());
  for (const OperandSet& set : kSets) {
    if (set.complex_only && function.SourceParts() == 1) continue;
    const Measured ticks = function.IsBinary32() ? Measure<float>(function, *reference, set, n)
                                                 : Measure<double>(function, *reference, set, n);
    const double cycles_per_tick = CyclesPerTick();
    char stated[16] = "";
    if (&set == kSets) std::snprintf(stated, sizeof stated, "(%g)", StatedCost(function.Info()));
    std::printf("  %-26s %8.2f ns %8.2f cycles %-9s C %8.2f%s\n", set.name,
                ticks.library * ns_per_tick, ticks.library * cycles_per_tick, stated,
                ticks.plain * cycles_per_tick, ticks.plain < 0.95 * ticks.library ? " !" : "");
    std::fflush(stdout);
  }
}

}  // namespace
}  // namespace nuvaq

int main(int argc, char** argv) {
  if (!nuvaq::ProcessorSuffices()) return 1;
  const std::regex names(argc > 1 ? argv[1] : "");
  const int n = argc > 2 ? std::atoi(argv[2]) : 1000;
  if (n <= 0 || argc > 3) {
    std::fputs("usage: nuvaq_bench [EXPRESSION [ELEMENTS]]\n", stderr);
    return 1;
  }
  for (const nuvaq::AnyFunction& function : nuvaq::LinkedFunctions()) {
    if (std::regex_search(function.Name(), names)) nuvaq::Print(function, n);
  }
  return 0;
}
