// The frame of every vector kernel: argument checks, floating-point environment, the loop, the last
// elements, the elements that need a method of their own, the reports.
//
// What differs between two kernels is a method: a type with these members, static unless the method
// carries a value computed once a call.
//
//   Compute(x...)         The function on whole vectors. It returns a vector, or a Two of them for
//                         a function with two destinations.
//   Compute(x..., rest)   The same for a method that doesn't hold for every operand: in `rest`, a
//                         lane mask that is zero on entry, it names the lanes it leaves.
//   Compute(x..., rest, warnings)  The same for a method whose elements may give warnings: for
//                         functions so fast that what Second costs would count.
//   WorthCompute(x...)    Optional: the lanes that Compute doesn't leave, or more. Where
//                         two vectors have none it is passed over: for functions so slow that this
//                         pays.
//   Second(x..., rest)    Optional: a second, slower method, run on the whole vector when Compute
//                         left lanes, which `rest` names on entry. Its results replace the first
//                         ones in those lanes; it leaves in `rest` those that it doesn't cover
//                         either. Lanes that many arrays have, like NaNs and zeros, belong here.
//   Second(x..., rest, warnings)  The same for a method whose elements may give warnings: it adds
//                         them to `warnings`, whatever lanes they are in that `rest` named.
//   WorthSecond(x...)     Optional: the lanes that Second is worth running for, where Compute also
//                         leaves lanes for other reasons.
//   Special(x..., y...)   One element, for the lanes that are left then. It gets the elements and a
//                         reference to each result, and returns 0 or the warning to report (or
//                         nothing, where a function never warns).
//   Guard                 Optional: the environment, FpEnvironmentGuard if not named. With that one
//                         Compute must raise no flag: the operators of the vector types don't.
//   kLayout               Optional: how complex elements fill vectors, Layout::kSplit if not named.
//
// and a kernel is one line: return RunKernel<Method>(From(src), To(dst), n).
//
// A method type serves one kernel for each element type: it is by the type that a report's tag
// tells the kernels apart. Two kernels that compute the same are two types, one derived from the
// other.
#ifndef NUVAQ_FRAME_KERNEL_H_
#define NUVAQ_FRAME_KERNEL_H_

#include <algorithm>
#include <bit>
#include <concepts>
#include <cstddef>
#include <cstring>
#include <tuple>
#include <type_traits>

#include "frame/batch.h"
#include "frame/error_hook.h"
#include "frame/fp_environment.h"
#include "frame/warnings.h"
#include "nuvaq.h"

namespace nuvaq {

// The results of a function with two destinations.
template <class Vector>
struct Two {
  Vector first;
  Vector second;
};

template <class Vector>
NUVAQ_INLINE Two<Vector> Select(auto lanes, Two<Vector> yes, Two<Vector> no) {
  return {Select(lanes, yes.first, no.first), Select(lanes, yes.second, no.second)};
}
NUVAQ_INLINE C32x16 Select(Lanes16 lanes, C32x16 yes, C32x16 no) {
  return {Select(lanes, yes.re, no.re), Select(lanes, yes.im, no.im)};
}
NUVAQ_INLINE C64x8 Select(Lanes8 lanes, C64x8 yes, C64x8 no) {
  return {Select(lanes, yes.re, no.re), Select(lanes, yes.im, no.im)};
}

// The arrays of a call.
template <class... Element>
struct From {
  std::tuple<const Element*...> arrays;
  explicit From(const Element*... array) : arrays(array...) {}
};
template <class... Element>
struct To {
  std::tuple<Element*...> arrays;
  explicit To(Element*... array) : arrays(array...) {}
};

template <class Method, class Sources, class Destinations>
class Kernel;

template <class Method, class... S, class... D>
class Kernel<Method, From<S...>, To<D...>> {
  static_assert(sizeof...(D) == 1 || sizeof...(D) == 2);
  static constexpr bool kTwoResults = sizeof...(D) == 2;

  static constexpr Layout kLayout = [] {
    if constexpr (requires { Method::kLayout; }) return Method::kLayout;
    return Layout::kSplit;
  }();
  template <class Element>
  using BatchOf = Batch<Element, kLayout>;
  template <class Element>
  using VectorOf = typename BatchOf<Element>::Vector;

