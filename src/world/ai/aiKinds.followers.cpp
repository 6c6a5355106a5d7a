/*
 * Lets companions stay near the one they follow and fight beside him. A pet finds its master
 * through the avatar id of its monster, while a puppet follows the local player. Both mark a
 * forced chase in blackBoard->inChasingState, which lasts until they are close enough. For a
 * target, the pet copies its master's enemyId and the puppet searches around its leader.
 */
#include "world/ai/aiKinds.h"

#include "combat/buffs/BufferManager.h"
#include "combat/movement/MoveManager.h"
#include "combat/targeting/TargetFilter.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "tables/system/global_params_helper.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(EntityPetAI, EntityMonsterAI, EntityDummyAI, EntityPuppetAI)
OPEN_NEW(EntityMonsterAI, EntityCreature*);
OPEN_NEW(EntityDummyAI, EntityCreature*);
OPEN_NEW(EntityPuppetAI, EntityCreature*);

Ref<EntityCreature> EntityPetAI::master() const {
  const EntityMonsterBase* monster = cast<EntityMonsterBase>(_entity.get());
  return monster ? EntityCreature::find(monster->avatar_id()) : nullptr;
}

int32_t EntityPetAI::GetEnemyNum() {
  SCRIPTED(GetEnemyNum);
  return 1;
}
bool EntityPetAI::ProcIsInChase() {
  SCRIPTED(ProcIsInChase);
  return blackBoard->inChasingState;
}
float EntityPetAI::GetMasterDistance() {
  SCRIPTED(GetMasterDistance);
  // -1 stands for no master and is below any real distance, so a plain "nearer than" test would
  // accept it.
  return master() ? distanceTo(master()->position()) : -1;
}

bool EntityPetAI::ProcChaseMaster(int32_t distance, bool isForce) {
  SCRIPTED(ProcChaseMaster, distance, isForce);
  // Set before the master is looked up, so the mark stays even when there is none.
  if (isForce) blackBoard->inChasingState = true;
  const Creature owner = master();
  if (!owner) return true;
  // The limit is in hundredths: with 300, a pet 4 away has 400 and starts walking.
  if (distanceTo(owner->position()) * 100 > float(distance)) {
    // Has to come before walkTo: EntityDummyAI stops here, which would otherwise cancel the new
    // walk.
    prepareChase();
    walkTo(owner->position(), _entity->moveManager->curMoveSpeed());
  } else if (std::exchange(blackBoard->inChasingState, false)) {
    // Only a marked chase is stopped on arrival, so other movement near the master goes on
    // undisturbed.
    stop();
  }
  return true;
}

bool EntityPetAI::ProcSetMasterTargetIDToPet() {
  SCRIPTED(ProcSetMasterTargetIDToPet);
  const auto owner = cast<EntityAvatar>(master());
  // On false the pet keeps the target it had.
  if (!owner || !owner->entityAI || !TessikWorld::HasEntity(owner->entityAI->blackBoard->enemyId)) return false;
  blackBoard->enemyId = owner->entityAI->blackBoard->enemyId;
  return true;
}

bool EntityPetAI::ProcCheckMasterOpenAutoFight() {
  SCRIPTED(ProcCheckMasterOpenAutoFight);
  const auto player = cast<PlayerAvatar>(master());
  return player && player->is_auto_fight_mode();
}

// ---- Puppets

EntityPuppetAI::EntityPuppetAI(EntityCreature* entity) : EntityAI(entity) {
  _thinkInterval = GameData::global_params_helper::GetPlayerAIInterval();
}

Ref<EntityCreature> EntityPuppetAI::GetLeader() {
  SCRIPTED(GetLeader);
  return PlayerAvatar::Player();
}
Vec3 EntityPuppetAI::GetMasterPosition() {
  SCRIPTED(GetMasterPosition);
  const Creature leader = GetLeader();
  return leader ? leader->position() : Vec3();
}
int32_t EntityPuppetAI::GetEnemyNum() {
  SCRIPTED(GetEnemyNum);
  return 1;
}
bool EntityPuppetAI::ProcIsInChase() {
  SCRIPTED(ProcIsInChase);
  return blackBoard->inChasingState;
}
float EntityPuppetAI::GetMasterDistance() {
  SCRIPTED(GetMasterDistance);
  const Vec3 leader = GetMasterPosition();
  return leader == Vec3() ? -1 : distanceTo(leader);
}
bool EntityPuppetAI::ProcLeaderContainsBuff(int32_t id) {
  SCRIPTED(ProcLeaderContainsBuff, id);
  const Creature leader = GetLeader();
  return leader && leader->bufferManager->ContainsBuffer(id);
}

// Place 3 takes distance4, place 2 distance3 and any other distance2, all in hundredths: 200, 350,
// 500 give 3.5 for place 2. The entity must be an avatar.
float EntityPuppetAI::GetFollowDistance(int32_t distance2, int32_t distance3, int32_t distance4) {
  SCRIPTED(GetFollowDistance, distance2, distance3, distance4);
  const int32_t place = Ref(cast<EntityAvatar>(_entity.get()))->team_follow_num;
  if (place == 3) return float(distance4) * 0.01f;
  return float(place == 2 ? distance3 : distance2) * 0.01f;
}

// True means that it is walking. False covers arrival, no leader and being unable to move; the
// last leaves the chase mark as it is.
bool EntityPuppetAI::ProcFollowLeader(int32_t distance2, int32_t distance3, int32_t distance4, bool isForce) {
  SCRIPTED(ProcFollowLeader, distance2, distance3, distance4, isForce);
  const float wanted = GetFollowDistance(distance2, distance3, distance4);
  const Vec3 leader = GetMasterPosition();
  if (leader == Vec3() || distanceTo(leader) <= wanted) {
    stop();
    blackBoard->inChasingState = false;
    return false;
  }
  if (!_entity->CanActiveMove()) return false;
  // Aims inside the wanted distance, so the puppet does not halt right at its edge. With 3 wanted
  // and the leader 10 away, it heads for a point 2.4 from him and uses 1.1, as 10 is at least 7.5;
  // from 5 away it uses 0.95.
  walkTo(leader + normalise(_entity->position() - leader) * wanted * 0.8f,
         ownSpeed(distanceTo(leader) >= 2.5f * wanted ? 1.1f : 0.95f));
  if (isForce) blackBoard->inChasingState = true;
  return true;
}

bool EntityPuppetAI::ProcPetAOI(int32_t chance, int32_t targetType, int32_t dis, int32_t iCenterX, int32_t iCenterZ,
                                int32_t monsterTypePriority) {
  SCRIPTED(ProcPetAOI, chance, targetType, dis, iCenterX, iCenterZ, monsterTypePriority);
  if (keepsTarget(chance, 1, INFINITY)) return true;
  const Creature leader = GetLeader();
  // In a city, or without a leader to search around, the old target is dropped too.
  if (GameSceneManager::GetInstance()->IsInCity() || !leader || !leader->GetTransform()) return takeTarget(nullptr);
  searchCircle(*leader->GetTransform(), float(dis == 0 ? DEFAULT_SEARCH : dis) * 0.01f);
  // Measured from the leader, not from the puppet.
  return takeTarget(TargetFilter::GetClosestCreature(leader, findEntityList, TargetType::Enemy));
}
