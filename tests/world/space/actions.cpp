/*
 * Plays the scripted actions of a space, such as timers, triggers, monsters, cameras and cut
 * scenes, in a running client. A test writes records into the data of the current space, starts
 * them through the action manager and lets the game run. Effects are read mostly from how often
 * the follow-up actions 91 to 99 were started, otherwise from entities, notices and calls to the
 * server. Times in records are mostly milliseconds and pos_x_i and pos_z_i are hundredths, while
 * game.run() takes seconds. The last tests play a whole map, the wolves' den, to its win and its
 * loss.
 */
#include "actor/ACTActor.h"
#include "combat/buffs/ActorChangedManager.h"
#include "combat/buffs/BufferManager.h"
#include "combat/buffs/StateManager.h"
#include "combat/drops/EntityDeathDropItem.h"
#include "combat/drops/EntityDropItemClient.h"
#include "combat/SystemCombatAttriData.h"
#include "engine/system/Console.h"
#include "engine/world/Animator.h"
#include "events/BattleUIEvents.h"
#include "events/SpaceActionEvents.h"
#include "features/dungeon/MissionManager.h"
#include "PracticeClient.h"
#include "protocol/spaceEvents.h"
#include "protocol/TessikProtoUtils.h"
#include "Replaced.h"
#include "tables/instance/instance_helper.h"
#include "ui/dialogs/MessageBoxData.h"
#include "world/cameras/CameraManager.h"
#include "world/drama/DramaManager.h"
#include "world/drama/DramaUtils.h"
#include "world/entities/EntityConfig.h"
#include "world/entities/EntityDummy.h"
#include "world/entities/EntityNPC.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/Scene.h"
#include "world/space/actions/BHEntityBase.h"
#include "world/space/SpaceActionInspectingManager.h"
#include "world/space/SpaceData.h"
#include "world/space/SpaceNoticeActionManager.h"

namespace {
// The player stands at 16, 8 in the empty cave, whose space gets the records of the test. The actions 91 to 99 only
// count how often they were started.
struct SpaceScript : testing::Test {
  PracticeClient game;
  // Every notice the client shows is added here in order; a test may empty the list to look only
  // at what follows.
  std::vector<Ref<SystemNoticeData>> notices;

  // The arrival comes first because add() writes into the data of the space the player is in at
  // that moment.
  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    travel("2, 16, 8");
    for (int id = 91; id <= 99; id++) add(id, "Dispatch");
    EventDispatcher::AddEventListener(BattleUIEvents::SHOW_INFOMATION,
                                      [this](const auto& notice) { notices.push_back(notice); });
  }
  // Waits for another scene object and not for a map number, so it also works for a journey within
  // one map. The console is cleared last, so that a test finds only messages of its own.
  void travel(const std::string& place) {
    const Ref<Scene> left = scenes()->scene();
    game.server.run("player:enter(" + place + ")");
    ASSERT_TRUE(game.until([&] { return scenes()->scene() != left && !scenes()->inLoading() && player()->actor(); }));
    game.run(1);
    eng::clearConsole();
  }
  static GameSceneManager* scenes() { return GameSceneManager::GetInstance(); }
  static Ref<PlayerAvatar> player() { return PlayerAvatar::Player(); }
  // The scene's manager is fetched anew on each call, since a journey brings another scene.
  static Ref<SpaceActionManager> actions() {
    return getMember(*scenes()->scene(), "_actionManager").to<Ref<SpaceActionManager>>();
  }

  // `members` is "name=value name=value". It is the client's action unless they say otherwise.
  static void add(int id, const std::string& kind, const std::string& members = "") {
    const auto section = make<XmlElement>(), record = section->add("entity");
    record->add("id_i", toText(id));
    record->add("type", kind + "Action");
    // Blanks separate the members, so a value cannot contain one, and whatever follows a second
    // equals sign is lost.
    for (const std::string& member : splitNonEmpty(members, " "))
      record->add(split(member, "=")[0], split(member, "=")[1]);
    // The type decides who may start the action: 1 the client, 2 the server. With 0 the client
    // starts it in neither way.
    if (!record->child("action_type_i")) record->add("action_type_i", "1");
    scenes()->curSpaceData()->entities->Load(section);
  }
  // Starts the action at the player's place and in his name. The result is its running number, or
  // 0 if the start was refused.
  static int32_t create(int id, bool fromServer = false) {
    return actions()->CreateAction(id, player()->position(), player()->id, fromServer);
  }
  // The 0.2 s count towards every time a test measures afterwards.
  void play(int id, const std::string& kind, const std::string& members) {
    add(id, kind, members);
    create(id);
    game.run(0.2);
  }
  static int count(int id) { return actions()->GetTriggeredCount(id); }
  static void report(int32_t type, const std::string& what) {
    EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_Cond, type, what);
  }
  static std::vector<Ref<EntityDummy>> dummies() {  // oldest first
    auto all = ActionEntitiesUtils::all<EntityDummy>();
    std::ranges::sort(all, {}, [](const auto& dummy) { return dummy->id; });
    return all;
  }
  // Returns only when the monster has left the world, so dummies() no longer lists it and the next
  // index is right.
  void kill(const Ref<EntityDummy>& dummy) {
    const uint32_t id = dummy->id;
    dummy->stateManager->SetState(state_config::AVATAR_STATE_DEATH, true, true, false);
    EXPECT_TRUE(game.until([&] { return !TessikWorld::HasEntity(id); }));
  }
  // The short run gives the regions time to notice the new place.
  void stepTo(float x, float z) {
    player()->Teleport({x, 0, z});
    game.run(0.3);
  }
  // Three points of x, y and z. The blank in front lets the text be put behind other members.
  static constexpr const char* kThreePoints = " monster_ponits_l=15,0,10,16,0,10,17,0,10";
  // The centre is 16, 10. Tests step to 16, 10 to be inside and to 16, 6 to be outside.
  static constexpr const char* kBox = " pos_x_i=1600 pos_z_i=1000 rotation_pos_l=0,0,0 boxSize=8,4,2";
};
}  // namespace

