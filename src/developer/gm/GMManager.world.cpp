/*
 * Puts client-made monsters and robots into the world and steers the player by hand. The creating
 * commands parse their words first, then give TessikWorld a callback that fills in each new
 * entity: its identity and camp, its place, and its AI. The callbacks borrow local variables by
 * reference, so they have to run before the command returns. The remaining commands act on the one
 * PlayerAvatar and need it to exist.
 */
#include "developer/gm/GMManager.h"
#include "actor/ACTActor.h"
#include "combat/buffs/BufferManager.h"
#include "combat/movement/MoveManager.h"
#include "core/fight_attri_config.h"
#include "engine/random.h"
#include "net/TessikWorld.h"
#include "tables/combat/monster_helper.h"
#include "tables/system/create_player_helper.h"
#include "world/entities/EntityDummy.h"
#include "world/entities/EntityRobot.h"
#include "world/ground/PathUtils.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

static PlayerAvatar& player() { return *PlayerAvatar::Player(); }

// A developer's slip must not fill the world.
static int32_t howMany(const std::string& word) {
  constexpr int32_t kMost = 1000;
  const auto count = parse<int32_t>(word);
  // 1000 still passes and 1001 throws. Zero and negative counts are returned as they are, and the
  // loops that use them then create nothing.
  if (count > kMost) throw Error(fmt("{0} are too many; {1} at once will do", count, kMost));
  return count;
}

static void standBesidePlayer(EntityCreature& creature) {
  // The place is taken from the player's actor, so the actor must exist. Creatures made in one
  // command share this point; only their random turn about the vertical axis differs.
  creature.position(player().actor()->position());
  creature.rotation = Quat::euler({0, eng::range(0.f, 360.f), 0});
}

void GMManager::createdummy(Word cmd, Word id) {
  SCRIPTED(createdummy, cmd, id);
  const auto monster = parse<int32_t>(id);
  const Vec3 place = PathUtils::ToGround(player().position());
  TessikWorld::CreateEntity("Dummy", [&](const Ref<Entity>& entity) {
    EntityDummy& dummy = *cast<EntityDummy>(entity);
    dummy.monster_id(uint32_t(monster));
    dummy.camp_pve_type = 100;
    dummy.is_not_play_spawn_anim = 0;
    dummy.position(place);
    // The AI id comes from the monster's own table entry and is set before ChangeAI, which takes
    // no id itself.
    dummy.aiID(GameData::monster_helper::GetMonsterAI(monster));
    dummy.ChangeAI();
    dummy.bornPos = place;
  });
}

void GMManager::add_client_monster(Word cmd, Word count, Word camp, Word monster, Word ai) {
  SCRIPTED(add_client_monster, cmd, count, camp, monster, ai);
  const auto campId = parse<int32_t>(camp);
  const auto monsterId = parse<uint32_t>(monster), aiId = parse<uint32_t>(ai);
  const auto prepare = [&](const Ref<Entity>& entity) {
    EntityDummy& dummy = *cast<EntityDummy>(entity);
    dummy.monster_id(monsterId);
    // Only the low byte of the camp is kept, so 258 becomes 2. It is stored first because both
    // camp types below are looked up from it.
    dummy.map_camp_id = low8(campId);
    dummy.camp_pvp_type = GameSceneManager::GetInstance()->GetPvpType(dummy.map_camp_id);
    dummy.camp_pve_type = GameSceneManager::GetInstance()->GetPveType(dummy.map_camp_id);
    dummy.is_not_play_spawn_anim = 0;
    standBesidePlayer(dummy);
    // An AI of 0 leaves the dummy with whatever it has from its creation. add_client_robot makes
    // no such exception and passes the 0 on.
    if (aiId == 0) return;
    dummy.aiID(int32_t(aiId));
    dummy.ChangeAI();
  };
  // howMany is called once, before the first entity, so a count that is too high creates none at
  // all.
  for (int32_t left = howMany(count); left > 0; left--) TessikWorld::CreateEntity("Dummy", prepare);
}

void GMManager::add_client_robot(Word cmd, Word count, Word camp, Word hero, Word ai) {
  SCRIPTED(add_client_robot, cmd, count, camp, hero, ai);
  const auto campId = parse<int32_t>(camp);
  const auto vocation = parse<uint32_t>(hero), aiId = parse<uint32_t>(ai);
  const auto prepare = [&](const Ref<Entity>& entity) {
    EntityRobot& robot = *cast<EntityRobot>(entity);
    robot.name("GM客户端机器人");
    robot.vocation = int32_t(vocation);
    // The default clothes are looked up by vocation, so vocation has to be set before this line.
    robot.cloth_dress_id(uint32_t(GameData::create_player_helper::GetDefaultFashionId(robot.vocation)));
    robot.map_camp_id = low8(campId);
    standBesidePlayer(robot);
    robot.aiID(int32_t(aiId));
    robot.level(1);
    robot.ChangeAI();
    // The robot gets the player's speed as it is at this moment; later changes to the player's
    // speed aren't followed here.
    robot.SyncClientBaseAttri(fight_attri_config::speed_total, player().speed());
    robot.can_relive = false;
  };
  for (int32_t left = howMany(count); left > 0; left--) TessikWorld::CreateEntity("Robot", prepare);
}

void GMManager::moveto(Word cmd, Word x, Word z) {
  SCRIPTED(moveto, cmd, x, z);
  // The height is given as 0 and left to ToGround, since the command names only x and z.
  const Vec3 place = PathUtils::ToGround({parse<float>(x), 0, parse<float>(z)});
  // The speed is scaled by a hundredth for the move: 600 becomes 6.
  player().moveManager->Move(place, float(player().speed() * 0.01), nullptr, true, false, 0);
}
void GMManager::auto_fight(Word cmd, Word id) {
  SCRIPTED(auto_fight, cmd, id);
  // The id has to be in place before ChangeAI, as with the dummies above.
  player().aiID(parse<int32_t>(id));
  player().ChangeAI();
}

void GMManager::add_client_buff(Word cmd, Word id) {
  SCRIPTED(add_client_buff, cmd, id);
  player().bufferManager->give(parse<int32_t>(id));
}
void GMManager::remove_client_buff(Word cmd, Word id) {
  SCRIPTED(remove_client_buff, cmd, id);
  player().bufferManager->RemoveBuffer(parse<int32_t>(id));
}
void GMManager::simu_change_exp(Word cmd, Word value) {
  SCRIPTED(simu_change_exp, cmd, value);
  player().GMChangeExp(parse<uint64_t>(value));
}
