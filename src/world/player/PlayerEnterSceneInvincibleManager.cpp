/*
 * Takes buff 203 off the player once his actor moves: Update is meant to be called repeatedly, and
 * isArmed_ limits the removal to one for each arming.
 */
#include "world/player/PlayerEnterSceneInvincibleManager.h"

#include "actor/ACTActor.h"
#include "actor/ACTDataState.h"
#include "combat/buffs/BufferManager.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(PlayerEnterSceneInvincibleManager)

PlayerEnterSceneInvincibleManager::PlayerEnterSceneInvincibleManager(PlayerAvatar* owner) : _owner(owner) {}

void PlayerEnterSceneInvincibleManager::Update() {
  SCRIPTED(Update);
  constexpr int32_t kProtection = 203;
  // Stays armed while there is no actor, so a later call tries again.
  if (!isArmed_ || !_owner->actor() || _owner->actor()->actorState->MovingSpeedState <= 0) return;
  _owner->bufferManager->RemoveBuffer(kProtection, 0);
  isArmed_ = false;
}
