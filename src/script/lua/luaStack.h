#pragma once
#include <unordered_set>

#include "kernel/Callback.h"
#include "kernel/Error.h"
#include "script/lua/luaApi.h"
#include "script/lua/LuaPin.h"

// Inside of the script border: values on the stack of the scripts.
namespace script {

class LoopAlarm;
class LuaClasses;

// What the state keeps beside its stack.
struct Core {
  uint32_t run = 0;  // tells handles of an earlier state
  lua_State* main = nullptr;
  lua_State* now = nullptr;  // the stack of the running coroutine
  LuaClasses* classes = nullptr;
  LoopAlarm* alarm = nullptr;

  // Values that C++ holds, by their place in the registry.
  struct Pinned {
    const Object* owner = nullptr;  // none: about to be let go
    bool queued = false;
  };
  std::vector<Pinned> pinned;
  std::vector<int> letGo;
  int placeOf = 0;                        // a table: pinned value -> place
  std::unordered_set<const void*> moved;  // lists that have left their storage since C++ last called a script

  int tracer = 0;              // the handler of errors in protected calls
  std::string calls;           // what it saw
  std::exception_ptr passing;  // the C++ error that runs through the scripts, and its text there
  std::string passingText;
};
extern Core* core;  // none while no scripts live
Core& running();    // throws then

void push(lua_State* L, const Value& value);
inline int give(lua_State* L, const Value& result) {  // the end of a function with one result
  push(L, result);
  return 1;
}
Value read(lua_State* L, int index);
inline Value readNumber(lua_State* L, int index) {
  if (!lua_isinteger(L, index)) return double(lua_tonumber(L, index));
  const lua_Integer i = lua_tointeger(L, index);
  return i == int32_t(i) ? Value(int32_t(i)) : Value(int64_t(i));
}
Ref<Object> pinned(lua_State* L, int index);  // the ScriptTable or LuaFunction of a value

// Calls a function: push the tracer, the function, its arguments. An error of the scripts comes out as LuaError.
void pushTracer(lua_State* L);
void protectedCall(lua_State* L, int arguments, int results);
// The same for a body that may raise an error of the scripts; what it leaves on its stack is returned.
void protect(lua_State* L, const std::function<void(lua_State*)>& body);

// The way out of C++ for errors: no frame is left without its destructors.
void raiseCurrent(lua_State* L);
template<int (*body)(lua_State*)> int guarded(lua_State* L) {
  Core& c = *core;
  if (!c.run) return luaL_error(L, "the client has ended");  // to a finalizer, while the state closes
  lua_State* before = std::exchange(c.now, L);
  struct Back {
    Core& c;
    lua_State* before;
    ~Back() { c.now = before; }
  } back{c, before};
  try {
    return body(L);
  } catch (const std::exception&) {
    raiseCurrent(L);
  }
  return lua_error(L);
}

// Restores the height of the stack.
class Level {
 public:
  explicit Level(lua_State* L) : L_(L), top_(lua_gettop(L)) {}
  ~Level() { lua_settop(L_, top_); }
  int top() const { return top_; }

 private:
  lua_State* const L_;
  const int top_;
};

}  // namespace script
