#ifndef NUVAQ_H_
#define NUVAQ_H_

#include <stdint.h>

typedef float Nuv32f;
typedef double Nuv64f;
typedef struct Nuv32fc {
  Nuv32f re;
  Nuv32f im;
} Nuv32fc;
typedef struct Nuv64fc {
  Nuv64f re;
  Nuv64f im;
} Nuv64fc;

#endif
