// The boss hunt in the whole client, where it meets bad answers and odd moments. Its main road is the journey "bosses".
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "events/BossEvent.h"
#include "events/EventDispatcher.h"
#include "features/boss/beastIsland.h"
#include "features/boss/BossDataManager.h"
#include "features/boss/CommonBossUtils.h"
#include "features/boss/hall/bossPages.h"
#include "features/boss/MainLineBossPanel.h"
#include "features/boss/overlays/BossKilledPanel.h"
#include "features/boss/overlays/bossOverlays.h"
#include "PanelClient.h"
#include "Replaced.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace {

using namespace ModuleBoss;

// Puts the boss pages into a running client and feeds them answers that come late, twice, empty or
// for the wrong map. Answers take one of two roads: tell sends an event to the pages that listen,
// while tests of the overlay and the main line give theirs to BossDataManager, which keeps them
// for panels opened later. Afterwards a test reads labels and lists, letting game.run pass the
// time where something needs it.
struct BossHunt : testing::Test {
  // Brings the player into the world first. If that fails, the ASSERT keeps the test body from
  // running without a world.
  void SetUp() override { ASSERT_TRUE(game.play("lib/enter")); }

  // Takes seconds from now and turns them into a point on the server's clock. 0 means that the
  // boss is there, 100 that he returns in 100 seconds, and a negative number lies in the past.
  static Ref<PbAllBossInfosResp> answer(int32_t instance, std::initializer_list<std::pair<int32_t, int>> bosses) {
    const auto all = make<PbAllBossInfosResp>();
    all->mission_id = uint32_t(instance);
    for (const auto& [id, secondsUntilBack] : bosses) {
      all->all_boss.push_back(make<PbBossInfo>());
      all->all_boss.back()->boss_id = uint32_t(id);
      all->all_boss.back()->revive_time = uint32_t(Global::serverTimeStampSecond() + secondsUntilBack);
    }
    return all;
  }
  static void tell(const Ref<PbAllBossInfosResp>& bosses) {
    EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdateWorldBossInfoByInstance, bosses);
  }
  static std::string text(const eng::Component& view, std::string_view path) { return TestInterface::text(view, path); }
  static bool isSeen(const eng::Component& view, std::string_view path) {
    return TestInterface::part(view, path).activeInTree();
  }
  // The braces build the result right at the caller, so it needn't be copied or moved. The caller
  // keeps it in a variable for as long as the answer is needed.
  static Replaced isIn(const char* question) {
    return {typeOf<GameSceneManager>(), question, Replaced::Answer{[](auto) { return true; }}};
  }

  PanelClient game;
};

constexpr int32_t kOgre = 8001, kMatriarch = 8002, kStranger = 8777;

// A jump is a wish that the next answer settles, whether the boss is in it or not. The first
// answer has the matriarch and shows her. The second lacks her, so the page falls back to the
// ogre, and the third must not fetch her after all.
TEST_F(BossHunt, AJumpEndsWithTheNextAnswer) {
  auto& page = game.open<WorldBossPanel>(PanelName::WorldBoss);
  auto& hall = *TestInterface::part(page, "Container_middle/Container_bossdating").get<BossMallView>();
  const auto shown = [&] { return text(hall.main(), "Label_txtguaiwumingzi"); };
  hall.JumpToBossId(kMatriarch);
  tell(answer(801, {{kOgre, 0}, {kMatriarch, 0}}));
  EXPECT_TRUE(shown().starts_with("Grey Matriarch"));

  hall.JumpToBossId(kMatriarch);
  tell(answer(801, {{kOgre, 0}}));
  EXPECT_TRUE(shown().starts_with("Old Ogre")) << "he isn't there";
  tell(answer(801, {{kOgre, 0}, {kMatriarch, 0}}));
  EXPECT_TRUE(shown().starts_with("Old Ogre")) << "and isn't waited for";
}

