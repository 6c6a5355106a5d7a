/*
 * Times how long the client takes to handle two server answers: the state of a treasure hunt and
 * the notice of ten gained items. The setup puts the table rows, loads a script and a template
 * from the practice content, and opens both panels. The timed part hands the messages over as
 * bytes. Afterwards the lists under the prize panel are searched, so a run that shows no prizes
 * fails instead of passing as a fast one.
 */
#include "protocol/welfare.h"
#include "bench.h"
#include "core/action_config.h"
#include "engine/system/Console.h"
#include "features/welfare/LotteryManager.h"
#include "items/BagManager.h"
#include "practiceContent.h"
#include "protocol/items.h"
#include "protocol/TessikProtoUtils.h"
#include "script/lua/Lua.h"
#include "tables/system/functionTables.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "ui/panels/PanelName.h"

// Over the open hunt: its state, and the panel that shows the ten prizes, which is open from the draws before.
BENCH("treasure hunt: ten draws, from the answer to the shown prizes") {
  constexpr int32_t kHunt = 3, kFeature = 115, kReason = 100055;
  constexpr size_t kDraws = 10;
  eng::Engine engine{bench::options()};
  TestTables tables;
  bench::usePracticeParameters();
  tables.param(1568, "30");
  // The text repeats kFeature as function_id = 115, so the two have to change together.
  tables.row("lottery_type", kHunt, "function_id = 115, item_id = 50, item_num = { { 1, 10, 50 }, { 1, 9, 40 } }");
  tables.row("function", kFeature, "panel = 88");
  for (const int32_t icon : {1, 900, 903}) tables.row("icon_item", icon, "icon = '0'");
  tables.row("channel", kReason, "item_popupstyle = 7");
  const auto notice = make<PbItemNotice>();
  notice->reason = kReason;
  // Ids run from 101 to 110 and each gets its own row, so the prizes are ten different items.
  for (uint32_t id = 101; notice->rwd_items.size() < kDraws; id++) {
    tables.row("item_common", int32_t(id), "quality = 3, icon = 1");
    const auto prize = notice->rwd_items.emplace_back(make<PbItem>());
    prize->item_id = id;
    prize->item_cnt = 1;
  }
  const auto state = make<PbLotteryInfo>();
  state->lottery_id = kHunt;
  const auto player = makeTestPlayer();
  player->isInWorld = true;
  TestInterface ui;
  bench::givePracticeTemplate(ui, "Container_LotteryPanel");
  // The scripts fill the list of prizes. Pictures come from an atlas, which there is none of here.
  script::lua().run(bench::practiceFile("scripts/features/hunt.lua"), "prizes");
  script::lua().run(R"(replace("TessikAtlasUtils.LoadSprite", function() end))", "pictures");
  ui.open(PanelName::Lottery, GameData::function::table[kFeature]);
  auto& panel = ui.open(PanelName::ItemGainMultipleFast, notice);
  // Built before the timing, so that writing the messages isn't counted.
  const Bytes stateBytes = TessikProtoUtils::BuildProto(state), noticeBytes = TessikProtoUtils::BuildProto(notice);
  within(1e-3, [&] {
    LotteryManager::Instance()->OnLotteryResp(uint32_t(action_config::ACTION_LOTTERY_RUN), 0, stateBytes);
    BagManager::Instance()->OnItemResp(uint32_t(action_config::ACTION_ADD_ITEMS_NOTICE), 0, noticeBytes);
  });
  size_t most = 0;
  // There may be several lists under the panel, so the longest one counts.
  for (const KList* list : panel.node().below<KList>(true)) most = std::max(most, list->ItemList().size());
  if (most != kDraws) throw Error("prizes are missing");
}
