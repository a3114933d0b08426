// Known answers of the sine and cosine family.
#include <gtest/gtest.h>

#include <bit>
#include <string>
#include <vector>

#include "sincos/any_argument64.h"
#include "tests/support/known_answers.h"

namespace nuvaq {
namespace {

TEST(Cos32f, SpecialValues) {
  // An infinity gives the NaN with its sign bit set and a domain error, whatever its own sign. A
  // NaN operand is no error: it comes back quiet, with sign and payload kept. Negating an argument
  // must not change a bit of the cosine, as the two largest finite numbers show.
  ExpectAnswers({"nuvsCos_32f_A24", "nuvsCos_32f_A21", "nuvsCos_32f_A11"},
                {
                    {{0x00000000}, {0x3f800000}},
                    {{0x80000000}, {0x3f800000}},
                    {{0x807fffff}, {0x3f800000}},
                    {{0x7f800000}, {0xffc00000}, nuvStatusDomain},
                    {{0xff800000}, {0xffc00000}, nuvStatusDomain},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                    // Far beyond the fast methods, where all accuracies share one.
                    {{0x49800000}, {0x3f719d6d}},
                    {{0x7f7fffff}, {0x3f5a5f96}},
                    {{0xff7fffff}, {0x3f5a5f96}},
                    // Halfway between two rows of the table: the even one is taken.
                    {{0x55b50ceb}, {0xbc4910c1}},
                    {{0x5558f927}, {0xbf4bbbfe}},
                });
}

TEST(Cos32f, LimitsOfTheFastMethods) {
  // The cosine of 2^-11 is 1 - 2^-23, two units below 1. The number nearest pi/2 misses it by
  // 4.4e-8, and that miss is the whole result, so the reduction must carry more bits of pi than a
  // float holds. The last two arguments are 2^19 and its successor, 0.0625 further on, which is
  // why their cosines differ as much as 0.9858 and 0.9735.
  ExpectAnswers("nuvsCos_32f_A24", {
                                       {{0x3a000000}, {0x3f7ffffe}},
                                       {{0x3fc90fdb}, {0xb33bbd2e}},
                                       {{0x49000000}, {0x3f7c60cc}},
                                       {{0x49000001}, {0x3f793489}},
                                   });
  // The expected values show where the method changes. Just below 2^-24 the result is 1, and at
  // 2^-24 it is 45 units less. At 10000 it is -0.952077, while the true cosine is -0.952155; for
  // the next number it is right to the last digits shown, about -0.951856. Moving either limit by
  // one number breaks a row.
  ExpectAnswers("nuvsCos_32f_A11", {
                                       {{0x337fffff}, {0x3f800000}},
                                       {{0x33800000}, {0x3f7fffd3}},
                                       {{0x461c4000}, {0xbf73bb58}},
                                       {{0x461c4001}, {0xbf73acdd}},
                                   });
}

TEST(Sin32f, SpecialValues) {
  // The sine is odd, so -0.0 stays -0.0 and a negated argument negates the result and nothing
  // else. The smallest subnormal is its own sine; a method that multiplies it by a rounded factor
  // could lose it.
  ExpectAnswers({"nuvsSin_32f_A24", "nuvsSin_32f_A21", "nuvsSin_32f_A11"},
                {
                    {{0x00000000}, {0x00000000}},
                    {{0x80000000}, {0x80000000}},
                    {{0x00000001}, {0x00000001}},
                    {{0x7f800000}, {0xffc00000}, nuvStatusDomain},
                    {{0xff800000}, {0xffc00000}, nuvStatusDomain},
                    {{0x7f800001}, {0x7fc00001}},
                    {{0xffc12345}, {0xffc12345}},
                    // Far beyond the fast methods, where all accuracies share one.
                    {{0x7f7fffff}, {0xbf0599b3}},
                    {{0xff7fffff}, {0x3f0599b3}},
                    // Halfway between two rows of the table, and less than a row short of whole
                    // turns.
                    {{0x4b0126c9}, {0x3eb263f3}},
                    {{0xcb0126c9}, {0xbeb263f3}},
                    {{0x4b3cb5fd}, {0xbb40a5ad}},
                });
}

TEST(Sin32f, LimitsOfTheFastMethods) {
  // The last two arguments are 2^19 and the negated number after it. With opposite signs they also
  // check that the limit applies to the magnitude of x.
  ExpectAnswers("nuvsSin_32f_A24", {
                                       {{0x3fc90fdb}, {0x3f800000}},
                                       {{0xc6cc5297}, {0xbee51907}},
                                       {{0x49000000}, {0x3e2ba40f}},
                                       {{0xc9000001}, {0xbe6a5bf4}},
                                   });
  // The same arguments as for A24. The first two sines come out one unit smaller in magnitude, and
  // the two around 2^19 are the same in both accuracies.
  ExpectAnswers("nuvsSin_32f_A21", {
                                       {{0x3fc90fdb}, {0x3f7fffff}},
                                       {{0xc6cc5297}, {0xbee51906}},
                                       {{0x49000000}, {0x3e2ba40f}},
                                       {{0xc9000001}, {0xbe6a5bf4}},
                                   });
  // Low accuracy is loose even where the sine equals its argument. For the smallest normal number
  // it gives 962 units less, about 1.1e-4 of it, which makes the result subnormal. The other limit
  // is 10000: there the sine is off by 1.5e-5, and for its successor it is accurate again.
  ExpectAnswers("nuvsSin_32f_A11", {
                                       {{0x00800000}, {0x007ffc3e}},
                                       {{0x3fc90fdb}, {0x3f7fffe2}},
                                       {{0xc61c4000}, {0x3e9c7778}},
                                       {{0x461c4001}, {0xbe9cf359}},
                                   });
}

// Bit patterns of one argument and its two results. They are wide enough for either format, so one
// helper can serve both; a binary32 pattern leaves the upper half zero.
struct SineAndCosine {
  uint64_t x;
  uint64_t sine;
  uint64_t cosine;
};

// The two functions that give both compute them alike.
void ExpectSineAndCosine(const std::string& accuracy, const std::vector<SineAndCosine>& rows) {
  std::vector<KnownAnswer> arrays, complex;
  // The two functions return the pair in opposite orders. The first gives sine, then cosine; the
  // second gives cos x + i sin x, whose real part, the cosine, comes first.
  for (const auto& [x, sine, cosine] : rows) {
    arrays.push_back({{x}, {sine, cosine}});
    complex.push_back({{x}, {cosine, sine}});
  }
  // The accuracy alone decides the format: A24 leads to nuvsSinCos_32f_A24 and nuvsCIS_32fc_A24.
  // Any suffix that is not one of these three is taken for binary64.
  const bool binary32 = accuracy == "A24" || accuracy == "A21" || accuracy == "A11";
  ExpectAnswers((binary32 ? "nuvsSinCos_32f_" : "nuvsSinCos_64f_") + accuracy, arrays);
  ExpectAnswers((binary32 ? "nuvsCIS_32fc_" : "nuvsCIS_64fc_") + accuracy, complex);
}

TEST(SinCos32f, SpecialValues) {
  const uint64_t one = 0x3f800000, infinity = 0x7f800000, nan = 0xffc00000;
  for (const std::string accuracy : {"A24", "A21", "A11"}) {
    ExpectSineAndCosine(accuracy, {
                                      {0x00000000, 0x00000000, one},
                                      {0x80000000, 0x80000000, one},
                                      {0x807fffff, 0x807fffff, one},
                                      {0x7f800001, 0x7fc00001, 0x7fc00001},
                                      {0xffc12345, 0xffc12345, 0xffc12345},
                                  });
    // Infinities cannot go through ExpectSineAndCosine, because the status differs between the
    // functions. Both write the same two NaNs, but only nuvsSinCos reports nuvStatusDomain. The
    // bit added here is the sign.
    for (const uint64_t x : {infinity, infinity | 0x80000000}) {
      ExpectAnswers("nuvsSinCos_32f_" + accuracy, {{{x}, {nan, nan}, nuvStatusDomain}});
      ExpectAnswers("nuvsCIS_32fc_" + accuracy, {{{x}, {nan, nan}}});
    }
  }
}

TEST(SinCos32f, LimitsOfTheFastMethods) {
  // The cosine leaves 1 between the first two arguments. They lie just short of 2^-12, where x^2 /
  // 2 reaches 2^-25, half the distance from 1 to the number below it. Next to pi/4 sine and cosine
  // are equal at first, and one step of x drives them apart by a unit each. The last pair steps up
  // to -2^19.
  ExpectSineAndCosine("A24", {
                                 {0x397fcbdd, 0x397fcbdd, 0x3f800000},
                                 {0x397fcbde, 0x397fcbde, 0x3f7fffff},
                                 {0xbf800000, 0xbf576aa4, 0x3f0a5140},
                                 {0x3f490fdb, 0x3f3504f3, 0x3f3504f3},
                                 {0x3f490fdc, 0x3f3504f4, 0x3f3504f2},
                                 {0x40490fdb, 0xb3bbbd2e, 0xbf800000},
                                 {0xc8ffffff, 0xbe0c03d2, 0x3f7d987b},
                                 {0xc9000000, 0xbe2ba40f, 0x3f7c60cc},
                             });
  // Both accuracies must agree on every bit of these rows. The last argument, the largest finite
  // number, has the cosine 0x3f5a5f97 here but 0x3f5a5f96 in nuvsCos_32f, so answers may not be
  // copied from one family to the other.
  for (const std::string accuracy : {"A21", "A11"}) {
    ExpectSineAndCosine(accuracy, {
                                      {0xbf800000, 0xbf576aa5, 0x3f0a5140},
                                      {0x3fc90fdb, 0x3f800000, 0xb33bbd2e},
                                      {0x40490fdb, 0xb3bbbd2e, 0xbf800000},
                                      {0x42c80000, 0xbf01a12e, 0x3f5cc0ee},
                                      {0x48ffffff, 0x3e0c03d2, 0x3f7d987b},
                                      {0x49000000, 0x3e2ba40f, 0x3f7c60cd},
                                      {0x7f7fffff, 0xbf0599b3, 0x3f5a5f97},
                                  });
  }
}

// Arguments for each entry of the table of 2/pi; the results are the correctly rounded ones.
TEST(SinCos32f, LargeArguments) {
  // The arguments are 2^23, 2^31 and so on up to 2^127, each 2^8 times the one before. A power of
  // two has a single significant bit, so its product with 2/pi is 2/pi itself, shifted. Each row
  // thus starts eight bits further into the constant, and a wrong bit spoils the rows whose window
  // covers it.
  ExpectSineAndCosine("A24", {
                                 {0x4b000000, 0x3edd4fa3, 0xbf66d965},
                                 {0x4f000000, 0xbf78a7c9, 0x3e738617},
                                 {0x53000000, 0xbf7a6f90, 0x3e54560d},
                                 {0x57000000, 0xbd84e24a, 0xbf7f75e6},
                                 {0x5b000000, 0xbf4ac5a7, 0xbf1c4471},
                                 {0x5f000000, 0x3f7ffb70, 0x3c41551c},
                                 {0x63000000, 0xbdf6998f, 0xbf7e232d},
                                 {0x67000000, 0xbefc9c12, 0x3f5eac30},
                                 {0x6b000000, 0xbe102a49, 0x3f7d7343},
                                 {0x6f000000, 0x3f7fdc12, 0x3d079c38},
                                 {0x73000000, 0xbf4fdff6, 0xbf15698f},
                                 {0x77000000, 0xbf21096f, 0xbf470160},
                                 {0x7b000000, 0xbf7b3623, 0xbe45219b},
                                 {0x7f000000, 0x3f1f9631, 0x3f482b8f},
                             });
}

// Arguments whose results lie next to the middle between two numbers, on either side: a wrong bit
// in a constant shows here before it spoils the accuracy.
TEST(SinesAndCosines32f, LastBits) {
  ExpectAnswers("nuvsSin_32f_A24", {{{0x48500d49}, {0x3f6c5915}}, {{0x479a87c2}, {0x3f7f4598}}});
  ExpectAnswers("nuvsCos_32f_A24", {{{0x483cf31e}, {0x3f7f887e}}, {{0x482342c6}, {0xbf39adf5}}});
  // These rows need both results of one call right to the last bit. Sine and cosine are close in
  // size for most of them, so neither can hide an error in the reduced angle.
  ExpectAnswers("nuvsSinCos_32f_A24", {
                                          {{0x466c50e0}, {0x3f0ecb0d, 0x3f5479e5}},
                                          {{0x475f9b81}, {0xbf048840, 0xbf5b05f7}},
                                          {{0x46f5c31a}, {0xbf34aecd, 0xbf355af1}},
                                          {{0x48a20e36}, {0xbf2a1b44, 0x3f3f4f88}},
                                      });
  // A21 and A11 must give the same bits here too. At 0x476941d3 the cosine is only about 0.0019
  // while the sine is almost -1: an error in the reduced angle barely moves the sine but shows in
  // the cosine.
  ExpectAnswers({"nuvsSinCos_32f_A21", "nuvsSinCos_32f_A11"},
                {
                    {{0x48617137}, {0x3f367ef3, 0xbf3387d7}},
                    {{0x407b4c4f}, {0xbf34efb5, 0xbf351a30}},
                    {{0x476941d3}, {0xbf7fffe3, 0x3af338fb}},
                    {{0x48c37aba}, {0x3f3120b8, 0xbf38d437}},
                    {{0x48df12cb}, {0xbf375ed7, 0xbf32a323}},
                });
  // A step less, or one in another order, shows here.
  ExpectAnswers("nuvsSin_32f_A21", {{{0x3ff9961a}, {0x3f6dd2e4}}});
  // The argument is 812229.75, which lies beyond 2^19, so this row also covers the reduction of
  // larger angles.
  ExpectAnswers("nuvsCos_32f_A21", {{{0x49464c5c}, {0xbf3a37c0}}});
}

TEST(Cos64f, SpecialValues) {
  // The last argument lies about 2^-61 from an odd multiple of pi/2. Its cosine is that distance,
  // so for 53 good bits the reduction must know the fraction of x * 2/pi to some 114 bits. The
  // negated largest number must give the same cosine as the number itself.
  ExpectAnswers({"nuvsCos_64f_A53", "nuvsCos_64f_A50", "nuvsCos_64f_A26"},
                {
                    {{0x0000000000000000}, {0x3ff0000000000000}},
                    {{0x8000000000000000}, {0x3ff0000000000000}},
                    {{0x800fffffffffffff}, {0x3ff0000000000000}},
                    {{0x7ff0000000000000}, {0xfff8000000000000}, nuvStatusDomain},
                    {{0xfff0000000000000}, {0xfff8000000000000}, nuvStatusDomain},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0xfff8000000000123}, {0xfff8000000000123}},
                    // Far beyond the fast methods, where all accuracies share one.
                    {{0x4480f0cf064dd592}, {0x3fe0be2cef01c8f4}},
                    {{0x7fefffffffffffff}, {0xbfefffe62ecfab75}},
                    {{0xffefffffffffffff}, {0xbfefffe62ecfab75}},
                    {{0x7506ac5b262ca1ff}, {0xbc214ae72e6ba22f}},
                });
}

