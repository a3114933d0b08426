#include "numbers/seeded_sqrt.h"

#include "numbers/binary64.h"
#include "numbers/rsqrt_seed_table.h"

namespace nuvaq {

template <class Form>
F64x8 SeededSqrt64f(F64x8 high, F64x8 low) {
  // high + low = m * 4^k with m in [1, 4). The exponents of the sum and of m are odd together.
  constexpr uint64_t kExponentOfTwo = uint64_t{1} << 52, kEven = 0x7fe0000000000000;
  const U64x8 sum = Bits(high + low);
  const U64x8 twice_k = ((sum + kExponentOfTwo) & kEven) - 0x4000000000000000;  // as an exponent
  const F64x8 m = AsFloat(sum - twice_k);
  const F64x8 k = FromSigned(ShiftRightSigned(twice_k, 53));

  // Each step doubles the number of right digits in both.
  const U64x8 parity_and_leading_bits = (Bits(m) >> 44 & 0x1ff) ^ 0x100;
  const F64x8 seed = Gather(kRsqrtSeedTable, parity_and_leading_bits);
  F64x8 half_inverse = 0.5 * seed;
  F64x8 root = seed * m;
  for (int step = 0; step < 3; ++step) {
    const F64x8 rest = Form::Fnma(root, half_inverse, 0.5);
    half_inverse = Form::Fma(half_inverse, rest, half_inverse);
    root = Form::Fma(root, rest, root);
  }

  const F64x8 scale = AsFloat(Bits(F64x8(1.0)) - twice_k);
  const Halves<F64x8> r(root);
  F64x8 rest = Form::Fnma(r.high, r.high, high * scale);
  rest = Form::Fnma(r.high + r.high, r.low, rest);
  rest = Form::Fnma(r.low, r.low, rest);
  rest = Form::Fma(low, scale, rest);
  return TimesPowerOfTwo(Form::Fma(half_inverse, rest, root), k);
}

template F64x8 SeededSqrt64f<Unfused>(F64x8 high, F64x8 low);
template F64x8 SeededSqrt64f<Fused>(F64x8 high, F64x8 low);

}  // namespace nuvaq
