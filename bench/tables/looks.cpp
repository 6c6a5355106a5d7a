/*
 * Times how fast the id of a fashion, wing or changeling becomes a model id for vocation 3. One
 * struct sets up the engine and 1024 rows of each kind, first checks each answer and then
 * measures. A last benchmark times the making of one table and counts requests for the keys of
 * others.
 */
#include "bench.h"
#include "tables/growth/fashion_helper.h"
#include "tables/growth/wingHelpers.h"
#include "tests/shared/TestTables.h"

using namespace GameData;

namespace {
// 1024 fashions and as many wings and changelings, of which each call asks for another.
struct Wardrobe {
  Wardrobe() {
    script::lua().run(R"(
      for id = 1, 1024 do
        put("fashion", id, { model = "1,2," .. id })
        put("wing", id, { model = { 1, 2, id } })
        put("changeling", 1024 + id, { model = { 1, 2, id } })
      end)",
                      "rows");
  }
  void measure(int32_t (*modelOf)(int32_t id, int32_t vocation), int32_t firstId) {
    for (int32_t i = 0; i < 1024; i++)
      if (modelOf(firstId + i, 3) != i + 1) throw Error("the model is wrong");
    uint32_t turn = 0;
    // 37 shares no factor with 1024, so 1024 turns in a row ask for each id once, in scattered
    // order: offsets 0, 37, 74, and at turn 28, 1036 % 1024 = 12.
    within(30e-9, [&] { keep(modelOf(firstId + int32_t(turn++ * 37 % 1024), 3)); });
  }
  eng::Engine engine{bench::options()};
  TestTables tables;
};
}  // namespace

BENCH("tables: the model of a fashion") { Wardrobe().measure(fashion_helper::GetModel, 1); }
BENCH("tables: the model of a wing") { Wardrobe().measure(wing_and_changeling_helper::GetModelId, 1); }
BENCH("tables: the model of a wing that is a changeling") {
  // Ids from 1025 up have a changeling row and no wing row, unlike those of the benchmark above.
  Wardrobe().measure(wing_and_changeling_helper::GetModelId, 1025);
}

// The registry is constant data. All that a start pays for it is finding the few tables that it reads.
BENCH("tables: a start reads one table and leaves all others unopened") {
  eng::Engine engine{bench::options()};
  TestTables tables;
  script::lua().run(R"(
    opened = 0
    local source = CSharpGetLuaConfig.GetInstance()
    local keys = source.S_GetLuaConfigKeys
    function source.S_GetLuaConfigKeys(name)
      if name ~= "wing" then opened = opened + 1 end
      return keys(name)
    end
    put("wing", 1, {}))",
                    "rows");
  // Start runs after the wrapper is in place, so that tables whose keys it asks for are counted
  // too.
  LuaProtoUtility::Start();
  XMLManager registry;
  within(5e-6, [&] {
    setMember(registry, "wing", Value());
    keep(getMember(registry, "wing"));
  });
  if (script::lua().globals().get<int32_t>("opened") != 0) throw Error("a table was opened that nobody asked for");
}
