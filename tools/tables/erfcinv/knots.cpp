// erfcinv(y) and exp(erfcinv(y)^2) at the knots y = 2^-53, 2^-53 (1 + 1/128), ... 1/2, and then,
// with the same z falling from 1/2 to 2^-53, y = 1 - z, where erfcinv(y) = erfinv(z).
//
// The first word holds erfcinv(y) rounded to 59 bits. Its top six bits are the value's last ones,
// the others the bit pattern of the value without them, less that of 1.75 * 2^-54. The second word
// is exp(erfcinv(y)^2); its sign bit tells that the binary64 number nearest to erfcinv(y) is the
// one above the value without its last bits.
#include <bit>
#include <cmath>

#include "erfcinv/inverse_erf.h"

namespace {

using exact::Short;

constexpr int kPerBinade = 128, kBinades = 52, kHalf = kBinades * kPerBinade;

void Print(const Short& t) {
  const int exponent = std::ilogb(exact::ToDouble(t));
  const Short last = ldexp(Short(1), exponent - 58);
  const auto digits = static_cast<uint64_t>(rint(t / last));
  const double high = std::ldexp(static_cast<double>(digits >> 6), exponent - 52);
  const uint64_t value = (std::bit_cast<uint64_t>(high) - 0x3c9c000000000000) | digits << 58;
  const uint64_t above = exact::ToDouble(t) > high;
  const uint64_t slope = std::bit_cast<uint64_t>(exact::ToDouble(exp(t * t))) | above << 63;
  std::printf("{0x%016lx, 0x%016lx},\n", value, slope);
}

}  // namespace

int main() {
  const auto z = [](int i) {
    return ldexp(1 + Short(i % kPerBinade) / kPerBinade, i / kPerBinade - kBinades - 1);
  };
  Short t = 5.8635847487551676;
  for (int i = 0; i <= kHalf; ++i) Print(t = exact::ErfcInv(z(i), t));
  for (int i = kHalf - 1; i >= 0; --i) Print(t = exact::ErfInv(z(i), t * z(i) / z(i + 1)));
}