TEST(Cos64f, LimitsOfTheFastMethods) {
  // The cosine of the number nearest pi/2 is the part of pi/2 that a double cannot hold, about
  // 6.1e-17. The last two rows stand on both sides of 2^24 in magnitude, the first of them
  // negative.
  ExpectAnswers("nuvsCos_64f_A53", {
                                       {{0xbff0000000000000}, {0x3fe14a280fb5068c}},
                                       {{0x3ff921fb54442d18}, {0x3c91a62633145c07}},
                                       {{0xc170000000000000}, {0x3fe40ad67f3f0c9a}},
                                       {{0x4170000000000001}, {0x3fe40ad680ce2f92}},
                                   });
  // The cosine of 2^-27 is 1 - 2^-55, which rounds to 1. Below 2^-27 these functions return
  // exactly that; from 2^-27 on their usual method runs and ends one unit lower. The first two
  // rows hold this limit in place.
  ExpectAnswers({"nuvsCos_64f_A50", "nuvsCos_64f_A26"},
                {
                    {{0x3e3fffffffffffff}, {0x3ff0000000000000}},
                    {{0x3e40000000000000}, {0x3fefffffffffffff}},
                    {{0xbff0000000000000}, {0x3fe14a280fb5068b}},
                    {{0x3ff921fb54442d18}, {0x3c91a62633145c07}},
                    // Either side of the limit, where the fast method is one bit off.
                    {{0xc17921fa6f2fd868}, {0xbfc6f40102fa6c72}},
                    {{0x417921fb22003670}, {0xbff0000000000000}},
                });
}

