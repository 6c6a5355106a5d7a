/*
 * Parses the input as JSON and checks that the written form reads back unchanged.
 */
#include "kernel/formats/json.h"

#include "kernel/Error.h"

extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  try {
    std::string written = toJson(parseJson({data, size}));
    if (toJson(parseJson(written)) != written) abort();
  } catch (const Error&) {}
  return 0;
}
