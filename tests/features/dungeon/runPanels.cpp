// What is shown during and after a run, in the whole client.
#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "engine/system/preferences.h"
#include "features/boss/BossDataManager.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/MissionManager.h"
#include "features/dungeon/ReviveData.h"
#include "kernel/formats/json.h"
#include "PracticeClient.h"
#include "Replaced.h"
#include "tables/boss/boss_helper.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/trialHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace {
using GameData::instance_helper;

// A fixture around a whole running client, whose clock moves only when a test runs it. Panels are
// real and are read and clicked through their nodes; only the requests they end in are replaced
// and noted in `done`.
struct RunPanels : testing::Test {
  // A failed ASSERT here keeps the test body from running, so no test starts in a client that
  // never got into the world.
  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    game.run(1);  // timers begin to tick a second after the start
  }
  // Keeps a reference, so `value` must be a named variable that lives as long as the result.
  // Changing it changes the next answer.
  template<class Class> static Replaced answering(const char* method, const auto& value) {
    return {typeOf<Class>(), method, Replaced::Answer{[&value](auto) { return Value(value); }}};
  }
  // The method itself doesn't run. Its name and the first argument after the object are written
  // down, as in "DoRelive 1;", or the name alone if there is none.
  template<class Class> Replaced noting(const char* method) {
    return {typeOf<Class>(), method, [this, method](std::span<const Value> a) {
              done += a.size() > 1 ? fmt("{0} {1};", method, a[1]) : fmt("{0};", method);
            }};
  }
  // Makes `id` the panel that isOpen, texts, click and outcome refer to. A failing ASSERT leaves
  // only this helper, and the test goes on.
  void open(int32_t id, const Value& data = {}) {
    panel = id;
    ExtensionUtil::Show(id, data);
    ASSERT_TRUE(game.until([&] { return isOpen() && !PanelManager::Instance()->IsPanelLoaded(id); }));
    game.run(0.1);
  }
  bool isOpen() const { return PanelManager::Instance()->IsPanelShowing(panel); }
  eng::Node& root() const { return PanelManager::Instance()->GetPanel(panel)->node(); }
  // Each active label ends with a bar and the first has one before it, so "|0%|" matches a whole
  // label and not the end of "10%". Hidden labels are left out, which lets a test check that
  // something is gone.
  std::string texts() const {
    std::string all = "|";
    for (const eng::Text* label : root().below<eng::Text>())
      if (label->active()) all += label->text() + "|";
    return all;
  }
  testing::AssertionResult shows(const std::string& text) const {
    return testing::AssertionResult(contains(texts(), text)) << texts();
  }
  // Calls the button's handler directly, so it also reaches a button that is covered. The path
  // must exist below the panel last opened.
  void click(const std::string& path) { root().find(path)->get<KButton>()->pointerClick(*make<eng::PointerEvent>()); }
  // What was asked for, once the panel has closed within so many seconds.
  std::string outcome(double seconds) {
    // An EXPECT, so that what was asked for is still returned and compared when the panel fails to
    // close. Taking it empties `done` for the next step.
    EXPECT_TRUE(game.until([&] { return !isOpen(); }, seconds));
    return std::exchange(done, "");
  }
  void die(uint16_t seconds, int32_t extraSeconds = 0) {
    const auto death = make<ReviveData>();
    death->cd = seconds;
    death->num = 10;
    death->extraCd = extraSeconds;
    open(PanelName::RevivePanel, death);
  }
  // The reward goes into CopyData first, as the panel is opened without data of its own.
  void settle(int32_t id, const std::string& json) {
    ofPlayer<CopyData>()->pbMissionReward(fromJson<PbMissionReward>(json));
    open(id);
  }

  PracticeClient game;
  int32_t panel = 0;
  std::string done;
};
}  // namespace

