/*
 * All three methods name themselves to SCRIPTED before their own body, and CreateDamageNumber()
 * passes its arguments along; the class has no fields.
 */
#include "ui/hud/PerformaceManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(PerformaceManager)

void PerformaceManager::OnPlayerEnterWorld() {
  SCRIPTED(OnPlayerEnterWorld);
  NOT_YET();
}

void PerformaceManager::OnPlayerLeaveWorld() {
  SCRIPTED(OnPlayerLeaveWorld);
  NOT_YET();
}

void PerformaceManager::CreateDamageNumber(Vec3 position, int64_t damage, int32_t type, bool isPlayer) {
  SCRIPTED(CreateDamageNumber, position, damage, type, isPlayer);
  NOT_YET();
}
