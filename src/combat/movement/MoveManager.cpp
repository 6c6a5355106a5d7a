#include "combat/movement/MoveManager.h"

#include "kernel/Method.h"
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

void MoveManager::OnStopMoveResp(uint16_t time, int32_t x, int32_t y, uint8_t face) {
  SCRIPTED(OnStopMoveResp, time, x, y, face);
  NOT_YET();
}
