/*
 * Runs functions on operands given as bit patterns and compares the bits of the results, so the
 * sign of a zero and the payload of a NaN count. For array functions, ExpectAnswers looks up the
 * name, picks a filler value for the other elements, and has Check place each row at three
 * positions among them. Routines for one number need no arrays and are compared directly.
 */
#include "tests/support/known_answers.h"

#include <gtest/gtest.h>

#include <bit>
#include <cstdio>
#include <cstring>
#include <string>

#include "tests/support/linked_functions.h"

namespace nuvaq {
namespace {

using Bytes = std::vector<char>;

// Each part sits in the low bytes of its 64-bit word: 0x3f800000 with part_bytes 4 becomes the
// bytes 00 00 80 3f.
Bytes Pack(const uint64_t* bits, size_t parts, size_t part_bytes) {
  Bytes packed(parts * part_bytes);
  for (size_t i = 0; i < parts; ++i) {
    std::memcpy(&packed[i * part_bytes], &bits[i], part_bytes);  // little-endian
  }
  return packed;
}

std::string Hex(const Bytes& value, size_t part_bytes) {
  std::string text;
  for (size_t i = 0; i < value.size(); i += part_bytes) {
    uint64_t bits = 0;
    std::memcpy(&bits, &value[i], part_bytes);
    char part[24];
    // Two digits a byte with leading zeros kept, so equal text means equal bits. The longest part,
    // a comma, a space, 0x and 16 digits, takes 21 of the 24 bytes with its terminator.
    std::snprintf(part, sizeof part, "%s0x%0*llx", i ? ", " : "", static_cast<int>(2 * part_bytes),
                  static_cast<unsigned long long>(bits));
    text += part;
  }
  return text;
}

// The bits of a part that gives no warning: 1, or 0.75 for functions that have a pole there.
uint64_t HarmlessPart(const AnyFunction& function) {
  const bool binary32 = function.PartBytes() == 4;
  const uint64_t one = binary32 ? 0x3f800000 : 0x3ff0000000000000;
  const uint64_t ones[2] = {one, one};
  const Bytes element = Pack(ones, function.SourceParts(), function.PartBytes());
  Bytes d(function.ResultBytes()), e(d.size());
  // One element of ones serves as both sources or as the scalar, since each of these is as large
  // as a source element.
  const NuvStatus status = function(element.data(), element.data(), d.data(), e.data(), 1);
  // Any other status at 1 selects 0.75. A filler with a warning of its own would mix into the
  // status that Check compares.
  return status == nuvStatusOk ? one : binary32 ? 0x3f400000 : 0x3fe8000000000000;
}

// Computes the row as element `at` of `n`; the others' parts are `other_part`.
void Check(const AnyFunction& function, const KnownAnswer& row, int at, int n,
           uint64_t other_part) {
  const size_t width = function.PartBytes();
  const size_t source_parts = function.SourceParts();
  const size_t result_parts = function.ResultParts();
  const bool two_operands = function.HasTwoSources() || function.HasScalar();
  // Guards the indexing below: a complex function with two sources needs 4 operand values, a real
  // one 2. A failed ASSERT leaves only this call of Check, and the caller goes on to its next
  // position or row.
  ASSERT_EQ(row.operands.size(), source_parts * (two_operands ? 2 : 1));
  ASSERT_EQ(row.results.size(), result_parts * (function.HasTwoDestinations() ? 2 : 1));

  const uint64_t others[2] = {other_part, other_part};
  const auto array = [&](const uint64_t* operand) {
    const Bytes other = Pack(others, source_parts, width), own = Pack(operand, source_parts, width);
    Bytes all;
    for (int i = 0; i < n; ++i) {
      const Bytes& element = i == at ? own : other;
      all.insert(all.end(), element.begin(), element.end());
    }
    return all;
  };
  const Bytes a = array(row.operands.data());
  // A scalar is packed once, not repeated n times. Without a second operand `b` stays empty and
  // the call ignores its pointer.
  const Bytes b = function.HasTwoSources() ? array(&row.operands[source_parts])
                  : function.HasScalar()   ? Pack(&row.operands[source_parts], source_parts, width)
                                           : Bytes();
  Bytes d(n * function.ResultBytes()), e(d.size());
  const NuvStatus status = function(a.data(), b.data(), d.data(), e.data(), n);

  const auto element = [&](const Bytes& from) {
    const auto begin = from.begin() + at * function.ResultBytes();
    return Hex(Bytes(begin, begin + function.ResultBytes()), width);
  };
  const std::string where = std::string(function.Name()) + "(" +
                            Hex(Pack(row.operands.data(), row.operands.size(), width), width) +
                            "), element " + std::to_string(at) + " of " + std::to_string(n);
  EXPECT_EQ(element(d), Hex(Pack(row.results.data(), result_parts, width), width)) << where;
  if (function.HasTwoDestinations()) {
    EXPECT_EQ(element(e), Hex(Pack(&row.results[result_parts], result_parts, width), width))
        << where << ", second result";
  }
  // One status covers the whole array, so it can equal the row's only while the filler elements
  // raise nothing themselves.
  EXPECT_EQ(status, row.status) << where;
}

template <class Bits, class Real>
void ExpectOfRoutine(NuvStatus routine(const Real& x, Real& y),
                     const std::vector<KnownAnswer>& rows) {
  for (const KnownAnswer& row : rows) {
    // bit_cast needs equal sizes, so the 64-bit word is first narrowed to Bits; for binary32 this
    // keeps the low 32 bits.
    const Real x = std::bit_cast<Real>(static_cast<Bits>(row.operands[0]));
    Real y;
    EXPECT_EQ(routine(x, y), row.status) << std::hexfloat << x;
    EXPECT_EQ(std::bit_cast<Bits>(y), row.results[0]) << std::hexfloat << x;
  }
}

}  // namespace

void ExpectAnswers(std::string_view name, const std::vector<KnownAnswer>& rows) {
  const AnyFunction& function = LinkedFunction(name);
  const uint64_t other_part = HarmlessPart(function);
  for (const KnownAnswer& row : rows) {
    Check(function, row, 0, 1, other_part);
    Check(function, row, 7, 64, other_part);
    // 67 is no multiple of 2, 4, 8 or 16, so for vectors of those widths the last element falls in
    // the remainder after the full ones.
    Check(function, row, 66, 67, other_part);
  }
}

void ExpectAnswers(std::initializer_list<std::string_view> functions,
                   const std::vector<KnownAnswer>& rows) {
  for (const std::string_view function : functions) ExpectAnswers(function, rows);
}

void ExpectSingleAnswers(NuvStatus routine(const Nuv32f& x, Nuv32f& y),
                         const std::vector<KnownAnswer>& rows) {
  ExpectOfRoutine<uint32_t>(routine, rows);
}

void ExpectSingleAnswers(NuvStatus routine(const Nuv64f& x, Nuv64f& y),
                         const std::vector<KnownAnswer>& rows) {
  ExpectOfRoutine<uint64_t>(routine, rows);
}

}  // namespace nuvaq
