/*
 * Answers the questions and carries out the steps that decide what a player's character does by
 * itself: whom to fight, which drop to fetch, where to walk. The methods pass results to one
 * another through the blackboard and the avatar. A search or patrol step writes movePoint, and
 * ProcMoveTo walks there later, so the point has to be set first. The enemy lives twice, as
 * enemyId on the blackboard and as the avatar's lock, and two methods copy it one way or the
 * other. The Proc methods open with SCRIPTED, which hands their arguments to the script hook
 * before the body runs.
 */
#include "world/ai/aiKinds.h"

#include "combat/drops/EntityDropItem.h"
#include "combat/movement/InputManager.h"
#include "combat/movement/inputStates.h"
#include "combat/movement/MoveManager.h"
#include "combat/targeting/TargetFilter.h"
#include "engine/time.h"
#include "features/settings/SettingData.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "tables/activity/festivalHelpers.h"
#include "tables/combat/skillBarHelpers.h"
#include "tables/system/global_params_helper.h"
#include "tables/territory/territoryHelpers.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerActionManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerCommandManager.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(EntityAvatarAI, EntityPlayerAI)
OPEN_NEW(EntityAvatarAI, EntityCreature*);
OPEN_NEW(EntityPlayerAI, EntityCreature*);

EntityPlayerAI::EntityPlayerAI(EntityCreature* entity) : EntityAI(entity) {
  _thinkInterval = GameData::global_params_helper::GetPlayerAIInterval();
}

Ref<EntityAvatar> EntityPlayerAI::avatar() const { return cast<EntityAvatar>(_entity.get()); }
// Null when the locked id belongs to no entity or to one that isn't a drop, so callers test the
// result before using it.
Ref<EntityDropItem> EntityPlayerAI::lockedDrop() const {
  return cast<EntityDropItem>(TessikWorld::GetEntity(avatar()->lock_drop_item_id()));
}

// While the player steers by touch or stick, or a position is being sought for him, the answer is
// 1 and the base class isn't asked. IsPlayerAvatar stands first because the other conditions
// concern the player's own character.
int32_t EntityPlayerAI::CanThink() {
  SCRIPTED(CanThink);
  const bool isSteered = _entity->IsPlayerAvatar() && (PlayerAvatar::Player()->isFindingPosition ||
                                                       _entity->isMovingByTouch || ControlStickState::strength > 0);
  return isSteered ? 1 : EntityAI::CanThink();
}

// Searches for nobody: the present target is kept if keepsTarget agrees, with no limit on its
// distance, and is otherwise given up. Apart from chance, the arguments reach only the script
// hook.
bool EntityPlayerAI::ProcPetAOI(int32_t chance, int32_t targetType, int32_t dis, int32_t iCenterX, int32_t iCenterZ,
                                int32_t monsterTypePriority) {
  SCRIPTED(ProcPetAOI, chance, targetType, dis, iCenterX, iCenterZ, monsterTypePriority);
  return keepsTarget(chance, 1, INFINITY) || takeTarget(nullptr);
}

// Walks to whatever movePoint holds at this moment. On false no step has been taken, either
// because the character may not move or because the point can't be walked on.
bool EntityPlayerAI::ProcMoveTo(float speedFactor) {
  SCRIPTED(ProcMoveTo, speedFactor);
  if (!_entity->CanActiveMove() || !isWalkable(blackBoard->movePoint)) return false;
  walkToMovePoint(speedFactor);
  return true;
}

// The command manager gets the slot, not the skill's id. True means that the command was handed
// over, not that the skill was played.
bool EntityPlayerAI::PlaySkill(int32_t skillIdx, int32_t skillId, uint32_t aiTargetId) {
  SCRIPTED(PlaySkill, skillIdx, skillId, aiTargetId);
  PlayerCommandManager::GetInstance()->PlaySkill(skillIdx, aiTargetId);
  return true;
}

int32_t EntityPlayerAI::GetEnemyNum() {
  SCRIPTED(GetEnemyNum);
  return 1;
}
bool EntityPlayerAI::ProcIsInChase() {
  SCRIPTED(ProcIsInChase);
  return blackBoard->inChasingState;
}

// True if the present map's type occurs in the list. An empty list matches nothing, and the loop
// ends because takePiece shortens rest.
bool EntityPlayerAI::ProcCmpTargetMapType(const std::string& id) {
  SCRIPTED(ProcCmpTargetMapType, id);
  bool isAmong = false;
  for (std::string_view rest = id; !rest.empty();)
    isAmong |= parse<int32_t>(takePiece(rest)) == GameSceneManager::GetInstance()->curMapType();
  return isAmong;
}

