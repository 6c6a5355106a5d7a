#pragma once
#include <deque>

#include "script/lua/LuaClasses.h"

// What the files of LuaClasses share.
namespace script {

inline const char kThing = 0, kChoice = 0;  // their addresses mark our own values

struct LuaClasses::Thing {
  const void* mark;
  const Class* type;
  Ref<Object> kept;
  AnyHandle watched;  // nodes and components belong to the engine
  bool function;      // its user value is the function that calls it: scripts know no other callables
  Object* object() const { return kept ? kept->gone() ? nullptr : kept.get() : watched.object(); }
};
struct LuaClasses::Choice {
  const void* mark;
  const EnumType* type;
  int64_t value;
};
struct LuaClasses::Member {
  const Field* field = nullptr;
  const Method *get = nullptr, *set = nullptr;
};
struct LuaClasses::Class {
  const Type& type;
  bool watched;
  int metatable = 0;
  std::deque<Member> members;
};
struct LuaClasses::Calls {
  std::vector<const Method*> methods;
  Method::Way way;
  const Type* known = nullptr;  // whose objects have the only method
};
struct LuaClasses::Scope {
  std::string name;
  const Type* type;
};

bool belongsToEngine(const Type& type);  // a node or component
// Makes the next argument from a value on the stack.
void addArgument(lua_State* L, int index, const Parameter& p, Arguments& arguments);
// Both set a member to the third value on the stack.
int setField(lua_State* L, const Field& field, Object& object);
int runSetter(lua_State* L, const Method& setter, Object* self);

}  // namespace script
