// What this processor estimates for reciprocals and their roots, over the numbers from 1 to 4. Only
// the error of an estimate is bounded: its bits may be others on another maker's processor.
#ifndef NUVAQ_TESTS_LIBRARY_ESTIMATES_H_
#define NUVAQ_TESTS_LIBRARY_ESTIMATES_H_

#include <vector>

namespace nuvaq {

std::vector<double> EstimatesOf12Bits();
std::vector<double> EstimatesOf14Bits();

}  // namespace nuvaq

#endif  // NUVAQ_TESTS_LIBRARY_ESTIMATES_H_
