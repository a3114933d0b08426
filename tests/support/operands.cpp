/*
 * Fills a buffer with floating-point parts composed as bit patterns from a seeded generator, so
 * the same arguments give the same bytes again. Moderate values prevail, mixed with special
 * values, small multiples of 1/8 and raw random bits.
 */
#include "tests/support/operands.h"

#include <bit>
#include <cstring>
#include <iterator>
#include <random>

namespace nuvaq {
namespace {

// Derives patterns from the field widths: with 23 and 8, One() is 127 << 23 = 0x3f800000,
// Infinity() is 255 << 23 = 0x7f800000, and Sign() is bit 31.
struct Format {
  int fraction_bits;
  int exponent_bits;
  uint64_t Sign() const { return uint64_t{1} << (fraction_bits + exponent_bits); }
  uint64_t One() const { return ((uint64_t{1} << (exponent_bits - 1)) - 1) << fraction_bits; }
  uint64_t Infinity() const { return ((uint64_t{1} << exponent_bits) - 1) << fraction_bits; }
};

}  // namespace

std::vector<char> MakeOperands(size_t parts, size_t part_bytes, uint64_t seed) {
  const Format format = part_bytes == 4 ? Format{23, 8} : Format{52, 11};
  const uint64_t quiet = uint64_t{1} << (format.fraction_bits - 1);
  const uint64_t smallest_normal = uint64_t{1} << format.fraction_bits;
  // Neighbours of each boundary are one bit pattern away. Infinity() + 1 is a signalling NaN, its
  // quiet bit being clear; the last entry is a quiet NaN with payload 5.
  const uint64_t special[] = {0,
                              1,
                              smallest_normal - 1,
                              smallest_normal,
                              format.One(),
                              format.One() - 1,
                              format.One() + 1,
                              format.Infinity() - 1,
                              format.Infinity(),
                              format.Infinity() + 1,
                              format.Infinity() + quiet + 5};

  std::mt19937_64 random(seed);
  std::vector<char> operands(parts * part_bytes);
  for (size_t i = 0; i < parts; ++i) {
    // Of nine choices, 0 takes a special value, 1 to 5 a moderate one, 6 an eighth; 7 and 8 keep
    // the raw bits.
    const uint64_t choice = random() % 9, any = random();
    uint64_t bits = any;
    if (choice == 0) {
      bits = special[any % std::size(special)] | (any >> 32 & 1 ? format.Sign() : 0);
    } else if (choice < 6) {  // 2^-8 to 2^8
      const uint64_t scale = (any >> 59) % 17;
      // Keeps the random sign and fraction and sets the exponent. For scale 0, scale - 8 wraps
      // around, but the unsigned sum wraps back: in binary32 it is (127 - 8) << 23, or 2^-8.
      bits = (any & (format.Sign() | (smallest_normal - 1))) |
             (format.One() + ((scale - 8) << format.fraction_bits));
    } else if (choice == 6) {  // eighths from -16 to 16: where many methods change their ways
      // The remainder runs from 0 to 256, so the ends are -128 / 8 = -16 and 128 / 8 = 16, and
      // each step is exact in float.
      const float eighths = static_cast<float>(static_cast<int>(any % 257) - 128) / 8;
      bits = part_bytes == 4 ? std::bit_cast<uint32_t>(eighths)
                             : std::bit_cast<uint64_t>(double{eighths});
    }
    std::memcpy(&operands[i * part_bytes], &bits, part_bytes);
  }
  return operands;
}

}  // namespace nuvaq
