/*
 * Runs Lua sources in a state of its own and carries values across as Datum. run() and call() put
 * a function on the stack, and finish() runs it in protected mode and reads its one result. In the
 * other direction, callOffered hands a script's arguments to a C++ function. Both sides meet in
 * the global table "host".
 */
#include "server/Scripts.h"

#include <algorithm>

#include "kernel/Error.h"
#include "script/lua/luaApi.h"

namespace practice {

namespace {

constexpr int kLongestRun = 20'000'000;  // instructions
constexpr int kDeepestValue = 50;

void pushDatum(lua_State* L, const Datum& datum) {
  // Room for a table, a key and a value; each nested level asks for its own.
  if (!lua_checkstack(L, 3)) throw Overflow("a table is too deep");
  if (datum.isNothing()) return lua_pushnil(L);
  if (datum.is<bool>()) return lua_pushboolean(L, std::get<bool>(datum.any));
  if (datum.is<int64_t>()) return lua_pushinteger(L, datum.integer());
  if (datum.is<double>()) return lua_pushnumber(L, datum.real());
  if (const auto text = std::get_if<std::string>(&datum.any)) {
    lua_pushlstring(L, text->data(), text->size());
    return;
  }
  lua_newtable(L);
  for (const auto& [key, value] : datum.table()) {
    if (key.is<double>() && key.real() != key.real()) continue;  // no table takes "not a number" as a key
    pushDatum(L, key);
    pushDatum(L, value);
    lua_rawset(L, -3);
  }
}

Datum readDatum(lua_State* L, int index, int depth = 0);

Datum readTable(lua_State* L, int index, int depth) {
  if (depth > kDeepestValue || !lua_checkstack(L, 3)) throw Overflow("a table holds itself, or is too deep");
  Datum::Table entries;
  // The key must stay as it is for lua_next. readDatum therefore calls lua_tostring for texts
  // alone, since that would turn a number into a text in place.
  for (lua_pushnil(L); lua_next(L, index); lua_pop(L, 1))
    entries.push_back({readDatum(L, -2, depth), readDatum(L, -1, depth)});
  // lua_next promises no order. Whole numbers go first, by value, then the other keys by their
  // text: 10, "b", 2 becomes 2, 10, "b".
  std::ranges::sort(entries, {}, [](const Datum::Entry& entry) {
    const bool isNumber = entry.key.is<int64_t>();
    return std::tuple(!isNumber, isNumber ? entry.key.integer() : 0, entry.key.text());
  });
  return Datum::Any(std::move(entries));
}

Datum readDatum(lua_State* L, int index, int depth) {
  switch (lua_type(L, index)) {
    case LUA_TNIL: return {};
    case LUA_TBOOLEAN: return Datum::Any(bool(lua_toboolean(L, index)));
    case LUA_TNUMBER:
      return lua_isinteger(L, index) ? Datum(int64_t(lua_tointeger(L, index))) : Datum::Any(lua_tonumber(L, index));
    case LUA_TSTRING: return std::string(lua_tostring(L, index), lua_rawlen(L, index));
    // The index is made absolute, because the keys and values pushed during the walk would shift a
    // relative one.
    case LUA_TTABLE: return readTable(L, lua_absindex(L, index), depth + 1);
    default: throw CastError(std::string("a ") + luaL_typename(L, index) + " can't travel");
  }
}

int callOffered(lua_State* L) {
  try {
    std::vector<Datum> arguments;
    for (int i = 1; i <= lua_gettop(L); i++) arguments.push_back(readDatum(L, i));
    const auto& function = *static_cast<Scripts::Function*>(lua_touserdata(L, lua_upvalueindex(1)));
    pushDatum(L, function(Datum::listOf(arguments)));
    return 1;
  } catch (const std::exception& e) {
    lua_pushstring(L, e.what());
  }
  // Raised outside the try block, when the C++ objects in it are gone: lua_error doesn't return
  // and may jump past destructors.
  return lua_error(L);
}

}  // namespace

Scripts::Scripts() : L_(luaL_newstate()) {
  if (!L_) throw std::bad_alloc();
  luaL_openlibs(L_);
  // Takes what is still needed out of debug and os before the names are cleared. The single nil
  // clears the whole row, as Lua fills up missing values with nil.
  run("host = { frame = debug.getinfo }\n"
      "os = { time = os.time, date = os.date }\n"
      "io, debug, package, require, dofile, loadfile = nil",
      "start");
}

Scripts::~Scripts() { lua_close(L_); }

void Scripts::offer(const char* name, Function function) {
  lua_getglobal(L_, "host");
  // The closure holds only this pointer, so offered_ must keep its elements in place as long as
  // scripts can call them.
  lua_pushlightuserdata(L_, &offered_.emplace_back(std::move(function)));
  lua_pushcclosure(L_, callOffered, 1);
  lua_setfield(L_, -2, name);
  lua_settop(L_, 0);
}

void Scripts::run(const std::string& source, const std::string& fileName) {
  lua_settop(L_, 0);
  // "t" admits source text only, no precompiled chunks. The "@" marks the name as that of a file
  // for Lua's messages.
  if (luaL_loadbufferx(L_, source.data(), source.size(), ("@" + fileName).c_str(), "t") != LUA_OK)
    throw Error(lua_tostring(L_, -1));
  finish(0);
}

Datum Scripts::call(const char* function, const std::vector<Datum>& arguments) {
  lua_settop(L_, 0);
  lua_getglobal(L_, "host");
  lua_getfield(L_, -1, function);
  for (const Datum& argument : arguments) pushDatum(L_, argument);
  return finish(int(arguments.size()));
}

Datum Scripts::finish(int arguments) {
  // Set anew for each run, which starts the count again.
  lua_sethook(
      L_, [](lua_State* L, lua_Debug*) { luaL_error(L, "it doesn't end"); }, LUA_MASKCOUNT, kLongestRun);
  // Asks for exactly one result, so a script that returns nothing yields nil. luaL_tolstring also
  // copes with errors that aren't texts.
  if (lua_pcall(L_, arguments, 1, 0) != LUA_OK) throw Error(luaL_tolstring(L_, -1, nullptr));
  return readDatum(L_, -1);
}

}  // namespace practice
