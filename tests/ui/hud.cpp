/*
 * Drives a practice client through game time and reads the HUD back from its nodes: texts, fill
 * amounts, active flags and positions. Most input is given as events, synchronised attributes or
 * Lua run on the practice server, and a wait follows where the display needs frames. The free
 * check functions share one client and run in a fixed order, so they let their numbers and notices
 * run out before the next. The tests of the HudInPlay fixture enter the world anew for each case
 * and cover news buttons, chat, bars, changes of character, idling and extreme values.
 */
#include <sanitizer/allocator_interface.h>

#include "actor/ACTActor.h"
#include "combat/drops/EntityDropItem.h"
#include "combat/movement/inputStates.h"
#include "combat/skills/CombatSystemTools.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "engine/Camera.h"
#include "engine/Input.h"
#include "engine/system/Console.h"
#include "engine/time.h"
#include "events/BattleUIEvents.h"
#include "events/ChatEvents.h"
#include "events/MainUIEvents.h"
#include "events/SceneEvents.h"
#include "features/chat/ChatMainUIItem.h"
#include "features/dungeon/CopyData.h"
#include "features/escort/ConvoyDataManager.h"
#include "features/guild/RedEnvelopeData.h"
#include "features/marriage/MarryData.h"
#include "features/social/MailDataManager.h"
#include "features/social/TeamData.h"
#include "login/GameStateManager.h"
#include "login/PlayerAccount.h"
#include "net/TessikWorld.h"
#include "PracticeClient.h"
#include "Replaced.h"
#include "script/lua/Lua.h"
#include "tests/shared/HudFrame.h"
#include "ui/hud/bars/CreatureHud.h"
#include "ui/hud/bars/HeroHp.h"
#include "ui/hud/bars/targetPanels.h"
#include "ui/hud/battle/MainBattleUIPanel.h"
#include "ui/hud/main/MainUIPanel.h"
#include "ui/hud/notices/SystemNoticeDisplayer.h"
#include "ui/hud/numbers/DamageManager.h"
#include "ui/hud/numbers/glyphs.h"
#include "ui/hud/numbers/HPPanel.h"
#include "ui/hud/numbers/PerformaceManager.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/panels/UILayerManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

namespace {

// Glyphs stand for digits in the font of the look: a critical 1205 becomes "2316" behind its word
// "+", and a healed 35 becomes "US" behind ".". The sign of the change is dropped. A zero leaves
// the word alone, or nothing if the look has none, and an unknown type such as 77 gives an empty
// line of width 0.
TEST(Hud, AHitIsWrittenAsItsWordAndItsDigits) {
  const struct {
    int64_t change;
    int32_t type;
    std::string text;
    float width;
  } cases[]{{-1205, AttackTypeNew::ATTACK_CRITICAL, "+2316", 182},
            {0, AttackTypeNew::ATTACK_MISS, "&", 141},
            {0, AttackTypeNew::ATTACK_NORMAL, "", 0},
            {-10, AttackTypeNew::ATTACK_NORMAL, "uv", 42},
            {35, AttackTypeNew::ADD_HP, ".US", 83},
            {-9, AttackTypeNew::ATTACK_SMASH_CRITICAL, "-E", 140},
            {-5, 77, "", 0}};
  for (const auto& hit : cases) {
    const hud::GlyphLine line = hud::lineOfHit(hit.change, hud::lookOfHit(hit.type));
    EXPECT_EQ(line.text, hit.text);
    EXPECT_EQ(line.width, hit.width);
  }
  // The magnitude of INT64_MIN doesn't fit into int64_t, so simply negating it would overflow. It
  // is 9223372036854775808, which has 19 digits, and a normal hit adds no word.
  EXPECT_EQ(hud::lineOfHit(INT64_MIN, hud::lookOfHit(AttackTypeNew::ATTACK_NORMAL)).text.size(), 19u);
}

// The panel must have been created already, since its node is taken without asking. The path
// starts at that node.
eng::Node& nodeOfHud(int32_t panel, const std::string& path) {
  return *Handle(PanelManager::Instance()->GetPanel(panel)->node().find(path));
}
template<class Part> Part& partOfHud(int32_t panel, const std::string& path) {
  return *Handle(nodeOfHud(panel, path).get<Part>());
}
// The event's type follows from the deduced argument types, so a plain 5 fires an Event<int>;
// another width needs a cast at the call.
template<class... A> void fireForHud(const char* event, A... arguments) {
  EventDispatcher::TriggerEvent(TessikEngine::Events::Event<A...>(event), arguments...);
}

// After 1.2 s of 5 s, 3.8 s are left and are rounded up to "4". The second cool-down then replaces
// the first but is drawn on its scale: 0.1 s later 1.9 s are left, and 1.9 / 5 = 0.38. After two
// more seconds it has run out, and both the text and the mask must be gone.
void checkCoolDown(PracticeClient& game) {
  auto& mask = partOfHud<eng::Image>(PanelName::MainUIField,
                                     "Container_jineng/Container_jinengda1/Container_cd/Image_CDzhezhao");
  auto& seconds = *mask.node().parent()->find("Label_txtcdshijian")->get<eng::Text>();
  EventDispatcher::TriggerEvent(BattleUIEvents::SKILL_COOL_DOWN, 2, 5000.f);
  game.run(1.2);
  EXPECT_EQ(seconds.text(), "4");
  EventDispatcher::TriggerEvent(BattleUIEvents::SKILL_COOL_DOWN, 2, 2000.f);
  game.run(0.1);
  EXPECT_NEAR(mask.amount(), 0.38, 0.02) << "the longer one stays the whole circle";
  game.run(2);
  EXPECT_EQ(seconds.text(), "");
  EXPECT_EQ(mask.amount(), 0);
}

// Expects an empty list of numbers at the start, as it looks at the first entry. A number behind
// the camera must not start its animation, since a projected point behind the camera could still
// land on the screen.
void checkFloodOfNumbers(PracticeClient& game) {
  DamageManager& numbers = *DamageManager::Instance();
  const eng::Node& camera = eng::mainCamera()->node();
  numbers.CreateDamageNumber(camera.pos() - camera.forward() * 30, 5, AttackTypeNew::ADD_HP, true);
  EXPECT_FALSE(numbers._damageList.at(0)->startAni) << "it is behind the camera";
  // The second flood comes after the first has drained. The count of number nodes below the panel
  // must not pass maxCount even then, so the nodes of the first round have to be used again.
  for (int round = 0; round < 2; round++) {
    for (int i = 0; i < 500; i++)
      PerformaceManager::Instance()->CreateDamageNumber(PlayerAvatar::Player()->GetPosition(), -i,
                                                        AttackTypeNew::ATTACK_SELF_NORMAL, true);
    game.run(0.4);
    EXPECT_GT(numbers._damageList.size(), 9u);
    EXPECT_TRUE(game.until([&] { return numbers._damageList.empty(); }, 3));
  }
  const auto made = PanelManager::Instance()->GetPanel(PanelName::HPPanel)->node().below<ModuleMainUI::DamageGridNew>();
  EXPECT_LE(std::ssize(made), numbers.maxCount);
}

// All three have a change of 0. Missing and absorbing are told by a word, while a normal blow
// would be an empty line and so must not take a place in the list.
void checkBlowsWithoutDamage(PracticeClient& game) {
  DamageManager& numbers = *DamageManager::Instance();
  for (int32_t kind :
       {AttackTypeNew::ATTACK_MISS, AttackTypeNew::ATTACK_SELF_DAMAGE_ABSORB, AttackTypeNew::ATTACK_NORMAL})
    PerformaceManager::Instance()->CreateDamageNumber(PlayerAvatar::Player()->GetPosition(), 0, kind, true);
  game.run(0.1);
  EXPECT_EQ(numbers._damageList.size(), 2u) << "those that have a word";
  EXPECT_TRUE(game.until([&] { return numbers._damageList.empty(); }, 3));
}

// Scripts may replace both lookups from a hit to its look. With the healing look, a normal hit of
// -35 reads ".US", exactly as a healing of 35 does. Calling replace without a function takes the
// replacement back, which matters because the following checks use the same client.
void checkScriptedLookOfHits(PracticeClient& game) {
  script::lua().run(R"(local N, W = client.ArtNumberTypeNew, client.ArtWordNew
                       replace("DamageManager.HitType2ArtNumberType", function() return N.HEAL end)
                       replace("DamageManager.HitType2ArtWordType", function() return W.HEAL end))",
                    "looks");
  DamageManager& numbers = *DamageManager::Instance();
  numbers.CreateDamageNumber(PlayerAvatar::Player()->GetPosition(), -35, AttackTypeNew::ATTACK_NORMAL, true);
  EXPECT_EQ(numbers._damageList.back()->node().below<eng::Text>().at(0)->text(), ".US");
  script::lua().run(R"(replace("DamageManager.HitType2ArtNumberType") replace("DamageManager.HitType2ArtWordType"))",
                    "looks");
  EXPECT_TRUE(game.until([&] { return numbers._damageList.empty(); }, 3));
}

