/*
 * Plays the pop-ups of the main screen through a practice client with its own scripted server. A
 * test sets the scene with server commands or by writing into the client's data, opens a panel or
 * waits for one, acts on it by taps or direct calls, and lets game time pass before it checks what
 * is shown. Requests that would change too much, or whose number matters, are caught by Replaced
 * objects, which count them or supply a fixed answer. The fixture holds the client and the helpers
 * that find panels and their parts. Since taps, server answers and timers need time to work, the
 * runs between the steps belong to what is tested.
 */
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "engine/templates/Template.h"
#include "engine/ui/gestures.h"
#include "events/BattleUIEvents.h"
#include "events/MainUIEvents.h"
#include "events/RPCEvents.h"
#include "features/boss/BossDataManager.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/MissionManager.h"
#include "features/forge/EquipManager.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionData.h"
#include "features/vocation/vocationPanels.h"
#include "items/BagManager.h"
#include "items/itemCreators.h"
#include "items/itemRules.h"
#include "journeys/onScreen.h"
#include "net/ServerProxy.h"
#include "PanelClient.h"
#include "Replaced.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/hud/popups/ChallengeBossView.h"
#include "ui/hud/popups/eventTips.h"
#include "ui/hud/popups/InspirePanel.h"
#include "ui/hud/popups/itemOffers.h"
#include "ui/hud/popups/ItemUseMultiPanel.h"
#include "ui/hud/popups/StrongerTipListView.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ItemGainNoticeManager.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/tips/SystemNoticeData.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace {
using namespace ModuleMainUI;

// Holds what the tests share. The fatal assertion in SetUp keeps a test body from running when the
// game could not be entered, so the helpers may count on a player in the world.
class Popups : public testing::Test {
 protected:
  void SetUp() override { ASSERT_TRUE(game.play("lib/enter")); }

  // Asks for the panel and then waits for it through opened(), so it only suits panels that are
  // meant to stay open. Where a panel should refuse its data, call ExtensionUtil::Show directly.
  template<class Panel = BasePanel> Panel& open(int32_t id, const Value& data = {}) {
    ExtensionUtil::Show(id, data);
    return opened<Panel>(id);
  }
  // Waits for a panel that something else has caused to open. The expectation isn't fatal: after a
  // timeout the failure names the id and the code still goes on to fetch the panel.
  template<class Panel = BasePanel> Panel& opened(int32_t id) {
    EXPECT_TRUE(game.until([=] { return isOpen(id); })) << id;
    return *Handle(cast<Panel>(PanelManager::Instance()->GetPanel(id)));
  }
  // The path starts below the view's own node, and the result is dereferenced, so the path has to
  // exist.
  static eng::Node& part(const eng::Component& view, const std::string& path) {
    return *Handle(view.node().find(path));
  }
  static std::string text(const eng::Component& view, const std::string& path) {
    return part(view, path).get<eng::Text>()->text();
  }
  // Goes through the engine's tap on the node's full path instead of calling a handler, then plays
  // a tenth of a second. Effects that wait for the server need a further run or until().
  void tap(const eng::Component& view, const std::string& path) {
    eng::tap(part(view, path).path());
    game.run(0.1);
  }
  // Adds one piece on the server. The short run lets the news reach the client, where it may also
  // bring up an offer, so the order of several gifts matters.
  void give(int32_t itemId) {
    game.server.run(fmt("give(player, {0}, 1)", itemId));
    game.run(0.3);
  }

  // Both conditions are needed: right after the command the old map still stands and nothing is
  // loading, and the new id alone doesn't tell that loading has ended.
  void travel(int32_t map) {
    game.server.run(fmt("player:enter({0}, 16, 8)", map));
    const GameSceneManager& scenes = *GameSceneManager::GetInstance();
    EXPECT_TRUE(game.until([&] { return scenes.curMapID() == map && !scenes.inLoading(); }));
    game.run(0.5);
  }

  // A view of the main panel, as the scripts would attach it.
  template<class V> V& attach(const std::string& lines) {
    // The given lines become the children of a template's root and are hung below the main panel,
    // which must therefore be open. The component is added last, when its parts already exist.
    return *eng::spawn(eng::Template::read("view", "node 1\n" + lines), &opened(PanelName::MainUIField).node())
                ->add<V>();
  }

  static constexpr int32_t kMeadow = 1, kCave = 2;
  PracticeClient game;
  const std::string offer = "Container_tips/Container_container";
};

