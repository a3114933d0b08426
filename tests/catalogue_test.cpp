// The catalogue's order, the dispatch table made from it, and the version record.
#include "frame/catalogue.h"

#include <gtest/gtest.h>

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
