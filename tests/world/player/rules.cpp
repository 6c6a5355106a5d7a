/*
 * Checks the rules of the local player without a server: the methods of managers and table helpers
 * that a rule asks are replaced by fixed answers, and the real code runs between them. Commands
 * enter through PlayerCommandManager, and those that must wait are taken up by PlayerActionManager
 * while pass() steps the clock. Results are read from casts, from shown data, or from the text
 * that listeners gather in seen and news() hands out, so a test must install its listeners before
 * it acts.
 */
#include "combat/buffs/BufferManager.h"
#include "combat/skills/SkillManager.h"
#include "core/action_config.h"
#include "engine/time.h"
#include "events/BattleUIEvents.h"
#include "events/EntityEvents.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "events/SpaceActionEvents.h"
#include "features/dungeon/ReviveData.h"
#include "features/FeatureManager.h"
#include "login/NetSocketManager.h"
#include "protocol/skills.h"
#include "tables/combat/levelHelpers.h"
#include "tables/FunctionWorld.h"
#include "tables/system/create_player_helper.h"
#include "tables/system/global_params_helper.h"
#include "tables/XMLPropertyHandlers.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/player/KillingActionManager.h"
#include "world/player/PlayerActionManager.h"
#include "world/player/PlayerAvatarDeathManager.h"
#include "world/player/PlayerCommandManager.h"
#include "world/player/PlayerSkillManager.h"
#include "world/player/ReliveManager.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/sceneKinds.h"

namespace {
using Passed = std::span<const Value>;

// The skill of a slot has the slot's number, and each cast starts a common cool-down of one second.
struct PlayerRules : FunctionWorld {
  PlayerRules() { player->skillManager = make<SkillManager>(); }
  void pass(double seconds) {
    // The half makes up for products that fall just short of a whole number, such as 12.999 for
    // 1.3 seconds, which must give 13 steps.
    for (int i = 0; i < int(seconds * 10 + 0.5); i++) {
      engine.step(0.1);
      PlayerActionManager::GetInstance()->Update();
    }
  }
  // Writes a skill as "2=7 " and a cool-down as "2000ms ", so one comparison covers both values
  // and the order in which they are told. The slot of a cool-down isn't written.
  void hearTheBar() {
    EventDispatcher::AddEventListener(BattleUIEvents::SET_SKILL_ID,
                                      [this](int32_t slot, int32_t id) { seen += fmt("{0}={1} ", slot, id); });
    EventDispatcher::AddEventListener(BattleUIEvents::SKILL_COOL_DOWN,
                                      [this](int32_t, float ms) { seen += fmt("{0:0}ms ", ms); });
  }
  static void press(int32_t slot) { PlayerCommandManager::GetInstance()->PlaySkill(slot, 0); }
  static Replaced always(const Type& type, const char* method, Value answer) {
    return Replaced(type, method, Replaced::Answer{[=](auto) { return answer; }});
  }
  // The first of the passed arguments is the object itself, so the slot or skill is the second. A
  // method without parameters, such as GetCommonCD, gives the answer a 0.
  template<class F> static Replaced ofSkills(const char* method, F answer) {
    return Replaced(typeOf<SkillManager>(), method, Replaced::Answer{[=](Passed arguments) {
                      return answer(arguments.size() > 1 ? arguments[1].to<int32_t>() : 0);
                    }});
  }

  // The values stand before the replacements because members are built in this order and destroyed
  // in the reverse one, so the lambdas never outlive what they read through this.
  Ints casts;
  int32_t cooling = 0;  // the skill that is in its own cool-down
  float commonEnd = 0;
  Replaced slots = ofSkills("GetSkillIDByPos", [](int32_t slot) { return slot; });
  Replaced common = ofSkills("GetCommonCD", [this](int32_t) { return commonEnd; });
  // 0 means that the skill can run. As no test presses slot 0, a cooling of 0 means that no skill
  // is cooling down.
  Replaced canDo = ofSkills("CanDo", [this](int32_t skill) { return skill == cooling ? 112 : 0; });
  Replaced play = ofSkills("PlaySkillByPos", [this](int32_t slot) {
    commonEnd = eng::frameRealTime() + 1;
    // Hands back the slot that was just stored, which is not 0 and so counts as the id of a skill
    // that was cast.
    return casts.emplace_back(slot);
  });
};
}  // namespace

