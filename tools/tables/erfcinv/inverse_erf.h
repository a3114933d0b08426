// The inverses of the error functions in high precision.
#ifndef NUVAQ_TOOLS_TABLES_ERFCINV_INVERSE_ERF_H_
#define NUVAQ_TOOLS_TABLES_ERFCINV_INVERSE_ERF_H_

#include "exact.h"

namespace exact {

// The t with function(t) = value, where the function is erf or erfc and its slope at t is
// +-2/sqrt(pi) e^(-t^2). Each of Halley's steps from a t that is nearly right cubes its error.
template <class Function>
Short SolveErf(Function function, int sign, const Short& value, Short t) {
  static const Short kHalfRootOfPi = sqrt(Pi<Short>()) / 2;
  for (Short step = t; abs(step) > ldexp(t, -36);) {
    const Short newton = sign * (function(t) - value) * kHalfRootOfPi * exp(t * t);
    step = newton / (1 + t * newton);
    t -= step;
  }
  return t;
}
inline Short ErfInv(const Short& x, const Short& near) {
  return SolveErf([](const Short& t) { return erf(t); }, 1, x, near);
}
inline Short ErfcInv(const Short& x, const Short& near) {
  return SolveErf([](const Short& t) { return erfc(t); }, -1, x, near);
}

}  // namespace exact

#endif  // NUVAQ_TOOLS_TABLES_ERFCINV_INVERSE_ERF_H_
