/*
 * Unpacks each input as gzip, as deflate and as an archive in turn, whatever it was meant to be;
 * an Error is an accepted answer to each.
 */
#include "kernel/formats/Zip.h"

#include "kernel/Error.h"
#include "kernel/formats/gzip.h"
#include "seeds.h"

static std::string archive(const std::string& password, int level) {
  ZipWriter zip(password, level);
  zip.addFolder("data");
  zip.add("data/a.txt", std::string(100, 'a'));
  zip.add("../b", "b");
  return zip.finish();
}
SEEDS(archive("", 0), archive("", 9), archive("secret", 6), gzip("text text text"), packDeflate("text text text"))

extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  constexpr size_t limit = 1 << 20;
  for (auto unpack : {gunzip, unpackDeflate}) {
    try {
      unpack({data, size}, limit);
    } catch (const Error&) {}
  }
  try {
    // The password of the third seed, so that its entries can be read as well.
    auto archive = ZipReader::fromBytes(std::string(data, size), "secret");
    for (size_t i = 0; i < archive.entries().size(); i++) {
      safeRelativePath(archive.entries()[i].name);
      // An entry that fails doesn't keep the ones after it from being read.
      try {
        archive.read(i, limit);
      } catch (const Error&) {}
    }
  } catch (const Error&) {}
  return 0;
}
