/*
 * Lets the living player pick up the drops within reach. Update calls the check at intervals and
 * skips it while he moves; CheckDropItemIgnoreMoving runs it at once. Each drop in range decides
 * in BePicked whether an attempt begins.
 */
#include "combat/drops/DropItemSceneManager.h"

#include "actor/ACTActor.h"
#include "combat/buffs/StateManager.h"
#include "combat/drops/EntityDropItem.h"
#include "engine/time.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(DropItemSceneManager)

void DropItemSceneManager::OnEnter() {
  SCRIPTED(OnEnter);
  TessikWorld::RegisterUpdate<DropItemSceneManagerUpdateDelegate>("DropItemSceneManager.Update",
                                                                  bind(this, &DropItemSceneManager::Update));
}

void DropItemSceneManager::OnExit() {
  SCRIPTED(OnExit);
  TessikWorld::UnregisterUpdate("DropItemSceneManager.Update", bind(this, &DropItemSceneManager::Update));
}

void DropItemSceneManager::Update() {
  SCRIPTED(Update);
  timer += eng::delta();
  if (timer <= INTERVAL) return;
  // The surplus is dropped, not carried over: at 0.39 a frame of 0.03 gives 0.42, the check runs,
  // and counting starts again from 0 instead of 0.02.
  timer = 0;
  CheckDropItem(false);
}

void DropItemSceneManager::CheckDropItemIgnoreMoving() {
  SCRIPTED(CheckDropItemIgnoreMoving);
  // This waives only the test for moving; a dead player still picks nothing.
  CheckDropItem(true);
}

void DropItemSceneManager::CheckDropItem(bool ignoreMoving) {
  SCRIPTED(CheckDropItem, ignoreMoving);
  const auto player = PlayerAvatar::Player();
  if (!player || !player->stateManager || player->stateManager->InState(state_config::AVATAR_STATE_DEATH)) return;
  if (!ignoreMoving && player->actor() && player->actor()->IsInMoving()) return;
  // A picked drop may leave the list at once.
  for (const uint32_t id : std::vector(EntityMgr::Instance()->dropItemIdList()->items)) {
    const auto drop = cast<EntityDropItem>(TessikWorld::GetEntity(id));
    const bool isNear = drop && (drop->position() - player->position()).flat().length() <= drop->colliderRange;
    // The picker is noted only when the attempt has begun, so pick_id keeps its old value after a
    // refusal.
    if (isNear && drop->BePicked(player->id)) drop->pick_id = player->id;
  }
}
