// Tables of numbers in two parts. The heads have few bits, so that sums with them are exact.
#ifndef NUVAQ_NUMBERS_SPLIT_TABLE_H_
#define NUVAQ_NUMBERS_SPLIT_TABLE_H_

#include <cstdint>

#include "numbers/constants.h"

namespace nuvaq {

template <class Real, int kSize>
struct SplitTable {
  alignas(64) Real head[kSize];
  alignas(64) Real tail[kSize];
};

// That of value(0), value(1) and so on, binary64 numbers below 2^(51 - kFractionBits). Its heads
// are multiples of 2^-kFractionBits.
template <class Real, int kSize, int kFractionBits>
constexpr SplitTable<Real, kSize> SplitTableOf(auto value) {
  constexpr double kToFraction = kToInteger64 / (uint64_t{1} << kFractionBits);
  SplitTable<Real, kSize> table = {};
  for (int j = 0; j < kSize; ++j) {
    const double x = value(j), head = (x + kToFraction) - kToFraction;
    table.head[j] = static_cast<Real>(head);
    table.tail[j] = static_cast<Real>(x - head);
  }
  return table;
}

// The same numbers in one part, or a selection of them at equal distances.
template <class Real, int kSize>
struct RoundedTable {
  alignas(64) Real entry[kSize] = {};

  template <int kParts>
  explicit constexpr RoundedTable(const SplitTable<Real, kParts>& parts) {
    for (int i = 0; i < kSize; ++i) {
      const int j = i * (kParts / kSize);
      entry[i] = parts.head[j] + parts.tail[j];
    }
  }
};
template <class Real, int kSize>
RoundedTable(const SplitTable<Real, kSize>&) -> RoundedTable<Real, kSize>;

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_SPLIT_TABLE_H_
