// Tables of numbers in two parts. The heads have few bits, so that sums with them are exact.
#ifndef NUVAQ_NUMBERS_SPLIT_TABLE_H_
#define NUVAQ_NUMBERS_SPLIT_TABLE_H_

namespace nuvaq {

template <class Real, int kSize>
struct SplitTable {
  alignas(64) Real head[kSize];
  alignas(64) Real tail[kSize];
};

// The same numbers in one part.
template <class Real, int kSize>
struct RoundedTable {
  alignas(64) Real entry[kSize] = {};

  explicit constexpr RoundedTable(const SplitTable<Real, kSize>& parts) {
    for (int i = 0; i < kSize; ++i) entry[i] = parts.head[i] + parts.tail[i];
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_SPLIT_TABLE_H_
