/*
 * Measures the cost of crossing between C++ and Lua in both directions. Till has a scripted method
 * and a plain twin, which show the price of the hook; scripts also call it, read its field and
 * replace its method. The last two benchmarks go from C++ to a script's function and table. Where
 * the bare Lua API is the rival, it runs in a Lua state of its own.
 */
#include "bench.h"
#include "engine/Engine.h"
#include "kernel/Method.h"
#include "script/lua/Lua.h"
#include "script/lua/luaApi.h"

class Till : public Object {
  CLASS(Till, Object);
  // Does the work of Add without the hook. Kept out of line like Add, so that both sides make a
  // real call.
  [[gnu::noinline]] int32_t plain(int32_t count, float price) { return total += int32_t(count * price); }
  int32_t Add(int32_t count, float price);
  FIELD(0, int32_t, total);
};
[[gnu::noinline]] int32_t Till::Add(int32_t count, float price) {
  // Comes before the work, so that a script's replacement can answer in its place.
  SCRIPTED(Add, count, price);
  return total += int32_t(count * price);
}
DESCRIBE(Till)

namespace {
eng::Options quiet() {
  eng::Options options;
  options.clock = "manual";
  options.prefs = "memory";
  return options;
}

// A loop of the scripts around one call; its own cost is part of both sides.
struct Loop {
  // The chunk is compiled here, outside the timing. Each run does the setup once and the call 100
  // times.
  Loop(const std::string& setup, const std::string& call)
      : run(script::lua().load(setup + " for i = 1, 100 do " + call + " end", "bench")) {}
  void operator()() const { run->answer(Kind::None, {}); }
  const Ref<script::LuaFunction> run;
};
}  // namespace

BENCH("scripted method, not replaced, beside a plain one") {
  auto till = make<Till>();
  auto repeat = [](auto call) {
    return [call] {
      for (int i = 0; i < 100; i++) call(i);
    };
  };
  compare(1.3, repeat([&](int i) { keep(till->Add(i, 2.f)); }), repeat([&](int i) { keep(till->plain(i, 2.f)); }));
}

BENCH("script calls a method, beside a bare C function") {
  eng::Engine engine(quiet());
  script::lua().globals().set("till", make<Till>());
  lua_State* L = luaL_newstate();
  lua_register(L, "add", [](lua_State* state) {
    lua_pushinteger(state, lua_tointeger(state, 1) + lua_Integer(lua_tonumber(state, 2)));
    return 1;
  });
  // The compiled chunk stays on top of this stack. Each run pushes a copy of it, because lua_call
  // takes the function it calls off the stack.
  luaL_loadstring(L, "local add = add for i = 1, 100 do add(i, 2.5) end");
  compare(4, Loop("local till = till", "till:Add(i, 2.5)"), [&] {
    lua_pushvalue(L, -1);
    lua_call(L, 0, 0);
  });
  lua_close(L);
}

BENCH("script reads 100 members") {
  eng::Engine engine(quiet());
  script::lua().globals().set("till", make<Till>());
  // The limit is for all 100 reads, so 100 ns for one, with the loop included.
  within(10e-6, Loop("local till = till", "local x = till.total"));
}

BENCH("a replaced method") {
  eng::Engine engine(quiet());
  script::lua().run("replace('Till.Add', function(self, count, price) return count end)", "bench");
  auto till = make<Till>();
  within(0.3e-6, [&] { keep(till->Add(3, 2.f)); });
}

BENCH("a script function as a callback") {
  eng::Engine engine(quiet());
  script::lua().run("function f(x) return x end", "bench");
  Callback<int32_t(int32_t)> f(script::lua().globals().function("f"));
  within(0.2e-6, [&] { keep(f(3)); });
}

BENCH("a number out of a script table, beside the bare API") {
  eng::Engine engine(quiet());
  script::lua().run("row = {__usage_level_required = 7}", "bench");
  Ref<script::ScriptTable> row = script::lua().globals().table("row");
  lua_State* L = luaL_newstate();
  luaL_dostring(L, "return {__usage_level_required = 7}");
  // Takes the table off the stack and keeps it alive in the registry under this number.
  const int bare = luaL_ref(L, LUA_REGISTRYINDEX);
  auto read = [&] {
    lua_rawgeti(L, LUA_REGISTRYINDEX, bare);
    lua_getfield(L, -1, "__usage_level_required");
    keep(lua_tointeger(L, -1));
    // Drops the value and the table, or the stack would grow with each run.
    lua_pop(L, 2);
  };
  compare(
      2, [&] { keep(row->get<int32_t>("__usage_level_required")); }, read);
  lua_close(L);
}
