#include "sincos/any_argument64.h"

#include "numbers/compensated_sum.h"
#include "numbers/constants.h"
#include "numbers/number_class.h"
#include "numbers/table_rows.h"
#include "numbers/trig_core.h"

namespace nuvaq {
namespace {

// Below 2^17 one reduction by pi/32 is enough. From there on pi/4 is taken out first: pieces of
// pi/4 with few bits make the products with the count exact.
constexpr double kDirectLimit = 0x1p17;
constexpr double kFourPieceLimit = 0x1p23;
constexpr double kFivePieceLimit = 0x1p30;

constexpr double kFourOverPi = 0x1.45f306dc9c883p0;

constexpr double kFourPieces[] = {0x1.921fb54p-1, 0x1.10b4612p-31, -0x1.676733cp-61,
                                  0x1.1701b839a252p-89};
constexpr double kFivePieces[] = {0x1.921fap-1, 0x1.54443p-21, -0x1.73dcap-44, -0x1.3b39ap-64,
                                  0x1.45c06e0e68948p-87};

// pi/4 for the remainder of the largest arguments; 23 bits and the rest.
constexpr double kQuarterPiHigh = 0x1.921fb4p-1;
constexpr double kQuarterPiLow = 0x1.4442d18469899p-25;
constexpr double kHeadSplitter = 0x1.8p26;  // keeps 26 bits

constexpr double kFourOverPiFields[] = {
#include "sincos/four_over_pi64.inc"
};

// x = quarter_turns * pi/2 + high + low, modulo whole turns.
struct ReducedArgument {
  F64x8 quarter_turns;
  F64x8 high;
  F64x8 low;
};

NUVAQ_INLINE ReducedArgument Select(Lanes8 lanes, const ReducedArgument& yes,
                                    const ReducedArgument& no) {
  return {Select(lanes, yes.quarter_turns, no.quarter_turns), Select(lanes, yes.high, no.high),
          Select(lanes, yes.low, no.low)};
}

// The nearest whole number of quarter turns.
NUVAQ_INLINE F64x8 QuarterTurns(F64x8 octants) {
  return RoundToIntegral<kTowardZero>((octants + 1.0) * 0.5);
}

// 2^17 <= x < 2^30: an even multiple of pi/4 is subtracted piece by piece.
template <int kPieces>
NUVAQ_INLINE ReducedArgument SubtractQuarterPis(F64x8 x, const double (&pieces)[kPieces]) {
  const F64x8 quarter_turns = QuarterTurns(RoundToIntegral<kTowardZero>(x * kFourOverPi));
  const F64x8 count = quarter_turns + quarter_turns;

  CompensatedSum<F64x8> rest{x - count * pieces[0]};
  rest.Add(-count * pieces[1]);
  if constexpr (kPieces == 5) {
    rest.Add(-count * pieces[2]);
    rest.Normalize();
  }
  rest.Add(-count * pieces[kPieces - 2]);
  rest.error = rest.error - count * pieces[kPieces - 1];
  rest.Normalize();
  return {quarter_turns, rest.value, rest.error};
}

// x >= 2^30: x times the bits of 4/pi. Fields too high to leave more than whole turns are never
// touched, those too low to matter neither.
ReducedArgument MultiplyByFourOverPi(F64x8 x) {
  constexpr uint64_t kScale = uint64_t{200} << 52;  // the fields carry a factor of 2^200
  constexpr uint64_t kLowBits = (uint64_t{1} << 27) - 1;
  const U64x8 bits = Bits(x) - kScale;
  const F64x8 high = AsFloat(bits & ~kLowBits);
  const F64x8 low = AsFloat(bits) - high;

  const U64x8 steps = (Bits(x) >> 52) - 1053;                     // exponents above that of 2^30
  const U64x8 first = MulLow32(steps, 5243) >> 17;                // steps / 25
  const U64x8 dropped = U64x8(37) + MulLow32(first, 25) - steps;  // 37 - steps % 25
  const auto field = [&](int k) { return Gather(kFourOverPiFields + k, first); };
  const F64x8 field1 = field(1), field2 = field(2), field3 = field(3);

  // Bits of weight 2^11 and more are whole turns: the first terms drop them, to leave room below.
  CompensatedSum<F64x8> sum{low * field(0)};
  sum.Add(high * field1);
  sum.value = sum.value - AsFloat((Bits(sum.error + sum.value) >> dropped) << dropped);
  sum.Add(low * field1);
  sum.Add(high * field2);

  const F64x8 estimate = high * field3 + (low * field2 + (sum.error + sum.value));
  const F64x8 octants = RoundToIntegral<kTowardZero>(estimate);
  sum.value = sum.value - octants;
  sum.Normalize();
  sum.value = sum.value - (octants - 2.0 * RoundToIntegral<kDown>(octants * 0.5));

  const F64x8 field4 = field(4), field5 = field(5), field6 = field(6), field7 = field(7);
  sum.Add(low * field2);
  sum.Add(high * field3);
  sum.Add(low * field3);
  sum.Add(high * field4);
  sum.Add(low * field4);
  sum.Add(high * field5);
  sum.Add(low * field5 + high * field6);
  sum.Add(low * field6 + high * field7);

  const F64x8 term = low * field7 + high * field(8);
  const F64x8 total = term + sum.value;
  const F64x8 shifted = total * kHeadSplitter;
  const F64x8 head = (shifted + total) - shifted;
  const F64x8 tail = sum.error + (term + (sum.value - head));

  CompensatedSum<F64x8> angle{kQuarterPiHigh * head,  // exact
                              tail * kQuarterPiHigh + (tail + head) * kQuarterPiLow};
  angle.Normalize();
  return {QuarterTurns(octants), angle.value, angle.error};
}

ReducedArgument Reduce(F64x8 x) {
  const F64x8 a = Abs(x);
  const Lanes8 direct = a < kDirectLimit, far = kFivePieceLimit <= a;
  const Lanes8 near = ~direct & (a < kFourPieceLimit);
  ReducedArgument r = {0.0, a, 0.0};
  if (static_cast<Lanes8>(~(direct | near | far)) != 0) {
    r = Select(direct, r, SubtractQuarterPis(a, kFivePieces));
  }
  if (near != 0) r = Select(near, SubtractQuarterPis(a, kFourPieces), r);
  if (far != 0) r = Select(far, MultiplyByFourOverPi(Select(far, a, kFivePieceLimit)), r);
  return {FlipSign(r.quarter_turns, x), FlipSign(r.high, x), FlipSign(r.low, x)};
}

class Steps {
 public:
  explicit Steps(const ReducedArgument& r)
      : remainder_(TrigCore::Reduce(r.high, r.low)),
        index_(Bits(remainder_.shifted) + (Bits(r.quarter_turns + kToInteger64) << 4)) {}

