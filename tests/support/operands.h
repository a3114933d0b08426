// Operands for tests that run every function: special values, everyday magnitudes, eighths, any bit
// pattern. The same on every platform.
#ifndef NUVAQ_TESTS_SUPPORT_OPERANDS_H_
#define NUVAQ_TESTS_SUPPORT_OPERANDS_H_

#include <cstddef>
#include <cstdint>
#include <vector>

namespace nuvaq {

// `parts` numbers of four or eight bytes.
std::vector<char> MakeOperands(size_t parts, size_t part_bytes, uint64_t seed);

}  // namespace nuvaq

#endif  // NUVAQ_TESTS_SUPPORT_OPERANDS_H_
