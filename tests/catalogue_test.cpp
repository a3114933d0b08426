// The catalogue's order, the dispatch table made from it, and the version record.
#include "frame/catalogue.h"

#include <gtest/gtest.h>

#include <set>
#include <string>

namespace nuvaq {
namespace {

TEST(Catalogue, IsInByteOrder) {
  const char* const records[] = {
#define NUVAQ_RECORD(function, type, ...) #function "_" #type,
#include "frame/catalogue.def"
#undef NUVAQ_RECORD
  };
  for (size_t i = 1; i < std::size(records); ++i) {
    EXPECT_LT(std::string(records[i - 1]), std::string(records[i]));
  }
}

// A kernel may serve other slots too, but it must serve the function whose name it bears.
TEST(Catalogue, AKernelServesTheFunctionWhoseNameItBears) {
  struct {
    std::string kernels[3];  // by slot
  } const records[] = {
#define NUVAQ_RECORD(function, type, shape, names, medium, high, low, ...) {{#medium, #high, #low}},
#include "frame/catalogue.def"
#undef NUVAQ_RECORD
  };
  std::set<std::string> kernels;
  for (const auto& record : records) kernels.insert(record.kernels, record.kernels + 3);
  for (const ExportedFunction& function : kExportedFunctions) {
    if (kernels.count(function.name) == 0) continue;
    EXPECT_EQ(records[function.record].kernels[function.slot], function.name);
  }
}

TEST(Version, RecordIsConstant) {
  const NuvLibVersion* const version = nuvaqGetLibVersion();
  EXPECT_EQ(version, nuvaqGetLibVersion());
  EXPECT_EQ(version->major, 2026);
  EXPECT_EQ(version->minor, 0);
  EXPECT_EQ(version->patch, 0);
  EXPECT_EQ(version->revision, -1481806148);
  EXPECT_EQ(std::string(version->targetCode, 4), std::string("q2\0\0", 4));
  EXPECT_STREQ(version->name, "nuvAQ AVX-512F/CD/BW/DQ/VL (q2)");
  EXPECT_STREQ(version->version, "2026.0.0 (r0xa7ad6ebc)");
  EXPECT_STREQ(version->buildDate, "Mar 27 2026");
}

}  // namespace
}  // namespace nuvaq
