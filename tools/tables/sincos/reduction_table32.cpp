// Row e serves binary32 arguments with the biased exponent e: the 96 bits of 2^(e - 54) / (2 pi) before
// the point, most significant word first. They are those bits of 1 / (2 pi) that decide the fraction of
// a turn.
#include <boost/multiprecision/cpp_int.hpp>

#include "exact.h"

int main() {
  using Integer = boost::multiprecision::cpp_int;
  for (int e = 0; e < 256; ++e) {
    const exact::Real value = ldexp(1 / (2 * exact::Pi()), e - 54);
    const Integer bits = Integer(floor(value)) & ((Integer(1) << 96) - 1);
    const auto word = [&](int k) { return static_cast<unsigned>((bits >> 32 * k) & 0xffffffff); };
    std::printf("{0x%08x, 0x%08x, 0x%08x},\n", word(2), word(1), word(0));
  }
}
