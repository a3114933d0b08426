// The kernels that compute complex elements eight at once give the bits of the scalar functions.
#include <gtest/gtest.h>
#include <xmmintrin.h>

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstring>
#include <iterator>
#include <random>
#include <vector>

#include "complex/scalar/complex.h"
#include "nuvaq.h"

namespace nuvaq {
namespace {

// Arguments of moderate and of any size, near and on the unit circle, on the axes, at multiples of
// pi/2, with a part that is a large angle, small integers, whose results may be exact, and binary32
// numbers so small that results are next to them. Then one part of any size and next to nothing
// beside the other one, which may be next to 1.
std::vector<Nuv64fc> Arguments(size_t count) {
  std::mt19937_64 random(1);
  const auto uniform = [&] { return std::ldexp(static_cast<double>(random() >> 11), -53); };
  const auto power = [&](int range) { return std::ldexp(1, static_cast<int>(random() % range)); };
  const auto any_sign = [&](double x) { return random() & 1 ? -x : x; };
  std::vector<Nuv64fc> arguments(count);
  for (Nuv64fc& z : arguments) {
    const double angle = 7 * uniform();
    switch (random() % 12) {
      case 0:
        z = {std::cos(angle), std::sin(angle)};
        break;
      case 1: {
        const double modulus = 1 + any_sign(uniform() / power(50));
        z = {modulus * std::cos(angle), modulus * std::sin(angle)};
        break;
      }
      case 2:
        z = {any_sign(0), any_sign(uniform() * power(20))};
        break;
      case 3:
        z = {any_sign(uniform() * power(20)), any_sign(0)};
        break;
      case 4:
        z = {std::floor(20 * uniform()) - 10, std::floor(20 * uniform()) - 10};
        break;
      case 5:
        z = {std::bit_cast<double>(random()), std::bit_cast<double>(random())};
        break;
      case 6: {
        const double quarter_turns = std::floor(power(34) * uniform()) * 0x1.921fb54442d18p+0;
        z = {any_sign(quarter_turns), any_sign(quarter_turns)};
        break;
      }
      case 7: {
        // Powers on the unit circle have moderate results up to 2^52.
        const double large = any_sign(0x1p30 * (1 + uniform()) * power(random() & 1 ? 22 : 994));
        const double moderate = any_sign(20 * uniform());
        z = random() & 1 ? Nuv64fc{large, moderate} : Nuv64fc{moderate, large};
        break;
      }
      case 8: {
        const auto small = [&] {
          return any_sign(static_cast<float>(0x1p-27 * (1 + uniform()) * power(4)));
        };
        z = {small(), small()};
        break;
      }
      case 9:
      case 10: {
        const double moderate =
            any_sign(random() & 1 ? 1 + any_sign(uniform() / power(60)) : 3 * uniform());
        const double any = std::bit_cast<double>(random());
        z = random() & 1 ? Nuv64fc{any, moderate} : Nuv64fc{moderate, any};
        break;
      }
      default:
        z = {any_sign(uniform() * power(20) / 1024), any_sign(uniform() * power(20) / 1024)};
    }
  }
  // Where a low part once got lost, where the scalar functions' own roundings show, and where
  // |1 + z|^2 is so near to 1.03 |1 - z|^2 that they decide the method.
  arguments.insert(arguments.end(), {{-0x1.a4bcc7494cdc5p-27, 0x1.e78c0836d15d3p-27},
                                     {0x1.000076ffa7e66p+0, -0x1.031d94733abb4p-41},
                                     {0x1.5f7e155b17339p+4, 0x1.8edc2fc7d5fdbp+5},
                                     {-0x1.a65cd950e9cf9p+5, 0x1.6998c64211e3p+5},
                                     {0x1.e61d30079202cp-1, 0x1.6809e107d73cep+3},
                                     {0x1.d41c87d0b7bc6p-7, 0x1.ee94f132e0f78p-1},
                                     {0x1.699fdb55f47f9p-1, 0x1.55046c0c2de0cp-1},
                                     {0x1.2425bb11432e8p+0, 0x1.bd4e9b3a77e5p-3}});
  return arguments;
}

// By their bits: subnormal numbers may count as zeros here.
template <class Part>
bool Same(Part a, Part b) {
  return (std::isnan(a) && std::isnan(b)) || std::memcmp(&a, &b, sizeof a) == 0;
}

Nuv32fc Narrow(Nuv64fc z) { return {static_cast<float>(z.re), static_cast<float>(z.im)}; }
Nuv64fc Widen(Nuv32fc z) { return {z.re, z.im}; }

template <class Element>
using Kernel = NuvStatus (*)(const Element*, Element*, int32_t);
struct Function {
  const char* name;
  Nuv64fc (*scalar)(Nuv64fc);
  Kernel<Nuv64fc> kernel64;
  Kernel<Nuv32fc> kernel32 = nullptr;
};
#define NUVAQ_FUNCTION(name) {#name, Complex##name, nuvs##name##_64fc_A53, nuvs##name##_32fc_A24}
constexpr Function kFunctions[] = {
    NUVAQ_FUNCTION(Acos),  NUVAQ_FUNCTION(Acosh), NUVAQ_FUNCTION(Asin),
    NUVAQ_FUNCTION(Asinh), NUVAQ_FUNCTION(Atan),  NUVAQ_FUNCTION(Atanh),
    NUVAQ_FUNCTION(Cos),   NUVAQ_FUNCTION(Cosh),  NUVAQ_FUNCTION(Log10),
    NUVAQ_FUNCTION(Sin),   NUVAQ_FUNCTION(Sinh),  {"Sqrt", ComplexSqrt, nuvsSqrt_64fc_A53},
    NUVAQ_FUNCTION(Tan),   NUVAQ_FUNCTION(Tanh),
};

// `scalar` computes element i.
template <class Element, class Scalar>
void ExpectAgreement(const char* name, const std::vector<Element>& arguments,
                     const std::vector<Element>& results, Scalar scalar) {
  size_t different = 0;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const Element expected = scalar(i);
    if (Same(results[i].re, expected.re) && Same(results[i].im, expected.im)) continue;
    if (++different > 3) continue;
    ADD_FAILURE() << std::hexfloat << name << " of (" << arguments[i].re << ", " << arguments[i].im
                  << ") gives (" << results[i].re << ", " << results[i].im
                  << "), the scalar function (" << expected.re << ", " << expected.im << ")";
  }
  EXPECT_EQ(different, 0u) << name;
}

constexpr unsigned kSubnormalsAreZeros = _MM_FLUSH_ZERO_ON | 0x40;

TEST(ComplexVectorMethods, AgreeWithScalarFunctions) {
  const std::vector<Nuv64fc> arguments = Arguments(100'000);
  const std::vector<Nuv64fc> exponents(arguments.rbegin(), arguments.rend());
  std::vector<Nuv64fc> results(arguments.size());
  std::vector<Nuv32fc> arguments32, exponents32, results32(arguments.size());
  std::ranges::transform(arguments, std::back_inserter(arguments32), Narrow);
  std::ranges::transform(exponents, std::back_inserter(exponents32), Narrow);
  const auto count = static_cast<int32_t>(arguments.size());

  // Their few binary64 steps and the conversions follow the caller's settings.
  const unsigned usual = _mm_getcsr();
  for (const unsigned setting : {unsigned{_MM_ROUND_DOWN}, kSubnormalsAreZeros, 0u}) {
    _mm_setcsr(usual | setting);
    for (const Function& function : kFunctions) {
      function.kernel64(arguments.data(), results.data(), count);
      ExpectAgreement(function.name, arguments, results,
                      [&](size_t i) { return function.scalar(arguments[i]); });
      if (function.kernel32 == nullptr) continue;
      function.kernel32(arguments32.data(), results32.data(), count);
      ExpectAgreement(function.name, arguments32, results32,
                      [&](size_t i) { return Narrow(function.scalar(Widen(arguments32[i]))); });
    }

    nuvsPow_64fc_A53(arguments.data(), exponents.data(), results.data(), count);
    ExpectAgreement("Pow", arguments, results,
                    [&](size_t i) { return ComplexPow(arguments[i], exponents[i]); });
    nuvsPow_32fc_A24(arguments32.data(), exponents32.data(), results32.data(), count);
    ExpectAgreement("Pow", arguments32, results32, [&](size_t i) {
      return Narrow(ComplexPow(Widen(arguments32[i]), Widen(exponents32[i])));
    });
  }
}

}  // namespace
}  // namespace nuvaq
