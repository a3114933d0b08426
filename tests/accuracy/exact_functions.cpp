/*
 * Turns each row of references.def into a table entry that computes its function at 120 bits from
 * operands given as doubles. A row's lambda reads its operands through From, evaluates the row's
 * expression in x and y, and brings the value to two numbers through AsResults. ExactFunctionOf
 * then finds the entry for a reference, and the caller runs its compute pointer.
 */
#include "tests/accuracy/exact_functions.h"

#include <algorithm>
#include <utility>

#include "tests/support/inverse_erf.h"

namespace nuvaq {
namespace {

// A single real result fills both places, so that a caller can read the first one whatever the
// function.
Results AsResults(const Exact& x) { return {x, x}; }
Results AsResults(const std::pair<Exact, Exact>& both) { return {both.first, both.second}; }
Results AsResults(const ExactComplex& z) { return {z.Re(), z.Im()}; }

template <class Number>
Number From(const double* parts);
template <>
Exact From(const double* parts) {
  return parts[0];
}
template <>
ExactComplex From(const double* parts) {
  return {parts[0], parts[1]};
}

// The lambdas capture nothing, so they convert to the plain function pointer in ExactFunction. The
// flag belongs to the function and not to the operands: a real-to-complex row has it set but reads
// one double for each operand.
const ExactFunction kExactFunctions[] = {
#define NUVAQ_ROW(function, complex, Number, value)                          \
  {#function, complex, [](const double* a, const double* b) {                \
     [[maybe_unused]] const Number x = From<Number>(a), y = From<Number>(b); \
     return AsResults(value);                                                \
   }},
#define NUVAQ_REAL(function, value, ...) NUVAQ_ROW(function, false, Exact, value)
#define NUVAQ_REAL_TO_COMPLEX(function, value, ...) NUVAQ_ROW(function, true, Exact, value)
#define NUVAQ_COMPLEX(function, value, ...) NUVAQ_ROW(function, true, ExactComplex, value)
#include "tests/support/references.def"
#undef NUVAQ_ROW
};

}  // namespace

// The name alone is no key, since a real and a complex function can share it.
const ExactFunction& ExactFunctionOf(const Reference& reference) {
  return *std::ranges::find_if(kExactFunctions, [&](const ExactFunction& f) {
    return f.function == reference.function && f.complex == reference.complex;
  });
}

}  // namespace nuvaq
