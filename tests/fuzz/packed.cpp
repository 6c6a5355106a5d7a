#include "storage/packed/IndexInfo.h"

// The index of a packed data file after its deciphering, with the end of the data in front.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  std::string_view bytes(data, size);
  try {
    size_t at = 0;
    const uint32_t dataEnd = EncodeDecoder::DecodeUInt32(bytes, at);
    const auto index = PackageIndex::decode(bytes.substr(at), dataEnd);
    const std::string written = index.encode();
    if (PackageIndex::decode(written, dataEnd).encode() != written) __builtin_trap();
  } catch (const Error&) {}
  return 0;
}