TEST(Sin64f, SpecialValues) {
  // Both signs of the largest number appear, since the sine must change its sign and no other bit.
  // The smallest subnormal comes back as it is, and a signalling NaN comes back quiet.
  ExpectAnswers({"nuvsSin_64f_A53", "nuvsSin_64f_A50", "nuvsSin_64f_A26"},
                {
                    {{0x0000000000000000}, {0x0000000000000000}},
                    {{0x8000000000000000}, {0x8000000000000000}},
                    {{0x8000000000000001}, {0x8000000000000001}},
                    {{0x7ff0000000000000}, {0xfff8000000000000}, nuvStatusDomain},
                    {{0xfff0000000000000}, {0xfff8000000000000}, nuvStatusDomain},
                    {{0x7ff0000000000001}, {0x7ff8000000000001}},
                    {{0xfff8000000000123}, {0xfff8000000000123}},
                    {{0x4480f0cf064dd592}, {0xbfeb453ab76bf397}},
                    {{0x7fefffffffffffff}, {0x3f7452fc98b34e97}},
                    {{0xffefffffffffffff}, {0xbf7452fc98b34e97}},
                    // Less than 2 pi / 1024 short of whole turns.
                    {{0x44c63d13983aa81c}, {0xbf74228d5f3f4601}},
                    // The sum of the last terms decides the last bit.
                    {{0x58440d8e57006157}, {0x3fe4115bac91e097}},
                });
}

