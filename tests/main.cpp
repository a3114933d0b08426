/*
 * Runs the GoogleTest suite, or exits with 1 before any test when ProcessorSuffices returns false.
 */
#include <gtest/gtest.h>

#include "tests/support/processor.h"

int main(int argc, char** argv) {
  testing::InitGoogleTest(&argc, argv);
  if (!nuvaq::ProcessorSuffices()) return 1;
  return RUN_ALL_TESTS();
}
