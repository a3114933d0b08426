// The kernels that compute complex elements eight at once give the bits of the scalar functions.
#include <gtest/gtest.h>
#include <xmmintrin.h>

#include <bit>
#include <cmath>
#include <random>
#include <vector>

#include "complex/complex.h"
#include "nuvaq.h"

namespace nuvaq {
namespace {

// Arguments of moderate and of any size, near and on the unit circle, on the axes, at multiples of
// pi/2, and small integers, whose results may be exact.
std::vector<Nuv64fc> Arguments(size_t count) {
  std::mt19937_64 random(1);
  const auto uniform = [&] { return std::ldexp(static_cast<double>(random() >> 11), -53); };
  const auto power = [&](int range) { return std::ldexp(1, static_cast<int>(random() % range)); };
  const auto any_sign = [&](double x) { return random() & 1 ? -x : x; };
  std::vector<Nuv64fc> arguments(count);
  for (Nuv64fc& z : arguments) {
    const double angle = 7 * uniform();
    switch (random() % 8) {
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
                                     {0x1.d41c87d0b7bc6p-7, 0x1.ee94f132e0f78p-1}});
  return arguments;
}

bool Same(double a, double b) {
  return (std::isnan(a) && std::isnan(b)) ||
         std::bit_cast<uint64_t>(a) == std::bit_cast<uint64_t>(b);
}

struct Function {
  const char* name;
  NuvStatus (*kernel)(const Nuv64fc*, Nuv64fc*, int32_t);
  Nuv64fc (*scalar)(Nuv64fc);
};
constexpr Function kFunctions[] = {
    {"Acos", nuvsAcos_64fc_A53, ComplexAcos},    {"Acosh", nuvsAcosh_64fc_A53, ComplexAcosh},
    {"Asin", nuvsAsin_64fc_A53, ComplexAsin},    {"Asinh", nuvsAsinh_64fc_A53, ComplexAsinh},
    {"Atan", nuvsAtan_64fc_A53, ComplexAtan},    {"Atanh", nuvsAtanh_64fc_A53, ComplexAtanh},
    {"Cos", nuvsCos_64fc_A53, ComplexCos},       {"Cosh", nuvsCosh_64fc_A53, ComplexCosh},
    {"Log10", nuvsLog10_64fc_A53, ComplexLog10}, {"Sin", nuvsSin_64fc_A53, ComplexSin},
    {"Sinh", nuvsSinh_64fc_A53, ComplexSinh},    {"Sqrt", nuvsSqrt_64fc_A53, ComplexSqrt},
    {"Tan", nuvsTan_64fc_A53, ComplexTan},       {"Tanh", nuvsTanh_64fc_A53, ComplexTanh},
};

// `scalar` computes element i.
template <class Scalar>
void ExpectAgreement(const char* name, const std::vector<Nuv64fc>& arguments,
                     const std::vector<Nuv64fc>& results, Scalar scalar) {
  size_t different = 0;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const Nuv64fc expected = scalar(i);
    if (Same(results[i].re, expected.re) && Same(results[i].im, expected.im)) continue;
    if (++different > 3) continue;
    ADD_FAILURE() << std::hexfloat << name << " of (" << arguments[i].re << ", " << arguments[i].im
                  << ") gives (" << results[i].re << ", " << results[i].im
                  << "), the scalar function (" << expected.re << ", " << expected.im << ")";
  }
  EXPECT_EQ(different, 0u) << name;
}

TEST(ComplexVectorMethods, AgreeWithScalarFunctions) {
  const std::vector<Nuv64fc> arguments = Arguments(100'000);
  const auto count = static_cast<int32_t>(arguments.size());
  std::vector<Nuv64fc> results(arguments.size());
  // Their few binary64 steps follow the caller's rounding.
  for (const unsigned rounding : {_MM_ROUND_DOWN, _MM_ROUND_NEAREST}) {
    _MM_SET_ROUNDING_MODE(rounding);
    for (const Function& function : kFunctions) {
      function.kernel(arguments.data(), results.data(), count);
      ExpectAgreement(function.name, arguments, results,
                      [&](size_t i) { return function.scalar(arguments[i]); });
    }
  }

  const std::vector<Nuv64fc> exponents(arguments.rbegin(), arguments.rend());
  nuvsPow_64fc_A53(arguments.data(), exponents.data(), results.data(), count);
  ExpectAgreement("Pow", arguments, results,
                  [&](size_t i) { return ComplexPow(arguments[i], exponents[i]); });
}

}  // namespace
}  // namespace nuvaq
