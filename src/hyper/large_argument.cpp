/*
 * Computes e^a / 2 from a two-part table of 2^(j/64) and a short series in r; the binary32 form
 * widens to binary64 and narrows the two halves back.
 */
#include "hyper/large_argument.h"

#include "hyper/exp2_parts64.h"
#include "numbers/exp_core.h"
#include "numbers/table_rows.h"

namespace nuvaq {

F64x8 HalfExp(F64x8 a) {
  const auto [shifted, n, r] = ExpCore::Reduce(a);
  const auto [value, rest] = TablePairs(&Exp2Parts64f.row[0].value, Bits(shifted) & 63);
  const F64x8 y = value + (value * (r + ExpCore::Tail(r)) + rest);
  // n / 64 - 1 still holds j/64, which the table value has already, so only its floor may count: n
  // = 130 gives 2^1 times entry 2.
  return TimesPowerOfTwo(y, n * 0x1p-6 - 1.0);
}

F32x16 HalfExp(F32x16 a) {
  const F64x16 wide = Widen(a);
  return Narrow({HalfExp(wide.low), HalfExp(wide.high)});
}

}  // namespace nuvaq
