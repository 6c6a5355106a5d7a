/*
 * Reads the input as a list of integers and checks that an accepted list survives being written
 * and read again.
 */
#include "kernel/Error.h"
#include "kernel/wire/ObjectStream.h"
#include "seeds.h"

SEEDS(ObjectStream::writeInts(std::vector{1, 0, 20, -7}), ObjectStream::writeBytes("bytes"))

extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  try {
    auto list = ObjectStream::readInts({data, size});
    if (ObjectStream::readInts(ObjectStream::writeInts(list)) != list) abort();
  } catch (const Error&) {}
  return 0;
}
