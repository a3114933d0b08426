// An exported function called without knowing its signature: the catalogue tells what it takes.
#ifndef NUVAQ_TESTS_SUPPORT_ANY_FUNCTION_H_
#define NUVAQ_TESTS_SUPPORT_ANY_FUNCTION_H_

#include <cstddef>
#include <cstdint>
#include <cstring>

#include "frame/catalogue.h"

namespace nuvaq {

// Pairs a catalogue entry with an untyped address, and turns the entry's type and shape into byte
// counts and a typed call. The call operator picks the element type, Call picks the argument list
// by shape, and As casts the address to a pointer taking that list. The entry is held by pointer,
// so it must outlive this object.
class AnyFunction {
 public:
  using Address = void (*)();

  AnyFunction(const ExportedFunction& info, Address address) : info_(&info), address_(address) {}

  const ExportedFunction& Info() const { return *info_; }
  const char* Name() const { return info_->name; }

  // Relies on the order of the enumerators: the binary32 types must stand up to and including
  // k32fc, the binary64 types after it.
  bool IsBinary32() const { return info_->type <= ElementType::k32fc; }
  bool IsComplex() const {
    return info_->type == ElementType::k32fc || info_->type == ElementType::k64fc;
  }
  size_t PartBytes() const { return IsBinary32() ? 4 : 8; }
  // A complex type has two parts except on the real side of a conversion: kRealToComplex with
  // k32fc reads 1 part, 4 bytes, and writes 2 parts, 8 bytes.
  size_t SourceParts() const {
    return IsComplex() && info_->shape != Shape::kRealToComplex ? 2 : 1;
  }
  size_t ResultParts() const {
    return IsComplex() && info_->shape != Shape::kComplexToReal ? 2 : 1;
  }
  size_t SourceBytes() const { return SourceParts() * PartBytes(); }
  size_t ResultBytes() const { return ResultParts() * PartBytes(); }
  bool HasTwoSources() const { return info_->shape == Shape::kBinary; }
  bool HasScalar() const { return info_->shape == Shape::kArrayAndScalar; }
  bool HasTwoDestinations() const { return info_->shape == Shape::kTwoDestinations; }

  // `b` is the second source or the address of the scalar, `e` the second destination; each is
  // ignored where there is none.
  NuvStatus operator()(const void* a, const void* b, void* d, void* e, int32_t n) const {
    switch (info_->type) {
      case ElementType::k32f:
        return Call<Nuv32f>(a, b, d, e, n);
      case ElementType::k32fc:
        return Call<Nuv32fc>(a, b, d, e, n);
      case ElementType::k64f:
        return Call<Nuv64f>(a, b, d, e, n);
      case ElementType::k64fc:
        return Call<Nuv64fc>(a, b, d, e, n);
    }
    return 0;
  }

 private:
  template <class... Argument>
  auto As() const {
    return reinterpret_cast<NuvStatus (*)(Argument...)>(address_);
  }

  template <class T>
  NuvStatus Call(const void* a, const void* b, void* d, void* e, int32_t n) const {
    switch (info_->shape) {
      case Shape::kBinary:
        return As<const void*, const void*, void*, int32_t>()(a, b, d, n);
      case Shape::kTwoDestinations:
        return As<const void*, void*, void*, int32_t>()(a, d, e, n);
      case Shape::kArrayAndScalar: {
        T value;
        // The function takes its scalar by value, so the bytes go into a T first. Copying them
        // asks no alignment of `b`, which may point into a plain char buffer.
        std::memcpy(&value, b, sizeof value);
        return As<const void*, T, void*, int32_t>()(a, value, d, n);
      }
      // The conversions between real and complex land here too: one source, one destination, `b`
      // and `e` dropped.
      default:
        return As<const void*, void*, int32_t>()(a, d, n);
    }
  }

  const ExportedFunction* info_;
  Address address_;
};

}  // namespace nuvaq

#endif  // NUVAQ_TESTS_SUPPORT_ANY_FUNCTION_H_
