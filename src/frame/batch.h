// How the elements of an array fill vectors: loads, stores and their partial forms for the last
// elements of an array. No address needs an alignment, and no byte beyond `count` elements is
// touched.
#ifndef NUVAQ_FRAME_BATCH_H_
#define NUVAQ_FRAME_BATCH_H_

#include "numbers/vector.h"
#include "nuvaq.h"

namespace nuvaq {

// Sixteen binary32 or eight binary64 complex elements, parts separated.
struct C32x16 {
  F32x16 re;
  F32x16 im;
};
struct C64x8 {
  F64x8 re;
  F64x8 im;
};

// Idle lanes of the last, partial vector hold this value: no function has a special case there.
// Those of complex elements with parted lanes repeat the first element instead: their functions may
// raise the precision flag, and idle lanes must not do so on their own.
constexpr float TailFillConstant = 0.75f;

// The `count` low bits.
NUVAQ_INLINE uint32_t LowBits(int count) { return _bzhi_u32(~0u, static_cast<unsigned>(count)); }

enum class Layout {
  kSplit,        // a complex element has its parts in two vectors, at the same lane
  kInterleaved,  // a complex element has its parts in two neighbouring lanes, as in memory
};

template <class Element, Layout = Layout::kSplit>
struct Batch;

template <Layout kLayout>
struct Batch<Nuv32f, kLayout> {
  using Vector = F32x16;
  using Lanes = Lanes16;
  static constexpr int kLanes = 16;

  static NUVAQ_INLINE Vector Load(const Nuv32f* p) { return _mm512_loadu_ps(p); }
  static NUVAQ_INLINE Vector Load(const Nuv32f* p, int count) {
    return _mm512_mask_loadu_ps(_mm512_set1_ps(TailFillConstant), LowBits(count), p);
  }
  static NUVAQ_INLINE void Store(Nuv32f* p, Vector x) { _mm512_storeu_ps(p, x.v); }
  static NUVAQ_INLINE void Store(Nuv32f* p, Vector x, int count) {
    _mm512_mask_storeu_ps(p, LowBits(count), x.v);
  }
};

template <Layout kLayout>
struct Batch<Nuv64f, kLayout> {
  using Vector = F64x8;
  using Lanes = Lanes8;
  static constexpr int kLanes = 8;

  static NUVAQ_INLINE Vector Load(const Nuv64f* p) { return _mm512_loadu_pd(p); }
  static NUVAQ_INLINE Vector Load(const Nuv64f* p, int count) {
    return _mm512_mask_loadu_pd(_mm512_set1_pd(TailFillConstant), LowBits(count), p);
  }
  static NUVAQ_INLINE void Store(Nuv64f* p, Vector x) { _mm512_storeu_pd(p, x.v); }
  static NUVAQ_INLINE void Store(Nuv64f* p, Vector x, int count) {
    _mm512_mask_storeu_pd(p, LowBits(count), x.v);
  }
};

// Complex elements as an array of their parts. To name a member would need the type's alignment.
NUVAQ_INLINE const Nuv32f* PartsAt(const Nuv32fc* p) { return reinterpret_cast<const Nuv32f*>(p); }
NUVAQ_INLINE const Nuv64f* PartsAt(const Nuv64fc* p) { return reinterpret_cast<const Nuv64f*>(p); }
NUVAQ_INLINE Nuv32f* PartsAt(Nuv32fc* p) { return reinterpret_cast<Nuv32f*>(p); }
NUVAQ_INLINE Nuv64f* PartsAt(Nuv64fc* p) { return reinterpret_cast<Nuv64f*>(p); }

// The elements of which a part is marked, where parts are neighbouring lanes.
NUVAQ_INLINE Lanes8 ElementsOf(uint32_t parts) {
  if (parts == 0) [[likely]]
    return 0;
  return static_cast<Lanes8>(_pext_u32(parts | parts >> 1, 0x5555));
}

// A complex element as two neighbouring lanes.
template <>
struct Batch<Nuv32fc, Layout::kInterleaved> {
  using Vector = F32x16;
  using Lanes = Lanes8;
  static constexpr int kLanes = 8;
  using Parts = Batch<Nuv32f>;

  static NUVAQ_INLINE Vector Load(const Nuv32fc* p) { return Parts::Load(PartsAt(p)); }
  static NUVAQ_INLINE Vector Load(const Nuv32fc* p, int count) {
    return Parts::Load(PartsAt(p), 2 * count);
  }
  static NUVAQ_INLINE void Store(Nuv32fc* p, Vector x) { Parts::Store(PartsAt(p), x); }
  static NUVAQ_INLINE void Store(Nuv32fc* p, Vector x, int count) {
    Parts::Store(PartsAt(p), x, 2 * count);
  }
};

template <>
struct Batch<Nuv64fc, Layout::kInterleaved> {
  using Vector = F64x8;
  using Lanes = Lanes8;
  static constexpr int kLanes = 4;
  using Parts = Batch<Nuv64f>;

  static NUVAQ_INLINE Vector Load(const Nuv64fc* p) { return Parts::Load(PartsAt(p)); }
  static NUVAQ_INLINE Vector Load(const Nuv64fc* p, int count) {
    return Parts::Load(PartsAt(p), 2 * count);
  }
  static NUVAQ_INLINE void Store(Nuv64fc* p, Vector x) { Parts::Store(PartsAt(p), x); }
  static NUVAQ_INLINE void Store(Nuv64fc* p, Vector x, int count) {
    Parts::Store(PartsAt(p), x, 2 * count);
  }
};

template <>
struct Batch<Nuv32fc, Layout::kSplit> {
  using Vector = C32x16;
  using Lanes = Lanes16;
  static constexpr int kLanes = 16;
  using Parts = Batch<Nuv32f>;

