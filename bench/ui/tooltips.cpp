/*
 * Measures how long an open equipment tooltip takes to show another piece beside the worn one.
 * Rows for three pieces and their attributes are laid first, then the worn piece is put into the
 * equipment bag, and the panel is opened once. Only the change of its data is timed.
 */
#include "bench.h"
#include "engine/system/Console.h"
#include "items/BagData.h"
#include "practiceContent.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/toolTipsData.h"

// Two pieces take turns beside the worn one, in the practice template; each has four attributes, and the bag's buttons.
BENCH("tooltips: refill that of a piece of equipment, compared with the worn one") {
  eng::Engine engine{bench::options()};
  TestTables tables;
  for (int32_t id : {1, 1064, 1065, 1066, 1068, 1069, 1070, 1073, 1074, 2310}) tables.text(id, "Some words");
  bench::usePracticeParameters();
  for (int32_t id = 1; id <= 8; id++) tables.row("battle_attrs_config", id, "name_id = 1, name = 'plain'");
  // The index is built for battle_attrs_config, so its eight rows have to be there already.
  GameData::battle_attrs_config_helper::InitailGlobalID2IndexArray();
  for (int32_t i = 1; i <= 3; i++) {
    tables.row("item_equipment", 1000000 + i, "type = 2, subtype = 1, stairs = 1");
    tables.row("equip_random", 1000000 + i, fmt("base_attributes = '{0}'", i));
    // Piece 2 gets the values 20, 21, 22 and 23, so all four differ from those of pieces 1 and 3.
    tables.row("attri_effect", i, fmt("attri_ids = '1,2,3,4', attri_values = '{0}0,{0}1,{0}2,{0}3'", i));
  }
  const auto player = makeTestPlayer();
  const auto worn = make<PbPkgData>();
  worn->items.push_back(ItemInfoCreator::CreateItemInfoWithGridPosition(1000003, 1, EquipType::weapon)->CellItem);
  BagDataManager::ofPlayer(BagType::EquipBag)->FillByLua(worn);

  TestInterface ui;
  bench::givePracticeTemplate(ui, "Container_EquipToolTips");
  auto tipOf = [](int32_t id) {
    return make<EquipToolTipsDataWrapper>(ItemInfoCreator::CreateItemInfo(id, 1), EquipTipShowType::HaveAndCompare,
                                          PanelName::Bag);
  };
  const Value tips[] = {tipOf(1000001), tipOf(1000002)};
  BasePanel& panel = ui.open(PanelName::EquipToolTips, tips[0]);
  size_t turn = 0;
  // The panel was opened with tips[0], so the first round sets tips[1], and no round sets the tip
  // that is already shown.
  within(1e-3, [&] { panel.SetData(tips[++turn % 2]); });
}