TEST_F(SpaceScript, StartsAreLimitedByCountAndAuthorityAndEndWithTheCombat) {
  add(10, "Timer", "time_type_args_l=9000 max_trig_num_i=2 origin_point_type_i=1 origin_point_args_l=200,-100");
  add(11, "Dispatch", "action_type_i=2");
  add(12, "Dispatch", "action_type_i=0");
  add(13, "Teleport");
  const int32_t first = create(10);
  // The origin is the player's place plus the arguments in hundredths: 16 + 2 and 8 - 1.
  EXPECT_LT((eng::find("TimerAction(10)")->pos() - Vec3(18, 0, 7)).length(), 0.1f);
  // Five refusals: the server's action asked for by the client, type 0 from either side, a kind
  // that is not taken into the data, and an id without a record.
  EXPECT_EQ(create(11) + create(12) + create(12, true) + create(13) + create(14), 0);
  EXPECT_EQ(create(11, true), first + 1);
  // The refused starts have used up no numbers.
  EXPECT_EQ(create(10), first + 2);
  EXPECT_TRUE(actions()->TerminateActions(10));
  EXPECT_FALSE(actions()->TerminateActions(10));
  // The limit of two counts starts, not running actions, so ending both doesn't allow a third.
  EXPECT_EQ(create(10), 0);
  EXPECT_FALSE(actions()->ExistAction(13));

  // The timer ends at once, but its followers wait another 1.5 s. The empty entry between the
  // commas is skipped.
  play(20, "Timer", "time_type_args_l=0 next_actions_l=91,,92 next_actions_delay_time_i=1500");
  EXPECT_EQ(count(91), 0);
  game.run(1.5);
  EXPECT_EQ(count(91) + count(92), 2);

  // Leaves followers waiting for their delay and a second action running, so that ending
  // everything has both to clear away.
  create(20);
  game.run(0.2);
  add(21, "WeaveCount");
  create(21);
  eng::clearConsole();
  actions()->TerminateAllActions();
  // After all actions were ended the space accepts no new one.
  EXPECT_EQ(create(93), 0);
  game.run(2);
  EXPECT_EQ(eng::find("ActionEntities")->childCount(), 0);
  EXPECT_FALSE(eng::consoleHas("BHEntity"));
}

TEST_F(SpaceScript, TimersAreLengthenedSetAndTerminated) {
  play(10, "Timer", "time_type_args_l=2000 next_actions_l=91 is_can_trigger_notice_i=1");
  play(11, "TimerAlter", "target_id_i=10 change_type_i=1 delay_time_i=2000 success_actions_l=92 fail_actions_l=93");
  // The timer has run 0.4 s by now and ends at 2 + 2 = 4 s. This run stops at 3.6 s, the next at
  // 4.2 s.
  game.run(3.2);
  EXPECT_EQ(count(91), 0);
  game.run(0.6);
  EXPECT_EQ(count(91), 1);
  EXPECT_EQ(count(92), 1);
  // The second notice carries the 2000 ms that were added, not the time that is left.
  EXPECT_EQ(cast<SystemNoticeRightUpData>(notices.at(1))->time, 2000);

  create(10);
  game.run(0.2);
  // Type 0 sets the remaining time instead of adding to it, so the timer ends within the 0.2 s of
  // play().
  play(12, "TimerAlter", "target_id_i=10 change_type_i=0 delay_time_i=100");
  EXPECT_EQ(count(91), 2);

  create(10);
  // Id 50 has no record. The list then counts as failed and starts 95, but the timer 10 is ended
  // all the same.
  play(13, "Terminate", "target_ids_l=50,10,13 success_actions_l=94 fail_actions_l=95");
  play(14, "Timer", "time_type_args_l=soon next_actions_l=96");
  game.run(3);
  // 91 had 2 before, so the sum shows that the ended timer, the success list and the timer with
  // the unreadable time started nothing.
  EXPECT_EQ(count(91) + count(94) + count(96), 2);
  EXPECT_EQ(count(95), 1);
}

TEST_F(SpaceScript, RandomDrawsGoByWeightAndAlwaysEnd) {
  // A weight of 0 is never drawn. The other two share a hundred draws, about 50 each, and the
  // bound of 25 leaves room for chance.
  play(10, "Random", "random_num_i=100 random_actions_l=91,92,93 random_weight_l=0,1,1");
  EXPECT_EQ(count(91), 0);
  EXPECT_GT(std::min(count(92), count(93)), 25);
  // Type 1 draws each entry at most once. After 96 and 94 only the weight 0 is left, so the
  // drawing ends long before nine.
  play(11, "Random", "random_type_i=1 random_num_i=9 random_actions_l=94,95,96 random_weight_l=1,0,50");
  EXPECT_EQ(std::vector({count(94), count(95), count(96)}), std::vector({1, 0, 1}));
  play(12, "Random", "random_num_i=1 random_actions_l=97 random_weight_l=0");
  // A number of draws this large must be turned down as a whole and not worked through, so even
  // the valid entry isn't started.
  play(13, "Random", "random_num_i=2000000000 random_actions_l=97 random_weight_l=1");
  EXPECT_EQ(count(97), 0);
}

TEST_F(SpaceScript, ConditionsCountKillsScoresHitPointsAndDramas) {
  const std::string kills = "event_type_i=1 event_action_s=7;8 event_trigger_num_l=2,1 ";
  // Both goals have to be met here, two of 7 and one of 8; the next record is content with either
  // and closes after firing once.
  play(10, "CondTrigger", kills + "is_and_type_i=1 is_can_trigger_notice_i=1 next_actions_l=91");
  play(11, "CondTrigger", kills + "close_flag_i=1 next_actions_l=92");
  // One notice for each goal of the first trigger; the second asks for none.
  EXPECT_EQ(notices.size(), 2);
  // The 9 belongs to no goal. The 8 meets the second trigger's goal, while the first still lacks
  // another 7.
  for (const char* monster : {"7", "9", "8"}) report(1, monster);
  EXPECT_EQ(std::pair(count(91), count(92)), std::pair(0, 1));
  for (const char* monster : {"7", "8", "7"}) report(1, monster);
  EXPECT_EQ(std::pair(count(91), count(92)), std::pair(1, 1));

  play(12, "CondTrigger",
       "event_type_i=163 event_action_s=7 event_trigger_num_l=10 is_can_trigger_notice_i=1 next_actions_l=93");
  // A change is kind, amount and target. From 0 the score goes to 3, then to 3 * 3 = 9, stays 9
  // because the next change is meant for 8, falls to 0 and rises to 6.
  for (const auto& [change, score] : {std::pair("1:3:7", 3), {"2:3:7", 9}, {"0:5:8", 9}, {"3:0:7", 0}, {"0:6:7", 6}}) {
    report(163, change);
    EXPECT_EQ(cast<SystemNoticeRightUpData>(notices.back())->killMonsterNum, score) << change;
  }
  play(13, "CondTrigger", "event_type_i=101 event_action_s=14 event_trigger_num_l=1 next_actions_l=94");
  // Adds 4 to the score of 7, which takes it from 6 to the 10 needed for 93. Its own start is what
  // the trigger before it waits for, hence 94.
  play(14, "Count", "target_type_arg_i=7 count_type_arg_i=4");
  EXPECT_EQ(count(93) + count(94), 2);

  play(15, "SpawnMonster", std::string("monster_ids_l=101 monster_nums_l=1") + kThreePoints);
  // Waits until the monster 101 has no more than half its hit points: 0.6 must not fire it and 0.4
  // must.
  play(16, "CondTrigger", "event_type_i=6 event_action_s=101,0.5 event_trigger_num_l=1 next_actions_l=95");
  for (const auto& [share, fired] : {std::pair(0.6, 0), {0.4, 1}}) {
    TessikWorld::SynEntityAttr(dummies().at(0), "cur_hp", int64_t(dummies().at(0)->max_hp * share));
    game.run(0.2);
    EXPECT_EQ(count(95), fired);
  }

  play(17, "CondTrigger", "event_type_i=997 event_action_s=12 event_trigger_num_l=1 next_actions_l=96");
  DramaManager::GetInstance()->AddTiggerCount(12);
  // One trigger was made before the drama was counted and this one after it, yet 96 may start only
  // once.
  create(17);
  game.run(0.2);
  EXPECT_EQ(count(96), 1);
}

