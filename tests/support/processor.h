#ifndef NUVAQ_TESTS_SUPPORT_PROCESSOR_H_
#define NUVAQ_TESTS_SUPPORT_PROCESSOR_H_

#include <cstdio>

namespace nuvaq {

// Whether the library can run here; if not, says why.
inline bool ProcessorSuffices() {
  if (__builtin_cpu_supports("avx512f") && __builtin_cpu_supports("avx512cd") &&
      __builtin_cpu_supports("avx512bw") && __builtin_cpu_supports("avx512dq") &&
      __builtin_cpu_supports("avx512vl")) {
    return true;
  }
  std::fputs("nuvAQ needs a processor with AVX-512 F, CD, BW, DQ and VL; this one lacks some.\n",
             stderr);
  return false;
}

}  // namespace nuvaq

#endif  // NUVAQ_TESTS_SUPPORT_PROCESSOR_H_
