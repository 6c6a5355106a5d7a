#include "world/ai/EntityAI.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(BTBlackBoard, EntityAI, EntityPlayerAI, EntityMonsterAI, EntityDummyAI, EntityRobotAI, EntityPuppetAI)

bool BTBlackBoard::inFightingState() const {
  NOT_YET();
  return false;
}

void BTBlackBoard::AddFightingState() { NOT_YET(); }

EntityAI::EntityAI(EntityCreature*) { NOT_YET(); }

bool EntityAI::SetBehaviorTree(int32_t) {
  NOT_YET();
  return false;
}

void EntityAI::SetBornPosition(Vec3) { NOT_YET(); }

void EntityAI::ResetIsFirstThinking() { NOT_YET(); }

void EntityAI::Think(AIEvent, bool) { NOT_YET(); }

void EntityAI::Destroy() { NOT_YET(); }

void EntityAI::ProcEnterCD(int32_t msec) {
  SCRIPTED(ProcEnterCD, msec);
  NOT_YET();
}

void EntityAI::Clear() {
  SCRIPTED(Clear);
  NOT_YET();
}

void BTBlackBoard::RemoveFightingState() {
  SCRIPTED(RemoveFightingState);
  NOT_YET();
}
