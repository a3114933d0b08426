// The table of the arc tangents, scalar and vector.
#ifndef NUVAQ_COMPLEX_EXTENDED_ANGLE_TABLE_H_
#define NUVAQ_COMPLEX_EXTENDED_ANGLE_TABLE_H_

#include <cstdint>

namespace nuvaq {

// The angles of [0, pi] whose tangent or cotangent is a multiple of 1/128: atan(j/128) at j, and so
// on around the half circle.
struct AngleEntry {
  double high;  // 32 bits
  double low;
};
inline constexpr AngleEntry kAngles[] = {
#include "complex/extended/angle_table.inc"
};
inline constexpr uint32_t kHalfPiIndex = 256;
inline constexpr uint32_t kPiIndex = 512;

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_EXTENDED_ANGLE_TABLE_H_