  F64x8 Sine() const { return SineFrom(index_); }
  F64x8 Cosine() const { return SineFrom(index_ + TrigCore::kAngles / 4); }

 private:
  F64x8 SineFrom(U64x8 index) const {
    const auto [cos_rest, sin_high, sin_low, cos_power] =
        TableRows(TrigCore::kTable, index & (TrigCore::kAngles - 1));
    const auto sine = TrigCore::Sine<F64x8>({cos_rest, sin_high, sin_low, cos_power}, remainder_);
    return sine.value + sine.error;
  }

  TrigCore::Remainder<F64x8> remainder_;
  U64x8 index_;
};

// Below it sin x = x, and the squares would underflow.
Lanes8 IsTiny(F64x8 x) { return Abs(x) < 0x1p-252; }

// Infinity times zero is the processor's own NaN.
F64x8 OrNan(F64x8 x, F64x8 y) { return Select(NotFinite(x), x * 0.0, y); }

F64x8 Sine(F64x8 x, const Steps& steps) { return OrNan(x, Select(IsTiny(x), x, steps.Sine())); }

}  // namespace

F64x8 SinOfAny64f(F64x8 x) { return Sine(x, Steps(Reduce(x))); }

Two<F64x8> SinCosOfAny64f(F64x8 x) {
  const Steps steps(Reduce(x));
  return {Sine(x, steps), OrNan(x, Select(IsTiny(x), 1.0 - Abs(x), steps.Cosine()))};
}

SinCos64f ScalarSinCos64f(double x) {
  if (IsNonzeroFinite(x)) SignalInexact();
  const auto [sine, cosine] = SinCosOfAny64f(x);
  return {_mm512_cvtsd_f64(sine.v), _mm512_cvtsd_f64(cosine.v)};
}

}  // namespace nuvaq
