#include "kernel/Zip.h"

#include "kernel/Error.h"
#include "kernel/gzip.h"

extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  constexpr size_t limit = 1 << 20;
  for (auto unpack : {gunzip, unpackDeflate}) {
    try {
      unpack({data, size}, limit);
    } catch (const Error&) {}
  }
  try {
    auto archive = ZipReader::fromBytes(std::string(data, size), "secret");
    for (size_t i = 0; i < archive.entries().size(); i++) {
      safeRelativePath(archive.entries()[i].name);
      try {
        archive.read(i, limit);
      } catch (const Error&) {}
    }
  } catch (const Error&) {}
  return 0;
}
