// x^y of any two numbers, for the lanes that the fast methods leave.
#ifndef NUVAQ_POW_ANY_POWER_H_
#define NUVAQ_POW_ANY_POWER_H_

#include <type_traits>

#include "frame/warnings.h"
#include "numbers/vector.h"

namespace nuvaq {

// kPositivePower(|x|, y) serves where the power is neither special nor far out of range.
//
// Warnings: domain for a negative x with a y that is no integer, and for a zero with a negative y.
// Overflow and underflow give none.
template <auto* kPositivePower, class Vector, class Lanes>
NUVAQ_INLINE Vector AnyPower(Vector x, Vector y, Lanes& rest, Warnings& warnings) {
  Lanes undefined = 0, odd = 0;
  if (IsNegative(x) != 0) {
    const auto fractional = [](Vector a) { return RoundToIntegral<kDown>(a) < a; };
    undefined = IsNegativeNumber(x) & fractional(y);
    odd = ~fractional(y) & fractional(y * 0.5f);
  }
  warnings.Add(nuvStatusDomain, undefined | ((x == 0.0f) & (y < 0.0f)));

  // y log2 a within two fifths of it. Where it is infinite or too large, its sign tells the power.
  const Vector a = Abs(x), rough = y * (Exponent(a) + (Significand(a) - 1.0f)), size = Abs(rough);
  constexpr float kTooLarge = std::is_same_v<Vector, F32x16> ? 0x1p8f : 0x1p11f;
  const Vector kInfinity = __builtin_inff();
  Vector power = Select(0.0f < rough, kInfinity, 0.0f);
  const Lanes one = (size < 0x1p-58f) | (a == 1.0f);
  const Lanes within = (size < kTooLarge) & ~(one | undefined) & rest;
  if (within != 0) {
    const Vector kOne = 1.0f;
    power = Select(within, kPositivePower(Select(within, a, kOne), Select(within, y, kOne)), power);
  }
  power = Select(one, 1.0f, power);
  power = Select(odd, WithSignOf(x, power), power);

  const Vector nan = Select(Unordered(x, x), x, y);
  power = Select(Unordered(x, y), nan + nan, Select(undefined, -__builtin_nanf(""), power));
  rest = 0;
  return Select((x == 1.0f) | (y == 0.0f), 1.0f, power);
}

}  // namespace nuvaq

#endif  // NUVAQ_POW_ANY_POWER_H_
