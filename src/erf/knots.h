// What the tables of this family hold for the knots 0, 1/128, 2/128 and so on.
#ifndef NUVAQ_ERF_KNOTS_H_
#define NUVAQ_ERF_KNOTS_H_

#include <bit>
#include <cstdint>

namespace nuvaq {

struct ErfKnot {
  double value;  // of a function, rounded down
  double slope;  // the size of its derivative, or that but for a factor
  int rest;      // what the value lacks, in units that each table has for itself; with a minus if
                 // the next number above the value is the nearest one

  constexpr uint64_t Rest() const { return rest < 0 ? -rest : rest; }
  constexpr double NearestValue() const {
    return std::bit_cast<double>(std::bit_cast<uint64_t>(value) + (rest < 0));
  }
};

}  // namespace nuvaq

#endif  // NUVAQ_ERF_KNOTS_H_
