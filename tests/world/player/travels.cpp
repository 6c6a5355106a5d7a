// What one map leaves to the next, and what the hero does by himself meanwhile; in the whole client.
#include "actor/ACTActor.h"
#include "actor/ACTAnimationController.h"
#include "actor/data/ACTRunTimeData.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "combat/buffs/ActorChangedManager.h"
#include "combat/buffs/BufferManager.h"
#include "combat/buffs/StateManager.h"
#include "combat/drops/EntityDropItem.h"
#include "combat/skills/SkillManager.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "events/SpaceActionEvents.h"
#include "net/TessikWorld.h"
#include "PracticeClient.h"
#include "Replaced.h"
#include "sound/AudioManager.h"
#include "tables/combat/role_helper.h"
#include "tables/combat/vocationHelpers.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/instanceTables.h"
#include "tables/instance/map_helper.h"
#include "tables/system/create_player_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/hud/buttons/FunctionButton.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemNoticeData.h"
#include "world/ai/EntityAI.h"
#include "world/cameras/CameraManager.h"
#include "world/drama/DramaManager.h"
#include "world/entities/EntityDummy.h"
#include "world/entities/models.h"
#include "world/entities/RideManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerStandByManager.h"
#include "world/scenes/GameSceneManager.h"
#include "world/space/SpaceNoticeActionManager.h"

namespace {
// Starts with the hero in the world and in free mode, so that he does nothing by himself unless a
// test wants it. The map is changed through the server, as in play, while wolf() creates its
// creature in the client alone.
struct Travels : testing::Test {
  PracticeClient game;
  Ref<PlayerAvatar> player;
  // Raised before each use, so two wolves of one test never share an id.
  uint32_t lastId = 0x2000000;

  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    player = PlayerAvatar::Player();
    player->fight_ai_mode(PlayerAvatar::kFree);
  }
  // The place is pasted into Lua as two numbers, and the second is the client's z: "20, 31" puts
  // him at {20, 0, 31}. A failed ASSERT leaves only this helper, so the test that called it goes
  // on.
  void travel(int map, const std::string& place) {
    const GameSceneManager* scenes = GameSceneManager::GetInstance();
    game.server.run("player:enter(" + toText(map) + ", " + place + ")");
    // The id of the map may change before loading is over, and loading may end before he has a
    // model, so all three are awaited.
    ASSERT_TRUE(game.until([&] { return scenes->curMapID() == map && !scenes->inLoading() && player->actor(); }));
    game.run(1);
  }
  void toCave() { travel(2, "16, 8"); }  // here the client computes the fights
  void toMeadow() { travel(1, "20, 31"); }
  Ref<EntityDummy> wolf() {
    const Ref<EntityDummy> wolf =
        cast<EntityDummy>(TessikWorld::CreateEntity(++lastId, "Dummy", [&](const auto& entity) {
          entity->SetPosition({18, 0, 10});
          // The kind is set as a number and as text; the count of kills by poison compares the
          // text "101".
          const auto dummy = cast<EntityDummy>(entity);
          dummy->monster_id(101);
          dummy->monster_id_str = "101";
          dummy->camp_pve_type = 2;
        }));
    EXPECT_TRUE(game.until([&] { return bool(wolf->actor()); }));
    return wolf;
  }
  // Mounting goes through the server's attribute, and the mount arrives later, so both helpers
  // wait until the client has followed.
  void ride() {
    game.server.run("player.entity.active_ride_id = 201");
    ASSERT_TRUE(game.until([&] { return bool(player->rideManager->ride()); }));
  }
  void getOff() {
    game.server.run("player.entity.active_ride_id = 0");
    ASSERT_TRUE(game.until([&] { return !player->rideManager->ride(); }));
  }
  bool holds(int32_t buff) const { return player->bufferManager->ContainsBuffer(buff); }
  bool knows(int32_t skill) const {
    return std::ranges::count(player->skillManager->GetLearnedSkillList()->items, skill) > 0;
  }
};

// The first five are buffs. The last is the attribute that kStrong raises by 100.
constexpr int32_t kAura = 4943, kWolfsShape = 107, kPoison = 104, kOfCaves = 108, kStrong = 109, kStrength = 341;
}  // namespace

