#pragma once
#include "net/entities/Entity.h"
#include "world/ai/EntityAI.h"

class EntityAvatar;
class EntityDropItem;

CONSTANTS(FIGHT_AI_MODE, NONE = 0, FIGHT_AUTO_MODE = 1, FIGHT_FREE_MODE = 2, FIGHT_TEMPORARY_HANDLE_MODE = 3);

// For the scripts to build on.
class EntityAvatarAI : public EntityAI {
  CLASS(EntityAvatarAI, EntityAI);
  using EntityAI::EntityAI;
};

// Of the local player, in every fight mode; the mode only chooses the tree. It yields to whatever he does himself.
class EntityPlayerAI : public EntityAI {
  CLASS(EntityPlayerAI, EntityAI);
  FIELD(0, float, afterMoveAICanBeginTime);  // for the scripts
  explicit EntityPlayerAI(EntityCreature* entity);
  int32_t CanThink() override;
  bool ProcPetAOI(int32_t chance, int32_t targetType, int32_t dis, int32_t iCenterX, int32_t iCenterZ,
                  int32_t monsterTypePriority) override;
  bool ProcMoveTo(float speedFactor) override;
  bool PlaySkill(int32_t skillIdx, int32_t skillId, uint32_t aiTargetId) override;
  int32_t GetEnemyNum() override;
  bool ProcIsInChase() override;
  bool ProcCmpTargetMapType(const std::string& id) override;
  void ProcTeleportToLeader() override;
  bool ProcCmpLeaderMapType(const std::string& id) override;
  void ProcQuitFollowing() override;
  bool ProcPlaySkillCommand() override;
  bool ProcIsPressingCastSkill() override;
  bool ProcIsPressingCanPlayFlag() override;
  bool ProcInPressingControlStick() override;
  bool ProcCheckSkillPosLock(int32_t skillpos) override;
  bool ProcSetAITargetToLockTarget() override;
  bool ProcSetLockTargetToAITarget() override;
  bool ProcClearLockTarget() override;
  bool CheckType(const Ints& typeList, int32_t type);  // an empty list, or one with 0, takes all
  bool ProcSearchDropItem(float search_range, const Ints& typeList) override;
  bool ProcCheckHasLockDropItem() override;
  bool ProcCheckHasLockDropItemAndIsInReadBar() override;
  bool ProcCmpDistanceBetweenLockDropItem(CmpType cmp, int32_t distance) override;
  bool ProcCheckHasLockDropItemAndCanBePicked() override;
  bool ProcClearLockDropItem() override;
  bool ProcSetNewPatrolPoint() override;
  void ProcSetPatrolPointToMovePoint() override;
  bool ProcCheckHasPatrolPoint() override;
  bool ProcCheckHasArrivePatrolPoint() override;

 private:
  Ref<EntityAvatar> avatar() const;
  Ref<EntityDropItem> lockedDrop() const;
  bool waitsInVain(const EntityDropItem& drop);

  uint32_t waitsFor_ = 0;  // the drop before which he stands still
  Vec3 waitsAt_;
  double waitsSince_ = 0, lookedAt_ = 0;
};

// Of a monster that may belong to an avatar, its master.
class EntityPetAI : public EntityAI {
  CLASS(EntityPetAI, EntityAI);
  using EntityAI::EntityAI;
  int32_t GetEnemyNum() override;
  bool ProcIsInChase() override;
  float GetMasterDistance() override;
  bool ProcChaseMaster(int32_t distance, bool isForce) override;
  bool ProcSetMasterTargetIDToPet() override;
  bool ProcCheckMasterOpenAutoFight() override;

 private:
  virtual void prepareChase() {}
  Ref<EntityCreature> master() const;  // may be none
};

// Of a server's monster that belongs to the player.
class EntityMonsterAI : public EntityPetAI {
  CLASS(EntityMonsterAI, EntityPetAI);
  using EntityPetAI::EntityPetAI;
};

class EntityDummyAI : public EntityPetAI {
  CLASS(EntityDummyAI, EntityPetAI);
  using EntityPetAI::EntityPetAI;

 private:
  void prepareChase() override { stop(); }
};

// Follows the player, and fights what is near him. Its trees are the scripts'.
class EntityPuppetAI : public EntityAI {
  CLASS(EntityPuppetAI, EntityAI);
  explicit EntityPuppetAI(EntityCreature* entity);
  Ref<EntityCreature> GetLeader();
  Vec3 GetMasterPosition();  // zero without a leader
  int32_t GetEnemyNum() override;
  bool ProcIsInChase() override;
  float GetMasterDistance() override;
  bool ProcLeaderContainsBuff(int32_t id) override;
  float GetFollowDistance(int32_t distance2, int32_t distance3, int32_t distance4);  // by its place in the team
  bool ProcFollowLeader(int32_t distance2, int32_t distance3, int32_t distance4, bool isForce) override;
  bool ProcPetAOI(int32_t chance, int32_t targetType, int32_t dis, int32_t iCenterX, int32_t iCenterZ,
                  int32_t monsterTypePriority) override;
};

// Plays like a person: hunts, wanders, flees and dodges. Its trees are the scripts'. Heights don't count.
class EntityRobotAI : public EntityAI {
  CLASS(EntityRobotAI, EntityAI);
  using EntityAI::EntityAI;
  FIELD(0, std::vector<float>, minList, 10, 5, 3);  // how far it wanders, in metres: the first band with room counts
  FIELD(0, std::vector<float>, maxList, 20, 10, 5);
  bool CheckCanBeAITarget(EntityCreature* creature);
  float CalcDistance(Entity* entity);
  bool ProcFindPlayer(int32_t distance, CmpType threatenCmp, int32_t threatenParam, int32_t threatenValue) override;
  // True only on its way to a drop.
  bool ProcFindMonsterItem(int32_t radius, CmpType threatenCmp, int32_t threatenParam,
                           int32_t monsterThreatenValue) override;
  bool ProcRandomMove() override;
  Vec3 FindRandomMovePoint();  // zero: there is none
  // Before three it stands and fights.
  bool ProcTryFleeState(int32_t safeDistance, int32_t surroundDistance, int32_t threatenParam,
                        int32_t threatenValue) override;
  Vec3 GetFleeMovePoint(uint32_t ent, float safeDistance);
  Vec3 GetFleeMovePoint(uint32_t ent1, uint32_t ent2, float safeDistance);  // zero: they are too far apart
  Vec3 FixTargetPosition(Vec3 position);  // the first walkable whole metre from there on
  bool ProcDuckSkill(float duckMoveTime) override;

 private:
  template<class Wanted> std::vector<Ref<Entity>> nearestFirst(int32_t radius, Wanted isWanted);
  bool isThreat(EntityCreature* other, CmpType cmp, int32_t param, int32_t value);  // none is no threat
};