TEST(Sin64f, LimitsOfTheFastMethods) {
  // The sine of the number nearest pi is the rest of pi, about 1.2e-16. 0x412e848000000000 is one
  // million. The last two rows are -2^24 and the number after 2^24.
  ExpectAnswers("nuvsSin_64f_A53", {
                                       {{0x400921fb54442d18}, {0x3ca1a62633145c07}},
                                       {{0x412e848000000000}, {0xbfd6664b2568d867}},
                                       {{0xc170000000000000}, {0x3fe8f22f8433d6ee}},
                                       {{0x4170000000000001}, {0xbfe8f22f82f32986}},
                                   });
  // Compared with A53, the results at one million and at -2^24 end one unit higher in magnitude.
  // Past 2^24 the three accuracies expect the same bits.
  ExpectAnswers("nuvsSin_64f_A50", {
                                       {{0x400921fb54442d18}, {0x3ca1a62633145c07}},
                                       {{0x412e848000000000}, {0xbfd6664b2568d868}},
                                       {{0xc170000000000000}, {0x3fe8f22f8433d6ef}},
                                       {{0x4170000000000001}, {0xbfe8f22f82f32986}},
                                   });
  // At -2^24 this method is about 5e-9 away from the answer of A53, and one step further the bits
  // are equal. That jump shows that the change of method takes place right after 2^24.
  ExpectAnswers("nuvsSin_64f_A26", {
                                       {{0x400921fb54442d18}, {0x3ca1a62633145c06}},
                                       {{0x412e848000000000}, {0xbfd6664b27b40c4e}},
                                       {{0xc170000000000000}, {0x3fe8f22f817e9439}},
                                       {{0x4170000000000001}, {0xbfe8f22f82f32986}},
                                   });
}