TEST_F(SpaceScript, ARegionFiresOnEntryAfterAStayOrOnLeaving) {
  const std::string region = std::string("trig_qualification_i=3") + kBox;
  // Closes after firing twice, so the third entry at the end leaves 91 at 2.
  play(10, "RegionTrigger", region + " close_flag_i=2 next_actions_l=91");
  // Fires after each 2 s of staying. The timer 13 begins with the entry and is ended when the
  // player leaves.
  play(11, "RegionTrigger",
       region + " trig_type_arg_i=2000 is_can_trigger_notice_i=1 next_actions_l=92 trig_curr_actions_l=13");
  play(12, "RegionTrigger", region + " trig_type_i=1 next_actions_l=93");
  add(13, "Timer", "time_type_args_l=1000 next_actions_l=94");
  const auto fired = [] { return std::vector{count(91), count(92), count(93), count(94)}; };
  stepTo(16, 10);
  EXPECT_EQ(cast<SystemNoticeProgressData>(notices.at(0))->time, 1999);
  stepTo(16, 6);
  game.run(3);
  // The first stay lasted 0.3 s: enough for the entry and the leaving, too short for the 2 s and
  // for the timer of 1 s. That timer would have fired during the 3 s if leaving hadn't ended it.
  EXPECT_EQ(fired(), std::vector({1, 0, 1, 0}));
  stepTo(16, 10);
  game.run(4);
  // A stay of 4.3 s holds two periods of 2 s and one run of the timer. Nobody has left again, so
  // 93 stays at 1.
  EXPECT_EQ(fired(), std::vector({2, 2, 1, 1}));
  stepTo(16, 6);
  stepTo(16, 10);
  EXPECT_EQ(count(91), 2);
}

TEST_F(SpaceScript, AStayEndsWithTheOneWhoBeganItAndOnlyThen) {
  play(10, "SpawnMonster", std::string("monster_ids_l=101,102 monster_nums_l=1,1") + kThreePoints);
  const auto pack = dummies();
  play(11, "RegionTrigger",
       std::string("trig_qualification_i=3 trig_type_arg_i=2000 close_flag_i=1 next_actions_l=91") + kBox);
  play(12, "RegionTrigger", std::string("trig_qualification_i=2 trig_qualificationArg_l=101 trig_type_arg_i=2000 "
                                        "next_actions_l=92") + kBox);
  stepTo(16, 10);
  game.run(0.5);
  // Must not break off the stay of the player or of the other monster.
  pack.at(1)->Teleport({16, 0, 16});  // another one walks out
  game.run(0.5);
  // This monster's stay is about 1.5 s old here, so it dies before the 2 s are full.
  kill(pack.at(0));
  // Takes the player's stay well beyond 2 s, so 91 starts although both monsters have gone.
  game.run(1.5);
  EXPECT_EQ(count(91), 1);
  EXPECT_EQ(count(92), 0);
}

TEST_F(SpaceScript, AStayBeginsAnewForAHeroWhoIsRevivedOnTheSpot) {
  play(10, "RegionTrigger", std::string("trig_qualification_i=3 next_actions_l=91") + kBox);
  play(11, "RegionTrigger", std::string("trig_qualification_i=3 trig_type_arg_i=2000 next_actions_l=92") + kBox);
  stepTo(16, 10);
  player()->stateManager->SetState(state_config::AVATAR_STATE_DEATH, true, true, false);
  // Longer than the stay needs, so time spent dead in the box would show up in 92.
  game.run(3);
  EXPECT_EQ(count(92), 0);
  scenes()->DoRelive(1, 1);
  ASSERT_TRUE(game.until([] { return !player()->IsDeath(); }));
  game.run(2.5);
  // Makes sure that he was revived where he fell; elsewhere the counts below would mean nothing.
  EXPECT_NEAR(player()->position().z, 10, 0.5);
  EXPECT_EQ(count(92), 1);
  EXPECT_EQ(count(91), 1) << "he has not entered it again";
}

TEST_F(SpaceScript, ARegionCountsAHeroOnceWhateverHeWears) {
  constexpr uint32_t kStranger = 77, kOutfit = 102;
  play(10, "RegionTrigger", std::string("trig_qualification_i=3 next_actions_l=91") + kBox);
  play(11, "RegionTrigger", std::string("trig_qualification_i=3 trig_type_i=1 next_actions_l=92") + kBox);
  const auto visits = [&] {
    stepTo(16, 10);
    stepTo(16, 6);
    return std::pair(count(91), count(92));
  };
  player()->actorChangedManager->ChangeActor(1001);
  game.run(1);
  // His own body is hidden behind the other shape, and the region still has to find him.
  ASSERT_FALSE(player()->actor()->isVisible());
  EXPECT_EQ(visits(), std::pair(1, 1)) << "he has another shape";
  player()->actorChangedManager->ChangeBack();

  // Another player, who stands outside the box in the very outfit the hero will put on later.
  const auto stranger = cast<EntityAvatar>(TessikWorld::CreateEntity(kStranger, "Avatar", [](const auto& entity) {
    const auto avatar = cast<EntityAvatar>(entity);
    avatar->vocation = 1;
    avatar->is_net_connected(1);
    avatar->cloth_dress_id(kOutfit);
    avatar->SetPosition({14, 0, 6});
  }));
  ASSERT_TRUE(game.until([&] { return bool(stranger->actor()); }));
  game.run(1);
  const Handle<ACTActor> clothes = stranger->actor();
  // Gives the body back, so that the hero can receive the same one. The comparison below confirms
  // that he did.
  TessikWorld::DestroyEntity(kStranger);
  game.run(0.5);
  stepTo(16, 10);
  TessikWorld::SynEntityAttr(player(), "cloth_dress_id", kOutfit);
  game.run(2);
  EXPECT_EQ(player()->actor(), clothes);
  // One for the entry just made. The change of body inside the box counts neither as leaving nor
  // as a new entry.
  EXPECT_EQ(count(91), 2) << "he has changed inside";
  stepTo(16, 6);
  EXPECT_EQ(visits(), std::pair(3, 3)) << "another player has worn these";
}

