#include "bench.h"
#include "boot/EngineDriver.h"
#include "core/action_config.h"
#include "engine/Console.h"
#include "engine/Node.h"
#include "features/guild/GuildManager.h"
#include "practice/TestPlayer.h"
#include "practice/TestTables.h"
#include "protocol/TessikProtoUtils.h"

// The answers of a large guild: 500 members, and a depot of 1,000 pieces.
BENCH("guild: take 500 members and 1000 pieces") {
  eng::echoConsole(false);
  eng::Engine engine(bench::options());
  EngineDriver::Instance = eng::create("Driver")->add<EngineDriver>();
  EngineDriver::Instance->enabled(false);
  TestTables tables;
  tables.param(1080, "500");
  tables.row("item_common", 7, "type = 3");
  makeTestPlayer();

  const auto members = make<PbAllianceMembers>();
  members->page_index = 1;
  for (uint32_t i = 0; i < 500; i++) {
    const auto member = members->members.emplace_back(make<PbAllianceMemberData>());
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
  if (data->membersData->size() != 500 || data->allianceDepotList->size() != 1000) throw Error("something is missing");
}
