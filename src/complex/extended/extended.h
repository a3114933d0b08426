// Real elementary functions in x87 extended precision (64-bit significand), from which the scalar
// complex functions are made.
//
// They run inside a kernel that has set the x87 unit to 64-bit precision, rounding to nearest and
// all exceptions masked. Special values are results: nothing here reports a status, and nothing
// changes a control register. The order of the operations decides the last bit of a result.
#ifndef NUVAQ_COMPLEX_EXTENDED_EXTENDED_H_
#define NUVAQ_COMPLEX_EXTENDED_EXTENDED_H_

namespace nuvaq {

using X87Extended = long double;
static_assert(__LDBL_MANT_DIG__ == 64, "long double must be the x87 extended format");

// A function value in two parts that belong together.
struct SinCosExtended {
  X87Extended sin;
  X87Extended cos;
};
struct SinhCoshExtended {
  X87Extended sinh;
  X87Extended cosh;
};

X87Extended ScalarSqrtExtended(X87Extended x);

X87Extended ScalarLnExtended(X87Extended x);
X87Extended ScalarLog1pExtended(X87Extended x);

X87Extended ScalarAtanExtended(X87Extended x);
X87Extended ScalarAtan2Extended(X87Extended y, X87Extended x);
X87Extended ScalarAtanhExtended(X87Extended x);
X87Extended ScalarAsinExtended(X87Extended x);
X87Extended ScalarAcosExtended(X87Extended x);
X87Extended ScalarAsinhExtended(X87Extended x);
X87Extended ScalarAcoshExtended(X87Extended x);

X87Extended ScalarExpExtended(X87Extended x);
X87Extended ScalarSinhExtended(X87Extended x);
X87Extended ScalarCoshExtended(X87Extended x);
SinhCoshExtended ScalarSinhCoshExtended(X87Extended x);

X87Extended ScalarSinExtended(X87Extended x);
X87Extended ScalarCosExtended(X87Extended x);
SinCosExtended ScalarSinCosExtended(X87Extended x);
X87Extended ScalarTanExtended(X87Extended x);
X87Extended ScalarTanhExtended(X87Extended x);

}  // namespace nuvaq

#endif  // NUVAQ_COMPLEX_EXTENDED_EXTENDED_H_