TEST_F(SpaceScript, AMonsterThatTheCameraLeavesIsTheSameOneWhenItComesBack) {
  constexpr int32_t kMark = 4943;
  play(10, "SpawnMonster", std::string("monster_ids_l=101 monster_nums_l=1") + kThreePoints);
  play(11, "RegionTrigger", std::string("trig_qualification_i=1 next_actions_l=91") + kBox);
  const Ref<EntityDummy> wolf = dummies().at(0);
  const uint32_t id = wolf->id;
  // Two fifths lie below the half that the trigger further down waits for. Multiplying first keeps
  // the whole-number division exact to the last point.
  const int64_t health = wolf->max_hp * 2 / 5;
  TessikWorld::SynEntityAttr(wolf, "cur_hp", health);
  wolf->bufferManager->AddBuffer(kMark, -1, true, true, true, player()->id);
  play(12, "CondTrigger", "event_type_i=6 event_action_s=101,0.5 event_trigger_num_l=1 next_actions_l=92");
  game.run(0.5);
  EXPECT_EQ(count(91), 1);
  // How often it has fired by now doesn't matter here; the number only must not grow when the
  // monster comes back.
  const int wounded = count(92);

  DramaManager::GetInstance()->RunDrama(1, "greeting", "");
  ASSERT_TRUE(game.until([] { return bool(DramaUtils::GetCreatureByEntityDramaID("1")); }));
  const Ref<EntityCreature> performer = DramaUtils::GetCreatureByEntityDramaID("1");
  {
    // While this object lives nothing counts as being in view, so the wolf is taken out of the
    // world. The block ends it, and the wolf can return.
    const Replaced lookAway(typeOf<CameraManager>(), "CheckEntityInScreen",
                            Replaced::Answer{[](auto) { return Value(false); }});
    ASSERT_TRUE(game.until([&] { return !TessikWorld::HasEntity(id); }));
    // The performer of a running drama is exempt and stays the same object out of view.
    EXPECT_EQ(DramaUtils::GetCreatureByEntityDramaID("1"), performer);
  }
  ASSERT_TRUE(game.until([&] { return TessikWorld::HasEntity(id); }));
  game.run(1);
  const auto back = EntityCreature::find(id);
  EXPECT_EQ(back->cur_hp, health);
  EXPECT_TRUE(back->bufferManager->ContainsBuffer(kMark));
  // The return is neither a new entry into the region nor a new wound.
  EXPECT_EQ(std::pair(count(91), count(92)), std::pair(1, wounded));
}

TEST_F(SpaceScript, AWaveGoesOnOnlyWhenItsLastMonsterWasKilled) {
  // The entry without an id is skipped together with its 5, which leaves 2 + 2 monsters.
  play(10, "SpawnMonster", std::string("monster_ids_l=101,,102 monster_nums_l=2,5,2 next_actions_l=11") + kThreePoints);
  add(11, "Timer", "time_type_args_l=9000 origin_point_type_i=1");
  ASSERT_EQ(dummies().size(), 4);
  // The message asks for six more groups of coordinates: the numbers add up to 2 + 5 + 2 = 9 and
  // only three points are given.
  EXPECT_TRUE(eng::consoleHas("请添加6组坐标"));
  while (dummies().size() > 1) kill(dummies()[0]);
  EXPECT_EQ(count(11), 0);
  kill(dummies().at(0));
  // The next action starts where the last monster died. The fourth one stood on the first point
  // again, as there are only three.
  EXPECT_NEAR(eng::find("TimerAction(11)")->pos().x, 15, 0.1);

  // Handling 1 takes the monsters away without going on, so 11 keeps its count of 1. Handling 0
  // lets the wave go on as after a kill.
  for (const auto& [handling, waves] : {std::pair(1, 1), {0, 2}}) {
    create(10);
    game.run(0.2);
    play(20 + handling, "CollectMonster",
         "target_type_i=3 target_ids_l=5,10 target_handle_type_i=" + toText(handling) + kBox);
    EXPECT_EQ(dummies().size(), 0);
    EXPECT_EQ(count(11), waves);
    // The spawning action is over in both cases, also where nothing followed it.
    EXPECT_FALSE(actions()->TerminateActions(10));
  }
}

TEST_F(SpaceScript, MonstersComeBackUntilTheyAreCollectedDeadOrAlive) {
  play(10, "SpawnMonster",
       std::string(
           "monster_ids_l=101 monster_nums_l=2 spawn_monster_type_i=1 relieve_monster_time_l=3000 next_actions_l=91") +
           kThreePoints);
  kill(dummies().at(1));
  kill(dummies().at(0));
  // Just short of the 3 s after which the first one comes back; the next 0.4 s pass that mark.
  game.run(2.8);
  EXPECT_EQ(dummies().size(), 0);
  game.run(0.4);
  ASSERT_EQ(dummies().size(), 1);
  // Only one has returned, at the first point, although the one from the second point died before
  // it.
  EXPECT_NEAR(dummies()[0]->position().x, 15, 0.1);
  kill(dummies()[0]);
  // No monster is alive at this moment, so it is the pending return that has to be called off. The
  // 4 s that follow would be enough for it.
  play(11, "CollectMonster", std::string("target_type_i=3 target_ids_l=10") + kBox);
  game.run(4);
  EXPECT_EQ(dummies().size() + count(91), 0);
  EXPECT_FALSE(actions()->TerminateActions(10));
}

