/*
 * Allocates whole pages plus one more and takes all access from that last one, so that running off
 * the end faults, with VirtualAlloc on Windows and mmap elsewhere.
 */
#include "tests/support/guarded_pages.h"

#ifdef _WIN32
#include <windows.h>
#else
#include <sys/mman.h>
#endif

namespace nuvaq {

constexpr size_t kPage = 4096;

#ifdef _WIN32
// Rounds up to whole pages: 1 byte gives 4096, 4097 give 8192.
GuardedPages::GuardedPages(size_t bytes) : usable_((bytes + kPage - 1) / kPage * kPage) {
  void* const memory =
      VirtualAlloc(nullptr, usable_ + kPage, MEM_RESERVE | MEM_COMMIT, PAGE_READWRITE);
  end_ = static_cast<char*>(memory) + usable_;
  DWORD before;
  VirtualProtect(end_, kPage, PAGE_NOACCESS, &before);
}
// MEM_RELEASE demands size 0 and the very address VirtualAlloc returned, which is end_ - usable_.
GuardedPages::~GuardedPages() { VirtualFree(end_ - usable_, 0, MEM_RELEASE); }
#else
GuardedPages::GuardedPages(size_t bytes) : usable_((bytes + kPage - 1) / kPage * kPage) {
  void* const memory =
      mmap(nullptr, usable_ + kPage, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0);
  end_ = static_cast<char*>(memory) + usable_;
  mprotect(end_, kPage, PROT_NONE);
}
GuardedPages::~GuardedPages() { munmap(end_ - usable_, usable_ + kPage); }
#endif

}  // namespace nuvaq
