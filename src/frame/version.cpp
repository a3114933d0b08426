/*
 * Hands out the library's constant version record.
 */
#include "nuvaq.h"

const NuvLibVersion* nuvaqGetLibVersion(void) {
  // Static, so the returned pointer stays valid. The revision needs its cast: 0xa7ad6ebc exceeds
  // int32_t, and braces reject narrowing.
  static constexpr NuvLibVersion kVersion = {
      .major = 2026,
      .minor = 0,
      .patch = 0,
      .revision = static_cast<int32_t>(0xa7ad6ebc),
      .targetCode = {'q', '2', 0, 0},
      .name = "nuvAQ AVX-512F/CD/BW/DQ/VL (q2)",
      .version = "2026.0.0 (r0xa7ad6ebc)",
      .buildDate = "Mar 27 2026",
  };
  return &kVersion;
}