  using Destination = std::tuple_element_t<0, std::tuple<D...>>;
  using Result = std::conditional_t<kTwoResults, Two<VectorOf<Destination>>, VectorOf<Destination>>;
  using Lanes = typename BatchOf<Destination>::Lanes;
  static constexpr int kLanes = BatchOf<Destination>::kLanes;

  static constexpr bool kComputeWarns =
      requires(const Method& m, VectorOf<S>... x, Lanes rest, Warnings warnings) {
        m.Compute(x..., rest, warnings);
      };
  static constexpr bool kLeavesLanes =
      kComputeWarns ||
      requires(const Method& m, VectorOf<S>... x, Lanes rest) { m.Compute(x..., rest); };
  static constexpr bool kSecondWarns =
      requires(const Method& m, VectorOf<S>... x, Lanes rest, Warnings warnings) {
        m.Second(x..., rest, warnings);
      };
  static constexpr bool kHasSecond = kSecondWarns || requires(const Method& m, VectorOf<S>... x,
                                                              Lanes rest) { m.Second(x..., rest); };
  static constexpr bool kHasWorthCompute =
      requires(const Method& m, VectorOf<S>... x) { m.WorthCompute(x...); };
  static constexpr bool kHasWorthSecond =
      requires(const Method& m, VectorOf<S>... x) { m.WorthSecond(x...); };
  static constexpr bool kHasSpecial =
      requires(const Method& m, const S&... x, D&... y) { m.Special(x..., y...); };
  static constexpr bool kSpecialWarns = requires(const Method& m, const S&... x, D&... y) {
    { m.Special(x..., y...) } -> std::same_as<NuvStatus>;
  };
  static_assert(kLeavesLanes == (kComputeWarns || kHasSecond || kHasSpecial));

  template <class M>
  struct GuardOf {
    using Type = FpEnvironmentGuard;
  };
  template <class M>
    requires requires { typename M::Guard; }
  struct GuardOf<M> {
    using Type = typename M::Guard;
  };

  struct Call {
    typename GuardOf<Method>::Type guard;
    // Brought up to date where Settle is called.
    NuvStatus status = nuvStatusOk;
    Warnings warnings;
  };

  // What Compute says of a vector beside its results.
  struct Remarks {
    Lanes rest = 0;
    Warnings warnings;

    // The lanes that need more than to be stored. Without a branch: which lanes give warnings is
    // hard to foresee.
    NUVAQ_INLINE uint32_t Unfinished() const {
      return rest | (kComputeWarns ? warnings.Lanes() & -uint32_t{kErrorHookListens} : 0);
    }
  };

 public:
  template <class... Scalar>
  static NuvStatus Run(const S*... src, D*... dst, size_t n, Scalar... scalar) {
    Call call;
    NuvStatus status = nuvStatusOk;
    const Method method(scalar...);
    size_t i = 0;
    // The elements before a cache line, then whole vectors, then the last elements.
    for (size_t stop = CountBeforeLine(n, src...);; stop = n) {
      while (i < stop) {
        const size_t count = std::min<size_t>(stop - i, kLanes);
        Step(call, status, method, i, BatchOf<S>::Load(src + i, count)..., src..., dst..., count);
        i += count;
      }
      if (i == n) return status;
      if constexpr (kLeavesLanes) {
        // Two vectors at a time: while one's formula waits for a result, the other's goes on.
        for (; n - i >= 2 * kLanes; i += 2 * kLanes) {
          const size_t j = i + kLanes;
          Pair(call, status, method, i, BatchOf<S>::Load(src + i)..., BatchOf<S>::Load(src + j)...,
               src..., dst...);
        }
      } else {
        for (; n - i >= 2 * kLanes; i += 2 * kLanes) {
          const size_t j = i + kLanes;
          const Result y = method.Compute(BatchOf<S>::Load(src + i)...);
          const Result next_y = method.Compute(BatchOf<S>::Load(src + j)...);
          Store(y, dst + i...);
          Store(next_y, dst + j...);
        }
      }
    }
  }

