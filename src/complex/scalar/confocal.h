// What the complex arc sine and arc cosine have in common. The point u + iv of the first quadrant
// lies on an ellipse and a hyperbola with the foci -1 and 1. The ellipse's half axis A = (R + S)/2,
// from the distances R and S to the foci, gives the one part of both functions, acosh(A); the other
// is the angle acos(u/A) or asin(u/A).
#ifndef NUVAQ_COMPLEX_SCALAR_CONFOCAL_H_
#define NUVAQ_COMPLEX_SCALAR_CONFOCAL_H_

#include "complex/extended/extended.h"

namespace nuvaq {

class Confocal {
 public:
  Confocal(double u, double v)
      : u_(u),
        v_(v),
        to_left_(u_ + 1),
        to_right_(u_ - 1),
        v2_(v_ * v_),
        r_(ScalarSqrtExtended(to_left_ * to_left_ + v2_)),
        s_(ScalarSqrtExtended(to_right_ * to_right_ + v2_)),
        half_axis_((r_ + s_) * 0.5f) {}

  X87Extended HalfAxis() const { return half_axis_; }

  // sqrt(A^2 - u^2) where u/A is so near 1 that the difference would cancel; together with u it
  // gives the angle as an arc tangent.
  X87Extended OtherLeg() const {
    const X87Extended sum = u_ + half_axis_;
    if (u_ <= 1) {
      return ScalarSqrtExtended((v2_ / (r_ + to_left_) + (s_ - to_right_)) * (sum * 0.5f));
    }
    return v_ * ScalarSqrtExtended((sum / (r_ + to_left_) + sum / (s_ + to_right_)) * 0.5f);
  }

  // acosh(A), from A - 1 where A is near 1.
  X87Extended Magnitude() const {
    if (half_axis_ > 1.5f) {
      return ScalarLnExtended(half_axis_ + ScalarSqrtExtended(half_axis_ * half_axis_ - 1));
    }
    const X87Extended beyond_right = u_ < 1 ? v2_ / (s_ - to_right_) : to_right_ + s_;
    const X87Extended excess = (v2_ / (to_left_ + r_) + beyond_right) * 0.5f;
    return ScalarLog1pExtended(excess + ScalarSqrtExtended((half_axis_ + 1) * excess));
  }

 private:
  X87Extended u_, v_;
  X87Extended to_left_, to_right_;
  X87Extended v2_;
  X87Extended r_, s_;
  X87Extended half_axis_;
};

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_SCALAR_CONFOCAL_H_
