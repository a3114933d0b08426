// The error hook of the tests, linked in place of the library's: it records what kernels report.
#ifndef NUVAQ_TESTS_SUPPORT_RECORDING_HOOK_H_
#define NUVAQ_TESTS_SUPPORT_RECORDING_HOOK_H_

#include <functional>
#include <vector>

#include "nuvaq.h"

namespace nuvaq {

struct Report {
  NuvStatus code;
  int32_t index;
  const void* sources[2];
  void* destinations[2];
  const uint32_t* tag;
};

extern std::vector<Report> g_reports;

// Runs with each report, if set.
extern std::function<void(const Report&)> g_on_report;

}  // namespace nuvaq

#endif  // NUVAQ_TESTS_SUPPORT_RECORDING_HOOK_H_
