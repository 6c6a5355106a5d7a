#pragma once
#include "kernel/Type.h"

namespace TessikEngine::RPC {

class Entity;

// Sets one property of the entities of a class. False when the class has no such property.
class PropertySetter {
 public:
  static PropertySetter of(const Type& type, std::string_view name);  // each is looked up once
  explicit operator bool() const { return field_ || method_; }
  void operator()(Entity& entity, const Value& value) const;  // converts between number widths; what doesn't fit throws
  std::string_view typeName() const;

 private:
  const Field* field_ = nullptr;
  const Method* method_ = nullptr;
};

}  // namespace TessikEngine::RPC