TEST_F(SpaceScript, OtherMonstersMeansNoneOfTheListedOnes) {
  play(10, "SpawnMonster", std::string("monster_ids_l=101,102,108 monster_nums_l=1,1,1") + kThreePoints);
  const auto pack = dummies();
  // Type 2 turns the list round: with 101 and 102 named, only the 108, the last of the pack, is
  // meant.
  const std::string others = "target_type_i=2 target_ids_l=101,102 ";
  play(11, "SendBuff", others + "buff_ids_n=104:1,-1");
  play(12, "ChangeAi", others + "target_args_l=1123");
  for (const auto& dummy : pack) {
    EXPECT_EQ(dummy->bufferManager->ContainsBuffer(104), dummy == pack.at(2));
    EXPECT_EQ(bool(dummy->entityAI), dummy == pack.at(2));
  }
  // The last number tells what happens to the buff: -1 gave it above, -2 takes it away.
  play(13, "SendBuff", std::string("target_type_i=6 target_ids_l=1 buff_ids_n=104:1,-2") + kBox);
  EXPECT_FALSE(pack[2]->bufferManager->ContainsBuffer(104));
  // Handling 7 leaves the monster standing and only takes its AI away.
  play(14, "CollectMonster",
       others + "target_handle_type_i=7 pos_x_i=1600 pos_z_i=1000 rotation_pos_l=0,0,0 boxSize=20,4,20");
  EXPECT_FALSE(pack[2]->entityAI);
  play(15, "CollectMonster",
       others + "target_handle_type_i=1 pos_x_i=1600 pos_z_i=1000 rotation_pos_l=0,0,0 boxSize=20,4,20");
  EXPECT_EQ(dummies(), std::vector({pack[0], pack[1]}));
}

TEST_F(SpaceScript, CharactersDropsAndThePlayerGoToTheirPoints) {
  play(10, "NPC",
       "npc_id_l=3001,3002 npc_nums_l=1,1 npc_points_l=3,0,0,4,0,0 npc_forward_l=90 origin_point_type_i=1 pos_x_i=250");
  const auto npc = ActionEntitiesUtils::GetNPCListFromNPCID(3001, 5).at(0);
  EXPECT_NEAR(npc->position().x, 17, 0.1);
  EXPECT_NEAR(npc->rotation.euler().y, 90, 0.1);

  play(11, "SpawnItem", "item_ids_l=7 item_nums_l=4 item_points_l=5,0,5,6,0,5");
  float sum = 0;
  for (const auto& drop : ActionEntitiesUtils::all<EntityDropItemClient>()) sum += drop->position().x;
  // Four drops share two points in turn: 5 + 6 + 5 + 6.
  EXPECT_EQ(sum, 22);

  player()->map_camp_id = 3;
  // Camp 3 is listed twice and the later entry wins, so 91 is not started. This first start has no
  // effect, as 13 has no record yet.
  play(12, "Judge", "next_actions_n=3:91;2:92;3:13");
  add(13, "TeleportSpace", "target_type_i=1 target_ids_l=2,3 pos_x_i=1299 pos_z_i=599 success_actions_l=93");
  create(12);
  game.run(0.5);
  EXPECT_EQ(std::vector({count(91), count(92), count(93)}), std::vector({0, 0, 1}));
  // The target is cut to whole units: 1299 gives 12, not 12.99.
  EXPECT_NEAR(player()->position().x, 12, 0.01);
}

TEST_F(SpaceScript, ShotsAndCutScenesHoldTheScriptOnlyWhileTheyRun) {
  // The turn takes 1.5 s and the zoom 2 s. The follower waits for the longer of the two.
  play(10, "RotateCamera",
       "camera_rotation_l=30,0,0 camera_rotation_duration_f=1.5 camera_distance_f=9 camera_distance_duration_f=2 "
       "next_actions_l=91");
  play(11, "ShakeCamera", "camera_concuss_id_l=3,0.5 next_actions_l=92");
  // Ended after 0.2 of its 0.5 s, so 92 must never start.
  actions()->TerminateActions(11);
  // A negative time doesn't hold the script for the usual length of the move.
  play(12, "CameraChange", "camera_type_i=4 camera_moveTime_f=-1 next_actions_l=93");
  game.run(1.2);
  // The first shot is 1.8 s old here and still has 0.2 s of zooming to go.
  EXPECT_EQ(std::vector({count(91), count(92), count(93)}), std::vector({0, 0, 1}));
  play(13, "PlayBulletVisualFX",
       "visual_fx_id_i=3 speed_f=20 pos_x_i=1600 pos_z_i=800 target_position_l=16,0,12 hit_visual_fx_i=1");
  // The shot covers 4 units at a speed of 20 and needs 0.2 s; after a full second its action is
  // over.
  game.run(1);
  EXPECT_EQ(count(91), 1);
  EXPECT_FALSE(actions()->TerminateActions(13));

  play(20, "PlayCG", "cg_event_name=PLAY_CG cg_event_value=1001 next_actions_l=94");
  ASSERT_TRUE(game.until([] { return DramaManager::GetInstance()->IsRunning(); }));
  // Ending the action also stops the drama it began, and what should follow it is dropped.
  actions()->TerminateActions(20);
  EXPECT_TRUE(game.until([] { return !DramaManager::GetInstance()->IsRunning(); }, 2));
  EXPECT_EQ(count(94), 0);
  // A drama that cannot be found must not block the script, so 95 starts within the 0.2 s.
  play(21, "PlayCG", "cg_event_name=PLAY_CG cg_event_value=77 next_actions_l=95");
  EXPECT_EQ(count(95), 1);
  // The same holds if the drama is there but its start throws.
  const Replaced damaged(typeOf<DramaManager>(), "RunDrama", [](auto) { throw FormatError(); });
  play(22, "PlayCG", "cg_event_name=PLAY_CG cg_event_value=1001 next_actions_l=96");
  EXPECT_EQ(count(96), 1);
}

