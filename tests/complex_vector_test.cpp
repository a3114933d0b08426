// The kernels that compute complex elements eight at once give the bits of the scalar functions,
// and report the overflows of those.
#include <gtest/gtest.h>
#include <xmmintrin.h>

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstring>
#include <iterator>
#include <random>
#include <string>
#include <type_traits>
#include <vector>

#include "complex/scalar/complex.h"
#include "numbers/number_class.h"
#include "nuvaq.h"
#include "tests/support/recording_hook.h"

namespace nuvaq {
namespace {

// Arguments of moderate and of any size, near and on the unit circle, on the axes, at multiples of
// pi/2, with a part that is a large angle, small integers, whose results may be exact, and binary32
// numbers so small that results are next to them. Then one part of any size and next to nothing
// beside the other one, which may be next to 1; and parts of every class, NaNs of any bits too.
std::vector<Nuv64fc> Arguments(size_t count) {
  std::mt19937_64 random(1);
  const auto uniform = [&] { return std::ldexp(static_cast<double>(random() >> 11), -53); };
  const auto power = [&](int range) { return std::ldexp(1, static_cast<int>(random() % range)); };
  const auto any_sign = [&](double x) { return random() & 1 ? -x : x; };
  std::vector<Nuv64fc> arguments(count);
  for (Nuv64fc& z : arguments) {
    const double angle = 7 * uniform();
    switch (random() % 13) {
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
      case 11: {
        const auto part = [&] {
          const double subnormal = std::bit_cast<double>(random() >> 12);
          const double nan = std::bit_cast<double>(random() | 0x7ff0000000000000);
          const double parts[] = {0, subnormal, 1, 3 * uniform(), 2048, HUGE_VAL, nan};
          return any_sign(parts[random() % std::size(parts)]);
        };
        z = {part(), part()};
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

Nuv32fc Narrow(Nuv64fc z) { return {static_cast<float>(z.re), static_cast<float>(z.im)}; }
Nuv64fc Widen(Nuv32fc z) { return {z.re, z.im}; }

template <class Element>
using Kernel = NuvStatus (*)(const Element*, Element*, int32_t);
struct Function {
  const char* name;
  NuvStatus overflow;  // what it reports for one
  Nuv64fc (*scalar)(Nuv64fc);
  Kernel<Nuv64fc> kernel64;
  Kernel<Nuv32fc> kernel32 = nullptr;
};
#define NUVAQ_FUNCTION(name, overflow) \
  {#name, overflow, Complex##name, nuvs##name##_64fc_A53, nuvs##name##_32fc_A24}
constexpr Function kFunctions[] = {
    NUVAQ_FUNCTION(Acos, nuvStatusOk),       NUVAQ_FUNCTION(Acosh, nuvStatusOk),
    NUVAQ_FUNCTION(Asin, nuvStatusOk),       NUVAQ_FUNCTION(Asinh, nuvStatusOk),
    NUVAQ_FUNCTION(Atan, nuvStatusOk),       NUVAQ_FUNCTION(Atanh, nuvStatusOk),
    NUVAQ_FUNCTION(Cos, nuvStatusOverflow),  NUVAQ_FUNCTION(Cosh, nuvStatusOverflow),
    NUVAQ_FUNCTION(Log10, nuvStatusOk),      NUVAQ_FUNCTION(Sin, nuvStatusOverflow),
    NUVAQ_FUNCTION(Sinh, nuvStatusOverflow), {"Sqrt", nuvStatusOk, ComplexSqrt, nuvsSqrt_64fc_A53},
    NUVAQ_FUNCTION(Tan, nuvStatusOk),        NUVAQ_FUNCTION(Tanh, nuvStatusOk),
};

template <class Element>
std::string BitsOf(Element z) {
  using Bits = std::conditional_t<sizeof z.re == 4, uint32_t, uint64_t>;
  return (testing::Message() << std::hex << "(" << std::bit_cast<Bits>(z.re) << ", "
                             << std::bit_cast<Bits>(z.im) << ")")
      .GetString();
}

// Every bit of every result, and the warning of each element. `overflow` is the one for an infinite
// part from operands whose parts are finite and not zero.
template <class Element, class... Operands>
void ExpectAgreement(const char* name, NuvStatus overflow, auto scalar, auto kernel,
                     const std::vector<Element>& first, const Operands&... others) {
  std::vector<Element> results(first.size());
  g_reports.clear();
  const NuvStatus status =
      kernel(first.data(), others.data()..., results.data(), static_cast<int32_t>(first.size()));
  std::vector<NuvStatus> warnings(first.size(), nuvStatusOk);
  for (const Report& report : g_reports) warnings[report.index] = report.code;

  const auto is_ordinary = [](Element z) { return IsNonzeroFinite(z.re) && IsNonzeroFinite(z.im); };
  NuvStatus expected_status = nuvStatusOk;
  size_t different = 0;
  for (size_t i = 0; i < first.size(); ++i) {
    Element expected;
    if constexpr (std::is_same_v<Element, Nuv32fc>) {
      expected = Narrow(scalar(Widen(first[i]), Widen(others[i])...));
    } else {
      expected = scalar(first[i], others[i]...);
    }
    NuvStatus warning = nuvStatusOk;
    if (HasInfinity(expected) && (is_ordinary(first[i]) && ... && is_ordinary(others[i])))
      expected_status = warning = overflow;

    if (std::memcmp(&results[i], &expected, sizeof expected) == 0 && warnings[i] == warning)
      continue;
    if (++different > 3) continue;
    ADD_FAILURE() << name << (BitsOf(first[i]) + ... + BitsOf(others[i])) << " gives "
                  << BitsOf(results[i]) << " and status " << warnings[i] << ", the scalar function "
                  << BitsOf(expected) << " and " << warning;
  }
  EXPECT_EQ(different, 0u) << name;
  EXPECT_EQ(status, expected_status) << name;
}

constexpr unsigned kRoundDown = 0x2000, kFlushToZero = 0x8000, kDenormalsAreZero = 0x0040;

TEST(ComplexVectorMethods, AgreeWithScalarFunctions) {
  const std::vector<Nuv64fc> arguments = Arguments(100'000);
  const std::vector<Nuv64fc> exponents(arguments.rbegin(), arguments.rend());
  std::vector<Nuv32fc> arguments32, exponents32;
  std::ranges::transform(arguments, std::back_inserter(arguments32), Narrow);
  std::ranges::transform(exponents, std::back_inserter(exponents32), Narrow);

  // Their few binary64 steps and the conversions follow the caller's settings.
  const unsigned usual = _mm_getcsr();
  for (const unsigned setting :
       {kRoundDown, kDenormalsAreZero, kFlushToZero | kDenormalsAreZero, 0u}) {
    SCOPED_TRACE(testing::Message() << "MXCSR with " << std::hex << setting);
    _mm_setcsr(usual | setting);
    for (const auto& [name, overflow, scalar, kernel64, kernel32] : kFunctions) {
      ExpectAgreement(name, overflow, scalar, kernel64, arguments);
      if (kernel32 != nullptr) ExpectAgreement(name, overflow, scalar, kernel32, arguments32);
    }
    ExpectAgreement("Pow", nuvStatusOverflow, ComplexPow, nuvsPow_64fc_A53, arguments, exponents);
    ExpectAgreement("Pow", nuvStatusOverflow, ComplexPow, nuvsPow_32fc_A24, arguments32,
                    exponents32);
  }
}

}  // namespace
}  // namespace nuvaq