// The scripts give these three their bodies.
void EntityPlayerAI::ProcTeleportToLeader() { SCRIPTED(ProcTeleportToLeader); }
bool EntityPlayerAI::ProcCmpLeaderMapType(const std::string& id) {
  SCRIPTED(ProcCmpLeaderMapType, id);
  return false;
}
void EntityPlayerAI::ProcQuitFollowing() { SCRIPTED(ProcQuitFollowing); }

bool EntityPlayerAI::ProcPlaySkillCommand() {
  SCRIPTED(ProcPlaySkillCommand);
  return PlayerActionManager::GetInstance()->GetWaitingQueue()->size() > 0;
}
bool EntityPlayerAI::ProcIsPressingCastSkill() {
  SCRIPTED(ProcIsPressingCastSkill);
  return PlayerAvatar::Player()->inputManager->inPressingState;
}
bool EntityPlayerAI::ProcIsPressingCanPlayFlag() {
  SCRIPTED(ProcIsPressingCanPlayFlag);
  return blackBoard->pressingCanPlayFlag;
}
bool EntityPlayerAI::ProcInPressingControlStick() {
  SCRIPTED(ProcInPressingControlStick);
  return ControlStickState::strength > 0;
}
bool EntityPlayerAI::ProcCheckSkillPosLock(int32_t skillpos) {
  SCRIPTED(ProcCheckSkillPosLock, skillpos);
  return PlayerAvatar::Player()->level() >= GameData::skill_pos_unlock_helper::GetSkillPosUnlockLevel(skillpos);
}

// Copies enemyId into the avatar's lock. An enemy that has left the world is refused, and the old
// lock then stays as it was.
bool EntityPlayerAI::ProcSetAITargetToLockTarget() {
  SCRIPTED(ProcSetAITargetToLockTarget);
  if (!TessikWorld::HasEntity(blackBoard->enemyId)) return false;
  avatar()->lock_target_id(blackBoard->enemyId);
  return true;
}

// The opposite way: the avatar's lock becomes enemyId, provided that it is alive and still an
// enemy. The lock itself isn't changed here, even on failure.
bool EntityPlayerAI::ProcSetLockTargetToAITarget() {
  SCRIPTED(ProcSetLockTargetToAITarget);
  const uint32_t id = avatar()->lock_target_id();
  const auto locked = EntityCreature::find(id);
  if (locked && !isDead(*locked) && TargetFilter::IsEnemy(&*_entity, locked)) {
    blackBoard->enemyId = id;
    return true;
  }
  // Who has fallen, or may not be attacked any more, is only looked at: the next search finds somebody else.
  if (blackBoard->enemyId == id) blackBoard->enemyId = 0;
  return false;
}

bool EntityPlayerAI::ProcClearLockTarget() {
  SCRIPTED(ProcClearLockTarget);
  avatar()->lock_target_id(0);
  return true;
}

// An empty list accepts every type, and so does a list with a 0 in it. {2,3} takes type 3 and
// refuses 7, while {2,0} takes both.
bool EntityPlayerAI::CheckType(const Ints& typeList, int32_t type) {
  SCRIPTED(CheckType, typeList, type);
  return typeList->size() == 0 ||
         std::ranges::any_of(typeList->items, [&](int32_t listed) { return listed == type || listed == 0; });
}

bool EntityPlayerAI::ProcSearchDropItem(float search_range, const Ints& typeList) {
  SCRIPTED(ProcSearchDropItem, search_range, typeList);
  Ref<EntityDropItem> nearest;
  // Shrinks with every drop accepted, so the last one accepted is the nearest. With a range of 12
  // and drops at 9, 5 and 7, the first is taken, the second replaces it and the third is skipped.
  // Of two equally near, the earlier stays.
  float distance = search_range;
  const auto ids = EntityMgr::Instance()->dropItemIdList();
  for (size_t i = 0; i < ids->size(); i++) {
    const auto drop = cast<EntityDropItem>(TessikWorld::GetEntity((*ids)[i]));
    if (!drop || drop->isPassedOver() || groundDistanceTo(drop->position()) >= distance) continue;
    if (!drop->CanBePicked(_entity->id, false) || !CheckType(typeList, drop->itemType)) continue;
    if (!ofPlayer<SettingData>()->IsCanPick(int32_t(drop->type_id()))) continue;
    nearest = drop;
    distance = groundDistanceTo(drop->position());
  }
  if (!nearest) return false;
  const Ref<EntityAvatar> hero = avatar();
  // The call may refuse the drop, so the lock is read back below. movePoint is written only after
  // that, and a refused drop doesn't divert the character.
  hero->SetLockDropItemIdByAI(nearest->id, false, false);
  if (hero->lock_drop_item_id() != nearest->id) return false;  // it lies too far away to be locked
  hero->has_lock_item = true;                                  // a tap may have locked it before
  blackBoard->movePoint = nearest->position();
  return true;
}