TEST_F(PlayerRules, SkillsStopTheStickAndWaitBehindEachOther) {
  tables.param(85, "2");
  tables.param(86, "1500");
  PlayerCommandManager::GetInstance()->MoveByStick();
  EXPECT_TRUE(player->isActiveMoving);
  press(1);
  EXPECT_FALSE(player->isActiveMoving);
  cooling = 3;
  // These are pressed while the common cool-down of 1 still runs for a second. Skill 4 is cast
  // soon after it ends, about 0.2 seconds before pass() returns, so its own common cool-down is
  // still running when 5 is pressed.
  for (const int32_t slot : {2, 3, 4}) press(slot);
  pass(1.3);
  EXPECT_EQ(casts, (Ints{1, 4})) << "2 found no room, and 3 was dropped when 4 could run";

  press(5);
  PlayerCommandManager::GetInstance()->MoveByStick();
  EXPECT_FALSE(player->isActiveMoving) << "the running skill ends first";
  // By now the cool-down of 4 is over too, so 5 is missing because the stick took its place and
  // not because it still waits.
  pass(1.3);
  EXPECT_EQ(casts, (Ints{1, 4}));
  EXPECT_TRUE(PlayerActionManager::GetInstance()->HasActionByDefine(ActionDefine::MOVE_BY_STICK));
}

TEST_F(PlayerRules, ASkillPressedTooEarlyIsCastWhenItIsReadyInTime) {
  // This isn't a number, and yet a skill that is pressed too early must be kept for a while.
  tables.param(85, "many");
  hearId("MainUIEvents_USE_SKILL_ERROR");
  // A press that has waited 1.5 seconds has lapsed when the skill becomes ready; after 0.5 it is
  // still cast. casts isn't emptied between the rounds, so the round without a cast has to come
  // first.
  for (const auto& [wait, cast] : {std::pair(1.5, Ints{}), {0.5, {2}}}) {
    cooling = 2;
    press(2);
    EXPECT_EQ(news(), "MainUIEvents_USE_SKILL_ERROR 112 ");
    pass(wait);
    cooling = 0;
    pass(0.3);
    EXPECT_EQ(casts, cast) << wait;
  }
}

TEST_F(PlayerRules, TheBarHearsOnlyOfChangesAndCoolDownsRoundToEven) {
  tables.row("spell", 7, "");
  float end = 0;
  const Replaced bar =
      always(typeOf<SkillManager>(), "GetCurPosSkillIDMap", make<ById<int32_t>>(ById<int32_t>{{2, 7}}));
  const Replaced ends = ofSkills("GetCDEndTime", [&](int32_t) { return end; });
  hearTheBar();
  const float now = eng::frameRealTime();
  // The rounds build on each other. The first tells only the skill, the second its two seconds,
  // and the third repeats the same end and is silent. An end of -5 is silent as well, and 0 then
  // clears what was shown. No time passes, so 2000 is exact.
  for (const auto& [newEnd, told] :
       {std::pair(0.0f, "2=7 "), {now + 2, "2000ms "}, {now + 2, ""}, {-5.0f, ""}, {0.0f, "0ms "}}) {
    end = newEnd;
    PlayerSkillManager::GetInstance()->OnPlayerSkillInfoChange();
    EXPECT_EQ(news(), told) << newEnd;
  }

  const Replaced rate = always(typeOf<SkillManager>(), "GetPosCDRate", 0.5f);
  const Replaced add(typeOf<SkillManager>(), "AddCD", [&](Passed arguments) { seen += toText(arguments[2]); });
  const auto changes = make<PbCdChangeSpells>();
  // Half of 3 is 1.5 and half of 5 is 2.5, and both become 2. Rounding halves up would give "23"
  // and cutting them off "12".
  for (const int32_t ms : {3, 5}) {
    const auto change = changes->cd_change_spells.emplace_back(make<PbSpellCdUnit>());
    change->type = 1;
    change->change_cd = ms;
  }
  player->SpellCdChangeResp(TessikProtoUtils::BuildProto(changes));
  EXPECT_EQ(news(), "22");
}

