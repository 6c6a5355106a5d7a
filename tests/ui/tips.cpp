/*
 * Checks the game's short messages: how their texts are filled in, which views show them and for
 * how long, and also what a tiered purchase costs and which piece of equipment is offered for
 * wearing. The text tests write rows into the table system_info and read back the finished string.
 * The panel tests open a panel and move time by hand through pass(), as the engine and the two
 * timer heaps are advanced separately. Where a manager would go on to show something, Replaced
 * puts a lambda in place of its method, which records the call or swallows it.
 */
#include "core/time/TimerHeap.h"
#include "items/gain/gainPopups.h"
#include "items/ItemWorld.h"
#include "Replaced.h"
#include "script/lua/Lua.h"
#include "TestEngine.h"
#include "tests/shared/TestInterface.h"
#include "tests/shared/TestTables.h"
#include "ui/dialogs/numberPanels.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/EquipWearNoticeManager.h"
#include "ui/tips/FightForceTip.h"
#include "ui/tips/marquees.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/tips/SystemInfoUtil.h"
#include "ui/tips/tipStacks.h"
#include "ui/tips/ToolTipsManager.h"

namespace {
struct TipTexts : ItemWorld {
  void tip(int32_t code, const std::string& text, const std::string& types = "1") {
    tables.row("system_info", code, fmt("descript = {0}, type = '{1}'", TestTables::quoted(text), types));
  }
};

struct TipPanels : testing::Test {
  TestEngine engine;
  TestTables tables;
  TestInterface ui;
  void pass(double seconds) {
    // A hundred steps make a second, so pass(0.95) is 95 frames, and both heaps tick once in each.
    for (int frame = 0; frame < seconds * 100; frame++) {
      eng::engine().step(0.01);
      TimerHeap::Tick();
      FrameTimerHeap::Tick();
    }
  }
};

using EquipOffers = ItemWorld;
}  // namespace

TEST_F(TipTexts, AreFilledInOnePassAndKeepNames) {
  // A {1} that came in with an argument isn't filled again. Places without an argument stay as
  // written, even with a number too long for an integer, and so do stray braces. Bracketed parts
  // vanish, also those from a plain argument, but not from one placed as guildname.
  const struct {
    const char* text;
    std::vector<Value> arguments;
    const char* expected;
  } cases[] = {
      {"{0} and {1}", {"{1}", 2}, "{1} and 2"},
      {"{5} {99999999999999999999}", {1, 2}, "{5} {99999999999999999999}"},
      {"Win! [rank]{0}", {"[x]"}, "Win! "},
      {"{0,guildname} [link] won", {"[GM]<b>"}, "[GM]<b>  won"},
      {"{0,ITEMID} {0,nokey} { {0", {kPotion}, "101 101 { {0"},
  };
  for (const auto& one : cases) {
    tip(7, one.text);
    EXPECT_EQ(*SystemInfoUtil::GenerateContentBySystemInfoId(7, one.arguments), one.expected);
  }
}

TEST_F(TipTexts, GetLinksForTheChat) {
  tip(7, "{0} got {1,itemid}");
  const auto links = make<ChatLinks::Target>();
  EXPECT_EQ(SystemInfoUtil::GenerateContentWithChatLinkWrapper(7, links, {"Ann", kPotion}), "Ann got [101,1]");
  ASSERT_EQ(links->size(), 1);
  EXPECT_EQ(cast<ChatItemLinkWrapper>((*links)[0])->itemId, kPotion);
  EXPECT_EQ(SystemInfoUtil::GenerateContentWithChatLinkWrapper(7, links, {"Ann"}), "") << "the link lacks its argument";
}

TEST_F(TipTexts, GoWhereTheirRowSays) {
  std::string shown;
  Replaced show(typeOf<SystemInfoManager>(), "ShowInfo",
                [&](auto arguments) { shown += fmt("{0}:{1};", arguments[1], arguments[2]); });
  tables.param(1018, "200");
  tip(33201, "level {1}", "1,7,5");
  tip(33234, "top {1}");
  tip(8, "{0,itemid}");
  SystemInfoManager& tips = *SystemInfoManager::Instance();
  // The limit is 200. With 150 the row's own text goes to types 1 and 5, while 7 doesn't reach
  // ShowInfo. With 250 row 33234 speaks instead and gets the excess, 250 - 200 = 50. A code
  // without a row and an item id that is no number show nothing.
  tips.ShowActionConfigWithObjs(0, 33201, {0, 150});
  tips.ShowActionConfigWithObjs(0, 33201, {0, 250});
  tips.Show(404);
  tips.Show(8, {"no number"});
  EXPECT_EQ(shown, "1:level 150;5:level 150;1:top 50;");
}

TEST_F(TipPanels, ThreeFloatAtOnceAndTheRestWait) {
  const auto& panel = ui.open(PanelName::FloatTips, make<ToolTipsDataWrapper>("a", 0));
  for (const char* text : {"b", "c", "d", "d"}) ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips, text);
  // Hided views are still among the nodes and must be skipped. The digit is the place: at 1.15
  // seconds "d0" stands where "a0" was.
  auto seen = [&] {
    std::string texts;
    for (const auto* tip : panel.node().below<ModuleCommonUI::SingleTipView>())
      if (tip->State != ModuleCommonUI::MovingState::Hided) texts += tip->Content() + toText(tip->posIndex);
    return texts;
  };
  pass(0.95);
  EXPECT_EQ(seen(), "a0b1c2");
  pass(0.2);
  EXPECT_EQ(seen(), "d0b1c2");
  pass(2);
  EXPECT_EQ(seen(), "");
}

