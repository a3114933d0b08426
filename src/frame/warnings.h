// The warnings of a vector of elements.
#ifndef NUVAQ_FRAME_WARNINGS_H_
#define NUVAQ_FRAME_WARNINGS_H_

#include <cstdint>

#include "numbers/vector.h"
#include "nuvaq.h"

namespace nuvaq {

// Lane masks, one for each warning there is: those that a method never gives cost nothing.
class Warnings {
 public:
  // Gives these lanes a warning, in place of an earlier one.
  NUVAQ_INLINE void Add(NuvStatus code, uint32_t lanes) {
    Keep(~lanes);
    if (code == nuvStatusOverflow) overflow_ |= lanes;
    if (code == nuvStatusUnderflow) underflow_ |= lanes;
    if (code == nuvStatusSingularity) singularity_ |= lanes;
    if (code == nuvStatusDomain) domain_ |= lanes;
  }

  NUVAQ_INLINE uint32_t Lanes() const { return overflow_ | underflow_ | singularity_ | domain_; }

  // Leaves those of these lanes alone.
  NUVAQ_INLINE void Keep(uint32_t lanes) {
    overflow_ &= lanes;
    underflow_ &= lanes;
    singularity_ &= lanes;
    domain_ &= lanes;
  }

  // The last lane's, or `earlier` if there is none. No lane is in two masks: the last one is in the
  // largest.
  NUVAQ_INLINE NuvStatus Last(NuvStatus earlier) const {
    uint32_t largest = 0;
    NuvStatus last = earlier;
    const auto include = [&](uint32_t lanes, NuvStatus code) __attribute__((always_inline)) {
      last = lanes > largest ? code : last;
      largest = lanes > largest ? lanes : largest;
    };
    include(overflow_, nuvStatusOverflow);
    include(underflow_, nuvStatusUnderflow);
    include(singularity_, nuvStatusSingularity);
    include(domain_, nuvStatusDomain);
    return last;
  }
  // Of a lane that has one. It has no other, so a sum will do, and that needs no branches.
  NUVAQ_INLINE NuvStatus Of(int lane) const {
    const auto code = [=](uint32_t lanes, NuvStatus code) {
      return static_cast<NuvStatus>(lanes >> lane & 1) * code;
    };
    return code(overflow_, nuvStatusOverflow) + code(underflow_, nuvStatusUnderflow) +
           code(singularity_, nuvStatusSingularity) + code(domain_, nuvStatusDomain);
  }

 private:
  uint32_t overflow_ = 0;
  uint32_t underflow_ = 0;
  uint32_t singularity_ = 0;
  uint32_t domain_ = 0;
};

}  // namespace nuvaq

#endif  // NUVAQ_FRAME_WARNINGS_H_
