#include "script/KCompUtil.h"

#include "kernel/Method.h"

DESCRIBE(KCompUtil)

const Type* KCompUtil::GetType(const std::string& name) { return Type::find(name); }

// Scripts know classes by their names.
static Text typeName(const std::string& name) {
  const Type* type = KCompUtil::GetType(name);
  return type ? Text(std::string(type->name)) : Text();
}
OPEN_STATIC(KCompUtil, GetType, &typeName);
