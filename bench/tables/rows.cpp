/*
 * Measures what it costs to read script rows through typed columns, against struct members and
 * against plain Lua calls. One Lua source builds the same 50,000 rows in the engine's script state
 * and in a separate bare one. The benchmarks go from cells that were read before, to first
 * readings, to new rows, to the ids of a whole table. Where rows must be new, the registry's table
 * is dropped first.
 */
#include "bench.h"
#include "engine/Engine.h"
#include "script/lua/Lua.h"
#include "script/lua/luaApi.h"
#include "script/LuaProtoUtility.h"
#include "tables/XMLManager.h"

namespace GameData {
struct bench_item : LuaConfigData {
  TABLE(bench_item);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, drop_range);
  COLUMN(int32_t, attri_effect_id);
  COLUMN(int32_t, refresh_time_limit);
  COLUMN(float, model_size);
  COLUMN(Text, scene_fx);
};
TABLES(bench_item)
}  // namespace GameData

namespace {
// The ids are the multiples of 3 from 3 to 150,000, so the row made in round i has id 3 * i. Ids
// and rows live on in the closures of the two functions; only CSharpGetLuaConfig becomes global.
constexpr const char* kSource = R"(
  local ids, rows = {}, {}
  for i = 1, 50000 do
    ids[i] = i * 3
    rows[i * 3] = { id = i * 3, name = i, type = 2, icon = i, quality = 3, drop_range = 100, attri_effect_id = i,
                    refresh_time_limit = 60, model_size = 1.5, scene_fx = "fx_101" }
  end
  local tables = { bench_item = { ids = ids, rows = rows } }
  local source = {
    S_GetLuaConfigKeys = function(name) return tables[name].ids end,
    S_GetLuaConfigById = function(name, id) return tables[name].rows[id] end,
  }
  CSharpGetLuaConfig = { GetInstance = function() return source end })";

struct Engine : eng::Engine {
  Engine() : eng::Engine(bench::options()) {
    script::lua().run(kSource, "bench");
    LuaProtoUtility::Start();
  }
};

constexpr int kRows = 50000;

// The table is made anew when it is next used.
void forget() {
  GameData::XMLManager registry;
  GameData::XMLManager::classType().field("bench_item")->set(registry, nullptr);
  script::lua().tidy();
}

// One row by the bare API.
struct Bare {
  lua_State* const L = luaL_newstate();
  int row;
  Bare() {
    luaL_openlibs(L);
    luaL_dostring(L, kSource);
    luaL_dostring(L, "return CSharpGetLuaConfig.GetInstance().S_GetLuaConfigById('bench_item', 3)");
    // luaL_ref takes the row off the stack and keeps it in the registry, so the collector cannot
    // free it and later reads skip the look-up by id.
    row = luaL_ref(L, LUA_REGISTRYINDEX);
  }
  ~Bare() { lua_close(L); }
  template<class F> auto operator()(const char* column, F read) const {
    lua_rawgeti(L, LUA_REGISTRYINDEX, row);
    lua_getfield(L, -1, column);
    // The value is read before cell and row are popped, so a reader must return a copy: a pointer
    // from lua_tostring need not last beyond that.
    auto value = read(L, -1);
    lua_pop(L, 2);
    return value;
  }
  int32_t number(const char* column) const {
    return (*this)(column, [](lua_State* L, int i) { return int32_t(lua_tointeger(L, i)); });
  }
};

void readAll(const GameData::bench_item& row) {
  keep(row.id() + row.name() + row.type() + row.icon() + row.quality() + row.drop_range() + row.attri_effect_id() +
       row.refresh_time_limit());
  keep(row.model_size());
  keep(row.scene_fx());
}
}  // namespace

BENCH("tables: a cell that was read, beside a struct member") {
  Engine engine;
  struct Plain {
    int32_t id, name, type, icon;
  };
  auto row = GameData::bench_item::table[3];
  auto plain = std::make_unique<Plain>(Plain{1, 2, 3, 4});
  const GameData::bench_item* ours = row.get();
  const Plain* theirs = plain.get();
  auto hundred = [](auto& row, auto read) {
    return [&row, read] {
      for (int i = 0; i < 100; i++) {
        keep(row);  // so that the row is read each time
        keep(read(*row));
      }
    };
  };
  compare(2, hundred(ours, [](auto& r) { return r.icon(); }), hundred(theirs, [](auto& r) { return r.icon; }));
}

BENCH("tables: first reading of ten cells, beside bare look-ups") {
  Engine engine;
  Bare bare;
  const auto data = LuaProtoUtility::GetLuaConfigById("bench_item", 3);
  compare(
      2,
      [&] {
        GameData::bench_item row;
        // A new row object has no cells read yet, while its Lua data was fetched once outside, so
        // neither side pays for finding the row.
        row.lt = data;
        readAll(row);
      },
      [&] {
        keep(bare.number("id") + bare.number("name") + bare.number("type") + bare.number("icon") +
             bare.number("quality") + bare.number("drop_range") + bare.number("attri_effect_id") +
             bare.number("refresh_time_limit"));
        keep(bare("model_size", [](lua_State* L, int i) { return float(lua_tonumber(L, i)); }));
        keep(bare("scene_fx", [](lua_State* L, int i) { return std::string(lua_tostring(L, i)); }));
      });
}

BENCH("tables: a new row of ten cells out of the scripts") {
  Engine engine;
  int read = 0;
  within(1e-6, [&] {
    // After id 150,000 the table is dropped and reading starts again at id 3, so no row is read
    // twice from the same table. The cost of dropping falls within the measured time.
    if (read == kRows) forget(), read = 0;
    readAll(*GameData::bench_item::table[++read * 3]);
  });
}

BENCH("tables: which rows a table of 50,000 has") {
  Engine engine;
  within(0.02, [&] {
    forget();
    keep(GameData::bench_item::table->Count());
  });
}