TEST_F(BossHunt, ALateAnswerLeavesHimWithTheBossThatHeHasChosen) {
  auto& page = game.open<WorldBossPanel>(PanelName::WorldBoss);
  auto& hall = *TestInterface::part(page, "Container_middle/Container_bossdating").get<BossMallView>();
  tell(answer(801, {{kOgre, 0}, {kMatriarch, 0}}));
  // Picks the second row, so that a page which starts over with each answer would be caught: it
  // would go back to the ogre in the first row.
  TestInterface::part(hall, "Container_bottom/ScrollView_bossliebiao/mask/content").get<KList>()->Item(1)->Click();
  tell(answer(801, {{kOgre, 0}, {kMatriarch, 0}}));
  EXPECT_TRUE(text(hall.main(), "Label_txtguaiwumingzi").starts_with("Grey Matriarch"));
}

TEST_F(BossHunt, TheHomesNextResetGoesByTheServersClock) {
  auto& page = game.open<BossFamilyPanel>(PanelName::BossFamily);
  auto& hall = *page.node().below<BossFamilyMallView>().front();
  const Date evening = Date::parse("2020-03-04 20:00:00");  // eight hours earlier in Greenwich
  // The clock is set in milliseconds and the conversion gives seconds. The cast comes before the
  // multiplication, because the product, about 1.58 trillion, doesn't fit into 32 bits.
  Global::serverTimeStamp(uint64_t(TessikTimeUtil::UtcTime2ServerTimeStamp(evening)) * 1000);
  // The label is made from the clock at this moment, so it has to be refreshed after the time was
  // set.
  hall.RefreshAnger();
  EXPECT_TRUE(text(hall, "Label_txtchongzhishijian").ends_with("06:00")) << text(hall, "Label_txtchongzhishijian");
}

// The page of the ancient field asks twice for its floor.
TEST_F(BossHunt, AJumpToAnAncientBossOutlastsTheSecondAnswer) {
  constexpr int32_t kField = 2701, kAncient = 27002;
  auto& page = game.open<AncientBossPanel>(PanelName::AncientBoss);
  auto& hall = *TestInterface::part(page, "Container_middle/Container_bossdatingyoucengshu").get<AncientBossMallView>();
  int32_t chosen = 0;
  // Notes each change of the choice. A second answer that leaves the choice alone keeps the value,
  // while one that falls back to the first boss would write 27001 here.
  hall.list().selectedChanged.AddListener([&](int32_t bossId) { chosen = bossId; });
  hall.JumpToBossId(kAncient);
  for (int i = 0; i < 2; i++) {
    const auto bosses = answer(kField, {{27001, 0}, {kAncient, 0}});
    EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdateAncientBossInfoByInstance, bosses);
    EXPECT_EQ(chosen, kAncient);
  }
}

// Sends an empty list, a map other than the page's own, and a boss nobody knows whose return is
// long past. After that the buttons are used while the page still holds this state, and a proper
// answer must bring the ogre back as if nothing had happened.
TEST_F(BossHunt, AnswersThatMakeNoSenseLeaveThePageUsable) {
  auto& page = game.open<WorldBossPanel>(PanelName::WorldBoss);
  auto& hall = *TestInterface::part(page, "Container_middle/Container_bossdating").get<BossMallView>();
  tell(answer(801, {}));
  tell(answer(4711, {{kOgre, 0}}));
  tell(answer(801, {{kStranger, -5000}, {kOgre, -3}}));
  for (const char* button : {"Button_bossxinxi", "Button_jishajilu", "Button_diaoluoxinxi"}) {
    eng::tap(TestInterface::part(hall, button).path());
    game.run(0.3);
  }
  PanelManager::Instance()->ClosePanel(PanelName::BossKilled, false);
  hall.main().OnClickGo();
  hall.info().OnClickGo();
  tell(answer(801, {{kOgre, 0}}));
  EXPECT_TRUE(text(hall.main(), "Label_txtguaiwumingzi").starts_with("Old Ogre"));
}