TEST_F(Travels, ADungeonsGiftsAndWoundsStayThere) {
  // Gives the buff to dungeons of kind 2 and an empty list to everything else, so leaving the cave
  // must take it away again.
  const Replaced gifts(typeOf<GameData::inst_type_operate_helper>(), "GetEnterAddBuffList",
                       Replaced::Answer{[](auto arguments) {
                         const bool isCave = arguments[0].template to<int32_t>() == 2;
                         return make<List<int32_t>>(isCave ? std::vector{kOfCaves} : std::vector<int32_t>());
                       }});
  const int64_t health = player->cur_hp;
  toCave();
  EXPECT_TRUE(holds(kOfCaves));
  // Measured with the gift of the cave but before kStrong, so it is the value to be found again on
  // the second visit.
  const double strength = player->GetAttribute(kStrength);
  player->bufferManager->AddBuffer(kStrong, 0, true, true, true, player->id);
  EXPECT_EQ(player->GetAttribute(kStrength), strength + 100);
  // The wound exists only in the client, where the cave's fights are computed. On the meadow he
  // must have the health from before, not these 7.
  TessikWorld::SynEntityAttr(player.get(), "cur_hp", int64_t(7));

  toMeadow();
  EXPECT_FALSE(holds(kOfCaves));
  EXPECT_EQ(player->cur_hp, health);
  // Removed while he is outside. If the cave brought back the strength it had when he left, the
  // value would be 100 too high on his return.
  player->bufferManager->RemoveBuffer(kStrong);

  toCave();
  EXPECT_EQ(player->GetAttribute(kStrength), strength) << "it has ended outside";
}

TEST_F(Travels, HisSkillsAreThoseOfTheDungeonAndOfHisTier) {
  constexpr int32_t kOfDungeon = 201, kOfSecondTier = 202;
  const auto cave = GameData::instance::table[GameData::map_helper::GetInstanceIDByMapID(2)];
  const auto kind = GameData::inst_type_operate::table[cave->type()];
  // The order matters: the first call fills the stored list from the table, and a first read after
  // the assignment could replace the new list.
  kind->init_spells();  // reads the cell, which is written over here
  kind->init_spellsCell_ = make<List<int32_t>>(std::vector{kOfDungeon});
  toCave();
  EXPECT_TRUE(knows(kOfDungeon));
  toMeadow();
  EXPECT_FALSE(knows(kOfDungeon));

  // The second argument is the tier. Only tier 2 yields the skill, so it can't be known before the
  // server raises his level below.
  const Replaced skills(typeOf<GameData::vocation_level_helper>(), "GetCommonSpellList",
                        Replaced::Answer{[](auto arguments) {
                          const bool isSecond = arguments[1].template to<int32_t>() == 2;
                          return make<List<int32_t>>(isSecond ? std::vector{kOfSecondTier} : std::vector<int32_t>());
                        }});
  game.server.run("player.entity.vocation_level = 2");
  EXPECT_TRUE(game.until([&] { return knows(kOfSecondTier); }));
}

TEST_F(Travels, TheEffectOfALastingBuffStaysWithHim) {
  // Counts the auras that are loaded and hang below the model he is seen with, be it his own, his
  // ride or another shape. The count must be exactly 1 throughout: 0 means that the effect was
  // lost or left on another model, 2 that it was started twice.
  const auto auras = [&] {
    const Handle<ACTActor> seen = player->actorChangedManager->controlActor();
    return std::ranges::count_if(ACTVisualFXManager::GetInstance()->visualFXList(), [&](const auto& effect) {
      return contains(effect->perfabName, "aura") && effect->instance() && effect->instance()->isBelow(&seen->node());
    });
  };
  ride();
  player->bufferManager->give(kAura);
  game.run(0.5);
  EXPECT_EQ(auras(), 1);
  getOff();
  EXPECT_EQ(auras(), 1) << "his ride has taken it along";
  toCave();
  EXPECT_EQ(auras(), 1) << "the change of map has ended it";
  toMeadow();
  EXPECT_EQ(auras(), 1);

  // Nothing removes this buff. His own model is hidden while it lasts and returns when it runs
  // out, and the aura has to move over both times.
  player->bufferManager->give(kWolfsShape);
  ASSERT_TRUE(game.until([&] { return !player->actor()->isVisible(); }));
  game.run(0.5);
  EXPECT_EQ(auras(), 1) << "it is on the hidden model";
  ASSERT_TRUE(game.until([&] { return player->actor()->isVisible(); }));
  game.run(0.5);
  EXPECT_EQ(auras(), 1);
}

