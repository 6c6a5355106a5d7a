#include "ui/hud/numbers/PerformaceManager.h"

#include "combat/skills/CombatSystemTools.h"
#include "frame/updateDelegates.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"

DESCRIBE(PerformaceManager)

void PerformaceManager::OnPlayerEnterWorld() {
  SCRIPTED(OnPlayerEnterWorld);
  TessikWorld::RegisterUpdate<PerformaceManagerUpdateDelegate>("PerformaceManager.Update",
                                                               bind(this, &PerformaceManager::Update));
}

void PerformaceManager::OnPlayerLeaveWorld() {
  SCRIPTED(OnPlayerLeaveWorld);
  TessikWorld::UnregisterUpdate("PerformaceManager.Update", bind(this, &PerformaceManager::Update));
}

void PerformaceManager::Update() {
  SCRIPTED(Update);
  _damageHandler->Update();
}

void PerformaceManager::CreateDamageNumber(Vec3 position, int64_t damage, int32_t type, bool isPlayer) {
  SCRIPTED(CreateDamageNumber, position, damage, type, isPlayer);
  if (damage != 0 || type == AttackTypeNew::ATTACK_MISS || type == AttackTypeNew::ATTACK_SELF_MISS)
    _damageHandler->CreateDamageNumber(position, damage, type, isPlayer);
}
