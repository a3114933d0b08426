#include "sincos/scalar64.h"

#include <bit>
#include <cstdint>

#include "numbers/compensated_sum.h"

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

constexpr double k32OverPi = 0x1.45f306dc9c883p3;
constexpr double kPi32[] = {0x1.921fb544p-4, 0x1.0b4611a6p-38, 0x1.3198a2e037073p-73};
constexpr double kRoundingShifter = 0x1.8p52;

// Taylor coefficients of sine and cosine; they only see |u| <= pi/64.
constexpr double kSine3 = -0x1.5555555555555p-3;
constexpr double kSine5 = 0x1.1111111111111p-7;
constexpr double kSine7 = -0x1.a01a01a01a01ap-13;
constexpr double kSine9 = 0x1.71de3a556c734p-19;
constexpr double kCosine2 = -0.5;
constexpr double kCosine4 = 0x1.5555555555555p-5;
constexpr double kCosine6 = -0x1.6c16c16c16c17p-10;
constexpr double kCosine8 = 0x1.a01a01a01a01ap-16;

constexpr double kFourOverPiFields[] = {
#include "sincos/scalar_trig_reduction.inc"
};

struct Angle {
  double cos_rest;
  double sin_high;
  double sin_low;
  double cos_power;
};
constexpr int kAngles = 64;
constexpr Angle kAngleTable[kAngles] = {
#include "sincos/scalar_trig_angles.inc"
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

// The argument as a multiple of pi/32 and a remainder u + low, |u| <= pi/64, with
// sin u = u + sin_rest and cos u = 1 + cos_rest.
struct Remainder {
  uint32_t index;
  double u;
  double low;
  double sin_rest;
  double cos_rest;

  explicit Remainder(const ReducedArgument& r) {
    const double shifted = r.high * k32OverPi + kRoundingShifter;
    const double count = shifted - kRoundingShifter;
    index = static_cast<uint32_t>(std::bit_cast<uint64_t>(shifted)) + 16 * r.quarter_turns;

    const double first = r.high - count * kPi32[0];
    const double second = count * kPi32[1];
    u = first - second;
    low = r.low + (((first - u) - second) - count * kPi32[2]);

    const double z = u * u;
    sin_rest = u * (z * (((z * kSine9 + kSine7) * z + kSine5) * z + kSine3));
    cos_rest = z * (((z * kCosine8 + kCosine6) * z + kCosine4) * z + kCosine2);
  }

  // sin(a + u + low) = sin a cos(u + low) + cos a sin(u + low) for an angle a of the table. The two
  // leading sums keep their rounding errors.
  double SineFrom(uint32_t angle) const {
    const Angle& a = kAngleTable[angle % kAngles];
    const double cos_a = a.cos_rest + a.cos_power;
    const double power_u = a.cos_power * u;  // exact
    const double rest_u = a.cos_rest * u;
    const double partial = a.sin_high + power_u;
    const double head = rest_u + partial;
    const double partial_error = power_u + (a.sin_high - partial);
    const double head_error = rest_u + (partial - head);
    const double tail = low * (cos_a - u * a.sin_high) + a.sin_low;
    return head +
           (a.sin_high * cos_rest + (cos_a * sin_rest + (head_error + (partial_error + tail))));
  }

  double Sine() const { return SineFrom(index); }
  double Cosine() const { return SineFrom(index + kAngles / 4); }
};

constexpr double kTinyLimit = 0x1p-252;  // below it sin x = x, and the squares would underflow

bool IsFinite(double x) { return __builtin_fabs(x) < __builtin_inf(); }

// Infinity times zero is the processor's own NaN.
double NanFrom(double x) { return x * (x != x ? x : 0.0); }

}  // namespace

double ScalarSin64f(double x) {
  if (!IsFinite(x)) return NanFrom(x);
  if (__builtin_fabs(x) < kTinyLimit) return x;
  return Remainder(Reduce(x)).Sine();
}

SinCos64f ScalarSinCos64f(double x) {
  if (!IsFinite(x)) return {NanFrom(x), NanFrom(x)};
  if (__builtin_fabs(x) < kTinyLimit) return {x, 1.0 - __builtin_fabs(x)};
  const Remainder remainder(Reduce(x));
  return {remainder.Sine(), remainder.Cosine()};
}

Nuv64fc ScalarCis64f(double x) {
  const SinCos64f value = ScalarSinCos64f(x);
  return {value.cos, value.sin};
}

}  // namespace nuvaq