// The two values are the experience before and after. A start from 0 and a loss raise no line.
// From 1 to 1235 is a gain of 1234, written as "WVUT" behind its two leading glyphs.
void checkGainsOfExperience(PracticeClient& game) {
  auto rising = [] {
    auto lines = PanelManager::Instance()->GetPanel(PanelName::HPPanel)->node().below<ModuleMainUI::ExpMove>();
    // Lines that are at rest stay below the panel, so they are told from rising ones by their
    // phase.
    std::erase_if(lines, [](auto* line) { return line->move_phase != ModuleMainUI::MOVE_PHASE::MOVING; });
    return lines;
  };
  EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_EXP, uint64_t(0), uint64_t(800));
  EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_EXP, uint64_t(800), uint64_t(700));
  game.run(0.1);
  EXPECT_TRUE(rising().empty());
  // A hundred gains at once must rise one after the other: one line after 0.1 s, two after another
  // 0.5 s. That the last is gone within 10 s holds just because most of the hundred are dropped.
  for (int i = 0; i < 100; i++) EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_EXP, uint64_t(1), uint64_t(1235));
  game.run(0.1);
  ASSERT_EQ(rising().size(), 1u);
  EXPECT_TRUE(rising()[0]->node().get<eng::Text>()->text().starts_with(".$WVUT"));
  game.run(0.5);
  EXPECT_EQ(rising().size(), 2u);
  EXPECT_TRUE(game.until([&] { return rising().empty(); }, 10)) << "only 21 may wait";
}

