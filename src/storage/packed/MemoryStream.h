#pragma once
#include "kernel/Type.h"

// A whole file in memory, shared by all who read from it.
class MemoryStream : public Object {
 public:
  CLASS(MemoryStream, Object);
  explicit MemoryStream(std::string bytes) : bytes(std::move(bytes)) {}
  std::string_view part(int64_t position, int64_t length) const;  // one that isn't all inside throws

  const std::string bytes;
};
