// The dungeon hall and its pages, in the whole client with the practice content.
#include "core/ExtensionUtil.h"
#include "events/CopyEvents.h"
#include "events/MallEvents.h"
#include "features/dungeon/hall/SingleCopyInfoView.h"
#include "features/dungeon/MissionManager.h"
#include "features/dungeon/tower/ChallengeTowerScrollView.h"
#include "features/functions/function_helper.h"
#include "features/mall/MallManager.h"
#include "PanelClient.h"
#include "Replaced.h"
#include "tables/instance/ChapterType.h"
#include "tables/instance/instanceTables.h"
#include "tables/instance/rewardHelpers.h"
#include "tables/shop/vipHelpers.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/player/PlayerAvatar.h"

namespace {

// Drives the hall as a player would. The panel Copy is the frame with the strip of tabs, and each
// page is a panel of its own that has to come and go together with it. A test sets the character
// up with server(), goes to a page with open(), taps with press() and then reads the nodes. Nodes
// are searched again at every call, so a page must be there before it is read.
class DungeonHall : public testing::Test {
 protected:
  // Ids of functions, as open() takes them. They are not panels: several of them lead to the same
  // page, and the page alone does not tell which tab belongs to it.
  static constexpr int32_t kDungeons = 7, kHall = 30, kTower = 8, kGuard = 9, kTreasury = 10, kRift = 11,
                           kTrialHall = 246, kTrial = 247;
  // The id of an instance, to be compared with shownInstance() and used in the scripts as the
  // dungeon whose stars or entries are set.
  static constexpr int32_t kDen = 3;
  const std::string kDetails = "Container_danrenfuben/Container_xiangqing/";
  const std::string kList = "Container_danrenfuben/Container_fuben/ScrollView_liebiao/mask/content";
  const std::string kStrip = "Container_fuben/Container_danrenfuben/ScrollView_liebiao/mask/content";

  void SetUp() override { ASSERT_TRUE(game.play("lib/enter")); }
  // The script runs on the server side of the game; the 0.2 afterwards lets the client hear of the
  // change before a test looks at it.
  void server(const std::string& script) {
    game.server.run(script);
    game.run(0.2);
  }
  // Takes the same way as a link in the game. The arguments are those of the link: with {"3",
  // "32"} the page comes up on instance 32.
  void open(int32_t function, const std::vector<std::string>& arguments = {}) {
    GameData::function_helper::Navigate(GameData::function_helper::GetFunction(function),
                                        make<List<std::string>>(arguments));
    game.run(0.5);
  }
  // The button belongs to the frame and not to the page, so this works from whichever page is in
  // front, as long as the frame is open.
  void close() { press(PanelName::Copy, "Container_fuben/Container_top/Button_gunbi"); }
  void press(int32_t panel, const std::string& path) {
    eng::tap(part(panel, path).path());
    game.run(0.5);
  }

  static eng::Node& part(int32_t panel, const std::string& path) {
    return TestInterface::part(*Ref(PanelManager::Instance()->GetPanel(panel)), path);
  }
  static std::string text(int32_t panel, const std::string& path) { return part(panel, path).get<eng::Text>()->text(); }
  int32_t selectedTab() { return part(PanelName::Copy, kStrip).get<KList>()->SelectedIndex(); }
  // SingleCopy and SpaceTimeCopy carry the same view under the same path, so one helper serves
  // both.
  static ModuleCopy::SingleCopyInfoView& details(int32_t panel = PanelName::SingleCopy) {
    return *part(panel, "Container_danrenfuben/Container_xiangqing").get<ModuleCopy::SingleCopyInfoView>();
  }
  // Needs a page that shows a dungeon. Where the page may be empty, a test has to look at Data()
  // itself.
  static int32_t shownInstance(int32_t panel = PanelName::SingleCopy) { return details(panel).Data()->inst->id(); }