TEST(SinCos64f, SpecialValues) {
  const uint64_t one = 0x3ff0000000000000, infinity = 0x7ff0000000000000;
  const uint64_t nan = 0xfff8000000000000;
  for (const std::string accuracy : {"A53", "A50", "A26"}) {
    ExpectSineAndCosine(accuracy, {
                                      {0x0000000000000000, 0x0000000000000000, one},
                                      {0x8000000000000000, 0x8000000000000000, one},
                                      {0x7ff8000000000123, 0x7ff8000000000123, 0x7ff8000000000123},
                                      {0xfff0000000000456, 0xfff8000000000456, 0xfff8000000000456},
                                  });
    // As in binary32, only nuvsSinCos reports the infinite argument; nuvsCIS returns the same NaNs
    // with success.
    for (const uint64_t x : {infinity, infinity | 0x8000000000000000}) {
      ExpectAnswers("nuvsSinCos_64f_" + accuracy, {{{x}, {nan, nan}, nuvStatusDomain}});
      ExpectAnswers("nuvsCIS_64fc_" + accuracy, {{{x}, {nan, nan}}});
    }
  }
}

TEST(SinCos64f, LimitsOfTheFastMethods) {
  // The cosine of 2^-26 is 1 - 2^-53, which is exactly the number below 1. For the smallest
  // subnormal this accuracy must still give 1, which A50 and A26 do not.
  ExpectSineAndCosine("A53", {
                                 {0x0000000000000001, 0x0000000000000001, 0x3ff0000000000000},
                                 {0x3e50000000000000, 0x3e50000000000000, 0x3fefffffffffffff},
                                 {0xbff0000000000000, 0xbfeaed548f090cee, 0x3fe14a280fb5068c},
                                 {0x3ff921fb54442d18, 0x3ff0000000000000, 0x3c91a62633145c07},
                                 {0x4170000000000000, 0xbfe8f22f8433d6ee, 0x3fe40ad67f3f0c9a},
                                 {0x4170000000000001, 0xbfe8f22f82f32986, 0x3fe40ad680ce2f92},
                             });
  // Here the cosine of a tiny argument is not quite 1.
  ExpectSineAndCosine("A50", {
                                 {0x0000000000000001, 0x0000000000000001, 0x3fefffffffffffff},
                                 {0x3cb0000000000000, 0x3cb0000000000000, 0x3ff0000000000000},
                                 {0xbff0000000000000, 0xbfeaed548f090cee, 0x3fe14a280fb5068b},
                                 {0x400921fb54442d18, 0x3ca1a62633145c07, 0xbfefffffffffffff},
                                 {0x4160000000000000, 0x3fdba9f45d1ca7c5, 0xbfecdb2c9e19e37e},
                                 {0x4160000000000001, 0x3fdba9f45b4ef4fb, 0xbfecdb2c9e888b51},
                             });
  // For a tiny argument the cosine ends 16 units, or 2^-49, below 1, and at pi it falls short of
  // -1 by as much. The last two rows surround 2^23 in magnitude. Beyond it the results equal those
  // of A50, while nuvsSin and nuvsCos are tested around 2^24.
  ExpectSineAndCosine("A26", {
                                 {0x0000000000000001, 0x0000000000000001, 0x3feffffffffffff0},
                                 {0x4008000000000000, 0x3fc210386e2838c1, 0xbfefae04be46165b},
                                 {0x400921fb54442d18, 0x3ca1a62633145c06, 0xbfeffffffffffff0},
                                 {0xc160000000000000, 0xbfdba9f460481d97, 0xbfecdb2c9dca5aa2},
                                 {0x4160000000000001, 0x3fdba9f45b4ef4fb, 0xbfecdb2c9e888b51},
                             });
}