TEST_F(Travels, TheGlowOfHisClassShinesOnEveryMap) {
  const auto glow = make<SkillEventData>();
  glow->mainID = 1002;
  glow->eventIdx = 2;
  // A Duration of -1 lets the effect last, so it is still there to be counted after the arrival.
  cast<ACTEventVisualFX>(ACTRunTimeData::GetEventBySkillIDAndEventIdx(1002, 2))->Duration = -1;
  const Replaced ofClass(typeOf<GameData::role_helper>(), "GetEffectEvents",
                         Replaced::Answer{[=](auto) { return make<List<Ref<SkillEventData>>>(std::vector{glow}); }});
  // The second visit begins in the cave itself. The glow must neither be lost nor be added to the
  // one that is already there.
  for (const int32_t visit : {1, 2}) {
    toCave();
    const auto effects = ACTVisualFXManager::GetInstance()->visualFXList();
    EXPECT_EQ(std::ranges::count_if(effects, [](auto& e) { return contains(e->perfabName, "ground_circle"); }), 1)
        << visit;
  }
}

TEST_F(Travels, AnOutfitThatDoesNotComeLeavesHimHisMountAndHisEars) {
  constexpr uint32_t kMissing = 999, kOther = 102;
  // The second outfit needs a model that differs from the worn one, or putting it on would change
  // nothing and the test would pass for nothing.
  const int32_t worn = modelIdOf(*player->actor()), other = worn == 101 ? 102 : 101;
  // One outfit leads to a model number that can't be loaded, one to the other model, and any other
  // outfit to what he wears now.
  const Replaced models(typeOf<GameData::create_player_helper>(), "GetModel", Replaced::Answer{[&](auto arguments) {
                          const auto outfit = arguments[1].template to<uint32_t>();
                          return outfit == kMissing ? 99999 : outfit == kOther ? other : worn;
                        }});
  const uint32_t usual = player->cloth_dress_id();
  const auto wear = [&](uint32_t outfit) { game.server.run(fmt("player.entity.cloth_dress_id = {0}", outfit)); };
  // The sound's listener hangs on his model, so a model that is thrown away during the change
  // could take it along. It must end up below the current one, with the mount present.
  const auto isWhole = [&] {
    return player->rideManager->ride() && AudioManager::Instance()->gameObject()->isBelow(&player->actor()->node());
  };
  ride();
  wear(kMissing);
  // Gives the change time to begin; isWhole also holds before it and would otherwise end the wait
  // at once.
  game.run(1);
  EXPECT_TRUE(game.until(isWhole, 8)) << "it can't be had";

  wear(kOther);
  // A single short step lets the client hear of the new outfit but not finish it, so the way back
  // overtakes the change.
  game.run(0);
  wear(usual);
  game.run(1);
  EXPECT_TRUE(game.until(isWhole, 8)) << "he has changed his mind";
  EXPECT_EQ(modelIdOf(*player->actor()), worn);

  bool isSpiritAllowed = false;
  // Stands in for the whole method and notes whether any call passes a value of 1. Several calls
  // may come, so one is enough and a later 0 doesn't undo it.
  const Replaced spirits(typeOf<PlayerAvatar>(), "ChangeAttr",
                         [&](auto arguments) { isSpiritAllowed |= arguments[2].template to<float>() == 1; });
  toCave();
  EXPECT_TRUE(isSpiritAllowed) << "he still counts as riding";
}

