// Tables of numbers in two parts. The heads have few bits, so that sums with them are exact.
#ifndef NUVAQ_NUMBERS_SPLIT_TABLE_H_
#define NUVAQ_NUMBERS_SPLIT_TABLE_H_

namespace nuvaq {

template <class Real, int kSize>
struct SplitTable {
  alignas(64) Real head[kSize];
  alignas(64) Real tail[kSize];
};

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