TEST_F(BossHunt, TheListOfAMapHasOnlyWhatWasToldOfThisMap) {
  const auto data = ofPlayer<BossDataManager>();
  data->pbAllBossInfosResp(answer(801, {{kOgre, 100}, {kMatriarch, 0}}));
  auto& overlay = game.open<BossMainPanel>(PanelName::BossMainPanel);
  const auto listOf = [](const BossMainPanel& of) -> KList& {
    return *TestInterface::part(of, "Container_bosslistview/Container_bossliebiao/ScrollView_bosslist/mask/content")
                .get<KList>();
  };
  auto& list = listOf(overlay);
  const auto state = [&](int32_t row) { return text(*list.Item(row), "Label_txtshijian"); };
  ASSERT_EQ(list.Count(), 2);
  // The order of the rows isn't taken for granted, so the ogre's row is looked up by his id.
  const int32_t ogre = cast<BossItem>(list.Item(0))->record()->boss_id == kOgre ? 0 : 1;
  // 100 seconds are 00:01:40. The seconds are left out of the comparison, since some time may have
  // passed since the answer was made.
  EXPECT_TRUE(state(ogre).starts_with("00:01:")) << state(ogre);

  overlay.HideBossList();
  // Arrives while the list is folded away. Showing it again must draw from the current data, not
  // from the 100 seconds that the row showed last.
  data->RefreshBossInfo(answer(801, {{kOgre, 0}}));
  game.run(0.1);
  overlay.ShowBossList();
  EXPECT_EQ(state(ogre), "Here now") << "it was told while the list was folded away";

  data->pbAllBossInfosResp(answer(801, {{kStranger, 0}, {kOgre, 0}, {kMatriarch, 0}}));
  EXPECT_EQ(list.Count(), 3) << "one without a row doesn't hide the others";

  overlay.ClosePanel();
  game.run(0.5);
  // An empty answer must wipe what is kept, or the new overlay would list the three bosses from
  // before.
  data->pbAllBossInfosResp(nullptr);
  EXPECT_EQ(listOf(game.open<BossMainPanel>(PanelName::BossMainPanel)).Count(), 0) << "of the map before";
}

// The second floor begins at level 20. Without any strength left for the island he starts on the
// first one, even though his level is still 20. The page is closed after each look, because the
// floor is picked when it opens.
TEST_F(BossHunt, TheIslandBeginsOnTheFloorThatSuitsThePlayer) {
  const auto floorShown = [&] {
    auto& page = game.open<ModuleMythAnimal::MythAnimalIslandPanel>(PanelName::MythAnimalIsland);
    const std::string floors =
        "Container_middle/Container_bossdatingyoucengshu/Container_bottom/ScrollView_rewardList/mask/content";
    const int32_t floor = TestInterface::part(page, floors).get<KList>()->SelectedIndex() + 1;
    page.ClosePanel();
    game.run(0.5);
    return floor;
  };
  const auto player = PlayerAvatar::Player();
  player->animal_tired_value = 5;
  player->level(19);
  EXPECT_EQ(floorShown(), 1);
  player->level(20);
  EXPECT_EQ(floorShown(), 2);
  player->animal_tired_value = 0;
  EXPECT_EQ(floorShown(), 1) << "he earns nothing more";
}

// The countdown starts at 2 and the overlay goes after about 3 seconds: 0 is reached at 2 and
// stays for one more. At 2.5 seconds it must be open and at 3.5 closed. The other event has no
// time, so its notice waits until he confirms it.
TEST_F(BossHunt, FullOfAngerHeIsCountedOut) {
  const Replaced here = isIn("IsInGhostdomForbidField");
  auto& overlay = game.open<BossMainPanel>(PanelName::BossMainPanel);
  EventDispatcher::TriggerEvent(BossEvent::BossEvent_FullOfAnger_With_Time, 2);
  game.run(1.5);
  EXPECT_TRUE(isSeen(overlay, "Container_nuqizhiman"));
  // A wish to close in the middle of the countdown must not cut it short.
  overlay.DecideToClose();
  game.run(1);
  EXPECT_TRUE(isOpen(PanelName::BossMainPanel)) << "0 stays for a second";
  game.run(1);
  EXPECT_FALSE(isOpen(PanelName::BossMainPanel));

  // The result isn't taken, and overlay is used again below. This relies on the panel keeping its
  // object when it is closed and opened.
  game.open<BossMainPanel>(PanelName::BossMainPanel);
  EventDispatcher::TriggerEvent(BossEvent::BossEvent_FullOfAnger);
  game.run(2);
  EXPECT_TRUE(isSeen(overlay, "Container_beiganchumingjie"));
  eng::tap(TestInterface::part(overlay, "Container_beiganchumingjie/Button_queding").path());
  game.run(0.2);
  EXPECT_FALSE(isOpen(PanelName::BossMainPanel));
}