TEST_F(PlayerRules, AButtonForgetsTheCoolDownOfTheSkillBefore) {
  bool isTransformed = false;
  int32_t ownSkill = 7;
  const float soon = eng::frameRealTime() + 2, common = -5;
  player->bufferManager = make<BufferManager>();
  const Replaced replaced[] = {
      {typeOf<BufferManager>(), "ContainsBuffer", Replaced::Answer{[&](auto) { return isTransformed; }}},
      {typeOf<SkillManager>(), "GetCurPosSkillIDMap", Replaced::Answer{[&](auto) {
         return make<ById<int32_t>>(ById<int32_t>{{2, ownSkill}});
       }}}};
  // While he is transformed, the slots come from the first list and their skills from the second,
  // so slot 2 holds 9 instead of his own skill. The ends are 2 seconds ahead for 7, -5 for 8 and 0
  // for 9.
  const Replaced places = always(typeOf<GameData::global_params_helper>(), "GetSpellBarPos",
                                 make<List<int32_t>>(std::vector{2})),
                 form = always(typeOf<GameData::create_player_helper>(), "GetTransSpellList",
                               make<List<int32_t>>(std::vector{9})),
                 ends = ofSkills("GetCDEndTime", [&](int32_t skill) {
                   return skill == 7 ? soon : skill == 8 ? common : 0;
                 });
  for (const int32_t skill : {7, 8, 9}) tables.row("spell", skill, "");
  hearTheBar();
  const auto refreshed = [&] {
    PlayerSkillManager::GetInstance()->OnPlayerSkillInfoChange();
    return news();
  };
  EXPECT_EQ(refreshed(), "2=7 2000ms ");
  isTransformed = true;
  EXPECT_EQ(refreshed(), "2=9 0ms ");
  isTransformed = false;
  EXPECT_EQ(refreshed(), "2=7 2000ms ");
  // For an unchanged skill an end of -5 is silent, as the test above shows. Here the skill
  // changes, so the 2000 ms of 7 must be cleared all the same.
  ownSkill = 8;
  EXPECT_EQ(refreshed(), "2=8 0ms ") << "the common cool-down isn't shown";
}

TEST_F(PlayerRules, RequirementsNameTheKindThatFails) {
  const Replaced text = always(typeOf<GameData::player_condition_helper>(), "GetLimitTips", "too low");
  player->level_ = 40;
  player->vip_right_level_ = 2;
  player->attributes[50] = 1;
  int shown = 0;
  const Replaced tip(typeOf<ToolTipsManager>(), "ShowTip", [&](auto) { shown++; });
  // Each row holds a cell, the answer when all conditions must hold, and the answer when one is
  // enough; 0 means passed. In "1:50,3:2" level 40 fails kind 1 but the second condition holds,
  // hence 1 and 0. In "4:40,3:3" both fail, and 4 is named because it is written first, not
  // because of its number.
  for (const auto& [cell, all, any] : {std::tuple("1:40,3:2,4:41,5:50", 0, 0),
                                       {"1:50,3:2", 1, 0},
                                       {"4:40,3:3", 4, 4},
                                       {"9:41", 9, 9},
                                       {"5:7", 5, 5},
                                       {"", 0, 0}}) {
    const auto conditions = XMLPropertyHandlers::HandleTypeMInt(cell);
    EXPECT_EQ(player->CheckLimitWithIntIntDictionary(conditions, false), all) << cell;
    EXPECT_EQ(player->CheckOrLimit(conditions, false), any) << cell;
  }
  EXPECT_EQ(player->CheckOrLimit(XMLPropertyHandlers::HandleTypeMInt("1:50,3:3"), true), 1);
  // Two conditions fail in the last call, which makes two tips. As the count began before the
  // table, it also shows that passing false kept the earlier checks quiet.
  EXPECT_EQ(shown, 2);
  EXPECT_EQ((Ints{player->CheckLimit(5, Text("7"), false), player->CheckLimit(3, Text("x"), false),
                  player->CheckLimit(1, Text(), false)}),
            (Ints{0, 3, 0}));
}

TEST_F(PlayerRules, TheSpiritFormChangesOnlyWhereTheClientFights) {
  hearId("EntityEvents_SPIRIT_CHANGE_EVENT");
  tables.row("war_spirit", 0, "");
  // The last argument decides whether the attribute may change the form: the same 1 has no effect
  // here and takes effect below. The second of the two equal calls there raises no further event.
  player->ChangeAttr(358, 1, false);
  EXPECT_EQ(player->superChange, 0);
  player->ChangeAttr(357, 1, true);
  EXPECT_EQ(player->commonChange, 0) << "only a season has the common form";
  EXPECT_EQ(news(), "");
  player->ChangeAttr(358, 1, true);
  player->ChangeAttr(358, 1, true);
  EXPECT_EQ(news(), "EntityEvents_SPIRIT_CHANGE_EVENT 1 ");
}

