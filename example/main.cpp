// A million elements through some functions in each accuracy: the time beside that of a plain loop
// over the C library's function, and the largest error.
#include <nuvaq.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <limits>
#include <random>
#include <vector>

// Checks the processor, then calls Compare once for each function and element type. Compare draws
// one set of operands, times the plain loop and the three accuracies on it through Milliseconds,
// and has LargestError measure each accuracy. They all write to the same output array, so a row's
// error must be taken before the next row runs.
constexpr int kElements = 1000000;

// Returns the least of five timed runs, since interruptions only add time.
template <class Run>
double Milliseconds(Run run) {
  run();  // once to have the memory and the code at hand
  double best = std::numeric_limits<double>::infinity();
  for (int i = 0; i < 5; ++i) {
    const auto start = std::chrono::steady_clock::now();
    run();
    const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - start;
    best = std::min(best, time.count());
  }
  return best;
}

// The largest distance from the exact result, in units of the last place of T.
template <class T>
double LargestError(const std::vector<T>& x, const std::vector<T>& y,
                    long double exact(long double)) {
  long double largest = 0;
  for (int i = 0; i < kElements; ++i) {
    const long double wanted = exact(x[i]);
    // For float, a wanted 0.75 has exponent -1 and so the unit 2^-24. The lower bound, -126 for
    // float, keeps the unit at the spacing of subnormal numbers, 2^-149, for tiny results and for
    // zero, which has no usable exponent.
    const int exponent = std::max(std::ilogb(wanted), std::numeric_limits<T>::min_exponent - 1);
    const long double unit = std::ldexp(1.0L, exponent - (std::numeric_limits<T>::digits - 1));
    largest = std::max(largest, std::fabs(y[i] - wanted) / unit);
  }
  return static_cast<double>(largest);
}

template <class T>
using Function = NuvStatus(const T*, T*, int32_t);

// T must be given explicitly: std::sin and std::cos are overloaded, and the parameter types then
// pick the T version for plain and the long double one for exact.
template <class T>
void Compare(const char* name, T plain(T), long double exact(long double), Function<T>* high,
             Function<T>* medium, Function<T>* low) {
  std::vector<T> x(kElements), y(kElements);
  // The default seed gives the same operands in every run.
  std::minstd_rand random;
  std::uniform_real_distribution<T> within(-100, 100);
  for (T& element : x) element = within(random);

  const double plain_time = Milliseconds([&] {
    for (int i = 0; i < kElements; ++i) y[i] = plain(x[i]);
  });
  std::printf("%s, plain loop %18.3f ms\n", name, plain_time);

  const struct {
    const char* accuracy;
    Function<T>* function;
  } rows[] = {{"high", high}, {"medium", medium}, {"low", low}};
  for (const auto& row : rows) {
    NuvStatus status = nuvStatusOk;
    // Keeps the status of the last of the repeated runs.
    const double time = Milliseconds([&] { status = row.function(x.data(), y.data(), kElements); });
    if (status != nuvStatusOk) std::printf("  status %d\n", static_cast<int>(status));
    std::printf("  %-8s accuracy %14.3f ms, %5.1f times as fast, error up to %.3g units\n",
                row.accuracy, time, plain_time / time, LargestError(x, y, exact));
  }
}

int main() {
  // Must come before any computing call, since an AVX-512 instruction faults on a processor
  // without it.
  if (!__builtin_cpu_supports("avx512f") || !__builtin_cpu_supports("avx512cd") ||
      !__builtin_cpu_supports("avx512bw") || !__builtin_cpu_supports("avx512dq") ||
      !__builtin_cpu_supports("avx512vl")) {
    std::puts("nuvAQ needs a processor with AVX-512 F, CD, BW, DQ and VL; this one lacks some.");
    return 1;
  }
  std::printf("%s, version %s\n", nuvaqGetLibVersion()->name, nuvaqGetLibVersion()->version);
  std::printf("%d elements between -100 and 100; errors in units of the last place\n\n", kElements);
  Compare<float>("sine, float", std::sin, std::sin, nuvsSin_32f_A24, nuvsSin_32f_A21,
                 nuvsSin_32f_A11);
  Compare<float>("cosine, float", std::cos, std::cos, nuvsCos_32f_A24, nuvsCos_32f_A21,
                 nuvsCos_32f_A11);
  Compare<double>("sine, double", std::sin, std::sin, nuvsSin_64f_A53, nuvsSin_64f_A50,
                  nuvsSin_64f_A26);
  // Accuracies go from high to low, as the row labels in Compare expect.
  Compare<double>("cosine, double", std::cos, std::cos, nuvsCos_64f_A53, nuvsCos_64f_A50,
                  nuvsCos_64f_A26);
  return 0;
}
