// The catalogue as types and tables, and the dispatch table made from it.
#ifndef NUVAQ_FRAME_CATALOGUE_H_
#define NUVAQ_FRAME_CATALOGUE_H_

#include <cstdint>

#include "nuvaq.h"

namespace nuvaq {

// The part type of a complex element type. Real types have no definition here, so a ComplexToReal
// or RealToComplex record with a real type fails to compile.
template <class Complex>
struct PartOf;
template <>
struct PartOf<Nuv32fc> {
  using Type = Nuv32f;
};
template <>
struct PartOf<Nuv64fc> {
  using Type = Nuv64f;
};

// The orders of arguments: sources, a scalar, destinations, count.
#define NUVAQ_PARAMETERS_Unary(T) (const T* src, T* dst, int32_t n)
#define NUVAQ_PARAMETERS_Binary(T) (const T* a, const T* b, T* dst, int32_t n)
#define NUVAQ_PARAMETERS_ComplexToReal(T) (const T* src, nuvaq::PartOf<T>::Type* dst, int32_t n)
// The record's type is the complex one in this shape too: for 32fc the source is Nuv32f and the
// destination Nuv32fc.
#define NUVAQ_PARAMETERS_RealToComplex(T) (const nuvaq::PartOf<T>::Type* src, T* dst, int32_t n)
#define NUVAQ_PARAMETERS_TwoDestinations(T) (const T* src, T* dst_a, T* dst_b, int32_t n)
#define NUVAQ_PARAMETERS_ArrayAndScalar(T) (const T* src, T value, T* dst, int32_t n)

// The kernels bear the names of the exported functions they serve.
namespace kernels {
// Declares three kernels per record, with the signature its shape gives. A kernel defined with
// other parameters would be an overload and leave the declared one undefined.
#define NUVAQ_RECORD(function, type, shape, names, medium, high, low, ...) \
  NuvStatus medium NUVAQ_PARAMETERS_##shape(Nuv##type);                    \
  NuvStatus high NUVAQ_PARAMETERS_##shape(Nuv##type);                      \
  NuvStatus low NUVAQ_PARAMETERS_##shape(Nuv##type);
#include "frame/catalogue.def"
#undef NUVAQ_RECORD
}  // namespace kernels

// Indexes impl and cost in DispatchEntry, in the order in which a record lists its kernels.
enum Slot { kMedium, kHigh, kLow };

// One pointer type for kernels of different shapes lets a single table hold them.
struct DispatchEntry {
  void (*impl[3])();  // by slot; called through the record's own signature
  float cost[3];
};
// Rows are found by a Record value, so their order must be that of catalogue.def. The bound is
// left open here; kRecordCount gives the number of records.
extern const DispatchEntry DispatchTable[];

enum class ElementType { k32f, k32fc, k64f, k64fc };
enum class Shape {
  kUnary,
  kBinary,
  kComplexToReal,
  kRealToComplex,
  kTwoDestinations,
  kArrayAndScalar
};

struct ExportedFunction {
  const char* name;      // nuvsCos_32f_A21
  const char* function;  // Cos
  ElementType type;
  Shape shape;
  int record;  // index into the dispatch table
  Slot slot;
};

// Numbers the records in the order of catalogue.def from 0, so that kRecordCount, coming last,
// equals their number. Listing the same function and type twice is a compile error.
enum Record {
#define NUVAQ_RECORD(function, type, ...) kRecord##function##_##type,
#include "frame/catalogue.def"
#undef NUVAQ_RECORD
  kRecordCount
};

// Calls USE(name, function, type, shape, slot) for each exported name of a record.
#define NUVAQ_NAMES_Plain(USE, function, type, shape) \
  USE(nuvs##function##_##type, function, type, shape, kHigh)
// Pasting the type onto the name picks the macro that knows its accuracy suffix: 32f leads to
// NUVAQ_NAMES_High_32f and _A24, 64f to _A53.
#define NUVAQ_NAMES_High(USE, function, type, shape) NUVAQ_NAMES_High_##type(USE, function, shape)
#define NUVAQ_NAMES_Accuracies(USE, function, type, shape) \
  NUVAQ_NAMES_Accuracies_##type(USE, function, shape)

#define NUVAQ_NAMES_High_32f(USE, f, s) USE(nuvs##f##_32f_A24, f, 32f, s, kHigh)
#define NUVAQ_NAMES_High_32fc(USE, f, s) USE(nuvs##f##_32fc_A24, f, 32fc, s, kHigh)
#define NUVAQ_NAMES_High_64f(USE, f, s) USE(nuvs##f##_64f_A53, f, 64f, s, kHigh)
#define NUVAQ_NAMES_High_64fc(USE, f, s) USE(nuvs##f##_64fc_A53, f, 64fc, s, kHigh)

// Three exported names share one record and differ in slot: for Cos, nuvsCos_32f_A21 gets kMedium,
// _A24 kHigh and _A11 kLow.
#define NUVAQ_NAMES_Accuracies_32f(USE, f, s) \
  USE(nuvs##f##_32f_A21, f, 32f, s, kMedium)  \
  USE(nuvs##f##_32f_A24, f, 32f, s, kHigh)    \
  USE(nuvs##f##_32f_A11, f, 32f, s, kLow)
#define NUVAQ_NAMES_Accuracies_32fc(USE, f, s) \
  USE(nuvs##f##_32fc_A21, f, 32fc, s, kMedium) \
  USE(nuvs##f##_32fc_A24, f, 32fc, s, kHigh)   \
  USE(nuvs##f##_32fc_A11, f, 32fc, s, kLow)
#define NUVAQ_NAMES_Accuracies_64f(USE, f, s) \
  USE(nuvs##f##_64f_A50, f, 64f, s, kMedium)  \
  USE(nuvs##f##_64f_A53, f, 64f, s, kHigh)    \
  USE(nuvs##f##_64f_A26, f, 64f, s, kLow)
#define NUVAQ_NAMES_Accuracies_64fc(USE, f, s) \
  USE(nuvs##f##_64fc_A50, f, 64fc, s, kMedium) \
  USE(nuvs##f##_64fc_A53, f, 64fc, s, kHigh)   \
  USE(nuvs##f##_64fc_A26, f, 64fc, s, kLow)

// One row per exported name, in catalogue order: a record with Accuracies fills three rows with
// the same record index, one with Plain or High a single row. NUVAQ_USE must stay defined until
// after the include, since the names expand there.
inline constexpr ExportedFunction kExportedFunctions[] = {
#define NUVAQ_USE(name, function, type, shape, slot) \
  {#name, #function, ElementType::k##type, Shape::k##shape, kRecord##function##_##type, slot},
#define NUVAQ_RECORD(function, type, shape, names, ...) \
  NUVAQ_NAMES_##names(NUVAQ_USE, function, type, shape)
#include "frame/catalogue.def"
#undef NUVAQ_RECORD
#undef NUVAQ_USE
};

}  // namespace nuvaq

#endif  // NUVAQ_FRAME_CATALOGUE_H_
