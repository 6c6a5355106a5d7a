// The territories in the whole client, where answers are late, refused or about another territory.
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "events/BossEvent.h"
#include "events/CrossManorEvents.h"
#include "events/EventDispatcher.h"
#include "features/dungeon/MissionManager.h"
#include "features/territory/bosses/bossFields.h"
#include "features/territory/bosses/bossHosts.h"
#include "features/territory/CrossManorData.h"
#include "features/territory/CrossManorManager.h"
#include "features/territory/guilds/ManorTitlePanel.h"
#include "features/territory/guilds/territoryFights.h"
#include "features/territory/ManorManager.h"
#include "features/territory/servers/CrossManorInfoPanel.h"
#include "kernel/formats/json.h"
#include "PanelClient.h"
#include "Replaced.h"
#include "tables/territory/territoryHelpers.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace {

// Runs the whole client against a practice server, so requests, answers and loading take time. The
// tests wait for a condition or let the game run before they look. An ASSERT that fails in SetUp
// keeps the test's body from running.
struct TerritoryPanels : testing::Test {
  void SetUp() override { ASSERT_TRUE(game.play("lib/enter")); }

  // Waits for the panel to open and then half a second more, so that its content can be filled.
  // The reference is of use only while the panel exists, so it must be fetched again after a
  // close.
  template<class Panel> Panel& panel(int32_t id) {
    game.until([&] { return isOpen(id); });
    game.run(0.5);
    return *Ref(cast<Panel>(PanelManager::Instance()->GetPanel(id)));
  }
  // Also false when the part itself is switched on but something above it is hidden.
  static bool isSeen(const eng::Component& view, std::string_view path) {
    return TestInterface::part(view, path).activeInTree();
  }
  // One answer about the bosses of an instance. With secondsAway 0 the revive_time is 0, which
  // means that they are there; otherwise all of them return that many seconds after the present
  // server time.
  static Ref<PbAllBossInfosResp> bosses(int32_t instance, std::initializer_list<uint32_t> ids,
                                        int64_t secondsAway = 0) {
    const auto all = make<PbAllBossInfosResp>();
    all->mission_id = uint32_t(instance);
    for (const uint32_t id : ids) {
      all->all_boss.push_back(make<PbBossInfo>());
      all->all_boss.back()->boss_id = id;
      all->all_boss.back()->revive_time = secondsAway ? uint32_t(Global::serverTimeStampSecond() + secondsAway) : 0;
    }
    return all;
  }

  PracticeClient game;
};

TEST_F(TerritoryPanels, ALateAnswerLeavesThePlayerOnTheTabThatHeHasTapped) {
  GameData::navigate(FunctionIdEnum::CrossManorBoss);
  auto& host = panel<ModuleCrossManor::CrossManorBossPanel>(PanelName::CrossManorBoss);
  game.until([] { return isOpen(PanelName::CrossManorBossOverview); });
  const auto tabs = TestInterface::part(host, "Container_lingdiboss/ScrollView_liebiao/mask/content").get<KList>();
  // The tabs depend on the server's answer, so their number is awaited and not read at once.
  ASSERT_TRUE(game.until([&] { return tabs->Count() == 4; })) << "the map, and what the server's roads reach";
  cast<FunctionTab>(tabs->Item(2))->OnPointerClick(nullptr);
  panel<ModuleCrossManor::CrossManorBossFieldPanel>(PanelName::CrossManorBossField);
  // Closed by hand, so that it can be seen below whether the answer opens it again.
  ExtensionUtil::Close(PanelName::CrossManorBossOverview);

  // The same answer comes once more after he has chosen tab 2. It may fill the tabs anew but must
  // neither select the first one nor open its page.
  CrossManorManager::Instance()->CrossTerritoryInfoReq();
  game.run(1);
  EXPECT_EQ(tabs->SelectedIndex(), 2);
  EXPECT_FALSE(isOpen(PanelName::CrossManorBossOverview));
}

