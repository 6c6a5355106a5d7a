/*
 * Runs a function of the scripts from C++: pushes the pinned function and its arguments, calls it
 * under the tracer, and converts the first result to the kind that the caller wants. The stack
 * level noted at the start tells where the results begin.
 */
#include "script/lua/LuaFunction.h"

#include "script/lua/luaStack.h"

namespace script {

// The result as the scripts themselves would take it for such a value.
static Value readResult(lua_State* L, int index, Kind wanted) {
  if (wanted == Kind::Bool) return lua_toboolean(L, index) != 0;
  if (lua_isuserdata(L, index)) return read(L, index);
  if (wanted == Kind::Uint64) return uint64_t(lua_tointeger(L, index));
  if (wanted >= Kind::Int8 && wanted <= Kind::Int64) return int64_t(lua_tointeger(L, index));
  if (wanted == Kind::Float || wanted == Kind::Double) return double(lua_tonumber(L, index));
  return read(L, index);
}

Value LuaFunction::answer(Kind wanted, std::span<const Value> arguments, std::vector<Value>* more) {
  lua_State* L = running().now;
  if (!lua_checkstack(L, int(arguments.size()) + 10)) throw Error("the stack of the scripts is full");
  // The script may drop the last other reference to this function while it runs.
  const Ref<LuaFunction> alive = this;
  const Level level(L);
  pushTracer(L);
  pin.push(L);
  for (const Value& argument : arguments) push(L, argument);
  const int needed = wanted != Kind::None;
  protectedCall(L, int(arguments.size()), more ? LUA_MULTRET : needed);
  // With one result wanted and three returned, the second and third go here; with Kind::None all
  // three do.
  if (more)
    for (int i = level.top() + 1 + needed; i <= lua_gettop(L); i++) more->push_back(read(L, i));
  return needed ? readResult(L, level.top() + 1, wanted) : Value();
}

std::string LuaFunction::name() const {
  if (!pin.alive()) return "a script";
  lua_State* L = core->now;
  lua_Debug about;
  pin.push(L);
  // The > takes the function off the stack again.
  lua_getinfo(L, ">S", &about);
  return std::string(about.short_src) + ":" + std::to_string(about.linedefined);
}

}  // namespace script
