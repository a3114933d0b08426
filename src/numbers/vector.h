// The vector types in which the kernels are written: sixteen binary32 or eight binary64 lanes, and
// the unsigned integers of the same width for work on bit patterns.
//
// The arithmetic operators round to nearest even and raise no flag, whatever MXCSR holds, so a
// formula states its roundings by being written. A step that needs another form has a name of its
// own. Comparisons give one bit a lane and are false for a NaN, but for those whose names begin
// with Not.
#ifndef NUVAQ_NUMBERS_VECTOR_H_
#define NUVAQ_NUMBERS_VECTOR_H_

#include <immintrin.h>

#include <concepts>
#include <cstdint>
#include <type_traits>

// A method's arithmetic must end up inside the kernel's loop, or its constants are loaded anew for
// each vector.
#define NUVAQ_INLINE inline __attribute__((always_inline))

namespace nuvaq {

using Lanes16 = __mmask16;
using Lanes8 = __mmask8;

constexpr int kNearest = _MM_FROUND_TO_NEAREST_INT | _MM_FROUND_NO_EXC;

// Directions of RoundToIntegral.
constexpr int kToNearestEven = _MM_FROUND_TO_NEAREST_INT;
constexpr int kDown = _MM_FROUND_TO_NEG_INF;
constexpr int kUp = _MM_FROUND_TO_POS_INF;
constexpr int kTowardZero = _MM_FROUND_TO_ZERO;

// Other ranges of Significand: [1/2, 1) and [3/4, 3/2).
constexpr auto kFromHalf = _MM_MANT_NORM_p5_1;
constexpr auto kFromThreeQuarters = _MM_MANT_NORM_p75_1p5;

struct U32x16 {
  __m512i v;
  U32x16() = default;
  NUVAQ_INLINE U32x16(__m512i raw) : v(raw) {}
  NUVAQ_INLINE U32x16(uint32_t x) : v(_mm512_set1_epi32(static_cast<int>(x))) {}
};

struct U64x8 {
  __m512i v;
  U64x8() = default;
  NUVAQ_INLINE U64x8(__m512i raw) : v(raw) {}
  NUVAQ_INLINE U64x8(uint64_t x) : v(_mm512_set1_epi64(static_cast<long long>(x))) {}
};

struct F32x16 {
  __m512 v;
  F32x16() = default;
  NUVAQ_INLINE F32x16(__m512 raw) : v(raw) {}
  NUVAQ_INLINE F32x16(float x) : v(_mm512_set1_ps(x)) {}
};

struct F64x8 {
  __m512d v;
  F64x8() = default;
  NUVAQ_INLINE F64x8(__m512d raw) : v(raw) {}
  NUVAQ_INLINE F64x8(double x) : v(_mm512_set1_pd(x)) {}
};

// --- binary32 -----------------------------------------------------------------------------------

NUVAQ_INLINE F32x16 operator+(F32x16 a, F32x16 b) {
  return _mm512_add_round_ps(a.v, b.v, kNearest);
}
NUVAQ_INLINE F32x16 operator-(F32x16 a, F32x16 b) {
  return _mm512_sub_round_ps(a.v, b.v, kNearest);
}
NUVAQ_INLINE F32x16 operator*(F32x16 a, F32x16 b) {
  return _mm512_mul_round_ps(a.v, b.v, kNearest);
}
NUVAQ_INLINE F32x16 operator/(F32x16 a, F32x16 b) {
  return _mm512_div_round_ps(a.v, b.v, kNearest);
}
NUVAQ_INLINE F32x16 Sqrt(F32x16 a) { return _mm512_sqrt_round_ps(a.v, kNearest); }
// The second one where they are equal or one is a NaN.
NUVAQ_INLINE F32x16 Max(F32x16 a, F32x16 b) {
  return _mm512_max_round_ps(a.v, b.v, _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE F32x16 Min(F32x16 a, F32x16 b) {
  return _mm512_min_round_ps(a.v, b.v, _MM_FROUND_NO_EXC);
}

// With one rounding: a * b + c, c - a * b, a * b - c, -(a * b) - c.
NUVAQ_INLINE F32x16 Fma(F32x16 a, F32x16 b, F32x16 c) {
  return _mm512_fmadd_round_ps(a.v, b.v, c.v, kNearest);
}
NUVAQ_INLINE F32x16 Fnma(F32x16 a, F32x16 b, F32x16 c) {
  return _mm512_fnmadd_round_ps(a.v, b.v, c.v, kNearest);
}
NUVAQ_INLINE F32x16 Fms(F32x16 a, F32x16 b, F32x16 c) {
  return _mm512_fmsub_round_ps(a.v, b.v, c.v, kNearest);
}
NUVAQ_INLINE F32x16 Fnms(F32x16 a, F32x16 b, F32x16 c) {
  return _mm512_fnmsub_round_ps(a.v, b.v, c.v, kNearest);
}

// With another rounding.
NUVAQ_INLINE F32x16 FmaTowardZero(F32x16 a, F32x16 b, F32x16 c) {
  return _mm512_fmadd_round_ps(a.v, b.v, c.v, kTowardZero | _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE F32x16 TimesTowardZero(F32x16 a, F32x16 b) {
  return _mm512_mul_round_ps(a.v, b.v, kTowardZero | _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE F32x16 PlusTowardZero(F32x16 a, F32x16 b) {
  return _mm512_add_round_ps(a.v, b.v, kTowardZero | _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE F32x16 PlusDown(F32x16 a, F32x16 b) {
  return _mm512_add_round_ps(a.v, b.v, kDown | _MM_FROUND_NO_EXC);
}

template <int kDirection>
NUVAQ_INLINE F32x16 RoundToIntegral(F32x16 a) {
  return _mm512_roundscale_round_ps(a.v, kDirection, _MM_FROUND_NO_EXC);
}
// To a multiple of 2^-kFractionBits.
template <int kDirection, int kFractionBits>
NUVAQ_INLINE F32x16 RoundToFraction(F32x16 a) {
  return _mm512_roundscale_round_ps(a.v, kFractionBits << 4 | kDirection, _MM_FROUND_NO_EXC);
}
// a less RoundToFraction<kDirection, kFractionBits>(a), and a zero for infinities. The difference
// is rounded the same way where it is not exact: rounding down, that is so for the smallest
// negative numbers.
template <int kDirection, int kFractionBits>
NUVAQ_INLINE F32x16 BeyondFraction(F32x16 a) {
  return _mm512_reduce_round_ps(a.v, kFractionBits << 4 | kDirection, _MM_FROUND_NO_EXC);
}

// floor(log2 |a|), of subnormal numbers too; -inf for zeros.
NUVAQ_INLINE F32x16 Exponent(F32x16 a) { return _mm512_getexp_round_ps(a.v, _MM_FROUND_NO_EXC); }
// a 2^-Exponent(a), in [1, 2), without its sign; of subnormal numbers too. Another range may be
// asked for.
template <_MM_MANTISSA_NORM_ENUM kRange = _MM_MANT_NORM_1_2>
NUVAQ_INLINE F32x16 Significand(F32x16 a) {
  return _mm512_getmant_round_ps(a.v, kRange, _MM_MANT_SIGN_zero, _MM_FROUND_NO_EXC);
}
// The same, but a NaN for negative numbers.
NUVAQ_INLINE F32x16 SignificandOfPositive(F32x16 a) {
  return _mm512_getmant_round_ps(a.v, _MM_MANT_NORM_1_2, _MM_MANT_SIGN_nan, _MM_FROUND_NO_EXC);
}
// The same with the sign of a.
NUVAQ_INLINE F32x16 SignedSignificand(F32x16 a) {
  return _mm512_getmant_round_ps(a.v, _MM_MANT_NORM_1_2, _MM_MANT_SIGN_src, _MM_FROUND_NO_EXC);
}
// a 2^floor(n)
NUVAQ_INLINE F32x16 TimesPowerOfTwo(F32x16 a, F32x16 n) {
  return _mm512_scalef_round_ps(a.v, n.v, kNearest);
}

// 1/a but for 2^-14 of it. The last bits may differ between makers of processors.
NUVAQ_INLINE F32x16 ReciprocalEstimate(F32x16 a) { return _mm512_rcp14_ps(a.v); }

// 1 / sqrt(a) as the processor estimates it, with a relative error below 2^-14.
NUVAQ_INLINE F32x16 RsqrtEstimate(F32x16 a) { return _mm512_rsqrt14_ps(a.v); }
// With an error below 1.5 * 2^-12.
NUVAQ_INLINE F32x16 RsqrtCoarseEstimate(F32x16 a) {
  return _mm512_insertf32x8(_mm512_castps256_ps512(_mm256_rsqrt_ps(_mm512_castps512_ps256(a.v))),
                            _mm256_rsqrt_ps(_mm512_extractf32x8_ps(a.v, 1)), 1);
}

NUVAQ_INLINE U32x16 Bits(F32x16 a) { return _mm512_castps_si512(a.v); }
NUVAQ_INLINE F32x16 AsFloat(U32x16 a) { return _mm512_castsi512_ps(a.v); }

NUVAQ_INLINE Lanes16 operator<=(F32x16 a, F32x16 b) {
  return _mm512_cmp_round_ps_mask(a.v, b.v, _CMP_LE_OQ, _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE Lanes16 operator<(F32x16 a, F32x16 b) {
  return _mm512_cmp_round_ps_mask(a.v, b.v, _CMP_LT_OQ, _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE Lanes16 operator==(F32x16 a, F32x16 b) {
  return _mm512_cmp_round_ps_mask(a.v, b.v, _CMP_EQ_OQ, _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE Lanes16 NotLessEqual(F32x16 a, F32x16 b) {
  return _mm512_cmp_round_ps_mask(a.v, b.v, _CMP_NLE_UQ, _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE Lanes16 NotLess(F32x16 a, F32x16 b) {
  return _mm512_cmp_round_ps_mask(a.v, b.v, _CMP_NLT_UQ, _MM_FROUND_NO_EXC);
}
// The lanes in which one is a NaN.
NUVAQ_INLINE Lanes16 Unordered(F32x16 a, F32x16 b) {
  return _mm512_cmp_round_ps_mask(a.v, b.v, _CMP_UNORD_Q, _MM_FROUND_NO_EXC);
}

// a * b where the bit is set, else a.
NUVAQ_INLINE F32x16 TimesWhere(Lanes16 lanes, F32x16 a, F32x16 b) {
  return _mm512_mask_mul_round_ps(a.v, lanes, a.v, b.v, kNearest);
}

// Lane by lane `yes` where the bit is set, else `no`.
NUVAQ_INLINE F32x16 Select(Lanes16 lanes, F32x16 yes, F32x16 no) {
  return _mm512_mask_blend_ps(lanes, no.v, yes.v);
}

// --- binary64 -----------------------------------------------------------------------------------

NUVAQ_INLINE F64x8 operator+(F64x8 a, F64x8 b) { return _mm512_add_round_pd(a.v, b.v, kNearest); }
NUVAQ_INLINE F64x8 operator-(F64x8 a, F64x8 b) { return _mm512_sub_round_pd(a.v, b.v, kNearest); }
NUVAQ_INLINE F64x8 operator*(F64x8 a, F64x8 b) { return _mm512_mul_round_pd(a.v, b.v, kNearest); }
NUVAQ_INLINE F64x8 operator/(F64x8 a, F64x8 b) { return _mm512_div_round_pd(a.v, b.v, kNearest); }
NUVAQ_INLINE F64x8 Sqrt(F64x8 a) { return _mm512_sqrt_round_pd(a.v, kNearest); }
NUVAQ_INLINE F64x8 Max(F64x8 a, F64x8 b) {
  return _mm512_max_round_pd(a.v, b.v, _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE F64x8 Min(F64x8 a, F64x8 b) {
  return _mm512_min_round_pd(a.v, b.v, _MM_FROUND_NO_EXC);
}

NUVAQ_INLINE F64x8 Fma(F64x8 a, F64x8 b, F64x8 c) {
  return _mm512_fmadd_round_pd(a.v, b.v, c.v, kNearest);
}
NUVAQ_INLINE F64x8 Fnma(F64x8 a, F64x8 b, F64x8 c) {
  return _mm512_fnmadd_round_pd(a.v, b.v, c.v, kNearest);
}
NUVAQ_INLINE F64x8 Fms(F64x8 a, F64x8 b, F64x8 c) {
  return _mm512_fmsub_round_pd(a.v, b.v, c.v, kNearest);
}
NUVAQ_INLINE F64x8 Fnms(F64x8 a, F64x8 b, F64x8 c) {
  return _mm512_fnmsub_round_pd(a.v, b.v, c.v, kNearest);
}
NUVAQ_INLINE F64x8 FmaTowardZero(F64x8 a, F64x8 b, F64x8 c) {
  return _mm512_fmadd_round_pd(a.v, b.v, c.v, kTowardZero | _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE F64x8 TimesTowardZero(F64x8 a, F64x8 b) {
  return _mm512_mul_round_pd(a.v, b.v, kTowardZero | _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE F64x8 PlusTowardZero(F64x8 a, F64x8 b) {
  return _mm512_add_round_pd(a.v, b.v, kTowardZero | _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE F64x8 PlusDown(F64x8 a, F64x8 b) {
  return _mm512_add_round_pd(a.v, b.v, kDown | _MM_FROUND_NO_EXC);
}

// 1/a but for 2^-14 of it. The last bits may differ between makers of processors.
NUVAQ_INLINE F64x8 ReciprocalEstimate(F64x8 a) { return _mm512_rcp14_pd(a.v); }

template <int kDirection>
NUVAQ_INLINE F64x8 RoundToIntegral(F64x8 a) {
  return _mm512_roundscale_round_pd(a.v, kDirection, _MM_FROUND_NO_EXC);
}
template <int kDirection, int kFractionBits>
NUVAQ_INLINE F64x8 RoundToFraction(F64x8 a) {
  return _mm512_roundscale_round_pd(a.v, kFractionBits << 4 | kDirection, _MM_FROUND_NO_EXC);
}
template <int kDirection, int kFractionBits>
NUVAQ_INLINE F64x8 BeyondFraction(F64x8 a) {
  return _mm512_reduce_round_pd(a.v, kFractionBits << 4 | kDirection, _MM_FROUND_NO_EXC);
}

// a 2^floor(n)
NUVAQ_INLINE F64x8 TimesPowerOfTwo(F64x8 a, F64x8 n) {
  return _mm512_scalef_round_pd(a.v, n.v, kNearest);
}
NUVAQ_INLINE F64x8 Exponent(F64x8 a) { return _mm512_getexp_round_pd(a.v, _MM_FROUND_NO_EXC); }
NUVAQ_INLINE F64x8 Significand(F64x8 a) {
  return _mm512_getmant_round_pd(a.v, _MM_MANT_NORM_1_2, _MM_MANT_SIGN_zero, _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE F64x8 SignificandOfPositive(F64x8 a) {
  return _mm512_getmant_round_pd(a.v, _MM_MANT_NORM_1_2, _MM_MANT_SIGN_nan, _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE F64x8 SignedSignificand(F64x8 a) {
  return _mm512_getmant_round_pd(a.v, _MM_MANT_NORM_1_2, _MM_MANT_SIGN_src, _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE F64x8 RsqrtEstimate(F64x8 a) { return _mm512_rsqrt14_pd(a.v); }

NUVAQ_INLINE U64x8 Bits(F64x8 a) { return _mm512_castpd_si512(a.v); }
NUVAQ_INLINE F64x8 AsFloat(U64x8 a) { return _mm512_castsi512_pd(a.v); }

NUVAQ_INLINE Lanes8 operator<=(F64x8 a, F64x8 b) {
  return _mm512_cmp_round_pd_mask(a.v, b.v, _CMP_LE_OQ, _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE Lanes8 operator<(F64x8 a, F64x8 b) {
  return _mm512_cmp_round_pd_mask(a.v, b.v, _CMP_LT_OQ, _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE Lanes8 operator==(F64x8 a, F64x8 b) {
  return _mm512_cmp_round_pd_mask(a.v, b.v, _CMP_EQ_OQ, _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE Lanes8 NotLessEqual(F64x8 a, F64x8 b) {
  return _mm512_cmp_round_pd_mask(a.v, b.v, _CMP_NLE_UQ, _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE Lanes8 NotLess(F64x8 a, F64x8 b) {
  return _mm512_cmp_round_pd_mask(a.v, b.v, _CMP_NLT_UQ, _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE Lanes8 Unordered(F64x8 a, F64x8 b) {
  return _mm512_cmp_round_pd_mask(a.v, b.v, _CMP_UNORD_Q, _MM_FROUND_NO_EXC);
}

NUVAQ_INLINE F64x8 TimesWhere(Lanes8 lanes, F64x8 a, F64x8 b) {
  return _mm512_mask_mul_round_pd(a.v, lanes, a.v, b.v, kNearest);
}

NUVAQ_INLINE F64x8 Select(Lanes8 lanes, F64x8 yes, F64x8 no) {
  return _mm512_mask_blend_pd(lanes, no.v, yes.v);
}

// A polynomial in x, its coefficients from the highest power down, with one rounding a step.
template <class Vector, class... Lower>
  requires std::same_as<Vector, F32x16> || std::same_as<Vector, F64x8>
NUVAQ_INLINE Vector Horner(Vector x, std::type_identity_t<Vector> leading, Lower... lower) {
  ((leading = Fma(leading, x, lower)), ...);
  return leading;
}

// The same with products and sums rounded apart.
template <class Vector, class... Lower>
NUVAQ_INLINE Vector HornerInRoundedSteps(Vector x, std::type_identity_t<Vector> leading,
                                         Lower... lower) {
  ((leading = leading * x + lower), ...);
  return leading;
}

// One with eight coefficients, as a tree: its steps depend on fewer others than Horner's.
template <class Vector>
NUVAQ_INLINE Vector EstrinSum(Vector x, Vector x2, std::type_identity_t<Vector> c7,
                              std::type_identity_t<Vector> c6, std::type_identity_t<Vector> c5,
                              std::type_identity_t<Vector> c4, std::type_identity_t<Vector> c3,
                              std::type_identity_t<Vector> c2, std::type_identity_t<Vector> c1,
                              std::type_identity_t<Vector> c0) {
  const Vector upper = Fma(x2, Fma(x, c7, c6), Fma(x, c5, c4));
  const Vector lower = Fma(x2, Fma(x, c3, c2), Fma(x, c1, c0));
  return Fma(upper, x2 * x2, lower);
}

// --- bit patterns -------------------------------------------------------------------------------

NUVAQ_INLINE U32x16 operator&(U32x16 a, U32x16 b) { return _mm512_and_si512(a.v, b.v); }
NUVAQ_INLINE U32x16 operator|(U32x16 a, U32x16 b) { return _mm512_or_si512(a.v, b.v); }
NUVAQ_INLINE U32x16 operator^(U32x16 a, U32x16 b) { return _mm512_xor_si512(a.v, b.v); }
NUVAQ_INLINE U32x16 operator+(U32x16 a, U32x16 b) { return _mm512_add_epi32(a.v, b.v); }
NUVAQ_INLINE U32x16 operator-(U32x16 a, U32x16 b) { return _mm512_sub_epi32(a.v, b.v); }
NUVAQ_INLINE U32x16 operator*(U32x16 a, U32x16 b) { return _mm512_mullo_epi32(a.v, b.v); }
NUVAQ_INLINE U32x16 operator<<(U32x16 a, unsigned n) { return _mm512_slli_epi32(a.v, n); }
NUVAQ_INLINE U32x16 operator>>(U32x16 a, unsigned n) { return _mm512_srli_epi32(a.v, n); }
// With the sign's copies shifted in.
NUVAQ_INLINE U32x16 ShiftRightSigned(U32x16 a, unsigned n) { return _mm512_srai_epi32(a.v, n); }
NUVAQ_INLINE U32x16 operator<<(U32x16 a, U32x16 n) { return _mm512_sllv_epi32(a.v, n.v); }
NUVAQ_INLINE U32x16 operator>>(U32x16 a, U32x16 n) { return _mm512_srlv_epi32(a.v, n.v); }
NUVAQ_INLINE Lanes16 operator==(U32x16 a, U32x16 b) { return _mm512_cmpeq_epi32_mask(a.v, b.v); }
NUVAQ_INLINE Lanes16 operator<(U32x16 a, U32x16 b) { return _mm512_cmplt_epu32_mask(a.v, b.v); }
NUVAQ_INLINE U32x16 Max(U32x16 a, U32x16 b) { return _mm512_max_epu32(a.v, b.v); }
// The high halves of the products; operator* gives the low ones.
NUVAQ_INLINE U32x16 MulHigh(U32x16 a, U32x16 b) {
  const __m512i even = _mm512_mul_epu32(a.v, b.v);
  const __m512i odd = _mm512_mul_epu32(_mm512_srli_epi64(a.v, 32), _mm512_srli_epi64(b.v, 32));
  return _mm512_mask_mov_epi32(_mm512_srli_epi64(even, 32), 0xaaaa, odd);
}
// a + b where the bit is set, else a.
NUVAQ_INLINE U32x16 AddWhere(Lanes16 lanes, U32x16 a, U32x16 b) {
  return _mm512_mask_add_epi32(a.v, lanes, a.v, b.v);
}
NUVAQ_INLINE F32x16 AddWhere(Lanes16 lanes, F32x16 a, F32x16 b) {
  return _mm512_mask_add_round_ps(a.v, lanes, a.v, b.v, kNearest);
}
NUVAQ_INLINE F64x8 AddWhere(Lanes8 lanes, F64x8 a, F64x8 b) {
  return _mm512_mask_add_round_pd(a.v, lanes, a.v, b.v, kNearest);
}
NUVAQ_INLINE U64x8 AddWhere(Lanes8 lanes, U64x8 a, U64x8 b) {
  return _mm512_mask_add_epi64(a.v, lanes, a.v, b.v);
}
// The lanes that have one of the bits of `bits`.
NUVAQ_INLINE Lanes16 AnyBit(U32x16 a, U32x16 bits) { return _mm512_test_epi32_mask(a.v, bits.v); }

NUVAQ_INLINE U64x8 operator&(U64x8 a, U64x8 b) { return _mm512_and_si512(a.v, b.v); }
NUVAQ_INLINE U64x8 operator|(U64x8 a, U64x8 b) { return _mm512_or_si512(a.v, b.v); }
NUVAQ_INLINE U64x8 operator^(U64x8 a, U64x8 b) { return _mm512_xor_si512(a.v, b.v); }
NUVAQ_INLINE U64x8 operator+(U64x8 a, U64x8 b) { return _mm512_add_epi64(a.v, b.v); }
NUVAQ_INLINE U64x8 operator-(U64x8 a, U64x8 b) { return _mm512_sub_epi64(a.v, b.v); }
NUVAQ_INLINE U64x8 operator<<(U64x8 a, unsigned n) { return _mm512_slli_epi64(a.v, n); }
NUVAQ_INLINE U64x8 operator>>(U64x8 a, unsigned n) { return _mm512_srli_epi64(a.v, n); }
NUVAQ_INLINE U64x8 ShiftRightSigned(U64x8 a, unsigned n) { return _mm512_srai_epi64(a.v, n); }
NUVAQ_INLINE U64x8 operator<<(U64x8 a, U64x8 n) { return _mm512_sllv_epi64(a.v, n.v); }
NUVAQ_INLINE U64x8 operator>>(U64x8 a, U64x8 n) { return _mm512_srlv_epi64(a.v, n.v); }
NUVAQ_INLINE Lanes8 AnyBit(U64x8 a, U64x8 bits) { return _mm512_test_epi64_mask(a.v, bits.v); }
// The full product of the low 32 bits of each lane.
NUVAQ_INLINE U64x8 MulLow32(U64x8 a, U64x8 b) { return _mm512_mul_epu32(a.v, b.v); }
NUVAQ_INLINE Lanes8 operator==(U64x8 a, U64x8 b) { return _mm512_cmpeq_epi64_mask(a.v, b.v); }
NUVAQ_INLINE Lanes8 operator<(U64x8 a, U64x8 b) { return _mm512_cmplt_epu64_mask(a.v, b.v); }
NUVAQ_INLINE U64x8 Min(U64x8 a, U64x8 b) { return _mm512_min_epu64(a.v, b.v); }
NUVAQ_INLINE U64x8 Max(U64x8 a, U64x8 b) { return _mm512_max_epu64(a.v, b.v); }

// Entry `index` of a table held in one vector or in several. Higher bits of the index don't count.
NUVAQ_INLINE F32x16 Lookup(U32x16 index, F32x16 table) {
  return _mm512_permutexvar_ps(index.v, table.v);
}
NUVAQ_INLINE F32x16 Lookup(U32x16 index, F32x16 first16, F32x16 last16) {
  return _mm512_permutex2var_ps(first16.v, index.v, last16.v);
}
NUVAQ_INLINE F64x8 Lookup(U64x8 index, F64x8 table) {
  return _mm512_permutexvar_pd(index.v, table.v);
}
NUVAQ_INLINE U32x16 Lookup(U32x16 index, U32x16 table) {
  return _mm512_permutexvar_epi32(index.v, table.v);
}
NUVAQ_INLINE F64x8 Lookup(U64x8 index, F64x8 first8, F64x8 last8) {
  return _mm512_permutex2var_pd(first8.v, index.v, last8.v);
}
NUVAQ_INLINE U64x8 Lookup(U64x8 index, U64x8 first8, U64x8 next8, U64x8 last8) {
  return _mm512_mask_permutexvar_epi64(_mm512_permutex2var_epi64(first8.v, index.v, next8.v),
                                       _mm512_test_epi64_mask(index.v, _mm512_set1_epi64(16)),
                                       index.v, last8.v);
}
// The same for a table in memory, aligned to 64 bytes.
NUVAQ_INLINE F32x16 Lookup(U32x16 index, const float (&table)[16]) {
  return Lookup(index, F32x16(_mm512_load_ps(table)));
}
NUVAQ_INLINE F32x16 Lookup(U32x16 index, const float (&table)[32]) {
  return Lookup(index, _mm512_load_ps(table), _mm512_load_ps(table + 16));
}
NUVAQ_INLINE F64x8 Lookup(U64x8 index, const double (&table)[8]) {
  return Lookup(index, F64x8(_mm512_load_pd(table)));
}
NUVAQ_INLINE F64x8 Lookup(U64x8 index, const double (&table)[16]) {
  return Lookup(index, _mm512_load_pd(table), _mm512_load_pd(table + 8));
}
NUVAQ_INLINE F64x8 Lookup(U64x8 index, const double (&table)[32]) {
  const F64x8 first16 = Lookup(index, _mm512_load_pd(table), _mm512_load_pd(table + 8));
  const F64x8 last16 = Lookup(index, _mm512_load_pd(table + 16), _mm512_load_pd(table + 24));
  return Select(AnyBit(index, 16), last16, first16);
}
// Lane by lane table[index].
NUVAQ_INLINE F32x16 Gather(const float* table, U32x16 index) {
  return _mm512_i32gather_ps(index.v, table, 4);
}
NUVAQ_INLINE F64x8 Gather(const double* table, U64x8 index) {
  return _mm512_i64gather_pd(index.v, table, 8);
}

// a 2^n, where that and a are normal numbers: adds to the exponent, which a processor has more
// units for than for products.
template <int n>
NUVAQ_INLINE F32x16 ShiftExponent(F32x16 a) {
  return AsFloat(Bits(a) + (static_cast<uint32_t>(n) << 23));
}
template <int n>
NUVAQ_INLINE F64x8 ShiftExponent(F64x8 a) {
  return AsFloat(Bits(a) + (static_cast<uint64_t>(n) << 52));
}

constexpr uint32_t kSignBit32 = 0x80000000;
constexpr uint64_t kSignBit64 = 0x8000000000000000;
constexpr uint32_t kExponentBits32 = 0x7f800000;
constexpr uint64_t kExponentBits64 = 0x7ff0000000000000;

NUVAQ_INLINE F32x16 Abs(F32x16 a) { return AsFloat(Bits(a) & ~kSignBit32); }
NUVAQ_INLINE F64x8 Abs(F64x8 a) { return AsFloat(Bits(a) & ~kSignBit64); }

// `magnitude`, which is not negative, with the sign of x.
NUVAQ_INLINE F32x16 WithSignOf(F32x16 x, F32x16 magnitude) {
  return AsFloat(Bits(magnitude) | (Bits(x) & kSignBit32));
}
NUVAQ_INLINE F64x8 WithSignOf(F64x8 x, F64x8 magnitude) {
  return AsFloat(Bits(magnitude) | (Bits(x) & kSignBit64));
}
// a, its sign changed where the sign bit of x is set.
NUVAQ_INLINE F32x16 FlipSign(F32x16 a, F32x16 x) {
  return AsFloat(Bits(a) ^ (Bits(x) & kSignBit32));
}
NUVAQ_INLINE F64x8 FlipSign(F64x8 a, F64x8 x) { return AsFloat(Bits(a) ^ (Bits(x) & kSignBit64)); }
NUVAQ_INLINE F32x16 operator-(F32x16 a) { return AsFloat(Bits(a) ^ kSignBit32); }
NUVAQ_INLINE F64x8 operator-(F64x8 a) { return AsFloat(Bits(a) ^ kSignBit64); }
// The lanes in which x, which is not negative, lies in [first, end). Infinity counts as a number,
// and a subnormal one as itself, whatever MXCSR holds.
template <class Vector>
NUVAQ_INLINE auto IsWithin(Vector x, std::type_identity_t<Vector> first,
                           std::type_identity_t<Vector> end) {
  return Bits(x) - Bits(first) < Bits(end) - Bits(first);
}
// The lanes whose sign bit is set.
NUVAQ_INLINE Lanes16 IsNegative(F32x16 a) { return _mm512_movepi32_mask(Bits(a).v); }
NUVAQ_INLINE Lanes8 IsNegative(F64x8 a) { return _mm512_movepi64_mask(Bits(a).v); }

// Infinities and NaNs.
NUVAQ_INLINE Lanes16 NotFinite(F32x16 a) { return (Bits(a) & kExponentBits32) == kExponentBits32; }
NUVAQ_INLINE Lanes8 NotFinite(F64x8 a) { return (Bits(a) & kExponentBits64) == kExponentBits64; }
constexpr int kSubnormalOrNotFinite = 0x81 | 0x18 | 0x20;  // classes of the instruction
NUVAQ_INLINE Lanes16 SubnormalOrNotFinite(F32x16 a) {
  return _mm512_fpclass_ps_mask(a.v, kSubnormalOrNotFinite);
}
NUVAQ_INLINE Lanes8 SubnormalOrNotFinite(F64x8 a) {
  return _mm512_fpclass_pd_mask(a.v, kSubnormalOrNotFinite);
}
constexpr int kNotNormal = 0x81 | 0x18 | 0x20 | 0x06;  // and zeros
NUVAQ_INLINE Lanes16 NotNormal(F32x16 a) { return _mm512_fpclass_ps_mask(a.v, kNotNormal); }
NUVAQ_INLINE Lanes8 NotNormal(F64x8 a) { return _mm512_fpclass_pd_mask(a.v, kNotNormal); }
constexpr int kZeroOrNotFinite = 0x81 | 0x18 | 0x06;
NUVAQ_INLINE Lanes16 ZeroOrNotFinite(F32x16 a) {
  return _mm512_fpclass_ps_mask(a.v, kZeroOrNotFinite);
}
NUVAQ_INLINE Lanes8 ZeroOrNotFinite(F64x8 a) {
  return _mm512_fpclass_pd_mask(a.v, kZeroOrNotFinite);
}
NUVAQ_INLINE Lanes16 NotPositiveNormal(F32x16 a) { return _mm512_fpclass_ps_mask(a.v, 0xff); }
NUVAQ_INLINE Lanes8 NotPositiveNormal(F64x8 a) { return _mm512_fpclass_pd_mask(a.v, 0xff); }
constexpr int kZeroNegativeOrInfinite = 0x06 | 0x40 | 0x18;
NUVAQ_INLINE Lanes16 ZeroNegativeOrInfinite(F32x16 a) {
  return _mm512_fpclass_ps_mask(a.v, kZeroNegativeOrInfinite);
}
NUVAQ_INLINE Lanes8 ZeroNegativeOrInfinite(F64x8 a) {
  return _mm512_fpclass_pd_mask(a.v, kZeroNegativeOrInfinite);
}
NUVAQ_INLINE Lanes16 IsInfinite(F32x16 a) { return _mm512_fpclass_ps_mask(a.v, 0x18); }
NUVAQ_INLINE Lanes8 IsInfinite(F64x8 a) { return _mm512_fpclass_pd_mask(a.v, 0x18); }
NUVAQ_INLINE Lanes16 IsBelowZero(F32x16 a) { return _mm512_fpclass_ps_mask(a.v, 0x50); }
NUVAQ_INLINE Lanes8 IsBelowZero(F64x8 a) { return _mm512_fpclass_pd_mask(a.v, 0x50); }

NUVAQ_INLINE Lanes8 IsSubnormal(F64x8 a) { return _mm512_fpclass_pd_mask(a.v, 0x20); }
// Finite ones.
NUVAQ_INLINE Lanes16 IsNegativeNumber(F32x16 a) { return _mm512_fpclass_ps_mask(a.v, 0x40); }
NUVAQ_INLINE Lanes8 IsNegativeNumber(F64x8 a) { return _mm512_fpclass_pd_mask(a.v, 0x40); }

// x where it is a zero or an infinity, else y.
constexpr int kKeepZerosAndInfinities = 0x110100;  // a digit for each class of x; 1 takes it
NUVAQ_INLINE F32x16 KeepZerosAndInfinities(F32x16 x, F32x16 y) {
  return _mm512_fixupimm_round_ps(y.v, x.v, _mm512_set1_epi32(kKeepZerosAndInfinities), 0,
                                  _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE F64x8 KeepZerosAndInfinities(F64x8 x, F64x8 y) {
  return _mm512_fixupimm_round_pd(y.v, x.v, _mm512_set1_epi64(kKeepZerosAndInfinities), 0,
                                  _MM_FROUND_NO_EXC);
}

// x, made quiet, where it is a NaN, else y.
constexpr int kKeepNan = 0x22;
NUVAQ_INLINE F32x16 KeepNan(F32x16 x, F32x16 y) {
  return _mm512_fixupimm_round_ps(y.v, x.v, _mm512_set1_epi32(kKeepNan), 0, _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE F64x8 KeepNan(F64x8 x, F64x8 y) {
  return _mm512_fixupimm_round_pd(y.v, x.v, _mm512_set1_epi64(kKeepNan), 0, _MM_FROUND_NO_EXC);
}

// 1 where x is a zero, +inf or a NaN, else x.
constexpr int kOneForZeroInfinityNan = 0xa00aaa;  // a digit for each class of numbers: a gives 1
NUVAQ_INLINE F32x16 OneForZeroInfinityNan(F32x16 x) {
  return _mm512_fixupimm_round_ps(x.v, x.v, _mm512_set1_epi32(kOneForZeroInfinityNan), 0,
                                  _MM_FROUND_NO_EXC);
}
NUVAQ_INLINE F64x8 OneForZeroInfinityNan(F64x8 x) {
  return _mm512_fixupimm_round_pd(x.v, x.v, _mm512_set1_epi64(kOneForZeroInfinityNan), 0,
                                  _MM_FROUND_NO_EXC);
}

// --- conversions --------------------------------------------------------------------------------

struct F64x16 {  // sixteen lanes in binary64, for binary32 methods that work in the wider format
  F64x8 low;
  F64x8 high;
};

NUVAQ_INLINE F64x16 Widen(F32x16 a) {
  return {_mm512_cvt_roundps_pd(_mm512_castps512_ps256(a.v), _MM_FROUND_NO_EXC),
          _mm512_cvt_roundps_pd(_mm512_extractf32x8_ps(a.v, 1), _MM_FROUND_NO_EXC)};
}
NUVAQ_INLINE F32x16 Narrow(F64x16 a) {
  return _mm512_insertf32x8(_mm512_castps256_ps512(_mm512_cvt_roundpd_ps(a.low.v, kNearest)),
                            _mm512_cvt_roundpd_ps(a.high.v, kNearest), 1);
}
// The same, but it adds to `open` the lanes in which a number within `error` of a, relative to
// that, could round to something else.
NUVAQ_INLINE F32x16 Narrow(F64x16 a, double error, Lanes16& open) {
  const F32x16 least = Narrow({a.low * (1 - error), a.high * (1 - error)});
  const F32x16 most = Narrow({a.low * (1 + error), a.high * (1 + error)});
  open |= ~(least == most);
  return most;
}
// Signed integers as numbers.
NUVAQ_INLINE F32x16 FromSigned(U32x16 a) { return _mm512_cvt_roundepi32_ps(a.v, kNearest); }
NUVAQ_INLINE F64x8 FromSigned(U64x8 a) { return _mm512_cvt_roundepi64_pd(a.v, kNearest); }

// The low halves of sixteen 64-bit patterns.
NUVAQ_INLINE U32x16 LowWords(U64x8 low, U64x8 high) {
  const __m512i even = _mm512_setr_epi32(0, 2, 4, 6, 8, 10, 12, 14, 16, 18, 20, 22, 24, 26, 28, 30);
  return _mm512_permutex2var_epi32(low.v, even, high.v);
}
NUVAQ_INLINE U32x16 HighWords(U64x8 low, U64x8 high) {
  const __m512i odd = _mm512_setr_epi32(1, 3, 5, 7, 9, 11, 13, 15, 17, 19, 21, 23, 25, 27, 29, 31);
  return _mm512_permutex2var_epi32(low.v, odd, high.v);
}
// As the caller's MXCSR says: its rounding, flush-to-zero and flags. Other lanes than `lanes` get a
// zero and raise nothing.
NUVAQ_INLINE F32x16 NarrowAsCaller(F64x16 a, Lanes16 lanes = 0xffff) {
  __m256 low = _mm512_maskz_cvtpd_ps(static_cast<Lanes8>(lanes), a.low.v);
  __m256 high = _mm512_maskz_cvtpd_ps(static_cast<Lanes8>(lanes >> 8), a.high.v);
  // Or the compiler may convert all lanes and take the zeros in a later step.
  asm("" : "+v"(low));
  asm("" : "+v"(high));
  return _mm512_insertf32x8(_mm512_castps256_ps512(low), high, 1);
}

// --- arithmetic that raises flags ---------------------------------------------------------------

// Lanes whose operators follow MXCSR, which rounds to nearest even within a kernel, and raise its
// flags there: for results whose rounding the caller may see in the precision flag. The compiler
// must neither move these steps past the writes to MXCSR nor swap operands, since of two NaNs the
// first is kept; so they are written out.
template <class Vector>
struct WithFlags {
  Vector lanes;
  explicit NUVAQ_INLINE WithFlags(Vector x) : lanes(x) {}
  NUVAQ_INLINE WithFlags(double constant) : lanes(constant) {}
};

#define NUVAQ_WITH_FLAGS(function, Vector, instruction)                               \
  NUVAQ_INLINE WithFlags<Vector> function(WithFlags<Vector> a, WithFlags<Vector> b) { \
    asm volatile(instruction " %1, %0, %0" : "+v"(a.lanes.v) : "vm"(b.lanes.v));      \
    return a;                                                                         \
  }
#define NUVAQ_FMA_WITH_FLAGS(function, Vector, instruction)                                      \
  NUVAQ_INLINE WithFlags<Vector> function(WithFlags<Vector> a, WithFlags<Vector> b,              \
                                          WithFlags<Vector> c) {                                 \
    asm volatile(instruction " %2, %1, %0" : "+v"(c.lanes.v) : "v"(a.lanes.v), "vm"(b.lanes.v)); \
    return c;                                                                                    \
  }
NUVAQ_WITH_FLAGS(operator+, F32x16, "vaddps")
NUVAQ_WITH_FLAGS(operator-, F32x16, "vsubps")
NUVAQ_WITH_FLAGS(operator*, F32x16, "vmulps")
NUVAQ_WITH_FLAGS(operator/, F32x16, "vdivps")
NUVAQ_FMA_WITH_FLAGS(Fma, F32x16, "vfmadd231ps")
NUVAQ_WITH_FLAGS(operator+, F64x8, "vaddpd")
NUVAQ_WITH_FLAGS(operator-, F64x8, "vsubpd")
NUVAQ_WITH_FLAGS(operator*, F64x8, "vmulpd")
NUVAQ_WITH_FLAGS(operator/, F64x8, "vdivpd")
NUVAQ_FMA_WITH_FLAGS(Fma, F64x8, "vfmadd231pd")
NUVAQ_FMA_WITH_FLAGS(Fms, F64x8, "vfmsub231pd")
#undef NUVAQ_WITH_FLAGS
#undef NUVAQ_FMA_WITH_FLAGS

}  // namespace nuvaq

#endif  // NUVAQ_NUMBERS_VECTOR_H_