TEST_F(TipPanels, HearAllThatCameWhileTheyWereLoading) {
  using namespace ModuleCommonUI;
  using namespace ModuleItemGain;
  const std::pair<int32_t, const Type&> queues[]{
      {PanelName::Spotlight, typeOf<SpotlightPanel>()},
      {PanelName::SpotlightTwo, typeOf<SpotlightTwoPanel>()},
      {PanelName::FightForceTip, typeOf<FightForceTip>()},
      {PanelName::ItemGainCurrency, typeOf<ItemGainCurrencyPanel>()},
      {PanelName::ItemGainFloat, typeOf<ItemGainFloatPanel>()},
  };
  for (const auto& [id, panel] : queues) {
    std::string told;
    // The replacement lasts for one turn of the loop. Argument 1 is the data, and the three calls
    // come before settle(), so they must be kept in order until the panel is there.
    const Replaced hear(panel, "SetData", [&](auto arguments) { told += fmt("{0} ", arguments[1]); });
    for (const int32_t news : {1, 2, 3}) UIManager::Instance()->ShowPanel(id, news);
    ui.settle();
    EXPECT_EQ(told, "1 2 3 ") << id;
  }
}

TEST_F(TipPanels, NewTitlesWaitForTheirSecond) {
  for (const auto [id, expected] : {std::pair(PanelName::TitleObtainTips, 2), {PanelName::AchievementFinishTip, 3}}) {
    const auto& panel = ui.open(id, "a");
    for (const char* text : {"b", "c", "d"}) ui.open(id, text);
    int most = 0;
    for (int i = 0; i < 15; i++) {
      pass(0.2);
      std::string seen;
      // Each text is a single letter, so the length of the string is the number of titles seen
      // together.
      for (const auto* tip : panel.node().below<ModuleCommonUI::TitleSingleTipView>()) seen += tip->Content();
      most = std::max(most, int(seen.size()));
    }
    EXPECT_EQ(most, expected);
  }
}

TEST_F(TipPanels, TheMarqueeRepeatsATextAndThenHides) {
  ui.giveTemplate("Container_SpotlightPanel", R"(Container_SpotlightPanel 720x1440
  Container_topCenter 600x40
    ScaleImage_mask 600x40
    Label_content0 100x30
    Label_content1 100x30
)");
  const auto text = make<SpotlightData>("News", 1, 2);
  const auto& panel = ui.open(PanelName::Spotlight, text);
  EXPECT_TRUE(ui.part(panel, "Container_topCenter").activeSelf());
  script::lua().globals().set("marquee", ui.part(panel, "Container_topCenter").get<ModuleCommonUI::SpotlightView>());
  // The listener has to be there before time passes, or the end of the marquee would go unheard.
  script::lua().run("marquee.onFinish:AddListener(function() finished = true end)", "test");
  pass(6);
  EXPECT_TRUE(script::lua().globals().get<bool>("finished"));
  EXPECT_EQ(text->ShowTime, 0);
  EXPECT_FALSE(ui.part(panel, "Container_topCenter").activeSelf());
}

TEST(TipPrices, RiseByTiers) {
  // The first 10 cost 5 each and those up to 20 cost 8: 15 pieces are 10 * 5 + 5 * 8 = 90. Lists
  // of unequal length give 0, even for a count within the first tier.
  for (const auto& [count, price] : {std::pair(5, 25), {10, 50}, {15, 90}, {20, 130}})
    EXPECT_EQ(ModuleCommonUI::NumberSelectPanel::CalculatePrice(count, {10, 20}, {5, 8}), price);
  EXPECT_EQ(ModuleCommonUI::NumberSelectPanel::CalculatePrice(5, {10, 20}, {5}), 0);
}

TEST_F(EquipOffers, KeepTheBestPieceThatIsStillInItsCell) {
  EquipWearNoticeManager& notices = *EquipWearNoticeManager::Instance();
  // Without this an offer would go on to be shown instead of staying where GetNextNotice() can be
  // asked for it.
  Replaced show(typeOf<EquipWearNoticeManager>(), "TryShowNextNotice", [](auto) {});
  auto change = [&](int32_t how, int32_t itemId, int32_t cell) {
    const auto option = make<PbCellOption>();
    option->exec_type = how;
    option->pkg_type = BagType::ItemBag;
    option->cell_item = ItemInfoCreator::CreateItemInfoWithGridPosition(itemId, 1, cell)->CellItem;
    BagDataManager::ofPlayer(BagType::ItemBag)->UpdateItemByLua(option);
    notices.UpdateGrid(option);
    const auto offer = notices.GetNextNotice();
    return offer ? offer->EquipToolTipsWrapper->BaseItemInfo->Id() : 0;
  };
  EXPECT_EQ(change(CellExecType::Add, kSword, 1), kSword);
  EXPECT_EQ(change(CellExecType::Add, kWeak, 2), kSword);
  EXPECT_EQ(change(CellExecType::Add, kStrong, 3), kStrong);
  // The sword still lies in cell 1, yet nothing is offered: the stronger piece had taken the place
  // of its offer. That is why even the weak one is accepted next.
  EXPECT_EQ(change(CellExecType::Delete, kStrong, 3), 0);
  EXPECT_EQ(change(CellExecType::Add, kWeak, 4), kWeak);
  notices.OnLeaveWorld();
  EXPECT_FALSE(notices.GetNextNotice());
}
