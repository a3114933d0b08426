// What powers by thirds are made of, a row for each power k/3: k = 1, -1 and 2. A row holds 2^(r/3)
// for r = 0, 1 and 2, or the inverses where k is negative, and what these values lack; then the
// same for y^(-k/3) at the numbers y that divide [1/2, 1] into `parts` intervals.
#ifndef NUVAQ_TOOLS_TABLES_CBRT_THIRDS_H_
#define NUVAQ_TOOLS_TABLES_CBRT_THIRDS_H_

#include <functional>

#include "exact.h"

template <class Number>
void PrintThirds(int parts, Number (*nearest)(const exact::Real&)) {
  const auto print = [&](int n, const std::function<exact::Real(int)>& entry) {
    for (const bool low : {false, true}) {
      std::printf("{");
      for (int i = 0; i < n; ++i) {
        const Number head = nearest(entry(i));
        exact::Print(low ? nearest(entry(i) - head) : head);
        std::printf(i + 1 < n ? ",\n" : "},\n");
      }
    }
  };
  for (const int k : {1, -1, 2}) {
    std::printf("{\n");
    print(3, [=](int r) { return pow(exact::Real(2), exact::Real(k < 0 ? -r : r) / 3); });
    print(parts + 1,
          [=](int j) { return pow(exact::Real(parts + j) / (2 * parts), exact::Real(-k) / 3); });
    std::printf("},\n");
  }
}

#endif  // NUVAQ_TOOLS_TABLES_CBRT_THIRDS_H_