TEST_F(TerritoryPanels, TheTabThatWasTappedLastCountsThoughThePageWasStillLoading) {
  GameData::navigate(FunctionIdEnum::ManorBoss);
  auto& host = panel<ModuleManor::ManorBossPanel>(PanelName::ManorBoss);
  const auto tabs = TestInterface::part(host, "Container_lingdiboss/ScrollView_liebiao/mask/content").get<KList>();
  ASSERT_EQ(tabs->Count(), 4);
  // Both taps happen without a frame between them, so the page for tab 1 can't have loaded when
  // tab 2 is tapped. The page that opens must show the holder of the second territory.
  for (const int32_t tab : {1, 2}) cast<FunctionTab>(tabs->Item(tab))->OnPointerClick(nullptr);
  auto& field = panel<ModuleManor::ManorBossFieldPanel>(PanelName::ManorBossField);
  EXPECT_EQ(TestInterface::text(field, "Container_ditu/Label_txtshuizhanling"), "Held by Quiet Bell");
}

TEST_F(TerritoryPanels, AMapShowsOnlyTheBossesOfItsTerritory) {
  GameData::navigate(FunctionIdEnum::ManorFieldLindong);
  auto& field = panel<ModuleManor::ManorBossFieldPanel>(PanelName::ManorBossField);
  EXPECT_TRUE(isOpen(PanelName::ManorBoss)) << "the strip comes with it";
  // Counts the markers anew at each call, since an answer can change their number.
  const auto markers = [&] { return field.node().below<ModuleManor::ManorBossElement>().size(); };
  game.until([&] { return markers() == 3; });
  const auto tell = [](const Ref<PbAllBossInfosResp>& all) {
    EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdateManorBossInfoByInstance, all);
  };
  // The map belongs to 2201. An answer about 2203 leaves its three markers alone, while the next
  // one, about 2201, replaces them by two.
  tell(bosses(2203, {22007}));
  EXPECT_EQ(markers(), 3u);
  tell(bosses(2201, {22001, 22999}, 5));
  EXPECT_EQ(markers(), 2u) << "also one that no table knows";
  // A short run lets the countdown be written, and it is still within the first of the 5 seconds.
  game.run(0.1);
  const auto& away = *field.node().below<ModuleManor::ManorBossElement>().front();
  EXPECT_FALSE(isSeen(away, "Label_txtguaiwumingzi"));
  EXPECT_EQ(TestInterface::text(away, "Label_txtshijian"), "00:00:05");
  // Six seconds go beyond the 5 of the countdown, after which the name has to return without
  // another answer from the server.
  game.run(6);
  EXPECT_TRUE(isSeen(away, "Label_txtguaiwumingzi")) << "it is back";
}

TEST_F(TerritoryPanels, TheFightersOfAnotherGuildDontStay) {
  ExtensionUtil::Show(PanelName::ManorTitle);
  auto& titles = panel<ModuleManor::ManorTitlePanel>(PanelName::ManorTitle);
  const std::string body = "Container_chenghao/";
  // Chooses a territory through its view and runs no frame, so the checks that follow directly see
  // the panel before any answer.
  const auto choose = [&](const char* territory) {
    TestInterface::part(titles, body + territory).get<ModuleManor::ManorInfoView>()->choose();
  };
  const std::string first = body + "Container_zhanlipaihang/Container_diyimingci/Label_m0";
  // The fighters of the first territory must have been shown once, or their absence after the next
  // choice would prove nothing.
  choose("Container_lingdong");
  EXPECT_TRUE(game.until([&] { return isSeen(titles, first); }));
  choose("Container_qiangwei");
  EXPECT_FALSE(isSeen(titles, first)) << "until the answer comes, which may be a refusal";
  choose("Container_guangming");
  EXPECT_FALSE(isSeen(titles, body + "Container_zhanlipaihang")) << "nobody holds it";
}