TEST_F(SpaceScript, ShotsMoveTurnAndZoomTheCamera) {
  const CameraManager* cameras = CameraManager::GetInstance();
  const Handle<eng::Node> camera = cameras->CameraTransform();
  play(10, "MoveCamera",
       "camera_position_l=10,6,4 camera_position_duration_f=0.5 camera_rotation_l=20,90,0 "
       "camera_rotation_duration_f=1 next_actions_l=91");
  // With play() this makes 0.8 s: the move of 0.5 s is done, the turn of 1 s isn't, and it is the
  // turn that holds 91 back.
  game.run(0.6);
  EXPECT_EQ(count(91), 0);
  game.run(0.5);
  EXPECT_EQ(count(91), 1);
  EXPECT_LT(camera->pos().distance({10, 6, 4}), 0.05f);
  // A turn of 90 degrees about the upright axis looks along x.
  EXPECT_LT(camera->forward().flat().angle({1, 0, 0}), 1);

  play(11, "CameraLookAt",
       "camera_position_l=16,5,16 camera_position_duration_f=1 camera_rotation_duration_f=1.5 next_actions_l=92");
  game.run(1);
  EXPECT_EQ(count(92), 1) << "the turn doesn't hold it";
  game.run(1);
  EXPECT_LT(camera->pos().distance({16, 5, 16}), 0.05f);
  // From 16, 16 the player at 16, 8 lies straight towards negative z.
  EXPECT_LT(camera->forward().flat().angle({0, 0, -1}), 2);

  play(12, "CameraChange", "camera_rotationX_f=40 camera_distance_f=6 next_actions_l=93");
  // Without a time in the record the move takes its default, which lies between these 1.8 s and
  // the 2.4 s reached below.
  game.run(1.6);
  EXPECT_EQ(count(93), 0);
  game.run(0.6);
  EXPECT_EQ(count(93), 1);
  EXPECT_NEAR(camera->pos().distance(ActionEntitiesUtils::GetCameraTargetTransform(0, {})->pos()), 6, 0.1);

  play(13, "ChangeCameraFov", "camera_fov_i=25 next_actions_l=94");
  EXPECT_EQ(cameras->GetFov(), 25);
  // The new angle is there within the 0.2 s, the follower not yet.
  EXPECT_EQ(count(94), 0);
}

TEST_F(SpaceScript, ChoicesSpeechEffectStatesAndSlowMotionReachThePlayer) {
  using Options = Ref<List<Ref<PortalItemData>>>;
  std::string offered;
  EventDispatcher::AddEventListener(
      BattleUIEvents::SHOW_PORTAL_PANEL, Callback<void(const Options&)>([&](const Options& options) {
        for (const auto& option : *options)
          offered +=
              fmt("{0}:{1}:{2}:{3} ", option->choiceId, option->choiceActionId, option->contentId, option->choiceType);
      }));
  play(10, "Choice", "action_ids_l=91,92 action_content_l=7,8");
  // Two actions but only one text, so nothing at all is offered.
  play(11, "Choice", "action_ids_l=91,92 action_content_l=7");
  EXPECT_EQ(offered, "10:91:7:1 10:92:8:1 ");
  // Offering starts nothing; the actions wait for the player's choice.
  EXPECT_EQ(count(91) + count(92), 0);

  std::vector<std::string> said;
  // Stands in for the speaking itself and notes who speaks, the text and whether it is shown and
  // heard. Argument 0 is the creature.
  const Replaced speak(typeOf<EntityCreature>(), "Speak", [&](std::span<const Value> arguments) {
    const bool isPlayer = arguments[0].to<Ref<EntityCreature>>()->IsPlayerAvatar();
    said.push_back(fmt("{0} {1}{2}{3}", isPlayer ? "player" : "wolf", arguments[1].to<int32_t>(),
                       arguments[2].to<bool>() ? " shown" : "", arguments[3].to<bool>() ? " heard" : ""));
  });
  play(20, "SpawnMonster", std::string("monster_ids_l=101 monster_nums_l=3") + kThreePoints);
  play(21, "PlayTalk", "talk_content_i=1");
  play(22, "PlayTalk", "talk_content_i=2 target_type_i=2 target_type_arg_i=101 talk_arg_l=1,0");
  // Two of the three wolves speak. Without talk_num_i, as one record earlier, it is a single one.
  play(23, "PlayTalk", "talk_content_i=3 target_type_i=2 target_type_arg_i=101 talk_arg_l=0,1 talk_num_i=2");
  play(24, "PlayTalk", "talk_content_i=4 target_type_i=3 talk_arg_l=0,0");
  EXPECT_EQ(said, std::vector<std::string>({"player 1 shown heard", "wolf 2 shown", "wolf 3 heard", "wolf 3 heard"}));

  play(30, "PlayEffect", "effect_id_i=things/gate pos_x_i=1600 pos_z_i=1200");
  game.run(1);
  const Handle<eng::Animator> gate = eng::find("PlayEffectAction(30)")->child(0)->add<eng::Animator>();
  play(31, "CtrlEffect", "target_effect_action_id_i=30 play_param_i=2");
  // No action 29 is running, so its 3 must not reach the gate, which keeps the 2.
  play(32, "CtrlEffect", "target_effect_action_id_i=29 play_param_i=3");
  EXPECT_EQ(gate->get("Action"), 2);

  play(40, "TimeScale", "time_scale_f=0.25 duration_i=1000");
  game.run(0.6);
  EXPECT_EQ(eng::timeScale(), 0.25f);
  game.run(0.5);
  // 1.3 s have passed. The 1000 ms aren't stretched by the slow motion; at quarter speed they
  // would last 4 s.
  EXPECT_EQ(eng::timeScale(), 1);
}

TEST_F(SpaceScript, OnlyTheListedLootInTheBoxIsPickedOrRemoved) {
  // Item and place are set while the drop is being created, so it never exists without them.
  const auto lay = [](uint32_t item, Vec3 place) {
    const auto setUp = [&](const Ref<Entity>& loot) {
      cast<EntityDeathDropItem>(loot)->type_id(item);
      loot->SetPosition(place);
    };
    return TessikWorld::CreateEntity(EntityConfig::ENTITY_TYPE_NAME_DEATH_DROP_ITEM, setUp)->id;
  };
  // The first two lie in the box with different items; the third has a listed item but lies
  // outside.
  const uint32_t gem = lay(7, {15, 0, 10}), coin = lay(1, {17, 0, 10}), farGem = lay(7, {16, 0, 14});
  const auto left = [&] {
    return std::vector{TessikWorld::HasEntity(gem), TessikWorld::HasEntity(coin), TessikWorld::HasEntity(farGem)};
  };
  play(10, "CondTrigger", "event_type_i=16 event_action_s=7;1 event_trigger_num_l=1,1 next_actions_l=91");
  // The default handling picks the drop up, which also counts for the trigger 10.
  play(11, "CollectItem", std::string("target_ids_l=7 success_actions_l=92") + kBox);
  EXPECT_EQ(left(), std::vector({false, true, true}));
  play(12, "CollectItem", std::string("target_ids_l=7,1 target_handle_type_i=1 success_actions_l=92") + kBox);
  EXPECT_EQ(left(), std::vector({false, false, true}));
  // Handling 1 only removes the coin. It counts as a success for 92 but not as a pick for 91.
  EXPECT_EQ(std::pair(count(91), count(92)), std::pair(1, 2));
}

