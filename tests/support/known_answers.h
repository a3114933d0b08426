// Known answers as rows: bits of the operands, bits of the results, status of the element.
//
//   ExpectAnswers("nuvsCos_32f_A21", {
//       {{0x49000000}, {0x3f7c60cc}},                         // the last argument of the fast path
//       {{0x7f800000}, {0xffc00000}, nuvStatusDomain},
//   });
//
// A complex operand is two values, a second operand follows the first, and so do results. Each row
// is computed alone, within a vector of other elements, and among the last elements of an array.
#ifndef NUVAQ_TESTS_SUPPORT_KNOWN_ANSWERS_H_
#define NUVAQ_TESTS_SUPPORT_KNOWN_ANSWERS_H_

#include <cstdint>
#include <string_view>
#include <vector>

#include "nuvaq.h"

namespace nuvaq {

struct KnownAnswer {
  std::vector<uint64_t> operands;
  std::vector<uint64_t> results;
  NuvStatus status = nuvStatusOk;
};

void ExpectAnswers(std::string_view function, const std::vector<KnownAnswer>& rows);

// The same for several functions, for cases in which all accuracies agree.
void ExpectAnswers(std::initializer_list<std::string_view> functions,
                   const std::vector<KnownAnswer>& rows);

// The same for a family's routine for one number.
void ExpectSingleAnswers(NuvStatus routine(const Nuv32f& x, Nuv32f& y),
                         const std::vector<KnownAnswer>& rows);
void ExpectSingleAnswers(NuvStatus routine(const Nuv64f& x, Nuv64f& y),
                         const std::vector<KnownAnswer>& rows);

}  // namespace nuvaq

#endif  // NUVAQ_TESTS_SUPPORT_KNOWN_ANSWERS_H_
