/*
 * Reads and writes static fields found by the names of their type and field. Both calls look the
 * field up through staticField; a miss makes the write do nothing and the read give an empty
 * Value.
 */
#include "core/NullAttributeHelper.h"

#include "kernel/Method.h"

DESCRIBE(NullAttributeHelper)

static const Field* staticField(const std::string& type, const std::string& name) {
  // Null stands for an unknown type, an unknown field, a field without an address or a list, so
  // the callers need just one check.
  const Type* owner = Type::find(type);
  const Field* field = owner ? owner->field(name) : nullptr;
  return field && field->address && !field->list ? field : nullptr;
}

void NullAttributeHelper::SetAttribute(const std::string& type, const std::string& fieldName, const Value& obj) {
  SCRIPTED_STATIC(NullAttributeHelper, SetAttribute, type, fieldName, obj);
  if (const Field* field = staticField(type, fieldName)) field->write(field->address, obj);
}

Value NullAttributeHelper::GetAttribute(const std::string& type, const std::string& fieldName) {
  SCRIPTED_STATIC(NullAttributeHelper, GetAttribute, type, fieldName);
  const Field* field = staticField(type, fieldName);
  return field ? field->read(field->address) : Value();
}
