#include "tests/library/estimates.h"

#include "numbers/vector.h"

namespace nuvaq {
namespace {

// Some 200,000 numbers, far closer than the steps of any estimate and with bits down to the last.
template <class Vector>
void Sweep(Vector estimate(Vector), std::vector<double>& estimates) {
  for (float x = 1; x < 4; x += 0x7fp-23f) estimates.push_back(estimate(Vector(x)).v[0]);
}

}  // namespace

std::vector<double> EstimatesOf12Bits() {
  std::vector<double> estimates;
  Sweep<F32x16>(RsqrtCoarseEstimate, estimates);
  return estimates;
}

std::vector<double> EstimatesOf14Bits() {
  std::vector<double> estimates;
  Sweep<F32x16>(ReciprocalEstimate, estimates);
  Sweep<F32x16>(RsqrtEstimate, estimates);
  Sweep<F64x8>(ReciprocalEstimate, estimates);
  Sweep<F64x8>(RsqrtEstimate, estimates);
  return estimates;
}

}  // namespace nuvaq
