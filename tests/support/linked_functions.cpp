/*
 * Builds one table of callable functions by pairing each catalogue record with its linked address,
 * and finds entries in it by name.
 */
#include "tests/support/linked_functions.h"

#include <cstdio>
#include <cstdlib>

namespace nuvaq {

const std::vector<AnyFunction>& LinkedFunctions() {
  // Filled on the first call and never changed after, so references into it stay valid between
  // tests.
  static const std::vector<AnyFunction> functions = [] {
    const AnyFunction::Address addresses[] = {
#define NUVAQ_USE(name, ...) reinterpret_cast<AnyFunction::Address>(&::name),
#define NUVAQ_RECORD(function, type, shape, names, ...) \
  NUVAQ_NAMES_##names(NUVAQ_USE, function, type, shape)
#include "frame/catalogue.def"
#undef NUVAQ_RECORD
#undef NUVAQ_USE
    };
    std::vector<AnyFunction> all;
    // Pairs by index: the addresses expanded from catalogue.def must come in the order of
    // kExportedFunctions.
    for (size_t i = 0; i < std::size(kExportedFunctions); ++i) {
      all.emplace_back(kExportedFunctions[i], addresses[i]);
    }
    return all;
  }();
  return functions;
}

const AnyFunction& LinkedFunction(std::string_view name) {
  for (const AnyFunction& function : LinkedFunctions()) {
    if (name == function.Name()) return function;
  }
  // A string_view need not end in a null, hence the explicit length. An unknown name ends the
  // whole program, not just one test.
  std::fprintf(stderr, "no function %.*s\n", static_cast<int>(name.size()), name.data());
  std::abort();
}

}  // namespace nuvaq
