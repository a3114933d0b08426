/*
 * Appends each report to g_reports, then passes the stored copy to the callback if one is set.
 */
#include "tests/support/recording_hook.h"

#include "frame/error_hook.h"

namespace nuvaq {

std::vector<Report> g_reports;
std::function<void(const Report&)> g_on_report;

const bool kErrorHookListens = true;

void ErrorHook(NuvStatus code, int32_t index, const void* source_a, const void* source_b,
               void* destination_a, void* destination_b, const uint32_t* tag) {
  g_reports.push_back({code, index, {source_a, source_b}, {destination_a, destination_b}, tag});
  // The reference may dangle once g_reports grows or is cleared.
  if (g_on_report) g_on_report(g_reports.back());
}

}  // namespace nuvaq
