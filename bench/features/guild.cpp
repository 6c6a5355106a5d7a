/*
 * Measures how the guild manager takes two large answers while the views that show them exist. The
 * depot panel is opened through the interface, whereas the member view is added to a bare node of
 * its own. Both answers are turned into bytes beforehand, so the limit of 2 ms covers reading,
 * storing and showing them together.
 */
#include "bench.h"
#include "boot/EngineDriver.h"
#include "core/action_config.h"
#include "engine/Node.h"
#include "engine/system/Console.h"
#include "features/guild/GuildManager.h"
#include "features/guild/home/GuildMemberView.h"
#include "protocol/TessikProtoUtils.h"
#include "tests/shared/TestInterface.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "ui/panels/PanelName.h"

// The answers of a large guild, while its members and its depot are on the screen.
BENCH("guild: take and show 500 members and 1000 pieces") {
  // The engine comes before the driver, the tables and the interface, and as the first local it is
  // also destroyed after them.
  eng::Engine engine(bench::options());
  EngineDriver::Instance = eng::create("Driver")->add<EngineDriver>();
  EngineDriver::Instance->enabled(false);
  TestTables tables;
  tables.param(1007, "1:1");
  tables.param(1013, "1:900,901");
  tables.param(1051, "1:1");
  tables.param(1080, "500");
  tables.param(1094, "1000");
  tables.param(1203, "1:901");
  tables.param(5361, "someone");
  tables.param(1018, "400");
  tables.param(5520, "900");
  tables.row("item_common", 7, "type = 3");
  TestInterface ui;
  makeTestPlayer();
  ui.open(PanelName::GuildDepot);
  const auto place = make<eng::Node>("members");
  place->makeRect();
  // The node is prepared before it is spawned, so that the view finds its rectangle when it is
  // added.
  place->grown = true;
  eng::spawn(place.get(), nullptr)->add<ModuleGuild::GuildMemberView>();

  const auto members = make<PbAllianceMembers>();
  members->page_index = 1;
  for (uint32_t i = 0; i < 500; i++) {
    const auto member = members->members.emplace_back(make<PbAllianceMemberData>());
    // Ids start at 1 while levels start at 0, so member 1 has level 0 and member 500 has level
    // 499.
    member->member_dbid = i + 1;
    member->member_level = i;
    member->member_name = TessikProtoUtils::ParseStringToByteArr("A member of the guild");
  }
  const auto depot = make<PbAlliancePkg>();
  for (uint32_t i = 0; i < 1000; i++) {
    const auto cell = depot->items.emplace_back(make<PbCellItem>());
    cell->cell_idx = i + 1;
    cell->item_data = make<PbItem>();
    cell->item_data->item_id = 7;
  }
  const Bytes memberBytes = TessikProtoUtils::BuildProto(members), depotBytes = TessikProtoUtils::BuildProto(depot);
  const auto guilds = GuildManager::Instance();
  within(2e-3, [&] {
    guilds->OnAllianceResp(uint32_t(action_config::ACTION_ALLIANCE_MEMBERS_REQ), 0, memberBytes);
    guilds->OnAllianceResp(uint32_t(action_config::ACTION_ALLIANCE_PKG_ITEMS_REQ), 0, depotBytes);
  });
  const auto data = guilds->guildData();
  // The answers have been taken many times by now. The counts hold only if an answer replaces the
  // one before it instead of adding to it.
  if (data->membersData->size() != 500 || data->allianceDepotList->size() != 1000) throw Error("something is missing");
}
