#pragma once
#include "kernel/Error.h"
#include "kernel/Type.h"

// As Type::find, for a class that must exist.
inline const Type& typeNamed(std::string_view name) {
  if (const Type* type = Type::find(name)) return *type;
  throw MissingKey("there is no class " + std::string(name));
}