TEST(SinCos64f, LargeArguments) {
  // Only rows on which the three accuracies agree to the bit fit in this loop. The first two are
  // one argument with both signs: the sine changes sign and the cosine stays. In the fourth the
  // sine rounds to 1, and the cosine is the tiny distance to the multiple of pi/2, so the pair
  // fails if the quarter turn is miscounted.
  for (const std::string accuracy : {"A53", "A50", "A26"}) {
    ExpectSineAndCosine(accuracy, {
                                      {0x4480f0cf064dd592, 0xbfeb453ab76bf397, 0x3fe0be2cef01c8f4},
                                      {0xc480f0cf064dd592, 0x3feb453ab76bf397, 0x3fe0be2cef01c8f4},
                                      {0x7fefffffffffffff, 0x3f7452fc98b34e97, 0xbfefffe62ecfab75},
                                      // The one closest to a multiple of pi/2.
                                      {0x7506ac5b262ca1ff, 0x3ff0000000000000, 0xbc214ae72e6ba22f},
                                      // Less than 2 pi / 1024 short of whole turns.
                                      {0x41b74aa8c4e6e592, 0xbf743765af4b0508, 0x3fefffe674b7ca2a},
                                  });
  }
  // The sum of the last terms decides the last bit of the sine.
  ExpectSineAndCosine("A53", {{0x58440d8e57006157, 0x3fe4115bac91e096, 0x3fe8ecf10cd99056}});
  // The reduction of single elements: its method changes at 2^30, and its count of quarter turns
  // can pass 2^31.
  ExpectSineAndCosine("A26", {{0x41cfffffffffffff, 0xbfe3c12385cbf55d, 0x3fe92cb4430fba6a},
                              {0x41d0000000000000, 0xbfe3c12353728caf, 0x3fe92cb46a920144},
                              {0x43595ea87ffd3664, 0x3feb9d7b059ba030, 0xbfe02aff9e8f454b},
                              {0x7a0ffffffffffffc, 0x3fefec1bf696bb92, 0x3fb1d42be72f124f}});
}

