/*
 * Fills a bag with equipment from generated tables, dresses one beast in the strongest kinds, and
 * measures how long the panel takes to take in its data. Rows come first, then the attribute
 * index, the player, the bag and the beast, since each step reads what the earlier ones left. The
 * panel is opened beforehand, so the limit covers SetData and not the opening.
 */
#include "bench.h"
#include "engine/system/Console.h"
#include "features/pet/myth/MythEquipCastPanel.h"
#include "items/BagData.h"
#include "practiceContent.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

// The choice of four pieces among 500 that are all worth less than what the assisting beast wears, and the grid with
// the whole bag.
BENCH("beasts: a bag of 500 pieces is filtered, sorted and shown") {
  eng::Engine engine(bench::options());
  TestTables tables;
  bench::usePracticeParameters();
  bench::usePracticeParameters("pets/");
  constexpr int32_t kPieces = 500, kKinds = 25;
  tables.param(1182, toText(kPieces));
  for (int32_t id = 1; id <= 8; id++) tables.row("battle_attrs_config", id, "name_id = 1, name = 'plain'");
  GameData::battle_attrs_config_helper::InitailGlobalID2IndexArray();
  for (int32_t i = 0; i < kKinds; i++) {
    tables.row("attri_effect", i + 1, fmt("attri_ids = '1,5', attri_values = '{0},{0}0'", i + 1));
    // For i = 7 this is piece 13008 with subtype 3, level 2 and attr 8, whose row above holds the
    // values 8 and 80.
    tables.row("mith_animals_equip", 13001 + i,
               fmt("type = 8, quality = 1, subtype = {0}, level = {1}, attr = {2}", i % 5 + 1, i / 5 + 1, i + 1));
  }
  const auto player = makeTestPlayer();
  const auto bag = make<PbPkgData>();
  for (int32_t i = 0; i < kPieces; i++)
    bag->items.push_back(ItemInfoCreator::CreateItemInfoWithGridPosition(13001 + i % kKinds, 1, i + 1)->CellItem);
  BagDataManager::ofPlayer(BagType::MythAnimalEquipBag)->FillByLua(bag);

  const auto beasts = ofPlayer<MythDataManager>();
  beasts->AddAssist(1);
  for (int32_t part = 1; part <= 5; part++) {
    // Part 1 wears 13021 and part 5 wears 13025, the level 5 piece of each subtype.
    const int32_t best = 13000 + kKinds - 5 + part;
    beasts->UpdateMythEquipItemInfo(1, part, cast<MythEquipItemInfo>(ItemInfoCreator::CreateItemInfo(best, 1)));
  }

  TestInterface ui;
  bench::givePracticeTemplate(ui, "Container_MythEquipCastPanel");
  auto& panel = ui.open<ModuleMythAnimal::MythEquipCastPanel>(PanelName::MythEquipCast);
  within(1e-3, [&] {
    panel.SetData({});
    if (beasts->updatedItemList->size() != 4) throw Error("no pieces were chosen");
  });
}
