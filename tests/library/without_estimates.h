// Goes before every source of a library that is built to find out which functions start from the
// processor's estimates of NUVAQ_WITHOUT_ESTIMATES bits: here those are NaNs.
#ifndef NUVAQ_TESTS_LIBRARY_WITHOUT_ESTIMATES_H_
#define NUVAQ_TESTS_LIBRARY_WITHOUT_ESTIMATES_H_

#include <immintrin.h>

#if NUVAQ_WITHOUT_ESTIMATES == 12
#define _mm256_rsqrt_ps(x) _mm256_set1_ps(__builtin_nanf(""))
#else
#define _mm512_rcp14_ps(x) _mm512_set1_ps(__builtin_nanf(""))
#define _mm512_rsqrt14_ps(x) _mm512_set1_ps(__builtin_nanf(""))
#define _mm512_rcp14_pd(x) _mm512_set1_pd(__builtin_nan(""))
#define _mm512_rsqrt14_pd(x) _mm512_set1_pd(__builtin_nan(""))
#endif

#endif  // NUVAQ_TESTS_LIBRARY_WITHOUT_ESTIMATES_H_