TEST_F(Popups, OffersFollowEachOtherAndNeverSendAnOldCell) {
  give(551);
  BasePanel& panel = opened(PanelName::ItemUse);
  eng::Node& content = part(panel, offer);
  const Vec3 home = content.localPos();
  // This offer comes while the pouch is still on show. It brings its own place, to the right of a
  // picture on the main panel, and so moves the content away from home.
  const auto placed = make<ItemUseWrapper>();
  placed->itemInfo = ItemInfoCreator::CreateItemInfo(101, 1);
  placed->Rect = &part(opened(PanelName::MainUIField), "Container_main/Image_touxianggai");
  placed->Direction = TipsDirection::Right;
  open(PanelName::ItemUse, placed);
  const auto anchor = placed->Rect->rect()->worldCorners(), shown = content.rect()->worldCorners();
  // The left edge of the offer must meet the right edge of the picture. Corners 0 and 1 lie on one
  // side, so the sum of their heights is twice the middle, and comparing the sums compares the
  // middles.
  EXPECT_NEAR(shown[0].x, anchor[2].x, 1e-3);
  EXPECT_LE(shown[0].y + shown[1].y, anchor[0].y + anchor[1].y) << "lower than its middle, where the screen ends";
  // The times bracket five seconds for each offer: at 5.2 s the placed one has given way to the
  // pouch, at 9.7 s the pouch is still offered, and at 10.3 s the panel has closed.
  game.run(5.2);
  EXPECT_TRUE(contains(text(panel, offer + "/Label_txtzhuangbeimingzi"), "Pouch"));
  EXPECT_EQ(content.localPos(), home);
  game.run(4.5);
  EXPECT_TRUE(isOpen(PanelName::ItemUse));
  game.run(0.6);
  EXPECT_FALSE(isOpen(PanelName::ItemUse));
  // A bare number is no offer, so the panel must not stay open. open() would wait for it and fail.
  ExtensionUtil::Show(PanelName::ItemUse, 17);
  game.run(0.2);
  EXPECT_FALSE(isOpen(PanelName::ItemUse));

  give(1000013);
  BasePanel& wear = opened(PanelName::EquipWear);
  // The piece goes away on the server while it is still being offered. The count of calls is taken
  // only after that news has arrived, so that a change can only come from what follows; the click
  // must send nothing and just close the panel.
  game.server.run("spend(player, 1000013, 2)");
  game.run(0.3);
  const int before = game.calls;
  cast<EquipWearPanel>(&wear)->OnUseButtonClick();
  game.run(0.3);
  EXPECT_EQ(game.calls, before);
  EXPECT_FALSE(isOpen(PanelName::EquipWear));
}

TEST_F(Popups, TheSecondOfADoubleTapDoesNotTakeTheNextOffer) {
  constexpr int32_t kHelmet = 1000021, kSword = 1000014;
  const auto isWorn = [](int32_t id) { return BagDataManager::ofPlayer(BagType::EquipBag)->GetItemNum(id) > 0; };
  game.server.run("player.entity.level = 3");
  // Taking the helmet off and giving the sword leaves two pieces to offer one after the other.
  EquipManager::Instance()->RequestEquipPutOff(EquipType::helmet, kHelmet);
  give(kSword);
  opened(PanelName::EquipWear);
  game.run(0.5);
  // The place is worked out once, while the first offer stands. Later taps hit the same spot
  // whatever is shown there by then, as a finger would.
  const Vec2 place = onScreen::placeToTouch("Container_EquipWearPanel/" + offer + "/Button_shiyong").value();
  // Returns how many of the two pieces are worn, 0 to 2, after a tap and 0.2 s for the answer.
  const auto tapped = [&] {
    eng::tapAt(place.x, place.y);
    game.run(0.2);
    return isWorn(kHelmet) + isWorn(kSword);
  };
  EXPECT_EQ(tapped(), 1);
  EXPECT_EQ(tapped(), 1) << "he can't have read what is offered now";
  // A tap 0.2 s after the first was ignored. With this pause the next one comes 0.6 s after the
  // first, and by then the new offer accepts it.
  game.run(0.2);
  EXPECT_EQ(tapped(), 2);
}

TEST_F(Popups, AnOfferFollowsItsPieceWhenTheBagIsArranged) {
  constexpr int32_t kSword = 1000014;
  // Gives -1 when the sword is no longer in the bag, which at the end shows that the tap took the
  // right piece out of it.
  const auto cell = [] {
    const auto sword = BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfoByItemId(kSword);
    return sword ? sword->GridPosition() : -1;
  };
  game.server.run("player.entity.level = 3");
  give(551);
  give(kSword);
  const int32_t before = cell();
  BagManager::Instance()->RequestArrangeBag(BagType::ItemBag);
  game.run(0.5);
  // Makes sure that arranging did move the sword. If it kept its cell, an offer that remembers the
  // old one would pass as well.
  EXPECT_NE(cell(), before);
  tap(opened(PanelName::EquipWear), offer + "/Button_shiyong");
  game.run(0.5);
  EXPECT_EQ(cell(), -1) << "he wears it";
}

