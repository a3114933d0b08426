// Reading a table whose row is chosen lane by lane.
#ifndef NUVAQ_NUMBERS_TABLE_ROWS_H_
#define NUVAQ_NUMBERS_TABLE_ROWS_H_

#include "numbers/vector.h"

namespace nuvaq {

// The low 16 bits of indexes, one by one in general registers.
class Indexes {
 public:
  explicit NUVAQ_INLINE Indexes(U64x8 index) {
    const __m128i words = _mm512_cvtepi64_epi16(index.v);
    four_[0] = _mm_cvtsi128_si64(words);
    four_[1] = _mm_extract_epi64(words, 1);
  }
  explicit NUVAQ_INLINE Indexes(U32x16 index) {
    const __m256i words = _mm512_cvtepi32_epi16(index.v);
    four_[0] = _mm256_extract_epi64(words, 0);
    four_[1] = _mm256_extract_epi64(words, 1);
    four_[2] = _mm256_extract_epi64(words, 2);
    four_[3] = _mm256_extract_epi64(words, 3);
  }
  NUVAQ_INLINE uint64_t operator[](int i) const {
    return static_cast<uint16_t>(four_[i / 4] >> (16 * (i % 4)));
  }

 private:
  uint64_t four_[4];
};

// The kCount digits of x's fraction that follow the first kSkip, rounded to one digit less: with it
// a step of a table is centred on its row.
template <int kSkip, int kCount, class Vector>
NUVAQ_INLINE auto RoundedDigits(Vector x) {
  constexpr int kFractionBits = std::is_same_v<Vector, F32x16> ? 23 : 52;
  const auto digits = Bits(x) >> (kFractionBits - kSkip - kCount);
  return ((digits & ((1u << kCount) - 1)) + 1u) >> 1;
}

// The four columns of the rows table[index], one row a lane. Whole rows are loaded and then
// transposed: a quarter of the loads that gathering column by column takes.
struct Columns32 {
  F32x16 c0, c1, c2, c3;
};
NUVAQ_INLINE Columns32 TableRows(const float (*table)[4], U32x16 index) {
  const Indexes row(index);
  // Rows k, k + 4, k + 8 and k + 12: neighbouring lanes meet in the same 128 bits of k = 0 to 3.
  const auto rows = [&](int k) __attribute__((always_inline)) {
    const auto load = [&](int i) __attribute__((always_inline)) {
      return _mm_loadu_si128(reinterpret_cast<const __m128i*>(table[row[i]]));
    };
    __m512i four = _mm512_castsi128_si512(load(k));
    four = _mm512_inserti32x4(four, load(k + 4), 1);
    four = _mm512_inserti32x4(four, load(k + 8), 2);
    return _mm512_inserti32x4(four, load(k + 12), 3);
  };
  const __m512i r0 = rows(0), r1 = rows(1), r2 = rows(2), r3 = rows(3);
  const __m512i low01 = _mm512_unpacklo_epi32(r0, r1), high01 = _mm512_unpackhi_epi32(r0, r1);
  const __m512i low23 = _mm512_unpacklo_epi32(r2, r3), high23 = _mm512_unpackhi_epi32(r2, r3);
  return {AsFloat(U32x16(_mm512_unpacklo_epi64(low01, low23))),
          AsFloat(U32x16(_mm512_unpackhi_epi64(low01, low23))),
          AsFloat(U32x16(_mm512_unpacklo_epi64(high01, high23))),
          AsFloat(U32x16(_mm512_unpackhi_epi64(high01, high23)))};
}

struct Columns64 {
  F64x8 c0, c1, c2, c3;
};
NUVAQ_INLINE Columns64 TableRows(const double (*table)[4], U64x8 index) {
  alignas(64) uint64_t row[8];
  _mm512_store_si512(row, index.v);
  asm("" : "+m"(row));
  const auto rows = [&](int k) {
    const auto load = [&](int i) { return _mm256_loadu_pd(table[row[i]]); };
    return _mm512_insertf64x4(_mm512_castpd256_pd512(load(k)), load(k + 2), 1);
  };
  const __m512d r0 = rows(0), r1 = rows(1), r4 = rows(4), r5 = rows(5);
  const __m512d even0 = _mm512_unpacklo_pd(r0, r1), odd0 = _mm512_unpackhi_pd(r0, r1);
  const __m512d even4 = _mm512_unpacklo_pd(r4, r5), odd4 = _mm512_unpackhi_pd(r4, r5);
  constexpr int kFirstPairs = 0x88, kSecondPairs = 0xdd;
  return {_mm512_shuffle_f64x2(even0, even4, kFirstPairs),
          _mm512_shuffle_f64x2(odd0, odd4, kFirstPairs),
          _mm512_shuffle_f64x2(even0, even4, kSecondPairs),
          _mm512_shuffle_f64x2(odd0, odd4, kSecondPairs)};
}

// The same for rows of two columns, of a table given by its first number.
struct Pairs64 {
  F64x8 c0, c1;
};
// In registers the index is taken apart sooner, and only its low 16 bits count. Kernels with much
// else to do are faster if it goes through memory: then all its bits count.
template <bool kThroughMemory = false>
NUVAQ_INLINE Pairs64 TablePairs(const double* table, U64x8 index) {
  alignas(64) uint64_t stored[8];
  if constexpr (kThroughMemory) {
    _mm512_store_si512(stored, index.v);
    asm("" : "+m"(stored));
  }
  const Indexes in_registers(index);
  const auto rows = [&](int k) __attribute__((always_inline)) {
    const auto load = [&](int i) __attribute__((always_inline)) {
      return _mm_loadu_pd(table + 2 * (kThroughMemory ? stored[i] : in_registers[i]));
    };
    __m512d four = _mm512_castpd128_pd512(load(k));
    four = _mm512_insertf64x2(four, load(k + 2), 1);
    four = _mm512_insertf64x2(four, load(k + 4), 2);
    return _mm512_insertf64x2(four, load(k + 6), 3);
  };
  const __m512d even = rows(0), odd = rows(1);
  return {_mm512_unpacklo_pd(even, odd), _mm512_unpackhi_pd(even, odd)};
}

struct Pairs32 {
  F32x16 c0, c1;
};
NUVAQ_INLINE Pairs32 TablePairs(const float (*table)[2], U32x16 index) {
  alignas(64) uint32_t row[16];
  _mm512_store_si512(row, index.v);
  asm("" : "+m"(row));
  const auto load = [&](int i) { return reinterpret_cast<const double*>(table[row[i]]); };
  // Rows k and k + 1, k + 4 and k + 5, and so on.
  const auto rows = [&](int k) {
    const auto two = [&](int i) { return _mm_loadh_pd(_mm_load_sd(load(i)), load(i + 1)); };
    __m512d eight = _mm512_castpd128_pd512(two(k));
    eight = _mm512_insertf64x2(eight, two(k + 4), 1);
    eight = _mm512_insertf64x2(eight, two(k + 8), 2);
    return _mm512_castpd_ps(_mm512_insertf64x2(eight, two(k + 12), 3));
  };
  const __m512 first = rows(0), last = rows(2);
  return {_mm512_shuffle_ps(first, last, 0x88), _mm512_shuffle_ps(first, last, 0xdd)};
}

// And for a single column.
NUVAQ_INLINE F64x8 TableEntries(const double* table, U64x8 index) {
  const Indexes row(index);
  const auto two = [&](int i) {
    return _mm_loadh_pd(_mm_load_sd(table + row[i]), table + row[i + 1]);
  };
  __m512d all = _mm512_castpd128_pd512(two(0));
  all = _mm512_insertf64x2(all, two(2), 1);
  all = _mm512_insertf64x2(all, two(4), 2);
  return _mm512_insertf64x2(all, two(6), 3);
}

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_TABLE_ROWS_H_