// DoRelive 1 means on the spot, 2 at the entrance. Reviving on the spot costs 10 here and both
// kinds of diamonds count: 5 + 4 falls short and the click does nothing, 5 + 5 is enough.
TEST_F(RunPanels, ReviveAsTheInstanceAllows) {
  const std::string atEntrance = "Container_revive/Container_shuliangxuanze/Button_quxiao";
  const std::string onTheSpot = "Container_revive/Container_shuliangxuanze/Button_queding";
  int32_t mode = 1;
  const Replaced modes = answering<instance_helper>("GetFastRevive", mode),
                 revives = noting<GameSceneManager>("DoRelive");
  const auto player = PlayerAvatar::Player();
  player->money_diamond(5);
  player->money_bind_diamond = 4;

  die(30);  // the very first death offers the choice
  click(onTheSpot);
  EXPECT_TRUE(isOpen());
  player->money_bind_diamond = 5;
  click(onTheSpot);
  EXPECT_EQ(outcome(0.1), "DoRelive 1;");

  mode = 3;
  // The entrance is barred for the extra 2 s, which its label counts down. The click in that time
  // is lost and not kept for later: at 2.5 s nothing has been asked for, and only the end of the 5
  // s sends him there.
  die(5, 2);
  EXPECT_TRUE(shows("At the entrance(2)"));
  click(atEntrance);
  game.run(2.5);
  EXPECT_TRUE(shows("|At the entrance|"));
  EXPECT_EQ(done, "");
  EXPECT_EQ(outcome(5), "DoRelive 2;");

  // With this preference he is revived on the spot within 3.5 s, long before the 30 s are over.
  eng::preferences().setInt("autobuyrevive", 1);
  die(30);
  EXPECT_EQ(outcome(3.5), "DoRelive 1;");
  mode = 0;  // nothing is bought where it isn't offered
  die(5);
  EXPECT_FALSE(shows("Right here"));
  EXPECT_EQ(outcome(5.5), "DoRelive 2;");

  // Closing the panel must stop its timer, or a player already alive would be sent to the entrance
  // a second later.
  die(1);  // he is revived from outside
  ExtensionUtil::Close(panel);
  game.run(2);
  EXPECT_EQ(done, "");
}

// When the wait ends, a win leads on to the next floor, while a defeat, or a win with no floor
// left, leads out. Both answers are read by reference, so they can change between the rounds.
TEST_F(RunPanels, ClimbTheTowerWhenTheTimeIsUp) {
  const bool inTower = true;
  int32_t next = 202;
  uint32_t waitMs = 3000;
  const Replaced tower = answering<GameSceneManager>("IsInZodiVezuzurUvazi", inTower),
                 floors = answering<instance_helper>("GetNextInstId", next),
                 wait = answering<GameData::global_params_helper>("GetAutoCloseCopyResultPanelTime", waitMs),
                 enters = noting<MissionManager>("RequsetEnterMission"),
                 quits = noting<MissionManager>("RequestQuitMission");
  settle(PanelName::CopyResultPanel, R"({"mission_id":2,"is_win":1})");
  EXPECT_TRUE(shows("Goes on in 2 s|Done|Go on|"));
  EXPECT_EQ(outcome(2.5), "RequsetEnterMission 202;");
  settle(PanelName::CopyResultPanel, R"({"mission_id":2})");
  EXPECT_TRUE(shows("Defeat"));
  EXPECT_EQ(outcome(2.5), "RequestQuitMission;");

  open(PanelName::CopyResultPanel, fromJson<PbMopUpReward>(R"({"mission_id":2})"));
  EXPECT_EQ(outcome(2.5), "") << "a sweep leads nowhere";

  // A next floor of 0 means that there is none.
  next = 0;
  waitMs = 500;  // less than one step of the count
  ofPlayer<CopyData>()->pbMissionReward()->is_win = 1;
  // Shown without open(), whose own waiting would use up part of the short time measured here.
  ExtensionUtil::Show(panel);
  game.run(0.5);
  EXPECT_EQ(outcome(0.1), "RequestQuitMission;");
}