// With 1000 health in 10 layers each layer holds 100. At 950 the tenth is half full; at 899 nine
// are left and the ninth is at 0.99. The map must have a monster, as the first one found plays the
// boss.
void checkLayersOfBoss(PracticeClient& game) {
  const Ref<EntityCreature> wolf = cast<EntityCreature>(TessikWorld::MonsterEntities()->begin()->value);
  wolf->max_hp = wolf->cur_hp = 1000;
  ExtensionUtil::Show(PanelName::BossHp, make<List<Value>>(std::vector<Value>{wolf->id, 10}));
  ASSERT_TRUE(game.until([] { return PanelManager::Instance()->IsPanelShowing(PanelName::BossHp); }));
  // No frame runs between the steps, so the trail still shows where the top layer stood before: 1
  // at 950, then 0.5 at 920. On a change of layer it starts full again. Values below zero and
  // above the maximum are held at the last layer's 0 and the first layer's 1.
  const struct {
    int64_t hp;
    std::string left, colour;
    float fill, trail;
  } steps[]{{950, "10X", "Z", 0.5f, 1}, {920, "10X", "Z", 0.2f, 0.5f}, {899, "9X", "B", 0.99f, 1},
            {50, "1X", "R", 0.5f, 1},   {-7, "1X", "R", 0, 0.5f},      {INT64_MAX, "10X", "Z", 1, 1}};
  for (const auto& step : steps) {
    TessikWorld::SynEntityAttr(wolf, "cur_hp", step.hp);
    const auto& top =
        partOfHud<eng::Image>(PanelName::BossHp, "Container_container/Container_up/Image_bossxuetiao" + step.colour);
    EXPECT_EQ(partOfHud<eng::Text>(PanelName::BossHp, "Container_container/Label_txtxuetiaoshu").text(), step.left);
    // The amount is multiplied by the alpha so that a layer made invisible counts as empty,
    // whatever its amount says.
    EXPECT_NEAR(top.amount() * top.alpha(), step.fill, 1e-4);
    EXPECT_NEAR(partOfHud<eng::Image>(PanelName::BossHp, "Container_container/Image_bossxuetiaohui").amount(),
                step.trail, 1e-4);
  }
  ExtensionUtil::Close(PanelName::BossHp);
}

// The warning includes exactly a fifth of the maximum: 200 of 1000 warns, 201 doesn't. A maximum
// of 0 must not warn either, although 0 of 0 would pass a plain comparison. The last case leaves
// the player healthy for what follows.
void checkLowHealth() {
  const eng::Node& red = partOfHud<eng::Image>(PanelName::MainBattleUI, "ScaleImage_littlehp").node();
  const std::tuple<int64_t, int64_t, bool> cases[]{
      {200, 1000, true}, {201, 1000, false}, {0, 0, false}, {900, 1000, false}};
  for (const auto& [hp, most, warns] : cases) {
    // The maximum comes first, so that the synchronised health is judged against the maximum of
    // its own case.
    PlayerAvatar::Player()->max_hp = most;
    TessikWorld::SynEntityAttr(PlayerAvatar::Player(), "cur_hp", hp);
    EXPECT_EQ(red.activeSelf(), warns) << hp << " of " << most;
  }
}

// The highest priority is shown first although it was announced last: 8 gives "Cancel", then 5
// gives "OK". A notice that preempts appears at once in spite of its low priority 2, and the one
// with priority 3 that was still waiting is lost.
void checkOrderOfNotices(PracticeClient& game) {
  auto& view = partOfHud<ModuleMainUI::RedWarningView>(
      PanelName::BattleElement, "Container_battleElement/Container_notice/Container_middleCenter/Container_jineng");
  auto announce = [](int32_t text, int32_t priority, bool preempts) {
    const auto notice = make<SystemNoticeDisplayData>();
    notice->type = 1;
    notice->content = text;
    notice->time = 1000;
    notice->priority = priority;
    notice->is_preemption = preempts;
    EventDispatcher::TriggerEvent(TessikEngine::Events::Event<Ref<SystemNoticeData>>("BattleUIEvents_ShowInfomation"),
                                  notice);
  };
  auto shownAfter = [&](double seconds) {
    game.run(seconds);
    return view.Visible() ? view.node().find("Label_txtJineng")->get<eng::Text>()->text() : "";
  };
  announce(10, 5, false);
  announce(11, 3, false);
  announce(53004, 8, false);
  EXPECT_EQ(shownAfter(0.3), "Cancel");
  EXPECT_EQ(shownAfter(1), "OK");
  announce(53002, 2, true);
  EXPECT_EQ(shownAfter(0.2), "Notice");
  EXPECT_EQ(shownAfter(1.4), "") << "the one that waited is thrown out";
  // Each notice lasts 1000 ms, so showing all 5000 would take well over an hour. The minute
  // allowed below demands that the queue is bounded.
  for (int i = 0; i < 5000; i++) announce(10, i % 7, false);
  EXPECT_EQ(shownAfter(0.3), "OK");
  EXPECT_TRUE(game.until([&] { return !view.Visible(); }, 60)) << "a flood has an end";
  announce(10, 1, false);
  // The notice is taken away before a frame has run, while it still waits. The view must cope with
  // a queue that has become empty by the time it wants to show something.
  view.RemoveNotice(10);  // as when the map is left at once
  game.run(0.5);
  EXPECT_FALSE(view.Visible()) << "nothing is left to show";
  // Two are announced so that one is on screen and one waits when the scene is left. Clearing just
  // the visible one would let the other appear on the next map.
  for (const int32_t text : {10, 11}) announce(text, 1, false);
  EXPECT_EQ(shownAfter(0.3), "OK");
  EventDispatcher::TriggerEvent(SceneEvents::LEAVE_SCENE, 0);
  EXPECT_EQ(shownAfter(0.4), "") << "it was about the last map";
}

// One client for all, as entering the world takes most of the time.
TEST(Hud, ShowsWhatHappensInTheWorld) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  // The order matters where the checks count entries: each one that makes damage numbers waits
  // until the list is empty, and the next starts counting from there.
  checkCoolDown(game);
  checkFloodOfNumbers(game);
  checkBlowsWithoutDamage(game);
  checkScriptedLookOfHits(game);
  checkGainsOfExperience(game);
  checkLayersOfBoss(game);
  checkLowHealth();
  checkOrderOfNotices(game);
}

struct HudInPlay : testing::Test {
  PracticeClient game;
  void SetUp() override { ASSERT_TRUE(game.play("lib/enter")); }