TEST_F(Travels, ACastAndItsPriceStayOnTheirMap) {
  constexpr int32_t kDash = 102;  // it begins half a second after the cast
  // Keeps the arrival on a map from switching him to fighting, which would spend energy or move
  // him and blur the checks.
  const Replaced noFight(typeOf<PlayerAvatar>(), "ChangeFightAIMode", [](auto) {});
  // The monster stands one step beside the place where he will arrive, so a dash that went on
  // after the journey would hurt it.
  const auto neighbour = parse<uint32_t>(game.server.run("return spawnMonster(101, 1, 21, 31).id"));
  const int32_t energy = player->cur_ep;
  toCave();
  EXPECT_TRUE(player->skillManager->PlaySkill(kDash, 0));
  // He leaves 0.1 seconds after the cast, when the price is paid but the dash hasn't begun. The
  // second that travel() waits covers the moment at which it would have started.
  game.run(0.1);
  EXPECT_LT(player->cur_ep, energy);
  toMeadow();
  // The price was taken in the cave, where the client computes, so on the meadow he has the energy
  // from before again.
  EXPECT_EQ(player->cur_ep, energy);
  const auto other = EntityCreature::find(neighbour);
  ASSERT_TRUE(other);
  EXPECT_EQ(other->cur_hp, other->max_hp);
  // A dash carried over would have pushed him away from the place of arrival.
  EXPECT_LT(player->position().flat().distance({20, 0, 31}), 0.5f);
}

TEST_F(Travels, HisFirstBlowAfterAStretchIsNotBrokenOff) {
  constexpr int32_t kStretch = 3, kDash = 2;
  const auto figure = player->actor()->animationController;
  {
    // Makes him stretch almost at once. The replacement ends with this block, so the second
    // InitArgs reads the usual parameter again.
    const Replaced often(
        typeOf<GameData::global_params_helper>(), "GetGlobalParam", Replaced::Answer{[](auto) {
          return Value("0.1,0.1," + toText(kStretch + PlayerStandByManager::STAND_BY_ACTION_FIGHT_OFFSET));
        }});
    PlayerStandByManager::Instance()->InitArgs();
  }
  ASSERT_TRUE(game.until([&] { return figure->LastAction == kStretch; }));
  PlayerStandByManager::Instance()->InitArgs();  // one is enough
  // The blow must follow a stretch that has finished, and this waits for the figure to be ready
  // again.
  ASSERT_TRUE(game.until([&] { return figure->IsInReady(); }));
  game.server.run("player.lockedId = command.wolf(player, 7, 0, 50)");
  game.run(0.5);
  // Enough energy that the cast can't be refused for its price.
  player->cur_ep = 1000;
  ASSERT_NE(player->skillManager->PlaySkillByPos(kDash, 0), 0);
  // Taken right after the cast, this is the action of the blow. If the end of the stretch sets
  // another action during the dash, the comparison at the end fails.
  const int32_t blow = figure->LastAction;
  const Vec3 start = player->position();
  ASSERT_TRUE(game.until([&] { return player->position().distance(start) > 3; }, 1));
  EXPECT_EQ(figure->LastAction, blow);
}

TEST_F(Travels, WhoDiesOfPoisonWasKilledByHimWhoGaveIt) {
  toCave();
  std::vector<std::string> kills;
  EventDispatcher::AddEventListener(SpaceActionEvents::SpaceActionEvents_Cond,
                                    [&](int32_t, const std::string& what) { kills.push_back(what); });
  const auto victim = wolf();
  // Kept apart because the entity is gone by the time that the id is needed, both for the wait and
  // as the giver of the second poison.
  const uint32_t id = victim->id;
  // So little health that the poison alone kills it within the 5 seconds; the hero never strikes.
  victim->cur_hp = 5;
  victim->bufferManager->AddBuffer(kPoison, 0, true, true, true, player->id);
  EXPECT_TRUE(game.until([&] { return !TessikWorld::HasEntity(id); }, 5));
  EXPECT_EQ(std::ranges::count(kills, "101"), 1) << "the goals of the map count it";
  EXPECT_TRUE(game.until([&] { return contains(join(game.events(), "\n"), "mon_die_req"); }, 5));

  // The giver can no longer be looked up, and the poison must still work and lead to the panel for
  // his revival.
  TessikWorld::SynEntityAttr(player.get(), "cur_hp", int64_t(5));
  player->bufferManager->AddBuffer(kPoison, 0, true, true, true, id);  // it has gone
  EXPECT_TRUE(game.until([] { return PanelManager::Instance()->IsPanelShowing(PanelName::RevivePanel); }, 5));
}

