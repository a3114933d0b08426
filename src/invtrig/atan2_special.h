// The two-argument arc tangent for operands of every size and kind, with an error that hardly ever
// shows in a binary64 result: what the fast methods leave.
#ifndef NUVAQ_INVTRIG_ATAN2_SPECIAL_H_
#define NUVAQ_INVTRIG_ATAN2_SPECIAL_H_

#include "numbers/vector.h"

namespace nuvaq {

// The angle of the point (x, y), from -pi to pi, with the sign of y. A zero y gives a zero, or pi
// where the sign bit of x is set. Of two NaNs it keeps y. Other lanes than `lanes` have no meaning.
F64x8 Atan2Special(F64x8 y, F64x8 x, Lanes8 lanes = 0xff);
double Atan2Special(double y, double x);

// The same, rounded once more.
F32x16 Atan2Special(F32x16 y, F32x16 x, Lanes16 lanes = 0xffff);

}  // namespace nuvaq

#endif  // NUVAQ_INVTRIG_ATAN2_SPECIAL_H_