  PracticeClient game;
};

TEST_F(DungeonHall, APageBringsTheHallWithItsOwnTab) {
  const struct {
    int32_t function, page, tab;
  } cases[] = {{kDungeons, PanelName::SingleCopy, 0},
               {kTreasury, PanelName::SingleCopy, 1},
               {kTower, PanelName::ChallengeTower, 2},
               {kRift, PanelName::SpaceTimeCopy, 3},
               {kGuard, PanelName::SingleCopy, 0}};
  // Each round closes what it opened, so every page has to bring the frame by itself and can't
  // find it left over. kDungeons and kGuard share a tab, while kTreasury has the same page as they
  // do but the second tab.
  for (const auto& [function, page, tab] : cases) {
    SCOPED_TRACE(function);
    open(function);
    EXPECT_TRUE(PanelManager::Instance()->IsPanelCanvasEnable(page));
    EXPECT_EQ(selectedTab(), tab);
    EXPECT_EQ(part(PanelName::Copy, kStrip).get<KList>()->Count(), 4);
    close();
    EXPECT_FALSE(isOpen(page) || isOpen(PanelName::Copy));
  }
}

TEST_F(DungeonHall, StaysClosedAlthoughClosingUncoversItsPages) {
  open(kDungeons);
  // Piles the pages up: each tap lays another page over the last one. Closing the upper one
  // uncovers the lower one, and an uncovered page brings the frame back, which must not happen
  // while the whole hall is closing.
  press(PanelName::Copy, kStrip + "/item_3");
  press(PanelName::Copy, kStrip + "/item_2");
  EventDispatcher::TriggerEvent(CopyEvents::CLOSE_COPY_PANEL);
  game.run(0.5);
  for (int32_t panel : {PanelName::Copy, PanelName::SingleCopy, PanelName::ChallengeTower, PanelName::SpaceTimeCopy})
    EXPECT_FALSE(isOpen(panel)) << panel;

  open(kTower);
  ExtensionUtil::Show(PanelName::Bag);
  // Closes the frame alone, while its page stays open under the bag. When the bag goes, the tower
  // is uncovered for good and has to fetch the frame again.
  ExtensionUtil::Close(PanelName::Copy);
  game.run(0.5);
  ExtensionUtil::Close(PanelName::Bag);
  game.run(0.5);
  EXPECT_TRUE(isOpen(PanelName::Copy)) << "a page that stays uncovered brings it back";
}

TEST_F(DungeonHall, IsCoveredWithItsPageAndComesBackWithIt) {
  // A covered panel stays open and only its canvas is switched off, so isOpen would not tell the
  // difference here.
  const auto covers = [this](int32_t panel) {
    ExtensionUtil::Show(panel);
    game.run(0.5);
    return !PanelManager::Instance()->IsPanelCanvasEnable(PanelName::Copy);
  };
  const auto isSeen = [] { return PanelManager::Instance()->IsPanelCanvasEnable(PanelName::Copy); };
  open(kGuard);
  press(PanelName::Copy, kStrip + "/item_2");  // a page that has to load, and one that is there
  EXPECT_TRUE(isSeen());
  press(PanelName::Copy, kStrip + "/item_0");
  EXPECT_TRUE(isSeen());
  EXPECT_TRUE(covers(PanelName::Bag));
  ExtensionUtil::Close(PanelName::Bag);
  game.run(0.5);
  EXPECT_TRUE(isSeen());
  EXPECT_EQ(selectedTab(), 0);
  EXPECT_TRUE(covers(PanelName::Bag));
  open(kTower);  // by a link in the bag
  EXPECT_TRUE(isSeen());
  EXPECT_EQ(selectedTab(), 2);
}

TEST_F(DungeonHall, StaysWhereHeGoesOverToTheOtherHall) {
  server("player.entity.level = 20");
  // The names in this loop are functions, not panels. For kDungeons the way is 7, 246, 7, 247, and
  // the strip has to change between 4 tabs and 1 at each step without losing its selection.
  for (const int32_t page : {kDungeons, kTower, kRift}) {
    SCOPED_TRACE(page);
    for (const int32_t next : {page, kTrialHall, page, kTrial}) {
      open(next);
      EXPECT_TRUE(isSeen(PanelName::Copy)) << next;
      EXPECT_EQ(part(PanelName::Copy, kStrip).get<KList>()->Count(), next == page ? 4 : 1) << next;
      EXPECT_GE(selectedTab(), 0) << next;
    }
  }
  // The last step of the loop was kTrial, so its page is the one in front that the bag covers
  // next.
  EXPECT_TRUE(isSeen(PanelName::ArtisanGod));
  ExtensionUtil::Show(PanelName::Bag);
  game.run(0.5);
  EXPECT_FALSE(isSeen(PanelName::Copy));
  ExtensionUtil::Close(PanelName::Bag);
  game.run(0.5);
  EXPECT_TRUE(isSeen(PanelName::Copy));
  close();
  EXPECT_FALSE(isOpen(PanelName::ArtisanGod) || isOpen(PanelName::Copy));
}

TEST_F(DungeonHall, AnotherTapOnATabAsksAgainForAPageThatHasNotCome) {
  const auto isSeen = [] { return PanelManager::Instance()->IsPanelCanvasEnable(PanelName::ChallengeTower); };
  open(kDungeons);
  eng::tap(part(PanelName::Copy, kStrip + "/item_2").path());
  // The page is closed as soon as it is loaded, which leaves the hall with the third tab selected
  // and no page to it. The second tap doesn't change the selection, so a strip that answers only
  // to changes would leave him there.
  ASSERT_TRUE(game.until([] { return PanelManager::Instance()->IsPanelLoaded(PanelName::ChallengeTower); }));
  ExtensionUtil::Close(PanelName::ChallengeTower);
  game.run(0.5);
  EXPECT_EQ(selectedTab(), 2);
  EXPECT_FALSE(isSeen());
  press(PanelName::Copy, kStrip + "/item_2");
  EXPECT_TRUE(isSeen());
}

TEST_F(DungeonHall, ALinkToATabOpensItsPage) {
  // A link with other arguments goes first, so that the hall has an earlier target behind it when
  // the next link names a tab.
  open(kGuard, {"3", "31"});
  close();
  for (const bool isCovered : {false, true}) {
    if (isCovered) ExtensionUtil::Show(PanelName::Bag);
    game.run(0.5);
    // The argument is the function of the tab as text, here "8". In the second round the bag lies
    // on top, and the page has to come out above it.
    open(kHall, {toText(kTower)});
    EXPECT_TRUE(PanelManager::Instance()->IsPanelCanvasEnable(PanelName::ChallengeTower)) << isCovered;
  }
}

TEST_F(DungeonHall, GainsATabWithoutLosingHisPlace) {
  {
    // Lets only the first two of the given functions through, so the list needs at least two. The
    // replacement ends with the block; from then on the next refresh of the strip finds all four.
    const Replaced fewer(typeOf<GameData::function_helper>(), "GetOpenedFunction", Replaced::Answer{[](auto a) {
                           const auto tabs = a[0].template to<Ref<List<Ref<GameData::function>>>>();
                           return Value(make<List<Ref<GameData::function>>>(
                               std::vector(tabs->items.begin(), tabs->items.begin() + 2)));
                         }});
    open(kDungeons);
  }
  press(PanelName::Copy, kStrip + "/item_1");
  // The new level makes the open strip grow from 2 tabs to 4. The index 1 that he tapped must
  // survive the refill.
  server("player.entity.level = 10");
  EXPECT_EQ(part(PanelName::Copy, kStrip).get<KList>()->Count(), 4);
  EXPECT_EQ(selectedTab(), 1);
}

TEST_F(DungeonHall, NoticesHisNewLevelAndHisTokens) {
  open(kGuard);
  press(PanelName::SingleCopy, kList + "/item_0");
  const int32_t chosen = shownInstance();
  // The news of the level refreshes the open page. It has to unlock the second dungeon without
  // moving the selection away from the first.
  server("player.entity.level = 10");
  EXPECT_EQ(shownInstance(), chosen);
  press(PanelName::SingleCopy, kList + "/item_1");
  EXPECT_NE(shownInstance(), chosen) << "it is open now";

  open(kRift);
  const std::string use = "Container_danrenfuben/Container_huoqufangshi/Button_shiyong";
  EXPECT_FALSE(part(PanelName::SpaceTimeCopy, use).get<KButton>()->interactable());
  // The page stays open while the token arrives, so the button must follow the bag and not only
  // the opening of the page.
  server("give(player, 4402, 1)");
  EXPECT_TRUE(part(PanelName::SpaceTimeCopy, use).get<KButton>()->interactable());
}

TEST_F(DungeonHall, ShowsNothingOfTheCharacterBefore) {
  open(kGuard);
  EXPECT_GT(part(PanelName::SingleCopy, kList).get<KList>()->Count(), 0);
  // Fills all the pages with data of the first character, so that there is something that could be
  // left over for the second.
  server("player.entity.level = 30 command.floor(player, 2, 3)");
  open(kRift);
  open(kTower);
  close();
  server("command.change(player, 'Second')");
  // The name alone is not enough: the pages are opened only once the new character has his actor,
  // too.
  ASSERT_TRUE(game.until([] { return PlayerAvatar::Player()->name() == "Second" && PlayerAvatar::Player()->actor(); }));
  // With both requests unanswered, nothing new can reach the pages. Whatever they show from here
  // on would be left from the first character.
  const Replaced silence(typeOf<MissionManager>(), "MissionInfosReq", [](auto) {}),
      noFloors(typeOf<MissionManager>(), "MissionTypeLevelReq", [](auto) {});
  open(kGuard);
  EXPECT_EQ(part(PanelName::SingleCopy, kList).get<KList>()->Count(), 0);
  open(kRift);
  EXPECT_FALSE(details(PanelName::SpaceTimeCopy).Data());
  open(kTower);
  // The first character had cleared floor 3 and would see floor 4 here.
  EXPECT_EQ(text(PanelName::ChallengeTower, "Container_shilianzhita/Container_xiangqing/Container_tonguanjiangli2/"
                                            "Label_txttongguancengjiangli"),
            "Floor 1 gives");
}

TEST_F(DungeonHall, SelectsTheDungeonThatIsAskedForOrRememberedOrLastMastered) {
  open(kGuard, {"3", "32"});
  EXPECT_EQ(shownInstance(), 32);
  press(PanelName::SingleCopy, kList + "/item_1");
  EXPECT_EQ(shownInstance(), 32) << "a locked dungeon takes no tap";
  press(PanelName::SingleCopy, kList + "/item_0");
  // The answer to this request refreshes the page in the same way as any news of the missions.
  MissionManager::Instance()->MissionInfosReq(GameData::ChapterType::GuardImmortal);
  game.run(0.5);
  EXPECT_EQ(shownInstance(), kDen) << "no news takes back what he has chosen";
  // Three stars on 31 make it the dungeon last mastered. That doesn't count yet while his own
  // choice is remembered, even when he visits another tab in between.
  server("command.stars(player, 31, 3)");
  press(PanelName::Copy, kStrip + "/item_1");
  EXPECT_EQ(shownInstance(), 41);
  press(PanelName::Copy, kStrip + "/item_0");
  EXPECT_EQ(shownInstance(), kDen);
  EXPECT_EQ(part(PanelName::SingleCopy, kList).get<KList>()->Count(), 3);
  close();
  open(kGuard);
  // Closing the hall forgets his choice, and without a link that names a dungeon the one last
  // mastered is taken.
  EXPECT_EQ(shownInstance(), 31);
}

TEST_F(DungeonHall, SweepsOnlyWithAllStarsAndEntries) {
  std::vector<std::string> told;
  // Keeps the texts in the order they are told. The comparison at the end therefore also proves
  // that no other tip came in between.
  const Replaced floats(typeOf<ToolTipsManager>(), "ShowTip",
                        [&](auto a) { told.push_back(a[2].template to<std::string>()); });
  std::vector<std::pair<int32_t, int32_t>> sweeps;
  const Replaced sweep(typeOf<MissionManager>(), "RequsetCleanUpMission",
                       [&](auto a) { sweeps.emplace_back(a[1].template to<int32_t>(), a[2].template to<int32_t>()); });
  // Two stars are one too few, while tickets and level are already sufficient, so the first
  // refusal can only come from the stars.
  server("give(player, 4401, 3) command.stars(player, 3, 2) player.entity.level = 5");
  open(kGuard);
  press(PanelName::SingleCopy, kDetails + "Button_saodangfuben");
  server("command.stars(player, 3, 3)");
  open(kGuard);
  press(PanelName::SingleCopy, kDetails + "Button_oncesaodangfuben");
  // He holds 3 tickets and one sweep takes 1.
  EXPECT_EQ(text(PanelName::CopyCheckBox, "Container_shuliangxuanze/Container_wupin/Label_txtshuliang"), "3/1");
  press(PanelName::CopyCheckBox, "Container_shuliangxuanze/Button_queding");
  EXPECT_EQ(sweeps, (std::vector<std::pair<int32_t, int32_t>>{{kDen, 1}}));
  // Takes the entries away and leaves stars and tickets as they were. Now both the sweep and the
  // ordinary start have to refuse, each with its own tip.
  server("player:saved('dungeons')[3].times = 0");
  open(kGuard);
  press(PanelName::SingleCopy, kDetails + "Button_saodangfuben");
  press(PanelName::SingleCopy, kDetails + "Button_kaishitiaozhan");
  EXPECT_EQ(told, (std::vector<std::string>{"Win it with three stars first", "No entries are left today",
                                            "No entries are left today"}));
}

TEST_F(DungeonHall, APurchaseSweepsOnlyForTheTicketThatSweepAgainOffered) {
  int sweeps = 0, offers = 0;
  const Replaced sweep(typeOf<MissionManager>(), "RequsetCleanUpMission", [&](auto) { sweeps++; });
  const Replaced offer(typeOf<MallManager>(), "RequestBuyItem", [&](auto) { offers++; });
  const auto again = [&](int32_t instance) { EventDispatcher::TriggerEvent(CopyEvents::MOP_UP_COPY, instance); };
  // Plays a purchase: a ticket arrives and the news of it is sent twice, so an offer that is not
  // used up by the first sweep would count 2. The ticket is spent afterwards, so that the next
  // step begins without one again.
  const auto sweepsAfterBuying = [&] {
    sweeps = 0;
    server("give(player, 4401, 1)");
    for (int i = 0; i < 2; i++) EventDispatcher::TriggerEvent(MallEvents::MALL_BOUGHT_NUM_UPDATE, 1);
    server("spend(player, 4401, 1)");
    return sweeps;
  };
  server("give(player, 4401, 1) command.stars(player, 3, 3)");
  open(kGuard);
  // He has a ticket, so this sweeps at once and makes no offer. A purchase later on must therefore
  // not sweep again.
  again(kDen);
  EXPECT_EQ(sweeps, 1);
  server("spend(player, 4401, 1)");
  EXPECT_EQ(sweepsAfterBuying(), 0);
  // The page shows kDen, so a request for 31 is not its business: it neither sweeps nor offers.
  // That is why offers is still only 1 after the next call.
  again(31);
  EXPECT_EQ(sweepsAfterBuying(), 0);
  again(kDen);
  EXPECT_EQ(offers, 1);
  EXPECT_EQ(sweepsAfterBuying(), 1);
  // From here on an offer is made and then dropped, first by going to another dungeon and then by
  // closing the hall. Coming back to the same dungeon does not revive it.
  again(kDen);
  open(kTreasury);
  EXPECT_EQ(sweepsAfterBuying(), 0) << "another dungeon";
  open(kGuard);
  again(kDen);
  close();
  open(kGuard);
  EXPECT_EQ(sweepsAfterBuying(), 0) << "hidden meanwhile";
}

TEST_F(DungeonHall, SellsEntriesUpToTheAllowanceAndAsksOnceADayIfWished) {
  int32_t tip = 0;
  // Keeps only the id of the last tip, which is the one that the last tap on the button brings.
  const Replaced tips(typeOf<SystemInfoManager>(), "Show", [&](auto a) { tip = a[1].template to<int32_t>(); });
  server("player.entity.money_gold = 100");
  open(kGuard);
  press(PanelName::SingleCopy, kDetails + "Button_sharedjia");
  EXPECT_TRUE(
      text(PanelName::MessageConfirmBox, "Container_tips/Label_txtmiaoshu").starts_with("Buy one more entry for 20 "));
  // Has to be ticked before he agrees, because agreeing closes the question.
  press(PanelName::MessageConfirmBox, "Container_tips/Toggle_quanxuan");
  press(PanelName::MessageConfirmBox, "Container_tips/Button_agree");
  // No question is answered any more, so these taps have to act at once. The first purchase took
  // 20 of the 100 gold; with 40 left at the end, these two took 40 together.
  for (int i = 0; i < 2; i++) press(PanelName::SingleCopy, kDetails + "Button_sharedjia");
  // Bought entries come on top of the daily number and are not cut down to it, so 5 of 3 is right.
  EXPECT_TRUE(text(PanelName::SingleCopy, kDetails + "Label_txtshubencishu").ends_with("5/3"));
  EXPECT_EQ(PlayerAvatar::Player()->money_gold, 40);
  EXPECT_EQ(tip, 37005);
}

TEST_F(DungeonHall, AQuestionIsAboutTheDungeonThatWasShownWhenHeTapped) {
  std::vector<int32_t> asked;
  // Both requests carry the instance in the same place, so one recorder serves for buying and for
  // sweeping.
  const auto note = [&](auto a) { asked.push_back(a[1].template to<int32_t>()); };
  const Replaced buy(typeOf<MissionManager>(), "BuyTimesReq", note),
      sweep(typeOf<MissionManager>(), "RequsetCleanUpMission", note);
  // Gold, tickets and stars must suffice for every case, or a tip would come instead of the
  // question.
  server("player.entity.money_gold = 100 give(player, 4401, 9) command.stars(player, 3, 3) player.entity.level = 5");
  const std::string sure = "Container_shuliangxuanze/Button_queding";
  const struct {
    const char* button;
    int32_t box;
    std::string yes;
  } cases[] = {{"Button_sharedjia", PanelName::MessageConfirmBox, "Container_tips/Button_agree"},
               {"Button_saodangfuben", PanelName::CopyCheckBox, sure},
               {"Button_oncesaodangfuben", PanelName::CopyCheckBox, sure}};
  for (const auto& [button, box, yes] : cases) {
    open(kGuard);
    press(PanelName::SingleCopy, kDetails + button);
    // Changes the dungeon behind the open question: the page now shows 41. The answer must still
    // go to kDen, so the question has to keep the instance from the moment of the tap.
    open(kTreasury);
    press(box, yes);
  }
  open(kGuard);
  // Called directly and not with press(), which would let the game run on and leave no gap between
  // the tap and the refresh.
  details().OnClickBuyTimes();
  EventDispatcher::TriggerEvent(CopyEvents::REFRESH_SINGLE_COPY_INFO, 1);  // before the price is known
  game.run(0.5);
  press(PanelName::MessageConfirmBox, "Container_tips/Button_agree");
  EXPECT_EQ(asked, (std::vector{kDen, kDen, kDen, kDen}));
}

TEST_F(DungeonHall, AVipRightWithoutTextSellsNothing) {
  // Replaced before the page opens, so the page works with this right from the beginning.
  const Replaced right(typeOf<GameData::vip_sys_helper>(), "GetVipValue",
                       Replaced::Answer{[](auto) { return Value(Text("")); }});
  open(kGuard);
  EXPECT_EQ(details().Data()->GetLeftBuyTimes(), 0);
}

TEST_F(DungeonHall, TheRiftIsSweptForDiamondsOnceTheScriptsTellItsExperience) {
  const int32_t page = PanelName::SpaceTimeCopy;
  server("give(player, 4401, 1) player.entity.level = 30");
  open(kRift);
  EXPECT_EQ(shownInstance(page), 51);
  // The sweep stays hidden until the experience is known, since the page could not yet say what it
  // would bring.
  EXPECT_FALSE(part(page, kDetails + "Button_saodangfuben").activeSelf());
  EventDispatcher::TriggerEvent(CopyEvents::EXP_MISSION_DATA, uint64_t(750), uint32_t(20));
  EXPECT_EQ(text(page, kDetails + "Container_jiangli/Container_wupin0/Label_txtshuliang"), "750");
  // The reward comes from a table that all share. The page has to write the 750 into an item of
  // its own; the one in the table stays at 0.
  EXPECT_EQ(GameData::instance_reward_helper::GetRewardCap(51)->items[0]->StackCount(), 0) << "others see it, too";

  Ref<CopyCheckCountBoxData> question;
  int sweeps = 0;
  // Catches the question from the last argument and opens no box. The test can then confirm the
  // same question as often as it likes.
  const Replaced show(typeOf<ExtensionUtil>(), "Show", [&](auto a) {
    if (const auto asked = cast<CopyCheckCountBoxData>(a.back().object())) question = asked;
  });
  // No box was opened, so there is none to close when the question is confirmed.
  const Replaced shut(typeOf<ExtensionUtil>(), "Close", [](auto) {});
  const Replaced sweep(typeOf<MissionManager>(), "RequsetCleanUpMission", [&](auto) { sweeps++; });
  press(page, kDetails + "Button_saodangfuben");
  ASSERT_TRUE(question);
  EXPECT_EQ(question->contentDown, "Bonus: 20%");
  EXPECT_EQ(question->count, 2);
  // One diamond short sweeps nothing, and exactly 10 are enough. As the same question is confirmed
  // both times, the purse has to be looked at on confirming and not when the question was put.
  for (const auto& [diamonds, expected] : {std::pair{9, 0}, {10, 1}}) {
    server(fmt("player.entity.money_bind_diamond = {0}", diamonds));
    question->confirmAction();
    EXPECT_EQ(sweeps, expected);
  }
}

TEST_F(DungeonHall, TheTrialShowsWhereTheNextRunBegins) {
  server("player.entity.level = 20 command.floor(player, 29, 9)");
  open(kTrial);
  const std::string top = "Container_danrenfuben/Container_huoqufangshi/";
  EXPECT_EQ(part(PanelName::Copy, kStrip).get<KList>()->Count(), 1);
  // Although floor 9 is cleared, the next run begins on 7 and not on 10.
  EXPECT_EQ(text(PanelName::ArtisanGod, top + "Label_txtduiyingqishi"), "You begin on floor 7");
  press(PanelName::ArtisanGod, top + "Button_cahkanjiangli");
  eng::Node& floors = part(PanelName::ArtisanGodReward, "Container_gongxujiangli/ScrollView_rewardList/mask/content");
  // Floors count from 1 and rows from 0, so floor 7 is row 6 and the list has to be scrolled by
  // six rows. The half unit allows for rounding while scrolling.
  EXPECT_NEAR(floors.rect()->at().y, 6 * floors.get<KList>()->ItemSize().y, 0.5);
}

TEST_F(DungeonHall, EachPageEntersItsOwnInstance) {
  server("player.entity.level = 30");
  int32_t entered = 0;
  // The request is only noted and never reaches the server, so he stays in the hall and the next
  // page can be opened.
  const Replaced enter(typeOf<MissionManager>(), "RequsetEnterMission",
                       [&](auto a) { entered = a[1].template to<int32_t>(); });
  for (const auto& [function, page, instance] :
       {std::tuple<int32_t, int32_t, int32_t>{kTreasury, PanelName::SingleCopy, 41},
        {kRift, PanelName::SpaceTimeCopy, 51},
        {kTrial, PanelName::ArtisanGod, 291}}) {
    open(function);
    press(page, kDetails + "Button_kaishitiaozhan");
    EXPECT_EQ(entered, instance);
    close();
  }
}

TEST_F(DungeonHall, TheRulesAndTheTokenOpenTheirPanels) {
  const std::string top = "Container_danrenfuben/Container_huoqufangshi/";
  server("player.entity.level = 30");
  open(kTrial);
  press(PanelName::ArtisanGod, kDetails + "Button_sharedwenhao");
  EXPECT_TRUE(isOpen(PanelName::Tips));
  // Must be closed again, or the same check on the other page would pass without a tap.
  ExtensionUtil::Close(PanelName::Tips);
  close();

  server("give(player, 4402, 1)");
  // Makes sure that the panel is not already open, so that the last check can only be met by the
  // button.
  ExtensionUtil::Close(PanelName::ItemUse);
  open(kRift);
  press(PanelName::SpaceTimeCopy, top + "Button_sharedwenhao");
  EXPECT_TRUE(isOpen(PanelName::Tips));
  ExtensionUtil::Close(PanelName::Tips);
  game.run(0.5);
  press(PanelName::SpaceTimeCopy, top + "Button_shiyong");
  EXPECT_TRUE(isOpen(PanelName::ItemUse));
}

// Adds the tower page to the hall: tower() is the scrolling list of floors, and detail() reads
// what the page tells about the selected one. Tests compare the title of the rewards to learn
// which floor is selected.
class DungeonTower : public DungeonHall {
 protected:
  static ChallengeTowerScrollView& tower() {
    return *part(PanelName::ChallengeTower, "Container_shilianzhita/Container_taceng/ScrollView_liebiao")
                .get<ChallengeTowerScrollView>();
  }
  // A hidden label counts as empty, because its old text may still be in it. Only the node itself
  // is asked, not its parents.
  static std::string detail(const std::string& path) {
    eng::Node& label = part(PanelName::ChallengeTower, "Container_shilianzhita/Container_xiangqing/" + path);
    return label.activeSelf() ? label.get<eng::Text>()->text() : "";
  }
  static std::string floorTitle() { return detail("Container_tonguanjiangli2/Label_txttongguancengjiangli"); }
};

TEST_F(DungeonTower, OffersTheNextFloorUpToTheLast) {
  const struct {
    const char* cleared;
    size_t rows;
    const char *floor, *button, *runes;
  } cases[] = {{"0", 4, "Floor 1 gives", "Challenge", "A new rune slot"},
               {"1", 5, "Floor 2 gives", "Challenge", "A new rune\nA new rune slot"},
               {"2", 6, "Floor 3 gives", "Challenge", "A new rune\nA new rune slot"},
               {"5", 9, "Floor 6 gives", "Challenge", ""},
               {"6", 9, "Floor 6 gives", "Cleared", ""},
               {"2147483647", 9, "Floor 6 gives", "Cleared", ""}};
  // The rows are the floors up to the next one and three more: 0 cleared gives 1 + 3 = 4, and 5
  // cleared gives 6 + 3 = 9. Floor 6 is the last, so 6 cleared stays at 9. The largest int32 has
  // to be limited before 1 is added, or it would overflow.
  for (const auto& [cleared, rows, floor, button, runes] : cases) {
    SCOPED_TRACE(cleared);
    server(fmt("command.floor(player, 2, {0})", cleared));
    open(kTower);
    EXPECT_EQ(tower().GetDataList()->size(), rows);
    EXPECT_EQ(floorTitle(), floor);
    EXPECT_EQ(detail("Button_kaishitiaozhan/label"), button);
    EXPECT_EQ(detail("Container_tonguanjiangli1/Label_txtjianglishuoming"), runes);
  }
}

TEST_F(DungeonTower, GlidesOntoAWholeFloorAndSelectsTheOneUnderTheMark) {
  // With floor 3 cleared, floor 4 is the highest on offer. The floor under the mark is then 4
  // minus the top row.
  server("command.floor(player, 2, 3)");
  open(kTower);
  const float height = tower().List()->ItemSize().y;
  const struct {
    float released;
    int32_t topRow;
    const char* floor;
  } cases[] = {
      {0.65f, 1, "Floor 3 gives"}, {2.4f, 2, "Floor 2 gives"}, {0.1f, 0, "Floor 4 gives"}, {2.9f, 3, "Floor 1 gives"}};
  // The list settles on the nearest row: 0.65 goes on to 1, while 2.4 falls back to 2. The rounds
  // build on each other, as each starts with the floor that the last one selected.
  for (const auto& [released, topRow, floor] : cases) {
    const std::string before = floorTitle();
    tower().OnBeginDrag();
    tower().SetContentY(released * height);
    game.run(0.3);
    EXPECT_EQ(floorTitle(), before) << "the finger still holds it";
    tower().OnEndDrag();
    game.run(1);
    // Compared exactly, so the glide has to end on the row itself and not merely close to it.
    EXPECT_EQ(tower().Content()->rect()->at().y, float(topRow) * height);
    EXPECT_EQ(floorTitle(), floor);
  }
  tower().List()->Item(0)->Click();
  // There are 4 + 3 = 7 rows, so 5 is a row that exists but holds no floor, and 99 lies past the
  // end. Both must be ignored and leave floor 1 from the last round selected.
  tower().SetSelectedIndex(5);
  tower().SetSelectedIndex(99);
  EXPECT_EQ(floorTitle(), "Floor 1 gives") << "neither a tap, nor the base, nor a row past the end is a floor";
}

}  // namespace
