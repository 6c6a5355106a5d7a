/*
 * Makes the one Lua state, fills it with the libraries, print, vectors and classes that scripts
 * see, and takes it down again. While it lives, core points to it, and free functions such as
 * traceError reach it that way. load, newTable and place work on state_->now, the stack in use at
 * that moment, which need not be the main one. Script values that C++ holds are pinned in the
 * registry; places let go wait in letGo until tidy frees them.
 */
#include "script/lua/Lua.h"

#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "engine/time.h"
#include "kernel/keepForFrame.h"
#include "script/lua/LoopAlarm.h"
#include "script/lua/LuaClasses.h"
#include "script/lua/luaFiles.h"
#include "script/lua/luaVectors.h"
#include "script/lua/Rings.h"

namespace script {

Lua& lua() { return eng::single<Lua>(); }

// The calls that led to an error, innermost first, in the form of Error::stack.
static int traceError(lua_State* L) {
  std::string calls;
  lua_Debug about;
  // Level 0 is this function itself, so the walk starts at 1. The limit is tested before a level
  // is added, so the text can pass 2000 by one entry.
  for (int level = 1; lua_getstack(L, level, &about) && calls.size() < 2000; level++) {
    lua_getinfo(L, "Sln", &about);
    if (about.currentline < 0) continue;  // C++ has its own lines
    calls += "  at " + std::string(about.short_src) + ":" + std::to_string(about.currentline);
    if (about.name) calls += " (" + std::string(about.name) + ")";
    calls += "\n";
  }
  core->calls = std::move(calls);
  // Nothing was pushed above the error value, so it is handed on unchanged.
  return 1;
}

// The scripts' print goes to the engine's console.
static int print(lua_State* L) {
  std::string text;
  for (int i = 1; i <= lua_gettop(L); i++) {
    text += (i > 1 ? "\t" : "") + std::string(luaL_tolstring(L, i, nullptr));
    // luaL_tolstring pushes its text; left there, it would raise lua_gettop at each step and the
    // loop would not end.
    lua_pop(L, 1);
  }
  eng::print(text);
  return 0;
}

struct Lua::State : Core {
  State() {
    static uint32_t runs = 0;
    run = ++runs;
    main = now = luaL_newstate();
    if (!main) throw std::bad_alloc();
    core = this;
    luaL_openlibs(main);
    lua_newtable(main);
    // Maps a pinned value to its place in the registry; tidy removes the entries.
    placeOf = luaL_ref(main, LUA_REGISTRYINDEX);
    lua_pushcfunction(main, traceError);
    tracer = luaL_ref(main, LUA_REGISTRYINDEX);
    lua_register(main, "print", guarded<print>);
    guardFiles(main);
    openVectors(main);
    own = std::make_unique<LuaClasses>(main);
    classes = own.get();
    watcher = std::make_unique<LoopAlarm>(main);
    alarm = watcher.get();
  }
  ~State() {
    // Methods get their own bodies back while the scripts that replace them still exist.
    own->restoreMethods();
    // The alarm looks into the stacks, so it goes before lua_close frees them.
    watcher = nullptr;
    run = 0;  // from here on handles are empty
    // Closing collects the objects left, and dropObject hands them to keepForFrame, so releaseKept
    // has to come later. own is destroyed after this body: the Class records that Things point to
    // outlast the closing.
    lua_close(main);
    core = nullptr;
    releaseKept();
  }
  std::unique_ptr<LuaClasses> own;
  std::unique_ptr<LoopAlarm> watcher;
  Rings rings;
};

// Scripts start no programs, load no libraries of C, and leave the client's end to the client. Their modules come from
// the client alone: files beside it are none, since anybody could put one there. Of `debug` they keep what only looks:
// the rest can reach any memory.
static constexpr const char* kWithheld = R"(
  os.execute, os.exit, os.tmpname, io.popen, package.loadlib, package.searchpath = nil
  package.path, package.cpath = '', ''
  for i = #package.searchers, 2, -1 do package.searchers[i] = nil end
  local looking = { getinfo = true, getlocal = true, gethook = true, sethook = true, traceback = true }
  for name in pairs(debug) do debug[name] = looking[name] and debug[name] end
  local load = loadfile
  function dofile(name) return assert(load(name))() end)";

Lua::Lua() : state_(new State) {
  lua_State* L = state_->main;
  luaL_dostring(L, kWithheld);
  lua_pushglobaltable(L);
  globals_ = cast<ScriptTable>(pinned(L, -1));
  lua_settop(L, 0);
  eng::engine().join(eng::Engine::Step::AfterRoutines, [] {
    lua().tidy();
    if (eng::frame() % 300 == 0) lua().state_->rings.collectIfMany();
  });
}

Lua::~Lua() { globals_ = nullptr; }

Ref<LuaFunction> Lua::load(std::string_view source, const std::string& name) {
  lua_State* L = state_->now;
  const Level level(L);
  if (luaL_loadbufferx(L, source.data(), source.size(), name.c_str(), "t") != LUA_OK)
    throw LuaError(lua_tostring(L, -1));
  return cast<LuaFunction>(pinned(L, -1));
}

Ref<ScriptTable> Lua::newTable() {
  lua_State* L = state_->now;
  const Level level(L);
  lua_newtable(L);
  return cast<ScriptTable>(pinned(L, -1));
}

std::string Lua::place() const {
  lua_State* L = state_->now;
  lua_Debug about;
  for (int level = 0; lua_getstack(L, level, &about); level++) {
    lua_getinfo(L, "Sl", &about);
    if (about.currentline > 0) return std::string(about.short_src) + ":" + std::to_string(about.currentline) + ": ";
  }
  return "";
}

void Lua::searchModules(Search search, bool last) {
  struct Searcher : Callable {
    explicit Searcher(Search search) : search(std::move(search)) {}
    Value call(std::span<const Value> arguments) override { return search(arguments[0].to<std::string>()); }
    std::string name() const override { return "the module search"; }
    const Search search;
  };
  Ref<ScriptTable> searchers = globals_->table("package.searchers");
  const int32_t end = searchers->length() + 1, place = last ? end : 2;
  // Moves from the end, so that no entry is overwritten before it is copied. With two searchers
  // and last false, 2 goes to 3 and the new one takes 2; the first, for built-in modules, stays in
  // front.
  for (int32_t i = end; i > place; i--) searchers->set(i, searchers->at(i - 1));
  searchers->set(place, make<Searcher>(std::move(search)));
}

void Lua::builtIn(const std::string& module, std::function<Value()> open) {
  // The first searcher of require looks in this table; open runs when a script first requires the
  // module.
  globals_->table("package.preload")->set(module, Callback<Value()>(std::move(open)));
}

void Lua::tidy() {
  Core& c = *state_;
  releaseKept();
  lua_State* L = c.now;
  const Level level(L);
  lua_rawgeti(L, LUA_REGISTRYINDEX, c.placeOf);
  // The queue is taken out whole, so a place queued during the loop waits for the next call.
  for (int place : std::exchange(c.letGo, {})) {
    Core::Pinned& pinned = c.pinned[place];
    pinned.queued = false;
    if (pinned.owner) continue;  // asked for again
    // The entry in placeOf goes before luaL_unref frees the number. Otherwise the value could
    // later be looked up at a place that holds another one.
    lua_rawgeti(L, LUA_REGISTRYINDEX, place);
    lua_pushnil(L);
    lua_rawset(L, -3);
    luaL_unref(L, LUA_REGISTRYINDEX, place);
  }
}

}  // namespace script
