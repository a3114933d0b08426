// The exported functions as they are linked into the tests.
#ifndef NUVAQ_TESTS_SUPPORT_LINKED_FUNCTIONS_H_
#define NUVAQ_TESTS_SUPPORT_LINKED_FUNCTIONS_H_

#include <string_view>
#include <vector>

#include "tests/support/any_function.h"

namespace nuvaq {

const std::vector<AnyFunction>& LinkedFunctions();
const AnyFunction& LinkedFunction(std::string_view name);

}  // namespace nuvaq

#endif  // NUVAQ_TESTS_SUPPORT_LINKED_FUNCTIONS_H_
