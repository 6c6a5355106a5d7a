/*
 * Looks up a class's Type by name through Type::find.
 */
#include "script/KCompUtil.h"

#include "kernel/Method.h"

DESCRIBE(KCompUtil)

const Type* KCompUtil::GetType(const std::string& name) {
  SCRIPTED_STATIC(KCompUtil, GetType, name);
  return Type::find(name);
}
