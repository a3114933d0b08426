// Loads a built library and prints one digest for each exported function over a fixed set of
// operands: libraries for different platforms must print the same. So must the same functions
// linked with an error hook that listens, for whose sake the frame takes other ways.
//
//   digest LIBRARY          digests
//   digest                  the names that a library must export, no more and no fewer
#include <cstdio>
#include <vector>

#ifdef _WIN32
#include <windows.h>
#else
#include <dlfcn.h>
#endif

#include "tests/support/linked_functions.h"
#include "tests/support/operands.h"
#include "tests/support/processor.h"
#include "tests/support/recording_hook.h"

namespace nuvaq {
namespace {

#ifdef _WIN32
void* Open(const char* path) { return reinterpret_cast<void*>(LoadLibraryA(path)); }
AnyFunction::Address Find(void* library, const char* name) {
  return reinterpret_cast<AnyFunction::Address>(
      GetProcAddress(static_cast<HMODULE>(library), name));
}
#else
void* Open(const char* path) { return dlopen(path, RTLD_NOW); }
AnyFunction::Address Find(void* library, const char* name) {
  return reinterpret_cast<AnyFunction::Address>(dlsym(library, name));
}
#endif

uint64_t Digest(const AnyFunction& function) {
  constexpr int kCalls = 40, kElements = 1021;
  const size_t parts = kElements * function.SourceParts(), width = function.PartBytes();
  uint64_t hash = 0xcbf29ce484222325;  // FNV-1a
  const auto add = [&](const void* data, size_t bytes) {
    for (size_t i = 0; i < bytes; ++i) {
      hash = (hash ^ static_cast<const unsigned char*>(data)[i]) * 0x100000001b3;
    }
  };
  for (int call = 0; call < kCalls; ++call) {
    const std::vector<char> a = MakeOperands(parts, width, 2 * call);
    const std::vector<char> b = MakeOperands(parts, width, 2 * call + 1);
    std::vector<char> d(kElements * function.ResultBytes()), e(d.size());
    const NuvStatus status = function(a.data(), b.data(), d.data(), e.data(), kElements);
    add(&status, sizeof status);
    add(d.data(), d.size());
    add(e.data(), e.size());
    g_reports.clear();
  }
  return hash;
}

int Run(const char* path) {
  if (!ProcessorSuffices()) return 1;
  void* const library = Open(path);
  if (library == nullptr) {
    std::fprintf(stderr, "cannot load %s\n", path);
    return 1;
  }
  for (const ExportedFunction& info : kExportedFunctions) {
    const AnyFunction::Address address = Find(library, info.name);
    if (address == nullptr) {
      std::fprintf(stderr, "%s does not export %s\n", path, info.name);
      return 1;
    }
    const uint64_t digest = Digest(AnyFunction(info, address));
    if (Digest(LinkedFunction(info.name)) != digest) {
      std::fprintf(stderr, "%s differs if an error hook listens\n", info.name);
      return 1;
    }
    std::printf("%s %016llx\n", info.name, static_cast<unsigned long long>(digest));
  }
  return 0;
}

}  // namespace
}  // namespace nuvaq

int main(int argc, char** argv) {
  if (argc > 1) return nuvaq::Run(argv[1]);
  std::puts("nuvaqGetLibVersion");
  for (const nuvaq::ExportedFunction& info : nuvaq::kExportedFunctions) std::puts(info.name);
  return 0;
}
