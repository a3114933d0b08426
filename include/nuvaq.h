/* nuvAQ: elementwise mathematical functions on arrays, for x86-64 processors with AVX-512 F, CD,
 * BW, DQ and VL. Nothing needs to be initialised; every function may run on any number of threads.
 *
 *
 * Calling
 *
 * The arguments are sources, a scalar if there is one, destinations, and the number of elements:
 *
 *     float x[1000], y[1000];
 *     NuvStatus status = nuvsCos_32f_A21(x, y, 1000);
 *
 * Arrays may start at any address. A destination may start where a source starts, if its elements
 * are not larger; arrays must not overlap in any other way. Arrays of C's complex numbers and of
 * std::complex may be passed with a cast.
 *
 * A name ends in the element type and, but for the rounding functions, the number of correct bits
 * to expect:
 *
 *     type   element            accuracy: high   medium   low
 *     32f    Nuv32f             A24              A21      A11
 *     32fc   Nuv32fc, complex   A24              A21      A11
 *     64f    Nuv64f             A53              A50      A26
 *     64fc   Nuv64fc, complex   A53              A50      A26
 *
 * High accuracy stays within one unit of the last place, medium within four, low has about half of
 * the bits right. Lower is faster. The exceptions stand with their functions: real Powx, complex
 * Pow and Powx, and complex Div.
 *
 * Many functions start from the processor's estimate of a reciprocal or of a reciprocal root.
 * Within their accuracy, their results may differ between makers of processors.
 *
 *
 * Status
 *
 * An error (negative) is returned before anything is read or written; the count is checked first,
 * then the arrays in the order of the arguments. A warning (positive) stops nothing: every element
 * has been written, and the code is that of the last element that gave one. A function gives no
 * warnings but those that stand with it.
 *
 *
 * Complex functions
 *
 * On a branch cut the sign of a zero part tells the side. Where a function is marked "extended",
 * each part of the result is rounded from extended precision: its accuracies don't differ, and only
 * an element whose operands have no zero, infinite or NaN part gives a warning.
 *
 *
 * Special values and floating-point settings
 *
 * A NaN among the operands gives a quiet NaN, unless stated otherwise. The complex tan, atan, tanh,
 * atanh and sqrt can ignore one beside an infinite part, e^z one beside -infinity.
 *
 * Functions round to nearest even and take subnormal numbers for what they are, whatever the caller
 * has set. Only nuvsExp_64fc_A53 and the functions marked "extended" follow the caller's rounding,
 * flush-to-zero and denormals-are-zero: in all binary32 results, and in binary64 where a step isn't
 * in extended precision, as in Pow, Powx, Tan and Tanh. Their accuracy is stated for the usual
 * settings; a directed rounding can double the error.
 *
 * No call traps. The caller's rounding, flush-to-zero and exception masks are back in place on
 * return. Exception flags are not kept: a call may clear them, and may raise the precision flag.
 * The x87 registers must be free, as they are but for programs that use MMX without EMMS.
 */
#ifndef NUVAQ_H_
#define NUVAQ_H_

#include <stdint.h>

#if defined(_WIN32) && defined(NUVAQ_BUILDING)
#define NUVAQ_API __declspec(dllexport)
#elif defined(__GNUC__) && !defined(_WIN32)
#define NUVAQ_API __attribute__((visibility("default")))
#else
#define NUVAQ_API
#endif