// Without a listener the step is taken at once. With one it is handed over instead, and it happens
// when the listener calls it, so steps stays at 1 until kept runs.
TEST_F(BossHunt, TheStepTowardsABossWaitsForWhoeverWantsToKeepHim) {
  int steps = 0;
  const CommonBossUtils::Step step = [&] { steps++; };
  const Replaced showing(typeOf<PanelManager>(), "IsPanelShowing", Replaced::Answer{[](auto) { return true; }});
  CommonBossUtils::leaveBossFor(step);
  EXPECT_EQ(steps, 1) << "nobody listens";

  CommonBossUtils::Step kept;
  const Callback<void(const CommonBossUtils::Step&)> keep = [&](const CommonBossUtils::Step& later) { kept = later; };
  EventDispatcher::AddEventListener(BossEvent::BossEvent_RefreshBossHpTips, keep);
  CommonBossUtils::leaveBossFor(step);
  EXPECT_EQ(steps, 1);
  kept();
  EXPECT_EQ(steps, 2);
  // The listener writes into kept, a local of this test, so it has to be gone before the test
  // returns.
  EventDispatcher::RemoveEventListener(BossEvent::BossEvent_RefreshBossHpTips, keep);
}

// SetData gets the same boss again, and even then the old kills must vanish. They may come back
// with an answer, not from what the panel still shows.
TEST_F(BossHunt, TheKillsOfOneBossAreNeverThoseOfAnother) {
  const auto asked = make<BossKillWrapper>();
  asked->boss_id = kOgre;
  auto& panel = game.open<BossKilledPanel>(PanelName::BossKilled, asked);
  const auto kills = make<PbBossKillerResp>();
  kills->boss_id = kOgre;
  kills->all_drops.push_back(make<PbBossKillerInfo>());
  panel.Refresh(kills);
  EXPECT_NE(text(panel, "Container_jishajilu/Container_jishajilu1/Label_txttiaozhanjilu"), "");
  panel.SetData(asked);
  EXPECT_EQ(text(panel, "Container_jishajilu/Container_jishajilu1/Label_txttiaozhanjilu"), "");
}

TEST_F(BossHunt, TheNextBossOfTheMainLineStandsFirst) {
  auto& panel = game.open<MainLineBossPanel>(PanelName::MainLineBoss);
  auto& list = *TestInterface::part(panel, "Container_zhuxianboss/ScrollView_liebiao/mask/content").get<KList>();
  const auto states = [&] {
    std::vector<std::pair<int32_t, int32_t>> all;
    for (auto* item : list.Items<MainLineBossListItem>())
      all.emplace_back(item->record()->cfg->id(), item->record()->state);
    return all;
  };
  using State = MainLineBossState;
  const int32_t level = PlayerAvatar::Player()->level();
  // The player's level comes from the journey that SetUp plays, so the expected state is worked
  // out from it: from level 3 on the second boss can be fought.
  const int32_t second = level >= 3 ? State::CanKill : State::Locked;
  ofPlayer<BossDataManager>()->MainlineBossLevel(0);
  EXPECT_EQ(states(), (decltype(states()){{1, State::CanKill}, {2, State::Locked}, {3, State::Locked}}));
  ofPlayer<BossDataManager>()->MainlineBossLevel(1);
  // With boss 1 beaten, the next one moves to the front and the beaten one to the end, which gives
  // 2, 3, 1. The extra parentheses keep the macro from splitting its argument at the commas inside
  // the braces.
  EXPECT_EQ(states(), (decltype(states()){{2, second}, {3, State::Locked}, {1, State::BeKilled}}));
}

}  // namespace
