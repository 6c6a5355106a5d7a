/*
 * Measures how the tree of recipes is built, opened and checked against a full bag. The tables are
 * written by a script and the bag is filled directly, with numbers chosen so that nothing can be
 * made. The checks thus can't end early with a success and have to look at each tab and recipe.
 */
#include "bench.h"
#include "boot/EngineDriver.h"
#include "engine/Node.h"
#include "engine/system/Console.h"
#include "features/forge/synthesis/CombineTree.h"
#include "items/BagData.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"

using namespace GameData;

// 40 tabs with 50 recipes each, of which one is open. Each of its rows, and each tab, says whether anything can be
// made.
BENCH("synthesis: open a tab of 2000 recipes against 300 stacks") {
  eng::Engine engine(bench::options());
  EngineDriver::Instance = eng::create("Driver")->add<EngineDriver>();
  EngineDriver::Instance->enabled(false);
  TestTables tables;
  // Tabs get the ids 200 to 239. Recipe ids don't collide, as tab 1 has 51 to 100 and tab 40 has
  // 2001 to 2050.
  script::lua().run(R"(
    put("combine_tabs", 1, { tab_type = 1, type = 1 })
    for tab = 1, 40 do
      local id = 199 + tab
      put("combine_tabs", id, { parent = 1, tab_type = 2, type = 1 })
      for i = 1, 50 do
        put("combine_items", tab * 50 + i, { type = id, base_items = { { 300 + i }, { 9 } }, complex = { { 900 }, { 1 } } })
      end
    end
    for item = 301, 600 do put("item_common", item, { type = 3 }) end)",
                    "recipes");
  makeTestPlayer()->level(100);
  const auto contents = make<PbPkgData>();
  for (uint32_t i = 0; i < 300; i++) {
    const auto cell = contents->items.emplace_back(make<PbCellItem>());
    cell->cell_idx = i + 1;
    cell->item_data = make<PbItem>();
    cell->item_data->item_id = 301 + i;
    // Five of a kind are too few for the nine that a recipe asks for.
    cell->item_data->item_cnt = 5;
  }
  BagDataManager::ofPlayer(BagType::ItemBag)->FillByLua(contents);

  size_t rows = 0;
  bool canMake = false;
  within(2e-3, [&] {
    ModuleCombine::CombineTree tree(combine_tabs::table[1]);
    tree.open(1);
    rows = tree.rows().size();
    // With |= the check on the right runs even when canMake is already true, and one wrong success
    // in an early run is still seen at the end.
    for (const auto& tab : tree.tabs()) canMake |= combine_helper::IsTabCanCombine(tab);
    for (const Value& recipe : tree.children())
      canMake |= combine_helper::IsPathCanCombine(recipe.to<Ref<combine_items>>());
  });
  // 40 tabs and the 50 recipes of the open one make 90 rows.
  if (rows != 90 || canMake) throw Error("the tree is wrong");
}