TEST_F(PlayerRules, RevivalsGetDearerAndRunOut) {
  tables.row("instance", 4, "relive_num = 3, relive_cd = '5,9'");
  tables.param(1224, "60");
  tables.param(1212, "30");
  const Replaced byClient = always(typeOf<GameSceneManager>(), "IsRelieveByClient", true);
  const Replaced instance = always(typeOf<Scene>(), "GetInstanceID", 4);
  const auto scene = make<ServerScene>();
  const auto revivals = make<ReliveManager>(scene.get());
  const auto deaths = player->playerAvatarDeathManager = make<PlayerAvatarDeathManager>(player.get());
  hear("SpaceActionEvents_ReliveUseOut");
  // Two deaths come before the first offer, so the three offers belong to the third, fourth and
  // fifth. The waits follow relive_cd, 5 and then 9, and its last value is repeated. The extra 30
  // of parameter 1212 joins at the fifth death.
  deaths->OnDeath();
  deaths->OnDeath();
  for (const Ints& waits : {Ints{5, 0}, {9, 0}, {9, 30}}) {
    deaths->OnDeath();
    revivals->OnPlayerDeath(0);
    const auto offer = shownData.to<Ref<ReviveData>>();
    EXPECT_EQ((Ints{offer->cd, offer->extraCd}), waits);
  }
  EXPECT_EQ(news(), "");
  // This is the fourth revival asked for, one more than relive_num allows, so the event comes now
  // and not before.
  revivals->OnPlayerDeath(0);
  EXPECT_EQ(news(), "SpaceActionEvents_ReliveUseOut ");
  engine.step(61);
  deaths->Update();
  EXPECT_FALSE(deaths->NeedShowCd());
}

TEST_F(PlayerRules, RecentHitsCountAsAssistsUntilTheMissionEnds) {
  const Replaced byClient = always(typeOf<GameSceneManager>(), "IsInClientMap", true);
  const auto kills = make<KillingActionManager>(player.get());
  // His own kill is what makes lastKillingCount 1 when he is killed himself.
  kills->KillAvatar(9);
  kills->BeHitByAvatar(1);
  engine.step(2);
  kills->BeHitByAvatar(2);
  // At his death the hit by 1 is 41 seconds old and the one by 2 is 39, so only 2 assists. After
  // the end of the mission a further killer changes nothing: the record still names 3.
  engine.step(39);
  kills->BeKilledByAvatar(3);
  EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_MissionEnd);
  kills->BeKilledByAvatar(4);
  const auto death = KillingActionManager::BeKilledByAvatarInfo;
  EXPECT_EQ(death->assistIdSet, std::vector<uint32_t>{2});
  EXPECT_EQ(std::pair(death->attackerId, death->lastKillingCount), std::pair(3u, 1u));
}

// After a reconnection he stays where he has walked to. A quick machine has him in the world within two seconds of the
// start, which is no reconnection.
TEST_F(PlayerRules, TheServerPutsHimElsewhereUnlessHeHasJustReconnected) {
  const Replaced city = always(typeOf<GameSceneManager>(), "IsInCity", true);
  // Each call uses a different x, so the place left by an earlier teleport can't pass for success.
  // One second after the reconnection he isn't moved, 2.5 seconds after it he is.
  const auto isPutTo = [&](float x) {
    player->Teleport({x, 0, 5});
    return player->position().x == x;
  };
  engine.step(1);
  EXPECT_TRUE(isPutTo(1));
  NetSocketManager::OnReConnectSucceeded();
  engine.step(1);
  EXPECT_FALSE(isPutTo(2));
  engine.step(1.5);
  EXPECT_TRUE(isPutTo(3));
}

TEST_F(PlayerRules, AnAnswerReachesItsRowUnlessItIsAnError) {
  struct Manager : FeatureManager {
    void OnResp(action_config action, uint32_t errorId, const Bytes& bytes) {
      answer(uint32_t(action), errorId, bytes,
             {{ACTION_REVIVE, &Manager::onMessage}, {ACTION_QUIT_MISSION, &Manager::onNothing}});
    }
    void onMessage(const Ref<PbSpellCdUnit>& message) { heard.push_back(message->change_cd); }
    void onNothing() { heard.push_back(0); }
    Ints heard;
  };
  const auto manager = make<Manager>();
  const Replaced tip(typeOf<SystemInfoManager>(), "Show", [&](Passed arguments) { seen += toText(arguments[1]); });
  const Bytes seven("\x18\x07");
  // The four answers differ in one respect each: a row that takes the message, the same row with
  // error 31, a row that ignores the bytes, and an action without a row. The error reaches the tip
  // instead of the row, and the last one leaves no trace in either list.
  manager->OnResp(action_config::ACTION_REVIVE, 0, seven);
  manager->OnResp(action_config::ACTION_REVIVE, 31, seven);
  manager->OnResp(action_config::ACTION_QUIT_MISSION, 0, seven);
  manager->OnResp(action_config::ACTION_ENTER_MISSION, 0, seven);
  EXPECT_EQ(manager->heard, (Ints{7, 0}));
  EXPECT_EQ(news(), "31");
}