TEST_F(Travels, AFilmHoldsTheHeroBackAndEndsWithItsMap) {
  DramaManager& films = *DramaManager::GetInstance();
  const auto fightsByHimself = [&] { return player->entityAI && player->entityAI->blackBoard->thinkable(); };
  toCave();
  films.RunDrama(1, "greeting", "");
  films.pausePlayersAI(true);
  // Each switch of the mode could wake his AI again, so fighting is chosen both before and after
  // free mode. He has to stay still in all three cases while the film holds him.
  for (const int32_t mode : {PlayerAvatar::kAutoFight, PlayerAvatar::kFree, PlayerAvatar::kAutoFight}) {
    player->fight_ai_mode(mode);
    game.run(0.2);
    EXPECT_FALSE(fightsByHimself()) << mode;
  }
  // The pause is never lifted by hand; the change of map has to end the film and the pause with
  // it.
  toMeadow();
  EXPECT_FALSE(films.IsRunning("greeting", ""));
  player->fight_ai_mode(PlayerAvatar::kAutoFight);
  game.run(0.2);
  EXPECT_TRUE(fightsByHimself());
}

TEST_F(Travels, NeitherAUselessDropNorAFriendKeepsTheHeroFromFighting) {
  toCave();
  const auto enemy = wolf();
  // The drop lies exactly where he stands and refuses to be picked up, so an AI that keeps trying
  // would never get to the wolf.
  const uint32_t drop = parse<uint32_t>(
      game.server.run("return spawn('DropItem', 2, player.entity.x, player.entity.y, { type_id = 7 }).id"));
  const Replaced refusal(typeOf<EntityDropItem>(), "BePicked", Replaced::Answer{[](auto) { return false; }});
  ASSERT_TRUE(game.until([&] { return TessikWorld::HasEntity(drop); }));
  const int64_t health = enemy->cur_hp;
  player->fight_ai_mode(PlayerAvatar::kAutoFight);
  EXPECT_TRUE(game.until([&] { return enemy->cur_hp < health; }, 12)) << "he stands on the drop";

  const uint32_t friendId =
      parse<uint32_t>(game.server.run("local id = command.rival(player, 'Morwen', 1, 0) "
                                      "entity(id):set { map_camp_id = 1 } return id"));
  ASSERT_TRUE(game.until([&] { return TessikWorld::HasEntity(friendId); }));
  // The friend shares his camp and can't be fought, so his AI must leave the locked target and
  // find the wolf by itself.
  player->lock_target_id(friendId);
  const int64_t left = enemy->cur_hp;
  // The wolf may already be dead from the first part, and that counts as well.
  EXPECT_TRUE(game.until([&] { return enemy->cur_hp < left || !TessikWorld::HasEntity(enemy->id); }, 8))
      << "he looks at a friend";
}

TEST_F(Travels, TheNoticesOfABattleEndWithIt) {
  toCave();
  // Thirty notices of 3000 ms would take a minute and a half one after another. Some five seconds
  // after the journey the warning must be off, so those still waiting have to go with the battle.
  for (int32_t kills = 1; kills <= 30; kills++) {
    const auto notice = make<SystemNoticeDisplayData>();
    notice->type = 1;
    notice->content = 55316;  // "{0} has slain {1}!"
    notice->objArr = make<List<Value>>(std::vector<Value>{"Robin", kills});
    notice->time = 3000;
    SpaceNoticeActionManager::Instance()->AddSystemNotice(notice);
  }
  const BasePanel* panel = PanelManager::Instance()->GetPanel(PanelName::BattleElement);
  const eng::Node* warning =
      panel->node().find("Container_battleElement/Container_notice/Container_middleCenter/Container_jineng");
  EXPECT_TRUE(game.until([&] { return warning->activeSelf(); }));
  toMeadow();
  game.run(4);
  EXPECT_FALSE(warning->activeSelf());
}

// The icon of a new feature flies to its button from a panel of its own, whose first load takes a moment.
struct NewFeatures : testing::Test {
  // The client must be running with the hero in free mode, or he might gain levels by fighting and
  // open the features too early.
  static constexpr int32_t kFirst = 5501, kSecond = 5502;  // they open at the levels 2 and 3
  PracticeClient game;
  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    game.run(1);
    PlayerAvatar::Player()->fight_ai_mode(PlayerAvatar::kFree);
  }
  static bool hasButton(int32_t function) {
    eng::Node& hud = PanelManager::Instance()->GetPanel(PanelName::MainUIField)->node();
    return std::ranges::any_of(hud.below<ModuleMainUI::FunctionButton>(true),
                               [&](const auto& button) { return button->Visible() && button->shows(function); });
  }
};

