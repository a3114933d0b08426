// What sine, cosine and tangent begin with: the argument taken modulo pi/4.
#ifndef NUVAQ_COMPLEX_EXTENDED_TRIG_REDUCTION_H_
#define NUVAQ_COMPLEX_EXTENDED_TRIG_REDUCTION_H_

#include <cstdint>
#include <iterator>

#include "complex/extended/bits.h"
#include "complex/extended/extended.h"
#include "numbers/compensated_sum.h"

namespace nuvaq {

// An argument as octant * pi/4 + rest.value + rest.error, with an odd octant counted up to the next
// even one, so that the rest lies in [-pi/4, pi/4]. Only the low three bits of `octant` count.
struct OctantRemainder {
  uint32_t octant;
  CompensatedSum<X87Extended> rest;
};

// For 0 < x < 2^30.
[[gnu::always_inline]] inline OctantRemainder SubtractOctants(X87Extended x) {
  constexpr X87Extended kFourOverPi = 0x1.45f306dc9c883p0L;
  // pi/4 in pieces that make the first products with the count exact: three of them below 2^17,
  // five above.
  constexpr X87Extended kThreePieceLimit = 0x1p17L;
  constexpr X87Extended kThreePieces[] = {0x1.921fb54442dp-1L, 0x1.8469898cc518p-49L,
                                          -0x1.fc8f8cbb5bf6cp-98L};
  constexpr X87Extended kFivePieces[] = {0x1.921fb544p-1L, 0x1.0b4611a6p-35L, 0x1.3198a2ep-70L,
                                         0x1.b839a252p-105L, 0x1.27044533e63ap-143L};

  const auto octant = static_cast<int64_t>(x * kFourOverPi);
  if (octant == 0) return {0, {x}};
  const auto count = static_cast<X87Extended>(octant + (octant & 1));
  const auto subtract = [&](const auto& pieces) {
    const X87Extended first = x - count * pieces[0];
    const X87Extended head = Head(first, kSplitAt32);
    CompensatedSum<X87Extended> rest{head, first - head};
    for (size_t i = 1; i < std::size(pieces); ++i) rest.Add(-count * pieces[i]);
    return rest;
  };
  return {static_cast<uint32_t>(octant),
          x < kThreePieceLimit ? subtract(kThreePieces) : subtract(kFivePieces)};
}

// For finite x >= 2^30.
OctantRemainder TrigReductionExtended(X87Extended x);

// For any finite x > 0.
[[gnu::always_inline]] inline OctantRemainder ReduceToOctant(X87Extended x) {
  return x < 0x1p30L ? SubtractOctants(x) : TrigReductionExtended(x);
}

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_EXTENDED_TRIG_REDUCTION_H_