// Without entries left the button does nothing and the panel stays. With one left it closes the
// panel and announces the mission to sweep again.
TEST_F(RunPanels, SweepAgainWhileEntriesAreLeft) {
  EventDispatcher::AddEventListener(CopyEvents::MOP_UP_COPY, [&](int32_t id) { done += toText(id); });
  const auto sweep = fromJson<PbMopUpReward>(
      R"({"mission_id":2,"all_rewards":[{"item_id":101,"item_num":7},{"item_id":102,"item_num":8}]})");
  open(PanelName::CopyResultPanel, sweep);
  EXPECT_TRUE(shows("|7|8|"));
  click("Container_tiaozhanchenggong/Button_zailaiyici");
  EXPECT_TRUE(isOpen());
  sweep->leave_times = 1;
  // The panel is filled a second time while still open, so the label of the second reward must be
  // hidden and not left over from before.
  sweep->all_rewards.pop_back();
  open(PanelName::CopyResultPanel, sweep);
  EXPECT_FALSE(shows("|8|"));
  click("Container_tiaozhanchenggong/Button_zailaiyici");
  EXPECT_EQ(outcome(0.1), "2");
}

// The replaced method gives 0.125 for whatever it is asked, shown as 12.5%. For challenge 1 there
// is nothing before it, and the other figure is 0%.
TEST_F(RunPanels, TellWhatAChallengeHasBrought) {
  const int32_t challenge = GameData::ChapterType::MirroringCopy;
  const auto bonus = make<List<float>>(std::vector{0.125f});
  const Replaced chapter = answering<instance_helper>("GetChapterType", challenge),
                 effect = answering<GameData::attri_effect_helper>("GetAttributeValueList", bonus);
  PlayerAvatar::Player()->main_boss_challege_id = 1;
  settle(PanelName::ChallengeCopyResultPanel, R"({"mission_id":2,"is_win":1})");
  EXPECT_TRUE(shows("|0%|"));
  EXPECT_TRUE(shows("|12.5%|"));
  ExtensionUtil::Close(panel);

  EventDispatcher::AddEventListener("MainUIEvents_CHECK_CLICK",
                                    Callback<void(int32_t)>([&](int32_t id) { done += toText(id); }));
  PlayerAvatar::Player()->main_boss_challege_id = 2;
  settle(PanelName::ChallengeCopyResultPanel, R"({"mission_id":2})");
  click("Container_jiesuan/Container_tiaozhanshibai/Button_queding");
  // outcome() stops waiting once the panel is closed, so time is run first for an announcement
  // that may come later.
  game.run(0.6);
  EXPECT_EQ(outcome(0.1), "75");
}

// The overlay opens with zeros when nothing has arrived and follows each new value without being
// opened again. One inspiration for gold and two for diamonds add up to 30%.
TEST_F(RunPanels, FollowTheRunInTheirOverlays) {
  const auto run = ofPlayer<CopyData>();
  open(PanelName::SpaceSecretFieldMainBattle);
  EXPECT_TRUE(shows("|Monsters: 0|Experience: 0|Inspiration: +0|Potion: +0|"));
  run->pbMonExpResp(fromJson<PbMonExpResp>(R"({"mon_nums":4,"exp_account":900})"));
  run->pbInspireInfosResp(fromJson<PbInspireInfosResp>(R"({"gold_times":1,"diamond_times":2})"));
  EXPECT_TRUE(shows("|Monsters: 4|Experience: 900|Inspiration: +30%|"));
  click("Container_fubenshuoming/Button_suoanniu");
  EXPECT_FALSE(shows("Monsters"));
  // The folded state isn't kept: opened again, the overlay shows its lines.
  ExtensionUtil::Close(panel);
  open(PanelName::SpaceSecretFieldMainBattle);
  EXPECT_TRUE(shows("Monsters"));

  open(PanelName::ArtisanGodBattle);
  run->pbnowfl(fromJson<PbNowFloorPassTimeResp>(R"({"now_floor":20,"pass_time":10})"));
  run->current_weave(9);
  game.run(0.1);
  EXPECT_TRUE(shows("Waves to come: 0"));
  EXPECT_TRUE(shows("Win within 50 s to skip to floor 20."));
  const auto banner = root().find("Container_tips/Label_txtbiaoti")->get<eng::Text>();
  EXPECT_EQ(banner->alpha(), 0);
  // The banner must appear within half a second, stay for at least one more and then fade within
  // another.
  EventDispatcher::TriggerEvent(CopyEvents::SHOW_ANIMATOION_ON_REFRESH_WEAVES);
  EXPECT_TRUE(game.until([&] { return banner->alpha() == 1; }, 0.5));
  game.run(1);
  EXPECT_EQ(banner->alpha(), 1);
  EXPECT_TRUE(game.until([&] { return banner->alpha() == 0; }, 1));
}