  static PlayerDataManager& data() { return *PlayerDataManager::Instance(); }
  // Asks for the button's own flag, not whether its parents are active.
  static bool showsNews(const std::string& button) {
    return nodeOfHud(PanelName::MainUIField, "Container_bottomCenter/" + button).activeSelf();
  }
  static std::string label(const std::string& path) {
    return partOfHud<eng::Text>(PanelName::MainUIField, path).text();
  }
  static eng::Node& hudLayer() { return *UILayerManager::GetUILayerTransform(TessikUILayer::LayerUIMain); }
  // Hands the message to the client's listeners directly, without a trip to the server. Just the
  // channel is set, so the other fields keep their defaults.
  static void say(uint32_t channel) {
    const auto message = make<PbChatInfoResp>();
    message->channel_id = channel;
    EventDispatcher::TriggerEvent(ChatEvents::RECEIVE_CONTENT, int32_t(channel), message);
  }
  static size_t chatLines() { return hudLayer().below<ModuleChat::ChatMainUIItem>().size(); }
  // The 0.3 s let the changes made on the server reach the client and its HUD before the test
  // looks.
  void serve(const std::string& lines) {
    game.server.run(lines);
    game.run(0.3);
  }
  // The call has to return the id of the new entity. Waiting for its actor isn't enough for tests
  // that look at its bar, hence another half second.
  Ref<EntityCreature> arrival(const std::string& call) {
    const auto id = parse<uint32_t>(game.server.run("return " + call));
    game.until([&] { return EntityCreature::find(id) && EntityCreature::find(id)->actor(); });
    game.run(0.5);
    return EntityCreature::find(id);
  }
  // Bars are lent to one creature after another, so the right one is found by the entity it serves
  // at the moment. The creature must already have a bar.
  static ModuleBattle::HeroHp& barOf(const Ref<EntityCreature>& hero) {
    auto bars = hudLayer().below<ModuleBattle::HeroHp>();
    std::erase_if(bars, [&](auto* bar) { return bar->_entityId != hero->id; });
    return *bars.at(0);
  }
};