TEST_F(SpaceScript, TheAutomaticFightWalksToADropAndPicksIt) {
  play(10, "SpawnItem", "item_ids_l=7 item_nums_l=1 item_points_l=16,0,13");
  player()->fight_ai_mode(PlayerAvatar::kAutoFight);
  EXPECT_TRUE(game.until([&] { return game.heard("call pick_client_drop_req 7"); }, 5));
  // He began at 8 and the drop lies at 13, so he has walked there and not picked it from afar.
  EXPECT_GT(player()->position().z, 11);
}

TEST_F(SpaceScript, TheTimeLineWaitsResumesTimersAndWinsByTheLimit) {
  const Type& instances = typeOf<GameData::instance_helper>();
  const Replaced wait(instances, "GetStartWait", Replaced::Answer{[](auto) { return 1; }});
  const Replaced win(instances, "GetTimeWin", Replaced::Answer{[](auto) { return 2500; }});
  const Replaced limit(instances, "GetTimeLeft", Replaced::Answer{[](auto) { return 2500; }});
  add(11, "Timer", "time_type_args_l=9000 next_actions_l=91");
  add(12, "Timer", "time_type_args_l=8000 next_actions_l=92");
  add(21, "DelaySetBeginState", "next_actions_l=93");
  add(22, "DelaySetEndState", "next_actions_l=94");
  add(23, "PassWin");
  // The space counts as 8.5 s old. The timer of 9 s therefore has half a second left, and the one
  // of 8 s is past and isn't started any more.
  actions()->CreateClientSceneAction(8500);
  actions()->CreateDelaySetEndStateAction();
  play(20, "SetBeginState", "");
  game.run(0.6);
  EXPECT_EQ(std::vector({count(91), count(12), count(93), count(94)}), std::vector({1, 0, 0, 1}));
  // It ended when the combat began, which is also what started 94.
  EXPECT_FALSE(actions()->TerminateActions(22));
  game.run(2);
  EXPECT_EQ(count(93), 1);
  // The limit has started 93, but the combat isn't closed yet; that happens within the next 0.6 s.
  EXPECT_FALSE(scenes()->scene()->isCombatComplete());
  game.run(0.6);
  EXPECT_TRUE(scenes()->scene()->isCombatComplete());
  // With the replaced GetTimeWin the end of the time is a win, while the den reports {1=0} in the
  // same situation.
  EXPECT_TRUE(game.heard("call mission_action_req 5 {1=1}"));
}

TEST_F(SpaceScript, ATransportNeedsTheWholeStayAndACampAnswersEveryLastDeath) {
  std::vector<int32_t> asked;
  const Replaced entry(typeOf<MissionManager>(), "RequsetEnterMission",
                       [&](auto arguments) { asked.push_back(arguments[1].template to<int32_t>()); });
  play(10, "Transport", std::string("transport_instance_id=3 time=2000") + kBox);
  stepTo(16, 10);
  stepTo(16, 6);
  stepTo(16, 10);
  // The second stay is 1.7 s old here. The 0.3 s of the first must not be added to it.
  game.run(1.4);
  EXPECT_EQ(asked.size(), 0);
  game.run(3);
  // Asked once only, although he has been inside for more than two periods. He has to leave before
  // he is asked again.
  EXPECT_EQ(asked, std::vector{3});
  stepTo(16, 6);  // he has declined, and thinks better of it
  stepTo(16, 10);
  game.run(2);
  EXPECT_EQ(asked, std::vector({3, 3}));

  play(11, "Camp", "next_actions_l=91");
  for (int death = 1; death <= 3; death++) {
    // The camp answers the first two deaths and is gone before the third.
    if (death == 3) actions()->TerminateActions(11);
    EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_ReliveUseOut);
  }
  EXPECT_EQ(count(91), 2);
}

TEST_F(SpaceScript, EffectsShowNearbyAndNoticesOnlyWhenWholeAndForHisCamp) {
  // At 16, 39 the gate is 31 units from the player, who stands at 8. From 10 it is 29, which is
  // near enough to show it.
  play(10, "PlayEffect", "effect_id_i=things/gate pos_x_i=1600 pos_z_i=3900");
  game.run(1);
  const Handle<eng::Node> gate = eng::find("PlayEffectAction(10)")->child(0);
  EXPECT_FALSE(gate->activeSelf());
  stepTo(16, 10);
  game.run(1);
  EXPECT_TRUE(gate->activeSelf());
  play(11, "Terminate", "target_ids_l=10");
  EXPECT_FALSE(gate);

  play(12, "CreateUI", "ui_type_n=1:0,5;1:0,6");
  // Meant for camp 9, so it must add nothing to the two notices counted below.
  play(13, "SystemNotice", "camp_id_i=9");
  play(14, "CreateUI", "ui_type_n=2:0,5;1:3,6");
  ASSERT_EQ(notices.size(), 2);
  EXPECT_EQ(cast<SystemNoticeTopData>(notices[1])->maxCount, 6);
}

TEST_F(SpaceScript, TheServersEventsBecomeNoticesAndCountersDontPileUp) {
  add(10, "CondTrigger", "action_type_i=0 event_action_s=7;8;9 event_trigger_num_l=5,10,20");
  add(11, "Count", "action_type_i=0 count_max_l=30");
  SpaceNoticeActionManager* manager = SpaceNoticeActionManager::Instance();
  const auto tell = [&](uint32_t actionId, uint32_t type, int32_t first, int32_t second) {
    const auto event = make<PbSpaceActionEvent>();
    event->action_id = actionId;
    event->event_type = type;
    event->event_param1 = first;
    event->event_param2 = second;
    manager->SpaceActionEventResp(2, TessikProtoUtils::BuildProto(event));
  };
  tell(10, 1, 0, 0);  // no timer
  // There is no record 50, so this gives no notice either.
  tell(50, 4, 0, 0);
  tell(10, 4, 0, 3);
  ASSERT_EQ(notices.size(), 1);
  const auto objective = cast<SystemNoticeRightUpData>(notices[0]);
  // The first parameter, 0, picks the first id, 7, and the second is the count. The total is the
  // last number of the list, 20, and not the 5 that belongs to the 7.
  EXPECT_EQ(std::vector({objective->killMonsterNum, objective->monsterTotalNum, objective->rightUpTargetId}),
            std::vector({3, 20, 7}));

  tell(11, 7, 1, 4);
  tell(11, 7, 2, 5);
  // Replaces the 4 kept for counter 1. Showing everything again gives two notices, and the first
  // holds the new 6.
  tell(11, 7, 1, 6);
  notices.clear();
  manager->ShowSystemNotice();
  ASSERT_EQ(notices.size(), 2);
  EXPECT_EQ(cast<SystemNoticeTopData>(notices[0])->timerCount, 6);
  travel("1, 20, 30");
  // What is kept belongs to the space and goes with it.
  EXPECT_EQ(manager->_dataList.size(), 0);
}