TEST_F(Popups, GiftsAreListedInOrderUntilUsedOrMuted) {
  give(552);
  give(553);
  ItemGainNoticeManager::Instance()->CheckUseNotice();
  BasePanel& panel = opened(PanelName::ItemUseMulti);
  opened(PanelName::ItemToolTips).ClosePanel();
  // A second check with the same gifts must not list them twice; the two rows asserted below
  // depend on it. Each check also brings up an item tip, which is closed before going on.
  ItemGainNoticeManager::Instance()->CheckUseNotice();
  opened(PanelName::ItemToolTips).ClosePanel();
  game.run(0.2);
  BagManager::Instance()->RequestArrangeBag(BagType::ItemBag);
  game.run(0.5);
  const auto rows = panel.node().below<ItemUseMultiItem>();
  ASSERT_EQ(rows.size(), 2u);
  for (const auto* row : rows) {
    // Looks up the cell that the row's record names and compares what lies there. A record that
    // had kept its cell from before the arranging would lead to another item or to none.
    const auto inCell = BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfo(row->record()->GridPosition());
    EXPECT_TRUE(inCell && inCell->Id() == row->record()->Id()) << "the row would use what lay there before";
  }
  // 553 stands first although it was given second, so the rows don't simply follow the order of
  // arrival. The steps below rely on this: row 1, which is muted, is 552, and 553 is used.
  EXPECT_EQ(rows[0]->record()->Id(), 553);
  tap(*rows[1], "Container_wupin");
  opened(PanelName::ItemToolTips).ClosePanel();
  EXPECT_TRUE(rows[1]->IsSelected());
  tap(*rows[1], "Container_buzaitishi/Toggle_pingbi");
  BagManager::Instance()->RequestUseItem(0, 553, 1, 0);
  EXPECT_TRUE(game.until([] { return !isOpen(PanelName::ItemUseMulti); }, 3)) << "one is used up, the other muted";
}

TEST_F(Popups, ASecondTapBuysNoPotionAfterHisLast) {
  constexpr int32_t kPotion = 554;
  // Makes the potion something that can be bought and fills the purse with 1000 diamonds. Without
  // both, the second tap could buy nothing anyway and the test would prove nothing.
  game.server.run(R"(command.update(player, "item_common", 554, { is_exchange = 1 })
                     command.update(player, "market_data", 3, { item_id = 554 })
                     give(player, 2, 1000))");
  give(kPotion);
  ServerProxy::Instance()->pauseHandleData = true;  // a slow line
  // The panel is opened anew for each tap. As the handling of data is paused, the answer to the
  // first use has not been dealt with when the second tap comes, so the client must remember by
  // itself that the last potion is spent.
  for (int i = 0; i < 2; i++) {
    const auto& panel = open(PanelName::Efficiency);
    game.run(0.5);
    tap(panel, "Container_xiaolvtips/ScrollView_liebiao/mask/content/item_0/Button_shiyong");
  }
  ServerProxy::Instance()->pauseHandleData = false;
  game.run(0.5);
  EXPECT_EQ(itemRules::heldByPlayer(kPotion), 0);
  EXPECT_EQ(PlayerAvatar::Player()->money_diamond(), 1000);
}

TEST_F(Popups, FightModesStandInTheOrderOfTheMap) {
  // Fixes the modes that the map allows, and their order, whatever the tables say.
  const Replaced allowed(typeOf<GameData::inst_type_operate_helper>(), "GetFightMode", Replaced::Answer{[](auto) {
                           return std::vector{3, 9, 1};
                         }});
  BasePanel& panel = open(PanelName::ChangeFightMode);
  auto row = [&](const std::string& name) -> eng::Node& { return part(panel, "Container_qiehuanmoshi/" + name); };
  // Three modes make two steps of 87, so the first row stands 174 above the last. A mode that
  // isn't allowed is switched off and takes no room: the background is 174 + 120 = 294 high.
  EXPECT_FLOAT_EQ(row("Container_quanti").localPos().y - row("Container_heping").localPos().y, 2 * 87);
  EXPECT_FALSE(row("Container_qiangzhi").activeSelf());
  EXPECT_FLOAT_EQ(row("ScaleImage_sharedtanchuangbg").rect()->height(), 2 * 87 + 120);
  int requests = 0;
  const Replaced counted(typeOf<MissionManager>(), "MissionChangeFightMode", [&](auto) { requests++; });
  game.run(0.2);
  tap(panel, "Container_qiehuanmoshi/Container_heping");
  EXPECT_EQ(requests, 0);
  EXPECT_FALSE(isOpen(PanelName::ChangeFightMode));
}