#ifdef __cplusplus
extern "C" {
#endif

typedef float Nuv32f;
typedef double Nuv64f;
typedef struct Nuv32fc {
  Nuv32f re;
  Nuv32f im;
} Nuv32fc;
typedef struct Nuv64fc {
  Nuv64f re;
  Nuv64f im;
} Nuv64fc;

typedef int32_t NuvStatus;
enum {
  nuvStatusOk = 0,
  nuvStatusBadLength = -6,   /* the count is 0 or negative */
  nuvStatusNullPointer = -8, /* an array is null */
  nuvStatusOverflow = 12,    /* a result became infinite though no operand was */
  nuvStatusUnderflow = 17,   /* a result became zero or subnormal */
  nuvStatusSingularity = 18, /* a pole or a division by zero; the result is infinite, 0/0 a NaN */
  nuvStatusDomain = 19       /* an argument outside the domain; the result is a NaN */
};

typedef struct NuvLibVersion {
  int32_t major;
  int32_t minor;
  int32_t patch;
  int32_t revision;
  char targetCode[4];
  const char* name;
  const char* version;
  const char* buildDate;
} NuvLibVersion;

/* Always the same constant record. */
NUVAQ_API const NuvLibVersion* nuvaqGetLibVersion(void);

/* ---- Arithmetic ---- */

/* |x|; exact. */
NUVAQ_API NuvStatus nuvsAbs_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAbs_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* |z|, the modulus, for parts of any size; infinite if a part is, even beside a NaN. */
NUVAQ_API NuvStatus nuvsAbs_32fc_A24(const Nuv32fc* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAbs_32fc_A21(const Nuv32fc* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAbs_32fc_A11(const Nuv32fc* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAbs_64fc_A53(const Nuv64fc* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAbs_64fc_A50(const Nuv64fc* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAbs_64fc_A26(const Nuv64fc* src, Nuv64f* dst, int32_t n);

/* a + b, correctly rounded. Warnings: overflow, of complex sums alone. */
NUVAQ_API NuvStatus nuvsAdd_32f_A24(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAdd_64f_A53(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAdd_32fc_A24(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAdd_64fc_A53(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n);

/* a - b, correctly rounded. Warnings: overflow, of complex differences alone; in binary64 only if
 * no part of an operand is zero or a NaN. */
NUVAQ_API NuvStatus nuvsSub_32f_A24(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSub_64f_A53(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSub_32fc_A24(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSub_64fc_A53(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n);

/* a * b, correctly rounded. */
NUVAQ_API NuvStatus nuvsMul_32f_A24(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsMul_64f_A53(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n);

/* a * b and a * conj(b), complex. High and medium accuracy hold for each part, even where its two
 * products cancel. An operand with an infinite part counts as infinite, even beside a NaN.
 * Warnings: overflow, but in low accuracy none. */
NUVAQ_API NuvStatus nuvsMul_32fc_A24(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsMul_32fc_A21(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsMul_32fc_A11(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsMul_64fc_A53(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsMul_64fc_A50(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsMul_64fc_A26(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsMulByConj_32fc_A24(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst,
                                           int32_t n);
NUVAQ_API NuvStatus nuvsMulByConj_32fc_A21(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst,
                                           int32_t n);
NUVAQ_API NuvStatus nuvsMulByConj_32fc_A11(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst,
                                           int32_t n);
NUVAQ_API NuvStatus nuvsMulByConj_64fc_A53(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst,
                                           int32_t n);
NUVAQ_API NuvStatus nuvsMulByConj_64fc_A50(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst,
                                           int32_t n);
NUVAQ_API NuvStatus nuvsMulByConj_64fc_A26(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst,
                                           int32_t n);

/* x * x, correctly rounded. */
NUVAQ_API NuvStatus nuvsSqr_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSqr_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* The complex conjugate: the sign bit of the imaginary part is inverted, nothing else. */
NUVAQ_API NuvStatus nuvsConj_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsConj_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n);

/* ---- Rounding ----
 * Exact. A zero has the sign of x; infinities stay what they are. */

/* The smallest integral value not below x. */
NUVAQ_API NuvStatus nuvsCeil_32f(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCeil_64f(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* The largest integral value not above x. */
NUVAQ_API NuvStatus nuvsFloor_32f(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsFloor_64f(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* x without what stands after the point. */
NUVAQ_API NuvStatus nuvsTrunc_32f(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTrunc_64f(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* The nearest integral value, a half to the even one. Both names do the same. */
NUVAQ_API NuvStatus nuvsRint_32f(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsRint_64f(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsNearbyInt_32f(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsNearbyInt_64f(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* The nearest integral value, a half away from zero. */
NUVAQ_API NuvStatus nuvsRound_32f(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsRound_64f(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* What stands after the point, with the sign of x; a zero for infinities. */
NUVAQ_API NuvStatus nuvsFrac_32f(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsFrac_64f(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* Trunc and Frac in one pass. */
NUVAQ_API NuvStatus nuvsModf_32f(const Nuv32f* src, Nuv32f* dstInt, Nuv32f* dstFrac, int32_t n);
NUVAQ_API NuvStatus nuvsModf_64f(const Nuv64f* src, Nuv64f* dstInt, Nuv64f* dstFrac, int32_t n);

/* ---- Sines and cosines ---- */

/* sin x and cos x, for every finite x. Warnings: domain (x infinite). */
NUVAQ_API NuvStatus nuvsSin_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSin_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSin_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCos_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCos_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCos_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSin_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSin_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSin_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCos_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCos_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCos_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* sin x and cos x in one pass, for every finite x. Warnings: domain (x infinite). */
NUVAQ_API NuvStatus nuvsSinCos_32f_A24(const Nuv32f* src, Nuv32f* dstSin, Nuv32f* dstCos,
                                       int32_t n);
NUVAQ_API NuvStatus nuvsSinCos_32f_A21(const Nuv32f* src, Nuv32f* dstSin, Nuv32f* dstCos,
                                       int32_t n);
NUVAQ_API NuvStatus nuvsSinCos_32f_A11(const Nuv32f* src, Nuv32f* dstSin, Nuv32f* dstCos,
                                       int32_t n);
NUVAQ_API NuvStatus nuvsSinCos_64f_A53(const Nuv64f* src, Nuv64f* dstSin, Nuv64f* dstCos,
                                       int32_t n);
NUVAQ_API NuvStatus nuvsSinCos_64f_A50(const Nuv64f* src, Nuv64f* dstSin, Nuv64f* dstCos,
                                       int32_t n);
NUVAQ_API NuvStatus nuvsSinCos_64f_A26(const Nuv64f* src, Nuv64f* dstSin, Nuv64f* dstCos,
                                       int32_t n);

/* cos x + i sin x, for every finite real x. An infinity gives a NaN in both parts, and no
 * warning. */
NUVAQ_API NuvStatus nuvsCIS_32fc_A24(const Nuv32f* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCIS_32fc_A21(const Nuv32f* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCIS_32fc_A11(const Nuv32f* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCIS_64fc_A53(const Nuv64f* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCIS_64fc_A50(const Nuv64f* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCIS_64fc_A26(const Nuv64f* src, Nuv64fc* dst, int32_t n);

/* sin z and cos z. Extended. Warnings: overflow. */
NUVAQ_API NuvStatus nuvsSin_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSin_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSin_32fc_A11(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSin_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSin_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSin_64fc_A26(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCos_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCos_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCos_32fc_A11(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCos_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCos_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCos_64fc_A26(const Nuv64fc* src, Nuv64fc* dst, int32_t n);

/* ---- Tangent ---- */

/* tan x, for every finite x. Warnings: domain (x infinite). */
NUVAQ_API NuvStatus nuvsTan_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTan_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTan_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTan_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTan_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTan_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* tan z. Extended. */
NUVAQ_API NuvStatus nuvsTan_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTan_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTan_32fc_A11(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTan_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTan_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTan_64fc_A26(const Nuv64fc* src, Nuv64fc* dst, int32_t n);

/* ---- Exponentials ---- */

/* e^x. Warnings: overflow, underflow. */
NUVAQ_API NuvStatus nuvsExp_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsExp_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsExp_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsExp_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsExp_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsExp_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* e^z. Warnings: overflow, unless a part of z is zero; in high accuracy of binary32 only where the
 * real part exceeds 708 or the imaginary one 10000. */
NUVAQ_API NuvStatus nuvsExp_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsExp_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsExp_32fc_A11(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsExp_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsExp_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsExp_64fc_A26(const Nuv64fc* src, Nuv64fc* dst, int32_t n);

/* e^x - 1, accurate near 0. Warnings: overflow. */
NUVAQ_API NuvStatus nuvsExpm1_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsExpm1_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsExpm1_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsExpm1_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsExpm1_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsExpm1_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* ---- Division and square roots ---- */

/* a / b. Warnings: singularity (b = 0, also in 0/0). */
NUVAQ_API NuvStatus nuvsDiv_32f_A24(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsDiv_32f_A21(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsDiv_32f_A11(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsDiv_64f_A53(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsDiv_64f_A50(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsDiv_64f_A26(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n);

/* a / b, complex. High and medium accuracy hold for each part and for operands of any size; an
 * operand with an infinite part counts as infinite, even beside a NaN. Low accuracy loses its
 * digits, or gives zeros, infinities or NaNs, where |b|^2 or a product of parts of a and b leaves
 * the range of normal numbers: in binary32 2^100 / 2^30 is infinite. Warnings: overflow, but for
 * divisions by zero and in low accuracy none. */
NUVAQ_API NuvStatus nuvsDiv_32fc_A24(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsDiv_32fc_A21(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsDiv_32fc_A11(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsDiv_64fc_A53(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsDiv_64fc_A50(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsDiv_64fc_A26(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n);

/* 1/x. Warnings: singularity (x = 0). */
NUVAQ_API NuvStatus nuvsInv_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsInv_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsInv_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsInv_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsInv_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsInv_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* sqrt x. Warnings: domain (x < 0). */
NUVAQ_API NuvStatus nuvsSqrt_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSqrt_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSqrt_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSqrt_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSqrt_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSqrt_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* 1/sqrt x. Warnings: singularity (x = 0), domain (x < 0). */
NUVAQ_API NuvStatus nuvsInvSqrt_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsInvSqrt_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsInvSqrt_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsInvSqrt_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsInvSqrt_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsInvSqrt_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* sqrt(a^2 + b^2), for operands of any size; infinite if one is, even beside a NaN. */
NUVAQ_API NuvStatus nuvsHypot_32f_A24(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsHypot_32f_A21(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsHypot_32f_A11(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsHypot_64f_A53(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsHypot_64f_A50(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsHypot_64f_A26(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n);

/* sqrt z, the real part not negative, the imaginary part with the sign of that of z. High accuracy
 * of binary64 is extended. */
NUVAQ_API NuvStatus nuvsSqrt_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSqrt_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSqrt_32fc_A11(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSqrt_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSqrt_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSqrt_64fc_A26(const Nuv64fc* src, Nuv64fc* dst, int32_t n);

/* ---- Cube roots and fixed powers ---- */

/* The cube root of x, also of a negative one. */
NUVAQ_API NuvStatus nuvsCbrt_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCbrt_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCbrt_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCbrt_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCbrt_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCbrt_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* 1 over the cube root of x, also of a negative one. Warnings: singularity (x = 0). */
NUVAQ_API NuvStatus nuvsInvCbrt_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsInvCbrt_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsInvCbrt_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsInvCbrt_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsInvCbrt_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsInvCbrt_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* x^(2/3), the square of the cube root: never negative. */
NUVAQ_API NuvStatus nuvsPow2o3_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow2o3_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow2o3_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow2o3_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow2o3_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow2o3_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* x^(3/2). Warnings: domain (x < 0). */
NUVAQ_API NuvStatus nuvsPow3o2_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow3o2_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow3o2_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow3o2_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow3o2_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow3o2_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* ---- Inverse trigonometric functions ---- */

/* asin x and acos x, the latter in [0, pi]. Warnings: domain (|x| > 1). */
NUVAQ_API NuvStatus nuvsAsin_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsin_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsin_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsin_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsin_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsin_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcos_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcos_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcos_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcos_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcos_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcos_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* atan x. */
NUVAQ_API NuvStatus nuvsAtan_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtan_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtan_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtan_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtan_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtan_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* The angle of the point (x, y), or of z, from -pi to pi. It has the sign of y, even where y is a
 * zero. Infinite coordinates count as equally far away. */
NUVAQ_API NuvStatus nuvsAtan2_32f_A24(const Nuv32f* y, const Nuv32f* x, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtan2_32f_A21(const Nuv32f* y, const Nuv32f* x, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtan2_32f_A11(const Nuv32f* y, const Nuv32f* x, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtan2_64f_A53(const Nuv64f* y, const Nuv64f* x, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtan2_64f_A50(const Nuv64f* y, const Nuv64f* x, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtan2_64f_A26(const Nuv64f* y, const Nuv64f* x, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsArg_32fc_A24(const Nuv32fc* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsArg_32fc_A21(const Nuv32fc* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsArg_32fc_A11(const Nuv32fc* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsArg_64fc_A53(const Nuv64fc* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsArg_64fc_A50(const Nuv64fc* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsArg_64fc_A26(const Nuv64fc* src, Nuv64f* dst, int32_t n);

/* asin z, acos z and atan z, the principal values: the real part of asin z and atan z lies in
 * [-pi/2, pi/2], that of acos z in [0, pi]. Extended. */
NUVAQ_API NuvStatus nuvsAsin_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsin_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsin_32fc_A11(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsin_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsin_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsin_64fc_A26(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcos_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcos_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcos_32fc_A11(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcos_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcos_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcos_64fc_A26(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtan_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtan_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtan_32fc_A11(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtan_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtan_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtan_64fc_A26(const Nuv64fc* src, Nuv64fc* dst, int32_t n);

/* ---- Logarithms ---- */

/* ln x, log10 x and ln(1 + x). Warnings: singularity for the logarithm of zero, which is -infinity,
 * and domain for that of a negative number. */
NUVAQ_API NuvStatus nuvsLn_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLn_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLn_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLn_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLn_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLn_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLog10_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLog10_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLog10_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLog10_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLog10_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLog10_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLog1p_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLog1p_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLog1p_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLog1p_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLog1p_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLog1p_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* ln z = ln |z| + i arg z, the imaginary part in [-pi, pi]. */
NUVAQ_API NuvStatus nuvsLn_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLn_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLn_32fc_A11(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLn_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLn_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLn_64fc_A26(const Nuv64fc* src, Nuv64fc* dst, int32_t n);

/* log10 z, the imaginary part in [-pi, pi] / ln 10. Extended. */
NUVAQ_API NuvStatus nuvsLog10_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLog10_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLog10_32fc_A11(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLog10_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLog10_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsLog10_64fc_A26(const Nuv64fc* src, Nuv64fc* dst, int32_t n);

/* ---- Powers ---- */

/* a^b. A NaN gives a NaN, but a^0 and 1^b are always 1. Warnings: domain, for a negative number to
 * a power that is no integer and for zero to a negative power, whose result is infinite. Overflow
 * and underflow give none. */
NUVAQ_API NuvStatus nuvsPow_32f_A24(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow_32f_A21(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow_32f_A11(const Nuv32f* a, const Nuv32f* b, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow_64f_A53(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow_64f_A50(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow_64f_A26(const Nuv64f* a, const Nuv64f* b, Nuv64f* dst, int32_t n);

/* a^b with one exponent for all elements. Warnings: as Pow. To the powers -1, 1/2, -1/2 and 3/2 the
 * functions Inv, Sqrt, InvSqrt and Pow3o2 serve; their special results and warnings apply. Low
 * accuracy does the same with Cbrt, InvCbrt and Pow2o3 for 1/3, -1/3 and 2/3 as rounded to the
 * type, so that negative numbers have these powers. Medium and low accuracy take the reciprocals of
 * a^2 to a^4 for the powers -2 to -4: where those are zero, they warn of a singularity; where those
 * overflow, they give 0, also in place of a subnormal number. The power 1 is a copy, of a
 * signalling NaN too.
 *
 * Errors beyond the usual ones, in units of the last place:
 *
 *     A53        1.3   where |b| > 2^19
 *     A21, A50   6     for the powers 7, 8, 9 and -4
 *     A21, A50   7.5   for the powers -2 to -4, where a^2 to a^4 is subnormal
 *     A21        11    where |b ln a| > 8, unless b is an integer from -4 to 9
 */
NUVAQ_API NuvStatus nuvsPowx_32f_A24(const Nuv32f* a, Nuv32f b, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPowx_32f_A21(const Nuv32f* a, Nuv32f b, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPowx_32f_A11(const Nuv32f* a, Nuv32f b, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPowx_64f_A53(const Nuv64f* a, Nuv64f b, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPowx_64f_A50(const Nuv64f* a, Nuv64f b, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPowx_64f_A26(const Nuv64f* a, Nuv64f b, Nuv64f* dst, int32_t n);

/* a^b = exp(b ln a), with an error that grows with |b ln a|; 0^0 is a NaN in both parts. Powx takes
 * one exponent for all elements. Extended. Warnings: overflow. */
NUVAQ_API NuvStatus nuvsPow_32fc_A24(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow_32fc_A21(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow_32fc_A11(const Nuv32fc* a, const Nuv32fc* b, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow_64fc_A53(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow_64fc_A50(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPow_64fc_A26(const Nuv64fc* a, const Nuv64fc* b, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPowx_32fc_A24(const Nuv32fc* a, Nuv32fc b, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPowx_32fc_A21(const Nuv32fc* a, Nuv32fc b, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPowx_32fc_A11(const Nuv32fc* a, Nuv32fc b, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPowx_64fc_A53(const Nuv64fc* a, Nuv64fc b, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPowx_64fc_A50(const Nuv64fc* a, Nuv64fc b, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsPowx_64fc_A26(const Nuv64fc* a, Nuv64fc b, Nuv64fc* dst, int32_t n);

/* ---- Hyperbolic functions ---- */

/* sinh x and cosh x. Warnings: overflow. */
NUVAQ_API NuvStatus nuvsSinh_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSinh_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSinh_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSinh_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSinh_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSinh_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCosh_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCosh_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCosh_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCosh_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCosh_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCosh_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* tanh x. */
NUVAQ_API NuvStatus nuvsTanh_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTanh_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTanh_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTanh_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTanh_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTanh_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* sinh z and cosh z. Extended. Warnings: overflow. */
NUVAQ_API NuvStatus nuvsSinh_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSinh_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSinh_32fc_A11(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSinh_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSinh_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsSinh_64fc_A26(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCosh_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCosh_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCosh_32fc_A11(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCosh_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCosh_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCosh_64fc_A26(const Nuv64fc* src, Nuv64fc* dst, int32_t n);

/* tanh z. Extended. */
NUVAQ_API NuvStatus nuvsTanh_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTanh_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTanh_32fc_A11(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTanh_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTanh_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsTanh_64fc_A26(const Nuv64fc* src, Nuv64fc* dst, int32_t n);

/* ---- Inverse hyperbolic functions ---- */

/* asinh x, acosh x and atanh x. Warnings: of Acosh domain (x < 1); of Atanh singularity (x = -1 or
 * 1) and domain (|x| > 1). */
NUVAQ_API NuvStatus nuvsAsinh_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsinh_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsinh_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsinh_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsinh_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsinh_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcosh_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcosh_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcosh_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcosh_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcosh_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcosh_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtanh_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtanh_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtanh_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtanh_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtanh_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtanh_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* asinh z, acosh z and atanh z, the principal values: the imaginary part of asinh z and atanh z
 * lies in [-pi/2, pi/2], that of acosh z in [-pi, pi]. Extended. */
NUVAQ_API NuvStatus nuvsAsinh_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsinh_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsinh_32fc_A11(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsinh_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsinh_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAsinh_64fc_A26(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcosh_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcosh_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcosh_32fc_A11(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcosh_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcosh_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAcosh_64fc_A26(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtanh_32fc_A24(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtanh_32fc_A21(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtanh_32fc_A11(const Nuv32fc* src, Nuv32fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtanh_64fc_A53(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtanh_64fc_A50(const Nuv64fc* src, Nuv64fc* dst, int32_t n);
NUVAQ_API NuvStatus nuvsAtanh_64fc_A26(const Nuv64fc* src, Nuv64fc* dst, int32_t n);

/* ---- Error function and normal distribution ---- */

/* erf x, the integral of 2/sqrt(pi) e^(-t^2) from 0 to x. */
NUVAQ_API NuvStatus nuvsErf_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErf_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErf_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErf_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErf_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErf_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* 1 - erf x, to the same accuracy where that is tiny. Warnings: underflow, only if the result is 0.
 * Just before that, for x from 10.039 to 10.055, A24 gives 0 without a warning in place of the
 * least subnormal number. */
NUVAQ_API NuvStatus nuvsErfc_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErfc_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErfc_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErfc_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErfc_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErfc_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* The standard normal distribution: the probability that a random number of mean 0 and variance 1
 * is at most x. Warnings: underflow, only if the result is 0. Just before that there are zeros
 * without a warning in place of the least subnormal number: in A24 and A21 for x from -14.164 to
 * -14.171, in A26 for one x near -38.485. */
NUVAQ_API NuvStatus nuvsCdfNorm_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCdfNorm_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCdfNorm_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCdfNorm_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCdfNorm_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCdfNorm_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* ---- Inverses of the error function and of the normal distribution ---- */

/* The y with erf(y) = x, -1 <= x <= 1. Warnings: singularity (x = -1 or 1), domain. */
NUVAQ_API NuvStatus nuvsErfInv_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErfInv_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErfInv_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErfInv_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErfInv_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErfInv_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* The y with erfc(y) = x, 0 <= x <= 2. Warnings: singularity (x = 0 or 2), domain. */
NUVAQ_API NuvStatus nuvsErfcInv_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErfcInv_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErfcInv_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErfcInv_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErfcInv_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsErfcInv_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

/* The quantile of the standard normal distribution: the y that a random number stays below with
 * probability x, 0 <= x <= 1. Warnings: singularity (x = 0 or 1), domain. */
NUVAQ_API NuvStatus nuvsCdfNormInv_32f_A24(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCdfNormInv_32f_A21(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCdfNormInv_32f_A11(const Nuv32f* src, Nuv32f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCdfNormInv_64f_A53(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCdfNormInv_64f_A50(const Nuv64f* src, Nuv64f* dst, int32_t n);
NUVAQ_API NuvStatus nuvsCdfNormInv_64f_A26(const Nuv64f* src, Nuv64f* dst, int32_t n);

#ifdef __cplusplus
}
#endif

#endif /* NUVAQ_H_ */
