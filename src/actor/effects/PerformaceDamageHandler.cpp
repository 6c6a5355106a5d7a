/*
 * Spreads bursts of damage numbers over several frames, oldest first, through a queue that Update
 * empties into DamageManager.
 */
#include "actor/effects/PerformaceDamageHandler.h"

#include "kernel/Method.h"
#include "render/GameRenderManager.h"
#include "ui/hud/numbers/DamageManager.h"

DESCRIBE(PerformaceBaseHandler, PerformaceDamageHandler)

static constexpr int kNumbersPerFrame = 10;

static size_t mostWaitingNumbers() {
  constexpr size_t byQuality[] = {30, 40, 70};
  // Clamping keeps the index within the table: quality 0 reads 30, quality 5 reads 70.
  return byQuality[std::clamp(GameRenderManager::curRenderQuality, 1, 3) - 1];
}

void PerformaceBaseHandler::Update() { SCRIPTED(Update); }

void PerformaceDamageHandler::CreateDamageNumber(Vec3 position, int64_t damage, int32_t type, bool isPlayer) {
  SCRIPTED(CreateDamageNumber, position, damage, type, isPlayer);
  // A lower quality does not shorten the queue: with 70 waiting and a limit of 30, new numbers are
  // refused until five updates have left 20.
  if (_damageDataQueue.size() < mostWaitingNumbers()) _damageDataQueue.push_back({position, damage, type, isPlayer});
}

void PerformaceDamageHandler::Update() {
  SCRIPTED(Update);
  for (int shown = 0; shown < kNumbersPerFrame && !_damageDataQueue.empty(); shown++) {
    const PerformaceDamageData number = _damageDataQueue.front();
    _damageDataQueue.pop_front();
    DamageManager::Instance()->CreateDamageNumber(number.position, number.damage, number.type, number.isPlayer);
  }
}