TEST_F(Popups, EachMapHasItsButtonForThePeacefulMode) {
  // The answer is worked out at each call from the current map, so one replacement serves both
  // maps. Going to the cave first and then to the meadow also shows that the buttons change back.
  const Replaced camp(typeOf<GameSceneManager>(), "IsInCrossServerCamp",
                      Replaced::Answer{[](auto) { return GameSceneManager::GetInstance()->curMapID() == kCave; }});
  const auto& hud = opened(PanelName::MainUIField);
  for (const int32_t map : {kCave, kMeadow}) {
    travel(map);
    EXPECT_EQ(part(hud, "Container_main/Button_zhenying").activeInTree(), map == kCave);
    EXPECT_EQ(part(hud, "Container_main/Button_heping").activeInTree(), map == kMeadow);
  }
}

TEST_F(Popups, TheQuestionWhetherToLeaveEndsOutside) {
  int quits = 0;
  // Only counts, so the player stays in the cave after saying yes. The single quit expected at the
  // end covers all three rounds: neither closing the question by travel nor replacing its text may
  // count as a yes.
  const Replaced counted(typeOf<MissionManager>(), "RequestQuitMission", [&](auto) { quits++; });
  const auto askInCave = [&]() -> BasePanel& {
    travel(kCave);
    tap(opened(PanelName::MainUIField), "Button_tuichu");
    return opened(PanelName::MessageBox);
  };
  askInCave();
  travel(kMeadow);
  EXPECT_FALSE(isOpen(PanelName::MessageBox));

  askInCave();
  // Puts another text into the box that held the question. Leaving the cave may close only its own
  // question, so this one stays and has to be closed by hand before the next round.
  tell({.text = std::string("The market closes.")});
  travel(kMeadow);
  EXPECT_TRUE(isOpen(PanelName::MessageBox)) << "it tells something else now";
  MessageBox::CloseMessageBox();

  tap(askInCave(), "Container_middleCenter/Button_queding");
  EXPECT_EQ(quits, 1);
}

TEST_F(Popups, WhoIsLeavingAnInstanceIsNotAskedAgain) {
  // Swallows the request to leave, so the player has agreed but is still inside, as on a slow
  // line. The server then moves him with travel(), and the change of map must end the state in
  // which the button is ignored.
  const Replaced slowLine(typeOf<MissionManager>(), "RpcCallMission", [](auto) {});
  travel(kCave);
  const auto& hud = opened(PanelName::MainUIField);
  tap(hud, "Button_tuichu");
  tap(opened(PanelName::MessageBox), "Container_middleCenter/Button_queding");
  tap(hud, "Button_tuichu");
  game.run(0.5);
  EXPECT_FALSE(isOpen(PanelName::MessageBox)) << "it would stay open outside";
  travel(kMeadow);
  travel(kCave);
  tap(hud, "Button_tuichu");
  EXPECT_TRUE(game.until([] { return isOpen(PanelName::MessageBox); })) << "he has come back";
}

TEST_F(Popups, AnInspireIsBoughtOnlyWithinLimitAndPurse) {
  auto& panel = open<InspirePanel>(PanelName::Inspire);
  KToggleGroup& choices = *part(panel, "Container_guwutips/ToggleGroup_togglelist").get<KToggleGroup>();
  // Tips and payments share one variable because a click should lead to just one of them. It isn't
  // reset between cases, but no two cases expect the same number, so a click without any result
  // still fails.
  int32_t outcome = 0;  // the tip, or the way of paying
  auto note = [&](auto arguments) { outcome = arguments[1].template to<int32_t>(); };
  const Replaced tips(typeOf<SystemInfoManager>(), "Show", note),
      requests(typeOf<MissionManager>(), "MissionBuyInspire", note);
  // An inspire costs 50 gold or 5 bound diamonds, and each way may be used five times. So 50 gold
  // pays with outcome 1 while 49 gives tip 32005, and 5 diamonds pay with outcome 2 while 4 give
  // 32006. The last three cases have money enough but have reached a limit: gold, diamonds, or
  // both.
  const struct {
    uint32_t forGold, forDiamonds;
    int32_t choiceAfterAnswer, choice, gold, boundDiamonds, outcome;
  } cases[]{{0, 0, 0, 0, 50, 0, 1},     {0, 0, 0, 0, 49, 9, 32005}, {0, 0, 0, 1, 0, 5, 2},
            {0, 0, 0, 1, 99, 4, 32006}, {5, 0, 1, 0, 99, 9, 33215}, {0, 5, 0, 1, 99, 9, 33216},
            {5, 5, 0, 1, 99, 9, 33217}};
  // Leaves only bound diamonds to pay with, so that the amounts in the table decide.
  PlayerAvatar::Player()->money_diamond(0);
  for (const auto& one : cases) {
    const auto counts = make<PbInspireInfosResp>();
    counts->gold_times = one.forGold;
    counts->diamond_times = one.forDiamonds;
    // Starts from gold each time, so that choiceAfterAnswer shows whether the answer itself moved
    // the choice. Only the case with gold used up and diamonds left expects it to.
    choices.SelectIndex(0);
    ofPlayer<CopyData>()->pbInspireInfosResp(counts);
    EXPECT_EQ(choices.SelectIndex(), one.choiceAfterAnswer) << one.outcome;
    PlayerAvatar::Player()->money_gold = one.gold;
    PlayerAvatar::Player()->money_bind_diamond = one.boundDiamonds;
    panel.OnSelectedChanged(nullptr, one.choice);
    panel.OnSureBtnClick();
    EXPECT_EQ(outcome, one.outcome);
  }
}

