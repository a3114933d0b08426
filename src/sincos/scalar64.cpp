#include "sincos/scalar64.h"

#include <bit>
#include <cstdint>

#include "numbers/compensated_sum.h"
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
#include "sincos/scalar_trig_reduction.inc"
};

// x = quarter_turns * pi/2 + high + low, modulo whole turns.
struct ReducedArgument {
  uint32_t quarter_turns;
  double high;
  double low;
};

ReducedArgument WithSign(ReducedArgument r, bool negative) {
  return negative ? ReducedArgument{0 - r.quarter_turns, -r.high, -r.low} : r;
}

// 2^17 <= x < 2^30: an even multiple of pi/4 is subtracted piece by piece.
ReducedArgument SubtractQuarterPis(double x) {
  const auto octants = static_cast<int64_t>(x * kFourOverPi);
  const int64_t quarter_turns = (octants + 1) / 2;
  const auto count = static_cast<double>(2 * quarter_turns);

  CompensatedSum<double> rest;
  double next, last;
  if (x < kFourPieceLimit) {
    rest.value = x - count * kFourPieces[0];
    rest.Add(-count * kFourPieces[1]);
    next = kFourPieces[2];
    last = kFourPieces[3];
  } else {
    rest.value = x - count * kFivePieces[0];
    rest.Add(-count * kFivePieces[1]);
    rest.Add(-count * kFivePieces[2]);
    rest.Normalize();
    next = kFivePieces[3];
    last = kFivePieces[4];
  }
  rest.Add(-count * next);
  rest.error -= last * count;
  rest.Normalize();
  return {static_cast<uint32_t>(quarter_turns), rest.value, rest.error};
}

// x >= 2^30: x times the bits of 4/pi. Fields too high to leave more than whole turns are never
// touched, those too low to matter neither.
ReducedArgument MultiplyByFourOverPi(double x) {
  constexpr uint64_t kScale = uint64_t{200} << 52;  // the fields carry a factor of 2^200
  constexpr uint64_t kLowBits = (uint64_t{1} << 27) - 1;
  const auto bits = std::bit_cast<uint64_t>(x);
  const auto scaled = std::bit_cast<double>(bits - kScale);
  const auto high = std::bit_cast<double>((bits - kScale) & ~kLowBits);
  const double low = scaled - high;

  const auto steps = static_cast<uint32_t>(bits >> 52) - 1053;  // exponents above that of 2^30
  const double* const field = kFourOverPiFields + steps / 25;

  // Bits of weight 2^11 and more are whole turns: the first terms drop them, to leave room below.
  CompensatedSum<double> sum{low * field[0]};
  sum.Add(high * field[1]);
  const uint64_t below_turns = (uint64_t{1} << (37 - steps % 25)) - 1;
  sum.value -= std::bit_cast<double>(std::bit_cast<uint64_t>(sum.error + sum.value) & ~below_turns);
  sum.Add(low * field[1]);
  sum.Add(high * field[2]);

  // The count can pass 2^31.
  const double estimate = high * field[3] + (low * field[2] + (sum.error + sum.value));
  const auto octants = static_cast<int64_t>(estimate);
  sum.value -= static_cast<double>(octants);
  sum.Normalize();
  sum.value -= static_cast<double>(octants & 1);

  sum.Add(low * field[2]);
  sum.Add(high * field[3]);
  sum.Add(low * field[3]);
  sum.Add(high * field[4]);
  sum.Add(low * field[4]);
  sum.Add(high * field[5]);
  sum.Add(low * field[5] + high * field[6]);
  sum.Add(low * field[6] + high * field[7]);

  const double term = low * field[7] + high * field[8];
  const double total = term + sum.value;
  const double shifted = total * kHeadSplitter;
  const double head = (shifted + total) - shifted;
  const double tail = sum.error + (term + (sum.value - head));

  CompensatedSum<double> angle{kQuarterPiHigh * head,  // exact
                               tail * kQuarterPiHigh + (tail + head) * kQuarterPiLow};
  angle.Normalize();
  return {static_cast<uint32_t>((octants + 1) / 2), angle.value, angle.error};
}

ReducedArgument Reduce(double x) {
  const double magnitude = __builtin_fabs(x);
  if (magnitude < kDirectLimit) return {0, x, 0.0};
  return WithSign(
      magnitude < kFivePieceLimit ? SubtractQuarterPis(magnitude) : MultiplyByFourOverPi(magnitude),
      x < 0);
}

class Steps {
 public:
  explicit Steps(const ReducedArgument& r)
      : remainder_(TrigCore::Reduce(r.high, r.low)),
        index_(static_cast<uint32_t>(std::bit_cast<uint64_t>(remainder_.shifted)) +
               16 * r.quarter_turns) {}

  double Sine() const { return SineFrom(index_); }
  double Cosine() const { return SineFrom(index_ + TrigCore::kAngles / 4); }

 private:
  double SineFrom(uint32_t index) const {
    const auto& [cos_rest, sin_high, sin_low, cos_power] =
        TrigCore::kTable[index % TrigCore::kAngles];
    const auto sine = TrigCore::Sine({cos_rest, sin_high, sin_low, cos_power}, remainder_);
    return sine.value + sine.error;
  }

  TrigCore::Remainder<double> remainder_;
  uint32_t index_;
};

constexpr double kTinyLimit = 0x1p-252;  // below it sin x = x, and the squares would underflow

bool IsFinite(double x) { return __builtin_fabs(x) < __builtin_inf(); }

// Infinity times zero is the processor's own NaN.
double NanFrom(double x) { return x * (x != x ? x : 0.0); }

}  // namespace

double ScalarSin64f(double x) {
  if (!IsFinite(x)) return NanFrom(x);
  if (__builtin_fabs(x) < kTinyLimit) return x;
  return Steps(Reduce(x)).Sine();
}

SinCos64f ScalarSinCos64f(double x) {
  if (!IsFinite(x)) return {NanFrom(x), NanFrom(x)};
  if (__builtin_fabs(x) < kTinyLimit) return {x, 1.0 - __builtin_fabs(x)};
  const Steps steps(Reduce(x));
  return {steps.Sine(), steps.Cosine()};
}

Nuv64fc ScalarCis64f(double x) {
  const SinCos64f value = ScalarSinCos64f(x);
  return {value.cos, value.sin};
}

}  // namespace nuvaq
