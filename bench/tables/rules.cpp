/*
 * Checks the speed and the results of two sets of rules: the derivation of a creature's
 * attributes, and the search of a bag for things to combine. Each benchmark puts its own table
 * rows in by script, then sets up the creature or the player, and runs the rule. A final
 * comparison catches a fast run with a wrong answer.
 */
#include "bench.h"
#include "boot/EngineDriver.h"
#include "engine/Node.h"
#include "engine/system/Console.h"
#include "features/functions/Function.h"
#include "items/BagData.h"
#include "tables/item/combine_helper.h"
#include "tests/shared/TestCreature.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "world/player/ofPlayer.h"

using namespace GameData;

namespace {
struct World {
  explicit World(const char* rows) {
    EngineDriver::Instance = eng::create("Driver")->add<EngineDriver>();
    EngineDriver::Instance->enabled(false);
    script::lua().run(rows, "rows");
  }
  eng::Engine engine{bench::options()};
  TestTables tables;
};
}  // namespace

// Each of the eight base attributes has 30 sources, one for each growth system. Each source has two rates, and one of
// them is derived itself.
BENCH("attributes: derive all of a creature from 264 others") {
  World world(R"(
    for base = 1, 8 do
      local function attribute(offset, row) put("battle_attrs_config", offset + base, row) end
      attribute(0, {})
      attribute(10, {})
      attribute(20, {})
      attribute(30, { target_id = 10 + base })
      attribute(40, { target_id = 10 + base })
      for system = 1, 30 do
        attribute(100 + system * 10, { target_id = base, add_rate_id = (10 + base) .. "," .. (20 + base) })
      end
    end)");
  using Battle = battle_attrs_config_helper;
  // These are static, so what an earlier use left in them is cleared before the index is built for
  // the rows above.
  Battle::attrIDArr = nullptr, Battle::targetIdToIdDic = nullptr;
  Battle::InitailGlobalID2IndexArray();
  const auto creature = TestCreature::enter(7);
  creature->base.assign(creature->base.size(), 3);
  within(20e-6, [] {
    for (int32_t id = 1; id <= 8; id++) Battle::Calculate(id, 7);
  });
  // Attribute 8 has 30 sources of 3 each. Their rate 18 is itself the sum of attributes 38 and 48,
  // 3 + 3 = 6, and their rate 28 is 3, which gives 30 * 3 * 6 * 3 = 1620.
  if (creature->values[8] != 30 * 3 * 6 * 3) throw Error("the attributes are wrong");
}

// 200 different items, each with a recipe that fails only at the gold, so that all of it is checked; 100 different
// pieces of equipment in 25 tabs, whose recipes accept 8 each.
BENCH("synthesis: check a full bag of 300 cells") {
  // Tab 1 accepts pieces 1000006 to 1000013 and each further tab starts four pieces later, so each
  // piece is accepted by two tabs. The % 100 wraps the numbers round, so that tab 25 accepts
  // 1000002 to 1000009.
  World world(R"(
    put("function", 80, {})
    put("combine_tabs", 1, {})
    put("combine_tabs", 200, { parent = 1 })
    for item = 301, 500 do
      put("item_common", item, { type = 3 })
      put("combine_items", item, { type = 200, base_items = { { item }, { 2 } }, materials = { { 301, 500 }, { 1, 1 } },
                                   ext_cost = { { 1 }, { 5000 } }, complex = { { 900 }, { 1 } } })
    end
    for piece = 1, 100 do put("item_equipment", 1000000 + piece, { subtype = piece % 10 + 1 }) end
    for tab = 1, 25 do
      local pieces = {}
      for i = 1, 8 do pieces[i] = 1000001 + (tab * 4 + i) % 100 end
      put("combine_tabs", 1000 + tab, { parent = 1, tab_type = 3 })
      put("combine_equips", tab, { type = 1000 + tab, materials = "301:1", equip_materials = table.concat(pieces, ","),
                                   success_rate = "3:60,5:100" })
    end)");
  const auto player = makeTestPlayer();
  player->level_ = 100;
  player->money_gold = 1000;
  const auto contents = make<PbPkgData>();
  for (uint32_t i = 0; i < 300; i++) {
    const auto cell = contents->items.emplace_back(make<PbCellItem>());
    cell->cell_idx = i;
    cell->item_data = make<PbItem>();
    cell->item_data->item_id = i < 200 ? 301 + i : 1000001 + i - 200;
    cell->item_data->item_cnt = i < 200 ? 5 : 1;
  }
  ofPlayer<BagDataManager>()->GetBagData(BagType::ItemBag)->FillByLua(contents);
  within(2e-3, [] { combine_helper::CheckAllNoticeNew(); });
  // The player's 1000 gold is below the 5000 that each item recipe costs, so canCombine must be
  // false, whereas the equipment must be ready.
  if (combine_helper::canCombine() || !combine_helper::equipCanCombinePrefect()) throw Error("the red dots are wrong");
}