TEST_F(Popups, ATapForGoldPaysNoDiamonds) {
  std::string payments, tips;
  const auto bought = make<PbInspireInfosResp>();
  const auto useUp = [&](uint32_t forGold, uint32_t forDiamonds) {
    bought->gold_times = forGold;
    bought->diamond_times = forDiamonds;
    ofPlayer<CopyData>()->pbInspireInfosResp(bought);
  };
  // Notes the way of paying and answers at once that gold is used up, which moves the choice to
  // diamonds under the player's finger.
  const Replaced requests(typeOf<MissionManager>(), "MissionBuyInspire", [&](auto arguments) {
    payments += toText(arguments[1].template to<int32_t>());
    useUp(5, 0);
  });
  const Replaced told(typeOf<SystemInfoManager>(), "Show",
                      [&](auto arguments) { tips += toText(arguments[1].template to<int32_t>()) + ";"; });
  // Returns all payments so far, one digit for each, so a refused tap leaves the string as it was.
  // The parameter hides the fixture's part() inside this lambda.
  const auto paidAfterTap = [&](const std::string& part) {
    const Vec2 place = onScreen::placeToTouch("Container_guwutips/" + part).value();
    eng::tapAt(place.x, place.y);
    game.run(0.6);
    return payments;
  };
  const char *buy = "Button_queren", *gold = "ToggleGroup_togglelist/Toggle_gold/image";
  PlayerAvatar::Player()->money_gold = PlayerAvatar::Player()->money_bind_diamond = 100;
  open(PanelName::Inspire);
  game.run(0.5);
  // The first tap pays gold and the choice jumps to diamonds. The taps follow 0.6 s apart: those
  // 0.6, 1.2 and 1.8 s later are refused with tip 33215, and the one after 2.4 s pays diamonds,
  // giving "12".
  for (const char* paid : {"1", "1", "1", "1", "12"}) EXPECT_EQ(paidAfterTap(buy), paid);
  EXPECT_EQ(tips, "33215;33215;33215;");

  // The same the other way round: with diamonds used up the choice falls back to gold, and a tap
  // right after it is refused with 33216. Once the player taps gold himself, the next tap pays
  // without a wait.
  useUp(0, 5);
  EXPECT_EQ(paidAfterTap(buy), "12");
  EXPECT_TRUE(tips.ends_with(";33216;")) << tips;
  paidAfterTap(gold);
  EXPECT_EQ(paidAfterTap(buy), "121") << "he has chosen it himself";

  // Brings about the jump to gold again, but now the panel is closed and reopened. What is shown
  // on opening counts as seen, so the first tap pays.
  useUp(0, 5);
  ExtensionUtil::Close(PanelName::Inspire);
  game.run(0.3);
  open(PanelName::Inspire);
  game.run(0.5);
  EXPECT_EQ(paidAfterTap(buy), "1211") << "he has opened it anew";
}

TEST_F(Popups, TheNextCharacterInspiresHimselfOnlyByHisOwnChoice) {
  const std::string tick = "Container_guwutips/Toggle_xiacijinrufuben";
  // Closes the panel first, so that the tick is read as a fresh opening sets it and not as it was
  // left.
  const auto isAutomatic = [&] {
    ExtensionUtil::Close(PanelName::Inspire);
    game.run(0.3);
    return part(open(PanelName::Inspire), tick).get<KToggle>()->on();
  };
  ofPlayer<CopyData>()->is_auto_inspire(1);
  EXPECT_TRUE(isAutomatic());
  // Stands for a change of character. With -1 the server hasn't told the new one's setting, and
  // the 1 of the character before must not show through.
  LocalCacheHelper::_dbId++;
  ofPlayer<CopyData>()->is_auto_inspire(-1);  // not told yet
  EXPECT_FALSE(isAutomatic());

  int refusals = 0;
  // Refuses within the request itself. The tick has to go back to off, and putting it back must
  // not count as another tap: one refusal is expected, not two.
  const Replaced refuses(typeOf<MissionManager>(), "RequestAutoInspire", [&](auto) {
    refusals++;
    EventDispatcher::TriggerEvent(RPCEvents::Refused);
  });
  BasePanel& panel = opened(PanelName::Inspire);
  tap(panel, tick);
  EXPECT_EQ(refusals, 1);
  EXPECT_FALSE(part(panel, tick).get<KToggle>()->on());
}

