// Lists and maps, as the scripts see them.
#include "kernel/List.h"
#include "script/lua/luaThings.h"

namespace script {

// C++ that has called the script may be in a loop over the list, or use an object in it: both last until the frame
// ends.
void LuaClasses::prepareChange(AnyList& list) {
  if (core->moved.insert(list.identity()).second) keepForFrame(list.leaveStorage());
}

// Scripts can keep the function of a loop and call it with anything.
template<class T> T& LuaClasses::objectAs(lua_State* L, int index) { return *Value(&objectAt(L, index)).to<T*>(); }

int LuaClasses::getItem(lua_State* L) {
  auto list = dynamic_cast<AnyList*>(&objectAt(L, 1));
  if (!list) {
    Value found = objectAs<AnyMap>(L, 1).at(script::read(L, 2));
    if (!found.isNone()) return give(L, found);
  } else if (lua_isinteger(L, 2)) {
    lua_Integer i = lua_tointeger(L, 2);
    return give(L, i >= 1 && size_t(i) <= list->size() ? list->at(i - 1) : Value());
  }
  return getMember(L);
}

// As with a table, nil at the end shortens the list, and a value behind the end makes it longer.
static void setInList(AnyList& list, size_t i, const Value& value) {
  const size_t size = list.size();
  if (i > size) throwIndexError(i + 1, size);
  if (i == size && value.isNone()) return;
  if (i == size || (i == size - 1 && value.isNone())) {
    LuaClasses::prepareChange(list);
    return i == size ? list.add(value) : list.removeAt(i);
  }
  keepForFrame(list.at(i).object());
  list.set(i, value);
}

static void setInMap(AnyMap& map, const Value& key, const Value& value) {
  keepForFrame(map.at(key).object());
  if (value.isNone())
    map.remove(key);
  else
    map.set(key, value);
}

int LuaClasses::setItem(lua_State* L) {
  const Value key = script::read(L, 2), value = script::read(L, 3);
  auto list = dynamic_cast<AnyList*>(&objectAt(L, 1));
  if (list && !lua_isinteger(L, 2)) return setMember(L);
  if (list)
    setInList(*list, size_t(lua_tointeger(L, 2) - 1), value);
  else
    setInMap(objectAs<AnyMap>(L, 1), key, value);
  return 0;
}

int LuaClasses::countItems(lua_State* L) {
  auto list = dynamic_cast<AnyList*>(&objectAt(L, 1));
  return give(L, list ? list->size() : objectAs<AnyMap>(L, 1).size());
}

// pairs(list) reads the living list at every step, pairs(map) the values of the keys as they were.
int LuaClasses::walkItems(lua_State* L) {
  Object& object = objectAt(L, 1);
  if (dynamic_cast<AnyList*>(&object)) {
    lua_pushcfunction(L, guarded<nextItem>);
    lua_pushvalue(L, 1);
    lua_pushinteger(L, 0);
    return 3;
  }
  push(L, make<List<Value>>(objectAs<AnyMap>(L, 1).keys()));
  lua_pushinteger(L, 0);
  lua_pushcclosure(L, guarded<nextEntry>, 2);
  lua_pushvalue(L, 1);
  return 2;
}

int LuaClasses::nextItem(lua_State* L) {
  auto& list = objectAs<AnyList>(L, 1);
  const size_t i = size_t(lua_tointeger(L, 2));
  if (i >= list.size()) return 0;
  lua_pushinteger(L, lua_Integer(i + 1));
  push(L, list.at(i));
  return 2;
}

int LuaClasses::nextEntry(lua_State* L) {
  const int keys = lua_upvalueindex(1), next = lua_upvalueindex(2);
  auto& all = objectAs<List<Value>>(L, keys);
  for (size_t i = size_t(lua_tointeger(L, next)); i < all.size(); i++) {
    const Value value = objectAs<AnyMap>(L, 1).at(all[i]);
    if (value.isNone()) continue;
    lua_pushinteger(L, lua_Integer(i + 1));
    lua_replace(L, next);
    push(L, all[i]);
    push(L, value);
    return 2;
  }
  return 0;
}

}  // namespace script
