// The rows of tests/support/references.def, computed with MPFR and MPC.
#ifndef NUVAQ_TESTS_ACCURACY_EXACT_FUNCTIONS_H_
#define NUVAQ_TESTS_ACCURACY_EXACT_FUNCTIONS_H_

#include <array>
#include <string>

#include "tests/accuracy/exact.h"
#include "tests/support/references.h"

namespace nuvaq {

// The parts of a complex result, or two results.
using Results = std::array<Exact, 2>;

struct ExactFunction {
  std::string function;
  bool complex;
  Results (*compute)(const double* x, const double* y);
};

const ExactFunction& ExactFunctionOf(const Reference& reference);

}  // namespace nuvaq

#endif  // NUVAQ_TESTS_ACCURACY_EXACT_FUNCTIONS_H_
