/*
 * Computes e^x where the fast methods give up, so that subnormal results and those close to
 * overflow come out right. The plain binary32 method uses a polynomial; the more accurate one
 * widens to binary64 and, like the binary64 method, takes 2^(n/64) from a table through
 * TableExp64f. All of them scale by a power of two after the sum is formed. ExpLargeArg replaces
 * the lanes beyond the infinite and zero ends, so nothing here tests for them.
 */
#include "exp/large_argument.h"

#include "numbers/constants.h"
#include "numbers/exp2_steps.h"
#include "numbers/exp_core.h"
#include "numbers/table_rows.h"

namespace nuvaq {
namespace {

// e^x = 2^floor(exponent) (step + rest), |rest| < step / 64.
struct TableExp64f {
  F64x8 step;
  F64x8 rest;
  F64x8 exponent;

  explicit NUVAQ_INLINE TableExp64f(F64x8 x) {
    const auto [shifted, n, r] = ExpCore::Reduce(x);
    const auto [value, lacking] = TablePairs(&Exp2Table64f[0].value, Bits(shifted) & 63);
    step = value;
    rest = value * ((r + ExpCore::Tail(r)) + lacking);
    // The fraction of n / 64 stays in, because TimesPowerOfTwo takes the floor: n = -1 picks row
    // 63 and gives -1/64, which scales by 2^-1.
    exponent = n * 0x1p-6;
  }
};

}  // namespace

F32x16 ExpNearEnds32f(F32x16 x) {
  const F32x16 n = (x * Ln2<F32x16>::kInverse + kToInteger32) - kToInteger32;
  const F32x16 r = (x - n * kLn2Head32) - n * kLn2Tail32;

  // e^r but for 2^-22.
  F32x16 p = 0x1.12a1dep-7f * r + 0x1.57636cp-5f;
  p = p * r + 0x1.55538cp-3f;
  p = p * r + 0x1.fffd0ap-2f;
  p = p * r + 0x1.000002p+0f;
  p = p * r + 0x1.000002p+0f;
  return TimesPowerOfTwo(p, n);
}

F32x16 ExpNearEndsHigh32f(F32x16 x) {
  const auto exp = [](F64x8 part) {
    const TableExp64f e(part);
    return TimesPowerOfTwo(e.step + e.rest, e.exponent);
  };
  const F64x16 wide = Widen(x);
  return Narrow({exp(wide.low), exp(wide.high)});
}

F64x8 ExpNearEnds64f(F64x8 x) {
  const TableExp64f e(x);
  const F64x8 sum = e.step + e.rest;

  // A subnormal result keeps the sum's leading bits alone; the others are added to what the sum
  // lost before they are rounded.
  const F64x8 lost = e.rest + (e.step - sum);
  const F64x8 shifted = sum * 0x1.8p32;
  // This leaves about 21 bits, down to 2^-20 for a sum in [1, 2). At exponent -1032 they reach
  // 2^-1052, still above the smallest subnormal 2^-1074, so scaling them is exact.
  const F64x8 leading = (sum + shifted) - shifted;
  const F64x8 subnormal =
      TimesPowerOfTwo(leading, e.exponent) + TimesPowerOfTwo(lost + (sum - leading), e.exponent);

  // Below exponent -1032 at most 42 bits of the result remain, and the sum's own rounding hardly
  // counts.
  const Lanes8 careful = (x < ExpEnds<F64x8>::kSubnormal) & (-1032.0 <= e.exponent);
  return Select(careful, subnormal, TimesPowerOfTwo(sum, e.exponent));
}

}  // namespace nuvaq
