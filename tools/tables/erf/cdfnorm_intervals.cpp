// Phi(-a) in 22 intervals, as far as it isn't rounded to 0 in binary64.
#include "erf/intervals.h"

int main() {
  // An interval listed here skips the fit but not the check: PrintIntervals measures it at 257
  // points like the others, and one beyond the bound ends the run after the earlier rows are
  // already printed.
  std::map<int, exact::Coefficients> fixed;
  // For a from 0 to 2^(1/4) - 1 = 0.189, in powers of u = a - 0.125, so the constant term is
  // Phi(-0.125) = 0.4503. The two parts of a pair share their sign, as the first is rounded toward
  // zero.
  fixed[0].pairs = {{{0x1.cd116c3bf96a6p-2, 0x1.f9b54729842dbp-56},
                     {-0x1.9556797fced53p-2, -0x1.374d306cd66f4p-56},
                     {0x1.9556797fced53p-6, 0x1.374d2fec77f02p-60},
                     {0x1.0a00bfbbdfbbep-4, 0x1.56254a642c367p-57},
                     {-0x1.933a0633246c1p-8, -0x1.12cf5b4c58a8cp-61},
                     {-0x1.3a29c600cf39bp-7, -0x1.f54545fbc72ccp-60}}};
  fixed[0].singles = {0x1.0b6a2cd724e56p-10,  0x1.266d81de73ee9p-10,  -0x1.0a041fcfa5257p-13,
                      -0x1.c29c0205f172ep-14, 0x1.a7651c6908f03p-17,  0x1.22220df0ef42fp-17,
                      -0x1.18c81da86ef5ep-20, -0x1.41ee49392e7fap-21, 0x1.4054c2a45b7f5p-24,
                      0x1.49d1a8b513b9cp-25};
  // The first scaled interval: the constant term is Phi(-2.5) exp(2.5^2 / 2) = 0.1413. As a runs
  // from 1.83 to 2.36, below the origin 2.5, u is negative throughout.
  fixed[6].pairs = {{{0x1.21725231700b8p-3, 0x1.7bd6602bf1b1dp-57},
                     {-0x1.75ab63fbbab5ap-5, -0x1.ef575e65938f7p-58},
                     {0x1.bf399da0da92p-7, 0x1.702d09d75e748p-60},
                     {-0x1.f6275d266ea19p-9, -0x1.ca61f20065979p-62},
                     {0x1.0ac206d09348dp-10, 0x1.83b378d2e3428p-66},
                     {-0x1.0dee2121fdfaap-12, -0x1.616a5e40d5c63p-68}}};
  fixed[6].singles = {0x1.05788303b757fp-14,  -0x1.e6e89a14ec97cp-17, 0x1.b53b32d162363p-19,
                      -0x1.7bf49d92e963cp-21, 0x1.3e80baecfc197p-23,  -0x1.0d2bec0bf061fp-25,
                      0x1.6117e3f0d6004p-28,  -0x1.01f138286edbcp-29, -0x1.15aae8e74fd5ep-33,
                      -0x1.303b840dac083p-33};
  // The last interval starts at 2^(21/4) - 1 = 37.05 and is cut off at .end = 38.49. With the
  // origin 48, u runs from -10.95 to -9.51.
  fixed[21].pairs = {{{0x1.1039feda97a4bp-7, 0x1.7b909409eaa8ep-60},
                      {-0x1.6aa7839517b16p-13, -0x1.066b00ca50041p-67},
                      {0x1.e2e91505409b9p-19, 0x1.17e1225bf1ccp-73},
                      {-0x1.4165c4e4075cbp-24, -0x1.5d0926e137a33p-78},
                      {0x1.ab51e204367c7p-30, 0x1.6baeadd8f6ce2p-85},
                      {-0x1.1e487a795cf7fp-35, -0x1.4bf20045b75bfp-88}}};
  fixed[21].singles = {0x1.63f5c7d72f772p-41,  -0x1.5a95d7e7e61bap-46, -0x1.3ba6f90e47d6ep-52,
                       -0x1.e7b1ff5e26581p-55, -0x1.ae236a9cb8e06p-59, -0x1.6ad01661f869fp-63,
                       -0x1.a2c3f91602984p-68, -0x1.656f957c9d7d5p-73, -0x1.7a0cbe6e1fe13p-79,
                       -0x1.a3d55d1b1e847p-86};
  // With these two values t = a / sqrt(2) and the area is erfc(t) / 2, which is Phi(-a). At .end
  // it has fallen to about 2^-1075, half the least subnormal number.
  return exact::PrintIntervals({.whole_area = 1,
                                .steepness = 0.5,
                                .end = 0x1.33e21dc3f3bd7p+5,
                                .error_bound = 0x1p-65,
                                .fixed = fixed});
}
