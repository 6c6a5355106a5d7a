#include "storage/packed/MemoryStream.h"

#include "kernel/Error.h"
#include "kernel/format.h"

DESCRIBE(MemoryStream)

std::string_view MemoryStream::part(int64_t position, int64_t length) const {
  const int64_t size = int64_t(bytes.size());
  if (position < 0 || length < 0 || position > size || length > size - position)
    throw IndexError(fmt("there are no {0} bytes at {1}: the file ends at {2}", length, position, size));
  return std::string_view(bytes).substr(size_t(position), size_t(length));
}