// The kernels call it for large arguments only; other families for any.
TEST(ScalarSinCos64f, HoldsForEveryMagnitude) {
  struct Row {
    double x;
    uint64_t sine;
    uint64_t cosine;
  };
  // The rows run from zero through a subnormal and 2^-252, which are their own sines, to 1e8. Some
  // are far smaller than the arguments for which the kernels leave their fast methods, so tests of
  // the exported functions would not bring them here.
  const Row rows[] = {
      {-0.0, 0x8000000000000000, 0x3ff0000000000000},
      {-0x1p-1074, 0x8000000000000001, 0x3ff0000000000000},
      {0x1p-252, 0x3030000000000000, 0x3ff0000000000000},
      {1.0, 0x3feaed548f090cee, 0x3fe14a280fb5068c},
      {131073.5, 0xbf9d60af5a131e5c, 0x3feffca0c646830a},
      {8388609.0, 0xbfe0cee506ee9ba3, 0xbfeb3aefdaedf0d7},
      {100000000.0, 0x3fedcffca623a20b, 0xbfd741b388a8c029},
  };
  for (const auto& [x, sine, cosine] : rows) {
    const SinCos64f y = ScalarSinCos64f(x);
    // Comparing patterns instead of values makes the sign of -0.0 count and demands the last bit.
    // The cosine of 1.0 must end in 8c, as for A53, and not in 8b, as for A50.
    EXPECT_EQ(std::bit_cast<uint64_t>(y.sin), sine) << x;
    EXPECT_EQ(std::bit_cast<uint64_t>(y.cos), cosine) << x;
  }
}

}  // namespace
}  // namespace nuvaq