 private:
  // The elements of the first source before its first cache line, if there are enough behind them:
  // loads that cross lines take up to twice the time, and large arrays often begin off a line.
  static NUVAQ_INLINE size_t CountBeforeLine(size_t n, const auto* source, const auto*...) {
    if (n < 16 * kLanes) return 0;
    return -reinterpret_cast<uintptr_t>(source) % 64 / sizeof(*source);
  }

  static NUVAQ_INLINE Result Compute(const Method& method, VectorOf<S>... x, Remarks& remarks) {
    if constexpr (kComputeWarns) return method.Compute(x..., remarks.rest, remarks.warnings);
    if constexpr (!kComputeWarns) return method.Compute(x..., remarks.rest);
  }

  static NUVAQ_INLINE void Pair(Call& call, NuvStatus& status, const Method& method, size_t i,
                                VectorOf<S>... x, VectorOf<S>... next_x, const S*... src,
                                D*... dst) {
    const size_t j = i + kLanes;
    Remarks remarks, next_remarks;
    if constexpr (kHasWorthCompute) {
      if ((method.WorthCompute(x...) | method.WorthCompute(next_x...)) == 0) [[unlikely]] {
        remarks.rest = static_cast<Lanes>(LowBits(kLanes));
        Finish(call, status, method, i, remarks, Result{}, x..., src..., dst...);
        Finish(call, status, method, j, remarks, Result{}, next_x..., src..., dst...);
        return;
      }
    }
    // If they were const, GCC 12 would store them here, too.
    Result y = Compute(method, x..., remarks);
    Result next_y = Compute(method, next_x..., next_remarks);
    if ((remarks.Unfinished() | next_remarks.Unfinished()) == 0) [[likely]] {
      Store(y, dst + i...);
      Store(next_y, dst + j...);
      status = next_remarks.warnings.Last(remarks.warnings.Last(status));
    } else {
      Finish(call, status, method, i, remarks, y, x..., src..., dst...);
      Finish(call, status, method, j, next_remarks, next_y, next_x..., src..., dst...);
    }
  }

  // The last elements, a vector or less.
  static NUVAQ_INLINE void Step(Call& call, NuvStatus& status, const Method& method, size_t i,
                                VectorOf<S>... x, const S*... src, D*... dst, int count) {
    if constexpr (kLeavesLanes) {
      Remarks remarks;
      Result y = Compute(method, x..., remarks);
      remarks.rest &= LowBits(count);
      remarks.warnings.Keep(LowBits(count));
      Finish(call, status, method, i, remarks, y, x..., src..., dst..., count);
    } else {
      Store(method.Compute(x...), dst + i..., count);
    }
  }

  template <class... Count>
  static NUVAQ_INLINE void Finish(Call& call, NuvStatus& status, const Method& method, size_t i,
                                  const Remarks& remarks, Result y, VectorOf<S>... x,
                                  const S*... src, D*... dst, Count... count) {
    if (remarks.Unfinished() != 0) [[unlikely]] {
      call.status = status;
      if constexpr (kComputeWarns) call.warnings = remarks.warnings;
      Store(Settle(call, method, i, remarks.rest, y, x..., src..., dst...), dst + i..., count...);
      status = call.status;
    } else {
      Store(y, dst + i..., count...);
      status = remarks.warnings.Last(status);
    }
  }

  template <class... Count>
  static NUVAQ_INLINE void Store(const Result& y, D*... dst, Count... count) {
    if constexpr (kTwoResults) {
      const std::tuple<D*...> both(dst...);
      BatchOf<Destination>::Store(std::get<0>(both), y.first, count...);
      BatchOf<Destination>::Store(std::get<1>(both), y.second, count...);
    } else {
      BatchOf<Destination>::Store(dst..., y, count...);
    }
  }

