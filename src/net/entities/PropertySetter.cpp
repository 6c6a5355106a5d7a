/*
 * Finds the field or setter method behind a property name, remembers it per class, and then writes
 * values through it. Test the setter before calling it or asking for typeName, as both use method_
 * when there is no field.
 */
#include "net/entities/PropertySetter.h"

#include "kernel/Method.h"
#include "net/entities/Entity.h"

namespace TessikEngine::RPC {

PropertySetter PropertySetter::of(const Type& type, std::string_view name) {
  static OrderedMap<const Type*, OrderedMap<std::string, PropertySetter>> found;
  auto& ofType = found.getOrAdd(&type);
  if (auto known = ofType.tryGet(name)) return *known;
  PropertySetter setter;
  // The most derived class wins, and within one class a field goes before a method. A miss is
  // stored too, so it isn't searched for again.
  for (const Type* t = &type; t && !setter; t = t->base()) {
    for (const Field& f : t->fields) {
      // The server never touches what the client itself notes down about an entity.
      const bool own = t == &Entity::classType() && !f.assign;
      if (f.name == name && !own && !f.address) setter.field_ = &f;
    }
    if (!setter) setter.method_ = t->method(name, MethodForm::Setter);
  }
  return ofType.add(std::string(name), setter);
}

void PropertySetter::operator()(Entity& entity, const Value& value) const {
  if (field_)
    field_->set(entity, value);
  else
    (*method_)(&entity, {&value, 1});
}

std::string_view PropertySetter::typeName() const { return kindName(field_ ? field_->kind : method_->parameters[0]); }

}  // namespace TessikEngine::RPC