// Goes through the buttons one condition at a time. Several share data, so later steps build on
// what earlier ones left: the invitation stays in the list while the application is added.
TEST_F(HudInPlay, ButtonsTellOfNews) {
  const uint64_t me = PlayerAvatar::Player()->dbid();
  for (const char* button : {"Button_duiwu", "Button_youjian", "Button_hongbao", "Button_qiuhun", "Button_PKjilv"})
    EXPECT_FALSE(showsNews(button)) << button;

  const auto mail = make<PbMail>();
  mail->mail_state = 1;
  data().MailDataManager->AddMail(mail);
  EXPECT_TRUE(showsNews("Button_youjian"));
  say(15);
  EXPECT_TRUE(showsNews("Button_siliao/sharedtishi"));

  data().TeamData->teamInviteList.resize(1);
  fireForHud("TeamEvents_ON_INVITE_LIST_CHANGE");
  EXPECT_FALSE(showsNews("Button_duiwu")) << "he is too young for a team";
  serve("player.entity.level = 5");
  // The list of applications is still empty when its event is fired. The button must look at
  // invitations as well, or this refresh would switch it off.
  fireForHud("TeamEvents_ON_APPLY_LIST_CHANGE");
  EXPECT_TRUE(showsNews("Button_duiwu")) << "no application hides an invitation";
  data().TeamData->teamId(3);
  data().TeamData->teamApplyList.resize(1);
  fireForHud("TeamEvents_ON_APPLY_LIST_CHANGE");
  EXPECT_FALSE(showsNews("Button_duiwu")) << "he is not the captain";
  data().TeamData->captainId(me);
  serve("player.entity.level = 6");
  EXPECT_TRUE(showsNews("Button_duiwu"));

  PlayerAvatar::Player()->alliance_state = 1;
  const auto envelope = data().RedEnvelopeData->redEnvelopeBroadcast = make<PbRedEnvelope>();
  // State 1 concerns the sender alone, state 2 also shows for somebody else's envelope, and state
  // 3 hides even his own. The expected results alternate, so a button that isn't refreshed fails
  // at the next row.
  const std::tuple<uint32_t, uint64_t, bool> envelopes[]{
      {1, me + 1, false}, {1, me, true}, {3, me, false}, {2, me + 1, true}};
  for (const auto& [state, sender, isShown] : envelopes) {
    envelope->envelope_state = state;
    envelope->sender_dbid = sender;
    fireForHud("RedEnvelopeEvents_ACTION_RED_ENVELOPE_TELL_REQ");
    EXPECT_EQ(showsNews("Button_hongbao"), isShown) << state;
  }
  // The envelope is still in state 2, which has just been shown. Leaving the alliance alone must
  // hide it.
  TessikWorld::SynEntityAttr(PlayerAvatar::Player(), "alliance_state", uint8_t(0));
  EXPECT_FALSE(showsNews("Button_hongbao"));

  // The deadlines below are made from the server's clock in Unix seconds. Before the client knows
  // that clock, they would lie far in the past once it arrives.
  ASSERT_TRUE(game.until([] { return Global::serverTimeStampSecond() > 1'700'000'000; }));
  data().CopyData->showKillRecordDataList.resize(1);
  data().MarryData->proposeTime = uint32_t(Global::serverTimeStampSecond());
  data().MarryData->proposeRespCD = 3;
  // The proposal and the convoy both end about 3 s from now. While the proposal is open it keeps
  // the button for the kill records hidden, although a record is there; once it has expired, that
  // button takes its turn.
  data().ConvoyDataManager->ConvoyLeftTime = uint32_t(Global::serverTimeStampSecond()) + 3;
  fireForHud("CopyEvents_REFRESH_SHOW_KILL_RECORD_BTN");
  fireForHud("ConvoyEvents_CONVONY_TASK_PROCESS");
  EXPECT_TRUE(showsNews("Button_qiuhun") && !showsNews("Button_PKjilv"));
  EXPECT_TRUE(game.until([] { return label("Container_husongzhong/Label_txtshijian") == "1s"; }, 3));
  game.run(1.2);
  EXPECT_TRUE(!showsNews("Button_qiuhun") && showsNews("Button_PKjilv") && showsNews("Button_PKjilv/sharedtishi"));
  EXPECT_FALSE(nodeOfHud(PanelName::MainUIField, "Container_husongzhong").activeSelf());
}

// Each message carries its frame number as sender, so the last line of the strip tells how far the
// chat has come. Forty frames bring one message each and eighty more let the rest roll through.
// Numbers may be skipped, but must not go back.
TEST_F(HudInPlay, NoLineOfChatOvertakesOneThatWaits) {
  constexpr uint32_t kWorld = 11, kLines = 40;
  const auto strip = hudLayer().below<ModuleMainUI::ChatContentView>().at(0);
  uint64_t newest = 0;
  for (uint32_t frame = 1; frame <= 3 * kLines; frame++) {
    const auto message = make<PbChatInfoResp>();
    message->channel_id = kWorld;
    message->send_dbid = frame;
    if (frame <= kLines) EventDispatcher::TriggerEvent(ChatEvents::RECEIVE_CONTENT, int32_t(kWorld), message);
    game.frame();
    const uint64_t last = strip->node().below<ModuleChat::ChatMainUIItem>().back()->record()->send_dbid;
    EXPECT_GE(last, newest);
    newest = last;
  }
}

TEST_F(HudInPlay, TheChatStripShowsWholeLinesOfWholeWords) {
  constexpr float kRollingRest = 1;
  const eng::Node& window = *hudLayer().below<ModuleMainUI::ChatContentView>().at(0)->node().find("mask");
  // Both the window and its lines are measured in the window's own coordinates, so the heights can
  // be compared directly.
  const Rect seen = window.rect()->boxIn(window);
  for (const char* text : {"Old boots, nearly new, for sale at the old mill", "Hello!", "Who wants to hunt ogres?"}) {
    const auto message = make<PbChatInfoResp>();
    message->channel_id = 11;
    message->send_dbid = 5;
    message->send_name = "Bertram";
    message->msg = text;
    EventDispatcher::TriggerEvent(ChatEvents::RECEIVE_CONTENT, 11, message);
    game.run(4);
    std::string shown;
    for (const eng::Text* line : window.below<eng::Text>()) {
      const Rect box = line->node().rect()->boxIn(window);
      // This is the height of the line that lies within the window, negative when it is wholly
      // outside. With a tolerance of 1, a line must be either out of sight or entirely in it; a
      // line of height 20 with 10 showing fails.
      const float part = std::min(box.max().y, seen.max().y) - std::max(box.y, seen.y);
      EXPECT_TRUE(part <= kRollingRest || part >= box.height - kRollingRest) << line->text() << ": " << part;
      // The separator keeps lines apart, so a word broken between two of them, such as "mi|ll",
      // isn't found below.
      shown += line->text() + "|";
    }
    for (const std::string& word : split(text, " ")) EXPECT_TRUE(contains(shown, word)) << shown;
  }
}

TEST_F(HudInPlay, TheHighestPowerFitsBesideTheVipBadge) {
  // Both boxes are expressed in the coordinates of their common container, without which the
  // overlap would mean nothing.
  const auto boxOf = [](const std::string& part) {
    const eng::Node& all = nodeOfHud(PanelName::MainUIField, "Container_main");
    return nodeOfHud(PanelName::MainUIField, "Container_main/" + part).makeRect().boxIn(all);
  };
  EXPECT_FALSE(boxOf("Container_zhandouli/Container_shuzi9").overlaps(boxOf("Container_vip")));
}

// The bar belongs to one item at a time, and an answer may close it only if it is about that item
// or names none. The test breaks off one picking, starts another and then delivers answers that
// belong to the former.
TEST_F(HudInPlay, AnAnswerThatComesTooLateTouchesNoBar) {
  const auto bar = [] { return nodeOfHud(PanelName::MainBattleUI, "Container_shiquzhong").activeSelf(); };
  const auto player = PlayerAvatar::Player();
  std::vector<Ref<EntityDropItem>> drops;
  for (const int x : {9, 10, 11}) {
    const auto id = parse<uint32_t>(game.server.run(fmt("return command.slowDrop(player, {0}, 0, 60000)", x)));
    ASSERT_TRUE(game.until([&] { return TessikWorld::HasEntity(id); }));
    drops.push_back(cast<EntityDropItem>(TessikWorld::GetEntity(id)));
  }
  EXPECT_TRUE(drops[0]->BePicked(player->id));
  EXPECT_TRUE(bar());
  EventDispatcher::TriggerEvent(MainUIEvents::BREAK_PINKING_ITEM_READ_BAR, true);
  game.run(0.5);  // the server says yes meanwhile
  EXPECT_FALSE(bar());
  EXPECT_TRUE(drops[1]->BePicked(player->id));
  player->PickingServerItemResp(1, drops[0]->id);
  EXPECT_TRUE(bar()) << "the other's refusal";
  EventDispatcher::TriggerEvent(MainUIEvents::BREAK_PINKING_ITEM_READ_BAR, true);
  game.run(0.5);
  EXPECT_TRUE(drops[0]->BePicked(player->id));
  EXPECT_TRUE(bar());
  // By the time the refusal arrives, the client no longer knows the entity. The answer has to be
  // matched by its id, without looking the item up.
  const uint32_t taken = drops[1]->id;
  TessikWorld::DestroyEntity(taken);
  player->PickingServerItemResp(1, taken);
  EXPECT_TRUE(bar()) << "somebody else has taken the other";

  player->PickingServerItemResp(1, 0);
  EXPECT_FALSE(bar()) << "the server doesn't always say whose";
  EventDispatcher::TriggerEvent(MainUIEvents::SHOW_PINKING_ITEM_READ_BAR, drops[2]->id);  // as scripts do
  EXPECT_TRUE(bar());
  player->PickingServerItemResp(1, drops[2]->id);
  EXPECT_FALSE(bar());
}

// Leaves a trace of the first character in many parts of the HUD: chat, level, low health, a
// cool-down of a minute, a reading bar and a guide. Then it changes to another character and
// expects none of them, and finally returns to the first.
TEST_F(HudInPlay, TheNextCharacterInheritsNothing) {
  int firstRequests = 0;
  // The replacement stands in for the request and counts how often the panel asks for its first
  // data. It must ask once per arrival, not once per panel.
  const Replaced counting(typeOf<ModuleMainUI::MainUIPanel>(), "RequestInitData", [&](auto) { firstRequests++; });
  say(11);
  say(15);
  serve("player.entity:set { level = 9, cur_hp = 5 }");
  EventDispatcher::TriggerEvent(BattleUIEvents::SKILL_COOL_DOWN, 2, 60'000.f);
  const auto drop = parse<uint32_t>(game.server.run("return command.slowDrop(player, 9, 0, 60000)"));
  game.run(0.5);
  EventDispatcher::TriggerEvent(MainUIEvents::SHOW_PINKING_ITEM_READ_BAR, drop);
  const size_t linesBefore = chatLines();
  constexpr int32_t kBag = 1;
  const auto isGuidedToBag = [] {
    // The finger is missing until the guide has first been shown, so a missing node means that
    // there is no guide.
    const eng::Node* finger =
        nodeOfHud(PanelName::MainUIField, "Container_xiapai/Button_beibao").find("fx_ui_renwu_shouzhi02");
    return finger && finger->activeSelf();
  };
  EventDispatcher::TriggerEvent(MainUIEvents::CHECK_SHOW_GUIDE, kBag);
  EXPECT_TRUE(isGuidedToBag());

  GameStateManager::GetInstance()->OnReturnLogin();
  // The reading bar must have ended as soon as the login returns, before a new player takes the
  // place of the old one.
  EXPECT_FALSE(PlayerAvatar::Player()->is_in_read_bar);
  serve("command.change(player, 'Second')");
  ASSERT_TRUE(game.play("lib/arrive"));
  game.run(0.5);
  EXPECT_EQ(firstRequests, 1);
  EXPECT_LT(chatLines(), linesBefore);
  EXPECT_FALSE(isGuidedToBag());
  EXPECT_FALSE(showsNews("Button_siliao/sharedtishi"));
  EXPECT_EQ(label("Container_main/Container_dengji/Label_txtdengji"), "Lv. 1");
  EXPECT_EQ(label("Container_jineng/Container_jinengda1/Container_cd/Label_txtcdshijian"), "");
  for (const char* part : {"ScaleImage_littlehp", "Container_shiquzhong"})
    EXPECT_FALSE(nodeOfHud(PanelName::MainBattleUI, part).activeSelf()) << part;
  // The change of health proves that the bar follows the new character and isn't merely reset: it
  // shows his 450 with his own maximum.
  serve("player.entity.cur_hp = 450");
  EXPECT_EQ(label("Container_main/ProgressBar_hp/txtxueliang"), "450/2680");
  EXPECT_EQ(barOf(PlayerAvatar::Player()).node().below<eng::Text>().at(0)->text(), "Second");

  GameStateManager::GetInstance()->OnReturnLogin();
  // The same character enters again. Comparing ids would find no change here, yet his data was
  // dropped with the return to the login and must be requested a second time.
  serve("player:attach('Avatar', player.character.dbid, player.character.values) player:enter(1, 20, 31)");
  ASSERT_TRUE(game.play("lib/arrive"));
  EXPECT_EQ(firstRequests, 2) << "the same character has lost his data, too";
}

TEST_F(HudInPlay, GreetsEachNewCharacterOnce) {
  auto& task = *nodeOfHud(PanelName::MainUIField, "Container_renwu").get<ModuleMainUI::TaskView>();
  // Closes the greeting after looking, so that the next question isn't answered by a panel still
  // open from the last.
  const auto isGreeted = [&] {
    task.beginAnew();
    game.run(0.3);
    const bool isShown = PanelManager::Instance()->IsPanelShowing(PanelName::StartTask);
    ExtensionUtil::Close(PanelName::StartTask);
    return isShown;
  };
  // The flag alone doesn't greet anybody; the id of the character to greet must match as well. The
  // first greeting uses this up, so the same call right after it stays silent.
  PlayerAccount::is_new_role = true;
  EXPECT_FALSE(isGreeted()) << "it was another one who was created";
  PlayerAccount::role_to_greet = PlayerAvatar::Player()->dbid();
  EXPECT_TRUE(isGreeted());
  EXPECT_FALSE(isGreeted()) << "he comes back";
}

// After a minute without input the rate drops by one: at 58 s it is still 14, at 61 s it is 13.
// The wheel, a button and a key must each bring it back within one step and start the minute anew.
TEST_F(HudInPlay, TheFrameRateSinksUnderAFullPanelUntilThePlayerStirs) {
  eng::frameRate(14);
  ExtensionUtil::Show(PanelName::Blur);
  game.run(0.5);
  auto idle = [&](int seconds) {
    for (int i = 0; i < seconds * 4; i++) game.step(0.25);
  };
  const std::function<void()> stirs[]{[] {
                                        eng::input().turnWheel({5, 5}, 1);
                                      },
                                      [] {
                                        eng::input().pressButton({5, 5}, 1);
                                      },
                                      [] { eng::input().pressKey(eng::KeyCode::F9); }};
  for (const auto& stir : stirs) {
    idle(58);
    EXPECT_EQ(eng::frameRate(), 14);
    idle(3);
    EXPECT_EQ(eng::frameRate(), 13);
    stir();
    game.step();
    EXPECT_EQ(eng::frameRate(), 14);
    // Whichever of them was pressed is released before the next round, so that nothing held down
    // counts as activity while he idles.
    eng::input().releaseButton({5, 5}, 1);
    eng::input().releaseKey(eng::KeyCode::F9);
  }
  // More than three minutes pass, yet the rate is just two below where it began. Closing the panel
  // restores it at once, without waiting for a frame.
  idle(200);
  EXPECT_EQ(eng::frameRate(), 12);
  ExtensionUtil::Close(PanelName::Blur);
  EXPECT_EQ(eng::frameRate(), 14);
  EXPECT_TRUE(eng::mainCamera() && hudLayer().localPos().x < 1000) << "world and HUD are back";
}

TEST_F(HudInPlay, AHerosBarStacksItsRowsAndKeepsOnlyHisTitle) {
  const Ref<EntityCreature> rival = arrival("command.rival(player, 'Morwen', -2, 0)");
  eng::Node& bar = barOf(rival).node();
  auto heightOf = [&](const char* row) {
    return bar.find(row)->makeRect().at().y - bar.find("Container_name")->makeRect().at().y;
  };
  // The beginning of a call that "1)" or "0)" completes, to give the title or take it away.
  // Several are joined into one script so that they reach the client close together.
  const std::string entitle = fmt("command.entitle(player, {0}, ", rival->id);
  // Given and taken back at once, the title may finish loading after it has been withdrawn and
  // must then be discarded. Given, taken and given again, it must hang there once, not twice.
  serve(entitle + "1)" + entitle + "0)");
  EXPECT_EQ(bar.find("Container_chenghao")->childCount(), 0) << "it came too late";
  serve(entitle + "1)" + entitle + "0)" + entitle + "1)");
  EXPECT_EQ(bar.find("Container_chenghao")->childCount(), 1);
  // Distances are measured from the row with the name, which makes them independent of where the
  // hero stands on the screen.
  EXPECT_EQ(heightOf("Container_lianmengmingzi"), 30);
  EXPECT_EQ(heightOf("Container_chenghao"), 150);

  auto fill = [&](const char* layer) { return bar.find("Container_hp")->find(layer)->get<eng::Image>()->amount(); };
  TessikWorld::SynEntityAttr(rival, "cur_hp", int64_t(300));
  game.step();
  EXPECT_NEAR(fill("ScaleImage_wanjiaxuetiaohong"), 0.3, 1e-4);
  // The red layer jumps to 300 of 1000. The layer behind it follows by half of the gap in the
  // first step: from 1 towards 0.3 gives 0.65.
  EXPECT_NEAR(fill("ScaleImage_kouchuxueliang"), 0.65, 1e-4);

  serve(fmt("command.remove(player, {0})", rival->id));
  int named = 0;
  const Replaced naming(typeOf<HeroHud>(), "ChangeName", [&](auto) { named++; });
  // The next hero gets the very bar that the removed one had. It must be named again and must have
  // lost the former hero's title.
  EXPECT_EQ(&barOf(arrival("command.rival(player, 'Next', 2, 0)")).node(), &bar);
  EXPECT_EQ(named, 1) << "scripts may name a bar whenever it is lent";
  EXPECT_EQ(bar.find("Container_chenghao")->childCount(), 0);
}

TEST_F(HudInPlay, AMonsterOfTheMeadowComesBack) {
  const size_t atFirst = TessikWorld::MonsterEntities()->size();
  // The monster is reported as killed while it still exists, and then removed. serve waits a mere
  // 0.3 s, so the count is taken before another has come in its place.
  serve("local one = entity(command.nearestMonster(player)) fire('killed', player, one) one:remove()");
  EXPECT_EQ(TessikWorld::MonsterEntities()->size(), atFirst - 1);
  EXPECT_TRUE(game.until([&] { return TessikWorld::MonsterEntities()->size() == atFirst; }, 9));
}

// The mouse button plays finger 0. Once it is released, the stick must give up the number, or the
// next press with the same number would be taken for its own.
TEST_F(HudInPlay, TheStickLetsGoOfItsFinger) {
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  const Vec2 thumb = eng::mainCamera()->toScreen(player->position() + Vec3(-2, 0, -2)).xy();
  eng::input().pressButton(thumb);
  game.run(0.1);
  eng::input().moveMouse(thumb + Vec2(0, 90));
  game.run(0.3);
  EXPECT_TRUE(player->actor()->IsInMoving());
  EXPECT_EQ(ControlStickState::fingerId, 0);
  eng::input().releaseButton(thumb);
  game.run(0.1);
  EXPECT_EQ(ControlStickState::fingerId, ControlStickState::ILLEGAL_FINGER_ID) << "the camera may have it";
}

// The count lasts 5 s, of which the last 3 pass with the panel closed: after 4.8 s the node is
// still active, after 5.2 s it isn't. Its own flag is read, for that can be asked of a closed
// panel too. The start of the count also ends the automatic fight.
TEST_F(HudInPlay, ARevivalIsCountedDownAlsoWhileThePanelIsClosed) {
  auto& panel = *cast<ModuleMainUI::MainBattleUIPanel>(PanelManager::Instance()->GetPanel(PanelName::MainBattleUI));
  const eng::Node& wait = nodeOfHud(PanelName::MainBattleUI, "Container_wait");
  PlayerAvatar::Player()->fight_ai_mode(PlayerAvatar::kAutoFight);
  panel.RefreshReviveCountDown(true);
  EXPECT_EQ(PlayerAvatar::Player()->fight_ai_mode(), PlayerAvatar::kFree);
  game.run(2);
  ExtensionUtil::Close(PanelName::MainBattleUI);
  game.run(2.8);
  EXPECT_TRUE(wait.activeSelf());
  game.run(0.4);
  EXPECT_FALSE(wait.activeSelf());
}

// Feeds names with markup, impossible health values and ids that belong to nobody into the HUD.
// Images must stay within their range, markup must not take effect, and the console must show no
// error at the end.
TEST_F(HudInPlay, OddInputLeavesItWhole) {
  const Ref<EntityCreature> rival = arrival("command.rival(player, '<size=900>M', -2, 0)");
  const Ref<EntityCreature> wolf = arrival("command.wolf(player, 2, 0, 50)"),
                            boss = arrival("command.boss(player, 0, 2, 50)");
  TessikWorld::SynEntityAttr(rival, "alliance_name", std::string("<size=900>G"));
  ExtensionUtil::Show(PanelName::PlayerHp, rival->id);
  ExtensionUtil::Show(PanelName::BossHp, make<List<Value>>(std::vector<Value>{boss->id, 10}));
  PlayerAvatar::Player()->lock_target_id(wolf->id);
  game.run(0.5);
  // Errors are collected from here on, after the arrivals, and are looked at in the last line of
  // the test.
  eng::clearConsole();
  // The pairs include a division by zero, a negative maximum and extremes whose difference or
  // product overflows. An ordinary pair comes last and shows that the display recovers.
  const std::pair<int64_t, int64_t> healths[]{{0, 0}, {5, 0}, {-5, 9}, {5, -9}, {INT64_MAX, 1}, {INT64_MIN, INT64_MAX},
                                              {7, 9}};
  for (const auto& [hp, most] : healths) {
    for (const Ref<EntityCreature>& creature : {rival, wolf, boss, Ref<EntityCreature>(PlayerAvatar::Player())}) {
      TessikWorld::SynEntityAttr(creature, "max_hp", most);
      TessikWorld::SynEntityAttr(creature, "cur_hp", hp);
    }
    game.run(0.2);
    // A fill outside 0 to 1, a position that isn't finite or a huge width would betray a bad
    // quotient that went on into the layout.
    for (eng::Image* image : hudLayer().below<eng::Image>())
      EXPECT_TRUE(image->amount() >= 0 && image->amount() <= 1 && std::isfinite(image->node().pos().length()) &&
                  image->node().makeRect().width() < 5000)
          << image->node().name << " at " << hp << " of " << most;
  }
  for (const eng::Text* text : hudLayer().below<eng::Text>())
    EXPECT_FALSE(text->rich() && contains(text->text(), "<size=900>")) << text->node().name;

  constexpr uint32_t kNobody = 987654;
  ExtensionUtil::Show(PanelName::PlayerHp, kNobody);
  EXPECT_FALSE(PanelManager::Instance()->IsPanelShowing(PanelName::PlayerHp));
  ExtensionUtil::Show(PanelName::BossHp, make<List<Value>>(std::vector<Value>{kNobody, 10}));
  // Nobody ends this bar by an answer. The client has to break it off by itself and tell the
  // server so, within the 2.5 s.
  EventDispatcher::TriggerEvent(MainUIEvents::SHOW_PINKING_ITEM_READ_BAR, kNobody);
  game.run(2.5);
  EXPECT_TRUE(game.heard(fmt("call break_picking_item_req {0}", kNobody)));
  EXPECT_FALSE(PlayerAvatar::Player()->is_in_read_bar);

  // The flood must neither pile up lines below the HUD nor keep the strip rolling: after 30 s it
  // has fewer than ten lines and stands still.
  for (int i = 0; i < 5000; i++) say(11);
  game.run(30);
  EXPECT_LT(chatLines(), 10u);
  const eng::Node& strip = hudLayer().below<ModuleChat::ChatMainUIItem>().at(0)->node();
  const Vec3 place = strip.pos();
  game.run(0.2);
  EXPECT_EQ(strip.pos(), place) << "the strip has caught up";
  for (const eng::ConsoleLine& line : eng::consoleLines()) EXPECT_NE(line.kind, eng::LineKind::Error) << line.text;
}

// The hook counts allocations of this thread alone, as the counter is thread_local. It is static
// too, since the hook is a plain function pointer and its lambda can't capture.
TEST_F(HudInPlay, AtRestItBuildsNoMeshAndAllocatesNothing) {
  static thread_local int allocations = 0;
  __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { allocations++; },
                                            [](const volatile void*) {});
  PlayerAvatar::Player()->lock_target_id(arrival("command.wolf(player, 2, 0, 50)")->id);
  // Eight seconds let the arrival and the target's panel settle, so that what they build isn't
  // charged to the frames at rest.
  game.run(8);
  const std::string clock = "Container_shijianwifi/Label_txtshijian", minute = label(clock);
  const HudFrame frame;
  frame.paint();
  const uint64_t built = eng::Graphic::meshesBuilt;
  for (int i = 0; i < 24; i++) {
    game.step();
    // The clock may turn during the test. Its new text is painted before the counter is reset,
    // because that mesh is rightly built and may allocate.
    if (label(clock) != minute) frame.paint();
    // The reset comes after the step and the label, whose returned string may itself allocate.
    // Just the frame of the HUD is measured.
    allocations = 0;
    frame.run();
    ASSERT_EQ(allocations, 0);
  }
  // The comparison adds 1 if the minute has changed, for then the clock's mesh, and no other, was
  // built anew.
  EXPECT_EQ(eng::Graphic::meshesBuilt, built + (label(clock) != minute));
}

}  // namespace
