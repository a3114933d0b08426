// The floating-point environment of a call: what a kernel sets on entry and gives back on exit.
//
// On exit the x87 exception flags are always clear. MXCSR comes back as the caller had it if the
// call had to change it; otherwise its precision flag keeps what the call raised, and the other
// five flags are clear.
#ifndef NUVAQ_FRAME_FP_ENVIRONMENT_H_
#define NUVAQ_FRAME_FP_ENVIRONMENT_H_

#include <cstdint>

namespace nuvaq {

// The memory clobbers matter: the compiler doesn't know that arithmetic depends on these registers,
// but it keeps loads and stores, and with them the arithmetic between, on their side.
inline uint32_t ReadMxcsr() {
  uint32_t mxcsr;
  asm volatile("vstmxcsr %0" : "=m"(mxcsr)::"memory");
  return mxcsr;
}
inline void WriteMxcsr(uint32_t mxcsr) { asm volatile("vldmxcsr %0" ::"m"(mxcsr) : "memory"); }

// Raises the underflow and precision flags of MXCSR.
inline void SignalUnderflow() {
  double tiny = 0x1p-1022;
  asm volatile("vmulsd %0, %0, %0" : "+x"(tiny));
}

// Raises the precision flag.
inline void SignalInexact() {
  double one = 1;
  asm volatile("vaddsd %1, %0, %0" : "+x"(one) : "x"(0x1p-60));
}

inline uint16_t ReadX87Control() {
  uint16_t control;
  asm volatile("fnstcw %0" : "=m"(control)::"memory");
  return control;
}
inline void WriteX87Control(uint16_t control) {
  asm volatile("fldcw %0" ::"m"(control) : "memory");
}
inline void ClearX87Exceptions() {
  uint16_t status;
  asm volatile("fnstsw %0" : "=a"(status)::"memory");
  // Reading the word is cheap, clearing it is not, and it is nearly always clear.
  if (status & 0x80ff) asm volatile("fnclex" ::: "memory");
}

// Masks the six x87 exceptions unless they are masked already. `save` receives the control word;
// the result tells whether it has to be restored.
inline bool MaskX87Exceptions(uint16_t& save) {
  constexpr uint16_t kExceptionMasks = 0x3f;
  save = ReadX87Control();
  if ((save & kExceptionMasks) == kExceptionMasks) return false;
  ClearX87Exceptions();
  WriteX87Control(save | kExceptionMasks);
  return true;
}

enum class MxcsrRule {
  kStandard,        // round to nearest even, subnormals kept, exceptions masked
  kMaskExceptions,  // exceptions masked; rounding and flush-to-zero stay the caller's
};

enum class X87Rule {
  kMaskWhenFlagged,      // exceptions masked before the first element that leaves the vector path;
                         // until then nothing raises a flag of MXCSR, whose reading takes its time
  kMaskAtEntry,          // exceptions masked at once
  kExtendedPrecision,    // 64-bit significand, round to nearest, exceptions masked
  kDoublePrecision,      // 53-bit significand, round to nearest, exceptions masked
  kExtendedWhenFlagged,  // extended precision before the first element that leaves the vector path
};

// Clang's comparisons of subnormal numbers raise a flag, though they are written so as not to.
#ifdef __clang__
constexpr bool kComparisonsRaiseFlags = true;
#else
constexpr bool kComparisonsRaiseFlags = false;
#endif

template <MxcsrRule kMxcsr, X87Rule kX87>
class EnvironmentGuard {
 public:
  EnvironmentGuard() {
    if constexpr (kX87 == X87Rule::kMaskAtEntry) restore_x87_ = MaskX87Exceptions(x87_control_);
    if constexpr (kX87 == X87Rule::kExtendedPrecision) SetX87(0x33f);
    if constexpr (kX87 == X87Rule::kDoublePrecision) SetX87(0x23f);

    // Also the standard setting: the other control bits are 0 there.
    constexpr uint32_t kExceptionMasks = 0x1f80;
    constexpr uint32_t kDecisive = kMxcsr == MxcsrRule::kStandard ? 0xffc0 : kExceptionMasks;
    mxcsr_ = ReadMxcsr();
    if ((mxcsr_ & kDecisive) != kExceptionMasks) {
      WriteMxcsr((mxcsr_ & ~kDecisive) | kExceptionMasks);
      restore_mxcsr_ = true;
    }
  }

  ~EnvironmentGuard() {
    constexpr uint32_t kAllFlagsButPrecision = 0x1f;
    ClearX87Exceptions();
    if (restore_x87_) WriteX87Control(x87_control_);
    if (restore_mxcsr_) {
      WriteMxcsr(mxcsr_);
    } else if (may_raise_flags_ || (mxcsr_ & kAllFlagsButPrecision)) {
      const uint32_t mxcsr = ReadMxcsr();
      if (mxcsr & kAllFlagsButPrecision) WriteMxcsr(mxcsr & ~kAllFlagsButPrecision);
    }
  }

  EnvironmentGuard(const EnvironmentGuard&) = delete;
  EnvironmentGuard& operator=(const EnvironmentGuard&) = delete;

  // To be called when elements leave the fast method: what computes them may raise flags of MXCSR.
  void ExpectFlags() { may_raise_flags_ = true; }

  // To be called before each routine that may use the x87 unit; does its work once a call.
  void PrepareSpecialCase() {
    if constexpr (kX87 == X87Rule::kMaskWhenFlagged) {
      if (!prepared_) restore_x87_ = MaskX87Exceptions(x87_control_);
      prepared_ = true;
    }
    if constexpr (kX87 == X87Rule::kExtendedWhenFlagged) {
      if (!prepared_) SetX87(0x33f);
      prepared_ = true;
    }
  }

 private:
  void SetX87(uint16_t setting) {
    x87_control_ = ReadX87Control();
    if ((x87_control_ & 0xf3f) == setting) return;
    ClearX87Exceptions();
    WriteX87Control((x87_control_ & 0xf0c0) | setting);
    restore_x87_ = true;
  }

  uint32_t mxcsr_;
  uint16_t x87_control_;
  bool restore_mxcsr_ = false;
  bool restore_x87_ = false;
  bool prepared_ = false;
  bool may_raise_flags_ = kComparisonsRaiseFlags || (kX87 != X87Rule::kMaskWhenFlagged &&
                                                     kX87 != X87Rule::kExtendedWhenFlagged);
};

using FpEnvironmentGuard = EnvironmentGuard<MxcsrRule::kStandard, X87Rule::kMaskWhenFlagged>;
using FpEnvironmentGuardX87AtEntry = EnvironmentGuard<MxcsrRule::kStandard, X87Rule::kMaskAtEntry>;
using ExceptionMaskGuard = EnvironmentGuard<MxcsrRule::kMaskExceptions, X87Rule::kMaskAtEntry>;
using X87PrecisionGuard = EnvironmentGuard<MxcsrRule::kMaskExceptions, X87Rule::kExtendedPrecision>;
using FpEnvironmentGuardX87Extended =
    EnvironmentGuard<MxcsrRule::kStandard, X87Rule::kExtendedWhenFlagged>;
using X87DoublePrecisionGuard = EnvironmentGuard<MxcsrRule::kStandard, X87Rule::kDoublePrecision>;

}  // namespace nuvaq

#endif  // NUVAQ_FRAME_FP_ENVIRONMENT_H_