  static NUVAQ_INLINE Vector Load(const Nuv32fc* p) {
    return Split(Parts::Load(PartsAt(p)), Parts::Load(PartsAt(p + 8)));
  }
  static NUVAQ_INLINE Vector Load(const Nuv32fc* p, int count) {
    const F32x16 fill = _mm512_castsi512_ps(_mm512_broadcastq_epi64(_mm_loadu_si64(p)));
    const uint32_t parts = LowBits(2 * count);
    return Split(_mm512_mask_loadu_ps(fill.v, parts & 0xffff, PartsAt(p)),
                 _mm512_mask_loadu_ps(fill.v, parts >> 16, PartsAt(p + 8)));
  }
  static NUVAQ_INLINE void Store(Nuv32fc* p, Vector x) {
    Parts::Store(PartsAt(p), Join(x, kJoinLow));
    Parts::Store(PartsAt(p + 8), Join(x, kJoinHigh));
  }
  static NUVAQ_INLINE void Store(Nuv32fc* p, Vector x, int count) {
    const uint32_t parts = LowBits(2 * count);
    _mm512_mask_storeu_ps(PartsAt(p), parts & 0xffff, Join(x, kJoinLow).v);
    _mm512_mask_storeu_ps(PartsAt(p + 8), parts >> 16, Join(x, kJoinHigh).v);
  }

 private:
  // Positions in a pair of vectors: 0 to 15 name the first, 16 to 31 the second.
  alignas(64) static constexpr uint32_t kEven[16] = {0,  2,  4,  6,  8,  10, 12, 14,
                                                     16, 18, 20, 22, 24, 26, 28, 30};
  alignas(64) static constexpr uint32_t kOdd[16] = {1,  3,  5,  7,  9,  11, 13, 15,
                                                    17, 19, 21, 23, 25, 27, 29, 31};
  alignas(64) static constexpr uint32_t kJoinLow[16] = {0, 16, 1, 17, 2, 18, 3, 19,
                                                        4, 20, 5, 21, 6, 22, 7, 23};
  alignas(64) static constexpr uint32_t kJoinHigh[16] = {8,  24, 9,  25, 10, 26, 11, 27,
                                                         12, 28, 13, 29, 14, 30, 15, 31};

  static NUVAQ_INLINE Vector Split(F32x16 a, F32x16 b) {
    return {_mm512_permutex2var_ps(a.v, _mm512_load_si512(kEven), b.v),
            _mm512_permutex2var_ps(a.v, _mm512_load_si512(kOdd), b.v)};
  }
  static NUVAQ_INLINE F32x16 Join(Vector x, const uint32_t (&order)[16]) {
    return _mm512_permutex2var_ps(x.re.v, _mm512_load_si512(order), x.im.v);
  }
};

template <>
struct Batch<Nuv64fc, Layout::kSplit> {
  using Vector = C64x8;
  using Lanes = Lanes8;
  static constexpr int kLanes = 8;
  using Parts = Batch<Nuv64f>;

  static NUVAQ_INLINE Vector Load(const Nuv64fc* p) {
    return Split(Parts::Load(PartsAt(p)), Parts::Load(PartsAt(p + 4)));
  }
  static NUVAQ_INLINE Vector Load(const Nuv64fc* p, int count) {
    const F64x8 fill = _mm512_broadcast_f64x2(_mm_loadu_pd(PartsAt(p)));
    const uint32_t parts = LowBits(2 * count);
    return Split(_mm512_mask_loadu_pd(fill.v, parts & 0xff, PartsAt(p)),
                 _mm512_mask_loadu_pd(fill.v, parts >> 8, PartsAt(p + 4)));
  }
  static NUVAQ_INLINE void Store(Nuv64fc* p, Vector x) {
    Parts::Store(PartsAt(p), Join(x, kJoinLow));
    Parts::Store(PartsAt(p + 4), Join(x, kJoinHigh));
  }
  static NUVAQ_INLINE void Store(Nuv64fc* p, Vector x, int count) {
    const uint32_t parts = LowBits(2 * count);
    _mm512_mask_storeu_pd(PartsAt(p), parts & 0xff, Join(x, kJoinLow).v);
    _mm512_mask_storeu_pd(PartsAt(p + 4), parts >> 8, Join(x, kJoinHigh).v);
  }

 private:
  alignas(64) static constexpr uint64_t kEven[8] = {0, 2, 4, 6, 8, 10, 12, 14};
  alignas(64) static constexpr uint64_t kOdd[8] = {1, 3, 5, 7, 9, 11, 13, 15};
  alignas(64) static constexpr uint64_t kJoinLow[8] = {0, 8, 1, 9, 2, 10, 3, 11};
  alignas(64) static constexpr uint64_t kJoinHigh[8] = {4, 12, 5, 13, 6, 14, 7, 15};

  static NUVAQ_INLINE Vector Split(F64x8 a, F64x8 b) {
    return {_mm512_permutex2var_pd(a.v, _mm512_load_si512(kEven), b.v),
            _mm512_permutex2var_pd(a.v, _mm512_load_si512(kOdd), b.v)};
  }
  static NUVAQ_INLINE F64x8 Join(Vector x, const uint64_t (&order)[8]) {
    return _mm512_permutex2var_pd(x.re.v, _mm512_load_si512(order), x.im.v);
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_FRAME_BATCH_H_