TEST_F(Popups, TheBossBlockLeadsOnWhenTheKillsAreEnough) {
  auto& block = *part(opened(PanelName::MainUIField), "Container_tiaozhanboss").get<ChallengeBossView>();
  int departures = 0;
  // Stands in for setting out to the boss, so the player stays on the map and the kills can go on
  // being counted.
  const Replaced counted(typeOf<BossDataManager>(), "CheckCanGoBoss", [&](auto) { departures++; });
  auto slay = [](int32_t count) { ofPlayer<CopyData>()->kill_num(count); };
  block.Visible(true);
  EXPECT_FALSE(block.Visible()) << "his level is too low";
  game.server.run("player.entity.level = 3");
  game.run(0.3);
  block.Visible(true);
  EXPECT_FALSE(part(block, "Button_zidongtiaozhan").activeSelf());
  slay(4);
  // Five kills are needed, so four fill 4 / 5 = 0.8 of the bar. As that isn't enough, the click on
  // the challenge opens the card instead.
  EXPECT_FLOAT_EQ(part(block, "ProgressBar_bossjindu").get<KProgressBar>()->Value(), 0.8f);
  block.OnClickChallengeBtn();
  BasePanel& card = opened(PanelName::ChallengeBossTip);
  block.OnClickAutoBtn();
  EXPECT_EQ(departures, 1);
  slay(5);
  EXPECT_EQ(departures, 1);
  slay(6);
  EXPECT_EQ(departures, 2);
  ofPlayer<BossDataManager>()->LastChallenBossResult(false);
  slay(7);
  EXPECT_EQ(departures, 2) << "a defeat has ended the automatic challenges";
  ofPlayer<BossDataManager>()->IsOpenAutoBtn = true;
  // After the defeat, refreshing the button must take back a flag that was set from elsewhere.
  block.RefreshAutoBtn();
  EXPECT_FALSE(ofPlayer<BossDataManager>()->IsOpenAutoBtn);
  // Set once more for the end of the test: with automatic challenges on and kills enough, only the
  // lack of a further boss can keep RefreshInfo from setting out.
  ofPlayer<BossDataManager>()->IsOpenAutoBtn = true;
  // Seven kills were reported, but the card shows no more than the five needed.
  EXPECT_EQ(text(card, "Container_zhaohuanbosstips/Container_zhaohuanbosstips/Label_txttuijianzhanli"),
            "Monsters slain: 5/5");
  game.server.run("player.entity.main_boss_challege_id = 1");
  game.run(0.3);
  EXPECT_FALSE(block.Visible()) << "there is no further boss";
  block.RefreshInfo();
  EXPECT_EQ(departures, 2);
}

TEST_F(Popups, WhoChallengesABossByHisKillsEntersItsDenOnce) {
  game.server.run("entries = 0 function on.entered() entries = entries + 1 end player.entity.level = 3");
  game.run(0.3);
  part(opened(PanelName::MainUIField), "Container_tiaozhanboss").get<ChallengeBossView>()->Visible(true);
  ofPlayer<BossDataManager>()->IsOpenAutoBtn = true;
  // Three reports arrive without any time between them, each with kills enough to set out. The
  // script counts the entries on the server, and the extra second after the arrival gives a second
  // entry time to show up.
  for (const int32_t kills : {6, 7, 8}) ofPlayer<CopyData>()->kill_num(kills);
  EXPECT_TRUE(game.until([] { return GameSceneManager::GetInstance()->curMapID() == 3; }));
  game.run(1);
  EXPECT_EQ(game.server.run("return tostring(entries)"), "1");
}