// Nothing comes of it: the bag may be full, or somebody else stands where it lies.
bool EntityPlayerAI::waitsInVain(const EntityDropItem& drop) {
  constexpr double kPatience = 3, kPause = 1;
  constexpr float kStandsStill = 0.3f;
  // Time in which he couldn't think, stunned or in a film, is no waiting.
  const double sinceLastLook = eng::realTimeD() - std::exchange(lookedAt_, eng::realTimeD());
  // Pushes the start forward by the gap. If waiting began at 10 and the looks came at 11 and 16,
  // the start moves to 15, and one second of waiting is counted instead of six.
  if (sinceLastLook > kPause) waitsSince_ += sinceLastLook;
  const bool isWaiting = waitsFor_ == drop.id && groundDistanceTo(waitsAt_) < kStandsStill && !avatar()->is_in_read_bar;
  if (!isWaiting) {
    waitsFor_ = drop.id;
    waitsAt_ = _entity->position();
    waitsSince_ = eng::realTimeD();
  }
  return eng::realTimeD() - waitsSince_ >= kPatience;
}

// More than a question: it may give the drop up, and on success it renews movePoint for the walk.
bool EntityPlayerAI::ProcCheckHasLockDropItem() {
  SCRIPTED(ProcCheckHasLockDropItem);
  const auto drop = lockedDrop();
  if (!drop || !avatar()->has_lock_item) return false;
  if (drop->isPassedOver() || waitsInVain(*drop)) {
    // Marks the drop before the lock is cleared. Without the mark ProcSearchDropItem would choose
    // the same one again.
    drop->passOver();
    avatar()->SetLockDropItemId(0, false);
    return false;
  }
  blackBoard->movePoint = drop->position();
  return true;
}

bool EntityPlayerAI::ProcCheckHasLockDropItemAndIsInReadBar() {
  SCRIPTED(ProcCheckHasLockDropItemAndIsInReadBar);
  const auto drop = lockedDrop();
  return drop && drop->picking_eid == _entity->id && avatar()->is_in_read_bar;
}

// Compares in whole centimetres, so a drop 2.5 metres away counts as 250. Without a locked drop
// the answer is false, whatever the comparison.
bool EntityPlayerAI::ProcCmpDistanceBetweenLockDropItem(CmpType cmp, int32_t distance) {
  SCRIPTED(ProcCmpDistanceBetweenLockDropItem, cmp, distance);
  const auto drop = lockedDrop();
  return drop && CmpTypeMethod::Cmp(cmp, centimetres(distanceTo(drop->position())), distance);
}

bool EntityPlayerAI::ProcCheckHasLockDropItemAndCanBePicked() {
  SCRIPTED(ProcCheckHasLockDropItemAndCanBePicked);
  const auto drop = lockedDrop();
  return drop && drop->CanBePicked(_entity->id, false);
}

bool EntityPlayerAI::ProcClearLockDropItem() {
  SCRIPTED(ProcClearLockDropItem);
  avatar()->SetLockDropItemId(0, false);
  return true;
}

// A zero vector from the tables means that there is no point. The old patrol point then stays in
// place, and the caller gets false.
bool EntityPlayerAI::ProcSetNewPatrolPoint() {
  SCRIPTED(ProcSetNewPatrolPoint);
  const Vec3 point = GameSceneManager::GetInstance()->IsInHolidayTreasure()
                         ? GameData::festival_monster_helper::GetPatrolPoint()
                         : GameData::lingdi_treasure_helper::GetPatrolPoint();
  if (point == Vec3()) return false;
  blackBoard->patrolPoint = point;
  return true;
}

void EntityPlayerAI::ProcSetPatrolPointToMovePoint() {
  SCRIPTED(ProcSetPatrolPointToMovePoint);
  blackBoard->movePoint = blackBoard->patrolPoint;
}
bool EntityPlayerAI::ProcCheckHasPatrolPoint() {
  SCRIPTED(ProcCheckHasPatrolPoint);
  return blackBoard->patrolPoint != Vec3();
}
// Half a metre over the ground counts as arrived. Ask ProcCheckHasPatrolPoint first, since an
// unset point is measured as the world's origin.
bool EntityPlayerAI::ProcCheckHasArrivePatrolPoint() {
  SCRIPTED(ProcCheckHasArrivePatrolPoint);
  return groundDistanceTo(blackBoard->patrolPoint) < 0.5f;
}
