// Known answers of complex sums, products and moduli.
#include <gtest/gtest.h>

#include <cmath>

#include "frame/catalogue.h"
#include "frame/fp_environment.h"
#include "tests/support/known_answers.h"
#include "tests/support/linked_functions.h"

namespace nuvaq {
namespace {

// Feeds fixed bit patterns to functions found by name and expects the sums, differences, moduli
// and products in the tables. A row lists the operands part by part, real before imaginary, then
// the parts of the result, then a status where an overflow is to be reported. Names listed
// together share a table; where answers differ in rounding, NaN payload or reporting, a name has a
// table of its own. Some tests call functions directly, once with the result stored over an
// operand, and the last one sets MXCSR, makes the call and reads MXCSR back, in that order.
TEST(ComplexSum, ReportsAnOverflowUnlessAnOperandIsInfinite) {
  // 0x7f7fffff is the largest finite binary32 number, so doubling it gives infinity, 0x7f800000,
  // and a report. A NaN in the real part does not hide the overflow of the imaginary part in the
  // second row. In the third row the real part overflows too, but an operand already holds an
  // infinity, so no report is expected. Opposite infinities give the default NaN, 0xffc00000.
  ExpectAnswers(
      "nuvsAdd_32fc_A24",
      {
          {{0x7f7fffff, 0, 0x7f7fffff, 0}, {0x7f800000, 0}, nuvStatusOverflow},
          {{0x7fc00001, 0x7f7fffff, 0, 0x7f7fffff}, {0x7fc00001, 0x7f800000}, nuvStatusOverflow},
          {{0x7f7fffff, 0x7f800000, 0x7f7fffff, 0}, {0x7f800000, 0x7f800000}},
          {{0x7f800000, 0x3f800000, 0xff800000, 0x40000000}, {0xffc00000, 0x40400000}},
      });
  // The second row adds two NaNs: the payload of the first operand survives, and its quiet bit
  // gets set, from 0x7ff0000000000001 to 0x7ff8000000000001. The infinite imaginary part comes
  // from an infinite operand and is no overflow.
  ExpectAnswers(
      "nuvsAdd_64fc_A53",
      {
          {{0xffefffffffffffff, 0x3ff0000000000000, 0xffefffffffffffff, 0x3ff0000000000000},
           {0xfff0000000000000, 0x4000000000000000},
           nuvStatusOverflow},
          {{0x7ff0000000000001, 0x7ff0000000000000, 0xfff8000000000002, 0},
           {0x7ff8000000000001, 0x7ff0000000000000}},
      });
  // 0x7f61b1e6 is 3e38, and 3e38 - (-3e38) = 6e38 passes the largest binary32 number, about
  // 3.4e38. Infinity minus 1 stays infinite without a report.
  ExpectAnswers(
      "nuvsSub_32fc_A24",
      {
          {{0x7f61b1e6, 0x3f800000, 0xff61b1e6, 0x3f800000}, {0x7f800000, 0}, nuvStatusOverflow},
          {{0x7fc00001, 0x7f61b1e6, 0, 0xff61b1e6}, {0x7fc00001, 0x7f800000}, nuvStatusOverflow},
          {{0x7f800000, 0, 0x3f800000, 0}, {0x7f800000, 0}},
      });
}

// In this function a zero or a NaN among the operand parts suppresses the report, although the
// result still becomes infinite. The binary32 sums and differences above do report beside a zero
// or a NaN, so the two behaviours must not be merged.
TEST(ComplexSum, Binary64DifferencesKeepSilentBesideZerosAndNans) {
  // kBig is 1e308. The difference of kBig and its negative is 2e308, above the largest binary64
  // number, about 1.8e308.
  constexpr uint64_t kBig = 0x7fe1ccf385ebc8a0, kOne = 0x3ff0000000000000;
  // The shift binds tighter than the bitwise or, so this sets bit 63, the sign, and leaves the
  // magnitude of kBig as it is.
  constexpr uint64_t kMinusBig = kBig | uint64_t{1} << 63, kInfinity = 0x7ff0000000000000;
  constexpr uint64_t kNan = 0x7ff8000000000001;
  // The real parts overflow alike in the first three rows, and the imaginary parts decide about
  // the report: 1 - 1 reports, while 0 - 1 and 1 - 0 have a zero operand and do not. In the last
  // row the NaN stands in the real part and the overflow in the imaginary part.
  ExpectAnswers("nuvsSub_64fc_A53",
                {
                    {{kBig, kOne, kMinusBig, kOne}, {kInfinity, 0}, nuvStatusOverflow},
                    {{kBig, 0, kMinusBig, kOne}, {kInfinity, 0xbff0000000000000}},
                    {{kBig, kOne, kMinusBig, 0}, {kInfinity, kOne}},
                    {{kNan, kBig, kOne, kMinusBig}, {kNan, kInfinity}},
                });
  // The report is about the operands, also where the result has taken their place.
  Nuv64fc a = {1e308, 1}, b = {-1e308, 1};
  // The output is also the first operand, so after the store a.re is infinite. A check that read
  // the operands only then would find an infinity where 1e308 had been, and could take the
  // overflow for an infinite input.
  EXPECT_EQ(nuvsSub_64fc_A53(&a, &b, &a, 1), nuvStatusOverflow);
}

// These kernels return nuvStatusOk even where a part overflows, as the real parts here do, so a
// caller learns of an overflow from the values alone.
TEST(ComplexSum, LowSlotsComputeTheSameWithoutReports) {
  // The first elements overflow in their sum, 6e38, and the second ones are small, which shows
  // that an infinite element does not disturb its neighbour.
  const Nuv32fc a[] = {{3e38f, 1}, {2, 3}}, b[] = {{3e38f, 1}, {4, 7}};
  Nuv32fc y[2];
  EXPECT_EQ(kernels::AddLowSlot32fc(a, b, y, 2), nuvStatusOk);
  EXPECT_EQ(y[0].re, INFINITY);
  EXPECT_EQ(y[1].im, 10);
  // This overwrites the sums in y, so the next check sees the difference 3 - 7 = -4 and not the
  // earlier 3 + 7 = 10.
  EXPECT_EQ(kernels::SubLowSlot32fc(a, b, y, 2), nuvStatusOk);
  EXPECT_EQ(y[1].im, -4);
  // The signs are chosen so that the difference overflows, 1e308 + 1e308, while the sum of the
  // same operands cancels to 0 in the real part and gives 1 + 3 = 4 in the imaginary part.
  const Nuv64fc wide_a = {1e308, 1}, wide_b = {-1e308, 3};
  Nuv64fc wide;
  EXPECT_EQ(kernels::SubLowSlot64fc(&wide_a, &wide_b, &wide, 1), nuvStatusOk);
  EXPECT_EQ(wide.re, INFINITY);
  EXPECT_EQ(kernels::AddLowSlot64fc(&wide_a, &wide_b, &wide, 1), nuvStatusOk);
  EXPECT_EQ(wide.im, 4);
}

// The modulus is the root of re * re + im * im, yet those squares may overflow or vanish where the
// root itself is an ordinary number. The tables therefore sit around both ends of the range.
TEST(ComplexModulus, HoldsBeyondTheRangeOfSquares) {
  // The operands 3 and -4 in units of 2^-149 must give 5 such units, though their squares lie far
  // below the binary32 range. With 1.9 * 2^63 each square still fits, as 1.805 * 2^127, but their
  // sum does not. An infinite part wins over a NaN in the other part, and a signalling NaN comes
  // back quiet: 0xff800001 becomes 0xffc00001.
  ExpectAnswers({"nuvsAbs_32fc_A24", "nuvsAbs_32fc_A21", "nuvsAbs_32fc_A11"},
                {
                    {{0x00000000, 0x80000000}, {0x00000000}},
                    {{0x80000001, 0x00000000}, {0x00000001}},
                    {{0x00000003, 0x80000004}, {0x00000005}},
                    {{0x7f000000, 0x7f000000}, {0x7f3504f3}},  // 2^127.5
                    {{0x5f733333, 0x5f733333}, {0x5fabf7e7}},  // 1.9 * 2^63.5
                    {{0x7f7fffff, 0x3f800000}, {0x7f7fffff}},
                    {{0x7f7fffff, 0x7f7fffff}, {0x7f800000}},
                    {{0x7fc00001, 0xff800000}, {0x7f800000}},
                    {{0xff800001, 0x3f800000}, {0xffc00001}},
                    {{0x3f800000, 0x7f800001}, {0x7fc00001}},
                });
  // The square of 1.5 * 2^-64 is 2.25 * 2^-128, below the smallest normal number 2^-126, yet the
  // root has to return the operand unchanged. With two NaNs the payload of the real part is
  // returned here.
  ExpectAnswers({"nuvsAbs_32fc_A24", "nuvsAbs_32fc_A21"},
                {
                    {{0x40400000, 0xc0800000}, {0x40a00000}},
                    {{0x1fc00000, 0x00000000}, {0x1fc00000}},  // 1.5 * 2^-64
                    {{0x7fc00001, 0x7fc00002}, {0x7fc00001}},
                });
  // With two NaNs this function returns the payload of the imaginary part, 2, where the two
  // functions above return 1. That is why the row stands in a separate table.
  ExpectAnswers("nuvsAbs_32fc_A11",
                {
                    {{0x7fc00001, 0x7fc00002}, {0x7fc00002}},
                    // So near the middle of two numbers that the root's fused steps decide.
                    {{0x71887e53, 0x6e265b69}, {0x71887fe8}},
                    {{0x71b47df3, 0x6e4e47ed}, {0x71b47fcb}},
                });
  // Subnormal moduli are rounded to whole units of 2^-1074: 1.414 units give 1, and 2024 * 1.41421
  // = 2862.37 units give 2862. The operands 0x5fee666666666666 are 1.9 * 2^511, whose squares fit
  // one by one while their sum overflows.
  ExpectAnswers({"nuvsAbs_64fc_A53", "nuvsAbs_64fc_A50", "nuvsAbs_64fc_A26"},
                {
                    {{0x8000000000000000, 0x8000000000000000}, {0}},
                    {{1, 1}, {1}},
                    {{2024, 2024}, {2862}},
                    {{0x7fe0000000000000, 0x7fe0000000000000}, {0x7fe6a09e667f3bcd}},  // 2^1023.5
                    {{0x5fee666666666666, 0x5fee666666666666}, {0x5ff57efce15f459c}},
                    // The root's last bit depends on the roundings of its residual.
                    {{0x65ad1991697b6c35, 0x653a1058d084aa2a}, {0x65ad19c019c3994f}},
                    {{0x7fefffffffffffff, 0x7fefffffffffffff}, {0x7ff0000000000000}},
                    {{0x7ff8000000000001, 0x7ff8000000000002}, {0x7ff8000000000001}},
                    {{0x3ff0000000000000, 0x7ff0000000000002}, {0x7ff8000000000002}},
                });
}

TEST(ComplexProduct, Binary32) {
  // In the second row 24929 * 673 = 2^24 + 1, and the product of the imaginary parts adds 2^-40.
  // Rounded once to binary32, that would be 2^24 + 2. Binary64 drops the 2^-40 first, leaving a
  // tie that goes to the even 2^24, which is 0x4b800000. In the fourth row the products near 9e76
  // must stay finite on the way, so that the imaginary part cancels to 0 instead of becoming NaN.
  ExpectAnswers(
      {"nuvsMul_32fc_A24", "nuvsMul_32fc_A21"},
      {
          {{0x3f800000, 0x40000000, 0x40400000, 0x40800000}, {0xc0a00000, 0x41200000}},
          // 2^24 + 1 + 2^-40: rounded to binary64 on the way.
          {{0x46c2c200, 0x35800000, 0x44284000, 0xb5800000}, {0x4b800000, 0xbcbd8000}},
          {{0x3f808000, 0x3f800800, 0x3f800000, 0x3f800800}, {0x3b5fff00, 0x40004804}},
          {{0x7f61b1e6, 0x7f61b1e6, 0x7f61b1e6, 0xff61b1e6}, {0x7f800000, 0}, nuvStatusOverflow},
          {{0x0da24260, 0, 0x0da24260, 0}, {0, 0}},
      });
  // (1 + 2i)(3 - 4i) = 11 + 2i. In the second row conjugation makes both factors equal, so the
  // real part cancels and the overflow moves to the imaginary part.
  ExpectAnswers(
      {"nuvsMulByConj_32fc_A24", "nuvsMulByConj_32fc_A21"},
      {
          {{0x3f800000, 0x40000000, 0x40400000, 0x40800000}, {0x41300000, 0x40000000}},
          {{0x7f61b1e6, 0x7f61b1e6, 0x7f61b1e6, 0xff61b1e6}, {0, 0x7f800000}, nuvStatusOverflow},
      });
  // Here (1 + 2^-12)^2 loses its last term 2^-24 in binary32, so the second row gives 7 * 2^-11
  // where the table above has 2^-24 less. The last row squares 2^100 + 2^100 i: the real part must
  // be 0, though both of its products pass the binary32 range. No overflow status is expected in
  // this table.
  ExpectAnswers("nuvsMul_32fc_A11",
                {
                    {{0x3f800000, 0x40000000, 0x40400000, 0x40800000}, {0xc0a00000, 0x41200000}},
                    // The second product has lost 2^-24, ...
                    {{0x3f808000, 0x3f800800, 0x3f800000, 0x3f800800}, {0x3b600000, 0x40004804}},
                    // ... which is too much for a smaller sum: 2^-11 + 3 * 2^-24.
                    {{0x3f801000, 0x3f800800, 0x3f801000, 0x3f800800}, {0x3a000c00, 0x40001801}},
                    {{0x40400000, 0, 0x40a00000, 0}, {0x41700000, 0}},
                    {{0x71800000, 0x3f800000, 0x71800000, 0x3f800000}, {0x7f800000, 0x72000000}},
                    {{0x71800000, 0x71800000, 0x71800000, 0x71800000}, {0, 0x7f800000}},
                });
  // (2^100 + i)(2^100 - i) has an infinite real part after rounding, and an imaginary part that
  // cancels exactly.
  ExpectAnswers("nuvsMulByConj_32fc_A11",
                {{{0x71800000, 0x3f800000, 0x71800000, 0x3f800000}, {0x7f800000, 0}}});
}

TEST(ComplexProduct, Binary64) {
  // In the first row (1 + 2^-30)(1 - 2^-30) is 1 - 2^-60, which rounds to 1 in binary64;
  // subtracting 1 from the rounded product would give 0 instead of -2^-60. The row with 2^-1074
  // has parts 2^-74 - 2^-74 = 0 and 2 * 2^-74 = 2^-73.
  ExpectAnswers(
      {"nuvsMul_64fc_A53", "nuvsMul_64fc_A50", "nuvsMul_64fc_A26"},
      {
          // Only the exact products show what is left: -2^-60.
          {{0x3ff0000000400000, 0x3ff0000000000000, 0x3fefffffff800000, 0x3ff0000000000000},
           {0xbc30000000000000, 0x4000000000000000}},
          {{0, 0x3ff0000000000000, 0, 0x3ff0000000000000}, {0xbff0000000000000, 0}},
          // -0 - 0.
          {{0x8000000000000000, 0, 0x3ff0000000000000, 0}, {0x8000000000000000, 0}},
          {{0x4008000000000000, 0, 0x4014000000000000, 0}, {0x402e000000000000, 0}},
          // A difference of 2^-21 of the products.
          {{0x3ff21b75835c1d4b, 0x3ffb11fecd819709, 0x3ff4834a5efc64a1, 0x3feb71268e89966c},
           {0x3ea736e7e0d52848, 0x40091de8cd0a4e86}},
          // Parts of any size: 2^-1074 beside 2^1000.
          {{0x0000000000000001, 0x0000000000000001, 0x7e70000000000000, 0x7e70000000000000},
           {0, 0x3b60000000000000}},
          {{0x1a70000000000000, 0x1a70000000000000, 0x2348000000000000, 0x2330000000000000},
           {0x0000000000008000, 0x0000000000010000}},
          {{0x1a70000000000000, 0x1a70000000000000, 0x1a70000000000000, 0x1a70000000000000},
           {0, 0}},
      });
  // In the row with 2 and 1.5 the real part is 2 - 1.5 * (1 + 2^-52) = 0.5 - 1.5 * 2^-52, which is
  // representable and expected exactly. In the second of the tie rows the other product is only
  // 2^-80 of the first; it no longer counts, and the tie goes to the even neighbour ending in 2.
  ExpectAnswers(
      {"nuvsMul_64fc_A53", "nuvsMul_64fc_A50"},
      {
          // A subnormal result is rounded once.
          {{0x20dbbf7a2c4a3698, 0x20dc3f578c7e134f, 0x1f58d3a9b3fa7aa7, 0x1f579f76acab1a6b},
           {0x000566d760f158e3, 0x0055331f9f5c195c}},
          // Products of such small parts lose what is left of their difference.
          {{0x20e59d47572ecfc6, 0x20ee94ec2d2b9936, 0x20e78833635915bd, 0x20e0a1bf8e3350b0},
           {0x800000000eae8e25, 0x01f0dc8c12eb0347}},
          // The first product is a tie, which the second one settles down to 2^-79 of it.
          {{0x6570000000000001, 0x6570000000000000, 0x3f58000000000000, 0x3a60000000000000},
           {0x64d8000000000001, 0x64d8000000000000}},
          {{0x6570000000000001, 0x6570000000000000, 0x3f58000000000000, 0x3a50000000000000},
           {0x64d8000000000002, 0x64d8000000000000}},
          {{0x4000000000000000, 0x3ff8000000000000, 0x3ff0000000000000, 0x3ff0000000000001},
           {0x3fdffffffffffffa, 0x400c000000000001}},
          // 2^-200 short of a tie, which goes to the even neighbour.
          {{0x3ff0000000000001, 0x39b0000000000000, 0x3ff8000000000000, 0x39b0000000000000},
           {0x3ff8000000000002, 0x39c4000000000000}},
          {{0x6570000000000000, 0, 0x6570000000000000, 0},
           {0x7ff0000000000000, 0},
           nuvStatusOverflow},
          {{0x6570000000000000, 0x6570000000000000, 0x6570000000000000, 0x6570000000000000},
           {0, 0x7ff0000000000000},
           nuvStatusOverflow},
          {{0x6570000000000000, 0x3ff0000000000000, 0x6570000000000000, 0x3ff0000000000000},
           {0x7ff0000000000000, 0x6580000000000000},
           nuvStatusOverflow},
      });
  // Rounding 1.5 * (1 + 2^-52) first gives 1.5 + 2^-51, so the real part here is 0.5 - 2^-51,
  // ending in f8 and not in fa as above. In the second row the real product 1.5 + 4.5 * 2^-52 is a
  // tie, which the other product, about 1.5 * 2^-90, pushes up to 5 units. Products out of range
  // become infinite without a report.
  ExpectAnswers(
      "nuvsMul_64fc_A26",
      {
          {{0x4000000000000000, 0x3ff8000000000000, 0x3ff0000000000000, 0x3ff0000000000001},
           {0x3fdffffffffffff8, 0x400c000000000001}},
          // The imaginary part cancels, so both are formed anew.
          {{0x3ff0000000000003, 0x3d20000000000000, 0x3ff8000000000000, 0xbd27fffffffffffc},
           {0x3ff8000000000005, 0xb9cfffffffffffd0}},
          {{0x6570000000000000, 0, 0x6570000000000000, 0}, {0x7ff0000000000000, 0}},
          {{0x6570000000000000, 0x3ff0000000000000, 0x6570000000000000, 0x3ff0000000000000},
           {0x7ff0000000000000, 0x6580000000000000}},
      });
  // A number times its own conjugate must have an imaginary part of exactly +0. The real part of
  // the second row is 2 * (1 + 2^-52)^2, which is 2 + 2^-50 after rounding.
  ExpectAnswers(
      {"nuvsMulByConj_64fc_A53", "nuvsMulByConj_64fc_A50", "nuvsMulByConj_64fc_A26"},
      {
          {{0, 0x3ff0000000000000, 0, 0x3ff0000000000000}, {0x3ff0000000000000, 0}},
          {{0x3ff0000000000001, 0x3ff0000000000001, 0x3ff0000000000001, 0x3ff0000000000001},
           {0x4000000000000002, 0}},
      });
}

// An infinite operand is one that has an infinite part, whatever the other part is.
TEST(ComplexProduct, InfinitiesAndNans) {
  // Infinity times (2, 0) keeps a NaN in the imaginary part, from infinity * 0. A NaN beside an
  // infinity in one operand is overruled, though: (infinity, NaN) times (2, 3) gives two
  // infinities, where the plain formula would give NaN twice. A NaN in an operand without an
  // infinity does come through.
  ExpectAnswers({"nuvsMul_32fc_A24", "nuvsMul_32fc_A21", "nuvsMul_32fc_A11"},
                {
                    {{0x7f800000, 0, 0x40000000, 0}, {0x7f800000, 0xffc00000}},
                    {{0x7f800000, 0x7f800000, 0x3f800000, 0x3f800000}, {0xffc00000, 0x7f800000}},
                    {{0x3f800000, 0x3f800000, 0x7f800000, 0x3f800000}, {0x7f800000, 0x7f800000}},
                    {{0x3f800000, 0xbfc00000, 0x7f800000, 0x7f800000}, {0x7f800000, 0xff800000}},
                    {{0xc0000000, 0x40400000, 0xff800000, 0x7f800000}, {0xff800000, 0xff800000}},
                    {{0x7f800000, 0x7fc00001, 0x40000000, 0x40400000}, {0x7f800000, 0x7f800000}},
                    {{0x7f800000, 0xffc00002, 0x40000000, 0x40400000}, {0x7f800000, 0x7f800000}},
                    {{0x7f800000, 0x3f800000, 0x7fc00001, 0x7f800000}, {0xffc00000, 0x7f800000}},
                    {{0, 0, 0x7f800000, 0x3f800000}, {0xffc00000, 0xffc00000}},
                    {{0, 0, 0x7f800001, 0}, {0x7fc00001, 0x7fc00001}},
                    {{0x7f800000, 0, 0xffc00002, 0x3f800000}, {0xffc00002, 0xffc00002}},
                    {{0, 0, 0x7f800000, 0x7fc00001}, {0x7fc00001, 0x7fc00001}},
                    {{0x7fc00001, 0x3f800000, 0x3f800000, 0xffc00002}, {0x7fc00001, 0xffc00002}},
                });
  // Conjugation swaps which part is undefined: for (infinity, infinity) times (1, 1) it is now the
  // imaginary part that subtracts two infinities.
  ExpectAnswers({"nuvsMulByConj_32fc_A24", "nuvsMulByConj_32fc_A21", "nuvsMulByConj_32fc_A11"},
                {
                    {{0x7f800000, 0, 0x40000000, 0}, {0x7f800000, 0xffc00000}},
                    {{0x7f800000, 0x7f800000, 0x3f800000, 0x3f800000}, {0x7f800000, 0xffc00000}},
                    {{0x3f800000, 0xbfc00000, 0x7f800000, 0x7f800000}, {0xff800000, 0xff800000}},
                    {{0xc0000000, 0x40400000, 0xff800000, 0x7f800000}, {0x7f800000, 0xff800000}},
                    {{0x7f800000, 0x7fc00001, 0x40000000, 0x40400000}, {0x7f800000, 0xff800000}},
                    {{0x7f800000, 0x3f800000, 0x7fc00001, 0x7f800000}, {0xffc00000, 0xff800000}},
                    {{0x3f800000, 0x40000000, 0x40400000, 0xffc00002}, {0xffc00002, 0xffc00002}},
                    {{0x7fc00001, 0x3f800000, 0x3f800000, 0xffc00002}, {0x7fc00001, 0x7fc00001}},
                });
  // (infinity, 3) times (2, 1e308) needs care: 3 * 1e308 rounded to binary64 is infinite, and
  // infinity minus infinity would be NaN, but the answer is infinity. In the last row both parts
  // carry the first payload, unlike in binary32.
  ExpectAnswers(
      {"nuvsMul_64fc_A53", "nuvsMul_64fc_A50", "nuvsMul_64fc_A26"},
      {
          {{0x7ff0000000000000, 0, 0x4000000000000000, 0},
           {0x7ff0000000000000, 0xfff8000000000000}},
          {{0x3ff0000000000000, 0xbff8000000000000, 0x7ff0000000000000, 0x7ff0000000000000},
           {0x7ff0000000000000, 0xfff0000000000000}},
          {{0x7ff0000000000000, 0x7ff8000000000001, 0x4000000000000000, 0x4008000000000000},
           {0x7ff0000000000000, 0x7ff0000000000000}},
          {{0, 0, 0x7ff0000000000000, 0x3ff0000000000000},
           {0xfff8000000000000, 0xfff8000000000000}},
          {{0x7ff0000000000000, 0, 0xfff8000000000002, 0x3ff0000000000000},
           {0xfff8000000000002, 0xfff8000000000002}},
          {{0x7ff0000000000000, 0x4008000000000000, 0x4000000000000000, 0x7fe1ccf385ebc8a0},
           {0x7ff0000000000000, 0x7ff0000000000000}},
          {{0x7ff8000000000001, 0x3ff0000000000000, 0x3ff0000000000000, 0xfff8000000000002},
           {0x7ff8000000000001, 0x7ff8000000000001}},
      });
}

// Pins which calls leave the precision flag set. The flag does not tell whether the result is
// exact: thirds times thirds rounds and still leaves it clear.
TEST(ComplexArithmetic, PrecisionFlag) {
  // 0x1f80 is the default MXCSR, with exceptions masked, flags clear and rounding to nearest. 0x20
  // is the sticky flag for an inexact result.
  constexpr uint32_t kStandard = 0x1f80, kPrecision = 0x20;
  const float third = 1.0f / 3;
  const Nuv32fc one = {1, 1}, thirds = {third, third}, big = {3e38f, 0}, real_third = {third, 0};
  const Nuv32fc infinite = {INFINITY, INFINITY}, one_third = {1, third};
  const Nuv64fc wide_one = {1, 1}, wide_thirds = {1.0 / 3, 1.0 / 3}, wide_real = {1.0 / 3, 0};
  const Nuv64fc wide_big = {1e308, 0};
  // The operands are untyped pointers because binary32 and binary64 functions share the table; the
  // function name decides how they are read.
  const struct {
    const char* function;
    const void* a;
    const void* b;
    bool raised;
  } cases[] = {
      {"nuvsAdd_32fc_A24", &one, &one, false},
      {"nuvsAdd_32fc_A24", &one, &thirds, true},
      {"nuvsSub_32fc_A24", &one, &thirds, true},
      {"nuvsAdd_64fc_A53", &wide_one, &wide_thirds, false},
      {"nuvsAdd_64fc_A53", &wide_big, &wide_big, true},  // not finite, so added once more
      {"nuvsSub_64fc_A53", &wide_one, &wide_thirds, true},
      {"nuvsMul_32fc_A24", &thirds, &thirds, false},
      {"nuvsMul_32fc_A24", &big, &big, true},  // left by the fast method, like those below
      {"nuvsMul_32fc_A24", &infinite, &one_third, true},  // 1 - third rounded to binary32
      {"nuvsMul_32fc_A11", &thirds, &big, false},
      {"nuvsMul_32fc_A11", &one, &one, false},
      {"nuvsMul_32fc_A11", &real_third, &real_third, true},
      {"nuvsMul_64fc_A53", &wide_thirds, &wide_thirds, false},
      {"nuvsMul_64fc_A53", &wide_real, &wide_real, true},
  };
  for (const auto& row : cases) {
    // Nuv64fc is the wider of the two element types, so it has room for either result.
    Nuv64fc y;
    // Flags are sticky, so they have to be cleared before each call, or a flag from an earlier row
    // would count for this one.
    WriteMxcsr(kStandard);
    LinkedFunction(row.function)(row.a, row.b, &y, nullptr, 1);
    // Read before anything else computes, since a later rounding could set the flag as well.
    const uint32_t mxcsr = ReadMxcsr();
    WriteMxcsr(kStandard);
    // The whole register is compared, so a call that left the overflow flag set or changed a
    // control bit would fail too.
    EXPECT_EQ(mxcsr, kStandard | (row.raised ? kPrecision : 0)) << row.function;
  }
}

}  // namespace
}  // namespace nuvaq
