/*
 * Filters the numbers a fight reports and passes them to the damage handler, whose Update is
 * driven by the world's updates between the player's entering and leaving.
 */
#include "ui/hud/numbers/PerformaceManager.h"

#include "frame/updateDelegates.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "ui/hud/numbers/glyphs.h"

DESCRIBE(PerformaceManager)

void PerformaceManager::OnPlayerEnterWorld() {
  SCRIPTED(OnPlayerEnterWorld);
  TessikWorld::RegisterUpdate<PerformaceManagerUpdateDelegate>("PerformaceManager.Update",
                                                               bind(this, &PerformaceManager::Update));
}

void PerformaceManager::OnPlayerLeaveWorld() {
  SCRIPTED(OnPlayerLeaveWorld);
  // Uses the same key and method as the registration; change them together.
  TessikWorld::UnregisterUpdate("PerformaceManager.Update", bind(this, &PerformaceManager::Update));
}

void PerformaceManager::Update() {
  SCRIPTED(Update);
  _damageHandler->Update();
}

void PerformaceManager::CreateDamageNumber(Vec3 position, int64_t damage, int32_t type, bool isPlayer) {
  SCRIPTED(CreateDamageNumber, position, damage, type, isPlayer);
  const hud::HitLook look = hud::lookOfHit(type);
  const bool isWordAlone = look.digitStyle.empty() && !look.word.empty();  // "Miss", say, or "Absorbed"
  // With a damage of 0, ATTACK_MISS passes since it has only a word, while ATTACK_CRITICAL, which
  // has a digit style, is dropped.
  if (damage != 0 || isWordAlone) _damageHandler->CreateDamageNumber(position, damage, type, isPlayer);
}
