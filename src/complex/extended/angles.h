// Multiples of pi/4 as the nearest binary64 and extended values.
#ifndef NUVAQ_COMPLEX_EXTENDED_ANGLES_H_
#define NUVAQ_COMPLEX_EXTENDED_ANGLES_H_

#include "complex/extended/extended.h"

namespace nuvaq {

// Doubling kQuarterPi gives kHalfPi and then kPi exactly, as only the exponent changes. All four
// are rounded down and lie just below the true angles.
inline constexpr double kQuarterPi = 0x1.921fb54442d18p-1;
inline constexpr double kHalfPi = 0x1.921fb54442d18p+0;
inline constexpr double kThreeQuarterPi = 0x1.2d97c7f3321d2p+1;
inline constexpr double kPi = 0x1.921fb54442d18p+1;

// These four, by contrast, are rounded up: kPiExtended is slightly greater than pi.
inline constexpr X87Extended kQuarterPiExtended = 0xc90fdaa22168c235p-64L;
inline constexpr X87Extended kHalfPiExtended = 0xc90fdaa22168c235p-63L;
inline constexpr X87Extended kThreeQuarterPiExtended = 0x96cbe3f9990e91a8p-62L;
inline constexpr X87Extended kPiExtended = 0xc90fdaa22168c235p-62L;

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_EXTENDED_ANGLES_H_
