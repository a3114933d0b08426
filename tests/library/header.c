#include "nuvaq.h"

/* The types have no padding: arrays of parts and arrays of elements are the same bytes. */
typedef char Nuv32fcIsTwoFloats[sizeof(Nuv32fc) == 2 * sizeof(Nuv32f) ? 1 : -1];
typedef char Nuv64fcIsTwoDoubles[sizeof(Nuv64fc) == 2 * sizeof(Nuv64f) ? 1 : -1];
