/*
 * Measures the way of an attribute report from its bytes through the creature to the labels of the
 * open sheet. Two reports are built beforehand and sent in turn, so that no run can pass by
 * finding its values unchanged. The attribute rows must be in place before the index over them is
 * made, and the index before a report is read.
 */
#include "bench.h"
#include "engine/system/Console.h"
#include "features/character/sheet/RoleInfoPanel.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tests/shared/TestInterface.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "ui/panels/PanelName.h"

// Every value is another one than before, as after a change of equipment.
BENCH("character: the sheet with all its attributes is refreshed") {
  eng::Engine engine(bench::options());
  TestTables tables;
  tables.param(1018, "300");          // the top level
  tables.param(1620, "7:100000,8");  // a cap, and where the rest goes
  constexpr int32_t kBase = 8, kSenior = 6;
  for (int32_t id = 1; id <= kBase + kSenior; id++)
    tables.row("battle_attrs_config", id,
               fmt("name = 'a{0}', tab = 1, subtype = {1}, priority = {0}, default_value = '0'", id, id <= kBase ? 1 : 2));
  GameData::battle_attrs_config_helper::InitailGlobalID2IndexArray();
  Bytes reports[2];
  for (int32_t i = 0; i < 2; i++) {
    const auto report = make<PbAttrsObject>();
    for (int32_t id = 1; id <= kBase + kSenior; id++) {
      report->attrs.push_back(make<PbAttrsData>());
      report->attrs.back()->attr_id = uint32_t(id);
      // Attribute 1 is 100 in the first report and 101 in the second, and attribute 14 is 1400 or
      // 1401.
      report->attrs.back()->value_int32 = 100 * id + i;
    }
    reports[i] = TessikProtoUtils::BuildProto(report);
  }
  TestInterface ui;
  const auto player = makeTestPlayer();
  auto& panel = ui.open(PanelName::RoleInfo);
  auto& sheet = *panel.node().below<ModuleRoleInfo::RoleInfoView>().at(0);
  EntityCreature& creature = *player;
  int32_t turn = 0;
  within(0.5e-3, [&] {
    creature.OnSyncAttrs(reports[++turn % 2]);
    sheet.SetData();
    engine.step();
  });
  // The report sent last was number turn % 2, so the first row must show 100 or 101 accordingly.
  if (TestInterface::text(sheet, "Container_shuxing/List_jichushuxing/item_0/Label_txtshuxingshuzhi") !=
      toText(100 + turn % 2))
    throw Error("the sheet shows an old value");
}