TEST_F(Popups, FingersPointAtTheButtonsOfTheGuide) {
  // The first request only loads the finger.
  const auto point = [&](const auto& event, bool isShown) {
    for (int i = 0; i < 2; i++) {
      EventDispatcher::TriggerEvent(event, isShown);
      game.run(0.3);
    }
  };
  // Counts only fingers that can be seen. Compared with a bool, the count must be exactly 1 or 0,
  // so a second finger from the repeated request would fail too.
  const auto fingersOn = [](eng::Node& button) {
    int count = 0;
    for (int i = 0; i < button.childCount(); i++)
      count += contains(button.child(i)->name, "shouzhi") && button.child(i)->activeInTree();
    return count;
  };
  game.server.run("player.entity.level = 3");
  give(1000013);
  eng::Node& wear = part(opened(PanelName::EquipWear), offer + "/Button_shiyong");
  auto& block = *part(opened(PanelName::MainUIField), "Container_tiaozhanboss").get<ChallengeBossView>();
  block.Visible(true);
  eng::Node& challenge = part(block, "Button_bosstiaozhan");
  // Showing again after hiding makes sure that the finger comes back and that no further one is
  // added.
  for (const bool isShown : {true, false, true}) {
    point(MainUIEvents::SHOW_EQUIP_WEAR_GUIDE, isShown);
    point(MainUIEvents::SHOW_CHALLENGE_BOSS_GUIDE, isShown);
    EXPECT_EQ(fingersOn(wear), isShown);
    EXPECT_EQ(fingersOn(challenge), isShown);
  }
  // The node of the button is kept from the first opening, so a finger left on it would be found
  // here.
  ExtensionUtil::Close(PanelName::EquipWear);
  EquipWearNoticeManager::Instance()->TryShowNextNotice();
  EXPECT_EQ(fingersOn(wear), 0) << "the next opening begins anew";
  Global::isDevado = true;
  point(MainUIEvents::SHOW_EQUIP_WEAR_GUIDE, true);
  EXPECT_EQ(fingersOn(wear), 0);
}

TEST_F(Popups, AWholeStackIsUsedAndAnInstanceLeftWithoutMoreQuestions) {
  give(551);
  give(551);
  const auto bag = BagDataManager::ofPlayer(BagType::ItemBag);
  const auto pouches = bag->GetItemInfoListBySecector([](Ref<BaseItemInfo> stack) { return stack->Id() == 551; });
  // One call with one stack must empty the bag of 551, which was given twice.
  opened<ItemUsePanel>(PanelName::ItemUse).UseItem((*pouches)[0]);
  EXPECT_TRUE(game.until([&] { return bag->GetItemNum(551) == 0; }, 2));

  int quits = 0;
  const Replaced counted(typeOf<MissionManager>(), "RequestQuitMission", [&](auto) { quits++; });
  open(PanelName::Bag);
  // Agreeing must ask to leave at once and close the open bag along with the panel itself.
  open<ReplaceVocationTipsPanel>(PanelName::ReplaceVocationTips, std::vector{1, 1}).OnSure();
  EXPECT_EQ(quits, 1);
  EXPECT_FALSE(isOpen(PanelName::Bag) || isOpen(PanelName::ReplaceVocationTips));
}

TEST_F(Popups, NoticesShowForTheirTime) {
  const auto& battle = opened(PanelName::BattleElement);
  const std::string middle = "Container_battleElement/Container_notice/Container_middleCenter/";
  for (const auto& [type, label] :
       {std::pair(0, "Container_boss/Label_txtTip"), {8, "Container_jishaxinxi/Label_txtjishaxinxi"}}) {
    const auto notice = make<SystemNoticeDisplayData>();
    notice->type = type;
    notice->content = 55316;
    // Fills the places of text 55316 in order, which gives "Robin has slain 3!".
    notice->objArr = make<List<Value>>(std::vector<Value>{"Robin", 3});
    // In milliseconds: the label is still active after 0.5 s and gone after 1.2 s.
    notice->time = 1000;
    // The event is typed by Ref<SystemNoticeData>, so it is named with that type although the
    // notice is a SystemNoticeDisplayData.
    EventDispatcher::TriggerEvent(TessikEngine::Events::Event<Ref<SystemNoticeData>>(BattleUIEvents::SHOW_INFOMATION),
                                  notice);
    game.run(0.5);
    EXPECT_TRUE(part(battle, middle + label).get<eng::Text>()->active());
    EXPECT_EQ(text(battle, middle + label), "Robin has slain 3!");
    game.run(0.7);
    EXPECT_FALSE(part(battle, middle + label).get<eng::Text>()->active());
  }
}

