/*
 * Reads and changes a table of the scripts through the Lua stack that is running now. Most methods
 * push the pinned table with Opened, which also puts the stack back at the end. Raw access is the
 * quick way; where a metatable could run code of the scripts, the work is done inside protect.
 * Paths are followed by find, and function() also notes what it found, from which functionsOfOwner
 * later tells the functions that have no other holder.
 */
#include "script/ScriptTable.h"

#include "script/lua/LuaFunction.h"
#include "script/lua/luaStack.h"

DESCRIBE(script::ScriptTable)

namespace script {

// The table on top of the stack, and the stack as it was in the end.
struct Opened {
  explicit Opened(const ScriptTable& table) : L(running().now), level(L) {
    // Lua doesn't check for room when something is pushed, so it has to be asked for beforehand.
    if (!lua_checkstack(L, 8)) throw Error("the stack of the scripts is full");
    table.pin.push(L);
  }
  lua_State* const L;
  const Level level;
};

// The value behind a key that `push` puts on the stack.
template<class Push> static Value valueAt(const ScriptTable& table, Push push) {
  Opened t(table);
  push(t.L);
  const int type = lua_rawget(t.L, -2);
  if (type == LUA_TNUMBER) return readNumber(t.L, -1);  // as most are
  // A metatable matters only for a key that the table itself lacks. Any other raw value is final,
  // and nil without a metatable is the answer too.
  if (type != LUA_TNIL || !lua_getmetatable(t.L, -2)) return read(t.L, -1);
  lua_settop(t.L, t.level.top());
  // lua_gettable may run an __index function, which can raise an error. The result takes the
  // table's place at index 1, so that it alone is left to be read.
  protect(t.L, [&](lua_State* L) {
    table.pin.push(L);
    push(L);
    lua_gettable(L, -2);
    lua_replace(L, 1);
  });
  return read(t.L, -1);
}

Value ScriptTable::at(const Value& key) const {
  return valueAt(*this, [&](lua_State* L) { push(L, key); });
}
Value ScriptTable::member(std::string_view name) const {
  return valueAt(*this, [&](lua_State* L) { lua_pushlstring(L, name.data(), name.size()); });
}
Value ScriptTable::member(const char* name) const {
  return valueAt(*this, [&](lua_State* L) { lua_pushstring(L, name); });
}

template<class T, class Read> static bool numberAt(const ScriptTable& table, const char* name, T& value, Read read) {
  lua_State* L = running().now;
  if (!lua_checkstack(L, 2)) throw Error("the stack of the scripts is full");
  table.pin.push(L);
  lua_pushstring(L, name);
  // A raw lookup: members that come through a metatable are not found. Texts such as "12" are
  // refused here, although Lua would convert them. For an integer, 3.0 fits as 3, but 2.5 gives
  // false and leaves 0 in `value`.
  int fits = lua_rawget(L, -2) == LUA_TNUMBER;
  if (fits) value = read(L, -1, &fits);
  lua_pop(L, 2);
  return fits;
}
bool ScriptTable::number(const char* name, int64_t& value) const {
  return numberAt(*this, name, value, lua_tointegerx);
}
bool ScriptTable::number(const char* name, double& value) const { return numberAt(*this, name, value, lua_tonumberx); }

void ScriptTable::add(const Value& key, const Value& value) {
  // at() follows the metatable, so an inherited member counts as present.
  if (!at(key).isNone()) throw DuplicateKey("the table of the scripts has a " + toText(key) + " already");
  set(key, value);
}

void ScriptTable::set(const Value& key, const Value& value) {
  if (key.isNone()) throw MissingKey("a table of the scripts has no place without a key");
  Opened t(*this);
  // With a metatable the assignment may run a __newindex function, so it goes through protect.
  // Without one the raw way does the same for less.
  if (lua_getmetatable(t.L, -1)) {
    return protect(t.L, [&](lua_State* L) {
      pin.push(L);
      push(L, key);
      push(L, value);
      lua_settable(L, -3);
      lua_settop(L, 0);
    });
  }
  push(t.L, key);
  push(t.L, value);
  lua_rawset(t.L, -3);
}

bool ScriptTable::remove(const Value& key) {
  const bool there = !at(key).isNone();
  // Setting a key to none is how Lua deletes an entry.
  if (there) set(key, {});
  return there;
}

size_t ScriptTable::size() const {
  size_t count = 0;
  Opened t(*this);
  // lua_next replaces the key on top with the next pair. Popping just the value leaves the key for
  // the following step. Inherited members are not counted.
  for (lua_pushnil(t.L); lua_next(t.L, -2); lua_pop(t.L, 1)) count++;
  return count;
}

int32_t ScriptTable::length() const {
  Opened t(*this);
  // The length operator may run a __len function. It differs from size(): {1, 2, x = 3} has length
  // 2 and size 3.
  protect(t.L, [&](lua_State* L) {
    pin.push(L);
    lua_len(L, 1);
    lua_replace(L, 1);
  });
  return int32_t(lua_tointeger(t.L, -1));
}

std::vector<Value> ScriptTable::keys() const {
  std::vector<Value> all;
  Opened t(*this);
  for (lua_pushnil(t.L); lua_next(t.L, t.level.top() + 1); lua_pop(t.L, 1)) all.push_back(read(t.L, -2));
  return all;
}

void ScriptTable::each(const std::function<void(const Value&, const Value&)>& visit) const {
  // The keys are collected first and each value is fetched just before its visit. Entries added
  // meanwhile are not visited, nor are those whose value has become none.
  for (const Value& key : keys())  // the visitor may change the table
    if (Value value = at(key); !value.isNone()) visit(key, value);
}

Value ScriptTable::find(std::string_view path) const {
  Value found = this;
  while (true) {
    auto table = dynamic_cast<const ScriptTable*>(found.object());
    if (!table) return {};
    // For "Main.RegisterPanel" the first round reads "Main" and leaves "RegisterPanel" as the
    // path; the second finds no dot and returns that member, whatever its kind.
    const size_t dot = path.find('.');
    found = table->member(path.substr(0, dot));
    if (dot == path.npos) return found;
    path.remove_prefix(dot + 1);
  }
}

Ref<Callable> ScriptTable::function(std::string_view path) const {
  const Ref<Callable> found = cast<Callable>(find(path).object());
  if (!found) return nullptr;
  // Drops the older note under this path and those whose function is gone, so a path is noted once
  // at most and the list doesn't fill up with dead entries.
  std::erase_if(taken_, [&](const auto& taken) { return taken.first == path || !taken.second.object(); });
  taken_.emplace_back(path, AnyHandle(found.get()));
  return found;
}

std::vector<const LuaFunction*> ScriptTable::functionsOfOwner() const {
  std::vector<const LuaFunction*> functions;
  for (const auto& [name, handle] : taken_) {
    const auto function = cast<LuaFunction>(handle.object());
    if (!function || std::ranges::count(functions, function)) continue;
    const size_t names =
        std::ranges::count_if(taken_, [&](const auto& taken) { return taken.second.object() == function; });
    // A function taken under two names may have two owners and still belong to the table; a third
    // owner means that somebody else holds it.
    if (function->ownerCount() <= names) functions.push_back(function);
  }
  return functions;
}

Ref<ScriptTable> ScriptTable::table(std::string_view path) const {
  return dynamic_cast<ScriptTable*>(find(path).object());
}

void ScriptTable::missing(const Value& key) const {
  throw MissingKey("the table of the scripts has no " + toText(key));
}

}  // namespace script