// Being prepared on a map is the moment when what was planned before is carried out: telling the
// place of a boss, walking to a target, or fighting on.
TEST_F(RunPanels, WhatHeCameForFollowsHisArrival) {
  const auto player = PlayerAvatar::Player();
  const auto reaches = [&](Vec3 place) {
    return game.until([&] { return (player->position() - place).flat().length() < 1; });
  };
  const auto arrive = [] {
    MissionManager::Instance()->ResponseMission(uint32_t(action_config::ACTION_PLAYER_PREPARED), 0, "");
  };
  const Vec3 start = player->position(), target = start + Vec3(4, 0, 0);
  const bool yes = true;
  {
    const Replaced mirror = answering<GameSceneManager>("IsInMirroringCopy", yes);
    Vec3 told;
    // The position is told in hundredths, hence the division by 100.
    const Replaced tells(typeOf<MissionManager>(), "ClientNoticeBossPos",
                         [&](std::span<const Value> a) { told = Vec3(a[1].to<float>(), 0, a[2].to<float>()) / 100; });
    arrive();
    EXPECT_NEAR((told - start).flat().length(), 3, 0.05) << "the boss of a challenge stands before him";
  }
  {
    const Replaced lair = answering<GameSceneManager>("IsInBoss", yes),
                   boss = answering<GameData::boss_helper>("GetBossPos", target);
    ofPlayer<BossDataManager>()->CurBossId = 8001;
    arrive();
    game.run(0.5);
    EXPECT_EQ(player->position(), start) << "that one stands on another map";
    // The position given for the boss is the same as before, so only the map it belongs to can
    // make the difference between standing still and walking.
    ofPlayer<BossDataManager>()->CurBossId = 1;
    arrive();
    EXPECT_TRUE(reaches(target));
  }

  // Lets the server move him, which also happens without any request of his. The 2 s afterwards
  // give a wrongly kept target time to make him walk.
  const auto isSentTo = [&](int32_t map) {
    game.server.run(fmt("player:enter({0}, 10, 10)", map));
    const bool isThere =
        game.until([&] { return GameSceneManager::GetInstance()->curInstanceID() == map && player->isInSpace; });
    player->fight_ai_mode(PlayerAvatar::kFree);  // he would go hunting
    game.run(2);
    return isThere;
  };
  const Vec3 kept = start + Vec3(0, 0, -5);
  ASSERT_TRUE(isSentTo(2));
  MissionManager::Instance()->GotoPosition(1, kept, false);
  ASSERT_TRUE(game.until([] { return PanelManager::Instance()->IsPanelShowing(PanelName::MessageBox); }));
  // Closing the question is a no and must also drop the target. Otherwise he would set off when
  // the server brings him to that map for another reason.
  MessageBox::CloseMessageBox();
  ASSERT_TRUE(isSentTo(1));
  EXPECT_LT((player->position() - Vec3(10, 0, 10)).flat().length(), 0.1) << "he had said no to that journey";

  ASSERT_TRUE(isSentTo(2));
  MissionManager::Instance()->GotoPosition(1, kept, false);
  // This box was opened by the client and not by open(), so the panel that click() and isOpen()
  // refer to has to be set by hand.
  panel = PanelName::MessageBox;
  ASSERT_TRUE(game.until([&] { return isOpen(); })) << "he is asked whether to leave the cave";
  game.run(0.1);
  click("Container_middleCenter/Button_queding");
  EXPECT_TRUE(reaches(kept));
  EXPECT_EQ(GameSceneManager::GetInstance()->curInstanceID(), 1);
  // A target is used up by the walk, or he would return to it after the next arrival.
  EXPECT_EQ(MissionManager::TARGET_POSITION, Vec3());

  // Starts from another mode, so that the automatic fight can only come from the flag. The flag is
  // cleared by the arrival and works once.
  player->fight_ai_mode(2);
  MissionManager::FIGHT_AUTO_MODE = true;
  arrive();
  EXPECT_EQ(player->fight_ai_mode(), PlayerAvatar::kAutoFight);
  EXPECT_FALSE(MissionManager::FIGHT_AUTO_MODE);
}
