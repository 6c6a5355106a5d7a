/*
 * Carries values and errors between C++ and the scripts. push() and read() translate by kind; a
 * script value without a C++ form is kept in the registry and represented by an object from
 * pinned(). Calls into scripts pass through protectedCall(), which turns a failure into LuaError,
 * while raiseCurrent() takes a C++ exception the other way. Both directions meet in `core`, which
 * must be set before values are moved or calls are made.
 */
#include "script/lua/luaStack.h"

#include "script/lua/LoopAlarm.h"
#include "script/lua/LuaClasses.h"
#include "script/lua/LuaError.h"
#include "script/lua/LuaFunction.h"
#include "script/lua/luaVectors.h"
#include "script/ScriptTable.h"

namespace script {

Core* core = nullptr;

Core& running() {
  if (!core) throw Error("no scripts are running");
  return *core;
}

namespace {
// Values without a use in C++, such as coroutines: they only pass through.
class LuaThing : public Object {
 public:
  explicit LuaThing(int place) : pin(this, place) {}
  const LuaPin pin;
};

// Null means that the object is not a script value that C++ holds, so pushObject() leaves it to
// the classes.
const LuaPin* pinOf(const Object* object) {
  if (auto table = dynamic_cast<const ScriptTable*>(object)) return &table->pin;
  if (auto function = dynamic_cast<const LuaFunction*>(object)) return &function->pin;
  if (auto thing = dynamic_cast<const LuaThing*>(object)) return &thing->pin;
  return nullptr;
}

// A script value goes back as itself, not wrapped again; once its pin is no longer alive it
// becomes nil.
void pushObject(lua_State* L, Object* object) {
  if (core->classes->pushKnown(L, object)) return;
  if (const LuaPin* pin = pinOf(object))
    pin->alive() ? pin->push(L) : lua_pushnil(L);
  else
    core->classes->pushNew(L, object);
}
}  // namespace

void push(lua_State* L, const Value& value) {
  switch (value.kind()) {
    case Kind::None:
    case Kind::Any: return lua_pushnil(L);
    case Kind::Bool: return lua_pushboolean(L, value.rawInteger() != 0);
    case Kind::Float:
    case Kind::Double: return lua_pushnumber(L, value.rawReal());
    case Kind::Text:
    case Kind::Bytes: return void(lua_pushlstring(L, value.view().data(), value.view().size()));
    case Kind::Enum: return core->classes->pushEnum(L, *value.enumType(), value.rawInteger());
    case Kind::Object: return value.isNone() ? lua_pushnil(L) : pushObject(L, value.object());
    case Kind::Vec2:
    case Kind::Vec3:
    case Kind::Vec4:
    case Kind::Quat:
    case Kind::Color:
    case Kind::Rect: return pushVector(L, value);
    default: return lua_pushinteger(L, value.rawInteger());
  }
}

// Functions and userdata may stand for our own things or vectors, so these are tried first. What
// neither knows leaves the switch and is pinned, as tables and coroutines are.
Value read(lua_State* L, int index) {
  switch (lua_type(L, index)) {
    case LUA_TNIL:
    case LUA_TNONE: return {};
    case LUA_TBOOLEAN: return lua_toboolean(L, index) != 0;
    case LUA_TNUMBER: return readNumber(L, index);
    case LUA_TSTRING: {
      size_t length;
      const char* text = lua_tolstring(L, index, &length);
      return std::string_view(text, length);
    }
    case LUA_TFUNCTION:
    case LUA_TUSERDATA: {
      Value value;
      if (LuaClasses::read(L, index, value) || readVector(L, index, value)) return value;
    }
  }
  return pinned(L, index);
}

// Gives one script value one C++ object for as long as that object lives: the table at placeOf
// finds the place, and core->pinned finds the owner. Reading the same table twice therefore yields
// the same ScriptTable.
Ref<Object> pinned(lua_State* L, int index) {
  // The pushes below would shift a relative index such as -1.
  index = lua_absindex(L, index);
  const Level level(L);
  lua_rawgeti(L, LUA_REGISTRYINDEX, core->placeOf);
  lua_pushvalue(L, index);
  int place;
  if (lua_rawget(L, -2) == LUA_TNUMBER) {
    place = int(lua_tointeger(L, -1));
    // A known place without an owner is used again for the new object made below.
    if (auto owner = core->pinned[place].owner) return const_cast<Object*>(owner);
  } else {
    lua_pushvalue(L, index);
    place = luaL_ref(L, LUA_REGISTRYINDEX);
    lua_pushvalue(L, index);
    lua_pushinteger(L, place);
    // level.top() + 1 is the placeOf table, the first value pushed here.
    lua_rawset(L, level.top() + 1);
    // Grows with room to spare: place 20 makes 56 entries.
    if (size_t(place) >= core->pinned.size()) core->pinned.resize(place * 2 + 16);
  }
  if (lua_isfunction(L, index)) return make<LuaFunction>(place);
  if (lua_istable(L, index)) return make<ScriptTable>(place);
  return make<LuaThing>(place);
}

void pushTracer(lua_State* L) { lua_rawgeti(L, LUA_REGISTRYINDEX, core->tracer); }

// luaL_tolstring may run a script's __tostring, which can raise an error itself, so errorText()
// calls this under lua_pcall.
static int describeError(lua_State* L) {
  luaL_tolstring(L, 1, nullptr);
  return 1;
}

// An error may be any value, even one that fails when it is asked for its text.
static std::string errorText(lua_State* L) {
  if (lua_type(L, -1) != LUA_TSTRING) {
    lua_pushcfunction(L, describeError);
    lua_insert(L, -2);
    if (lua_pcall(L, 1, 1, 0) != LUA_OK) return "an error of the scripts that can't be told";
  }
  size_t length;
  const char* text = lua_tolstring(L, -1, &length);
  return {text, length};
}

[[noreturn]] static void throwError(lua_State* L, int status) {
  // A negative status comes from a Lua built as C++ that caught a foreign exception; there is no
  // error object on the stack to read then.
  std::string message = status > 0 ? errorText(L) : "something that is no error object was thrown";
  std::exception_ptr cause;
  // The C++ exception is attached as the cause only if its text arrives unchanged. A script that
  // caught it and raised another error gets no unrelated cause.
  if (message == core->passingText) cause = std::exchange(core->passing, nullptr);
  throw LuaError(std::move(message), std::move(cause), std::exchange(core->calls, {}));
}

void protectedCall(lua_State* L, int arguments, int results) {
  // The tracer lies right below the function: with two arguments and a height of 10, the function
  // is at 8 and the tracer at 7.
  const int tracer = lua_gettop(L) - arguments - 1;
  if (!core->moved.empty()) core->moved.clear();
  // The lambda ends LoopAlarm::Call as soon as the call returns, before an error is turned into an
  // exception.
  const int status = [&] {
    const LoopAlarm::Call call(*core->alarm);
    return lua_pcall(L, arguments, results, tracer);
  }();
  if (status != LUA_OK) throwError(L, status);
  lua_remove(L, tracer);
}

using Body = std::function<void(lua_State*)>;

static int runBody(lua_State* L) {
  auto& body = *static_cast<const Body*>(lua_touserdata(L, 1));
  // Drops the pointer to the body, so that everything on the stack afterwards counts as a result.
  lua_settop(L, 0);
  body(L);
  return lua_gettop(L);
}

void protect(lua_State* L, const Body& body) {
  // Comes before the pushes, since these don't make room themselves.
  if (!lua_checkstack(L, 8)) throw Error("the stack of the scripts is full");
  pushTracer(L);
  lua_pushcfunction(L, guarded<runBody>);
  lua_pushlightuserdata(L, const_cast<Body*>(&body));
  protectedCall(L, 1, LUA_MULTRET);
}

// Must run inside a catch block, as it asks for the current exception. It leaves the text on the
// stack and returns, so that guarded<> calls lua_error only after the strings here are destroyed.
// The saved text lets throwError() recognise the exception later.
void raiseCurrent(lua_State* L) {
  luaL_where(L, 1);
  std::string text = lua_tostring(L, -1) + currentErrorMessage();
  lua_pushlstring(L, text.data(), text.size());
  core->passing = std::current_exception();
  core->passingText = std::move(text);
}

}  // namespace script