TEST_F(SpaceScript, TheServersNoticesListsAndMarkersArrive) {
  add(10, "SystemNotice", "action_type_i=0 notice_mode_type_i=8 notice_content_id_i=6132 notice_countdown_i=2");
  add(11, "Timer", "action_type_i=0 pos_x_i=1250");
  add(12, "Count", "action_type_i=0 count_max_l=many");
  // The message for map 1 must be dropped, as the player is in map 2. The text "Ann2" shows which
  // of the two arrived.
  game.server.run("for map = 1, 2 do player:call('SpaceNoticeActionResp', map, 10, { 'Ann', map }) end");
  game.run(0.2);
  ASSERT_EQ(notices.size(), 1);
  const auto tip = cast<SystemNoticeDisplayData>(notices[0]);
  EXPECT_EQ(std::pair(tip->type, tip->time), std::pair(8, 2000u));
  EXPECT_EQ(toText((*tip->objArr)[0]) + toText((*tip->objArr)[1]), "Ann2");

  SpaceNoticeActionManager* manager = SpaceNoticeActionManager::Instance();
  const auto list = make<PbSpaceActionEventList>();
  // The star notice needs no record, so 50 works. 12 has an unreadable maximum and throws, which
  // leaves the last entry undone: two notices are added, not three.
  for (const auto& [actionId, type] : {std::pair(50, 9), {11, 1}, {12, 8}, {11, 1}}) {
    const auto event = list->spaceActionEventList.emplace_back(make<PbSpaceActionEvent>());
    event->action_id = actionId;
    event->event_type = type;
    event->event_param1 = 3;
  }
  EXPECT_ANY_THROW(manager->MoreSpaceActionEventResp(2, TessikProtoUtils::BuildProto(list)));
  ASSERT_EQ(notices.size(), 3);
  EXPECT_EQ(cast<SystemNoticeCopyStarData>(notices[1])->state, 3);
  EXPECT_EQ(cast<SystemNoticeRightUpData>(notices[2])->time, 3);

  const auto attributes = make<PbCombatAttriList>();
  attributes->combatAttriList = {make<PbCombatAttri>(), make<PbCombatAttri>()};
  manager->ShowCombatAttri(TessikProtoUtils::BuildProto(attributes));
  EXPECT_EQ(cast<Common::Data::SystemCombatAttriData>(notices.back())->combat_attri.size(), 2);

  // Reports an action of the server as created or destroyed and looks for its marker one frame
  // later.
  const auto mark = [&](int32_t type) {
    const auto event = make<PbSpaceActionEventDebug>();
    event->action_id = 11;
    event->event_type = type;
    manager->SpaceActionEventDebugResp(TessikProtoUtils::BuildProto(event));
    game.frame();
    return Handle(eng::find("TimerAction(11)"));
  };
  // The place comes from the record: 1250 hundredths.
  EXPECT_EQ(mark(SpaceActionInspectingManager::kCreated)->pos().x, 12.5f);
  EXPECT_FALSE(mark(SpaceActionInspectingManager::kDestroyed));
}

TEST_F(SpaceScript, WhereTheServerRunsTheSpaceItIsAskedForWhatFollows) {
  travel("1, 20, 30");
  // The records of the cave stayed behind, so this space needs its own 91.
  add(91, "Dispatch");
  play(10, "Timer", "time_type_args_l=0 is_finish_inform_sever_i=1 next_actions_l=91");
  play(11, "SendBuff", "target_type_i=5 buff_ids_n=104:1,-2,1");
  EXPECT_TRUE(game.heard("call space_action_req 150 {1=10}"));
  EXPECT_TRUE(game.heard("call space_buff_from_client_req 0 104"));
  // The client reports the end of the timer and leaves the next action to the server.
  EXPECT_EQ(count(91), 0);

  add(92, "Dispatch", "action_type_i=2");
  play(12, "DelaySetEndState", "next_actions_l=92,50,91 next_actions_delay_time_i=9000");
  // This kind starts its followers itself and without the delay of 9 s. Even so, 92 belongs to the
  // server and 50 has no record.
  EXPECT_EQ(std::pair(count(91), count(92)), std::pair(1, 0));
}

// Every kind with nothing in its record, and with rubbish in each of its texts.
TEST_F(SpaceScript, DamagedRecordsFailAlone) {
  // The ids begin at 101 and so never meet the counting actions 91 to 99.
  int id = 100;
  for (const auto& [type, recordClass] : *EntityType::GetEntityTypeMap()) {
    if (type.starts_with("Pass") || type.starts_with("Delay")) continue;
    // Empty, no number, zero, and a mixture of a negative number, a huge one and broken
    // separators.
    for (const char* rubbish : {"", "x", "0", "-1,2000000000;1:,"}) {
      std::string members;
      for (const Field& field : recordClass->fields)
        if (field.kind == Kind::Text) members += std::string(field.name) + "=" + rubbish + " ";
      // The added dot makes sure that only an "Action" at the end of the name is cut off; add()
      // puts it back.
      add(++id, replace(type + ".", "Action.", ""), members + "rotation_pos_l=0,0,0");
      create(id);
    }
  }
  game.run(1);
  play(10, "Timer", "time_type_args_l=0 next_actions_l=91");
  // After all the damaged records an ordinary timer must still run and start its follower.
  EXPECT_EQ(count(91), 1);
  travel("1, 20, 30");
}

TEST(WolvesDen, ItsLeadersDeathIsReportedAsAWin) {
  PracticeClient game;
  ASSERT_TRUE(game.play("den"));
  EXPECT_TRUE(game.until([&] { return game.heard("call mission_action_req 5 {1=1}"); }));
}

TEST(WolvesDen, WaitingLosesByTheTimeLimit) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  game.server.run("player:enter(3, 10, 5)");
  ASSERT_TRUE(game.until([] { return eng::find("DelaySetBeginStateAction(3)"); }));
  BHEntityBase* limit = eng::find("DelaySetBeginStateAction(3)")->get<BHEntityBase>();
  // The den allows three minutes. Setting the rest to 10 s spares the test the waiting.
  EXPECT_NEAR(getMember(*limit, "timer").to<float>(), 180, 1);
  setMember(*limit, "timer", 10.f);
  // Stops half a second before the end, when nothing may be decided yet.
  game.run(9.5);
  EXPECT_FALSE(GameSceneManager::GetInstance()->scene()->isCombatComplete());
  EXPECT_TRUE(game.until([&] { return game.heard("call mission_action_req 5 {1=0}"); }, 2));
}
