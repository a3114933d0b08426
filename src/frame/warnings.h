// The warnings of a vector of elements.
#ifndef NUVAQ_FRAME_WARNINGS_H_
#define NUVAQ_FRAME_WARNINGS_H_

#include <immintrin.h>

#include <bit>
#include <cstdint>

#include "nuvaq.h"

namespace nuvaq {

class Warnings {
 public:
  // Gives these lanes a warning, in place of an earlier one.
  void Add(NuvStatus code, uint32_t lanes) {
    lanes_ |= lanes;
    codes_ = _mm_mask_mov_epi8(codes_, static_cast<__mmask16>(lanes),
                               _mm_set1_epi8(static_cast<char>(code)));
  }

  uint32_t Lanes() const { return lanes_; }

  // Leaves those of these lanes alone.
  void Keep(uint32_t lanes) { lanes_ &= lanes; }

  NuvStatus Of(int lane) const {
    alignas(16) int8_t code[16];
    _mm_store_si128(reinterpret_cast<__m128i*>(code), codes_);
    return code[lane];
  }
  // There must be one.
  NuvStatus Last() const { return Of(31 - std::countl_zero(lanes_)); }

 private:
  uint32_t lanes_ = 0;
  __m128i codes_ = _mm_setzero_si128();
};

}  // namespace nuvaq

#endif  // NUVAQ_FRAME_WARNINGS_H_