TEST_F(Popups, TheClockOfAnActivityEndsWithItsCharacter) {
  auto& clock = attach<LimitTipsView>("Container_limit 80x100\n  Container_icon 80x80\n  Label_txtshijian 80x20\n");
  const auto activity = make<PbDailyLimitInfo>();
  activity->daily_id = 1;
  int ticks = 0;
  // Takes the place of the countdown step, so each call is only counted. The first check proves
  // that the timer runs at all; otherwise the silence after the change of character would mean
  // nothing.
  const Replaced counted(typeOf<LimitTipsView>(), "OnLeftTimeCountDown", [&](auto) { ticks++; });
  clock.SetData(activity);
  game.run(2);
  EXPECT_GT(ticks, 0);
  game.server.run("command.change(player, 'Second')");
  game.run(1);
  // Reset only after a second, so that ticks from before the change took effect don't count.
  ticks = 0;
  game.run(2);
  EXPECT_EQ(ticks, 0);
}

TEST_F(Popups, TheViewsOfTheScriptsDoWhatTheyAreTold) {
  auto& banner = attach<RandomEventTips>(
      "Container_event 400x60 @160,-300\n  ScaleImage_jishatishibg 200x60 @100,0\n  Container_tanhao 40x40 @110,0\n"
      "  Label_txtjisharenshu 400x60 \"News\" al=4\n");
  const float before = part(banner, "Label_txtjisharenshu").get<eng::Text>()->naturalWidth();
  // The template says -300, but the view has moved itself to its starting height when added. After
  // OnShow it sinks below -250 and is hidden about three seconds later.
  EXPECT_FLOAT_EQ(banner.node().rect()->at().y, -110);
  banner.Visible(true);
  banner.OnShow(55317, "Robin");
  const float width = part(banner, "Label_txtjisharenshu").get<eng::Text>()->naturalWidth();
  // The mark moves left by half of what the text gains in width: a text wider by 40 would put it
  // at 110 - 20 = 90.
  EXPECT_FLOAT_EQ(part(banner, "Container_tanhao").localPos().x, 110 - (width - before) / 2);
  game.run(2.5);
  EXPECT_LT(banner.node().rect()->at().y, -250);
  game.run(0.7);
  EXPECT_FALSE(banner.Visible());

  auto& clock = attach<LimitTipsView>("Container_limit 80x100\n  Container_icon 80x80\n  Label_txtshijian 80x20\n");
  const auto activity = make<PbDailyLimitInfo>();
  activity->daily_id = 1;
  // Whole hours are left out of the text: 3930 s is one hour and 330 s, shown as 05:30. Only the
  // minutes are compared, as the seconds run on meanwhile. An end already past gives 00:00 and
  // hides the clock.
  for (const auto& [seconds, shown] : {std::pair(3930, "05:"), {50, "00:"}, {-5, "00:00"}}) {
    const int64_t end = Global::serverTimeStampSecond() + seconds;
    const Replaced ending(typeOf<GameData::daily_helper>(), "GetEndTimeStamp",
                          Replaced::Answer{[=](auto) { return end; }});
    clock.SetData(activity);
    game.run(0.1);
    EXPECT_TRUE(text(clock, "Label_txtshijian").starts_with(shown)) << text(clock, "Label_txtshijian");
    EXPECT_EQ(clock.Visible(), seconds > 0);
  }
  {
    int32_t function = 0;
    const int64_t end = Global::serverTimeStampSecond() + 600;
    const Replaced ending(typeOf<GameData::daily_helper>(), "GetEndTimeStamp",
                          Replaced::Answer{[=](auto) { return end; }}),
        opens(typeOf<GameData::function_helper>(), "Navigate",
              [&](auto arguments) { function = arguments[0].template to<Ref<GameData::function>>()->id(); });
    // The last case above has hidden the clock, so it is shown again before the click, which must
    // lead to function 900 for this activity.
    clock.Visible(true);
    clock.SetData(activity);
    game.run(0.1);
    clock.OnClickDummyBtn();
    EXPECT_EQ(function, 900);
  }

  FunctionData& dots = *ofPlayer<FunctionData>();
  // Function 154 has a dot only at sub-index 2, which must not put it on the list. The one row
  // left comes from 2702, and tapping it opens the depot and hides the list.
  dots.UpdateFunctionSubIndexNotice(154, 1, false);
  dots.UpdateFunctionSubIndexNotice(154, 2, true);
  dots.UpdateFunctionNotice(2702, true);
  auto& advice = attach<StrongerTipListView>(
      "Container_advice 200x300 @200,-400\n  ScrollView_bianqiangtishi 200x300\n    mask fill c=ffffffff\n      "
      "content 200x300\n"
      "        item 200x60 off\n          Button_bianqiangtishi fill\n            label fill\n");
  game.run(0.2);
  const auto buttons = advice.node().below<StrongerTipListItem>();
  ASSERT_EQ(buttons.size(), 1u) << "the dot of the skills is on another tab";
  tap(*buttons[0], "Button_bianqiangtishi");
  opened(PanelName::Depot);
  EXPECT_FALSE(advice.Visible());
}

}  // namespace