  // The lanes that Compute has left. Out of line: the main loop stays small and keeps its constants
  // in registers.
  [[gnu::noinline]] static Result Settle(Call& call, const Method method, size_t i, Lanes rest,
                                         Result y, VectorOf<S>... x, const S*... src, D*... dst) {
    call.guard.ExpectFlags();
    Warnings warnings;
    if constexpr (kComputeWarns) warnings = call.warnings;
    if constexpr (kHasSecond) {
      Lanes second = rest;
      if constexpr (kHasWorthSecond) second &= method.WorthSecond(x...);
      if (second != 0) {
        Lanes left = second;
        const uint32_t warned = warnings.Lanes();
        const Result result = [&]() __attribute__((always_inline)) {
          if constexpr (kSecondWarns) return method.Second(x..., left, warnings);
          if constexpr (!kSecondWarns) return method.Second(x..., left);
        }();
        y = Select(second, result, y);
        left &= second;
        warnings.Keep(warned | (second & ~left));
        rest &= static_cast<Lanes>(~second | left);
      }
    }
    const bool special = kHasSpecial && rest != 0;
    if (special) call.guard.PrepareSpecialCase();
    if (special || (kErrorHookListens && warnings.Lanes() != 0)) {
      return VisitLanes(call, method, i, rest, warnings, y, Elements<S>(x)..., src..., dst...);
    }
    call.status = warnings.Last(call.status);
    return y;
  }

  // A vector as single elements.
  template <class Element>
  struct Elements {
    alignas(64) Element lane[kLanes];
    explicit Elements(const VectorOf<Element>& x) { BatchOf<Element>::Store(lane, x); }
    VectorOf<Element> Vector() const { return BatchOf<Element>::Load(lane); }
  };

  // One lane after the other: those in `rest` go to Special, and each warning to the hook.
  static Result VisitLanes(Call& call, const Method& method, size_t start, uint32_t rest,
                           const Warnings& warnings, Result y, const Elements<S>&... x,
                           const S*... src, D*... dst) {
    const std::tuple<const S*...> sources(src...);
    const std::tuple<D*...> destinations(dst...);
    constexpr size_t kLastSource = sizeof...(S) - 1;
    constexpr size_t kLastDestination = sizeof...(D) - 1;

    const auto visit = [&](Elements<D>&... result) {
      for (uint32_t lanes = rest | warnings.Lanes(); lanes != 0; lanes &= lanes - 1) {
        const int k = std::countr_zero(lanes);
        const size_t i = start + k;
        NuvStatus code = nuvStatusOk;
        if (rest >> k & 1) {
          if constexpr (kSpecialWarns) {
            code = method.Special(x.lane[k]..., result.lane[k]...);
          } else if constexpr (kHasSpecial) {
            method.Special(x.lane[k]..., result.lane[k]...);
          }
        } else {
          code = warnings.Of(k);
        }
        if (code == nuvStatusOk) continue;
        // As bytes: an array may start at any address.
        (std::memcpy(static_cast<void*>(dst + i), &result.lane[k], sizeof(D)), ...);
        ErrorHook(code, static_cast<int32_t>(i), std::get<0>(sources),
                  std::get<kLastSource>(sources), std::get<0>(destinations),
                  std::get<kLastDestination>(destinations), &ErrorHookTag<Kernel>);
        (std::memcpy(&result.lane[k], static_cast<const void*>(dst + i), sizeof(D)), ...);
        call.status = code;
      }
    };
    if constexpr (kTwoResults) {
      Elements<Destination> first(y.first), second(y.second);
      visit(first, second);
      return {first.Vector(), second.Vector()};
    } else {
      Elements<Destination> only(y);
      visit(only);
      return only.Vector();
    }
  }
};

// Runs a method over the arrays: -6 for a count of 0 or less, then -8 for a null array, both before
// anything is touched. `scalar` goes to the method's constructor.
template <class Method, class... S, class... D, class... Scalar>
NuvStatus RunKernel(From<S...> from, To<D...> to, int32_t n, Scalar... scalar) {
  if (n <= 0) return nuvStatusBadLength;
  const auto any_null = [](auto*... array) { return ((array == nullptr) || ...); };
  if (std::apply(any_null, from.arrays) || std::apply(any_null, to.arrays)) {
    return nuvStatusNullPointer;
  }
  return std::apply(
      [&](auto*... array) {
        return Kernel<Method, From<S...>, To<D...>>::Run(array..., static_cast<size_t>(n),
                                                         scalar...);
      },
      std::tuple_cat(from.arrays, to.arrays));
}

}  // namespace nuvaq

#endif  // NUVAQ_FRAME_KERNEL_H_
