/*
 * Tests how creatures led by this client behave beside the player. The fixture enters map 2 and
 * waits for it to load; bring then creates an entity at a place and waits for its actor, while
 * wolf and avatar fill in the fields for prey and for scripted companions. The tests change
 * health, fight mode or surroundings and wait until the distance to the player or the enemyId on
 * the creature's blackboard shows the reaction.
 */
#include "net/TessikWorld.h"
#include "PracticeClient.h"
#include "Replaced.h"
#include "script/Claims.h"
#include "script/lua/Lua.h"
#include "world/ai/aiKinds.h"
#include "world/entities/EntityDummy.h"
#include "world/entities/EntityMonster.h"
#include "world/entities/EntityPuppet.h"
#include "world/entities/EntityRobot.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace {
// The player stands at 16, 8 in the empty cave, with somebody whom this client leads.
struct Companions : testing::Test {
  PracticeClient game;
  Ref<PlayerAvatar> player;
  uint32_t lastId = 0x2000000;

  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    player = PlayerAvatar::Player();
    const GameSceneManager* scenes = GameSceneManager::GetInstance();
    game.server.run("player:enter(2, 16, 8)");
    // The map number changes before everything is ready, so the loading and the player's actor are
    // waited for too. The console is cleared last, which keeps messages of the start out of
    // TearDown's check.
    ASSERT_TRUE(game.until([&] { return scenes->curMapID() == 2 && !scenes->inLoading() && player->actor(); }));
    game.run(1);
    eng::clearConsole();
  }
  void TearDown() override {
    // An exception that the engine catches and logs would not fail a test by itself, so the
    // console is searched for them.
    for (const auto& line : eng::consoleLines()) EXPECT_NE(line.kind, eng::LineKind::Exception) << line.text;
  }

  template<class T, class SetUp> Ref<T> bring(const std::string& typeName, Vec3 place, SetUp setUp) {
    // The place and the test's fields are set inside the callback, while the entity is being
    // created, so that they are there when its actor and AI are made. Counting up first gives each
    // entity of a test its own id.
    const Ref<T> one = cast<T>(TessikWorld::CreateEntity(++lastId, typeName, [&](const Ref<Entity>& entity) {
      entity->SetPosition(place);
      setUp(*cast<T>(entity));
    }));
    EXPECT_TRUE(game.until([&] { return bool(one->actor()); }));
    return one;
  }
  Ref<EntityDummy> wolf(Vec3 place) {
    return bring<EntityDummy>("Dummy", place, [](EntityDummy& dummy) {
      dummy.monster_id(101);
      dummy.camp_pve_type = 2;
    });
  }
  // Its tree is a script's: the first of these nodes that succeeds.
  template<class T> Ref<T> avatar(const std::string& typeName, Vec3 place, const std::string& nodes) {
    // Number 7 is registered as a script's tree and is the aiID set below. The script has to run
    // before the entity is created. It puts the given nodes, pasted in as Lua arguments, under one
    // selector; all(...) makes a sequence, which succeeds when each of its nodes does. LuaBT is
    // global, so a later call replaces the tree.
    script::claims().behaviourTrees.insert(7);
    script::lua().run(
        "local AI = client.Tessik.AI "
        "local function join(node, ...) for _, child in ipairs { ... } do node:AddChild(child) end return node end "
        "local function all(...) return join(AI.SequenceNode(), ...) end "
        "local function fill(_, tree) tree:AddChild(join(AI.PrioritySelectorNode(), " +
            nodes + ")) end LuaBT = { GetInstance = function() return { S_InitBTForLua = fill } end }",
        "tree");
    return bring<T>(typeName, place, [&](T& one) {
      one.vocation = player->vocation;
      one.is_net_connected(1);
      one.cloth_dress_id(101);
      one.cur_hp = one.max_hp = 100;
      one.level(1);
      one.aiID(7);
    });
  }
  float gapTo(const Ref<EntityCreature>& other) const { return other->position().distance(player->position()); }
};
}  // namespace

TEST_F(Companions, APetRunsToItsMasterAndBitesWhomHeFights) {
  const auto pet = bring<EntityMonster>("Monster", {16, 0, 15}, [&](EntityMonster& monster) {
    monster.monster_id(110);
    monster.aiID(2001);
    // This id makes the player the pet's master. It starts 7 away from him.
    monster.avatar_id(player->id);
    monster.cur_hp = monster.max_hp = 100;
  });
  ASSERT_TRUE(cast<EntityMonsterAI>(pet->entityAI));
  EXPECT_TRUE(game.until([&] { return gapTo(pet) <= 3; }, 5)) << gapTo(pet);

  const auto prey = wolf({18, 0, 8});
  // So much health keeps the prey alive through the bites. It stands 2 from the player, yet the
  // pet has no enemy, id 0, until he starts to fight.
  prey->cur_hp = prey->max_hp = 1000000;
  game.run(1);
  EXPECT_EQ(pet->entityAI->blackBoard->enemyId, 0u);
  player->fight_ai_mode(PlayerAvatar::kAutoFight);
  EXPECT_TRUE(game.until([&] { return pet->in_cast_skill(); }, 5));
  EXPECT_EQ(pet->entityAI->blackBoard->enemyId, prey->id);
}

TEST_F(Companions, APuppetFollowsThePlayerAndWatchesHisEnemy) {
  const auto puppet =
      avatar<EntityPuppet>("Puppet", {16, 0, 15}, "AI.FollowLeader(200, 300, 400, 1), AI.PetAOI(100, 1, 500, 0, 0, 0)");
  ASSERT_TRUE(cast<EntityPuppetAI>(puppet->entityAI));
  player->fight_mode = 2;  // against everybody outside of his team
  // The shared team keeps the puppet from being an enemy in this fight mode.
  player->team_id = puppet->team_id = 1;
  game.run(3);
  EXPECT_NEAR(gapTo(puppet), 1.8, 0.3);
  const auto enemy = wolf({13, 0, 8});
  // Every map counts as a city, where it seeks nobody, until the scripts say otherwise.
  const Replaced wilds(typeOf<GameSceneManager>(), "IsInCity", Replaced::Answer{[](auto) { return false; }});
  EXPECT_TRUE(game.until([&] { return puppet->entityAI->blackBoard->enemyId == enemy->id; }, 2));
}

TEST_F(Companions, ARobotFleesFromAStrongerPlayerAndFindsAMonster) {
  const auto robot = avatar<EntityRobot>(
      "Robot", {16, 0, 9},
      "all(AI.TryFleeState(600, 400, 10000, 15000), AI.MoveTo(1)), AI.FindMonsterItem(2000, AI.CmpType.gt, 10000, 0)");
  robot->ChangeAI();
  robot->fight_mode = 3;  // against everybody
  game.run(1);
  EXPECT_NEAR(gapTo(robot), 1, 0.2);
  // At full health the robot stayed 1 away. With half of it the first branch runs, and z 13.5 is
  // more than 5 from the player at z 8. Once fleeing no longer succeeds, the selector goes on to
  // the search for a monster.
  robot->cur_hp = 50;
  EXPECT_TRUE(game.until([&] { return robot->position().z > 13.5; }, 5)) << robot->position().z;
  const auto prey = wolf({14, 0, 10});
  EXPECT_TRUE(game.until([&] { return robot->entityAI->blackBoard->enemyId == prey->id; }, 2));
}
