// Memory that ends, to the byte, where the next page may not be touched.
#ifndef NUVAQ_TESTS_SUPPORT_GUARDED_PAGES_H_
#define NUVAQ_TESTS_SUPPORT_GUARDED_PAGES_H_

#include <cstddef>

namespace nuvaq {

class GuardedPages {
 public:
  explicit GuardedPages(size_t bytes);
  ~GuardedPages();
  GuardedPages(const GuardedPages&) = delete;
  GuardedPages& operator=(const GuardedPages&) = delete;

  // The last `bytes` before the forbidden page.
  char* Last(size_t bytes) const { return end_ - bytes; }

 private:
  size_t usable_;
  char* end_;
};

}  // namespace nuvaq

#endif  // NUVAQ_TESTS_SUPPORT_GUARDED_PAGES_H_
