#include "combat/movement/MoveManager.h"

#include "kernel/notYet.h"

DESCRIBE(MoveManager)

void MoveManager::accordingMode(int32_t) { NOT_YET(); }

float MoveManager::curMoveSpeed() const {
  NOT_YET();
  return 0;
}

void MoveManager::Move(Vec3, float, const Callback<void()>&, bool, bool, uint32_t) { NOT_YET(); }

void MoveManager::ReMove(float) { NOT_YET(); }

void MoveManager::Stop() { NOT_YET(); }
