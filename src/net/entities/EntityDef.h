#pragma once
#include "kernel/List.h"
#include "net/entities/VObject.h"

namespace TessikEngine::RPC {

// Definitions that can't be read, and remote calls that don't fit them.
class DefineParseException : public Error {
 public:
  using Error::Error;
};

// A method that client and server call on each other by its number.
class EntityDefMethod : public Object {
 public:
  CLASS(EntityDefMethod, Object);
  FIELD(0, uint16_t, FuncID);
  FIELD(0, std::string, FuncName);
  std::vector<const VObject*> ArgsType;
};

class EntityDefProperties : public Object {
 public:
  CLASS(EntityDefProperties, Object);
  FIELD(0, std::string, Name);
  FIELD(0, bool, isClient);        // others are only read past
  const VObject* VType = nullptr;  // none when the file names no type
};

// One entity type. Only what its own file declares stands in the tables; the methods of its parents are found by the
// look-ups.
class EntityDef : public Object {
 public:
  CLASS(EntityDef, Object);
  FIELD(0, uint16_t, ID);
  FIELD(0, std::string, Name);
  FIELD(0, std::string, ParentName);
  FIELD(0, Ref<EntityDef>, Parent);

  FIELD(0, std::vector<Ref<EntityDefProperties>>, Properties);  // by number

  using MethodsByName = OrderedMap<std::string, Ref<EntityDefMethod>>;
  using MethodsByID = OrderedMap<uint16_t, Ref<EntityDefMethod>>;
  MethodsByName ClientMethodsByName, BaseMethodsByName, CellMethodsByName;
  MethodsByID ClientMethodsByID, BaseMethodsByID, CellMethodsByID;

  // By name or number, here and then in the parents; none when there is no such method.
  Ref<EntityDefMethod> TryGetClientMethod(std::string_view name) const {
    return find(&EntityDef::ClientMethodsByName, name);
  }
  Ref<EntityDefMethod> TryGetClientMethod(uint16_t id) const { return find(&EntityDef::ClientMethodsByID, id); }
  Ref<EntityDefMethod> TryGetBaseMethod(std::string_view name) const {
    return find(&EntityDef::BaseMethodsByName, name);
  }
  Ref<EntityDefMethod> TryGetBaseMethod(uint16_t id) const { return find(&EntityDef::BaseMethodsByID, id); }
  Ref<EntityDefMethod> TryGetCellMethod(std::string_view name) const {
    return find(&EntityDef::CellMethodsByName, name);
  }
  Ref<EntityDefMethod> TryGetCellMethod(uint16_t id) const { return find(&EntityDef::CellMethodsByID, id); }

 private:
  template<class Table, class Key> Ref<EntityDefMethod> find(Table EntityDef::*table, const Key& key) const {
    for (const EntityDef* def = this; def; def = def->Parent.get())
      if (auto method = (def->*table).tryGet(key)) return *method;
    return nullptr;
  }
};

}  // namespace TessikEngine::RPC