TEST_F(TerritoryPanels, ARewardIsShownAlsoAfterOneThatNeverCame) {
  const auto reward = [](uint32_t territory) {
    const auto told = make<PbCrossTerritoryReward>();
    told->territory_id = territory;
    ofPlayer<CrossManorData>()->UpdateCrossTerritoryReward(told);
  };
  // The first reward starts loading the panel, and the reset ends that before it opens. If the
  // data went on believing that a panel was under way, the second reward would wait for it
  // forever.
  reward(11);
  UIManager::Instance()->ResetAllLayer(true);  // he leaves the map while the panel is still loading
  game.run(0.5);
  ASSERT_FALSE(isOpen(PanelName::CrossManorRewardTips));
  reward(12);
  EXPECT_TRUE(game.until([] { return isOpen(PanelName::CrossManorRewardTips); }, 3));
}

TEST_F(TerritoryPanels, ATerritoryIsFilledAnewByEachAnswer) {
  CrossManorManager::Instance()->CrossTerritoryInfoReq();
  // An entry id other than 0 shows that the territory data has arrived, which the panel needs
  // before it opens.
  game.until([] { return ofPlayer<CrossManorData>()->myEntryId != 0; });
  ExtensionUtil::Show(PanelName::CrossManorInfo, GameData::cross_territory_helper::GetCfgData(21));
  auto& info = panel<ModuleCrossManor::CrossManorInfoPanel>(PanelName::CrossManorInfo);
  const std::string bottom = "Container_zhanlingzhuangkuang/Container_content/Container_tiao1/Container_bottom/";
  const auto cards = TestInterface::part(info, bottom + "ScrollView_bossliebiao/mask/content").get<KList>();
  // The same three bosses are told twice. Three cards and not six show that the list is replaced
  // and not extended, and as all return in 90 seconds, the count of those present is 0.
  for (int i = 0; i < 2; i++)
    EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdateCrossManorBossInfoByInstance,
                                  bosses(2621, {26013, 26014, 26015}, 90));
  EXPECT_EQ(cards->Count(), 3);
  EXPECT_EQ(TestInterface::text(info, bottom + "Label_txtlingzhu"), "Lords:<b> </b>0") << "they are away";
}

TEST_F(TerritoryPanels, TheWayToTheTreasureWaitsForTheScore) {
  // Replaces the server's handler: it returns false at once and tells the score 2 seconds later,
  // which leaves a time in which the panel is open and the score still unknown.
  game.server.run(R"(
    local manor = actions("territory_action_req", "OnTerritoryResp")
    function manor.ACTION_TERRITORY_SCORE_REQ(player)
      after(2, function()
        manor.tell(player, "ACTION_TERRITORY_SCORE_REQ", PbTerritoryScore { territory_id = 3, territory_score = 5000 })
      end)
      return false
    end
  )");
  std::vector<int32_t> entered;
  // Records the mission instead of entering it, so the panel stays open for the second tap.
  const Replaced entry(typeOf<MissionManager>(), "RequsetEnterMission",
                       [&](auto arguments) { entered.push_back(arguments[1].template to<int32_t>()); });
  ExtensionUtil::Show(PanelName::ManorTreasure);
  auto& treasure = panel<ModuleManor::ManorTreasurePanel>(PanelName::ManorTreasure);
  const auto tapEnter = [&] {
    TestInterface::part(treasure, "Container_lingdiduobao/Button_kaiqitiaozhan").get<KButton>()->clicked.run();
  };
  // This tap has to fall within the 2 seconds before the score. Then no mission may be chosen, not
  // even a lowest one.
  tapEnter();
  EXPECT_EQ(entered, std::vector<int32_t>()) << "the tier of his guild isn't known yet";
  // Three seconds are longer than the server's delay, so the score of 5000 is there and the same
  // button leads to mission 2304.
  game.run(3);
  tapEnter();
  EXPECT_EQ(entered, std::vector{2304});
}

}  // namespace
