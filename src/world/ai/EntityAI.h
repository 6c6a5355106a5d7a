#pragma once
#include "kernel/Type.h"

class EntityCreature;

ENUM(AIEvent, int32_t, Self = 8);

// What an AI remembers.
class BTBlackBoard : public Object {
  CLASS(BTBlackBoard, Object);
  FIELD(0, Vec3, movePoint);
  FIELD(0, uint32_t, enemyId);
  bool inFightingState() const;
  void AddFightingState();
  void RemoveFightingState();
};

// Decides for a creature.
class EntityAI : public Object {
  CLASS(EntityAI, Object);
  FIELD(0, Ref<BTBlackBoard>, blackBoard, make<BTBlackBoard>());
  explicit EntityAI(EntityCreature* entity);
  bool SetBehaviorTree(int32_t id);
  void SetBornPosition(Vec3 position);
  void ResetIsFirstThinking();
  void Think(AIEvent triggerEvent, bool forceThink);
  void Destroy();
  void ProcEnterCD(int32_t msec);
  void Clear();
  STATIC_FIELD(bool, aiState, true);
};

class EntityPlayerAI : public EntityAI {
  CLASS(EntityPlayerAI, EntityAI);
  using EntityAI::EntityAI;
};

class EntityMonsterAI : public EntityAI {
  CLASS(EntityMonsterAI, EntityAI);
  using EntityAI::EntityAI;
};

class EntityDummyAI : public EntityAI {
  CLASS(EntityDummyAI, EntityAI);
  using EntityAI::EntityAI;
};

class EntityRobotAI : public EntityAI {
  CLASS(EntityRobotAI, EntityAI);
  using EntityAI::EntityAI;
};

class EntityPuppetAI : public EntityAI {
  CLASS(EntityPuppetAI, EntityAI);
  using EntityAI::EntityAI;
};