TEST_F(NewFeatures, HaveTheirButtonsAfterAChangeOfMap) {
  // The level and the map change in one script, so he is already leaving when the panel for the
  // flying icon is first wanted.
  game.server.run("player.entity.level = 2 player:enter(2, 16, 8)");
  game.run(10);
  EXPECT_EQ(GameSceneManager::GetInstance()->curMapID(), 2);
  EXPECT_TRUE(hasButton(kFirst));
}

TEST_F(NewFeatures, HaveTheirButtonsWhenABossAppears) {
  for (const int32_t function : {kFirst, kSecond}) {
    // The button must be missing before the level rises, or finding it afterwards would prove
    // nothing. Each round adds one level, 2 and then 3.
    EXPECT_FALSE(hasButton(function));
    game.server.run("player.entity.level = player.entity.level + 1");
    // The event has to fall into the flight or the loading before it, so the panel counts as soon
    // as it is awaited.
    ASSERT_TRUE(game.until([] { return PanelManager::Instance()->isShownOrAwaited(PanelName::FunctionOpenEffect); }));
    EventDispatcher::TriggerEvent(MainUIEvents::SHOW_BOSS_HP);  // it folds the bars
    game.run(10);
    EXPECT_TRUE(hasButton(function));
  }
}

// The dungeon in which he had left the game is over: the server sends him out as soon as he has arrived.
TEST(Arrivals, WhoIsSentOnAtOnceHasHisInterface) {
  // Without a wait the order to leave comes right upon his arrival, with 0.15 seconds a few frames
  // later. The flag in the script is needed because the second map reports itself as loaded too,
  // which would send him on without end.
  for (const char* delay : {"0", "0.15"}) {
    PracticeClient game;
    game.server.run(fmt(R"(
      local isSentOn = false
      function on.loaded(player)
        if isSentOn then return end
        isSentOn = true
        after({0}, function() player:enter(2, 16, 8) end)
      end)",
                        delay));
    EXPECT_TRUE(game.play("lib/enter"));
    game.run(5);
    EXPECT_EQ(GameSceneManager::GetInstance()->curMapID(), 2);
    for (const int32_t panel :
         {PanelName::MainUIField, PanelName::BattleElement, PanelName::MainBattleUI, PanelName::HPPanel})
      EXPECT_TRUE(PanelManager::Instance()->IsPanelShowing(panel)) << panel << ", after " << delay << " s";
  }
}

TEST_F(Travels, WhoIsStunnedOnHisWayToADropStillFetchesIt) {
  constexpr int32_t kStun = 106;
  // The stun strikes at two slightly different points of the walk, so that it falls at different
  // moments between two decisions of his AI.
  for (const float way : {2.2f, 2.3f}) {  // within one step of his thinking
    // In free mode he doesn't set out before the drop is there and his starting point is noted.
    player->fight_ai_mode(PlayerAvatar::kFree);
    toCave();
    const uint32_t drop = parse<uint32_t>(
        game.server.run("return spawn('DropItem', 2, player.entity.x, player.entity.y + 9, { type_id = 7 }).id"));
    ASSERT_TRUE(game.until([&] { return TessikWorld::HasEntity(drop); }));
    const Vec3 start = player->position();
    player->fight_ai_mode(PlayerAvatar::kAutoFight);
    ASSERT_TRUE(game.until([&] { return player->position().distance(start) > way; }, 5));
    // The drop is 9 away and he has come little more than 2, so he must set out again after the
    // stun. Its 4 seconds leave him 6 of the 10 for the rest.
    player->bufferManager->give(kStun, 4000);
    EXPECT_TRUE(game.until([&] { return !TessikWorld::HasEntity(drop); }, 10)) << way;
    // A drop that is left over would draw him in the next round and make its result depend on this
    // one.
    game.server.run("for _, drop in ipairs(entities(2, 'DropItem')) do drop:remove() end");
    game.run(0.3);
  }
}
