/*
 * Gives the base answers to questions that a plain creature has no means to answer, such as those
 * about a master, a leader, a player's input or dropped items. Each method passes its arguments to
 * its SCRIPTED line and then falls through to a fixed result: mostly false, otherwise a neutral
 * number or nothing at all. The base bodies themselves read and write neither the blackboard nor
 * the creature, so a kind that overrides one has no base work to repeat.
 */
#include "world/ai/EntityAI.h"
#include "kernel/Method.h"

// False means that no target was taken; enemyId stays as it was.
bool EntityAI::ProcPetAOI(int32_t chance, int32_t targetType, int32_t dis, int32_t iCenterX, int32_t iCenterZ,
                          int32_t monsterTypePriority) {
  SCRIPTED(ProcPetAOI, chance, targetType, dis, iCenterX, iCenterZ, monsterTypePriority);
  return false;
}
int32_t EntityAI::GetEnemyNum() {
  SCRIPTED(GetEnemyNum);
  return 0;
}
// Even a forced chase is refused, and no move point is set.
bool EntityAI::ProcChaseMaster(int32_t distance, bool isForce) {
  SCRIPTED(ProcChaseMaster, distance, isForce);
  return false;
}
// No real distance is negative, so -1 marks that there is no master. A caller that tests for
// "nearer than 5" must rule it out first, since -1 would pass.
float EntityAI::GetMasterDistance() {
  SCRIPTED(GetMasterDistance);
  return -1;
}
// The board's inChasingState is not consulted; a kind that sets it must override this as well.
bool EntityAI::ProcIsInChase() {
  SCRIPTED(ProcIsInChase);
  return false;
}
bool EntityAI::ProcBossPartHasBeenBroken(int32_t partId) {
  SCRIPTED(ProcBossPartHasBeenBroken, partId);
  return false;
}
bool EntityAI::ProcBossPartCanBeRecovered(int32_t partId) {
  SCRIPTED(ProcBossPartCanBeRecovered, partId);
  return false;
}
bool EntityAI::ProcCmpLeaderInTheSameScene() {
  SCRIPTED(ProcCmpLeaderInTheSameScene);
  return false;
}
bool EntityAI::ProcCmpTargetMapType(const std::string& id) {
  SCRIPTED(ProcCmpTargetMapType, id);
  return false;
}
bool EntityAI::ProcCmpLeaderMapType(const std::string& id) {
  SCRIPTED(ProcCmpLeaderMapType, id);
  return false;
}
// With no result to return, the caller can't tell that nothing happened here.
void EntityAI::ProcTeleportToLeader() { SCRIPTED(ProcTeleportToLeader); }
bool EntityAI::ProcFollowLeader(int32_t distance2, int32_t distance3, int32_t distance4, bool isForce) {
  SCRIPTED(ProcFollowLeader, distance2, distance3, distance4, isForce);
  return false;
}
void EntityAI::ProcQuitFollowing() { SCRIPTED(ProcQuitFollowing); }
bool EntityAI::ProcLeaderContainsBuff(int32_t id) {
  SCRIPTED(ProcLeaderContainsBuff, id);
  return false;
}
bool EntityAI::ProcHasTouchMovePoint() {
  SCRIPTED(ProcHasTouchMovePoint);
  return false;
}
void EntityAI::ProcSetTouchMovePoint() { SCRIPTED(ProcSetTouchMovePoint); }
void EntityAI::ProcDeleteTouchMovePoint() { SCRIPTED(ProcDeleteTouchMovePoint); }
bool EntityAI::ProcPlaySkillCommand() {
  SCRIPTED(ProcPlaySkillCommand);
  return false;
}
// The board's pressingCanPlayFlag starts as true, but it isn't read here, so the base answer
// differs from the flag.
bool EntityAI::ProcIsPressingCanPlayFlag() {
  SCRIPTED(ProcIsPressingCanPlayFlag);
  return false;
}
bool EntityAI::ProcIsPressingCastSkill() {
  SCRIPTED(ProcIsPressingCastSkill);
  return false;
}
bool EntityAI::ProcFindPlayer(int32_t distance, CmpType threatenCmp, int32_t threatenParam, int32_t threatenValue) {
  SCRIPTED(ProcFindPlayer, distance, threatenCmp, threatenParam, threatenValue);
  return false;
}
bool EntityAI::ProcFindMonsterItem(int32_t radius, CmpType threatenCmp, int32_t threatenParam,
                                   int32_t monsterThreatenValue) {
  SCRIPTED(ProcFindMonsterItem, radius, threatenCmp, threatenParam, monsterThreatenValue);
  return false;
}
bool EntityAI::ProcRandomMove() {
  SCRIPTED(ProcRandomMove);
  return false;
}
// It doesn't set inFleeState, so after this ProcIsFleeState answers as it did before.
bool EntityAI::ProcTryFleeState(int32_t safeDistance, int32_t surroundDistance, int32_t threatenParam,
                                int32_t threatenValue) {
  SCRIPTED(ProcTryFleeState, safeDistance, surroundDistance, threatenParam, threatenValue);
  return false;
}
bool EntityAI::ProcDuckSkill(float duckMoveTime) {
  SCRIPTED(ProcDuckSkill, duckMoveTime);
  return false;
}
bool EntityAI::ProcInPressingControlStick() {
  SCRIPTED(ProcInPressingControlStick);
  return false;
}
bool EntityAI::ProcSetAITargetToLockTarget() {
  SCRIPTED(ProcSetAITargetToLockTarget);
  return false;
}
bool EntityAI::ProcSetMasterTargetIDToPet() {
  SCRIPTED(ProcSetMasterTargetIDToPet);
  return false;
}
bool EntityAI::ProcCheckMasterOpenAutoFight() {
  SCRIPTED(ProcCheckMasterOpenAutoFight);
  return false;
}
bool EntityAI::ProcSetLockTargetToAITarget() {
  SCRIPTED(ProcSetLockTargetToAITarget);
  return false;
}
// The list isn't looked into, so an empty one makes no difference to the result.
bool EntityAI::ProcSearchDropItem(float search_range, const Ints& typeList) {
  SCRIPTED(ProcSearchDropItem, search_range, typeList);
  return false;
}
bool EntityAI::ProcCheckHasLockDropItem() {
  SCRIPTED(ProcCheckHasLockDropItem);
  return false;
}
bool EntityAI::ProcCheckHasLockDropItemAndIsInReadBar() {
  SCRIPTED(ProcCheckHasLockDropItemAndIsInReadBar);
  return false;
}
// False for every comparison, so a test and its opposite both fail; it can't be negated to learn
// the distance.
bool EntityAI::ProcCmpDistanceBetweenLockDropItem(CmpType cmp, int32_t distance) {
  SCRIPTED(ProcCmpDistanceBetweenLockDropItem, cmp, distance);
  return false;
}
bool EntityAI::ProcCheckHasLockDropItemAndCanBePicked() {
  SCRIPTED(ProcCheckHasLockDropItemAndCanBePicked);
  return false;
}
bool EntityAI::ProcClearLockDropItem() {
  SCRIPTED(ProcClearLockDropItem);
  return false;
}
// False, and the target in the board's enemyId is kept.
bool EntityAI::ProcClearLockTarget() {
  SCRIPTED(ProcClearLockTarget);
  return false;
}
// The one method here that answers true. A tree that asks this before going on is therefore let
// through, where the other checks would stop it.
bool EntityAI::ProcCheckSkillPosLock(int32_t skillpos) {
  SCRIPTED(ProcCheckSkillPosLock, skillpos);
  return true;
}
bool EntityAI::ProcSetNewPatrolPoint() {
  SCRIPTED(ProcSetNewPatrolPoint);
  return false;
}
// The move point keeps its old value, so a move ordered after this would still head for the
// earlier place.
void EntityAI::ProcSetPatrolPointToMovePoint() { SCRIPTED(ProcSetPatrolPointToMovePoint); }
// False even when the board's patrolPoint is set, because that field isn't read here.
bool EntityAI::ProcCheckHasPatrolPoint() {
  SCRIPTED(ProcCheckHasPatrolPoint);
  return false;
}
// False also means "there is no such point", so waiting for it to turn true would never end with
// this body.
bool EntityAI::ProcCheckHasArrivePatrolPoint() {
  SCRIPTED(ProcCheckHasArrivePatrolPoint);
  return false;
}
