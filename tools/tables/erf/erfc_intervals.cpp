// erfc(a) in 14 intervals, as far as it isn't rounded to 0 in binary32.
#include "erf/intervals.h"

int main() {
  std::map<int, exact::Coefficients> fixed;
  // For a from 0 to 0.189 about the origin 0.125; the constant term is erfc(0.125) = 0.8597, not
  // scaled, since the interval is below kFirstScaledInterval.
  fixed[0].pairs = {{{0x1.b82879728f11dp-1, 0x1.45e92536ed695p-54},
                     {-0x1.1c62fa1e869b6p+0, -0x1.ce69095e80c85p-55},
                     {0x1.1c62fa1e869b6p-3, 0x1.ce68b858f185bp-58},
                     {0x1.6f552dbcc3336p-2, 0x1.54b622feaa61ep-59},
                     {-0x1.196c9cd8dfdf1p-4, -0x1.513272cb4de57p-57},
                     {-0x1.aaba623e123f4p-4, -0x1.c98635cb92babp-58}}};
  fixed[0].singles = {0x1.734ea69c583cap-6,   0x1.89258e78941a7p-6,   -0x1.6f681c0bf4823p-8,
                      -0x1.279335236dccdp-8,  0x1.22d310e76245cp-10,  0x1.75b71879ddbf7p-11,
                      -0x1.7fa9a0f2d1f46p-13, -0x1.96e0791e1cc4bp-14, 0x1.b4ded2406cb15p-16,
                      0x1.b0e91030024c9p-17};
  // The last interval, from 2^(13/4) - 1 = 8.51 to .end = 10.05. It is scaled, so the constant
  // term is erfc(12) exp(144) = 0.04685, and u = a - 12 stays between -3.49 and -1.95.
  fixed[13].pairs = {{{0x1.7fd46c5c1371ap-5, 0x1.bbf78ae3bfe44p-58},
                      {-0x1.fc477c1306384p-9, -0x1.bef63025a9643p-64},
                      {0x1.4f67e1102c8bbp-12, 0x1.19bb7977b1858p-65},
                      {-0x1.b93124914d09bp-16, -0x1.a84f0592540ap-69},
                      {0x1.211bde6afb869p-19, 0x1.0ab01398f93e4p-72},
                      {-0x1.7b520d02886aep-23, -0x1.b5949960dc01cp-76}}};
  fixed[13].singles = {0x1.dbf0d51e6c042p-27,  -0x1.883b01633dba4p-30, -0x1.70bdfe352a9e8p-36,
                       -0x1.9a05de87e3636p-35, -0x1.542cb74d5438cp-37, -0x1.29cec08d290a5p-39,
                       -0x1.572acceea5ba5p-42, -0x1.27cc303e8d3a2p-45, -0x1.384f9bb1794e9p-49,
                       -0x1.5d838986c2eaap-54};
  // Here t = a and the area is erfc(a) itself. At .end it is about 2^-150, half the least binary32
  // subnormal. The bound is on the relative error, and for scaled intervals on that of the scaled
  // value.
  return exact::PrintIntervals({.whole_area = 2,
                                .steepness = 1,
                                .end = 0x1.41bbf700dc3fbp+3,
                                .error_bound = 0x1p-51,
                                .fixed = fixed});
}
