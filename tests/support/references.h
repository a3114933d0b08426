// What the C library gives for each function of the catalogue, and where and how well the function
// is to be tested: the rows of references.def.
#ifndef NUVAQ_TESTS_SUPPORT_REFERENCES_H_
#define NUVAQ_TESTS_SUPPORT_REFERENCES_H_

#include <functional>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "tests/support/any_function.h"

namespace nuvaq {

// Ordinary operands lie evenly between low and high, each part of complex ones too. Around the hard
// ones, and those with the sign inverted, the accuracy tests look more closely.
struct Domain {
  double low = -100;
  double high = 100;
  std::span<const double> hard = kOne;

  static constexpr double kOne[] = {1};
};

// The largest error that each accuracy may have. Accuracies that share a kernel share the first
// bound.
struct Bounds {
  enum Unit {
    kLastPlace,      // of the exact result; a complex one is measured part by part
    kLastOfModulus,  // the last place of its larger part
    kLastOfPower,    // the same times 1 + |y ln x|
  };
  double high = 1;
  double medium = 4;
  double low = 0x1p13;  // half of the bits, less one
  // For binary64, where it differs.
  double high64 = high;
  double low64 = 0x1p14 * low;
  Unit unit = kLastPlace;
};

// Real operands for which the public header allows one function another error.
struct Exception {
  std::string_view function;
  bool (*applies)(double x, double y);
  double bound;
};

struct Traits {
  Domain x = {};
  std::optional<Domain> y = {};  // that of x if not named
  Bounds bounds = {};
  std::span<const Exception> exceptions = {};  // the first that applies counts
};

struct Reference {
  // One element after the other; `b` has one for each, or a single one for all.
  using Loop =
      std::function<void(const void* a, const void* b, bool single_b, void* d, void* e, int n)>;

  std::string function;
  bool complex;
  Loop loop32;
  Loop loop64;
  Traits traits;
};

const std::vector<Reference>& References();
// Null if the function has no row.
const Reference* FindReference(const AnyFunction& function);

}  // namespace nuvaq

#endif  // NUVAQ_TESTS_SUPPORT_REFERENCES_H_
